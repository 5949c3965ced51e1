// The goal with its net, the wind flag on its post, the target in its corner, and the mark of a ball that went over.

import { clamp } from '../../../shared/values';
import type { Ctx2D } from '../../kit/contract';
import { INK, line, type Point, polygon, stroke } from '../../kit/pen';
import { fxOn } from '../../kit/quality';
import { drawCS, framesOf } from '../../kit/sheets';
import { ARROW, dent, drawArrow, markAlpha } from '../common/goal';
import { type Camera, depth, GH, GW, ND, pj } from '../common/ground';
import { looped } from './defence';
import { NH, netAmp } from './kick';
import { drawLabel, ringLabel } from './labels';
import type { Match, View } from './match';
import { FLAG } from './prepare';
import type { Scene } from './scene';
import type { Shot } from './shots';
import type { SceneView } from './snapshot';

type Point3 = readonly [x: number, y: number, z: number];

const CORNERS: Point3[] = [
  [-GW, 0, 0],
  [-GW, GH, 0],
  [GW, GH, 0],
  [GW, 0, 0],
];

/** The points on the screen; null when one of them is behind the camera. */
function seen(c: Camera, points: readonly Point3[]): Point[] | null {
  if (points.some(([x, , z]) => depth(c, x, z) <= 0.3)) return null;
  return points.map((point) => {
    const { x, y } = pj(c, ...point);
    return [x, y];
  });
}

// ── The net ─────────────────────────────────────────────────────────────────

/** Columns, rows, and the point at the shares u and w of a panel: the back, the sagging roof, the two sides. */
const PANELS: [number, number, (u: number, w: number) => Point3][] = [
  [23, 8, (u, w) => [GW * (2 * u - 1), NH * w, ND]],
  [23, 6, (u, w) => [GW * (2 * u - 1), GH - 0.14 * w - 0.1 * Math.sin(Math.PI * w), ND * w]],
  [6, 8, (u, w) => [-GW, (GH - 0.14 * u) * w, ND * u]],
  [6, 8, (u, w) => [GW, (GH - 0.14 * u) * w, ND * u]],
];

/** Every string of the net, knot by knot. */
const STRINGS: Point3[][] = PANELS.flatMap(([columns, rows, netPt]) => {
  const shares = (n: number) => Array.from({ length: n }, (_, i) => i / (n - 1));
  return [
    ...shares(columns).map((u) => shares(rows).map((w) => netPt(u, w))),
    ...shares(rows).map((w) => shares(columns).map((u) => netPt(u, w))),
  ];
});

/** In a net at rest only the strings that sag along the roof need all their knots. The others are straight lines. */
const AT_REST = STRINGS.map((knots) => {
  const [first, last] = [knots[0]!, knots[knots.length - 1]!];
  return first[1] === GH && last[2] === ND ? knots : [first, last];
});

/** The back posts with the bars on the ground. */
const STAYS: Point3[][] = [
  [
    [-GW, 0, 0],
    [-GW, 0, ND],
    [GW, 0, ND],
    [GW, 0, 0],
  ],
  ...[-GW, GW].map((x): Point3[] => [
    [x, 0, ND],
    [x, NH, ND],
  ]),
];

/** One path through all strings, pushed out by a wave of this amplitude round the ball's hit. */
function trace(g: Ctx2D, v: SceneView, strings: Point3[][], wave: number): void {
  g.beginPath();
  for (const knots of strings) {
    let joined = false;
    for (const [x, y, z] of knots) {
      const p = pj(v.cam, x, y, wave ? z * (1 + (wave * dent(x - v.nx, y - v.ny)) / ND) : z);
      if (p.ok && joined) g.lineTo(p.x, p.y);
      else if (p.ok) g.moveTo(p.x, p.y);
      joined = p.ok;
    }
  }
}

