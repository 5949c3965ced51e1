// A corner: he loses his marker with a loop away from the goal and a feint, and rises above everybody.
import type { Goal } from '../goal';
import { credits } from './credits';

// biome-ignore format: a path or a chart reads best on one line
export const HEADER: Goal = {
  ...credits(4, 'Журавли', 'Светлоречье'),
  min: "44'", sc: [1, 0], side: 1,
  kit: ['#1e8fff', null], rc: '#ffb3cd', kc: null,
  shot: 14, cut: 12.9, near: 11, cl: -1,
  fin: 'back', bg: 'angle', fa: 'header', kf: 'dive', df: 'block', fl: [0.5, 0.32],
  figs: {
    hero: {
      k: 'hero',
      tr: [[0, 99, 27], [3, 100, 26], [5, 100.8, 24.6], [6, 99.6, 22], [7.5, 97.4, 19], [9, 97.2, 18.4], [10, 98, 21], [12, 99.2, 25.4], [13, 99.9, 27], [14, 100.5, 28], [18, 101.4, 28.6]],
      pose: [[13, 15, 'jump']],
    },
    taker: { k: 'mate', tr: [[0, 105.5, -2.8], [9, 105.5, -2.8], [10, 105.4, -1.6], [11, 105.1, 0], [12, 104.4, 1.4], [18, 102, 12]] },
    screen: { k: 'mate', tr: [[0, 98, 39], [5, 98.6, 40], [10, 98, 38], [14, 100.6, 37], [18, 101, 36]] },
    marker: {
      k: 'rival',
      tr: [[0, 100.2, 28.4], [3, 101.2, 27.4], [5, 102, 25.6], [6, 102, 24], [7.5, 99.8, 19.4], [9, 98.8, 16.6], [10, 98, 15], [11, 97.8, 14.8], [18, 97.8, 14.8]],
      pose: [[5.1, 6.1, 'stagger']], fall: [9.3, 99], face: [[6, 99, -1]],
    },
    post: { k: 'rival', tr: [[0, 103.4, 19], [8, 103, 18], [12, 103.2, 17], [18, 103, 21]], pose: [[12, 13.2, 'jump']] },
    tall: { k: 'rival', tr: [[0, 102.4, 35], [9, 101.8, 34], [13, 102, 30.6], [18, 102.2, 30]], pose: [[13.3, 14.8, 'jump']] },
    far: { k: 'rival', tr: [[0, 99.8, 42], [5, 100.2, 43], [10, 99.8, 41], [14, 101.8, 40], [18, 102.2, 39]] },
    keeper: { k: 'keeper', tr: [[0, 104.3, 35], [11, 104.3, 33.4], [18, 104.3, 33]], pose: [[14, 99, 'dive']] },
  },
  ball: [['at', 0, 11, [104.6, 0.4]], ['fly', 11, 14, 'hero', 2.3, 4.5, 'taker']],
  chart: [
    [4, 'tap', 'set'], [5, 'swipe', 'turn', 'left'], [6, 'hold', 'run', 1.5], [9, 'swipe', 'feint', 'right'],
    [10, 'tap', 'step'], [11, 'tap', 'pass'], [12, 'tap', 'step'], [13, 'tap', 'jump'], [14, 'swipe', 'shot', 'up'],
  ],
  more: [[3, 'tap', 'set'], [8, 'tap', 'step']],
  dense: [[3, 'tap', 'set'], [3.5, 'tap', 'set'], [8, 'tap', 'step'], [11.5, 'tap', 'step']],
  master: [[10.5, 'tap', 'step'], [12.5, 'tap', 'step']],
};
