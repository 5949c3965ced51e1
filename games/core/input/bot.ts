// The synthetic player: plays the round through the same touches as a child's fingers, in real time.

import type { Bot, BotActionOptions } from '../types';
import { input } from './input';

interface Action {
  /** Empty for a wait. */
  points: number[][];
  ms: number;
  /** 0 until the first step. */
  start: number;
  id: number;
  down: boolean;
}

const queue: Action[] = [];
const parallel: Action[] = [];
let nextId = 100;

function add(points: number[][], ms: number, opts?: BotActionOptions): Bot {
  (opts?.parallel ? parallel : queue).push({ points, ms: Math.max(1, ms), start: 0, id: 0, down: false });
  return bot;
}

/** The point of the path at the share k of its time; every segment takes the same time. */
function pointAt(points: number[][], k: number): [number, number] {
  const at = k * (points.length - 1);
  const i = Math.min(points.length - 2, Math.floor(at));
  const from = points[Math.max(0, i)]!;
  const to = points[i + 1] ?? from;
  const f = at - i;
  return [from[0]! + (to[0]! - from[0]!) * f, from[1]! + (to[1]! - from[1]!) * f];
}

/** Advances the action; true when it is over. */
function step(a: Action, now: number): boolean {
  a.start ||= now;
  const k = Math.min(1, (now - a.start) / a.ms);
  if (!a.points.length) return k >= 1;
  const [x, y] = pointAt(a.points, k);
  if (!a.down) {
    a.down = true;
    a.id = nextId++;
    input._down(a.id, x, y, now);
    return false;
  }
  if (k < 1) input._move(a.id, x, y, now);
  else input._up(a.id, x, y, now);
  return k >= 1;
}

export const bot: Bot = {
  tap: (x, y, holdMs = 60, opts) => add([[x, y]], holdMs, opts),
  hold: (x, y, ms = 800, opts) => add([[x, y]], ms, opts),
  swipe: (points, ms = 180, opts) => add(points, ms, opts),
  drag: (points, ms = 400, opts) => add(points, ms, opts),
  wait: (ms = 1) => add([], ms),
  busy: () => queue.length > 0,

  clear() {
    const now = performance.now();
    for (const a of [...queue, ...parallel]) if (a.down) input._up(a.id, null, null, now, true);
    queue.length = 0;
    parallel.length = 0;
  },

  update() {
    const now = performance.now();
    const first = queue[0];
    if (first && step(first, now) && queue[0] === first) queue.shift();
    for (const a of [...parallel].reverse()) {
      if (step(a, now)) parallel.splice(parallel.indexOf(a), 1);
    }
  },
};
