// The endless line of trapezes and catchers: each next one is drawn from the round's seed and its own number.
import { assign } from '../../../shared/values';
import { type Act, makeRig, type Rig } from './act';
import { K, waveAt } from './constants';
import { rigAngleAt } from './geometry';

const deg = (angle: number): number => (angle * Math.PI) / 180;

type Span = readonly [from: number, to: number];

/** How the rigs of one stretch of the round hang. */
interface Stretch {
  /** Chance of a catcher instead of a bar. */
  catchers?: number;
  /** Distance from the last rig, 1 for the usual one; degrees of its own swing; how far below the truss it hangs. */
  far: Span;
  amp: Span;
  down: Span;
  /** Share of the reach of a catch. */
  R: number;
}

const STILL: Stretch = { far: [0.95, 1.05], amp: [0, 0], down: [0, 0], R: 1 };
const STILL_MASTER: Stretch = { far: [1.05, 1.15], amp: [10, 16], down: [-14, 6], R: 0.9 };
const SWINGING: Stretch = { far: [1, 1.12], amp: [12, 20], down: [-14, 6], R: 0.96 };
const SWINGING_MASTER: Stretch = { ...SWINGING, catchers: 0.35 };
const CATCHERS: Stretch = { catchers: 0.75, far: [1.04, 1.16], amp: [17, 25], down: [-18, 8], R: 0.9 };
const ONLY_CATCHERS: Stretch = { ...CATCHERS, catchers: 1 };
const FINAL: Stretch = { catchers: 1, far: [1.1, 1.1], amp: [22, 22], down: [-6, -6], R: 0.92 };
/** A master's rigs hang further apart, swing wider and are harder to reach. */
const MASTERS = { far: 1.12, amp: 1.25, R: 0.78 };

function stretchAt({ set: { MASTER, TRID } }: Act, t: number): Stretch {
  const wave = waveAt(t);
  if (t >= K.FINAL) return FINAL;
  if (wave === 0) return MASTER ? STILL_MASTER : STILL;
  if (TRID === 'catcher') return ONLY_CATCHERS;
  if (wave === 2) return CATCHERS;
  return MASTER ? SWINGING_MASTER : SWINGING;
}

/** The rig after `from`, made for second t of the time table. */
export function nextRig(a: Act, from: Rig, t: number): Rig {
  const id = a.rigN++;
  const rng = a.ctx.util.rng((a.round.seed ^ Math.imul(id + 1, 0x9e3779b1)) >>> 0);
  // Drawn first, also for a still bar: it may become the last catcher, who swings.
  const ph = 2 * Math.PI * rng();
  const w = K.W0 * (K.WMUL + 0.25 * rng());

  const stretch = stretchAt(a, t);
  const type = stretch.catchers && rng() < stretch.catchers ? 'catcher' : 'bar';
  const hard = a.set.MASTER ? MASTERS : { far: 1, amp: 1, R: 1 };
  const far = rng.range(...stretch.far) * hard.far;
  const amp = deg(rng.range(...stretch.amp)) * hard.amp;
  const y = K.PY + rng.range(...stretch.down);
  const R = K.R0 * stretch.R * hard.R;
  return makeRig(id, from.x + far * K.DN * K.RC, { y, type, amp, w, ph, R, final: stretch === FINAL });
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
