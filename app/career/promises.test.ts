import { expect, test } from 'vitest';
import type { World } from '../../shared/child-state';
import { addDays } from '../../shared/dates';
import { rng } from '../../shared/rng';
import { g3GoalsHTML } from '../games/texts/goals-card';
import { rw3 } from '../rewards/bound';
import { rw3CardInfo } from '../rewards/cards';
import { rw3CardUp, rw3Lesson } from '../rules/careers/lesson';
import { cupAtStake, rw3Default } from '../rules/careers/record';
import { rw3Opponent } from '../rules/careers/season';
import { partnersOf, rw3Choose } from '../rules/careers/transfer';
import { g3Apply } from '../rules/rounds/award';
import { g3LessonCredit, g3PreCoins, g3Spend, g3TakeLesson } from '../rules/rounds/budget';
import { g3GoalsView } from '../rules/rounds/goals';
import { g3Default } from '../rules/rounds/record';
import { state } from '../shell/record/state';
import { read } from '../shell/testing';
import { rw3Goal } from './panel/goal';
import { rw3WindowHTML } from './ritual/window';

/** Lives a year and compares what the screens have promised with what then came. */
function yearOf(world: World, stars: readonly number[], lessons: number, daysOff: number) {
  Object.assign(state, { world, rw3: rw3Default(), g3: g3Default() });
  const rw = rw3();
  const g = state.g3!;
  const luck = rng(5);
  const kept: Record<string, number> = {};
  const broken: string[] = [];
  const promise = (what: string, promised: unknown, came: unknown): void => {
    if (promised === came) kept[what] = (kept[what] ?? 0) + 1;
    else broken.push(`${what}: promised ${promised}, came ${came}`);
  };
  /** The card that a set was to bring is the card that came. */
  const nextCard = (act: () => { t: string; cards?: Partial<Record<World, string>> }[]): void => {
    const { card } = g3GoalsView(g, rw, world);
    const text = read(g3GoalsHTML());
    for (const event of act()) {
      if (event.t !== 'set') continue;
      promise('card of a set', card ?? undefined, event.cards?.[world]);
      promise(
        'a set names its card',
        /За набор/.test(text) && text.includes(card ? rw3CardInfo(card).full : '?'),
        !!card,
      );
    }
  };

  for (let day = 0, n = 0; day < 365; day++) {
    const date = addDays('2025-09-01', day);
    if (day % 7 >= 7 - daysOff) continue;
    for (let i = 0; i < lessons; i++, n++) {
      const won = stars[n % stars.length]!;
      const goal = rw3Goal();
      const [opponent, { rounds }, { cup }] = [rw3Opponent(rw.season), cupAtStake(rw), rw];
      const input = { stars: won, told: won * 3, total: 9, kind: 'retell' } as const;
      const out = rw3Lesson(rw, input, { date, world, rng: luck, preCoins: g3PreCoins(g, date) })!;
      if (out.tour) promise('next opponent', opponent, out.tour.opp);
      if (out.cup && out.cup !== 'replay') promise('wins left to the cup', rounds - cup === 1, out.cup === 'won');
      if (goal.kind === 'offers' && rw.window) promise('clubs that are interested', true, rw.window.next !== null);
      g3TakeLesson(g, rw.days, out, false, null);
      // Once a week the story is that of a card.
      const story = day % 7 === 3 && Object.keys(rw.cards).find((id) => rw.cards[id]! < 2);
      nextCard(() => g3LessonCredit(g, rw, out, false, story ? rw3CardUp(rw, story, won) : null, null));
    }
    for (let round = g3Spend(g, date); round; round = g3Spend(g, date)) {
      const game = luck.pick(g.open[world])!;
      const result = { game, score: luck.int(1, 999), medal: luck.int(0, 3) };
      const { k, gold } = round;
      nextCard(() => g3Apply(g, rw, result, { date, k, gold }).goalsDone!);
    }
    if (!rw.window) continue;
    const idx = luck.pick(rw.window.offers) ?? null;
    const row = read(rw3WindowHTML().split(`data-i="${idx}"`)[1]?.split('</button>')[0] ?? '');
    const people = /(?:в состав|в команду): (\d+)/.exec(row)?.[1];
    const { cards } = rw3Choose(rw, idx, { date })!;
    const own = partnersOf(world, rw.pick[world]);
    if (people) promise('people of a club', Number(people), cards[world].filter((id) => own.includes(id)).length);
  }
  return { kept, broken };
}

test.each([
  ['football', [3, 2, 3, 3], 2, 0],
  ['rivodezod', [2, 1, 3, 2], 1, 2],
] as const)('a year of %s brings what its screens promise', (world, stars, lessons, daysOff) => {
  const { kept, broken } = yearOf(world, stars, lessons, daysOff);
  expect(broken).toEqual([]);
  expect(Object.keys(kept)).toEqual(expect.arrayContaining(['next opponent', 'card of a set', 'people of a club']));
});
