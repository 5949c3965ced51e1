// The attacker as the keeper sees him. He is left-footed and shoots to the screen's left; the game mirrors the kick.
import { mirror, type Pose, type Tri } from '../engine/skeleton';
import { air, arm, BACK, DOWN, leg, pose, UP } from './words';

const spread = (at: Tri) => arm(at, UP, 'open', [0, -55, 0]);

// Straight at the camera a run shows only in the high knee, the pumping fists and the roll of the shoulders.
const strides = [
  pose({
    hips: [0.04, -0.13, 0],
    hipTurn: [12, 0, 4],
    spine: [8, 0, -7],
    head: [-8, 0, 2],
    squash: 0.95,
    armL: arm([0.4, -0.44, 0.34], [1, -0.4, -0.6], 'fist'),
    armR: arm([0.46, -0.56, 0], BACK, 'fist'),
    legL: leg([-0.02, 0, 0.04], [0, 6, 0]),
    legR: leg([0.06, 0.46, -0.36], [90, 6, 0]),
    face: 'bold',
  }),
  pose({
    hips: [0.03, 0, 0],
    hipTurn: [6, 10, -2],
    spine: [8, -24, -2],
    head: [-8, 4, 0],
    squash: 1.04,
    armL: arm([0.14, -0.04, 0.6], DOWN, 'fist'),
    armR: arm([0.52, -0.46, -0.46], BACK, 'fist'),
    legL: leg([0, 0.05, -0.3], [44, 6, 0]),
    legR: leg([0.06, 0.54, 0.3], [26, 6, 0], 0.25),
    face: 'bold',
  }),
  pose({
    hips: [0, 0.06, 0],
    hipTurn: [6, 12, -3],
    spine: [6, -20, 4],
    head: [-6, 4, -2],
    squash: 1.02,
    armL: arm([0.24, -0.16, 0.58], DOWN, 'fist'),
    armR: arm([0.56, -0.5, -0.36], BACK, 'fist'),
    legL: leg([0.04, 0.4, -0.56], [80, 6, 0]),
    legR: leg([0.02, 0.22, 0.46], [-16, 6, 0]),
    face: 'bold',
  }),
];
export const run = [...strides, ...strides.map(mirror)];

/** Fists on his hips: he is sure of himself, and gives nothing away. */
const waiting = pose({
  hips: [0.02, -0.025, 0],
  hipTurn: [0, 0, 3],
  spine: [-3, 0, -4],
  head: [0, 0, 2],
  armL: arm([0.14, -0.7, 0.1], [1, 0.1, -0.2], 'fist'),
  armR: arm([0.16, -0.7, 0.1], [1, 0.1, -0.2], 'fist'),
  legL: leg([0.1, 0, 0], [0, 16, 0]),
  legR: leg([0.16, 0, 0.04], [0, 22, 0]),
  face: 'bold',
});

/** From `from` at 0 to `to` at 1. */
const towards = (k: number) => (from: Tri, to: Tri) => from.map((v, i) => v + (to[i] - v) * k) as Tri;

/**
 * The tell, which a child reads on a figure the size of a thumb. Height: tall with both arms up, or crouched with the
 * arms down. Side: the whole body is a slanting line that points there. `side` is 1 for the screen's left and 0 for
 * the middle; `wound` grows to 1, but the first drawing already says everything.
 */
function highTell(side: number, wound: number): Pose {
  const by = towards(wound);
  const lean = side * (16 + 14 * wound);
  return pose({
    hips: [-0.16 * side * wound, -0.02 - 0.04 * side, 0],
    hipTurn: [-6 * wound, 0, lean * 0.7],
    spine: [-6 - 10 * wound, 0, lean * 0.4],
    head: [-6 - 4 * wound, -16 * side, lean * 0.5],
    squash: 1.04 + 0.05 * wound,
    armL: spread(by([0.72, 0.52, 0.1], [0.6 - 0.16 * side, 0.84, 0.16])),
    armR: spread(by([0.72, 0.56, 0.1], [0.58, 0.86, 0.16])),
    legL: leg(by([0.06 + 0.26 * side, 0.18, -0.36], [0.08 + 0.5 * side, 0.56, -0.5]), by([50, 10, 0], [100, 10, 0])),
    legR: leg([-0.06 * side, 0, 0.06], [0, 6 + 44 * side, 0], 0.1 + 0.4 * side),
    face: wound < 1 ? 'proud' : 'effort',
    gaze: [-0.9 * side, 0.8],
  });
}
function lowTell(side: number, wound: number): Pose {
  const by = towards(wound);
  const lean = side * (22 + 16 * wound);
  return pose({
    hips: [-0.2 * side * wound, -0.2 - 0.15 * wound, -0.1],
    hipTurn: [18 + 8 * wound - 8 * side, 0, lean * 0.7],
    spine: [18 + 10 * wound - 8 * side, 0, lean * 0.5],
    head: [-2, -16 * side, lean * 0.4],
    squash: 0.96 - 0.05 * wound,
    armL: arm(by([0.5 - 0.2 * side, -0.8, 0], [0.6 - 0.34 * side, -0.76, -0.1]), BACK, 'fist'),
    armR: side
      ? arm(by([0.86, -0.4, 0.26], [0.92, -0.16, 0.3]), UP, 'point')
      : arm(by([0.5, -0.8, 0], [0.6, -0.76, -0.1]), BACK, 'fist'),
    legL: leg(
      by([0.14 + 0.3 * side, 0.08, -0.44], [0.16 + 0.44 * side, 0.3, -0.66]),
      by([50, 10, 0], [84, 10, 0]),
      0.3,
    ),
    legR: leg([0.1, 0, 0.1], [0, 10 + 40 * side, 0], 0.4 + 0.4 * side),
    face: wound < 1 ? 'bold' : 'effort',
    gaze: [-0.9 * side, -0.6],
  });
}
const WOUND = [0.2, 0.65, 1];
/** Left, middle and right on the screen, first high and then low: approach, wind-up and peak of each. */
export const tells: Pose[][] = [highTell, lowTell].flatMap((tell) => {
  const left = WOUND.map((wound) => tell(1, wound));
  return [left, WOUND.map((wound) => tell(0, wound)), left.map(mirror)];
});

