// The synthetic player: solves the same flight as the game, misses as much as its skill says, and pulls like a finger.

import { clamp } from '../../../shared/values';
import type { Bot } from '../../kit/contract';
import { sm } from '../../kit/num';
import { gauss } from '../common/gauss';
import { GH, GW } from '../common/ground';
import { ballScreen } from './camera';
import { crossOf, landAt, mkPlan, pFor, type Spin } from './flight';
import type { Match } from './match';
import { asksSpin, FLICK_PX } from './pull';
import { plateX, type Shot } from './shots';

type Aim = readonly [power: number, x: number];

/** The shot as a player sees it who reckons with a share of the wind. */
const withWind = (s: Shot, share: number): Shot => ({ ...s, wx: s.wx * share, wz: s.wz * share });

/** Halves the range of powers until the shot is neither short nor far. */
function bisect(lo: number, hi: number, steps: number, isShort: (p: number) => boolean): number {
  let [a, b] = [lo, hi];
  for (let i = 0; i < steps; i++) {
    const p = (a + b) / 2;
    if (isShort(p)) a = p;
    else b = p;
  }
  return (a + b) / 2;
}

export function solveBar(shot: Shot, tx: number, ty: number, spin: Spin, share: number): Aim {
  const s = withWind(shot, share);
  let aim = tx;
  let p = 0;
  for (let pass = 0; pass < 4; pass++) {
    p = bisect(-0.2, 1.3, 22, (power) => crossOf(mkPlan(s, power, aim, spin)).y < ty);
    aim += tx - crossOf(mkPlan(s, p, aim, spin)).x;
  }
  return [p, aim];
}

export function solveBasket(shot: Shot, share: number): Aim {
  const s = withWind(shot, share);
  const { x, z } = shot.basket!;
  let aim = x;
  let p = 0;
  for (let pass = 0; pass < 4; pass++) {
    p = bisect(pFor(s, GH + 0.35), pFor(s, GH + 3), 20, (power) => landAt(mkPlan(s, power, aim, 0)).z < z);
    aim += x - landAt(mkPlan(s, p, aim, 0)).x;
  }
  return [p, aim];
}

/** The x on the bar that this shot asks for. */
function target(m: Match, sk: number): number {
  const { s, set, ctx } = m;
  const { rng } = ctx;
  if (sk >= 0.85 && s.plate !== null) return plateX(s, m.clock);
  if (sk >= 0.6) {
    if (set.TRID === 't-joint') return (s.i % 2 ? 1 : -1) * (GW - 0.12);
    if (s.ch === 'wall') return (rng.chance(0.5) ? 1 : -1) * (GW - 0.55);
    if (s.ch === 'joint') return (s.x0 < 0 ? -1 : 1) * (GW - 0.12);
  }
  return rng.range(-1.2, 1.2);
}

/** Where the finger goes: from the ball down and aside, a short rest, and a flick for spin. */
export function botShot(m: Match): { path: number[][]; ms: number } {
  const { s, set, ctx, PL } = m;
  const { rng, skill: sk, W } = ctx;
  const wantsSpin = asksSpin(m);
  let spin: Spin = sk >= 0.85 || (sk >= 0.6 && (wantsSpin || rng.chance(0.25))) ? 1 : 0;
  if (set.CANNON && sk >= 0.6 && !wantsSpin && rng.chance(0.4)) spin = -1;
  const share = sk >= 0.85 ? 1 : sk >= 0.6 ? rng.range(0.4, 1.1) : 0;

  const wantsBasket = s.ch === 'basket' || set.TRID === 't-basket';
  const basket = s.basket && (wantsBasket ? sk >= 0.6 : sk >= 0.85 && rng.chance(0.5));
  if (basket) spin = 0;
  const [power, x] = basket ? solveBasket(s, share) : solveBar(s, target(m, sk), GH, spin, share);

  const e = 1 - sk;
  const p = power + gauss(rng) * (0.006 + 0.17 * e ** 1.5);
  const aim = x + gauss(rng) * (0.1 + 1.6 * e);
  const dy = clamp(p, 0.05, 1.1) * PL;
  const dx = (-aim / (GW + 3)) * 0.4 * W;
  const [bx, by] = ballScreen(m);
  const px = bx + rng.range(-14, 14);
  const py = by + rng.range(-6, 10);
  const path = Array.from({ length: 11 }, (_, k) => [px + dx * sm(k / 5), py + dy * sm(k / 5)]);
  if (spin) path.push([px + dx, py + dy + FLICK_PX * spin]);
  return { path, ms: 65 * (path.length - 1) };
}

/** Called every step of play in bot mode. */
export function botStep(m: Match, bot: Bot): void {
  if (m.phase !== 'aim' || bot.busy() || m.pull.on || m.aimT < m.botWait) return;
  const { path, ms } = botShot(m);
  bot.drag(path, ms).wait(400);
}
