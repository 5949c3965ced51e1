// Which of two records of one child stays. The app and the home server both ask here.

import { isNumber, isRecord } from './values';

/** A child's record in its stored form, as it came from storage or the network. */
export type Saved = Record<string, unknown>;

const numberIn = (record: unknown, key: string): number => {
  const value = isRecord(record) ? record[key] : 0;
  return isNumber(value) ? value : 0;
};

/** The piggy bank never shrinks, so it measures how far a record has come. */
export const starsOf = (record: Saved): number => numberIn(record, 'stars');
export const stampOf = (record: Saved): number => numberIn(record, 'savedTs');

/** What else only grows: the careers' points and lesson days, and the experience in the games. */
const GROWTH: Record<string, (part: Record<string, unknown>) => number> = {
  rw3: (career) => numberIn(career, 'pts') + numberIn(career, 'days'),
  g3: ({ games }) =>
    isRecord(games) ? Object.values(games).reduce<number>((xp, game) => xp + numberIn(game, 'x'), 0) : 0,
};

/** How much further one record has come than the other. Older saves lack the careers or the games: what only one of the
 *  two records has isn't compared. */
function lead(one: Saved, other: Saved): number {
  let more = 0;
  for (const [key, grown] of Object.entries(GROWTH)) {
    const [a, b] = [one[key], other[key]];
    if (isRecord(a) && isRecord(b)) more += grown(a) - grown(b);
  }
  return starsOf(one) - starsOf(other) || more;
}

/** The record that has come further stays. The date decides only among equals: any tap on a switch changes it. */
export function outranks(one: Saved, other: Saved): boolean {
  return (lead(one, other) || stampOf(one) - stampOf(other)) > 0;
}

/** A record without what changes although the child does nothing: times, the device, the turn of a day or a week.
 *  `start`, the day of the first start, comes from some older apps only. */
function progressOf(record: Saved): Saved {
  const g3 = isRecord(record.g3) ? { ...record.g3, day: undefined, wk: undefined } : null;
  return { ...record, g3, savedTs: 0, savedAt: '', gold: 0, goldDay: '', src: null, start: '' };
}

export function sameProgress(one: Saved, other: Saved): boolean {
  const [a, b] = [progressOf(one), progressOf(other)];
  return Object.keys({ ...a, ...b }).every((key) => JSON.stringify(a[key]) === JSON.stringify(b[key]));
}
