// The games layer: the games page in a frame over the whole app.

import type { HostMessage } from '../../../shared/bridge';
import { AGAIN, answerTap } from '../../../shared/fingers';
import { sleep } from '../../../shared/time';
import { isRecord } from '../../../shared/values';
import { stopInstruction } from '../../shell/narrator';
import { $, activeScreen } from '../../shell/page';
import { takeWhenFree } from '../../shell/record/pull';
import { onStage, state } from '../../shell/record/state';
import { famChild } from '../../shell/server';
import { readingTime, rw3Toast } from '../../shell/toast';
import { G3_ICON } from '../icons';
import { g3GoalsHTML } from '../texts/goals-card';
import { g3SayGoals } from '../texts/say';
import { g3Answer, g3EndVisit } from './bridge';
import { g3BtnHTML } from './button';
import './frame.css';

/** The open frame of the games page. */
export let G3_FRAME: HTMLIFrameElement | null = null;

/** The app itself has stepped back in the history: the event that follows isn't the child's wish to leave. */
let G3_POP = false;

/** How many history entries the games layer has, for the phone's back button. Leaving the first one closes the games.
 *  The six above it serve a round: back to the pause, its warning and the hub, each perhaps pressed twice. */
const entries = (): number => history.state?.g3 ?? 0;
const DEEP = 7;

/** Without entries the layer is left by its own button. */
function pushEntries(most: number): void {
  try {
    for (let n = entries() + 1; n <= most; n++) history.pushState({ g3: n }, '');
  } catch {
    // the page may not
  }
}

/** Takes the layer's entries away again, when it has any. */
function dropEntries(): void {
  if (!entries()) return;
  G3_POP = true;
  try {
    history.go(-entries());
  } catch {
    G3_POP = false;
  }
}

function address(wall: boolean): string {
  const child = famChild() && `&child=${encodeURIComponent(famChild())}`;
  const query = `host=1&world=${state.world}${state.sound ? '' : '&mute=1'}${wall ? '&wall=1' : ''}${child}`;
  // Further parameters for tests and the developer's console.
  return `games/index.html?${query}${window.__g3qs ?? ''}`;
}

declare global {
  interface Window {
    __g3qs?: string;
  }
}

/** Settles when the second tap of a double tap on the games' button can no longer come. */
let tapsOver = Promise.resolve();

/** Opens the games; `wall` shows the wall of records at once. */
export function g3Open({ wall = false } = {}): void {
  if (G3_FRAME) return;
  stopInstruction();
  const layer = document.createElement('div');
  layer.id = 'g3-layer';
  layer.className = `g3-layer night ${onStage() ? 'stage' : 'football'}`;
  // Until the games page speaks, the child sees that something is coming, and can go back.
  layer.innerHTML = `<div class="g3-wait"><button class="round back" data-g3="leave" aria-label="Назад"><svg viewBox="0 0 24 24" aria-hidden="true"><use href="#ic-back"/></svg></button><span class="pulse">${G3_ICON.pad}</span></div>`;
  const frame = document.createElement('iframe');
  frame.title = 'Игры';
  frame.allow = 'autoplay';
  // Before the frame is in the page: a later address would add an entry to the history.
  frame.src = address(wall);
  layer.prepend(frame);
  (document.querySelector('.phone') ?? document.body).append(layer);
  document.body.classList.add('in-games');
  G3_FRAME = frame;
  tapsOver = sleep(AGAIN.ms);
  pushEntries(1);
}

/** Closes the games; `fromPop` when the back step has already left their entries in the history. */
export function g3Close(fromPop: boolean): void {
  if (!G3_FRAME) return;
  $('g3-layer')?.remove();
  document.body.classList.remove('in-games');
  G3_FRAME = null;
  const events = g3EndVisit();
  if (!fromPop) dropEntries();
  g3RefreshButtons();

  const goals = activeScreen() === 's-match' ? document.querySelector('#s-match .g3-goals') : null;
  const told = events.map(({ text }) => text).join(' ');
  if (goals) goals.outerHTML = g3GoalsHTML(events);
  else if (told) rw3Toast(told, readingTime(told));
  g3SayGoals(events);
  takeWhenFree();
}

let refreshHome: () => void;

export function g3RefreshButtons(): void {
  const button = document.querySelector('#s-match .g3-open');
  if (button) button.outerHTML = g3BtnHTML('match') || '<span class="g3-open" hidden></span>';
  refreshHome();
}

function onMessage({ source, data }: MessageEvent): void {
  const games = G3_FRAME?.contentWindow;
  if (!games || source !== games || !isRecord(data)) return;
  if (data.type === 'g3:exit') {
    g3Close(false);
    answerTap(true);
    return;
  }
  // Now, right after the child's tap: some web views skip entries that a page adds by itself.
  if (data.type === 'g3:deeper') pushEntries(DEEP);
  const answer = g3Answer(data);
  if (data.type === 'g3:hello') {
    // The waiting picture stays while a second tap may come: that tap would open the game below it, and spend a round.
    const wait = document.querySelector('.g3-wait');
    void tapsOver.then(() => wait?.remove());
  }
  if (answer) games.postMessage(answer, '*');
}

function onBack(): void {
  if (!G3_POP) {
    // The games page knows which screen to leave.
    if (G3_FRAME && entries()) G3_FRAME.contentWindow?.postMessage({ type: 'g3:back' } satisfies HostMessage, '*');
    else g3Close(true);
    return;
  }
  G3_POP = false;
  // The games were opened again before that event came, and the step back took their new entry too.
  if (G3_FRAME) pushEntries(1);
}

/** `refresh` draws the career on home anew: its button shows the rounds that are left. */
export function wireFrame(refresh: () => void): void {
  refreshHome = refresh;
  window.addEventListener('message', onMessage);
  window.addEventListener('popstate', onBack);
  // The page was loaded anew while the games were open.
  dropEntries();
}
