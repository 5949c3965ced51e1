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

/** Share of the stage's width that a word may fill: it swells by a seventh as it pops in. */
const WIDEST = 0.86;

const SIZES: Record<string, number> = { almost: 46, info: 34 };

/** A word that is too long for the stage gets smaller instead of being cut. */
function fitted(text: string, size: number): number {
  const { gfx } = G3;
  return size / Math.max(1, gfx.textWidth(text, size) / (gfx.W * WIDEST));
}

export const banner: Screens['banner'] = (text, { tone = 'good', ms = 900, size, y = 0.36 } = {}) => {
  if (!layers.fx) return;
  // Two words on one spot can't be read: the newer one tells how things stand.
  for (const old of layers.fx.querySelectorAll<HTMLElement>('.banner'))
    if (Math.abs(Number.parseFloat(old.style.top) - 100 * y) < 5) old.remove();
  const node = box(`banner is-${tone}`, el('span', 'inked', text));
  node.style.top = `${y * 100}%`;
  node.style.fontSize = `${fitted(text, size || (SIZES[tone] ?? 54)).toFixed(1)}px`;
  node.style.animationDuration = `${ms}ms`;
  layers.fx.append(node);
  // Removed by the round's frames, not by a timer: in a round played faster than real time it would stay too long.
  G3.juice.tween(node, {}, ms + 60, { real: true, onDone: () => node.remove() });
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
  put('replay-label', () => box('replay-label inked-thin', pic(COMMON.replay), word('replay')));
  if (big && big > 0)
    put('replay-record', () => box('replay-record', pic(COMMON.crown), el('span', 'num inked', util.fmt(big))));
};
