// The lesson under way: one record of all that the page knows of it, and the steps from its start to its end.
// Its reward is taken in lessons/reward.ts. Nothing of it belongs to the child's stored record.

import { localDay } from '../../shared/dates';
import { DEFAULT_STORIES } from '../content/stories';
import type { ActiveStory, Problem } from '../content/types';
import { type Attempt, type Claim, freshAttempt, noteAttempt } from '../rules/careers/claim';
import type { LessonKind } from '../rules/careers/lesson';
import { ownRecord } from './device';
import { keepLasting } from './lasting';

/** A retelling or a reading as it is sent to the server. */
export interface Voice {
  audio: Blob;
  /** Query of the upload. */
  query: string;
}

export interface Lesson extends Claim {
  /** When it began, in milliseconds: its name in all tabs, so that only one of them takes its reward. */
  since: number;
  /** The story on the story screen: the day's, or a card's. It waits there while the child reads or solves a problem. */
  story: ActiveStory;
  /** The lesson's line in the wallet's feed; "" for the day's own words. */
  label: string;
  /** Retellings so far; the server is told. */
  attempts: number;
  /** The problem of a task. */
  problem: Problem | null;
  /** A retelling that the server doesn't have yet. */
  voice: Voice | null;
  /** A retelling on the server whose score hasn't come yet, or "". */
  file: string;
  /** The latest retelling on its way to the server: one before it that arrives late counts no more. */
  sending: Promise<unknown> | null;
  /** The reward was taken: minutes, piggy bank and pointers are paid once. */
  rewarded: boolean;
  /** The child plays the second half, which can only better the careers. */
  second: boolean;
}

const NOTHING_TOLD = { voice: null, file: '', sending: null };

const fresh = (): Omit<Lesson, 'story' | 'out'> => ({
  since: Date.now(),
  kind: 'retell',
  label: '',
  attempts: 0,
  best: freshAttempt(),
  problem: null,
  ...NOTHING_TOLD,
  rewarded: false,
  second: false,
  min: 0,
  album: null,
  undo: null,
});

export const lesson: Lesson = { ...fresh(), story: DEFAULT_STORIES[0]!, out: null };

/** A lesson's screen opens. A retelling left without its reward still counts when the child comes back to its story. */
export function startLesson(kind: LessonKind, label = ''): void {
  if (lesson.rewarded) closeLesson();
  else if (kind !== lesson.kind || kind === 'task') setAside();
  Object.assign(lesson, { kind, label, attempts: 0 });
}

/** Another story comes to the story screen. */
export function changeStory(story: ActiveStory): void {
  if (story.id !== lesson.story.id) setAside();
  lesson.story = story;
}

/** What a child who comes back finds again: a result without its reward, and a retelling that waits for its score. */
export const unpaid = () => {
  const { since, kind, story, label, attempts, best, problem, voice, file } = lesson;
  return { since, kind, story, label, attempts, best, problem, voice: voice?.query ?? '', file, day: lessonDay() };
};
export type Unpaid = ReturnType<typeof unpaid>;

/** Lessons that wait for their reward or their score while the child is at another one; lessons/resume.ts leads back. */
export let aside: Unpaid[] = [];
const ASIDE_AT_MOST = 20;

export function keepAside(lessons: Unpaid[]): void {
  aside = lessons.slice(-ASIDE_AT_MOST);
  keepLesson();
}

/** The lesson under way makes room for another one: what was earned or told is not lost. */
export function setAside(): void {
  if (!isOwed() && (lesson.rewarded || !isUnheard())) return;
  const waits = unpaid();
  const { kind, label } = lesson;
  Object.assign(lesson, fresh(), { kind, label });
  keepAside([...aside, waits]);
}

/** The server has a recording under this name, or will never have it (""): a lesson set aside must know. */
export function noteStored(query: string, file: string): void {
  const told = aside.find(({ voice }) => voice === query);
  if (!told) return;
  Object.assign(told, { voice: '', file });
  keepLesson();
}

/** The lesson under way has earned a reward that nobody has taken yet. */
export const isOwed = (): boolean =>
  !lesson.rewarded && lesson.best.stars > 0 && lesson.best.key === (lesson.kind === 'retell' ? lesson.story.id : '');

/** A retelling waits for the server's word. */
export const isUnheard = (): boolean => !!(lesson.voice || lesson.file);

/** The server has said its word, or is asked no more. */
export function endHearing(): void {
  Object.assign(lesson, NOTHING_TOLD);
}

/** A result waits for its reward on its own day. That day ends when the child sleeps, not at midnight. */
export const lessonDay = (): string => localDay(new Date(Date.now() - 4 * 3_600_000));

/** Called with every recording, every result and every reward: whoever closes the app now, or loses it to a phone call, keeps them. */
export function keepLesson(): void {
  const owed = !lesson.rewarded && (lesson.best.stars || isUnheard());
  keepLasting({ record: ownRecord, unpaid: owed ? unpaid() : null, aside: aside.length ? aside : null });
}

/** A retelling came out like this. True when an earlier one was better and stands. */
export function noteRetelling(attempt: Attempt): boolean {
  lesson.attempts++;
  return noteAttempt(lesson.best, attempt);
}

/** A text was read or a problem solved: an earlier retelling has no share in its reward. */
export function finishLesson(stars: number, label: string): void {
  Object.assign(lesson, { label, ...NOTHING_TOLD, best: { ...freshAttempt(), stars } });
  keepLesson();
}

/** The reward screens were left. The last result stays: the trophies still show what was new. */
export function closeLesson(): void {
  Object.assign(lesson, fresh());
}
