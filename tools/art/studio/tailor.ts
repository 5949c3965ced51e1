// The tailor's words: paints, flat shapes, and cloth round trunk and limbs that fits every build.
import { CatmullRomCurve3, Quaternion, Vector3 } from 'three';
import { ball, grid, KIND, type Paint, part, patch, smooth, tube } from '../engine/clay';
import type { Limb } from '../engine/skeleton';
import { limbPath, type Model, slice, torso } from '../figure/figure';

/** A figure while a thing is fitted on it. For an icon the figure itself is not drawn. */
export interface Fitting extends Model {
  icon: boolean;
}
export type Thing = (m: Fitting) => void;

export const COLOUR = {
  white: 0xe6e9f7,
  snow: 0xffffff,
  silver: 0xb4bfd8,
  black: 0x45405e,
  night: 0x2a2150,
  violet: 0x8d5cff,
  cyan: 0x35c8f5,
  emerald: 0x17c48f,
  fuchsia: 0xff3d9e,
  red: 0xf5364a,
  orange: 0xff8a24,
  gold: 0xffc02e,
  lemon: 0xfff06a,
  lime: 0xb6ff4a,
  ice: 0xb8f6ff,
  cream: 0xfff1d2,
};

// `over` counts what lies on what: a higher one gets a line of ink against a lower one.
const FIRST_LINE = 140;
/** The thing's main colour: the game can change it. */
export const fabric = (c: number, over = 0): Paint => ({ c, line: FIRST_LINE + over, kind: KIND.cloth });
export const sequins = (c: number, over = 0): Paint => ({ c, line: FIRST_LINE + over, kind: KIND.sequin, fine: 1.1 });
/** Trim, lights and metal keep their colours. */
export const trim = (c: number, over = 0): Paint => ({ c, line: FIRST_LINE + over, kind: KIND.linen });
export const metal = (c: number, over = 0): Paint => ({ c, line: FIRST_LINE + over, kind: KIND.shine });

export const SIDES = [1, -1] as const;
export const RAD = Math.PI / 180;
export const v = (x: number, y: number, z = 0) => new Vector3(x, y, z);
/** Values evenly spread from one number to another, both included. */
export const spread = (from: number, to: number, count: number) =>
  Array.from({ length: count }, (_, i) => from + ((to - from) * i) / (count - 1));

/** An outline whose every point can be seen from its middle. */
export type Shape = [number, number][];
export const outline = (...xy: number[]): Shape =>
  Array.from({ length: xy.length / 2 }, (_, i) => [xy[2 * i], xy[2 * i + 1]]);
/** Scaled, turned against the clock, then moved. */
export function placed(shape: Shape, size: number, x = 0, y = 0, degrees = 0): Shape {
  const [c, s] = [Math.cos(degrees * RAD) * size, Math.sin(degrees * RAD) * size];
  return shape.map(([a, b]) => [x + a * c - b * s, y + a * s + b * c]);
}
/** `round` 1 is an ellipse, towards 0 a box. */
export const oval = (w: number, h = w, round = 1): Shape =>
  spread(0, 350, 36).map((a) => {
    const bent = (k: number) => Math.sign(k) * Math.abs(k) ** round;
    return [w * bent(Math.cos(a * RAD)), h * bent(Math.sin(a * RAD))];
  });
const rays = (count: number, inner: number): Shape =>
  Array.from({ length: count * 2 }, (_, i) => {
    const [a, r] = [(i * Math.PI) / count, i % 2 ? inner : 1];
    return [Math.sin(a) * r, Math.cos(a) * r];
  });
export const rounded = (shape: Shape): Shape =>
  new CatmullRomCurve3(
    shape.map(([x, y]) => v(x, y)),
    true,
  )
    .getPoints(shape.length * 5)
    .slice(1)
    .map((p) => [p.x, p.y]);
export const STAR = rays(5, 0.52);
export const SPARK = rays(4, 0.32);
export const FLAKE = rays(6, 0.36);
export const BOLT = outline(0.35, 1, -0.6, -0.16, -0.12, -0.2, -0.35, -1, 0.6, 0.16, 0.12, 0.2);
export const FLAME = rounded(
  outline(0, 1.5, 0.3, 0.75, 0.55, 0.15, 0.35, -0.35, -0.35, -0.35, -0.55, 0.15, -0.28, 0.7),
);

/** A flat piece with a soft edge that faces the audience. */
export function slab(m: Model, at: Vector3, shape: Shape, paint: Paint): void {
  const [cx, cy] = [0, 1].map((k) => shape.reduce((sum, p) => sum + p[k], 0) / shape.length);
  const steps = [0, 0.72, 1];
  const rows = steps.map((k) => shape.map(([x, y]) => v(cx + (x - cx) * k, cy + (y - cy) * k).add(at)));
  const normal = (i: number, j: number) =>
    v(shape[j][0] - cx, shape[j][1] - cy)
      .setLength(i === 2 ? 1.7 : 0)
      .setZ(1)
      .normalize();
  grid(m.clay, rows, paint, { normal, uv: (i, j) => [rows[i][j].x, rows[i][j].y] });
}
/** Slabs laid on each other, the first lowest. */
export function stack(m: Model, at: Vector3, ...pieces: [Shape, Paint][]): void {
  for (const [i, [shape, paint]] of pieces.entries()) slab(m, v(0, 0, i * 0.002).add(at), shape, paint);
}
export const bead = (m: Model, at: Vector3, r: number, paint: Paint) =>
  ball(m.clay, at, [r, r, r], new Quaternion(), paint, r > 0.03 ? 18 : 8);
