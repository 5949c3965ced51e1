// Everything a finished round earns: medal, experience, records, career points and coins, the week and the goals.

import type {
  ApplyFields,
  ArenaId,
  Award,
  AwardKey,
  AwardLegend,
  AwardRec2,
  GoalEvent,
  LevelRecord,
  RoundMode,
} from '../../../shared/bridge';
import type { G3State, GameProgress, Rw3, WeekRecord, World } from '../../../shared/child-state';
import { levelOf, modeNumber, roundOpts } from '../../../shared/levels';
import { besideBest, gainXp, payRound, raiseKey, raiseRec2 } from '../../../shared/rounds';
import { clamp, isRecord } from '../../../shared/values';
import { g3Budget, g3Left, g3Week } from './budget';
import { numberOf, textOf } from './fields';
import { g3GoalAdd, g3NewestGame } from './goals';
import { g3Day, g3Game, g3Title, g3WorldOf } from './record';
import { G3E, type GoalKind } from './tables';

/** What the games page says about a round. It comes from another window, so every field may be missing or wrong. */
export type RoundResult = { game: string; mode?: string } & {
  [K in Exclude<keyof ApplyFields, 'game' | 'mode'>]?: unknown;
};

/** What the app itself knows about the round. */
interface RoundContext {
  date: string;
  /** Key of the bank entry the round was spent from. */
  k: number;
  gold: boolean;
}

/** The app's award always carries every field. */
type FullAward = Required<Award>;

export function g3Level(xp: number): LevelRecord {
  return levelOf(xp);
}

/** The mode and arena that a game's level allows; training is no mode of the bank's rounds. */
export function g3RoundOpts(
  g: G3State,
  id: string,
  mode: string,
  arena: string,
  dream: boolean,
): { mode: RoundMode; arena: ArenaId } {
  const { level } = levelOf(g.games[id]?.x ?? 0);
  return roundOpts(level, mode === 'train' ? 'base' : mode, arena, dream);
}

/** Credits a round to the games record and the rewards record. */
export function g3Apply(g: G3State, rw: Rw3, res: RoundResult, ctx: RoundContext): FullAward {
  const game = g3Game(g, res.game);
  const round = readRound(game, res, ctx.gold);
  const { mode, trial, legend, master, medal, score, newFeats } = round;
  // Compared first, since the steps below change the best.
  const record = compareScore(game, round);
  const growth = gainXp(game.x, { medal, newFeats, beaten: record.beaten, gold: ctx.gold });
  game.x = growth.xp;
  const earned: Earned = {
    game: res.game,
    mode: trial || legend || master ? mode : 'base',
    gold: ctx.gold,
    medal,
    score,
    newFeats,
    record,
    ...growth,
    ...pay(g, rw, medal, ctx),
    ...keepRecords(game, round, res),
  };
  noteWeek(g3Week(g, ctx.date), earned);
  return {
    ...earned,
    goalsDone: addToGoals(g, rw, earned),
    event: masterEvent(g, earned, ctx.date),
    roundsLeft: g3Budget(g, ctx.date).total,
  };
}

/** What the round itself earned; the week, the goals and the career's news follow from it. */
type Earned = Omit<FullAward, 'goalsDone' | 'event' | 'roundsLeft'>;

/** A finished round as it counts, once what was said about it has been checked. */
interface Played {
  mode: RoundMode;
  /** Number of the trial or of the legendary moment, from 1; 0 in every other mode. */
  trial: number;
  legend: number;
  master: boolean;
  gold: boolean;
  /** 0 to 3: none, bronze, silver, gold. */
  medal: number;
  score: number;
  /** Feats that the game hasn't seen from this child. */
  newFeats: string[];
}

function readRound(game: GameProgress, res: RoundResult, gold: boolean): Played {
  const mode = (res.mode || 'base') as RoundMode;
  const trial = modeNumber(mode, 'trial');
  return {
    mode,
    trial,
    legend: modeNumber(mode, 'legend'),
    master: mode === 'master',
    gold,
    medal: trial ? conditionsMet(res.conds) : clamp(Math.trunc(numberOf(res.medal) ?? 0), 0, 3),
    score: Math.max(0, Math.round(numberOf(res.score) ?? 0)),
    newFeats: featsOf(res.feats).filter((id) => !game.f[id]),
  };
}

/** The normal and the master mode each have a best score of their own. */
function compareScore(game: GameProgress, { trial, legend, master, score }: Played): FullAward['record'] {
  const first = master ? game.mM.every((n) => n === 0) : game.p === 0;
  return besideBest(master ? game.bM : game.b, score, first, !trial && !legend);
}

/** Career points and coins of a round, within what its lesson and the day still allow. */
function pay(g: G3State, rw: Rw3, medal: number, { date, k }: RoundContext): { points: number; coins: number } {
  const today = g3Day(g, date);
  const entry = g.bank.find((lesson) => lesson.k === k);
  if (!entry) return { points: 0, coins: 0 };
  const consoles = entry.c === 0 && g3Left(entry) === 0;
  const paidToday = rw.lastDay === date ? rw.dayCoins : today.c;
  const lesson = { points: entry.p, coins: entry.c };
  const { points, coins } = payRound(medal, consoles, lesson, { points: today.p, coins: paidToday });

  for (const account of [entry, today]) {
    account.p += points;
    account.c += coins;
  }
  rw.pts += points;
  rw.coins += coins;
  if (rw.lastDay === date) rw.dayCoins += coins;
  return { points, coins };
}

