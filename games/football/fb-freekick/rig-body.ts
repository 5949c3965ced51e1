// A footballer of simple shapes, posed by a few angles. He is one unit tall and stands on (0, 0); y points down.

import type { Ctx2D } from '../../kit/contract';
import { disc, INK, line, oval, type Point, polygon, stroke } from '../../kit/pen';
import { shade } from '../common/boards';

/** Radians from straight down: the left limb's upper and lower part, then the right one's. */
type Angles = readonly [number, number, number, number];

export interface Posture {
  /** Height of the hips, scale of the head, length factors of the legs, lean of the trunk. */
  hip: number;
  head: number;
  kl: readonly [number, number];
  lean: number;
  legs: Angles;
  arms: Angles;
}

export interface Dress {
  kit: string;
  shorts: string;
  boot: string;
  /** Collar and crest. */
  trim: string;
  num: string;
  numC: string;
  /** With gloves he wears long sleeves. */
  glove?: string;
}

type Figure = Posture & Dress & { back: boolean; font: string };

const SKIN = '#e9b48f';
const HAIR = '#3a2418';
const OUTLINE = 0.024;
const SIDES = [-1, 1] as const;
const ink = (alpha: number) => `rgba(11,20,38,${alpha})`;
const white = (alpha: number) => `rgba(255,255,255,${alpha})`;
const anglesOf = ([a, b, c, d]: Angles, side: number): Point => (side < 0 ? [a, b] : [c, d]);

function arc(g: Ctx2D, x: number, y: number, r: number, from: number, to: number): void {
  g.beginPath();
  g.arc(x, y, r, Math.PI + from, Math.PI + to);
}

/** Two segments of these lengths and colours; returns the joint and the end. */
function limb(g: Ctx2D, root: Point, [a1, a2]: Point, [l1, l2]: Point, w: number, upper: string, lower: string) {
  const joint: Point = [root[0] + l1 * Math.sin(a1), root[1] + l1 * Math.cos(a1)];
  const end: Point = [joint[0] + l2 * Math.sin(a2), joint[1] + l2 * Math.cos(a2)];
  const shifted = (by: number) => [root, joint, end].map(([x, y]): Point => [x + by * w, y]);
  line(g, INK, w + 2 * OUTLINE, root, joint, end);
  line(g, upper, w, root, joint);
  line(g, lower, 0.94 * w, joint, end);
  line(g, ink(0.26), 0.32 * w, ...shifted(0.3));
  line(g, white(0.22), 0.18 * w, ...shifted(-0.26));
  return [joint, end] as const;
}

function leg(g: Ctx2D, o: Figure, side: number): void {
  const k = o.kl[side < 0 ? 0 : 1];
  const root: Point = [0.062 * side, 0.05 - o.hip];
  const [[kx, ky], [x, y]] = limb(g, root, anglesOf(o.legs, side), [0.2 * k, 0.2 * k], 0.074, SKIN, o.kit);
  const shin = (u: number): Point => [kx + (x - kx) * u, ky + (y - ky) * u];
  g.lineCap = 'butt';
  line(g, '#fff', 0.07, shin(0.14), shin(0.24));
  g.lineCap = 'round';
  const w = 0.05 * Math.max(0.7, k);
  oval(g, x + 0.012 * side, y - 0.004, w, 0.03, o.boot);
  stroke(g, INK, OUTLINE);
  oval(g, x + (0.012 - 0.3 * w) * side, y - 0.014, 0.45 * w, 0.008, white(0.45));
}

// ── From here on (0, 0) is the middle of the hips, and all leans with the trunk ──

/** A garment from the points of its right half, with what `inside` paints on it. */
function garment(g: Ctx2D, half: Point[], fill: string | CanvasGradient, inside: () => void): void {
  const points = [...half, ...half.map(([x, y]): Point => [-x, y]).reverse()];
  polygon(g, INK, ...points);
  stroke(g, INK, 1.5 * OUTLINE);
  g.fillStyle = fill;
  g.fill();
  g.save();
  g.clip();
  inside();
  g.restore();
}

const SHORTS: Point[] = [
  [0.118, -0.035],
  [0.13, 0.115],
  [0.018, 0.125],
  [0, 0.07],
];
const SHIRT: Point[] = [
  [0.108, 0.02],
  [0.138, -0.27],
  [0.122, -0.318],
  [0.045, -0.336],
];

