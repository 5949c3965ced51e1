// The finished painting: its frame and rank, and what the round reports.
import { assign } from '../../../shared/values';
import { later } from '../../kit/timers';
import { takeBow } from './bows';
import { shPlay } from './hero';
import { burst, type Mural, type Rank, stampPlace } from './mural';
import { accuracy, ban, isClean, isPainting, say, totalScore } from './scoring';
import { hissStop } from './sounds';
import { featsOf } from './trials';

export const rankOf = (total: number): Rank =>
  total >= 2050 ? 'S' : total >= 1900 ? 'A' : total >= 1500 ? 'B' : total >= 1000 ? 'C' : '';

const percent = (share: number) => Math.round(share * 100);
const short = (value: number) => percent(value) / 100;

function statsOf(m: Mural) {
  const { SC, C, set, round, rank } = m;
  const { S1SRC, S1K, S2K, FRIEND, PORT } = m.choice;
  return {
    total: totalScore(m),
    acc: SC.acc,
    cov: SC.cov,
    eco: SC.eco,
    harm: SC.harm,
    one: SC.one,
    rank,
    /** In percent: cover, overspray, paint left. */
    cm: percent(SC.covMean),
    os: percent(SC.osR),
    paintLeft: percent(SC.E),
    drips: m.dripsTotal,
    refills: m.refills,
    move: SC.move,
    q: C.map(({ q }) => short(q)),
    accQ: short(accuracy(m)),
    painting: isPainting(m),
    ones: C.map(({ one }) => +one).join(''),
    oneAll: C[0].one && C[1].one && C[2].one,
    goldTag: isClean(C[3]),
    /** The second record counts the paintings of rank S. */
    rec2: (round.rec2 ?? 0) + (rank === 'S' ? 1 : 0),
    mode: round.mode,
    arena: set.ARENA,
    venue: set.VKIND,
    theme: set.THEME,
    items: set.ITEMS.length,
    cel: set.CEL,
    friend: set.CNAME,
    symbol: S2K,
    star: S1K,
    s1src: S1SRC,
    capk: short(m.CAPK),
    osk: short(m.OSK),
    dripn: m.DRIPN,
    s1: S1SRC === 'friend' ? FRIEND!.id : S1SRC === 'theme' ? S2K : S1K,
    s2: PORT ? `portrait-${set.HEROK}` : S2K,
  };
}
export type Stats = ReturnType<typeof statsOf>;

function doFinish(m: Mural): void {
  const stats = statsOf(m);
  assign(m, { done: true, live: false, timers: [] });
  hissStop(m.hiss);
  m.ctx.finish({
    score: stats.total,
    feats: featsOf(m),
    conds: m.round.trial?.conds.map(({ test }) => test(stats)),
    delay: 900,
    stats,
  });
}

function stampRank(m: Mural): void {
  const { juice, audio } = m.ctx;
  m.stampT = m.ctx.time();
  juice.hitstop(4);
  juice.shake(0.3);
  audio.play(m.rank === 'S' ? 'gold' : 'great');
  burst(m, ...stampPlace(m), { n: 26, shape: 'star', colors: [m.set.PAL.gold, '#ffffff'] });
}

export function enterFinal(m: Mural): void {
  const { juice, audio, hud } = m.ctx;
  const now = m.ctx.time();
  const score = totalScore(m);
  assign(m, { stage: 'final', stT: now, frameT: now, score, rank: rankOf(score), drips: [] });
  hud.score(score);
  audio.play('gr-shutter');
  juice.flash('#ffffff', 140, 0.85);
  juice.shake(0.22);
  shPlay(m, 'tag');
  // A bare wall is left without a word: the poster says «Почти!».
  if (m.paint < 1) {
    ban(m, 'Картина готова', 'gold', 1300);
    later(m, 0.25, () => say(m, '094'));
    takeBow(m);
  }
  if (m.rank) later(m, 0.55, () => stampRank(m));
  later(m, 2.4, () => doFinish(m));
}
