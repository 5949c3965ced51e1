// The numbers and ladders of the reward careers. Both worlds read the same numbers; only names differ.

import type { PerWorld } from '../../../shared/child-state';
import { abroad } from '../../../shared/clubs';
import {
  ACADEMY_1,
  ACADEMY_4,
  AMATEUR_CLUB,
  NATIONAL_LEAGUE,
  NATIONAL_TEAM,
  RW3_ARTISTS,
  RW3_DECK,
  RW3_RPL,
  TOP_AWARD,
  YARD_TEAM,
} from '../../../shared/names';
import { ROUND_LIMITS } from '../../../shared/rounds';

export * from '../../../shared/names';

type ByStars = Readonly<Record<number, number>>;

export const RW3 = {
  // A counted lesson earns points for taking part, for the share of facts told, for the result and for the lineup.
  PLAY: 10,
  GOALS: 16,
  RESULT: { 1: 0, 2: 3, 3: 6 } as ByStars,
  /** Points each lineup card adds, by its level. */
  CARD_BONUS: { 1: 0, 2: 1, 3: 2 } as ByStars,
  /** Lineup places per world. */
  SLOTS: 5,
  /** Lessons a day that earn points. */
  LESSONS_COUNTED: ROUND_LIMITS.LESSONS,

  /** Most goals of a match; a longer list of facts is scaled to it. */
  GOALS_MAX: 8,
  /** A lesson without facts counts as if it had told this many, by its stars, out of `NONRETELL_OF`. */
  NONRETELL: { 1: 1, 2: 3, 3: 5 } as ByStars,
  NONRETELL_OF: 8,

  /** Coins of a lesson by stars, and the most a day brings from lessons and game rounds together. */
  COINS: { 1: 3, 2: 4, 3: 5 } as ByStars,
  COIN_DAY_CAP: ROUND_LIMITS.DAY_COINS,
  /** Coins for every choice in the transfer window, staying included. */
  SIGNING: 20,

  /** Career points needed for steps 0 to 11. */
  LADDER: [0, 150, 450, 850, 1300, 1800, 2400, 3100, 3900, 4800, 5800, 7000] as readonly number[],

  TOURS: 10,
  /** Tours that are also cup rounds; rounds to win for the cup and, from step 8, for the continental cup. */
  CUP_TOURS: [3, 6, 9] as readonly number[],
  CUP_ROUNDS: 3,
  UCL_ROUNDS: 4,
  UCL_FROM: 8,

  /** Strength of bots 1 to 15, and what the first two gain per career step. */
  BOT_STRENGTH: [
    0.6, 0.55, 0.5, 0.46, 0.42, 0.39, 0.36, 0.33, 0.3, 0.27, 0.25, 0.22, 0.2, 0.18, 0.15,
  ] as readonly number[],
  BOT_GROWTH: [0.06, 0.03] as readonly number[],
  /** How many of the strongest bots begin a season with a point or more. */
  HEAD_START: 7,
  /** Strength dots out of 5 that the table shows for bots 1 to 15. */
  POWER: [5, 5, 4, 4, 3, 3, 3, 2, 2, 2, 2, 1, 1, 1, 1] as readonly number[],

  /** Places gained for the trophy "rise", season goals for "bomb". */
  BREAKTHROUGH: 3,
  TOP_SCORER: 50,

  /** The form is the average of the last `FORM_N` lessons' stars. The best offer needs a form of `FORM_STRONG`. */
  FORM_N: 10,
  FORM_STRONG: 2.3,

  /** Counts of lesson days that are celebrated. */
  FEASTS: [5, 10, 25, 50, 100] as readonly number[],
} as const;

/** Shirt number and look colour of a child who has signed no contract yet. */
export const FIRST_NUMBER = 10;
export const FIRST_LOOK = '#E8B23F';

// ---------------------------------------------------------------- career ladder

export interface Offer {
  /** The club or venue; taking the offer makes it the child's own. */
  n: string;
  /** The offer for strong form. */
  star?: 1;
  /** A call, to the national team or for the top award: club and venue stay as they are, and a trophy comes. */
  keep?: 1;
  trophy?: 'call' | 'ball';
  /** The window's line for this offer names a duet. */
  duet?: 1;
}

export interface Step {
  name: string;
  /** League or stage of the step's seasons; null when it comes from the country of the child's club. */
  lg: string | null;
  home: string;
  /** Offers for moving into this step; offer i is one choice in both worlds. */
  offers: readonly Offer[];
}

interface FootballStep extends Step {
  /** Which list names the opponents. */
  bots: 'yard' | 'acad' | 'rpl' | 'country';
  /** Genitive of the league's name, the champion's title and the cup; absent where the country gives them. */
  short?: string;
  champ?: string;
  cup?: string;
}

