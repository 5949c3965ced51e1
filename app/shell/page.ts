// The page and its screens: exactly one screen is visible, the others take no input and are silent for screen readers.

import { fill } from '../../shared/fill';
import { answerTap } from '../../shared/fingers';
import { unbroken, unbrokenTexts } from '../../shared/text';

export function $<T extends HTMLElement = HTMLElement>(id: string): T | null {
  return document.getElementById(id) as T | null;
}

/** Time of the last `show` on the page's own clock; 0 before the first. */
export let __shownAt = 0;
/** The screen that was active before the last `show`, or "". */
let __shownFrom = '';

type Listener = (id: string) => void;
const listeners: Listener[] = [];

/** Rooms that must act when a screen opens (stop a voice, open last week's card) say so here. */
export function onShow(listener: Listener): void {
  listeners.push(listener);
}

function screens(): HTMLElement[] {
  return Array.from(document.querySelectorAll<HTMLElement>('.screen[id^="s-"]'));
}

export function activeScreen(): string {
  return document.querySelector('.screen.active')?.id || '';
}

export function show(id: string): void {
  __shownFrom = activeScreen();
  __shownAt = performance.now();
  setActive(id);
  for (const listener of listeners) listener(id);
  const screen = $(id);
  if (!screen) return;
  screen.scrollTop = 0;
  // The button that led here is gone: without this a keyboard starts again at the top of the page.
  screen.focus({ preventScroll: true });
}

function setActive(id: string): void {
  for (const screen of screens()) {
    const active = screen.id === id;
    screen.classList.toggle('active', active);
    screen.toggleAttribute('inert', !active);
    screen.setAttribute('aria-hidden', String(!active));
    screen.tabIndex = -1;
  }
}

/** At start the screen marked active in the page stays the only one that takes input. */
export function wireScreens(): void {
  document.addEventListener('keydown', keepFocusInLayer);
  setActive(activeScreen() || 's-home');
}

/** A layer covers the screens: the keyboard goes into it and stays there. */
export function openLayer(id: string): boolean {
  const layer = $(id);
  if (!layer) return false;
  layer.hidden = false;
  answerTap();
  focusTop();
  return true;
}

export function closeLayer(id: string): void {
  const layer = $(id);
  if (!layer || layer.hidden) return;
  layer.hidden = true;
  focusTop();
}

/** Layers stand in the page in the order in which they cover each other. */
const topLayer = (): HTMLElement | undefined =>
  Array.from(document.querySelectorAll<HTMLElement>('[aria-modal]'))
    .filter((layer) => layer.offsetHeight)
    .pop();

function focusTop(): void {
  const layer = topLayer();
  const start = layer?.querySelector<HTMLElement>('.box') || layer || $(activeScreen());
  if (!start) return;
  start.tabIndex = -1;
  start.focus({ preventScroll: true });
}

function keepFocusInLayer(event: KeyboardEvent): void {
  const layer = event.key === 'Tab' && topLayer();
  if (!layer) return;
  const stops = Array.from(layer.querySelectorAll<HTMLElement>('button, a[href], input, select')).filter(
    (stop) => stop.offsetParent,
  );
  if (event.shiftKey) stops.reverse();
  const here = stops.indexOf(document.activeElement as HTMLElement);
  if (here >= 0 && here < stops.length - 1) return;
  event.preventDefault();
  stops[0]?.focus();
}

/** A second tap of a double tap lands on the screen that has just opened: such taps are ignored.
 *  A back button of a screen opened from home is spared, because home has no button at that place. */
export function tapTooSoon(button: Element | null): boolean {
  if (performance.now() - __shownAt >= 450) return false;
  return !(button?.classList.contains('back') && __shownFrom === 's-home');
}

/** Wires a tap; a button missing from the page is skipped. */
export function onTap(id: string, act: (event: MouseEvent) => void): void {
  $(id)?.addEventListener('click', act);
}

export function setText(id: string, text: unknown): void {
  const element = $(id);
  if (element) element.textContent = unbroken(String(text ?? ''));
}

/** Starts an element's one-shot animation again from its beginning. */
export function restart(element: Element, animation: string): void {
  element.classList.remove(animation);
  void element.getBoundingClientRect();
  element.classList.add(animation);
}

/** The person asked the device for less motion. */
export function calm(): boolean {
  return matchMedia('(prefers-reduced-motion: reduce)').matches;
}

/** Replaces an element's markup; a missing element is skipped. */
export function setHTML(id: string, markup: string): void {
  const element = $(id);
  if (element) element.innerHTML = unbrokenTexts(markup);
}

/** Replaces what an element holds; a missing element is skipped. */
export function setNodes(id: string, nodes: (Node | string)[]): void {
  const element = $(id);
  if (element) fill(element, ...nodes);
}
