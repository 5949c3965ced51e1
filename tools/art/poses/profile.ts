// Words for poses that are seen from the side, where only up and forward count.
import { type Arm, type Leg, mirror, type Pose, type Tri } from '../engine/skeleton';
import { air, arm, leg, pose } from './words';

const RAD = Math.PI / 180;

/** An arm as a clock hand: 0 hangs, 90 points forward, -90 back; the shorter its reach, the more the elbow bends. */
export function hand(degrees: number, reach = 0.95, grip: Arm['grip'] = 'open', out = 0.22): Arm {
  const [sin, cos] = [Math.sin(degrees * RAD), Math.cos(degrees * RAD)];
  return arm([out, -reach * cos, reach * sin], [0.35, -sin, -cos], grip);
}
/** A runner's arm: bent at the elbow. */
export const fist = (degrees: number, reach = 0.7): Arm => hand(degrees, reach, 'fist');

/** A foot measured from the ground point; `toe` tips it down. */
export const step = (forward: number, up = 0, toe = 0, out = 0.04): Leg => leg([out, up, forward], [toe, 6, 0]);

/** A leg in the air as a clock hand, like `hand`; `toe` points the foot away from the shin. */
export function swing(degrees: number, reach = 1, toe = 40): Leg {
  const knee = Math.acos(Math.min(1, reach)) / RAD;
  const at: Tri = [0.05, 0.985 - reach * Math.cos(degrees * RAD), reach * Math.sin(degrees * RAD)];
  return air(at, [toe + knee - degrees, 0, 0]);
}

/** A drawing in profile. Pairs are right, then left: a figure that looks to the right shows his right side. */
interface Profile {
  /** The hips: up and forward, in leg lengths. */
  at: [number, number];
  /** Degrees forward: of the hips, of the back on top of that, of the head. */
  lean: Tri;
  legs: [Leg, Leg];
  arms: [Arm, Arm];
  face: string;
  /** The whole body turns over forwards, and round itself to its left. */
  over?: number;
  roll?: number;
  /** The shoulders turn to the left against the hips. */
  twist?: number;
  squash?: number;
}

const profile = ({ at, lean, legs, arms, face, over = 0, roll = 0, twist = 0, squash = 1 }: Profile): Pose =>
  pose({
    hips: [0, ...at],
    tumble: [over, 0, 0],
    hipTurn: [lean[0], roll, 0],
    spine: [lean[1], twist, 0],
    head: [lean[2], -0.4 * twist, 0],
    legR: legs[0],
    legL: legs[1],
    armR: arms[0],
    armL: arms[1],
    squash,
    face,
  });

export const drawings = (move: Profile[]): Pose[] => move.map(profile);

/** One stride, then the same with the other leg. */
export const strides = (stride: Profile[]): Pose[] => [...drawings(stride), ...drawings(stride).map(mirror)];
