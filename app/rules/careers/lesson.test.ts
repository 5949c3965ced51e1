import { describe, expect, test } from 'vitest';
import type { ChildState } from '../../../shared/child-state';
import { copyOf } from '../../../shared/values';
import { type Claim, claimLesson, freshAttempt } from './claim';
import { type LessonInput, rw3Lesson, rw3NextNeed } from './lesson';
import { rw3Default, rw3Form, rw3NewSeason, rw3Round, rw3SyncLineup, rw3TeamBonus } from './record';
import { type MatchResult, rw3Opponent, rw3PlayTour } from './season';
import { RW3_DECK, RW3_STEPS } from './tables';
import { rw3Choose, rw3PickOffers, rw3SeasonFinal } from './transfer';

const date = '2025-10-06';
const ctx = { date, world: 'football', rng: () => 0.5, preCoins: 0 } as const;
const kinds = (list: { k: string }[]): string[] => list.map((trophy) => trophy.k);

describe('a lesson', () => {
  test.each<[string, LessonInput, number, number, number]>([
    ['the reading day counts by stars', { stars: 2, told: 0, total: 0, kind: 'read' }, 3, 19, 4],
    ['a story of 10 facts', { stars: 2, told: 5, total: 10, kind: 'retell' }, 4, 21, 4],
    ['halves go to the even number', { stars: 2, told: 5, total: 16, kind: 'retell' }, 2, 18, 4],
    ['a long story always scores', { stars: 1, told: 0, total: 12, kind: 'retell' }, 1, 10, 3],
    ['a short one need not', { stars: 1, told: 0, total: 6, kind: 'retell' }, 0, 10, 3],
    ['everything told', { stars: 3, told: 9, total: 8, kind: 'retell' }, 8, 32, 5],
  ])('%s', (_, input, goals, points, coins) => {
    const out = rw3Lesson(rw3Default(), input, ctx)!;
    expect([out.goals, out.p?.total, out.coins]).toEqual([goals, points, coins]);
  });

  test('the third of a day brings coins and form only, within the cap shared with the games', () => {
    const rw = rw3Default();
    const lesson = () => rw3Lesson(rw, { stars: 3, told: 4, total: 4, kind: 'retell' }, { ...ctx, preCoins: 9 })!;
    const outs = [lesson(), lesson(), lesson()];
    expect(outs.map((out) => [out.counted, !!out.tour, out.coins])).toEqual([
      [true, true, 5],
      [true, false, 5],
      [false, false, 1],
    ]);
    expect([rw.days, rw.form, rw.season.tour]).toEqual([1, [3, 3, 3], 1]);
  });

  test('cup rounds add up over the seasons', () => {
    const rw = rw3Default();
    const cups: (string | undefined)[] = [];
    for (let day = 1; day <= 20; day++) {
      const stars = day === 6 ? 1 : 2;
      const out = rw3Lesson(rw, { stars, told: 3, total: 5, kind: 'retell' }, { ...ctx, date: `2025-10-${day + 10}` })!;
      if (out.cup) cups.push(out.cup);
      rw3Choose(rw, null, ctx);
    }
    expect(cups).toEqual(['round', 'replay', 'round', 'won', 'round', 'round']);
    expect(rw.cup).toBe(2);
  });

  test('the hint names the facts that were missing for one more star', () => {
    const cases: [number, number, number][] = [
      [1, 1, 5],
      [2, 1, 10],
      [2, 3, 4],
      [2, 4, 4],
      [3, 5, 5],
      [1, 0, 0],
    ];
    expect(cases.map((args) => rw3NextNeed(...args))).toEqual([1, 7, 1, 0, 0, 0]);
  });
});

