// The goal with what hangs on it: the trembling bar, the plate, the rings, the net, and the mark of a miss.

import { clamp } from '../../../shared/values';
import type { Ctx2D } from '../../kit/contract';
import { disc, INK, stroke } from '../../kit/pen';
import { drawCS, framesOf } from '../../kit/sheets';
import { ARROW, dent, drawArrow, markAlpha } from '../common/goal';
import { type Camera, GH, GW, ND, pj } from '../common/ground';
import type { Mark } from './match';
import { GOAL, GOAL_SWITCH, goalOff, PROPS, PROPS_PPM, SIDE_GOAL } from './prepare';
import type { Scene } from './scene';
import { fmt1 } from './scoring';
import { plateX, ringX, type Shot } from './shots';
import { RINGR } from './sizes';
import type { SceneView } from './snapshot';

// ── Shaken by a hit ─────────────────────────────────────────────────────────

const tremble = (v: SceneView): number =>
  v.bvA && v.bvT <= 1.6 ? v.bvA * Math.exp(-3.2 * v.bvT) * Math.sin(46 * v.bvT) : 0;

/** Height of the bar's axis at x as it is drawn, trembling; the rules know only the straight bar. */
export const barY = (v: SceneView, x: number): number => GH + tremble(v) * Math.cos((Math.PI * x) / (2 * GW));

const wave = (v: SceneView): number => (v.na && v.nT <= 2 ? v.na * Math.exp(-4.2 * v.nT) * Math.cos(15 * v.nT) : 0);

/** How far the net gives way at one of its points. */
export const bulge = (v: SceneView, x: number, y: number): number => wave(v) * dent(x - v.nx, y - v.ny);

// ── From pictures ───────────────────────────────────────────────────────────

const SIZE: Record<string, number> = { near: 98.36, far: 67.62 };
/** The bar must shine brighter than the net, and the basket is seen through it. */
const NET_OPACITY = 0.62;

/** Draws the frame or the net from its picture; false when there is none. */
function goalSprite(g: Ctx2D, sc: Scene, v: SceneView, part: 'frame' | 'net'): boolean {
  const { sheets } = sc;
  const straight = sheets.ready[GOAL];
  if (!straight) return false;
  const { ok, x, y, z, s } = pj(v.cam, 0, 0, 0);
  if (!ok) return true;
  const view = z < GOAL_SWITCH ? 'near' : 'far';
  const jump = part === 'frame' ? 0.5 * tremble(v) * s : 0;
  const alpha = part === 'net' ? NET_OPACITY : 1;
  const off = goalOff(v.cam.x);
  const side = `${view}-${off}`;
  const frame = off && framesOf(sheets, SIDE_GOAL, `${side}-${part}`)[0];
  if (typeof frame === 'number') {
    const ppm = sheets.ready[SIDE_GOAL]!.A.views?.[side]?.ppm ?? SIZE[view]!;
    if (drawCS(g, sheets, SIDE_GOAL, frame, x, y - jump, s / ppm, { mirror: v.cam.x < 0, alpha })) return true;
  }
  const ppm = straight.A.views?.[view]?.ppm ?? SIZE[view]!;
  const sy = part === 'net' ? 1 - 0.07 * wave(v) : 1;
  drawCS(g, sheets, GOAL, framesOf(sheets, GOAL, `${view}-${part}`)[0] ?? 0, x, y - jump, s / ppm, { sy, alpha });
  return true;
}

// ── Frame and bar ───────────────────────────────────────────────────────────

/** Points along the bar on the screen; reused. */
const BAR = new Float64Array(2 * 11);

/** Lays n points along the trembling bar into `BAR`; the mean scale there, 0 when one isn't seen. */
function barPoints(v: SceneView, n: number): number {
  let sum = 0;
  for (let i = 0; i < n; i++) {
    const x = -GW + (2 * GW * i) / (n - 1);
    const p = pj(v.cam, x, barY(v, x), 0);
    if (!p.ok) return 0;
    BAR[2 * i] = p.x;
    BAR[2 * i + 1] = p.y;
    sum += p.s;
  }
  return sum / n;
}

function barPath(g: Ctx2D, n: number, lift = 0): void {
  for (let i = 0; i < n; i++) g.lineTo(BAR[2 * i]!, BAR[2 * i + 1]! - lift);
}

function barGlow(g: Ctx2D, sc: Scene, v: SceneView, n: number): void {
  const { set, ctx } = sc.m;
  if (!set.GOLD && v.pf <= 0) return;
  const mid = n >> 1;
  const length = Math.hypot(BAR[2 * n - 2]! - BAR[0]!, BAR[2 * n - 1]! - BAR[1]!);
  const color = set.GOLD ? ctx.world.palette.gold! : '#ffffff';
  const strength = set.GOLD ? 0.18 + 0.4 * v.pf : 0.35 * v.pf;
  ctx.gfx.glow(g, BAR[2 * mid]!, BAR[2 * mid + 1]!, 0.55 * length, color, strength);
}

