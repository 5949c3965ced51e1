// The match from its first whistle to its last: the waves, the order of a step, the result.

import { DOT } from '../../kit/dots';
import { runTimers } from '../../kit/timers';
import { stepBall, stepTrail } from './ball';
import { AW, FINAL_T, T_END, T_LATEST, WAVES } from './constants';
import { autoJump, freeButton, freeTrack, updateInput } from './controls';
import { publish } from './debug';
import { burstAt, WHITE } from './effects';
import { kickoff, startCel } from './goals';
import { type Match, mixWave } from './match';
import { anims, separate, stepPlayer } from './players';
import { foeAI } from './rival';
import { featsOf } from './trials';
import { shout } from './words';

export function begin(m: Match): void {
  m.ctx.hud.dots(WAVES.length);
  m.ctx.hud.dot(0, DOT.current);
  kickoff(m, 'hero');
}

/** Moves players and ball, in two halves so that a cannon passes through nothing. */
export function simulate(m: Match, dt: number): void {
  for (let half = 0; half < 2; half++) {
    stepPlayer(m, m.hero, dt / 2);
    stepPlayer(m, m.foe, dt / 2);
    separate(m);
    stepBall(m, dt / 2);
  }
  anims(m.hero, dt);
  anims(m.foe, dt);
  stepTrail(m, dt);
  if (m.goalFx) m.goalFx.t += dt;
}

function nextWave(m: Match): void {
  const { hud, audio } = m.ctx;
  hud.dot(m.waveI++, DOT.good);
  hud.dot(m.waveI, DOT.current);
  m.L = mixWave(m.set, m.waveI);
  const last = m.waveI === WAVES.length - 1;
  if (last) m.ai.cannonT = 2;
  if (!m.L.word) return;
  shout(m, m.L.word, last ? 'gold' : 'info', 800);
  audio.play('transition');
}

function announce(m: Match, result: string): void {
  const { ctx, set } = m;
  const lead = m.stats.goals - m.stats.conceded;
  if (lead < 0) shout(m, `${ctx.world.words.almost ?? 'Почти!'} ${result}`, 'almost', 1400);
  if (lead === 0) shout(m, `Ничья ${result}`, 'info', 1400);
  if (lead <= 0) return;
  shout(m, `Победа! ${result}`, 'gold', 1400);
  ctx.audio.play('roar', { dur: 2.2 });
  ctx.audio.play('applause', { dur: 2 });
  void ctx.voice('074');
  startCel(m);
  burstAt(m, AW / 2, 200, { n: 60, colors: [set.GOLDC, WHITE, set.HERO_KIT], shape: 'confetti', life: [0.8, 1.5] });
}

function endMatch(m: Match): void {
  const { ctx, set, stats } = m;
  const { goals, conceded } = stats;
  const result = `${goals}:${conceded}`;
  m.st = 'end';
  m.timers = [];
  freeButton(m);
  freeTrack(m);
  ctx.audio.play('whistle', { long: true });
  announce(m, result);
  ctx.finish({
    score: m.score,
    feats: featsOf(m),
    delay: 1500,
    conds: set.TRIAL?.conds.map(({ test }) => test(stats)),
    stats: {
      ...stats,
      rec2: goals - conceded,
      match: result,
      rival: set.RIVAL.name,
      theme: set.THEME,
      mode: set.MODE,
      arena: set.ARENA,
      style: set.RIVAL.style.id,
      log: m.log.join(' '),
    },
  });
}

export function update(m: Match, dt: number): void {
  const { ctx } = m;
  // The comfort speed slows the pitch, never the clock: a longer match would make the medals too easy.
  const sdt = dt * m.set.SPEED;
  if (m.st === 'end') {
    simulate(m, sdt);
    return;
  }
  m.tG = ctx.time();
  runTimers(m, dt);
  while (m.tG >= (WAVES[m.waveI + 1]?.t ?? Infinity)) nextWave(m);
  if (!m.finalOn && m.tG >= FINAL_T) {
    m.finalOn = true;
    ctx.audio.play('roar', { dur: 1.2, vol: 0.5 });
    ctx.juice.flash(m.set.GOLDC, 80, 0.18);
  }
  ctx.hud.progress(m.tG / T_END);

  updateInput(m, sdt);
  if (m.st === 'play') autoJump(m, sdt);
  if (m.st === 'play' || m.st === 'kick') foeAI(m, sdt);
  simulate(m, sdt);
  if (m.tG >= (m.st === 'goal' ? T_LATEST : T_END)) endMatch(m);
  publish(m);
}
