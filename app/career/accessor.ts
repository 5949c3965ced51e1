// The reward careers bound to the child's record, and what the page remembers of the current lesson.

import type { FeedEntry, Rw3, Trophy } from '../../shared/child-state';
import { dayMonth, localDay } from '../../shared/dates';
import { g3PreCoins } from '../games/rules/budget';
import { W2 } from '../shell/skins/skins';
import { state } from '../shell/state';
import { rw3TrophyName } from './pictures/names';
import { type Attempt, type Claimed, claimLesson, freshAttempt, noteAttempt, type Undo } from './rules/claim';
import { type LessonKind, type LessonResult, rw3SyncOwned as syncOwned } from './rules/lesson';
import { rw3Of } from './rules/migrate';
import type { RewardTexts } from './texts';

/** The rewards record; built from the older fields when there is none yet. */
export function rw3(): Rw3 {
  return rw3Of(state);
}

/** The active world's texts of the reward screens; read anew each time, since the world can change. */
export function rw3T(): RewardTexts {
  return W2().s.rw3;
}

/** Today's local date: the day of lessons, game rounds and weeks. */
export function rw3Today(): string {
  return localDay();
}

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

/** A line of today in the feed that the wallet and the parent's page show. */
export function noteEvent(t: string): void {
  state.events.unshift({ t, v: '', d: dayMonth() });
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

/** Shows the football cards to the parent's page. */
export function rw3SyncOwned(): void {
  syncOwned(state);
}
