// The synthetic player: a child of some skill, who plays through the same two fingers.
// Each of its tricks has a letter; `hbf` in the page's address names those that it uses:
//   a  presses early     b  bicycle kick      c  cannon                            j  jumps under a high ball
//   k  blocks a lob      l  lobs the rival    p  stays back when the rival clears  x  the captain's scissors
import { clamp } from '../../../shared/values';
import type { Bot } from '../../kit/contract';
import { later } from '../../kit/timers';
import { AW, BR, GH, P_MAX } from './constants';
import { DEAD_ZONE, KNOB_WAY } from './layout';
import type { Match } from './match';
import { inArena } from './players';
import { bicycleOk, predictY, type Reach, reach, scissorsOk } from './reach';

const BESIDE = { parallel: true };

const knows = ({ ctx }: Match, trick: string): boolean =>
  (ctx.params.hbf ?? (ctx.skill >= 0.9 ? 'ak' : '')).includes(trick);

/** Whether the synthetic player thinks of a move in time: the more skill, the more often. */
const alert = ({ hb, ctx }: Match): boolean => hb.rnd.chance(ctx.skill);

function targetOf(m: Match): number {
  const { ball, hero, foe } = m;
  const px = ball.x + 0.25 * ball.vx;
  if (ball.vx < -110 && ball.x - hero.x < 30) return clamp(Math.min(px, ball.x) - 40, 52, P_MAX);
  if ((reach(m, foe) || foe.windT >= 0 || foe.charging) && alert(m)) return ball.x - 18;
  if (knows(m, 'p') && ball.x > 0.62 * AW && ball.y > 70) return Math.min(px - 30, 0.58 * AW);
  return px - 20;
}

function hbDecide(m: Match): void {
  const { hb, hero, ctx } = m;
  const target = targetOf(m);
  const lapse = hb.rnd.chance(0.35 * (1 - ctx.skill));
  hb.tx = inArena(lapse ? hero.x + (hb.rnd() - 0.5) * 160 : target);
}

/** A tap after its time of reaction; `cd` is the seconds until the hand acts again. */
function hbTap(m: Match, B: Bot, cd = 0.3): void {
  const { hb } = m;
  const delay = (1 - m.ctx.skill) * (0.12 + 0.3 * hb.rnd());
  const tap = () => m.st === 'play' && B.tap(m.lay.X0 + m.lay.CXR, m.lay.PADY, 50, BESIDE);
  hb.busyR = delay + 0.1;
  hb.rCd = Math.max(cd, hb.busyR);
  if (delay < 0.02) tap();
  else later(m, delay, tap);
}

/** A quick swipe out of the button. */
function hbRight({ hb, lay }: Match, B: Bot, dx: number, dy: number): void {
  const from = [lay.X0 + lay.CXR, lay.PADY] as const;
  B.swipe([[...from], [from[0] + dx, from[1] + dy]], 70, BESIDE);
  hb.busyR = 0.15;
}

function withBall(m: Match, B: Bot, r: Reach): void {
  const { hb, ball, hero, foe, lay } = m;
  const gap = foe.x - hero.x;
  hb.rCd = 0.3;
  const hesitates = hb.rnd() > 0.4 + 0.6 * m.ctx.skill;
  if (hesitates) return;
  if (knows(m, 'x') && scissorsOk(m, r)) hbRight(m, B, 62, -6);
  else if (knows(m, 'l') && gap > 75 && gap < 140 && !hero.air && !foe.air) hbRight(m, B, 26, -56);
  else if (knows(m, 'c') && ball.y < BR + 6 && Math.abs(ball.vx) < 80 && gap > 170 && hb.rnd.chance(0.5)) {
    B.hold(lay.X0 + lay.CXR, lay.PADY, hb.rnd.range(700, 950), BESIDE);
    hb.busyR = 1.05;
  } else hbTap(m, B);
}

/** The ball will be at its foot in a moment. */
const arrives = ({ ball, hero }: Match): boolean =>
  Math.hypot(ball.x + 0.12 * ball.vx - hero.x - 16, ball.y + 0.12 * ball.vy - 7 - hero.y - 14) < 34;

function lobComes({ hero, foe, ctx }: Match): boolean {
  const soon = foe.windT >= 0 && foe.windDur - foe.windT < 0.1 + 0.1 * (1 - ctx.skill);
  return soon && foe.windKind === 'lob' && Math.abs(foe.x - hero.x) < 130;
}

function fallsOnHead(m: Match): boolean {
  const { ball, hero } = m;
  const y = predictY(m, 0.3);
  return ball.vy < 0 && ball.x > AW / 2 && Math.abs(ball.x + 0.3 * ball.vx - hero.x) < 26 && y > 115 && y < 185;
}

function hbAct(m: Match, B: Bot): void {
  const { hb, hero, ball } = m;
  if (hb.rCd > 0) return;
  const r = reach(m, hero);
  // A ball over the head is always in the head's reach: the bicycle kick has to be thought of before the header.
  if (knows(m, 'b') && bicycleOk(m, r) && ball.x > 0.55 * AW && ball.y < GH + 70) {
    hb.rCd = 0.3;
    hbRight(m, B, -60, -30);
  } else if (hero.air && r === 'head') hbTap(m, B);
  else if (r) withBall(m, B, r);
  else if (knows(m, 'a') && ball.live && alert(m) && arrives(m)) hbTap(m, B);
  else if (knows(m, 'k') && !hero.air && lobComes(m) && alert(m)) hbTap(m, B, 0.4);
  else if (knows(m, 'j') && !hero.air && fallsOnHead(m) && alert(m)) hbTap(m, B);
}

export function botStep(m: Match, dt: number, B: Bot): void {
  const { hb, lay } = m;
  hb.dT -= dt;
  hb.rCd -= dt;
  hb.busyR -= dt;
  if (hb.dT <= 0) {
    hb.dT = 0.1 + 0.3 * (1 - m.ctx.skill) + 0.1 * hb.rnd();
    hbDecide(m);
  }
  if (!B.busy()) {
    const d = hb.tx - m.hero.x;
    const v = Math.abs(d) < 6 ? 0 : clamp(d / 22, -1, 1);
    const way = (1 - DEAD_ZONE) * v + DEAD_ZONE * Math.sign(v);
    B.hold(lay.X0 + lay.CXL + way * KNOB_WAY * lay.TRK, lay.PADY, 130);
  }
  if (hb.busyR <= 0 && m.st === 'play') hbAct(m, B);
}
