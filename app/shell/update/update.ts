// The phone app's updates and notices, the address of the home server, and the way to the parent's cabinet.

import type { AppVersionReply, HandoffReply, HandoffRequest } from '../../../shared/wire';
import { note } from '../family/status';
import { onNewChild } from '../lesson';
import { native } from '../native';
import { $, closeLayer, onTap, openLayer, setText } from '../page';
import { saveState } from '../record/state';
import { readKey, readRecord, writeKey } from '../record/storage';
import { flushState } from '../record/sync';
import { ask, dataAllowed, famChild, famKey, HOME_SERVER, serverBase } from '../server';

const LATER_PAUSE = 3 * 24 * 60 * 60 * 1000;

/** Build number of the phone app; 0 in a plain browser. */
export function appVersionCode(): number {
  return Number.parseInt(String(native('appVersionCode')), 10) || 0;
}

/** Offers a newer version to the parent. `force` skips the pause that «Позже» began. */
export async function checkAppUpdate(force = false): Promise<void> {
  const installed = appVersionCode();
  if (!installed) return;
  const since = Date.now() - (Number(readRecord('zw_upd_hide')?.ts) || 0);
  if (force !== true && since < LATER_PAUSE) return;
  const answer = await ask<AppVersionReply>('/app/version', { fresh: true });
  const newest = answer?.ok ? answer.body : null;
  const code = Number.parseInt(String(newest?.versionCode), 10) || 0;
  if (!newest || code <= installed || !$('upd-gate')) return;
  setText('upd-ver', `версия ${newest.versionName || code}`);
  $('upd-get')?.setAttribute('href', (serverBase() || HOME_SERVER) + (newest.apk || ''));
  const later = $('upd-later');
  if (later) {
    later.onclick = () => {
      writeKey('zw_upd_hide', JSON.stringify({ v: code, ts: Date.now() }));
      closeLayer('upd-gate');
    };
  }
  openLayer('upd-gate');
}

const NOTICES: Record<string, string> = {
  on: 'Уведомления включены: новости и напоминания',
  off: 'Уведомления запрещены в настройках устройства — нажмите, чтобы открыть настройки',
  ask: 'Уведомления — о новой версии и если давно не было пересказа. Нажмите, чтобы разрешить',
};

/** The phone app calls this after its permission dialog or its settings. */
export function zwUpdNoteRefresh(): void {
  const button = $('btn-upd-notify');
  if (!button || !$('upd-notify-note')) return;
  const notices = native('updateNotifyState') || 'na';
  button.hidden = notices !== 'off' && notices !== 'ask';
  const text = NOTICES[notices];
  if (text) setText('upd-notify-note', text);
}

export function wireNotices(): void {
  Object.assign(window, { zwUpdNoteRefresh, checkAppUpdate });
  onTap('btn-upd-notify', () => native('askUpdateNotify'));
  zwUpdNoteRefresh();
}

/** Address of the parent's cabinet, opened for this child; fails with a sentence for the parent. */
export async function prepareParentLink(): Promise<string> {
  if (!dataAllowed()) throw new Error('Сначала разрешите сохранение занятий в разделе «Родителям».');
  saveState();
  await flushState();
  const request: HandoffRequest = { child: famChild() };
  const answer = await ask<HandoffReply>('/parent/handoff', { key: famKey(), send: request });
  const reply = answer?.body;
  if (answer?.ok && reply?.ok && reply.url) return reply.url;
  const reason = reply && !reply.ok && reply.error;
  throw new Error(reason || 'Не удалось подключить кабинет. Занятия сохранены на телефоне.');
}

export async function openParentCabinet(): Promise<void> {
  const button = $<HTMLButtonElement>('fam-panel-btn');
  if (button) button.disabled = true;
  try {
    const address = await prepareParentLink();
    const link = document.createElement('a');
    link.href = address;
    link.target = '_blank';
    link.rel = 'noopener';
    link.className = 'link';
    link.textContent = 'Открыть кабинет родителя';
    // The parent needs the link if the browser blocks the new window.
    const place = $('fam-panel-note') || $('fam-note');
    if (place) {
      place.textContent = '';
      place.append(link);
      place.hidden = false;
    }
    window.open(address, '_blank', 'noopener');
  } catch (failure) {
    note((failure as Error).message);
  }
  if (button) button.disabled = false;
}

/** The server address field of the advanced settings. The phone app's own checks use the same server. */
export function wireServerField(): void {
  const field = $<HTMLInputElement>('server-url');
  const address = readKey('zw_server') || HOME_SERVER;
  if (field) field.value = address;
  native('setSyncServer', address.replace(/\/+$/, ''));
  const save = () => {
    let typed = (field?.value || '').trim().replace(/\/$/, '');
    if (typed && !typed.includes('://')) typed = `http://${typed}`;
    writeKey('zw_server', typed);
    native('setSyncServer', typed);
    setText('server-note', `Сохранено: ${typed}`);
    // As if the network were back: whatever waits for the server is tried again, and the family's status is asked for.
    window.dispatchEvent(new Event('online'));
  };
  onTap('btn-save-server', save);
  field?.addEventListener('keydown', (event) => {
    if (event.key === 'Enter') save();
  });
}

export function wireCabinet(): void {
  onTap('fam-panel-btn', () => void openParentCabinet());
  onNewChild(hintCabinet); // in place of the link to the former child's cabinet
}

export function hintCabinet(): void {
  setText(
    'fam-panel-note',
    'Подключите почту к профилю ребёнка\u00a0— пройденные занятия сохранятся. Отправим ссылку на кабинет, чтобы смотреть результаты со своего телефона.',
  );
}
