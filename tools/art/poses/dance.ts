// The stage dance. The right hand may hold a microphone in the game: it is mostly a fist, with the forearm up.
// A hand told with a negative `out` is meant for the middle of the body (see `fitted` in stage/dance.ts).
import { mirror, type Pose, type Tri } from '../engine/skeleton';
import { air, arm, BACK, DOWN, leg, pose, UP } from './words';

/** One drawing. The same step in two places of a sheet is one picture. */
export interface Step {
  pose: Pose;
  /** Degrees by which the figure is turned to its left: to the right on the screen. */
  turn?: number;
  /** Where hair and cape trail to. */
  wind?: Tri;
  /** Sparks fly from between the hands. */
  clap?: boolean;
  /** A heart before the hands: its size, and how far it has left them (to the left, up). */
  heart?: [size: number, left: number, up: number];
  /** The microphone is part of the picture. */
  mic?: boolean;
}
export const step = (differs: Partial<Pose>, more: Omit<Step, 'pose'> = {}): Step => ({ pose: pose(differs), ...more });

export const OUT: Tri = [1, -0.7, -0.1];
export const onHip = arm([0.26, -0.66, 0.2], [1, 0.1, -0.35], 'fist');
export const apart = { legL: leg([0.12, 0, 0.02], [0, 16, 0], 0.3), legR: leg([0.12, 0, -0.02], [0, 16, 0], 0.3) };
/** A foot that only touches the floor with its toe. */
export const tap = (out: number, heel = 1) => leg([out, 0.03 * heel, 0.02], [26 * heel, 18, 0], 0.2);

/** Between the moves: it ends the jump, and begins the final pose and the bow. */
export const ready = step({
  hips: [0, -0.04, 0],
  spine: [-2, 0, 2],
  head: [-2, 0, -4],
  armR: arm([0.3, -0.36, 0.5], DOWN, 'fist'),
  armL: arm([0.4, -0.8, 0.16]),
  face: 'happy',
});

// ---------------------------------------------------------------- waiting for the beat
/** `side` from -1 to 1: the knees give on the beat, in the middle, and the hips swing out between the beats. */
function grooving(side: number, face: string): Step {
  const far = Math.abs(side);
  return step(
    {
      hips: [0.14 * side, -0.1 + 0.08 * far, 0],
      hipTurn: [0, 8 * side, 8 * side],
      spine: [2 - 4 * far, -16 * side, -11 * side],
      head: [3 - 6 * far, 4 * side, -8 * side],
      armR: arm([0.36 - 0.12 * side, -0.24 - 0.16 * side, 0.5], DOWN, 'fist'),
      armL: arm([0.44 + 0.1 * side, -0.4 + 0.26 * side, 0.44], DOWN, side > 0.7 ? 'open' : 'fist'),
      legL: tap(0.1, Math.max(0, -side) * 0.8),
      legR: tap(0.1, Math.max(0, side) * 0.8),
      squash: 0.98 + 0.03 * far,
      face,
    },
    { wind: [-0.022 * side, 0.012 - 0.02 * far, 0] },
  );
}
const [down, left, right] = [grooving(0, 'happy'), grooving(0.62, 'happy'), grooving(-0.62, 'happy')];
const idle = [down, left, grooving(1, 'happy'), left, down, right, grooving(-1, 'happy'), right];

