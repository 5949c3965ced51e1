// Football sheets of the games that are still to come: what those games will rely on, not drawn yet.
// When a sheet is drawn its facts move to football.ts.
import { celebrationSheets } from './celebrations';
import { type Range, row, run, type SheetFacts } from './types';

const FOLDER = 'football';
const HOME = '#e8463a';
const AWAY = '#2f6fe0';
const KEEPER = '#ffcc00';
/** The TV camera's scale in pixels per metre. */
const TV = 70.93;
const drawn = (n: number) => Array.from({ length: n }, () => 'drawn' as const);

const figure = (
  kit: string,
  lengths: Record<string, number>,
  fps: Record<string, number>,
  more: Partial<SheetFacts> = {},
): SheetFacts => ({ folder: FOLDER, mask: true, kit, anims: row(lengths), fps, ...more });

/** Most frames have one piece of an item; those listed have two, and those under `none` have none. */
function piecesOf(frames: number, two: number[], none: number[] = []) {
  return { pieces: run(0, frames - 1).map((i) => (none.includes(i) ? 0 : two.includes(i) ? 2 : 1)) };
}

const PLAYER = { run: 8, dribble: 8, kick: 8, feint: 6, celebrate: 8 };
const PLAYER_FPS = { run: 16, dribble: 14, kick: 18, feint: 12, celebrate: 12 };
const DUEL = { jump: 6, header: 6, bicycle: 6, volley: 6, cannon: 6, fall: 6 };
const DUEL_FPS = { jump: 12, header: 14, bicycle: 14, volley: 16, cannon: 12, fall: 12 };
const SCISSORS = { scissors: 6 };
const SCISSORS_FPS = { scissors: 14 };
const STANCES = { cat: 6, rock: 6, trick: 6, jumper: 6 };
const STANCES_FPS = { cat: 8, rock: 5, trick: 6, jumper: 10 };
const TV_REF = { ref: 'fb-player-tv' };
const still = (names: string[]) => Object.fromEntries(names.map((n) => [n, 1]));
const AIMS = ['l-high', 'c-high', 'r-high', 'l-low', 'c-low', 'r-low'];
const WALL = { stand: 2, jump: 6 };
const WALL_FPS = { stand: 3, jump: 14 };
const GLOVES = ['ready', 'catch', 'punch', 'dive'];
const glove: { frame: number; w: number; h: number; ax: number; ay: number }[] = [
  { frame: 0, w: 574, h: 330, ax: 287, ay: 167 },
  { frame: 1, w: 318, h: 289, ax: 159, ay: 188 },
  { frame: 2, w: 438, h: 483, ax: 335, ay: 141 },
  { frame: 3, w: 342, h: 304, ax: 432, ay: 355 },
];
const flagSize: { w: Range; h: Range; ax: Range; ay: Range } = {
  w: [41, 43],
  h: [108, 108],
  ax: [-57.7, -57.7],
  ay: [114.6, 114.6],
};

