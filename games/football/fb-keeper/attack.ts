// The attack, shot by shot: pass, run-up, fake, the pose that tells, the kick, the flight and the pause after it.

import { assign, clamp } from '../../../shared/values';
import { DOT } from '../../kit/dots';
import { later } from '../../kit/timers';
import { follow, launch, mix, pushTrail, send, updateBall } from './ball';
import { awaitWinger, beginCross, flyCross, resolveClaim, resolveIntercept, startRebound } from './crosses';
import { banY, deflectFx, impact, plantFx } from './effects';
import { endRound } from './finish';
import { type AttackState, botEvent, enter, type LiveShot, type Match, type Shot, waveOf } from './match';
import {
  DEFENDER_Z,
  fade,
  goHome,
  moveP,
  plantSpot,
  runUp,
  sendOff,
  setTeam,
  spotOf,
  stride,
  takePose,
  team,
} from './players';
import { resolve } from './saves';

/** The crowd's volume while it holds its breath before the boss's shot. */
const HUSH = 0.12;

export function startWave(m: Match, wi: number): void {
  const { audio } = m.ctx;
  const wave = m.rules.CFG.waves[wi]!;
  m.curWave = wi;
  setTeam(m, wi);
  m.waveCard = { n: wave.boss ? 0 : wave.team.length, t: 0, ch: m.cast[wi]! };
  assign(m.ball, { mode: 'none', tr: [] });
  enter(m, 'wave', wi === 0 ? 0.5 : wave.boss ? 1.6 : 1.25);
  if (wave.boss) {
    m.ctx.banner('Пушка!', { tone: 'gold', y: banY(m), ms: 1200 });
    m.crowd.setVolume(HUSH);
    audio.play('whistle', { vol: 0.7, long: true });
  } else {
    audio.play('whistle', { vol: 0.6 });
    if (wi > 0) audio.play('transition', { vol: 0.5 });
  }
  botEvent(m, 'reset');
}

/** He stands in the ball's way for a ricochet, and clear of it otherwise. */
function placeDefender({ defender, ctx }: Match, { x0, z0, tx, ric }: LiveShot): void {
  if (!defender || defender.out) return;
  const k = (z0 - DEFENDER_Z) / z0;
  const px = mix(x0, tx, k);
  if (ric) ric.u = k;
  const x = ric ? px + 0.2 : clamp(px + (px < 0 ? -1 : 1) * ctx.rng.range(1.1, 1.6), -5, 5);
  assign(defender, { tx: x, tz: 6.9, blk: 0 });
}

function beginShot(m: Match, planned: Shot): void {
  const { ball, ctx } = m;
  const players = team(m);
  const p = players[planned.shooter] ?? players[0]!;
  const spot = spotOf(p);
  const shot = {
    ...planned,
    p,
    x0: spot.x,
    z0: spot.z,
    saved1: false,
    pendingReb: false,
    reb: false,
    header: false,
    met: false,
  };
  m.cur = shot;
  if (shot.boss && m.qi > 0) m.crowd.setVolume(HUSH);
  ctx.hud.dot(m.qi, DOT.current);
  assign(ball, { tr: [], hot: shot.boss ? 2 : m.look.GOLD ? 1 : 0 });
  if (shot.cross) {
    beginCross(m, shot, shot.cross);
    return;
  }
  placeDefender(m, shot);
  p.tx = p.rx = p.hx + 0.75;
  p.tz = p.rz = p.hz + 1.5;
  const passer = players[shot.passer];
  if (passer && passer !== p && !shot.boss) {
    send(assign(ball, spotOf(passer)), 'pass', spot);
    assign(passer, { kickT: 0.25, lean: Math.sign(p.hx - passer.hx) });
    ctx.audio.play('kick', { vol: 0.35, pitch: 3 });
    enter(m, 'pass', 0.55);
  } else {
    assign(ball, { ...spot, mode: 'feet' });
    enter(m, 'setup', shot.boss ? 0.7 : m.qi === 0 ? 0.55 : 0.35);
  }
}

function showTruePose(m: Match, shot: LiveShot): void {
  takePose(shot.p, shot);
  enter(m, 'tell', shot.tell);
  botEvent(m, 'tell');
  plantFx(m, shot.p);
}

function kickBall(m: Match, shot: LiveShot): void {
  const { audio, juice } = m.ctx;
  launch(m.ball, shot, shot.hi ? 0.45 : 0.1);
  assign(shot.p, { ctl: false, kickT: 0 });
  if (shot.boss) {
    audio.play('kickHeavy');
    impact(m, 4, 0.32);
    juice.slowmo(0.3, 420, 200);
    m.crowd.setVolume(0.45);
  } else {
    audio.play(shot.reb ? 'kickHeavy' : 'kick', { vol: 0.9 });
    impact(m, 2, 0.1);
  }
  enter(m, 'flight');
  botEvent(m, 'flight');
}

function deflect(m: Match, shot: LiveShot, tx: number, ty: number): void {
  const { ball, defender } = m;
  m.stats.ricShots++;
  assign(shot, { tx, ty, c: 0, T: 1.3 * (1 - ball.u) * ball.T });
  launch(ball, shot, 0.25).ricDone = true;
  if (defender) assign(defender, { blk: 1, lean: ball.x < defender.x ? -1 : 1 });
  deflectFx(m);
  botEvent(m, 'ric');
}

