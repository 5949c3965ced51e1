import { expect, test } from 'vitest';
import { RW3_COUNTRY } from '../../../shared/clubs';
import { rw3KnownClub, rw3SceneMap } from './migrate';
import * as T from './tables';

test('ladder, partners, starters, migration and colours name the same clubs and people', () => {
  const { football, rivodezod } = T.RW3_STEPS;
  const strangers = (names: Iterable<string>, known: readonly string[]) => [...names].filter((n) => !known.includes(n));
  const offered = (steps: readonly T.Step[]) => steps.flatMap(({ offers }) => offers.map(({ n }) => n));

  // A choice counts in both worlds, so their offers must match one by one.
  const shape = (steps: readonly T.Step[]) =>
    steps.map(({ offers }) => offers.map(({ star, keep, trophy }) => [star, keep, trophy]));
  expect(shape(rivodezod)).toEqual(shape(football));
  expect(football.map(({ offers }) => offers.length)).toEqual([0, 3, 3, 3, 3, 3, 1, 3, 3, 2, 2, 1]);

  const clubs = [...offered(football), ...football.map(({ home }) => home), ...Object.keys(T.RW3_PARTNERS)];
  expect(strangers(clubs, Object.keys(T.RW3_COLORS))).toEqual([]);
  expect(strangers(Object.keys(T.RW3_PARTNERS_SH), offered(rivodezod))).toEqual([]);
  expect(offered(football.slice(7, 11)).sort()).toEqual(Object.keys(RW3_COUNTRY).sort());
  for (const [club, country] of Object.entries(RW3_COUNTRY)) expect(T.RW3_LEAGUES[country].clubs).toContain(club);

  const starters = T.RW3_STARTER.football.map((id) => T.RW3_DECK.find(({ name }) => name === id)!);
  expect(starters.map(({ role, rar }) => `${role} ${rar}`)).toEqual([
    'Вратарь Обычная',
    'Полузащитник Обычная',
    'Нападающий Обычная',
  ]);
  const artists = T.RW3_ARTISTS.map(({ id }) => id);
  expect(strangers(artists, [...rw3SceneMap().values()])).toEqual([]);
  expect(Object.keys(T.RW3_ALIAS).map(rw3KnownClub)).toEqual([football[9]!.home]);
});
