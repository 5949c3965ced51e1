// Painting by hand, for things that need no figure: the same ink and the same two steps of light.
import type { Frame } from '../press/recipe';
import { canvas } from './canvas';

export const INK = '#291c33';

/** A frame painted on a canvas of its very size; `mask` paints white where the picture takes a colour. */
export function painted(
  w: number,
  h: number,
  ax: number,
  ay: number,
  paint: (g: CanvasRenderingContext2D) => void,
  mask?: (g: CanvasRenderingContext2D) => void,
): Frame {
  const [colour, g] = canvas(w, h);
  g.lineJoin = g.lineCap = 'round';
  paint(g);
  const [dye, m] = canvas(w, h);
  mask?.(m);
  return { colour, mask: dye, ax, ay, points: {}, whole: true };
}

export type Rgb = [number, number, number];
export const rgb = (hex: number): Rgb => [(hex >> 16) & 255, (hex >> 8) & 255, hex & 255];
export const css = (c: Rgb, alpha = 1) => `rgba(${c.map((v) => Math.round(v)).join(',')},${alpha})`;
export const times = (c: Rgb, k: Rgb): Rgb => [c[0] * k[0], c[1] * k[1], c[2] * k[2]];
export const mix = (a: Rgb, b: Rgb, t: number): Rgb => [
  a[0] + (b[0] - a[0]) * t,
  a[1] + (b[1] - a[1]) * t,
  a[2] + (b[2] - a[2]) * t,
];
/** Shade: white cloth turns cool, everything else a little violet. */
export const SHADE_WHITE: Rgb = [0.79, 0.81, 0.9];
export const SHADE: Rgb = [0.68, 0.66, 0.8];
