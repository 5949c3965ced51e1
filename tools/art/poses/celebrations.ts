// The nine celebrations, seen from the front. Eight drawings each; the last ones go on in a loop.
import { mirror, type Pose, type Tri } from '../engine/skeleton';
import { air, arm, BACK, DOWN, leg, pose, UP } from './words';

/**
 * One drawing of a celebration. The extras stand beside the pose and not in it, and a beat that
 * leaves one out asks for none.
 */
export interface Beat {
  pose: Pose;
  /** Degrees by which the whole figure is turned. */
  turn?: number;
  /** A heart between the hands: its size. */
  heart?: number;
  /** Sizes of the lightning at his finger and of the sparkles round him. */
  bolt?: number;
  sparkles?: number;
}

/**
 * A direction, handed to `arm` in the same place as UP, DOWN and BACK.
 */
const SIDE: Tri = [1, 0.1, -0.5];
/** An open hand with its palm to the stands. */
const palm = (at: Tri) => arm(at, DOWN, 'open', [0, 80, 0]);

/** Wings out, banking left and right round the pitch. */
function plane(): Beat[] {
  // `bank` runs from -1 to 1 and tips him to one side or the other; the sign of `step` chooses the
  // foot in the air.
  const fly = (bank: number, step: number, face: string): Pose => {
    // The arms part by equal amounts from a common height of 0.12. At a bank of 1 the left hand is
    // at 0.54 and the right at -0.3; at 0 they are level.
    const [up, down] = [0.12 + bank * 0.42, 0.12 - bank * 0.42];
    // Without the sign, so that both feet rise equally high. A step of 1 lifts the left foot by
    // 0.16, a step of -1 the right one, and 0 would leave both down.
    const lift = 0.16 * Math.abs(step);
    // The head works against the body to keep the face upright: at a full bank the hips roll 12
    // and the spine 14, while the head goes 12 the other way.
    return pose({
      hips: [-bank * 0.3, -0.16, 0.06],
      hipTurn: [10, bank * 8, bank * 12],
      spine: [14, 0, bank * 14],
      head: [-14, -bank * 10, -bank * 12],
      armL: arm([0.98, up, 0], UP, 'open', [0, 80, 0]),
      armR: arm([0.98, down, 0], UP, 'open', [0, 80, 0]),
      legL: leg([0.12 - bank * 0.12, step > 0 ? lift : 0, step * 0.16], [step > 0 ? 20 : 0, 12, 0], 0.3),
      legR: leg([0.12 + bank * 0.12, step < 0 ? lift : 0, -step * 0.16], [step < 0 ? 20 : 0, 12, 0], 0.3),
      face,
    });
  };
  // A crouch, a stretched take-off, then six beats of banking. In those six the steps alternate,
  // and the last one, at -0.5 with the right foot up, leads on to the first, at 0.5 with the left,
  // so they can repeat without a jolt. The widest smile falls on the two full banks.
  return [
    {
      pose: pose({
        hips: [0, -0.24, 0],
        hipTurn: [16, 0, 0],
        spine: [14, 0, 0],
        head: [-14, 0, 0],
        squash: 0.93,
        legL: leg([0.14, 0, 0], [0, 18, 0], 0.5),
        legR: leg([0.14, 0, 0], [0, 18, 0], 0.5),
        armL: arm([0.5, -0.4, -0.5], BACK, 'open'),
        armR: arm([0.5, -0.4, -0.5], BACK, 'open'),
        face: 'happy',
      }),
    },
    { pose: { ...fly(0, 1, 'happy'), squash: 1.03 } },
    ...[0.5, 1, 0.5, -0.5, -1, -0.5].map((bank, i) => ({
      pose: fly(bank, i % 2 ? -1 : 1, Math.abs(bank) === 1 ? 'joy' : 'happy'),
    })),
  ];
}

