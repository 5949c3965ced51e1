// The claim of a lesson's reward, bound to the child's record and to the lesson under way.

import type { Trophy } from '../../shared/child-state';
import { g3PreCoins } from '../games/rules/budget';
import { lesson } from '../lessons/lesson';
import { noteEvent, state } from '../shell/state';
import { rw3SyncOwned, rw3Today } from './accessor';
import { rw3TrophyName } from './pictures/names';
import { claimLesson } from './rules/claim';
import type { LessonResult } from './rules/lesson';

export function noteTrophy(trophy: Trophy): void {
  noteEvent(`+ ${rw3TrophyName(trophy)}!`);
}

/** Claims the reward of a finished lesson; `again` for its second half. The caller saves. */
export function rw3Claim(again: boolean): LessonResult | null {
  const date = rw3Today();
  const out = claimLesson(state, lesson, again, { date, rng: Math.random, preCoins: g3PreCoins(state.g3, date) });
  if (!out) return null;
  for (const trophy of out.trophies) noteTrophy(trophy);
  rw3SyncOwned();
  return out;
}
