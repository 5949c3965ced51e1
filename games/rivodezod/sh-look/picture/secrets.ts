// The things of the secret pairs, as the mood board hints at them.
import { type Board, lit } from './board';
import { placed } from './signs';

/** Outlines in a box of about −10 to 10, shaped like the things' own icons; the later paths lie over the earlier. */
const OUTLINES = {
  astronaut: [
    'M-8-5H8V5H-8Z',
    'M-5-5L-11 0L-9 3L-5 0V6L-7 14H-2L0 8L2 14H7L5 6V0L9-1L12-7L9-8L7-4Z M-2.5 0H2.5V3.5H-2.5Z',
    'M-7-10A7 7 0 1 1 7-10A7 7 0 1 1-7-10Z M-4.5-10A4.5 3.5 0 1 1 4.5-10A4.5 3.5 0 1 1-4.5-10Z',
  ],
  beanie: ['M-3-8A3 3 0 1 1 3-8A3 3 0 1 1-3-8Z', 'M-8 4Q-8-5 0-5T8 4Z', 'M-9 3H9V8H-9Z M-4.5 3V8M0 3V8M4.5 3V8'],
  boots: ['M-3-8H-9V1Q-14 2-14 7H-3Z M-14 7V9H-3V7M-9-4H-6M-9-1H-6', 'M1-8H7V1Q12 2 12 7H1Z M12 7V9H1V7M7-4H4M7-1H4'],
  cap: ['M-4 4Q-4-7 4-7T11 4Z M4-7Q1-3 2 4M4-7V-8.5', 'M-4 2Q-11 2-12 7Q-5 5 3 5L11 4Z'],
  sneaker: ['M10-6Q6-3 3-7L-3-1Q-11 0-11 5H10Z M-2-2L0 0M1-4.5L3-2.5', 'M-11 4H10.5V8H-9Q-11 8-11 4Z'],
  flares: ['M-4.5-11H4.5L5.5 1L10 11H1.5L1.5 1L0-4L-1.5 1V11H-10L-5.5 1Z M-4.5-8H4.5'],
  guitar: [
    'M-2 1L7-8L8-11L11-8L8.5-6.5L0 3Z',
    'M0-3Q-4-4-5 0Q-12 1-10 7Q-6 13-1 9Q0 6 1 5.5Q5 5 4 1Q0 3 0-3Z M-7 4L-4 7',
  ],
  headphones: [
    'M-5.5 2A5.5 6 0 1 1 5.5 2A5.5 6 0 1 1-5.5 2Z M-2 4Q0 6 2 4',
    'M-8 0Q-9-9 0-9T8 0Q8-7 0-7T-8 0',
    'M-10-1H-6V6H-10Z M10-1H6V6H10Z',
  ],
  wings: [
    'M-1 1Q-5-10-14-9Q-14 0-7 2Q-12 5-9 10Q-3 8-1 1Z M-4-1L-10-6',
    'M1 1Q5-10 14-9Q14 0 7 2Q12 5 9 10Q3 8 1 1Z M4-1L10-6',
  ],
  visor: ['M-12-4Q0-6 12-4Q12 5 6 5Q2 5 0 2Q-2 5-6 5Q-12 5-12-4Z M-8 1L-5-2'],
};

type Hint = readonly [outline: keyof typeof OUTLINES, x: number, y: number, size: number];

export function hints({ g, h, u, at }: Board, color: string, glow: string, ...shown: Hint[]): void {
  for (const [outline, x, y, size] of shown) {
    const k = (size * h) / 10;
    placed(g, ...at(x, y), k, () => {
      g.fillStyle = 'rgba(20,8,40,.72)';
      g.strokeStyle = color;
      g.lineWidth = (2.4 * u) / k;
      for (const path of OUTLINES[outline].map((text) => new Path2D(text))) {
        g.fill(path);
        lit(g, glow, () => g.stroke(path));
      }
    });
  }
}
