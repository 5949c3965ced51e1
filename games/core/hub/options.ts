// Under an open game: what may change its next round. What isn't there yet leaves no gap.
import './options.css';
import type { ArenaId } from '../../../shared/bridge';
import { COMMON } from '../common';
import { G3 } from '../g3';
import type { RegisteredGame } from '../types';
import { box, button, el, pic, word } from '../ui';
import { util } from '../util';
import { openArenas, startRound, tap } from './games';
import { legendsOf, trialGolds } from './lists';

/** A stored moment shorter than this shows nothing. */
const LEAST_CLIP = 10;

function arenas({ id, arenas: pictures }: RegisteredGame, open: ArenaId[]): HTMLElement {
  const chips = open.map((arena, i) => {
    const label = `Арена ${i + 1}`;
    const choose = () => {
      G3.hub.arenas[id] = arena;
      tap();
      mark();
    };
    const chip = button(`arena is-${arena}`, { label, onTap: choose });
    const picture = arena === 'dream' ? null : pictures?.[arena];
    const view = picture ? pic(picture) : box('arena-ground', pic(COMMON.unlock.arena!));
    if (arena === 'dream') view.style.background = G3.meta.dream()!.color;
    chip.append(view);
    return chip;
  });
  const mark = () => {
    const chosen = open.indexOf(G3.hub.arenaOf(id));
    for (const [i, chip] of chips.entries()) chip.setAttribute('aria-pressed', String(i === chosen));
  };
  mark();
  return box('arenas', ...chips);
}

interface Option {
  icon: string;
  label: string;
  text: string | number;
  /** The text says it all: no name beside it. */
  plain?: boolean;
  onTap(): void;
}

const option = ({ icon, label, text, plain, onTap }: Option): HTMLButtonElement => {
  const node = button('option', { label: `${label}: ${text}`, onTap });
  node.append(
    pic(icon),
    box('option-words', !plain && el('span', 'option-name', label), el('span', plain ? 'option-wish' : 'num', text)),
  );
  return node;
};

function ghostSwitch(id: string, best: number): HTMLButtonElement {
  const { meta, audio } = G3;
  const node = option({
    icon: COMMON.unlock.ghost!,
    label: 'Тень',
    text: util.fmt(best),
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
    list.push(option({ icon: COMMON.trial, label: 'Испытания', text: trialGolds(def), onTap }));
  }
  if (level >= meta.OPEN.master) {
    const text = game.bestMaster ? util.fmt(game.bestMaster) : '—';
    list.push(option({ icon: COMMON.crown, label: 'Мастер', text, onTap: () => startRound(id, 'master') }));
  }
  if (legends.open.length) {
    const onTap = () => {
      tap();
      hub.legends(id);
    };
    list.push(option({ icon: COMMON.legend, label: 'Легенды', text: legends.count, onTap }));
  }
  if (level >= meta.OPEN.ghost && ghost && ghost.best > 0) list.push(ghostSwitch(id, ghost.best));
  if ((ghost?.clip?.length ?? 0) > LEAST_CLIP) {
    const onTap = () => {
      audio.resume();
      tap();
      shell.showRecord(id);
    };
    list.push(option({ icon: COMMON.replay, label: 'Показать рекорд', text: word('show'), plain: true, onTap }));
  }
  if (training > 0) {
    const icon = COMMON.trainFor(world!.id);
    list.push(option({ icon, label: word('train'), text: training, onTap: () => startRound(id, 'train') }));
  }

  const strip = box('tile-options', open.length > 1 && arenas(def, open));
  // Up to five fit into a row; six stand in two rows of three.
  if (list.length) {
    const row = box('option-row', ...list);
    row.dataset.columns = String(list.length > 5 ? 3 : list.length);
    strip.append(row);
  }
  strip.hidden = !strip.childElementCount;
  return strip;
}