/** A run, a drop, and a long slide on the knees towards the camera. */
function knees(): Beat[] {
  // The feet are set 0.52 behind the hips whatever `z` is, so the legs travel with him and keep
  // their fold. A positive `lean` tips him back: 20 gives -12 at the hips and -20 in the spine,
  // with the head at only -2 so that he still looks ahead. The right fist climbs far faster than
  // the left: an `armUp` of 0.5 puts them at 0.7 and 0.05.
  const slide = (z: number, lean: number, armUp: number, face: string): Pose =>
    pose({
      hips: [0, -0.56, z],
      hipTurn: [-6 - lean * 0.3, 0, 0],
      spine: [-lean, 0, -lean * 0.3],
      head: [lean * 0.2 - 6, 0, lean * 0.4],
      legL: leg([0.1, 0.02, z - 0.52], [112, 10, 0], 0.16),
      legR: leg([0.1, 0.02, z - 0.52], [112, 10, 0], 0.16),
      armL: arm([0.66, armUp * 0.3 - 0.1, 0.3], DOWN, 'fist'),
      armR: arm([0.7, armUp * 1.4, 0.2], [1, -0.6, 0], 'fist'),
      face,
    });
  // The slide slows down through its spacing. From the landing at 0.56 the hips move on by 0.3,
  // 0.24, 0.18, 0.1 and 0.02, so a change to one `z` shifts the speed on both sides of it. The
  // landing leans forward, with a lean of -8 and a squash of 0.9, before he falls back into the
  // slide.
  return [
    {
      pose: pose({
        hips: [0, -0.16, 0],
        hipTurn: [8, 8, 0],
        spine: [10, -16, 0],
        head: [-10, 8, 0],
        legL: leg([0.06, 0, 0.16], [0, 8, 0], 0.2),
        legR: leg([0.08, 0.4, -0.36], [80, 6, 0], 0.2),
        armL: arm([0.5, -0.4, -0.4], BACK, 'fist'),
        armR: arm([0.2, -0.2, 0.6], DOWN, 'fist'),
        face: 'happy',
      }),
    },
    {
      pose: pose({
        hips: [0, -0.1, 0.24],
        hipTurn: [-8, 0, 0],
        spine: [-8, 0, 0],
        head: [-2, 0, 0],
        squash: 1.05,
        legL: air([0.12, 0.5, -0.36], [84, 6, 0], 0.4),
        legR: air([0.12, 0.56, -0.3], [84, 6, 0], 0.4),
        armL: palm([0.84, 0.1, 0]),
        armR: palm([0.8, 0.5, 0]),
        face: 'wow',
      }),
    },
    { pose: { ...slide(0.56, -8, 0.16, 'effort'), squash: 0.9 } },
    { pose: { ...slide(0.86, 8, 0.3, 'joy'), squash: 1.02 } },
    { pose: slide(1.1, 20, 0.44, 'joy') },
    { pose: slide(1.28, 24, 0.5, 'joy') },
    { pose: slide(1.38, 22, 0.56, 'joy') },
    { pose: { ...slide(1.4, 18, 0.46, 'joy'), squash: 0.98 } },
  ];
}

/** A heart for the stands: it grows between the hands and beats. */
function heart(): Beat[] {
  // `sway` moves the hips aside and rolls them against the spine and head, which bends him into a
  // curve: 1.7 gives -8.5 at the hips and 13.6 in the spine. The height uses the size of the sway
  // without its sign, so left and right match. `size` goes to the beat, since the heart is no part
  // of the figure.
  const hold = (sway: number, high: number, size: number, face: string): Beat => ({
    heart: size,
    pose: pose({
      hips: [sway * 0.1, -0.155 + Math.abs(sway) * 0.004, 0],
      hipTurn: [0, 0, -sway * 5],
      spine: [-2, 0, sway * 8],
      head: [2, 0, sway * 9],
      legL: leg([0.1, 0, 0], [0, 18, 0], 0.3),
      legR: leg([0.1, 0, 0], [0, 18, 0], 0.3),
      armL: arm([0.14, high, 0.62], SIDE, 'rest', [0, 0, 20]),
      armR: arm([0.14, high, 0.62], SIDE, 'rest', [0, 0, 20]),
      face,
    }),
  });
  // The heart starts at 0 on a blink, grows to 0.6 and 1.5, then beats between 1.2 and 1.42. It is
  // smallest where he sways furthest. The last four beats run 1.7, 0.6, -1.7, -0.6, so the end
  // leads back into the first of them.
  return [
    {
      pose: pose({
        hips: [0, -0.145, 0],
        spine: [4, 0, 0],
        head: [-4, 0, 0],
        armL: arm([0.4, -0.64, 0.3], SIDE, 'open'),
        armR: arm([0.4, -0.64, 0.3], SIDE, 'open'),
        face: 'happy',
      }),
    },
    hold(0, -0.66, 0, 'blink'),
    hold(0, -0.6, 0.6, 'smile'),
    hold(0, -0.46, 1.5, 'wow'),
    hold(1.7, -0.44, 1.2, 'joy'),
    hold(0.6, -0.46, 1.42, 'joy'),
    hold(-1.7, -0.44, 1.2, 'joy'),
    hold(-0.6, -0.46, 1.42, 'joy'),
  ];
}