describe('a second half', () => {
  const claim = (
    state: ChildState,
    lesson: Claim,
    stars: number,
    told: number,
    again: boolean,
    luck: number,
    on = date,
  ) => {
    lesson.best = { ...freshAttempt(), stars, told, total: 8 };
    return claimLesson(state, lesson, again, { date: on, rng: () => luck, preCoins: 0 });
  };
  const told = (): Claim => ({ kind: 'retell', best: freshAttempt(), min: 0, album: null, undo: null, out: null });
  const child = (): ChildState =>
    ({ rw3: rw3Default(), events: [{ t: 'урок', v: '+5', d: '06.10' }], world: 'football' }) as unknown as ChildState;

  test('replaces the first one completely and keeps the other matches', () => {
    const state = child();
    state.rw3!.season.tour = 4;
    const once = copyOf(state);
    const claimed = told();

    const first = claim(state, claimed, 2, 4, false, 0.9)!;
    const second = claim(state, claimed, 3, 8, true, 0.1)!;
    const third = claim(state, claimed, 3, 8, true, 0.99)!;
    expect([second.delta, second.dGoals]).toEqual([11, 4]);
    expect(second.tour!.bots.slice(1).length).toBe(7);
    expect(third.tour).toEqual(second.tour);
    expect([state.rw3!.days, state.rw3!.dayLessons, state.rw3!.coins, state.rw3!.season.tour]).toEqual([1, 1, 5, 5]);

    // One lesson with the best attempt and the same random numbers gives the same career.
    const bots = first.tour!.bots;
    rw3Lesson(once.rw3!, { stars: 3, told: 8, total: 8, kind: 'retell' }, { ...ctx, rng: () => 0.1, bots });
    expect(state.rw3).toEqual(once.rw3);
  });

  test('past midnight leaves the new day its own tour', () => {
    const state = child();
    const claimed = told();
    claim(state, claimed, 2, 4, false, 0.5);
    claim(state, claimed, 3, 8, true, 0.5, '2025-10-07');
    expect(claim(state, told(), 2, 4, false, 0.5, '2025-10-07')!.tour!.n).toBe(2);
    expect(state.rw3!.days).toBe(2);
  });

  test('without stars changes nothing', () => {
    const state = child();
    const claimed = told();
    claim(state, claimed, 2, 4, false, 0.5);
    const before = copyOf(state.rw3);
    expect(claim(state, claimed, 0, 0, true, 0.5)).toBeNull();
    expect(state.rw3).toEqual(before);
  });
});

describe('a tour', () => {
  test('the favourites win the first two, the child meets the weakest first', () => {
    const season = rw3NewSeason(1, 0);
    expect([season.rank, rw3Opponent(season)]).toEqual([8, 'b15']);
    const out = rw3PlayTour(season, 2, 3, () => 0);
    expect(out.results[0]).toEqual([0, 15, 3, 2]);
    expect(out.results[1]).toEqual([1, 14, 2, 0]);
    expect(out.results[7]).toEqual([7, 8, 2, 0]);
  });

  test('a kept postponed match stays postponed', () => {
    const season = { ...rw3NewSeason(1, 0), tour: 4 };
    const bots: MatchResult[] = Array.from({ length: 8 }, () => null);
    expect(rw3PlayTour(season, 3, 5, () => 0.5, bots).results.slice(1)).toEqual(bots.slice(1));
  });

  test('a bot from below never passes the child', () => {
    const season = rw3NewSeason(1, 0);
    // The child is first by one goal; everybody else is level right behind.
    for (const row of season.table) Object.assign(row, { pts: 9, f: row.id === 'me' ? 1 : 0 });
    Object.assign(season, { tour: 5, rank: 1 });
    const out = rw3PlayTour(season, 1, 0, () => 0.01);
    expect(season.rank).toBe(1);
    expect(out.results.slice(1).every((result) => result === null || result[2] === result[3])).toBe(true);
  });
});

