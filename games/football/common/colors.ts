// Telling colours apart: those of two kits, and letters from what is under them.

/** Red, green and blue; a text that is no colour counts as black. */
export function channels(color: string): number[] {
  const value = Number.parseInt(/^#?([0-9a-f]{6})$/i.exec(color)?.[1] ?? '0', 16);
  return [16, 8, 0].map((shift) => (value >> shift) & 255);
}

/** From 0 for the same colour to 765 for black and white. */
export function distance(a: string, b: string): number {
  const other = channels(b);
  return channels(a).reduce((sum, c, i) => sum + Math.abs(c - other[i]!), 0);
}

/** Two colours that can't be told apart at a glance. */
export const near = (a: string, b: string): boolean => distance(a, b) < 170;

/** What the players stand on, in most weather and in winter: nobody but the child's own side may wear its colour. */
const GRASS = '#1f8a4c';
const SNOW = '#e4ecf4';

/** A shirt of this colour is lost against the ground. */
export const isGround = (color: string, snow: boolean): boolean => near(color, GRASS) || (snow && near(color, SNOW));

/** How light a colour is, from 0 to 255. */
export function lightness(color: string): number {
  const [red = 0, green = 0, blue = 0] = channels(color);
  return 0.299 * red + 0.587 * green + 0.114 * blue;
}
