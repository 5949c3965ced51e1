// The pen of the mood board's pictures, which are laid out in shares of the board.
import type { Rng } from '../../../../shared/rng';
import type { Ctx2D, Gfx } from '../../../kit/contract';
import type { Point } from '../../../kit/pen';

export interface Board {
  g: Ctx2D;
  gfx: Gfx;
  w: number;
  h: number;
  /** The unit of line widths and small sizes. */
  u: number;
  /** Random numbers that are the same in every round, so that a theme's picture never changes. */
  chance: Rng;
  /** A point given in shares of the board. */
  at(x: number, y: number): Point;
}

export const times = (count: number, draw: (i: number) => void) => Array.from({ length: count }, (_, i) => draw(i));

export function band(
  { g, w, h }: Board,
  color: string | CanvasGradient,
  x: number,
  y: number,
  wide: number,
  high: number,
): void {
  g.fillStyle = color;
  g.fillRect(x * w, y * h, wide * w, high * h);
}

/** The points of a list of shares: "x,y x,y …". */
export const points = ({ at }: Board, list: string): Point[] =>
  list.split(' ').map((pair) => at(...(pair.split(',').map(Number) as [number, number])));

export function blend(g: Ctx2D, from: Point, to: Point, ...stops: [number, string][]): CanvasGradient {
  const gradient = g.createLinearGradient(...from, ...to);
  for (const [share, color] of stops) gradient.addColorStop(share, color);
  return gradient;
}

export function lit(g: Ctx2D, glow: string, draw: () => void): void {
  g.save();
  g.shadowColor = glow;
  g.shadowBlur = 12;
  draw();
  g.restore();
}

export function faint(g: Ctx2D, alpha: number, draw: () => void): void {
  g.globalAlpha = alpha;
  draw();
  g.globalAlpha = 1;
}
