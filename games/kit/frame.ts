// One frame of a sheet, put where it belongs: games with painted copies of their own draw with it too.
import type { Ctx2D, Drawable, Frame, Rect, Sheet } from './contract';

/** Tells frames apart by their place: those that show the same picture share a rectangle. */
export const spot = ({ x, y, w, h }: Rect): string => `${x},${y},${w},${h}`;

/** Draws one frame so that its point (ax, ay) lands on (x, y); kx and ky are its full scales, negative to mirror. */
export function drawFrame(
  g: Ctx2D,
  picture: Drawable,
  frame: Frame,
  x: number,
  y: number,
  ax: number,
  ay: number,
  kx: number,
  ky: number,
  rot: number,
): void {
  const { w, h } = frame;
  if (rot === 0 && kx > 0 && ky > 0) {
    g.drawImage(picture, frame.x, frame.y, w, h, x - ax * kx, y - ay * ky, w * kx, h * ky);
    return;
  }
  if (rot === 0 && ky > 0) {
    // A mirror is undone exactly by a second one, and saving the context costs more than drawing.
    g.scale(-1, 1);
    g.drawImage(picture, frame.x, frame.y, w, h, ax * kx - x, y - ay * ky, -w * kx, h * ky);
    g.scale(-1, 1);
    return;
  }
  const cos = Math.cos(rot);
  const sin = Math.sin(rot);
  g.save();
  g.transform(cos * kx, sin * kx, -sin * ky, cos * ky, x, y);
  g.drawImage(picture, frame.x, frame.y, w, h, -ax, -ay, w, h);
  g.restore();
}

/** Path of the picture that is white where a sheet takes colours. */
export const maskOf = ({ base, image, mask }: Pick<Sheet, 'base' | 'image' | 'mask'>): string =>
  base + (mask ?? image.replace(/(\.\w+)$/, '-mask$1'));