/** Standing, a low and a high wind-up, the strike, the follow-through and the landing. */
export const kick: Pose[] = [
  waiting,
  lowTell(0, 0.8),
  highTell(0, 0.8),
  pose({
    hips: [-0.08, -0.08, 0],
    hipTurn: [-16, -14, 16],
    spine: [24, 14, -2],
    head: [8, 0, -2],
    squash: 1.03,
    armL: spread([0.74, 0.3, -0.2]),
    armR: arm([0.7, -0.2, 0.3], DOWN, 'fist'),
    legL: leg([0.22, 0.66, 0.86], [-24, 10, 0]),
    legR: leg([0.16, 0, 0.06], [0, 14, 0], 0.3),
    face: 'effort',
  }),
  pose({
    hips: [-0.02, 0.07, 0.06],
    hipTurn: [-16, -30, 4],
    spine: [22, 34, -10],
    head: [-4, 0, 0],
    squash: 1.05,
    armL: spread([0.8, 0.5, -0.2]),
    armR: arm([0.6, -0.3, 0.4], DOWN, 'open'),
    legL: leg([-0.62, 0.8, 0.76], [-10, -20, 0], -0.2),
    legR: leg([0, 0.1, -0.06], [44, 10, 0]),
    face: 'wow',
  }),
  pose({
    hips: [0, -0.14, 0.1],
    hipTurn: [10, -8, -2],
    spine: [6, 6, 3],
    head: [-10, 0, 0],
    squash: 0.95,
    armL: arm([0.66, -0.5, 0.1], DOWN, 'open'),
    armR: arm([0.62, -0.44, 0.24], DOWN, 'open'),
    legL: leg([0.02, 0, 0.24], [0, 8, 0], 0.3),
    legR: leg([0.16, 0.08, -0.24], [40, 12, 0], 0.3),
    face: 'happy',
  }),
];

/** He rises with the arms and the back drawn like a bow, then nods the ball down. */
export const header: Pose[] = [
  pose({ head: [-18, 0, 0], gaze: [0, 0.9] }, strides[1]),
  pose({
    hips: [0, -0.26, 0],
    hipTurn: [18, 0, 0],
    spine: [10, 0, 0],
    head: [-24, 0, 0],
    squash: 0.92,
    armL: arm([0.5, -0.66, -0.46], BACK, 'fist'),
    armR: arm([0.54, -0.62, -0.46], BACK, 'fist'),
    legL: leg([0.12, 0, 0.04], [0, 16, 0], 0.5),
    legR: leg([0.12, 0, 0], [0, 16, 0], 0.5),
    face: 'bold',
    gaze: [0, 0.9],
  }),
  pose({
    hips: [0, 0.42, 0],
    hipTurn: [-6, 0, 3],
    spine: [-20, 0, 0],
    head: [-16, 0, 0],
    squash: 1.08,
    armL: arm([0.7, 0.4, 0.36], DOWN, 'fist'),
    armR: arm([0.72, 0.3, 0.4], DOWN, 'fist'),
    legL: air([0.1, 0.36, -0.4], [76, 8, 0], 0.3),
    legR: air([0.08, 0.1, -0.2], [60, 8, 0]),
    face: 'effort',
    gaze: [0, 0.9],
  }),
  pose({
    hips: [0, 0.56, 0],
    hipTurn: [8, 0, -2],
    spine: [24, 0, 0],
    head: [12, 0, 0],
    armL: arm([0.92, 0, -0.3], UP, 'fist'),
    armR: arm([0.92, 0.08, -0.26], UP, 'fist'),
    legL: air([0.26, 0.22, 0.26], [34, 14, 0], 0.5),
    legR: air([0.2, 0.16, 0.2], [38, 14, 0], 0.5),
    face: 'oof',
  }),
  pose({
    hips: [0, 0.32, 0],
    hipTurn: [6, 0, 0],
    spine: [12, 0, 3],
    head: [-2, 0, 0],
    squash: 1.03,
    armL: spread([0.9, -0.06, 0]),
    armR: spread([0.88, 0.1, 0]),
    legL: air([0.14, 0.06, 0.1], [40, 10, 0], 0.2),
    legR: air([0.14, 0.18, -0.1], [52, 10, 0], 0.2),
    face: 'wow',
  }),
  pose(
    { hips: [0, -0.22, 0], legL: leg([0.18, 0, 0.04], [0, 20, 0], 0.6), legR: leg([0.18, 0, 0], [0, 20, 0], 0.6) },
    kick[5],
  ),
];

/** A step over the ball, a dip to the other side, a wink. The game lifts the last drawing for a jump. */
export const fake: Pose[] = [
  pose({ legL: leg([-0.1, 0.3, 0.3], [10, -10, 0], -0.1), face: 'bold' }, kick[3]),
  pose({ legL: leg([0.44, 0.2, 0.2], [10, 30, 0], 0.7), hipTurn: [4, 10, 12], face: 'proud' }, kick[3]),
  { ...mirror(lowTell(0.5, 0.4)), face: 'wink' },
  { ...header[4], hips: [0, 0.04, 0], face: 'effort' },
];
