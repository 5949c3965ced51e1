// The back light of the show: a bright edge around the artists lifts them off a hall of any colour.

import type { Ctx2D, Drawable, Frame } from '../../kit/contract';
import { drawFrame } from '../../kit/frame';
import { newSurface } from '../../kit/surface';
import type { Act } from './act';
import { TURN } from './geometry';

/** Width of the edge, in pixels of the sheet. */
const EDGE = 4.5;
const MARGIN = 6;
/** Light needs no sharp picture: half the size takes a quarter of the memory. */
const SIZE = 0.5;
const COPIES = 10;

/** The figure's outline, grown a little and filled with light. */
export function makeRim(picture: Drawable, { x, y, w, h }: Frame): HTMLCanvasElement {
  const rim = newSurface(Math.ceil((w + 2 * MARGIN) * SIZE), Math.ceil((h + 2 * MARGIN) * SIZE));
  const g = rim.getContext('2d')!;
  g.scale(SIZE, SIZE);
  for (let i = 0; i < COPIES; i++) {
    const way = (TURN * i) / COPIES;
    g.drawImage(picture, x, y, w, h, MARGIN + EDGE * Math.cos(way), MARGIN + EDGE * Math.sin(way), w, h);
  }
  g.globalCompositeOperation = 'source-in';
  g.fillStyle = '#fff6dc';
  g.fillRect(0, 0, rim.width / SIZE, rim.height / SIZE);
  return rim;
}

/** Goes under the frame itself, and is placed by the same numbers. */
export function drawRim(
  g: Ctx2D,
  { fig }: Act,
  picture: Drawable,
  f: Frame,
  x: number,
  y: number,
  ax: number,
  ay: number,
  kx: number,
  ky: number,
  rot: number,
): void {
  const rim = fig.rims.get(f) ?? makeRim(picture, f);
  fig.rims.set(f, rim);
  const whole = { x: 0, y: 0, w: rim.width, h: rim.height };
  drawFrame(g, rim, whole, x, y, (ax + MARGIN) * SIZE, (ay + MARGIN) * SIZE, kx / SIZE, ky / SIZE, rot);
}
