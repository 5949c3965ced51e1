// On the trapeze and in the air. The figure looks to the right; the bar lies across, over its head.
import type { Arm, Grip, Leg, Pose, Tri } from '../engine/skeleton';
import { air, arm, BACK, DOWN, leg, pose, UP } from './words';

/** A drawing, and where hair and cloth trail to. */
export interface Beat {
  pose: Pose;
  wind: Tri;
  /** Size of a heart in the right hand. */
  heart?: number;
  /** Degrees by which the figure is turned further into profile. */
  turn?: number;
  /** Degrees by which the whole drawing has gone round the bar. */
  roll?: number;
}
export const beat = (differs: Partial<Pose>, wind: Tri = [0, 0, 0]): Beat => ({
  pose: pose({ hips: [0, 2, 0], ...differs }),
  wind,
});

/** A hand on the bar: how far from its middle, how high over the hips, how far ahead. */
export const hold = (out = 0.15, up = 1.2, ahead = 0, grip: Grip = 'fist'): Arm => ({
  ...arm([0, 1, 0], [1, -0.1, -0.4], grip),
  hold: [out, up, ahead],
});
const both = (up?: number, ahead?: number, out?: number, grip?: Grip) => ({
  armL: hold(out, up, ahead, grip),
  armR: hold(out, up, ahead, grip),
});
/** Toes pointed, as every acrobat does. */
export const point = (at: Tri, knee = 0.08, toe = 62): Leg => air(at, [toe, 0, 0], knee);

// ---------------------------------------------------------------- hanging
/** Also the hero who stands on the platform with the bar in hand: flat feet. */
const still = beat({
  ...both(),
  hipTurn: [2, 0, 0],
  spine: [-4, 0, 0],
  head: [-8, -6, 0],
  squash: 1.04,
  legL: air([0.04, 0.03, 0.07], [-2, 12, 0], 0.1),
  legR: air([0.04, 0.03, -0.03], [-2, 12, 0], 0.1),
  face: 'smile',
  gaze: [0.3, 0.3],
});
/** The front turning point: hips open, legs shoot forward and up, hair is left behind. */
const front = beat(
  {
    ...both(1.17, -0.12),
    hipTurn: [-34, 0, 0],
    spine: [20, 0, 0],
    head: [-6, -6, 0],
    squash: 1.04,
    legL: point([0.0, 0.14, 0.46]),
    legR: point([0.02, 0.06, 0.3]),
    face: 'joy',
  },
  [0, 0.02, -0.07],
);
/** The back turning point: chest out, legs folded behind, eyes on the way ahead. */
const back = beat(
  {
    ...both(1.17, 0.1),
    hipTurn: [22, 0, 0],
    spine: [-20, 0, 0],
    head: [-4, -6, 0],
    squash: 1.05,
    legL: point([0.02, 0.2, -0.42], 0.1, 70),
    legR: point([0.02, 0.12, -0.28], 0.1, 70),
    face: 'bold',
    gaze: [0.4, 0.2],
  },
  [0, 0.02, 0.06],
);
/** Between the back and the bottom: the legs still hang behind. */
const sinking = beat(
  {
    ...both(1.19, 0.05),
    hipTurn: [12, 0, 0],
    spine: [-12, 0, 0],
    head: [-6, -6, 0],
    squash: 1.07,
    legL: point([0.0, 0.1, -0.26], 0.1, 66),
    legR: point([0.0, 0.05, -0.14], 0.1, 66),
    face: 'smile',
  },
  [0, -0.01, -0.03],
);
/** Through the bottom: the whole weight hangs long, the legs begin to sweep. */
const through = beat(
  {
    ...both(1.22, -0.04),
    hipTurn: [-8, 0, 0],
    spine: [4, 0, 0],
    head: [-8, -6, 0],
    squash: 1.1,
    legL: point([0.0, 0.0, 0.14]),
    legR: point([0.0, 0.0, 0.04]),
    face: 'happy',
  },
  [0, -0.02, -0.06],
);