function clothes(g: Ctx2D, { kit, shorts }: Figure): void {
  garment(g, SHORTS, shorts, () => {
    g.fillStyle = ink(0.18);
    g.fillRect(0.06, -0.04, 0.09, 0.2);
    for (const side of SIDES) line(g, kit, 0.022, [0.122 * side, -0.03], [0.132 * side, 0.12]);
  });
  const lit = g.createLinearGradient(-0.14, 0, 0.14, 0);
  for (const [i, k] of [0.25, 0, -0.3].entries()) lit.addColorStop(i / 2, shade(kit, k));
  garment(g, SHIRT, lit, () => {
    for (const side of SIDES) line(g, shade(kit, -0.4), 0.035, [0.115 * side, 0.02], [0.13 * side, -0.28]);
    line(g, ink(0.22), 0.05, [-0.12, 0], [0.12, 0]);
  });
}

function trim(g: Ctx2D, o: Figure): void {
  if (!o.back) {
    line(g, o.trim, 0.018, [-0.045, -0.33], [0, -0.285], [0.045, -0.33]);
    disc(g, -0.06, -0.24, 0.017, o.trim);
    return;
  }
  // No type is a fraction of a pixel high: the number is written in thousandths.
  g.save();
  g.scale(0.001, 0.001);
  g.font = `135px ${o.font}`;
  g.textAlign = 'center';
  g.textBaseline = 'middle';
  g.strokeStyle = INK;
  g.lineWidth = 22;
  g.strokeText(o.num, 0, -165);
  g.fillStyle = o.numC;
  g.fillText(o.num, 0, -165);
  g.restore();
  line(g, shade(o.kit, -0.45), 0.024, [-0.05, -0.324], [0.05, -0.324]);
}

function arm(g: Ctx2D, { arms, kit, glove }: Figure, side: number): void {
  const [, [x, y]] = limb(
    g,
    [0.122 * side, -0.305],
    anglesOf(arms, side),
    [0.16, 0.15],
    0.058,
    kit,
    glove ? kit : SKIN,
  );
  const r = glove ? 0.046 : 0.03;
  disc(g, x, y, r, glove ?? SKIN, OUTLINE);
  disc(g, x - 0.3 * r, y - 0.3 * r, 0.35 * r, white(0.35));
  disc(g, 0.122 * side, -0.297, 0.042, kit, OUTLINE);
}

function head(g: Ctx2D, { head: size, back }: Figure): void {
  const R = 0.074;
  const y = -0.345 - R * size;
  g.fillStyle = SKIN;
  g.fillRect(-0.03, y, 0.06, -0.326 - y);
  g.fillStyle = ink(0.25);
  g.fillRect(-0.03, -0.366, 0.06, 0.03);
  g.translate(0, y);
  g.scale(size, size);
  const edge = OUTLINE / size;
  for (const side of SIDES) disc(g, R * side, 0.005, 0.016, SKIN, edge);
  disc(g, 0, 0, R, SKIN, edge);
  const beyond = back ? 0.55 : -0.2;
  arc(g, 0, back ? 0.004 : -0.004, 1.054 * R, -beyond, Math.PI + beyond);
  if (!back) g.quadraticCurveTo(0.02, -0.05, -0.06, -0.025);
  g.closePath();
  g.fillStyle = HAIR;
  g.fill();
  stroke(g, INK, 0.8 * edge);
  arc(g, -0.01, -0.01, 0.74 * R, 0.5, 1.3);
  stroke(g, 'rgba(255,214,160,.28)', 0.012);
  if (back) {
    arc(g, 0, 0.06, 0.05, 0.6, Math.PI - 0.6);
    stroke(g, ink(0.35), 0.01);
    return;
  }
  for (const side of SIDES) {
    oval(g, 0.026 * side, 0.008, 0.009, 0.012, INK);
    line(g, INK, 0.008, [0.04 * side, -0.012], [0.014 * side, -0.016]);
  }
}

export function rig(g: Ctx2D, o: Figure): void {
  g.lineCap = 'round';
  g.lineJoin = 'round';
  for (const side of SIDES) leg(g, o, side);
  g.translate(0, -o.hip);
  g.rotate(o.lean);
  clothes(g, o);
  trim(g, o);
  for (const side of SIDES) arm(g, o, side);
  head(g, o);
}
