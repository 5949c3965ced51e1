// What a round of a game earns. The app keeps the books; the games page does so by the same rules when it runs alone.

import type { Award, AwardKey, AwardRec2 } from './bridge';
import type { KeyRecord } from './child-state';
import { levelOf, UNLOCKS } from './levels';

export const ROUND_LIMITS = {
  /** Normal rounds that a lesson earns, by its stars; 3 stars add a gold round. Only the first `LESSONS` lessons
   *  of a date earn any. */
  ROUNDS: { 1: 2, 2: 3, 3: 3 } as Readonly<Record<number, number>>,
  LESSONS: 2,
  /** Rounds that may be started on one date, training included, and how many of them may be training. */
  DAY_ROUNDS: 8,
  TRAIN_DAY: 2,

  // Experience of a round: by medal (none, bronze, silver, gold), for a beaten record, for new feats; a gold round
  // doubles what the cap leaves.
  XP_MEDAL: [8, 12, 16, 20] as readonly number[],
  XP_RECORD: 5,
  XP_FEAT: 5,
  XP_FEAT_CAP: 10,
  XP_CAP: 30,

  /** Career points by medal, and the most that the rounds of one lesson and of one date give. */
  PTS_MEDAL: [0, 1, 1, 2] as readonly number[],
  LESSON_PTS: 5,
  DAY_PTS: 10,
  /** Most coins from the rounds of one lesson, and of one date; the app shares the date's with its lessons. */
  LESSON_COINS: 3,
  DAY_COINS: 20,

  /** Round keys per game with a record of their own. */
  KEYS: 40,
} as const;

/** A score beside the best one so far. Trials and legends have no such record: for them it never `counts`. */
export function besideBest(prev: number, score: number, first: boolean, counts: boolean): Award['record'] {
  const isNew = counts && score > prev;
  return { prev, now: isNew ? score : prev, isNew, beaten: isNew && !first, first };
}

/** What a round adds to a game's experience, and the levels that it passes. */
export function gainXp(before: number, round: { medal: number; beaten: boolean; newFeats: string[]; gold: boolean }) {
  const { XP_CAP, XP_MEDAL, XP_RECORD, XP_FEAT, XP_FEAT_CAP } = ROUND_LIMITS;
  const forFeats = Math.min(XP_FEAT_CAP, XP_FEAT * round.newFeats.length);
  const xpBase = Math.min(XP_CAP, (XP_MEDAL[round.medal] ?? 0) + (round.beaten ? XP_RECORD : 0) + forFeats);
  const xpGained = round.gold ? 2 * xpBase : xpBase;
  const xp = before + xpGained;
  const [levelBefore, level] = [levelOf(before), levelOf(xp)];
  return {
    xpGained,
    xpBase,
    xp,
    level,
    levelBefore,
    prevLevel: levelBefore.level,
    levelUp: level.level > levelBefore.level,
    unlocked: UNLOCKS.filter((unlock) => unlock.level > levelBefore.level && unlock.level <= level.level),
  };
}

/** The unspent rounds that can still be played on a date with `started` rounds. The cap cuts the gold ones first. */
export function roundsToday(unspent: number, unspentGold: number, started: number) {
  const dayLeft = Math.max(0, ROUND_LIMITS.DAY_ROUNDS - started);
  const total = Math.min(dayLeft, unspent + unspentGold);
  const normal = Math.min(unspent, total);
  return { normal, gold: Math.min(unspentGold, total - normal), total, dayLeft };
}

interface Pay {
  points: number;
  coins: number;
}

/** Career points and coins of a round, within the limits of its lesson and of the day. `lesson` and `day` are what was
 *  paid so far. `consoles`: the last round of a lesson that paid nothing yet brings a coin even without a medal. */
export function payRound(medal: number, consoles: boolean, lesson: Pay, day: Pay): Pay {
  const { PTS_MEDAL, LESSON_PTS, DAY_PTS, LESSON_COINS, DAY_COINS } = ROUND_LIMITS;
  const points = Math.min(PTS_MEDAL[medal] ?? 0, LESSON_PTS - lesson.points, DAY_PTS - day.points);
  const coins = Math.min(medal > 0 || consoles ? 1 : 0, LESSON_COINS - lesson.coins, DAY_COINS - day.coins);
  return { points: Math.max(0, points), coins: Math.max(0, coins) };
}

/** A game's second record after a round. Some are times, and better when lower. */
export function raiseRec2(prev: number | null, value: number, lowIsBetter: unknown): AwardRec2 {
  const isNew = prev == null || (lowIsBetter ? value < prev : value > prev);
  return { prev, now: isNew ? value : prev, isNew };
}

/** Takes a round into the record of its key (a venue, a track, a theme), and tells what it changed there. Null without
 *  a key, or when a new one finds no room. */
export function raiseKey(
  stored: Record<string, KeyRecord>,
  round: { key: string; name: string; score: number; medal: number; rec2: number | null; rec2Low: unknown },
): { keys: Record<string, KeyRecord>; award: AwardKey } | null {
  const { key, score, rec2 } = round;
  const keys = new Map(Object.entries(stored));
  if (!key || (!keys.has(key) && keys.size >= ROUND_LIMITS.KEYS)) return null;

  const record = keys.get(key) ?? { best: 0, rec2: null, medal: 0, name: '' };
  const first = !record.best && record.rec2 === null;
  const prev = record.best;
  const second = rec2 === null ? null : raiseRec2(record.rec2, rec2, round.rec2Low);
  if (second) record.rec2 = second.now;
  record.name = round.name || record.name;
  record.best = Math.max(prev, score);
  record.medal = Math.max(record.medal, round.medal);
  const rec2New = !!second?.isNew && second.prev !== null;
  const award = { key, prev, isNew: score > prev, first, rec2New, ...record };
  return { keys: Object.fromEntries(keys.set(key, record)), award };
}
