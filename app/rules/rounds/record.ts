// The app's memory of the games: its defaults, its repair after loading, and the opening of games by lesson days.

import { isSwitch } from '../../../shared/bridge';
import type {
  ChildState,
  Comfort,
  DayCounters,
  G3State,
  GameProgress,
  WeekRecord,
  World,
} from '../../../shared/child-state';
import { isNumber, isRecord, shaped, shapedRows } from '../../../shared/values';
import { G3_CATALOG, G3_THEMES } from './tables';

export function g3Default(): G3State {
  return {
    v: 1,
    seq: 0,
    cur: null,
    bank: [],
    day: freshDay(''),
    games: {},
    open: { football: [], rivodezod: [] },
    comfort: { speed: 1, assist: true },
    master: '',
    hero: 'artist',
    theme: '',
    goals: { n: 0, p: [0, 0, 0], d: [0, 0, 0], got: [] },
    eq: { football: {}, rivodezod: {} },
    wk: { cur: null, prev: null, seen: '' },
    lc: null,
    portfolio: [],
  };
}

const freshDay = (d: string): DayCounters => ({ d, r: 0, p: 0, c: 0, t: 0 });

export const freshWeek = (w: string): WeekRecord => ({
  w,
  d: [0, 0, 0, 0, 0, 0, 0],
  m: 0,
  v: 0,
  f: 0,
  s: 0,
  sid: '',
  r: 0,
  au: 0,
  lv: [],
});

const freshGame = (): Partial<GameProgress> => ({ x: 0, b: 0, p: 0, m: [0, 0, 0, 0], bm: 0, f: {}, gr: 0 });

// ---------------------------------------------------------------- what was stored

type Stored = Record<string, unknown>;

const kindOf = (x: unknown): string => (x === null ? 'null' : Array.isArray(x) ? 'list' : typeof x);

const isText = (x: unknown): boolean => typeof x === 'string';

export function g3Valid(x: unknown): x is G3State {
  return isRecord(x) && x.v === 1;
}

/** Replaces what has a wrong type by its default, in place; a repaired record stays as it is. */
export function g3Fix(g: G3State): G3State {
  const stored = g as unknown as Stored;
  for (const [key, value] of Object.entries(g3Default())) {
    if (key === 'cur') stored.cur ??= null;
    else if (key === 'lc') stored.lc = isRecord(stored.lc) ? stored.lc : null;
    else if (kindOf(stored[key]) !== kindOf(value)) stored[key] = value;
  }

  for (const world of WORLDS) {
    g.open[world] = Array.isArray(g.open[world]) ? g.open[world].filter(isText) : [];
    if (!isRecord(g.eq[world])) g.eq[world] = {};
  }
  if (g.hero !== 'rivodezod') g.hero = 'artist';
  g.bank = shapedRows(g.bank, { k: 0, d: '', s: 0, n: 0, u: 0, g: 0, ug: 0, p: 0, c: 0 });
  g.day = shaped(g.day, freshDay(''));

  fixGoals(g.goals);
  g.wk.cur = storedWeek(g.wk.cur);
  g.wk.prev = storedWeek(g.wk.prev);
  if (!isText(g.wk.seen)) g.wk.seen = '';
  g3ComfortFix(g.comfort);
  g.portfolio = g.portfolio.filter(
    (row) => isRecord(row) && isText(row.id) && isText(row.game) && isNumber(row.t) && isNumber(row.b),
  );
  for (const [id, game] of Object.entries(g.games)) {
    if (isRecord(game)) fixGame(game);
    else delete g.games[id];
  }
  return g;
}

function fixGoals(goals: G3State['goals']): void {
  const isTriple = (x: unknown): boolean => Array.isArray(x) && x.length === 3 && x.every(isNumber);
  if (!Number.isInteger(goals.n) || goals.n < 0) goals.n = 0;
  if (!isTriple(goals.p)) goals.p = [0, 0, 0];
  if (!isTriple(goals.d)) goals.d = [0, 0, 0];
  if (!Array.isArray(goals.got)) goals.got = [];
}

function fixGame(game: GameProgress): void {
  Object.assign(game, shaped(game, freshGame()));
  if (!('k' in game)) return;
  if (!isRecord(game.k)) {
    delete game.k;
    return;
  }
  for (const [key, record] of Object.entries(game.k)) {
    if (!isRecord(record) || !isNumber(record.best)) delete game.k[key];
  }
}