// ---------------------------------------------------------------- step and clap
/** The weight goes to `side`; the hands are `open` from 0, palm on palm, to 1, and lifted by `high`. */
function stepping(side: number, low: number, open: number, high: number, face: string, other: Pose['legL']): Step {
  const hand = (lift: number) =>
    open
      ? arm([-0.1 + 0.62 * open, -0.24 + high + lift, 0.66 - 0.24 * open], DOWN, 'open')
      : arm([-0.24, -0.2 + high, 0.66], OUT, 'flat', [0, 0, 0]);
  const standing = leg([0.16 * Math.abs(side), 0, 0], [0, 18, 0], 0.35);
  return step(
    {
      hips: [0.2 * side, -0.03 - 0.17 * low, 0],
      hipTurn: [3 * low, 8 * side, 5 * side],
      spine: [4 * low - 2, open ? 0 : 14 * side, -11 * side],
      head: [2 * low - 3, open ? 0 : -10 * side, open ? -2 * side : 10 * side],
      armL: hand(0.1 * side),
      armR: hand(-0.1 * side),
      legL: side > 0 ? standing : other,
      legR: side > 0 ? other : standing,
      squash: 1.03 - 0.08 * low,
      face,
    },
    { clap: !open, wind: [-0.03 * side, 0.04 * low - 0.02, 0] },
  );
}
const knee = leg([0.14, 0.26, 0.16], [24, 20, 0], 0.6);
const closed = leg([-0.14, 0.05, -0.1], [36, 4, 0], 0);
const stepAndClap = [
  stepping(-0.45, 0.1, 0.6, -0.14, 'happy', knee),
  stepping(0.2, 0.5, 0.9, 0, 'happy', tap(0.26, 0.3)),
  stepping(0.75, 0, 1, 0.2, 'happy', tap(0.16)),
  stepping(1, 0.8, 0, 0, 'joy', closed),
  stepping(0.45, 0.1, 0.6, 0.06, 'happy', knee),
  stepping(-0.5, 0, 1, 0.2, 'happy', tap(0.22)),
  stepping(-1, 0.6, 0, 0, 'joy', closed),
  stepping(-0.9, 0.9, 0.24, -0.1, 'joy', closed),
];

// ---------------------------------------------------------------- the turn
/** On one toe, one fist raised; the face stays with the hall as long as it can. */
export const spinning = (turn: number, look: number, high = 0.04): Step =>
  step(
    {
      hips: [0, high, 0],
      spine: [-5, 0, -3],
      head: [-6, look, -5],
      // While the fist passes before the face, it dips.
      armR: look < 0 ? arm([0.5, -0.2, 0.44], DOWN, 'fist') : arm([0.72, 0.4, 0.12], OUT, 'fist'),
      armL: arm([0.66, -0.36, 0.14], DOWN, 'open'),
      legL: leg([-0.08, 0.03 + high, 0], [36, 10, 0]),
      legR: air([0.04, 0.4, -0.2], [60, 20, 0], 0.8),
      squash: 1.03,
      face: Math.abs(look) > 10 ? 'joy' : 'happy',
    },
    { turn, wind: [-0.035, 0.05, -0.01] },
  );
const spin = [
  spinning(0, 0),
  spinning(52, -18),
  spinning(112, -24),
  spinning(148, 0),
  spinning(184, 0),
  spinning(218, 0),
  spinning(254, 24),
  spinning(310, 18),
];

// ---------------------------------------------------------------- the jump
const crouching = (arms: Pick<Pose, 'armL' | 'armR'>, face: string, wind: Tri): Step =>
  step(
    {
      ...apart,
      ...arms,
      hips: [0, -0.34, -0.1],
      hipTurn: [14, 0, 0],
      spine: [14, 0, 0],
      head: [-12, 0, 0],
      squash: 0.9,
      face,
    },
    { wind },
  );
/** `high` in leg lengths; the heels are `tucked` from 0 to 1; `rising` tells the hair which way to trail. */
const flying = (high: number, tucked: number, rising: number, face: string): Step =>
  step(
    {
      hips: [0, high, 0],
      spine: [-6, 0, -3 * tucked],
      head: [-7, 0, 4 * tucked],
      armR: arm([0.62 + 0.06 * tucked, 0.8, 0.3], UP, 'fist'),
      armL: arm([0.64 + 0.1 * tucked, 0.74, 0.3], UP, 'open'),
      legL: air(
        [0.05 + 0.36 * tucked, 0.5 * tucked, -0.36 * tucked],
        [44 + 30 * tucked, 10 + 30 * tucked, 0],
        -0.2 * tucked,
      ),
      legR: air(
        [0.05 + 0.3 * tucked, 0.36 * tucked, -0.3 * tucked],
        [44 + 20 * tucked, 10 + 30 * tucked, 0],
        -0.2 * tucked,
      ),
      squash: 1.09 - 0.08 * tucked,
      face,
    },
    { wind: [0, -0.055 * rising, 0] },
  );
