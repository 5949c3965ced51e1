// Which word problem is due.

import type { ChildState, World } from '../../../shared/child-state';
import { PROBLEMS, PROBLEMS_SCENE } from '../../content/problems';
import type { Problem } from '../../content/types';

/** Where each level begins in the bank. */
const LEVELS = [0, 20, 30, 36];
/** The level that a school grade begins with: children learn to multiply in the course of grade 2. */
const FIRST_LEVEL: Record<number, number> = { 1: 1, 2: 1, 3: 2, 4: 3 };

/**
 * The problem after `solved` others. They come in the bank's order; after its end its two last levels come again. A
 * first-grader can't multiply yet and stays in the first level.
 */
export function nextProblem(solved: number, grade: number, world: World): { p: Problem; tier: number } {
  const bank = world === 'rivodezod' ? PROBLEMS_SCENE : PROBLEMS;
  const turn = LEVELS[FIRST_LEVEL[grade]! - 1]! + solved;
  const [again, end] = grade === 1 ? [0, LEVELS[1]!] : [LEVELS[2]!, bank.length];
  const i = turn < end ? turn : again + ((turn - again) % (end - again));
  return { p: bank[i]!, tier: LEVELS.filter((from) => from <= i).length };
}

/** How many solved problems count for the place in the bank. A first-grader may have solved the first level several
 *  times: in the next grade that count would lead to the hardest problems, so it begins anew. If the first level wasn't
 *  finished even once, the count goes on, or last week's problem would come again. */
export const solvedFor = ({ n, first }: ChildState['taskPos'], grade: number): number =>
  first && grade > 1 && n >= LEVELS[1]! ? 0 : n;

/** Only a problem of the bank moves the child on there. If one from the notebook did, a problem would be missed. */
export const isFromBank = (solved: Problem | null): boolean =>
  [...PROBLEMS, ...PROBLEMS_SCENE].some(({ t }) => t === solved?.t);

/** How many operations the worked solution takes; 0 when it shows none, as a parent's may. */
export const operationsOf = ({ s }: Problem): number => s.match(/ [+−×:] /g)?.length ?? 0;

/** The number typed: leading digits with an optional sign; anything else is never right. Schoolbooks print "12 500", so
 *  a space before three digits doesn't end the number. */
export function typedNumber(text: string): number {
  return Number.parseInt(text.replace(/(\d)\s(?=\d{3}(?!\d))/g, '$1'), 10);
}
