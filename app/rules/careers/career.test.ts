import { expect, test } from 'vitest';
import type { Rw3 } from '../../../shared/child-state';
import { addDays } from '../../../shared/dates';
import { rng } from '../../../shared/rng';
import { g3Apply } from '../rounds/award';
import { g3LessonCredit, g3PreCoins, g3Spend, g3TakeLesson } from '../rounds/budget';
import { g3Default } from '../rounds/record';
import { type LessonResult, rw3Lesson } from './lesson';
import { rw3BotNames, rw3Default, rw3Lineup, rw3WorldOf } from './record';
import { type Random, rw3RankOf } from './season';
import { RW3, RW3_ARTISTS, RW3_DECK } from './tables';
import { rw3Choose } from './transfer';

const CARDS = new Set([...RW3_DECK.map((card) => card.name), ...RW3_ARTISTS.map((artist) => artist.id)]);

/** A child who comes every day, up to twice, and plays every round, until a season on the last step is over. */
function liveCareer(luck: Random): { rw: Rw3; days: number; wrong: string[] } {
  const wrong: string[] = [];
  const rw = rw3Default();
  const g = g3Default();
  let date = '2025-09-01';
  let days = 0;
  for (; days < 2000; days++, date = addDays(date, 1)) {
    for (let lesson = 0; lesson < 1 + Math.floor(luck() * 3); lesson++) {
      const total = 4 + Math.floor(luck() * 9);
      const input = {
        stars: 1 + Math.floor(luck() * 3),
        told: Math.floor(luck() * (total + 1)),
        total,
        kind: 'retell',
      } as const;
      const placeBefore = rw.season.rank;
      const out = rw3Lesson(rw, input, { date, world: 'football', rng: luck, preCoins: g3PreCoins(g, date) })!;
      g3TakeLesson(g, rw.days, out, false, null);
      g3LessonCredit(g, rw, out, false, null, null);
      for (const fault of faults(rw, out, placeBefore)) wrong.push(`${date}: not true that ${fault}`);
    }
    for (let round = g3Spend(g, date); round; round = g3Spend(g, date)) {
      const game = g.open.football[Math.floor(luck() * g.open.football.length)]!;
      g3Apply(g, rw, { game, score: luck() * 1000, medal: Math.floor(luck() * 4) }, { date, ...round });
    }
    if (rw.window) {
      if (rw.step === 11) break;
      const { step } = rw;
      const { next, offers } = rw.window;
      rw3Choose(rw, offers[Math.floor(luck() * offers.length)] ?? null, { date });
      if (rw.step !== (next ?? step)) wrong.push(`${date}: step ${step} led to ${rw.step}`);
    }
  }
  return { rw, days, wrong };
}

/** What should hold after every lesson, but doesn't. It is collected, since a career has a thousand lessons. */
function faults(rw: Rw3, out: LessonResult, placeBefore: number): string[] {
  const { season } = rw;
  const [me, ...bots] = season.table;
  const sum = (key: 'f' | 'a' | 'w' | 'l'): number => season.table.reduce((n, row) => n + row[key], 0);
  const facts: Record<string, boolean> = {
    'goals for are goals against': sum('f') === sum('a') && sum('w') === sum('l'),
    'the child plays every tour and never loses': me!.w + me!.d === season.tour && me!.l === 0,
    'a bot plays at most once a tour': bots.every((bot) => bot.w + bot.d + bot.l <= season.tour),
    'the goals of the table are those of the season': me!.f === season.goals,
    'the place is that of the table': season.rank === rw3RankOf(season.table),
    'the child never drops': season.rank <= placeBefore,
    'the opponent scores no more than the child': !out.tour || out.tour.oppGoals <= out.goals,
    'coins of a day stay within the cap': rw.dayCoins <= RW3.COIN_DAY_CAP && out.coins >= 0 && rw.coins >= 0,
    'every card is known': Object.keys(rw.cards).every((id) => CARDS.has(id)),
  };
  for (const world of ['football', 'rivodezod'] as const) {
    const owned = Object.keys(rw.cards).filter((id) => rw3WorldOf(id) === world);
    const names = rw3BotNames(world, season.step, rw.pick[world]);
    facts[`the ${world} lineup is full`] = rw3Lineup(rw, world).length === Math.min(5, owned.length);
    facts[`15 ${world} opponents, none the child`] = new Set(names).size === 15 && !names.includes(rw.pick[world]);
  }
  return Object.keys(facts).filter((fact) => !facts[fact]);
}

const fixed =
  (x: number): Random =>
  () =>
    x;

test.each<[string, Random]>([
  ['the worst luck', fixed(0)],
  ['middling luck', fixed(0.5)],
  ['the best luck', fixed(0.9999)],
  ...[1, 2, 3].map((seed) => [`seed ${seed}`, rng(seed)] as [string, Random]),
])('a whole career holds together with %s', (_, luck) => {
  const { rw, wrong } = liveCareer(luck);
  expect(wrong).toEqual([]);
  expect(rw.step).toBe(11);
  expect(rw.trophies.map((trophy) => trophy.k)).toEqual(expect.arrayContaining(['call', 'ball']));
});

test('the same seed gives the same career', () => {
  expect(liveCareer(rng(42))).toEqual(liveCareer(rng(42)));
});
