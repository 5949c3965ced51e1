// From afar: the ball comes square, a burst away from one tackle, a roll ahead, a run-up, and a hard shot.
import type { Goal } from '../goal';
import { credits } from './credits';

// biome-ignore format: a path or a chart reads best on one line
export const LONG_SHOT: Goal = {
  ...credits(3, 'Ледокол', 'Звонница'),
  min: "90'", sc: [2, 2], side: 0,
  kit: ['#f0443a', null], rc: '#e9ddff', rc2: '#5b2a86', kc: null,
  shot: 14, cut: 12.6, near: 11, cl: -0.5,
  fin: 'back', kf: 'dive', df: 'block',
  figs: {
    hero: {
      k: 'hero',
      tr: [[0, 63, 28], [4, 65, 26.6], [7, 68.4, 25], [8, 69.8, 24.8], [9, 71.6, 25.4], [10, 74.4, 27.4], [11, 76.8, 28.6], [12, 78, 29], [13, 79.4, 29.6], [14, 81.2, 30.2], [18, 83, 30.6]],
    },
    wing: { k: 'mate', tr: [[0, 63.5, 7], [3, 67.6, 8], [5, 69.4, 8.6], [8, 72, 8], [14, 83, 12], [18, 88, 16]], face: [[0, 99, 1]] },
    decoy: { k: 'mate', tr: [[0, 69, 41], [6, 72.5, 40], [11, 80.5, 42], [18, 92, 42]] },
    fullback: {
      k: 'rival',
      tr: [[0, 74, 11], [4, 72.4, 10], [5.5, 71.6, 10], [7, 71.4, 11.4], [11, 76, 15], [18, 85, 20]],
      pose: [[5.2, 6.2, 'stagger']],
    },
    slider: {
      k: 'rival',
      tr: [[0, 76, 18], [6, 75.6, 20], [8, 74.8, 21.4], [8.6, 74, 22], [9.25, 72.4, 22.4], [10, 71.6, 22.5], [18, 71.6, 22.5]],
      tack: [9], fall: [9.25, 99], face: [[0, 99, -1]],
    },
    blocker: { k: 'rival', tr: [[0, 84, 36], [9, 84.6, 34], [12, 84, 32.4], [14, 84.4, 32], [18, 85, 32]], pose: [[13.6, 14.8, 'jump']] },
    keeper: { k: 'keeper', tr: [[0, 103, 34], [14, 103.4, 33.6], [18, 103.4, 33.6]], pose: [[14, 99, 'dive']] },
  },
  touch: [7, 8, 9, 11, 14],
  ball: [['at', 0, 5, 'wing'], ['fly', 5, 7, 'hero', 0, 0.5], ['drib', 7, 14]],
  chart: [
    [4, 'tap', 'set'], [5, 'tap', 'pass'], [6, 'tap', 'step'], [7, 'tap', 'ctrl'], [8, 'tap', 'touch'], [9, 'hold', 'run', 1],
    [11, 'tap', 'touch'], [12, 'tap', 'step'], [13, 'tap', 'step'], [14, 'swipe', 'shot', 'up'],
  ],
  more: [[3, 'tap', 'set'], [12.5, 'tap', 'step']],
  dense: [[3, 'tap', 'set'], [6.5, 'tap', 'step'], [12.5, 'tap', 'step']],
  master: [[4.5, 'tap', 'set'], [11.5, 'tap', 'step']],
};
