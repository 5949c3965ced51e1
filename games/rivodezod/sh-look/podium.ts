// The podium: a hop onto the runway, then at each of three marks a walk, a closing ring and a pose.

import { assign, clamp } from '../../../shared/values';
import type { BurstOptions, Point } from '../../kit/contract';
import { DOT } from '../../kit/dots';
import { later } from '../../kit/timers';
import { scAt } from './layout';
import { celebrate, strikePose, travel } from './motion';
import { startReveal } from './reveal';
import { BOSS, GOOD_POSE, type Podium, type Studio } from './studio';
import { CYAN, FUCHSIA, GOLD, WHITE } from './tables';

/** Seconds in which each ring closes. */
const RING_SEC = [1.15, 1, 0.82];
/** A tap this close to the moment is perfect, and this far from it is worth nothing. */
const PERFECT_SEC = 0.05;
const LATEST_SEC = 0.3;
/** A child who has finished dressing by this second gets all the speed points. */
const FAST_SEC = 32;

/** Height of a pose's word on the screen. At the two far marks it stands higher, or it would cover the hero's face. */
const wordAt = (mark: number) => (mark === BOSS ? 0.44 : 0.33);

export function goPodium(s: Studio): void {
  if (s.phase !== 'build') return;
  const { audio, juice, seq, hud } = s.ctx;
  const { x, y, sc } = s.shur;
  assign(s, {
    phase: 'podium',
    exitT: s.t,
    drag: null,
    goPress: null,
    speedPts: Math.round(200 * clamp((s.BUILD - s.t) / (s.BUILD - FAST_SEC), 0, 1)),
    pod: { i: -1, ph: 'hop', t0: s.t, dur: 0.55, from: { x, y, sc }, ticks: 0, fxT: 0 },
  });
  audio.play('transition');
  audio.play('whoosh');
  juice.flash(WHITE, 80, 0.22);
  seq.setLayer(3);
  juice.tween(s.st, { railOff: s.at.railH + 40 }, 450, { ease: 'inCubic' });
  s.judges.forEach((judge, i) => {
    juice.tween(judge, { ...s.at.seats[i]!, k: 1.15 }, 520, { ease: 'outBack', delay: 80 * i });
  });
  hud.dots(3);
  hud.dot(0, DOT.current);
  hud.progress(0);
}

function nextMark(s: Studio, pod: Podium): void {
  if (++pod.i > BOSS) {
    pod.ph = 'done';
    later(s, 0.7, () => startReveal(s));
    return;
  }
  const { x, y, sc } = assign(s.shur, { pi: 0, mir: false });
  assign(pod, { ph: 'walk', t0: s.t, dur: 0.85, from: { x, y, sc } });
  s.ctx.audio.play('swish', { vol: 0.6 });
}

function startRing(s: Studio, pod: Podium): void {
  s.ctx.juice.squash(s.shur, 0.1, 220);
  s.ctx.audio.play('tap', { vol: 0.5, pitch: -3 });
  assign(pod, { ph: 'ring', t0: s.t, dur: (RING_SEC[pod.i]! * s.RINGK) / (s.round.comfort.speed || 1), ticks: 0 });
}

function cameraFlashes(s: Studio, n: number): void {
  const { juice, audio, rng } = s.ctx;
  const still: BurstOptions = { n: 1, color: WHITE, speed: 0, gravity: 0, add: true };
  for (let k = 0; k < n; k++) {
    later(s, 0.07 * k, () => {
      const { W, H, runFar, s: unit } = s.at;
      const side = k % 2 ? 1 : -1;
      const x = W / 2 + side * W * (0.36 + 0.12 * rng());
      const y = runFar + (H - runFar) * (0.2 + 0.7 * rng());
      juice.burst(x, y, { ...still, shape: 'star', size: [22 * unit, 30 * unit], life: [0.16, 0.2] });
      juice.burst(x, y, { ...still, shape: 'ring', size: 16 * unit, life: 0.22 });
      if (k % 3 === 0) audio.play('shutter', { vol: 0.35, pan: 0.6 * side });
    });
  }
}

