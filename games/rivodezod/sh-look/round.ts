// A round from its start to its result.

import type { Demo, FinishResult } from '../../kit/contract';
import { DOT } from '../../kit/dots';
import { runTimers } from '../../kit/timers';
import { moveFlyers, startWave } from './dressing';
import { goPodium, updPodium } from './podium';
import { ghostOf, snapOf } from './snapshot';
import { song } from './sounds';
import { anchor, BOSS, type Final, offered, type Studio } from './studio';
import { CYAN, FUCHSIA, GOLD, TNAME, WHITE } from './tables';
import { bindInput, checkHold } from './touch';
import { featsOf, type Summary } from './trials';

export function start(s: Studio): void {
  const { ctx, round } = s;
  const { hud, juice } = ctx;
  const { x, y, w, h } = s.at.mood;
  bindInput(s);
  hud.dots(3);
  hud.dot(0, DOT.current);
  hud.score(0);
  hud.progress(0);
  ctx.seq.play(song, { layer: 1 });
  ctx.audio.play('whoosh');
  juice.flash(round.gold ? GOLD : FUCHSIA, 80, 0.2);
  const stars = { n: 24, shape: 'star', colors: [GOLD, WHITE, CYAN], gravity: 40, add: true };
  juice.burst(x + w / 2, y + h / 2, { ...stars, speed: [100, 340], life: [0.5, 1] });
  if (round.gold) ctx.banner(ctx.world.words.goldRound ?? 'Гран-при', { tone: 'gold', y: s.at.wordY });
}

/** What also moves behind the intro and the poster. */
export function common(s: Studio, dt: number): void {
  s.bobT += dt;
  moveFlyers(s, dt);
}

function updBuild(s: Studio): void {
  if (s.wave === 1 && s.t >= s.W2T) startWave(s, 2);
  else if (s.wave === 2 && s.t >= s.W3T) startWave(s, 3);
  s.ctx.hud.progress(Math.min(1, s.t / s.BUILD));
  checkHold(s);
  if (s.t >= s.BUILD) goPodium(s);
}

export function update(s: Studio, dt: number): void {
  common(s, dt);
  s.t += dt;
  if (s.pod) updPodium(s, s.pod, dt);
  else updBuild(s);
  runTimers(s, dt, 'newest first');
  s.ctx.ghost.record(ghostOf(s));
  s.ctx.replay.record(snapOf(s));
}

/** The intro's hand drags a jacket onto the hero, or the first thing there is. */
export function demo(s: Studio): Demo {
  const { cells, cw } = s.at;
  const slots = s.cellSt.map((cell) => offered(cell)?.slot);
  const i = slots.includes('top') ? slots.indexOf('top') : slots.findIndex(Boolean);
  const { x, y } = cells[i]!;
  const to = anchor(s, slots[i]!);
  const path = [
    [x + cw / 2, y + cw / 2],
    [(x + to.x) / 2 + 10, (y + to.y) / 2],
    [to.x, to.y],
  ];
  return { kind: 'drag', ms: 1300, path };
}

export function resultOf(s: Studio, { ev, pres, score }: Final): FinishResult {
  const { trial } = s.round;
  const { theme, theme2, poses, rail } = s;
  const sum: Summary = { ...ev, pres, exit: s.exitT, good3: poses.every((q) => q >= 0.7), boss: poses[BOSS] ?? 0 };
  return {
    score,
    feats: trial ? [] : featsOf(sum),
    conds: trial?.conds.map((cond) => cond.test(sum)),
    delay: 900,
    stats: {
      key: theme,
      keyName: TNAME[theme],
      rec2: ev.th + ev.det + pres,
      venue: s.VK,
      own: s.cellSt.filter(({ it }) => it && s.OWN.has(it.kind)).length,
      theme: theme2 ? `${theme}+${theme2}` : theme,
      wish: `${rail.wish.t}:${rail.wish.v}`,
      capMove: s.styDone ? 1 : 0,
      jury: [ev.th, ev.det, pres],
      podium: s.podPts,
      speed: s.speedPts,
      exit: Math.round(10 * s.exitT) / 10,
      items: ev.n,
    },
  };
}