export function drawNet(g: Ctx2D, { m }: Scene, v: SceneView): void {
  const d = depth(v.cam, 0, ND);
  // The goal's shade calms the boards behind it: goalkeeper, ring and ball stand out.
  const mouth = v.cam.fz > 0 && seen(v.cam, CORNERS);
  if (mouth) polygon(g, 'rgba(6,14,40,.42)', ...mouth);
  const wave = v.live ? netAmp(m, v.t) : 0;
  if (Math.abs(wave) > 0.01) trace(g, v, STRINGS, wave);
  else trace(g, v, AT_REST, 0);
  stroke(g, `rgba(255,255,255,${d < 6 ? 0.5 : 0.34})`, d < 6 ? 1.5 : 1);
  trace(g, v, STAYS, 0);
  stroke(g, 'rgba(205,214,228,.8)', Math.max(1.2, (0.045 * v.cam.f) / d));
}

// ── The frame and what is on it ─────────────────────────────────────────────

export function drawFrame(g: Ctx2D, _: Scene, { cam, pf }: SceneView): void {
  const corners = seen(cam, CORNERS);
  if (!corners) return;
  const w = Math.max(2, 0.06 * (cam.f / depth(cam, -GW, 0) + cam.f / depth(cam, GW, 0)));
  g.lineJoin = 'round';
  g.lineCap = 'round';
  line(g, 'rgba(11,20,38,.55)', w + 3, ...corners);
  stroke(g, pf ? `rgb(255,${Math.round(255 - 45 * pf)},${Math.round(255 - 190 * pf)})` : '#f4f7ff', w);
  const shine = corners.slice(0, 2).map(([x, y]): Point => [x - 0.18 * w, y]);
  line(g, 'rgba(255,255,255,.9)', Math.max(1, 0.3 * w), ...shine);
}

export function drawFlag(g: Ctx2D, { m, sheets }: Scene, { cam }: SceneView, s: Shot): void {
  const wind = s.wind || 1.5;
  const [anim, rate] = Math.abs(wind) > 2.2 ? ['wave', 14] : ['light', 9];
  const frame = looped(framesOf(sheets, FLAG, anim), rate * m.clock);
  const p = pj(cam, -GW, GH, 0);
  if (p.ok) drawCS(g, sheets, FLAG, frame, p.x, p.y, (0.8 * p.s) / 171.7, { mirror: wind * cam.rx < 0 });
}

export function drawRing(g: Ctx2D, sc: Scene, v: SceneView, s: Shot): void {
  const { m } = sc;
  const { gfx, world } = m.ctx;
  const gold = world.palette.gold!;
  const ring = s.ring!;
  const r = 0.55 * (1 + 0.05 * Math.sin(6 * m.clock)) * (1 + 0.6 * v.ring);
  const turns = Array.from({ length: 14 }, (_, i) => (Math.PI * i) / 7);
  const rim = seen(
    v.cam,
    turns.map((a) => [ring.x + r * Math.cos(a), ring.y + r * Math.sin(a), -0.02]),
  );
  if (!rim) return;
  const { x, y } = pj(v.cam, ring.x, ring.y, -0.02);
  g.globalAlpha = v.ring || 1;
  polygon(g, 'rgba(255,210,63,.14)', ...rim);
  stroke(g, 'rgba(11,20,38,.55)', 6);
  stroke(g, gold, 3.5);
  if (fxOn(m)) gfx.glow(g, x, y, 34, gold, 0.3);
  drawLabel(g, sc, ringLabel(ring.k), x, y);
  g.globalAlpha = 1;
}

export function drawMark(g: Ctx2D, { ctx }: Match, c: Camera, mark: NonNullable<View['mark']>): void {
  const { ok, x, y } = pj(c, mark.x, GH, -0.05);
  if (!ok) return;
  const color = ctx.world.palette.warm!;
  const text = `${mark.v.toFixed(1).replace('.', ',')} м`;
  g.globalAlpha = markAlpha(mark.t);
  drawArrow(g, x, y, 0, -1, color);
  // At the right post the metres stand to the arrow's left.
  const beside = x + (x + 80 > ctx.W ? -44 : 44);
  ctx.gfx.text(g, text, clamp(beside, 40, ctx.W - 40), y - ARROW, { size: 20, color, stroke: INK });
  g.globalAlpha = 1;
}
