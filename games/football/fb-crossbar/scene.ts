// The scene behind the ball: sky, stands, grass and lines, then everything that stands on them, from far to near.
import { newSurface } from '../../core/gfx/recolor';
import type { Ctx2D, Drawable } from '../../core/types';
import { BOARD_H, BOARD_W } from '../common/boards';
import { BR, blob, type Camera, depth, GOALSH, gpoly, LINES, ND, pj, STRIPES } from '../common/ground';
import { clamp } from '../common/num';
import type { Sheets } from '../common/sheets';
import { drawBall } from './ball';
import { drawBasket } from './basket';
import { drawFrame, drawMark, drawNet, drawRings } from './goal';
import { celShift, drawFlag, drawKicker, drawMannequin } from './kicker';
import type { Match } from './match';
import { flagXZ, kickerXZ, manXZ, type Shot } from './shots';
import { BZ } from './sizes';
import type { SceneView } from './snapshot';
import { type Palette, TILE_H, TILE_W } from './venue';

/** The round with everything it is drawn from. Surfaces arrive while it already runs. */
export interface Scene {
  m: Match;
  sheets: Sheets;
  /** The kicker's sheet can't be had: a figure of simple shapes plays. */
  KFAIL: boolean;
  /** Colours of the venue. */
  AR: Palette;
  /** Stands behind the goal, and the boards before them. */
  STANDC: HTMLCanvasElement | null;
  BOARD: HTMLCanvasElement;
  /** Darker corners. */
  VIG: HTMLCanvasElement;
  /** Light of the story's theme over the whole screen. */
  THO: HTMLCanvasElement | null;
  CAPIMG: Drawable | null;
  /** The background while the camera stands still, what it holds, and the last frame's key. */
  LAYER: HTMLCanvasElement;
  LKEY: string;
  PKEY: string;
  SKY: CanvasGradient | null;
}

/** The quality tier allows glows and soft shadows. */
export const fxOn = ({ m }: Scene): boolean => m.ctx.quality.p?.fx !== false;

export function mkVig(): HTMLCanvasElement {
  const surface = newSurface(160, 320);
  const g = surface.getContext('2d')!;
  const dark = g.createRadialGradient(80, 150, 40, 80, 160, 210);
  dark.addColorStop(0, 'rgba(0,0,0,0)');
  dark.addColorStop(1, 'rgba(0,0,0,.5)');
  g.fillStyle = dark;
  g.fillRect(0, 0, 160, 320);
  return surface;
}

// ── Background ──────────────────────────────────────────────────────────────

const BOARD_M = 0.95;
/** Tile units a metre, and how far behind the boards the stands are. */
const TILE_PPM = 62;
const STANDS_BACK = 8;

const boardsDepth = (c: Camera): number => Math.max(2, depth(c, 0, BZ));
/** Screen heights of the boards' top and foot. */
const boardTop = (c: Camera): number => c.yH - (c.f * (BOARD_M - c.y)) / boardsDepth(c);
const boardFoot = (c: Camera): number => c.yH + (c.f * c.y) / boardsDepth(c);

function drawStands(g: Ctx2D, sc: Scene, c: Camera, foot: number): void {
  if (!sc.STANDC) return;
  const { W } = sc.m.ctx;
  const k = c.f / (boardsDepth(c) + STANDS_BACK) / TILE_PPM;
  const w = TILE_W * k;
  const h = TILE_H * k;
  const p = pj(c, 0, BOARD_M, BZ);
  let x = (p.ok ? p.x : W / 2) - w / 2;
  x -= Math.ceil(x / w) * w;
  for (; x < W; x += w) g.drawImage(sc.STANDC, x, foot - 2 - h, w + 1, h);
}

function fillGround(g: Ctx2D, c: Camera, polygons: readonly (readonly number[])[], far: number, color: string): void {
  g.beginPath();
  for (const polygon of polygons) gpoly(g, c, polygon, far);
  g.fillStyle = color;
  g.fill();
}

