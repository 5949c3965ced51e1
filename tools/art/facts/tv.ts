// Seen by the TV camera: the players of the duel and of the legendary goals.
import { celebrationSheets } from './celebrations';
import { AWAY, drawn, FOLDER, figure, HOME, piecesOf, TV, TV_REF } from './football';
import { each, type Range, run, type SheetFacts } from './types';

/**
 * The order sets the frame numbers: run 0-7, dribble 8-15, kick 16-23, feint 24-29, celebrate
 * 30-37. A change of length or order shifts the later ones, and the frames listed for boots, socks
 * and band no longer fit.
 */
const PLAYER = { run: 8, dribble: 8, kick: 8, feint: 6, celebrate: 8 };
/**
 * The names must match those of the lengths: figure takes both as plain records, so the compiler
 * accepts a missing rate.
 */
const PLAYER_FPS = { run: 16, dribble: 14, kick: 18, feint: 12, celebrate: 12 };
/**
 * Six times six frames, 0-35 in the duel sheets. The rival's sheet puts them after the player's
 * 38, so there jump starts at 38 and fall ends at 73.
 */
const DUEL = { jump: 6, header: 6, bicycle: 6, volley: 6, cannon: 6, fall: 6 };
const DUEL_FPS = { jump: 12, header: 14, bicycle: 14, volley: 16, cannon: 12, fall: 12 };
/**
 * Numbered from 0 in sheets apart, for hero and rival alike, so the duel's numbers don't depend on
 * it.
 */
const SCISSORS = { scissors: 6 };
const SCISSORS_FPS = { scissors: 14 };
/**
 * Without `as const` the elements would widen to string and not fit NumberFact.
 */
const ifSeen = (n: number) => Array.from({ length: n }, () => 'if seen' as const);
/**
 * Equal ends fix a value, so only the width may vary. The anchor lies outside the picture, 57.7
 * pixels to its left and 6.6 below its height of 108.
 */
const flagSize: { w: Range; h: Range; ax: Range; ay: Range } = {
  w: [41, 43],
  h: [108, 108],
  ax: [-57.7, -57.7],
  ay: [114.6, 114.6],
};

/**
 * Lists by frame span the whole sheet: the player's numbers are 16 for run and dribble plus 22 for
 * the rest, 38 in all. In the duel's band, frame 0 has one piece, frame 6 two and frame 32 none.
 */
export const TV_SHEETS = {
  'fb-player-tv': figure(HOME, PLAYER, PLAYER_FPS, {
    // Rivals wear this sheet too, in chequers.
    patterns: ['stripes', 'checks'],
    layers: {
      boots: piecesOf(38, [2, 3, 6, 7, 17, 18, 20, 21]),
      socks: piecesOf(38, [2, 3, 6, 7]),
      band: piecesOf(38, [1, 2, 3, 10, ...run(17, 22), 26, 27, 28, 33]),
    },
  }),
  'fb-player-tv-nonum': figure(HOME, PLAYER, PLAYER_FPS, {
    ppm: TV,
    num: [...drawn(16), ...ifSeen(22)],
    fields: { of: 'fb-player-tv' },
  }),
  'fb-duel-tv': figure(HOME, DUEL, DUEL_FPS, {
    ppm: TV,
    fields: TV_REF,
    layers: {
      boots: piecesOf(36, [13, 15, 16, 19, 21, 22, 24, ...run(26, 29)]),
      socks: piecesOf(36, [13, 15, 21, 22, 24]),
      band: piecesOf(36, [...run(6, 9), 11, 12, 17, 18, 19, ...run(22, 25), 34], [32]),
    },
  }),
  'fb-duel-tv-nonum': figure(HOME, DUEL, DUEL_FPS, {
    ppm: TV,
    num: ifSeen(36),
    fields: { of: 'fb-duel-tv', ...TV_REF },
  }),
  'fb-duel-tv-2': figure(HOME, SCISSORS, SCISSORS_FPS, {
    ppm: TV,
    fields: TV_REF,
    layers: {
      boots: piecesOf(6, run(1, 4)),
      socks: piecesOf(6, run(1, 4)),
      band: piecesOf(6, [0, ...run(2, 5)]),
    },
  }),
  'fb-duel-tv-2-nonum': figure(HOME, SCISSORS, SCISSORS_FPS, {
    ppm: TV,
    num: ifSeen(6),
    fields: { of: 'fb-duel-tv-2', ...TV_REF },
  }),
  // The rival looks to the left in his own drawings. Both his sheets carry `emb`, the emblem's x, y, tilt and
  // visibility for every frame.
  'fb-rival-tv': figure(
    AWAY,
    { ...PLAYER, ...DUEL },
    { ...PLAYER_FPS, ...DUEL_FPS },
    {
      ppm: 70.932,
      fields: { ...TV_REF, emb_px: 7.8 },
    },
  ),
  'fb-rival-tv-2': figure(AWAY, SCISSORS, SCISSORS_FPS, { ppm: TV, fields: { ...TV_REF, emb_px: 7.8 } }),
  'fb-goal-side-2': {
    folder: FOLDER,
    anims: { back: [0], front: [1] },
    fps: each(['back', 'front'], 1),
    ppm: TV,
    fields: {
      pts: {
        near_post_bottom: [0, 62.8],
        near_post_top: [0, -105.2],
        far_post_bottom: [0, -62.8],
        far_post_top: [0, -230.8],
        net_back_bottom: [127.6, 0],
      },
    },
    fixed: [
      { frame: 0, w: 143, h: 307, ax: 9.4, ay: 240.3 },
      { frame: 1, w: 143, h: 308, ax: 9.4, ay: 240.3 },
    ],
  },
  ...celebrationSheets('tv', { ppm: TV, ref: 'fb-player-tv' }),
  'fb-cel-flag-tv-prop': {
    folder: FOLDER,
    anims: { cel: run(0, 7) },
    fps: { cel: 10 },
    mask: true,
    kit: HOME,
    fields: { item: 'f-cel-flag', of: 'fb-cel-flag-tv' },
    ranges: flagSize,
  },
} satisfies Record<string, SheetFacts>;