/** Over the pictured goal: the golden, thin or glowing bar. */
function barOverlay(g: Ctx2D, sc: Scene, v: SceneView, fx: boolean): void {
  const { GOLD, MASTER, BARR } = sc.m.set;
  const n = 9;
  const scale = barPoints(v, n);
  if (!scale) return;
  const w = Math.max(2, 2 * BARR * scale);
  g.save();
  g.lineCap = 'round';
  g.lineJoin = 'round';
  g.beginPath();
  barPath(g, n);
  if (GOLD || MASTER) {
    stroke(g, 'rgba(11,20,38,.55)', w + 2.5);
    stroke(g, GOLD ? '#ffd23f' : '#e8f1ff', w);
  }
  if (v.pf > 0.02) {
    g.globalAlpha = v.pf;
    stroke(g, '#fff7d6', 1.1 * w);
  }
  g.restore();
  if (fx) barGlow(g, sc, v, n);
}

/** Posts and bar as lines, for when there is no picture. */
function plainFrame(g: Ctx2D, sc: Scene, v: SceneView, fx: boolean): void {
  const { GOLD, BARR } = sc.m.set;
  const n = 11;
  const left = { ...pj(v.cam, -GW, 0, 0) };
  const right = { ...pj(v.cam, GW, 0, 0) };
  const scale = barPoints(v, n);
  if (!scale || !left.ok || !right.ok) return;
  const w = Math.max(2.5, 2 * BARR * scale);
  const { pf } = v;
  const color = pf > 0 ? `rgb(255,${255 - 30 * pf},${255 - 150 * pf})` : GOLD ? '#ffd23f' : '#f4f7ff';
  g.save();
  g.lineCap = 'round';
  g.lineJoin = 'round';
  g.beginPath();
  g.moveTo(left.x, left.y);
  barPath(g, n);
  g.lineTo(right.x, right.y);
  stroke(g, 'rgba(11,20,38,.6)', w + 3);
  stroke(g, color, w);
  g.beginPath();
  barPath(g, n, 0.2 * w);
  stroke(g, 'rgba(255,255,255,.85)', Math.max(1, 0.28 * w));
  g.restore();
  if (fx) barGlow(g, sc, v, n);
}

export function drawFrame(g: Ctx2D, sc: Scene, s: Shot, v: SceneView, fx: boolean): void {
  const { GOLD, MASTER } = sc.m.set;
  if (!goalSprite(g, sc, v, 'frame')) plainFrame(g, sc, v, fx);
  else if (GOLD || MASTER || v.pf > 0.02) barOverlay(g, sc, v, fx);
  if (s.plate !== null) drawPlate(g, sc, s, v);
}

// ── Plate and rings ─────────────────────────────────────────────────────────

/** Turns at which the plate was drawn, in degrees; frame 2 is the first. */
const PLDEG = [0, 25, 50, 75, 105, 130, 155, 180];

function drawPlate(g: Ctx2D, sc: Scene, s: Shot, v: SceneView): void {
  const wx = v.live ? plateX(s, sc.m.clock) : v.px;
  const { ok, x, y, s: metre } = pj(v.cam, wx, barY(v, wx), -0.09);
  const alpha = clamp(1 - 2 * (v.plT - 0.6), 0, 1);
  if (!ok || !alpha) return;
  const turn = Math.min(14 * v.plT, 6 * Math.PI);
  const degrees = ((turn * 180) / Math.PI) % 180;
  const gaps = PLDEG.map((at) => Math.abs(at - degrees));
  const frame = 2 + gaps.indexOf(Math.min(...gaps));
  const r = Math.max(5, 0.3 * metre);
  if (drawCS(g, sc.sheets, PROPS, frame, x, y, metre / PROPS_PPM, { alpha })) return;

  const squeeze = Math.cos(turn);
  g.save();
  g.globalAlpha = alpha;
  g.translate(x, y);
  g.scale(Math.abs(squeeze) < 0.08 ? 0.08 : squeeze, 1);
  for (const [i, k] of [1, 0.76, 0.52, 0.28].entries()) disc(g, 0, 0, k * r, i % 2 ? '#fff' : '#e8463a', i ? 0 : 2);
  g.restore();
}

