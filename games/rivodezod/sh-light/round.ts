// A round from its first beat to its result. The dance has a clock of its own, which is pulled towards what is heard.

import { clamp } from '../../../shared/values';
import { DOT } from '../../kit/dots';
import { bindFingers, easeBeams, isHeld, sparkBeams } from './beams';
import { announceWave, decorate } from './effects';
import { bOf, END_B, WAVE_B, waveOf } from './piece';
import { finalScore, forgive, step, twinOf, updScore } from './scoring';
import { beatOf, coverageOf, realNow, type Show, waveCoverage } from './show';
import { ghostOf, snapOf } from './snapshot';
import { songOf } from './song';
import { featsOf, type Tally } from './trials';

/** No round lasts longer, whatever its clock does. */
const LONGEST_S = 70;

function settleWave(s: Show): void {
  if (s.curWave >= 0) s.ctx.hud.dot(s.curWave, waveCoverage(s, s.curWave) >= 0.6 ? DOT.good : DOT.almost);
}

function setWave(s: Show, wave: number): void {
  settleWave(s);
  s.curWave = wave;
  s.ctx.hud.dot(wave, DOT.current);
  announceWave(s, wave);
}

export function start(s: Show): void {
  const { hud, seq } = s.ctx;
  s.started = true;
  hud.dots(WAVE_B.length);
  bindFingers(s);
  seq.play(songOf(s.piece), { layer: s.level });
  setWave(s, 0);
  hud.progress(0);
}

/** Behind the poster the clock runs on, so that the bow is finished. */
export function idle(s: Show, dt: number): void {
  s.idleT += dt;
  if (s.ended) s.tc += dt;
}

function pullClock(s: Show, dt: number): void {
  const { seq, settings } = s.ctx;
  if (!seq.playing || s.ended) return;
  const heard = seq.time() - (settings.latencyMs || 0) / 1000;
  if (heard <= s.lastSeq + 0.0001 || heard <= 0) return;
  s.lastSeq = heard;
  const lag = heard - s.tc;
  if (Math.abs(lag) > 0.4) s.tc = heard;
  // Not in slow motion, where steps are shorter: there the dance may fall behind the music.
  else if (dt > 0.95 / 60) s.tc += lag * Math.min(1, 5 * dt);
}

/** Moves the clock, and tells how many seconds of it count: none after a stall or a jump. */
function advance(s: Show, dt: number): number {
  const t0 = s.tc;
  s.tc += dt;
  pullClock(s, dt);
  const dm = s.tc - t0;
  const now = realNow();
  const stalled = now - (s.lastPn ?? now) > 0.15;
  s.lastPn = now;
  if (!stalled && dm >= 0 && dm <= 0.25) return dm;
  if (!s.ended && dm > 0) forgive(s, bOf(s.piece, t0), bOf(s.piece, s.tc + 0.12));
  return 0;
}

function changeScene(s: Show): void {
  const { CUT, BEAT } = s.piece;
  if (!CUT || s.cutDone || s.tc / BEAT < CUT.c1 - 0.2) return;
  s.cutDone = true;
  s.ctx.audio.play('whoosh', { vol: 0.6 });
  s.ctx.audio.play('applause', { dur: 1.4, vol: 0.4 });
}

export function upd(s: Show, dt: number): void {
  const { ctx, piece } = s;
  const t0 = s.tc;
  const dm = advance(s, dt);
  const b = beatOf(s);
  for (const beam of s.spots) beam.free = isHeld(beam) ? 0 : beam.free + dt;
  changeScene(s);
  if (!s.ended) {
    if (waveOf(b) !== s.curWave) setWave(s, waveOf(b));
    if (b <= END_B) step(s, dm, b);
  }
  easeBeams(s, dt);
  decorate(s, bOf(piece, t0), b);
  if (!s.ended) {
    s.scoreT -= dt;
    updScore(s, false);
    if (Math.floor(4 * s.tc) !== Math.floor(4 * t0)) ctx.hud.progress(clamp(s.tc / piece.BEAT / piece.END_P, 0, 1));
    sparkBeams(s, dt);
    if (s.tc >= piece.FIN_T || ctx.time() > LONGEST_S) end(s);
    else ctx.ghost.record(ghostOf(s));
  }
  ctx.replay.record(snapOf(s));
}

function tallyOf(s: Show): Tally {
  const inRuns = s.rings.filter(({ b }) => waveOf(b) === 2);
  return {
    cov: coverageOf(s),
    duets: s.crossOk,
    nDuets: s.CROSS.length,
    perfect: s.crossPerfect,
    duetSec: s.bestDuet,
    pyro: s.pyroN,
    nPyro: s.rings.length,
    doubles: s.doubleN,
    nDoubles: s.rings.filter((ring) => twinOf(s, ring)).length / 2,
    show: s.showHit,
    maxLevel: s.maxLevel,
    drops: s.drops,
    w3: waveCoverage(s, 2),
    w3pyro: inRuns.filter(({ st }) => st === 'scored').length,
    nW3pyro: inRuns.length,
  };
}

function end(s: Show): void {
  const { ctx } = s;
  const score = finalScore(s);
  const tally = tallyOf(s);
  const helpSec = Math.round(s.helpSec);
  s.ended = true;
  for (const beam of s.spots) beam.finger = null;
  ctx.hud.score(score);
  settleWave(s);
  ctx.seq.stop(1200);
  ctx.finish({
    score,
    feats: featsOf(tally),
    conds: ctx.round.trial?.conds.map(({ test }) => test(tally)),
    delay: 900,
    stats: {
      coverage: `${Math.round(tally.cov * 100)}%`,
      pyro: `${tally.pyro}/${tally.nPyro}`,
      duets: `${tally.duets}/${tally.nDuets}`,
      duetSec: Math.round(tally.duetSec),
      rec2: Math.round(tally.cov * 1000) / 10,
      chart: s.piece.chart.id,
      ...(s.forgiven ? { excused: s.forgiven } : {}),
      ...(helpSec ? { helpSec } : {}),
      ...(ctx.botMode ? { skill: ctx.skill } : {}),
    },
  });
}
