// The claim of a lesson's reward, bound to the child's record and to the lesson under way.

import type { Trophy } from '../../shared/child-state';
import { rw3SyncOwned, rw3Today } from '../rewards/bound';
import { rw3TrophyName } from '../rewards/names';
import { claimLesson } from '../rules/careers/claim';
import type { LessonResult } from '../rules/careers/lesson';
import { g3PreCoins } from '../rules/rounds/budget';
import { lesson } from '../shell/lesson';
import { noteEvent, state } from '../shell/record/state';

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
