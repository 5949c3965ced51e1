// The keeper on his line. He dives to his own right: the same drawings serve the camera in front and the one behind.
import { mirror, type Pose, type Tri } from '../engine/skeleton';
import { air, arm, DOWN, leg, pose, UP } from './words';

/** An open glove that shows its palm to the kicker. */
const palm = (at: Tri, elbow: Tri = DOWN) => arm(at, elbow, 'open', [0, -65, 0]);
/** Both feet flat, this far out. */
const planted = (out: number) => ({
  legL: leg([out, 0, 0.02], [0, 24, 0], 0.6),
  legR: leg([out, 0, 0], [0, 24, 0], 0.6),
});
/** Six drawings of a movement that repeats; `sway` and `bob` run from -1 to 1, a quarter of a turn apart. */
const cycle = (draw: (sway: number, bob: number, i: number) => Pose) =>
  [0, 1, 2, 3, 4, 5].map((i) => draw(Math.sin((i * Math.PI) / 3), Math.cos((i * Math.PI) / 3), i));

export const idle = cycle((sway, bob) =>
  pose({
    hips: [0.035 * sway, -0.13 + 0.03 * bob, 0],
    hipTurn: [10, 0, 2 * sway],
    spine: [6, 0, -4 * sway],
    head: [-8, 0, 2 * sway],
    squash: 0.99 + 0.015 * bob,
    armL: palm([0.58, -0.06 + 0.08 * sway, 0.3]),
    armR: palm([0.58, -0.14 - 0.08 * sway, 0.32]),
    ...planted(0.2),
    face: 'bold',
  }),
);
const [ready] = idle;

// A side step: reach, land wide, draw the other foot in, gather.
const shuffle = (x: number, y: number, lean: number, left: Tri, right: Tri) =>
  pose(
    {
      hips: [x, y, 0],
      hipTurn: [10, 0, lean],
      spine: [6, 0, -lean / 2],
      armL: palm([0.58, -0.26 - y, 0.3]),
      armR: palm([0.64, lean / 50 - 0.1, 0.3]),
      legL: leg(left, [left[1] * 200, 22, 0], 0.5),
      legR: leg(right, [right[1] * 100, 26, 0], 0.5),
      gaze: [-0.5, 0],
    },
    ready,
  );
export const step = [
  shuffle(-0.08, -0.11, 7, [0.2, 0, 0], [0.42, 0.13, 0]),
  shuffle(-0.22, -0.19, 4, [0.2, 0.03, 0], [0.56, 0, 0]),
  shuffle(-0.36, -0.07, -2, [-0.2, 0.14, 0], [0.52, 0, 0]),
  shuffle(-0.24, -0.12, 1, [-0.08, 0, 0], [0.38, 0.03, 0]),
];

/** All his weight sinks onto the right leg, the arms swing the other way. */
const coil = (deep: number) =>
  pose({
    hips: [-0.22, -deep, 0],
    hipTurn: [14, 0, 10],
    spine: [10, 0, 10],
    head: [-10, -14, 0],
    squash: 0.92,
    armL: palm([0.6, -0.5, 0.3]),
    armR: palm([0.5, -0.3, 0.5]),
    legL: leg([0.26, 0, 0], [0, 24, 0], 0.3),
    legR: leg([0.36, 0, 0], [0, 34, 0], 0.9),
    face: 'effort',
    gaze: [-0.8, 0],
  });
/** In the air: where the hips are, how far he lies over, and how long he makes himself (0 to 1). */
const fly = (x: number, y: number, over: number, long: number, more: Partial<Pose> = {}) =>
  pose({
    hips: [-x, y, 0],
    tumble: [0, 0, over],
    spine: [-4, 0, 8 * long],
    head: [-6, -10, -16],
    squash: 1 + 0.11 * long,
    armL: palm([0.5 - 0.42 * long, 0.5 + 0.5 * long, 0.3], UP),
    armR: palm([0.6 - 0.36 * long, 0.5 + 0.52 * long, 0.22], UP),
    legL: air([0.3, 0.36 - 0.14 * long, -0.06], [46, 16, 0], 0.9),
    legR: air([0.02, 0.14 - 0.16 * long, -0.04], [62, 10, 0], 0.3),
    face: 'effort',
    gaze: [-0.6, 0.5],
    ...more,
  });
/** The right toe has not left the grass yet. */
const pushing = { legR: leg([0.36, 0.04, 0], [44, 30, 0], 0.4) };
/** The lower glove stays above the grass. */
const skimming = { spine: [-4, 0, -3] as Tri, armR: palm([0.14, 0.9, 0.4], UP) };
/** The hip hits the ground and the legs whip up. */
const thud = (x: number) =>
  fly(x, -0.8, 80, 0.6, {
    squash: 0.93,
    spine: [0, 0, -8],
    armR: palm([0.1, 0.8, 0.6], UP),
    legL: air([0.56, 0.26, 0], [40, 10, 0], 0.6),
    legR: air([-0.26, 0.12, 0.1], [50, 10, 0]),
    face: 'oof',
  });
/** On his side, propped up, looking where the ball went. */
const lying = (x: number, face: string) =>
  pose({
    hips: [-x, -0.85, 0],
    tumble: [0, 0, 82],
    spine: [4, 0, -26],
    head: [0, 0, -30],
    armL: palm([0.36, -0.74, 0.3], UP),
    armR: palm([0.5, 0.56, 0.4]),
    legL: air([0.12, 0.36, 0.16], [30, 10, 0], 1),
    legR: air([-0.04, 0.14, 0.1], [44, 10, 0]),
    face,
  });

