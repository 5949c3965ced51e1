// The ball, from its sheet or from circles.
import type { Ctx2D } from '../../kit/contract';
import { disc, INK } from '../../kit/pen';
import { drawCS, framesOf } from '../../kit/sheets';
import { GOLD, WHITE } from './colors';
import type { Studio } from './studio';

/** The ball's width in its sheet. */
const ACROSS = 210;

export function drawBall(g: Ctx2D, x: number, y: number, r: number, rot: number, gold: boolean): void {
  disc(g, x, y, r + 1.6, INK);
  disc(g, x, y, r, gold ? GOLD : WHITE);
  for (let i = 0; i < 3; i++) {
    const a = rot + 2.09 * i;
    disc(g, x + 0.55 * r * Math.cos(a), y + 0.55 * r * Math.sin(a), 0.28 * r, gold ? '#8a5a10' : '#1b2437');
  }
  disc(g, x + 0.25 * r, y + 0.3 * r, 0.82 * r, 'rgba(0,0,0,.18)');
}

/** The ball d pixels across; it turns by six frames for each unit of `spin`. */
export function drawBallSpr(g: Ctx2D, { f, sheets }: Studio, x: number, y: number, d: number, spin: number): void {
  const { gold } = f.set;
  const key = sheets.ready['ball-item'] ? 'ball-item' : 'ball';
  const frames = framesOf(sheets, key, gold ? 'gold' : 'spin');
  const frame = frames[Math.floor(Math.abs(spin) * 6) % frames.length] ?? -1;
  if (!drawCS(g, sheets, key, frame, x, y, d / ACROSS)) drawBall(g, x, y, d / 2, spin * 3.1, gold);
}

/** Colour of the i-th piece of the streak behind a ball. */
export const streakColor = (i: number, gold: boolean, white: number): string =>
  gold ? `rgba(255,210,63,${0.5 - 0.07 * i})` : `rgba(255,255,255,${white - 0.06 * i})`;