export const FOOTBALL_LATER: Record<string, SheetFacts> = {
  // Free kicks: the wall, the keepers and their four characters, the hero from the front.
  'fb-wall': figure(AWAY, WALL, WALL_FPS),
  'fb-wall-back': figure(AWAY, WALL, WALL_FPS, { ppm: 111.46, fields: { ref: 'fb-wall' } }),
  'fb-defender': figure(AWAY, { block: 4 }, { block: 12 }),
  'fb-keeper-back': figure(
    KEEPER,
    { idle: 6, 'dive-high': 10, 'dive-low': 10, catch: 4 },
    { idle: 8, 'dive-high': 20, 'dive-low': 20, catch: 12 },
    { ppm: 92.79, fields: { ref: 'fb-keeper-front-s' } },
  ),
  'fb-keeper-back-2': figure(KEEPER, STANCES, STANCES_FPS, { ppm: 92.8, fields: { ref: 'fb-keeper-back' } }),
  'fb-keeper-front-s': figure(
    KEEPER,
    { idle: 6, step: 4, 'dive-high': 10, 'dive-low': 10, catch: 4 },
    { idle: 8, step: 12, 'dive-high': 20, 'dive-low': 20, catch: 12 },
    { fields: { of: 'fb-keeper-front', k: 0.7805 } },
  ),
  'fb-keeper-front-s-2': figure(KEEPER, STANCES, STANCES_FPS, { ppm: 92.8, fields: { ref: 'fb-keeper-front-s' } }),
  'fb-kicker-front': figure(
    HOME,
    { idle: 4, runup: 6, kick: 10, celebrate: 8 },
    { idle: 5, runup: 14, kick: 20, celebrate: 12 },
    {
      ppm: 93.81,
      fields: { ref: 'fb-kicker-back-s' },
      ranges: { h: [1, 208] },
      layers: { boots: {}, socks: {}, laces: {}, band: piecesOf(28, run(0, 27)) },
    },
  ),
  'fb-goal-freekick': {
    folder: FOLDER,
    anims: { frame: [0], net: [1] },
    fps: still(['frame', 'net']),
    fields: {
      bg: 'bg-freekick',
      place: [
        [247, 1178],
        [254, 1188],
      ],
    },
    fixed: [
      { frame: 0, w: 590, h: 208, ax: 0, ay: 0 },
      { frame: 1, w: 576, h: 195, ax: 0, ay: 0 },
    ],
  },
  'fb-goal-angle': {
    folder: FOLDER,
    anims: { frame: [0], net: [1] },
    fps: still(['frame', 'net']),
    fields: {
      bg: 'bg-angle',
      place: [
        [0, 963],
        [0, 976],
      ],
    },
    fixed: [
      { frame: 0, w: 777, h: 413, ax: 0, ay: 0 },
      { frame: 1, w: 766, h: 393, ax: 0, ay: 0 },
    ],
  },

  // The goalkeeper's game: attackers with a tell for every corner, and the child's own gloves.
  'fb-striker': figure(AWAY, { run: 6, kick: 6, fake: 4 }, { run: 14, kick: 16, fake: 10 }),
  'fb-striker-aim': figure(
    AWAY,
    Object.fromEntries(AIMS.map((a) => [a, 3])),
    Object.fromEntries(AIMS.map((a) => [a, 8])),
    { ppm: 162.94, fields: { ref: 'fb-striker' } },
  ),
  'fb-striker-header': figure(AWAY, { header: 6 }, { header: 14 }, { ppm: 162.94, fields: { ref: 'fb-striker' } }),
  'fb-gloves': figure(KEEPER, still(GLOVES), still(GLOVES), { fixed: glove }),
  // Its mask marks the gloves and is called fb-gloves-mask2; the cuffs take the mask of fb-gloves.
  'fb-gloves-w': figure(KEEPER, still(GLOVES), still(GLOVES), { fields: { of: 'fb-gloves' }, fixed: glove }),

  // Seen by the TV camera: the duel and the legendary goals. The rival looks to the left in his own drawings.
  'fb-player-tv': figure(HOME, PLAYER, PLAYER_FPS, {
    // Rivals wear this sheet too: it also needs fb-player-tv-checks.
    pattern: 'stripes',
    layers: {
      boots: piecesOf(38, [2, 3, 6, 7, 17, 18, 20, 21]),
      socks: piecesOf(38, [2, 3, 6, 7]),
      band: piecesOf(38, [1, 2, 3, 10, ...run(17, 22), 26, 27, 28, 33]),
    },
  }),
  'fb-player-tv-nonum': figure(HOME, PLAYER, PLAYER_FPS, {
    ppm: TV,
    num: drawn(38).map((box, i) => (i === 21 || i === 28 ? 0 : box)),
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
    num: drawn(36).map((box, i) => ([13, 14, 35].includes(i) ? 0 : box)),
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
    num: drawn(6),
    fields: { of: 'fb-duel-tv-2', ...TV_REF },
  }),
  // Both rival sheets carry `emb`, the emblem's x, y, tilt and visibility for every frame; hidden in 28, 66 and 67.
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
  'fb-defender-tv': figure(
    AWAY,
    { tackle: 6, fall: 6 },
    { tackle: 14, fall: 12 },
    { ppm: TV, pattern: 'checks', fields: TV_REF },
  ),
  'fb-keeper-tv': figure(KEEPER, { dive: 8 }, { dive: 16 }),
  'fb-keeper-tv-2': figure(
    KEEPER,
    { ready: 4, run: 8 },
    { ready: 6, run: 15 },
    {
      ppm: 71.91,
      fields: { ref: 'fb-keeper-tv' },
    },
  ),
  'fb-goal-side-2': {
    folder: FOLDER,
    anims: { back: [0], front: [1] },
    fps: still(['back', 'front']),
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
};