/** A dance beside the corner flag: a knee up and a finger to the sky, a dip, and the same to the other side. */
function flag(): Beat[] {
  // `up` runs from near 0, the dip, to 1, the top of the step, and drives the whole body. The
  // right foot rises with its square, so it stays low for longer and then shoots up: 0.108 at 0.6,
  // but 0.3 at 1. The finger points only above 0.5, which leaves a fist in the dip.
  const step = (up: number, face: string): Pose =>
    pose({
      hips: [0.12 * up, -0.24 + 0.09 * up, 0],
      hipTurn: [4, 12 * up, 10 * up],
      spine: [0, -18 * up, -20 * up],
      head: [-4, 6 * up, 10 * up],
      squash: 0.95 + 0.06 * up,
      legL: leg([0.14, 0, 0.04], [0, 24, 0], 0.5),
      legR: leg([0.16 + 0.14 * up, 0.3 * up * up, 0.04 + 0.2 * up], [-16 * up, 30, 0], 0.8),
      armL: arm([0.5, -0.3 - 0.2 * up, 0.3], [1, -0.4, -0.5], 'fist'),
      armR: arm([0.6 + 0.2 * up, -0.26 + 0.76 * up, 0.3], DOWN, up > 0.5 ? 'point' : 'fist'),
      face,
    });
  // The dip comes first and the way down stops at 0.6, because the dip of the next side finishes
  // the movement.
  const side = [step(0.1, 'happy'), step(0.7, 'happy'), step(1, 'joy'), step(0.6, 'joy')];
  // The second four are reflections, so an edit to one side shows on both. At 0.1 the hips are a
  // mere 0.012 off the middle, and the change of side is hardly a jump. Inside the last arrow
  // `pose` is a finished pose and hides the imported function.
  return [...side, ...side.map(mirror)].map((pose) => ({ pose }));
}