const offers = (star: string, ...rest: string[]): Offer[] => [{ n: star, star: 1 }, ...rest.map((n) => ({ n }))];

/** Clubs by their place in a league, counted from 1. */
const national = (place: number): string => RW3_RPL[place - 1] as string;

const NATIONAL = {
  lg: NATIONAL_LEAGUE,
  short: NATIONAL_LEAGUE,
  champ: 'Чемпион России',
  cup: 'Кубок России',
  bots: 'rpl',
} as const;
const ABROAD = { lg: null, bots: 'country' } as const;

const FOOTBALL: readonly FootballStep[] = [
  {
    name: 'Двор',
    lg: 'Дворовая лига',
    short: 'двора',
    champ: 'Чемпион двора',
    cup: 'Кубок двора',
    bots: 'yard',
    home: YARD_TEAM,
    offers: [],
  },
  {
    name: 'Академия',
    lg: 'Первенство академий',
    short: 'академий',
    champ: 'Чемпион академий',
    cup: 'Кубок академий',
    bots: 'acad',
    home: ACADEMY_1,
    offers: offers(ACADEMY_1, AMATEUR_CLUB, ACADEMY_4),
  },
  {
    name: `${NATIONAL_LEAGUE}: дебют`,
    ...NATIONAL,
    home: national(13),
    offers: offers(national(13), national(15), national(16)),
  },
  {
    name: `${NATIONAL_LEAGUE}: середина`,
    ...NATIONAL,
    home: national(9),
    offers: offers(national(9), national(10), national(11)),
  },
  {
    name: `${NATIONAL_LEAGUE}: верх`,
    ...NATIONAL,
    home: national(3),
    offers: offers(national(3), national(5), national(7)),
  },
  {
    name: `Топ ${NATIONAL_LEAGUE}`,
    ...NATIONAL,
    home: national(1),
    offers: offers(national(1), national(4), national(2)),
  },
  { name: 'Сборная', ...NATIONAL, home: national(1), offers: [{ n: NATIONAL_TEAM, keep: 1, trophy: 'call' }] },
  {
    name: 'Европа: старт',
    ...ABROAD,
    home: abroad('eng', 3),
    offers: offers(abroad('eng', 3), abroad('eng', 10), abroad('ita', 6)),
  },
  {
    name: 'Европа: гранд',
    ...ABROAD,
    home: abroad('eng', 1),
    offers: offers(abroad('eng', 1), abroad('eng', 5), abroad('ger', 1)),
  },
  { name: 'Суперклуб', ...ABROAD, home: abroad('fra', 1), offers: offers(abroad('fra', 1), abroad('eng', 2)) },
  {
    name: `«${abroad('esp', 2)}» / «${abroad('esp', 1)}»`,
    ...ABROAD,
    home: abroad('esp', 2),
    offers: offers(abroad('esp', 2), abroad('esp', 1)),
  },
  { name: 'Легенда', ...ABROAD, home: abroad('esp', 2), offers: [{ n: TOP_AWARD, keep: 1, trophy: 'ball' }] },
];

const STAGE: readonly Step[] = [
  { name: 'Дебют', lg: 'Сцена во дворе', home: 'Сцена во дворе', offers: [] },
  {
    name: 'Студия',
    lg: 'Студия вокала и танца',
    home: 'Студия «Звёздочка»',
    offers: offers('Студия «Звёздочка»', 'Студия «Нотка»', 'Школа танца «Ритм»'),
  },
  {
    name: 'Артист клуба',
    lg: 'Маленький клуб',
    home: 'Клуб «Бархат»',
    offers: offers('Клуб «Бархат»', 'Клуб «Сияние»', 'Клуб «Акустика»'),
  },
  {
    name: 'Звезда фестиваля',
    lg: 'Городской фестиваль',
    home: 'Фестиваль «Весна»',
    offers: offers('Фестиваль «Весна»', 'Фестиваль «Северная звезда»', 'Фестиваль «Морской бриз»'),
  },
  {
    name: 'Телешоу',
    lg: 'Телешоу «Звёздный голос»',
    home: 'Телешоу «Звёздный голос»',
    offers: offers('Телешоу «Звёздный голос»', 'Шоу «Таланты»', 'Шоу «Ритм города»'),
  },
  {
    name: 'Финалист шоу',
    lg: 'Финал телешоу',
    home: 'Продюсер «Созвездие»',
    offers: [
      { n: 'Продюсер «Созвездие»', star: 1, duet: 1 },
      { n: 'Студия «Северное сияние»' },
      { n: 'Сцена «Мегаполис»' },
    ],
  },
  {
    name: 'Национальная премия',
    lg: 'Церемония года',
    home: 'Продюсер «Созвездие»',
    offers: [{ n: 'Национальная премия', keep: 1, trophy: 'call' }],
  },
  {
    name: 'Хедлайнер тура',
    lg: 'Концерты в городах страны',
    home: 'Тур «Огни городов»',
    offers: offers('Тур «Огни городов»', 'Тур «Большая сцена»', 'Тур «Дорога песен»'),
  },
  {
    name: 'Мировое турне',
    lg: 'Сцены мира',
    home: 'Турне «Вокруг света»',
    offers: offers('Турне «Вокруг света»', 'Турне «Океан»', 'Турне «Семь столиц»'),
  },
  {
    name: 'Звезда стадиона',
    lg: 'Главная арена',
    home: 'Арена «Олимп»',
    offers: offers('Арена «Олимп»', 'Стадион «Звезда»'),
  },
  {
    name: 'Главная сцена мира',
    lg: 'Мировой фестиваль',
    home: 'Фестиваль «Планета»',
    offers: offers('Фестиваль «Планета»', 'Гала «Мир музыки»'),
  },
  {
    name: 'Легенда сцены',
    lg: 'Зал славы',
    home: 'Фестиваль «Планета»',
    offers: [{ n: 'Золотой микрофон', keep: 1, trophy: 'ball' }],
  },
];

