// The decision in the goal plane: a catch, a parry, a dive or a goal; and what each is worth.

import { assign, clamp } from '../../../shared/values';
import type { Point } from '../../kit/contract';
import { DOT } from '../../kit/dots';
import { later } from '../../kit/timers';
import { BR } from '../common/ground';
import { send } from './ball';
import { banY, celebrate, cheerSave, mkFlashes } from './effects';
import { freeGloves } from './gloves';
import { proj } from './layout';
import { botEvent, enter, type Gloves, type LiveShot, type Match, say, waveOf } from './match';

/** `side`: moving gloves push the ball aside; `front`: still gloves meet it off their centre. */
type Save = 'catch' | 'dive' | 'side' | 'front';

const BONUS: Record<Save, number> = { catch: 50, dive: 25, side: 25, front: 0 };
/** Gloves slower than this, in pixels a second, are still. */
const STILL = 150;
/** Seconds of the punch pose. */
export const PUNCH = 0.32;

const diving = ({ st, t }: Gloves): boolean => st === 'dive' || (st === 'down' && t < 0.16);

/** How far a screen point is from the gloves' centre: 1 at the edge of their reach, which turns along a dive. */
function offCentre({ gl, L, ctx }: Match, { x, y }: Point): number {
  const [ux, uy, long, wide] = diving(gl) ? [gl.ux, gl.uy, 0.58, 0.55] : [1, 0, 0.5, 0.5];
  const [dx, dy] = [x - gl.x, y - gl.y];
  const along = (dx * ux + dy * uy) / (long * L.pw + 0.6 * L.br);
  const across = (dy * ux - dx * uy) / (wide * L.ph + 0.6 * L.br);
  return Math.hypot(along, across) / (1 + ctx.assist());
}

function saveOf(m: Match, at: Point): Save | null {
  const { gl } = m;
  const n = offCentre(m, at);
  if (n > 1 || gl.st === 'hold') return null;
  if (diving(gl)) return 'dive';
  if (Math.hypot(gl.vx, gl.vy) >= STILL) return 'side';
  return n < 0.62 ? 'catch' : 'front';
}

/** Counts a save of any kind; tells its points with the streak's. */
export function scoreSave(m: Match, shot: LiveShot, worth: number): number {
  const { stats } = m;
  stats.saves++;
  stats.maxStreak = Math.max(stats.maxStreak, ++stats.streak);
  const points = worth + (stats.streak >= 2 ? 10 * stats.streak : 0);
  m.ctx.hud.score((stats.score += points));
  if (!shot.reb) m.ctx.hud.dot(m.qi, DOT.good);
  shot.saved1 = true;
  m.ball.tr.length = 0;
  enter(m, 'post', waveOf(m, shot).res);
  later(m, 0.35, () => botEvent(m, 'reset'));
  return points;
}

/** Keeps the ball in the gloves for a moment, then kicks it out into the field. */
export function holdBall(m: Match, squash: number, ms: number, afterwards?: () => void): void {
  const { ball, gl, ctx } = m;
  ball.mode = 'held';
  assign(gl, { st: 'hold', t: 0 });
  ctx.juice.squash(gl, squash, ms);
  later(m, 0.55, () => {
    if (ball.mode !== 'held') return;
    m.ball2 = { x: ball.x, y: 1.2, z: 0, u: 0, x1: ctx.rng.range(-6, 6) };
    ball.mode = 'none';
    if (gl.st !== 'hold') return;
    freeGloves(m);
    if (!m.ended) afterwards?.();
  });
}

function dropLoose(m: Match, shot: LiveShot): void {
  const { ball, ctx } = m;
  const x = clamp(0.6 * ball.x + ctx.rng.range(-1.2, 1.2), -4, 4);
  send(ball, 'loose', { x, y: BR, z: ctx.rng.range(4.8, 6) });
  assign(m.gl, { punch: PUNCH, pdx: 0 });
  shot.pendingReb = true;
  enter(m, 'post', 0.75);
}

