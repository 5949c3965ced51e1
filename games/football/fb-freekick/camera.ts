// The camera behind the ball, framed anew for every kick, and the two cameras of the TV replay.

import { clamp } from '../../../shared/values';
import { BR, type Camera, depth, GH, GW, newCamera, pj } from '../common/ground';
import type { Match } from './match';
import { at, newVec, type Plan } from './plan';
import type { Shot } from './shots';

const CAM_H = 3.2;

export interface Cam extends Camera {
  /** How far off the stands are; the boards stand 4 m nearer. */
  ds: number;
  /** Heading in radians and sideways offset in metres: stands and boards pan by them. */
  yaw: number;
  lat: number;
}

export const newCam = (): Cam => ({ ...newCamera(), ds: 40, yaw: 0, lat: 0 });

/** From any distance the goal has the same width and its bar the same height on the screen. */
export function frameShots({ SH, ctx: { W, H } }: Match): void {
  // Pixels a metre at the goal and at the ball.
  const k = Math.min(0.8 * W, 0.42 * H) / (2 * GW);
  const topY = Math.max(0.215 * H, 150);
  const atBall = Math.max(1.6 * k, (0.79 * H - topY - GH * k + CAM_H * k) / (CAM_H - BR));
  for (const s of SH) {
    const cz = (k * s.D) / (atBall - k);
    const f = atBall * cz;
    // The kicker waits 1.05 m behind the ball and is 0.8 m wide.
    s.cam = { cz, f, yH: topY - k * (CAM_H - GH), room: Math.max(0.5, ((W / 2) * (cz - 1.05)) / f - 0.4) };
  }
}

function turn(o: Cam, dx: number, dz: number): void {
  const length = Math.hypot(dx, dz);
  o.fx = dx / length;
  o.fz = dz / length;
  o.rx = o.fz;
  o.rz = -o.fx;
  o.yaw = Math.atan2(o.fx, o.fz);
}

/** The camera behind the ball, moved forward by cd, to the right by cl and up by ch. */
export function mainCam(m: Match, s: Shot, cd: number, cl: number, ch: number, o: Cam): Cam {
  const back = s.cam.cz - cd;
  turn(o, s.fx, s.fz);
  o.x = s.x0 - s.fx * back + s.rx * cl;
  o.y = CAM_H + ch;
  o.z = s.z0 - s.fz * back + s.rz * cl;
  o.f = s.cam.f;
  o.cx = m.ctx.W / 2;
  // The goal keeps its place as the camera rises.
  o.yH = s.cam.yH - (o.f * ch) / (back + s.D);
  o.ds = back + s.D + 10;
  o.lat = s.rx * cl;
  return o;
}

/** The camera at rest. All aiming is reckoned with it, so that it never depends on the camera's motion. */
export const restCam = (m: Match): Cam => mainCam(m, m.s, 0, 0, 0, m.CAMB);

/** The camera that follows the ball stops so far before the goal line. */
const STOP = 3.4;

/** Kind 1 stands behind the goal, kind 2 follows the ball; `ax` is where the kick crosses the line. */
export function tvCam(m: Match, kind: number, s: Shot, ax: number, o: Cam, bx: number, by: number, bz: number): Cam {
  const { W, H } = m.ctx;
  o.lat = 0;
  if (kind === 1) {
    o.x = 0.3 * ax;
    o.y = 1.9;
    o.z = 6.6;
    turn(o, 0.3 * s.x0 + 0.2 * ax - o.x, -10 - o.z);
    o.f = 0.98 * W;
    o.cx = W / 2;
    o.yH = 0.44 * H;
    o.ds = o.z + s.dz + 14;
    return o;
  }
  turn(o, ax - s.x0, s.dz);
  const z = bz - 3.3 * o.fz - s.sg * o.rz;
  const held = Math.max(0, z + STOP) / o.fz;
  o.x = bx - (3.3 + held) * o.fx - s.sg * o.rx;
  o.y = clamp(by + 0.55, 0.7, 7);
  o.z = z - held * o.fz;
  o.f = 1.15 * W;
  const scale = o.f / Math.max(1, depth(o, bx, bz));
  o.cx = W / 2 - 0.55 * scale * ((bx - o.x) * o.rx + (bz - o.z) * o.rz);
  o.yH = 0.54 * H + clamp(scale * (by - o.y), -0.2 * H, 0.1 * H);
  o.ds = 14 - o.z;
  return o;
}

export type XY = [x: number, y: number];

/** Where a point is on the screen while the child aims. */
export function restScreen(m: Match, X: number, Y: number, Z: number): XY {
  const { x, y } = pj(restCam(m), X, Y, Z);
  return [x, y];
}

export const ballScreen = (m: Match): XY => restScreen(m, m.s.x0, BR, m.s.z0);

const POS = newVec();

/** A kick's whole way on the screen. */
export function wayOf(c: Camera, pl: Plan): XY[] {
  const way: XY[] = [];
  for (let k = 0; k <= 24; k++) {
    const { x, y, z } = at(pl, (pl.T * k) / 24, POS);
    const p = pj(c, x, y, z);
    if (p.ok) way.push([p.x, p.y]);
  }
  return way;
}

/** Where a point is now, before the zoom. */
export function screenOf(m: Match, X: number, Y: number, Z: number): XY {
  const { V, ctx } = m;
  const p = pj(mainCam(m, m.s, V.cd, V.cl, V.ch, m.CAMB), X, Y, Z);
  return p.ok ? [p.x, p.y] : [ctx.W / 2, 0.3 * ctx.H];
}

/** Where it is on the zoomed picture. */
export function zoomedOf(m: Match, X: number, Y: number, Z: number): XY {
  const { zm, zx, zy } = m.V;
  const [x, y] = screenOf(m, X, Y, Z);
  return [(x - zx) * zm + zx, (y - zy) * zm + zy];
}
