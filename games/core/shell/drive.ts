// What the frame loop does with the game on the stage: its steps, its frames and its drawing.
import { G3 } from '../g3';
import type { Ctx2D, Instance } from '../types';
import { drawGhostTouches, raceGhost } from './ghost';
import { captureClip, drawReplay } from './replay';
import type { Phase, Run } from './types';

type Member = 'start' | 'update' | 'bot' | 'idle' | 'render' | 'pause' | 'resume';

/** Calls a member of the game; one that fails ends the round. Runs every frame, so it makes no garbage. */
function call<M extends Member>(run: Run, member: M, ...args: Parameters<NonNullable<Instance[M]>>): void;
function call(run: Run, member: Member, a?: unknown, b?: unknown): void {
  const operation = run.inst[member] as ((a?: unknown, b?: unknown) => void) | undefined;
  if (!operation) return;
  try {
    operation.call(run.inst, a, b);
  } catch (error) {
    fail(run, error, member);
  }
}

export function fail(run: Run, error: unknown, member: string): void {
  if (G3.run === run) {
    run.phase = 'error';
    G3.loop.stop();
    G3.input.enabled = false;
    G3.seq.stop(150);
  }
  G3.reportError(error, `${run.def.id}.${member}`);
}

export function step(dt: number): void {
  const run = G3.run;
  if (!run) return;
  if (run.phase === 'play' && !run.paused) {
    run.playSec += dt;
    G3.input.update(dt);
    call(run, 'update', dt);
    if (G3.params.bot && G3.run === run && (run.phase as Phase) === 'play') call(run, 'bot', dt, G3.bot);
  } else call(run, run.phase === 'end' ? 'update' : 'idle', dt);
  G3.juice.update(dt);
}

export function frame(dt: number): void {
  G3.juice.frame(dt);
  const run = G3.run;
  if (!run) return;
  if (run.phase === 'play') {
    if (G3.params.bot) G3.bot.update();
    G3.quality.watch();
    if (run.round.ghost) raceGhost(run, dt);
  }
  G3.debugFrame?.(dt);
}

function render(k: number): void {
  const run = G3.run;
  if (!run) return;
  const { gfx, juice, screens } = G3;
  const g: Ctx2D = gfx.g;
  gfx.begin();
  if (run.replaying) {
    drawReplay(run, g);
    return;
  }
  call(run, 'render', g, k);
  if (G3.run !== run) return;
  if (run.phase === 'play' && run.ctx.ghost.touches) drawGhostTouches(run, g);
  if (run.phase === 'poster') screens.drawPosterFx();
  else juice.draw(g);
  if (run.phase === 'intro') screens.drawGhost(g);
}

export const drive = (): void => G3.loop.start(step, render, frame);

// ── Play begins, pauses and ends ────────────────────────────────────────────

export function beginPlay(run: Run): void {
  const { input } = G3;
  run.phase = 'play';
  run.t0 = performance.now();
  G3.loop.resetStats();
  G3.quality.resetWatch();
  input.startLog();
  input.enabled = true;
  input.followAll();
  G3.hud.show();
  call(run, 'start');
}

export function holdPlay(run: Run): void {
  run.paused = true;
  run.pauseAt = performance.now();
  G3.loop.pause();
  G3.seq.hold();
  G3.audio.hold();
  // A finger that is lifted behind the pause screen must play no move.
  G3.input.enabled = false;
  try {
    G3.bot.clear();
    G3.input.cancel();
  } catch (error) {
    fail(run, error, 'pause');
    return;
  }
  call(run, 'pause');
}

export function releasePlay(run: Run): void {
  const ms = performance.now() - run.pauseAt;
  run.paused = false;
  run.pausedMs += ms;
  G3.input.skipLog(ms);
  G3.input.enabled = run.phase === 'play';
  G3.input.followAll();
  G3.audio.release();
  G3.seq.release();
  G3.loop.resume();
  call(run, 'resume');
}

export function endPlay(run: Run): void {
  const { input } = G3;
  run.phase = 'end';
  input.enabled = false;
  G3.bot.clear();
  run.input = input.stopLog();
  run.playMs = Math.round(performance.now() - run.t0 - run.pausedMs);
  captureClip(run);
}
