// The season final, the transfer window it opens, and the choice that starts the next season.

import type { PerWorld, Rw3, TransferWindow, Trophy, World } from '../../../shared/child-state';
import type { LessonResult } from './lesson';
import { rw3Form, rw3NewSeason, rw3SyncLineup, rw3Trophy } from './record';
import { type Offer, RW3, RW3_ARTISTS, RW3_DECK, RW3_PARTNERS, RW3_PARTNERS_SH, RW3_STEPS } from './tables';

export interface ChoiceResult {
  /** The child stays at the same step. */
  stay: boolean;
  /** The step after the choice. */
  step: number;
  /** New cards of each world. */
  cards: PerWorld<string[]>;
  /** The trophy of a call. */
  trophy: Trophy | null;
}

/** After tour 10: trophies for the season, then offers when the points reach the next step, else a renewal. */
export function rw3SeasonFinal(rw: Rw3, ctx: { date: string }, result: Pick<LessonResult, 'trophies'>): void {
  const { season } = rw;
  const medal = ([null, 'champ', 'silver', 'bronze'] as const)[season.rank];
  const kinds = [
    medal,
    season.goals >= RW3.TOP_SCORER && 'bomb',
    !medal && season.start - season.rank >= RW3.BREAKTHROUGH && 'rise',
    medal === 'champ' && rw.step === RW3.LADDER.length - 1 && 'ball',
  ] as const;
  for (const kind of kinds) if (kind) result.trophies.push(rw3Trophy(rw, kind, ctx));

  season.endedAt = ctx.date;
  const form = Math.round(rw3Form(rw) * 10) / 10;
  const next = rw.step + 1;
  const needed = RW3.LADDER[next];
  if (needed === undefined || rw.pts < needed) {
    rw.window = { next: null, offers: [], form };
    return;
  }
  const all = RW3_STEPS.football[next]!.offers.map((_, i) => i);
  const star = form >= RW3.FORM_STRONG || all.length < 3;
  rw.window = { next, offers: star ? all : all.slice(1), form };
}

/** Carries out the child's choice: `idx` is an open offer, or null to stay. Returns null when no window is open. */
export function rw3Choose(rw: Rw3, idx: number | null, ctx: { date: string }): ChoiceResult | null {
  const market = rw.window;
  if (!market) return null;
  const result: ChoiceResult = { stay: true, step: rw.step, cards: { football: [], rivodezod: [] }, trophy: null };
  rw.coins += RW3.SIGNING;

  if (idx !== null && market.next !== null && market.offers.includes(idx)) {
    result.stay = false;
    result.step = rw.step = market.next;
    const club = offerOf('football', rw.step, idx);
    const venue = offerOf('rivodezod', rw.step, idx);
    if (club && !club.keep) rw.pick.football = club.n;
    if (venue && !venue.keep) rw.pick.rivodezod = venue.n;
    if (club?.trophy) result.trophy = rw3Trophy(rw, club.trophy, ctx);
    result.cards = rw3GiveCards(rw, idx, rw.step, cardsOf(market));
  }

  rw.window = null;
  rw.ritual = null;
  rw.season = rw3NewSeason(rw.season.n + 1, rw.step, rw.pts);
  return result;
}

function offerOf(world: World, step: number, idx: number): Offer | undefined {
  return RW3_STEPS[world][step]?.offers[idx];
}

/** How many cards a move brings in each world. */
const cardsOf = (market: TransferWindow): number => Math.max(2, market.offers.length);

// Cards come in a fixed order, never by chance: those who belong to the club or venue first.
const LATEST_FIRST: readonly string[] = RW3_DECK.map((card) => card.name).reverse();
const CATALOGUE: readonly string[] = RW3_ARTISTS.map((artist) => artist.id);

/** Cards that belong to a club or venue. */
export function partnersOf(world: World, name: string): readonly string[] {
  return (world === 'rivodezod' ? RW3_PARTNERS_SH : RW3_PARTNERS)[name] ?? [];
}

/** Gives up to `n` new cards in each world for an offer. */
export function rw3GiveCards(rw: Rw3, idx: number, step: number, n: number): PerWorld<string[]> {
  const give = (world: World, rest: readonly string[]): string[] => {
    const ids = notOwned(rw, [...partnersOf(world, offerOf(world, step, idx)?.n ?? ''), ...rest]).slice(0, n);
    for (const id of ids) rw.cards[id] = 1;
    return ids;
  };
  const given = { football: give('football', LATEST_FIRST), rivodezod: give('rivodezod', CATALOGUE) };
  rw3SyncLineup(rw);
  return given;
}

/** People of a club or venue whose cards the child will get by choosing it while the window is open. */
export function partnersToCome(rw: Rw3, world: World, name: string): string[] {
  return rw.window ? notOwned(rw, partnersOf(world, name)).slice(0, cardsOf(rw.window)) : [];
}

/** The next three cards on offer in a world: the shop sells them, a finished set of goals gives the first. */
export function rw3PickOffers(rw: Rw3, world: World): string[] {
  const pool = world === 'rivodezod' ? CATALOGUE : [...partnersOf(world, rw.pick.football), ...LATEST_FIRST];
  return notOwned(rw, pool).slice(0, 3);
}

/** No card of a world is left to get or to raise. */
export const allGold = (rw: Rw3, world: World): boolean =>
  (world === 'rivodezod' ? CATALOGUE : LATEST_FIRST).every((id) => rw.cards[id] === 3);

function notOwned(rw: Rw3, pool: readonly string[]): string[] {
  return [...new Set(pool)].filter((id) => !rw.cards[id]);
}
