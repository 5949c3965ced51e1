// The spinning ball of the games that see it from behind.
import type { Ctx2D } from '../../kit/contract';
import { disc } from '../../kit/pen';
import { compact, type Sheets } from '../../kit/sheets';

const CELL = 160;
/** The ball's frames are drawn for a cell of 248 pixels. */
const BALL_SCALE = CELL / 248;

/** Prepares the spinning ball, eight cells side by side; null when it can't be had. */
export const ballStrip = (sheets: Sheets, name: string, anim: 'spin' | 'gold', color: string | null) =>
  compact(sheets, name, { key: 'ball', anims: [anim], scale: BALL_SCALE, cell: CELL, color });

/** The ball's pattern repeats after a fifth of a turn. */
const FIFTH = (2 * Math.PI) / 5;

/** Draws the ball of radius r turned by `turn` radians; a plain disc of the colour while it has no picture. */
export function drawBallAt(
  g: Ctx2D,
  sheets: Sheets,
  X: number,
  Y: number,
  r: number,
  turn: number,
  color: string,
): void {
  const { ball } = sheets.kept;
  if (!ball) {
    disc(g, X, Y, r, color);
    return;
  }
  const part = turn / FIFTH - Math.floor(turn / FIFTH);
  const side = 2.167 * r;
  const cell = Math.min(7, Math.floor(part * 8));
  g.drawImage(ball, cell * CELL, 0, CELL, CELL, X - side / 2, Y - side / 2, side, side);
}

/** A ball without its picture, lit from the upper left. */
export function plainBall(g: Ctx2D, x: number, y: number, r: number, gold: boolean): void {
  const [light, mid, dark] = gold ? ['#fff6c8', '#ffcf3a', '#a86f00'] : ['#fff', '#e9eef6', '#8f9bb0'];
  const round = g.createRadialGradient(x - 0.35 * r, y - 0.4 * r, 0, x, y, r);
  round.addColorStop(0, light!);
  round.addColorStop(0.65, mid!);
  round.addColorStop(1, dark!);
  disc(g, x, y, r, round, Math.max(1, 0.08 * r));
}
