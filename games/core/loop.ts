// The one clock of a round: fixed steps of game time, then one drawing per display frame.

import { clamp } from '../../shared/values';
import { reportThrown } from './g3';
import type { Loop, LoopStats } from './types';

const STEP = 1 / 60;
const MAX_FRAME = 0.05;
const MAX_STEPS = 4;
/** Two minutes of frame intervals. */
const KEPT = 7200;

type Callbacks = { step: (dt: number) => void; render: (k: number) => void; frame?: (dt: number) => void };

let callbacks: Callbacks | null = null;
let request = 0;
/** Time stamp of the previous frame, null when the next one starts afresh. */
let last: number | null = null;
/** Time that no step has used yet. */
let unrun = 0;
let frozen = 0;
/** Slow motion: real seconds left of the hold and of the way back to 1. */
const slow = { target: 1, hold: 0, back: 0, backLength: 0.15 };

const intervals = new Float32Array(KEPT);
/** Intervals since the last reset; the next one goes to `count % KEPT`. */
let count = 0;

function slowMotion(dt: number): number {
  if (slow.hold > 0) {
    slow.hold -= dt;
    if (slow.hold <= 0) slow.back = slow.backLength;
    return slow.target;
  }
  if (slow.back > 0) {
    slow.back -= dt;
    const k = 1 - Math.max(0, slow.back) / slow.backLength;
    return slow.target + (1 - slow.target) * k * k;
  }
  return 1;
}

function runSteps(dt: number): void {
  loop.scale = slowMotion(dt);
  unrun += dt;
  let steps = 0;
  while (unrun >= STEP && steps < MAX_STEPS) {
    unrun -= STEP;
    steps++;
    if (frozen > 0) {
      frozen--;
      continue;
    }
    const time = STEP * loop.scale;
    loop.time += time;
    callbacks?.step(time);
    // A step may have paused, stopped or restarted the loop.
    if (!loop.running || loop.paused) return;
  }
  if (steps === MAX_STEPS) unrun = 0;
}

/** The last failure told: one that comes back with every frame is told once. */
let failure = '';

function onFrame(ts: number): void {
  // Asked for first: the loop goes on whatever a callback does.
  request = requestAnimationFrame(onFrame);
  try {
    runFrame(ts);
  } catch (error) {
    if (String(error) !== failure) reportThrown(error);
    failure = String(error);
  }
}

/** One frame at this time stamp; a round without a page calls it by itself. */
export function runFrame(ts: number): void {
  const interval = last === null ? 0 : ts - last;
  last = ts;
  if (interval > 0 && !loop.paused) intervals[count++ % KEPT] = interval;
  const dt = clamp(interval / 1000, 0, MAX_FRAME);
  loop.realTime += dt;
  loop.frame++;
  if (!loop.paused) runSteps(dt);
  callbacks?.frame?.(dt);
  callbacks?.render(Math.min(unrun / STEP, 0.999999));
}

/** The newest `n` kept intervals. */
function newest(n: number): Float32Array {
  const list = new Float32Array(n);
  for (let i = 0; i < n; i++) list[i] = intervals[(count - 1 - i) % KEPT]!;
  return list;
}

function measure(list: Float32Array) {
  let sum = 0;
  let over33 = 0;
  let over50 = 0;
  let over100 = 0;
  for (const ms of list) {
    sum += ms;
    // The ring holds 32-bit floats: 33.4 comes back a hair larger than it went in.
    if (ms > Math.fround(33.4)) over33++;
    if (ms > 50) over50++;
    if (ms > 100) over100++;
  }
  const sorted = list.sort();
  return {
    fps: (1000 * list.length) / sum,
    p5: 1000 / sorted[Math.min(list.length - 1, Math.floor(list.length * 0.95))]!,
    ms: sum,
    over33: over33 / list.length,
    over50,
    over100,
    maxMs: sorted[list.length - 1]!,
  };
}

const round = (v: number, digits: number) => Number(v.toFixed(digits));

export const loop: Loop = {
  STEP,
  running: false,
  paused: false,
  time: 0,
  realTime: 0,
  frame: 0,
  scale: 1,
  onHide: null,
  onShow: null,

  start(step, render, frame) {
    callbacks = { step, render, frame };
    if (loop.running) return;
    failure = '';
    loop.running = true;
    loop.paused = false;
    last = null;
    unrun = 0;
    request = requestAnimationFrame(onFrame);
  },

  stop() {
    cancelAnimationFrame(request);
    callbacks = null;
    loop.running = false;
    loop.paused = false;
    loop.scale = 1;
    frozen = 0;
    slow.hold = 0;
    slow.back = 0;
  },

  pause() {
    loop.paused = true;
  },

  resume() {
    loop.paused = false;
    last = null;
    unrun = 0;
  },

  hitstop(steps) {
    frozen = Math.max(frozen, Math.trunc(steps));
  },

  slowmo(scale, ms, returnMs) {
    slow.target = scale;
    slow.hold = (ms || 300) / 1000;
    slow.back = 0;
    slow.backLength = (returnMs || 150) / 1000;
  },

  resetStats() {
    count = 0;
  },

  stats(): LoopStats {
    const frames = Math.min(count, KEPT);
    if (frames < 2) return { fps: 0, p5: 0, frames, long: 0, over33: 0, maxMs: 0 };
    const m = measure(newest(frames));
    return {
      fps: round(m.fps, 1),
      p5: round(m.p5, 1),
      frames,
      long: m.over50,
      over33: round(m.over33, 3),
      maxMs: Math.round(m.maxMs),
    };
  },

  window(ms) {
    const kept = Math.min(count, KEPT);
    let n = 0;
    for (let sum = 0; n < kept && sum < ms; n++) sum += intervals[(count - 1 - n) % KEPT]!;
    if (n < 10) return null;
    const m = measure(newest(n));
    return { fps: m.fps, p5: m.p5, ms: m.ms, over33: m.over33, long100: m.over100, maxMs: m.maxMs };
  },
};

if (typeof document !== 'undefined') {
  document.addEventListener('visibilitychange', () => {
    if (document.hidden) loop.onHide?.();
    else loop.onShow?.();
  });
}
