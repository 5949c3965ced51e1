// A kick from the boot to the decision: the launch, and the camera that follows the ball.

import { assign, clamp } from '../../../shared/values';
import { sm } from '../../kit/num';
import { GH, GW, pj } from '../common/ground';
import { BK0, mainCam, NEAREST, screenOf } from './camera';
import { crossOf, DIP, LIFT, mkPlan, type Spin } from './flight';
import { type Match, newBall, newKick, say } from './match';
import { phys } from './physics';
import { resolve } from './scoring';
import { along, aside } from './shots';

/** What the boot throws up: grass always, sparks for worn boots and for the cannon. */
function kickEffects(m: Match, spin: Spin): void {
  const { ctx, s, set } = m;
  const { juice, world } = ctx;
  if (set.ITEMS.includes('f-boots')) {
    const [x, y] = screenOf(m, s.x0 - 0.2 * s.rx, 0.05, s.z0 - 0.1 * s.fz);
    const colors = [set.KICK2, '#fff'];
    juice.burst(x, y, {
      n: 10,
      colors,
      shape: 'spark',
      speed: [120, 300],
      spread: 2,
      life: [0.2, 0.4],
      gravity: 300,
      add: true,
    });
  }
  const p = pj(mainCam(m, s, m.V.cd, m.V.cl, m.V.ch, m.CAMB), s.x0, 0.02, s.z0);
  if (!p.ok) return;
  const { x, y } = p;
  juice.burst(x, y, {
    n: 12,
    colors: ['#7fd08a', '#3fa35d', '#e8f5ec'],
    speed: [80, 260],
    spread: 2.2,
    life: [0.3, 0.6],
    size: [2, 4],
    gravity: 700,
  });
  const name = { life: 1, rise: 40, font: 'body' } as const;
  if (spin > 0) juice.popup(x, y - 40, 'Подсечка', { ...name, size: 18, color: world.palette.ice!, life: 0.8 });
  if (spin >= 0) return;
  juice.burst(x, y, {
    n: 22,
    colors: ['#ffb347', '#ff6b4a', '#fff1a8'],
    shape: 'spark',
    speed: [160, 460],
    spread: 1.6,
    life: [0.25, 0.55],
    gravity: 200,
    add: true,
  });
  juice.popup(x, y - 46, 'Пушка', { size: 26, color: '#ffb347', life: 1, rise: 50 });
  const captain = set.CAP?.short || set.CAP?.name || '';
  juice.popup(x, y - 16, captain.toUpperCase().slice(0, 12), { ...name, size: 15, color: '#fff' });
}

export function launch(m: Match, p: number, aim: number, spin: Spin): void {
  const { ctx, s, V } = m;
  const { audio, juice } = ctx;
  const plan = mkPlan(s, p, aim, spin);
  const cross = crossOf(plan);
  plan.xc = cross.x;
  plan.yc = cross.y;
  plan.tc = cross.t;
  const near = Math.abs(plan.yc - GH) < 0.5 && Math.abs(plan.xc) < GW + 0.4;
  plan.drama = near || (!!s.basket && plan.yc > GH + 0.2) || s.boss;
  m.plan = plan;

  assign(m.B, {
    ...newBall(s),
    vx: plan.vx,
    vy: plan.vy,
    vz: plan.vz,
    lift: spin > 0 ? LIFT : spin < 0 ? -DIP : 0,
    spin: spin > 0 ? -22 : spin < 0 ? 40 : 14,
  });
  m.lastDz = false;
  m.lastCap = false;
  m.S = { ...newKick(), spin: spin > 0, cannon: spin < 0 };
  m.phase = 'flight';
  m.phT = 0;
  V.kp = 1.33;
  m.trail.length = 0;

  audio.play(p > 0.75 ? 'kickHeavy' : 'kick');
  audio.play('whoosh', { vol: 0.5, pitch: (p - 0.6) * 6 });
  if (spin > 0) audio.play('swish', { vol: 0.5, pitch: 7 });
  if (spin < 0) {
    audio.play('kickHeavy');
    audio.play('whoosh', { vol: 0.7, pitch: 5 });
    say(m, '125');
    juice.flash('#ffb347', 90, 0.3);
  }
  juice.hitstop(spin < 0 ? 5 : 3);
  juice.shake(spin < 0 ? 0.35 : p > 0.75 ? 0.22 : 0.15);
  juice.buzz(spin < 0 ? 24 : 14);
  kickEffects(m, spin);
}

