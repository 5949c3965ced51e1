// Tying this device to a family on the home server, and undoing it. The lessons need none of it.

import { shaped } from '../../../shared/values';
import type {
  ChildAddRequest,
  ConsentRequest,
  FamilyInfoReply,
  GuestRequest,
  KeyReply,
  LinkApplyReply,
  LinkApplyRequest,
  RegisterRequest,
} from '../../../shared/wire';
import { changeOwner } from '../device';
import { analyticsSrc } from '../events';
import { renderGrade } from '../grade';
import { $, activeScreen, onShow, onTap, openLayer, setText, show } from '../page';
import { childBusy } from '../pull';
import { ask, consentSync, famChild, famKey, guestDevice } from '../server';
import { childGrade, saveState, state, takeGrade } from '../state';
import { dropKey, keepsNothing, readKey, readRecord, writeKey } from '../storage';
import { __wiped, onUnknown, type Unknown } from '../sync';
import { finishDeletion, wireDeletion } from './delete';
import { clearLeft } from './leave';
import { leaveDeleted, type Moved, moveDevice, type Target } from './move';
import { askWhose } from './replace';
import './parent.css';

const NO_ANSWER = 'Сервер не ответил — проверьте интернет и попробуйте ещё раз';
const KEEPS_NOTHING =
  'Этот браузер не хранит данные: когда его закроют, приложение начнёт заново. Прогресс вернёт код из кабинета родителя';
/** A typed code, or one from the address, that waits for the parent's consent. */
let _pendingFamApply = '';

/** The note tells of a connection that stands: no longer, once the server refuses its key. */
let connected = false;
function note(text: string, stands = false): void {
  connected = stands;
  setText('fam-note', text);
}
const noted = (): string => $('fam-note')?.textContent?.trim() || '';
/** Where a code comes from: what the note says first. */
let help = '';

/** A code works once: where it leads is stored until the device has moved there. */
const MOVE_KEY = 'zw_move';
const MOVE_AGAIN = 10_000;
/** `done` is what the parent reads at the end. */
type Move = Target & { done: string };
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

/** Connects the device and says truly how far that came. A move that the network cut off is tried again. */
function moveTo(target: Target, done: string): Promise<void> {
  const move = { ...target, done };
  forgetMove();
  if (!writeKey(MOVE_KEY, JSON.stringify(move))) unstored = move;
  return tryMove(() => move, true);
}

function forgetMove(): void {
  unstored = null;
  dropKey(MOVE_KEY);
}

function storedMove(): Move | null {
  if (unstored) return unstored;
  const stored = readRecord(MOVE_KEY);
  return stored?.key ? shaped(stored, { key: '', child: '', name: '', done: '' }) : null;
}

/** One try at a time. Later ones ask nothing of a child: a question waits for the parents' screen, unless nothing can be
 *  lost. */
function tryMove(wanted = storedMove, parentHere = false): Promise<void> {
  moving = moving.then(async () => {
    const target = wanted();
    if (!target || consentSync() !== '1') return;
    clearTimeout(moveTimer);
    const moved = await moveDevice(target, async (own, copy, isSafe) => {
      if (parentHere || activeScreen() === 's-parent') return askWhose(own, copy, target.name, isSafe);
      return isSafe ? 'replace' : 'nobody to ask';
    });
    note(moved === 'done' ? target.done : NOT_MOVED[moved], moved === 'done');
    if (moved === 'later' || moved === 'unsynced') moveTimer = window.setTimeout(() => tryMove(), MOVE_AGAIN);
    else if (storedMove()?.child === target.child && storedMove()?.key === target.key) forgetMove();
    void logConsent();
    void famRefreshStatus();
  });
  return moving;
}

/** The key that the status line speaks of. */
let checked = '';

