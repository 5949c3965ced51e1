// Rounds of the games are earned by lessons, never bought. A lesson puts rounds into the bank, a date allows eight;
// what lessons do for the goals and the week card is credited here too.

import type { GoalEvent, HostBudget } from '../../../shared/bridge';
import type { BankEntry, G3State, LessonCredit, Rw3, WeekRecord } from '../../../shared/child-state';
import { addDays, weekDay } from '../../../shared/dates';
import { roundsToday } from '../../../shared/rounds';
import { isRecord } from '../../../shared/values';
import type { LessonResult } from '../careers/lesson';
import { RW3 } from '../careers/tables';
import { allGold } from '../careers/transfer';
import { g3GoalAdd } from './goals';
import { freshWeek, g3Day, g3StoryTheme, g3SyncOpen } from './record';
import { G3E, type GoalKind } from './tables';

// ---------------------------------------------------------------- bank

const normalLeft = (e: BankEntry): number => Math.max(0, e.n - e.u);
const goldLeft = (e: BankEntry): number => Math.max(0, e.g - e.ug);

export function g3Left(e: BankEntry): number {
  return normalLeft(e) + goldLeft(e);
}

/** How many of the newest lessons have a bank entry of their own. The unused rounds of all older lessons share one
 *  entry: otherwise the record of a child who never plays would grow without end. */
const KEPT_APART = 30;

/** Joins two entries. `p` and `c` may fall below 0: the new entry can then still pay all that both lessons had left. */
const summed = (a: BankEntry, b: BankEntry): BankEntry => ({
  ...b,
  s: Math.max(a.s, b.s),
  n: normalLeft(a) + normalLeft(b),
  u: 0,
  g: goldLeft(a) + goldLeft(b),
  ug: 0,
  p: a.p + b.p - G3E.LESSON_PTS,
  c: a.c + b.c - G3E.LESSON_COINS,
});

/** Puts a lesson's rounds into the bank, or lifts them after a better second half. */
export function g3Lesson(g: G3State, stars: number, counted: boolean, again: boolean, date: string): BankEntry | null {
  const s = Math.min(3, Math.trunc(stars) || 0);
  if (again) {
    const entry = currentEntry(g);
    if (!entry || s < 1) return entry;
    entry.s = Math.max(entry.s, s);
    entry.n = Math.max(entry.n, G3E.ROUNDS[entry.s]!);
    entry.g = Math.max(entry.g, goldOf(entry.s));
    return entry;
  }

  // Used-up entries stay until the next lesson, since a second half may still lift them.
  const left = g.bank.filter((entry) => g3Left(entry) > 0);
  const old = left.splice(0, left.length - KEPT_APART);
  g.bank = old.length ? [old.reduce(summed), ...left] : left;
  g.cur = null;
  if (!counted || s < 1) return null;
  g.seq++;
  const entry = { k: g.seq, d: date, s, n: G3E.ROUNDS[s]!, u: 0, g: goldOf(s), ug: 0, p: 0, c: 0 };
  g.bank.push(entry);
  g.cur = entry.k;
  return entry;
}

const goldOf = (stars: number): number => (stars >= 3 ? 1 : 0);
const currentEntry = (g: G3State): BankEntry | null => g.bank.find((entry) => entry.k === g.cur) ?? null;

export type Budget = Required<Omit<HostBudget, 'old'>>;

/** Rounds that can be started today. `rw` tells whether one more story would still bring any. */
export function g3Budget(g: G3State, date: string, rw?: Pick<Rw3, 'lastDay' | 'dayLessons'>): Budget {
  const sum = (left: (e: BankEntry) => number): number => g.bank.reduce((n, entry) => n + left(entry), 0);
  const today = roundsToday(sum(normalLeft), sum(goldLeft), g3Day(g, date).r);
  const next = g.bank.find((entry) => g3Left(entry) > 0);
  const retold = rw?.lastDay === date && rw.dayLessons >= RW3.LESSONS_COUNTED;
  return {
    ...today,
    dayDone: today.dayLeft === 0 || (!today.total && retold),
    nextGold: today.total > 0 && !!next && normalLeft(next) === 0,
    grade: next?.s ?? 0,
  };
}

interface SpentRound {
  /** Key of the bank entry. */
  k: number;
  gold: boolean;
  /** The round's number within its lesson, from 1. */
  index: number;
}

/** Takes the next round: the oldest lesson first, its gold round last. */
export function g3Spend(g: G3State, date: string): SpentRound | null {
  const entry = g.bank.find((e) => g3Left(e) > 0);
  if (!entry || !g3Budget(g, date).total) return null;
  const gold = normalLeft(entry) === 0;
  if (gold) entry.ug++;
  else entry.u++;
  g3Day(g, date).r++;
  return { k: entry.k, gold, index: entry.u + entry.ug };
}

/** Gives back the round that was spent last, because nobody has played it. `round` is null for a training round. */
export function g3GiveBack(g: G3State, date: string, round: Pick<SpentRound, 'k' | 'gold'> | null): void {
  const entry = g.bank.find(({ k }) => k === round?.k);
  const used = round?.gold ? 'ug' : 'u';
  if (entry?.[used]) entry[used]--;
  // If midnight has passed since, the new day's counters may still be 0, and must not fall below.
  const day = g3Day(g, date);
  day.r = Math.max(0, day.r - 1);
  if (!round) day.t = Math.max(0, day.t - 1);
}

