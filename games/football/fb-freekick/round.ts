// The flow of a round: five kicks, each set up, aimed, flown, and after a goal shown again and celebrated.

import { assign, clamp } from '../../../shared/values';
import type { FinishResult } from '../../kit/contract';
import { DOT } from '../../kit/dots';
import { down, sm } from '../../kit/num';
import { runTimers } from '../../kit/timers';
import { celFx, wakeFx } from './effects';
import { keeperIdle, keeperRead } from './keeper';
import { flightStep, followBall } from './kick';
import { type Flight, type Match, newBall, newKeeper, newView } from './match';
import { markHighlight } from './scoring';
import { snap } from './snapshot';
import { featsOf } from './trials';

/** Play seconds after which there is no replay, no celebration, no further kick, and no more waiting for one. */
const LAST = { tv: 45, cel: 46, kick: 57, aim: 59.3 };

// ── The end ─────────────────────────────────────────────────────────────────

function resultOf({ st, set: { LG, TR }, score }: Match): FinishResult {
  const { goals, corners, far, farCorner, curls, dries, moves, ml } = st;
  const stats = { goals: `${goals}/5`, corners, far, farCorner, curls, dries, moves };
  const result = {
    score,
    feats: featsOf(st),
    conds: TR?.conds.map(({ test }) => test(st)),
    delay: 900,
  };
  if (!LG) return { ...result, stats: { ...stats, ...(farCorner > 0 && { rec2: farCorner }) } };
  const match = Math.max(0, ...ml);
  return { ...result, legend: LG.row, match, stats: { ...stats, match: `${match} %` } };
}

function end(m: Match): void {
  if (m.phase === 'end') return;
  m.phase = 'end';
  markHighlight(m);
  m.timers = [];
  m.ctx.finish(resultOf(m));
}

// ── Set-up and aim ──────────────────────────────────────────────────────────

/** The camera comes down from behind while the wall slides in. */
function glide(m: Match): void {
  const { V, pt, s, set } = m;
  const length = s.boss ? 1.9 : 1.15;
  const left = 1 - sm(pt / length);
  V.cd = -(set.REDUCED ? 1.5 : 4.5) * left;
  V.ch = (set.REDUCED ? 0.7 : 2.2) * left;
  V.ws = 1 - sm(pt / (0.8 * length));
  V.dist = Math.min(1, pt / 0.5);
  if (pt >= length) beginAim(m);
}

/** Puts the ball on the spot of kick i; at once, or with the camera gliding in. */
export function setupShot(m: Match, i: number, instant: boolean): void {
  const { ctx } = m;
  const s = m.SH[i]!;
  assign(m, { s, phase: 'setup', pt: 0, F: null, live: null, B: newBall(s), K: newKeeper(s), V: newView() });
  m.botWait = 3 + 2 * ctx.rng();
  if (instant) return;
  glide(m);
  ctx.audio.play('transition', { vol: 0.5 });
  ctx.hud.dot(i, DOT.current);
  if (!s.boss) return;
  ctx.banner('Финал', { tone: 'gold', ms: 1300, y: 0.5 });
  ctx.audio.play('fkDrum');
  ctx.audio.play('fkSwell', { vol: 0.7 });
  ctx.juice.flash(ctx.world.palette.gold, 140, 0.25);
}

export function beginAim(m: Match): void {
  assign(m, { phase: 'aim', pt: 0 });
  m.ctx.audio.play('whistle');
}

/** A try that follows the legend's so closely, in percent, was much like it. */
const ALIKE = 78;

/** Seconds until a waiting child gets the hint: at once after a touch that kicked nothing or into the wall, soon after
 *  a try that was unlike the legend's. */
const hintAfter = ({ touch, st: { ml } }: Match): number =>
  touch.vain ? 0 : (ml[ml.length - 1] ?? ALIKE) < ALIKE ? 1.5 : 7;

function aimStep(m: Match, dt: number): void {
  const { V, touch, pt } = m;
  if (pt > 1.6) V.dist = down(V.dist, 1.5 * dt);
  V.wq = touch.on ? Math.min(1, V.wq + 4 * dt) : down(V.wq, 3 * dt);
  V.kp = touch.on ? Math.min(0.6, V.kp + 2 * dt) : down(V.kp, 2 * dt);
  if (!touch.on && pt > hintAfter(m)) V.hint = Math.min(1, V.hint + 2 * dt);
  keeperRead(m, dt);
}