/** Takes the round into the game's own records, and tells what it changed there. */
function keepRecords(game: GameProgress, round: Played, res: RoundResult) {
  const { mode, trial, legend, medal, score, newFeats, gold } = round;
  if (trial) game.t[trial] = Math.max(game.t[trial] ?? 0, medal);
  else if (!legend) countRound(game, round);
  if (gold) {
    game.gr++;
    game.gm = Math.max(game.gm ?? 0, medal);
  }
  for (const id of newFeats) game.f[id] = 1;
  return {
    trialBest: trial ? game.t[trial]! : null,
    legend: takeMatch(game, legend || legendOf(res.legend), res.match),
    rec2: mode === 'base' ? takeRec2(game, res) : null,
    byKey: g3ByKey(game, mode, res, score, medal),
  };
}

/** Numbers of the levels that the round has reached. */
const levelsPassed = ({ level, prevLevel }: Earned): number[] =>
  Array.from({ length: level.level - prevLevel }, (_, i) => prevLevel + 1 + i);

function noteWeek(week: WeekRecord, earned: Earned): void {
  if (earned.record.beaten) week.r++;
  if (earned.medal === 3) week.au++;
  for (const n of levelsPassed(earned)) if (week.lv.length < WEEK_LEVELS) week.lv.push(`${earned.game}:${n}`);
}

/** No open game of a world has a level left to reach. */
export function allMastered(g: G3State, world: World): boolean {
  const open = g.open[world];
  return open.length > 0 && open.every((id) => g3Level(g.games[id]?.x ?? 0).level === G3E.LEVELS.length);
}

function addToGoals(g: G3State, rw: Rw3, earned: Earned): GoalEvent[] {
  const { game, medal, record } = earned;
  const gold = medal === 3 ? 1 : 0;
  const levels = levelsPassed(earned).length;
  // A master of all games has no level left to reach and hardly a record to beat: gold counts for both of these goals.
  const instead = allMastered(g, g3WorldOf(game)) ? gold : 0;
  const goals: [GoalKind, number][] = [
    ['levelup', levels || instead],
    ['rounds', 1],
    ['silver', medal >= 2 ? 1 : 0],
    ['gold', gold],
    ['record', record.beaten ? 1 : instead],
    ['newgame', g3NewestGame(g, g3WorldOf(game)) === game ? 1 : 0],
  ];
  return goals.flatMap(([kind, amount]) => g3GoalAdd(g, rw, kind, amount));
}

/** The career's news tell of one new master a day, whatever the game. */
function masterEvent(g: G3State, earned: Earned, date: string): FullAward['event'] {
  if (!levelsPassed(earned).includes(G3E.LEVELS.length) || g.master === date) return null;
  g.master = date;
  return { t: `Мастер игры: ${g3Title(earned.game)}`, v: '' };
}

/** Mastery levels that the week card remembers. */
const WEEK_LEVELS = 12;

/** A trial's medal is the number of its three conditions met. */
function conditionsMet(conds: unknown): number {
  return Array.isArray(conds) ? conds.slice(0, 3).filter((met) => met === true).length : 0;
}

function featsOf(feats: unknown): string[] {
  if (!Array.isArray(feats)) return [];
  const ids = feats.map((feat) => textOf(isRecord(feat) ? feat.id : feat, 40)).filter(Boolean);
  return [...new Set(ids)].slice(0, 10);
}

/** A legendary moment's number, from 1. At most two digits: each new number adds an entry to the stored record. */
const legendOf = (n: unknown): number | null => Number(textOf(n, 2)) || null;

/** The normal and the master mode each keep their own medals and record. */
function countRound(game: GameProgress, { master, medal, score }: Played): void {
  (master ? game.mM : game.m)[medal as 0 | 1 | 2 | 3]++;
  if (master) {
    game.bmM = Math.max(game.bmM, medal);
    if (score > game.bM) game.bM = score;
  } else {
    game.p++;
    game.bm = Math.max(game.bm, medal);
    if (score > game.b) game.b = score;
  }
}

/** Best match with a legendary moment, in percent. */
function takeMatch(game: GameProgress, n: number | null, match: unknown): AwardLegend | null {
  if (n === null) return null;
  const prev = game.lg?.[n] ?? 0;
  const percent = numberOf(match);
  const now = percent === null ? 0 : clamp(Math.round(percent), 0, 100);
  const isNew = now > prev;
  if (isNew) game.lg = { ...game.lg, [n]: now };
  return { n, prev, now: Math.max(prev, now), isNew };
}

function takeRec2(game: GameProgress, res: RoundResult): AwardRec2 | null {
  const value = numberOf(res.rec2);
  if (value === null) return null;
  const rec2 = raiseRec2(game.r2 ?? null, value, res.rec2Low);
  game.r2 = rec2.now;
  return rec2;
}

/** The record of a round's key: a venue, a track, a theme. Only ordinary rounds have one. */
export function g3ByKey(
  game: GameProgress,
  mode: string,
  res: RoundResult,
  score: number,
  medal: number,
): AwardKey | null {
  if (mode !== 'base') return null;
  const [key, name, rec2] = [textOf(res.key, 40), textOf(res.keyName, 24), numberOf(res.rec2)];
  const raised = raiseKey(game.k ?? {}, { key, name, score, medal, rec2, rec2Low: res.rec2Low });
  if (raised) game.k = raised.keys;
  return raised?.award ?? null;
}
