// Every word of the reward screens, one entry per world. The screens read the active world's through `rw3T`.

import type { PerWorld } from '../../shared/child-state';
import { FOOTBALL_REWARDS, type RewardTexts } from './careers-football';
import { STAGE_REWARDS } from './careers-stage';

export type { RewardTexts } from './careers-football';

export const RW3_TXT: PerWorld<RewardTexts> = { football: FOOTBALL_REWARDS, rivodezod: STAGE_REWARDS };
