// The background: sky, stands and scoreboard, grass and lines, and the boards that run along the stands.

import type { Ctx, Ctx2D, Drawable } from '../../kit/contract';
import { scatter } from '../../kit/num';
import { spread, star } from '../../kit/pen';
import { fxOn } from '../../kit/quality';
import { boardFoot, boardTop, drawStrip } from '../common/boards';
import { fillGround, GOALSH, LINES, qline, STRIPES } from '../common/ground';
import { drawStill } from '../common/pass';
import { drawStands, TILE_H, TILE_PPM, TILE_W } from '../common/stands';
import { drawTufts, LANES } from '../common/turf';
import type { Cam } from './camera';
import type { Scene } from './scene';
import { type Shot, spotXZ } from './shots';
import type { SceneView } from './snapshot';

export const boardsDepth = (c: Cam): number => c.ds - 4;
/** How far stands and boards have panned with the camera, in pixels. */
const pan = (c: Cam): number => -(0.95 * c.yaw * c.f + (c.f * c.lat) / boardsDepth(c));
/**
 * The stands' size for the main camera and the two of the TV. For the main one they are halved, or the strip above the
 * bar would show only their front wall. From behind the goal they are enlarged, or half the picture would be sky.
 */
const STANDS_SIZE = [0.5, 1.6, 1];
const tileScale = ({ cam, tv }: SceneView): number => (STANDS_SIZE[tv]! * cam.f) / boardsDepth(cam) / TILE_PPM;

// ── Above the boards ────────────────────────────────────────────────────────

function drawSky(g: Ctx2D, { m }: Scene, down: number): void {
  const { GOLD, KIND, NIGHT } = m.set;
  const dusk = KIND === 'academy' && !NIGHT ? ['#c46f7d', '#d47f86'] : ['#08142a', '#12305a'];
  const [top, foot] = GOLD ? ['#1a1104', '#5a3a0e'] : dusk;
  const sky = g.createLinearGradient(0, 0, 0, down);
  sky.addColorStop(0, top!);
  sky.addColorStop(1, foot!);
  g.fillStyle = sky;
  g.fillRect(0, 0, m.ctx.W, down);
}

function drawTiles(g: Ctx2D, sc: Scene, v: SceneView, tile: Drawable): void {
  const c = v.cam;
  const { W } = sc.m.ctx;
  const { SCB } = sc.sheets.kept;
  const k = tileScale(v);
  const foot = boardTop(c, boardsDepth(c));
  const top = foot + 2 - TILE_H * k;
  // The sky of the picture goes on above it, without an edge.
  if (top > 0) g.drawImage(tile, 0, 0, 1, 1, 0, 0, W, top + 2);
  drawStands(g, tile, W, pan(c) + (W - TILE_W * k) / 2, foot, k);
  if (!SCB) return;
  // The scoreboard is measured in the stands' own metres. For the main camera it hangs lower, between the bar and the
  // round's score.
  const metre = TILE_PPM * k;
  const w = 6.4 * metre;
  g.drawImage(
    SCB,
    pan(c) + (W - w) / 2,
    foot - (v.tv ? 10.8 : 4.4) * metre - 0.18 * w,
    w,
    (w * SCB.height) / SCB.width,
  );
}

/** The crowd of dots, when the picture is late: a stand 19 m high, and more of it above. */
function drawCrowd(g: Ctx2D, { m }: Scene, c: Cam, crowd: Drawable): void {
  const { W, gfx } = m.ctx;
  const base = c.yH + (c.f * c.y) / c.ds;
  const top = c.yH - (c.f * (19 - c.y)) / (c.ds + 24);
  const h = base - top;
  const left = (pan(c) % (2 * h)) - 2 * h;
  for (let y = top; y > -h; y -= 0.98 * h) for (let x = left; x < W; x += 2 * h) g.drawImage(crowd, x, y, 2 * h + 1, h);
  const dark = g.createLinearGradient(0, Math.min(top, 0), 0, base);
  for (const [i, alpha] of [0.94, 0.38, 0].entries()) dark.addColorStop(i / 2, `rgba(2,6,14,${alpha})`);
  g.fillStyle = dark;
  g.fillRect(0, 0, W, base);
  if (!fxOn(m)) return;
  const light = m.set.GOLD ? '#ffe9a0' : '#cfe8ff';
  for (const x of [0.06, 0.94]) gfx.glow(g, x * W, Math.max(-20, top + 0.05 * h), 0.42 * W, light, 0.42);
}

// ── Below the boards ────────────────────────────────────────────────────────

