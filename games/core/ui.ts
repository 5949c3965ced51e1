// Small parts that the heads-up display, the screens and the hub are built from.
import './ui.css';
import { WORDS as SHARED } from '../world/both';
import { COMMON } from './common';
import { G3 } from './g3';
import { util } from './util';

export const { el } = util;

/** Texts of the shared screens for a world that has no word of its own. */
const WORDS = {
  ...SHARED,
  dayDone: 'На сегодня всё',
  train: 'Тренировка',
  burn: 'Раунд сгорит',
  show: 'Показать',
  goldRound: 'Золотой раунд',
  noPictures: 'Картинки не загрузились',
  noAnswer: 'Приложение не ответило',
  keptRound: 'Раунд не потрачен. Попробуй позже',
};

export const word = (key: keyof typeof WORDS): string => G3.world?.words[key] || WORDS[key];

export function pic(src: string, className = ''): HTMLImageElement {
  const img = el('img', className) as HTMLImageElement;
  // A missing picture is replaced by the spark, or the browser would show its sign for broken pictures.
  img.addEventListener('error', () => img.setAttribute('src', COMMON.spark), { once: true });
  img.src = src;
  img.alt = '';
  img.draggable = false;
  return img;
}

/** An element with its children; a text child becomes plain text. */
export function box(className: string, ...children: (Node | string | null | undefined | false)[]): HTMLElement {
  const node = el('div', className);
  node.append(...children.filter((child): child is Node | string => !!child));
  return node;
}

interface ButtonOptions {
  icon?: string;
  text?: string;
  /** What a screen reader says, when the button's text isn't enough. */
  label?: string;
  /** It leaves its screen: the phone's own way back presses it. */
  back?: boolean;
  onTap: () => void;
}

/** A button with a picture, a text or both. */
export function button(className: string, o: ButtonOptions) {
  const node = el('button', className) as HTMLButtonElement;
  node.type = 'button';
  if (o.icon) node.append(pic(o.icon));
  if (o.text) node.append(el('span', null, o.text));
  if (o.label) node.setAttribute('aria-label', o.label);
  if (o.back) node.dataset.back = '';
  node.addEventListener('click', o.onTap);
  return node;
}

const swells = new WeakMap<Element, Animation>();

/** A short swell; it costs no layout, so games may ask for it at every hit. */
export function bump(node: Element, ms: number): void {
  const swell = swells.get(node);
  // Playing a node's swell again costs a fraction of making a new one.
  if (swell) {
    swell.currentTime = 0;
    swell.play();
  } else swells.set(node, node.animate({ transform: ['scale(1.3)', 'none'] }, { duration: ms, easing: 'ease-out' }));
}

/** A second record: "12,5 м". */
export const measure = (value: number, unit?: string): string =>
  `${String(Math.round(value * 10) / 10).replace('.', ',')}${unit ? ` ${unit}` : ''}`;