/** Attention, hand to the forehead, then a jump for the whole team. */
function salute(): Beat[] {
  // `more` is spread last and replaces whole fields. The opening beat uses that to lay the right
  // arm along the body, so the zeros it passes for `high` and `out` have no effect.
  const greet = (high: number, out: number, more: Partial<Pose> = {}): Beat => ({
    pose: pose({
      hips: [0, -0.08, 0],
      spine: [-3, 0, 0],
      head: [2, 0, -4],
      squash: 0.95,
      legL: leg([0.0, 0, 0], [0, 20, 0]),
      legR: leg([0.0, 0, 0], [0, 20, 0]),
      armL: arm([0.16, -0.96, 0], SIDE, 'flat'),
      armR: arm([out, high, 0.24], [1, -0.3, 0], 'flat', [0, 90, -60]),
      face: 'proud',
      ...more,
    }),
  });
  // The landing after the jump: `sink` lowers the hips and flattens him together. A sink of 0.14
  // gives hips at -0.26 and a squash of 0.958.
  const cheer = (high: number, sink: number, face: string, tilt: number): Beat => ({
    pose: pose({
      hips: [0, -0.12 - sink, 0],
      spine: [-4, 0, tilt],
      head: [-2, 0, tilt],
      squash: 1 - sink * 0.3,
      legL: leg([0.12, 0, 0], [0, 20, 0], 0.4),
      legR: leg([0.12, 0, 0], [0, 20, 0], 0.4),
      armL: arm([0.53, high, 0.16], UP, 'fist'),
      armR: arm([0.53, high, 0.16], UP, 'fist'),
      face,
    }),
  });
  // The hand comes in from the side, goes a little too high at 0.48 and settles at 0.46 with the
  // wink. For the jump the hips go from -0.34 in the crouch to 0.16 in the air, and the two cheers
  // take up the fall at -0.26 and -0.19, tilting opposite ways.
  return [
    greet(0, 0, { face: 'bold', armR: arm([0.16, -0.96, 0], SIDE, 'flat') }),
    greet(0.1, 0.7),
    greet(0.48, 0.5),
    greet(0.46, 0.5, { face: 'wink' }),
    {
      pose: pose({
        hips: [0, -0.34, 0],
        hipTurn: [16, 0, 0],
        spine: [14, 0, 0],
        head: [-10, 0, 0],
        squash: 0.9,
        legL: leg([0.14, 0, 0], [0, 20, 0], 0.5),
        legR: leg([0.14, 0, 0], [0, 20, 0], 0.5),
        armL: arm([0.4, -0.5, -0.4], BACK, 'fist'),
        armR: arm([0.4, -0.5, -0.4], BACK, 'fist'),
        face: 'happy',
      }),
    },
    {
      pose: pose({
        hips: [0, 0.16, 0],
        spine: [-6, 0, -6],
        head: [-4, 0, -4],
        squash: 1.05,
        legL: air([0.14, 0.5, -0.3], [70, 8, 0], 0.5),
        legR: air([0.1, 0.36, -0.1], [50, 8, 0], 0.3),
        armL: arm([0.42, -0.3, 0.3], DOWN, 'fist'),
        armR: arm([0.56, 0.9, 0.1], UP, 'fist'),
        face: 'joy',
      }),
    },
    cheer(0.74, 0.14, 'joy', 3),
    cheer(0.92, 0.07, 'joy', -2),
  ];
}

