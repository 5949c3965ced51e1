// The rival: keeps between the ball and his goal, presses, clears, and announces every attack with a wind-up.
import { assign, clamp } from '../../../shared/values';
import { BR, FOE_CHARGE, HEADY, RUN } from './constants';
import { doKick } from './kicks';
import type { Kick, Match } from './match';
import { inArena, jump, swing } from './players';
import { predictY, reach } from './reach';
import { setTouch } from './touches';

/** Seconds from the end of a wind-up to the next one, by wave. */
const SHOT_CD = [1.3, 0.95, 0.75];

function targetOf({ ball, hero, foe, L, ctx }: Match): number {
  const px = inArena(ball.x + 0.3 * ball.vx);
  const heroHas = Math.hypot(ball.x - hero.x - 14, ball.y - hero.y - 20) < 70;
  if (ball.x > foe.x + 8) return ball.x + 28;
  if (px > 195 && !heroHas) return px + 24;
  if (ctx.rng.chance(L.aggr * (heroHas ? 0.3 : 0.8))) return px + 26;
  const keeper = 309 - 120 * (1 - L.back);
  return clamp(Math.max(keeper, px + 50), 150, 325);
}

/** Seconds to a jump at a high ball, −1 for none. */
function jumpPlan(m: Match): number {
  const { ball, foe, L, ctx } = m;
  if (L.jump <= 0 || foe.air || ball.y <= 70) return -1;
  const away = foe.x - ball.x;
  const t = Math.abs(away) < 40 ? 0.05 : away / ball.vx;
  if (!(t >= 0 && t < 0.8)) return -1;
  const y = predictY(m, t);
  if (y <= HEADY + 16 || y >= HEADY + 120 || !ctx.rng.chance(L.jump)) return -1;
  return Math.max(0.02, t - 0.28 + (ctx.rng() - 0.5) * 0.6 * L.err);
}

function decide(m: Match): void {
  m.ai.tx = inArena(targetOf(m));
  m.ai.jumpAt = jumpPlan(m);
}

function startWind(m: Match): void {
  const { ball, hero, foe, L, ctx } = m;
  const dh = foe.x - hero.x;
  if (L.cannon > 0 && m.ai.cannonT <= 0 && dh > 110 && ball.y < BR + 30) {
    assign(foe, { charging: true, chargeT: 0 });
    ball.vx *= 0.2;
    ctx.audio.play('duCharge', { vol: 0.8, pitch: -2 });
    return;
  }
  const lob = dh > 0 && dh < 125 && !hero.air && m.waveI > 0;
  foe.windKind = ctx.rng.chance(L.feint) ? 'feint' : lob ? 'lob' : 'drive';
  foe.windT = 0;
  foe.windDur = L.windup * (foe.windKind === 'lob' ? 1.1 : 1) * (0.85 + 0.3 * ctx.rng()) * (1 + ctx.assist());
  ball.vx *= 0.3;
}

/** The kick that he has announced; a swing at the air when the ball has gone. */
function strike(m: Match, spec: Kick): void {
  const r = reach(m, m.foe);
  if (r) doKick(m, m.foe, spec, r);
  else {
    swing(m.foe, null, 0.05);
    m.ctx.audio.play('swish', { vol: 0.3 });
  }
}

function feint(m: Match): void {
  const { ball, foe, ai, L } = m;
  foe.feintT = 0;
  if (reach(m, foe)) {
    ball.vx = -230 * L.power;
    setTouch(m, foe, 'dribble');
  }
  foe.vx = -RUN * L.spd;
  ai.tx = inArena(foe.x - 90);
  ai.dT = 0.5;
  m.ctx.audio.play('swish', { vol: 0.4 });
}

function windUp(m: Match, dt: number): void {
  const { foe } = m;
  foe.windT += dt;
  if (foe.windT < foe.windDur) return;
  foe.windT = -1;
  if (foe.windKind === 'feint') feint(m);
  else strike(m, { kind: foe.windKind });
  m.ai.shotCd = SHOT_CD[m.waveI]!;
}

function chargeUp(m: Match, dt: number): void {
  const { foe, ai } = m;
  foe.chargeT += dt;
  if (foe.chargeT < FOE_CHARGE) return;
  foe.charging = false;
  strike(m, { kind: 'cannon', charge: 1 });
  ai.shotCd = 1;
  ai.cannonT = m.L.cannon;
}

function play(m: Match, dt: number): void {
  const { ball, foe, ai, L, ctx } = m;
  ai.dT -= dt;
  if (ai.dT <= 0) {
    ai.dT = L.react * (0.7 + 0.6 * ctx.rng());
    decide(m);
  }
  const d = ai.tx - foe.x;
  if (Math.abs(d) >= 5) foe.tv = clamp(d / 30, -1, 1) * RUN * L.spd * (1 - ctx.assist());
  if (ai.jumpAt >= 0) {
    ai.jumpAt -= dt;
    if (ai.jumpAt < 0) {
      jump(m, foe);
      foe.jumpIntent = ctx.rng.chance(0.15 + 0.45 * L.jump);
    }
  }

  const r = m.st === 'play' && reach(m, foe);
  if (!r) return;
  // Near his own goal he often clears at once, without a wind-up.
  if (ball.x > 260 && ai.clearCd <= 0) {
    ai.clearCd = 0.6;
    if (ctx.rng.chance(0.45 + 0.45 * L.back)) {
      doKick(m, foe, { kind: r === 'head' ? 'head' : 'drive' }, r);
      ai.shotCd = 0.8;
      return;
    }
  }
  if (r !== 'head' && !foe.air && ai.shotCd <= 0) startWind(m);
}

export function foeAI(m: Match, dt: number): void {
  const { foe, ai } = m;
  ai.shotCd -= dt;
  ai.cannonT -= dt;
  ai.clearCd -= dt;
  foe.tv = 0;
  if (foe.stun > 0) return;
  if (foe.windT >= 0) windUp(m, dt);
  else if (foe.charging) chargeUp(m, dt);
  else play(m, dt);
}
