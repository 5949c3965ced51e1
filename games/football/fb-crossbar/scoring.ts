// What each event of a shot is worth, and everything that celebrates it.

import { assign, clamp } from '../../../shared/values';
import type { BurstOptions } from '../../kit/contract';
import { DOT } from '../../kit/dots';
import { PALE, type Point } from '../../kit/pen';
import { later } from '../../kit/timers';
import { BR, GH, GW } from '../common/ground';
import { screenOf } from './camera';
import { rollOf } from './flight';
import { type Match, note, say } from './match';
import { along, aside, plateX, ringX, type Shot } from './shots';
import { JOINT, RIM, RINGR, WALLW } from './sizes';

/** Points end in 0 or 5. */
export const r5 = (v: number): number => Math.max(5, Math.round(v / 5) * 5);
/** One decimal after a comma. */
export const fmt1 = (v: number): string => (Math.round(v * 10) / 10).toFixed(1).replace('.', ',');

/** The distance and its factor as a reason for the points; none at 16 m. */
const farPart = (s: Shot): string[] => (s.mult > 1.01 ? [`${Math.round(s.D)} м ×${fmt1(s.mult)}`] : []);

function burst(m: Match, [x, y]: Point, o: BurstOptions): void {
  m.ctx.juice.burst(x, y, o);
}

/** Pixels around the hit that stay free of sparks: the picture stands still there, and the ball must be seen. */
const CLEAR = 40;

/** A burst that flies outwards from a circle around the point, two particles at a time. */
function halo(m: Match, [x, y]: Point, o: BurstOptions & { n: number }): void {
  const spread = (4 * Math.PI) / o.n;
  for (let i = 0; i < o.n / 2; i++) {
    const angle = i * spread;
    burst(m, [x + CLEAR * Math.cos(angle), y + CLEAR * Math.sin(angle)], { ...o, n: 2, angle, spread });
  }
}

type Tone = 'good' | 'gold';

/** Half a popup's width: points at the screen's edge must still be read. */
const EDGE = 70;
const POINTS_SIZE = 46;

/** Adds the points and shows where they come from: at most three reasons rise after them. */
function award(
  m: Match,
  pts: number,
  atX: number,
  y: number,
  word = '',
  tone: Tone = 'good',
  parts: string[] = [],
): void {
  const { juice, hud, world, W } = m.ctx;
  const x = clamp(atX, EDGE, W - EDGE);
  m.score += pts;
  hud.score(m.score);
  // `popup` places the number by its middle: half its size higher, it doesn't hide the ball.
  juice.popup(x, y - 12 - POINTS_SIZE / 2, `+${pts}`, {
    color: world.palette.gold!,
    size: POINTS_SIZE,
    life: 1.3,
    rise: 80,
  });
  parts.slice(0, 3).forEach((part, i) => {
    later(m, 0.12 * (i + 1), () =>
      juice.popup(x, y + 34 + 24 * i, part, { color: '#fff', size: 19, life: 1.1, rise: 40, font: 'body' }),
    );
  });
  note(m, 'CBE', word, pts, parts);
  if (!word) return;
  m.ctx.banner(word, { tone, ms: 1100, y: 0.56 });
  m.banT = m.clock;
}

/** Whether a hit on the bar meets the last shot's challenge. A wall must be passed at its side, not over it. */
function metChallenge(m: Match, joint: boolean): boolean {
  const S = m.S!;
  if (m.s.ch === 'spin') return S.spin;
  if (m.s.ch === 'joint') return joint;
  return m.s.ch === 'wall' && S.wallDone && !S.blocked && Math.abs(S.wallLat) >= WALLW + BR;
}

// ── Events ──────────────────────────────────────────────────────────────────

/** Where and how the ball met the bar. */
interface BarHit {
  x: number;
  /** 1 for the very middle. */
  acc: number;
  joint: boolean;
  plate: boolean;
  /** It is what the last shot asked for. */
  met: boolean;
  /** The third hit in a row, or a later one. */
  row: boolean;
}

