// One finger: it moves the gloves from afar, and a jerk of it is a dive.

import type { Recognizer } from '../../kit/contract';
import { claim, intercept } from './crosses';
import { dive } from './gloves';
import type { Match } from './match';

/** The gloves go this much farther than the finger. */
export const GAIN = 1.5;
/** From this speed on, in pixels a second, a finger's move is a jerk. */
const JERK = 1300;
/** Pixels that a finger slips in a tap. */
const STILL = 16;

export function jerk(m: Match, ux: number, uy: number): void {
  if (m.ended || m.gl.st !== 'ready') return;
  if (uy < -0.45 && claim(m)) return;
  if (uy > 0.45 && intercept(m)) return;
  dive(m, ux, uy);
}

export const bindInput = (m: Match): Recognizer =>
  m.ctx.input.drag({
    zone: (_x, y) => y >= 0.42 * m.L.H,
    // Only the finger's moves count, not its place: it can stay low, where it doesn't cover the ball.
    mode: 'relative',
    gain: GAIN,
    target: m.T,
    bounds: m.bounds,
    inertia: 0,
    jerk: JERK,
    onJerk: ({ dir }) => jerk(m, dir.x, dir.y),
    onMove(_target, p) {
      if (!p || Math.hypot(p.x - p.x0, p.y - p.y0) <= STILL) return;
      p.data.dragged = true;
      m.taps = 0;
      if (!m.cur || m.cur.met) return;
      m.cur.met = true;
      m.stats.met++;
    },
    onUp(_target, { data }, cancel) {
      if (!cancel && !data.dragged) m.taps++;
    },
  });
