// Short words for writing poses. Lengths are in arm and leg lengths, so every figure can play every pose.
import type { Arm, Leg, Pose, Tri } from '../engine/skeleton';

/** The hand: out, up, forward from the shoulder. */
export const arm = (
  at: Tri,
  elbow: Tri = [0.5, -0.3, -1],
  grip: Arm['grip'] = 'rest',
  wrist: Tri = [0, 0, 0],
): Arm => ({
  at,
  elbow,
  grip,
  wrist,
});
/** The foot on the ground: out, up, forward. */
export const leg = (at: Tri, turn: Tri = [0, 8, 0], knee = 0.12, air = 0): Leg => ({ at, turn, knee, air });
/** A leg in the air: it turns with the body. */
export const air = (at: Tri, turn: Tri, knee = 0.1): Leg => leg(at, turn, knee, 1);

/** Where elbows point. */
export const UP: Tri = [1, -0.1, 0.05];
export const DOWN: Tri = [0.5, -1, -0.3];
export const BACK: Tri = [0.4, 0.2, -1];

const upright: Pose = {
  hips: [0, -0.03, 0],
  tumble: [0, 0, 0],
  hipTurn: [0, 0, 0],
  spine: [0, 0, 0],
  head: [0, 0, 0],
  armL: arm([0.32, -0.86, 0.12]),
  armR: arm([0.32, -0.86, 0.12]),
  legL: leg([0.06, 0, 0]),
  legR: leg([0.06, 0, 0]),
  squash: 1,
  face: 'smile',
  gaze: [0, 0],
};
/** A pose told by what differs from standing upright, or from another pose. */
export const pose = (differs: Partial<Pose>, from: Pose = upright): Pose => ({ ...from, ...differs });

/** A move as its key drawings. */
export interface Clip {
  keys: Pose[];
  loop: boolean;
  /** The air that blows through hair and hems while running. */
  wind?: Tri;
}
