// The end of a round, and what is told of it.

import { assign } from '../../../shared/values';
import { cleanSheetFx } from './effects';
import { enter, type Match, say } from './match';
import { goHome } from './players';
import { featsOf } from './trials';

/** The clock can end a round in the middle of a shot: nothing may stay hanging in the air. */
function abandonShot({ ball, cur }: Match): void {
  if (cur?.p.ctl) goHome(assign(cur.p, { tell: 0, hk: 0, jmp: 0 }));
  if (['flight', 'cross', 'hang'].includes(ball.mode)) assign(ball, { mode: 'none', tr: [] });
}

export function endRound(m: Match): void {
  if (m.ended) return;
  const { ctx, stats } = m;
  const { score, saves, goals, maxStreak, catches, dives, cannons, doubles, claims, intercepts } = stats;
  m.ended = true;
  enter(m, 'end');
  abandonShot(m);
  if (!goals) {
    ctx.banner('Сухой раунд!', { tone: 'gold', y: 0.3, ms: 1200 });
    m.sayT = -9;
    say(m, '059');
    cleanSheetFx(m);
  }
  m.crowd.setVolume(0.7);
  ctx.finish({
    score,
    feats: featsOf(stats),
    conds: m.round.trial?.conds.map((cond) => cond.test(stats)),
    delay: goals ? 900 : 1300,
    stats: {
      rec2: maxStreak,
      streak: maxStreak,
      catches,
      dives,
      cannons,
      doubles,
      claims,
      intercepts,
      saves: `${saves}/${saves + goals}`,
      rics: `${stats.rics}/${stats.ricShots}`,
    },
  });
}
