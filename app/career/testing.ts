// Careers at chosen moments, lived through the real rules, for pictures and tests.

import type { Rw3 } from '../../shared/child-state';
import { addDays } from '../../shared/dates';
import { rng } from '../../shared/rng';
import { RW3_SHOP } from '../rules/careers/catalogue';
import { rw3Lesson } from '../rules/careers/lesson';
import { rw3Default, rw3SyncLineup } from '../rules/careers/record';
import { RW3_ARTISTS, RW3_DECK } from '../rules/careers/tables';
import { rw3Choose } from '../rules/careers/transfer';

/** One retelling a day until the moment asked for; every window is closed with its first offer. */
function liveUntil(moment: (rw: Rw3) => boolean, stars: readonly number[] = [3, 2, 3, 3, 1, 3]): Rw3 {
  const rw = rw3Default();
  const luck = rng(7);
  let date = '2025-09-01';
  for (let day = 0; !moment(rw); day++, date = addDays(date, 1)) {
    if (rw.window) rw3Choose(rw, rw.window.offers[0] ?? null, { date });
    const won = stars[day % stars.length]!;
    const told = [0, 3, 6, 8][won]!;
    rw3Lesson(rw, { stars: won, told, total: 8, kind: 'retell' }, { date, world: 'football', rng: luck, preCoins: 0 });
  }
  rw.sc = 1;
  // The season's ceremony is over: the window comes next.
  if (rw.window) rw.seen.final = rw.season.n;
  return rw;
}

const playing = (step: number, tours: number) => (rw: Rw3) => rw.step === step && rw.season.tour === tours;
const offered = (next: number | null, step: number) => (rw: Rw3) => rw.step === step && rw.window?.next === next;

/** Everything that can be owned, at its best. */
function fullest(): Rw3 {
  const rw = liveUntil(playing(11, 6));
  for (const { name } of RW3_DECK) rw.cards[name] = 3;
  for (const { id } of RW3_ARTISTS) rw.cards[id] = 3;
  rw3SyncLineup(rw);
  const goods = Object.values(RW3_SHOP)
    .flat()
    .filter(({ cat }) => cat !== 'pick');
  rw.shop = Object.fromEntries(goods.map(({ id }) => [id, 1]));
  rw.cel = { football: 'f-cel-own', rivodezod: 's-cel-own' };
  rw.dream = {
    football: { name: 'Стадион «Двор чемпионов»', color: '#1d5fb8', chant: 'Вперёд, команда, мы с тобой!' },
    rivodezod: { name: 'Площадка «Мечта»', color: '#3fd3a6', chant: 'Каждый день — премьера!' },
  };
  rw.num = 11;
  rw.look = '#FF5CA9';
  rw.coins = 12_480;
  rw.cup = 3;
  return rw;
}

/** By name; prepared devices carry them as "career-NAME". */
export const CAREERS = {
  /** Nothing yet. */
  first: (): Rw3 => ({ ...rw3Default(), sc: 1 }),
  /** After a draw in the first tour. The bots' results of the second are fixed: a win always passes the same club. */
  climbing: (): Rw3 => liveUntil(playing(0, 1), [1]),
  /** The third season on the road: some cards, a medal, coins for a purchase. */
  middle: (): Rw3 => {
    const rw = liveUntil(playing(3, 4));
    rw.lineup.forEach((id, i) => {
      rw.cards[id] = [3, 2, 2, 1, 1][i % 5]!;
    });
    rw3SyncLineup(rw);
    return { ...rw, shop: { 'f-ball': 1, 's-cape': 1 } };
  },
  fullest,
  /** The app was closed after the season's last match, before its ceremony. */
  champion: (): Rw3 => ({ ...liveUntil(offered(2, 1), [3]), seen: {} }),
  /** One match before the season's final. */
  nineTours: (): Rw3 => liveUntil(playing(1, 9)),
  /** Windows: three offers; the call to the national team; the top award. */
  offers: (): Rw3 => liveUntil(offered(2, 1), [3]),
  call: (): Rw3 => liveUntil(offered(6, 5), [3]),
  award: (): Rw3 => liveUntil(offered(11, 10), [3]),
  /** Renewals: short of points, and on the last step. */
  renewal: (): Rw3 => liveUntil(offered(null, 1), [1, 1, 1, 2]),
  legend: (): Rw3 => liveUntil(offered(null, 11), [3]),
} as const;
