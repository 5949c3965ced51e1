// The games' rewards bound to the child's record.

import type { G3State } from '../../shared/child-state';
import { rw3 } from '../rewards/bound';
import type { LessonResult } from '../rules/careers/lesson';
import { g3TakeLesson } from '../rules/rounds/budget';
import { g3Of } from '../rules/rounds/record';
import { onNewChild } from '../shell/lesson';
import { state } from '../shell/record/state';

/** The games record; a fresh one when none is valid. */
export function g3(): G3State {
  return g3Of(state);
}

/** Games opened by a lesson, with the lesson's date. */
interface NewGames {
  d: string;
  ids: string[];
}

/** The games opened last; they are news on their own date only. */
export let G3_NEW: NewGames | null = null;

onNewChild(() => {
  G3_NEW = null;
});

/** Hands a claimed lesson to the games: rounds, the story's theme, newly opened games. */
export function g3OnLesson(out: LessonResult | null, again: boolean, sid: string | null): void {
  if (!out) return;
  const { days } = rw3();
  const ids = g3TakeLesson(g3(), days, out, again, sid);
  // The games of the first day are simply there; later ones are announced.
  if (ids.length && days > 1) G3_NEW = { d: out.date, ids };
}
