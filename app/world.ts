// Dressing the page in the child's world: at start, after the first choice, and on the switch.

import type { ChildState, World } from '../shared/child-state';
import { unbroken, unbrokenTexts } from '../shared/text';
import { sleep } from '../shared/time';
import { isRecord } from '../shared/values';
import { renderCareer } from './career/panel/panel';
import { STORIES } from './content/shelf';
import { activateDue, lessonRuns } from './lessons/library';
import { initSchedule } from './lessons/schedule';
import { byOrder } from './shell/album/album';
import { LS_KEY } from './shell/device';
import { renderNickname } from './shell/gates/nickname';
import { lesson, lessonsOfOthers, openJournal } from './shell/lesson';
import { $, calm, onTap } from './shell/page';
import { renderPet } from './shell/pet/pet';
import { W2, WORLDS, w2str } from './shell/skins/skins';
import { tapSound } from './shell/sound';
import { isWorld, onStage, saveState, state } from './shell/state';
import { dropKey, readRecord } from './shell/storage';
import { wipe } from './shell/sync';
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

/** A reset reloads the page, which until then goes on starting: the new page removes the keys once more. */
const RESET_MARK = 'w2_reset';
const RESET_KEYS = [LS_KEY, 'zw_world_seen', 'zw_welcome', 'zw_consent'];

function startReset(): void {
  wipe(lessonsOfOthers(''));
  RESET_KEYS.forEach(dropKey);
  try {
    // First of all: with `reset` still in the address the page would reload for ever.
    const address = new URL(location.href);
    address.searchParams.delete('reset');
    history.replaceState(history.state, '', address.href);
    sessionStorage.setItem(RESET_MARK, '1');
  } catch {
    // the reload happens in any case
  }
  location.reload();
}

/** Before anything reads the storage. */
export function finishReset(): void {
  try {
    if (sessionStorage.getItem(RESET_MARK) !== '1') return;
    sessionStorage.removeItem(RESET_MARK);
    RESET_KEYS.forEach(dropKey);
  } catch {
    // no storage, nothing to remove
  }
}

/** First drawing of the page. The address may name a world for this visit, keep it (`setWorld`), begin anew (`reset`)
 *  or fill the album for a demonstration (`demoAlbum`). */
export function initWorld(): void {
  if (!isWorld(state.world)) state.world = 'football';
  if (!isRecord(state.album)) state.album = {};
  const query = new URLSearchParams(location.search);
  const begins = query.get('reset') === '1';
  const asked = query.get('world');
  const stored = readRecord(LS_KEY)?.world === 'rivodezod' ? 'rivodezod' : 'football';
  const keep = query.get('setWorld') === '1';
  if (isWorld(asked) && !begins) {
    state.world = asked;
    if (keep) saveState();
  }
  const stories = query.get('demoAlbum');
  // What waits here for a brother or sister is to stay.
  if (begins) void Promise.race([openJournal(), sleep(3000)]).then(startReset);
  else if (stories) {
    state.album = demoAlbum(Number.parseInt(stories, 10) || 0);
    saveInWorld(isWorld(asked) && !keep ? stored : state.world);
  }
  applyWorldUI();
}

/** The first `count` stories with 1, 2, 3, 1, 2, 3 … stars. */
const demoAlbum = (count: number): ChildState['album'] =>
  Object.fromEntries(
    byOrder(STORIES)
      .slice(0, Math.max(0, count))
      .map((story, i) => [story.id, (i % 3) + 1]),
  );

/** A demonstration in one world must not move the child there. */
function saveInWorld(world: World): void {
  const shown = state.world;
  state.world = world;
  saveState();
  state.world = shown;
}

export function wireWorld(): void {
  onTap('btn-world', switchWorld);
  Object.assign(window, {
    /** For the developer's console. */
    W2DEBUG: {
      toggle: switchWorld,
      album(count: number) {
        state.album = demoAlbum(count);
        saveState();
        renderPet();
      },
      reset: startReset,
      state,
      get lesson() {
        return lesson;
      },
      WORLDS,
    },
  });
}
