// The football world's sheets.
import { celebrationSheets } from './celebrations';
import { run, type SheetFacts } from './types';

const FOLDER = 'football';
const HOME = '#e8463a';
/** The scale of the hero seen from behind and of his celebrations, in pixels per metre. */
const BEHIND = 173.19;
const drawn = (n: number) => Array.from({ length: n }, () => 'drawn' as const);

const kicker = (facts: Partial<SheetFacts> & Pick<SheetFacts, 'anims' | 'fps'>): SheetFacts => ({
  folder: FOLDER,
  mask: true,
  ppm: BEHIND,
  kit: HOME,
  layers: { boots: {}, socks: {}, laces: {}, band: {} },
  ...facts,
});
/** The captain's moves; both sheets name both rates. */
const MOVES = { knuckle: 20, outside: 20 };

/** A ball turns by 72 degrees in eight frames, after which its pattern repeats. Drawn by its radius, never by metres. */
const ball = (more: Partial<SheetFacts> = {}): SheetFacts => ({
  folder: FOLDER,
  anims: { spin: run(0, 7) },
  fps: { spin: 24 },
  ranges: { w: [218, 220], h: [214, 216], ax: [109, 110], ay: [107, 108] },
  ...more,
});

/** A goal from behind the kicker: net and frame apart, so that the ball flies between them. */
const goalView = (name: string, first: number) => ({ [`${name}-frame`]: [first], [`${name}-net`]: [first + 1] });
const stills = (anims: Record<string, number[]>, rate = 1) =>
  Object.fromEntries(Object.keys(anims).map((name) => [name, rate]));
const GOAL = { ...goalView('near', 0), ...goalView('far', 2) };
const GOAL_2 = {
  ...goalView('far-o15', 0),
  ...goalView('far-o30', 2),
  ...goalView('near-o15', 4),
  ...goalView('near-o30', 6),
};
const PROPS = { 'basket-back': [0], 'basket-front': [1], 'plate-flip': run(2, 9), 'ring-idle': [10], 'ring-hit': [11] };

