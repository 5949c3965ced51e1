// In the air: the jump, somersaults, the meeting with the next hands, the fall into the net and the hop back.

import { assign, clamp } from '../../../shared/values';
import { type Act, playing, sound } from './act';
import { burstAt } from './camera';
import { doCatch, finalIntro, miss } from './catch';
import { K } from './constants';
import { bodyPt, catchPt, ease, handsOf, platPt, rigAngleAt, TURN, turnTo } from './geometry';
import { reachOf } from './predict';
import { makeFinal } from './rigs';
import { addTP } from './sparkles';
import { standAt } from './swing';
import { CREAM, GOLD, WHITE } from './tables';

/** Where the net begins to give. */
const NET_TOP = K.NETY - 24;
const TRAIL = 18;

export function jump(a: Act): void {
  const { hero, cur, ctx } = a;
  const { th, om } = hero;
  const { x, y } = bodyPt(cur, th);
  const v = K.RC * om * K.KV;
  a.pump = null;
  assign(hero, {
    st: 'fly',
    x,
    y,
    x0: x,
    y0: y,
    vx: v * Math.cos(th),
    vy: -v * Math.sin(th),
    tf: 0,
    a: -th,
    rot: 0,
    rotT: 0,
    flipsQ: 0,
    slip: false,
  });
  cur.mode = 'free';
  cur.th = th;
  cur.om = 0.9 * om;
  a.prev = cur;
  a.fx.slowed = false;
  a.fx.dmin = 1e9;
  a.trail.length = 0;
  ctx.juice.squash(hero, -0.22, 300);
  sound(a, 'whoosh', 0.85);
  if (!a.live) return;
  burstAt(a, x, y, {
    n: 8,
    colors: [WHITE, GOLD],
    angle: Math.atan2(-hero.vy, -hero.vx),
    spread: 1,
    speed: [90, 260],
    life: [0.25, 0.5],
    gravity: 120,
  });
}

/** One tap, one somersault; five may wait their turn. */
export function flip(a: Act): void {
  const { hero } = a;
  if (hero.rotT - hero.rot > 4 * TURN) return;
  hero.rotT += TURN;
  hero.flipsQ++;
  if (!a.live) return;
  sound(a, 'swish', 0.7, { pitch: Math.min(8, 2 * hero.flipsQ) });
  const size = 20 + 6 * hero.flipsQ;
  burstAt(a, hero.x, hero.y, {
    n: 1,
    shape: 'ring',
    color: GOLD,
    size: [size, size],
    speed: [0, 0],
    life: [0.3, 0.3],
    gravity: 0,
  });
}

/** How near the hands will come within so many flight seconds, and when. */
export function approach({ hero, tgt, clock }: Act, look: number): { d: number; s: number } {
  const best = { d: 1e9, s: 0 };
  if (!tgt) return best;
  for (let i = 0; i / 60 <= look; i++) {
    const s = i / 60;
    const t = hero.tf + s;
    const at = catchPt(tgt, tgt.mode === 'own' ? rigAngleAt(tgt, clock + s / K.AIR) : tgt.th);
    const y = hero.y0 + hero.vy * t + 0.5 * K.GF * t * t;
    const d = Math.hypot(hero.x0 + hero.vx * t - at.x, y - K.BODY - at.y);
    if (d < best.d) assign(best, { d, s });
  }
  return best;
}

// ── The flight ──────────────────────────────────────────────────────────────

function leaveTrail(a: Act): void {
  const { hero, trail, set, tick } = a;
  trail.push({ x: hero.x, y: hero.y });
  if (trail.length > TRAIL) trail.shift();
  if (!a.live) return;
  if (set.TRAIL && tick % 2) addTP(a, set.TRAIL, hero.x, hero.y, 1, 18);
  if (!set.FX2 || tick % 3) return;
  burstAt(a, hero.x, hero.y, {
    n: 2,
    colors: [GOLD, CREAM, '#ff8fc8'],
    shape: 'star',
    speed: [10, 60],
    life: [0.3, 0.6],
    size: [2, 4],
    gravity: 40,
    add: true,
  });
}

/** Moves the body along its arc; true while the hands are free to hold. */
function fly(a: Act, pdt: number): boolean {
  const { hero } = a;
  const adt = pdt * K.AIR;
  hero.tf += adt;
  const t = hero.tf;
  hero.x = hero.x0 + hero.vx * t;
  hero.y = hero.y0 + hero.vy * t + 0.5 * K.GF * t * t;
  hero.a = ease(hero.a, 0, 9 * adt);
  hero.rot = Math.min(hero.rotT, hero.rot + (TURN / K.FLIP_T) * adt);
  const open = hero.rotT - hero.rot < K.OPEN_TOL;
  hero.da = hero.a + hero.rot;
  hero.tuck = ease(hero.tuck, open ? 0 : 1, 22 * pdt);
  hero.legA = ease(hero.legA, 0, 10 * pdt);
  hero.arms = ease(hero.arms, open ? 1 : 0.2, 18 * pdt);
  hero.glow *= 0.9;
  leaveTrail(a);
  return open;
}