/** His very own: a jump with a full turn that shows the number, then he shows his muscles. */
function own(): Beat[] {
  // `arms` may carry more than arms: it is spread last, so the `spine` that two of the beats pass
  // wins over the one worked out from `roll`.
  const spin = (x: number, y: number, roll: number, arms: Partial<Pose>): Pose =>
    pose({
      hips: [x, y, 0],
      hipTurn: [0, 0, roll],
      spine: [0, 0, roll * 0.6],
      head: [-4, 0, 0],
      squash: 1.03,
      legL: air([0.06, 0.38, -0.24], [60, 6, 0], 0.3),
      legR: air([0.06, 0.32, -0.1], [50, 6, 0], 0.2),
      face: 'joy',
      ...arms,
    });
  // Fists drawn in to the chest for the turn, shared by three of the four beats in the air.
  const close: Partial<Pose> = {
    armL: arm([0.1, -0.3, 0.5], DOWN, 'fist'),
    armR: arm([0.1, -0.3, 0.5], DOWN, 'fist'),
  };
  // `flex` goes from 0 to 1: the body sinks by 0.03 while both fists rise by 0.05, which reads as
  // muscles being tightened. The feet do not depend on it and stay planted.
  const strong = (flex: number): Pose =>
    pose({
      hips: [0.05, -0.15 - 0.03 * flex, 0],
      hipTurn: [0, 8, 6],
      spine: [-8, -8, -11],
      head: [-6, 4, 10],
      squash: 1.02 - 0.02 * flex,
      legL: leg([0.24, 0, 0], [0, 28, 0], 0.7),
      legR: leg([0.33, 0, 0.1], [-14, 30, 0], 0.3),
      armL: arm([0.56, 0.3 + 0.05 * flex, 0.16], [0.6, -1, 0], 'fist'),
      armR: arm([0.6, 0.26 + 0.05 * flex, 0.16], [0.6, -1, 0], 'fist'),
      face: 'joy',
    });
  // The turn winds up to -20 and then passes 80, 158, 208 and 300. The smallest gap, 50 degrees,
  // lies round 180, so two drawings show the back and the number on it. The hips follow an even
  // arc of 0.18, 0.38, 0.38, 0.18. The landing has no `turn`: the circle is closed and he faces
  // the front again.
  return [
    {
      turn: -20,
      pose: pose({
        hips: [0, -0.28, 0],
        hipTurn: [14, 0, 0],
        spine: [14, -26, 0],
        head: [-10, 20, 0],
        squash: 0.92,
        legL: leg([0.12, 0, 0], [0, 18, 0], 0.4),
        legR: leg([0.12, 0, 0], [0, 18, 0], 0.4),
        armR: arm([0.3, -0.4, 0.5], DOWN, 'fist'),
        armL: arm([0.5, -0.5, -0.3], BACK, 'fist'),
        face: 'bold',
      }),
    },
    { turn: 80, pose: spin(-0.02, 0.18, 0, close) },
    { turn: 158, pose: spin(0.3, 0.38, -6, { ...close, spine: [0, 0, 30] }) },
    {
      turn: 208,
      pose: spin(-0.42, 0.38, 4, {
        spine: [0, 0, -24],
        armL: arm([-0.2, -0.4, 0.4], DOWN, 'fist'),
        armR: arm([-0.25, -0.45, 0.36], DOWN, 'fist'),
      }),
    },
    { turn: 300, pose: spin(0, 0.18, 0, close) },
    {
      pose: pose({
        hips: [0, -0.26, 0],
        hipTurn: [12, 0, 0],
        spine: [10, 6, 0],
        head: [-8, 0, 0],
        squash: 0.9,
        legL: leg([0.2, 0, 0], [0, 22, 0], 0.5),
        legR: leg([0.2, 0, 0], [0, 22, 0], 0.5),
        armL: palm([0.46, -0.56, 0.2]),
        armR: palm([0.52, -0.3, 0.2]),
        face: 'proud',
      }),
    },
    { pose: strong(0) },
    { pose: strong(1) },
  ];
}

/** Lightning: he gathers it low, and it strikes up through his arm. */
function molniya(): Beat[] {
  // `shake` jolts him sideways and stretches him a little, while the feet and the height of the
  // hips stay fixed so that the stance holds. The finger ends 0.1 above `high`.
  const strike = (high: number, shake: number, face: string): Pose =>
    pose({
      hips: [0.06 + shake * 0.02, -0.33, 0],
      hipTurn: [2, 8, 4],
      spine: [-4, -12, -12],
      head: [-8, 6, 6],
      squash: 1.03 + shake * 0.015,
      legL: leg([0.42, 0, 0.06], [0, 34, 0], 0.4),
      legR: leg([0.26, 0, 0], [0, 30, 0], 0.8),
      armL: arm([0.5, -0.3, 0.36], DOWN, 'fist'),
      armR: arm([0.74, high + 0.1, 0.16], UP, 'point'),
      face,
    });
  // The right fist carries the movement: down across the body at -0.6, past the waist at 0.1, then
  // up to 1.1 with the first bolt. That strike is stretched to 1.07 in place of the 1.06 its shake
  // would give. Afterwards the shake switches between 0 and 1, and the larger bolts fall on the
  // shaken beats.
  return [
    {
      pose: pose({
        hips: [0, -0.12, 0],
        spine: [4, 0, 0],
        head: [-4, 0, 0],
        legL: leg([0.12, 0, 0], [0, 20, 0], 0.4),
        legR: leg([0.12, 0, 0], [0, 20, 0], 0.4),
        armL: arm([0.6, -0.4, 0.2], DOWN, 'open'),
        armR: arm([0.6, -0.4, 0.2], DOWN, 'open'),
        face: 'bold',
      }),
    },
    {
      pose: pose({
        hips: [0.04, -0.3, 0],
        hipTurn: [14, -10, 0],
        spine: [18, 24, 0],
        head: [-16, -14, 0],
        squash: 0.92,
        legL: leg([0.24, 0, 0], [0, 26, 0], 0.5),
        legR: leg([0.2, 0, 0], [0, 24, 0], 0.6),
        armL: arm([0.1, -0.4, 0.5], DOWN, 'fist'),
        armR: arm([-0.3, -0.6, 0.4], DOWN, 'fist'),
        face: 'effort',
      }),
    },
    {
      pose: pose({
        hips: [0, -0.26, 0],
        hipTurn: [6, 0, 0],
        spine: [6, 6, -6],
        head: [-12, 0, 4],
        legL: leg([0.34, 0, 0.04], [0, 30, 0], 0.5),
        legR: leg([0.24, 0, 0], [0, 28, 0], 0.7),
        armL: arm([0.5, -0.5, 0.2], DOWN, 'fist'),
        armR: arm([0.4, 0.1, 0.5], DOWN, 'fist'),
        face: 'effort',
      }),
    },
    { pose: { ...strike(1.0, 2, 'wow'), squash: 1.07 }, bolt: 1.15 },
    { pose: strike(0.94, 0, 'proud'), bolt: 0.85 },
    { pose: strike(0.97, 1, 'proud'), bolt: 1.05 },
    { pose: strike(0.94, 0, 'proud'), bolt: 0.9 },
    { pose: strike(0.97, 1, 'proud'), bolt: 1.1 },
  ];
}

