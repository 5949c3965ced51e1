// The buttons under an open game that change its next round. Those for things not open yet are left out.
import './options.css';
import { COMMON } from '../common';
import { G3 } from '../g3';
import type { RegisteredGame } from '../types';
import { box, button, el, word } from '../ui';
import { util } from '../util';
import { arenaChips } from './arenas';
import { openArenas, startRound, tap } from './games';
import { legendsOf, trialGolds } from './lists';

/** A stored moment must have more frames than this to be worth showing. */
const LEAST_CLIP = 10;

interface Option {
  icon: string;
  label: string;
  /** What is written on it, when that is not the label. */
  name?: string;
  count?: string | number;
  onTap(): void;
}

function option({ icon, label, name = label, count, onTap }: Option): HTMLButtonElement {
  const node = button('option', { icon, label: count ? `${label}: ${count}` : label, onTap });
  if (count) node.append(el('span', 'num', count));
  node.append(el('span', 'option-name', name));
  return node;
}

function ghostSwitch(id: string, best: number): HTMLButtonElement {
  const { meta, audio } = G3;
  const node = option({
    icon: COMMON.unlock.ghost!,
    label: 'Тень',
    count: util.fmt(best),
    onTap() {
      const on = meta.ghostOn(id, !meta.ghostOn(id));
      node.setAttribute('aria-pressed', String(on));
      audio.play(on ? 'whoosh' : 'tap');
    },
  });
  node.setAttribute('aria-pressed', String(meta.ghostOn(id)));
  return node;
}

export function options(def: RegisteredGame): HTMLElement {
  const { meta, hub, shell, audio, world } = G3;
  const { id } = def;
  const game = meta.game(id);
  const { level } = game.level;
  const open = openArenas(id, def);
  const legends = legendsOf(def);
  const ghost = meta.ghost(id, 'base');
  const training = meta.trainLeft();

  const list: HTMLButtonElement[] = [];
  if (level >= meta.OPEN.trials && def.trials?.length) {
    const onTap = () => {
      tap();
      hub.trials(id);
    };
    list.push(option({ icon: COMMON.trial, label: 'Испытания', count: trialGolds(def), onTap }));
  }
  if (level >= meta.OPEN.master) {
    const count = game.bestMaster ? util.fmt(game.bestMaster) : '—';
    list.push(option({ icon: COMMON.crown, label: 'Мастер', count, onTap: () => startRound(id, 'master') }));
  }
  if (legends.open.length) {
    const onTap = () => {
      tap();
      hub.legends(id);
    };
    list.push(option({ icon: COMMON.legend, label: 'Легенды', count: legends.count, onTap }));
  }
  if (level >= meta.OPEN.ghost && ghost && ghost.best > 0) list.push(ghostSwitch(id, ghost.best));
  if ((ghost?.clip?.length ?? 0) > LEAST_CLIP) {
    const onTap = () => {
      audio.resume();
      tap();
      shell.showRecord(id);
    };
    list.push(option({ icon: COMMON.replay, label: 'Показать рекорд', name: word('show'), onTap }));
  }
  if (training > 0) {
    const icon = COMMON.trainFor(world!.id);
    list.push(option({ icon, label: word('train'), count: training, onTap: () => startRound(id, 'train') }));
  }

  const strip = box(
    'tile-options',
    open.length > 1 && arenaChips(def, open),
    // Two or four stand in pairs, any other number in threes.
    list.length > 0 && box(`option-row ${[2, 4].includes(list.length) ? '' : 'is-threes'}`, ...list),
  );
  strip.hidden = !strip.childElementCount;
  return strip;
}
