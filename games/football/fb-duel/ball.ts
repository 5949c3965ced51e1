// The ball's flight: the grass, the boards, the crossbars, and the two goal lines.
import { clamp } from '../../../shared/values';
import { later } from '../../kit/timers';
import { AW, BAR, BGR, BR, GH, GW } from './constants';
import { note } from './debug';
import { burstAt, burstAtBall, WHITE } from './effects';
import { goal } from './goals';
import type { Ball, Match } from './match';
import { collide } from './touches';
import { shout } from './words';

function fly({ ball, ctx, set, lay }: Match, dt: number): void {
  // A ball that lies must not land anew in every step: each landing takes speed.
  if (ball.y > BR || ball.vy !== 0) ball.vy -= BGR * dt;
  ball.vx *= 1 - 0.05 * dt;
  ball.x += ball.vx * dt;
  ball.y += ball.vy * dt;
  if (ball.y < BR && ball.vy < 0) {
    const impact = -ball.vy;
    ball.y = BR;
    ball.vy = impact > 90 ? 0.5 * impact : 0;
    ball.vx *= 0.74;
    if (impact > 220) ctx.audio.play('duThud', { vol: Math.min(0.5, impact / 1200) });
  }
  if (ball.y <= BR + 0.5 && ball.vy === 0) ball.vx *= Math.max(0, 1 - set.fric * dt);
  if (ball.y > lay.CEIL) {
    ball.y = lay.CEIL;
    if (ball.vy > 0) ball.vy *= -0.5;
  }
}

function ring(m: Match, rivals: boolean): void {
  const { ctx } = m;
  m.barT = m.tG;
  ctx.audio.play('post');
  ctx.juice.shake(0.18);
  ctx.juice.hitstop(3);
  burstAtBall(m, { n: 10, colors: [WHITE, m.set.GOLDC], shape: 'spark' });
  if (!rivals || m.lastTouch?.who !== 'hero') return;
  // The ball may still go in off the bar: the crowd sighs only if it hasn't after a moment.
  later(m, 0.25, () => {
    if (m.st !== 'play') return;
    ctx.audio.play('oh', { vol: 0.7 });
    shout(m, 'Штанга!', 'info', 700);
  });
}

/** The crossbar from x0 to x1; `inward` points to the pitch. */
function bar(m: Match, x0: number, x1: number, inward: number, dt: number): void {
  const { ball } = m;
  const cx = clamp(ball.x, x0, x1);
  const d = Math.hypot(ball.x - cx, ball.y - GH);
  if (d >= BR + BAR) return;
  const nx = d ? (ball.x - cx) / d : inward;
  const ny = d ? (ball.y - GH) / d : 0;
  ball.x = cx + nx * (BR + BAR);
  ball.y = GH + ny * (BR + BAR);
  const closing = -(ball.vx * nx + ball.vy * ny);
  if (closing > 0) {
    ball.vx += 1.5 * closing * nx;
    ball.vy += 1.5 * closing * ny;
    if (closing > 150 && m.tG - m.barT >= 1.2) ring(m, inward < 0);
  }
  // No ball rests on a crossbar.
  if (ny > 0.6 && Math.abs(ball.vy) < 70) ball.vx += inward * 260 * dt;
}

function wallFx(m: Match, inward: number): void {
  m.ctx.audio.play('hit', { vol: 0.35 });
  burstAt(m, inward > 0 ? 0 : AW, m.ball.y, {
    n: 8,
    colors: ['#bfe3ff', WHITE],
    angle: inward > 0 ? 0 : Math.PI,
    spread: 1.4,
    speed: [40, 140],
    life: [0.2, 0.4],
  });
}

/** The boards, which below the crossbars are the nets. */
function boards(m: Match): void {
  const { ball } = m;
  const inside = clamp(ball.x, BR, AW - BR);
  const inward = Math.sign(inside - ball.x);
  ball.x = inside;
  if (ball.vx * inward >= 0) return;
  if (ball.y >= GH && Math.abs(ball.vx) > 160) wallFx(m, inward);
  ball.vx *= ball.y < GH ? -0.2 : -0.35;
}

/** A ball jammed between the players pops up, instead of shaking there. */
function squeeze(m: Match): void {
  const { ball, hero, foe } = m;
  ball.vy = 430;
  ball.vx = ball.x < (hero.x + foe.x) / 2 ? -40 : 40;
  ball.y += 4;
  hero.noBall = 0.18;
  foe.noBall = 0.18;
  m.ctx.audio.play('pop', { vol: 0.6 });
  burstAtBall(m, { n: 8, color: WHITE });
  note(m, 'squeeze');
}

/** A player never presses the ball into the grass, out through a board or through a crossbar. */
function keepInside(ball: Ball, fromY: number): void {
  ball.x = clamp(ball.x, BR, AW - BR);
  ball.y = Math.max(BR, ball.y);
  if (ball.x > GW && ball.x < AW - GW) return;
  ball.y = fromY < GH ? Math.min(ball.y, GH - BR - BAR) : Math.max(ball.y, GH + BR + BAR);
}

/** How deep behind the goal line the ball's centre must be. */
const OVER = 0.6 * BR;

export function stepBall(m: Match, dt: number): void {
  const { ball } = m;
  if (!ball.live) return;
  fly(m, dt);
  bar(m, 0, GW, 1, dt);
  bar(m, AW - GW, AW, -1, dt);
  boards(m);
  const fromY = ball.y;
  const byHero = collide(m, m.hero);
  const byFoe = collide(m, m.foe);
  if (byHero && byFoe && ball.y < 70) squeeze(m);
  if (byHero || byFoe) keepInside(ball, fromY);
  if (m.st === 'play' && ball.y < GH - 2) {
    if (ball.x < GW - OVER) goal(m, 'foe');
    else if (ball.x > AW - GW + OVER) goal(m, 'hero');
  }
  ball.rot += (ball.vx * dt) / BR;
}

const TRAIL = 8;

/** The flame burns down, and a fast ball leaves a trail. */
export function stepTrail({ ball, set, lastTouch }: Match, dt: number): void {
  const { trail } = ball;
  ball.fire = Math.max(0, ball.fire - dt);
  const fast = set.MYTRAIL && lastTouch?.who === 'hero' ? 300 : 620;
  const leaves = ball.live && (ball.fire > 0 || Math.abs(ball.vx) + Math.abs(ball.vy) > fast);
  if (leaves) trail.push(ball.x, ball.y);
  if (!leaves || trail.length > 2 * TRAIL) trail.splice(0, 2);
}
