// A chip: two passes in midfield, a feint, a long look at a keeper who has strayed, and the ball sails over him.
import type { Goal } from '../goal';
import { credits } from './credits';

// biome-ignore format: a path or a chart reads best on one line
export const CHIP: Goal = {
  ...credits(2, 'Солнцебор', 'Синегорье'),
  min: "81'", sc: [0, 0], side: 1,
  kit: ['#8a4fe0', null], rc: '#ffd84a', kc: '#ff6fb5',
  shot: 16, near: 12, cl: 0,
  fin: 'tv', fa: 'kick', fl: [9, 2.1],
  figs: {
    hero: {
      k: 'hero',
      tr: [[0, 58, 27], [4, 59.4, 26], [6, 61, 25], [8, 63.6, 24], [10, 66.6, 23.6], [11, 68, 23.2], [12, 69.6, 20.6], [13, 71.4, 20.2], [15, 73.4, 21.4], [16, 74.6, 22], [17, 75.1, 22.2], [26, 75.1, 22.2]],
      face: [[8, 99, 1]],
    },
    back: { k: 'mate', tr: [[0, 53, 19], [4, 55, 18], [8, 58, 19], [16, 66, 28], [22, 72.4, 27], [26, 72.6, 27]] },
    link: { k: 'mate', tr: [[0, 61.5, 7], [4, 60.4, 9], [5, 60.2, 9.2], [6, 60.2, 9.4], [9, 63, 9], [16, 73, 9], [22, 77.8, 16], [26, 77.8, 16.4]] },
    presser: {
      k: 'rival',
      tr: [[0, 62, 18], [3, 59.6, 18.4], [4.5, 58.4, 17.6], [6, 59, 13], [7.5, 59.6, 11.6], [12, 64, 14], [17, 68, 15], [26, 69, 15]],
      pose: [[6.2, 7.2, 'stagger']],
    },
    stopper: {
      k: 'rival',
      tr: [[0, 73, 31], [8, 72.6, 27.6], [10, 71, 25.6], [10.6, 70, 25], [11.25, 68.2, 24.8], [12, 67.4, 24.8], [26, 67.4, 24.8]],
      tack: [11], fall: [11.25, 99], face: [[0, 99, -1]],
    },
    keeper: {
      k: 'keeper',
      tr: [[0, 97, 34], [14, 93.5, 33], [16.5, 93.4, 33], [18, 95.6, 33.4], [20, 99, 34], [22, 101.4, 34], [26, 101.6, 34]],
    },
  },
  touch: [8, 9, 9.5, 10, 11, 12, 13, 16],
  ball: [
    ['at', 0, 4, 'back'], ['fly', 4, 5, 'link'], ['at', 5, 6, 'link', -0.1, 0.4],
    ['fly', 6, 8, 'hero', 0, 1.6], ['drib', 8, 16],
  ],
  chart: [
    [4, 'tap', 'pass'], [6, 'tap', 'pass'], [8, 'tap', 'ctrl'], [9, 'tap', 'touch'], [11, 'swipe', 'feint', 'right'],
    [12, 'tap', 'touch'], [13, 'hold', 'aim', 2], [16, 'swipe', 'shot', 'up'],
  ],
  more: [[10, 'tap', 'touch'], [5, 'tap', 'set']],
  dense: [[3, 'tap', 'set'], [5, 'tap', 'set'], [7, 'tap', 'step'], [10, 'tap', 'touch']],
  master: [[3.5, 'tap', 'set'], [6.5, 'tap', 'step'], [7.5, 'tap', 'step'], [9.5, 'tap', 'touch']],
};