function next(m: Match): void {
  m.phase = 'gap';
  if (m.s.i === 4 || m.ctx.time() > LAST.kick) end(m);
  else setupShot(m, m.s.i + 1, false);
}

// ── After a goal ────────────────────────────────────────────────────────────

function startTV(m: Match, { frames, pl }: Flight): void {
  const { ctx, set, s, st } = m;
  if (frames.length < 4 || ctx.time() > LAST.tv) {
    next(m);
    return;
  }
  const t1 = Math.min(frames[frames.length - 1]!.t, pl.T + 0.7);
  const follows = !set.REDUCED && (s.boss || st.goals % 2 === 1);
  assign(m, { phase: 'tv', pt: 0, TV: { t: 0, t1, sp: clamp(t1 / 2.5, 0.3, 0.6), kind: follows ? 2 : 1, i: 0 } });
  ctx.juice.flash('#ffffff', 110, 0.5);
  ctx.audio.play('whoosh', { vol: 0.5 });
}

function endTV(m: Match): void {
  const { ctx, F } = m;
  const { celebrate, cel } = m.round.look;
  ctx.juice.flash('#ffffff', 90, 0.4);
  if (!((celebrate || cel) && F?.big && ctx.time() < LAST.cel && m.kickerReady)) {
    next(m);
    return;
  }
  assign(m, { phase: 'cel', pt: 0 });
  // The kicker stands left of the ball, so the camera moves left to show his arms. The flag and the dive need the room
  // on the right.
  const cl = cel === 'f-cel-flag' || cel === 'f-kometa-cel' ? 0 : -0.3;
  assign(m.V, { cd: 0, cl, ch: 0.4, zm: 1, kp: 1, cel: 1.3 });
  ctx.audio.play('roar', { vol: 0.7, dur: 1.6 });
  celFx(m);
}

function tvStep(m: Match, { frames }: Flight, dt: number): void {
  const { TV } = m;
  TV.t += dt * TV.sp;
  while ((frames[TV.i + 1]?.t ?? Infinity) <= TV.t) TV.i++;
  if (TV.t >= TV.t1) endTV(m);
}

/** A touch cuts the replay or the celebration short; tells whether there was one. */
export function skip(m: Match): boolean {
  const { phase } = m;
  if (phase === 'tv') endTV(m);
  else if (phase === 'cel') next(m);
  return m.phase !== phase;
}

// ── The step ────────────────────────────────────────────────────────────────

function fly(m: Match, F: Flight, dt: number): void {
  const { V, B } = m;
  flightStep(m, F, dt * m.set.SPD);
  followBall(m, F);
  V.kp = Math.min(2.2, V.kp + 2.2 * dt);
  V.dist = down(V.dist, 4 * dt);
  m.ctx.ghost.record([m.s.i, F.t, B.x, B.y, B.z]);
  if (F.out !== 'goal' && F.outT > 1.1) next(m);
  else if (F.outT > 1.55) startTV(m, F);
}

function fade(m: Match, dt: number): void {
  const { V } = m;
  V.pf = down(V.pf, 2.5 * dt);
  V.ring = down(V.ring, 1.2 * dt);
  V.cel = down(V.cel, dt);
  V.whT += dt;
  if (V.mark) V.mark.t += dt;
  m.touch.rel += dt;
  m.mvT = down(m.mvT, dt);
}

export function update(m: Match, dt: number): void {
  const { ctx, phase, F } = m;
  m.clock += dt;
  m.pt += dt;
  runTimers(m, dt);
  if (ctx.time() > LAST.aim && (phase === 'aim' || phase === 'setup')) {
    end(m);
    return;
  }
  keeperIdle(m);
  if (phase === 'setup') glide(m);
  else if (phase === 'aim') aimStep(m, dt);
  else if (phase === 'flight' && F) fly(m, F, dt);
  else if (phase === 'tv' && F) tvStep(m, F, dt);
  else if (phase === 'cel') {
    wakeFx(m);
    if (m.pt > (m.round.look.cel ? 1.5 : 1.3)) next(m);
  }
  fade(m, dt);
  ctx.replay.record(snap(m));
}