function renderBack(g: Ctx2D, sc: Scene, c: Camera, s: Shot, fx: boolean): void {
  const { m, AR } = sc;
  const { W, H } = m.ctx;
  const bt = boardTop(c);
  const bb = boardFoot(c);
  if (!sc.SKY) {
    sc.SKY = g.createLinearGradient(0, 0, 0, 0.6 * H);
    sc.SKY.addColorStop(0, AR.sky[0]);
    sc.SKY.addColorStop(1, AR.sky[1]);
  }
  g.fillStyle = sc.SKY;
  g.fillRect(0, 0, W, Math.max(0, bb) + 2);
  drawStands(g, sc, c, bt);
  if (m.set.GOLD && fx) {
    for (let i = 0; i < 14; i++) {
      g.fillStyle = `rgba(255,240,190,${0.25 + 0.2 * Math.sin(7.1 * i)})`;
      g.fillRect((97.3 * i) % W, (41.7 * i) % Math.max(20, 0.5 * bt), 2, 2);
    }
  }

  const turf = g.createLinearGradient(0, bb, 0, H);
  turf.addColorStop(0, AR.turf[0]);
  turf.addColorStop(0.35, AR.turf[1]);
  turf.addColorStop(1, AR.turf[2]);
  g.fillStyle = turf;
  g.fillRect(0, bb, W, H - bb);
  const far = boardsDepth(c) - 2;
  const spot = [s.x0 - 0.2, s.z0 - 0.2, s.x0 + 0.2, s.z0 - 0.2, s.x0 + 0.2, s.z0 + 0.2, s.x0 - 0.2, s.z0 + 0.2];
  fillGround(g, c, STRIPES, far, AR.stripe);
  fillGround(g, c, [GOALSH], far, 'rgba(0,0,0,.2)');
  fillGround(g, c, LINES, far, AR.line);
  fillGround(g, c, [spot], far, m.set.ARENA === 'a3' ? AR.line : 'rgba(255,255,255,.7)');
  if (fx) g.drawImage(sc.VIG, 0, 0, W, H);
}

/** The layer's surface, empty and in layout pixels. */
function layerCtx(sc: Scene): Ctx2D {
  const { W, H, dpr } = sc.m.ctx;
  const { LAYER } = sc;
  const w = Math.round(W * dpr);
  const h = Math.round(H * dpr);
  if (LAYER.width !== w) LAYER.width = w;
  if (LAYER.height !== h) LAYER.height = h;
  const g = LAYER.getContext('2d')!;
  g.setTransform(1, 0, 0, 1, 0, 0);
  g.clearRect(0, 0, w, h);
  g.setTransform(dpr, 0, 0, dpr, 0, 0);
  g.globalAlpha = 1;
  g.globalCompositeOperation = 'source-over';
  return g;
}

/** A camera that stands still is drawn from one ready picture. */
function drawBack(g: Ctx2D, sc: Scene, v: SceneView, s: Shot, fx: boolean): void {
  const { W, H, dpr } = sc.m.ctx;
  const c = v.cam;
  const at = `${c.x.toFixed(3)},${c.y.toFixed(3)},${c.z.toFixed(3)},${c.yH.toFixed(1)}`;
  const key = `${at},${W},${H},${dpr},${v.s},${sc.STANDC ? 1 : 0},${fx ? 1 : 0}`;
  const still = key === sc.PKEY;
  sc.PKEY = key;
  if (!still) {
    renderBack(g, sc, c, s, fx);
    return;
  }
  if (sc.LKEY !== key) {
    renderBack(layerCtx(sc), sc, c, s, fx);
    sc.LKEY = key;
  }
  g.drawImage(sc.LAYER, 0, 0, W, H);
}

/** The boards run to the left and stay with the goal as the camera moves. */
function drawBoards(g: Ctx2D, sc: Scene, c: Camera): void {
  const { W } = sc.m.ctx;
  const foot = boardFoot(c);
  if (foot <= 0) return;
  const top = boardTop(c);
  const w = ((foot - top) * BOARD_W) / BOARD_H;
  const p = pj(c, 0, 0, BZ);
  let x = ((p.ok ? p.x : 0) - 40 * sc.m.clock) % w;
  if (x > 0) x -= w;
  for (; x < W; x += w) g.drawImage(sc.BOARD, x, top, w + 1, foot - top);
}

