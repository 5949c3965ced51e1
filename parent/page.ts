// The page's elements, and what it keeps on the parent's device.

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
  element.append(...content.map((part) => (part instanceof Node ? part : String(part))));
  return element;
}

/** A figure above its caption. */
export const tile = (value: string | number, caption: string): HTMLElement =>
  make('div', 'tile', make('b', '', value), make('span', '', caption));

/** A line of a list: text on the left, its value on the right. */
export const line = (text: string, value: string | number = '', valueClass = ''): HTMLElement =>
  make('p', 'line', make('span', '', text), ...(value === '' ? [] : [make('b', valueClass, value)]));

export const none = (text: string): HTMLElement => make('p', 'none', text);

type Kept = 'pk' | 'zw_parent_token' | 'zw_parent_profile' | 'zw_pc';

export function read(key: Kept): string {
  try {
    return localStorage.getItem(key) ?? '';
  } catch {
    return '';
  }
}

export function keep(key: Kept, value: string): void {
  try {
    localStorage.setItem(key, value);
  } catch {
    // a browser without storage: the parent signs in again next time
  }
}

/** The sign-in overlay covers the whole page. */
export function showGate(): void {
  $('gate').hidden = false;
  $('page').inert = true;
  document.body.classList.add('gated');
}

export function hideGate(): void {
  $('gate').hidden = true;
  $('page').inert = false;
  document.body.classList.remove('gated');
}

/** One card at the top of the page; a new notice replaces the old one. */
export function parentNotice(text: string): void {
  let notice = $('parent-notice');
  if (!notice) {
    notice = make('p', 'card');
    notice.id = 'parent-notice';
    notice.setAttribute('role', 'status');
    document.body.prepend(notice);
  }
  notice.textContent = text;
}
