// Moving this device to another family or child. One child's record never lands in another's copy. A record with stars
// gives way to another child's only if it is safe elsewhere or a parent gives it up. Until that is settled, the device
// stays with its former child. Which record lies where is told in sync.ts.
//
//   this record has another place, where a parent can reach it   it stays there, and the new child's copy comes here;
//                                                                 a parent who is present is asked first
//   it lies nowhere else, and is surely the new child's          the two are joined: the better one stays
//   it lies nowhere else, and may be another child's             the parent decides
//
// Unpaid lessons go with their record: they move with it, wait here for their child, or are deleted with it.

import { GAMES_KEY, markOf } from '../../../shared/bridge';
import { type Saved, sameProgress, starsOf } from '../../../shared/progress';
import { sleep } from '../../../shared/time';
import { isRecord } from '../../../shared/values';
import type { FamilyInfoReply } from '../../../shared/wire';
import { bringLessons, canChangeHands, changeHands, lessonsOfOthers } from '../lesson';
import { changePlace, dropRecord, g3PhKey, holdRecord, ownRecord } from '../record/device';
import { dropLasting } from '../record/lasting';
import { childBusy, takeCopy, takeWaiting } from '../record/pull';
import { saveState } from '../record/state';
import { dropKey, readRecord, writeKey } from '../record/storage';
import { fetchCopy, pullServerState } from '../record/sync';
import { ask, famChild, famKey, identity, identityOf } from '../server';
import { clearLeft, noteLeft } from './leave';

/** Where a code or a key leads. */
export interface Target {
  key: string;
  /** The child's id, or "" for the family's common place. */
  child: string;
  /** The child's name in the parent's cabinet, when a code told it. */
  name?: string;
}

export type Moved =
  | 'done'
  /** The device has moved, but its record and the copy are not compared yet. */
  | 'unsynced'
  /** Nothing has changed, and the move is still to be made. */
  | 'later'
  /** Nothing has changed: a question waits for the parent. */
  | 'unasked'
  /** Nothing has changed: the parent keeps the device's record. */
  | 'declined'
  /** Nothing has changed: the device can't store the key, or whose the waiting lessons are. */
  | 'full';

/** The parent's word on the device's record. */
export type Choice =
  /** It is the new child's: the better one of the two stays. */
  | 'join'
  /** It is another child's, and is given up for the copy. */
  | 'replace'
  /** The device stays as it is. */
  | 'keep'
  | 'nobody to ask';
/** `isSafe`: the record has another place, and is not lost when it gives way. */
type Confirm = (own: Saved, copy: Saved, isSafe: boolean) => Promise<Choice>;

export async function moveDevice(target: Target, confirm: Confirm): Promise<Moved> {
  if (target.key === famKey() && target.child === famChild()) return join(target);
  if (!famChild() && !starsOf(ownRecord ?? {})) {
    // Dated 0, a guest's record without stars gives way to any copy of the child's, even to one with just a nickname.
    if (ownRecord) holdRecord(ownRecord, 0);
    return join(target);
  }

  const home = await otherHome(target);
  if (home === 'unanswered') return 'later';
  const isSafe = home !== 'none';
  // The parent has made this guest a child of the family, so the phone first becomes that child's. Lessons that wait
  // for a guest would be lost: a code can bring back a child, but never a guest.
  if (isSafe && !famChild() && !comeAlong({ key: famKey(), child: home.child }, false)) return 'full';
  const [former, own] = [identity(), ownRecord ?? {}];
  const copy = await fetchCopy(target.key, target.child);
  if (typeof copy === 'string') return 'later';
  // A family without children of its own and without progress goes on with this device's record.
  const place = starsOf(copy) ? 'a child’s' : await placeOf(target);
  if (place === 'unanswered') return 'later';
  if (place === 'free') return join(target);
  if (!isSurelyOne(own, copy, target)) {
    const choice = await confirm(own, copy, isSafe);
    if (choice === 'join') return join(target);
    if (choice !== 'replace') return choice === 'keep' ? 'declined' : 'unasked';
  } else if (!isSafe) return join(target);
  if (!(await canChangeHands())) return 'full';
  // Another window was faster, or the child has gone on while the parent was asked. New stars may be on no server yet,
  // and the parent hasn't agreed to lose them.
  if (identity() !== former || childBusy() || starsOf(ownRecord ?? {}) !== starsOf(own)) return 'later';
  // Before the keys change: if the new record doesn't fit on a full device, the old one would pass for the new child's.
  dropRecord();
  if (!storeIdentity(target, false)) {
    saveState();
    return 'full';
  }
  nameMarks(isSafe ? home.child : '');
  dropKey('zw_grade');
  changeHands(former, isSafe, () => takeCopy(copy));
  void clearLeft();
  return 'done';
}

/** Two records are one child's when the child's id or the whole progress says so. A nickname doesn't: the app suggests
 *  the same few to everybody. A record without stars needs no question, because nothing can be lost. */
