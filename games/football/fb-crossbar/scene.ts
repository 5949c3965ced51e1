// The scene behind the ball: the backdrop, then everything that stands before it, from far to near.
import type { Ctx2D, Drawable } from '../../kit/contract';
import { INK } from '../../kit/pen';
import { fxOn } from '../../kit/quality';
import type { Sheets } from '../../kit/sheets';
import { BR, ballShadow, blob, depth, ND, pj } from '../common/ground';
import { BACK } from '../common/kicker';
import { addItem, drawItems, newItems, type Still, zoomIn } from '../common/pass';
import { drawBack, drawBoards, drawPhotos } from './backdrop';
import { drawBall } from './ball';
import { drawBasket } from './basket';
import { drawFrame, drawMark, drawNet, drawRings } from './goal';
import { celShift, drawFlag, drawKicker, drawMannequin, kickFade, wallFade } from './kicker';
import type { Match } from './match';
import { flagXZ, kickerXZ, manXZ, type Shot } from './shots';
import type { SceneView } from './snapshot';
import type { Palette } from './venue';

/** The round with everything it is drawn from. Surfaces arrive while it already runs. */
export interface Scene {
  m: Match;
  sheets: Sheets;
  /** The kicker's sheet can't be had: a figure of simple shapes plays. */
  KFAIL: boolean;
  /** Colours of the venue. */
  AR: Palette;
  /** The stands behind the goal, and the boards in front of them. */
  STANDC: HTMLCanvasElement | null;
  BOARD: HTMLCanvasElement;
  /** Darker corners. */
  VIG: HTMLCanvasElement;
  /** The floodlit pitch, and what grows there. */
  turf: HTMLCanvasElement;
  tufts: HTMLCanvasElement;
  /** Light of the story's theme over the whole screen. */
  THO: HTMLCanvasElement | null;
  /** The captain's photo. */
  CAPIMG: Drawable | null;
  /** The background while the camera stands still. */
  still: Still;
  /** The sky's gradient for this screen height. */
  SKY: CanvasGradient | null;
}

const SHADOW = 'rgba(0,0,0,.28)';

function drawShadows(g: Ctx2D, sc: Scene, v: SceneView, s: Shot): void {
  const c = v.cam;
  const [kx, kz] = kickerXZ(s);
  const shift = celShift(sc, v);
  g.fillStyle = SHADOW;
  g.globalAlpha = kickFade(v);
  if (sc.sheets.ready[BACK] || sc.KFAIL) blob(g, c, kx + s.rx * shift, kz + s.rz * shift, 0.45);
  if (s.wall) {
    g.globalAlpha = wallFade(v);
    for (let k = 0; k < 3; k++) blob(g, c, ...manXZ(s, k), 0.35);
  }
  g.globalAlpha = 1;
  ballShadow(g, c, v.bx, v.by, v.bz);
}

type Kind = 'basket' | 'net' | 'frame' | 'ball' | 'kicker' | 'flag' | 0 | 1 | 2;
// Filled and sorted anew every frame.
const ITEMS = newItems<Kind>();

function drawItem(g: Ctx2D, sc: Scene, v: SceneView, s: Shot, k: Kind, fx: boolean): void {
  if (k === 'basket') drawBasket(g, sc, s, v, fx);
  else if (k === 'net') drawNet(g, sc, v);
  else if (k === 'frame') {
    drawFrame(g, sc, s, v, fx);
    if (s.rings) drawRings(g, sc, s, v, fx);
  } else if (k === 'ball') drawBall(g, sc, v, fx);
  else if (k === 'kicker') drawKicker(g, sc, s, v);
  else if (k === 'flag') drawFlag(g, sc, s, v);
  else drawMannequin(g, sc, s, v, k);
}

function drawGhost(g: Ctx2D, sc: Scene, v: SceneView): void {
  const { ghost } = sc.m.ctx;
  if (!ghost.on) return;
  const their = ghost.lerp();
  // Between two stored moments all numbers are blended, the shot's index too. Between the last moment of one shot and
  // the first of the next it belongs to neither, and nothing is drawn.
  if (their?.s !== v.s || their.y <= 0.2) return;
  const p = pj(v.cam, their.x, their.y, their.z);
  if (p.ok) ghost.mark(g, p.x, p.y, Math.max(6, 1.5 * BR * p.s));
}

export function drawScene(g: Ctx2D, sc: Scene, v: SceneView): void {
  const { m } = sc;
  const s = m.SH[v.s]!;
  const c = v.cam;
  const fx = fxOn(sc.m);
  g.save();
  zoomIn(g, v);
  drawBack(g, sc, v, s, fx);
  if (fx && !m.ctx.juice.reduced) drawPhotos(g, sc, v);
  drawBoards(g, sc, c);
  if (v.dist > 0.01) {
    const p = pj(c, s.x0, BR, s.z0);
    const look = { size: 24, color: m.ctx.world.palette.gold!, stroke: INK, alpha: v.dist };
    if (p.ok) m.ctx.gfx.text(g, `${Math.round(s.D)} м`, p.x + 64, p.y - 30, look);
  }
  drawShadows(g, sc, v, s);

  if (s.basket) addItem(ITEMS, depth(c, s.basket.x, s.basket.z), 'basket');
  addItem(ITEMS, depth(c, 0, ND), 'net');
  addItem(ITEMS, depth(c, 0, 0), 'frame');
  // The ball is drawn over what it touches: the frame, and the boot that has stopped it.
  addItem(ITEMS, depth(c, v.bx, v.bz) + (v.bz > 0.05 ? 0.01 : v.trT >= 0 ? -0.4 : -0.2), 'ball');
  addItem(ITEMS, depth(c, ...kickerXZ(s)), 'kicker');
  if (s.w) addItem(ITEMS, depth(c, ...flagXZ(s)), 'flag');
  if (s.wall) for (const k of [0, 1, 2] as const) addItem(ITEMS, depth(c, ...manXZ(s, k)), k);
  drawItems(ITEMS, (k) => drawItem(g, sc, v, s, k, fx));

  if (v.live) {
    if (m.V.mark) drawMark(g, sc, c, m.V.mark);
    drawGhost(g, sc, v);
  }
  g.restore();
}
