// Short words and signs over the scene. They take no touches.
import './words.css';
import { COMMON } from '../common';
import { G3 } from '../g3';
import type { Screens } from '../shell/types';
import { box, el, pic, word } from '../ui';
import { util } from '../util';
import { layers } from './layers';

function fleeting(node: HTMLElement, ms: number): void {
  layers.fx.append(node);
  setTimeout(() => node.remove(), ms);
}

/** Words that come close together stand above each other, the newest in its own place; a third one sends the first away. */
function makeRoom(y: number): void {
  const near = [...layers.fx.querySelectorAll<HTMLElement>('.banner')].filter(
    (old) => Math.abs(Number.parseFloat(old.style.top) / 100 - y) < 0.08,
  );
  for (const old of near.slice(0, -1)) old.remove();
  for (const old of near.slice(-1)) old.style.marginTop = '-62px';
}

export const banner: Screens['banner'] = (text, { tone = 'good', ms = 900, size, y = 0.36 } = {}) => {
  if (!layers.fx) return;
  makeRoom(y);
  const node = el('div', `banner is-${tone}`, text);
  node.style.top = `${y * 100}%`;
  if (size) node.style.fontSize = `${size}px`;
  node.style.animationDuration = `${ms}ms`;
  fleeting(node, ms + 60);
};

export const almost: Screens['almost'] = ({ text, ms = 850, y, sfx } = {}) => {
  banner(text || word('almost'), { tone: 'almost', ms, y });
  const own = G3.world?.sfx?.almost;
  G3.audio.play(sfx || own || 'almost', { vol: 0.8 });
  if (own && own !== 'almost') G3.audio.play('almost', { vol: 0.5 });
  G3.run?.noteAlmost();
};

export function goldFlash(): void {
  G3.juice.flash('#ffd23f', 420, 0.85);
  G3.audio.play('goldRound');
  fleeting(pic(COMMON.x2, 'gold-sign'), 1700);
}

export const note: Screens['note'] = (text, ms = 2600) => {
  if (text) fleeting(el('div', 'note', text), ms);
};

export const replayLabel: Screens['replayLabel'] = (on, big) => {
  const put = (className: string, make: () => HTMLElement) => {
    if (!layers.fx.querySelector(`.${className}`)) layers.fx.append(make());
  };
  if (!on) {
    for (const node of layers.fx.querySelectorAll('.replay-label, .replay-record')) node.remove();
    return;
  }
  put('replay-label', () => box('replay-label', pic(COMMON.replay), word('replay')));
  if (big && big > 0)
    put('replay-record', () => box('replay-record', pic(COMMON.crown), el('b', 'num', util.fmt(big))));
};