function storedWeek(stored: WeekRecord | null): WeekRecord | null {
  if (!Array.isArray(stored?.d)) return null;
  const week = shaped(stored, freshWeek(''));
  if (!/^\d{4}-\d\d-\d\d$/.test(week.w) || Number.isNaN(Date.parse(week.w))) return null;
  return { ...week, s: Math.min(3, week.s), lv: week.lv.filter(isText) };
}

const SPEEDS: readonly unknown[] = [1, 0.85, 0.7];

/** Keeps only known options with proper values; the games page fills in what is missing. */
export function g3ComfortFix(c: Comfort): Comfort {
  const stored = c as unknown as Stored;
  const isVolume = (x: unknown): boolean => isNumber(x) && x >= 0 && x <= 1;
  for (const [key, value] of Object.entries(stored)) {
    const isKept = key === 'speed' || (key === 'vol' ? isRecord(value) : isSwitch(key) && typeof value === 'boolean');
    if (!isKept) delete stored[key];
  }
  if (!SPEEDS.includes(c.speed)) c.speed = 1;
  c.assist ??= true;
  if (c.vol) {
    const volumes = c.vol as Stored;
    for (const [key, value] of Object.entries(volumes)) {
      if (!['music', 'sfx', 'voice'].includes(key) || !isVolume(value)) delete volumes[key];
    }
  }
  return c;
}

/**
 * Builds or repairs the games record after a load and opens the games due. A child with earlier lessons whose record
 * is new begins with four open games in each world.
 */
export function g3Ensure(state: ChildState): void {
  const days = state.rw3?.days ?? 0;
  let min = 0;
  if (g3Valid(state.g3)) g3Fix(state.g3);
  else {
    state.g3 = g3Default();
    if (state.stars > 0 || Object.keys(state.album ?? {}).length || days > 0) min = 4;
  }
  g3SyncOpen(state.g3, days, min);
}

/** The child's games record; a fresh one when none is valid. */
export function g3Of(state: ChildState): G3State {
  if (!g3Valid(state.g3)) state.g3 = g3Default();
  return state.g3;
}

// ---------------------------------------------------------------- one game, one day

/** What the child reached in a game; created on first use. */
export function g3Game(g: G3State, id: string): GameProgress {
  const known = g.games[id];
  const game: Partial<GameProgress> = isRecord(known) ? known : freshGame();
  // Records of older versions know neither the master mode nor the trials.
  if (!game.mM) Object.assign(game, { mM: [0, 0, 0, 0], bM: 0, bmM: 0, t: {} });
  g.games[id] = game as GameProgress;
  return g.games[id]!;
}

/** The counters of a date; a new date starts them afresh. */
export function g3Day(g: G3State, date: string): DayCounters {
  if (g.day?.d !== date) g.day = freshDay(date);
  return g.day;
}

// ---------------------------------------------------------------- catalogue

export const WORLDS: readonly World[] = ['football', 'rivodezod'];

export function g3WorldOf(id: string): World {
  return id.startsWith('sh-') ? 'rivodezod' : 'football';
}

export function g3Title(id: string): string {
  return G3_CATALOG[g3WorldOf(id)].find((game) => game.id === id)?.t ?? id;
}

/** How many games a world has open after so many lesson days. */
export function g3OpenCount(days: number): number {
  const n = Math.trunc(days) || 0;
  if (n < 1) return 0;
  if (n < 5) return 3;
  return n < 10 ? 4 : 5 + Math.floor((n - 10) / 10);
}

/** Opens the games due in each world and returns them. Games never close. */
export function g3SyncOpen(g: G3State, days: number, min = 0): string[] {
  const wanted = Math.max(g3OpenCount(days), Math.trunc(min) || 0);
  const opened: string[] = [];
  for (const world of WORLDS) {
    const open = g.open[world];
    for (const { id } of G3_CATALOG[world]) {
      if (open.length >= wanted) break;
      if (open.includes(id)) continue;
      open.push(id);
      opened.push(id);
    }
  }
  return opened;
}

/** The theme the games take from a story; all parts of a story share it. */
export function g3StoryTheme(id: string | null | undefined): string {
  return G3_THEMES.get((id ?? '').replace(/-(p\d+|bonus)$/, '')) ?? '';
}
