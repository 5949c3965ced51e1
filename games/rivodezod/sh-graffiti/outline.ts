// What the stencils are written with. Their coordinates run from about −1 to 1, and y grows downward.

/** A line breaks at a corner (1) and curves through a smooth point (0). */
export type Pt = readonly [x: number, y: number, corner?: number];
export type Outline = readonly Pt[];

/** Shifts a drawing that is off its centre. */
export interface Offset {
  dx?: number;
  dy?: number;
}

/** A closed outline with the smaller line that makes it a picture: a spout, a porthole, a collar. */
export interface Figure extends Offset {
  p: Outline;
  det: { closed: boolean; p: Outline };
}

export type Paint = readonly [color: string, hue: number];

/**
 * The order and the length of these lists decide what a seed picks: with a new contour, many records on children's
 * phones would race another picture.
 */
interface Stencils {
  /** First contours: of an ordinary round, of the trials, of the star friends. */
  s1: Record<string, Outline>;
  logo: Record<string, Outline>;
  friend: { id: string; p: Outline }[];
  /** Second contours: story symbols, and the heroes for master rounds. */
  sym: Record<string, Figure>;
  portrait: Record<string, Figure>;
  /** By story theme: its symbols and its six cans. */
  themes: Record<string, string[]>;
  palettes: Record<string, Paint[]>;
}

declare global {
  var GR_STENCILS: Stencils | undefined;
}

const read = (text: string, corner: (word: string) => boolean): Pt[] =>
  text.split(' ').map((word) => {
    const [x = 0, y = 0] = word.replace('!', '').split(',').map(Number);
    return [x / 100, y / 100, +corner(word)];
  });

/** Corners, written "x,y x,y …" in hundredths. */
export const P = (text: string): Pt[] => read(text, () => true);
/** Smooth points, written alike; a "!" makes one a corner. */
export const S = (text: string): Pt[] => read(text, (word) => word.endsWith('!'));

/** Angles are degrees: 0 points right, −90 up. */
export function polar(r: number, degrees: number, cx = 0, cy = 0, corner = 1): Pt {
  const a = (degrees * Math.PI) / 180;
  return [cx + r * Math.cos(a), cy + r * Math.sin(a), corner];
}

export const star = (n: number, r1: number, r2: number, a0 = -90, dy = 0, dx = 0): Pt[] =>
  Array.from({ length: 2 * n }, (_, i) => polar(i % 2 ? r2 : r1, a0 + (i * 180) / n, dx, dy));

export const arc = (cx: number, cy: number, r: number, a0: number, a1: number, n: number): Pt[] =>
  Array.from({ length: n + 1 }, (_, i) => polar(r, a0 + ((a1 - a0) * i) / n, cx, cy, +(i === 0 || i === n)));

export const mirrorX = (points: Outline): Pt[] => points.map(([x, y, corner]): Pt => [-x, y, corner]).reverse();

/** A whole shape from its right half, top to bottom. */
export const even = (half: Outline): Pt[] => [...half, ...mirrorX(half.filter(([x]) => x !== 0))];

export const turned = (points: Outline, degrees: number): Pt[] =>
  points.map(([x, y, corner]) => polar(Math.hypot(x, y), (Math.atan2(y, x) * 180) / Math.PI + degrees, 0, 0, corner));

export const figure = (p: Outline, det: Outline, { closed = false, ...offset }: Offset & { closed?: boolean } = {}) =>
  ({ p, det: { closed, p: det }, ...offset }) satisfies Figure;

export const BOLT = P('-12,-100 52,-100 14,-20 60,-20 -36,100 -4,10 -50,10');

/** The colours of the cans with their hues: harmony compares the hues. */
export const PAINTS = {
  pink: ['#ff2d95', 330],
  cyan: ['#3ee6ff', 188],
  gold: ['#ffcc4d', 43],
  green: ['#19d3a2', 164],
  violet: ['#8a6bff', 252],
  orange: ['#ff7a2f', 21],
  blue: ['#4d7cff', 225],
  ice: ['#e8f7ff', 200],
  lime: ['#b6ff3b', 85],
} as const satisfies Record<string, Paint>;