// ---------------------------------------------------------------- in the air
const onShin = arm([0.26, -0.42, 0.8], [1, -0.4, -0.3], 'fist');
const closing = beat({
  hipTurn: [10, 0, 0],
  spine: [26, 0, 0],
  head: [12, 0, 0],
  legL: point([0.02, 0.5, 0.4], 0.1, 30),
  legR: point([0.02, 0.42, 0.46], 0.1, 30),
  armL: arm([0.2, 0.1, 0.8], DOWN, 'open'),
  armR: arm([0.2, 0.0, 0.8], DOWN, 'open'),
  face: 'bold',
});
/** Small as a ball: knees at the chest, hands round the shins, the face to the hall. `turned` in degrees, forwards. */
const tucked = (turned: number): Beat => {
  const a = (turned * Math.PI) / 180;
  const drawn = beat(
    {
      tumble: [turned, 0, 0],
      hipTurn: [8, 0, 0],
      spine: [38, 0, 0],
      head: [0, -34, 0],
      squash: 0.94,
      legL: point([0.05, 0.74, 0.36], 0.2, 40),
      legR: point([0.05, 0.7, 0.4], 0.2, 40),
      armL: onShin,
      armR: onShin,
      face: 'joy',
    },
    // Loose things trail against the turn.
    [0, 0.07 * Math.sin(a), -0.07 * Math.cos(a)],
  );
  return { ...drawn, turn: 20 };
};
const opening = beat({
  hipTurn: [6, 0, 0],
  spine: [4, 0, 0],
  head: [-8, 0, 0],
  squash: 1.03,
  legL: point([0.02, 0.3, 0.2]),
  legR: point([0.02, 0.2, 0.1]),
  armL: arm([0.4, 0.4, 0.8], UP, 'open'),
  armR: arm([0.4, 0.3, 0.8], UP, 'open'),
  face: 'wow',
});
/** Just off the bar: one long line from the toes to the fingertips. */
const stretched = beat(
  {
    hipTurn: [-6, 0, 0],
    spine: [-10, 0, 0],
    head: [-10, 0, 0],
    squash: 1.1,
    legL: point([0.0, 0.02, -0.2], 0.05, 74),
    legR: point([0.0, 0.05, -0.08], 0.05, 74),
    ...both(1.26, 0.02, 0.24, 'open'),
    face: 'happy',
  },
  [0, -0.04, -0.06],
);

// ---------------------------------------------------------------- the catch
const reaching = beat(
  {
    ...both(1.26, 0.1, 0.17, 'open'),
    hipTurn: [4, 0, 0],
    spine: [-8, 0, 0],
    head: [-14, -4, 0],
    squash: 1.08,
    legL: point([0.0, 0.12, -0.3]),
    legR: point([0.0, 0.2, -0.16]),
    face: 'wow',
    gaze: [0.4, 0.7],
  },
  [0, -0.02, -0.07],
);
const almost = beat(
  {
    ...both(1.28, 0.05, 0.16, 'open'),
    hipTurn: [-4, 0, 0],
    spine: [-4, 0, 0],
    head: [-14, -4, 0],
    squash: 1.1,
    legL: point([0.0, 0.08, -0.1]),
    legR: point([0.0, 0.14, 0.04]),
    face: 'happy',
    gaze: [0.4, 0.7],
  },
  [0, -0.03, -0.05],
);
/** The weight arrives: arms long, knees up, eyes shut with joy. */
const caught = beat(
  {
    ...both(1.26, 0),
    hipTurn: [-16, 0, 0],
    spine: [10, 0, 0],
    head: [0, -6, 0],
    squash: 1.12,
    legL: point([0.02, 0.26, 0.36], 0.1, 50),
    legR: point([0.02, 0.16, 0.28], 0.1, 50),
    face: 'joy',
  },
  [0, 0.09, -0.02],
);
const holding = beat(
  {
    ...both(1.2, 0),
    hipTurn: [-10, 0, 0],
    spine: [6, 0, 0],
    head: [-2, -8, 0],
    squash: 1.04,
    legL: point([0.02, 0.14, 0.24], 0.1, 56),
    legR: point([0.02, 0.04, 0.12], 0.1, 56),
    face: 'happy',
  },
  [0, 0.04, 0.02],
);