/** Time slows once when the hands are about to meet. */
function suspense(a: Act, R: number, vy: number): void {
  if (a.fx.slowed || vy <= -60) return;
  const near = approach(a, 0.28);
  if (near.d >= R + 22 || near.s > 0.2) return;
  a.fx.slowed = true;
  if (!a.live) return;
  a.ctx.juice.slowmo(0.3, 380, 220);
  sound(a, 'trp-gasp', 0.8);
}

export function flyStep(a: Act, pdt: number): void {
  const open = fly(a, pdt);
  const { hero, tgt, fx } = a;
  if (!tgt) return;
  const at = catchPt(tgt, tgt.th);
  const hands = handsOf(a, open);
  const d = Math.hypot(hands.x - at.x, hands.y - at.y);
  const R = reachOf(a);
  fx.dmin = Math.min(fx.dmin, d);
  if (open && d < R) {
    // The hands always touch at the edge of their reach. How near they would still come decides if the catch is clean.
    doCatch(a, Math.min(d, approach(a, 0.28).d), R);
    return;
  }
  if (!open && d < 0.7 * R && !hero.slip) {
    hero.slip = true;
    miss(a, true);
    return;
  }
  const vy = hero.vy + K.GF * hero.tf;
  suspense(a, R, vy);
  const below = hero.y > at.y + 70 && vy > 0;
  const past = hero.x > at.x + 80 && hero.y > at.y - 10;
  if (below || past || hero.y > K.NETY - 60) miss(a, false);
}

// ── The net ─────────────────────────────────────────────────────────────────

export function fallStep(a: Act, pdt: number): void {
  fly(a, pdt);
  const { hero, net, plat, cur, clock, ctx } = a;
  hero.arms += (0.6 + 0.4 * Math.sin(18 * clock) - hero.arms) * 0.3;
  hero.legA = 0.6 * Math.sin(14 * clock);
  if (hero.y < NET_TOP) return;

  hero.y = NET_TOP;
  net.x = hero.x;
  net.v += 420;
  hero.st = 'bounce';
  const vy = hero.vy + K.GF * hero.tf;
  const p = platPt(a, cur);
  hero.bounce = {
    t: -0.16,
    dur: 0.8,
    x0: hero.x,
    y0: NET_TOP,
    x1: p.x,
    y1: catchPt(cur, -K.START).y + K.BODY,
    k: clamp(vy / 900, 0.4, 1.2),
  };
  assign(plat, p);
  ctx.juice.killTweens(plat);
  ctx.juice.tween(plat, { a: 1 }, 300);
  ctx.juice.squash(hero, 0.35, 380);
  sound(a, 'trp-boing', 0.8);
  if (a.live) ctx.juice.shake(0.18);
  burstAt(a, hero.x, K.NETY, {
    n: 10,
    colors: [WHITE, '#ff9fd0'],
    shape: 'dot',
    angle: -Math.PI / 2,
    spread: 1.8,
    speed: [80, 240],
    life: [0.3, 0.6],
    gravity: 420,
  });
}

function land(a: Act): void {
  const { hero, ctx, tgt } = a;
  a.session++;
  standAt(a);
  hero.tuck = 0;
  hero.bounce = null;
  ctx.juice.squash(hero, 0.25, 300);
  sound(a, 'pop', 0.5);
  if (!playing(a)) return;
  if (ctx.time() >= K.FINAL && tgt && !tgt.final && !a.finalDone) {
    makeFinal(a, tgt);
    finalIntro(a);
  }
  a.botFreeze = performance.now() + 200;
}

export function bounceStep(a: Act, pdt: number): void {
  const { hero, cur } = a;
  const b = hero.bounce!;
  b.t += pdt;
  hero.da = turnTo(hero.da, 0, 8 * pdt);
  hero.tuck = ease(hero.tuck, 0.7, 8 * pdt);
  if (b.t < 0) return;
  const u = Math.min(1, b.t / b.dur);
  hero.x = b.x0 + (b.x1 - b.x0) * u;
  hero.y = b.y0 + (b.y1 - b.y0) * u - 4 * (140 + 60 * b.k) * u * (1 - u);
  assign(hero, { a: 0, rot: 0, rotT: 0 });
  cur.mode = 'free';
  cur.om = 0;
  cur.th = ease(cur.th, -K.START, 6 * pdt);
  if (u === 1) land(a);
}
