// This device's place in a family on the home server: it moves to where a code leads, and tries again until it is there.
// The lessons need none of it.

import { shaped } from '../../../shared/values';
import { $, activeScreen, onShow, onTap, openLayer } from '../page';
import { dropKey, readRecord, writeKey } from '../record/storage';
import { setMakeAgain } from '../record/sync';
import { consentSync } from '../server';
import { wireDeletion } from './delete';
import { ensureFamily, logConsent, makeAgain } from './guest';
import { clearLeft } from './leave';
import { type Moved, moveDevice, type Target } from './move';
import { askWhose } from './replace';
import { famRefreshStatus, note, showHelp, tellAtHome, tellNote } from './status';
import './parent.css';

/** A code works once: where it leads is stored until the device has moved there. */
const MOVE_KEY = 'zw_move';
const MOVE_AGAIN = 10_000;
/** `done` is what the parent reads at the end. `asked`: the parent waits in one of the windows, and answers there. */
type Move = Target & { done: string; asked: boolean };
/** A move that the device had no room to store. */
let unstored: Move | null = null;
let moving: Promise<void> = Promise.resolve();
let moveTimer = 0;

const NOT_MOVED: Record<Exclude<Moved, 'done'>, string> = {
  unsynced:
    'Устройство подключено, но сверить прогресс с сервером не удалось. Можно заниматься — повторим, когда появится связь',
  later:
    'Код принят, но забрать прогресс с сервера не удалось. Пока здесь прежний профиль — повторим, когда появится связь',
  declined: 'Подключение отменено. Прогресс на этом устройстве остался прежним',
  full: 'Не получилось: на устройстве нет места. Освободите его и возьмите новый код',
};
const UNASKED = 'Подключение ещё не закончено: откройте «Родителям», там остался один вопрос';

/** Connects the device, and tells the parent how far that came. A move that the network cut off is tried again. */
export function moveTo(target: Target, done: string, parentHere = true): Promise<void> {
  const move = { ...target, done, asked: false };
  forgetMove();
  if (!writeKey(MOVE_KEY, JSON.stringify(move))) unstored = move;
  return tryMove(() => move, parentHere);
}

function forgetMove(): void {
  unstored = null;
  dropKey(MOVE_KEY);
}

function storedMove(): Move | null {
  if (unstored) return unstored;
  const stored = readRecord(MOVE_KEY);
  return stored?.key ? shaped(stored, { key: '', child: '', name: '', done: '', asked: false }) : null;
}

/** One try at a time. At later tries the parent may be gone: a question then waits until the parents' screen is open,
 *  unless nothing can be lost and the parent waits in no other window. */
function tryMove(wanted = storedMove, parentHere = false): Promise<void> {
  moving = moving.then(async () => {
    const target = wanted();
    // The parent has answered it in another window.
    if (!target && $('fam-note')?.textContent === UNASKED) showHelp();
    if (!target || consentSync() !== '1') return;
    clearTimeout(moveTimer);
    let unasked = false;
    const isStored = (): boolean => storedMove()?.child === target.child && storedMove()?.key === target.key;
    const noteAsked = (asked: boolean) => isStored() && writeKey(MOVE_KEY, JSON.stringify({ ...target, asked }));
    let wasHere = false;
    const isParentHere = (): boolean => {
      const isHere = parentHere || activeScreen() === 's-parent';
      if (isHere) noteAsked((wasHere = true));
      return isHere;
    };
    isParentHere(); // from here on no other window answers
    const moved = await moveDevice(target, async (own, copy, isSafe) => {
      if (isParentHere()) return askWhose(own, copy, target.name, isSafe);
      unasked = !isSafe || (!wasHere && !!storedMove()?.asked);
      return unasked ? 'nobody to ask' : 'replace';
    });
    if (wasHere) noteAsked(false);
    if (moved === 'done') note(target.done, 'connected');
    else note(unasked ? UNASKED : NOT_MOVED[moved]);
    const isOver = moved !== 'later' && moved !== 'unsynced';
    if (isOver || unasked) tellNote();
    else moveTimer = window.setTimeout(() => tryMove(), MOVE_AGAIN);
    if (isOver && isStored()) forgetMove();
    void logConsent();
    void famRefreshStatus();
  });
  return moving;
}

/** `known` settles when it is certain whose this device is. */
export function wireFamily(known: Promise<void>): void {
  moving = known;
  onTap('fam-consent', () => openLayer('consent-gate'));
  showHelp();
  wireDeletion();
  setMakeAgain(makeAgain);
  void famRefreshStatus();
  void tryMove();
  void clearLeft();
  onShow(tellAtHome);
  onShow((id) => {
    if (id !== 's-parent') return;
    void tryMove();
    void famRefreshStatus();
  });
  // Back from the cabinet in another window.
  document.addEventListener('visibilitychange', () => {
    if (!document.hidden && activeScreen() === 's-parent') void famRefreshStatus();
  });
  window.addEventListener('online', () => {
    void tryMove().then(ensureFamily).then(clearLeft);
    void famRefreshStatus();
  });
}
