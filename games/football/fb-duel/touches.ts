// The ball against a player: bounces, headers, who touched it last, and the points that a touch earns.
import { assign, clamp } from '../../../shared/values';
import { AW, BODYR, BODYY, BR, GH, HEADR, HEADX, HEADY, KS, LEGR, LEGY, PH, PTS } from './constants';
import { note } from './debug';
import { addAct, burstAtBall, WHITE } from './effects';
import { sx, sy } from './layout';
import type { Ball, Match, Player, Touch } from './match';
import { cancelKick, swing } from './players';

export function setTouch(m: Match, p: Player, kind: Touch['kind']): void {
  const who = p === m.hero ? 'hero' : 'foe';
  m.lastTouch = { who, kind, air: p.air, t: m.tG };
  note(m, `${who}-${kind}`);
}

/** Sends the ball off in the player's direction, so many degrees above the horizontal. */
export function send({ ball }: Match, p: Player, degrees: number, speed: number): void {
  const a = (degrees * Math.PI) / 180;
  ball.vx = p.face * speed * Math.cos(a);
  ball.vy = speed * Math.sin(a);
}

/** Action points told beside the ball, so many pixels right of it and above it. */
function actAtBall(m: Match, n: number, right: number, above: number, word: string): void {
  addAct(m, n, sx(m.lay, m.ball.x) + right, sy(m.lay, m.ball.y) - above, word);
}

/** `pvx` is the ball's horizontal speed before the touch; `kicked`: he meant it. */
export function heroTouched(m: Match, pvx: number, kicked: boolean): void {
  const { ball, foe, stats, tG, ctx } = m;
  if (m.st !== 'play') return;
  if (pvx < -90 && ball.x < 100 && ball.y < GH + 30 && tG - m.clearT > 2) {
    m.clearT = tG;
    stats.clears++;
    actAtBall(m, PTS.clear, 30, 20, 'С линии! +');
    ctx.audio.play('great');
  }
  if (kicked && (foe.windT >= 0 || foe.charging) && tG - m.stealT > 1) {
    m.stealT = tG;
    stats.steals++;
    actAtBall(m, PTS.steal, 0, 30, 'Перехват! +');
    ctx.audio.play('good');
    cancelKick(foe);
    foe.stun = m.set.MASTER ? 0.35 : 0.6;
    m.ai.shotCd = 0.8;
  }
}

/** A bounce off the body. Just after a player's own kick, that kick stays the last touch: a goal counts as kicked. */
function touched(m: Match, p: Player, pvx: number): void {
  const last = m.lastTouch;
  const isHero = p === m.hero;
  if (!last || (last.who === 'hero') !== isHero || m.tG - last.t > 0.35) setTouch(m, p, 'body');
  if (isHero) heroTouched(m, pvx, false);
}

/** Angle and speed of a ball that meets a head in the air. */
function headerOf(m: Match, p: Player, aimed: boolean): [number, number] {
  const { ball, L, ctx } = m;
  if (!aimed) return [30, clamp(0.4 * Math.abs(ball.vx) + 170, 170, 280)];
  if (p === m.hero) return [ball.y > GH + 30 ? -10 : 16, 520];
  if (m.waveI === 2 && ctx.rng.chance(0.35)) return [18, 400 * L.power];
  return [40 + 18 * ctx.rng(), 330 * L.power];
}

function autoHeader(m: Match, p: Player): void {
  const { ctx } = m;
  const isHero = p === m.hero;
  const aimed = isHero ? !!m.kickBuf : p.jumpIntent;
  const [angle, speed] = headerOf(m, p, aimed);
  send(m, p, isHero ? angle : angle + (ctx.rng() - 0.5) * 50 * m.L.err, speed * KS);
  p.noBall = 0.1;
  swing(p, 'head');
  ctx.audio.play('hit', { vol: 0.7 });
  ctx.juice.hitstop(2);
  burstAtBall(m, { n: 8, color: WHITE, shape: 'ring' });
  setTouch(m, p, aimed ? 'head' : 'nod');
  if (!isHero) return;
  m.kickBuf = null;
  if (aimed) m.stats.headers++;
  heroTouched(m, 0, aimed);
}

/** The hero's cannon throws the rival on his back and flies on. */
function knockDown(m: Match, pvx: number): void {
  const { ball, foe, ctx, lay } = m;
  ball.vx = 0.78 * pvx;
  ball.vy = 0.3 * Math.abs(ball.vy) + 40;
  cancelKick(foe);
  assign(foe, { stun: 0.8, vx: 160, fallT: 0, noBall: 0.3 });
  m.stats.knocks++;
  addAct(m, PTS.knock, sx(lay, foe.x), sy(lay, foe.y + PH + 10), 'Сбит! +');
  ctx.juice.hitstop(5);
  ctx.juice.shake(0.4);
  ctx.audio.play('duThud', { vol: 0.8 });
  burstAtBall(m, { n: 16, colors: [m.set.ENERGY, WHITE], shape: 'star', size: [4, 8], life: [0.3, 0.6] });
}

