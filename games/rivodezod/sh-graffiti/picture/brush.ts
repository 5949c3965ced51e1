// What all parts of the picture draw with.

import type { Ctx2D } from '../../../kit/contract';
import { box } from '../../../kit/pen';
import { hexA } from '../../common/stamps';
import type { Contour } from '../contour';

export const WHITE = '#ffffff';

/** Darker for k below 0, lighter above. */
export function shade(color: string, k: number): string {
  const channel = (at: number) => {
    const value = Number.parseInt(color.slice(at, at + 2), 16);
    return Math.round(k < 0 ? value * (1 + k) : value + (255 - value) * k);
  };
  return `#${[1, 3, 5].map((at) => channel(at).toString(16).padStart(2, '0')).join('')}`;
}

/** Colours spread evenly from one point to another. */
export function blend(g: Ctx2D, x0: number, y0: number, x1: number, y1: number, ...colors: string[]): CanvasGradient {
  const gradient = g.createLinearGradient(x0, y0, x1, y1);
  for (const [i, color] of colors.entries()) gradient.addColorStop(i / (colors.length - 1), color);
  return gradient;
}

/** A round light for what is painted only once. Unlike `gfx.glow` it is soft on every quality tier. */
export function light(g: Ctx2D, x: number, y: number, r: number, color: string, alpha: number): void {
  const gradient = g.createRadialGradient(x, y, 0, x, y, r);
  gradient.addColorStop(0, hexA(color, alpha));
  gradient.addColorStop(1, hexA(color, 0));
  g.globalCompositeOperation = 'lighter';
  box(g, gradient, x - r, y - r, 2 * r, 2 * r);
  g.globalCompositeOperation = 'source-over';
}

export function plate(g: Ctx2D, fill: string | CanvasGradient): void {
  g.fillStyle = fill;
  g.fill();
}

export function pathOf({ dense, closed }: Contour): Path2D {
  const path = new Path2D();
  for (const [x, y] of dense) path.lineTo(x, y);
  if (closed) path.closePath();
  return path;
}
