// A round from its first shot to its last: what happens in one step, and in which order.

import { assign, clamp } from '../../../shared/values';
import { runTimers } from '../../kit/timers';
import { startWave, updateAttack } from './attack';
import { mix, updateBall } from './ball';
import { wakeFx } from './effects';
import { endRound } from './finish';
import { aimAt, toReadyPoint, updateGloves } from './gloves';
import { boundsOf, layout } from './layout';
import type { AttackState, Match } from './match';
import { planAll } from './plan';
import { fade, setTeam, spotOf, team, updatePlayers } from './players';

/** Seconds of play after which a round ends wherever it stands. */
const LIMIT = 70;

/** What the intro shows: the first striker with the ball at his feet. */
export function prepare(m: Match): void {
  planAll(m);
  setTeam(m, 0, true);
  assign(m.ball, { ...spotOf(team(m)[0]!), mode: 'feet' });
}

export function begin(m: Match): void {
  m.started = true;
  m.ctx.hud.dots(m.queue.length);
  toReadyPoint(m);
  startWave(m, 0);
}

export function resize(m: Match, w: number, h: number): void {
  const { gl, T } = m;
  const L = (m.L = layout(w, h));
  assign(m.bounds, boundsOf(L));
  assign(gl, { x: clamp(gl.x, L.gx0, L.gx1), y: clamp(gl.y, L.gy0, L.gy1) });
  aimAt(m, T.x, T.y);
}

function ageSigns(m: Match, dt: number): void {
  const { gl } = m;
  if (m.waveCard && (m.waveCard.t += dt) >= 1.3) m.waveCard = null;
  m.streakPop = fade(m.streakPop, -4 * dt);
  if (m.flashes.length) m.flashes = m.flashes.filter((flash) => (flash.d -= dt) >= -flash.l);
  if (!m.round.look.fx2 || (m.fxT -= dt) > 0) return;
  if (gl.st !== 'dive' && Math.abs(gl.vx) + Math.abs(gl.vy) <= 650) return;
  wakeFx(m);
  m.fxT = 0.035;
}

const TENSE: readonly AttackState[] = ['wave', 'setup', 'runup', 'fake', 'stop', 'tell', 'flight'];

function feelTension(m: Match, dt: number): void {
  const tense = !!m.rules.CFG.waves[m.curWave]?.boss && TENSE.includes(m.st);
  m.vig = mix(m.vig, tense ? 1 : 0, Math.min(1, 3 * dt));
  if (!tense || m.st === 'flight' || (m.beatT -= dt) > 0) return;
  m.ctx.audio.play('fbkBeat', { vol: 0.8 });
  m.beatT = 0.62;
}

function moveCamera({ cam, gl, L, ctx }: Match, dt: number): void {
  cam.nx = mix(cam.nx, 0, Math.min(1, 3 * dt));
  cam.ny = mix(cam.ny, 0, Math.min(1, 3 * dt));
  cam.x = mix(cam.x, (gl.x - L.cx) * 0.06 + cam.nx, Math.min(1, 6 * dt));
  cam.y = mix(cam.y, (gl.y - L.readyY) * 0.05 + cam.ny, Math.min(1, 6 * dt));
  ctx.bg.camera(cam.x, cam.y);
}

export function update(m: Match, dt: number): void {
  const dtA = dt * m.rules.SP;
  m.t += dt;
  runTimers(m, dt);
  updateGloves(m, dt);
  if (m.ended) updateBall(m, dtA);
  else updateAttack(m, dtA);
  updatePlayers(m, dtA);
  ageSigns(m, dt);
  feelTension(m, dt);
  moveCamera(m, dt);
  if (m.t > LIMIT) endRound(m);
}

/** Behind the poster all comes to rest. */
export function settle(m: Match, dt: number): void {
  updatePlayers(m, dt);
  updateBall(m, dt);
  updateGloves(m, dt);
}
