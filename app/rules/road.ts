// The road of a lesson. Whatever a child tells, reads or solves is one record, from its first tap until nothing more can
// come of it:
//
//   open     the child is at it
//   told     what was recorded is on this device alone; it leaves as soon as there is a network
//   stored   the home server has the recording, and is asked what it has heard
//   heard    it has earned stars: the reward waits for the child's tap
//   paid     the reward was taken
//
// A retelling goes all this way. A reading and a problem are judged on the device, so they are heard at once; what was
// recorded of them is for the parent, and holds nothing up. A child who wants more stars, or whom nobody has heard, may
// tell the story again: each recording travels by itself, and the best one counts. A second half is told after the
// reward: from "paid" the road leads to "told" once more, and a better telling takes the place of the first.
//
// A child who leaves a lesson on its way finds it again: at the next start of the app, or at the next tap on the day's
// lesson. When the device changes hands, it waits until its own child is back. What is heard too late for a reward
// still betters the album. The record is forgotten when it is open, and nothing recorded is left to travel.
//
// Several tabs may go on with one lesson. Each change of it is put together with what the others have stored
// (`joinLesson`), so nothing that was heard, sent or paid in one is undone by another. For that a paid lesson is kept
// for a while.

import { copyOf } from '../../shared/values';
import type { Score, ScoreFailure, ScoreFlag, UploadQuery } from '../../shared/wire';
import type { ActiveStory, Problem } from '../content/types';
import { type Attempt, type Claim, freshAttempt } from './careers/claim';
import type { LessonResult } from './careers/lesson';

/** A recording on its way. */
export interface Take {
  /** What its upload says of it. The child's id is filled in when it is sent: by then a family may have the device. */
  about: UploadQuery;
  /** Null once the server has it. */
  audio: Blob | null;
  /** The name under which the server keeps it, or "". */
  file: string;
}

export interface Lesson extends Claim {
  /** When it began, in milliseconds: its name in the journal and in all tabs. */
  since: number;
  /** Whose lesson it is (`identity`), once another child may get the device; "" for the child who has it now. */
  owner: string;
  /** The child has gone on to something else: the next start doesn't lead back here. */
  aside: boolean;
  /** The story on the story screen: the day's, or a card's. It waits there while the child reads or solves a problem. */
  story: ActiveStory;
  /** The lesson's line in the wallet's feed; "" for the day's own words. */
  label: string;
  /** Retellings so far; the server is told. */
  attempts: number;
  /** The problem of a task. */
  problem: Problem | null;
  /** The day of a reading or a problem that was done. */
  day: string;
  takes: Take[];
  /** The names of the recordings whose way has ended. */
  ended: string[];
  /** What the reward was taken for; null before that. */
  paid: Attempt | null;
  /** When the reward was taken, in milliseconds; 0 before that, and when it was heard too late for one. */
  paidAt: number;
  /** It was told before the device came to this child's profile: it is paid there, whatever story is due. */
  promised: boolean;
}

/** The result of the last lesson stays: the trophies still show what was new. */
export const freshLesson = (story: ActiveStory, out: LessonResult | null): Lesson => ({
  since: Date.now(),
  owner: '',
  aside: false,
  kind: 'retell',
  story,
  label: '',
  attempts: 0,
  problem: null,
  day: '',
  takes: [],
  ended: [],
  best: freshAttempt(),
  paid: null,
  paidAt: 0,
  promised: false,
  min: 0,
  album: null,
  undo: null,
  out,
});

/** Why a recording brought no stars; each has its own words on the feedback screen. */
export type NoScore = 'empty' | 'consent' | 'key' | 'score_failed' | ScoreFailure | ScoreFlag;

/** What came of a recording: a score, or the reason why there is none, "" when nobody knows it. */
export type Heard = Score | NoScore | '';

export function attemptOf(heard: Heard, { facts: all }: ActiveStory): Attempt {
  const score = typeof heard === 'string' ? null : heard;
  // Nobody has heard which ones, whatever an older server says.
  const facts = score?.by_length ? [] : score?.facts_detail;
  if (!facts) return { stars: 0, told: 0, total: all?.length || 0, caught: [], missed: [] };
  const texts = (ok: boolean) => facts.filter((f) => f.ok === ok).map((f) => f.fact);
  const caught = texts(true);
  const { stars = 0, hint_pos: hint } = score!;
  return { stars, told: caught.length, total: facts.length, caught, missed: texts(false), hint };
}