const isSurelyOne = (own: Saved, copy: Saved, { child }: Target): boolean =>
  !starsOf(own) || (!!child && child === famChild()) || sameProgress(own, copy);

/** Whether the place already belongs to a child. A family's common place belongs to its first child, if it has any. */
async function placeOf({ key, child }: Target): Promise<'a child’s' | 'free' | 'unanswered'> {
  if (child) return 'a child’s';
  const info = await ask<FamilyInfoReply>('/family/info', { key, fresh: true });
  if (!info?.body.ok) return 'unanswered';
  return info.body.children?.length ? 'a child’s' : 'free';
}

/** The record here and the copy there are one child's: the better one stays. */
async function join(target: Target): Promise<Moved> {
  if (!comeAlong(target, true)) return 'full';
  saveState();
  if ((await pullServerState()) !== 'safe') return 'unsynced';
  await clearLeft(); // first, or the status would tell the parent that there are no recordings
  return 'done';
}

/** The device comes to a place together with its record and its lessons; false when it is too full. */
function comeAlong(target: Target, promised: boolean): boolean {
  const [former, child] = [identity(), famChild()];
  if (!storeIdentity(target, true)) return false;
  bringLessons(former, promised);
  movePhotos(child, target.child);
  if (target.child) nameMarks(target.child);
  return true;
}

/** Sends the record to its present place on the server, and returns the child under whom a parent finds it there.
 *  "none": no parent finds it, or only in the place to which the device moves. */
async function otherHome(target: Target): Promise<{ child: string } | 'none' | 'unanswered'> {
  if (!famKey()) return 'none';
  const info = await ask<FamilyInfoReply>('/family/info', { key: famKey(), fresh: true });
  if (!info || info.status >= 500) return 'unanswered';
  if (!info.body.ok) return 'none';
  if ((await pullServerState()) !== 'safe' || childBusy()) return 'unanswered';
  takeWaiting();
  if (famChild()) return famChild() === target.child ? 'none' : { child: famChild() };
  // A guest's phone isn't told when the parent makes its child a child of the family. That child is the one whose copy
  // has the same progress as the family's common copy.
  const common = await fetchCopy(famKey(), '');
  if (typeof common === 'string') return 'unanswered';
  for (const { id } of info.body.children ?? []) {
    if (id === target.child) continue;
    const copy = await fetchCopy(famKey(), id);
    if (typeof copy === 'string') return 'unanswered';
    if (sameProgress(copy, common)) return { child: id };
  }
  return 'none';
}

/** Stores the family's key and the child's id, both or neither. A guest's recordings on the server follow a record that
 *  is joined; with one that is given up they are deleted. */
function storeIdentity(target: Target, joined: boolean): boolean {
  const before = { key: famKey(), child: famChild() };
  if (!changePlace(identityOf(target.key, target.child), joined)) return false;
  if (before.key === target.key) return true;
  // The server notes the consent for each family: for the new one it must be told again.
  dropKey('zw_consent_logged');
  const { key, child } = joined ? target : { key: '', child: '' };
  if (before.key && !before.child) noteLeft({ from: before.key, key, child });
  return true;
}

/** A parent has deleted the family on another device. This one keeps its record to itself; the next consent begins a
 *  new family. */
export async function leaveDeleted(): Promise<void> {
  const [family, former] = [famKey(), famChild()];
  const others = await lessonsOfOthers(family);
  // Two requests may hear of it at once.
  if (childBusy() || famKey() !== family) return;
  changePlace(identityOf('', ''), false);
  for (const key of ['zw_family_key', 'zw_consent', 'zw_consent_logged']) dropKey(key);
  movePhotos(former, '');
  await Promise.race([dropLasting(others), sleep(3000)]);
  location.reload();
}

/** The games keep their photos under the child's id: they follow the record to its new one. */
function movePhotos(former: string, child: string): void {
  const [from, to] = [g3PhKey(former), g3PhKey(child)];
  const photos = readRecord(from);
  if (!photos || from === to) return;
  dropKey(from);
  // The device may have no room for both copies, so the old one goes first. It returns if the new one can't be stored.
  if (!writeKey(to, JSON.stringify({ ...readRecord(to), ...photos }))) writeKey(from, JSON.stringify(photos));
}

/** The games page marks what a child has switched on, seen or heard; a guest's marks have no child's id. Now they get
 *  the id of `child`. Without a `child` they are deleted, so that they don't count for the next one. */
function nameMarks(child: string): void {
  const games = readRecord(GAMES_KEY);
  if (!games) return;
  for (const marks of [games.intro, games.seen, games.cap, isRecord(games.settings) && games.settings.ghost]) {
    if (!isRecord(marks)) continue;
    for (const name of Object.keys(marks).filter((name) => !name.includes(' '))) {
      if (child) marks[markOf(child, name)] ??= marks[name];
      delete marks[name];
    }
  }
  writeKey(GAMES_KEY, JSON.stringify(games));
}
