// Where a sprite frame is pinned to its drawing position.
import type { Frame, Point } from './contract';

/**
 * The anchor in pixels from the frame's top left corner, written into `out`. Sheets give pixels. When both values lie
 * between 0 and 1, they are shares of the frame's size, except for the corner (0, 0) and in frames of 1 or 2 pixels.
 */
export function anchorOf(frame: Frame, ax = frame.ax, ay = frame.ay, out: Point = { x: 0, y: 0 }): Point {
  const { w, h } = frame;
  out.x = ax ?? w / 2;
  out.y = ay ?? h / 2;
  const isFraction =
    out.x >= 0 && out.x <= 1 && out.y >= 0 && out.y <= 1 && (out.x !== 0 || out.y !== 0) && w > 2 && h > 2;
  if (isFraction) {
    out.x *= w;
    out.y *= h;
  }
  return out;
}
