// Sparks and points at a place of the arena.

import type { BurstOptions } from '../../kit/contract';
import { sx, sy } from './layout';
import type { Match } from './match';
import { popup } from './words';

export const WHITE = '#ffffff';

export function burstAt({ ctx, lay }: Match, x: number, y: number, o: BurstOptions): void {
  ctx.juice.burst(lay.X0 + sx(lay, x), sy(lay, y), o);
}

/** Small and short-lived unless told otherwise: the ball must stay in sight. */
export function burstAtBall(m: Match, o: BurstOptions): void {
  burstAt(m, m.ball.x, m.ball.y, { speed: [90, 260], life: [0.18, 0.4], size: [2, 5], gravity: 200, ...o });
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
