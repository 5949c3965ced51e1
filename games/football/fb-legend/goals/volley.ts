// A volley: two friends pass a rival dizzy, then the ball never lands: chest, over the defender, into the net.
import type { Goal } from '../goal';
import { credits } from './credits';

// biome-ignore format: a path or a chart reads best on one line
export const VOLLEY: Goal = {
  ...credits(5, 'Караколь', 'Эстрельяда'),
  min: "67'", sc: [2, 1], side: 0,
  kit: ['#e0308f', null], rc: '#a8d8f5', kc: '#ff8a2a',
  shot: 15, cut: 14.15, near: 12, cl: -1,
  fin: 'back', bg: 'angle', fa: 'volley', kf: 'dive', fl: [0.8, 0.36],
  figs: {
    hero: {
      k: 'hero',
      tr: [[0, 90.5, 32], [4, 91.4, 31], [7, 90.4, 30], [8, 90.2, 29.4], [9, 91.2, 27.6], [11, 94.8, 26], [12, 95.8, 26], [13, 96.5, 26], [14, 98, 24.4], [15, 99.8, 26.4], [19, 101.4, 27.4]],
    },
    left: { k: 'mate', tr: [[0, 83, 9], [3, 84, 9], [5, 85, 8], [6, 85.4, 8], [7, 85.6, 8], [10, 87.6, 6], [13, 91, 6.4], [19, 97, 12]] },
    right: { k: 'mate', tr: [[0, 89.6, 15], [4, 89, 14], [5, 89, 14], [7, 90.2, 13], [8, 90.4, 13], [9, 90.6, 13.2], [12, 93, 13], [19, 99, 18]], face: [[8.5, 99, 1]] },
    dizzy: {
      k: 'rival',
      tr: [[0, 88, 6], [3, 86.2, 7.4], [4.8, 87.8, 9.4], [6.6, 87.2, 7], [8.2, 88.6, 9], [9, 89.2, 9.6], [10, 89.4, 9.8], [19, 89.4, 9.8]],
      pose: [[5.3, 6, 'stagger']], fall: [8.4, 99], face: [[7.4, 99, 1]],
    },
    marker: {
      k: 'rival',
      tr: [[0, 92.4, 35], [4, 93, 34], [7, 91.6, 33], [8.5, 90, 32.6], [9.5, 90.2, 32.4], [12, 93.6, 31], [15, 97, 31], [19, 99, 31]],
      pose: [[8.2, 9.4, 'stagger']],
    },
    lobbed: {
      k: 'rival',
      tr: [[0, 97, 21], [9, 98.6, 24], [12, 98.4, 26.2], [13, 98.1, 26.3], [14, 97.9, 26.5], [15, 97.8, 26.6], [19, 98.6, 26]],
      pose: [[13.1, 14.1, 'jump']],
    },
    cover: { k: 'rival', tr: [[0, 96, 43], [10, 98, 41], [15, 101, 37], [19, 102, 36]] },
    keeper: { k: 'keeper', tr: [[0, 103.6, 33], [12, 103.8, 32.4], [19, 103.8, 32]], pose: [[15, 99, 'dive']] },
  },
  touch: [12, 13, 15],
  ball: [
    ['at', 0, 3, 'left'], ['fly', 3, 4, 'right'], ['at', 4, 5, 'right', -0.3, -0.3], ['fly', 5, 6, 'left'],
    ['at', 6, 7, 'left', 0.35, 0.3], ['fly', 7, 8, 'right'], ['at', 8, 9, 'right', -0.1, -0.3],
    ['fly', 9, 12, 'hero', 1.1, 3.6], ['fly', 12, 13, 'hero', 0.3, 0.7], ['fly', 13, 15, 'hero', 0.6, 2.8],
  ],
  chart: [
    [3, 'tap', 'pass'], [4, 'tap', 'set'], [5, 'tap', 'pass'], [6, 'tap', 'set'], [7, 'tap', 'pass'], [8, 'swipe', 'turn', 'right'],
    [9, 'tap', 'pass'], [10, 'hold', 'run', 1], [12, 'tap', 'chest'], [13, 'swipe', 'lob', 'up'], [14, 'tap', 'step'],
    [15, 'swipe', 'shot', 'up'],
  ],
  more: [[2, 'tap', 'set'], [6.5, 'tap', 'set']],
  dense: [[2, 'tap', 'set'], [4.5, 'tap', 'set'], [6.5, 'tap', 'set'], [11.5, 'tap', 'step']],
  master: [[2.5, 'tap', 'set'], [9.5, 'tap', 'step']],
};