export async function famRefreshStatus(): Promise<void> {
  if (!$('fam-status-txt') || (await finishDeletion())) return;
  const key = famKey();
  const agreed = consentSync() === '1';
  $('fam-consent')?.toggleAttribute('hidden', agreed);
  if (!agreed || !key) {
    setText(
      'fam-status-txt',
      agreed
        ? 'Сервер ещё не ответил: пока пересказы не сохраняются и не приносят звёзд. Проверьте интернет'
        : 'Нет согласия родителя: пересказы не записываются и не приносят звёзд',
    );
    showFamilyButtons(!!key);
    return;
  }
  if (checked !== key) setText('fam-status-txt', 'Проверяю подключение…');
  const answer = await ask<FamilyInfoReply>('/family/info', { key, fresh: true });
  // The device was connected elsewhere while the server thought: that connection asks for itself.
  if (famKey() !== key) return;
  if (!answer) {
    setText('fam-status-txt', 'Подключено, но сервер сейчас не отвечает');
    return;
  }
  checked = key;
  const info = answer.body;
  if (!info.ok) {
    const reason = info.error || `HTTP ${answer.status}`;
    setText('fam-status-txt', `Ключ не принят сервером — возможно, его сменили (${reason})`);
    if (connected) note(help);
    showFamilyButtons(false);
    return;
  }
  // A guest's family has no child of a parent's cabinet yet.
  const children = info.children || [];
  setText(
    'fam-status-txt',
    `${children.length ? 'Семья подключена' : 'Кабинет родителя ещё не подключён'} · записей на сервере: ${info.recordings} · аудио хранится ${info.retention_days} дн.`,
  );
  if (noted() === help) {
    if (keepsNothing()) note(KEEPS_NOTHING);
    else if (children.length)
      note('Поле выше — чтобы переподключить другой код или ключ. Ключ хранится только на этом устройстве');
  }
  showFamilyButtons(true);
  takeClass(children.find(({ id }) => id === famChild())?.grade);
}

/** The class that the parent typed in the cabinet counts on a device where none was chosen. */
function takeClass(typed: string | number = ''): void {
  const grade = Number(/^\D*([1-4])(?!\d)/.exec(String(typed))?.[1]);
  if (readKey('zw_grade') || state.grade || !grade) return;
  takeGrade({ grade });
  saveState();
  renderGrade();
}

function showFamilyButtons(on: boolean): void {
  for (const id of ['fam-panel-btn', 'fam-panel-note', 'fam-del']) $(id)?.toggleAttribute('hidden', !on);
}

/** «Подключить»: six digits are a link code, "fam_" or "tovk-" begins a ready key, anything else is an invite. */
async function connect(): Promise<void> {
  const field = $<HTMLInputElement>('fam-code');
  const typed = field?.value.trim() || '';
  if (!field || !typed) return note('Впишите инвайт-код или ключ семьи');
  if (consentSync() !== '1') {
    const gate = askConsentFor(typed);
    return note(gate ? 'Сначала — согласие родителя' : 'Нужно согласие родителя — перезапустите приложение');
  }
  if (/^[0-9]{6}$/.test(typed)) {
    note('Подключаю устройство…');
    await applyLinkCode(typed);
    field.value = '';
    return;
  }
  note('Проверяю…');
  const target = /^(fam_|tovk-)/.test(typed) ? await checkReadyKey(typed) : await useInvite(typed);
  if (target === null) return note(NO_ANSWER);
  if (!target) return void famRefreshStatus();
  field.value = '';
  note('Готово! Ключ сохранён. Забираю прогресс с сервера…');
  await moveTo(target, 'Подключено! Ключ сохранён на этом устройстве');
}

/** False when refused, null when no answer came. */
async function checkReadyKey(key: string): Promise<Target | false | null> {
  const answer = await ask<FamilyInfoReply>('/family/info', { key });
  if (!answer) return null;
  if (!answer.body.ok) {
    note('Этот ключ сервер не принял');
    return false;
  }
  const child = famChild();
  const known = (answer.body.children || []).some(({ id }) => id === child);
  return { key, child: known ? child : '' };
}

async function useInvite(invite: string): Promise<Target | false | null> {
  const answer = await ask<KeyReply>('/register', { send: { invite: invite.toUpperCase() } satisfies RegisterRequest });
  if (!answer) return null;
  if (!answer.body.ok) {
    note(answer.body.error || 'Не получилось — проверьте код');
    return false;
  }
  // A child of the former family is unknown to this one.
  return { key: answer.body.key, child: '' };
}

/** Links the device with a six-digit code of the parent's cabinet. */
export async function applyLinkCode(code: string): Promise<boolean> {
  const answer = await ask<LinkApplyReply>('/link/apply', { send: { code } satisfies LinkApplyRequest });
  if (!answer) {
    note('Сервер не ответил — проверьте интернет');
    return false;
  }
  const reply = answer.body;
  if (!reply.ok) {
    note(reply.error || 'Код не подошёл');
    return false;
  }
  const child = reply.child?.id ? String(reply.child.id) : '';
  const name = reply.child?.name || '';
  note(`Подключаю ${name || 'ребёнка'}…`);
  await moveTo({ key: reply.key, child, name }, `Готово! Устройство подключено.${name && ` Ребёнок: ${name}`}`);
  return famKey() === reply.key && famChild() === child;
}