export const cord = (m: Model, points: Vector3[], r: number | number[], paint: Paint) =>
  tube(m.clay, smooth(points, Math.min(64, points.length * 4)), [r].flat(), paint, { segments: 10 });

/** A place on cloth, by units to the right and up from some point of it. */
type Surface = (x: number, y: number) => Vector3;
export function sew(m: Model, on: Surface, shape: Shape, paint: Paint, lift = 0.006): void {
  // Long edges get more points, or they would cut through the curve they lie on.
  const fine = shape.flatMap(([x, y], i): Shape => {
    const [nx, ny] = shape[(i + 1) % shape.length];
    return (shape.length > 16 ? [0] : [0, 0.33, 0.67]).map((k) => [x + (nx - x) * k, y + (ny - y) * k]);
  });
  patch(m.clay, on, fine, paint, lift);
}

/** The front of the trunk round a height. Wider builds get wider patches. */
export const chest =
  (m: Model, t: number, grow: number, side = 1): Surface =>
  (x, y) =>
    torso(m, t + y / m.fig.build.torso, (side * x) / (0.1 + slice(m, 0.5).x.length() * 0.3) / RAD, grow);
/** A cord round the trunk. */
export const hoop = (m: Model, t: number, grow: number, r: number, paint: Paint) =>
  cord(
    m,
    spread(-180, 180, 17).map((a) => torso(m, t, a, grow)),
    r,
    paint,
  );
/** A cord over the trunk through pairs of height and degrees round it. */
export const seam = (m: Model, grow: number, r: number, paint: Paint, ...path: number[]) =>
  cord(
    m,
    outline(...path).map(([t, a]) => torso(m, t, a, grow)),
    r,
    paint,
  );

/** Cloth round an arm or a leg; places on it run from 0 (shoulder, hip) to 1 (wrist, ankle). */
export interface Sleeve {
  /** 1 on the figure's left. */
  side: 1 | -1;
  /** A stretch of it that stands off so much further. */
  band(from: number, to: number, paint: Paint, off?: number): void;
  /** Degrees round it: 0 faces the audience, 90 away from the body. */
  at(s: number, degrees: number, off?: number): Vector3;
  stripe(degrees: number, from: number, to: number, r: number, paint: Paint): void;
  round(s: number, degrees?: number): Surface;
}

export function sleeve(m: Model, limb: Limb, radius: (s: number) => number): Sleeve {
  const path = limbPath(limb, 0.4);
  const length = limb.root.distanceTo(limb.mid) + limb.mid.distanceTo(limb.end);
  const at: Sleeve['at'] = (s, degrees, off = 0) => {
    const [before, here, after] = part(path, s - 0.04, s + 0.04, 2);
    const along = after.sub(before).normalize();
    const front = v(0, 0, 1).projectOnPlane(along).normalize();
    const out = front.clone().cross(along).multiplyScalar(limb.side);
    const r = radius(s) + off;
    return here.addScaledVector(front, r * Math.cos(degrees * RAD)).addScaledVector(out, r * Math.sin(degrees * RAD));
  };
  return {
    side: limb.side,
    at,
    band(from, to, paint, off = 0) {
      const route = part(path, from, to, Math.max(2, Math.round((to - from) * 36)));
      const width = (k: number) => radius(from + (to - from) * k) + off;
      tube(m.clay, route, width, paint, { ends: [from ? 'hem' : 'round', 'hem'], segments: 18, hint: v(0, 0, 1) });
    },
    stripe: (degrees, from, to, r, paint) =>
      cord(
        m,
        spread(from, to, 10).map((s) => at(s, degrees)),
        r,
        paint,
      ),
    round:
      (s, degrees = 0) =>
      (x, y) =>
        at(s - y / length, degrees + (limb.side * x) / radius(s) / RAD),
  };
}

/** A quaver of about this height. */
export function note(m: Model, at: Vector3, size: number, paint: Paint): void {
  slab(m, at, placed(oval(0.3, 0.23), size, -0.16 * size, -0.32 * size, 20), paint);
  slab(m, at, placed(oval(0.075, 0.42, 0.3), size, 0.065 * size, 0.1 * size), paint);
  slab(m, at, placed(rounded(outline(0.04, 0.54, 0.3, 0.4, 0.46, 0.2, 0.4, 0, 0.28, 0.17, 0.06, 0.26)), size), paint);
}