/** The comet: a dive onto the belly, a slide, and the chin in the hands as if on a beach. */
function kometa(): Beat[] {
  /** Flying or lying with the face to the camera; `aside`: degrees by which the body points past it. */
  const prone = (x: number, y: number, tilt: number, aside: number, more: Partial<Pose>): Pose =>
    pose({
      hips: [x, y, 0],
      tumble: [90, aside, 0],
      hipTurn: [tilt, 0, 0],
      spine: [-14, 0, 0],
      head: [-84, -8, -14],
      legL: air([0.08, 0.0, -0.1], [70, 0, 0]),
      legR: air([0.1, 0.04, -0.16], [70, 0, 0]),
      armL: arm([0.3, 0.5, 0.5], UP, 'fist'),
      armR: arm([0.3, -0.5, -0.1], BACK, 'fist'),
      face: 'joy',
      ...more,
    });
  // `swing` paddles the shins against each other: at 1 the left foot is at 0.48 and the right at
  // 0.36, and at -1 they change places. Both fists get the same point under the face, and
  // everything not named here comes from `prone`.
  const chin = (swing: number, face: string): Pose =>
    prone(0.9, -0.82, -4, 25, {
      spine: [-34, 0, 0],
      head: [-80, -6, -16],
      legL: air([0.1, 0.42 + swing * 0.06, -0.4 - swing * 0.1], [60, 0, 0], 0.2),
      legR: air([0.1, 0.42 - swing * 0.06, -0.4 + swing * 0.1], [60, 0, 0], 0.2),
      armL: arm([0.1, 0.3, 0.6], DOWN, 'fist'),
      armR: arm([0.1, 0.3, 0.6], DOWN, 'fist'),
      face,
    });
  // The hips stay near -0.2 in flight, drop to -0.66 and come to rest about -0.84. Sideways he
  // slides out to 1.0 and returns to 0.9; the first `chin` beat is moved to 0.95 to soften that
  // return. The last two beats differ in the swing alone, so they can alternate for as long as
  // needed.
  return [
    {
      pose: pose({
        hips: [0, -0.32, 0],
        hipTurn: [14, 20, 0],
        spine: [18, 10, 0],
        head: [-16, -20, 0],
        squash: 0.93,
        legL: leg([0.16, 0, 0.06], [0, 30, 0], 0.5),
        legR: leg([0.16, 0, -0.06], [0, 20, 0], 0.5),
        armL: arm([0.4, -0.5, -0.5], BACK, 'fist'),
        armR: arm([0.4, -0.5, -0.5], BACK, 'fist'),
        face: 'bold',
      }),
    },
    {
      pose: prone(0.3, -0.22, -44, 26, {
        spine: [-6, 0, 0],
        head: [-66, -12, -10],
        legR: air([0.06, 0.04, -0.1], [50, 0, 0]),
        legL: air([0.1, 0.34, 0.3], [40, 0, 0]),
        face: 'effort',
      }),
    },
    { pose: prone(0.62, -0.2, -8, 30, { squash: 1.05, face: 'effort' }) },
    { pose: prone(0.86, -0.66, 8, 22, { face: 'joy' }) },
    { pose: prone(1.0, -0.84, 0, 18, { squash: 0.95, armR: arm([0.3, 0.4, 0.5], UP, 'open'), face: 'joy' }) },
    { pose: { ...chin(0, 'joy'), hips: [0.95, -0.84, 0] } },
    { pose: chin(1, 'happy') },
    { pose: chin(-1, 'happy') },
  ];
}

