// The end of a round: result, award, the notices to the app, and the poster.
import type { Award } from '../../../shared/bridge';
import { sleep } from '../../../shared/time';
import { clamp } from '../../../shared/values';
import { G3 } from '../g3';
import { nothingEarned } from '../host';
import type { FinishResult, Thresholds } from '../types';
import { endPlay } from './drive';
import { saveGhost } from './ghost';
import { postPhotos } from './photo';
import type { Phase, Result, Run } from './types';

const POSTER_DELAY = 700;

export const medalOf = (score: number, th: Thresholds): number =>
  score >= th.gold ? 3 : score >= th.silver ? 2 : score >= th.bronze ? 1 : 0;

/** Nobody has touched the screen: what the round shows is not the child's. */
const unplayed = ({ input }: Run): boolean => !input.some(([, kind]) => kind === 0);

export function judge(run: Run, played: FinishResult): Result {
  const { def, round } = run;
  const res: FinishResult = unplayed(run) ? { medal: 0 } : played;
  const score = Math.max(0, Math.round(Number(res.score)) || 0);
  const conds = round.trial ? [0, 1, 2].map((i) => !!res.conds?.[i]) : null;
  const given = res.medal == null ? null : clamp(Math.trunc(res.medal) || 0, 0, 3);
  const feats = (res.feats ?? []).filter((id) => {
    const known = def.feats.some((feat) => feat.id === id);
    if (!known && G3.params.debug) console.warn(`значок не из каталога игры: ${id}`);
    return known;
  });
  const stats: Result['stats'] = res.stats ?? {};
  if (def.recordKey && !stats.key && run.key) {
    stats.key = run.key;
    stats.keyName ||= run.keyName;
  }
  return {
    score,
    medal: conds ? conds.filter(Boolean).length : (given ?? medalOf(run.merit ?? score, run.ctx.thresholds)),
    feats,
    stats,
    highlight: run.clip ? true : null,
    conds,
    match: typeof res.match === 'number' ? Math.round(res.match) : null,
  };
}

async function askAward(run: Run, res: FinishResult): Promise<Award> {
  const { def, round, result } = run;
  const { stats } = result!;
  const keyed = def.recordKey && stats.key;
  if (unplayed(run)) {
    const { total: roundsLeft } = G3.meta.budget();
    return { ...nothingEarned(G3.meta, def.id, result!, round.gold), roundsLeft };
  }
  return G3.meta.apply(def.id, result!, {
    gold: round.gold,
    mode: round.mode,
    legend: Math.trunc(res.legend ?? 0) || null,
    match: result!.match,
    rec2: typeof stats.rec2 === 'number' ? stats.rec2 : null,
    rec2Low: !!def.rec2?.lower,
    key: keyed ? String(stats.key) : null,
    keyName: keyed && stats.keyName ? String(stats.keyName) : null,
  });
}

export async function finish(run: Run, res: FinishResult): Promise<void> {
  if (run.phase !== 'play') return;
  const { bridge, meta, quality } = G3;
  const { def, round } = run;
  endPlay(run);
  const result = (run.result = judge(run, res));
  if (!unplayed(run)) postPhotos(run);

  const fps = G3.loop.stats();
  const before = { ...meta.today() };
  const training = round.mode === 'train';
  const asked = training ? null : askAward(run, res);
  const { score, medal, feats } = result;
  const { mode, gold } = round;
  bridge.post('g3:result', { game: def.id, world: def.world, score, medal, feats, gold, ms: run.playMs, mode });
  bridge.post('g3:fps', { game: def.id, fps: fps.fps, p5: fps.p5 });

  const delay = sleep(res.delay ?? POSTER_DELAY);
  const award = await asked;
  if (award) {
    run.award = award;
    const today = meta.today();
    run.coinsCapped = before.coins < before.coinsCap && today.coins >= today.coinsCap;
    saveGhost(run);
  }
  G3.lastResult = {
    game: def.id,
    world: def.world,
    score,
    medal,
    feats,
    stats: result.stats,
    gold,
    mode,
    playMs: run.playMs,
    gameSec: Math.round(run.playSec * 10) / 10,
    roundSec: def.roundSec,
    award,
    fps,
    quality: quality.p.name,
    qualityDrops: quality.drops,
    inputEvents: run.input.length,
    clip: run.clip?.length ?? 0,
  };
  await delay;
  if (G3.run !== run || (run.phase as Phase) !== 'end') return;
  run.phase = 'poster';
  G3.hud.hide();
  const choice = await (award ? G3.screens.poster(run, award) : G3.screens.trainEnd(run));
  if (G3.run !== run) return;
  if (choice === 'next') G3.shell.next();
  else G3.shell.home();
}
