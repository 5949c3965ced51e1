// The stands behind the goal, one tile repeated along the boards, and the shade that keeps the eye on the goal.

import type { Ctx2D, Drawable } from '../../kit/contract';
import { box } from '../../kit/pen';
import { newSurface } from '../../kit/surface';

/** The stand tile's own units, whatever its picture's size, and how many of them make a metre. */
export const TILE_W = 1080;
export const TILE_H = 1212;
export const TILE_PPM = 62;

/** Darkens a tile, painted in its own units, by these shares at its top, middle and foot. */
export function darkenTile(g: Ctx2D, top: number, middle: number, foot: number): void {
  const dark = g.createLinearGradient(0, 0, 0, TILE_H);
  for (const [i, alpha] of [top, middle, foot].entries()) dark.addColorStop(i / 2, `rgba(2,6,14,${alpha})`);
  g.fillStyle = dark;
  g.fillRect(0, 0, TILE_W, TILE_H);
}

/**
 * Repeats the tile over a screen W wide, at `scale` pixels a unit. One tile's left edge lies at `seam`, which may be
 * far off the screen; their feet hide behind the boards, whose top is at `top`.
 */
export function drawStands(g: Ctx2D, tile: Drawable, W: number, seam: number, top: number, scale: number): void {
  const w = TILE_W * scale;
  const h = TILE_H * scale;
  for (let x = seam - Math.ceil(seam / w) * w; x < W; x += w) g.drawImage(tile, x, top + 2 - h, w + 1, h);
}

/** Darker corners, to be `spread` over the screen; `rgb` is the shade's colour as "r,g,b". */
export function mkVig(alpha = 0.5, rgb = '0,0,0'): HTMLCanvasElement {
  const surface = newSurface(160, 320);
  const g = surface.getContext('2d')!;
  const dark = g.createRadialGradient(80, 150, 40, 80, 160, 210);
  dark.addColorStop(0, `rgba(${rgb},0)`);
  dark.addColorStop(1, `rgba(${rgb},${alpha})`);
  g.fillStyle = dark;
  g.fillRect(0, 0, 160, 320);
  return surface;
}

/** A lamp's light, of a colour "rgba(…)" at the radius r0 and gone at r. */
export function softLight(g: Ctx2D, x: number, y: number, r0: number, r: number, color: string): void {
  const light = g.createRadialGradient(x, y, r0, x, y, r);
  light.addColorStop(0, color);
  light.addColorStop(1, color.replace(/[\d.]+\)$/, '0)'));
  box(g, light, x - r, y - r, 2 * r, 2 * r);
}
