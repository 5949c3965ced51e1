// When the keeper leaves his line or the ball comes back: crosses and headers, rebounds, the captain's intercept.

import { assign, clamp } from '../../../shared/values';
import type { Point } from '../../kit/contract';
import { BR } from '../common/ground';
import { follow, launch, pushTrail, send } from './ball';
import { banY, celebrate, cheerSave, impact } from './effects';
import { CLAIM, freeGloves, RUSH, reachFor } from './gloves';
import { proj } from './layout';
import { botEvent, type Cross, enter, type LiveShot, type Match, say } from './match';
import { side, target } from './plan';
import { goHome, HEADED, mkPlayer, moveP, nearest, plantSpot, runUp, stride } from './players';
import { holdBall, PUNCH, scoreSave } from './saves';
import { capName } from './settings';

/** Aims the shot anew, at the side that the gloves have left open. */
function aimAway({ gl, L, ctx: { rng } }: Match, shot: LiveShot, highChance: number, T: number): void {
  const gm = (gl.x - L.cx) / L.ppx;
  const lat = Math.abs(gm) > 0.6 ? -Math.sign(gm) : side(rng);
  const hi = rng.chance(highChance);
  assign(shot, { lat, hi, ...target(rng, lat, hi), T, c: 0, ric: null });
}

/** What a claim and an intercept share. */
function saveFx(m: Match, shot: LiveShot, worth: number, word: string, mark: number): void {
  const at: Point = { x: m.gl.x1, y: m.gl.y1 };
  cheerSave(m, at, scoreSave(m, shot, worth), 'out', true);
  m.ctx.banner(word, { tone: 'gold', y: banY(m), ms: 950 });
  m.ctx.replay.mark(mark);
}

// ── Crosses ─────────────────────────────────────────────────────────────────

export function beginCross(m: Match, shot: LiveShot, cross: Cross): void {
  const { x0, z0 } = cross;
  shot.p = nearest(m, (p) => Math.abs(p.hx));
  assign(shot.p, { fast: true, tx: 0.4 * cross.px, tz: cross.pz + 5 });
  cross.wg = mkPlayer(m, x0 + 3 * cross.side, z0 + 2.5);
  m.players.push(assign(cross.wg, { fast: true, tx: x0 + 0.3 * cross.side, tz: z0 + 0.35 }));
  assign(m.ball, { mode: 'feet', x: x0, y: BR, z: z0 });
  enter(m, 'xsetup', 0.75);
}

export function awaitWinger(m: Match, { p }: LiveShot, cross: Cross): void {
  const { wg, px, py, pz } = cross;
  if (m.stT < m.stDur || !moveP(wg!, 0)) return;
  assign(wg!, { kickT: 0, lean: -cross.side });
  send(m.ball, 'cross', { x: px, y: py, z: pz });
  assign(p, { ctl: true, rx: p.x, rz: p.z, tx: px + 0.25 * cross.side, tz: pz + 0.45 });
  m.ctx.audio.play('kick', { vol: 0.8, pitch: -2 });
  m.ctx.audio.play('whoosh', { vol: 0.4 });
  enter(m, 'cross');
  botEvent(m, 'cross');
}

function header(m: Match, shot: LiveShot): void {
  const { p } = shot;
  aimAway(m, shot, 0.45, m.rules.MASTER ? 0.36 : 0.42);
  shot.header = true;
  launch(m.ball, shot, 0.05);
  assign(p, { ctl: false, jmp: 0.6, hk: HEADED, tx: p.x, tz: p.z, run: -1 });
  m.ctx.audio.play('hit', { vol: 0.9 });
  impact(m, 2, 0.12);
  enter(m, 'flight');
  botEvent(m, 'flight');
}

export function flyCross(m: Match, shot: LiveShot, cross: Cross, dtA: number): void {
  const { ball } = m;
  const { p } = shot;
  const u = (ball.u += dtA / cross.Tc);
  follow(ball, 0, cross.h);
  ball.rot += 9 * dtA;
  pushTrail(m);
  runUp(p, Math.min(1, u / 0.9));
  if (u < 0.9) stride(p, 15 * dtA);
  p.jmp = Math.sin(clamp((u - 0.8) / 0.3, 0, 1) * Math.PI);
  p.hk = clamp((u - 0.55) / 0.45, 0, 1) * 0.66;
  if (u >= 1) header(m, shot);
}

