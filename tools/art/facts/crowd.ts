// The front row of the audience.
import { FOLDER } from './stage';
import { run, type SheetFacts } from './types';

/** The shoulders are cut a little above the anchor: that strip lies below the screen. */
const ROW = { w: 1114, h: 177, ax: 557, ay: 202.8 };

export const CROWD = {
  'sh-crowd': {
    folder: FOLDER,
    anims: { sway: [0, 1], sway_gold: [2, 3] },
    fps: { sway: 2, sway_gold: 2 },
    ceiling: [1118, 716],
    fields: { note: 'The front row from behind; ay is where the shoulders leave the picture.' },
    fixed: run(0, 3).map((frame) => ({ frame, ...ROW })),
  },
} satisfies Record<string, SheetFacts>;