function ovation({ ctx: { juice, audio }, at }: Studio, mark: Point): void {
  juice.hitstop(8);
  juice.slowmo(0.3, 420);
  juice.shake(0.5);
  juice.flash(WHITE, 110, 0.55);
  juice.buzz(40);
  audio.play('applause', { dur: 2.4 });
  audio.play('roar', { vol: 0.25, dur: 1.2 });
  const confetti = { n: 20, shape: 'confetti', colors: [GOLD, WHITE, FUCHSIA, CYAN] };
  juice.burst(mark.x, mark.y - 1.8 * at.R, { ...confetti, speed: [200, 560], life: [0.8, 1.5], size: [5, 9] });
  const cannon: BurstOptions = { spread: 0.7, speed: [380, 760], life: [1, 1.7], size: [6, 10], gravity: 420 };
  juice.burst(0, at.runFar, { ...confetti, ...cannon, angle: 0.6 });
  juice.burst(at.W, at.runFar, { ...confetti, ...cannon, angle: Math.PI - 0.6 });
  const halo = { n: 1, shape: 'ring', color: WHITE, size: 1.6 * at.R, life: 0.45, speed: 0, gravity: 0, add: true };
  juice.burst(mark.x, mark.y - 1.1 * at.R * scAt(at, mark.y), halo);
}

function goodPose(s: Studio, i: number, q: number): void {
  const { ctx, at } = s;
  const { juice, audio } = ctx;
  const mark = at.marks[i]!;
  const boss = i === BOSS;
  const perfect = q >= 0.95;
  const [word, sound] = perfect ? ['Идеально', 'perfect'] : q >= 0.7 ? ['Отлично', 'great'] : ['Есть', 'good'];
  ctx.banner(word, { tone: perfect ? 'gold' : 'good', y: wordAt(i), ms: 700 });
  audio.play(sound);
  audio.play('shutter', { vol: 0.8 });
  assign(s.shur, { pose: { type: i, start: s.t, dur: boss ? 0.7 : 0.45 }, pi: boss ? 2 : 1, mir: i === 1 });
  cameraFlashes(s, boss ? 9 : 4);
  const style = { color: perfect ? GOLD : WHITE, size: Math.round(30 * at.s) };
  juice.popup(mark.x, mark.y - 2.6 * at.R * scAt(at, mark.y), `+${Math.round(100 * q)}`, style);
  if (boss) ovation(s, mark);
  else {
    juice.hitstop(3);
    juice.shake(0.15);
    juice.buzz(15);
  }
  ctx.replay.mark((boss ? 3 : 1) + q);
}

/** Quality from 0 to 1 of a tap so many seconds off the moment. */
export function qualityOf(off: number, assist: number): number {
  const wide = 1 + assist;
  return clamp((LATEST_SEC * wide - Math.abs(off)) / ((LATEST_SEC - PERFECT_SEC) * wide), 0, 1);
}

function judgePose(s: Studio, pod: Podium, q: number): void {
  const { ctx } = s;
  s.poses.push(q);
  s.podPts += Math.round(100 * q);
  if (q >= GOOD_POSE) goodPose(s, pod.i, q);
  else {
    ctx.almost({ y: wordAt(pod.i) });
    ctx.juice.squash(s.shur, -0.12, 300);
    s.shur.pose = { type: -1, start: s.t, dur: 0.35 };
  }
  ctx.hud.dot(pod.i, q >= GOOD_POSE ? DOT.good : DOT.almost);
  ctx.hud.progress((pod.i + 1) / 3);
  assign(pod, { ph: 'pose', t0: s.t, dur: pod.i === BOSS ? 1 : 0.55 });
}

export function podTap(s: Studio): void {
  const { pod } = s;
  if (pod?.ph === 'ring') judgePose(s, pod, qualityOf(s.t - pod.t0 - pod.dur, s.ctx.assist()));
}

export function updPodium(s: Studio, pod: Podium, dt: number): void {
  const k = (s.t - pod.t0) / pod.dur;
  if (pod.ph === 'hop' || pod.ph === 'walk') {
    travel(s, pod, Math.min(1, k), dt);
    if (k >= 1) (pod.ph === 'hop' ? nextMark : startRing)(s, pod);
  } else if (pod.ph === 'ring') {
    if (pod.i === BOSS && pod.ticks < 4 && k >= pod.ticks / 4)
      s.ctx.audio.play('tick', { n: 6 + 3 * pod.ticks++, vol: 0.7 });
    if (s.t > pod.t0 + pod.dur + LATEST_SEC * (1 + s.ctx.assist())) judgePose(s, pod, 0);
  } else if (pod.ph === 'pose' && k >= 1) nextMark(s, pod);
  strikePose(s);
  celebrate(s);
}
