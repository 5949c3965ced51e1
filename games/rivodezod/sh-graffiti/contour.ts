// A stencil's line on the screen: a smooth curve, and the points along it that remember how well they were painted.
import { clamp } from '../../../shared/values';
import type { Point } from '../../kit/pen';
import type { Offset, Outline, Pt } from './outline';
import { PAINTED } from './settings';

export interface Contour {
  /** A stencil's line, or the golden signature. */
  kind: 'line' | 'tag';
  closed: boolean;
  /** The curve itself, and its length in px. */
  dense: Point[];
  len: number;
  /** A point every 4 px of it. */
  pts: Point[];
  /** For each of them: the best quality it has got, 0 to 1, and the stroke that first covered it, else −1. */
  best: Float32Array;
  by: Int16Array;
  /** Where paint first reached it. */
  begun: Point | null;
  /** Pixels sprayed away from the line. */
  stray: number;
  /** Set when its phase ends: the mean quality, and whether it was one stroke. */
  q: number;
  one: boolean;
  done: boolean;
  /** Its box, and the middle of that. */
  x0: number;
  y0: number;
  x1: number;
  y1: number;
  cx: number;
  cy: number;
}

const SPACING = 4;
/** Points of the curve between two control points. */
const FINE = 16;

export const unitPts = (points: Outline, cx: number, cy: number, scale: number, { dx = 0, dy = 0 }: Offset = {}) =>
  points.map(([x, y, corner = 1]): Pt => [cx + (dx + x) * scale, cy + (dy + y) * scale, corner]);

/** The i-th point. Beyond the ends a loop begins again, and an open line keeps its last point. */
export const pointAt = <T>(points: readonly T[], i: number, closed: boolean): T =>
  points[closed ? ((i % points.length) + points.length) % points.length : clamp(i, 0, points.length - 1)]!;

/** A Hermite curve through the control points; it has no tangent at a corner. */
export function curve(control: Outline, closed: boolean): Point[] {
  const at = (i: number) => pointAt(control, i, closed);
  const tangent = (i: number): Point => {
    const [before, after] = [at(i - 1), at(i + 1)];
    return at(i)[2] ? [0, 0] : [(after[0] - before[0]) / 2, (after[1] - before[1]) / 2];
  };
  const segments = closed ? control.length : control.length - 1;
  const dense: Point[] = [];
  for (let i = 0; i < segments; i++) {
    const [from, to, leaving, arriving] = [at(i), at(i + 1), tangent(i), tangent(i + 1)];
    const steps = from[2] && to[2] ? 1 : FINE;
    for (let k = 0; k < steps; k++) {
      const t = k / FINE;
      const ease = 3 * t ** 2 - 2 * t ** 3;
      const along = (axis: 0 | 1) =>
        (1 - ease) * from[axis] +
        ease * to[axis] +
        (t ** 3 - 2 * t ** 2 + t) * leaving[axis] +
        (t ** 3 - t ** 2) * arriving[axis];
      dense.push([along(0), along(1)]);
    }
  }
  dense.push([at(segments)[0], at(segments)[1]]);
  return dense;
}

export const apart = (a: Point, b: Point): number => Math.hypot(a[0] - b[0], a[1] - b[1]);
export const between = (a: Point, b: Point, k: number): Point => [a[0] + (b[0] - a[0]) * k, a[1] + (b[1] - a[1]) * k];

export function resample(dense: readonly Point[], step: number, closed: boolean): { pts: Point[]; len: number } {
  const pts = [dense[0]!];
  let len = 0;
  for (let i = 1; i < dense.length; i++) {
    const [from, to] = [dense[i - 1]!, dense[i]!];
    const piece = apart(from, to);
    while (pts.length * step <= len + piece) pts.push(between(from, to, (pts.length * step - len) / piece));
    len += piece;
  }
  // The seam of a loop is not doubled.
  if (closed && pts.length > 2 && apart(pts[0]!, pts[pts.length - 1]!) < 0.6 * step) pts.pop();
  return { pts, len };
}

export function mkContour(control: Outline, closed: boolean, kind: Contour['kind'] = 'line'): Contour {
  const dense = curve(control, closed);
  const { pts, len } = resample(dense, SPACING, closed);
  const xs = dense.map(([x]) => x);
  const ys = dense.map(([, y]) => y);
  const [x0, y0, x1, y1] = [Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys)];
  return {
    kind,
    closed,
    dense,
    len,
    pts,
    x0,
    y0,
    x1,
    y1,
    cx: (x0 + x1) / 2,
    cy: (y0 + y1) / 2,
    best: new Float32Array(pts.length),
    by: new Int16Array(pts.length).fill(-1),
    begun: null,
    stray: 0,
    q: 0,
    one: false,
    done: false,
  };
}

/** The painted share of a contour. */
export function covFrac({ best }: Contour): number {
  let painted = 0;
  for (let i = 0; i < best.length; i++) if (best[i]! >= PAINTED) painted++;
  return painted / best.length;
}

/** From the point (x, y) to the segment between a and b. */
export function distSeg(x: number, y: number, ax: number, ay: number, bx: number, by: number): number {
  const dx = bx - ax;
  const dy = by - ay;
  const k = clamp(((x - ax) * dx + (y - ay) * dy) / (dx * dx + dy * dy || 1), 0, 1);
  return Math.hypot(x - ax - k * dx, y - ay - k * dy);
}

export function minGap({ pts }: Contour, others: readonly Contour[]): number {
  let least = Number.POSITIVE_INFINITY;
  for (const other of others) {
    for (let i = 0; i < pts.length; i += 2) {
      const a = pts[i]!;
      for (let j = 0; j < other.pts.length; j += 2) {
        const b = other.pts[j]!;
        least = Math.min(least, (a[0] - b[0]) ** 2 + (a[1] - b[1]) ** 2);
      }
    }
  }
  return Math.sqrt(least);
}

export function polyArea({ pts }: Contour): number {
  const twice = pts.reduce((sum, [x, y], i) => {
    const [nextX, nextY] = pointAt(pts, i + 1, true);
    return sum + x * nextY - nextX * y;
  }, 0);
  return Math.abs(twice) / 2;
}
