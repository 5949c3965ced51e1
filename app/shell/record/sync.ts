// One child's record lies in three places:
//
//   the page's     `state`, and `ownRecord` as it was last saved: what the child sees and changes
//   the device's   in local storage, under one key that all tabs share (device.ts)
//   the server's   one copy for each child of a family
//
// They are only ever replaced whole, never merged. Which of two stays is one question, `outranks` in
// shared/progress.ts, and the home server asks it too: the record that has come further, and among equals the newer.
//
// A save writes the page's record to the device and, 400 ms later, to the server. A home server may store whatever it
// is sent, and another phone may have gone on meanwhile, so every push begins with a pull:
//
//   the server's is better   it is taken, but never under a lesson or a game: it waits for their end (pull.ts)
//   the page's is better     it is sent
//   nobody answers           nothing is sent, and the next try comes by itself
//   no such child there      the server's data were set back to older ones: the family or the child is made again first
//   the family was deleted   the record stays on this device alone, until a parent agrees anew
//
// Another tab's better record is found on the device in the same way, before each save and each push. A phone whose
// family or child changes must not carry one child's record into another's place: that is family/move.ts.

import { outranks, type Saved, sameProgress } from '../../../shared/progress';
import { isRecord } from '../../../shared/values';
import { ask, dataAllowed, famChild, famKey, identity, serverBase } from '../server';
import { trackAppOpen } from '../usage';
import { datePast, overtaken, ownRecord } from './device';
import { dropLasting } from './lasting';

const PUSH_AFTER = 400;
/** After a failure the next try comes by itself, each one later than the last. */
const RETRY = { first: 3000, last: 60_000 };

let timer = 0;
let retryIn = RETRY.first;
/** A save has not reached the server yet. */
let unsent = false;
/** The server's copy as this page last saw or sent it; null while nobody knows what lies there. */
let known: { copy: Saved; owner: string } | null = null;
/** The family's data were deleted, the device was reset, or another tab has given it to another child: for the rest of
 *  the page's life nothing is saved or sent. */
export let __wiped = false;

export function fallSilent(): void {
  __wiped = true;
  clearTimeout(timer);
}

/** `kept`: entries of the lasting store that aren't this family's. `deleted`: the key of a family that is gone. */
export function wipe(kept?: string[], deleted?: string): Promise<unknown> {
  fallSilent();
  return dropLasting(kept, deleted);
}

/** Shown every copy that was pulled; answers true when it is better than the page's own record. */
let weighCopy: (copy: Saved) => boolean;

export function setWeighCopy(answer: typeof weighCopy): void {
  weighCopy = answer;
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

export type Unknown = 'unknown family' | 'deleted family' | 'unknown child';
/** A child's copy on the server, an empty record when there is none yet; or why none came. */
type Found = Saved | Unknown | 'unanswered';

/** What the server no longer knows when it refuses a request with a family key. */
export function unknownIn(status: number, body: unknown): Unknown | null {
  if (!isRecord(body) || body.ok !== false) return null;
  if (status === 401) return body.deleted ? 'deleted family' : 'unknown family';
  return status === 404 ? 'unknown child' : null;
}

export async function fetchCopy(key: string, child: string): Promise<Found> {
  const answer = await ask<Saved>(statePath(child), { key, fresh: true });
  const unknown = answer && unknownIn(answer.status, answer.body);
  if (unknown) return unknown;
  if (!answer?.ok || answer.body.ok === false) return 'unanswered';
  return answer.body.empty ? {} : answer.body;
}

/** Makes this device's family or child again; false when only a parent can. */
let makeAgain: (what: Unknown) => Promise<boolean> = async () => false;

export function setMakeAgain(answer: typeof makeAgain): void {
  makeAgain = answer;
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

type Synced =
  /** The server holds this page's record or a better one. */
  | 'safe'
  /** It doesn't yet, or nobody knows; the next try comes by itself. */
  | 'pending'
  /** Nothing may leave this device: no consent, no family, or all was deleted. */
  | 'forbidden';

/** The server didn't answer when it was last asked. */
export const isAway = (): boolean => retryIn > RETRY.first;

const reached: (() => void)[] = [];
/** Whose record the server held when it was last reached. */
let reachedFor = '';

/** `listener` is called when the server answers again after it was away, or for the first time since this device came
 *  to its child. */
export function onReached(listener: () => void): void {
  reached.push(listener);
}

let running: Promise<unknown> = Promise.resolve();
let queued: Promise<Synced> | null = null;

/** Pulls, and pushes when this page's record is the better one. One exchange runs at a time; calls that come meanwhile
 *  share the next. */
export function pullServerState(): Promise<Synced> {
  queued ??= running.then(async () => {
    queued = null;
    if (__wiped || !dataAllowed()) return 'forbidden';
    const synced = await exchange();
    if (synced === 'pending') syncIn(retryIn);
    else if (retryIn > RETRY.first || reachedFor !== identity()) {
      reachedFor = identity();
      for (const listener of reached) listener();
    }
    retryIn = synced === 'safe' ? RETRY.first : Math.min(retryIn * 2, RETRY.last);
    return synced;
  });
  running = queued.catch(() => {});
  return queued;
}

async function exchange(again = false): Promise<Synced> {
  const owner = identity();
  const copy = await fetchCopy(famKey(), famChild());
  known = typeof copy === 'string' ? null : { copy, owner };
  // While the server thought, the device may have been connected elsewhere, also by another tab.
  if (copy === 'unanswered' || __wiped || identity() !== owner || overtaken()) return 'pending';
  if (typeof copy === 'string') return !again && (await makeAgain(copy)) ? exchange(true) : 'pending';
  if (weighCopy(copy)) return 'safe';
  if (!ownRecord || (!unsent && sameProgress(ownRecord, copy))) return 'safe';
  datePast(copy);
  const record = ownRecord;
  clearTimeout(timer);
  unsent = false;
  if (!(await send(record))) return 'pending';
  known = { copy: record, owner };
  return 'safe';
}

/** True when the server has taken the record. */
async function send(record: Saved): Promise<boolean> {
  trackAppOpen();
  const answer = await ask(statePath(famChild()), { key: famKey(), send: record });
  return !!answer?.ok && answer.body.ok !== false;
}

/** The page was out of sight: another phone may have gone on meanwhile. */
export function forgetCopy(): void {
  known = null;
}

/** A page that closes has no time to pull. If its record is ahead of the server's copy as last seen, a beacon sends it:
 *  a beacon outlives the page. Otherwise the next start compares the two. */
export function pushLast(): void {
  if (__wiped || !dataAllowed() || overtaken() || !ownRecord) return;
  if (known?.owner !== identity() || !outranks(ownRecord, known.copy)) return;
  clearTimeout(timer);
  trackAppOpen(true);
  const record = JSON.stringify(ownRecord);
  try {
    navigator.sendBeacon(stateUrl(true), new Blob([record], { type: 'application/json' }));
  } catch {
    // Web views of 2020 refuse a beacon of this type, and take one of plain text.
    navigator.sendBeacon(stateUrl(true), record);
  }
}

/** Sends the record and waits for the answer; fails with a sentence for the parent. */
export async function flushState(): Promise<void> {
  if (!dataAllowed()) throw new Error('Для сохранения занятий нужно согласие родителя и подключённый профиль.');
  if ((await pullServerState()) !== 'safe')
    throw new Error('Не удалось передать занятия. Они сохранены на телефоне. Проверьте интернет и повторите.');
}
