// Which word problem is due.

import type { World } from '../../../shared/child-state';
import { PROBLEMS, PROBLEMS_SCENE } from '../../content/problems';
import type { Problem } from '../../content/types';

/** Where each level begins in the bank. */
const LEVELS = [0, 8, 18, 24];
/** The level that a school grade begins with: children learn to multiply in the course of grade 2. */
const FIRST_LEVEL: Record<number, number> = { 1: 1, 2: 1, 3: 2, 4: 3 };

/** `solved` problems lead through the bank one by one; at its end the two last levels come again. */
export function nextProblem(solved: number, grade: number, world: World): { p: Problem; tier: number } {
  const bank = world === 'rivodezod' ? PROBLEMS_SCENE : PROBLEMS;
  const turn = LEVELS[FIRST_LEVEL[grade]! - 1]! + solved;
  const again = LEVELS[2]!;
  const i = turn < bank.length ? turn : again + ((turn - again) % (bank.length - again));
  return { p: bank[i]!, tier: LEVELS.filter((from) => from <= i).length };
}

/** How many operations the worked solution takes; 0 when it shows none, as a parent's may. */
export const operationsOf = ({ s }: Problem): number => s.match(/ [+−×:] /g)?.length ?? 0;

/** The number typed: leading digits with an optional sign; anything else is never right. */
export function typedNumber(text: string): number {
  return Number.parseInt(text, 10);
}