function drawWetOrSnow(g: Ctx2D, { m }: Scene, bb: number): void {
  const { W, H } = m.ctx;
  g.fillStyle = 'rgba(220,236,255,.05)';
  if (m.set.RAIN) for (let y = bb + 12; y < H; y += 26) g.fillRect(0, y, W, 3);
  if (!m.set.TH.snow) return;
  g.fillStyle = 'rgba(255,255,255,.16)';
  g.fillRect(0, bb, W, H - bb);
  g.fillStyle = 'rgba(255,255,255,.22)';
  for (let i = 0; i < 26; i++) {
    g.beginPath();
    g.ellipse(
      scatter(i, 7) * W,
      bb + ((0.618 * i) % 1) * (H - bb),
      30 + 14 * (i % 5),
      6 + 3 * (i % 3),
      0,
      0,
      2 * Math.PI,
    );
    g.fill();
  }
}

/** The referee's foam before the wall. */
function sprayLine(s: Shot): number[] {
  const from = spotXZ(s, s.wd - 0.75, Math.min(...s.wl) - 0.45);
  return qline(...from, ...spotXZ(s, s.wd - 0.75, Math.max(...s.wl) + 0.45), 0.1);
}

function drawPitch(g: Ctx2D, sc: Scene, v: SceneView, s: Shot): void {
  const { m } = sc;
  const { W, H } = m.ctx;
  const { turf, tufts } = sc.sheets.kept as Record<string, HTMLCanvasElement>;
  const c = v.cam;
  const bd = boardsDepth(c);
  const bb = boardFoot(c, bd);
  spread(g, turf!, bb, W, H - bb);
  drawWetOrSnow(g, sc, bb);
  fillGround(g, c, LANES, bd, 'rgba(0,40,100,.06)');
  fillGround(g, c, STRIPES, bd, 'rgba(255,255,255,.055)');
  // Only the near ones, and fewer for the wide TV cameras: while the camera moves, each is drawn in every frame.
  if (fxOn(m)) drawTufts(g, c, tufts!, W, H, v.tv ? 6.5 : 12);
  fillGround(g, c, [GOALSH], bd, 'rgba(0,0,0,.2)');
  fillGround(g, c, LINES, bd, 'rgba(236,248,240,.82)');
  if (!v.tv) fillGround(g, c, [sprayLine(s)], bd, 'rgba(255,255,255,.78)');
}

// ── The whole ───────────────────────────────────────────────────────────────

function renderGround(g: Ctx2D, sc: Scene, v: SceneView, s: Shot): void {
  const { m } = sc;
  const { W, H, gfx } = m.ctx;
  const { stands, crowd, vignette, NLC } = sc.sheets.kept as Record<string, HTMLCanvasElement>;
  if (stands) drawTiles(g, sc, v, stands);
  else if (crowd) drawCrowd(g, sc, v.cam, crowd);
  else drawSky(g, sc, H / 2);
  drawPitch(g, sc, v, s);
  if (m.set.TH.sun) gfx.glow(g, 0.86 * W, 30, 0.6 * W, '#fff1c4', 0.6);
  if (NLC) {
    g.globalCompositeOperation = 'lighter';
    spread(g, NLC, 0, W, H);
    g.globalCompositeOperation = 'source-over';
  }
  if (fxOn(m) || m.set.NIGHT || m.set.RAIN) spread(g, vignette!, 0, W, H);
}

/** The crowd takes pictures of a goal: each flash lasts a seventh of a second. */
function drawFlashes(g: Ctx2D, { m }: Scene, v: SceneView): void {
  const foot = boardTop(v.cam, boardsDepth(v.cam));
  for (let i = 0; i < 4; i++) {
    const beat = 7 * m.clock + i / 4;
    const n = Math.floor(beat);
    const y = foot - TILE_H * tileScale(v) * (0.14 + 0.32 * scatter(i, n));
    star(g, m.ctx.W * scatter(n, i), y, 9 * Math.sin(Math.PI * (beat - n)), 4, 0.24, '#fff');
  }
}

/** The resting background has at most two pixels to a layout pixel: more would take too much memory. */
export const screenOfLayer = ({ W, H, dpr }: Ctx) => ({ W, H, dpr: Math.min(2, dpr) });

export function drawBackdrop(g: Ctx2D, sc: Scene, v: SceneView, s: Shot): void {
  const { m } = sc;
  const screen = screenOfLayer(m.ctx);
  const { W, H, dpr } = screen;
  const c = v.cam;
  const at = [c.x, c.y, c.z, c.fx, c.f, c.yH, c.cx].map((value) => value.toFixed(3));
  const key = `${at},${W},${H},${dpr},${v.s},${v.tv},${fxOn(m)}`;
  drawStill(g, sc.still, screen, key, (to) => renderGround(to, sc, v, s));
  if (v.cel > 0 && !m.set.REDUCED) drawFlashes(g, sc, v);
  const { board } = sc.sheets.kept;
  if (board) drawStrip(g, board, c, boardsDepth(c), W, pan(c) - (m.set.PAINT ? 0 : 40 * m.clock));
}