/** Right after consent a device without a key gets a family of its own. Without a server the child plays on locally. */
export async function createGuest(): Promise<void> {
  const before = famKey();
  const request: GuestRequest = { device: guestDevice(), src: analyticsSrc() };
  const answer = await ask<KeyReply>('/guest', { send: request });
  // A code that the parent typed in the meantime has the better family.
  if (!answer?.body.ok || !answer.body.key || famKey() !== before) return;
  const { key } = answer.body;
  changeOwner(() => writeKey('zw_family_key', key));
  saveState();
  void logConsent();
  void famRefreshStatus();
}

/** The server's data are an older copy and lack this device's family or child. A guest begins a new family with its
 *  record; a linked child gets its place back. */
async function makeAgain(what: Unknown): Promise<boolean> {
  const key = famKey();
  if (what === 'unknown child') {
    const child: ChildAddRequest = { name: state.nickname || 'Ребёнок', grade: String(childGrade()), id: famChild() };
    return !!(await ask('/family/child', { key, send: child }))?.body.ok;
  }
  if (await finishDeletion()) return false; // it was deleted here
  if (what === 'deleted family') {
    if (!childBusy()) leaveDeleted();
    return false;
  }
  if (famChild()) return false; // only the parent can connect a linked child again
  dropKey('zw_consent_logged');
  await createGuest();
  return famKey() !== key;
}

/** A consent given without a network has no family yet: it is asked for again. */
export async function ensureFamily(): Promise<void> {
  if (!famKey() && consentSync() === '1' && !__wiped) await createGuest();
}

/** The server keeps the consent of this device; told once, and again at later starts until it has answered. */
export async function logConsent(): Promise<void> {
  if (readKey('zw_consent_logged') === '1' || consentSync() !== '1' || !famKey()) return;
  const consent: ConsentRequest = { text_id: 'parent-consent', version: '1', device: guestDevice() };
  const answer = await ask('/consent', { key: famKey(), send: consent });
  if (answer?.ok) writeKey('zw_consent_logged', '1');
}

function askConsentFor(code: string): boolean {
  _pendingFamApply = code;
  return openLayer('consent-gate');
}

/** After consent the waiting code goes on where it stopped. */
export function applyWaitingCode(): void {
  const field = $<HTMLInputElement>('fam-code');
  if (!_pendingFamApply || !field) return;
  field.value = _pendingFamApply;
  _pendingFamApply = '';
  $('btn-fam-apply')?.click();
}

/** `?link=123456` connects a device that has no family yet; on one that is in use the parent decides. */
export function linkFromAddress(): void {
  const code = new URLSearchParams(location.search).get('link')?.match(/^[0-9]{6}/)?.[0];
  if (!code) return void ensureFamily();
  if (!famKey() && consentSync() !== '1') return void askConsentFor(code);
  try {
    history.replaceState(history.state, '', location.pathname);
  } catch {
    // pages from local files may keep their address
  }
  if (!famKey()) return void applyLinkCode(code);
  show('s-parent');
  $<HTMLInputElement>('fam-code')!.value = code;
  note('Подключить это устройство по коду из ссылки? Нажмите «Подключить»');
  const showQuestion = (): void => $('fam-note')!.scrollIntoView({ block: 'center' });
  showQuestion();
  void famRefreshStatus().then(showQuestion); // the status above it may take more lines
}

export function wireFamily(): void {
  onTap('fam-consent', () => openLayer('consent-gate'));
  const button = $<HTMLButtonElement>('btn-fam-apply');
  // A code works once: a second tap would be told that it is wrong.
  button?.addEventListener('click', async () => {
    button.disabled = true;
    await connect();
    button.disabled = false;
  });
  $('fam-code')?.addEventListener('keydown', (event) => {
    if (event.key === 'Enter') button?.click();
  });
  help = noted();
  wireDeletion();
  onUnknown(makeAgain);
  void famRefreshStatus();
  void tryMove();
  void clearLeft();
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