/** Called after a load. `coming` is a round whose game was still loading when the app closed: nobody has played it. */
export function g3Unbegun(g: G3State): void {
  if (isRecord(g.coming)) g3GiveBack(g, g.day.d, g.coming.k ? g.coming : null);
  delete g.coming;
}

/** Training rounds left: only on a day with a lesson, and within the day's rounds. */
export function g3TrainLeft(g: G3State, rw: Rw3, date: string): number {
  if (rw.lastDay !== date) return 0;
  const day = g3Day(g, date);
  return Math.max(0, Math.min(G3E.TRAIN_DAY - day.t, G3E.DAY_ROUNDS - day.r));
}

export function g3TrainSpend(g: G3State, rw: Rw3, date: string): { train: true; index: number } | null {
  if (!g3TrainLeft(g, rw, date)) return null;
  const day = g3Day(g, date);
  day.t++;
  day.r++;
  return { train: true, index: day.t };
}

/** Coins that game rounds have paid on a date. Lessons share the daily limit with them. */
export function g3PreCoins(g: G3State | null, date: string): number {
  return g?.day?.d === date ? g.day.c : 0;
}

// ---------------------------------------------------------------- a claimed lesson

/**
 * Gives the games what a claimed lesson brings: rounds, the story's theme and newly opened games. Returns those games.
 * `out.roundsUp` tells whether a second half has earned more rounds.
 */
export function g3TakeLesson(
  g: G3State,
  days: number,
  out: LessonResult,
  again: boolean,
  sid: string | null,
): string[] {
  const theme = g3StoryTheme(sid);
  if (theme) g.theme = theme;
  const rounds = (entry: BankEntry | null): number => (entry ? entry.n + entry.g : 0);
  const before = again ? rounds(currentEntry(g)) : 0;
  const entry = g3Lesson(g, out.stars, out.counted, again, out.date);
  out.roundsUp = again && before > 0 && rounds(entry) > before;
  return g3SyncOpen(g, days);
}

/** Credits a claimed lesson to the week and the goals; a second half adds only what the first half did not. */
export function g3LessonCredit(
  g: G3State,
  rw: Rw3,
  o: LessonResult | null,
  again: boolean,
  cardUp: { from: number; to: number } | null | undefined,
  sid: string | null | undefined,
): GoalEvent[] {
  if (!o) return [];
  const first = again ? g.lc : null;
  const comeback = first ? o.delta > 0 : o.stars >= 3;
  const credit: LessonCredit = {
    s: o.stars,
    w: o.counted && o.stars >= 2 ? 1 : 0,
    f: o.goals,
    c: o.counted && comeback ? 1 : 0,
    // When every card is gold, none can rise. Each counted lesson then counts for the goal `card`.
    u: (cardUp && cardUp.to > cardUp.from) || (o.counted && allGold(rw, o.world)) ? 1 : 0,
  };
  const more = (key: keyof LessonCredit): number => Math.max(0, credit[key] - (first?.[key] ?? 0));

  // Told after Sunday's midnight, a second half still belongs to the first one's week.
  const { prev } = g.wk;
  const week = again && prev?.w === g3Monday(o.date) ? prev : g3Week(g, o.date);
  week.d[g3WeekDay(o.date)] = 1;
  if (!first) week.m++;
  week.v += more('w');
  week.f += more('f');
  if (credit.s > week.s) {
    week.s = credit.s;
    week.sid = sid ?? '';
  }

  const goals: [GoalKind, number][] = o.counted
    ? [
        ['lessons', first ? 0 : 1],
        ['wins', more('w')],
        ['comeback', more('c')],
        ['facts', more('f')],
      ]
    : [];
  goals.push(['card', more('u')]);

  const best = (key: keyof LessonCredit): number => Math.max(credit[key], first?.[key] ?? 0);
  g.lc = { s: best('s'), w: best('w'), f: best('f'), c: best('c'), u: best('u') };
  return goals.flatMap(([kind, amount]) => g3GoalAdd(g, rw, kind, amount));
}

// ---------------------------------------------------------------- week

/** Midnight UTC of a YYYY-MM-DD date: weeks are counted on the date text, whatever the device's time zone. */
export function g3DateUTC(date: string): number {
  return Date.parse(`${date}T00:00:00Z`);
}

/** 0 for Monday to 6 for Sunday. */
export function g3WeekDay(date: string): number {
  return weekDay(date);
}

export function g3Monday(date: string): string {
  return addDays(date, -weekDay(date));
}

/** Something happened in the week. */
export function g3WeekAny(x: WeekRecord | null | undefined): boolean {
  return !!x && (x.d.some(Boolean) || x.r > 0 || x.au > 0 || x.lv.length > 0);
}

/** The week record of a date. When a new week begins, the last one with any activity is kept as `prev`. A week that
 *  lies in the future comes from a clock that was ahead, and is dropped. */
export function g3Week(g: G3State, date: string): WeekRecord {
  const monday = g3Monday(date);
  const { wk } = g;
  if (wk.cur?.w === monday) return wk.cur;
  const past = [wk.cur, wk.prev].filter((week): week is WeekRecord => g3WeekAny(week) && week!.w <= monday);
  wk.prev = past.find(({ w }) => w < monday) ?? null;
  wk.cur = past.find(({ w }) => w === monday) ?? freshWeek(monday);
  // The clock was ahead, and this week's card was shown too soon: it is due again when the week is over.
  if (wk.seen >= monday) wk.seen = '';
  return wk.cur;
}