function blockFx(m: Match): void {
  m.stats.blocks++;
  m.ctx.juice.hitstop(4);
  m.ctx.juice.shake(0.25);
  actAtBall(m, PTS.block, 0, 26, 'Блок! +');
  m.ctx.audio.play('glove', { vol: 0.7 });
}

/** A circle of a player: its centre before and above the feet, its radius, and how much of a blow it gives back. */
interface Circle {
  ahead: number;
  up: number;
  r: number;
  bounce: number;
}
const HEAD: Circle = { ahead: HEADX, up: HEADY, r: HEADR, bounce: 0.7 };
const BODY: Circle = { ahead: 0, up: BODYY, r: BODYR, bounce: 0.25 };
const LEG: Circle = { ahead: 4, up: LEGY, r: LEGR, bounce: 0.12 };

/** A circle's centre, and the ball's distance from it and from its rim. */
function gapTo(ball: Ball, p: Player, { ahead, up, r }: Circle) {
  const cx = p.x + ahead * p.face;
  const cy = p.y + up;
  const d = Math.hypot(ball.x - cx, ball.y - cy);
  return { cx, cy, d, gap: d - r - BR };
}

const runsBack = (p: Player): boolean => p.vx * p.face < -30;

/** 'down': the ball has knocked him over. */
function circ(m: Match, p: Player, part: Circle): boolean | 'down' {
  const { ball, lastTouch: last } = m;
  const { cx, cy, d, gap } = gapTo(ball, p, part);
  if (gap >= 0) return false;
  let nx = d ? (ball.x - cx) / d : 1;
  let ny = d ? (ball.y - cy) / d : 0;
  ball.x = cx + nx * (part.r + BR);
  ball.y = cy + ny * (part.r + BR);
  // While he runs back, the back of his head would send the ball into his own net: it goes straight up instead.
  if (part === HEAD && runsBack(p) && nx * p.face < 0) [nx, ny] = [0, 1];

  const pvx = ball.vx;
  const speed = Math.hypot(ball.vx, ball.vy);
  const closing = (p.vx - ball.vx) * nx + (p.vy - ball.vy) * ny;
  if (closing > 0) {
    ball.vx += (1 + part.bounce) * closing * nx;
    ball.vy += (1 + part.bounce) * closing * ny;
    if (part === HEAD && p.air && closing > 50) {
      autoHeader(m, p);
      return true;
    }
    if (p === m.foe && ball.fire > 0 && last?.who === 'hero' && last.kind === 'cannon') {
      knockDown(m, pvx);
      return 'down';
    }
    if (closing > 140) m.ctx.audio.play('duThud', { vol: Math.min(0.55, closing / 900) });
    if (p === m.hero) {
      if (m.st === 'play' && speed > 430 && last?.who === 'foe' && ball.x < 0.45 * AW) blockFx(m);
      // Near his own goal, a ball that bounces off him towards it is slowed, so that it seldom rolls in.
      if (ball.vx < 0 && ball.x < 120) ball.vx *= 0.35;
    }
    touched(m, p, pvx);
  }
  // No ball rests on a head.
  if (part === HEAD && ny > 0.8 && Math.abs(ball.vy - p.vy) < 90) {
    ball.vx += 110 * p.face;
    ball.vy += 60;
  }
  return true;
}

/**
 * Whether the ball goes through a player instead of bouncing off. While he runs back, a ball behind him goes through,
 * unless it is higher than he is: so he gets between the ball and his goal. While he can't touch the ball (`noBall`),
 * any ball behind him goes through. Once inside, it goes on until it has left him: pushed out half-way, it could jump
 * towards his own net.
 */
function passes({ ball }: Match, p: Player): boolean {
  const behind = (ball.x - p.x) * p.face < HEADX;
  const inside = [HEAD, BODY, LEG].some((part) => gapTo(ball, p, part).gap < 0);
  const lets = p.noBall > 0 || (runsBack(p) && ball.y < p.y + PH);
  p.through = inside && (p.through || (behind && lets));
  return p.through;
}

/** Bounces the ball off a player; tells whether they touched. */
export function collide(m: Match, p: Player): boolean {
  if (passes(m, p) || p.noBall > 0) return false;
  const head = circ(m, p, HEAD);
  if (head === 'down') return true;
  const body = circ(m, p, BODY);
  return body === 'down' || !!circ(m, p, LEG) || !!body || head;
}
