// The gloves: they follow the finger, dive, land, and come out for the ball.

import { assign, clamp } from '../../../shared/values';
import type { Point } from '../../kit/contract';
import { mix, timeLeft } from './ball';
import { diveFx } from './effects';
import type { Gloves, Match } from './match';
import { fade } from './players';

/** Seconds: to a dive's full stretch, on the ground after it, up to a cross, out to a loose ball. */
const DIVE = 0.28;
const DOWN = 0.46;
export const CLAIM = 0.18;
export const RUSH = 0.24;

/** Puts the finger's target at a point, as far as a finger could. */
export function aimAt({ T, bounds: b }: Match, x: number, y: number): void {
  T.x = clamp(x, b.x, b.x + b.w);
  T.y = clamp(y, b.y, b.y + b.h);
}

/** The finger leads the gloves again, from where they are. Its moves while they dived or reached out don't count. */
export function freeGloves(m: Match): void {
  assign(m.gl, { st: 'ready', t: 0 });
  aimAt(m, m.gl.x, m.gl.y);
}

export function toReadyPoint(m: Match): void {
  assign(m.gl, { x: m.L.cx, y: m.L.readyY, vx: 0, vy: 0 });
  freeGloves(m);
}

export function reachFor(gl: Gloves, st: 'dive' | 'claim' | 'rush', { x, y }: Point): void {
  assign(gl, { st, t: 0, x0: gl.x, y0: gl.y, x1: x, y1: y });
}

/** `quiet`: the intro's demonstration. */
export function dive(m: Match, dx: number, dy: number, quiet = false): void {
  const { gl, L, ctx } = m;
  if (gl.st !== 'ready') return;
  const length = Math.hypot(dx, dy) || 1;
  const [ux, uy] = [dx / length, dy / length];
  reachFor(gl, 'dive', {
    x: clamp(gl.x + ux * L.dive, L.gx0 - 0.15 * L.pw, L.gx1 + 0.15 * L.pw),
    y: clamp(gl.y + uy * L.dive, L.gy0 - 0.15 * L.ph, L.gy1 - 0.3 * L.ph),
  });
  assign(gl, { ux, uy, land: Math.abs(ux) > 0.45 ? L.gy1 - 0.35 * L.ph : gl.y1 });
  if (!ctx.settings.reduced) assign(m.cam, { nx: 12 * ux, ny: 8 * uy });
  if (quiet) return;
  if (m.ball.mode === 'flight' && timeLeft(m) < 0.5) ctx.juice.slowmo(0.3, 300, 180);
  diveFx(m);
}

/** Eases out from the start of a reach to its end. */
function stretch(gl: Gloves, sec: number, power: number): void {
  const k = 1 - (1 - Math.min(1, gl.t / sec)) ** power;
  gl.x = mix(gl.x0, gl.x1, k);
  gl.y = mix(gl.y0, gl.y1, k);
}

function followFinger({ gl, T, L }: Match, dt: number): void {
  const d = Math.hypot(T.x - gl.x, T.y - gl.y);
  if (d <= 0.05) return;
  const share = Math.min(1, (Math.min(L.vmax, 16 * d) * dt) / d);
  gl.x = mix(gl.x, T.x, share);
  gl.y = mix(gl.y, T.y, share);
}

export function updateGloves(m: Match, dt: number): void {
  const { gl } = m;
  const { x: px, y: py } = gl;
  gl.t += dt;
  if (gl.st === 'ready') followFinger(m, dt);
  else if (gl.st === 'dive') {
    stretch(gl, DIVE, 3);
    if (gl.t >= DIVE) assign(gl, { st: 'down', t: 0 });
  } else if (gl.st === 'down') {
    if (gl.t > 0.15) gl.y = mix(gl.y, gl.land, Math.min(1, 7 * dt));
    if (gl.t >= DOWN) freeGloves(m);
  } else {
    if (gl.st !== 'hold') stretch(gl, gl.st === 'claim' ? CLAIM : RUSH, 2);
    aimAt(m, gl.x, gl.y);
  }
  const step = Math.max(0.0001, dt);
  gl.vx = (gl.vx + (gl.x - px) / step) / 2;
  gl.vy = (gl.vy + (gl.y - py) / step) / 2;
  gl.punch = Math.max(0, gl.punch - dt);
  gl.cel = Math.max(0, gl.cel - dt);
  gl.open = fade(gl.open, (m.ball.mode === 'flight' ? 5 : -3) * dt);
}