describe('the season final', () => {
  const final = (change: { rank: number; goals?: number; step?: number; pts?: number; form?: number[] }) => {
    const { rank, goals = 0, ...rest } = change;
    const rw = Object.assign(rw3Default(), rest);
    Object.assign(rw.season, { rank, goals, tour: 10 });
    const trophies: { k: string }[] = [];
    rw3SeasonFinal(rw, ctx, { trophies: trophies as never });
    return { rw, won: kinds(trophies) };
  };

  test.each([
    [{ rank: 1, goals: 52, step: 11 }, ['champ', 'bomb', 'ball']],
    [{ rank: 2, goals: 50 }, ['silver', 'bomb']],
    [{ rank: 5 }, ['rise']],
    [{ rank: 6, goals: 49 }, []],
  ])('%o brings %o', (change, won) => {
    expect(final(change).won).toEqual(won);
  });

  const strong = [3, 3, 3, 2, 2, 2, 2, 2, 2, 2];
  const fair = [3, 3, 2, 2, 2, 2, 2, 2, 2, 2];
  test.each([
    [{ rank: 9, pts: 149, form: strong }, null, []],
    [{ rank: 9, pts: 5000, form: strong }, 1, [0, 1, 2]],
    [{ rank: 9, pts: 150, form: fair }, 1, [1, 2]],
    [{ rank: 9, pts: 150, form: [3, 2, 2, 2] }, 1, [0, 1, 2]],
    [{ rank: 9, step: 5, pts: 2400, form: fair }, 6, [0]],
    [{ rank: 9, step: 8, pts: 4800, form: fair }, 9, [0, 1]],
    [{ rank: 9, step: 11, pts: 9999, form: strong }, null, []],
  ])('%o leads to step %o with offers %o', (change, next, offers) => {
    expect(final(change).rw.window).toMatchObject({ next, offers });
  });

  test('a call keeps club and venue and brings its trophy and partners', () => {
    const { rw } = final({ rank: 9, step: 5, pts: 2400 });
    const pick = { ...rw.pick };
    const choice = rw3Choose(rw, 0, ctx)!;
    expect([rw.pick, rw.step, rw.coins, rw.season.n]).toEqual([pick, 6, 20, 2]);
    expect(choice.trophy).toMatchObject({ k: 'call', step: 6, s: 1 });
    expect(choice.cards.football).toEqual([RW3_DECK[0]!.name, RW3_DECK[4]!.name]);
    expect(rw3Choose(rw, 0, ctx)).toBeNull();
  });

  test('a move takes both worlds to the same offer', () => {
    const { rw } = final({ rank: 9, pts: 150, form: [3] });
    const choice = rw3Choose(rw, 1, ctx)!;
    const names = [RW3_STEPS.football, RW3_STEPS.rivodezod].map((steps) => steps[1]!.offers[1]!.n);
    expect([rw.pick.football, rw.pick.rivodezod]).toEqual(names);
    expect([choice.cards.football.length, choice.cards.rivodezod.length]).toEqual([3, 3]);
    expect(rw3PickOffers(rw, 'football').some((id) => rw.cards[id])).toBe(false);
  });
});

test('the lineup holds the best five cards, its bonus at most ten points', () => {
  const rw = rw3Default();
  for (const card of RW3_DECK.slice(0, 6)) rw.cards[card.name] = 3;
  rw3SyncLineup(rw);
  expect(rw.lineup.slice(0, 5)).toEqual(
    RW3_DECK.slice(0, 6)
      .map((card) => card.name)
      .sort((a, b) => a.localeCompare(b, 'ru'))
      .slice(0, 5),
  );
  expect([rw3TeamBonus(rw, 'football'), rw3TeamBonus(rw, 'rivodezod')]).toEqual([10, 0]);
  delete rw.cards[rw.lineup[0]!];
  expect(rw3TeamBonus(rw, 'football')).toBe(8);
});

test('points and goals round halves to the even number', () => {
  expect([0.5, 1.5, 2.5, 3.5, 2.4, 2.6, 5].map(rw3Round)).toEqual([0, 2, 2, 4, 2, 3, 5]);
  expect(rw3Form(rw3Default())).toBe(0);
});
