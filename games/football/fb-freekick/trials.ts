// Feats and trials: what the definition lists and the round's statistics decide.

import type { Trial } from '../../kit/contract';
import { featsIn } from '../../kit/trials';
import { PICTURES } from './content';
import type { Stats } from './match';

export const { FEATS, featsOf } = featsIn<Stats>(PICTURES, [
  ['top-corner', 'Девятка', (st) => st.corners > 0],
  ['curl', 'Обвод стенки', (st) => st.curls > 0],
  ['dry-leaf', 'Сухой лист', (st) => st.dries > 0],
  ['post-in', 'Штанга-гол', (st) => st.posts > 0],
  ['long', 'Дальняя', (st) => st.far >= 30],
  ['five', '5 из 5', (st) => st.goals === 5],
  ['original', 'Как в оригинале', (st) => st.originals > 0],
]);

/** Each trial's conditions by the names of their pictures. */
const CONDS: Record<string, Record<string, (st: Stats) => boolean>> = {
  corners: { corner2: (st) => st.corners >= 2, goals3: (st) => st.goals >= 3, ring: (st) => st.rings >= 1 },
  curl: {
    curl1: (st) => st.curls >= 1,
    curl2: (st) => st.curls >= 2,
    // The last test: far beside the goal no kick can meet the wall, so not all kicks may go there.
    wall0: (st) => !st.wallHits && st.shots >= 5 && st.wides < st.shots,
  },
  dry: { dry1: (st) => st.dries >= 1, dry2: (st) => st.dries >= 2, final: (st) => st.finalGoal },
  streak: { streak3: (st) => st.streakMax >= 3, corner3: (st) => st.corners >= 3, five: (st) => st.goals >= 5 },
  final: { final: (st) => st.finalGoal, finalcorner: (st) => st.finalCorner, finalring: (st) => st.finalRing },
};

export const TRIALS: Trial[] = Object.entries(CONDS).map(([id, conds], i) => ({
  id,
  icon: `${PICTURES}trial-${i + 1}.webp`,
  conds: Object.entries(conds).map(([name, test]) => ({ icon: `${PICTURES}c-${name}.webp`, test })),
}));