/** Radiance: up with arms and legs spread like a star, then he stands there and shines. */
function siyanie(): Beat[] {
  // `spread` sets both feet equally far out, and the left hand is held 0.14 higher than the right
  // so that the star is not stiff.
  const star = (y: number, spread: number, high: number): Pose =>
    pose({
      hips: [0, y, 0],
      spine: [-6, 0, 0],
      head: [-6, 0, 0],
      squash: 1.04,
      legL: air([spread, 0.19, 0], [50, 20, 0], 0.3),
      legR: air([spread, 0.19, 0], [50, 20, 0], 0.3),
      armL: palm([0.9, high + 0.14, 0]),
      armR: palm([0.92, high, 0]),
      face: 'joy',
    });
  // He stands with one leg under him and the other put out to 0.32. `tilt` bends the spine alone,
  // which keeps the feet and hips still while he shines.
  const shine = (high: number, tilt: number): Pose =>
    pose({
      hips: [0.06, -0.1, 0],
      hipTurn: [0, 0, 5],
      spine: [-8, 0, -10 - tilt],
      head: [-8, 0, 6],
      legL: leg([0.12, 0, 0], [0, 24, 0], 0.4),
      legR: leg([0.32, 0, 0.08], [-14, 30, 0], 0.3),
      armL: palm([0.9, high, 0]),
      armR: palm([0.86, high + 0.06, 0]),
      face: 'joy',
    });
  // The sparkles follow the jump: 0.7 on the way up, 1.3 at the top, where the hips reach 0.28 and
  // the legs spread widest, and less on the way down. The landing borrows `shine` but overrides
  // its hips and squash to make him give at the knees. The last two beats barely differ, so he
  // seems to breathe.
  return [
    {
      pose: pose({
        hips: [0, -0.3, 0],
        hipTurn: [16, 0, 0],
        spine: [16, 0, 0],
        head: [-14, 0, 0],
        squash: 0.91,
        legL: leg([0.12, 0, 0], [0, 20, 0], 0.5),
        legR: leg([0.12, 0, 0], [0, 20, 0], 0.5),
        armL: arm([0.0, -0.5, 0.5], DOWN, 'fist'),
        armR: arm([0.0, -0.5, 0.5], DOWN, 'fist'),
        face: 'blink',
      }),
    },
    { pose: star(0.07, 0.14, 0.1) },
    { pose: star(0.26, 0.44, 0.36), sparkles: 0.7 },
    { pose: star(0.28, 0.5, 0.42), sparkles: 1.3 },
    { pose: star(0.12, 0.3, 0.4), sparkles: 1 },
    { pose: { ...shine(0.1, 0), hips: [0, -0.24, 0], squash: 0.92 }, sparkles: 0.7 },
    { pose: shine(0.38, 0), sparkles: 1.1 },
    { pose: { ...shine(0.42, 1), squash: 1.015 }, sparkles: 0.85 },
  ];
}

/**
 * The builders run once, when the module loads, and whoever imports this shares the same beats; a
 * pose changed in place would stay changed for all of them. A name that is not a key here gives
 * undefined, although the type promises a list.
 */
export const celebrations: Record<string, Beat[]> = {
  plane: plane(),
  knees: knees(),
  heart: heart(),
  flag: flag(),
  salute: salute(),
  own: own(),
  molniya: molniya(),
  kometa: kometa(),
  siyanie: siyanie(),
};
