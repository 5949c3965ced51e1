// Both heroes on the trapeze. They share all facts but scale, folder and size.
import { FOLDER, LAYERS } from './stage';
import { run, type SheetFacts } from './types';

const FLYER = { folder: FOLDER, ppm: 150, layers: LAYERS };

/** A bow on the bar, pinned at the left hand. */
const bow = (name: string, ceiling: [number, number], note: string, rate = 8): SheetFacts => ({
  ...FLYER,
  mask: 'beside',
  ceiling,
  anims: { [name]: run(0, 3) },
  fps: { [name]: rate },
  hidden: { chest: name === 'spin' ? [1, 2, 3] : [], handL: name === 'spin' ? [2, 3] : [] },
  fields: { note },
});

export const TRAPEZE = {
  'sh-trapeze': {
    ...FLYER,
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
    ...FLYER,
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
  'sh-trapeze-cel-spin': bow('spin', [380, 680], 'Once round the bar, a quarter turn a frame; loops.', 10),
  'sh-trapeze-cel-wave': bow('wave', [515, 718], 'One hand waves; loops.'),
} satisfies Record<string, SheetFacts>;

type Key = keyof typeof TRAPEZE;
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

export const TRAPEZE_SECOND = Object.fromEntries(
  Object.entries(TRAPEZE as Record<string, SheetFacts>).map(([key, facts]): [string, SheetFacts] => [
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
