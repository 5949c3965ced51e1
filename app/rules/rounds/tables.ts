// The numbers and lists of the games' rewards.

import type { PerWorld } from '../../../shared/child-state';
import { LEVELS, OPEN, STAR_STEP, UNLOCKS } from '../../../shared/levels';
import { ROUND_LIMITS } from '../../../shared/rounds';
import { BOUGHT, EARNED, KOMETA, MOLNIYA, NEON, SIYANIE } from '../../../shared/wardrobe';

export { G3_CATALOG } from '../../../shared/games';

export const G3E = {
  ...ROUND_LIMITS,

  LEVELS,
  STAR_STEP,
  UNLOCKS,
  OPEN,

  /** Growth of the goals' targets per pass through the goal sets. */
  GOAL_GROWTH: 1.25,

  /** Portfolio: photos per game, bytes per photo, bytes in all. */
  PH_GAME: 12,
  PH_MAX: 12288,
  PH_TOTAL: 300 * 1024,
} as const;

const THEME_STORIES: Readonly<Record<string, readonly string[]>> = {
  home: ['w3-kto-sel-pirog', 'w3-palto-prihodit-po-sredam', 'w3-pereezd'],
  forest: ['w3-sapog-zanyat', 'w3-nahodka-v-ochkah', 'w3-trinadtsataya-ostanovka'],
  summer: [
    'w3-ozero-vo-dvore',
    'w3-kto-morgnul',
    'w3-match-do-uzhina',
    'w3-voyna-za-polholma',
    'w3-velosiped-na-troih',
  ],
  sea: ['w3-pismo-v-butylke', 'w3-truba-dlya-tumana', 'w3-ostrov-s-kozoy', 'w3-pochta-bez-adresa'],
  city: [
    'w3-den-shepota',
    'w3-sem-golubinyh-minut',
    'w3-propavshiy-zvonok',
    'w3-zayats-s-biletom',
    'w3-gorod-bez-ponedelnika',
    'w3-devyat-klyuchey-marty',
  ],
  winter: ['w3-snegovik-s-biletom', 'w3-drakon-do-obeda', 'w3-shestdesyat-gostey', 'w3-levyy-valenok'],
  circus: ['w3-osel-professor', 'w3-shtanga-i-babochka', 'w3-chetvertyy-chemodan'],
  space: ['w3-polosataya-luna', 'w3-kuzmich-uchitsya-shutit', 'w3-pirog-dlya-podrugi'],
  night: ['w3-polovina-fonarya', 'w3-ekspeditsiya-za-garazhi', 'w3-velikansha-dora'],
};

/** Theme of each story of the library; all parts of a story share it. */
export const G3_THEMES: ReadonlyMap<string, string> = new Map(
  Object.entries(THEME_STORIES).flatMap(([theme, stories]) => stories.map((story) => [story, theme] as const)),
);

// ---------------------------------------------------------------- goals by three

export type GoalKind =
  'lessons' | 'wins' | 'comeback' | 'facts' | 'card' | 'rounds' | 'silver' | 'gold' | 'record' | 'newgame' | 'levelup';

interface GoalSetRow {
  name: string;
  goals: readonly (readonly [kind: GoalKind, target: number])[];
}

/** The sets follow one another without end, each pass with higher targets. */
export const G3_GOAL_SETS: readonly GoalSetRow[] = [
  {
    name: 'Молния',
    goals: [
      ['lessons', 5],
      ['silver', 2],
      ['rounds', 10],
    ],
  },
  {
    name: 'Неон',
    goals: [
      ['wins', 2],
      ['record', 1],
      ['facts', 18],
    ],
  },
  {
    name: 'Комета',
    goals: [
      ['lessons', 6],
      ['gold', 1],
      ['newgame', 3],
    ],
  },
  {
    name: 'Сияние',
    goals: [
      ['comeback', 1],
      ['rounds', 15],
      ['card', 1],
    ],
  },
  {
    name: 'Вулкан',
    goals: [
      ['lessons', 8],
      ['silver', 4],
      ['record', 2],
    ],
  },
  {
    name: 'Океан',
    goals: [
      ['wins', 3],
      ['facts', 30],
      ['gold', 2],
    ],
  },
  {
    name: 'Космос',
    goals: [
      ['lessons', 8],
      ['rounds', 20],
      ['levelup', 3],
    ],
  },
  {
    name: 'Золото',
    goals: [
      ['wins', 4],
      ['gold', 3],
      ['facts', 40],
    ],
  },
];

export interface GoalItemRow {
  id: string;
  slot: string;
  /** Name shown. */
  n: string;
}

/** The things of a world, in threes. */
function sets(world: 'f' | 's'): GoalItemRow[][] {
  const items = Object.entries(EARNED).flatMap(([id, { slot, n }]) => (id.startsWith(world) ? { id, slot, n } : []));
  return G3_SET_COLOR.map((_, set) => items.slice(3 * set, 3 * set + 3));
}

/** A colour for each set of goals that brings items. */
export const G3_SET_COLOR: readonly string[] = [MOLNIYA, NEON, KOMETA, SIYANIE];

/** Goal i of the first four sets gives item i of the set, in both worlds. */
export const G3_GOAL_ITEMS: PerWorld<readonly (readonly GoalItemRow[])[]> = {
  football: sets('f'),
  rivodezod: sets('s'),
};

// ---------------------------------------------------------------- worn items

/** Where a shop item is worn in the games. */
export const G3_SHOP_SLOT: Readonly<Record<string, string>> = Object.fromEntries(
  Object.entries(BOUGHT).map(([id, { slot }]) => [id, slot]),
);

/** Celebrations that a captain can have: those the games have pictures for. */
export const G3_CAP_CELS: PerWorld<readonly string[]> = {
  football: [
    'f-cel-plane',
    'f-cel-knees',
    'f-cel-heart',
    'f-cel-flag',
    'f-cel-salute',
    'f-cel-own',
    'f-molniya-cel',
    'f-kometa-cel',
    'f-siyanie-cel',
  ],
  rivodezod: [
    's-cel-bow',
    's-cel-spin',
    's-cel-heart',
    's-cel-wave',
    's-cel-jump',
    's-cel-own',
    's-molniya-cel',
    's-kometa-cel',
    's-siyanie-cel',
  ],
};
