// Feats and trials: what the definition lists and the round's statistics decide.

import type { Trial } from '../../kit/contract';
import { condsIn, featsIn } from '../../kit/trials';
import type { Stats } from './match';

export const PICTURES = 'assets/football/fb-keeper/';

export const { FEATS, featsOf } = featsIn<Stats>(PICTURES, [
  ['clean-sheet', 'Сухой раунд', (st) => st.goals === 0],
  ['catch5', 'Намертво ×5', (st) => st.catches >= 5],
  ['fish-top', 'Рыбка в девятку', (st) => st.tops > 0],
  ['double', 'Двойной сейв', (st) => st.doubles > 0],
  ['cannon', 'Пушка взята', (st) => st.cannons > 0],
  ['streak10', 'Серия 10', (st) => st.maxStreak >= 10],
]);

const cond = condsIn<Stats>(PICTURES);
/** The picture's name ends with the number that it shows. */
const atLeast = (icon: string, stat: keyof Stats) => (n: number) => cond(`c-${icon}${n}`, (st) => st[stat] >= n);
const dives = atLeast('dive', 'dives');
/** Ricochets often fly into gloves that nobody moves, so a finger must also have moved them in at least n shots. */
const ricochets = (n: number) => cond(`c-ric${n}`, (st) => st.rics >= n && st.met >= n);

const trial = (id: string, icon: string, conds: Trial['conds']): Trial => ({
  id,
  icon: `${PICTURES}${icon}.svg`,
  conds,
});

export const TRIALS: Trial[] = [
  trial('wall', 'trial-wall', [
    atLeast('saves', 'saves')(9),
    atLeast('streak', 'maxStreak')(6),
    cond('c-clean', (st) => st.goals === 0),
  ]),
  trial('catch', 'trial-catch', [3, 6, 9].map(atLeast('catch', 'catches'))),
  trial('dive', 'trial-dive', [dives(2), atLeast('top', 'tops')(1), dives(5)]),
  trial('ricochet', 'trial-ric', [ricochets(2), ricochets(4), cond('c-goals1', (st) => st.goals <= 1)]),
  trial('cannons', 'trial-cannon', [3, 5, 7].map(atLeast('cannon', 'cannons'))),
];