/** An upward jerk; tells whether it goes for a cross. */
export function claim(m: Match): boolean {
  const { ball, gl, L, ctx } = m;
  if (m.st !== 'cross' || ball.u < 0.6) return false;
  const at = proj(L, ball.x, ball.y, ball.z);
  const dxs = Math.abs(at.x - gl.x);
  if (dxs > 0.9 * L.pw * (1 + ctx.assist())) return false;
  gl.clean = ball.u >= 0.72 && ball.u <= 0.94 && dxs < 0.5 * L.pw;
  reachFor(gl, 'claim', at);
  assign(ball, { mode: 'hang', tr: [] });
  ctx.audio.play('whoosh', { vol: 0.8 });
  ctx.juice.slowmo(0.4, 160, 120);
  enter(m, 'claim', CLAIM);
  return true;
}

export function resolveClaim(m: Match, shot: LiveShot, cross: Cross): void {
  const { gl, stats } = m;
  const { p } = shot;
  stats.claims++;
  goHome(assign(p, { jmp: 0, hk: p.hk > 0 ? HEADED : 0 }));
  if (gl.clean) {
    stats.catches++;
    saveFx(m, shot, 150, 'Выход!', 3);
    say(m, '054');
    holdBall(m, 0.22, 260);
    celebrate(m, false);
    return;
  }
  saveFx(m, shot, 125, 'Кулаками!', 3);
  say(m, '053');
  freeGloves(m);
  assign(gl, { punch: PUNCH, pdx: -cross.side });
  assign(m.ball, { mode: 'away', vx: -3 * cross.side, vy: 4.5, vz: 7 });
}

// ── Rebounds ────────────────────────────────────────────────────────────────

export function startRebound(m: Match, shot: LiveShot): void {
  const { x, z } = m.ball;
  // Whoever shot first is done, unless he follows up himself.
  goHome(shot.p);
  const p = nearest(m, (other) => Math.abs(other.x - x) + 0.5 * Math.abs(other.z - z));
  aimAway(m, shot, 0.4, 0.42);
  assign(shot, { p, x0: x, z0: z, tell: 0.24, reb: true, pendingReb: false, header: false });
  assign(p, { ...plantSpot(shot), fast: true, ctl: true, kickT: null, kick: 0, fol: 0, tell: 0, hk: 0, jmp: 0 });
  m.ctx.audio.play('oh', { vol: 0.4 });
  enter(m, 'rerun', 0.9);
}

/** A downward jerk; tells whether it goes for a loose ball. */
export function intercept(m: Match): boolean {
  const { ball, cur, ctx } = m;
  const open = m.st === 'rerun' || (m.st === 'post' && cur?.pendingReb);
  if (!m.rules.MOVE || ball.mode !== 'loose' || !cur || !open) return false;
  reachFor(m.gl, 'rush', proj(m.L, ball.x, 0.3, ball.z));
  cur.pendingReb = false;
  if (m.st === 'rerun') goHome(cur.p);
  ctx.audio.play('whoosh', { vol: 0.9 });
  ctx.audio.play('swish', { vol: 0.5, pitch: -6 });
  enter(m, 'rush', RUSH);
  return true;
}

export function resolveIntercept(m: Match, shot: LiveShot): void {
  const { ctx, gl, cam, round } = m;
  m.stats.intercepts++;
  saveFx(m, shot, 150, 'Перехват!', 4);
  ctx.voice('125', { force: true }).catch(() => {});
  if (round.captain) {
    const style = { color: '#ffffff', size: 20, rise: 40 };
    ctx.juice.popup(gl.x - cam.x, gl.y - cam.y - 5 * m.L.br, capName(round.captain), style);
  }
  holdBall(m, 0.25, 280);
}
