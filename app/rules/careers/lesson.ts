// One lesson turned into career progress. The lesson's match is the retelling itself: goals are facts told, the
// result follows the stars.

import type { GoalEvent } from '../../../shared/bridge';
import type { ChildState, Rw3, TableRow, Trophy, World } from '../../../shared/child-state';
import { STAR_SHARES } from '../../../shared/stars';
import { clamp, copyOf } from '../../../shared/values';
import { cupAtStake, rw3Round, rw3SyncLineup, rw3TeamBonus, rw3Trophy, rw3WorldOf } from './record';
import { type Keep, type MatchResult, type Random, rw3PlayTour } from './season';
import { RW3, RW3_DECK } from './tables';
import { rw3SeasonFinal } from './transfer';

/** "retell" a story scored against its facts, "read" the reading day, "task" any other lesson without facts. */
export type LessonKind = 'retell' | 'read' | 'task';

export interface LessonInput {
  stars: number;
  /** Facts told, of how many. */
  told: number;
  total: number;
  kind: LessonKind;
}

export interface LessonContext {
  /** Today's local date, YYYY-MM-DD. */
  date: string;
  /** The world whose lineup counts. */
  world: World;
  rng: Random;
  /** Results and margin of the first half's tour. */
  bots?: MatchResult[] | null;
  keep?: Keep | null;
  /** Coins that game rounds have already paid today. */
  preCoins: number;
}

/** Where a lesson's career points come from. */
interface PointsRecord {
  play: number;
  goals: number;
  result: number;
  team: number;
  total: number;
}

interface TourRecord {
  /** Number of the tour, 1 to 10. */
  n: number;
  /** The opponent's id and goals. */
  opp: string;
  oppGoals: number;
  /** The child's place before and after. */
  placeBefore: number;
  place: number;
  /** All results of the tour as applied. */
  bots: MatchResult[];
  tableBefore: TableRow[];
  /** Kept for a second half, which shows the same score line for the same stars. */
  margin: number;
}

interface CardUp {
  /** The card's id. */
  name: string;
  from: number;
  to: number;
}

/** What a claimed lesson brought; the match screen, the table and the games read it. */
export interface LessonResult {
  stars: number;
  /** Facts told, of how many. */
  told: number;
  total: number;
  /** Whether these facts were really heard. If not, both numbers follow from the stars, and no screen shows them. */
  heard: boolean;
  kind: LessonKind;
  world: World;
  date: string;
  /** Trophies won by this lesson: the cup, then those of the season final. */
  trophies: Trophy[];
  /** The number of lesson days when it is a round one. */
  feast?: number;
  /** The lesson earned points: it was the first or second of the day. */
  counted: boolean;
  goals: number;
  coins: number;
  /** Null when the lesson was not counted. */
  p: PointsRecord | null;
  /** Present when the lesson played the day's tour. */
  tour?: TourRecord;
  /** Present when the tour was a cup round: the cup won, a round won, or the round to be played again. */
  cup?: 'won' | 'round' | 'replay';

  // Completed when the lesson is claimed.

  /** Whether this was a second half, and how many more points and goals it brought than the first. */
  again: boolean;
  delta: number;
  dGoals: number;
  album: AlbumNote | null;
  /** Screen-time minutes earned. */
  min: number;
  /** Texts of the facts told and missed in the best attempt. */
  caught: string[];
  missed: string[];

  // Added by the reward button and the games.

  cardUp?: CardUp | null;
  goalsDone?: GoalEvent[];
  /** The second half earned more game rounds. */
  roundsUp?: boolean;
}

/** What the lesson did to the album of stories. */
export interface AlbumNote {
  sid: string;
  res: 'new' | 'up' | 'repeat';
}

/** Facts told, as goals of the match. */
export function rw3Goals(told: number, total: number): number {
  if (total <= RW3.GOALS_MAX) return told;
  return Math.max(1, rw3Round((RW3.GOALS_MAX * told) / total));
}

/** What a lesson earns, and for what; `team` is what the lineup adds. */
export function rw3Points(stars: number, told: number, total: number, team: number): PointsRecord {
  const play = RW3.PLAY;
  const goals = rw3Round((RW3.GOALS * told) / total);
  const result = RW3.RESULT[stars] ?? 0;
  return { play, goals, result, team, total: play + goals + result + team };
}

/** How many more facts would have given one more star. */
export function rw3NextNeed(stars: number, told: number, total: number): number {
  const share = STAR_SHARES[stars] ?? Infinity;
  for (let n = told + 1; n <= total; n++) if (n / total >= share) return n - told;
  return 0;
}

