// The few words that stand in the scene: each is written once and then only copied.

import type { Ctx2D } from '../../kit/contract';
import { INK } from '../../kit/pen';
import { paintInTurn } from '../../kit/sheets';
import { type Chore, type Lettering, newStamps, stamp, textC } from '../common/stamps';
import type { Scene } from './scene';
import type { Shot } from './shots';

export const REPLAY = 'ПОВТОР';
export const distanceLabel = (s: Shot): string => `${Math.round(s.D)} м`;
export const ringLabel = (kind: number): string => (kind === 2 ? '×2' : '+50');

export async function writeLabels({ m, sheets, labels }: Scene): Promise<void> {
  const { SHIRT, GOLD, CLUB } = m.set;
  const stamps = newStamps(sheets);
  const chores: Chore[] = [];
  const add = (text: string, look: Lettering) => (labels[text] ??= stamp(stamps, chores, text, look));
  const [color, stroke] = GOLD ? ['#5a3a00', '#fff'] : CLUB?.dark ? [INK, '#fff'] : ['#fff', INK];
  // The shirt's number is scaled with the kicker, and written as large as it gets.
  add(SHIRT, { size: 48, color, stroke });
  for (const s of m.SH) {
    add(distanceLabel(s), { size: 22, color: m.ctx.world.palette.gold!, stroke: INK });
    if (s.ring) add(ringLabel(s.ring.k), { size: 15, color: '#fff', stroke: INK });
  }
  add(REPLAY, { size: 18, color: '#fff' });
  for (const chore of chores) await paintInTurn(sheets, chore);
}

/** Centred at (x, y), in its own size or another and no wider than its room; nothing until it is written. */
export function drawLabel(
  g: Ctx2D,
  { labels }: Scene,
  text: string,
  x: number,
  y: number,
  size?: number,
  room?: number,
): void {
  const label = labels[text];
  if (label) textC(g, label, x, y, size, room);
}
