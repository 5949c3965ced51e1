// Dressing the page in the child's world: at start, after the first choice, and on the switch.

import { unbroken, unbrokenTexts } from '../shared/text';
import { renderCareer } from './career/panel/panel';
import { STORIES } from './content/shelf';
import { activateDue, lessonRuns } from './lessons/library';
import { initSchedule } from './lessons/schedule';
import { renderNickname } from './shell/gates/nickname';
import { $, calm, onTap } from './shell/page';
import { renderPet } from './shell/pet/pet';
import { onStage, saveState, state } from './shell/record/state';
import { W2, WORLDS, w2str } from './shell/skins/skins';
import { tapSound } from './shell/sound';
import { renderChallenge, renderWallet } from './shell/wallet/wallet';

/** Elements carry their text's path in `data-w2` and their picture's name in `data-wicon`. An empty text leaves the
 *  element alone. */
export function applyWorldTexts(): void {
  for (const element of hooked('data-w2')) {
    const text = w2str(element.getAttribute('data-w2') || '');
    if (text) element.textContent = unbroken(String(text));
  }
  for (const element of hooked('data-w2-html')) {
    const markup = w2str(element.getAttribute('data-w2-html') || '');
    if (markup) element.innerHTML = unbrokenTexts(String(markup));
  }
}

const hooked = (attribute: string): Element[] => Array.from(document.querySelectorAll(`[${attribute}]`));

export function applyWorldIcons(): void {
  const { icons } = W2();
  for (const element of hooked('data-wicon')) {
    const picture = icons[element.getAttribute('data-wicon') || ''];
    if (picture) element.innerHTML = picture;
  }
  for (const slot of Array.from(document.querySelectorAll('.star-slot'))) slot.innerHTML = icons.starSlot!;
}

/** The league chip says «тур» or «эфир» before the number; name and number are the career's. */
export function applyWorldChip(): void {
  const tail = document.querySelector('#league-chip .tail') || $('league-chip');
  if (!tail) return;
  for (const piece of Array.from(tail.childNodes)) {
    if (piece.nodeType !== Node.TEXT_NODE || !piece.nodeValue) continue;
    piece.nodeValue = piece.nodeValue.replace(/матч|история|тур|эфир/, w2str('home.vsWord') as string);
  }
}

export function applyWorldUI(): void {
  const { body } = document;
  body.dataset.world = state.world;
  body.classList.toggle('stage', onStage());
  body.classList.toggle('football', !onStage());
  // The browser's own bar takes the world's colour.
  const deep = getComputedStyle(body).getPropertyValue('--main-deep');
  document.querySelector('meta[name="theme-color"]')?.setAttribute('content', deep);
  applyWorldTexts();
  applyWorldIcons();
  applyWorldChip();
  const other = $('btn-world');
  if (other) {
    const { swBall, swPet } = WORLDS.football.icons;
    other.innerHTML = onStage() ? `${swBall}<span>Футбол</span>` : `${swPet}<span>Сцена</span>`;
    other.setAttribute('aria-label', w2str('world.switchAria') as string);
  }
  renderPet();
}

/** Everything that speaks the world's words or shows the child's progress, drawn anew. */
export function redrawWorld(): void {
  applyWorldUI();
  renderNickname();
  initSchedule();
  renderChallenge();
  renderWallet();
  renderCareer();
  if (STORIES.length && !lessonRuns()) activateDue();
}

export function switchWorld(): void {
  tapSound();
  state.world = onStage() ? 'football' : 'rivodezod';
  saveState();
  redrawWorld();
  if (!calm()) $('s-home')?.animate({ opacity: [0, 1] }, 220);
}

export function wireWorld(): void {
  onTap('btn-world', switchWorld);
}
