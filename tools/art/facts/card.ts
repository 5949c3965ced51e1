// The football hero on his card.
import { FOLDER, HOME } from './football';
import type { SheetFacts } from './types';

export const CARD = {
  // The app lays the layers over him at these very places.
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
} satisfies Record<string, SheetFacts>;
