// Hero and rival as the TV camera sees them, and the duel's goal.
import { painted } from '../engine/ink';
import { TV_SHEETS } from '../facts/tv';
import { SCORERS } from '../figure/football-items';
import { crestOn, figureSheet, type Recipe, type Script } from '../press/recipe';
import { GOAL, type GoalCamera } from '../scenery/goal';
import { drawGoalBack, drawGoalFront } from '../scenery/side-goal';
import { type Actor, film, HERO, type Move, RIVAL, TV_ITEMS } from '../tv/camera';
import { DUEL_MOVES, PLAYER_MOVES, SCISSORS_MOVES } from '../tv/moves';

/**
 * The drawings of each move follow one another in the order of the list, so a frame's number in
 * the sheet depends on that order.
 */
const shotsOf = (actor: Actor, moves: Move[]) => moves.flatMap((move) => film(actor, move));

/**
 * The place in this list matters: `numbered`, `twins` and the script's entries are matched to a
 * key by its index.
 */
const HERO_MOVES = [
  ['fb-player-tv', PLAYER_MOVES],
  ['fb-duel-tv', DUEL_MOVES],
  ['fb-duel-tv-2', SCISSORS_MOVES],
] as const;
/**
 * The player's sheet takes the scorers' layers as well, while the two duel sheets make do with
 * `TV_ITEMS`.
 */
const numbered = HERO_MOVES.map(([key, moves]) =>
  figureSheet(TV_SHEETS, key, {
    shots: shotsOf(HERO, moves),
    layers: key === 'fb-player-tv' ? { ...TV_ITEMS, ...SCORERS } : TV_ITEMS,
    undyed: ['tan'],
  }),
);
/** The same drawings with a bare back, for the child's own number; they wear the layers of the numbered ones. */
const twins = HERO_MOVES.map(([key, moves]) =>
  figureSheet(TV_SHEETS, `${key}-nonum`, { shots: shotsOf({ ...HERO, ten: false }, moves) }),
);

const rivalSheet = (key: 'fb-rival-tv' | 'fb-rival-tv-2', moves: Move[]) =>
  figureSheet(TV_SHEETS, key, { shots: shotsOf(RIVAL, moves) }, { lists: { emb: crestOn('emblem') } });

const facts = TV_SHEETS['fb-goal-side-2'];

const sideGoal: Recipe = {
  key: 'fb-goal-side-2',
  facts,
  // Frame 0 is the back of the goal and any other frame its front, both drawn through the same
  // camera so that they fit together.
  draw: () =>
    facts.fixed.map(({ frame, w, h, ax, ay }) => {
      // Seen from the side, depth alone moves a point sideways, while x and y both shift it up or
      // down. At x = `GOAL.half`, y = 0 it lands on the foot, and at y = `GOAL.high` the foot's
      // share cancels out and leaves exactly the top.
      const { near_post_bottom: foot, near_post_top: top, net_back_bottom: back } = facts.fields.pts;
      // The near post ends a little early: its round foot has to fit into the frame.
      const at: GoalCamera = (x, y, z = 0) => ({
        x: ax + (z / GOAL.deep) * back[0],
        y: Math.min(h - 8, ay + (x / GOAL.half) * foot[1] + (y / GOAL.high) * (top[1] - foot[1])),
        s: facts.ppm,
      });
      return painted(w, h, ax, ay, (g) => (frame ? drawGoalFront : drawGoalBack)(g, at));
    }),
};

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
      // A hero sheet and its twin share one set of points: `entries[1]` serves both `fb-duel-tv`
      // and `fb-duel-tv-nonum`.
      const points = (list: string) =>
        Object.fromEntries(
          HERO_MOVES.flatMap(([key], i) => [key, `${key}-nonum`].map((name) => [name, entries[i][list]])),
        );
      return { FB_EMB: { emb_px_tv: 7.8, ...points('chest') }, FB_EMB_SLEEVE: points('sleeve') };
    },
  },
];
