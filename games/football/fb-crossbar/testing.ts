// The game's rules without a page: whole rounds of the synthetic player in a moment, for tests and for balancing.
import { type Headless, headless, type Setting } from '../../core/testing';
import { football } from '../../world/football';
import { botShot } from './bot';
import { frame } from './camera';
import { type Match, newMatch } from './match';
import { release } from './pull';
import { beginAim, setupShot, update } from './round';
import { TRIALS } from './trials';

/** A captain who brings the cannon. */
export const CANNONEER = {
  id: 'kip',
  name: 'Кип Ловкий',
  short: 'Кип',
  num: 7,
  role: '',
  photo: null,
  cel: null,
  move: 'cannon',
};

export interface Played extends Headless {
  m: Match;
}

export function newRound(o: Setting = {}): Played {
  const base = headless<Match['ctx']>({ world: football, trials: TRIALS, bronze: 500 }, o);
  const m = newMatch(base.ctx, base.round);
  frame(m);
  setupShot(m, 0, true);
  beginAim(m);
  return Object.assign(base, { m });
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
