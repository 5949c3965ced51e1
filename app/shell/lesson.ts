// The lesson on the screen, and the journal. The journal holds the lessons of this device that still wait for a score,
// a reward or an upload, and the last ones that were paid. They are stored apart from the child's record. The steps of
// a lesson are explained in rules/road.ts.

import { localDay } from '../../shared/dates';
import type { Saved } from '../../shared/progress';
import { sleep } from '../../shared/time';
import { isRecord, shaped } from '../../shared/values';
import { DEFAULT_STORIES } from '../content/stories';
import type { ActiveStory } from '../content/types';
import type { LessonKind } from '../rules/careers/lesson';
import { freshLesson, isOver, isWaiting, joinLesson, type Lesson, noteDone, type Take } from '../rules/road';
import { FORMER_ENTRIES, formerLessons } from './former';
import { holder, leftBehind, ownRecord } from './record/device';
import { keepLasting, readLasting } from './record/lasting';
import { readKey, writeKey } from './record/storage';
import { famChild, famKey, identity, identityOf, lastChange } from './server';

export let lesson: Lesson = freshLesson(DEFAULT_STORIES[0]!, null);

/** Oldest first. */
let journal: Lesson[] = [];
/** More than a month of lessons: a phone that never finds its server must not fill up. */
const KEPT_AT_MOST = 100;

/** A lesson's screen opens. A child who comes back to a story goes on with what was already told of it. */
export function startLesson(kind: LessonKind, label = ''): void {
  if (lesson.paid || kind !== lesson.kind || kind === 'task') leaveLesson();
  const before = ownLessons().find((told) => told.kind === 'retell' && !told.paid && told.story.id === lesson.story.id);
  if (kind === 'retell' && before) takeUp(before);
  Object.assign(lesson, { kind, label, attempts: 0 });
}

/** Another story comes to the story screen. */
export function changeStory(story: ActiveStory): void {
  if (story.id !== lesson.story.id) leaveLesson();
  lesson.story = story;
}

/** The child goes on to something else, or has left the reward screens. */
export function leaveLesson(): void {
  Object.assign(lesson, { aside: true, undo: null });
  if (journal.includes(lesson)) void keepLesson();
  lesson = freshLesson(lesson.story, lesson.out);
}

/** The child is back at this lesson. */
export function takeUp(told: Lesson): void {
  lesson = told;
  lesson.aside = false;
  void keepLesson();
}

/** A text was read or a problem solved. */
export function finishLesson(stars: number, label: string): void {
  noteDone(lesson, stars, label, lessonDay());
  void keepLesson();
}

/** The day for which a lesson counts. It changes at 4 in the morning, while the child sleeps, and not at midnight. */
export const lessonDay = (at = Date.now()): string => localDay(new Date(at - 4 * 3_600_000));

// ---------------------------------------------------------------- the journal

const ENTRY = 'lesson ';
const nameOf = ({ since }: Lesson): string => ENTRY + since;
/** A paid lesson stays for a while: another tab may still hold it unpaid. */
const isGone = (told: Lesson): boolean => isOver(told) && !told.paidAt;
const PAID_AT_MOST = 20;
const silent = (told: Lesson): Lesson => ({ ...told, takes: told.takes.map((take) => ({ ...take, audio: null })) });

/** Called after every change of a lesson, so that nothing is lost if the app is closed or killed now. Settles when it
 *  is stored. */
export async function keepLesson(told = lesson): Promise<void> {
  if (leftBehind()) {
    // Another tab has given the device to another child. What is told here waits for its own child, unless that child
    // can't come back: it was a guest, or its family is gone and the device is now nobody's or a guest's.
    const isFamily = holder().startsWith(identityOf(famKey(), ''));
    if (!famKey() || !(isFamily || (famChild() && !holder().endsWith(' ')))) return;
    told.owner ||= holder();
  }
  const others = journal.filter((other) => other !== told);
  journal = isGone(told) ? others : [...others, told].sort((a, b) => a.since - b.since);
  const paid = journal.filter(isOver);
  if (paid.length > PAID_AT_MOST) forget(paid[0]!);
  if (journal.length > KEPT_AT_MOST) forget(journal[0]!);
  const keep = (form = (now: Lesson) => now): Promise<boolean> =>
    keepLasting([nameOf(told)], (_, stored) => {
      for (const other of checked(stored)) joinLesson(told, other);
      return isGone(told) ? null : form(told);
    });
  // The change is announced before and after it is stored: a tab that looks too early must look again.
  noteChange();
  // A full phone keeps the result without the sound.
  if (!(await keep())) await keep(silent);
  noteChange();
}

