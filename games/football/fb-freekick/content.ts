// The game's content as the definition lists it, and the form of what its data script brings.

import { DECK_24 } from '../../../shared/names';
import type { Legend } from '../../kit/contract';

export const PICTURES = 'assets/football/fb-freekick/';

/** A captain's own way to strike the ball. */
export type Move = 'knuckle' | 'outside';
export const MOVE_TEXTS: Record<Move, { name: string; hint: string }> = {
  knuckle: { name: 'Наклбол', hint: 'резкий прямой росчерк' },
  outside: { name: 'Внешней стороной', hint: 'очень сильная дуга' },
};

/** A card's id is its player's name. */
const cardAt = (place: number): string => DECK_24[place]!.name;

export const MOVES: Record<string, Move> = {
  [cardAt(6)]: 'knuckle',
  ...Object.fromEntries([1, 2, 3, 9, 10, 15].map((place) => [cardAt(place), 'outside' as const])),
  '*': 'knuckle',
};

/** Surname in Latin letters, place in the deck, year of the kick. */
const FAMOUS = [
  ['brizeyra', 15, 2021],
  ['veterkova', 10, 2015],
  ['rinkaldo', 2, 2009],
  ['vihoreva', 3, 1993],
  ['soleyra', 1, 1983],
] as const;

export const LEG: Legend[] = FAMOUS.map(([surname, place, year], i) => ({
  id: `${surname}-${year}`,
  player: cardAt(place),
  name: cardAt(place).split(' ').pop()!,
  year,
  lvl: 5 + i,
  icon: `${PICTURES}legend-${i + 1}.webp`,
}));

/** A famous kick, measured. */
export interface Reconstruction {
  /** The opponent, and the player's portrait among the app's cards. */
  vs: string;
  ph: string;
  /** Metres to the goal's centre, and to the right of it. */
  d: number;
  x: number;
  /** The wall: its men, its distance, and the post it covers (+1 right). */
  n: number;
  wd: number;
  near: number;
  /** Where the ball crossed the line, its curl and speed; `cut` for a dry leaf. */
  ax: number;
  ay: number;
  cn: number;
  V: number;
  cut?: boolean;
}

/** What falls or shines in the air. */
export type Weather = 'rain' | 'snow' | 'stars' | 'leaves' | 'confetti';

/** How a story's theme dresses the stadium. */
export interface ThemeLook {
  wx?: Weather;
  night?: boolean;
  /** Laid over the stands. */
  tint?: string;
  grass?: readonly [string, string, string];
  snow?: boolean;
  flag?: boolean;
  sun?: boolean;
}

export const CHARACTERS = ['cat', 'rock', 'trick', 'jump'] as const;
export type CharacterId = (typeof CHARACTERS)[number];

/** A goalkeeper of the master's rounds. */
export interface Character {
  /** Kit colour. */
  col: string;
  /** Factor of his speed, seconds added to his reaction, factor of his reach. */
  kv: number;
  kdr: number;
  reach: number;
  /** How far he follows the kicker's aim. */
  read: number;
  /** Drawn larger; always steps early; hops, and is better high than low. */
  size?: number;
  early?: boolean;
  hop?: boolean;
}

interface FkData {
  legends?: Record<string, Reconstruction>;
  themes?: Record<string, ThemeLook>;
  keepers?: Record<CharacterId, Character>;
}

declare global {
  var FK_DATA: FkData | undefined;
}
