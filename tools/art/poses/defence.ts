// Those who stand in the ball's way: the men of the wall and the defender.
import type { Pose } from '../engine/skeleton';
import { air, arm, DOWN, leg, pose, UP } from './words';

// Shoulder to shoulder: nothing of him may stick out sideways.
const braced = pose({
  hips: [0, -0.025, 0],
  spine: [2, 0, 0],
  head: [0, 0, 2],
  armL: arm([-0.26, -0.8, 0.44], [1, 0, 0.1], 'fist'),
  armR: arm([-0.24, -0.84, 0.36], [1, 0, 0.1], 'fist'),
  legL: leg([0.04, 0, 0], [0, 12, 0]),
  legR: leg([0.04, 0, 0], [0, 12, 0]),
  face: 'bold',
});
export const stand = [
  braced,
  pose({ hips: [0.015, -0.05, 0], spine: [4, 0, 2], head: [2, 0, -3], squash: 0.985, gaze: [0.3, -0.3] }, braced),
];

/** In the air he ducks into his shoulders, turns his cheek and dares not look: `flinch` from 0 to 1. */
const aloft = (high: number, flinch: number, face: string) =>
  pose(
    {
      hips: [0, high, 0],
      spine: [10 * flinch, 14 * flinch, 0],
      head: [8 * flinch, 26 * flinch, -8 * flinch],
      squash: 1.07 - 0.12 * flinch,
      armR: arm([-0.24, -0.84 + 0.84 * flinch, 0.36 + 0.24 * flinch], [0.6, -1, 0.2], 'fist'),
      legL: air([0.03, 0.02 + 0.22 * flinch, -0.2 * flinch], [52, 6, 0], 0),
      legR: air([0.05, 0.02 + 0.12 * flinch, -0.1 * flinch], [48, 8, 0], 0),
      face,
    },
    braced,
  );
export const jump = [
  aloft(0.2, 0, 'effort'),
  aloft(0.56, 0.5, 'oof'),
  aloft(0.68, 1, 'oof'),
  aloft(0.64, 0.85, 'oof'),
  aloft(0.38, 0.25, 'wow'),
  pose(
    {
      hips: [0, -0.16, 0],
      hipTurn: [12, 0, 0],
      head: [-8, 0, 0],
      squash: 0.94,
      legL: leg([0.07, 0, 0], [0, 16, 0], 0.4),
      legR: leg([0.07, 0, 0], [0, 16, 0], 0.4),
      face: 'wow',
    },
    braced,
  ),
];

const jockey = pose({
  hips: [0, -0.14, 0],
  hipTurn: [12, 0, 2],
  spine: [6, 0, -3],
  head: [-8, 0, 2],
  armL: arm([0.62, -0.6, 0.24], [1, 0.2, -0.5], 'open'),
  armR: arm([0.6, -0.54, 0.3], [1, 0.2, -0.5], 'open'),
  legL: leg([0.2, 0, 0.02], [0, 22, 0], 0.6),
  legR: leg([0.2, 0, 0], [0, 22, 0], 0.6),
  face: 'bold',
});
/** His stance, a wide step to his right, a star jump, and the stance with the weight on the other foot. */
export const block: Pose[] = [
  jockey,
  pose({
    hips: [-0.06, -0.16, 0],
    hipTurn: [6, 0, -8],
    spine: [2, 0, 14],
    head: [-4, -8, 0],
    squash: 1.03,
    armL: arm([0.86, -0.2, 0.1], UP, 'open'),
    armR: arm([0.9, 0.1, 0.1], DOWN, 'open'),
    legL: leg([0.22, 0, 0], [0, 24, 0], 0.8),
    legR: leg([0.62, 0.03, 0.06], [-20, 44, 0], 0.3),
    face: 'effort',
  }),
  pose({
    hips: [0, 0.3, 0],
    hipTurn: [0, 0, 5],
    spine: [-4, 0, 3],
    head: [4, 16, 0],
    squash: 1.02,
    armL: arm([0.86, 0.2, 0.1], DOWN, 'open'),
    armR: arm([0.76, 0.46, 0.1], DOWN, 'open'),
    legL: air([0.36, 0.3, -0.1], [40, 24, 0], 0.9),
    legR: air([0.6, 0.24, 0.06], [24, 34, 0], 0.5),
    face: 'oof',
  }),
  pose({ hips: [0.04, -0.15, 0], hipTurn: [12, 0, -2], spine: [6, 0, 4], head: [-8, 0, -3] }, jockey),
];