function forget(told: Lesson): void {
  journal = journal.filter((other) => other !== told);
  void keepLasting([nameOf(told)], () => null);
}

export const isKept = (told: Lesson): boolean => journal.includes(told);

/** Device storage: a mark of the journal's latest change, by whichever tab. */
const CHANGE_KEY = 'zw_journal';
/** The mark when this page last knew all that was stored. */
let known = '';
/** Another tab has changed the journal since. */
const isBehind = (): boolean => readKey(CHANGE_KEY) !== known;

function noteChange(): void {
  const mark = String(Math.random());
  const wasBehind = isBehind();
  if (writeKey(CHANGE_KEY, mark) && !wasBehind) known = mark;
}

let looking = false;

/** Calls `act` at once, or after reading the journal again if another tab has changed it. Taps meanwhile do nothing. */
export function upToDate(act: () => void): void {
  if (looking) return;
  if (!isBehind()) {
    act();
    return;
  }
  looking = true;
  const looked = openJournal().then(() => true);
  void Promise.race([looked, sleep(3000)]).then((answered) => {
    looking = false;
    // Some browsers have a store that never answers: the next tap doesn't wait for it again.
    if (!answered) known = readKey(CHANGE_KEY);
    act();
  });
}

/** Called with the journal whenever the store was read: what was found there may still have to be sent or scored. */
type Follower = (lessons: Lesson[]) => void;
const followers: Follower[] = [];

export function onFound(listener: Follower): void {
  followers.push(listener);
}

/** From this call on, a visible page reads the journal again when another tab has changed it. */
export function watchJournal(): void {
  const look = (): void => {
    if (!document.hidden && isBehind()) void openJournal();
  };
  window.addEventListener('storage', ({ key }) => {
    // If two tabs write their marks at once, only the later one is left, and may be this page's own: read in any case.
    if (key === CHANGE_KEY) known = '';
    look();
  });
  document.addEventListener('visibilitychange', look);
}

/** Takes up what earlier visits and other tabs have left. */
export async function openJournal(): Promise<void> {
  const mark = readKey(CHANGE_KEY);
  const entries = await readLasting();
  // What is stored there now is another child's.
  if (leftBehind()) return;
  if (isBehind()) known = mark;
  const former = formerLessons(entries).flatMap(checked);
  const stored = [...entries].flatMap(([name, entry]) => (name.startsWith(ENTRY) ? checked(entry) : []));
  const found: Lesson[] = [];
  for (const told of [...former, ...stored]) {
    const mine = journal.find(({ since }) => since === told.since);
    if (mine) joinLesson(mine, told);
    else found.push(told);
  }
  // A second half first sets the careers back to `undo`. If they have changed since the lesson was stored, that would
  // undo more than the first half.
  const { value } = (entries.get('record') ?? {}) as { value?: Saved };
  // `sc` is set in both before they are compared: new careers get this mark only at the app's second start.
  const careers = (record?: Saved | null): string => JSON.stringify({ ...(record?.rw3 as object), sc: 1 });
  const same = careers(value) === careers(ownRecord);
  for (const told of found) if (!same) told.undo = null;
  journal = [...journal, ...found].sort((a, b) => a.since - b.since);
  if (former.length) {
    const names = [...FORMER_ENTRIES, ...former.map(nameOf)];
    void keepLasting(names, (name) => former.find((told) => nameOf(told) === name) ?? null);
  }
  for (const listener of followers) listener(journal);
}