// ---------------------------------------------------------------- the net
const falling = beat(
  {
    hipTurn: [-14, 0, 6],
    spine: [-6, 0, -6],
    head: [-4, 0, 0],
    legL: air([0.16, 0.42, 0.34], [20, 0, 0], 0.3),
    legR: air([0.2, 0.24, 0.1], [30, 0, 0], 0.3),
    armL: hold(0.6, 0.84, 0.1, 'open'),
    armR: hold(0.66, 0.62, -0.12, 'open'),
    face: 'wow',
  },
  [0, 0.12, 0],
);
/** Face, hands and knees first, his bottom up: `flat` is how deep he sinks in. The net lies two leg lengths high. */
const pressed = (flat: number): Beat => ({
  wind: [0, 0.08 - 0.14 * flat, -0.03],
  pose: pose({
    hips: [0, 1.52 - 0.1 * flat, -0.1],
    hipTurn: [78 + 8 * flat, 0, 0],
    spine: [-6, 0, 0],
    head: [-26, 0, 0],
    squash: 1 - 0.06 * flat,
    legL: leg([0.2 + 0.1 * flat, 2.03, -0.5], [70, 10, 0], 0.4),
    legR: leg([0.24 + 0.1 * flat, 2.03, -0.42], [70, 10, 0], 0.4),
    armL: arm([0.5, 0.5, 0.66], UP, 'open', [-40, 0, 0]),
    armR: arm([0.56, 0.4, 0.66], UP, 'open', [-40, 0, 0]),
    face: flat ? 'oof' : 'wow',
  }),
});
const rebounding = beat(
  {
    tumble: [20, 0, 0],
    hipTurn: [0, 0, 0],
    spine: [-16, 0, 0],
    head: [-10, 0, 0],
    squash: 1.1,
    legL: point([0.14, 0.1, -0.2]),
    legR: point([0.1, 0.04, -0.1]),
    armL: arm([0.5, -0.6, -0.4], BACK, 'open'),
    armR: arm([0.5, -0.6, -0.4], BACK, 'open'),
    face: 'wow',
  },
  [0, -0.05, -0.02],
);
const floating = beat(
  {
    hipTurn: [0, 0, -4],
    spine: [-4, 0, 4],
    head: [-4, 0, 4],
    legL: air([0.16, 0.44, 0.2], [40, 0, 0], 0.4),
    legR: air([0.1, 0.26, -0.1], [50, 0, 0], 0.3),
    armL: arm([0.9, 0.3, 0.1], UP, 'open'),
    armR: hold(0.68, 0.5, -0.1, 'open'),
    face: 'joy',
  },
  [0, 0.02, 0],
);
const landing = beat(
  {
    hipTurn: [12, 0, 0],
    spine: [8, 0, 0],
    head: [0, 0, 0],
    legL: air([0.06, 0.2, 0.24], [-6, 8, 0], 0.3),
    legR: air([0.06, 0.14, 0.12], [-6, 8, 0], 0.3),
    armL: arm([0.76, 0.1, 0.4], UP, 'open'),
    armR: arm([0.8, 0.0, 0.3], UP, 'open'),
    face: 'happy',
  },
  [0, 0.08, 0],
);

const tuck = tucked(0);
export const trapeze: Beat[] = [
  still,
  front,
  back,
  closing,
  tuck,
  tuck,
  opening,
  stretched,
  reaching,
  holding,
  falling,
  pressed(0),
  pressed(1),
  rebounding,
  floating,
  landing,
];
export const trapeze2: Beat[] = [
  back,
  sinking,
  through,
  front,
  through,
  sinking,
  tuck,
  ...[45, 90, 135, 180, 225, 270, 315].map((a) => tucked(a)),
  reaching,
  almost,
  caught,
  holding,
];

// ---------------------------------------------------------------- the catcher
/** He hangs by his knees, the back arched, the head raised: he sees who flies to him, and she sees his face. */
const byTheKnees = (differs: Partial<Pose>, wind: Tri): Beat =>
  beat(
    {
      tumble: [130, 0, 0],
      hipTurn: [38, 0, 0],
      spine: [-40, 0, 0],
      squash: 1.1,
      legL: air([0.04, 0.62, -0.56], [70, 0, 0], 0.05),
      legR: air([0.04, 0.48, -0.54], [70, 0, 0], 0.05),
      ...differs,
    },
    wind,
  );
export const catcher: Beat[] = [
  byTheKnees(
    {
      head: [-34, 124, -118],
      armL: arm([0.06, 0.42, 0.9], BACK, 'open'),
      armR: arm([0.0, 0.66, 0.74], BACK, 'open'),
      face: 'happy',
      gaze: [-0.3, -0.3],
    },
    [0, 0.02, -0.02],
  ),
  byTheKnees(
    {
      head: [-32, 116, -107],
      armL: arm([-0.14, 0.56, 0.92], BACK, 'fist'),
      armR: arm([-0.14, 0.56, 0.92], BACK, 'fist'),
      face: 'joy',
    },
    [0, -0.04, 0],
  ),
];
