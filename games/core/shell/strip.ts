// The part of the stage that a game is drawn on. Games are made for a phone held upright: on a turned phone, and on
// any wide screen, they keep an upright strip in the middle.

/** A screen wider than this share of its height isn't upright. */
const WIDEST = 0.75;
const UPRIGHT = 9 / 16;
/** A lower strip has no room for a game's buttons and figures: it is drawn at this height and shown smaller. */
const LOWEST = 640;

interface Strip {
  /** Size in the game's own pixels. */
  w: number;
  h: number;
  /** How much smaller it is shown, and how far from the left edge. */
  scale: number;
  left: number;
}

export function stripOf(width: number, height: number): Strip {
  if (width <= WIDEST * height) return { w: width, h: height, scale: 1, left: 0 };
  const h = Math.max(height, LOWEST);
  const w = Math.round(h * UPRIGHT);
  const scale = height / h;
  return { w, h, scale, left: Math.round((width - w * scale) / 2) };
}
