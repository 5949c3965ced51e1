// Small things that both stage heroes wear.
import { FOLDER } from './stage';
import type { SheetFacts } from './types';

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
export const ITEM_SCALES = ITEMS.map(([, , , ppm]) => ppm);

export const SMALL_ITEMS = {
  'sh-items': {
    folder: FOLDER,
    anims: Object.fromEntries(ITEMS.map(([name], i) => [name, [i]])),
    fps: {},
    ceiling: [253, 388],
    fields: { note: 'Small worn things, placed at pts; each frame has its own ppm. The last three are particles.' },
    // One grip for all microphones.
    fixed: ITEMS.map(([, w, h], frame) => ({ frame, w, h, ...(frame < 4 ? { ax: 30, ay: 82 } : {}) })),
  },
} satisfies Record<string, SheetFacts>;