/** The points of a hit, and their reasons in the order in which they are shown. */
function barPoints(m: Match, { x, joint, plate, met }: BarHit): { points: number; parts: string[] } {
  const { s, set } = m;
  const S = m.S!;
  const parts: string[] = [];
  let points = joint ? 300 : 250 - 100 * Math.min(1, Math.abs(x) / (GW - JOINT));
  if (joint && set.GOLD) {
    points *= 2;
    parts.push('Стык ×2');
  }
  if (plate) {
    points += 100;
    parts.push('Мишень +100');
  }
  if (S.spin) {
    points += 50;
    parts.push('Подсечка +50');
  }
  if (S.cannon) {
    points += 50;
    parts.push('Пушка +50');
  }
  if (m.streak > 1) {
    const more = 50 * (m.streak - 1);
    points += more;
    parts.push(`Серия +${more}`);
  }
  if (met) {
    points *= 2;
    parts.unshift('Челлендж ×2');
  }
  parts.push(...farPart(s));
  return { points: r5(points * s.mult), parts };
}

/** Notes a hit for the feats, the trials and the second record. */
function countBar(m: Match, { x, joint }: BarHit): void {
  const { s, ST } = m;
  const S = m.S!;
  S.bar = true;
  S.joint = joint;
  m.lastDz = true;
  m.lastCap = S.cannon;
  m.overs = 0;
  const metres = Math.round(s.D);
  m.farBar = Math.max(m.farBar, metres);
  ST.dz++;
  if (S.spin) ST.spinDz++;
  if (S.cannon) ST.cannon++;
  if (joint) {
    ST.joints++;
    if (x < 0) ST.jointL = true;
    else ST.jointR = true;
  }
  ST.farDz = Math.max(ST.farDz, metres);
  ST.maxStreak = Math.max(ST.maxStreak, m.streak);
}

function cheerBar(m: Match, { acc, joint, plate, row }: BarHit, at: Point): void {
  const { V, set } = m;
  const { juice, audio, world } = m.ctx;
  const gold = world.palette.gold!;
  audio.play('cbDing', { pitch: acc > 0.66 ? 7 : acc > 0.33 ? 3 : 0 });
  audio.play('post', { vol: 0.6 });
  audio.play('roar', { vol: 0.85, dur: 2.4 });
  audio.play(joint || row ? 'perfect' : 'great', { vol: 0.75 });
  later(m, 0.4, () => audio.play('applause', { vol: 0.45, dur: 2 }));
  juice.hitstop(joint ? 10 : 8);
  juice.shake(joint ? 0.65 : 0.5);
  juice.flash(joint || set.GOLD ? gold : '#fff', 90, set.GOLD ? 0.45 : 0.32);
  juice.buzz(30);
  halo(m, at, {
    n: 26,
    colors: ['#fff', gold, PALE],
    shape: 'spark',
    speed: [180, 560],
    life: [0.25, 0.55],
    gravity: 300,
    add: true,
  });
  burst(m, at, { n: 3, color: '#fff', shape: 'ring', speed: [0, 10], life: [0.4, 0.6], size: [30, 60], gravity: 0 });
  V.bvA = 0.07 * (0.5 + 0.5 * acc) * (joint ? 0.7 : 1);
  V.bvT = 0;
  V.pf = 1;
  if (plate) V.plT = 0.0001;
}

