// The built-in sounds. Each is a few layers that start at `t`, shape their own loudness and end in `out`.

import type { Kit, Recipe } from '../types';
import { SILENCE } from './kit';
import { drop, glitter, shape } from './layers';

/** Rising bells, one note every `gap` seconds. */
function chime(K: Kit, t: number, notes: string[], gap: number, peak: number, dur: number, out: AudioNode): void {
  notes.forEach((note, i) => {
    K.bell(K.hz(note), t + i * gap, peak, dur, out);
  });
}

/** Brass notes together. */
function fanfare(K: Kit, t: number, notes: string[], dur: number, peak: number, out: AudioNode): void {
  for (const note of notes) K.brass(K.hz(note), t, dur, peak, out);
}

/** Soft saturation; point-symmetric, so that silence stays silence. */
const WARMTH = Float32Array.from({ length: 256 }, (_, i) => Math.tanh(2.5 * (i / 127.5 - 1)));

export const RECIPES: Record<string, Recipe> = {
  // ───────── Interface ─────────

  tap(K, t, o, out) {
    const p = o.p ?? 1;
    drop(K, t, 880 * p, 520 * p, 0.06, 0.1, shape(K, out, t, 0.002, 0.22, 0.07));
  },

  pop(K, t, o, out) {
    const p = o.p ?? 1;
    drop(K, t, 700 * p, 180 * p, 0.06, 0.1, shape(K, out, t, 0.002, 0.35, 0.07));
  },

  whoosh(K, t, _o, out) {
    const air = K.filter('bandpass', 300, 1.5, shape(K, out, t, 0.06, 0.5, 0.3));
    K.sweep(air.frequency, t, 300, 2600, 0.18);
    air.frequency.exponentialRampToValueAtTime(700, t + 0.36);
    K.noise(t, 0.4, air);
  },

  swish(K, t, _o, out) {
    const air = K.filter('bandpass', 1600, 2, shape(K, out, t, 0.03, 0.28, 0.16));
    K.sweep(air.frequency, t, 1600, 700, 0.2);
    K.noise(t, 0.22, air);
  },

  transition(K, t, _o, out) {
    const air = K.filter('bandpass', 3000, 1.2, shape(K, out, t, 0.05, 0.3, 0.35));
    K.sweep(air.frequency, t, 3000, 300, 0.4);
    K.noise(t, 0.45, air);
  },

  slot(K, t, o, out) {
    glitter(K, shape(K, out, t, 0.001, 0.35, 0.015), t, 3500, 0.03);
    K.osc('sine', 300 * (o.p ?? 1), t + 0.01, 0.07, shape(K, out, t + 0.01, 0.002, 0.4, 0.05));
  },

  tick(K, t, o, out) {
    K.osc('sine', 520 * 2 ** ((o.n ?? 0) / 12), t, 0.08, shape(K, out, t, 0.002, 0.22, 0.06));
  },

  count(K, t, _o, out) {
    K.osc('triangle', 660, t, 0.22, shape(K, out, t, 0.005, 0.42, 0.18));
    K.osc('sine', 1320, t, 0.15, shape(K, out, t, 0.005, 0.1, 0.12));
  },

  go(K, t, _o, out) {
    for (const f of [990, 1485]) K.osc('triangle', f, t, 0.5, shape(K, out, t, 0.005, 0.32, 0.45));
    const rush = K.filter('bandpass', 800, 1, shape(K, out, t, 0.02, 0.15, 0.3));
    K.sweep(rush.frequency, t, 800, 5000, 0.3);
    K.noise(t, 0.35, rush);
  },

  flash(K, t, _o, out) {
    glitter(K, shape(K, out, t, 0.001, 0.6, 0.012), t, 5000, 0.03);
    for (const at of [t, t + 0.06]) {
      K.noise(at, 0.04, K.filter('bandpass', 2500, 1.5, shape(K, out, at, 0.001, 0.3, 0.025)));
    }
    drop(K, t, 3200, 4800, 0.15, 0.18, shape(K, out, t, 0.01, 0.05, 0.15));
  },

  // ───────── Ball and body ─────────

  kick(K, t, _o, out) {
    drop(K, t, 180, 55, 0.11, 0.2, shape(K, out, t, 0.002, 0.9, 0.16));
    glitter(K, shape(K, out, t, 0.001, 0.45, 0.02), t, 2500, 0.05);
    K.noise(t, 0.08, K.filter('bandpass', 900, 1, shape(K, out, t, 0.001, 0.35, 0.05)));
  },

  kickHeavy(K, t, _o, out) {
    const drive = out.context.createWaveShaper();
    drive.curve = WARMTH;
    drive.connect(shape(K, out, t, 0.002, 1, 0.32));
    drop(K, t, 140, 38, 0.2, 0.35, drive);
    K.noise(t, 0.14, K.filter('lowpass', 1200, 0.7, shape(K, out, t, 0.002, 0.6, 0.1)));
    glitter(K, shape(K, out, t, 0.001, 0.6, 0.015), t, 3000, 0.04);
  },

  hit(K, t, o, out) {
    const p = o.p ?? 1;
    K.noise(t, 0.08, K.filter('lowpass', 1500, 0.7, shape(K, out, t, 0.002, 0.5, 0.06)));
    drop(K, t, 200 * p, 90 * p, 0.08, 0.1, shape(K, out, t, 0.002, 0.5, 0.08));
  },

  glove(K, t, _o, out) {
    for (const [at, peak] of [
      [t, 0.9],
      [t + 0.012, 0.45],
    ] as const) {
      K.noise(at, 0.1, K.filter('bandpass', 1800, 0.8, shape(K, out, at, 0.001, peak, 0.07)));
    }
    drop(K, t, 120, 80, 0.08, 0.1, shape(K, out, t, 0.002, 0.5, 0.08));
  },

  post(K, t, o, out) {
    // The partials of a struck metal tube.
    for (const [ratio, level, ring] of [
      [1, 1, 1.4],
      [2.76, 0.6, 0.9],
      [5.4, 0.4, 0.5],
      [8.93, 0.25, 0.3],
    ] as const) {
      K.osc('sine', 520 * ratio * (o.p ?? 1), t, ring, shape(K, out, t, 0.002, 0.32 * level, ring));
    }
    glitter(K, shape(K, out, t, 0.001, 0.5, 0.012), t, 4000, 0.03);
  },

  net(K, t, _o, out) {
    K.noise(t, 0.5, K.filter('bandpass', 600, 0.7, shape(K, out, t, 0.005, 0.7, 0.45)));
    const cords = K.gain(SILENCE, out);
    for (let i = 0; i < 6; i++) {
      const at = t + 0.045 * i;
      cords.gain.setValueAtTime(SILENCE, at);
      cords.gain.linearRampToValueAtTime(0.22 * (1 - i / 7), at + 0.006);
      cords.gain.exponentialRampToValueAtTime(SILENCE, at + 0.04);
    }
    glitter(K, cords, t, 3000, 0.4);
    drop(K, t, 90, 55, 0.12, 0.15, shape(K, out, t, 0.002, 0.5, 0.12));
  },

  whistle(K, t, o, out) {
    const length = o.long ? 0.9 : 0.42;
    const blow = K.gain(SILENCE, out);
    blow.gain.setValueAtTime(SILENCE, t);
    blow.gain.linearRampToValueAtTime(0.28, t + 0.02);
    blow.gain.setValueAtTime(0.28, t + length - 0.05);
    blow.gain.exponentialRampToValueAtTime(SILENCE, t + length);
    const tone = K.osc('sine', 3000, t, length, blow);
    // The pea that rolls in the whistle.
    K.osc('sine', 38, t, length, K.gain(140, tone.frequency));
    K.noise(t, length, K.filter('bandpass', 3000, 2, shape(K, out, t, 0.02, 0.06, length)));
  },

  // ───────── Crowd ─────────

  roar(K, t, o, out) {
    const length = o.dur ?? 2.2;
    const fall = 0.45 * length;
    const fade = 0.22 * length;
    const swell = K.gain(SILENCE, out);
    swell.gain.setValueAtTime(SILENCE, t);
    swell.gain.linearRampToValueAtTime(0.55, t + 0.25);
    swell.gain.setValueAtTime(0.55, t + Math.max(0.25, fall));
    swell.gain.setTargetAtTime(SILENCE, t + Math.max(0.25, fall), fade);
    // `setTargetAtTime` never reaches its target: a last ramp brings the sound to silence before the noise stops.
    const last = t + length + 0.1;
    swell.gain.setValueAtTime(0.55 * Math.exp(-(last - t - Math.max(0.25, fall)) / fade), last);
    swell.gain.linearRampToValueAtTime(0, t + length + 0.5);
    // The tremolo multiplies the swell, so that it dies away with it.
    const waver = K.gain(1, swell);
    K.osc('sine', 7, t, length + 0.5, K.gain(0.12 / 0.55, waver.gain));
    const stand = K.filter('lowpass', 900, 0.5, waver);
    K.sweep(stand.frequency, t, 900, 3200, 0.35);
    for (const [f, q, level] of [
      [450, 1.2, 1],
      [1100, 1.5, 0.8],
      [2600, 2, 0.45],
    ] as const) {
      K.noise(t, length + 0.5, K.filter('bandpass', f, q, K.gain(level, stand)));
    }
  },

  oh(K, t, _o, out) {
    const sigh = shape(K, out, t, 0.12, 0.55, 0.9);
    const breath = K.noise(t, 1.1);
    for (const [from, to, q, level] of [
      [650, 380, 6, 1],
      [1050, 700, 8, 0.6],
    ] as const) {
      const vowel = K.filter('bandpass', from, q, K.gain(level, sigh));
      K.sweep(vowel.frequency, t, from, to, 1);
      breath.connect(vowel);
    }
  },

  applause(K, t, o, out) {
    const length = o.dur ?? 1.8;
    // Most hands clap at once, then one by one they stop.
    const claps = Array.from({ length: Math.round(length * 34) }, () => t + Math.random() ** 1.4 * length);
    claps.sort((a, b) => a - b);
    // Ten noises take turns: one for every clap would cost the phone a frame.
    const pairs = 10;
    for (let pair = 0; pair < pairs; pair++) {
      const hands = K.gain(SILENCE, out);
      for (let i = pair; i < claps.length; i += pairs) {
        K.env(hands, claps[i]!, 0.001, 0.12 + 0.2 * Math.random(), 0.03 + 0.03 * Math.random());
      }
      K.noise(t, length + 0.07, K.filter('bandpass', 1200 + 1400 * Math.random(), 1.2, hands));
    }
  },

  // ───────── Grades ─────────

  good(K, t, _o, out) {
    K.bell(K.hz('E5'), t, 0.22, 0.35, out, 2);
  },

  great(K, t, _o, out) {
    K.bell(K.hz('G5'), t, 0.24, 0.45, out, 2);
    K.bell(K.hz('G6'), t + 0.03, 0.06, 0.3, out, 2);
  },

  perfect(K, t, _o, out) {
    K.bell(K.hz('C6'), t, 0.26, 0.6, out, 2);
    K.bell(K.hz('G6'), t + 0.04, 0.1, 0.5, out, 3);
    K.bell(K.hz('C7'), t + 0.08, 0.05, 0.4, out, 3.5);
  },

  almost(K, t, _o, out) {
    const soft = K.filter('lowpass', 1200, 0.7, out);
    for (const [note, at, ring] of [
      ['G4', t, 0.18],
      ['E4', t + 0.14, 0.32],
    ] as const) {
      K.osc('triangle', K.hz(note), at, ring + 0.05, shape(K, soft, at, 0.01, 0.22, ring));
    }
  },

  // ───────── Rewards ─────────

  coin(K, t, _o, out) {
    for (const [f, at, dur, ring] of [
      [988, t, 0.08, 0.07],
      [1319, t + 0.07, 0.3, 0.28],
    ] as const) {
      K.osc('square', f, at, dur, K.filter('lowpass', 3000, 0.7, shape(K, out, at, 0.002, 0.2, ring)));
    }
  },

  star(K, t, _o, out) {
    for (let i = 0; i < 3; i++) K.bell(2000 + 2000 * Math.random(), t + 0.05 * i, 0.08, 0.25, out, 3);
  },

  bronze(K, t, _o, out) {
    K.bell(K.hz('G4'), t, 0.32, 0.9, out);
    K.bell(K.hz('C5'), t + 0.13, 0.36, 1.2, out);
  },

  silver(K, t, _o, out) {
    chime(K, t, ['C5', 'E5', 'G5'], 0.1, 0.32, 1.3, out);
    glitter(K, shape(K, out, t + 0.2, 0.05, 0.06, 0.6), t + 0.2, 6000, 0.7);
  },

  gold(K, t, _o, out) {
    chime(K, t, ['C5', 'E5', 'G5', 'C6'], 0.08, 0.3, 1.4, out);
    fanfare(K, t + 0.24, ['C5', 'E5', 'G5'], 1, 0.07, out);
    for (let i = 0; i < 6; i++) {
      K.bell(K.hz('C7') * (1 + 0.6 * Math.random()), t + 0.3 + 0.8 * Math.random(), 0.05, 0.3, out, 3);
    }
    glitter(K, shape(K, out, t + 0.24, 0.01, 0.12, 1.2), t + 0.24, 7000, 1.3);
  },

  record(K, t, _o, out) {
    for (const at of [t, t + 0.13, t + 0.26]) {
      K.brass(K.hz('G4'), at, 0.1, 0.16, out);
      glitter(K, shape(K, out, at, 0.001, 0.2, 0.06), at, 1500, 0.08);
    }
    fanfare(K, t + 0.39, ['C5', 'E5', 'G5'], 0.6, 0.12, out);
    glitter(K, shape(K, out, t + 0.39, 0.005, 0.16, 1.1), t + 0.39, 6000, 1.2);
  },

  levelup(K, t, _o, out) {
    ['C5', 'E5', 'G5', 'C6'].forEach((note, i) => {
      const at = t + 0.07 * i;
      K.osc('triangle', K.hz(note), at, 0.25, shape(K, out, at, 0.003, 0.2, 0.2));
    });
    K.bell(K.hz('E6'), t + 0.3, 0.2, 0.8, out);
  },

  goldRound(K, t, _o, out) {
    const riser = K.gain(SILENCE, out);
    riser.gain.setValueAtTime(SILENCE, t);
    riser.gain.exponentialRampToValueAtTime(0.25, t + 0.9);
    riser.gain.exponentialRampToValueAtTime(SILENCE, t + 1.2);
    const air = K.filter('bandpass', 400, 1.5, riser);
    K.sweep(air.frequency, t, 400, 5000, 1);
    K.noise(t, 1.25, air);
    chime(K, t + 0.5, ['C5', 'E5', 'G5', 'C6', 'E6'], 0.09, 0.22, 0.9, out);
    fanfare(K, t + 0.95, ['C5', 'G5', 'C6'], 0.7, 0.08, out);
  },
};
