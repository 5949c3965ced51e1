// Everything a finished round earns: medal, experience, records, career points and coins, the week and the goals.

import type {
  ApplyFields,
  ArenaId,
  Award,
  AwardKey,
  AwardLegend,
  AwardRec2,
  LevelRecord,
  RoundMode,
} from '../../../shared/bridge';
import type { BankEntry, G3State, GameProgress, Rw3 } from '../../../shared/child-state';
import { levelOf, modeNumber, roundOpts } from '../../../shared/levels';
import { isBetter, raiseKey, roundXp } from '../../../shared/rounds';
import { clamp, isRecord } from '../../../shared/values';
import { RW3 } from '../careers/tables';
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
export interface RoundContext {
  date: string;
  /** Key of the bank entry the round was spent from. */
  k: number;
  gold: boolean;
}

/** The app's award always carries every field. */
export type FullAward = Required<Award>;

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
  const today = g3Day(g, ctx.date);
  const game = g3Game(g, res.game);
  const mode = (res.mode || 'base') as RoundMode;
  const trial = modeNumber(mode, 'trial');
  const legendMode = modeNumber(mode, 'legend');
  const master = mode === 'master';

  const medal = trial ? conditionsMet(res.conds) : clamp(Math.trunc(numberOf(res.medal) ?? 0), 0, 3);
  const score = Math.max(0, Math.round(numberOf(res.score) ?? 0));
  const newFeats = featsOf(res.feats).filter((id) => !game.f[id]);

  const first = master ? game.mM.every((n) => n === 0) : game.p === 0;
  const prev = master ? game.bM : game.b;
  const isNew = !trial && !legendMode && score > prev;
  const beaten = isNew && !first;

  const xpBase = roundXp(medal, beaten, newFeats.length);
  const xpGained = ctx.gold ? 2 * xpBase : xpBase;
  const levelBefore = levelOf(game.x);
  game.x += xpGained;
  const level = levelOf(game.x);
  const passed = Array.from({ length: level.level - levelBefore.level }, (_, i) => levelBefore.level + 1 + i);

  const entry = g.bank.find((e) => e.k === ctx.k);
  const { points, coins } = entry ? pay(g, rw, entry, medal, ctx.date) : { points: 0, coins: 0 };

  if (trial) game.t[trial] = Math.max(game.t[trial] ?? 0, medal);
  else if (!legendMode) countRound(game, master, medal, score);
  if (ctx.gold) {
    game.gr++;
    game.gm = Math.max(game.gm ?? 0, medal);
  }

  const legend = takeMatch(game, legendMode || legendOf(res.legend), res.match);
  const rec2 = mode === 'base' ? takeRec2(game, res) : null;
  const byKey = g3ByKey(game, mode, res, score, medal);
  for (const id of newFeats) game.f[id] = 1;

  today.p += points;
  today.c += coins;
  rw.pts += points;
  rw.coins += coins;
  if (rw.lastDay === ctx.date) rw.dayCoins += coins;

  const week = g3Week(g, ctx.date);
  if (beaten) week.r++;
  if (medal === 3) week.au++;
  for (const n of passed) if (week.lv.length < WEEK_LEVELS) week.lv.push(`${res.game}:${n}`);

  const goals: [GoalKind, number][] = [
    // Past the last level every mastery star counts as a level, or a master could never reach this goal.
    ['levelup', passed.length + level.stars - levelBefore.stars],
    ['rounds', 1],
    ['silver', medal >= 2 ? 1 : 0],
    ['gold', medal === 3 ? 1 : 0],
    ['record', beaten ? 1 : 0],
    ['newgame', g3NewestGame(g, g3WorldOf(res.game)) === res.game ? 1 : 0],
  ];
  const goalsDone = goals.flatMap(([kind, amount]) => g3GoalAdd(g, rw, kind, amount));

  let event: FullAward['event'] = null;
  if (passed.includes(G3E.LEVELS.length) && g.master !== ctx.date) {
    g.master = ctx.date;
    event = { t: `Мастер игры: ${g3Title(res.game)}`, v: '' };
  }

  return {
    game: res.game,
    medal,
    score,
    xpGained,
    xpBase,
    gold: ctx.gold,
    xp: game.x,
    level,
    prevLevel: levelBefore.level,
    levelBefore,
    levelUp: passed.length > 0,
    unlocked: G3E.UNLOCKS.filter((unlock) => passed.includes(unlock.level)),
    points,
    coins,
    record: { prev, now: isNew ? score : prev, isNew, beaten, first },
    newFeats,
    roundsLeft: g3Budget(g, ctx.date).total,
    event,
    mode: trial || legendMode || master ? mode : 'base',
    trialBest: trial ? game.t[trial]! : null,
    goalsDone,
    rec2,
    legend,
    byKey,
  };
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

/** A legend's number, from 1. At most two digits: the record keeps an entry for each number it is told. */
const legendOf = (n: unknown): number | null => Number(textOf(n, 2)) || null;

/** The normal and the master mode each keep their own medals and record. */
function countRound(game: GameProgress, master: boolean, medal: number, score: number): void {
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

/** Career points and coins of a round, within what its lesson and the day still allow. */
function pay(g: G3State, rw: Rw3, entry: BankEntry, medal: number, date: string): { points: number; coins: number } {
  const today = g3Day(g, date);
  const points = Math.max(0, Math.min(G3E.PTS_MEDAL[medal]!, G3E.LESSON_PTS - entry.p, G3E.DAY_PTS - today.p));
  // The last round of a lesson that paid nothing yet brings a coin even without a medal.
  const wanted = medal >= 1 || (entry.c === 0 && g3Left(entry) === 0) ? 1 : 0;
  const earned = rw.lastDay === date ? rw.dayCoins : today.c;
  const coins = Math.max(0, Math.min(wanted, G3E.LESSON_COINS - entry.c, RW3.COIN_DAY_CAP - earned));
  entry.p += points;
  entry.c += coins;
  return { points, coins };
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
  const prev = game.r2 ?? null;
  const isNew = isBetter(value, prev, res.rec2Low);
  if (isNew) game.r2 = value;
  return { prev, now: game.r2!, isNew };
}

/** The record of a round's key: a venue, a track, a theme. Only ordinary rounds have one. */
export function g3ByKey(
  game: GameProgress,
  mode: string,
  res: RoundResult,
  score: number,
  medal: number,
): AwardKey | null {
  const key = textOf(res.key, 40);
  if (!key || mode !== 'base') return null;
  const keys = new Map(Object.entries(game.k ?? {}));
  if (!keys.has(key) && keys.size >= G3E.KEYS) return null;

  const record = keys.get(key) ?? { best: 0, rec2: null, medal: 0, name: '' };
  game.k = Object.fromEntries(keys.set(key, record));
  const name = textOf(res.keyName, 24);
  return raiseKey(record, { key, name, score, medal, rec2: numberOf(res.rec2), rec2Low: res.rec2Low });
}
