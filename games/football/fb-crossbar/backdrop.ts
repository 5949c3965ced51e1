// The background: sky, stands, grass and lines, and the boards that run along the stands.

import type { Ctx2D } from '../../kit/contract';
import { scatter } from '../../kit/num';
import { spread, star } from '../../kit/pen';
import { BOARD_M, boardFoot, boardTop, drawStrip } from '../common/boards';
import { type Camera, depth, fillGround, GOALSH, LINES, patch, pj, STRIPES } from '../common/ground';
import { drawStill } from '../common/pass';
import { drawStands, TILE_H, TILE_PPM, TILE_W } from '../common/stands';
import { drawTufts, LANES } from '../common/turf';
import type { Scene } from './scene';
import type { Shot } from './shots';
import { BZ } from './sizes';
import type { SceneView } from './snapshot';

/** How far behind the boards the stands are. */
const STANDS_BACK = 8;

const boardsDepth = (c: Camera): number => Math.max(2, depth(c, 0, BZ));
/** Screen pixels a tile unit. */
const tileScale = (c: Camera): number => c.f / (boardsDepth(c) + STANDS_BACK) / TILE_PPM;

// ── Above the boards ────────────────────────────────────────────────────────

function drawSky(g: Ctx2D, sc: Scene, c: Camera, fx: boolean): void {
  const { m, AR } = sc;
  const { W, H } = m.ctx;
  if (!sc.SKY) {
    sc.SKY = g.createLinearGradient(0, 0, 0, 0.6 * H);
    sc.SKY.addColorStop(0, AR.sky[0]);
    sc.SKY.addColorStop(1, AR.sky[1]);
  }
  g.fillStyle = sc.SKY;
  g.fillRect(0, 0, W, Math.max(0, boardFoot(c, boardsDepth(c))) + 2);
  if (sc.STANDC) {
    // One tile stands in the middle behind the goal.
    const p = pj(c, 0, BOARD_M, BZ);
    const k = tileScale(c);
    drawStands(g, sc.STANDC, W, (p.ok ? p.x : W / 2) - (TILE_W * k) / 2, boardTop(c, boardsDepth(c)), k);
  }
  if (!m.set.GOLD || !fx) return;
  for (let i = 0; i < 14; i++) {
    g.fillStyle = `rgba(255,240,190,${0.25 + 0.2 * Math.sin(7.1 * i)})`;
    g.fillRect((97.3 * i) % W, (41.7 * i) % Math.max(20, 0.5 * boardTop(c, boardsDepth(c))), 2, 2);
  }
}

// ── Below the boards ────────────────────────────────────────────────────────

function drawPitch(g: Ctx2D, sc: Scene, c: Camera, s: Shot, fx: boolean): void {
  const { m, AR } = sc;
  const { W, H } = m.ctx;
  const bb = boardFoot(c, boardsDepth(c));
  const far = boardsDepth(c) - 2;
  spread(g, sc.turf, bb, W, H - bb);
  fillGround(g, c, LANES, far, 'rgba(0,40,100,.06)');
  fillGround(g, c, STRIPES, far, AR.stripe);
  if (fx) drawTufts(g, c, sc.tufts, W, H);
  fillGround(g, c, [GOALSH], far, 'rgba(0,0,0,.2)');
  fillGround(g, c, LINES, far, AR.line);
  fillGround(g, c, [patch(s.x0, s.z0, 0.2)], far, m.set.ARENA === 'a3' ? AR.line : 'rgba(255,255,255,.7)');
}

// ── The whole ───────────────────────────────────────────────────────────────

function renderBack(g: Ctx2D, sc: Scene, c: Camera, s: Shot, fx: boolean): void {
  drawSky(g, sc, c, fx);
  drawPitch(g, sc, c, s, fx);
  if (fx) spread(g, sc.VIG, 0, sc.m.ctx.W, sc.m.ctx.H);
}

/** While the camera stands still, the background comes from one ready picture. */
export function drawBack(g: Ctx2D, sc: Scene, v: SceneView, s: Shot, fx: boolean): void {
  const { W, H, dpr } = sc.m.ctx;
  const c = v.cam;
  const at = `${c.x.toFixed(3)},${c.y.toFixed(3)},${c.z.toFixed(3)},${c.yH.toFixed(1)}`;
  const key = `${at},${W},${H},${dpr},${v.s},${sc.STANDC ? 1 : 0},${fx ? 1 : 0}`;
  drawStill(g, sc.still, sc.m.ctx, key, (to) => renderBack(to, sc, c, s, fx));
}

/** The boards run to the left all the time, and shift on the screen as the camera moves. */
export function drawBoards(g: Ctx2D, sc: Scene, c: Camera): void {
  const p = pj(c, 0, 0, BZ);
  drawStrip(g, sc.BOARD, c, boardsDepth(c), sc.m.ctx.W, (p.ok ? p.x : 0) - 40 * sc.m.clock);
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
    const y = boardTop(v.cam, boardsDepth(v.cam)) - crowd * (0.3 + 0.7 * scatter(v.s + 9, i));
    star(g, x, y, 11 * Math.sin(Math.PI * k), 4, 0.24, '#fff');
  }
}
