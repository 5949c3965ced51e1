// This device's place in a family on the home server: it moves to where a code leads, and tries again until it is
// there. Meanwhile the child can go on with lessons.

import { shaped } from '../../../shared/values';
import { $, activeScreen, onShow, onTap, openLayer } from '../page';
import { dropKey, readRecord, writeKey } from '../record/storage';
import { setMakeAgain } from '../record/sync';
import { consentSync, famKey } from '../server';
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
/** This window, also after a reload. */
const WINDOW = (window.name ||= String(Math.random()));
/** `done`: what the parent reads at the end. `typedIn`: the window where the code was typed. Only that one may
 *  decide while the parent is absent. */
type Move = Target & { done: string; typedIn: string };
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
  unasked: 'Подключение ещё не закончено: откройте «Родителям», там остался один вопрос',
  full: 'Не получилось: на устройстве нет места. Освободите его и возьмите новый код',
};

/** Connects the device, and tells the parent how far that came. A move that the network cut off is tried again. */
export function moveTo(target: Target, done: string): Promise<void> {
  const move = { ...target, done, typedIn: WINDOW };
  dropKey(MOVE_KEY); // or a full device would keep the former one
  unstored = writeKey(MOVE_KEY, JSON.stringify(move)) ? null : move;
  return tryMove(() => move);
}

function storedMove(): Move | null {
  if (unstored) return unstored;
  const stored = readRecord(MOVE_KEY);
  return stored?.key ? shaped(stored, { key: '', child: '', name: '', done: '', typedIn: '' }) : null;
}

/** Another code may have been typed meanwhile. */
function forgetMove({ key, child }: Target): void {
  const stored = storedMove();
  if (stored?.key !== key || stored.child !== child) return;
  unstored = null;
  dropKey(MOVE_KEY);
}

/** One try at a time. The parent may be gone before it comes to a question. That then waits until the parents' screen is
 *  open, unless the code was typed in this window and no record can be lost. */
function tryMove(wanted = storedMove): Promise<void> {
  moving = moving.then(async () => {
    const move = wanted();
    // The parent has answered the question in another window: the note must stop asking for an answer.
    if (!move && $('fam-note')?.textContent === NOT_MOVED.unasked) showHelp();
    if (!move || consentSync() !== '1') return;
    clearTimeout(moveTimer);
    const moved = await moveDevice(move, async (own, copy, isSafe) => {
      if (activeScreen() === 's-parent') return askWhose(own, copy, move.name, isSafe);
      return isSafe && move.typedIn === WINDOW ? 'replace' : 'nobody to ask';
    });
    if (moved === 'done') note(move.done, 'connected');
    else note(NOT_MOVED[moved]);
    if (moved === 'later' || moved === 'unsynced') moveTimer = window.setTimeout(() => tryMove(), MOVE_AGAIN);
    else tellNote();
    if (moved === 'done' || moved === 'declined' || moved === 'full') forgetMove(move);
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
  setMakeAgain(async (what) => {
    const key = famKey();
    await known; // after a kill, the device may belong to another family than its old key says
    return famKey() === key ? makeAgain(what) : true;
  });
  void famRefreshStatus();
  void tryMove();
  void known.then(clearLeft);
  onShow(tellAtHome);
  onShow((id) => {
    if (id !== 's-parent') return;
    void tryMove();
    void famRefreshStatus();
  });
  // While this page was out of sight, the parent may have changed the child's class in the cabinet.
  document.addEventListener('visibilitychange', () => {
    if (!document.hidden) void famRefreshStatus();
  });
  window.addEventListener('online', () => {
    void tryMove().then(ensureFamily).then(clearLeft);
    void famRefreshStatus();
  });
}
