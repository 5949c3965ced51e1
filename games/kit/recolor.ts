// The one recolouring of the system: a sheet's shading multiplied by a colour where its mask is white.
// Compositing only: pictures of a page on the disk may be drawn, but never read back.
import type { Drawable, Rect } from './contract';
import { newSurface } from './surface';

/** What the colour takes away from white; a text that is no six-digit colour takes nothing. */
function complement(color: string): string {
  const value = /^#?([0-9a-f]{6})$/i.exec(color)?.[1] ?? 'ffffff';
  return `#${(0xffffff - Number.parseInt(value, 16)).toString(16).padStart(6, '0')}`;
}

/** A new surface with the picture, or one part of it, in the colour: picture × (1 − mask × (1 − colour)). */
export function recolored(picture: Drawable, mask: Drawable, color: string, part?: Rect): HTMLCanvasElement {
  const { x, y, w: width, h: height } = part ?? { x: 0, y: 0, w: picture.width, h: picture.height };

  // What every pixel is multiplied by. Transparent parts of the mask count as black.
  const factor = newSurface(width, height);
  const f = factor.getContext('2d')!;
  f.fillRect(0, 0, width, height);
  f.drawImage(mask, x, y, width, height, 0, 0, width, height);
  f.globalCompositeOperation = 'multiply';
  f.fillStyle = complement(color);
  f.fillRect(0, 0, width, height);
  f.globalCompositeOperation = 'difference';
  f.fillStyle = '#fff';
  f.fillRect(0, 0, width, height);

  const copy = newSurface(width, height);
  const c = copy.getContext('2d')!;
  c.drawImage(picture, x, y, width, height, 0, 0, width, height);
  // Multiplying turns what is see-through pale, which would leave a light rim around every figure.
  // Laid over itself, the edge becomes solid in its own colour; the last step makes it soft again.
  for (let i = 0; i < 3; i++) c.drawImage(copy, 0, 0);
  c.globalCompositeOperation = 'multiply';
  c.drawImage(factor, 0, 0);
  c.globalCompositeOperation = 'destination-in';
  c.drawImage(picture, x, y, width, height, 0, 0, width, height);
  c.globalCompositeOperation = 'source-over';

  factor.width = 0;
  factor.height = 0;
  return copy;
}