/** The stored lesson; none when the entry is broken or nothing of the lesson is needed any more (`isGone`). */
function checked(entry: unknown): Lesson[] {
  if (!isRecord(entry) || !isRecord(entry.story)) return [];
  const { story, problem } = entry as unknown as Lesson;
  const told = { ...shaped(entry, freshLesson(DEFAULT_STORIES[0]!, null)), story, problem };
  // A full phone has stored the lesson without the sound: that recording can't be sent any more.
  const whole = (take: unknown): take is Take => isRecord(take) && isRecord(take.about) && !!(take.audio || take.file);
  told.takes = told.takes.filter(whole);
  told.day ||= lessonDay(told.since); // older apps didn't note it
  // Its child has moved, and the app was killed before it could note that the lesson went along.
  const { from, to } = lastChange();
  if (from && told.owner === from) told.owner = to;
  return isGone(told) ? [] : [told];
}

// ---------------------------------------------------------------- whose it is

// A lesson without an owner belongs to the child who has this device. An owner is written as a family and a child in it
// (`identity`). What happens to a lesson when
//
//   another child's code is accepted       it gets its owner, before anything else changes; then it waits
//   its own child is back                  nothing: the device is at that place again
//   the child goes to another place        it comes along, like the record, and needs no owner there
//   the record is given up                 it is deleted
//   the family is deleted                  it is deleted, unless it waits for another family's child
//   another tab has given the device away  it waits for the child whose record this page still holds

/** Whether a lesson belongs to the child at `place`, by default the child whose record this page holds. */
export const isOwn = ({ owner }: Lesson, place = holder()): boolean => !owner || owner === place;

export const ownLessons = (): Lesson[] => journal.filter((told) => isOwn(told));

/** Names of the stored lessons that wait here for children of other families. The journal is read first: a page that
 *  has just started doesn't know them yet. */
export async function lessonsOfOthers(family: string): Promise<string[]> {
  await Promise.race([openJournal(), sleep(3000)]);
  return journal.filter((told) => !isOwn(told) && !told.owner.startsWith(identityOf(family, ''))).map(nameOf);
}

/** Changes all lessons that are stored, also those of other tabs. */
const changeStored = (change: (told: Lesson) => Lesson | null): Promise<boolean> =>
  keepLasting('all', (name, entry) => (name.startsWith(ENTRY) ? change(entry as Lesson) : entry));

/** A child has moved from `former` to another place with its record, and its lessons follow. `promised`: those that
 *  wait are rewarded there, even if another story is due by then. */
export function bringLessons(former: string, promised: boolean): void {
  const bring = (told: Lesson): Lesson =>
    isOwn(told, former)
      ? Object.assign(told, { owner: '', promised: promised ? isWaiting(told) : told.promised })
      : told;
  journal.forEach(bring);
  void changeStored(bring);
}

/** Writes into each stored lesson whose it is, before the device changes hands. Otherwise the next child would get
 *  these lessons if the app were killed afterwards, or the device full. False when the device is too full already. */
export async function canChangeHands(): Promise<boolean> {
  const owner = identity();
  await Promise.race([openJournal(), sleep(3000)]); // another tab's lessons as well
  if (ownLessons().every(isOver)) return true;
  const noted = changeStored((told) => ({ ...told, owner: told.owner || owner }));
  return (await Promise.race([noted, sleep(3000)])) !== false;
}

const arrivals: (() => void)[] = [];

/** `listener` is called when another child gets this device, just before the new record is loaded. It clears what the
 *  former child has typed, and news that the former child hasn't seen yet. */
export function onNewChild(listener: () => void): void {
  arrivals.push(listener);
}

/** This device passes from the child at `former` to another one, whose record `take` loads. With `wait`, the former
 *  child's lessons stay here until that child is back. Otherwise they are deleted, like its record. */
export function changeHands(former: string, wait: boolean, take: () => void): void {
  const pass = (told: Lesson): Lesson | null =>
    !wait && isOwn(told, former) ? null : Object.assign(told, { owner: told.owner || former, undo: null });
  // Before `take`, which draws the screens anew: that may already replace `lesson` by a fresh one.
  journal = journal.filter(pass);
  pass(lesson);
  for (const listener of arrivals) listener();
  take();
  leaveLesson();
  lesson.out = null;
  // The store holds other tabs' lessons as well.
  void changeStored(pass).then(openJournal);
}
