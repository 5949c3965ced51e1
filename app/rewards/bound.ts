// The reward careers bound to the child's record.

import type { Rw3 } from '../../shared/child-state';
import { localDay } from '../../shared/dates';
import { copyOf } from '../../shared/values';
import type { RewardTexts } from '../content/careers';
import { addChange } from '../rules/careers/claim';
import { rw3SyncOwned as syncOwned } from '../rules/careers/lesson';
import { rw3Of } from '../rules/careers/migrate';
import { lesson } from '../shell/lesson';
import { state } from '../shell/record/state';
import { W2 } from '../shell/skins/skins';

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

/** Shows the football cards to the parent's page. */
export function rw3SyncOwned(): void {
  syncOwned(state);
}

/** Makes a change that a second half keeps, although it sets the careers back to before the first one. */
export function changeForGood<T>(change: () => T): T {
  const careers = () => ({ rw: rw3(), events: state.events });
  const before = copyOf(careers());
  const result = change();
  if (lesson.undo) addChange(lesson.undo, before, careers());
  rw3SyncOwned();
  return result;
}
