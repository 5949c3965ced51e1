// The copy of the child's state on the home server, and the app's own data files.

import { trackAppOpen } from './events';
import { ask, dataAllowed, famChild, famKey, serverBase } from './server';
import { dropKey, readKey, writeKey } from './storage';

/** The saved state record. */
export const LS_KEY = 'zw_state_v1';

let pending = 0;
/** A push was due while the first pull was still owed. */
let held = false;
let unloading = false;
/** The family's data were deleted: for the rest of the page's life nothing is saved or sent. */
export let __wiped = false;

/** From now on pushes leave as beacons, which outlive the page. */
export function startUnloading(): void {
  unloading = true;
}

export function wipe(): void {
  __wiped = true;
  cancelPush();
}

function cancelPush(): void {
  clearTimeout(pending);
}

/** What a newly connected device still owes: to compare its record with the server's copy ("ask"), or to take
 *  another child's copy as it is ("take"). Until then nothing is pushed, or an empty new phone would overwrite the
 *  child's progress. Stored, so that a connection cut off halfway is made good at the next start. */
type Owed = 'ask' | 'take' | '';
const OWED_KEY = 'zw_pull';

export function owedPull(): Owed {
  return readKey(OWED_KEY) as Owed;
}

/** An unpaid "take" outlasts every further connection: the record here is still the other child's. */
export function owePull(what: 'ask' | 'take'): void {
  cancelPush();
  if (owedPull() !== 'take') writeKey(OWED_KEY, what);
}

/** The first pull has answered: what was saved meanwhile may leave now. */
export function settlePull(): void {
  dropKey(OWED_KEY);
  if (held) pushState();
  held = false;
}

/** Address of the server copy. A beacon carries no headers, so its key travels in the query. */
export function stateUrl(withKey: boolean): string {
  return serverBase() + statePath(withKey);
}

export function statePath(withKey = false): string {
  const query: string[] = [];
  if (famChild()) query.push(`child=${encodeURIComponent(famChild())}`);
  if (withKey) query.push(`key=${encodeURIComponent(famKey())}`);
  return `/state${query.length ? `?${query.join('&')}` : ''}`;
}

/** Sends the stored record; without `now` 400 ms after the last call, so a burst of saves is one request. */
export function pushState(now = false): void {
  if (__wiped) return;
  cancelPush();
  if (!now) {
    pending = window.setTimeout(() => pushState(true), 400);
    return;
  }
  if (!dataAllowed()) return;
  held = owedPull() !== '';
  if (held) return;
  trackAppOpen();
  const record = readKey(LS_KEY) || '{}';
  if (unloading && typeof navigator.sendBeacon === 'function') {
    try {
      navigator.sendBeacon(stateUrl(true), new Blob([record], { type: 'application/json' }));
      return;
    } catch {
      // older web views refuse a beacon of this type: the request below still has a chance
    }
  }
  void ask(statePath(), { key: famKey(), send: record });
}

/** Sends the stored record and waits for the answer; fails with a sentence for the parent. */
export async function flushState(): Promise<void> {
  if (!dataAllowed()) throw new Error('Для сохранения занятий нужно согласие родителя и подключённый профиль.');
  const answer = owedPull() ? null : await ask(statePath(), { key: famKey(), send: readKey(LS_KEY) || '{}' });
  if (!answer?.ok)
    throw new Error('Не удалось передать занятия. Они сохранены на телефоне. Проверьте интернет и повторите.');
}

/** Text of an app file, or null. Pages opened from local files refuse `fetch`: then the older request is tried. */
export async function localFetch(url: string): Promise<string | null> {
  try {
    const reply = await fetch(url);
    return reply.ok ? await reply.text() : null;
  } catch {
    return xhrFetch(url);
  }
}

export function xhrFetch(url: string): Promise<string | null> {
  return new Promise((resolve) => {
    try {
      const request = new XMLHttpRequest();
      request.open('GET', url, true);
      // Older web views answer a file from the disk with status 0.
      request.onload = () => resolve(request.status === 200 || !request.status ? request.responseText : null);
      request.onerror = () => resolve(null);
      request.send();
    } catch {
      resolve(null);
    }
  });
}
