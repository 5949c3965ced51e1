// Which word problem belongs to a lesson day.

import type { World } from '../../../shared/child-state';
import { PROBLEMS, PROBLEMS_SCENE } from '../../content/problems';
import type { Problem } from '../../content/types';
import { MAX_LESSON } from '../calendar';

/** Where each level begins in the bank, and the last lesson day that takes from it. */
const LEVELS = [
  { from: 0, lastDay: 12 },
  { from: 8, lastDay: 24 },
  { from: 14, lastDay: 42 },
  { from: 20, lastDay: Number.POSITIVE_INFINITY },
];
/** `solved` is the number of task lessons rewarded so far: they count on where the lesson number stops. */
export function problemOfDay(day: number, solved: number, world: World): { p: Problem; tier: number } {
  const bank = world === 'rivodezod' ? PROBLEMS_SCENE : PROBLEMS;
  const level = LEVELS.findIndex(({ lastDay }) => day <= lastDay);
  const list = bank.slice(LEVELS[level]!.from, LEVELS[level + 1]?.from);
  const turn = day < MAX_LESSON ? day - 1 : solved;
  return { p: list[Math.max(0, turn) % list.length]!, tier: level + 1 };
}

/** How many operations the worked solution takes; 0 when it shows none, as a parent's may. */
export const operationsOf = ({ s }: Problem): number => s.match(/ [+−×:] /g)?.length ?? 0;

/** The number typed: leading digits with an optional sign; anything else is never right. */
export function typedNumber(text: string): number {
  return Number.parseInt(text, 10);
}
