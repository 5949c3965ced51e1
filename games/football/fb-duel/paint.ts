// Washes of colour, and the signs of the pad.
import type { Ctx2D } from '../../kit/contract';
import { box, disc, line, polygon, stroke } from '../../kit/pen';

/** The first and the last stop are plain colours; those between them name their place. */
type Stop = string | readonly [at: number, color: string];

function through(gradient: CanvasGradient, stops: Stop[]): CanvasGradient {
  stops.forEach((stop, i) => {
    if (typeof stop === 'string') gradient.addColorStop(i ? 1 : 0, stop);
    else gradient.addColorStop(...stop);
  });
  return gradient;
}

export const downwards = (g: Ctx2D, from: number, to: number, ...stops: Stop[]): CanvasGradient =>
  through(g.createLinearGradient(0, from, 0, to), stops);

export const across = (g: Ctx2D, from: number, to: number, ...stops: Stop[]): CanvasGradient =>
  through(g.createLinearGradient(from, 0, to, 0), stops);

/** A round light that fades out at the radius r, between two heights of the screen. */
export function shine(g: Ctx2D, x: number, y: number, r: number, top: number, bottom: number, ...stops: Stop[]): void {
  const light = through(g.createRadialGradient(x, y, 0, x, y, r), stops);
  box(g, light, x - r, top, 2 * r, Math.min(bottom, y + r) - top);
}

/** Begins a sign at a point, in arena units; `restore` ends it. */
function signAt(g: Ctx2D, x: number, y: number, U: number): void {
  g.save();
  g.translate(x, y);
  g.scale(U, U);
  g.lineCap = 'round';
}

export function arrow(g: Ctx2D, x: number, y: number, U: number, degrees: number, color: string): void {
  signAt(g, x, y, U);
  g.rotate((degrees * Math.PI) / 180);
  line(g, color, 3, [-7, 0], [2, 0]);
  polygon(g, color, [10, 0], [3, -6], [3, 6]);
  g.restore();
}

/** The kick backwards over the head. */
export function curl(g: Ctx2D, x: number, y: number, U: number, color: string): void {
  signAt(g, x, y, U);
  g.beginPath();
  g.arc(0, 2, 8, -0.2, 1.25 * Math.PI, true);
  stroke(g, color, 3);
  polygon(g, color, [-9, -8], [-11, 2], [-2, -3]);
  g.restore();
}

export function exclamation(g: Ctx2D, x: number, y: number, U: number, color: string): void {
  signAt(g, x, y, U);
  line(g, color, 4.6, [0, -6.2], [0, 0.6]);
  disc(g, 0, 6.8, 2.5, color);
  g.restore();
}

export function chevron(g: Ctx2D, x: number, y: number, dir: number, s: number, color: string): void {
  polygon(g, color, [x + dir * s, y], [x - 0.6 * dir * s, y - s], [x - 0.6 * dir * s, y + s]);
}
