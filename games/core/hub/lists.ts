// The sheets with a game's trials and legends, and how many of them the child has.
import { COMMON } from '../common';
import { G3, Game } from '../g3';
import { gameIcon } from '../titles';
import type { GameDef } from '../types';
import { box, button, el, pic } from '../ui';
import { refuse, startRound } from './games';
import { sheet } from './sheet';

/** "2/5": trials with a gold medal. */
export function trialGolds({ id, trials = [] }: GameDef): string {
  const best = G3.meta.game(id).trials;
  return `${trials.filter((_, i) => best[i + 1] === 3).length}/${trials.length}`;
}

export function legendsOf(def: GameDef) {
  const { level, legends } = G3.meta.game(def.id);
  const { open, best } = G3.shell.legends(def, level.level, legends);
  return { open, best, count: `${open.length}/${def.legends?.length ?? 0}` };
}

const head = (def: GameDef) => pic(gameIcon(def.id, def, G3.shell.entry(def.id)), 'sheet-icon');

export function trials(id: string): void {
  const def = Game.get(id);
  if (!def?.trials?.length) return;
  const best = G3.meta.game(id).trials;
  const { body, close } = sheet();
  const lines = def.trials.map((trial, i) => {
    const start = () => {
      close();
      startRound(id, `trial:${i + 1}`);
    };
    const line = button('sheet-line', { label: `Испытание ${i + 1}`, onTap: start });
    const medal = best[i + 1] ?? 0;
    line.append(
      pic(trial.icon || COMMON.trial, 'line-icon'),
      box('line-conds', ...trial.conds.slice(0, 3).map((cond) => pic(cond.icon || COMMON.spark))),
      pic(COMMON.medal[medal]!, `line-medal ${medal ? '' : 'is-dim'}`),
    );
    return line;
  });
  body.append(head(def), ...lines);
}

export function legends(id: string): void {
  const def = Game.get(id);
  if (!def?.legends?.length) return;
  const { open, best } = legendsOf(def);
  const { body, close } = sheet();
  const lines = def.legends.map(({ icon, name, year }, i) => {
    const n = i + 1;
    const isOpen = open.includes(n);
    const start = () => {
      if (!isOpen) {
        refuse();
        return;
      }
      close();
      startRound(id, `legend:${n}`);
    };
    const line = button(`sheet-line ${isOpen ? '' : 'is-dim'}`, { onTap: start });
    const right = isOpen ? el('span', 'num', best[n] ? `${best[n]} %` : '—') : pic(COMMON.lock, 'line-lock');
    line.append(pic(icon || COMMON.legend, 'line-icon'), el('b', 'grow', year ? `${name} · ${year}` : name), right);
    return line;
  });
  body.append(head(def), ...lines);
}