// ── The frame ───────────────────────────────────────────────────────────────

const SHADOW = 'rgba(0,0,0,.28)';

/** The mannequins fade as the camera passes them. */
export const wallFade = (v: SceneView): number => clamp(1 - (v.cd - 3.5) / 2.5, 0, 1);

function drawShadows(g: Ctx2D, sc: Scene, v: SceneView, s: Shot): void {
  const c = v.cam;
  const [kx, kz] = kickerXZ(s);
  const shift = celShift(sc, v);
  g.fillStyle = SHADOW;
  blob(g, c, kx + s.rx * shift, kz + s.rz * shift, 0.45);
  if (s.wall) {
    g.globalAlpha = wallFade(v);
    for (let k = 0; k < 3; k++) blob(g, c, ...manXZ(s, k), 0.35);
  }
  g.globalAlpha = 1;
  if (v.by >= 6) return;
  g.fillStyle = `rgba(0,0,0,${0.38 * Math.max(0, 1 - v.by / 5)})`;
  blob(g, c, v.bx, v.bz, 1.3 * BR, 0.42 / 1.3);
}

type Kind = 'basket' | 'net' | 'frame' | 'ball' | 'kicker' | 'flag' | 0 | 1 | 2;
// Filled and sorted anew every frame.
const ITEMS = Array.from({ length: 12 }, () => ({ d: 0, k: 'net' as Kind }));
let items = 0;

/** Keeps the items sorted from far to near. */
function addItem(d: number, k: Kind): void {
  const item = ITEMS[items]!;
  let i = items++;
  for (; i > 0 && ITEMS[i - 1]!.d < d; i--) ITEMS[i] = ITEMS[i - 1]!;
  item.d = d;
  item.k = k;
  ITEMS[i] = item;
}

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
  const their = ghost.lerp() as { s: number; x: number; y: number; z: number } | null;
  // Between two shots the number is mixed as well: only the exact one is this shot.
  if (their?.s !== v.s || their.y <= 0.2) return;
  const p = pj(v.cam, their.x, their.y, their.z);
  if (p.ok) ghost.mark(g, p.x, p.y, Math.max(6, 1.5 * BR * p.s));
}

export function drawScene(g: Ctx2D, sc: Scene, v: SceneView): void {
  const { m } = sc;
  const s = m.SH[v.s]!;
  const c = v.cam;
  const fx = fxOn(sc);
  g.save();
  if (v.zm > 1.001) {
    g.translate(v.zx, v.zy);
    g.scale(v.zm, v.zm);
    g.translate(-v.zx, -v.zy);
  }
  drawBack(g, sc, v, s, fx);
  drawBoards(g, sc, c);
  if (v.dist > 0.01) {
    const p = pj(c, s.x0, BR, s.z0);
    const { gold, ink } = m.ctx.world.palette;
    const look = { size: 24, color: gold!, stroke: ink!, alpha: v.dist };
    if (p.ok) m.ctx.gfx.text(g, `${Math.round(s.D)} м`, p.x + 64, p.y - 30, look);
  }
  drawShadows(g, sc, v, s);

  items = 0;
  if (s.basket) addItem(depth(c, s.basket.x, s.basket.z), 'basket');
  addItem(depth(c, 0, ND), 'net');
  addItem(depth(c, 0, 0), 'frame');
  addItem(depth(c, v.bx, v.bz) + (v.bz > 0.05 ? 0.01 : -0.2), 'ball');
  addItem(depth(c, ...kickerXZ(s)), 'kicker');
  if (s.w) addItem(depth(c, ...flagXZ(s)), 'flag');
  if (s.wall) for (const k of [0, 1, 2] as const) addItem(depth(c, ...manXZ(s, k)), k);
  for (let i = 0; i < items; i++) {
    const { d, k } = ITEMS[i]!;
    if (d >= 0.3) drawItem(g, sc, v, s, k, fx);
  }

  if (v.live) {
    if (m.V.mark) drawMark(g, sc, c, m.V.mark);
    drawGhost(g, sc, v);
  }
  g.restore();
}
