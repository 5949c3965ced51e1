// The bows that have a sheet of their own: eight drawings each.
import { apart, OUT, onHip, ready, type Step, spinning, step, tap } from './dance';
import { arm, DOWN, leg, UP } from './words';

/** The joined hands carry the heart `far` from 0 to 1; the body turns with them, which keeps a pendant clear of it. */
const carrying = (size: number, far: number, face: string): Step => {
  const hand = arm([-0.14, -0.52 + 0.16 * far, 0.62 + 0.26 * far], OUT, 'flat');
  return step(
    {
      hips: [0.05 * far, -0.09 + 0.06 * far, 0.06 * far],
      spine: [2 * far, 30 * far, -3 * far],
      head: [2 - 7 * far, -18 * far, 9 * far],
      armL: hand,
      armR: hand,
      legL: leg([0.08, 0, 0.06], [0, 16, 0]),
      legR: tap(0.1, far),
      face,
    },
    { turn: 12 * far, heart: [size, 0.12 * far, 0.03], wind: [-0.02 * far, 0, 0] },
  );
};
/** The heart has left the hands and rises beside the head. */
const openArms = (wide: number, face: string, heart: Step['heart']): Step =>
  step(
    {
      ...apart,
      spine: [-6, 0, 2],
      head: [-6, 0, 7],
      armR: arm([wide, -0.06, 0.46], DOWN, 'open'),
      armL: arm([wide, -0.24, 0.46], DOWN, 'open'),
      squash: 1.03,
      face,
    },
    { heart },
  );
const gathering = arm([0.14, -0.52, 0.56], OUT, 'open');
const heart = [
  ready,
  step({ hips: [0, -0.1, 0], head: [8, 0, 0], armL: gathering, armR: gathering, squash: 0.97, face: 'blink' }),
  carrying(0.7, 0, 'smile'),
  carrying(1.05, 0.5, 'happy'),
  carrying(1.5, 0.9, 'joy'),
  carrying(1.35, 1, 'wink'),
  openArms(0.6, 'joy', [1.25, 0.38, 0.06]),
  openArms(0.7, 'happy', [1.1, 0.38, 0.24]),
];

/** `side` from -1 to 1: the whole body sways; hair and cape trail behind the way it is `going`. */
const waving = (side: number, going: number): Step =>
  step(
    {
      hips: [0.17 * side, -0.11 + 0.08 * Math.abs(side), 0],
      hipTurn: [0, 0, -4 * side],
      spine: [-3, 0, -6 * side],
      legL: tap(0.14, Math.max(0, -side)),
      legR: tap(0.14, Math.max(0, side)),
      head: [-6, 0, -10 * side],
      armR: arm([0.56 - 0.2 * side, 0.92 + 0.1 * side, 0.36], UP, 'open', [0, 0, 16 * side]),
      armL: arm([0.56 + 0.2 * side, 0.94 - 0.1 * side, 0.36], UP, 'open', [0, 0, -16 * side]),
      squash: 1.04,
      face: Math.abs(side) === 1 ? 'joy' : 'happy',
    },
    { wind: [-0.03 * going, 0, 0] },
  );
const SWAY = [0, 0.7, 1, 0.7, 0, -0.7, -1, -0.7];
const wave = SWAY.map((side, i) => waving(side, SWAY[(i + 2) % 8]));

/** One arm points to the sky, the knee on the other side swings in. */
const swinging = (side: number, low: number, face: string): Step => {
  const up = arm([0.66, 0.7 - 0.7 * low, 0.4], side ? UP : DOWN, 'point');
  const across = arm([0.1, -0.4, 0.56], OUT, 'fist');
  const standing = leg([0.16, 0, 0], [0, 18, 0], 0.35);
  const swung = leg([0.3 - 0.14 * low, 0.2 - 0.2 * low, -0.1], [40 - 40 * low, 10, 0], 0.5 * low - 0.2);
  return step(
    {
      hips: [0.15 * side, -0.04 - 0.2 * low, 0],
      hipTurn: [0, 8 * side, 6 * side],
      spine: [6 * low - 3, 0, -7 * side],
      head: [-4, 8 * side, 7 * side],
      armL: side > 0 ? up : across,
      armR: side < 0 ? up : across,
      legL: side >= 0 ? standing : swung,
      legR: side > 0 ? swung : standing,
      squash: 1.04 - 0.1 * low,
      face,
    },
    { wind: [-0.035 * side, 0.03 * low, 0] },
  );
};
/** The number is offered to the hall on an open palm; `over` is how far the gesture still overshoots. */
const offering = (over: number, face: string): Step =>
  step(
    {
      hips: [-0.1, -0.07 - 0.12 * Math.max(0, -over), 0],
      hipTurn: [0, 0, -5],
      spine: [-2 - 3 * over, 6, 11],
      head: [-4, 4, -13],
      armL: arm([0.76 + 0.08 * over, -0.06 + 0.24 * over, 0.5], DOWN, 'open'),
      armR: over < 0 ? onHip : arm([0.34, -0.2, 0.5], DOWN, 'fist'),
      legR: leg([0.1, 0, 0], [0, 16, 0], 0.3),
      legL: leg([0.28, 0.02, 0.14], [-24, 30, 0], 0.4),
      squash: 1 + 0.05 * over,
      face,
    },
    { wind: [-0.02 * over, 0.02, 0] },
  );
const own = [
  swinging(1, 0, 'happy'),
  swinging(0, 1, 'bold'),
  swinging(-1, 0, 'joy'),
  spinning(84, -22, 0.3),
  spinning(196, 0, 0.22),
  offering(-1, 'joy'),
  offering(0.6, 'joy'),
  offering(0, 'wink'),
];

export const danceBows = { heart, wave, own } satisfies Record<string, Step[]>;
