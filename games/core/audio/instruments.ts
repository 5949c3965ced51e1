// The instruments of the sequencer: each schedules one note.

import type { Chord, Instrument, Kit } from '../types';
import { SILENCE } from './kit';
import { drop, glitter, shape } from './layers';

/** A gain that rises to the peak, settles until `until` and then fades to silence at `end`. */
function held(
  K: Kit,
  out: AudioNode,
  t: number,
  o: { attack: number; peak: number; settle?: number; until: number; end: number },
): GainNode {
  const g = K.gain(SILENCE, out);
  g.gain.setValueAtTime(SILENCE, t);
  g.gain.linearRampToValueAtTime(o.peak, t + o.attack);
  g.gain.linearRampToValueAtTime(o.settle ?? o.peak, t + o.until);
  g.gain.exponentialRampToValueAtTime(SILENCE, t + o.end);
  return g;
}

const voices = (note: Chord) => (Array.isArray(note) ? note : [note]);
const single = (note: Chord) => (Array.isArray(note) ? note[0]! : note);

export const INSTRUMENTS: Record<string, Instrument> = {
  // ───────── Drums ─────────

  kick(K, t, _note, _dur, v, out) {
    drop(K, t, 150, 45, 0.12, 0.4, shape(K, out, t, 0.002, 0.95 * v, 0.32));
    glitter(K, shape(K, out, t, 0.001, 0.25 * v, 0.012), t, 3000, 0.03);
  },

  snare(K, t, _note, _dur, v, out) {
    glitter(K, shape(K, out, t, 0.001, 0.5 * v, 0.17), t, 1200, 0.22);
    const body = K.osc('triangle', 200, t, 0.12, shape(K, out, t, 0.001, 0.45 * v, 0.08));
    K.sweep(body.frequency, t, 200, 160, 0.08);
  },

  clap(K, t, _note, _dur, v, out) {
    for (const [at, peak, decay] of [
      [t, 0.35, 0.012],
      [t + 0.011, 0.35, 0.012],
      [t + 0.022, 0.5, 0.16],
    ] as const) {
      K.noise(at, 0.2, K.filter('bandpass', 1400, 1.1, shape(K, out, at, 0.001, peak * v, decay)));
    }
  },

  hat(K, t, _note, _dur, v, out) {
    glitter(K, shape(K, out, t, 0.001, 0.22 * v, 0.04), t, 7000, 0.06);
  },

  ohat(K, t, _note, _dur, v, out) {
    glitter(K, shape(K, out, t, 0.002, 0.18 * v, 0.26), t, 6500, 0.3);
  },

  // ───────── Melody and harmony ─────────

  bass(K, t, note, dur, v, out) {
    const f = K.hz(single(note));
    const tone = K.filter('lowpass', 1400, 6, out);
    K.sweep(tone.frequency, t, 1400, 260, Math.min(0.25, dur));
    const g = held(K, tone, t, {
      attack: 0.006,
      peak: 0.55 * v,
      settle: 0.5 * v,
      until: Math.max(0.02, dur - 0.04),
      end: dur + 0.03,
    });
    K.osc('sawtooth', f, t, dur + 0.05, g);
    K.osc('sine', f / 2, t, dur + 0.05, K.gain(0.6, g));
  },

  pad(K, t, note, dur, v, out) {
    const g = held(K, K.filter('lowpass', 1500, 0.8, out), t, {
      attack: 0.3,
      peak: 0.11 * v,
      until: Math.max(0.31, dur - 0.1),
      end: dur + 0.5,
    });
    for (const n of voices(note)) {
      for (const cents of [-8, 0, 8]) K.osc('sawtooth', K.hz(n), t, dur + 0.6, g).detune.value = cents;
    }
  },

  lead(K, t, note, dur, v, out) {
    const f = K.hz(single(note));
    const g = held(K, K.filter('lowpass', 2600, 1, out), t, {
      attack: 0.01,
      peak: 0.16 * v,
      settle: 0.13 * v,
      until: Math.max(0.02, dur - 0.03),
      end: dur + 0.08,
    });
    const voice = K.osc('square', f, t, dur + 0.1, g);
    K.osc('sawtooth', f, t, dur + 0.1, K.gain(0.5, g)).detune.value = 6;
    if (dur <= 0.2) return;
    const vibrato = K.gain(0, voice.frequency);
    vibrato.gain.setValueAtTime(0, t + 0.15);
    vibrato.gain.linearRampToValueAtTime(0.012 * f, t + 0.3);
    K.osc('sine', 5.5, t + 0.15, dur, vibrato);
  },

  pluck(K, t, note, _dur, v, out) {
    const f = K.hz(single(note));
    const g = shape(K, out, t, 0.002, 0.25 * v, 0.28);
    K.osc('triangle', f, t, 0.35, g);
    K.osc('sine', 2 * f, t, 0.2, K.gain(0.4, g));
  },

  choir(K, t, note, dur, v, out) {
    const g = held(K, out, t, { attack: 0.15, peak: 0.2 * v, until: Math.max(0.16, dur - 0.1), end: dur + 0.3 });
    const open = K.filter('bandpass', 800, 4, g);
    const bright = K.filter('bandpass', 1150, 5, K.gain(0.7, g));
    for (const n of voices(note)) {
      for (const cents of [-10, 10]) {
        const throat = K.osc('sawtooth', K.hz(n), t, dur + 0.4, open);
        throat.detune.value = cents;
        throat.connect(bright);
      }
    }
  },

  bell(K, t, note, dur, v, out) {
    K.bell(K.hz(single(note)), t, 0.22 * v, Math.max(0.4, dur), out, 3.5);
  },
};
