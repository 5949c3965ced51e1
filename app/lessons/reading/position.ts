// Which text of the reading bank is due, one a day.

import { utcDay } from '../../../shared/dates';
import { READING_BANK } from '../../content/reading';
import type { ReadingText } from '../../content/types';
import { saveState, state } from '../../shell/record/state';
import { W2 } from '../../shell/skins/skins';

export function readDoneToday(): boolean {
  return state.readPos.date === utcDay();
}

/** An index from a larger bank means the last text. */
export function currentReadText(): ReadingText | null {
  return READING_BANK[Math.min(state.readPos.i || 0, READING_BANK.length - 1)] || null;
}

/** The lesson's line in the wallet's feed. */
export const readingLabel = (text: ReadingText | null): string => `${W2().s.ev.read} · ${text?.title}`;

export function advanceRead(): void {
  if (readDoneToday() || !READING_BANK.length) return;
  state.readPos = { i: ((state.readPos.i || 0) + 1) % READING_BANK.length, date: utcDay() };
  saveState();
}
