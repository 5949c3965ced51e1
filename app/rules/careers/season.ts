// The league: 16 teams, the child and 15 bots, 10 tours. The child never loses a match, and no bot climbs past the
// child during a tour.

import type { Season, TableRow } from '../../../shared/child-state';
import { clamp } from '../../../shared/values';
import { RW3 } from './tables';

/** Numbers from 0 (included) to 1 (excluded). */
export type Random = () => number;

/** Team numbers of a match, home side first; a team's number is its index in the season's table. */
type Pair = readonly [home: number, away: number];

/** Two teams and their goals; null for a postponed match. */
export type MatchResult = [a: number, b: number, goalsA: number, goalsB: number] | null;

/** What a second half keeps of the first: with the same stars the child's margin stays. */
export interface Keep {
  stars: number;
  margin: number;
}

interface TourOutcome {
  /** The child's opponent and its goals. */
  opp: number;
  oppGoals: number;
  /** The tour's 8 results as finally applied. */
  results: MatchResult[];
  /** The table before the tour. */
  snap: TableRow[];
  rankBefore: number;
  margin: number;
}

/** Every team plays once a tour; the child meets the weakest bots first. */
export function rw3Fixtures(): Pair[][] {
  const order = Array.from({ length: 16 }, (_, team) => team);
  return Array.from({ length: RW3.TOURS }, () => {
    const pairs = order.slice(0, 8).map((team, i): Pair => [team, order[15 - i]!]);
    order.splice(1, 0, order.pop()!);
    return pairs;
  });
}

/** Who meets whom in each tour: 0 is the child, the others are the bots by number. */
const RW3_FX: readonly (readonly Pair[])[] = rw3Fixtures();

/** Rebuilds the table from its state before the tour and the tour's results. */
export function rw3Apply(table: TableRow[], snap: readonly TableRow[], results: readonly MatchResult[]): void {
  snap.forEach((row, i) => {
    table[i] = { ...row };
  });
  for (const result of results) {
    if (!result) continue;
    const [a, b, goalsA, goalsB] = result;
    addMatch(table[a]!, goalsA, goalsB);
    addMatch(table[b]!, goalsB, goalsA);
  }
}

function addMatch(row: TableRow, scored: number, conceded: number): void {
  row.f += scored;
  row.a += conceded;
  if (scored > conceded) {
    row.w++;
    row.pts += 3;
  } else if (scored === conceded) {
    row.d++;
    row.pts++;
  } else row.l++;
}

/** The league order: points, goal difference, goals, then the child before any bot level with it. */
export function rw3Order(table: readonly TableRow[]): TableRow[] {
  const child = (row: TableRow): number => (row.id === 'me' ? 1 : 0);
  return [...table].sort((x, y) => y.pts - x.pts || y.f - y.a - (x.f - x.a) || y.f - x.f || child(y) - child(x));
}

export function rw3RankOf(table: readonly TableRow[], id = 'me'): number {
  return rw3Order(table).findIndex((row) => row.id === id) + 1;
}

/** Strength of bot `k`, from 1 to 15, on a career step. */
export function rw3Strength(k: number, step: number): number {
  return RW3.BOT_STRENGTH[k - 1]! + (RW3.BOT_GROWTH[k - 1] ?? 0) * step;
}

/** Id of the child's opponent in the next tour, or null after the last. */
export function rw3Opponent(season: Season): string | null {
  const pair = RW3_FX[season.tour]?.find((teams) => teams.includes(0));
  return pair ? `b${pair[0] || pair[1]}` : null;
}

/**
 * Plays the season's next tour. `bots` holds the results of an earlier play of the same tour: a second half changes
 * the child's match only.
 */
export function rw3PlayTour(
  season: Season,
  stars: number,
  goals: number,
  rng: Random,
  bots?: readonly MatchResult[] | null,
  keep?: Keep | null,
): TourOutcome {
  const snap = season.table.map((row) => ({ ...row }));
  const rankBefore = season.rank;
  const tour = season.tour + 1;

  // Random numbers are taken in the order of the pairs, so that the same ones always give the same tour.
  let opp = 0;
  let oppGoals = 0;
  let margin = 0;
  const results = RW3_FX[season.tour]!.map(([a, b], i): MatchResult => {
    if (a === 0 || b === 0) {
      margin = keep?.stars === stars ? keep.margin : drawMargin(stars, rng);
      opp = a || b;
      oppGoals = Math.max(0, goals - margin);
      return [0, opp, goals, oppGoals];
    }
    if (bots && i < bots.length) return bots[i] ? [...bots[i]] : null;
    return playBots(a, b, season.step, tour, rng);
  });

  rw3Apply(season.table, snap, results);
  keepPlace(season.table, snap, results, rankBefore);

  season.tour = tour;
  season.rank = rw3RankOf(season.table);
  season.goals += goals;
  if (stars >= 2) season.wins++;
  return { opp, oppGoals, results, snap, rankBefore, margin };
}

const between = (rng: Random, from: number, to: number): number => from + Math.floor(rng() * (to - from + 1));

/** One star is a draw, two a narrow win, three a clear one. */
function drawMargin(stars: number, rng: Random): number {
  if (stars <= 1) return 0;
  return stars === 2 ? between(rng, 1, 2) : between(rng, 3, 4);
}

function playBots(a: number, b: number, step: number, tour: number, rng: Random): MatchResult {
  const strengthA = rw3Strength(a, step);
  const strengthB = rw3Strength(b, step);
  // The first two tours keep the favourites on top.
  if (tour <= 2) return strengthA > strengthB ? [a, b, 2, 0] : [a, b, 0, 2];

  const win = clamp(strengthA / (strengthA + strengthB), 0.05, 0.95);
  const draw = Math.min(0.2, 1 - win);
  const luck = rng();
  if (luck >= win && luck < win + draw) {
    const both = between(rng, 0, 2);
    return [a, b, both, both];
  }
  const loser = between(rng, 0, 1);
  const winner = loser + between(rng, 1, 2);
  return luck < win ? [a, b, winner, loser] : [a, b, loser, winner];
}

/**
 * Changes bot results until the child stands no lower than before the tour. A bot that climbed past the child loses
 * to an opponent that stood above, or has its match postponed when both stood below.
 */
function keepPlace(table: TableRow[], snap: readonly TableRow[], results: MatchResult[], rankBefore: number): void {
  const order = rw3Order(snap).map((row) => row.id);
  const below = new Set(order.slice(order.indexOf('me') + 1));

  for (let pass = 0; pass < 10 && rw3RankOf(table) > rankBefore; pass++) {
    const above = rw3Order(table).slice(0, rw3RankOf(table) - 1);
    const passers = new Set(above.map((row) => row.id).filter((id) => below.has(id)));
    results.forEach((result, i) => {
      if (!result || result[0] === 0) return;
      const [a, b] = result;
      const [idA, idB] = [snap[a]!.id, snap[b]!.id];
      if (!passers.has(idA) && !passers.has(idB)) return;
      const aPassed = passers.has(idA);
      if (below.has(aPassed ? idB : idA)) results[i] = null;
      else results[i] = aPassed ? [a, b, 0, 1] : [a, b, 1, 0];
    });
    rw3Apply(table, snap, results);
  }

  if (rw3RankOf(table) > rankBefore) {
    results.forEach((result, i) => {
      if (result && result[0] !== 0) results[i] = null;
    });
    rw3Apply(table, snap, results);
  }
}
