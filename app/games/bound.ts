// The games' rewards bound to the child's record.

import type { GoalEvent } from '../../shared/bridge';
import type { G3State } from '../../shared/child-state';
import { rw3, rw3SyncOwned } from '../rewards/bound';
import type { LessonResult } from '../rules/careers/lesson';
import { rw3SyncLineup } from '../rules/careers/record';
import { g3TakeLesson } from '../rules/rounds/budget';
import { g3GoalItem } from '../rules/rounds/goals';
import { g3Of } from '../rules/rounds/record';
import { lesson } from '../shell/lesson';
import { state } from '../shell/state';

/** The games record; a fresh one when none is valid. */
export function g3(): G3State {
  return g3Of(state);
}

/** Games opened by a lesson, with the lesson's date. */
export interface NewGames {
  d: string;
  ids: string[];
}

/** The games opened last; they are news on their own date only. */
export let G3_NEW: NewGames | null = null;

/** Hands a claimed lesson to the games: rounds, the story's theme, newly opened games. */
export function g3OnLesson(out: LessonResult | null, again: boolean, sid: string | null): void {
  if (!out) return;
  const { days } = rw3();
  const ids = g3TakeLesson(g3(), days, out, again, sid);
  // The games of the first day are simply there; later ones are announced.
  if (ids.length && days > 1) G3_NEW = { d: out.date, ids };
}

/** Lets a second half of the lesson keep what game rounds have paid since the first. */
export function g3UndoAdd(pts: number, coins: number, date: string): void {
  const rw = lesson.undo?.rw;
  if (!rw) return;
  rw.pts += pts;
  rw.coins += coins;
  if (rw.lastDay === date) rw.dayCoins += coins;
}

/** A second half rolls the careers back: what goals have given meanwhile must be in the older record too. */
export function g3GoalsAfter(events: GoalEvent[]): void {
  if (!events.length) return;
  const rw = lesson.undo?.rw;
  if (rw) {
    for (const event of events) {
      if (event.t === 'set') for (const card of Object.values(event.cards)) rw.cards[card] ??= 1;
      else {
        for (const [world, item] of Object.entries(event.items)) {
          if (g3GoalItem(item)?.slot === 'cel') rw.cel = { ...rw.cel, [world]: item };
        }
      }
    }
    rw3SyncLineup(rw);
  }
  rw3SyncOwned();
}
