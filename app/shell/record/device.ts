// The child's record as it is stored on this device, for all open tabs, and as this page holds it. How the two are kept
// in step is told in sync.ts. `seen` tells whether another tab has written since.

import { outranks, type Saved, sameProgress, stampOf } from '../../../shared/progress';
import { copyOf } from '../../../shared/values';
import { famChild, identity, lastChange, PLACE_KEY, SINCE_KEY } from '../server';
import { dropKey, readKey, readRecord, writeKey } from './storage';

/** The saved state record. */
export const LS_KEY = 'zw_state_v1';

/** The record as this page last loaded or saved it. Pushes carry this one, so a full storage doesn't stop them. */
export let ownRecord: Saved | null = null;

/** What lay in storage when this page last read or wrote it, and whose device it was then. */
let seen = { text: '', savedTs: 0, owner: identity() };

/** The stored record, or null for none or a broken one. From here on the page may save over it. */
export function readDevice(): Saved | null {
  const record = readRecord(LS_KEY);
  seen = { text: readKey(LS_KEY), savedTs: stampOf(record ?? {}), owner: identity() };
  return record;
}

/** A record that was loaded keeps the time it came with. */
export function holdRecord(record: Saved, savedTs: number): void {
  ownRecord = copyOf({ ...record, savedTs });
}

/** Only a change makes a record newer: a phone that was merely opened must not outrank the one the child plays on. */
export function keepRecord(record: Saved): void {
  const before = stampOf(ownRecord ?? {});
  store(record, ownRecord && sameProgress(record, ownRecord) ? before : Math.max(Date.now(), before + 1));
}

/** Called when the copy isn't the better one. Gives this page's record a later date than the copy's, because older
 *  servers and apps compare only dates. */
export function datePast(copy: Saved): void {
  if (ownRecord && stampOf(ownRecord) <= stampOf(copy)) store(ownRecord, stampOf(copy) + 1);
}

function store(record: Saved, savedTs: number): void {
  holdRecord(record, savedTs);
  if (overtaken()) return;
  const text = JSON.stringify(ownRecord);
  if (writeKey(LS_KEY, text)) seen = { text, savedTs, owner: identity() };
}

export function dropRecord(): void {
  dropKey(LS_KEY);
  readDevice();
}

/** When this device came to its present family or child. A phone that is killed soon after may start again with its old
 *  keys. The later time in the lasting store then shows that the keys there are newer. */
export const ownedSince = (): number => Math.max(Number(readKey(SINCE_KEY)) || 0, lastChange().since);

/** Moves this device to another family or child; false when it is too full. `joins`: the child moves too and keeps its
 *  record, so other tabs that hold this record must follow. */
export function changePlace(place: string, joins: boolean, since = Math.max(Date.now(), ownedSince() + 1)): boolean {
  const former = identity();
  const isMine = former === seen.owner;
  const { from, to } = lastChange();
  // A sleeping tab may not have followed the former child's last move yet, so `PLACE_KEY` keeps that move. But not when
  // the device returns to where the move began: a tab that is still there is right, and would be led away.
  const way = to === former && from !== place ? [from, to] : ['', ''];
  const change = joins ? [former, place, since] : [...way, since, place];
  if (!writeKey(PLACE_KEY, change.join('>'))) dropKey(PLACE_KEY);
  const isDone = writePlace(place);
  if (!isDone) writePlace(former);
  if (!isDone || !writeKey(SINCE_KEY, String(since))) dropKey(PLACE_KEY);
  if (isMine) seen.owner = identity();
  return isDone;
}

function writePlace(place: string): boolean {
  const [key = '', child = ''] = place.split(' ');
  if (!child) dropKey('zw_child');
  return writeKey('zw_family_key', key) && (!child || writeKey('zw_child', child));
}

/** Whether another tab has given this device to another family or child. The stored record has then changed too, or a
 *  full device has none and only the keys show it. */
function movedAway(): boolean {
  const text = readKey(LS_KEY);
  const { from, to, since } = lastChange();
  // The child has moved and kept its record: this page follows, even if the device belongs to yet another child by now.
  if (from === seen.owner && since === ownedSince()) seen.owner = to;
  return identity() !== seen.owner && (!text || text !== seen.text);
}

/** Another tab has emptied this device, or given it to another child: this page may write nothing more. */
export const leftBehind = (): boolean => movedAway() || (!!seen.text && !readKey(LS_KEY));

/** Whose record this page holds, also when another tab has moved the device on. */
export const holder = (): string => seen.owner;

/** Another tab has removed the record, or stored another child's or a better one: this page's own is out of date. */
export function overtaken(): boolean {
  if (leftBehind()) return true;
  const text = readKey(LS_KEY);
  if (text === seen.text) return false;
  // This page's record is compared by its stored date: a save has just given it a new one, which would always win.
  return outranks(readRecord(LS_KEY) ?? {}, { ...ownRecord, savedTs: seen.savedTs });
}

/** Device storage of the portfolio's pictures: every child has its own. */
export function g3PhKey(child = famChild()): string {
  return child ? `zw_g3_photos:${child}` : 'zw_g3_photos';
}