/** The career ladder; the index is the career step. */
export const RW3_STEPS: { readonly football: readonly FootballStep[]; readonly rivodezod: readonly Step[] } = {
  football: FOOTBALL,
  rivodezod: STAGE,
};

// ---------------------------------------------------------------- cards

/** Card ids by their place in the football deck and in the artist catalogue, counted from 1. */
const players = (...places: number[]): string[] => places.map((place) => RW3_DECK[place - 1]!.name);
const artists = (...places: number[]): string[] => places.map((place) => RW3_ARTISTS[place - 1]!.id);

/** The artists of a new child. */
export const RW3_SC_STARTER: readonly string[] = artists(1, 2, 3);

/** The cards a new child has. */
export const RW3_STARTER: PerWorld<readonly string[]> = {
  football: players(19, 20, 23),
  rivodezod: RW3_SC_STARTER,
};

/** Players who come with a football club. */
export const RW3_PARTNERS: Readonly<Record<string, readonly string[]>> = {
  [ACADEMY_1]: players(14, 24),
  [ACADEMY_4]: players(10, 15),
  [national(1)]: players(14, 24, 27, 39, 34),
  [national(2)]: players(25, 35, 23),
  [national(3)]: players(30, 26, 23),
  [national(4)]: players(10, 15, 31, 33, 13, 5, 6, 11, 12),
  [national(5)]: players(19, 28, 29, 32, 38, 21, 20),
  [national(7)]: players(1, 36),
  // No offer of the ladder: only a career of an older version can be at this club.
  [national(8)]: players(37),
  [national(10)]: players(7),
  [NATIONAL_TEAM]: players(1, 5, 6),
  [abroad('eng', 3)]: players(18, 9),
  [abroad('ita', 6)]: players(8, 18),
  [abroad('eng', 1)]: players(14),
  [abroad('fra', 1)]: players(16, 17, 25),
  [abroad('esp', 2)]: players(8, 18, 17, 9),
  [abroad('esp', 1)]: players(16, 3),
  [TOP_AWARD]: players(2, 3, 16),
};

/** Artists who come with a venue. */
export const RW3_PARTNERS_SH: Readonly<Record<string, readonly string[]>> = {
  'Студия «Звёздочка»': artists(4, 7),
  'Студия «Нотка»': artists(10, 13),
  'Школа танца «Ритм»': artists(5, 8),
  'Клуб «Бархат»': artists(16, 19),
  'Клуб «Сияние»': artists(11, 14),
  'Клуб «Акустика»': artists(6, 9),
  'Фестиваль «Весна»': artists(21, 23),
  'Фестиваль «Северная звезда»': artists(25, 4),
  'Фестиваль «Морской бриз»': artists(17, 20),
  'Телешоу «Звёздный голос»': artists(7, 10),
  'Шоу «Таланты»': artists(22, 24),
  'Шоу «Ритм города»': artists(12, 15),
  'Продюсер «Созвездие»': artists(26, 27),
  'Студия «Северное сияние»': artists(13, 16),
  'Сцена «Мегаполис»': artists(18, 6),
  'Тур «Огни городов»': artists(19),
  'Тур «Большая сцена»': artists(21),
  'Тур «Дорога песен»': artists(23),
  'Турне «Вокруг света»': artists(28),
  'Турне «Океан»': artists(9),
  'Турне «Семь столиц»': artists(29),
  'Арена «Олимп»': artists(12),
  'Стадион «Звезда»': artists(15),
  'Фестиваль «Планета»': artists(18),
  'Гала «Мир музыки»': artists(6),
};
