// Feats and trials: what the definition lists and the match's statistics decide.

import type { Trial } from '../../kit/contract';
import { condsIn, featsIn } from '../../kit/trials';
import type { Match, Stats } from './match';

export const PICTURES = 'assets/football/fb-duel/';

const won = ({ stats }: Match) => stats.goals > stats.conceded;

export const { FEATS, featsOf } = featsIn<Match>(PICTURES, [
  ['bicycle', 'Через себя', ({ stats }) => stats.bikeGoals > 0],
  ['hattrick', 'Хет-трик', ({ stats }) => stats.goals >= 3],
  ['clean', 'Сухой тайм', ({ stats }) => stats.goals > 0 && !stats.conceded],
  ['comeback', 'Камбэк', (m) => m.trailed && won(m)],
  ['win', 'Победа', won],
  ['header', 'Гол головой', ({ stats }) => stats.headGoals > 0],
  ['cannon', 'Пушка', ({ stats }) => stats.cannonGoals > 0],
]);

const cond = condsIn<Stats>(PICTURES);
const atLeast = (icon: string, stat: keyof Stats, n: number) => cond(icon, (st) => st[stat] >= n);
const win = cond('c-win', (st) => st.goals > st.conceded);
const goals3 = atLeast('c-goals3', 'goals', 3);
/** A hero whom nobody moves stops balls too, so these conditions also ask for five runs or presses of the button. */
const plays = (st: Stats) => st.acts >= 5;
const tight = cond('c-clean', (st) => plays(st) && st.conceded <= 1);
const stops = cond('c-block', (st) => plays(st) && st.blocks + st.clears >= 3);

const trial = (id: string, ...conds: Trial['conds']): Trial => ({ id, icon: `${PICTURES}t-${id}.svg`, conds });

export const TRIALS: Trial[] = [
  trial('bicycle', atLeast('c-bicycle', 'bikeGoals', 1), atLeast('c-perfect', 'perfect', 5), win),
  trial('wall', tight, stops, win),
  trial('steal', atLeast('c-steal', 'steals', 6), atLeast('c-counter', 'counters', 1), goals3),
  trial('head', atLeast('c-head', 'headers', 4), atLeast('c-headgoal', 'headGoals', 1), win),
  trial('cannon', atLeast('c-cannon', 'cannonGoals', 1), atLeast('c-knock', 'knocks', 2), goals3),
];
