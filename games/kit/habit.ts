// In a rhythm game a child who waits until a note has arrived is always late, and «почти» doesn't tell why. So the
// touches that hit no note are counted as early or late, and after some of one kind the child is told.
import { clamp } from '../../shared/values';
import type { JudgeNote } from './contract';

/** A note, and whether a touch that missed it was counted already. */
type Tried = Pick<JudgeNote, 't' | 'state'> & { tried?: boolean };

/** A touch so many seconds before or after a note was meant for it. */
export const MEANT = 0.5;

/** How many seconds late a touch was that hit no note: below 0 for an early one, 0 when it was meant for no note. It
 *  belongs to the earliest note near it that isn't hit; each note counts one such touch. */
export function lateBy(notes: readonly Tried[], at: number): number {
  const note = notes.find(({ t, state, tried }) => !tried && (state === 0 || state === 2) && Math.abs(t - at) < MEANT);
  if (!note) return 0;
  note.tried = true;
  return at - note.t;
}

/** The habit after one more touch that came so late. It runs from −4, always too early, to 4, always too late. */
export const habitAfter = (habit: number, late: number): number => clamp(habit + Math.sign(late), -4, 4);

/** What to say in place of «почти». */
export function advice(habit: number): string | undefined {
  if (Math.abs(habit) < 2) return undefined;
  return habit > 0 ? 'Раньше!' : 'Позже!';
}
