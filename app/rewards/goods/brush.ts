// What the goods of both shops are drawn with: a grid of 64, outlines in the text's colour, light from the upper left.
// Gold, coral and silver are colour variables, so that the same drawing can be shown in another colour
// (app/games/texts/items.ts does that).

import { type Face, head, type Mood } from '../../../shared/styles/figures';

export const GOLD = 'var(--gold)';
export const CORAL = 'var(--accent)';
export const TINT = 'var(--tint)';
export const PAPER = 'var(--surface)';
/** The colour that the child has given the dream. */
export const OWN = `var(--dream, ${CORAL})`;
export const SILVER = 'var(--silver, #E3E6F5)';
export const SKY = '#4FC3F7';
export const WOOD = '#C58A4E';
export const SKIN = '#F6C9A0';

const LINE = 2.2;

export const draw = (path: string, fill = 'none', width = LINE): string =>
  `<path d="${path}" fill="${fill}" stroke="currentColor" stroke-width="${width}"/>`;
export const paint = (path: string, fill: string): string => `<path d="${path}" fill="${fill}"/>`;
export const stroke = (path: string, color: string, width = LINE): string =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}"/>`;
export const disc = (x: number, y: number, r: number, fill = PAPER): string =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" stroke="currentColor" stroke-width="${LINE}"/>`;
export const box = (x: number, y: number, w: number, h: number, r: number, fill: string): string =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${r}" fill="${fill}" stroke="currentColor" stroke-width="${LINE}"/>`;
export const shine = (path: string): string => stroke(path, 'rgba(255,255,255,.75)');
export const shade = (path: string): string => paint(path, 'rgba(0,0,0,.15)');
/** An arm, a lace, a pole: the outline first, the colour on it. */
export const cord = (path: string, color: string, width = 4): string =>
  stroke(path, 'currentColor', width + 2 * LINE - 0.4) + stroke(path, color, width);
export const put = (x: number, y: number, turn: number, scale: number, inside: string): string =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale})">${inside}</g>`;

/** A five-pointed star, its first corner straight up. */
export function star(x: number, y: number, r: number, fill = GOLD): string {
  const corners = Array.from({ length: 10 }, (_, i) => {
    const angle = (i * Math.PI) / 5;
    const reach = i % 2 ? r * 0.45 : r;
    return `${(x + reach * Math.sin(angle)).toFixed(1)} ${(y - reach * Math.cos(angle)).toFixed(1)}`;
  });
  return draw(`M${corners.join('L')}Z`, fill, r < 8 ? 1.5 : LINE);
}

const HEART = 'M0 20C-34 0 -22 -24 -6 -19Q-1 -17 0 -11Q1 -17 6 -19C22 -24 34 0 0 20Z';
export const heart = (x: number, y: number, k: number, fill = '#F0444F'): string =>
  put(x, y, 0, k, draw(HEART, fill, LINE / k) + stroke('M-16 -6Q-15 -12 -10 -13', '#fff', 1.6 / k));

export const spark = (x: number, y: number, r: number, fill = '#fff'): string =>
  paint(
    `M${x} ${y - r}Q${x} ${y} ${x + r} ${y}Q${x} ${y} ${x} ${y + r}Q${x} ${y} ${x - r} ${y}Q${x} ${y} ${x} ${y - r}Z`,
    fill,
  );

/** A card of one's choice; its picture goes on top. */
export const CARD =
  put(28, 34, -12, 1, box(-18, -25, 36, 50, 5, SKY)) +
  box(15, 6, 38, 52, 5, GOLD) +
  box(20, 11, 28, 30, 3, PAPER) +
  draw('M24 49H44');

/** A small face for the figures, with lines as thick as the goods' own. */
export const smallHead = (face: Face, mood: Mood): string =>
  put(0, -10, 0, 0.42, head(face, mood).replace(/stroke-width="2\.8"/g, 'stroke-width="4.2"'));

/** Arms and legs of a figure whose neck is at 0 0; every leg ends in a shoe. */
export interface Pose {
  arms: string;
  legs: string;
  shoes: string;
  /** What the figure holds before itself. */
  front?: string;
}
