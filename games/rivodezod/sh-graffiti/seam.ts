// Paint also counts for the points of its line that lie a little ahead of it, so a phase ends just before the finger
// has closed the line. The game then paints the small gap itself. This changes the picture, never the score.
import type { Point } from '../../kit/pen';
import { apart, between, type Contour, pointAt } from './contour';
import type { Mural } from './mural';

/** A gap of more points than this was left by the child, and stays open. */
const LONGEST = 28;

const nearest = ({ pts }: Contour, to: Point): number =>
  pts.reduce((best, point, i) => (apart(point, to) < apart(pts[best]!, to) ? i : best), 0);

export function closeSeam(m: Mural, c: Contour): void {
  const { pts, closed, kind, begun } = c;
  if (!begun) return;
  const n = pts.length;
  const nozzle: Point = [m.spr.x, m.spr.y];
  const from = nearest(c, nozzle);
  // A loop is led back to where its paint began, an open line on to its far end.
  const to = closed ? nearest(c, begun) : nearest(c, begun) < n / 2 ? n - 1 : 0;
  const steps = closed ? to - from - n * Math.round((to - from) / n) : to - from;
  if (Math.abs(steps) > LONGEST) return;
  const off = (point: Point, i: number): Point => [point[0] - pts[i]![0], point[1] - pts[i]![1]];
  const [first, last] = [off(nozzle, from), off(closed ? begun : pts[to]!, to)];
  const dabs = 2 * Math.abs(steps);
  for (let i = 1; i <= dabs; i++) {
    const at = from + (steps * i) / dabs;
    const on = between(pointAt(pts, Math.floor(at), closed), pointAt(pts, Math.ceil(at), closed), 0.5);
    const aside = between(first, last, i / dabs);
    const [x, y] = [on[0] + aside[0], on[1] + aside[1]];
    m.marks.push({ is: 'dab', kind, x, y, can: 0 });
    if (kind === 'tag') m.tagDabs.push(x, y);
  }
}
