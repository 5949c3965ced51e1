// Taking a better record than this page's own, from the server, another tab or the lasting store, at a moment when it
// disturbs nothing.

import { type Saved, stampOf } from '../../../shared/progress';
import { lesson } from '../lesson';
import { onShow } from '../page';
import { consentSync, identity, LEFT_KEY } from '../server';
import { changePlace, LS_KEY, leftBehind, overtaken, ownedSince, readDevice } from './device';
import { readLastRecord } from './lasting';
import { loadStateFrom, saveState, state, takeGrade } from './state';
import { dropKey, readKey, writeKey } from './storage';
import { __wiped, fallSilent, forgetCopy, isBetter, pullServerState, setWeighCopy } from './sync';

/** The server's better copy, until the child is free. */
let waiting: { copy: Saved; owner: string } | null = null;

/** A better record is taken once the child is free: what is added to this page's own until then is lost. */
export const isOutdated = (): boolean => !!waiting || overtaken();

/** What the screens know and do when a record changes under them; wired at start. */
export interface Screens {
  /** A lesson, its result or a game is on: the record under it must stay. */
  busy(): boolean;
  showRecord(): void;
  showGrade(): void;
}
let screens: Screens;

export const childBusy = (): boolean => screens.busy();

function replaceRecord(load: () => void): void {
  const careers = JSON.stringify(state.rw3);
  const { world } = state;
  load();
  // A game or a lesson goes on in the world where it began, whatever the other page shows.
  if (childBusy()) state.world = world;
  // A second half starts from the careers kept in `undo`, and those belong to the record that was replaced.
  if (JSON.stringify(state.rw3) !== careers) lesson.undo = null;
  screens.showRecord();
}

/** Replaces the child's record by a copy. Repaired, it goes back to the server, dated just after the copy. */
export function takeCopy(copy: Saved): void {
  replaceRecord(() => {
    loadStateFrom(copy, stampOf(copy) + 1);
    saveState();
  });
}

/** Takes the better record that waits, if there is one. A finished lesson calls this before it writes its result, so
 *  that the result lands in the record that stays. */
export function takeWaiting(): void {
  if (__wiped) return;
  if (overtaken()) followOtherTab();
  const offered = waiting;
  waiting = null;
  if (offered?.owner === identity() && isBetter(offered.copy)) takeCopy(offered.copy);
}

function followOtherTab(): void {
  const record = leftBehind() ? null : readDevice();
  if (record) {
    replaceRecord(() => loadStateFrom(record));
    return;
  }
  // This page's record has no place on this device any more. The other tab has cleared the rest: a reload is enough.
  fallSilent();
  location.reload();
}

/** Once, at start: an app that was killed may have kept its last seconds in the lasting store alone. */
export async function takeLasting(): Promise<void> {
  const kept = await readLastRecord();
  // A device without record and consent was emptied on purpose. One that has no free space may lack the record, but it
  // still has the consent.
  if (!kept || !(readKey(LS_KEY) || consentSync())) return;
  const { value, owner, since, left } = kept;
  if (since > ownedSince()) {
    // The app was killed just after the device had come to another family or child.
    changePlace(owner, false, since);
    if (left) writeKey(LEFT_KEY, left);
    dropKey('zw_consent_logged');
    takeCopy(value);
  } else if (owner === identity() && isBetter(value)) takeCopy(value);
}

export function takeWhenFree(): void {
  if (!childBusy()) takeWaiting();
}

function weighCopy(copy: Saved): boolean {
  // A device that was never told the grade takes the copy's, whichever record stays.
  if (!readKey('zw_grade') && !state.grade) {
    takeGrade(copy);
    if (state.grade && !isBetter(copy)) saveState();
    screens.showGrade();
  }
  const better = isBetter(copy);
  waiting = better ? { copy, owner: identity() } : null;
  takeWhenFree();
  return better;
}

let wasBusy = false;

/** Pulls when a lesson opens: a page that has long been in sight may not know what another phone has earned meanwhile,
 *  and the lesson's reward must be added to that. */
function lookBeforeLesson(): void {
  const busy = childBusy();
  if (busy && !wasBusy) void pullServerState();
  wasBusy = busy;
}

/** At start, before a lesson, and whenever the network or the child comes back, the page looks at the server's copy. */
export function wirePull(wired: Screens): void {
  screens = wired;
  setWeighCopy(weighCopy);
  onShow((id) => {
    if (id === 's-home') takeWhenFree();
    lookBeforeLesson();
  });
  window.addEventListener('storage', () => {
    leftBehind(); // asked for its effect: the page follows its child to a new place at once, even in a lesson
    takeWhenFree();
  });
  window.addEventListener('online', pullServerState);
  document.addEventListener('visibilitychange', () => {
    if (document.hidden) return;
    forgetCopy();
    takeWhenFree();
    void pullServerState();
  });
  void pullServerState();
}
