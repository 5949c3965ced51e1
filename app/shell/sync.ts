// The copy of the child's state on the home server, and the app's own data files.

import { outranks, type Saved, sameProgress } from '../../shared/progress';
import { timeLimit } from '../../shared/time';
import { overtaken, ownRecord } from './device';
import { trackAppOpen } from './events';
import { ask, dataAllowed, famChild, famKey, identity, serverBase } from './server';

const PUSH_AFTER = 400;
/** After a failure the next try comes by itself, each one later than the last. */
const RETRY = { first: 3000, last: 60_000 };

let timer = 0;
let retryIn = RETRY.first;
/** A save has not reached the server yet. */
let unsent = false;
/** The server's copy as this page last saw or sent it; null while nobody knows what lies there. */
let known: { copy: Saved; owner: string } | null = null;
/** The family's data were deleted, or the device was reset: for the rest of the page's life nothing is saved or sent. */
export let __wiped = false;

export function wipe(): void {
  __wiped = true;
  clearTimeout(timer);
}

/** Shown every copy that was pulled; answers true when it is better than the page's own record. */
let offer: (copy: Saved) => boolean;

export function onCopy(listener: typeof offer): void {
  offer = listener;
}

/** Address of the server copy. A beacon carries no headers, so its key travels in the query. */
export function stateUrl(withKey: boolean): string {
  return serverBase() + statePath(famChild(), withKey ? famKey() : '');
}

function statePath(child: string, key = ''): string {
  const query: string[] = [];
  if (child) query.push(`child=${encodeURIComponent(child)}`);
  if (key) query.push(`key=${encodeURIComponent(key)}`);
  return `/state${query.length ? `?${query.join('&')}` : ''}`;
}

/** A child's copy on the server: an empty record when there is none, null when the server didn't tell. */
export async function fetchCopy(key: string, child: string): Promise<Saved | null> {
  const answer = await ask<Saved>(statePath(child), { key, fresh: true });
  if (!answer?.ok || !answer.body || answer.body.ok === false) return null;
  return answer.body.empty ? {} : answer.body;
}

/** The copy is to be taken: the page's own record is not ahead of it, and is not the same either. */
export const isBetter = (copy: Saved): boolean =>
  Object.keys(copy).length > 0 && !(ownRecord && (outranks(ownRecord, copy) || sameProgress(ownRecord, copy)));

function syncIn(ms: number): void {
  clearTimeout(timer);
  timer = window.setTimeout(pullServerState, ms);
}

/** Sends the record 400 ms after the last call, so a burst of saves is one push. */
export function pushState(): void {
  if (__wiped) return;
  unsent = true;
  syncIn(PUSH_AFTER);
}

let running: Promise<unknown> = Promise.resolve();
let queued: Promise<boolean> | null = null;

/** A home server stores whatever it is sent, so every push begins with a pull: the better record stays on both sides.
 *  True when the server now holds this page's record or a better one. One runs at a time. */
export function pullServerState(): Promise<boolean> {
  queued ??= running.then(async () => {
    queued = null;
    if (__wiped || !dataAllowed()) return false;
    const done = await exchange();
    if (!done) syncIn(retryIn);
    retryIn = done ? RETRY.first : Math.min(retryIn * 2, RETRY.last);
    return done;
  });
  running = queued.catch(() => {});
  return queued;
}

async function exchange(): Promise<boolean> {
  const owner = identity();
  const copy = await fetchCopy(famKey(), famChild());
  known = copy && { copy, owner };
  // While the server thought, the device may have been connected elsewhere, also by another tab.
  if (!copy || __wiped || identity() !== owner || overtaken()) return false;
  if (offer(copy)) return true;
  const record = ownRecord;
  if (!record || (!unsent && sameProgress(record, copy))) return true;
  clearTimeout(timer);
  unsent = false;
  if (!(await send(record))) return false;
  known = { copy: record, owner };
  return true;
}

async function send(record: Saved): Promise<boolean> {
  trackAppOpen();
  const answer = await ask(statePath(famChild()), { key: famKey(), send: record });
  return !!answer?.ok && answer.body?.ok !== false;
}

/** The page was out of sight: another phone may have gone on meanwhile. */
export function forgetCopy(): void {
  known = null;
}

/** A page that goes away can't pull any more. Its record leaves by a beacon, which outlives the page, when it is ahead
 *  of the copy last seen; otherwise the next start sees to it. */
export function pushLast(): void {
  if (__wiped || !dataAllowed() || overtaken() || !ownRecord) return;
  if (known?.owner !== identity() || !outranks(ownRecord, known.copy)) return;
  clearTimeout(timer);
  trackAppOpen();
  try {
    navigator.sendBeacon(stateUrl(true), new Blob([JSON.stringify(ownRecord)], { type: 'application/json' }));
  } catch {
    // Older web views refuse a beacon of this type: a request still has a chance.
    void send(ownRecord);
  }
}

/** Sends the record and waits for the answer; fails with a sentence for the parent. */
export async function flushState(): Promise<void> {
  if (!dataAllowed()) throw new Error('Для сохранения занятий нужно согласие родителя и подключённый профиль.');
  if (!(await pullServerState()))
    throw new Error('Не удалось передать занятия. Они сохранены на телефоне. Проверьте интернет и повторите.');
}

const FILE_WAIT = 30_000;

/** Text of an app file, or null. Pages opened from local files refuse `fetch`: then the older request is tried. */
export async function localFetch(url: string): Promise<string | null> {
  const signal = timeLimit(FILE_WAIT);
  try {
    const reply = await fetch(url, { signal });
    return reply.ok ? await reply.text() : null;
  } catch {
    return signal.aborted ? null : xhrFetch(url);
  }
}

export function xhrFetch(url: string): Promise<string | null> {
  return new Promise((resolve) => {
    try {
      const request = new XMLHttpRequest();
      request.open('GET', url, true);
      // Older web views answer a file from the disk with status 0.
      request.onload = () => resolve(request.status === 200 || !request.status ? request.responseText : null);
      request.timeout = FILE_WAIT;
      request.onerror = request.ontimeout = () => resolve(null);
      request.send();
    } catch {
      resolve(null);
    }
  });
}
