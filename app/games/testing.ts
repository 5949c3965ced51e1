// Children some way into the games, lived through the real rules, for pictures and tests.

import type { G3State, Rw3 } from '../../shared/child-state';
import { addDays } from '../../shared/dates';
import { rng } from '../../shared/rng';
import { rw3CardUp, rw3Lesson } from '../rules/careers/lesson';
import { rw3Default } from '../rules/careers/record';
import { rw3Choose } from '../rules/careers/transfer';
import { g3Apply, g3RoundOpts } from '../rules/rounds/award';
import { g3LessonCredit, g3Spend, g3TakeLesson } from '../rules/rounds/budget';
import { g3Default, g3Game } from '../rules/rounds/record';
import { G3_THEMES } from '../rules/rounds/tables';

interface Life {
  rw3: Rw3;
  g3: G3State;
}

/** Two lessons every day until `today`, and all the rounds they earn but the last `left`. */
export function playFor(days: number, today: string, left = 0): Life {
  const rw = rw3Default();
  rw.sc = 1;
  const g = g3Default();
  const luck = rng(11);
  const stories = [...G3_THEMES.keys()];
  for (let i = 0; i < days; i++) {
    const date = addDays(today, i + 1 - days);
    for (const half of [0, 1]) {
      if (rw.window) rw3Choose(rw, rw.window.offers[0] ?? null, { date });
      const stars = luck.chance(0.6) ? 3 : luck.int(1, 2);
      const lesson = { stars, told: stars * 3, total: 9, kind: 'retell' } as const;
      const out = rw3Lesson(rw, lesson, { date, world: 'football', rng: luck, preCoins: 0 });
      if (!out) continue;
      const sid = stories[(i * 2 + half) % stories.length]!;
      g3TakeLesson(g, rw.days, out, false, sid);
      // Once a week the story is that of a card.
      const card = i % 7 === 6 && half && Object.keys(rw.cards).find((id) => rw.cards[id] === 1);
      g3LessonCredit(g, rw, out, false, card ? rw3CardUp(rw, card, stars) : null, sid);
    }
    playRounds(rw, g, date, luck, i === days - 1 ? left : 0);
  }
  return { rw3: rw, g3: g };
}

function playRounds(rw: Rw3, g: G3State, date: string, luck: ReturnType<typeof rng>, left: number): void {
  const games = [...g.open.football, ...g.open.rivodezod];
  for (let n = 8 - left; n > 0; n--) {
    const round = g3Spend(g, date);
    const game = luck.pick(games);
    if (!round || !game) return;
    const wish = luck.pick(['base', 'base', 'master', `trial:${luck.int(1, 5)}`, `legend:${luck.int(1, 8)}`])!;
    const { mode, arena } = g3RoundOpts(g, game, wish, 'a2', false);
    g3Game(g, game).a = arena;
    const medal = luck.int(0, 3);
    const result = {
      game,
      mode,
      medal,
      score: luck.int(200, 900) * (medal + 1),
      feats: [`feat-${luck.int(1, 6)}`],
      conds: [true, medal > 0, medal > 2],
      match: luck.int(40, 99),
      rec2: luck.int(1, 99),
      key: `key-${luck.int(1, 12)}`,
      keyName: `Площадка ${luck.int(1, 12)}`,
    };
    g3Apply(g, rw, result, { date, k: round.k, gold: round.gold });
  }
}