/** The ball met the bar, or a post so high that it is the joint. `acc` is 1 for the very middle. */
export function onBar(m: Match, x: number, acc: number, viaPost: boolean): void {
  const { s, ctx } = m;
  const S = m.S!;
  m.streak++;
  m.dings++;
  const joint = viaPost || Math.abs(x) > GW - JOINT;
  const plate = s.plate !== null && Math.abs(x - plateX(s, m.clock)) < 0.45;
  const met = metChallenge(m, joint);
  const row = m.streak >= 3;
  const hit = { x, acc, joint, plate, met, row };
  const { points, parts } = barPoints(m, hit);
  countBar(m, hit);

  if (!S.cannon) say(m, row ? '045' : joint || plate ? '043' : '050');
  const word = row ? `Дзынь ×${m.streak}!` : joint ? 'Стык!' : plate ? 'Мишень!' : 'Дзынь!';
  const at = screenOf(m, x, GH, 0);
  award(m, points, ...at, word, joint || met || row ? 'gold' : 'good', parts);
  cheerBar(m, hit, at);
  const weight = 1 + (joint ? 1 : 0) + (S.spin || S.cannon ? 0.7 : 0) + (plate ? 0.5 : 0) + (s.boss ? 0.5 : 0);
  later(m, 1.3, () => ctx.replay.mark(weight + s.D / 30));
  resolve(m, true);
}

/** A post below the joint. */
export function onPost(m: Match, x: number, y: number): void {
  const { s, V, ctx } = m;
  m.S!.post = true;
  award(m, r5(100 * s.mult), ...screenOf(m, x, y, 0), 'Штанга!');
  ctx.audio.play('post');
  ctx.audio.play('cbDing', { vol: 0.6, pitch: -5 });
  ctx.audio.play('oh', { vol: 0.5 });
  ctx.juice.hitstop(6);
  ctx.juice.shake(0.4);
  V.pf = 0.6;
  V.bvA = 0.025;
  V.bvT = 0;
  later(m, 1.2, () => ctx.replay.mark(0.6));
  resolve(m, true);
}

/** The ball's centre crossed the goal line without touching the frame. */
export function onCross(m: Match, x: number, y: number): void {
  const { s, V, ctx } = m;
  const S = m.S!;
  S.crossed = true;
  S.cx = x;
  S.cy = y;
  const ring = s.rings?.findIndex((one) => Math.hypot(x - ringX(s, one, m.clock), y - one.y) < RINGR) ?? -1;
  if (ring >= 0) {
    const { palette } = ctx.world;
    S.ring = true;
    V.ringT = 1;
    V.ringI = ring;
    say(m, '048');
    const at = screenOf(m, x, y, 0);
    award(m, r5(100 * s.mult), ...at, 'Девятка!', 'gold', farPart(s));
    ctx.audio.play('star');
    ctx.audio.play('great', { vol: 0.6 });
    ctx.juice.hitstop(5);
    ctx.juice.flash(palette.gold, 80, 0.25);
    halo(m, at, {
      n: 22,
      colors: [palette.gold!, PALE, '#fff'],
      shape: 'star',
      speed: [120, 380],
      life: [0.4, 0.8],
      gravity: 200,
      add: true,
    });
    later(m, 1.2, () => ctx.replay.mark(0.8));
    resolve(m, true);
  } else if (Math.abs(x) < GW && y < GH) resolve(m, false);
  else S.wait = true;
}

/** Caught in the basket: also a ball whose shot was decided before. */
export function onBasket(m: Match): void {
  const { s, B, V, ST, ctx } = m;
  const S = m.S!;
  const { x, z } = s.basket!;
  const { palette } = ctx.world;
  S.basket = true;
  S.wait = false;
  assign(B, { basket: true, x, z, vx: 0, vz: 0, vy: Math.min(B.vy, -1) });
  V.bkT = 1;
  // It flew over the bar on its way here: that was no miss.
  V.mark = null;
  ST.baskets++;
  ST.bkFar = Math.max(ST.bkFar, Math.round(s.D));
  const met = s.ch === 'basket';
  const at = screenOf(m, x, RIM, z);
  award(m, r5((met ? 600 : 300) * s.mult), ...at, 'Корзина!', 'gold', [...(met ? ['Челлендж ×2'] : []), ...farPart(s)]);
  ctx.audio.play('net', { vol: 0.8 });
  ctx.audio.play('coin');
  ctx.audio.play('perfect', { vol: 0.7 });
  ctx.audio.play('roar', { vol: 0.8, dur: 2 });
  ctx.juice.hitstop(7);
  ctx.juice.shake(0.4);
  ctx.juice.flash(palette.gold, 90, 0.3);
  burst(m, at, {
    n: 34,
    colors: [palette.gold!, '#fff', palette.ok!, palette.energy!],
    shape: 'confetti',
    speed: [160, 480],
    spread: 1.6,
    life: [0.7, 1.3],
    size: [5, 9],
    gravity: 380,
  });
  later(m, 1, () => ctx.replay.mark(2.2));
  resolve(m, true);
}

