// At the wall. The can is in the right hand in every drawing.
import type { Pose, Tri } from '../engine/skeleton';
import { air, arm, BACK, DOWN, leg, pose, UP } from './words';

export interface Stance {
  pose: Pose;
  /** How the can is tilted: degrees forwards, and outwards. */
  can: [forward: number, out: number];
  /** Degrees by which the figure is turned to its left: to the right on the screen. */
  turn: number;
  /** Where hair and cape trail to. */
  wind?: Tri;
  /** A heart in the air: size, and its place from the chest (to the left, up). */
  heart?: [size: number, left: number, up: number];
}
type Extras = Partial<Omit<Stance, 'pose'>>;
const stance = (differs: Partial<Pose>, extras: Extras = {}, from?: Pose): Stance => ({
  pose: pose(differs, from),
  can: [0, 8],
  turn: 12,
  ...extras,
});

const carry = (at: Tri, elbow: Tri = DOWN) => arm(at, elbow, 'fist');
const behindBack = arm([-0.05, -0.62, -0.52], [1, 0, -0.4], 'fist');
const onHip = arm([0.3, -0.66, 0.2], [1, 0.1, -0.25], 'fist');
const apart = { legL: leg([0.14, 0, 0.02], [0, 18, 0], 0.3), legR: leg([0.12, 0, -0.02], [0, 16, 0], 0.3) };

// ---------------------------------------------------------------- shaking
/** `high` from -1 to 1: the whole body takes part, the knees against the can. */
const shaking = (high: number, tilt: number, face: string): Stance =>
  stance(
    {
      ...apart,
      hips: [0.03, -0.07 + 0.035 * high, 0],
      hipTurn: [0, 0, 3],
      spine: [3 - 3 * high, 0, -6 - 3 * high],
      head: [0, -14, -3 - 3 * high],
      armR: carry([0.72, -0.2 + 0.36 * high, 0.5]),
      armL: behindBack,
      squash: 1 + 0.04 * high,
      face,
      gaze: [-0.7, 0.3 * high],
    },
    { can: [0, 12 + tilt], wind: [0, -0.035 * high, 0] },
  );
const shake = [
  shaking(1, -8, 'happy'),
  shaking(0, 16, 'happy'),
  shaking(-1, 30, 'proud'),
  shaking(0.8, -2, 'happy'),
  shaking(-0.2, 20, 'happy'),
  shaking(-0.9, 12, 'proud'),
];

// ---------------------------------------------------------------- spraying
/** Seen from behind, on tiptoe; the hand is `out` and `up` from the crossing of its figure of eight. */
const spraying = (out: number, up: number): Stance =>
  stance(
    {
      hips: [-0.04 - 0.03 * out, -0.01 + 0.012 * up, 0.03],
      hipTurn: [0, 0, 3],
      spine: [-4, -4 * out, -6 + 3 * out],
      head: [-8 - 2 * up, -34 - 4 * out, 2],
      armR: carry([0.8 + 0.08 * out, 0.56 + 0.1 * up, 0.5 - 0.06 * out], [1, -0.7, -0.2]),
      armL: arm([0.1, -0.5, 0.6], DOWN, 'fist'),
      legL: leg([0.16, 0.06, -0.16], [34, 10, 0]),
      legR: leg([0.08, 0, 0.06], [6, 14, 0]),
      squash: 1.04,
      face: 'bold',
      gaze: [-0.5, 0.6],
    },
    { turn: 146, can: [4, 4 + 7 * out], wind: [0.02 * out, -0.01 * up, 0] },
  );
const crossing = spraying(0, 0);
const spray = [1, -1].flatMap((side) => [
  crossing,
  spraying(0.7 * side, 1),
  spraying(side, 0),
  spraying(0.7 * side, -1),
]);

// ---------------------------------------------------------------- the signature pose
/** The can held high like a cup, one heel put forward; `over` is how far the pose still overshoots. */
const struck = (over: number, face: string): Stance =>
  stance(
    {
      hips: [-0.07, -0.03 + 0.03 * over, 0],
      hipTurn: [0, 0, -6],
      spine: [-4 - 3 * over, 0, -2 - 4 * over],
      head: [-4, 2, -8 - 2 * over],
      armR: carry([0.76, 0.76 + 0.1 * over, 0.3], UP),
      armL: onHip,
      legR: leg([0.02, 0, 0], [0, 16, 0]),
      legL: leg([0.26, 0.02, 0.12], [-24, 30, 0], 0.4),
      squash: 1.01 + 0.06 * over,
      face,
    },
    { can: [0, 12 - 10 * over], wind: [0, 0.04 * over, 0] },
  );
