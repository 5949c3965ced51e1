import { expect, test } from 'vitest';
import type { Rw3 } from '../../../shared/child-state';
import { copyOf } from '../../../shared/values';
import { rw3KnownClub, rw3Migrate, rw3SceneMap, rw3SceneMigrate, sceneMigrateEvents } from './migrate';
import { rw3Default } from './record';
import { RW3_ARTISTS, RW3_DECK, RW3_RPL, RW3_STARTER, RW3_STEPS, YARD_TEAM } from './tables';

const artist = (place: number) => RW3_ARTISTS[place - 1]!;

test.each([
  [
    { transfers: 3, match: 5, stars: 40 },
    { step: 5, pts: 1800 + 15 * 31, coins: 40, days: 31 },
  ],
  [
    { transfers: 9, match: 0, stars: -3 },
    { step: 9, pts: 4800 + 15 * 54, coins: 0, days: 54 },
  ],
  [{}, { step: 0, pts: 0, coins: 0, days: 0 }],
])('an older career %o goes on as %o', (old, expected) => {
  const before = copyOf(old);
  const rw = rw3Migrate(old);
  expect(rw).toMatchObject({ ...expected, season: { n: 1, step: expected.step, pts0: expected.pts } });
  expect(rw.pick.rivodezod).toBe(RW3_STEPS.rivodezod[expected.step]!.home);
  expect([old, rw3Migrate(old)]).toEqual([before, rw]);
});

test('old cards and the last known club come over', () => {
  const owned = [RW3_DECK[0]!, { name: 'Давний Друг', role: '', num: '', rar: '' } as const];
  const clubHistory = [
    { club: RW3_RPL[4]!, d: '' },
    { club: 'Монтэтуаль', d: '' },
    { club: 'Никакой', d: '' },
  ];
  const leagues = [YARD_TEAM];
  const rw = rw3Migrate({ transfers: 2, owned, clubHistory, leagues });
  expect(rw.pick.football).toBe('Монт-Этуаль');
  expect(rw.cards).toEqual({
    [RW3_DECK[0]!.name]: 1,
    'Давний Друг': 1,
    ...Object.fromEntries(RW3_STARTER.rivodezod.map((id) => [id, 1])),
  });
  expect(rw3Migrate({ transfers: 3, leagues }).pick.football).toBe(RW3_STEPS.football[5]!.home);
  expect(rw3KnownClub(RW3_STEPS.football[6]!.offers[0]!.n)).toBeNull();
});

test('older stage cards become artists, and a second run changes nothing', () => {
  const old: Rw3 = rw3Default();
  old.cards = { [RW3_DECK[0]!.name]: 2, 'sh-melodiya': 3, 'sh-briz': 2, 'sh-bant': 1, 'sh-mikrofonchik': 2 };
  old.lineup = [RW3_DECK[0]!.name, 'sh-briz', 'sh-melodiya', 'sh-bant'];
  old.dream = { rivodezod: { name: 'Зал «Vivezi-шоу»', color: '#fff', chant: '' } };
  const rw = rw3SceneMigrate(old);
  expect(rw.cards).toEqual({ [RW3_DECK[0]!.name]: 2, [artist(4).id]: 3, [artist(1).id]: 1, [artist(10).id]: 2 });
  expect(rw.lineup).toEqual([RW3_DECK[0]!.name, artist(4).id, artist(10).id, artist(1).id]);
  expect(rw.dream!.rivodezod!.name).toBe('Зал «Овация»');
  const once = copyOf(rw);
  expect(rw3SceneMigrate(rw)).toEqual(once);
  expect(rw3SceneMap().size).toBe(39);
  expect(rw3SceneMap().get('sh-vesna')).toBe(artist(32).id);
});

test('the feed gets the new wordings once', () => {
  const texts = [
    ['Vivezi подрос! Теперь он — Doreduv!', 'Твоя сцена выросла: Концертный зал!'],
    ['Покупка в лавке: Бантик', `Покупка в лавке: ${artist(1).n}`],
    ['История артиста · Мелодия', `История артиста · ${artist(4).n}`],
    ['Покупка в лавке: Студия «Нотка»', 'Покупка в лавке: Студия «Нотка»'],
    ['Урок · три сердечка', 'Урок · три звезды'],
  ];
  const events = texts.map(([t]) => ({ t: t!, v: '', d: '01.09' }));
  for (let run = 0; run < 2; run++) {
    expect(sceneMigrateEvents(events).map((event) => event.t)).toEqual(texts.map(([, t]) => t));
  }
});
