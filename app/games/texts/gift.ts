// A finished set of goals is the best moment of a week: the new card in its light, the set's things, the next goals.

import type { GoalSetEvent } from '../../../shared/bridge';
import { rw3Esc } from '../../../shared/text';
import { rw3 } from '../../rewards/accessor';
import { cardPicture, rw3CardInfo } from '../../rewards/cards';
import { great } from '../../rewards/scenes';
import { rw3TrophyIcon } from '../../rewards/trophies';
import { words } from '../../rewards/words';
import { g3GoalSet, g3GoalsView } from '../../rules/rounds/goals';
import { G3_GOAL_ITEMS, G3_SET_COLOR } from '../../rules/rounds/tables';
import { state } from '../../shell/state';
import { g3 } from '../accessor';
import { g3ItemIcon } from './items';
import { worldTexts } from './texts';
import './gift.css';

/** The things that the set's three goals gave; only the first sets give any. */
function things(set: number): string {
  const { world } = state;
  if (!g3GoalSet(set).items) return '';
  const rows = G3_GOAL_ITEMS[world][set]!.map(
    (item) => `<li>${g3ItemIcon({ ...item, color: G3_SET_COLOR[set] }, world, 44)}<span>${rw3Esc(item.n)}</span></li>`,
  );
  return `<ul>${rows.join('')}</ul>`;
}

/** The next goals, and that they bring something, while there is something left to bring. */
function nextSet(): string {
  const t = worldTexts();
  const { title, card, list } = g3GoalsView(g3(), rw3(), state.world);
  const gives = card || list.some(({ item }) => item);
  return words(`${t.newSet}${gives ? ` ${t.newSetFor}` : ''}`, { t: title });
}

export function giftHTML({ set, title, cards }: GoalSetEvent): string {
  const t = worldTexts();
  const card = cards[state.world];
  const whose = card ? `<p class="whose"><b>${rw3Esc(rw3CardInfo(card).full)}</b>${rw3Esc(t.gift)}</p>` : '';
  return `<section class="gift"><h2>${words(t.setDoneNo, { t: title })}</h2>${great(card ? cardPicture(card) : rw3TrophyIcon('champ', 124), true)}${whose}${things(set)}<p class="next">${nextSet()}</p></section>`;
}