const tag = [
  stance(
    {
      ...apart,
      hips: [0.04, -0.2, 0],
      spine: [14, 26, 4],
      head: [0, -10, 0],
      armR: carry([-0.2, -0.5, 0.7], [1, -0.4, 0]),
      armL: arm([0.7, -0.5, -0.1], BACK, 'open'),
      squash: 0.92,
      face: 'bold',
    },
    { can: [10, -40] },
  ),
  stance(
    {
      ...apart,
      hips: [-0.03, 0.02, 0],
      spine: [-4, -8, -4],
      head: [-6, -6, -4],
      armR: carry([0.84, 0.14, 0.46]),
      armL: arm([0.66, -0.56, 0.14], BACK, 'open'),
      squash: 1.08,
      face: 'joy',
    },
    { can: [0, 36], wind: [0.03, -0.05, 0] },
  ),
  struck(1, 'wink'),
  struck(0.3, 'wink'),
  struck(-0.4, 'wink'),
  struck(-0.2, 'joy'),
  struck(0.1, 'happy'),
  struck(0, 'happy'),
];

export const spraySheet: Stance[] = [...shake, ...spray, ...tag];

// ---------------------------------------------------------------- bows
const upright = stance(
  { armR: carry([0.56, -0.7, 0.26]), armL: arm([0.42, -0.84, 0.12]), head: [0, 0, -3], face: 'happy' },
  { can: [6, 26] },
);

/** Turned aside, or the hall would see nothing but the top of the head. The can sweeps out behind like a hat. */
const bowing = (deep: number, face: string): Stance =>
  stance(
    {
      hips: [0, -0.04 - 0.1 * deep, -0.14 * deep],
      hipTurn: [30 * deep, 0, 0],
      spine: [38 * deep, 0, 0],
      head: [22 * deep, -12, 0],
      armR: carry([0.8, -0.4, 0.3 - 0.7 * deep]),
      armL: behindBack,
      legL: leg([0.04, 0, 0.1 + 0.12 * deep], [-16 * deep, 14, 0]),
      legR: leg([0.04, 0, -0.08 - 0.1 * deep], [0, 20, 0], 0.3),
      face,
    },
    { turn: 22 + 24 * Math.max(0, deep), can: [-24 * deep, 22], wind: [0, 0.03 * deep, 0] },
  );
const deepest = bowing(1, 'blink');

const hearted = (size: number, sway: number, face: string): Stance =>
  stance(
    {
      hips: [0.03 * sway, -0.05, 0],
      spine: [-2, 0, 3 * sway],
      head: [-5, 0, -8 * sway],
      armR: carry([0.24, -0.54, 0.7], [1, -0.6, -0.1]),
      armL: arm([0.16, -0.56, 0.72], [1, -0.5, -0.2], 'flat'),
      legL: leg([0.05, 0.03 * Math.abs(sway), -0.06], [20 * Math.abs(sway), -6, 0], -0.1),
      face,
    },
    { turn: 4, can: [0, 22], heart: [size, -0.01, 0.01] },
  );
/** The heart has left the hands and rises beside the head. */
const openArms = (wide: number, face: string, heart: Stance['heart']): Stance =>
  stance(
    {
      ...apart,
      hips: [0.05, -0.04, 0],
      spine: [-6, 0, 3],
      head: [-6, 6, 6],
      armR: carry([0.9 * wide, 0.16, 0.34]),
      armL: arm([0.88 * wide, -0.3, 0.3], DOWN, 'open', [0, 0, 20]),
      squash: 1.04,
      face,
    },
    { turn: 4, can: [0, 20], heart },
  );

const crouch = (deep: number, face: string, wind: Tri): Stance =>
  stance(
    {
      ...apart,
      hips: [0, -0.34 * deep, -0.1],
      hipTurn: [14, 0, 0],
      spine: [16, 0, 0],
      head: [-10, 0, 0],
      armR: carry([0.62, -0.56, -0.4], BACK),
      armL: arm([0.36, -0.62, -0.6], BACK, 'fist'),
      squash: 0.9,
      face,
    },
    { can: [10, 40], wind },
  );
