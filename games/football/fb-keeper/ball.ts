// The ball's motions.

import { assign } from '../../../shared/values';
import { BR } from '../common/ground';
import { proj } from './layout';
import type { Ball, BallMode, LiveShot, Match, Spot } from './match';

export const mix = (a: number, b: number, k: number): number => a + (b - a) * k;

/** Begins a motion from where the ball is. */
export function send(ball: Ball, mode: BallMode, to: Spot): Ball {
  const { x, y, z } = ball;
  return assign(ball, { mode, from: { x, y, z }, to, u: 0 });
}

/** Begins a flight to the shot's target. */
export const launch = (ball: Ball, { tx, ty, T, c }: LiveShot, arc: number): Ball =>
  assign(send(ball, 'flight', { x: tx, y: ty, z: 0 }), { T, c, arc, ricDone: false });

/** Game seconds until a flying ball is in the goal plane. */
export const timeLeft = ({ ball, rules }: Match): number => ((1 - ball.u) * ball.T) / rules.SP;

/** Puts the ball at its progress along its motion, bowed sideways by `c` and upwards by `arc`. */
export function follow(ball: Ball, c = 0, arc = 0): void {
  const { from, to } = ball;
  const u = Math.min(1, ball.u);
  const bow = 4 * u * (1 - u);
  ball.x = mix(from.x, to.x, u) + c * bow;
  ball.y = mix(from.y, to.y, u) + arc * bow;
  ball.z = mix(from.z, to.z, u);
}

export function pushTrail({ ball, L }: Match): void {
  const { x, y } = proj(L, ball.x, ball.y, ball.z);
  if (ball.tr.push(x, y) > 16) ball.tr.splice(0, 2);
}

function flyAway(m: Match, dtA: number): void {
  const { ball } = m;
  ball.vy -= 9.8 * dtA;
  ball.x += ball.vx * dtA;
  ball.y += ball.vy * dtA;
  ball.z += ball.vz * dtA;
  ball.rot += 25 * dtA;
  if (ball.y < BR) assign(ball, { y: BR, vy: 0.45 * Math.abs(ball.vy) });
  pushTrail(m);
  if (Math.abs(ball.x) > 9 || ball.z > 9 || ball.z < -3) assign(ball, { mode: 'none', tr: [] });
}

function bounceLoose(m: Match, dtA: number): void {
  const { ball } = m;
  const u = (ball.u = Math.min(1, ball.u + dtA / 0.6));
  follow(ball);
  ball.z = ball.to.z * (1 - (1 - u) ** 2);
  ball.y = Math.max(BR, ball.y + Math.abs(Math.sin(1.6 * Math.PI * u)) * 1.1 * (1 - u));
  if (u < 1) ball.rot -= 14 * dtA;
  if (u > 0.95) ball.tr.length = 0;
  else pushTrail(m);
}

function shakeNet(m: Match): void {
  const { x, y } = proj(m.L, m.ball.x, m.ball.y, m.ball.z);
  m.netFx = { x, y, t: 0 };
  m.ctx.juice.shake(0.15);
}

function sinkInNet(m: Match, dtA: number): void {
  const { ball } = m;
  if (ball.u >= 1) {
    ball.y = Math.max(BR, ball.y - 3 * dtA);
    // The net moves for as long as the ball lies in it; behind the poster it comes to rest.
    if (!m.netFx && !m.ended) shakeNet(m);
    return;
  }
  ball.u += dtA / 0.16;
  follow(ball);
  pushTrail(m);
  if (ball.u < 1) return;
  ball.tr.length = 0;
  shakeNet(m);
}

/** The motions that go on by themselves; a pass, a shot and a cross are moved by the attack. */
export function updateBall(m: Match, dtA: number): void {
  const { ball, ball2, netFx } = m;
  if (netFx && (netFx.t += dtA) >= 0.8) m.netFx = null;
  if (ball.mode === 'away') flyAway(m, dtA);
  else if (ball.mode === 'loose') bounceLoose(m, dtA);
  else if (ball.mode === 'net') sinkInNet(m, dtA);
  if (!ball2) return;
  const u = (ball2.u += dtA / 0.9);
  assign(ball2, { x: mix(ball2.x, ball2.x1, 0.03), y: 1.2 + 9 * Math.sin(Math.PI * u), z: 38 * u });
  if (u >= 1) m.ball2 = null;
}
