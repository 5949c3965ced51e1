// The camera behind the ball, and where the scene lies on the screen.

import { clamp } from '../../../shared/values';
import { BR, type Camera, pj } from '../common/ground';
import type { Match } from './match';
import type { Shot } from './shots';

/** Height of the camera, and its distance behind the ball. */
const CH0 = 2.6;
export const BK0 = 5;
/** The camera follows the ball up to so many metres before the goal. */
export const NEAREST = 14.5;

/** Fits the scene to the screen: the resting ball lies at 66 % of its height. */
export function frame(m: Match): void {
  const { W, H } = m.ctx;
  m.FOC = Math.min(1.75 * W, 0.85 * H);
  m.YH = 0.66 * H - (m.FOC * (CH0 - BR)) / BK0;
  m.PL = 0.3 * H;
}

export function mainCam(m: Match, s: Shot, cd: number, cl: number, ch: number, out: Camera): Camera {
  const { W, H } = m.ctx;
  const back = BK0 - cd;
  out.x = s.x0 - s.fx * back + s.rx * cl;
  out.y = CH0 + ch;
  out.z = s.z0 - s.fz * back + s.rz * cl;
  out.fx = s.fx;
  out.fz = s.fz;
  out.rx = s.rx;
  out.rz = s.rz;
  out.f = m.FOC;
  out.cx = W / 2;
  // On the screen the goal keeps its height while the camera rises. As the camera comes near, the view turns up to the
  // bar, and the goal sinks a little.
  const near = clamp(cd / Math.max(1, BK0 + s.D - NEAREST), 0, 1);
  out.yH = m.YH - (m.FOC * ch) / (back + s.D) + 0.14 * H * near;
  return out;
}

/** Screen point of a point of the scene, as it is seen now. */
export function screenOf(m: Match, X: number, Y: number, Z: number): [x: number, y: number] {
  const { V, ctx } = m;
  const p = pj(mainCam(m, m.s, V.cd, V.cl, V.ch, m.CAMB), X, Y, Z);
  const x = p.ok ? p.x : ctx.W / 2;
  const y = p.ok ? p.y : 0.35 * ctx.H;
  return [(x - V.zx) * V.zm + V.zx, (y - V.zy) * V.zm + V.zy];
}

/** The resting ball's screen point and radius, and the camera it is seen by. */
export function ballScreen(m: Match): [x: number, y: number, r: number, cam: Camera] {
  const { V, s } = m;
  const cam = mainCam(m, s, V.cd, V.cl, V.ch, m.CAMB);
  const p = pj(cam, s.x0, BR, s.z0);
  return [p.x, p.y, BR * p.s, cam];
}
