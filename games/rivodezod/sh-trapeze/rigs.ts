// The endless line of trapezes and catchers: each next one is drawn from the round's seed and its own number.
import { assign } from '../../../shared/values';
import { type Act, makeRig, type Rig } from './act';
import { K, waveAt } from './constants';
import { rigAngleAt } from './geometry';

const deg = (angle: number): number => (angle * Math.PI) / 180;

/** The rig after `from`, made for game second t. */
export function nextRig(a: Act, from: Rig, t: number): Rig {
  const { MASTER, TRID } = a.set;
  const id = a.rigN++;
  const rng = a.ctx.util.rng((a.round.seed ^ Math.imul(id + 1, 0x9e3779b1)) >>> 0);
  const wave = waveAt(t);
  // Drawn first, also for a still bar: it may become the last catcher, who swings.
  const ph = 2 * Math.PI * rng();
  const w = K.W0 * (K.WMUL + 0.25 * rng());

  let D: number;
  let amp = 0;
  let R = K.R0;
  let up = 0;
  let type: Rig['type'] = 'bar';
  const final = t >= K.FINAL && !a.finalDone;
  if (final) {
    type = 'catcher';
    D = 1.1;
    amp = deg(22);
    R *= 0.92;
    up = -6;
  } else if (wave === 0) {
    D = (MASTER ? 1.05 : 0.95) + 0.1 * rng();
    if (MASTER) {
      amp = deg(10 + 6 * rng());
      R *= 0.9;
      up = rng.range(-14, 6);
    }
  } else if (wave === 1 && TRID !== 'catcher') {
    if (MASTER && rng() < 0.35) type = 'catcher';
    D = 1 + 0.12 * rng();
    amp = deg(12 + 8 * rng());
    R *= 0.96;
    up = rng.range(-14, 6);
  } else {
    if (rng() < 0.75 || TRID === 'catcher') type = 'catcher';
    D = 1.04 + 0.12 * rng();
    amp = deg(17 + 8 * rng());
    R *= 0.9;
    up = rng.range(-18, 8);
  }
  if (MASTER) {
    D *= 1.12;
    amp *= 1.25;
    R *= 0.78;
  }
  return makeRig(id, from.x + D * K.DN * K.RC, { y: K.PY + up, type, amp, w, ph, R, final });
}

/** Turns a waiting rig into the last catcher, where it hangs. */
export function makeFinal(a: Act, r: Rig): void {
  assign(r, {
    type: 'catcher',
    final: true,
    amp: deg(22),
    R: K.R0 * (a.set.MASTER ? 0.8 : 0.92),
    mode: 'own',
    glow: 1,
  });
  if (!(r.w >= K.W0)) r.w = K.W0 * K.WMUL;
}

export function stepRigs(a: Act, pdt: number): void {
  for (const r of a.rigs) {
    if (r.mode === 'own') r.th = rigAngleAt(r, a.clock);
    else if (r.mode === 'free') {
      r.om += (-K.W02 * Math.sin(r.th) - 0.8 * r.om) * pdt;
      r.th += r.om * pdt;
    }
    r.glow *= 0.94;
  }
}
