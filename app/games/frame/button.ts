// The way into the games, with the rounds that are left.

import { rw3, rw3Today } from '../../rewards/bound';
import { type Budget, g3Budget } from '../../rules/rounds/budget';
import { G3E } from '../../rules/rounds/tables';
import { onStage } from '../../shell/record/state';
import { g3 } from '../bound';
import { G3_ICON } from '../icons';
import { gamesScene } from './scenes';
import './frame.css';

function label({ total, dayDone }: Budget): string {
  if (total) return `Игры: раундов ${total}`;
  return dayDone ? 'Игры: на сегодня всё' : 'Игры: сначала история';
}

function tail({ total, normal, gold, dayDone }: Budget): string {
  if (!total) return `<span class="g3-none">${dayDone ? G3_ICON.check : G3_ICON.book}</span>`;
  const tokens = '<i></i>'.repeat(Math.min(normal, G3E.DAY_ROUNDS)) + '<i class="gold"></i>'.repeat(gold);
  return `<span class="g3-toks" aria-hidden="true">${tokens}</span>`;
}

/** The games button; a match result without rounds left has none. */
export function g3BtnHTML(where: 'home' | 'match'): string {
  const budget = g3Budget(g3(), rw3Today(), rw3());
  if (where === 'match' && !budget.total) return '';
  return `<button class="g3-open${budget.total ? '' : ' is-empty'}" data-g3="open" aria-label="${label(budget)}">${gamesScene(onStage())}<span class="name">${G3_ICON.pad}<b>Игры</b></span>${tail(budget)}</button>`;
}
