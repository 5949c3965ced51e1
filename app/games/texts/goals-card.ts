// The goals by three on the app's own screens.

import type { GoalEvent, GoalView } from '../../../shared/bridge';
import { rw3Esc } from '../../../shared/text';
import { rw3, rw3Today } from '../../rewards/bound';
import { rw3CardInfo } from '../../rewards/cards';
import { safeColor, words } from '../../rewards/words';
import { g3GoalsView } from '../../rules/rounds/goals';
import { g3Title, g3WorldOf } from '../../rules/rounds/record';
import { G3_SET_COLOR } from '../../rules/rounds/tables';
import { state } from '../../shell/record/state';
import { G3_NEW, g3 } from '../bound';
import { G3_ICON } from '../icons';
import { g3ItemIcon } from './items';
import { g3EvText, g3GoalText, worldTexts } from './texts';
import './texts.css';

const notice = (text: string, kind = ''): string => `<p class="banner g3-ev ${kind}">${text}</p>`;

/** What goals have brought, a line each. After a finished set the next one is announced, if it brings something. */
export function g3EvHTML(events: GoalEvent[]): string {
  const lines = events.map((event) => notice(words(event.text ?? g3EvText(event, state.world))));
  if (events.some(({ t }) => t === 'set')) {
    const { title, card, list } = g3GoalsView(g3(), rw3(), state.world);
    if (card || list.some(({ item }) => item)) lines.push(notice(words(worldTexts().newSet, { t: title }), 'quiet'));
  }
  return lines.join('');
}

/** A ring drawn as far as the goal is reached; its way round is 100 long. */
function ring({ done, p, target, item }: GoalView): string {
  const share = done ? 100 : Math.round((100 * p) / target);
  const inside = item ? g3ItemIcon(item, state.world, 32) : G3_ICON.check;
  const arc = share
    ? `<circle class="won" cx="20" cy="20" r="15.915" stroke-dasharray="${share} 100" transform="rotate(-90 20 20)"/>`
    : '';
  return `<span class="g3-ring"><svg viewBox="0 0 40 40" aria-hidden="true"><circle cx="20" cy="20" r="15.915"/>${arc}</svg>${inside}</span>`;
}

function goal(view: GoalView): string {
  const { done, p, target, item } = view;
  const reached = done
    ? `<em class="num" role="img" aria-label="✓">${G3_ICON.check}</em>`
    : `<em class="num">${p}/${target}</em>`;
  return `<li${done ? ' class="done"' : ''}>${ring(view)}<span class="grow"><b>${words(g3GoalText(view, state.world))}</b>${item ? `<small>${rw3Esc(item.name)}</small>` : ''}</span>${reached}</li>`;
}

/** The three goals, with the lines of what has just been reached above them. */
export function g3GoalsHTML(events: GoalEvent[] = []): string {
  const t = worldTexts();
  const { n, title, card, list } = g3GoalsView(g3(), rw3(), state.world);
  const prize = card
    ? `<p class="prize">${words(t.setFor, { c: rw3CardInfo(card).full }).replace(/«.*»/, '<span class="keep">$&</span>')}</p>`
    : '';
  const color = safeColor(G3_SET_COLOR[n], 'var(--gold)');
  return `<section class="card g3-goals" style="--ring:${color}" aria-label="${rw3Esc(t.goalsT)}">${g3EvHTML(events)}<h2>${rw3Esc(t.goalsT)} · <span class="keep">${words(t.setT, { t: title })}</span></h2><ul>${list.map(goal).join('')}</ul>${prize}</section>`;
}

/** Games that today's lessons have opened. */
export function g3NewGameHTML(): string {
  if (G3_NEW?.d !== rw3Today()) return '';
  const mine = G3_NEW.ids.filter((id) => g3WorldOf(id) === state.world);
  return mine.map((id) => notice(words(worldTexts().newGame, { g: g3Title(id) }))).join('');
}
