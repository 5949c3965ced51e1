// The scenes around a round's best moment, kept and shown again slowed down.
import { G3 } from '../g3';
import type { Ctx2D, Snapshot } from '../types';
import type { Run } from './types';

/** Steps of 1/60 s add up to a hair less than the time they stand for. */
const HALF_STEP = 1 / 120;
export const due = (now: number, last: number, every: number) => last < 0 || now - last >= every - HALF_STEP;

// ── Best moment ─────────────────────────────────────────────────────────────

const SCENE_EVERY = 1 / 30;
const KEPT_SEC = 10;
const BEFORE = 4;
const AFTER = 2;

/** Cuts the clip around the pending moment. It ends sooner when the round ends or another moment follows soon. */
export function captureClip(run: Run): void {
  const { mark, rec } = run;
  if (!mark || mark.done) return;
  mark.done = true;
  run.clip = rec.filter(({ t }) => t >= mark.t - BEFORE && t <= mark.t + AFTER);
  run.clipW = mark.w;
}

export function recordScene(run: Run | null, snap: Snapshot): void {
  if (run?.phase !== 'play') return;
  const now = run.playSec;
  if (due(now, run.recLast, SCENE_EVERY)) {
    run.recLast = now;
    run.rec.push({ t: now, s: snap });
    while (now - run.rec[0]!.t > KEPT_SEC) run.rec.shift();
  }
  if (run.mark && !run.mark.done && now >= run.mark.t + AFTER) captureClip(run);
}

export function markMoment(run: Run | null, weight?: number): void {
  if (run?.phase !== 'play') return;
  const w = weight || 1;
  captureClip(run);
  if (w >= run.clipW) run.mark = { t: run.playSec, w, done: false };
}

// ── Showing a clip ──────────────────────────────────────────────────────────

const SLOW = 0.6;
/** The tap that asked for the replay must not stop it. */
const DEAF_MS = 200;

export function playReplay(done: () => void, big?: number): void {
  const run = G3.run;
  if (!run?.clip?.length || !run.inst.drawReplay || run.replaying) {
    done();
    return;
  }
  const { stage } = G3.shell.nodes();
  const { clip } = run;
  const stop = () => {
    clearTimeout(listening);
    stage.removeEventListener('click', stop);
    if (run.replaying !== replaying) return;
    run.replaying = null;
    G3.screens.replayLabel(false);
    done();
  };
  const replaying = {
    clip,
    from: clip[0]!.t,
    to: clip[clip.length - 1]!.t,
    start: performance.now(),
    frame: 0,
    stop,
  };
  run.replaying = replaying;
  G3.screens.replayLabel(true, big);
  G3.audio.play('whoosh', { vol: 0.6 });
  // The replay ends with the click, not when the finger comes down: else the screen would be back under the finger, and
  // lifting it would press a button.
  const listening = setTimeout(() => stage.addEventListener('click', stop), DEAF_MS);
}

export function drawReplay(run: Run, g: Ctx2D): void {
  const r = run.replaying!;
  const now = r.from + ((performance.now() - r.start) / 1000) * SLOW;
  while (r.frame < r.clip.length - 1 && r.clip[r.frame + 1]!.t <= now) r.frame++;
  try {
    run.inst.drawReplay!(g, r.clip[r.frame]!.s, Math.min(1, (now - r.from) / Math.max(0.001, r.to - r.from)));
  } catch (error) {
    G3.reportError(error, `${run.def.id}.drawReplay`);
    r.stop();
    return;
  }
  if (now >= r.to) r.stop();
}