const tiptoe = leg([0.04, 0.06, 0], [36, 8, 0]);
const swungBack = arm([0.1, -0.66, -0.66], BACK, 'fist');
const jump = [
  crouching({ armL: swungBack, armR: swungBack }, 'bold', [0, 0.025, 0]),
  step(
    {
      hips: [0, 0.05, 0],
      spine: [-4, 0, 0],
      head: [-8, 0, 0],
      armR: arm([0.44, 0.2, 0.6], DOWN, 'fist'),
      armL: arm([0.48, 0.12, 0.6], DOWN, 'fist'),
      legL: tiptoe,
      legR: tiptoe,
      squash: 1.1,
      face: 'happy',
    },
    { wind: [0, -0.06, 0] },
  ),
  flying(0.52, 0.25, 1, 'happy'),
  flying(0.74, 1, 0, 'joy'),
  flying(0.7, 0.85, -0.8, 'joy'),
  flying(0.4, 0.15, -1.3, 'wow'),
  crouching(
    { armR: arm([0.6, -0.1, 0.5], DOWN, 'fist'), armL: arm([0.64, -0.3, 0.46], DOWN, 'open') },
    'joy',
    [0, 0.03, 0],
  ),
  ready,
];

// ---------------------------------------------------------------- the final pose
/** A fist to the sky, a hand on the hip; `over` is how far the pose still overshoots. */
const struck = (over: number, face: string): Step =>
  step(
    {
      hips: [-0.1 - 0.03 * over, -0.04 + 0.03 * over, 0],
      hipTurn: [0, 0, -7],
      spine: [-4 - 3 * over, 0, -1 - 3 * over],
      head: [-5, -4, -9 - 2 * over],
      armR: arm([0.72, 0.8 + 0.08 * over, 0.3], UP, 'fist'),
      armL: onHip,
      legR: leg([0.08, 0, 0], [0, 16, 0]),
      legL: leg([0.3, 0.02, 0.12], [-24, 30, 0], 0.4),
      squash: 1.01 + 0.06 * over,
      face,
    },
    { wind: [0.01 * over, 0.04 * over, 0] },
  );
const held = struck(0, 'happy');
const finale = [
  ready,
  step(
    {
      ...apart,
      hips: [0.07, -0.24, 0],
      spine: [14, 24, -4],
      head: [-4, -14, 0],
      armR: arm([-0.3, -0.44, 0.66], OUT, 'fist'),
      armL: arm([0.56, -0.6, 0], BACK, 'open'),
      squash: 0.92,
      face: 'bold',
    },
    { wind: [-0.02, 0.03, 0] },
  ),
  step(
    {
      legR: leg([0.08, 0.02, 0], [14, 16, 0]),
      legL: knee,
      hips: [-0.05, 0.01, 0],
      spine: [-4, -8, -3],
      head: [-6, -6, -4],
      armR: arm([0.6, 0.24, 0.5], DOWN, 'fist'),
      armL: arm([0.5, -0.6, 0.2], BACK, 'open'),
      squash: 1.07,
      face: 'joy',
    },
    { wind: [0.03, -0.045, 0] },
  ),
  struck(1, 'wink'),
  struck(-0.5, 'wink'),
  struck(0.25, 'joy'),
  held,
  held,
];

// ---------------------------------------------------------------- the bow
const behindBack = arm([-0.02, -0.62, -0.52], [1, 0, -0.5], 'fist');
/** A hand on the heart. Turned aside, or the hall would see nothing but the top of the head. */
const bowing = (deep: number, face: string, armR = arm([-0.16, -0.42, 0.52], OUT, 'fist')): Step =>
  step(
    {
      hips: [0, -0.04 - 0.14 * deep, -0.16 * deep],
      hipTurn: [26 * deep, 0, 0],
      spine: [32 * deep, 0, 0],
      head: [12 * deep, -14, 0],
      armR,
      armL: behindBack,
      legL: leg([0.02, 0, 0.08 + 0.1 * deep], [-14 * deep, 14, 0]),
      legR: leg([0.02, 0, -0.06 - 0.14 * deep], [0, 20, 0], 0.3),
      face,
    },
    { turn: 18 + 20 * Math.max(0, deep), wind: [0, 0.02 * deep, 0.02 * deep] },
  );
