// The page's elements, and what it keeps on the parent's device.

import { unbroken } from '../shared/text';

export function $<T extends HTMLElement = HTMLElement>(id: string): T {
  return document.getElementById(id) as T;
}

/** An element with its class and content. Texts stay texts: nothing here is ever read as markup. */
export function make<K extends keyof HTMLElementTagNameMap>(
  tag: K,
  className = '',
  ...content: (Node | string | number)[]
): HTMLElementTagNameMap[K] {
  const element = document.createElement(tag);
  if (className) element.className = className;
  element.append(...content.map((part) => (part instanceof Node ? part : unbroken(String(part)))));
  return element;
}

/** A figure above its caption. */
export const tile = (value: string | number, caption: string): HTMLElement =>
  make('div', 'tile', make('b', '', value), make('span', '', caption));

/** A text with its stars drawn: the page's fonts have none. For screen readers they stay letters. */
export const starred = (text: string): (Node | string)[] =>
  text.split(/(★)/).map((part) => (part === '★' ? make('i', 'star', part) : part));

/** A line of a list: text on the left, its value on the right. */
export const line = (text: string, value: string | number = '', valueClass = ''): HTMLElement =>
  make('p', 'line', make('span', '', text), ...(value === '' ? [] : [make('b', valueClass, ...starred(`${value}`))]));

export const none = (text: string): HTMLElement => make('p', 'none', text);

/** The hand-off `zw_connect` lasts as long as the tab; everything else stays on the device. */
type Kept = 'pk' | 'zw_parent_token' | 'zw_parent_profile' | 'zw_pc' | 'zw_connect';
const storage = (key: Kept): Storage => (key === 'zw_connect' ? sessionStorage : localStorage);

/** What the browser refuses to store is kept here for this visit. */
const unkept = new Map<Kept, string>();

export function read(key: Kept): string {
  try {
    return unkept.get(key) ?? storage(key).getItem(key) ?? '';
  } catch {
    return '';
  }
}

/** Null removes the entry. */
export function keep(key: Kept, value: string | null): void {
  try {
    if (value === null) storage(key).removeItem(key);
    else storage(key).setItem(key, value);
    unkept.delete(key);
  } catch {
    unkept.set(key, value ?? '');
  }
}

/** The sign-in overlay covers the whole page, and tells a parent who was inside why. */
export function showGate(reason = ''): void {
  if ($('gate').hidden && reason) {
    $('gate-err').textContent = reason;
    $('gate-err').classList.remove('good');
  }
  $('gate').hidden = false;
  $('page').inert = true;
  document.body.classList.add('gated');
}

export function hideGate(): void {
  $('gate').hidden = true;
  $('page').inert = false;
  document.body.classList.remove('gated');
}

/** One card at the top of the page; a new notice replaces the old one. A failure stays in sight wherever one reads. */
export function parentNotice(text: string, isFailure = false): void {
  let notice = $('parent-notice');
  if (!notice) {
    notice = make('p', 'card');
    notice.id = 'parent-notice';
    notice.setAttribute('role', 'status');
    document.body.prepend(notice);
  }
  notice.classList.toggle('failure', isFailure);
  notice.textContent = text;
}
