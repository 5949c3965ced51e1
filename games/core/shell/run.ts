// The record of one round on the stage, as it begins.
import { G3 } from '../g3';
import { gameIcon, gameTitle } from '../titles';
import type { RegisteredGame, Round } from '../types';
import { makeCtx } from './context';
import { ghostRecording, recordScore } from './ghost';
import type { Phase, Run } from './types';

/** A missed note can be reported by the rhythm and by the game: within this time it counts as one near miss. */
const ALMOST_MS = 120;

export function newRun(def: RegisteredGame, round: Round, phase: Phase): Run {
  const entry = G3.shell.entry(def.id);
  const run: Run = {
    def,
    round,
    ctx: makeCtx(def, round),
    inst: {},
    phase,
    icon: gameIcon(def.id, def, entry),
    title: gameTitle(def.id, def, entry),
    score: 0,
    merit: round.legend && def.thresholdsLegend ? 0 : null,
    assist: 0,
    assistOff: false,
    almosts: 0,
    lastAlmost: Number.NEGATIVE_INFINITY,
    playSec: 0,
    t0: 0,
    pausedMs: 0,
    paused: false,
    pauseAt: 0,
    loops: [],
    rec: [],
    recLast: -1,
    mark: null,
    clip: null,
    clipW: -1,
    replaying: null,
    grec: ghostRecording(round.mode),
    gT: 0,
    gAhead: false,
    gPassed: false,
    gTouch: 0,
    photos: [],
    input: [],
    result: null,
    award: null,
    playMs: 0,
    coinsCapped: false,

    onScore(score) {
      recordScore(run, score);
      run.score = score;
      if (run.assistOff || (run.merit ?? score) < run.ctx.thresholds.bronze) return;
      run.assistOff = true;
      run.assist = 0;
    },
    noteAlmost() {
      const now = performance.now();
      if (now - run.lastAlmost < ALMOST_MS) return;
      run.lastAlmost = now;
      run.almosts++;
      if (round.comfort.assist && !run.assistOff) run.assist = Math.min(0.2, run.assist + 0.1);
    },
  };
  return run;
}
