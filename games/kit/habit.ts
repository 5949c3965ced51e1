// In a rhythm game a child who waits until a note has arrived is always late, and «почти» doesn't tell why.
import { clamp } from '../../shared/values';
import type { JudgeNote } from './contract';

/** A note, and whether a touch in vain was meant for it. */
type Tried = Pick<JudgeNote, 't' | 'state'> & { tried?: boolean };

/** Seconds around a note in which a touch was meant for it. */
export const MEANT = 0.5;

/** How late a touch in vain was; below 0 when it was early, 0 when it was meant for no note. Each note has one such
 *  touch; what has gone by comes first. */
export function lateBy(notes: readonly Tried[], at: number): number {
  const note = notes.find(({ t, state, tried }) => !tried && (state === 0 || state === 2) && Math.abs(t - at) < MEANT);
  if (!note) return 0;
  note.tried = true;
  return at - note.t;
}

/** A habit runs from −4, always too early, to 4, always too late: after one touch more that came so late. */
export const habitAfter = (habit: number, late: number): number => clamp(habit + Math.sign(late), -4, 4);

/** What to say in place of «почти». */
export function advice(habit: number): string | undefined {
  if (Math.abs(habit) < 2) return undefined;
  return habit > 0 ? 'Раньше!' : 'Позже!';
}
