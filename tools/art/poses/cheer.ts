// The hero after his goal, seen from behind the net: one jump with both fists up. A replay stops at its top, drawing 3.
import type { Pose } from '../engine/skeleton';
import { air, arm, BACK, DOWN, leg, pose, UP } from './words';

/**
 * One `sink` drives hips, bend and squash together: 0.24 lowers the hips by 0.24, turns them by 12
 * and squashes to 0.916. `more` is spread last, so it overrides any default here.
 */
const crouch = (sink: number, more: Partial<Pose>) =>
  pose({
    hips: [0, -sink, 0],
    hipTurn: [50 * sink, 0, 0],
    head: [-8, 0, 3],
    squash: 1 - 0.35 * sink,
    legL: leg([0.14, 0, 0.03], [0, 20, 0], 0.4),
    legR: leg([0.14, 0, 0], [0, 18, 0], 0.4),
    face: 'happy',
    ...more,
  });
/**
 * The elbow hint flips once `up` passes 0.4: landing at 0.36 still gets DOWN, 0.6 gets UP.
 */
const fists = (up: number) => ({
  armL: arm([0.74, up - 0.08, 0.16], up > 0.4 ? UP : DOWN, 'fist'),
  armR: arm([0.66, up, 0.14], up > 0.4 ? UP : DOWN, 'fist'),
});
/**
 * `tuck` moves the left leg more than the right, so the legs differ most at the top.
 */
const leap = (high: number, tuck: number, up: number) =>
  pose({
    hips: [0, high, 0],
    hipTurn: [0, 0, -4 * tuck],
    spine: [-6, 0, 2],
    head: [-8, 0, 5 * tuck],
    squash: 1.02,
    ...fists(up),
    legL: air([0.1 + 0.2 * tuck, 0.14 + 0.2 * tuck, -0.14], [36, 14, 0], 0.6),
    legR: air([0.08 + 0.1 * tuck, 0.12 + 0.1 * tuck, -0.08], [34, 12, 0], 0.4),
    face: 'joy',
  });

/**
 * Order matters: counted from 0, drawing 3 is the highest leap, where a replay stops.
 */
export const cheer: Pose[] = [
  crouch(0.07, { ...fists(-0.1), face: 'wow' }),
  crouch(0.24, { armL: arm([0.5, -0.66, -0.2], BACK, 'fist'), armR: arm([0.54, -0.62, -0.2], BACK, 'fist') }),
  leap(0.2, 0, 0.56),
  leap(0.4, 1, 0.8),
  leap(0.2, 0.7, 0.74),
  crouch(0.2, { ...fists(0.36), face: 'joy' }),
  crouch(0.08, fists(0.6)),
  crouch(0.04, { ...fists(0.7), face: 'proud' }),
];
