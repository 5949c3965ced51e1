// The flow of a round: one step of the world, the waves, and the end.

import { assign, clamp } from '../../../shared/values';
import { DOT } from '../../kit/dots';
import { runTimers } from '../../kit/timers';
import { type Act, makeRig, newHero, sound } from './act';
import { camTarget, stepCamera } from './camera';
import { endRound, finalIntro } from './catch';
import { K, waveAt } from './constants';
import { bounceStep, fallStep, flyStep } from './flight';
import { ease, platPt } from './geometry';
import { updateZone } from './predict';
import { makeFinal, nextRig, stepRigs } from './rigs';
import { ghostSnap, snap } from './snapshot';
import { stepTP } from './sparkles';
import { holdingNow, standAt, swingStep } from './swing';
import { GOLD } from './tables';

/** The first two rigs, and the hero on the platform: before play only. */
export function resetRound(a: Act): void {
  a.rigN = 0;
  a.clock = 0;
  a.cur = makeRig(a.rigN++, 0, { mode: 'hero', th: -K.START });
  a.prev = null;
  a.tgt = nextRig(a, a.cur, 0);
  a.rigs = [a.cur, a.tgt];
  for (const moved of [a.plat, a.hero]) a.ctx.juice.killTweens(moved);
  assign(a.hero, newHero());
  assign(a.plat, platPt(a, a.cur));
  standAt(a);
  a.net.sag = 0;
  a.net.v = 0;
  a.trail.length = 0;
  const { x, z } = camTarget(a);
  a.cam.x = x;
  a.cam.z = z;
  updateZone(a, false, true);
}

/** Waiting on the platform: the hero breathes. */
function standStep({ hero, clock }: Act): void {
  hero.legA *= 0.8;
  hero.arms += (1 - hero.arms) * 0.2;
  hero.da *= 0.8;
  hero.tuck *= 0.8;
  hero.glow *= 0.9;
  hero.sy = 1 + 0.02 * Math.sin(3 * clock);
}

const HERO = { stand: standStep, swing: swingStep, fly: flyStep, fall: fallStep, bounce: bounceStep };

/** One fixed step of everything that moves; it goes on behind the poster. */
export function stepWorld(a: Act, dt: number): void {
  const { hero, net, badge } = a;
  const pdt = dt * a.set.SPEED;
  a.clock += pdt;
  a.tick++;
  runTimers(a, dt, 'newest first');
  stepRigs(a, pdt);
  HERO[hero.st](a, pdt);

  net.v += (-140 * net.sag - 10 * net.v) * dt;
  net.sag += net.v * dt;
  const flies = hero.st === 'fly' || hero.st === 'fall';
  const wind = flies ? clamp(-0.0012 * hero.vx, -0.6, 0.6) : clamp(0.12 * hero.om, -0.5, 0.5);
  hero.ears = ease(hero.ears, wind, 6 * dt);
  a.camRamp = hero.st === 'stand' || hero.st === 'swing' ? a.camRamp + dt : 0;
  stepCamera(a, dt);
  badge.k *= 0.02 ** dt;
  a.cel = Math.max(0, a.cel - dt);
  a.crowdUp = Math.max(0, a.crowdUp - dt);
  a.crowdWave = Math.max(0, a.crowdWave - dt);
  stepTP(a, dt);
  updateZone(a, holdingNow(a));
}

/** The last catcher comes while the hero is not in the air. */
function callFinal(a: Act, t: number): void {
  const { tgt, hero, ctx } = a;
  if (t < K.FINAL || a.finalDone || !tgt || t - a.lastCatchT <= 1.1) return;
  if (!tgt.final && (hero.st === 'stand' || hero.st === 'swing')) {
    makeFinal(a, tgt);
    finalIntro(a);
    ctx.juice.flash(GOLD, 120, 0.25);
  } else if (tgt.final) finalIntro(a);
}

export function update(a: Act, dt: number): void {
  if (a.ended) {
    stepWorld(a, dt);
    return;
  }
  const { ctx } = a;
  const t = a.ctx.time();
  a.idleT += dt;
  const wave = waveAt(t);
  if (wave !== a.wave) {
    ctx.hud.dot(a.wave, DOT.good);
    ctx.hud.dot(wave, DOT.current);
    a.wave = wave;
    if (wave === 2) sound(a, 'transition', 0.5);
  }
  callFinal(a, t);
  stepWorld(a, dt);
  ctx.hud.progress(Math.min(1, t / K.ROUND));
  if (t >= K.ROUND || (a.finishAt > 0 && t >= a.finishAt)) {
    ctx.hud.dot(2, DOT.good);
    endRound(a);
    return;
  }
  if (a.tick % 6 === 0) ctx.ghost.record(ghostSnap(a));
  if (a.tick % 2 === 0) ctx.replay.record(snap(a));
}
