// The synthetic player: solves the same flight as the game, misses as much as its skill says, and pulls like a finger.

import { clamp } from '../../../shared/values';
import type { Bot } from '../../kit/contract';
import { sm } from '../../kit/num';
import { gauss } from '../common/gauss';
import { GH } from '../common/ground';
import { ballScreen } from './camera';
import type { Spin } from './flight';
import type { Match } from './match';
import { asideFor, FLICK_PX } from './pull';
import { plateX } from './shots';
import { jointX, solveBar, solveBasket, WALL_X } from './solve';

/** The x on the bar that this shot asks for. */
function target(m: Match, sk: number): number {
  const { s, ctx } = m;
  const { rng } = ctx;
  if (sk >= 0.85 && s.plate !== null) return plateX(s, m.clock);
  if (sk >= 0.6 && s.asks === 'wall') return (rng.chance(0.5) ? 1 : -1) * WALL_X;
  if (sk >= 0.6 && s.asks === 'joint') return jointX(s);
  return rng.range(-1.2, 1.2);
}

/** Where the finger goes: from the ball down and aside, a short rest, and a flick for spin. */
export function botShot(m: Match): { path: number[][]; ms: number } {
  const { s, set, ctx, PL } = m;
  const { rng, skill: sk } = ctx;
  const wantsSpin = s.asks === 'spin';
  let spin: Spin = sk >= 0.85 || (sk >= 0.6 && (wantsSpin || rng.chance(0.25))) ? 1 : 0;
  if (set.CANNON && sk >= 0.6 && !wantsSpin && rng.chance(0.4)) spin = -1;
  const share = sk >= 0.85 ? 1 : sk >= 0.6 ? rng.range(0.4, 1.1) : 0;

  const basket = s.basket && (s.asks === 'basket' ? sk >= 0.6 : sk >= 0.85 && rng.chance(0.5));
  if (basket) spin = 0;
  const [power, x] = basket ? solveBasket(s, share) : solveBar(s, target(m, sk), GH, spin, share);

  const e = 1 - sk;
  const p = power + gauss(rng) * (0.006 + 0.17 * e ** 1.5);
  const aim = x + gauss(rng) * (0.1 + 1.6 * e);
  const dy = clamp(p, 0.05, 1.1) * PL;
  const dx = asideFor(m, aim);
  const [bx, by] = ballScreen(m);
  const px = bx + rng.range(-14, 14);
  const py = by + rng.range(-6, 10);
  const path = Array.from({ length: 11 }, (_, k) => [px + dx * sm(k / 5), py + dy * sm(k / 5)]);
  if (spin) path.push([px + dx, py + dy + FLICK_PX * spin]);
  return { path, ms: 65 * (path.length - 1) };
}

/** Called every step of play in bot mode. */
export function botStep(m: Match, bot: Bot): void {
  if (m.phase !== 'aim' || bot.busy() || m.aimT < m.botWait) return;
  const { path, ms } = botShot(m);
  bot.drag(path, ms).wait(400);
}
