// The lesson on the screen, and the journal: all lessons of this device that something may still come of. Their road is
// told in rules/road.ts. Nothing of it belongs to the child's stored record.

import { isRecord, shaped } from '../../shared/values';
import { DEFAULT_STORIES } from '../content/stories';
import type { ActiveStory } from '../content/types';
import type { LessonKind } from '../rules/careers/lesson';
import { freshLesson, isOver, type Lesson, noteDone, type Take } from '../rules/road';
import { ownRecord } from './device';
import { FORMER_ENTRIES, formerLessons } from './former';
import { changeLasting, keepLasting, readLasting } from './lasting';
import { identity } from './server';

export let lesson: Lesson = freshLesson(DEFAULT_STORIES[0]!, null);

/** Oldest first. */
let journal: Lesson[] = [];
/** More than a month of lessons: a phone that never finds its server must not fill up. */
const KEPT_AT_MOST = 100;

/** The lessons of the child whose device this is. */
export const ownLessons = (): Lesson[] => journal.filter(({ owner }) => !owner);

/** A lesson's screen opens. Whoever comes back to a story goes on with what was told of it. */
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
  noteDone(lesson, stars, label);
  keepLesson();
}

// ---------------------------------------------------------------- the journal

const ENTRY = 'lesson ';
const entryOf = (told: Lesson) => ({ [ENTRY + told.since]: isOver(told) ? null : told });
const silent = (told: Lesson): Lesson => ({ ...told, takes: told.takes.map((take) => ({ ...take, audio: null })) });

/** Called with everything that happens to a lesson: whoever closes the app now, or loses it to a phone call, keeps it. */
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

/** Called with lessons that come from the store: what was recorded of them must go on. */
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
  // A second half replaces the first one, and only in the careers that it was kept with.
  const { value } = (entries.get('record') ?? {}) as { value?: Record<string, unknown> };
  const same = JSON.stringify(value?.rw3) === JSON.stringify(ownRecord?.rw3);
  for (const told of found) if (!same) told.undo = null;
  journal = [...journal, ...found].sort((a, b) => a.since - b.since);
  if (former.length) void keepLasting(Object.assign({}, FORMER_ENTRIES, ...former.map(entryOf)));
  follow(found);
}

/** A stored lesson, as far as it is any. */
function checked(entry: unknown): Lesson[] {
  if (!isRecord(entry) || !isRecord(entry.story)) return [];
  const { story, problem } = entry as unknown as Lesson;
  const told = { ...shaped(entry, freshLesson(DEFAULT_STORIES[0]!, null)), story, problem };
  // Nobody can judge a recording that the full phone has not kept.
  const whole = (take: unknown): take is Take => isRecord(take) && isRecord(take.about) && !!(take.audio || take.file);
  told.takes = told.takes.filter(whole);
  return isOver(told) ? [] : [told];
}

/** This device passes from one child to another, whose record `take` brings. The former child's lessons wait until it is
 *  that child's again; without a place to come back to (null) they are given up with the record. */
export function changeHands(former: string | null, take: () => void): void {
  const now = identity();
  const pass = (told: Lesson): Lesson | null => {
    if (!told.owner && former === null) return null;
    return Object.assign(told, { owner: told.owner === now ? '' : told.owner || former, undo: null });
  };
  // Before anything is drawn anew, and so leaves the lesson on the screen.
  journal = journal.filter(pass);
  pass(lesson);
  take();
  leaveLesson();
  // Other tabs have told theirs, too.
  void changeLasting((name, entry) => (name.startsWith(ENTRY) ? pass(entry as Lesson) : entry)).then(openJournal);
}
