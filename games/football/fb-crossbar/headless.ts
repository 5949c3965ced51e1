// The game's rules without a page: whole rounds of the synthetic player in a moment, for tests and for balancing.
import { rng } from '../../../shared/rng';
import type { Ctx, FinishResult, Round } from '../../core/types';
import { util } from '../../core/util';
import { football } from '../../world/football';
import { botShot } from './bot';
import { frame } from './camera';
import { type Match, newMatch } from './match';
import { release } from './pull';
import { beginAim, setupShot, update } from './round';
import { TRIALS } from './trials';

/** Answers every call with nothing; motion isn't reduced. */
const silent: unknown = new Proxy(() => {}, { get: (_, key) => (key === 'reduced' ? false : silent) });

export interface Setting {
  seed?: number;
  skill?: number;
  mode?: Round['mode'];
  gold?: boolean;
  /** The captain brings the cannon. */
  captain?: boolean;
  speed?: number;
}

export interface Played {
  m: Match;
  result: FinishResult | null;
  /** Seconds of play. */
  time: number;
}

export function newRound(o: Setting = {}): Played {
  const { seed = 1, mode = 'base' } = o;
  const trial = /^trial:(\d)$/.exec(mode);
  const played: Played = { m: null as unknown as Match, result: null, time: 0 };
  let misses = 0;
  const round = {
    mode,
    gold: !!o.gold,
    arena: 'club',
    look: { fx2: false, celebrate: false, frame: '', items: [], cel: null },
    captain: o.captain ? { id: 'x', name: 'Кип', short: 'Кип', num: 7, move: 'cannon', cel: null } : null,
    trial: trial ? TRIALS[Number(trial[1]) - 1] : null,
    comfort: { speed: o.speed ?? 1, assist: true },
    seed,
  } as unknown as Round;
  const ctx = {
    W: 360,
    H: 780,
    rng: rng(seed),
    world: football,
    util,
    skill: o.skill ?? 0.7,
    look: { ball: () => null, cel: () => null },
    juice: silent,
    audio: silent,
    hud: silent,
    banner: silent,
    voice: () => Promise.resolve(false),
    replay: silent,
    ghost: silent,
    time: () => played.time,
    almost: () => misses++,
    assist: () => (played.m.score >= 500 ? 0 : Math.min(0.2, 0.1 * misses)),
    finish: (result: FinishResult) => {
      played.result = result;
    },
  } as unknown as Ctx;
  const m = newMatch(ctx, round);
  played.m = m;
  frame(m);
  setupShot(m, 0, true);
  beginAim(m);
  return played;
}

export function step(played: Played, dt = 1 / 60): void {
  played.time += dt;
  update(played.m, dt);
}

/** A finger along the path, its points as the page's input records them. */
export function drag(m: Match, path: readonly (readonly number[])[], ms: number): void {
  const [x0, y0] = path[0] as [number, number];
  const points = [{ x: x0, y: y0, t: 0 }];
  for (let t = 16; t <= ms + 15; t += 16) {
    const at = (Math.min(t, ms) / ms) * (path.length - 1);
    const i = Math.min(path.length - 2, Math.floor(at));
    const from = path[i]!;
    const to = path[i + 1]!;
    const mix = (k: 0 | 1) => from[k]! + (to[k]! - from[k]!) * (at - i);
    const point = { x: mix(0), y: mix(1), t: Math.min(t, ms) };
    const last = points[points.length - 1]!;
    const moved = Math.abs(point.x - last.x) + Math.abs(point.y - last.y) >= 2;
    if (moved || point.t - last.t > 32 || t >= ms) points.push(point);
  }
  release(m, { path: points, x0, y0 });
}

/** The synthetic player's whole round. */
export function playRound(o: Setting = {}): Played {
  const played = newRound(o);
  const { m } = played;
  while (!played.result) {
    step(played);
    if (m.phase !== 'aim' || m.aimT < m.botWait) continue;
    const { path, ms } = botShot(m);
    for (let t = 0; t < ms; t += 1000 / 60) step(played);
    if (m.phase === 'aim') drag(m, path, ms);
  }
  return played;
}
