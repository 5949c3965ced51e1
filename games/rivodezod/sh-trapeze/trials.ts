// Feats and trials: what the definition lists. The round's state decides the feats, its final statistics the trials.

import type { Trial } from '../../kit/contract';
import { condsIn, featsIn, trialsIn } from '../../kit/trials';
import type { Act, Stats } from './act';

export const PICTURES = 'assets/rivodezod/sh-trapeze/';

export const { FEATS, featsOf } = featsIn<Act>(PICTURES, [
  ['triple', 'Тройное сальто', (a) => a.tripleDone],
  ['no-net', 'Без сетки', (a) => a.falls === 0 && a.catches >= 6],
  ['catcher3', 'Ловец ×3', (a) => a.catcherN >= 3],
  ['perfect-pump', 'Идеальная раскачка', (a) => a.maxPump >= 3],
  ['chain10', 'Цепочка 10', (a) => a.maxChain >= 10],
  ['clean5', 'Пять чистых', (a) => a.maxClean >= 5],
  ['triple-catcher', 'Тройное к ловцу', (a) => a.tripleC],
]);

const cond = condsIn<Stats>(PICTURES);
/** Whoever never flies never falls either: these also ask for a catch. */
const fallen = (most: number) => cond(`c-net${most}`, (st) => st.catches > 0 && st.falls <= most);

const CONDS: [id: string, ...conds: Trial['conds']][] = [
  ['clean', cond('c-clean1', (st) => st.clean >= 1), cond('c-catch6', (st) => st.catches >= 6), fallen(1)],
  [
    'double',
    cond('c-dbl2', (st) => st.dbl >= 2),
    cond('c-dbl4', (st) => st.dbl >= 4),
    cond('c-triple', (st) => st.triple >= 1),
  ],
  ['nonet', cond('c-chain4', (st) => st.chain >= 4), cond('c-chain7', (st) => st.chain >= 7), fallen(0)],
  [
    'catcher',
    cond('c-catcher1', (st) => st.catchers >= 1),
    cond('c-catcher4', (st) => st.catchers >= 4),
    cond('c-catcherdbl', (st) => st.catcherDbl >= 2),
  ],
  [
    'pump',
    cond('c-pump3', (st) => st.pump >= 3),
    cond('c-catch5', (st) => st.catches >= 5),
    cond('c-score4000', (st) => st.score >= 4000),
  ],
];

export const TRIALS = trialsIn(PICTURES, CONDS);
