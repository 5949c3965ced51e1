// Bars, platforms and nets.
import { FOLDER } from './stage';
import { run, type SheetFacts } from './types';

const PROPS = {
  ...Object.fromEntries(['bar-club', 'bar-a2', 'bar-a3', 'bar-gold', 'plat-club', 'plat-gold'].map((n, i) => [n, [i]])),
  ...Object.fromEntries(['net-club', 'net-a2', 'net-a3', 'net-gold'].map((n, i) => [n, [i + 6]])),
};

export const TRAPEZE_PROPS = {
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
} satisfies Record<string, SheetFacts>;
