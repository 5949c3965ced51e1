// The hero on a trapeze: a held finger pushes the swing forward and brakes it on the way back.

import { assign, clamp } from '../../../shared/values';
import { type Act, playing, sound } from './act';
import { burstAt } from './camera';
import { K } from './constants';
import { bodyPt, catchPt, ease, turnTo } from './geometry';
import { pushOf, swingAcc } from './predict';
import { GOLD, PINK, WHITE } from './tables';

export function holdingNow(a: Act): boolean {
  if (!a.live) return a.demo.hold;
  for (const session of a.fingers.values()) if (session === a.session) return true;
  return false;
}

/** On the platform, the bar drawn back in both hands. */
export function standAt(a: Act): void {
  const { hero, cur } = a;
  const { x, y } = catchPt(cur, -K.START);
  assign(hero, { st: 'stand', th: -K.START, om: 0, rot: 0, rotT: 0, flipsQ: 0, da: 0, a: 0, x, y: y + K.BODY });
  cur.mode = 'hero';
  cur.th = -K.START;
  a.plat.a = 1;
}

// ── Pumping ─────────────────────────────────────────────────────────────────

export function pumpStart(a: Act): void {
  const { om, th } = a.hero;
  a.pump = { good: om >= -0.3 && th < 0.2, brake: 0 };
}

/** A clean pump begins at the back and ends at the front: each one in a row sounds higher. */
export function pumpEnd(a: Act): void {
  const { pump, hero } = a;
  a.pump = null;
  if (!pump || !playing(a)) return;
  // The bar is slow at both ends of its way. Only the front end counts: a mere tap at the back has pushed nothing.
  if (!pump.good || hero.th < 0 || pump.brake >= 0.22 || hero.om >= 0.3) {
    a.pumpRun = 0;
    a.vain++;
    return;
  }
  a.vain = 0;
  a.pumpRun++;
  a.maxPump = Math.max(a.maxPump, a.pumpRun);
  sound(a, 'tick', 0.5, { n: Math.min(8, 2 * a.pumpRun) });
  burstAt(a, hero.x, hero.y, { n: 6, colors: [GOLD, WHITE], speed: [60, 200], life: [0.3, 0.5], gravity: 0 });
}

export function startSwing(a: Act): void {
  const { hero, plat, ctx } = a;
  assign(hero, { st: 'swing', th: -K.START, om: 0.12 });
  a.cur.mode = 'hero';
  ctx.juice.squash(hero, -0.18, 300);
  sound(a, 'swish', 0.6);
  pumpStart(a);
  ctx.juice.tween(plat, { a: 0 }, 900, { delay: 500 });
}

// ── The step ────────────────────────────────────────────────────────────────

/** The rope creaks at both ends of the swing. */
function onPeak(a: Act, front: boolean): void {
  sound(a, 'trp-creak', clamp(Math.abs(a.hero.th) / 1.3, 0.25, 0.9), { pitch: front ? 0 : -2 });
}

/** The effort shows: sparks behind a strong push, dust under a brake. */
function effort(a: Act): void {
  const { hero } = a;
  if (hero.om < -0.6 && a.tick % 6 === 0) {
    burstAt(a, hero.x, hero.y + 20, { n: 2, color: '#b9a6cc', speed: [20, 70], life: [0.25, 0.5], gravity: -40 });
  }
  if (hero.om > 1.4 && a.tick % 5 === 0) {
    const back = Math.atan2(Math.sin(hero.th), -Math.cos(hero.th));
    const color = a.tick % 2 ? GOLD : PINK;
    burstAt(a, hero.x, hero.y, {
      n: 1,
      color,
      angle: back,
      spread: 0.7,
      speed: [60, 170],
      life: [0.3, 0.5],
      gravity: 80,
    });
  }
}

export function swingStep(a: Act, pdt: number): void {
  const { hero, cur, pump } = a;
  const holding = holdingNow(a);
  const before = hero.om;
  const push = pushOf(holding, hero.om);
  const h = pdt / 2;
  for (let i = 0; i < 2; i++) {
    hero.om += swingAcc(hero.th, hero.om, push) * h;
    hero.th += hero.om * h;
  }
  if (hero.th > 1.6) {
    hero.th = 1.6;
    hero.om = Math.min(0, hero.om);
  } else if (hero.th < -1.6) {
    hero.th = -1.6;
    hero.om = Math.max(0, hero.om);
  }
  if (holding && pump && hero.om < -0.2) pump.brake += pdt;
  if (a.live && holding) effort(a);
  if (before * hero.om <= 0 && before !== 0) onPeak(a, before > 0);

  assign(hero, bodyPt(cur, hero.th));
  cur.th = hero.th;

  const legs = holding ? (hero.om >= 0 ? 1 : -0.7) : clamp(-0.18 * hero.om, -0.5, 0.5);
  hero.legA = ease(hero.legA, legs, 12 * pdt);
  hero.tuck = ease(hero.tuck, 0, 10 * pdt);
  hero.arms = ease(hero.arms, 1, 12 * pdt);
  hero.da = turnTo(hero.da, -hero.th, 14 * pdt);
  hero.glow = ease(hero.glow, holding && hero.om > 0 ? 1 : 0, 8 * pdt);
}