// ── The decision ────────────────────────────────────────────────────────────

/** Where and how far the ball missed the frame: the arrow points the way it went. */
function missMark(m: Match): void {
  const { B } = m;
  const S = m.S!;
  const x = S.crossed ? S.cx : B.x;
  const y = S.crossed ? S.cy : B.y;
  const r = BR + m.set.BARR;
  if (Math.abs(x) < GW + 0.25) {
    const edge = GW - 0.4;
    const v = Math.max(0.1, Math.abs(y - GH) - r);
    m.V.mark = { x: clamp(x, -edge, edge), y: GH, dir: y > GH ? -1 : 1, v, lat: false, t: 0 };
  } else {
    const dir = x > 0 ? 1 : -1;
    const v = Math.max(0.1, Math.abs(x) - GW - BR);
    m.V.mark = { x: dir * GW, y: clamp(y, 0.5, GH), dir, v, lat: true, t: 0 };
  }
}

/** Decides the shot, once. */
export function resolve(m: Match, ok: boolean): void {
  const { ctx, s } = m;
  const S = m.S!;
  if (S.resolved) return;
  S.resolved = true;
  S.ok = ok;
  m.phase = 'after';
  m.phT = 0;
  ctx.hud.dot(s.i, ok ? DOT.good : DOT.almost);
  m.missP = ok ? -1 : m.lastP;
  if (ok) return;

  m.streak = 0;
  note(m, 'CBE', 'almost');
  ctx.almost({ y: 0.6 });
  ctx.audio.play('almost', { vol: 0.5 });
  missMark(m);
  const mark = m.V.mark!;
  if (mark.lat || mark.dir > 0) m.overs = 0;
  else if (++m.overs === 2) {
    m.overs = 0;
    later(m, 0.9, () => say(m, '076'));
  }
}

// ── The ball comes back ─────────────────────────────────────────────────────

const NEAR = 2.5;

/** Whether a ball that has hit the frame is back at the kicker, or will roll to him. */
export function willReturn(m: Match): boolean {
  const { B, s } = m;
  const S = m.S!;
  if (!(S.bar || S.post) || S.ret || B.bounces < 1 || B.y >= 1.2) return false;
  if (along(s, B.x, B.z) < NEAR && Math.abs(aside(s, B.x, B.z)) < 3) return true;
  const speed = Math.hypot(B.vx, B.vz);
  if (speed < 0.3) return false;
  const ux = B.vx / speed;
  const uz = B.vz / speed;
  const way = Math.min(rollOf(speed), Math.max(0, (s.x0 - B.x) * ux + (s.z0 - B.z) * uz));
  return Math.hypot(B.x + ux * way - s.x0, B.z + uz * way - s.z0) < NEAR;
}

export function onReturn(m: Match): void {
  const { B, s, ctx } = m;
  m.S!.ret = true;
  m.ST.ret++;
  later(m, 0.5, () => say(m, '044'));
  const [x, y] = screenOf(m, B.x, 0.5, B.z);
  award(m, r5(100 * s.mult), x, Math.min(y - 70, ctx.H / 2));
  // The word of the hit is read first.
  later(m, Math.max(0, m.banT + 1.15 - m.clock), () => {
    ctx.banner('Возврат!', { tone: 'gold', ms: 1000, y: 0.56 });
    m.banT = m.clock;
  });
  ctx.audio.play('good', { vol: 0.8 });
  ctx.audio.play('applause', { vol: 0.5, dur: 1.8 });
  later(m, 0.9, () => ctx.replay.mark(1.5));
}