/** A star in the air: `high` in leg lengths, `wide` from 0 to 1, `rising` tells the hair which way to trail. */
const star = (high: number, wide: number, rising: number, face: string): Stance => {
  const a = 0.08 + 0.72 * wide;
  const ray = air([Math.sin(a), 0.985 - Math.cos(a), 0], [36, 40 * wide + 8, 0], 0.3);
  return stance(
    {
      hips: [0, high, 0],
      spine: [-6, 0, -2],
      head: [-8, 0, 3],
      armR: carry([0.66 + 0.2 * wide, 0.86 - 0.24 * wide, 0.24], UP),
      armL: arm([0.62 + 0.24 * wide, 0.9 - 0.24 * wide, 0.24], UP, 'open'),
      legL: ray,
      legR: ray,
      squash: 1.1 - 0.08 * wide,
      face,
    },
    { turn: 6, can: [0, 14 + 22 * wide], wind: [0, -0.07 * rising, -0.02] },
  );
};
const tiptoe = leg([0.04, 0.08, 0], [40, 8, 0]);

/** On one toe with the arms out; hair and cape fly outwards. */
const spinning = (turn: number, i: number): Stance =>
  stance(
    {
      hips: [0, 0.04 + 0.02 * Math.sin((i * Math.PI) / 4), 0],
      spine: [-5, 0, -4],
      head: [-6, i < 3 ? -16 : i > 5 ? 22 : 0, -5],
      armR: carry([0.84, 0.26, 0.2]),
      armL: arm([0.84, -0.2, 0.1], DOWN, 'open'),
      legL: leg([-0.08, 0.07, 0], [36, 10, 0]),
      legR: air([0.06, 0.42, -0.2], [60, 20, 0], 0.9),
      squash: 1.04,
      face: i % 7 ? 'joy' : 'happy',
    },
    { turn, can: [0, 26], wind: [-0.04, 0.05, -0.03] },
  );

/** `side` from -1 to 1: arms, head and hips sway against each other. */
const waving = (side: number): Stance =>
  stance(
    {
      ...apart,
      hips: [-0.13 * side, -0.07 + 0.03 * Math.abs(side), 0],
      hipTurn: [0, 0, -3 * side],
      spine: [-3, 0, -15 * side],
      head: [-6, 0, -6 * side],
      armR: carry([0.62 - 0.1 * side, 0.9, 0.26], UP),
      armL: arm([0.66 + 0.14 * side, 0.92, 0.26], UP, 'open', [0, 0, -16 * side]),
      squash: 1.04,
      face: Math.abs(side) === 1 ? 'joy' : 'happy',
    },
    { turn: 4, can: [0, 4 - 8 * side], wind: [-0.04 * side, 0, 0] },
  );
const [middle, left, right] = [waving(0), waving(0.65), waving(-0.65)];

export const wallBows = {
  bow: [upright, bowing(-0.12, 'joy'), bowing(0.55, 'blink'), deepest, deepest, bowing(0.16, 'joy')],
  heart: [
    upright,
    { ...hearted(0, 0, 'smile'), heart: undefined },
    hearted(0.8, 0.3, 'happy'),
    hearted(1.45, 0.8, 'joy'),
    hearted(1.2, 1, 'joy'),
    hearted(1.35, 0.6, 'wink'),
    openArms(0.8, 'joy', [1.3, 0.2, 0.02]),
    openArms(0.96, 'happy', [1.2, 0.44, 0.22]),
  ],
  jump: [
    crouch(1, 'bold', [0, 0.03, 0]),
    stance({ hips: [0, 0.06, 0], legL: tiptoe, legR: tiptoe }, { wind: [0, -0.08, 0] }, star(0, 0, 1, 'happy').pose),
    star(0.6, 0.5, 1, 'happy'),
    star(0.9, 1, 0, 'joy'),
    star(0.78, 0.85, -0.8, 'joy'),
    star(0.52, 0.4, -1.2, 'wow'),
    stance(
      { armR: carry([0.84, -0.2, 0.4]), armL: arm([0.84, -0.3, 0.4], DOWN, 'open') },
      { can: [0, 24], wind: [0, 0.04, 0] },
      crouch(0.85, 'joy', [0, 0, 0]).pose,
    ),
    stance({
      ...apart,
      armR: carry([0.8, 0.06, 0.4]),
      armL: onHip,
      spine: [-5, 0, -3],
      head: [-4, 0, -6],
      face: 'proud',
    }),
  ],
  spin: [0, 52, 108, 150, 184, 216, 252, 308].map(spinning),
  wave: [middle, left, waving(1), left, middle, right, waving(-1), right],
} satisfies Record<string, Stance[]>;
