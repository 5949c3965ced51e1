// What is built and read from one rewards record: a new career, the lineup, the form, trophies, opponents.

import type { Rw3, Season, TableRow, Trophy, TrophyKind, World } from '../../../shared/child-state';
import { RW3_COUNTRY } from '../../../shared/clubs';
import {
  type Country,
  RW3,
  RW3_ACAD,
  RW3_DECK,
  RW3_LEAGUES,
  RW3_RPL,
  RW3_SH_BOTS,
  RW3_STARTER,
  RW3_STEPS,
  RW3_YARD,
} from './tables';

const WORLDS: readonly World[] = ['football', 'rivodezod'];

export function rw3Default(): Rw3 {
  const rw: Rw3 = {
    v: 1,
    pts: 0,
    coins: 0,
    step: 0,
    pick: { football: RW3_STEPS.football[0]!.home, rivodezod: RW3_STEPS.rivodezod[0]!.home },
    season: rw3NewSeason(1, 0, 0),
    cup: 0,
    trophies: [],
    cards: {},
    lineup: [],
    days: 0,
    lastDay: '',
    dayLessons: 0,
    dayCoins: 0,
    form: [],
    gAll: 0,
    window: null,
    ritual: null,
    last: null,
    seen: {},
  };
  rw3Starter(rw);
  return rw;
}

// ---------------------------------------------------------------- season

export function rw3Row(id: string, pts: number): TableRow {
  return { id, w: 0, d: 0, l: 0, f: 0, a: 0, pts };
}

/** The strongest bots begin with a point. The very first gets one more for every two career steps. */
export function rw3NewSeason(n: number, step: number, pts = 0): Season {
  const table = [rw3Row('me', 0)];
  for (let k = 1; k <= RW3.BOT_STRENGTH.length; k++) {
    const start = k === 1 ? 1 + Math.floor(step / 2) : k <= RW3.HEAD_START ? 1 : 0;
    table.push(rw3Row(`b${k}`, start));
  }
  // The child stands right behind the head start and before every bot level with it.
  const place = RW3.HEAD_START + 1;
  return { n, step, tour: 0, table, start: place, rank: place, goals: 0, wins: 0, pts0: pts, endedAt: null };
}

export function rw3BotNames(world: World, step: number, pick: string): string[] {
  if (world === 'rivodezod') return RW3_SH_BOTS.map(([name]) => name);
  const lists = {
    yard: RW3_YARD,
    acad: RW3_ACAD,
    rpl: RW3_RPL,
    country: RW3_LEAGUES[countryOf(pick)].clubs,
  };
  const clubs = lists[RW3_STEPS.football[step]?.bots ?? 'yard'];
  return clubs.filter((club) => club !== pick).slice(0, RW3.BOT_STRENGTH.length);
}

/** The league of the child's football club. */
export function rw3Country(rw: Rw3): Country {
  return countryOf(rw.pick.football);
}

export function countryOf(club: string): Country {
  return RW3_COUNTRY[club] ?? 'eng';
}

/** The cup played for at the child's step, and the rounds it takes. */
export function cupAtStake({ step }: Rw3): { kind: 'cup' | 'ucl'; rounds: number } {
  return step >= RW3.UCL_FROM ? { kind: 'ucl', rounds: RW3.UCL_ROUNDS } : { kind: 'cup', rounds: RW3.CUP_ROUNDS };
}

// ---------------------------------------------------------------- cards

export function rw3WorldOf(id: string): World {
  return id.startsWith('st-') || id.startsWith('sh-') ? 'rivodezod' : 'football';
}

const RARITY: Readonly<Record<string, number>> = { Легенда: 3, Редкая: 2, Обычная: 1 };
const rarities = new Map(RW3_DECK.map((card) => [card.name, RARITY[card.rar] ?? 0]));

/** 3 for a legend, 2 rare, 1 common, 0 for a card outside the football deck. */
export function rw3Rarity(id: string): number {
  return rarities.get(id) ?? 0;
}

/** Gives a world without cards its first three. */
export function rw3Starter(rw: Rw3): void {
  for (const world of WORLDS) {
    if (ownedCards(rw, world).length) continue;
    for (const id of RW3_STARTER[world]) rw.cards[id] = 1;
  }
  rw3SyncLineup(rw);
}

/** Owned cards of a world, in the order in which they came. */
export function ownedCards(rw: Rw3, world: World): string[] {
  return Object.keys(rw.cards).filter((id) => rw.cards[id]! >= 1 && rw3WorldOf(id) === world);
}

const russian = new Intl.Collator('ru');

/** Puts the best cards of each world into the lineup; every change of `cards` is followed by it. */
export function rw3SyncLineup(rw: Rw3): void {
  const level = (id: string): number => rw.cards[id] ?? 0;
  rw.lineup = WORLDS.flatMap((world) =>
    ownedCards(rw, world)
      .sort((a, b) => level(b) - level(a) || rw3Rarity(b) - rw3Rarity(a) || russian.compare(a, b))
      .slice(0, RW3.SLOTS),
  );
}

/** The lineup of a world, best card first: the captain. */
export function rw3Lineup(rw: Rw3, world: World): string[] {
  return rw.lineup.filter((id) => rw.cards[id]! >= 1 && rw3WorldOf(id) === world);
}

/** Points the lineup adds to every counted lesson, 0 to 10. */
export function rw3TeamBonus(rw: Rw3, world: World): number {
  return rw3Lineup(rw, world).reduce((sum, id) => sum + (RW3.CARD_BONUS[rw.cards[id]!] ?? 0), 0);
}

// ---------------------------------------------------------------- numbers

/** Rounds points and goals: a half goes to the even neighbour. */
export function rw3Round(x: number): number {
  const whole = Math.floor(x);
  if (Math.abs(x - whole - 0.5) < 1e-9) return whole % 2 ? whole + 1 : whole;
  return Math.round(x);
}

/** Average stars of the last lessons, 0 without any. */
export function rw3Form(rw: Rw3): number {
  return rw.form.length ? rw.form.reduce((sum, stars) => sum + stars, 0) / rw.form.length : 0;
}

/** A YYYY-MM-DD date as DD.MM. */
export function rw3Date(ctx: { date: string }): string {
  const [, month, day] = ctx.date.split('-');
  return `${day}.${month}`;
}

export function rw3Trophy(rw: Rw3, k: TrophyKind, ctx: { date: string }): Trophy {
  const trophy = { k, step: rw.step, s: rw.season.n, d: rw3Date(ctx), c: rw.pick.football };
  rw.trophies.push(trophy);
  return trophy;
}
