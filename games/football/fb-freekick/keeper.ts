// The goalkeeper. He never sees the plan, only the ball: curl, dip and wind surprise him as they would anybody.

import { assign, clamp } from '../../../shared/values';
import { GW } from '../common/ground';
import type { Flight, Keeper, Match } from './match';
import { at, newVec, PH, type Plan, velocityAt, type WallTest } from './plan';

/** His height, and where he stands before the line. */
export const KH = 1.92;
export const KZ = -0.3;
/** Seconds in which a dive stretches out, and in which he falls after it. */
export const DIVE = 0.3;
export const FALL = 0.45;

const towards = (from: number, to: number, most: number): number => from + clamp(to - from, -most, most);

/** After the child's near misses he is slower and reaches less far. */
const form = (m: Match): number => 1 - 1.5 * m.ctx.assist();

/** His body as a segment in the goal's plane, from the feet (fx, fy) to the hands (hx, hy). */
export function keeperPose({ x, dir, kd, high, fall }: Keeper) {
  const leaning = dir * kd * (1.3 - 0.5 * high);
  const rot = leaning + (dir * 1.45 - leaning) * fall;
  const lift = kd * (0.12 + 0.55 * high) * (1 - fall);
  const y = lift + KH / 2;
  const [ux, uy] = [KH * Math.sin(rot), KH * Math.cos(rot)];
  return { rot, lift, fx: x - 0.45 * ux, fy: y - 0.45 * uy, hx: x + 0.62 * ux, hy: y + 0.62 * uy };
}

// ── Before the kick ─────────────────────────────────────────────────────────

/** Metres and radians a second. */
const SWAY = { cat: [0.06, 4.6], rock: [0.02, 1.2], trick: [0.1, 1.6], jump: [0.07, 2.3] } as const;

export function keeperIdle({ K, s, clock, phase }: Match): void {
  const waits = phase === 'intro' || phase === 'setup' || phase === 'aim';
  const [far, rate] = s.ch ? SWAY[s.ch] : [0.07, 2.3];
  K.sway = waits ? far * Math.sin(rate * clock) - (s.early ? 0.06 * s.near : 0) : 0;
  K.hop = waits && s.ch === 'jump' ? 0.14 * Math.abs(Math.sin(3.4 * clock)) : 0;
}

/** He edges towards where the stroke points: a feint leaves him off his mark. */
export function keeperRead({ K, s, live }: Match, dt: number): void {
  if (!s.read) return;
  const off = live?.up ? live.pl.ax - s.kx0 : 0;
  if (live?.up) K.readDir = off >= 0 ? 1 : -1;
  K.x = towards(K.x, s.kx0 + clamp(off, -1, 1) * s.read, 1.1 * dt);
}

// ── During the flight ───────────────────────────────────────────────────────

export function reactionTo(m: Match, pl: Plan, wt: WallTest): number {
  const unsighted = wt.y > PH && !wt.outer;
  return m.s.kr + 0.3 * m.ctx.assist() + (unsighted ? 0.07 : 0) + (pl.mv === 'knuckle' ? 0.05 : 0);
}

const POS = newVec();

/**
 * Where he expects the ball if it doesn't bend. In the first half of the flight he judges by how it left the boot,
 * later by how it flies now.
 */
function predict(K: Keeper, pl: Plan, t: number): [x: number, y: number] {
  const seen = t >= 0.55 * pl.T ? t : 0;
  const { x, y, z } = at(pl, seen, POS);
  const { vx, vy, vz } = velocityAt(pl, seen);
  const tl = -z / vz;
  const px = x + vx * tl;
  const meant = (Math.abs(px) > GW + 0.6 ? K.x : px) + pl.knE;
  return [clamp(meant, 0.25 - GW, GW - 0.25), clamp(y + vy * tl - 4.9 * tl * tl, 0.2, 2.6)];
}

function stretch(K: Keeper, dt: number): void {
  K.dt += dt;
  K.kd = Math.min(1, K.kd + dt / DIVE);
}

function chase(m: Match, K: Keeper, pl: Plan, t: number, dt: number): void {
  const { s } = m;
  const [px, py] = predict(K, pl, t);
  const pace = ((px - K.x) * s.weak > 0 ? 0.72 : 1) * form(m);
  if (!K.dive && pl.T - t < DIVE) {
    assign(K, { dive: true, dir: px >= K.x ? 1 : -1, high: clamp((py - 0.8) / 1.4, 0, 1), tx: px, dx0: K.x, dt: 0 });
  }
  if (!K.dive) {
    K.x = towards(K.x, px, s.kv * pace * dt);
    return;
  }
  stretch(K, dt);
  if ((K.tx - K.x) * K.dir > 0.4) K.x += K.dir * 2.3 * pace * dt;
}

type Save = { caught: boolean; side: number };

/** How the dive ends, as `Keeper.fate` says it: a ball far from his middle passes his gloves, a near one his body. */
export function fateOf(K: Keeper, ax: number, save: Save | null): number {
  if (save) return save.caught ? 2 : 1;
  return Math.abs(ax - K.x) > 0.75 ? -1 : -2;
}

/** How the dive that has begun will end. The rules decide it at the line, but the picture must lead up to it. */
function foresee(m: Match, { pl, wt, t }: Flight, dt: number): number {
  if (wt.hit >= 0) return 0;
  const K = { ...m.K };
  for (let then = t + dt; then < pl.T; then += dt) chase(m, K, pl, then, dt);
  return fateOf(K, pl.ax, saveTest(m, pl.ax, pl.ay, K));
}

export function keeperStep(m: Match, F: Flight, dt: number): void {
  const { K, s } = m;
  const from = K.x;
  if (F.out) {
    if (K.dive) stretch(K, dt);
    if (K.dive && F.outT > 0.35) K.fall = Math.min(1, K.fall + dt / FALL);
  } else if (F.t >= F.react) {
    const stood = !K.dive;
    chase(m, K, F.pl, F.t, dt);
    if (stood && K.dive) {
      K.fate = foresee(m, F, dt);
      m.ctx.audio.play('swish', { vol: 0.5 });
    }
  } else if (s.early && F.t < 0.2) K.x += ((s.ch === 'trick' && K.readDir) || -s.near) * 1.6 * dt;
  K.vx = (K.x - from) / dt;
}

/** Null when he is beaten at (ax, ay); else whether he holds the ball, and to which side of him it came. */
export function saveTest(m: Match, ax: number, ay: number, K = m.K): Save | null {
  const { s, set } = m;
  const { fx, fy, hx, hy } = keeperPose(K);
  const [dx, dy] = [hx - fx, hy - fy];
  // The nearest point of his body: 0 at the feet, 1 at the hands.
  const u = clamp(((ax - fx) * dx + (ay - fy) * dy) / (dx * dx + dy * dy), 0, 1);
  const d = Math.hypot(ax - fx - u * dx, ay - fy - u * dy);
  const jumper = s.ch !== 'jump' ? 1 : ay > 1.6 ? 1.2 : ay < 0.9 ? 0.8 : 1;
  const r = (K.dive ? 0.36 + 0.16 * K.kd : 0.5) * form(m) * set.KR * s.kreach * jumper;
  return d < r ? { caught: d < 0.55 * r && u > 0.6, side: ax >= fx + u * dx ? 1 : -1 } : null;
}
