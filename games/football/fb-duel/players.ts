// How the two players move, and how long their moves last.
import { assign, clamp } from '../../../shared/values';
import { JUMP, P_MAX, P_MIN, PG } from './constants';
import type { KickKind, Match, Player } from './match';

export const inArena = (x: number): number => clamp(x, P_MIN, P_MAX);

export function jump({ ctx, hero }: Match, p: Player): void {
  if (p.air || p.stun > 0) return;
  p.vy = JUMP;
  p.air = true;
  ctx.juice.squash(p.sq, -0.18, 260);
  ctx.audio.play('whoosh', { vol: 0.3, pitch: p === hero ? 3 : -3 });
}

/** Starts the picture of a kick, `from` seconds into it. */
export function swing(p: Player, kickKind: KickKind | null, from = 0): void {
  assign(p, { kickT: from, kickKind, kickAir: p.air });
}

/** Drops a wind-up or a cannon's charge. */
export function cancelKick(p: Player): void {
  p.windT = -1;
  p.charging = false;
}

/** The speed of the celebration that runs about like a plane. */
export const PLANE = 170;

function targetSpeed(m: Match, p: Player): number {
  if (p.celT >= 0) return p.cel === 'plane' ? PLANE * (p.vx < 0 ? -1 : 1) : 0;
  if (p.stun > 0 || p.windT >= 0) return 0;
  if (p.charging) return p === m.hero ? 0.65 * p.tv : 0;
  return p.tv;
}

export function stepPlayer(m: Match, p: Player, dt: number): void {
  const grip = p.air ? 7 : p.celT >= 0 && p.cel === 'knees' ? 1.4 : 16;
  p.vx += (targetSpeed(m, p) - p.vx) * Math.min(1, grip * dt);
  p.vy -= PG * dt;
  p.x += p.vx * dt;
  p.y += p.vy * dt;
  if (p.y <= 0) {
    if (p.air) {
      m.ctx.juice.squash(p.sq, 0.16, 300);
      p.flipT = -1;
      p.jumpIntent = false;
    }
    p.y = 0;
    p.vy = 0;
    p.air = false;
  }
  if ((p.x <= P_MIN && p.vx < 0) || (p.x >= P_MAX && p.vx > 0)) p.vx = 0;
  p.x = inArena(p.x);
  if (!p.air) p.runD += Math.abs(p.vx * dt);
  p.stun = Math.max(0, p.stun - dt);
  p.noBall = Math.max(0, p.noBall - dt);
}

/**
 * Players push each other only while the hero is left of the rival: once past each other, they never stick. A rival at
 * the wall isn't pushed: the two pass through each other, or a hero who only runs on would hold him there to the end.
 */
export function separate({ hero, foe }: Match): void {
  const gap = foe.x - hero.x;
  const push = (34 - gap) / 2;
  if (gap <= 0 || push <= 0 || foe.x + push > P_MAX || Math.abs(foe.y - hero.y) >= 62) return;
  hero.x = inArena(hero.x - push);
  foe.x += push;
}

/** Each move's clock and its length. */
const MOVES = [
  ['kickT', 0.36],
  ['flipT', 0.6],
  ['feintT', 0.45],
  ['celT', 1.35],
  ['fallT', 0.85],
] as const;

export function anims(p: Player, dt: number): void {
  if (p.celT >= 0 && !p.air) p.celG += dt;
  for (const [clock, length] of MOVES) {
    if (p[clock] >= 0) p[clock] = p[clock] + dt > length ? -1 : p[clock] + dt;
  }
}
