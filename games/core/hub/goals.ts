// The three goals of the current set, as the app tells them.
import './goals.css';
import type { GoalView } from '../../../shared/bridge';
import { unbroken } from '../../../shared/text';
import { COMMON } from '../common';
import { G3 } from '../g3';
import { box, el, pic } from '../ui';
import { util } from '../util';
import { ring } from './ring';

// The fonts have neither stars nor ticks.
const STAR = COMMON.item(null);

function tick(): HTMLElement {
  const node = el('em', 'goal-tick');
  node.setAttribute('aria-label', '✓');
  return node;
}

function withStars(text: string): HTMLElement {
  const line = el('b');
  const stars = (run: string) => box('goal-stars', ...Array.from(run, () => pic(STAR)));
  line.append(
    ...unbroken(text)
      .split(/(★+)/)
      .map((part, i) => (i % 2 ? stars(part) : part)),
  );
  line.setAttribute('aria-label', text);
  return line;
}

function goal({ done, p = 0, target, item, text }: GoalView): HTMLElement {
  const share = done ? 1 : Math.round(100 * util.clamp(p / Math.max(1, target), 0, 1)) / 100;
  const picture = box('goal-ring', ring(share, item?.color), pic(done ? COMMON.done : COMMON.item(item)));
  const words = box('grow', withStars(text), item && el('small', null, item.name));
  return box('goal', picture, words, done ? tick() : el('em', 'num', `${p}/${target}`));
}

export function goals(): HTMLElement | null {
  const set = G3.meta.goals();
  if (!set) return null;
  const reward = G3.hub.world === 'rivodezod' ? 'За набор — капсула' : 'За набор — пак';
  return box(
    'card hub-goals',
    el('h2', null, `Цели по три${set.setText ? ` · ${set.setText}` : ''}`),
    ...set.list.slice(0, 3).map(goal),
    // A child who has every card gets none for a set.
    set.card !== null && box('goals-reward', pic(COMMON.pack), reward),
  );
}
