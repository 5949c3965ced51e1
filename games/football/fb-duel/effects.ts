// Sparks, words and points at a place of the arena.

import { clamp } from '../../../shared/values';
import type { BurstOptions, PopupOptions } from '../../kit/contract';
import { sx, sy } from './layout';
import type { Match } from './match';

export const WHITE = '#ffffff';

export function burstAt({ ctx, lay }: Match, x: number, y: number, o: BurstOptions): void {
  ctx.juice.burst(lay.X0 + sx(lay, x), sy(lay, y), o);
}

/** Small and short-lived unless told otherwise: the ball must stay in sight. */
export function burstAtBall(m: Match, o: BurstOptions): void {
  burstAt(m, m.ball.x, m.ball.y, { speed: [90, 260], life: [0.18, 0.4], size: [2, 5], gravity: 200, ...o });
}

/** A rising text at a point of the screen, moved in from the boards until all of it is seen. */
export function popup(
  { ctx, lay }: Match,
  X: number,
  Y: number,
  text: string,
  o: PopupOptions & { size: number },
): void {
  const half = Math.min(lay.W / 2, 0.32 * o.size * text.length + 4);
  ctx.juice.popup(lay.X0 + clamp(X, half, lay.W - half), Y, text, o);
}

/** A big word over the stands; on a low stage it keeps clear of the scoreboard. */
export function shout({ ctx, lay }: Match, word: string, tone: 'gold' | 'info', ms: number): void {
  ctx.banner(word, { tone, ms, y: Math.max(0.3, (lay.ATOP + 94) / lay.H) });
}

export function addScore(m: Match, n: number): void {
  m.score += n;
  m.ctx.hud.score(m.score);
}

/** Points for an action, told after its word at a point of the screen. */
export function addAct(m: Match, n: number, X: number, Y: number, word: string): void {
  m.stats.actPts += n;
  addScore(m, n);
  popup(m, X, Y, word + n, { color: '#bfe3ff', size: 22, life: 0.8 });
}
