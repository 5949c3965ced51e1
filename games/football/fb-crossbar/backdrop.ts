// What everything stands before: sky, stands, grass and lines, and the boards that run along the stands.

import type { Ctx2D } from '../../kit/contract';
import { scatter } from '../../kit/num';
import { spread, star } from '../../kit/pen';
import { newSurface } from '../../kit/surface';
import { BOARD_H, BOARD_W } from '../common/boards';
import { type Camera, depth, GOALSH, gpoly, LINES, patch, pj, STRIPES } from '../common/ground';
import { drawTufts, LANES } from '../common/turf';
import type { Scene } from './scene';
import type { Shot } from './shots';
import { BZ, TILE_H, TILE_W } from './sizes';
import type { SceneView } from './snapshot';

/** Darker corners; on snow they are blue, since black would make it look dirty. */
export function mkVig(snowy: boolean): HTMLCanvasElement {
  const shade = snowy ? '36,72,150' : '0,0,0';
  const surface = newSurface(160, 320);
  const g = surface.getContext('2d')!;
  const dark = g.createRadialGradient(80, 150, 40, 80, 160, 210);
  dark.addColorStop(0, `rgba(${shade},0)`);
  dark.addColorStop(1, `rgba(${shade},.5)`);
  g.fillStyle = dark;
  g.fillRect(0, 0, 160, 320);
  return surface;
}

const BOARD_M = 0.95;
/** Tile units a metre, and how far behind the boards the stands are. */
const TILE_PPM = 62;
const STANDS_BACK = 8;

const boardsDepth = (c: Camera): number => Math.max(2, depth(c, 0, BZ));
/** Screen heights of the boards' top and foot. */
const boardTop = (c: Camera): number => c.yH - (c.f * (BOARD_M - c.y)) / boardsDepth(c);
const boardFoot = (c: Camera): number => c.yH + (c.f * c.y) / boardsDepth(c);
/** Screen pixels a tile unit. */
const tileScale = (c: Camera): number => c.f / (boardsDepth(c) + STANDS_BACK) / TILE_PPM;

// ── Above the boards ────────────────────────────────────────────────────────

function drawStands(g: Ctx2D, sc: Scene, c: Camera): void {
  if (!sc.STANDC) return;
  const { W } = sc.m.ctx;
  const w = TILE_W * tileScale(c);
  const h = TILE_H * tileScale(c);
  const p = pj(c, 0, BOARD_M, BZ);
  let x = (p.ok ? p.x : W / 2) - w / 2;
  x -= Math.ceil(x / w) * w;
  for (; x < W; x += w) g.drawImage(sc.STANDC, x, boardTop(c) + 2 - h, w + 1, h);
}

function drawSky(g: Ctx2D, sc: Scene, c: Camera, fx: boolean): void {
  const { m, AR } = sc;
  const { W, H } = m.ctx;
  if (!sc.SKY) {
    sc.SKY = g.createLinearGradient(0, 0, 0, 0.6 * H);
    sc.SKY.addColorStop(0, AR.sky[0]);
    sc.SKY.addColorStop(1, AR.sky[1]);
  }
  g.fillStyle = sc.SKY;
  g.fillRect(0, 0, W, Math.max(0, boardFoot(c)) + 2);
  drawStands(g, sc, c);
  if (!m.set.GOLD || !fx) return;
  for (let i = 0; i < 14; i++) {
    g.fillStyle = `rgba(255,240,190,${0.25 + 0.2 * Math.sin(7.1 * i)})`;
    g.fillRect((97.3 * i) % W, (41.7 * i) % Math.max(20, 0.5 * boardTop(c)), 2, 2);
  }
}

// ── Below the boards ────────────────────────────────────────────────────────

function fillGround(g: Ctx2D, c: Camera, polygons: readonly (readonly number[])[], color: string): void {
  g.beginPath();
  for (const polygon of polygons) gpoly(g, c, polygon, boardsDepth(c) - 2);
  g.fillStyle = color;
  g.fill();
}

function drawPitch(g: Ctx2D, sc: Scene, c: Camera, s: Shot, fx: boolean): void {
  const { m, AR } = sc;
  const { W, H } = m.ctx;
  const bb = boardFoot(c);
  spread(g, sc.turf, bb, W, H - bb);
  fillGround(g, c, LANES, 'rgba(0,40,100,.06)');
  fillGround(g, c, STRIPES, AR.stripe);
  if (fx) drawTufts(g, c, sc.tufts, W, H);
  fillGround(g, c, [GOALSH], 'rgba(0,0,0,.2)');
  fillGround(g, c, LINES, AR.line);
  fillGround(g, c, [patch(s.x0, s.z0, 0.2)], m.set.ARENA === 'a3' ? AR.line : 'rgba(255,255,255,.7)');
}

// ── The whole ───────────────────────────────────────────────────────────────

function renderBack(g: Ctx2D, sc: Scene, c: Camera, s: Shot, fx: boolean): void {
  drawSky(g, sc, c, fx);
  drawPitch(g, sc, c, s, fx);
  if (fx) spread(g, sc.VIG, 0, sc.m.ctx.W, sc.m.ctx.H);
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
  return g;
}

/** A camera that stands still is drawn from one ready picture. */
export function drawBack(g: Ctx2D, sc: Scene, v: SceneView, s: Shot, fx: boolean): void {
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
export function drawBoards(g: Ctx2D, sc: Scene, c: Camera): void {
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

/** How many cameras flash in the crowd, within how many seconds, and how long each. */
const PHOTOS = { n: 22, within: 1.1, each: 0.22 };

/** The crowd takes pictures of a hit on the frame and of a basket. */
export function drawPhotos(g: Ctx2D, sc: Scene, v: SceneView): void {
  const since = v.bkT > 0 ? 1.25 * (1 - v.bkT) : v.bvA ? v.bvT : -1;
  if (!sc.STANDC || since < 0 || since > PHOTOS.within + PHOTOS.each) return;
  const crowd = 0.45 * TILE_H * tileScale(v.cam);
  for (let i = 0; i < PHOTOS.n; i++) {
    const k = (since - (PHOTOS.within * i) / PHOTOS.n) / PHOTOS.each;
    if (k <= 0 || k >= 1) continue;
    const x = sc.m.ctx.W * scatter(i, v.s);
    const y = boardTop(v.cam) - crowd * (0.3 + 0.7 * scatter(v.s + 9, i));
    star(g, x, y, 11 * Math.sin(Math.PI * k), 4, 0.24, '#fff');
  }
}
