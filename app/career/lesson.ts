// What the page remembers of the current lesson, and the claim of its reward.

import type { FeedEntry, Trophy } from '../../shared/child-state';
import { g3PreCoins } from '../games/rules/budget';
import { noteEvent, state } from '../shell/state';
import { rw3SyncOwned, rw3Today } from './accessor';
import { rw3TrophyName } from './pictures/names';
import { type Attempt, type Claimed, claimLesson, freshAttempt, noteAttempt, type Undo } from './rules/claim';
import type { LessonKind, LessonResult } from './rules/lesson';

/** The best attempt of the current lesson. */
export const RW3S: Attempt = freshAttempt();

export function rw3Attempt(key: string, stars: number, caught: string[], total: number, missed: string[]): boolean {
  return noteAttempt(RW3S, key, stars, caught, total, missed);
}

export function rw3DropAttempt(): void {
  Object.assign(RW3S, freshAttempt());
}

/** The result of the last claimed lesson. */
export let RW3_OUT: LessonResult | null = null;

/** The careers as they were before the lesson, while a second half is still possible. */
export let RW3_UNDO: Undo | null = null;

export function rw3DropUndo(): void {
  RW3_UNDO = null;
}

export function noteTrophy(trophy: Trophy): void {
  noteEvent(`+ ${rw3TrophyName(trophy)}!`);
}

/** Puts a line into the feed that a second half of the lesson keeps. */
export function rw3AddEvent(event: FeedEntry): void {
  state.events.unshift(event);
  RW3_UNDO?.events.unshift({ ...event });
}

/** Claims the reward of a finished lesson; `again` for its second half. The caller saves. */
export function rw3Claim(again: boolean, kind: LessonKind): LessonResult | null {
  const date = rw3Today();
  const claimed: Claimed = { undo: RW3_UNDO, out: RW3_OUT };
  const out = claimLesson(state, claimed, RW3S, again, kind, {
    date,
    rng: Math.random,
    preCoins: g3PreCoins(state.g3, date),
  });
  if (!out) return null;
  RW3_UNDO = claimed.undo;
  RW3_OUT = out;
  for (const trophy of out.trophies) noteTrophy(trophy);
  rw3SyncOwned();
  return out;
}
