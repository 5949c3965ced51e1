// The round's result: the match with the original, feats, and a trial's conditions.
import { later } from '../../kit/timers';
import { LEGENDS } from './catalogue';
import { type Filming, slips, type TakeStats } from './filming';
import { K } from './takes';
import { featsOf, type Stats } from './trials';

/** A goal with this match is in the collection. */
export const COLLECTED = 95;

const percent = (part: number, whole: number): number => (whole ? Math.round((part / whole) * 100) : 0);

export function finishRound(f: Filming): void {
  const { ctx, round, set, takes, ts: last } = f;
  const sum = (of: (take: TakeStats) => number) => takes.reduce((all, take) => all + of(take), 0);
  const perfect = sum((take) => take.perfect);
  const lag = sum((take) => take.forg);
  const counting = sum((take) => take.n) - lag;
  const match = Math.min(100, percent(f.score, K));
  const bestOf = (n: number) => Math.max(round.legends?.best[n] ?? 0, n === set.n ? match : 0);
  const stats: Stats = {
    miss: sum(slips),
    turboMiss: slips(last),
    swipeMiss: f.swipeMiss,
    swiped: f.swiped,
    tops: sum((take) => Number(take.top)),
    lastTop: last.top,
    perfPct: percent(perfect, counting),
    match,
    maxCombo: f.maxCombo,
    flawless: counting > 0 && perfect === counting,
    collected: LEGENDS.every((_, i) => bestOf(i + 1) >= COLLECTED),
    master: set.master,
  };
  f.phase = 'end';
  if (stats.flawless) later(f, 0.3, () => void ctx.voice('071').catch(() => {}));
  ctx.finish({
    score: f.score,
    feats: featsOf(stats),
    delay: 1100,
    legend: set.n,
    match,
    conds: round.trial?.conds.map((cond) => cond.test(stats)),
    stats: {
      match: `${match}%`,
      perfect: `${perfect}/${counting}`,
      combo: f.maxCombo,
      lag,
      rec2: stats.perfPct,
      takes: takes.map((take) => percent(take.pts, take.max)).join(' · '),
    },
  });
}
