// Codes and keys that connect this device to a parent's family: typed on the parents' screen, or part of the address.

import type {
  FamilyInfoReply,
  KeyReply,
  LinkApplyReply,
  LinkApplyRequest,
  RegisterRequest,
} from '../../../shared/wire';
import { $, activeScreen, openLayer, show } from '../page';
import { ask, consentSync, famChild, famKey } from '../server';
import { moveTo } from './family';
import { ensureFamily } from './guest';
import type { Target } from './move';
import { famRefreshStatus, note, tellNote } from './status';

const NO_ANSWER = 'Сервер не ответил — проверьте интернет и попробуйте ещё раз';

/** A typed code, or one from the address, that waits for the parent's consent or for the server's answer. */
let _pendingFamApply = '';

/** «Подключить»: six digits are a link code, "fam_" or "tovk-" begins a ready key, anything else is an invite. */
async function connect(): Promise<void> {
  const field = $<HTMLInputElement>('fam-code');
  const typed = field?.value.replace(/\s/g, '') || ''; // many type six digits as "981 056"
  // A second tap finds the field already empty. The note about the first tap stays, so that the parent can read it.
  if (!typed && $('fam-note')?.matches('.done, .failed')) return;
  if (!field || !typed) return note('Впишите инвайт-код или ключ семьи');
  if (consentSync() !== '1') {
    const gate = askConsentFor(typed);
    return note(gate ? 'Сначала — согласие родителя' : 'Нужно согласие родителя — перезапустите приложение');
  }
  if (/^[0-9]{6}$/.test(typed)) {
    note('Подключаю устройство…');
    _pendingFamApply = '';
    await applyLinkCode(typed);
    field.value = _pendingFamApply;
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

/** Links the device with a six-digit code of the parent's cabinet. Without an answer the code goes on waiting. */
export async function applyLinkCode(code: string): Promise<boolean> {
  const answer = await ask<LinkApplyReply>('/link/apply', { send: { code } satisfies LinkApplyRequest });
  if (!answer) {
    _pendingFamApply = code;
    note('Сервер не ответил — проверьте интернет');
    return false;
  }
  dropAddress();
  const reply = answer.body;
  if (!reply.ok) {
    note(reply.error || 'Код не подошёл');
    tellNote();
    return false;
  }
  const child = reply.child?.id ? String(reply.child.id) : '';
  const name = reply.child?.name || '';
  note(`Подключаю ${name ? `профиль «${name}»` : 'ребёнка'}…`);
  const done = name ? `Готово! Устройство подключено. Ребёнок: ${name}` : 'Готово! Устройство подключено к ребёнку';
  await moveTo({ key: reply.key, child, name }, done);
  return famKey() === reply.key && famChild() === child;
}

function askConsentFor(code: string): boolean {
  _pendingFamApply = code;
  return openLayer('consent-gate');
}

/** Leads the parent to the note that tells what comes of a code. */
function showNote(text: string): void {
  show('s-parent');
  note(text);
  const scroll = (): void => $('fam-note')!.scrollIntoView({ block: 'center' });
  scroll();
  void famRefreshStatus().then(scroll); // the status above it may take more lines
}

/** Called when a parent has agreed. If a code is waiting, the parents' screen opens and tells what comes of it, but
 *  never in the middle of a lesson. False when the screen doesn't open. */
export function followWaitingCode(): boolean {
  if (!_pendingFamApply || !['s-home', 's-parent'].includes(activeScreen())) return false;
  showNote('Подключаю устройство…');
  return true;
}

/** After consent the waiting code goes on where it stopped. */
export function applyWaitingCode(): void {
  const field = $<HTMLInputElement>('fam-code');
  if (!_pendingFamApply || !field) return;
  field.value = _pendingFamApply;
  _pendingFamApply = '';
  $('btn-fam-apply')?.click();
}

/** Takes the code out of the address once the server has answered: a later start must not use it again. */
function dropAddress(): void {
  try {
    history.replaceState(history.state, '', location.pathname);
  } catch {
    // pages from local files may keep their address
  }
}

/** `?link=123456` connects a device without a family by itself; on one in use the parent has to tap «Подключить».
 *  `known` settles when it is certain whose this device is: after a kill, only the lasting store may know that. */
export function linkFromAddress(known: Promise<void>): void {
  const code = new URLSearchParams(location.search).get('link')?.match(/^[0-9]{6}/)?.[0];
  if (!code) return void known.then(ensureFamily);
  if (!famKey()) {
    _pendingFamApply = code;
    if (consentSync() === '1') {
      followWaitingCode();
      // First a family of its own, as after the consent: the phone needs one if the code has run out.
      void known.then(ensureFamily).then(applyWaitingCode);
    } else openLayer('consent-gate');
    return;
  }
  dropAddress();
  $<HTMLInputElement>('fam-code')!.value = code;
  showNote('Подключить это устройство по коду из ссылки? Нажмите «Подключить»');
}

export function wireCodes(): void {
  const [field, button] = [$<HTMLInputElement>('fam-code'), $<HTMLButtonElement>('btn-fam-apply')];
  if (!field || !button) return;
  // A code works once: a second tap would be told that it is wrong.
  const apply = async (): Promise<void> => {
    if (button.disabled) return;
    button.disabled = true;
    await connect();
    button.disabled = false;
  };
  button.addEventListener('click', apply);
  field.addEventListener('keydown', (event) => {
    if (event.key === 'Enter') void apply();
  });
  // A code that found no network is tried again by itself: the parent's cabinet promises that beside the QR code.
  window.addEventListener('online', () => {
    if (consentSync() === '1' && _pendingFamApply && field.value === _pendingFamApply) void apply();
  });
}
