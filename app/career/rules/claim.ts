// Claiming a lesson's reward. A lesson may be played a second time right away; its second half replaces the first one
// completely, so the child keeps one match, told by the best attempt.

import type { ChildState, FeedEntry, Rw3 } from '../../../shared/child-state';
import { copyOf } from '../../../shared/values';
import { type AlbumNote, type LessonContext, type LessonKind, type LessonResult, rw3Lesson } from './lesson';
import { rw3Of } from './migrate';
import type { Keep, MatchResult } from './season';

/** The best attempt of one lesson and what the reward button adds to it. */
export interface Attempt {
  /** The lesson's story. */
  key: string;
  stars: number;
  /** Facts told, of how many, and their texts. */
  told: number;
  total: number;
  caught: string[];
  missed: string[];
  /** Screen-time minutes earned. */
  min: number;
  /** The child chose the second half. */
  second: boolean;
  /** What the lesson did to the album; taken by the claim. */
  album: AlbumNote | null;
}

export function freshAttempt(): Attempt {
  return { key: '', stars: 0, told: 0, total: 0, caught: [], missed: [], min: 0, second: false, album: null };
}

/** Keeps the better attempt. True when this one is worse, so that the screen shows the kept one. */
export function noteAttempt(
  best: Attempt,
  key: string,
  stars: number,
  caught: string[],
  total: number,
  missed: string[],
): boolean {
  if (best.key !== key) Object.assign(best, freshAttempt(), { key });
  const told = caught.length;
  if (stars > best.stars || (stars === best.stars && told > best.told)) {
    Object.assign(best, { stars, told, total, caught, missed });
    return false;
  }
  if (stars === best.stars && told === best.told) {
    best.missed = missed;
    return false;
  }
  return true;
}

/** The careers as they were before the first half. Whatever must survive a second half is added here too. */
export interface Undo {
  rw: Rw3;
  events: FeedEntry[];
  /** The first half's tour: the bots' results and the child's margin. */
  bots: MatchResult[] | null;
  keep: Keep | null;
}

/** What the page remembers of the last claimed lesson. */
export interface Claimed {
  undo: Undo | null;
  out: LessonResult | null;
}

/** Claims the lesson whose stars stand in `state`. Null, with nothing changed, for a lesson without stars. */
export function claimLesson(
  state: ChildState,
  claimed: Claimed,
  best: Attempt,
  again: boolean,
  kind: LessonKind,
  ctx: Pick<LessonContext, 'date' | 'rng' | 'preCoins'>,
): LessonResult | null {
  // Looked at first: restoring the snapshot for a lesson that brings nothing would lose the first half.
  if (!(state.sessionStars >= 1)) return null;

  const half = again && claimed.undo;
  const first = half ? claimed.out : null;
  if (half) {
    state.rw3 = copyOf(half.rw);
    state.events = copyOf(half.events);
  }
  const rw = rw3Of(state);
  const undo = half || { rw: copyOf(rw), events: copyOf(state.events), bots: null, keep: null };

  const input = { stars: state.sessionStars, told: best.told, total: best.total, kind };
  const out = rw3Lesson(rw, input, { ...ctx, world: state.world, bots: undo.bots, keep: undo.keep });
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
  out.album = best.album;
  best.album = null;
  out.min = best.min;
  out.caught = best.caught;
  out.missed = best.missed;

  state.match = Math.max(1, rw.season.tour);
  claimed.undo = undo;
  claimed.out = out;
  return out;
}