const deepest = bowing(1, 'blink');
const bow = [
  ready,
  bowing(-0.12, 'joy', arm([0.6, 0.2, 0.44], DOWN, 'fist')),
  bowing(0.55, 'blink'),
  deepest,
  deepest,
  // Held until the poster: half risen, with a smile for the hall.
  bowing(0.3, 'joy'),
];

export const dance: Step[] = [...idle, ...stepAndClap, ...spin, ...jump, ...finale, ...bow];

// ---------------------------------------------------------------- singing
/** The free hand draws the melody from the heart up and out; it has come as far as `reach`, from 0 to 1. */
const singing = (reach: number, sway: number, face: string): Step =>
  step(
    {
      hips: [0.05 * sway, -0.05 + 0.03 * reach, 0],
      hipTurn: [0, 0, 3 * sway],
      spine: [-2 - 4 * reach, 0, -3.5 * sway],
      head: [-3 - 4 * reach, -3, -4 * sway],
      armR: arm([-0.13, -0.12, 0.62], DOWN, 'fist'),
      armL: arm([0.4 + 0.4 * Math.sin(reach * 2), -0.6 + 1.1 * reach, 0.36], DOWN, 'open'),
      legL: tap(0.12, Math.max(0, -sway) * 0.6),
      legR: tap(0.08, Math.max(0, sway) * 0.6),
      squash: 0.99 + 0.04 * reach,
      face,
    },
    { mic: true, wind: [-0.015 * sway, 0, 0] },
  );
const [breath, low, high] = [singing(0, -0.9, 'blink'), singing(0.26, -0.4, 'sing'), singing(0.58, 0.3, 'sing')];
export const sing: Step[] = [breath, low, high, singing(0.88, 0.9, 'blink'), singing(1, 1, 'blink'), high, low, breath];

// ---------------------------------------------------------------- running
/** Half a cycle: passing, flying, touching down, giving. The left arm swings forwards. */
const STRIDE: Partial<Pose>[] = [
  {
    hips: [0, -0.05, 0],
    spine: [4, -6, 0],
    legL: leg([-0.03, 0, -0.24], [22, 0, 0]),
    legR: leg([-0.03, 0.42, 0.14], [42, 0, 0]),
    armL: arm([0.16, -0.5, 0.24], DOWN, 'fist'),
    armR: arm([0.3, -0.5, 0.2], BACK, 'fist'),
  },
  {
    hips: [0, 0.1, 0],
    spine: [3, -18, 0],
    legL: leg([-0.03, 0.22, -0.54], [66, 0, 0]),
    legR: leg([-0.03, 0.38, 0.44], [0, 0, 0]),
    armL: arm([0.06, -0.1, 0.68], DOWN, 'fist'),
    armR: arm([0.34, -0.46, -0.1], BACK, 'fist'),
    squash: 1.05,
  },
  {
    hips: [0, -0.05, 0],
    spine: [4, -20, 0],
    legL: leg([-0.03, 0.42, -0.48], [80, 0, 0]),
    legR: leg([-0.03, 0.06, 0.46], [-20, 0, 0]),
    armL: arm([0.06, -0.06, 0.7], DOWN, 'fist'),
    armR: arm([0.34, -0.44, -0.14], BACK, 'fist'),
  },
  {
    hips: [0, -0.16, 0],
    spine: [6, -10, 0],
    legL: leg([-0.03, 0.5, -0.34], [100, 0, 0]),
    legR: leg([-0.03, 0, 0.1], [0, 0, 0]),
    armL: arm([0.1, -0.24, 0.62], DOWN, 'fist'),
    armR: arm([0.32, -0.5, 0.04], BACK, 'fist'),
    squash: 0.95,
  },
];
const strides = STRIDE.map((differs) => pose({ hipTurn: [8, 0, 0], face: 'happy', ...differs }));
/** To the right, the face half to the hall; the hair is a drawing behind the hips. */
export const run: Step[] = [...strides, ...strides.map(mirror)].map((p, i) => ({
  pose: { ...p, head: [-4, -16, 0] },
  turn: 56,
  wind: [0, [-0.02, -0.035, 0.035, 0.045][i % 4], -0.04],
}));
