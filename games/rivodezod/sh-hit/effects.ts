// Sparks, captions and the levels that the picture shows: set by the round's events, run down by every step.
import type { GameLine } from '../../../shared/lines';
import { assign } from '../../../shared/values';
import type { Grade } from '../../kit/contract';
import { saySpaced } from '../../kit/say';
import type { Sparkle } from '../common/worn';
import { WHITE } from './dress';
import { LANES, xq } from './geometry';
import { onLane, type Show, songTime } from './show';

const UP = -Math.PI / 2;
/** Seconds that a grade's word shows. */
export const GRADE_S = 0.45;

export function say(s: Show, id: GameLine, kind?: 'once' | 'forced'): void {
  const now = s.ctx.time();
  if (kind === 'forced') {
    s.sayT = now;
    s.ctx.voice(id, { force: true }).catch(() => {});
  } else if (!s.said.has(id) && saySpaced(s, id, now, 2.5) && kind === 'once') s.said.add(id);
}

/** Puts a caption on the stage. One that repeats a banner waits until the banner has gone. */
export function led({ fx }: Show, text: string, color = WHITE, sec = 1.5, wait = 0): void {
  assign(fx.led, { text, color, t: wait + sec, full: sec });
}

/** Points rise from so many note radii above a lane's receptor. */
export function pop(
  { fx, GM, ctx }: Show,
  lane: number,
  points: number,
  o: { above: number; gold: boolean; size: number; life: number },
) {
  const { gold, size, life } = o;
  const text = `+${ctx.util.fmt(points)}`;
  const x = xq(GM, lane);
  // In a quick run the lane's last points are still rising: two numbers over each other can't be read.
  fx.POPS = fx.POPS.filter((before) => before.x !== x);
  fx.POPS.push({ x, y: GM.hitY - o.above * GM.nr, text, gold, size, life, age: 0 });
}

export function stars({ ctx }: Show, x: number, y: number, n: number, colors: string[], upward = false): void {
  const way = upward ? { angle: UP, spread: 1.4 } : {};
  ctx.juice.burst(x, y, { n, colors, shape: 'star', speed: [120, 340], life: [0.4, 0.8], gravity: 300, ...way });
}

export function sparks({ ctx, GM, dress }: Show, lane: number, n: number): void {
  ctx.juice.burst(xq(GM, lane), GM.hitY, {
    n,
    colors: [dress.LANE[lane]!, WHITE],
    shape: 'spark',
    angle: UP,
    spread: 2.2,
    speed: [160, 420],
    gravity: 500,
    life: [0.25, 0.5],
    size: [3, 6],
    add: true,
  });
}

export function hitFx(s: Show, lane: number, grade: Grade, points: number): void {
  const { ctx, fx, pose, GM } = s;
  const perfect = grade === 'perfect';
  fx.flash[lane] = 1;
  fx.grade[lane] = { grade, t: GRADE_S };
  sparks(s, lane, perfect ? 14 : 9);
  if (perfect) {
    const ring = { n: 1, color: WHITE, shape: 'ring', size: 0.75 * GM.nr, life: 0.3, speed: 0, gravity: 0 };
    ctx.juice.burst(xq(GM, lane), GM.hitY, ring);
  }
  if (points) pop(s, lane, points, { above: 3, gold: perfect, size: perfect ? 27 : 23, life: 0.6 });
  pose.mouth = 1;
  pose.step = 1;
  if (lane !== 2) pose.armL = Math.max(pose.armL, lane ? 0.7 : 1);
  if (lane !== 0) pose.armR = Math.max(pose.armR, lane === 1 ? 0.7 : 1);
}

/** Two fountains at the sides of the stage. */
export function pyro({ ctx, GM, dress }: Show): void {
  for (const side of [0.07, 0.93]) {
    ctx.juice.burst(side * GM.W, GM.stageY, {
      n: 26,
      colors: [dress.P.gold, WHITE, dress.P.warm],
      shape: 'spark',
      angle: UP,
      spread: 0.45,
      speed: [380, 720],
      gravity: 650,
      life: [0.5, 1],
      size: [3, 6],
      add: true,
    });
  }
}

const festive = ({ dress: { P } }: Show) => [P.gold, P.fuchsia, P.cyan, WHITE];

