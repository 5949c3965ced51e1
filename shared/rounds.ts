// What a round of a game earns. The app keeps the books; the games page does so by the same rules when it runs alone.

import type { Award, AwardKey } from './bridge';
import type { KeyRecord } from './child-state';
import { levelOf, UNLOCKS } from './levels';

export const ROUND_LIMITS = {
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
  /** Most coins from the rounds of one lesson; the day's cap is shared with the lessons. */
  LESSON_COINS: 3,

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

/** A game's second record is beaten; some are times, and better when lower. */
export function isBetter(value: number, stored: number | null | undefined, lowIsBetter: unknown): boolean {
  return stored == null || (lowIsBetter ? value < stored : value > stored);
}

/** Takes a round into the record of its key (a venue, a track, a theme), and tells what it changed. */
export function raiseKey(
  record: KeyRecord,
  round: { key: string; name: string; score: number; medal: number; rec2: number | null; rec2Low: unknown },
): AwardKey {
  const { key, score, rec2 } = round;
  const first = !record.best && record.rec2 === null;
  const prev = record.best;
  const better = rec2 !== null && isBetter(rec2, record.rec2, round.rec2Low);
  const rec2New = better && record.rec2 !== null;

  if (better) record.rec2 = rec2;
  record.name = round.name || record.name;
  record.best = Math.max(prev, score);
  record.medal = Math.max(record.medal, round.medal);
  const { name, best, medal } = record;
  return { key, name, prev, best, isNew: score > prev, first, rec2: record.rec2, rec2New, medal };
}
