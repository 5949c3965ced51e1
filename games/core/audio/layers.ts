// The layers that sounds and instruments are built of.
import type { Kit } from '../types';

/** A gain into `out` with the layer's attack, peak and decay. */
export function shape(K: Kit, out: AudioNode, t: number, attack: number, peak: number, decay: number): GainNode {
  const g = K.gain(1, out);
  K.env(g, t, attack, peak, decay);
  return g;
}

/** An oscillator that glides from one pitch to another. */
export function drop(K: Kit, t: number, from: number, to: number, glide: number, dur: number, out: AudioNode): void {
  K.sweep(K.osc('sine', from, t, dur, out).frequency, t, from, to, glide);
}

/** Noise above `f`: a click when short, a glitter when long. */
export function glitter(K: Kit, g: AudioNode, t: number, f: number, dur: number): void {
  K.noise(t, dur, K.filter('highpass', f, 0.7, g));
}