/** Confetti falls from the top, at this share of the width. */
export function confetti(s: Show, across: number, n: number, colors = festive(s)): void {
  const flight = { angle: -UP, spread: 2.8, gravity: 140, drag: 1.2 };
  s.ctx.juice.burst(across * s.GM.W, 0, {
    n,
    colors,
    shape: 'confetti',
    speed: [140, 460],
    life: [1.1, 1.9],
    ...flight,
  });
}

/** Confetti is shot up from both lower corners. */
export function cannons(s: Show): void {
  for (const side of [-1, 1]) {
    s.ctx.juice.burst((0.5 + 0.38 * side) * s.GM.W, 0.86 * s.GM.H, {
      n: 40,
      colors: festive(s),
      shape: 'confetti',
      angle: UP - 0.35 * side,
      spread: 0.6,
      speed: [520, 1050],
      gravity: 480,
      life: [1.3, 2.2],
    });
  }
}

/** Sparkles of a worn set fly up from the performer. */
export function puff({ fx, GM }: Show, kind: Sparkle, y: number, count: number, speed: number): void {
  for (let i = 0; i < count && fx.PT.length < 40; i++) {
    const way = UP + 2.4 * (Math.random() - 0.5);
    const v = speed * (0.5 + 0.7 * Math.random());
    const x = GM.cx + 24 * (Math.random() - 0.5);
    fx.PT.push({ x, y, vx: v * Math.cos(way), vy: v * Math.sin(way), life: 1, kind });
  }
}

/** Seconds after the final turn at which a volley goes off. */
const VOLLEYS = [0.6, 1.2, 1.8];

export function celebrate(s: Show, dt: number): void {
  const { CS } = s.dress;
  if (s.celebrateT < 0 || !CS) return;
  const before = s.celebrateT;
  s.celebrateT = before + dt < 2.2 ? before + dt : -1;
  const volley = VOLLEYS.findIndex((at) => before < at && s.celebrateT >= at);
  if (volley < 0) return;
  pyro(s);
  confetti(s, 0.25 * (volley + 1), 30, CS.anim === 'heart' ? ['#ff5fb0', '#ffb3d9', WHITE] : undefined);
  if (CS.sparkle) puff(s, CS.sparkle, s.GM.perfY - 0.8 * s.GM.unit, 10, 280);
}

/** Every level falls by its own amount a second. */
export function decay(s: Show, dt: number): void {
  const { fx, pose, set } = s;
  const fall = (level: number, rate: number) => Math.max(0, level - rate * dt);
  for (const lane of LANES) {
    fx.flash[lane] = fall(fx.flash[lane]!, 4);
    fx.puff[lane] = fall(fx.puff[lane]!, 2.5);
    fx.grade[lane]!.t = fall(fx.grade[lane]!.t, 1);
    if (!onLane(s, lane)) fx.press[lane] = fall(fx.press[lane]!, 7);
  }
  fx.led.t = fall(fx.led.t, 1);
  fx.layerPulse = fall(fx.layerPulse, 2);
  fx.multPulse = fall(fx.multPulse, 3);
  fx.comboPulse = fall(fx.comboPulse, 2);
  fx.hallPulse = fall(fx.hallPulse, 1);
  fx.blast = fall(fx.blast, 0.7);
  const st = songTime(s);
  if (st < set.GAP_T || st >= set.DROP_T) fx.dark = fall(fx.dark, 4);

  pose.armL = fall(pose.armL, 3.5);
  pose.armR = fall(pose.armR, 3.5);
  pose.mouth = fall(pose.mouth, 5);
  pose.jump = fall(pose.jump, 2.4);
  pose.wob = fall(pose.wob, 2.5);
  pose.step = fall(pose.step, 1.1);
  if (pose.spin > 0) pose.spin += 2.6 * dt;
  if (pose.spin >= 1) pose.spin = 0;
  if (pose.finT >= 0) pose.finT += dt;
  pose.hold += ((s.holding.size ? 1 : 0) - pose.hold) * Math.min(1, 10 * dt);

  for (const one of fx.POPS) one.age += dt;
  fx.POPS = fx.POPS.filter(({ age, life }) => age < life);
  for (const p of fx.PT) {
    p.x += p.vx * dt;
    p.y += p.vy * dt;
    p.vy += 90 * dt;
    p.life -= 1.3 * dt;
  }
  fx.PT = fx.PT.filter(({ life }) => life > 0);
}
