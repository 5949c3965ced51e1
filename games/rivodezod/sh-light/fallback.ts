// The dance that the game knows even without its data script, and the shorthand in which dances are written.
import type { Chart, Data, Path, Style } from './choreography';

/** "0 3; 6 2 1" is [[0, 3], [6, 2, 1]]. */
export const rows = <Row extends (number | undefined)[]>(text: string) =>
  text.split(';').map((row) => row.trim().split(' ').map(Number)) as Row[];

/** A step is "beat" for a stand, "beat x y" for a run. */
export const path = (x: number, y: number, steps: string): Path => [
  x,
  y,
  ...rows<[number] | [number, number, number]>(steps).map((step) => (step.length === 1 ? step[0] : step)),
];

export const pop: Style = {
  swing: 0,
  kick: 'X...x...X...x...',
  hat: 'x.x.x.x.x.x.x.x.',
  hatHot: 'x.xxx.xxx.xxx.xx',
  clap: '....X.......X...',
  ohat: '..x...x...x...x.',
  perc: '..x...x.x.x...x.',
  bass: rows('0 3; 3 3; 6 2 1; 8 3; 11 3; 14 2 1'),
  arp: [0, 2, 4, 6, 8, 10, 12, 14],
  arpDeg: [0, 1, 2, 3],
};

export const neon: Chart = {
  id: 'neon',
  bpm: 120,
  prog: ['Em', 'C', 'G', 'D'],
  style: 'pop',
  A: path(
    0.25,
    0.5,
    `2; 6 0.45 0.35; 10; 14 0.2 0.7; 18; 22 0.35 0.5; 24; 28 0.4 0.6; 30; 36 0.72 0.5; 42; 48 0.25 0.55;
      52 0.35 0.75; 54; 56 0.85 0.65; 62; 66 0.2 0.4; 67 0.32 0.42; 69 0.1 0.6; 72; 76 0.45 0.3; 80;
      84 0.8 0.55; 88; 92 0.2 0.65; 93 0.3 0.6; 96 0.6 0.35; 100 0.42 0.5; 116`,
  ),
  B: path(
    0.75,
    0.45,
    `8; 12 0.8 0.6; 16; 20 0.7 0.4; 24; 28 0.6 0.35; 30; 36 0.28 0.45; 42; 48 0.75 0.4; 56; 57 0.8 0.42;
      59 0.15 0.55; 62; 66 0.8 0.7; 68; 70 0.6 0.6; 74; 77 0.9 0.45; 80; 84 0.25 0.4; 88; 92 0.75 0.6;
      96 0.3 0.45; 100 0.58 0.5; 116`,
  ),
  acc: rows('8 0; 16 0; 40 0; 40 1; 50 1; 60 0; 72 1; 78 0; 78 1; 86 0; 86 1; 104 0; 104 1'),
};

export const fallbackData = (): Data => ({
  styles: { pop },
  charts: [neon],
  trials: [],
  master: { tempo: 1.1, amp: 1.25, feint: 0.07, mirror: true },
});