// The ball reaches the line between drawings 4 and 5: there he is at full stretch.
export const diveHigh = [
  ready,
  coil(0.28),
  fly(0.56, -0.02, 26, 0.3, pushing),
  fly(0.96, 0.42, 42, 0.8),
  fly(1.34, 0.68, 52, 1),
  fly(1.7, 0.66, 66, 1),
  fly(2.1, 0.34, 82, 0.85, { face: 'wow' }),
  fly(2.48, -0.24, 88, 0.7, { ...skimming, face: 'wow' }),
  thud(2.8),
  lying(3, 'wow'),
];
export const diveLow = [
  ready,
  coil(0.36),
  fly(0.56, -0.3, 38, 0.3, pushing),
  fly(0.96, -0.32, 62, 0.8),
  fly(1.34, -0.4, 78, 1),
  fly(1.72, -0.5, 80, 1),
  fly(2.1, -0.64, 80, 0.9, skimming),
  thud(2.5),
  pose({ spine: [4, 0, -18], head: [0, 0, -14], armR: palm([0.36, 0.7, 0.4]) }, lying(2.84, 'oof')),
  lying(3.06, 'wow'),
];

// The games draw the ball themselves: he reaches for it, gives with it and hugs it.
const hug = (sink: number, face: string, apart = -0.06) =>
  pose({
    hips: [0, -0.05 - sink, 0],
    hipTurn: [40 * sink, 0, 0],
    spine: [50 * sink - 4, 0, 2],
    head: [20 * sink - 4, 0, -4],
    squash: 1.02 - 0.45 * sink,
    armL: arm([apart, -0.2, 0.66], [1, -0.6, 0], 'open'),
    armR: arm([apart, -0.34, 0.62], [1, -0.6, 0], 'open'),
    ...planted(0.16),
    face,
  });
export const hold = [
  pose({ armL: palm([0.24, 0.06, 0.8]), armR: palm([0.24, 0, 0.8]), face: 'wow' }, hug(0.04, 'wow')),
  hug(0.17, 'oof', 0.04),
  hug(0.09, 'happy'),
  hug(0, 'proud'),
];

// The four characters: a child should know whom he faces before he has read the name.

/** Low, paws out, prowling from foot to foot. */
export const cat = cycle((sway, bob) =>
  pose({
    hips: [0.2 * sway, -0.3 + 0.03 * bob * bob, 0],
    hipTurn: [20, 0, 5 * sway],
    spine: [12, 0, -4 * sway],
    head: [-14, 0, -7 * sway],
    squash: 0.96,
    armL: palm([0.62, -0.3 + 0.26 * sway, 0.24], [1, 0.3, -0.6]),
    armR: palm([0.62, -0.3 - 0.26 * sway, 0.24], [1, 0.3, -0.6]),
    ...planted(0.34),
    face: 'bold',
    gaze: [-0.5 * sway, 0],
  }),
);

/** As wide as he can make himself; only his breath moves. */
export const rock = cycle((sway, bob) =>
  pose({
    hips: [0, -0.12 + 0.015 * bob, 0],
    spine: [-4 - 2 * bob, 0, 0],
    head: [4, 0, sway],
    squash: 0.97 + 0.02 * bob,
    armL: palm([0.74, 0.46 + 0.04 * bob, 0.1], [1, -0.8, 0]),
    armR: palm([0.76, 0.42 + 0.04 * bob, 0.1], [1, -0.8, 0]),
    ...planted(0.36),
    face: 'effort',
  }),
);

/** He rolls to one side and offers the other corner with a wink. */
const lure = (far: number, face: string) =>
  pose({
    hips: [0.18 * far, -0.1, 0],
    hipTurn: [4, 0, 6 * far],
    spine: [0, 0, -26 * far],
    head: [-4, -8 * far, -8 * far],
    armL: palm([0.5, 0.1 + 0.4 * far, 0.3]),
    armR: arm([0.7 + 0.2 * far, -0.3 - 0.2 * far, 0.2], DOWN, far > 0.9 ? 'point' : 'open'),
    legL: leg([0.2, 0, 0], [0, 24, 0], 0.6),
    legR: leg([0.22, 0.04 * far, 0], [-20 * far, 34, 0], 0.3),
    face,
    gaze: [-0.7 * far, 0],
  });
const lures = [lure(0.4, 'proud'), lure(1, 'wink'), lure(0.7, 'happy')];
export const trick = [...lures, ...lures.map(mirror)];

/** A spring: down, up with the arms, down. */
export const jumper = cycle((sway, bob) => {
  const lift = Math.max(0, -0.16 * bob);
  const foot = leg([0.12, lift, 0], [lift * 260, 16, 0], 0.4);
  return pose({
    hips: [0, -0.04 - 0.19 * bob, 0],
    hipTurn: [6 + 6 * bob, 0, 0],
    head: [-6, 0, 3 * sway],
    squash: 1 - 0.06 * bob,
    armL: palm([0.66, 0.14 - 0.44 * bob + 0.1 * sway, 0.2]),
    armR: palm([0.68, 0.08 - 0.44 * bob + 0.1 * sway, 0.2]),
    legL: foot,
    legR: foot,
    face: bob < 0 ? 'happy' : 'bold',
  });
});
