// The road of a lesson. Whatever a child tells, reads or solves is one record, from its first tap until nothing more
// can come of it:
//
//   open     the child is at it
//   told     what was recorded is on this device alone; it leaves as soon as there is a network
//   stored   the home server has the recording, and is asked what it has heard
//   heard    it has earned stars: the reward waits for the child's tap
//   paid     the reward was taken
//
// A retelling goes all this way. A reading and a problem are judged on the device, so they are "heard" at once. Their
// recordings are only for the parent, and the reward doesn't wait for them. A child who wants more stars, or whose
// recording could not be scored, may tell the story again: the best recording counts. A second half is told after the
// reward: the road leads from "paid" back to "told", and a better telling replaces the first one.
//
// A child who leaves an unfinished lesson finds it again at the next start of the app, or at the next tap on the day's
// lesson. If the device goes to another child, the lesson waits until its own child is back. Stars that come too late
// for a reward still count for the album or the card. A lesson is forgotten when no recording is left to send, and no
// reward to take.
//
// Several tabs may have the same lesson open. Each change is merged with what the other tabs have stored
// (`joinLesson`), so that no tab undoes what another has sent, heard or paid. This is also why a paid lesson is kept
// for a while.

import { copyOf } from '../../shared/values';
import type { Score, ScoreFailure, ScoreFlag, UploadQuery } from '../../shared/wire';
import type { ActiveStory, Problem } from '../content/types';
import { type Attempt, type Claim, freshAttempt } from './careers/claim';
import type { LessonResult } from './careers/lesson';

/** A recording on its way. */
export interface Take {
  /** Sent with the recording. The child's id is filled in only then: the device may have joined a family since. */
  about: UploadQuery;
  /** Null once the server has it. */
  audio: Blob | null;
  /** The name under which the server keeps it, or "". */
  file: string;
}

export interface Lesson extends Claim {
  /** When it began, in milliseconds: its name in the journal and in all tabs. */
  since: number;
  /** "" for the child who has the device. Before another child gets it, the owner's `identity` is written here. */
  owner: string;
  /** The child has gone on to something else: the next start doesn't lead back here. */
  aside: boolean;
  /** The story on the story screen, the day's or a card's. It waits there while the child reads or solves a problem. */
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
  /** Names of recordings that were scored or given up: no other tab may bring them back (`joinLesson`). */
  ended: string[];
  /** The attempt that was rewarded; null before the reward. */
  paid: Attempt | null;
  /** When the reward was taken, in milliseconds; 0 before that, and for stars that came too late for a reward. */
  paidAt: number;
  /** Told before the device joined this child's profile: it is rewarded there, even if another story is due by then. */
  promised: boolean;
}

/** `out` is the last lesson's result. The new lesson keeps it, because the trophy screen marks what was won last. */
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
  // A score by length doesn't know which facts were told, even if an older server lists some.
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

/** The better of two attempts. If the new one is only as good as the best, just its list of missed facts is taken. */
export function bestOf(best: Attempt, next: Attempt): Attempt {
  if (isBetter(next, best)) return next;
  return isBetter(best, next) ? best : { ...best, missed: next.missed };
}

/** A retelling can earn stars; what else was recorded is for the parent alone. */
export const counts = ({ about }: Take): boolean => about.kind === 'retell';

type Phase = 'open' | 'told' | 'stored' | 'heard' | 'paid';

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

/** A recording's name in all tabs. Recordings of older apps have no name of their own, only the server's file name. */
const nameOf = ({ about, file }: Take): string => about.take || file;

/** A recording was scored or given up: told or stored → heard. Without a better result, back to open or paid. */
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

/** Another tab has taken the reward: this lesson takes over the result from the lesson there. */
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

/** What the child told, solved or read. A parent may give two problems one heading: the answer tells them apart. */
const workOf = ({ kind, story, problem, label }: Lesson) =>
  ({ retell: story.id, task: `${problem?.t} ${problem?.a}`, read: label })[kind];

/** Whether another tab was paid for the same story, text or problem after this lesson had begun. A lesson that begins
 *  after that reward is rewarded again. */
export const isPaidAs = (lesson: Lesson, other: Lesson): boolean =>
  other.paidAt > lesson.since && other.kind === lesson.kind && workOf(other) === workOf(lesson);

/** Whether a reward can still be taken: for a reading or a problem on its own day, for a retelling while its story is
 *  due, for a card's story always, and for a second half while the first one can still be taken back (`undo`). */
export function isDue({ kind, story, day, paid, undo, promised }: Lesson, storyDue: string, today: string): boolean {
  if (paid) return !!undo;
  return kind === 'retell' ? promised || !!story.card || story.id === storyDue : day === today;
}
