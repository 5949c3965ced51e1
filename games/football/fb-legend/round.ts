// The course of a round: three takes, each with its goal, and a clapperboard between them. A take runs on the music's
// clock, the rest on game time.
import { assign } from '../../../shared/values';
import type { Judge } from '../../kit/contract';
import { runTimers } from '../../kit/timers';
import { WHITE } from './colors';
import { clackFx, trailFx } from './effects';
import type { Filming } from './filming';
import { finishRound } from './finish';
import { judgeStep, startTake } from './judging';
import { aimFrom, goal, weakShot } from './shot';
import { ghostSnap, replaySnap } from './snapshot';

/** Seconds: of a celebration, of the last one, of the clapperboard, and until its clack. */
const CHEER = 2.3;
const LAST_CHEER = 1.3;
export const CLAP = 1.25;
export const CLACK = 0.4;
/** A judged flick may go on aiming for so long. */
const AIM_MS = 170;

export function start(f: Filming): void {
  f.ctx.hud.dots(3);
  f.crowd = f.ctx.audio.loop('crowd', 0.6);
  f.phase = 'wait';
  if (f.artReady) startTake(f, 0);
}

function fade(f: Filming, dt: number): void {
  const less = (value: number, rate: number) => Math.max(0, value - rate * dt);
  f.st.stumble = less(f.st.stumble, 2);
  f.st.kick = less(f.st.kick, 1.8);
  f.ringFlash = less(f.ringFlash, 4);
  f.padPulse = less(f.padPulse, 3);
  f.punch *= 0.02 ** dt;
  // While pictures are missing there is nothing to see but the card.
  if (f.phase !== 'wait') f.cardK = Math.min(1, f.cardK + 1.6 * dt);
}

const beatOf = (f: Filming, R: Judge): number => Math.max(0, (R.now() * f.bpm) / 60);

function stepTake(f: Filming, R: Judge, dt: number): void {
  const { ctx, st } = f;
  const { SHOT, CUT } = f.attack;
  judgeStep(f, R);
  f.beat = beatOf(f, R);
  if (f.finBack && st.mode === 0 && st.shotK < 0 && f.beat >= CUT) {
    st.mode = 1;
    ctx.audio.play('whoosh', { vol: 0.7 });
    ctx.juice.flash(WHITE, 90, 0.3);
  }
  if (f.flick && performance.now() - f.flick.since > AIM_MS) aimFrom(f, ctx.input.pointers().get(f.flick.id));
  if (st.shotK >= 0 && (st.shotK += dt / st.dur) >= 1) goal(f);
  if (st.shotK < 0 && R.done() && f.beat > SHOT + 1.5) weakShot(f);
  trailFx(f, dt);
  f.crowdV += (0.6 + 0.7 * Math.min(1, f.beat / SHOT) - f.crowdV) * Math.min(1, 2 * dt);
  ctx.hud.progress((f.ti + Math.min(1, f.beat / (SHOT + 1))) / 3);
}

function stepGoal(f: Filming, R: Judge, dt: number): void {
  const { audio, seq } = f.ctx;
  const next = f.TK[f.ti + 1];
  f.st.goalT += dt;
  f.beat = beatOf(f, R);
  f.crowdV += (1 - f.crowdV) * Math.min(1, 0.8 * dt);
  if (f.phase === 'end' || f.st.goalT <= (next ? CHEER : LAST_CHEER)) return;
  if (!next) {
    finishRound(f);
    return;
  }
  assign(f, { phase: 'clap', clapT: 0, clacked: false });
  seq.stop(450);
  audio.play('transition', { vol: 0.6 });
  if (next.turbo) audio.play('lgRiser');
}

function stepClap(f: Filming, dt: number): void {
  f.clapT += dt;
  if (f.clapT >= CLACK && !f.clacked) {
    f.clacked = true;
    clackFx(f);
  }
  if (f.clapT >= CLAP) startTake(f, f.ti + 1);
}

export function update(f: Filming, dt: number): void {
  f.Tm += dt;
  if (f.phase === 'wait' && f.artReady) startTake(f, 0);
  runTimers(f, dt, 'newest first');
  fade(f, dt);
  if (f.phase === 'clap') stepClap(f, dt);
  else if (f.R) (f.phase === 'take' ? stepTake : stepGoal)(f, f.R, dt);
  if ((f.crowdT += dt) >= 0.25) {
    f.crowdT = 0;
    f.crowd?.setVolume(f.crowdV);
  }
  f.ctx.replay.record(replaySnap(f));
  if (f.R) f.ctx.ghost.record(ghostSnap(f));
}