function pushAway({ ball, gl, ctx, L }: Match, at: Point, front: boolean): void {
  const dx = front ? ctx.rng.range(-0.4, 0.4) : gl.vx || at.x - L.cx;
  const dy = front ? -0.3 : Math.min(0, gl.vy);
  const d = Math.hypot(dx, dy) || 1;
  assign(gl, { punch: PUNCH, pdx: dx });
  assign(ball, { mode: 'away', vx: (9 * dx) / d, vy: 2.5 - (4 * dy) / d, vz: front ? 6 : -2.5 });
}

function wordOf({ boss, reb }: LiveShot, kind: Save, top: boolean): string | null {
  if (boss) return 'Пушка взята!';
  if (reb && kind !== 'front') return 'Двойной!';
  if (kind === 'catch') return 'Намертво!';
  if (kind === 'dive') return top ? 'Из девятки!' : 'Рыбка!';
  return null;
}

function milestone(m: Match, sec: number, word: string): void {
  later(m, sec, () => {
    if (m.ended) return;
    m.ctx.banner(word, { tone: 'gold', y: 0.2, ms: 1000 });
    m.ctx.audio.play('star');
  });
}

function announce(m: Match, shot: LiveShot, at: Point, kind: Save, top: boolean, points: number): void {
  const { ctx, stats } = m;
  const { boss, reb } = shot;
  const caught = kind === 'catch';
  const big = boss || kind === 'dive';
  cheerSave(m, at, points, big ? 'big' : caught ? 'catch' : 'parry', caught);
  if (big) {
    ctx.juice.flash(boss ? m.look.GOLDC : '#ffffff', 90, boss ? 0.55 : 0.35);
    mkFlashes(m, boss ? 26 : 14);
    celebrate(m, boss);
  }
  const word = wordOf(shot, kind, top);
  ctx.banner(word ?? 'Сейв!', { tone: word || reb ? 'gold' : 'good', y: banY(m), ms: 950 });
  ctx.replay.mark(boss ? 5 : reb || top ? 4 : kind === 'dive' ? 3 : 2);
  say(m, caught ? '054' : big ? '055' : '053');
  if (caught && stats.catches === 5) milestone(m, 0.5, 'Намертво ×5');
  if (stats.streak === 10) milestone(m, 0.4, 'Серия 10');
}

/** The back of the net is wider than the screen: further out nobody would see the ball in it. */
const NET_SEEN = 2.3;

function goal(m: Match, shot: LiveShot, at: Point): void {
  const { ctx, ball, stats } = m;
  stats.goals++;
  stats.streak = m.streakPop = 0;
  const struck = proj(m.L, ball.from.x, 0, ball.from.z);
  m.tellRep = { x0: struck.x, y0: struck.y, x1: at.x, y1: at.y, k: 0 };
  shot.p.hl = 1;
  send(ball, 'net', { x: clamp(1.15 * ball.x, -NET_SEEN, NET_SEEN), y: Math.max(0.2, 0.9 * ball.y), z: -1.5 });
  ctx.audio.play('net', { vol: 0.8 });
  ctx.almost({ y: banY(m) });
  m.crowd.setVolume(0.5);
  ctx.hud.dot(m.qi, DOT.almost);
  enter(m, 'post', waveOf(m, shot).res + 0.35);
  later(m, 0.5, () => botEvent(m, 'reset'));
}

/** The ball has reached the goal plane. */
export function resolve(m: Match, shot: LiveShot): void {
  const { ball, stats } = m;
  const at = { ...proj(m.L, ball.x, ball.y, 0) };
  const kind = saveOf(m, at);
  if (!kind) {
    goal(m, shot, at);
    return;
  }
  const top = kind === 'dive' && Math.abs(ball.x) > 2.2 && ball.y > 1.45;
  if (kind === 'dive') stats.dives++;
  if (kind === 'catch') stats.catches++;
  if (top) stats.tops++;
  if (ball.ricDone) stats.rics++;
  if (shot.reb && shot.saved1) stats.doubles++;
  if (shot.boss) stats.cannons++;
  const points = scoreSave(m, shot, 100 + BONUS[kind] + (top ? 50 : 0) + (shot.boss ? 100 : 0));
  announce(m, shot, at, kind, top, points);

  if (kind === 'catch') holdBall(m, 0.22, 260, () => celebrate(m, shot.boss));
  else if (kind === 'front' && waveOf(m, shot).reb && !shot.reb) dropLoose(m, shot);
  else pushAway(m, at, kind === 'front');
}
