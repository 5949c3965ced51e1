// The planned flight in closed form, with constant acceleration. The height at the goal line grows evenly with the
// pull. The power window, the aiming dots, the bot and the basket's place all ask this plan.
import { BR, GH } from '../common/ground';
import type { Shot } from './shots';
import { RIM } from './sizes';

export const G = 9.81;
/** Acceleration per unit of wind. */
export const KW = 0.25;
/** Upward acceleration of a backspin ball, downward one of the cannon. */
export const LIFT = 3.6;
export const DIP = 3.2;
/** Rolling deceleration on the grass, and how far a ball of a given speed still rolls. */
export const ROLL = 2.4;
export const rollOf = (speed: number): number => (speed * speed) / (2 * ROLL);
/** Pull at which a windless shot meets the line at the bar's height. */
const P0 = 0.6;

/** 1 backspin, −1 the captain's cannon, 0 none. */
export type Spin = 1 | 0 | -1;

export interface Plan {
  s: Shot;
  /** Pull, planned height at the line, and the x aimed at. */
  p: number;
  h: number;
  tx: number;
  spin: Spin;
  /** Planned time to the line. */
  T: number;
  vx: number;
  vy: number;
  vz: number;
  ax: number;
  ay: number;
  az: number;
  /** The crossing with wind; set at launch. */
  xc: number;
  yc: number;
  tc: number;
  /** The shot earns the slow motion; set at launch. */
  drama: boolean;
}

interface Point3 {
  x: number;
  y: number;
  z: number;
}

/** Planned height at the goal line for a pull, and back. */
export const hFor = (s: Shot, p: number): number => Math.max(BR, GH + (p - P0) * s.K);
export const pFor = (s: Shot, h: number): number => P0 + (h - GH) / s.K;

export function mkPlan(s: Shot, p: number, tx: number, spin: Spin): Plan {
  const h = hFor(s, p);
  const dx = tx - s.x0;
  const dz = -s.z0;
  const T = (0.85 + Math.hypot(dx, dz) / 36) * (spin < 0 ? 0.72 : 1);
  const ay = -G + (spin > 0 ? LIFT : spin < 0 ? -DIP : 0);
  return {
    s,
    p,
    h,
    tx,
    spin,
    T,
    vx: dx / T,
    vy: (h - BR - (ay * T * T) / 2) / T,
    vz: dz / T,
    ax: KW * s.wx,
    ay,
    az: KW * s.wz,
    xc: 0,
    yc: 0,
    tc: 0,
    drama: false,
  };
}

export function posAt(plan: Plan, t: number, out: Point3): Point3 {
  out.x = plan.s.x0 + plan.vx * t + (plan.ax * t * t) / 2;
  out.y = BR + plan.vy * t + (plan.ay * t * t) / 2;
  out.z = plan.s.z0 + plan.vz * t + (plan.az * t * t) / 2;
  return out;
}

/** When the ball crosses the goal line; a head wind may stop it short. */
export function crossT(plan: Plan): number {
  const { vz, az, s, T } = plan;
  const root = vz * vz - 2 * az * s.z0;
  return root < 0 ? 1.5 * T : (-2 * s.z0) / (vz + Math.sqrt(root));
}

const point = (plan: Plan, t: number) => ({ t, ...posAt(plan, t, { x: 0, y: 0, z: 0 }) });

export const crossOf = (plan: Plan) => point(plan, crossT(plan));

/** Where the ball comes down through a height, the basket's rim unless another is given. */
export function landAt(plan: Plan, height = RIM) {
  const root = plan.vy * plan.vy + 2 * plan.ay * (height - BR);
  return point(plan, root < 0 ? 2 * plan.T : (-plan.vy - Math.sqrt(root)) / plan.ay);
}
