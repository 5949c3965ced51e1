// Things on the pitch.
import { FOLDER, HOME } from './football';
import { run, type SheetFacts, stills } from './types';

const PROPS = { 'basket-back': [0], 'basket-front': [1], 'plate-flip': run(2, 9), 'ring-idle': [10], 'ring-hit': [11] };

export const PITCH_PROPS = {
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