function nextShot(m: Match): void {
  const next = m.queue[m.qi];
  if (!next) endRound(m);
  else if (next.w !== m.curWave) startWave(m, next.w);
  else beginShot(m, next);
}

function finishShot(m: Match, { p, cross }: LiveShot): void {
  if (cross?.wg) sendOff(cross.wg);
  assign(p, { hl: 0, jmp: 0, hk: 0 });
  m.tellRep = null;
  m.qi++;
  nextShot(m);
}

/** After a goal the striker shows once more the pose that told where he would shoot. A header has none. */
function replayPose(m: Match, { p, header }: LiveShot, dtA: number): void {
  const k = (m.tellRep!.k = clamp((m.stT - 0.15) / (m.stDur - 0.15), 0, 1));
  if (header) return;
  assign(p, { kickT: null, kick: 0, fol: fade(p.fol, -4 * dtA), tk: 1 });
  p.tell = fade(p.tell, (k > 0.05 && k < 0.95 ? 6 : -4) * dtA);
}

function endRest(m: Match, shot: LiveShot): void {
  if (shot.pendingReb) {
    startRebound(m, shot);
    return;
  }
  if (shot.reb) m.ctx.hud.dot(m.qi, shot.saved1 && m.ball.mode !== 'net' ? DOT.good : DOT.almost);
  goHome(shot.p).tell = 0;
  if (shot.boss && m.qi === m.queue.length - 1) {
    enter(m, 'end');
    later(m, 0.3, () => endRound(m));
  } else finishShot(m, shot);
}

function windUp({ p }: LiveShot, k: number, dtA: number): void {
  p.tell = fade(p.tell, 9 * dtA);
  p.tk = k;
}

/** One step of a state; `k` is the share of its length that has gone, 1 when it is over. */
type Step = (m: Match, shot: LiveShot, k: number, dtA: number) => void;

const STEPS: Partial<Record<AttackState, Step>> = {
  pass(m, _shot, k, dtA) {
    const { ball } = m;
    follow(assign(ball, { u: k, rot: ball.rot + 12 * dtA }));
    if (k < 1) return;
    ball.mode = 'feet';
    m.ctx.audio.play('tap', { vol: 0.25, pitch: -12 });
    enter(m, 'setup', 0.18);
  },
  setup(m, shot, k) {
    if (k < 1 || !moveP(shot.p, 0)) return;
    assign(shot.p, { ...plantSpot(shot), ctl: true, kickT: null, kick: 0, fol: 0 });
    enter(m, 'runup', shot.boss ? 0.8 : waveOf(m, shot).tell > 0.5 ? 0.5 : 0.42);
  },
  runup(m, shot, k, dtA) {
    runUp(shot.p, k);
    stride(shot.p, 13 * dtA);
    if (k < 1) return;
    if (shot.fake) {
      takePose(shot.p, shot.fake);
      enter(m, 'fake', 0.32);
      botEvent(m, 'fake');
      m.ctx.audio.play('swish', { vol: 0.3 });
    } else showTruePose(m, shot);
  },
  fake(m, shot, k, dtA) {
    windUp(shot, k, dtA);
    if (k >= 1) enter(m, 'stop', 0.3);
  },
  stop(m, shot, k, dtA) {
    shot.p.tell = fade(shot.p.tell, -6 * dtA);
    if (k >= 1) showTruePose(m, shot);
  },
  tell(m, shot, k, dtA) {
    windUp(shot, k, dtA);
    if (k >= 1) kickBall(m, shot);
  },
  flight(m, shot, _k, dtA) {
    const { ball } = m;
    const { ric } = shot;
    ball.u += dtA / ball.T;
    follow(ball, ball.c, ball.arc);
    if (ric && !ball.ricDone && ball.u >= ric.u) deflect(m, shot, ric.x2, ric.y2);
    ball.rot += 20 * dtA;
    pushTrail(m);
    if (ball.u >= 1) resolve(m, shot);
  },
  post(m, shot, k, dtA) {
    if (m.tellRep) replayPose(m, shot, dtA);
    else shot.p.tell = fade(shot.p.tell, -3 * dtA);
    if (k >= 1) endRest(m, shot);
  },
  rerun(m, shot, k, dtA) {
    if (!moveP(shot.p, dtA, 9.5) && k < 1) return;
    m.ball.mode = 'feet';
    showTruePose(m, shot);
  },
  xsetup: (m, shot) => awaitWinger(m, shot, shot.cross!),
  cross: (m, shot, _k, dtA) => flyCross(m, shot, shot.cross!, dtA),
  claim(m, shot, k) {
    if (k >= 1) resolveClaim(m, shot, shot.cross!);
  },
  rush(m, shot, k) {
    if (k >= 1) resolveIntercept(m, shot);
  },
};

export function updateAttack(m: Match, dtA: number): void {
  m.stT += dtA;
  const k = Math.min(1, m.stT / m.stDur);
  if (m.st === 'wave' && k >= 1) nextShot(m);
  else if (m.cur) STEPS[m.st]?.(m, m.cur, k, dtA);
  updateBall(m, dtA);
}
