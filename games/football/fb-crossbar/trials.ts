// Feats and trials: what the definition lists and the round's statistics decide.

import type { Trial } from '../../kit/contract';
import { condsIn, featsIn } from '../../kit/trials';
import type { Stats } from './match';

export const PICTURES = 'assets/football/fb-crossbar/';

export const { FEATS, featsOf } = featsIn<Stats>(PICTURES, [
  ['ding3', 'Дзынь ×3', (st) => st.maxStreak >= 3],
  ['return', 'Возврат', (st) => st.ret > 0],
  ['joint', 'Стык', (st) => st.joints > 0],
  ['far', '30 метров', (st) => st.farDz >= 30],
  ['spin', 'Подсечка', (st) => st.spinDz > 0],
  ['basket', 'Корзина', (st) => st.baskets > 0],
  ['m40', '40 метров', (st) => st.farDz >= 40],
]);

const cond = condsIn<Stats>(PICTURES);
const dz3 = cond('c-dz3', (st) => st.dz >= 3);
const dz5 = cond('c-dz5', (st) => st.dz >= 5);

const trial = (name: string, ...conds: Trial['conds']): Trial => ({
  id: `t-${name}`,
  icon: `${PICTURES}tr-${name}.svg`,
  conds,
});

export const TRIALS: Trial[] = [
  trial(
    'spin',
    cond('c-spin3', (st) => st.spinDz >= 3),
    cond('c-ret', (st) => st.ret >= 1),
    dz5,
  ),
  trial(
    'joint',
    cond('c-joint1', (st) => st.joints >= 1),
    cond('c-joint2', (st) => st.joints >= 2),
    cond('c-joint-lr', (st) => st.jointL && st.jointR),
  ),
  trial(
    'wind',
    dz3,
    dz5,
    cond('c-streak3', (st) => st.maxStreak >= 3),
  ),
  trial(
    'basket',
    cond('c-bk1', (st) => st.baskets >= 1),
    cond('c-bk3', (st) => st.baskets >= 3),
    cond('c-bk28', (st) => st.bkFar >= 28),
  ),
  trial(
    'far',
    cond('c-far30', (st) => st.farDz >= 30),
    dz3,
    cond('c-far36', (st) => st.farDz >= 36),
  ),
];
