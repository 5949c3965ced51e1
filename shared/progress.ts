// Which of two records of one child stays. The app and the home server both ask here.

import { isNumber, isRecord } from './values';

/** A child's record in its stored form, as it came from storage or the network. */
export type Saved = Record<string, unknown>;

/** The piggy bank never shrinks, so it measures how far a record has come. */
export const starsOf = ({ stars }: Saved): number => (isNumber(stars) ? stars : 0);
export const stampOf = ({ savedTs }: Saved): number => (isNumber(savedTs) ? savedTs : 0);

/** The record with more stars stays; at equal stars the newer. */
export function outranks(one: Saved, other: Saved): boolean {
  return (starsOf(one) - starsOf(other) || stampOf(one) - stampOf(other)) > 0;
}

/** A record without what changes although the child does nothing: times, the device, the turn of a day or a week. */
function progressOf(record: Saved): Saved {
  const g3 = isRecord(record.g3) ? { ...record.g3, day: undefined, wk: undefined } : null;
  return { ...record, g3, savedTs: 0, savedAt: '', gold: 0, goldDay: '', src: null };
}

export function sameProgress(one: Saved, other: Saved): boolean {
  const [a, b] = [progressOf(one), progressOf(other)];
  return Object.keys({ ...a, ...b }).every((key) => JSON.stringify(a[key]) === JSON.stringify(b[key]));
}