/** Applies one lesson to the record. A lesson without stars changes nothing and gives null. */
export function rw3Lesson(rw: Rw3, input: LessonInput, ctx: LessonContext): LessonResult | null {
  if (!(input.stars >= 1)) return null;
  const stars = Math.min(3, Math.trunc(input.stars));
  const facts = factsOf(input);
  const { told, total } = facts ?? { told: RW3.NONRETELL[stars]!, total: RW3.NONRETELL_OF };
  const out: LessonResult = {
    stars,
    told,
    total,
    heard: !!facts,
    kind: input.kind,
    world: ctx.world,
    date: ctx.date,
    trophies: [],
    counted: false,
    goals: rw3Goals(told, total),
    coins: 0,
    p: null,
    again: false,
    delta: 0,
    dGoals: 0,
    album: null,
    min: 0,
    caught: [],
    missed: [],
  };

  if (rw.lastDay !== ctx.date) {
    rw.lastDay = ctx.date;
    rw.dayLessons = 0;
    rw.dayCoins = ctx.preCoins;
    rw.days++;
    if (RW3.FEASTS.includes(rw.days)) out.feast = rw.days;
  }
  rw.dayLessons++;
  out.counted = rw.dayLessons <= RW3.LESSONS_COUNTED;

  out.coins = Math.max(0, Math.min(RW3.COINS[stars]!, RW3.COIN_DAY_CAP - rw.dayCoins));
  rw.dayCoins += out.coins;
  rw.coins += out.coins;
  rw.form = [...rw.form, stars].slice(-RW3.FORM_N);
  if (out.counted) {
    out.p = rw3Points(stars, told, total, rw3TeamBonus(rw, ctx.world));
    rw.pts += out.p.total;
  }

  if (rw.dayLessons === 1 && !rw.window && rw.season.tour < RW3.TOURS) playTour(rw, out, ctx);

  const { tour } = out;
  rw.last = {
    stars,
    told,
    total,
    goals: out.goals,
    opp: tour?.opp ?? null,
    oppGoals: tour?.oppGoals ?? null,
    pts: out.p?.total ?? 0,
    coins: out.coins,
    place: rw.season.rank,
    placeBefore: tour?.placeBefore ?? rw.season.rank,
    tour: tour?.n ?? 0,
    date: ctx.date,
  };
  return out;
}

/** Facts told of how many. Null for a reading, a problem, and a retelling that was scored by its length. */
function factsOf({ kind, told, total: all }: LessonInput): { told: number; total: number } | null {
  const total = Math.trunc(all) || 0;
  return kind === 'retell' && total > 0 ? { told: clamp(Math.trunc(told) || 0, 0, total), total } : null;
}

function playTour(rw: Rw3, out: LessonResult, ctx: LessonContext): void {
  const { season } = rw;
  const played = rw3PlayTour(season, out.stars, out.goals, ctx.rng, ctx.bots, ctx.keep);
  out.tour = {
    n: season.tour,
    opp: `b${played.opp}`,
    oppGoals: played.oppGoals,
    placeBefore: played.rankBefore,
    place: season.rank,
    bots: played.results,
    tableBefore: played.snap,
    margin: played.margin,
  };
  rw.gAll += out.goals;
  if (RW3.CUP_TOURS.includes(season.tour)) playCupRound(rw, out, ctx);
  if (season.tour === RW3.TOURS) rw3SeasonFinal(rw, ctx, out);
}

/** Rounds won add up over the seasons, so a lost round only puts the cup off. */
function playCupRound(rw: Rw3, out: LessonResult, ctx: LessonContext): void {
  if (out.stars < 2) {
    out.cup = 'replay';
    return;
  }
  const { kind, rounds } = cupAtStake(rw);
  rw.cup++;
  out.cup = 'round';
  if (rw.cup >= rounds) {
    rw.cup = 0;
    out.cup = 'won';
    out.trophies.push(rw3Trophy(rw, kind, ctx));
  }
}

/** Raises an owned card after a retelling of its story; null for a card not owned. */
export function rw3CardUp(rw: Rw3, id: string, stars: number): CardUp | null {
  const from = rw.cards[id];
  if (!from) return null;
  const to = Math.max(from, stars >= 3 ? 3 : stars >= 1 ? 2 : 0);
  if (to > from) {
    rw.cards[id] = to;
    rw3SyncLineup(rw);
  }
  return { name: id, from, to };
}

/** Copies the football cards into the older collection that the parent's page lists. */
export function rw3SyncOwned(state: Pick<ChildState, 'rw3' | 'cards'>): void {
  const { rw3: rw, cards } = state;
  if (!rw || !cards) return;
  const listed = new Set(cards.owned.map((card) => card.name));
  const added = Object.keys(rw.cards).filter((id) => rw3WorldOf(id) === 'football' && !listed.has(id));
  for (const id of added) {
    const known = RW3_DECK.find((card) => card.name === id);
    cards.owned.push(known ? copyOf(known) : { name: id, role: '', num: '', rar: 'Обычная' });
  }
  if (added.length) cards.pool = cards.pool.filter((card) => !added.includes(card.name));
}