export function drawRings(g: Ctx2D, sc: Scene, s: Shot, v: SceneView, fx: boolean): void {
  const { m, sheets } = sc;
  const gold = m.ctx.world.palette.gold!;
  s.rings!.forEach((ring, k) => {
    const h = k === v.ringI ? v.ringT : 0;
    const R = RINGR * (1 + 0.05 * Math.sin(6 * m.clock + k)) * (1 + 0.6 * h);
    const { ok, x, y, s: metre } = pj(v.cam, ringX(s, ring, m.clock), ring.y, -0.02);
    if (!ok) return;
    if (!drawCS(g, sheets, PROPS, h > 0 ? 11 : 10, x, y, ((metre / PROPS_PPM) * R) / RINGR)) {
      g.beginPath();
      // The camera looks along the shot line: a ring in the goal's plane is seen a little from the side.
      g.ellipse(x, y, R * metre * Math.abs(v.cam.fz), R * metre, 0, 0, 2 * Math.PI);
      g.fillStyle = `rgba(255,210,63,${0.12 + 0.3 * h})`;
      g.fill();
      stroke(g, gold, 3.5);
    }
    if (fx) m.ctx.gfx.glow(g, x, y, 30, gold, 0.25 + 0.4 * h);
    m.ctx.gfx.text(g, '+100', x, y, { size: 13, color: '#fff', stroke: INK });
  });
}

// ── Net ─────────────────────────────────────────────────────────────────────

const NX = 15;
const NY = 6;
/** Screen points of the back net, and whether each is seen; reused. */
const MESH = new Float64Array(3 * NX * NY);

function plainNet(g: Ctx2D, sc: Scene, v: SceneView): void {
  const c = v.cam;
  const columnX = (i: number) => -GW + (2 * GW * i) / (NX - 1);
  for (let j = 0; j < NY; j++) {
    for (let i = 0; i < NX; i++) {
      const x = columnX(i);
      const y = (2.3 * j) / (NY - 1);
      const p = pj(c, x, y, ND + bulge(v, x, y));
      const at = 3 * (j * NX + i);
      MESH[at] = p.x;
      MESH[at + 1] = p.y;
      MESH[at + 2] = p.ok ? 1 : 0;
    }
  }
  g.beginPath();
  const link = (a: number, b: number) => {
    if (!MESH[3 * a + 2] || !MESH[3 * b + 2]) return;
    g.moveTo(MESH[3 * a]!, MESH[3 * a + 1]!);
    g.lineTo(MESH[3 * b]!, MESH[3 * b + 1]!);
  };
  for (let j = 0; j < NY; j++) {
    for (let i = 0; i < NX; i++) {
      if (i) link(j * NX + i - 1, j * NX + i);
      if (j) link((j - 1) * NX + i, j * NX + i);
    }
  }
  const rope = (x: number, y: number, toX: number, toY: number, toOk: boolean) => {
    const p = pj(c, x, y, 0);
    if (!p.ok || !toOk) return;
    g.moveTo(p.x, p.y);
    g.lineTo(toX, toY);
  };
  for (let i = 0; i < NX; i += 2) {
    const top = 3 * ((NY - 1) * NX + i);
    rope(columnX(i), GH, MESH[top]!, MESH[top + 1]!, !!MESH[top + 2]);
  }
  for (const x of [-GW, GW]) {
    for (let j = 0; j <= 4; j++) {
      const y = (GH * j) / 4;
      const { ok, x: bx, y: by } = pj(c, x, Math.min(y, 2.3), ND);
      rope(x, y, bx, by, ok);
    }
  }
  stroke(g, sc.m.set.GOLD ? 'rgba(255,236,190,.4)' : 'rgba(235,245,255,.38)', 1);
}

export function drawNet(g: Ctx2D, sc: Scene, v: SceneView): void {
  if (!goalSprite(g, sc, v, 'net')) plainNet(g, sc, v);
}

// ── Mark of a miss ──────────────────────────────────────────────────────────

/** An arrow from the frame to where the ball went, with the metres between them. */
export function drawMark(g: Ctx2D, sc: Scene, c: Camera, { x: wx, y: wy, dir, v, lat, t }: Mark): void {
  const { W } = sc.m.ctx;
  const { ok, x, y } = pj(c, wx, wy, -0.05);
  const alpha = markAlpha(t);
  if (!ok || !alpha) return;
  const warm = sc.m.ctx.world.palette.warm!;
  const [ux, uy] = lat ? [dir, 0] : [0, dir];
  g.save();
  g.globalAlpha = alpha;
  drawArrow(g, x, y, ux, uy, warm);
  const tx = lat ? x + (ARROW + 30) * ux : x + 42;
  const ty = lat ? y - 18 : y + ARROW * uy;
  const look = { size: 20, color: warm, stroke: INK };
  sc.m.ctx.gfx.text(g, `${fmt1(v)} м`, clamp(tx, 40, W - 40), ty, look);
  g.restore();
}
