// The stage world's sheets. Two heroes share all facts but scale and folder.
import { run, type SheetFacts } from './types';

const FOLDER = 'rivodezod';
/** Items worn over the hero, frame for frame. */
export const LAYERS = { costume: {}, 'costume-shine': {}, cape: {}, shoes: {} };
const TRAPEZE = { folder: FOLDER, ppm: 150, layers: LAYERS };

/** A bow on the bar, pinned at the left hand. */
const bow = (name: string, ceiling: [number, number], note: string, rate = 8): SheetFacts => ({
  ...TRAPEZE,
  mask: 'beside',
  ceiling,
  anims: { [name]: run(0, 3) },
  fps: { [name]: rate },
  hidden: { chest: name === 'spin' ? [1, 2, 3] : [], handL: name === 'spin' ? [2, 3] : [] },
  fields: { note },
});

const PROPS = {
  ...Object.fromEntries(['bar-club', 'bar-a2', 'bar-a3', 'bar-gold', 'plat-club', 'plat-gold'].map((n, i) => [n, [i]])),
  ...Object.fromEntries(['net-club', 'net-a2', 'net-a3', 'net-gold'].map((n, i) => [n, [i + 6]])),
};
/** Small things by name, in frame order, with their size and pixels per metre. */
const ITEMS: [name: string, w: number, h: number, ppm?: number][] = [
  ['mic', 60, 152, 560],
  ['mic_gold', 60, 152, 560],
  ['mic_neon', 60, 152, 560],
  ['mic_shine', 60, 152, 560],
  ['mic_stand', 46, 164, 100],
  ['pend_star', 61, 92, 620],
  ['pend_note', 61, 93, 620],
  ['pend_bolt', 61, 98, 620],
  ['bracelet', 64, 33, 520],
  ['spark', 32, 32],
  ['comet', 72, 28],
  ['shine', 64, 64],
];
/** The shoulders are cut a little above the anchor: that strip lies below the screen. */
const CROWD = { w: 1114, h: 177, ax: 557, ay: 202.8 };

/** What both heroes share. */
export const STAGE_THINGS = {
  // Drawn at a third of its size: 108 pixels of bar are 36 units of the game.
  'trp-props': {
    folder: `${FOLDER}/sh-trapeze`,
    ppm: 300,
    anims: PROPS,
    fps: Object.fromEntries(Object.keys(PROPS).map((name) => [name, 1])),
    fields: { note: 'Bars (middle), platforms (middle of the deck), nets (left end of the top rope), by arena.' },
    fixed: [
      ...run(0, 3).map((frame) => ({ frame, w: 122, h: 51, ax: 61, ay: 34.4 })),
      ...run(4, 5).map((frame) => ({ frame, w: 215, h: 333, ax: 107.5, ay: 105.1 })),
      ...run(6, 9).map((frame) => ({ frame, w: 312, h: 103, ax: 0, ay: 8 })),
    ],
  },
  'sh-items': {
    folder: FOLDER,
    anims: Object.fromEntries(ITEMS.map(([name], i) => [name, [i]])),
    fps: {},
    ceiling: [253, 388],
    fields: { note: 'Small worn things, placed at pts; each frame has its own ppm. The last three are particles.' },
    // One grip for all microphones.
    fixed: ITEMS.map(([, w, h], frame) => ({ frame, w, h, ...(frame < 4 ? { ax: 30, ay: 82 } : {}) })),
  },
  'sh-crowd': {
    folder: FOLDER,
    anims: { sway: [0, 1], sway_gold: [2, 3] },
    fps: { sway: 2, sway_gold: 2 },
    ceiling: [1118, 716],
    fields: { note: 'The front row from behind; ay is where the shoulders leave the picture.' },
    fixed: run(0, 3).map((frame) => ({ frame, ...CROWD })),
  },
} satisfies Record<string, SheetFacts>;
export const ITEM_SCALES = ITEMS.map(([, , , ppm]) => ppm);

export const STAGE = {
  'sh-trapeze': {
    ...TRAPEZE,
    mask: true,
    ceiling: [969, 1183],
    anims: {
      hang: [0, 1, 2], // still, legs forward, legs back
      tuck: [3, 4, 5], // closing, tucked
      open: [6, 7], // opening, stretched
      catch: [8, 9], // reaching, holding
      net: run(10, 15), // falling, pressed into the net (2), rebounding, in the air, about to land
    },
    fps: { hang: 6, tuck: 12, open: 10, catch: 10, net: 12 },
    hidden: { chest: [11, 12], handL: [2, ...run(10, 15)] },
    fields: {
      note: 'Hero on the trapeze. hx, hy: grip; cx, cy: centre of mass; ax, ay: whichever the pose hangs from.',
    },
  },
  'sh-trapeze2': {
    ...TRAPEZE,
    mask: 'beside',
    ceiling: [997, 1115],
    anims: { swing: run(0, 5), salto: run(6, 13), catch: run(14, 17) },
    fps: { swing: 8, salto: 16, catch: 10 },
    hidden: { chest: run(7, 11), handL: [0, 1, 5, ...run(8, 11)] },
    fields: { note: 'Swing cycle, somersault in eighths of a turn, catch in four steps. Points as in sh-trapeze.' },
  },
  'sh-catcher': {
    folder: FOLDER,
    ppm: 150,
    mask: 'beside',
    ceiling: [178, 569],
    anims: { hang: [0, 1] }, // reaching, holding
    fps: { hang: 4 },
    fields: { note: 'Catcher, head down. ax, ay: knees on the bar; hx, hy: hands; cx, cy: centre of mass.' },
  },
  'sh-trapeze-cel-bow': bow('bow', [502, 699], 'Nods on the bar, then holds the last frame.'),
  'sh-trapeze-cel-heart': bow('heart', [516, 718], 'One hand shows a heart on the chest.'),
  'sh-trapeze-cel-jump': bow('jump', [424, 696], 'The legs open into a star.'),
  'sh-trapeze-cel-own': bow('own', [450, 701], 'The legs open into a split.'),
  'sh-trapeze-cel-spin': bow('spin', [301, 625], 'Once round the bar, a quarter turn a frame; loops.', 10),
  'sh-trapeze-cel-wave': bow('wave', [515, 718], 'One hand waves; loops.'),
} satisfies Record<string, SheetFacts>;

type Key = keyof typeof STAGE;
/** While the second hero hangs, his left hand is hidden: a bracelet shows in few frames. */
const HIDDEN_HAND: Partial<Record<Key, number[]>> = {
  'sh-trapeze': [0, 1, 2, ...run(9, 15)],
  'sh-trapeze2': [...run(0, 5), ...run(7, 10), 15, 16, 17],
  'sh-trapeze-cel-spin': [0, 2, 3],
};

const CEILING: Partial<Record<Key, [number, number]>> = {
  'sh-trapeze': [1085, 1345],
  'sh-trapeze2': [1104, 1519],
  'sh-catcher': [247, 727],
};

export const STAGE_SECOND = Object.fromEntries(
  Object.entries(STAGE as Record<string, SheetFacts>).map(([key, facts]): [string, SheetFacts] => [
    key,
    {
      ...facts,
      folder: `${FOLDER}-hero`,
      ppm: 170,
      ceiling: CEILING[key as Key],
      ...(facts.hidden ? { hidden: { ...facts.hidden, handL: HIDDEN_HAND[key as Key] ?? run(0, 3) } } : {}),
    },
  ]),
) as Record<Key, SheetFacts>;
