// The plain shapes that signs and replacement figures are made of.
import type { Ctx2D } from './contract';

/** Outlines, and the palest gold of sparks and of what is hot. */
export const INK = '#0b1426';
export const PALE = '#fff1a8';

export type Point = readonly [x: number, y: number];

/** A filled circle, with an ink outline of the width `edge`. */
export function disc(g: Ctx2D, x: number, y: number, r: number, color: string | CanvasGradient, edge = 0): void {
  g.beginPath();
  g.arc(x, y, r, 0, 2 * Math.PI);
  g.fillStyle = color;
  g.fill();
  if (edge) stroke(g, INK, edge);
}

/** A filled ellipse; without a colour only its path. */
export function oval(g: Ctx2D, x: number, y: number, rx: number, ry: number, color: string | null, tilt = 0): void {
  g.beginPath();
  g.ellipse(x, y, rx, ry, tilt, 0, 2 * Math.PI);
  if (!color) return;
  g.fillStyle = color;
  g.fill();
}

/** A circle's outline, or a share of it clockwise from the top. */
export function ring(g: Ctx2D, x: number, y: number, r: number, color: string, width: number, share = 1): void {
  g.beginPath();
  g.arc(x, y, r, -Math.PI / 2, (2 * share - 0.5) * Math.PI);
  stroke(g, color, width);
}

/** An ellipse's outline, or a share of it clockwise from the top. */
export function hoop(g: Ctx2D, x: number, y: number, rx: number, ry: number, color: string, width: number, share = 1) {
  g.beginPath();
  g.ellipse(x, y, rx, ry, 0, -Math.PI / 2, (2 * share - 0.5) * Math.PI);
  stroke(g, color, width);
}

/** Adds a circle to the current path, for many that are filled at once. */
export function dot(g: Ctx2D, x: number, y: number, r: number): void {
  g.moveTo(x + r, y);
  g.arc(x, y, r, 0, 2 * Math.PI);
}

export function box(g: Ctx2D, fill: string | CanvasGradient, x: number, y: number, w: number, h: number): void {
  g.fillStyle = fill;
  g.fillRect(x, y, w, h);
}

/** Strokes the current path. */
export function stroke(g: Ctx2D, color: string, width: number): void {
  g.strokeStyle = color;
  g.lineWidth = width;
  g.stroke();
}

function trace(g: Ctx2D, points: readonly Point[]): void {
  g.beginPath();
  for (const [x, y] of points) g.lineTo(x, y);
}

export function line(g: Ctx2D, color: string, width: number, ...points: Point[]): void {
  trace(g, points);
  stroke(g, color, width);
}

export function polygon(g: Ctx2D, color: string | CanvasGradient, ...points: Point[]): void {
  trace(g, points);
  g.closePath();
  g.fillStyle = color;
  g.fill();
}

/** A filled star of so many rays; its notches lie at the share `notch` of the radius. */
export function star(g: Ctx2D, x: number, y: number, r: number, rays: number, notch: number, color: string): void {
  g.beginPath();
  for (let i = 0; i < 2 * rays; i++) {
    const a = (i * Math.PI) / rays;
    const reach = i % 2 ? notch * r : r;
    g.lineTo(x + reach * Math.sin(a), y - reach * Math.cos(a));
  }
  g.closePath();
  g.fillStyle = color;
  g.fill();
}

/** Stretches a picture of soft light. It has no edges to smooth, and smoothing a whole screen costs a frame dearly. */
export function spread(g: Ctx2D, light: HTMLCanvasElement, y: number, w: number, h: number): void {
  g.imageSmoothingEnabled = false;
  g.drawImage(light, 0, y, w, h);
  g.imageSmoothingEnabled = true;
}
