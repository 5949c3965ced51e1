// What a shot leaves at the goal: the dent in the net and the arrow of a miss. Each game draws its own frame and net.

import { clamp } from '../../../shared/values';
import type { Ctx2D } from '../../kit/contract';
import { disc, line, polygon } from '../../kit/pen';

/** The share of the net's swing that reaches a point so many metres beside and above the hit. */
export const dent = (dx: number, dy: number): number => Math.exp(-(dx ** 2 + dy ** 2) / 0.8);

const MARK_TIME = 2.2;

/** How strongly the mark of a miss shows at the age of t seconds; 0 once it has gone. */
export const markAlpha = (t: number): number => Math.min(1, 4 * t) * clamp(2 * (MARK_TIME - t), 0, 1);

/** Pixels from the frame to the base of the arrow's head, beside which the metres are written. */
export const ARROW = 34;

/** The arrow from a screen point of the frame along the unit vector (ux, uy). It leaves the line caps round. */
export function drawArrow(g: Ctx2D, x: number, y: number, ux: number, uy: number, color: string): void {
  /** So many pixels along the arrow, and beside it. */
  const at = (ahead: number, aside = 0) => [x + ahead * ux - aside * uy, y + ahead * uy + aside * ux] as const;
  g.lineCap = 'round';
  line(g, 'rgba(0,0,0,.5)', 8, at(8), at(ARROW));
  line(g, color, 4, at(8), at(ARROW));
  polygon(g, color, at(ARROW + 13), at(ARROW, 9), at(ARROW, -9));
  disc(g, x, y, 4, color);
}
