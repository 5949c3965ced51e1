// Drums, and the noises that mark the turns of a song's form.

import { struck } from '../../common/sound';
import type { Mixer } from './mixer';
import { SILENCE, shaper } from './shapes';

export function kick(m: Mixer, t: number, v: number, d: AudioNode): void {
  const { kit } = m;
  const body = kit.osc('sine', 170, t, 0.34, shaper(m.soft, struck(m.kit, d, t, 0.002, 0.95 * v, 0.3)));
  kit.sweep(body.frequency, t, 170, 47, 0.11);
  const knock = kit.osc('triangle', 380, t, 0.06, struck(m.kit, d, t, 0.001, 0.32 * v, 0.035));
  kit.sweep(knock.frequency, t, 380, 120, 0.035);
  kit.noise(t, 0.02, kit.filter('highpass', 3800, 0.7, struck(m.kit, d, t, 0.001, 0.22 * v, 0.008)));
}

export function clap(m: Mixer, t: number, v: number, d: AudioNode): void {
  const palms = m.kit.filter('bandpass', 1450, 1.1, d);
  for (const at of [t, t + 0.011]) m.kit.noise(at, 0.03, struck(m.kit, palms, at, 0.001, 0.75 * v, 0.012));
  m.kit.noise(t + 0.022, 0.22, struck(m.kit, palms, t + 0.022, 0.001, 1.1 * v, 0.17));
}

/** The click under every sung note. */
export function snap(m: Mixer, t: number, v: number, d: AudioNode): void {
  m.kit.noise(t, 0.045, m.kit.filter('bandpass', 2600, 0.9, struck(m.kit, d, t, 0.001, 0.3 * v, 0.03)));
}

export function shaker(m: Mixer, t: number, v: number, d: AudioNode): void {
  m.kit.noise(t, 0.06, m.kit.filter('highpass', 6500, 0.8, struck(m.kit, d, t, 0.003, 0.2 * v, 0.04)));
}

/** A gain that grows for so long and is then cut. */
function swell({ kit }: Mixer, d: AudioNode, t: number, dur: number, peak: number, cut: number): GainNode {
  const node = kit.gain(0, d);
  node.gain.setValueAtTime(SILENCE, t);
  node.gain.exponentialRampToValueAtTime(peak, t + dur);
  node.gain.linearRampToValueAtTime(SILENCE, t + dur + cut);
  return node;
}

export function riser(m: Mixer, t: number, dur: number, v: number, d: AudioNode): void {
  const { kit } = m;
  const wind = kit.filter('bandpass', 300, 2, swell(m, d, t, dur, 0.3 * v, 0.005));
  kit.sweep(wind.frequency, t, 300, 7000, dur);
  kit.noise(t, dur + 0.02, wind);
  const siren = kit.osc('sawtooth', 220, t, dur, kit.filter('lowpass', 2500, 1, swell(m, d, t, dur, 0.05 * v, 0.005)));
  kit.sweep(siren.frequency, t, 220, 880, dur);
}

/** A cymbal played backwards. */
export function revCym(m: Mixer, t: number, dur: number, v: number, d: AudioNode): void {
  m.kit.noise(t, dur + 0.05, m.kit.filter('highpass', 5000, 0.7, swell(m, d, t, dur, 0.3 * v, 0.02)));
}

export function crash(m: Mixer, t: number, v: number, d: AudioNode): void {
  m.kit.noise(t, 1.8, m.kit.filter('highpass', 5500, 0.6, struck(m.kit, d, t, 0.002, 0.35 * v, 1.6)));
  m.kit.noise(t, 1, m.kit.filter('bandpass', 3200, 2, struck(m.kit, d, t, 0.002, 0.15 * v, 0.8)));
}

export function boom(m: Mixer, t: number, v: number, d: AudioNode): void {
  const { kit } = m;
  const body = kit.osc('sine', 90, t, 1.2, shaper(m.soft, struck(m.kit, d, t, 0.003, 0.9 * v, 1.1)));
  kit.sweep(body.frequency, t, 90, 32, 0.9);
  kit.noise(t, 0.4, kit.filter('lowpass', 900, 0.7, struck(m.kit, d, t, 0.002, 0.4 * v, 0.35)));
}