/** With equal stars more facts decide. Of two attempts without a star neither is better: the latest one is shown. */
export const isBetter = (one: Attempt, other: Attempt): boolean =>
  one.stars > other.stars || (one.stars > 0 && one.stars === other.stars && one.told > other.told);

/** What a lesson keeps of two attempts. One as good as the best only says anew what is missing. */
export function bestOf(best: Attempt, next: Attempt): Attempt {
  if (isBetter(next, best)) return next;
  return isBetter(best, next) ? best : { ...best, missed: next.missed };
}

/** A retelling can earn stars; what else was recorded is for the parent alone. */
export const counts = ({ about }: Take): boolean => about.kind === 'retell';

export type Phase = 'open' | 'told' | 'stored' | 'heard' | 'paid';

export function phaseOf({ best, paid, takes }: Lesson): Phase {
  if (isBetter(best, paid ?? freshAttempt())) return 'heard';
  const awaited = takes.filter(counts).pop();
  if (awaited) return awaited.file ? 'stored' : 'told';
  return paid ? 'paid' : 'open';
}

/** Its score is still to come, or its reward to be taken. */
export const isWaiting = (lesson: Lesson): boolean => !['open', 'paid'].includes(phaseOf(lesson));

/** Nothing more can come of it. */
export const isOver = (lesson: Lesson): boolean => !lesson.takes.length && !isWaiting(lesson);

/** told → stored */
export function noteStored(take: Take, file: string): void {
  Object.assign(take, { audio: null, file });
}

/** A recording's name in all tabs. What an older app has left has only the server's. */
const nameOf = ({ about, file }: Take): string => about.take || file;

/** The recording's way ends: told or stored → heard, or without a better result open or paid as before. */
export function noteHeard(lesson: Lesson, take: Take, heard: Heard): void {
  lesson.takes = lesson.takes.filter((other) => other !== take);
  lesson.ended.push(nameOf(take));
  if (counts(take)) lesson.best = bestOf(lesson.best, attemptOf(heard, lesson.story));
}

/** open → heard: a text was read or a problem solved. */
export function noteDone(lesson: Lesson, stars: number, label: string, day: string): void {
  Object.assign(lesson, { label, day, best: { ...freshAttempt(), stars } });
}

/** heard → paid; `at` is when the reward was taken. */
export function notePaid(lesson: Lesson, at = 0): void {
  lesson.paid = copyOf(lesson.best);
  lesson.paidAt ||= at;
}

/** The reward of this lesson was taken in another tab, where it was told as `other`. */
export function notePaidThere(lesson: Lesson, { paid, paidAt, min, album, out }: Lesson): void {
  Object.assign(lesson, { paid, paidAt, min, album, out, undo: null });
}

/** Adds to a lesson what another tab knows of it. */
export function joinLesson(lesson: Lesson, other: Lesson): void {
  lesson.ended = [...new Set([...lesson.ended, ...other.ended])];
  for (const take of other.takes) {
    const mine = lesson.takes.find((one) => nameOf(one) === nameOf(take));
    if (!mine) lesson.takes.push(take);
    else if (take.file) noteStored(mine, take.file);
  }
  lesson.takes = lesson.takes.filter((take) => !lesson.ended.includes(nameOf(take)));
  if (isBetter(other.best, lesson.best)) {
    const { best, label, day } = other;
    Object.assign(lesson, { best, label, day });
  }
  if (other.paidAt && (!lesson.paidAt || isBetter(other.paid!, lesson.paid!))) notePaidThere(lesson, other);
}

/** A parent may type only the heading of a problem: then its answer tells it from the next one. */
const workOf = ({ kind, story, problem, label }: Lesson) =>
  ({ retell: story.id, task: `${problem?.t} ${problem?.a}`, read: label })[kind];

/** `other` was paid for the same story, text or problem while this lesson ran in another tab. A child who does it once more
 *  after that is paid again. */
export const isPaidAs = (lesson: Lesson, other: Lesson): boolean =>
  other.paidAt > lesson.since && other.kind === lesson.kind && workOf(other) === workOf(lesson);

/** A reading and a problem are paid on their own day, a retelling as long as its story is the one due. A card's story
 *  always is, and a second half as long as the careers are those that the first one has left. */
export function isDue({ kind, story, day, paid, undo, promised }: Lesson, storyDue: string, today: string): boolean {
  if (paid) return !!undo;
  return kind === 'retell' ? promised || !!story.card || story.id === storyDue : day === today;
}
