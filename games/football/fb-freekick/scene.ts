// One pass draws every picture of the game, live, on TV and on the poster: the backdrop, then things from far to near.

import type { Ctx2D, Drawable } from '../../kit/contract';
import { disc } from '../../kit/pen';
import type { Sheets } from '../../kit/sheets';
import { ballShadow, blob, depth, fillGround, GW, ND, pj, qline } from '../common/ground';
import { BACK } from '../common/kicker';
import { addItem, drawItems, newItems, type Still, zoomIn } from '../common/pass';
import type { Stamp } from '../common/stamps';
import { boardsDepth, drawBackdrop } from './backdrop';
import { drawBallFull } from './ball';
import { drawKeeper, drawWallMan, placeOf, sideOf } from './defence';
import { drawGhosts, type RecordKick } from './ghosts';
import { drawFlag, drawFrame, drawMark, drawNet, drawRing } from './goal';
import { KZ } from './keeper';
import { drawKicker, groundUnder } from './kicker';
import { distanceLabel, drawLabel, REPLAY } from './labels';
import type { Match } from './match';
import { KEEPER, keeperKey, WALL } from './prepare';
import { kickerXZ, manXZ, type Shot, spotXZ } from './shots';
import type { SceneView } from './snapshot';
import { drawWeather } from './weather';

/** The round with everything it is drawn from. Its surfaces are kept in `sheets`, and arrive while it already runs. */
export interface Scene {
  m: Match;
  sheets: Sheets;
  /** The background while the camera stands still. */
  still: Still;
  /** The record's ball, by kick. */
  GSEG: (RecordKick | undefined)[];
  /** The written words, by their text. */
  labels: Record<string, Stamp>;
  photos: { captain?: Drawable; legend?: Drawable };
}

/** Gold dashes from the ball to the goal, and how far that is. */
function drawDistance(g: Ctx2D, sc: Scene, v: SceneView, s: Shot): void {
  const along = (k: number) => spotXZ(s, (s.D * k) / 9.4, 0);
  const dashes = Array.from({ length: 8 }, (_, k) => qline(...along(k + 0.7), ...along(k + 1.2), 0.16));
  fillGround(g, v.cam, dashes, boardsDepth(v.cam), `rgba(255,210,63,${0.75 * v.dist})`);
  // Half-way to the goal the wall would cover the label.
  const [x, z] = spotXZ(s, 0.4 * s.wd, 0);
  const p = pj(v.cam, x, 0, z);
  g.globalAlpha = v.dist;
  if (p.ok) drawLabel(g, sc, distanceLabel(s), p.x + 44, p.y);
  g.globalAlpha = 1;
}

function drawShadows(g: Ctx2D, sc: Scene, v: SceneView, s: Shot): void {
  const c = v.cam;
  const side = sideOf(v);
  /** From its sheet, or from code where that one is missing. */
  const hasCome = (sheet: string, figure: string) => sc.sheets.ready[sheet] || sc.sheets.kept[figure];
  g.fillStyle = 'rgba(0,0,0,.28)';
  if (hasCome(WALL[side], 'wallF')) for (let k = 0; k < s.wl.length; k++) blob(g, c, ...manXZ(s, k, v.ws), 0.36);
  if (hasCome(keeperKey(KEEPER[side], s), 'keepF')) blob(g, c, placeOf(sc.sheets, v, s)[0], KZ, 0.5);
  if (!v.tv && hasCome(BACK, 'k0')) blob(g, c, ...groundUnder(sc, v, s), 0.42);
  if (depth(c, v.bx, v.bz) < boardsDepth(c)) ballShadow(g, c, v.bx, v.by, v.bz);
}

function drawLetterbox(g: Ctx2D, sc: Scene): void {
  const { ctx, clock } = sc.m;
  const { W, H } = ctx;
  const gold = ctx.world.palette.gold!;
  const h = 0.075 * H;
  g.fillStyle = 'rgba(0,0,0,.82)';
  g.fillRect(0, 0, W, h);
  g.fillRect(0, H - h, W, h);
  g.fillStyle = gold;
  g.fillRect(0, H - h, W, 2);
  g.globalAlpha = 0.5 + 0.5 * Math.sin(8 * clock);
  disc(g, 22, H - h / 2, 6, gold);
  g.globalAlpha = 1;
  drawLabel(g, sc, REPLAY, 76, H - h / 2);
}

const DRAW = {
  net: drawNet,
  frame: drawFrame,
  flag: drawFlag,
  ring: drawRing,
  keeper: drawKeeper,
  ball: drawBallFull,
  kicker: drawKicker,
};
// Filled and sorted anew every frame; a number is a man of the wall.
const ITEMS = newItems<keyof typeof DRAW | number>();

export function drawScene(g: Ctx2D, sc: Scene, v: SceneView): void {
  const { m } = sc;
  const s = m.SH[v.s]!;
  const c = v.cam;
  g.save();
  zoomIn(g, v);
  drawBackdrop(g, sc, v, s);
  if (!v.tv && v.dist > 0.01) drawDistance(g, sc, v, s);
  drawShadows(g, sc, v, s);

  addItem(ITEMS, depth(c, 0, ND), 'net');
  addItem(ITEMS, depth(c, 0, 0.02), 'frame');
  if (s.wind || m.set.TH.flag) addItem(ITEMS, depth(c, -GW, 0.01), 'flag');
  // Ring, keeper and ball are sorted by their z alone, or from a sharp angle the far ones would get behind the net.
  if (s.ring && !v.tv) addItem(ITEMS, depth(c, 0, -0.05), 'ring');
  addItem(ITEMS, depth(c, 0, KZ), 'keeper');
  for (let k = 0; k < s.wl.length; k++) addItem(ITEMS, depth(c, ...manXZ(s, k)), k);
  addItem(ITEMS, depth(c, v.bz > -2 ? 0 : v.bx, v.bz) - 0.05, 'ball');
  addItem(ITEMS, depth(c, ...kickerXZ(s, v.kp)), 'kicker');
  drawItems(ITEMS, (k) => (typeof k === 'number' ? drawWallMan(g, sc, v, s, k) : DRAW[k](g, sc, v, s)));

  if (v.mark) drawMark(g, m, c, v.mark);
  if (v.live) drawGhosts(g, sc, v, s);
  g.restore();
  drawWeather(g, m);
  if (v.tv) drawLetterbox(g, sc);
}
