// The studio's words: slots, colour families, style lines and broadcast themes, and which things mean what.
import type { Bought, Thing } from '../../../shared/wardrobe';

export const SLOTS = ['head', 'top', 'bottom', 'shoes', 'acc', 'fx'] as const;
export type Slot = (typeof SLOTS)[number];

/** The colour wheel. It is a ring: violet and hot are neighbours. */
export const WISH = ['hot', 'gold', 'mint', 'ice', 'violet'] as const;
/** White, black and silver are off the wheel. */
export type Family = (typeof WISH)[number] | 'mono';
export const WHEEL: Record<Family, number> = { hot: 0, gold: 1, mint: 2, ice: 3, violet: 4, mono: -1 };

export const FAM: Record<Family, readonly [main: string, light: string]> = {
  hot: ['#ff3d9e', '#ff9ccf'],
  gold: ['#ffc53d', '#ffe696'],
  mint: ['#1fcf9f', '#86f2d2'],
  ice: ['#45cdfd', '#bdeeff'],
  violet: ['#8d63ff', '#c8b2ff'],
  mono: ['#f4eef8', '#ffffff'],
};
/** Hues in degrees, for recolouring without a mask. */
export const FHUE: Partial<Record<Family, number>> = { hot: 330, gold: 42, mint: 160, ice: 195, violet: 262 };

/** A thing's colour tag → its family and its own hue. Any other tag is mono. */
export const COLOURS: Record<string, readonly [family: Family, hue: number]> = {
  violet: ['violet', 262],
  purple: ['violet', 270],
  cyan: ['ice', 192],
  blue: ['ice', 215],
  emerald: ['mint', 155],
  green: ['mint', 130],
  fuchsia: ['hot', 325],
  pink: ['hot', 330],
  red: ['hot', 355],
  orange: ['gold', 25],
  gold: ['gold', 42],
  yellow: ['gold', 50],
};

export const LINES = ['orbit', 'street', 'dj', 'snow', 'glam'] as const;

export const THEMES = ['space', 'neon', 'rock', 'winter', 'sport', 'retro70'] as const;
export type Theme = (typeof THEMES)[number];

export const TNAME: Record<Theme, string> = {
  space: 'Космос',
  neon: 'Неон-ночь',
  rock: 'Рок',
  winter: 'Зима',
  sport: 'Спорт',
  retro70: 'Ретро-70',
};

export type Pair = readonly [string, string];
/** Two things that the mood board hints at: worn together they are the theme's secret. */
export const KSECRET: Record<Theme, Pair> = {
  space: ['helmet-space', 'space-suit'],
  neon: ['visor', 'wings-neon'],
  rock: ['headphones', 'guitar'],
  winter: ['beanie', 'boots'],
  sport: ['cap', 'sneakers'],
  retro70: ['flares', 'guitar'],
};

/** The thing on the pedestal, and what stands there when the second sheet of things is missing. */
export const KRARE2: Record<Theme, string> = {
  space: 'planet-rings',
  neon: 'hoodie-led',
  rock: 'leather-jacket',
  winter: 'snowfall',
  sport: 'pyro',
  retro70: 'tophat-sequin',
};
export const KRARE: Record<Theme, string> = {
  space: 'wings-neon',
  neon: 'sequin-jacket',
  rock: 'cape',
  winter: 'puffer',
  sport: 'bomber',
  retro70: 'cape',
};

/** Too many of these overload a look. */
export const KLOUD = ['wings-neon', 'cape', 'visor', 'guitar', 'planet-rings', 'snowfall', 'pyro', 'hoodie-led'];

/** Theme of the child's last story → broadcast theme. */
export const STORY: Record<string, Theme> = {
  winter: 'winter',
  sea: 'neon',
  night: 'neon',
  space: 'space',
  city: 'sport',
  forest: 'rock',
  summer: 'sport',
  home: 'retro70',
  circus: 'retro70',
};
export const storyBadge = (story: string): string => `assets/themes/${story}.svg`;

type Mine = readonly [id: string, family?: Family];
/** What the child has bought → the studio's thing, and its colour where that is another. */
export const SHOP: Record<string, Mine> = {
  's-cape': ['cape'],
  's-shoes': ['sneakers'],
  's-kometa-shoes': ['high-tops', 'ice'],
  's-costume': ['sequin-jacket', 'gold'],
  's-siyanie-costume': ['sequin-jacket'],
  's-mic': ['mic'],
  's-neon-mic': ['mic', 'ice'],
  's-siyanie-mic': ['mic', 'hot'],
  's-pend-star': ['pendant-star'],
  's-pend-note': ['pendant-note'],
} satisfies Record<Bought<'s'>, Mine> & Partial<Record<Thing<'s'>, Mine>>;

export const GOLD = '#ffcc4d';
export const FUCHSIA = '#ff2d95';
export const CYAN = '#3ee6ff';
export const WHITE = '#ffffff';
/** The outline of plates, bubbles and badges. */
export const OUT = '#47223f';

/** The picture of the hand that shows when to tap. */
export const HAND = 'assets/_placeholder/hand.svg';
