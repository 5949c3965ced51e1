// The stage's small mascot on one strip, frame beside frame (its numbers: games/assets/rivodezod-hero/mascot.js).
import { createClay } from '../engine/clay';
import { createEasel, type View } from '../engine/easel';
import { shoot } from '../engine/shoot';
import { mascot } from '../figure/people';
import { figureShot } from '../figure/shot';
import { mascotMoves } from '../poses/mascot';
import type { Picture } from '../press/recipe';

const FRAME = { w: 73, h: 128 };
const view: View = { yaw: -10, pitch: 4, scale: 85, ...FRAME, ax: 36.5, ay: 124 };

export const pictures: Picture[] = [
  {
    file: 'rivodezod-hero/mascot.webp',
    w: FRAME.w * 16,
    h: FRAME.h,
    quality: 0.95,
    paint(g) {
      // Eight even steps through each clip, whatever its number of keys: four keys would give 0,
      // 0.5, 1 up to 3.5. The end is left out, so the start is not drawn twice.
      const shots = [mascotMoves.idle, mascotMoves.move3].flatMap((clip) =>
        Array.from({ length: 8 }, (_, i) => figureShot({ fig: mascot, clip, at: (i * clip.keys.length) / 8, view })),
      );
      const easel = createEasel(640, 512, createClay(), 4);
      // Shots 0 to 7 are `idle` and 8 to 15 `move3`, which therefore begins at x 584.
      for (const [i, { colour }] of shoot(easel, shots).entries()) g.drawImage(colour, i * FRAME.w, 0);
    },
  },
];
