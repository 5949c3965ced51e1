// Hero and rival as the TV camera sees them, and the duel's goal.
import { TV_SHEETS } from '../facts/tv';
import { crestOn, figureSheet, type Recipe, type Script } from '../press/recipe';
import { type Actor, film, HERO, type Move, RIVAL, TV_ITEMS } from '../tv/camera';
import { DUEL_MOVES, PLAYER_MOVES, SCISSORS_MOVES } from '../tv/moves';
import { sideGoal } from '../tv/side-goal';

const shotsOf = (actor: Actor, moves: Move[]) => moves.flatMap((move) => film(actor, move));

const HERO_MOVES = [
  ['fb-player-tv', PLAYER_MOVES],
  ['fb-duel-tv', DUEL_MOVES],
  ['fb-duel-tv-2', SCISSORS_MOVES],
] as const;
const numbered = HERO_MOVES.map(([key, moves]) =>
  figureSheet(TV_SHEETS, key, { shots: shotsOf(HERO, moves), layers: TV_ITEMS }),
);
/** The same drawings with a bare back, for the child's own number; they wear the layers of the numbered ones. */
const twins = HERO_MOVES.map(([key, moves]) =>
  figureSheet(TV_SHEETS, `${key}-nonum`, { shots: shotsOf({ ...HERO, ten: false }, moves) }),
);

const rivalSheet = (key: 'fb-rival-tv' | 'fb-rival-tv-2', moves: Move[]) =>
  figureSheet(TV_SHEETS, key, { shots: shotsOf(RIVAL, moves) }, { lists: { emb: crestOn('emblem') } });

export const sheets: Recipe[] = [
  ...numbered,
  ...twins,
  rivalSheet('fb-rival-tv', [...PLAYER_MOVES, ...DUEL_MOVES]),
  rivalSheet('fb-rival-tv-2', SCISSORS_MOVES),
  sideGoal,
];

export const scripts: Script[] = [
  {
    file: 'football/fb-hero-tv-emb.js',
    sheets: twins.map((twin) => ({ ...twin, lists: { chest: crestOn('emblem'), sleeve: crestOn('sleeve') } })),
    tables(entries) {
      const points = (list: string) =>
        Object.fromEntries(
          HERO_MOVES.flatMap(([key], i) => [key, `${key}-nonum`].map((name) => [name, entries[i][list]])),
        );
      return { FB_EMB: { emb_px_tv: 7.8, ...points('chest') }, FB_EMB_SLEEVE: points('sleeve') };
    },
  },
];
