// The second hero at the wall.
import type { Arm, Pose } from '../engine/skeleton';
import { WALL_SECOND } from '../facts/wall';
import { mascot } from '../figure/people';
import { wallSheets } from '../stage/wall';

/** His head is wider than his arms are long: a raised hand goes out and forwards, where it is seen. */
function raised(a: Arm, aside: number, ahead: number): Arm {
  const [out, up, forward] = a.at;
  return up > 0 ? { ...a, at: [aside * out, up * 0.8, forward + ahead] } : a;
}

/** The can stays close, and so wide a body sways less: he stands near the screen's edge. */
const fitted = (p: Pose): Pose => ({
  ...p,
  spine: [p.spine[0], p.spine[1], p.spine[2] * 0.52],
  armL: raised(p.armL, 1.4, 0.14),
  armR: raised(p.armR, 1.02, 0.26),
});

export const sheets = wallSheets(WALL_SECOND, mascot, 270, fitted);