export const FOOTBALL = {
  // The hero from behind: standing, run-up, kick, turning round to celebrate.
  'fb-kicker-back-nonum': kicker({
    anims: { idle: run(0, 3), runup: run(4, 9), kick: run(10, 19), celebrate: run(20, 27) },
    fps: { idle: 5, runup: 14, kick: 20, celebrate: 12 },
    pattern: 'stripes',
    num: [...drawn(24), 0, 0, 0, 0],
    // The games take the figure's height from the first frame; the turn begins with the same drawing.
    fixed: [0, 20].map((frame) => ({ frame, h: 373 })),
  }),
  // The slingshot pulled to 25, 50, 75 and 100 %; receiving the ball.
  'fb-kicker-back-2-nonum': kicker({
    anims: { aim: run(0, 3), trap: run(4, 9) },
    fps: { aim: 1, trap: 12 },
    num: drawn(10),
    fields: { of: 'fb-kicker-back-2' },
  }),
  // Volley: approach 0-2, contact 3. Header: rising 6-8, contact 9, landing 11.
  'fb-kicker-back-nonum-2': kicker({
    anims: { volley: run(0, 5), header: run(6, 11) },
    fps: { volley: 16, header: 14 },
    num: drawn(12),
  }),
  'fb-kicker-back-knuckle': kicker({ anims: { knuckle: run(0, 9) }, fps: MOVES, num: drawn(10) }),
  'fb-kicker-back-outside': kicker({ anims: { outside: run(0, 9) }, fps: MOVES, num: drawn(10) }),

  'fb-ball': ball({ anims: { spin: run(0, 7), gold: run(8, 15) }, fps: { spin: 24, gold: 24 } }),
  'fb-ball-club': ball({ mask: true, kit: HOME, fields: { item: 'f-ball' } }),
  'fb-ball-neon': ball({ fields: { item: 'f-neon-ball' } }),
  'fb-ball-siyanie': ball({ fields: { item: 'f-siyanie-ball' } }),

  'fb-goal-back': {
    folder: FOLDER,
    anims: GOAL,
    fps: stills(GOAL),
    fields: {
      views: {
        near: { dist_m: 14.5, cam_h_m: 2.6, ppm: 98.36 },
        far: { dist_m: 25, cam_h_m: 2.6, ppm: 67.62 },
      },
    },
    fixed: [
      { frame: 0, w: 746, h: 259, ax: 373, ay: 252.9 },
      { frame: 1, w: 728, h: 243, ax: 364, ay: 241.9 },
      { frame: 2, w: 513, h: 180, ax: 257, ay: 174.7 },
      { frame: 3, w: 502, h: 170, ax: 251, ay: 167.7 },
    ],
  },
  // The same goal from a camera further to the right; for one on the left the games mirror it.
  'fb-goal-back-2': {
    folder: FOLDER,
    anims: GOAL_2,
    fps: stills(GOAL_2),
    fields: {
      of: 'fb-goal-back',
      views: {
        'far-o15': { dist_m: 25, cam_h_m: 2.6, cam_dx_m: 1.5, ppm: 50.72 },
        'far-o30': { dist_m: 25, cam_h_m: 2.6, cam_dx_m: 3, ppm: 50.72 },
        'near-o15': { dist_m: 14.5, cam_h_m: 2.6, cam_dx_m: 1.5, ppm: 73.77 },
        'near-o30': { dist_m: 14.5, cam_h_m: 2.6, cam_dx_m: 3, ppm: 73.77 },
      },
    },
    fixed: [
      { frame: 0, w: 386, h: 136 },
      { frame: 1, w: 378, h: 129 },
      { frame: 2, w: 387, h: 136 },
      { frame: 3, w: 378, h: 129 },
      { frame: 4, w: 560, h: 195 },
      { frame: 5, w: 547, h: 185 },
      { frame: 6, w: 561, h: 195 },
      { frame: 7, w: 545, h: 185 },
    ],
  },
  // A basket in two halves with the ball between them, a plate that flips round its upright axis, a ring.
  'cb-props': {
    folder: `${FOLDER}/fb-crossbar`,
    anims: PROPS,
    fps: { ...stills(PROPS), 'plate-flip': 24 },
    ppm: 132,
    fixed: [
      { frame: 0, w: 178, h: 147, ax: 88.9, ay: 24.8 },
      { frame: 1, w: 178, h: 137, ax: 88.9, ay: 9.8 },
      ...[94, 86, 65, 35, 35, 65, 86, 94].map((w, i) => ({ frame: i + 2, w, h: 94 })),
      { frame: 10, w: 131, h: 131 },
      { frame: 11, w: 131, h: 131 },
    ],
  },
  'fb-dummy': {
    folder: `${FOLDER}/fb-crossbar`,
    anims: { stand: [0], hit: [1, 2] },
    fps: { stand: 1, hit: 14 },
    ppm: 111.46,
    fields: { ref: 'fb-wall' },
    fixed: [{ frame: 0, w: 98, h: 234, ax: 48.9, ay: 222.6 }],
  },
  'fb-wind-flag': {
    folder: FOLDER,
    anims: { wave: run(0, 5), light: run(6, 11) },
    fps: { wave: 14, light: 9 },
    ppm: 171.7,
    ranges: { w: [122, 148], h: [304, 304], ax: [19.9, 19.9], ay: [293.8, 293.8] },
  },

  // The hero on his card. The app lays the layers over him at these very places.
  'hero-card': {
    folder: `${FOLDER}/card`,
    anims: { card: [0] },
    fps: { card: 1 },
    mask: true,
    kit: HOME,
    fields: { ball: [67.7, 487.6, 26.1] },
    fixed: [{ frame: 0, w: 288, h: 515, ax: 141.5, ay: 506.1 }],
    layers: {
      boots: {
        frames: [
          [78, 64, 124.5, 100.1],
          [80, 60, -0.5, 56.1],
        ],
      },
      socks: {
        frames: [
          [63, 84, 100.5, 161.1],
          [60, 80, -11.5, 121.1],
        ],
      },
      laces: {
        frames: [
          [36, 16, 103.5, 98.1],
          [37, 13, -15.5, 54.1],
        ],
      },
      band: {
        frames: [
          [53, 43, 131.5, 280.1],
          [49, 46, -80.5, 272.1],
        ],
      },
    },
  },

  ...celebrationSheets('face', { ppm: BEHIND, ref: 'fb-kicker-back-nonum' }),
  // The corner flag beside the dancer, frame for frame with him.
  'fb-cel-flag-face-prop': {
    folder: FOLDER,
    anims: { cel: run(0, 7) },
    fps: { cel: 10 },
    mask: true,
    kit: HOME,
    fields: { item: 'f-cel-flag', of: 'fb-cel-flag-face' },
    ranges: { w: [95, 96], h: [263, 263], ax: [-145.2, -145.2], ay: [279.8, 279.8] },
  },
} satisfies Record<string, SheetFacts>;
