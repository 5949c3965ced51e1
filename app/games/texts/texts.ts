// Goals and what they have brought, in words.

import type { GoalEvent, GoalView } from '../../../shared/bridge';
import type { World } from '../../../shared/child-state';
import { rw3Fill, rw3Pl } from '../../../shared/text';
import { rw3 } from '../../rewards/bound';
import { rw3CardInfo } from '../../rewards/cards';
import { allGold } from '../../rules/careers/transfer';
import { allMastered } from '../../rules/rounds/award';
import { g3GoalItem, g3NewestGame } from '../../rules/rounds/goals';
import { g3Title } from '../../rules/rounds/record';
import { state } from '../../shell/record/state';
import { g3 } from '../bound';
import { G3_TXT, G3_TXTC, type Wording } from './tables';

export const worldTexts = (): (typeof G3_TXT)[World] => G3_TXT[state.world];

/** What a goal asks for: something else once the child can't meet it any more, because every card is gold or all games
 *  are mastered. */
function askedFor(kind: string, world: World): string {
  if (kind === 'card' && allGold(rw3(), world)) return 'lessons';
  return ['levelup', 'record'].includes(kind) && allMastered(g3(), world) ? 'gold' : kind;
}

/** The line of one goal; it always names the whole target. */
export function g3GoalText({ kind, target: n }: Pick<GoalView, 'kind' | 'target'>, world: World): string {
  const wordings: Partial<Record<string, Wording>> = { ...G3_TXTC.g, ...G3_TXT[world].g };
  const wording = wordings[askedFor(kind, world)];
  if (!wording) return '';
  const { one, t, w } = wording;
  if (one && n === 1) return one;
  const game = g3NewestGame(g3(), world);
  return rw3Fill(t, { n, w: w && rw3Pl(n, w), g: game ? g3Title(game) : '' });
}

/** The line that tells of a finished goal or set. */
export function g3EvText(event: GoalEvent, world: World): string {
  const texts = G3_TXT[world];
  if (event.t === 'goal') {
    const item = g3GoalItem(event.items[world] ?? '');
    return item ? rw3Fill(texts.goalDone, { i: item.n }) : texts.goalDoneNo;
  }
  if (event.t !== 'set') return '';
  const { title: t, cards } = event;
  const card = cards[world];
  return card ? rw3Fill(texts.setDone, { t, c: rw3CardInfo(card).full }) : rw3Fill(texts.setDoneNo, { t });
}
