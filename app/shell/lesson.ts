// The lesson on the screen, and the journal: all lessons of this device that aren't over, because a score, a reward or
// an upload is still to come. Their road is told in rules/road.ts. The child's stored record holds nothing of them.

import { localDay } from '../../shared/dates';
import { isRecord, shaped } from '../../shared/values';
import { DEFAULT_STORIES } from '../content/stories';
import type { ActiveStory } from '../content/types';
import type { LessonKind } from '../rules/careers/lesson';
import { freshLesson, isOver, type Lesson, noteDone, type Take } from '../rules/road';
import { ownRecord } from './device';
import { FORMER_ENTRIES, formerLessons } from './former';
import { changeLasting, keepLasting, readLasting } from './lasting';
import { identity, identityOf } from './server';

export let lesson: Lesson = freshLesson(DEFAULT_STORIES[0]!, null);

/** Oldest first. */
let journal: Lesson[] = [];
/** More than a month of lessons: a phone that never finds its server must not fill up. */
const KEPT_AT_MOST = 100;

/** The lessons of the child whose device this is. */
export const ownLessons = (): Lesson[] => journal.filter(({ owner }) => !owner);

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
  if (journal.includes(lesson)) keepLesson();
  lesson = freshLesson(lesson.story, lesson.out);
}

/** The child is back at this lesson. */
export function takeUp(told: Lesson): void {
  lesson = told;
  lesson.aside = false;
  keepLesson();
}

/** A text was read or a problem solved. */
export function finishLesson(stars: number, label: string): void {
  noteDone(lesson, stars, label, lessonDay());
  keepLesson();
}

/** That day ends when the child sleeps, not at midnight. */
export const lessonDay = (): string => localDay(new Date(Date.now() - 4 * 3_600_000));

// ---------------------------------------------------------------- the journal

const ENTRY = 'lesson ';
const entryOf = (told: Lesson) => ({ [ENTRY + told.since]: isOver(told) ? null : told });
const silent = (told: Lesson): Lesson => ({ ...told, takes: told.takes.map((take) => ({ ...take, audio: null })) });

/** Called after every change of a lesson, so that nothing is lost if the app is closed or killed now. */
export function keepLesson(told = lesson): void {
  const others = journal.filter((other) => other !== told);
  journal = isOver(told) ? others : [...others, told].sort((a, b) => a.since - b.since);
  if (journal.length > KEPT_AT_MOST) forget(journal[0]!);
  // A full phone keeps the result without the sound.
  void keepLasting(entryOf(told)).then((kept) => kept || keepLasting(entryOf(silent(told))));
}

export function forget(told: Lesson): void {
  journal = journal.filter((other) => other !== told);
  void keepLasting({ [ENTRY + told.since]: null });
}

export const isKept = (told: Lesson): boolean => journal.includes(told);

/** Called with the lessons found in the store: their recordings are still to be sent or scored. */
let follow: (found: Lesson[]) => void;

export function onFound(listener: typeof follow): void {
  follow = listener;
}

/** Takes up what earlier visits and other tabs have left. */
export async function openJournal(): Promise<void> {
  const entries = await readLasting();
  const known = journal.map(({ since }) => since);
  const former = formerLessons(entries).flatMap(checked);
  const stored = [...entries].flatMap(([name, entry]) => (name.startsWith(ENTRY) ? checked(entry) : []));
  const found = [...former, ...stored].filter(({ since }) => !known.includes(since));
  // A second half first undoes the first one in the careers: they must be the same as when the lesson was stored.
  const { value } = (entries.get('record') ?? {}) as { value?: Record<string, unknown> };
  const same = JSON.stringify(value?.rw3) === JSON.stringify(ownRecord?.rw3);
  for (const told of found) if (!same) told.undo = null;
  journal = [...journal, ...found].sort((a, b) => a.since - b.since);
  if (former.length) void keepLasting(Object.assign({}, FORMER_ENTRIES, ...former.map(entryOf)));
  follow(found);
}

/** The stored lesson; none when the entry is broken or the lesson is over. */
function checked(entry: unknown): Lesson[] {
  if (!isRecord(entry) || !isRecord(entry.story)) return [];
  const { story, problem } = entry as unknown as Lesson;
  const told = { ...shaped(entry, freshLesson(DEFAULT_STORIES[0]!, null)), story, problem };
  // A full phone has stored the lesson without the sound: that recording can't be sent any more.
  const whole = (take: unknown): take is Take => isRecord(take) && isRecord(take.about) && !!(take.audio || take.file);
  told.takes = told.takes.filter(whole);
  return isOver(told) ? [] : [told];
}

/** The entries of lessons that wait here for children of other families. */
export const lessonsOfOthers = (family: string): Record<string, unknown> =>
  Object.assign({}, ...journal.filter(({ owner }) => owner && !owner.startsWith(identityOf(family, ''))).map(entryOf));

/** The device has come to a child whose lessons may wait here since an earlier time: they are its own again. */
export function welcomeBack(): void {
  const now = identity();
  const own = (told: Lesson): Lesson => Object.assign(told, { owner: told.owner === now ? '' : told.owner });
  journal.forEach(own);
  void changeLasting((name, entry) => (name.startsWith(ENTRY) ? own(entry as Lesson) : entry));
}

/** This device passes from one child to another, whose record `take` brings. The lessons of the former child wait under
 *  that identity until the device is theirs again; with null they are given up together with the record. */
export function changeHands(former: string | null, take: () => void): void {
  const now = identity();
  const pass = (told: Lesson): Lesson | null => {
    if (!told.owner && former === null) return null;
    return Object.assign(told, { owner: told.owner === now ? '' : told.owner || former, undo: null });
  };
  // Before `take`: it draws the screens anew, and that may already set the lesson on the screen aside.
  journal = journal.filter(pass);
  pass(lesson);
  take();
  leaveLesson();
  // The store holds other tabs' lessons as well.
  void changeLasting((name, entry) => (name.startsWith(ENTRY) ? pass(entry as Lesson) : entry)).then(openJournal);
}