// ── Flight ──────────────────────────────────────────────────────────────────

/** The ball nears the frame: time slows once, and the picture draws closer to where it will cross. */
function startDrama(m: Match): void {
  const { plan, V, ctx, s } = m;
  V.slow = true;
  ctx.juice.slowmo(0.25, 480);
  const { xc, yc } = plan!;
  const cam = mainCam(m, s, V.cd, V.cl, V.ch, m.CAMB);
  const p = pj(cam, clamp(xc, -GW, GW), Math.min(yc, GH + 0.8), 0);
  if (!p.ok) return;
  V.zx = p.x;
  V.zy = p.y;
}

function follow(m: Match, dt: number): void {
  const { B, V, s, ctx, phase, phT } = m;
  const calm = ctx.juice.reduced;
  const ahead = along(s, B.x, B.z);
  const way = clamp(ahead - 7 + BK0, 0, Math.max(0, BK0 + s.D - NEAREST)) * (calm ? 0.35 : 1);
  // After a hit on the frame the camera hurries back: the kicker must be in the picture when he stops the ball.
  const hurry = m.S!.bar || m.S!.post ? 8 * sm((11 - ahead) / 8) : 0;
  const rate = calm ? 2 : phase === 'flight' ? 6 : 3 + hurry;
  const k = 1 - Math.exp(-rate * dt);
  V.cd += (way - V.cd) * k;
  V.ch -= V.ch * k;
  const side = calm ? 0 : clamp(0.3 * aside(s, B.x, B.z), -2.5, 2.5);
  V.cl += (side - V.cl) * 0.6 * k;
  if (!V.slow || calm) V.zm += (1 - V.zm) * 0.1;
  else V.zm += ((phase === 'after' && phT > 0.5 ? 1 : 1.12) - V.zm) * 0.08;
}

const SPARKS = {
  molniya: { colors: ['#ffd23f', '#fff1a8', '#ffffff'], shape: 'dot', speed: [60, 160] },
  kometa: { colors: ['#8fb4ff', '#dce8ff', '#ffffff'], shape: 'spark', speed: [20, 90] },
} as const;

function trailSparks(m: Match): void {
  const { set, B, ctx } = m;
  if (!(set.FX2 || set.TRAIL) || B.basket || (m.phase !== 'flight' && B.y <= 0.3)) return;
  if (Math.floor(m.clock * 60) % 2) return;
  const own = set.TRAIL && SPARKS[set.TRAIL];
  const [x, y] = screenOf(m, B.x, B.y, B.z);
  // They fly off the ball's rim: from its middle they would hide it.
  const angle = 2 * Math.PI * Math.random();
  ctx.juice.burst(x + 13 * Math.cos(angle), y + 13 * Math.sin(angle), {
    angle,
    spread: 1.5,
    n: own ? 2 : 1,
    colors: own ? [...own.colors] : [set.KICK, ctx.world.palette.gold!, '#ffffff'],
    shape: own ? own.shape : 'spark',
    speed: own ? [own.speed[0], own.speed[1]] : [20, 90],
    life: [0.25, 0.5],
    size: [2, 4],
    gravity: 60,
    add: true,
  });
}

/** One step of the flight and of what comes after the decision. */
export function flightStep(m: Match, dt: number): void {
  const { V, set, plan } = m;
  const S = m.S!;
  // The comfort speed slows the ball alone, never the clock.
  S.ft += dt;
  phys(m, dt * set.SPD);
  V.kp = Math.min(2.2, V.kp + 2.2 * dt);
  if (m.phase === 'flight') {
    if (plan!.drama && !V.slow && plan!.tc - S.ft < 0.2) startDrama(m);
    if (S.ft > plan!.tc + 1.6) resolve(m, false);
  }
  follow(m, dt);
  trailSparks(m);
}
