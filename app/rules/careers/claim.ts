// Claiming a lesson's reward. A lesson may be played a second time right away; its second half replaces the first one
// completely, so the child keeps one match, told by the best attempt.

import type { ChildState, FeedEntry, Rw3 } from '../../../shared/child-state';
import { copyOf, isNumber, isRecord } from '../../../shared/values';
import type { Score } from '../../../shared/wire';
import { type AlbumNote, type LessonContext, type LessonKind, type LessonResult, rw3Lesson } from './lesson';
import { rw3Of } from './migrate';
import { rw3SyncLineup } from './record';
import type { Keep, MatchResult } from './season';

/** How one try at a lesson came out: what was told, and what was not. */
export interface Attempt {
  stars: number;
  /** Facts told, out of how many, and their texts. None for a reading, a problem or a retelling scored by length. */
  told: number;
  total: number;
  caught: string[];
  missed: string[];
  /** Where the first missing fact lies, when the server told. */
  hint?: Score['hint_pos'];
}

export function freshAttempt(): Attempt {
  return { stars: 0, told: 0, total: 0, caught: [], missed: [] };
}

/** The careers, and the feed that tells of them. */
interface Careers {
  rw: Rw3;
  events: FeedEntry[];
}

/** The careers as they were before the first half. */
interface Undo extends Careers {
  /** The first half's tour: the bots' results and the child's margin. */
  bots: MatchResult[] | null;
  keep: Keep | null;
}

/** The part of a lesson that the careers use. They read how it went, and store what a second half will need. */
export interface Claim {
  kind: LessonKind;
  best: Attempt;
  /** Screen-time minutes earned. */
  min: number;
  /** What the lesson did to the album. */
  album: AlbumNote | null;
  /** The careers before the lesson, while a second half is still possible. */
  undo: Undo | null;
  /** The result of the last claimed lesson. */
  out: LessonResult | null;
}

/** Claims a finished lesson. Null, with nothing changed, for one without stars. */
export function claimLesson(
  state: ChildState,
  lesson: Claim,
  again: boolean,
  ctx: Pick<LessonContext, 'date' | 'rng' | 'preCoins'>,
): LessonResult | null {
  const { kind, best } = lesson;
  // Checked before the first half is taken back: a second half without stars would put nothing in its place.
  if (best.stars < 1) return null;

  const half = again && lesson.undo;
  const first = half ? lesson.out : null;
  if (half) {
    state.rw3 = copyOf(half.rw);
    state.events = copyOf(half.events);
  }
  const rw = rw3Of(state);
  const undo = half || { rw: copyOf(rw), events: copyOf(state.events), bots: null, keep: null };

  const input = { stars: best.stars, told: best.told, total: best.total, kind };
  // A second half belongs to the first one's day, also past midnight.
  const date = first?.date ?? ctx.date;
  const out = rw3Lesson(rw, input, { ...ctx, date, world: state.world, bots: undo.bots, keep: undo.keep });
  if (!out) return null;

  const { tour } = out;
  if (tour) {
    if (!half) undo.bots = copyOf(tour.bots);
    // The best margin stays: a later half with the same stars shows the same score line.
    if (!undo.keep || out.stars > undo.keep.stars) undo.keep = { stars: out.stars, margin: tour.margin };
  } else if (first?.tour) out.tour = first.tour;

  out.again = again;
  if (first) {
    out.delta = (out.p?.total ?? 0) - (first.p?.total ?? 0);
    out.dGoals = out.goals - first.goals;
  }
  out.album = lesson.album;
  out.min = lesson.min;
  out.caught = best.caught;
  out.missed = best.missed;

  state.match = Math.max(1, rw.season.tour);
  lesson.undo = undo;
  lesson.out = out;
  return out;
}

/** Makes the change from `before` to `now` in `older` too: a second half, which goes back to `older`, must keep it. */
export function addChange(older: Careers, before: Careers, now: Careers): void {
  addParts(older.rw, before.rw, now.rw);
  rw3SyncLineup(older.rw);
  const more = now.events.length - before.events.length;
  older.events.unshift(...copyOf(now.events.slice(0, Math.max(0, more))));
}

function addParts(older: object, before: object, now: object): void {
  const [old, was] = [older, before] as Record<string, unknown>[];
  for (const [key, value] of Object.entries(now)) {
    const [mine, past] = [old![key], was![key]];
    if (JSON.stringify(past) === JSON.stringify(value)) continue;
    if (isNumber(mine) && isNumber(past) && isNumber(value)) old![key] = mine + value - past;
    else if (isRecord(mine) && isRecord(past) && isRecord(value)) addParts(mine, past, value);
    else old![key] = copyOf(value);
  }
}
