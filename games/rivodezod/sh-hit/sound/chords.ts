// The instruments of the harmony. `notes` are a chord's frequencies from low to high.

import { struck } from '../../common/sound';
import type { Mixer } from './mixer';
import { closing, held, SILENCE, shaper, stack } from './shapes';

const spread = (m: Mixer) => (m.rich() ? [-14, 0, 14] : [-10, 10]);

/** A pad that swells anew after every beat. */
export function pump(m: Mixer, t: number, notes: number[], beats: number, v: number, d: AudioNode, cut = 2600): void {
  const beat = 4 * m.STEP;
  const node = m.kit.gain(0, m.kit.filter('lowpass', cut, 0.8, d));
  const peak = 0.15 * v;
  for (let i = 0; i < beats; i++) {
    const from = t + i * beat;
    node.gain.setValueAtTime(SILENCE, from);
    node.gain.linearRampToValueAtTime(0.35 * peak, from + 0.12 * beat);
    node.gain.linearRampToValueAtTime(peak, from + 0.5 * beat);
    node.gain.setValueAtTime(peak, from + 0.9 * beat);
    node.gain.linearRampToValueAtTime(SILENCE, from + 0.99 * beat);
  }
  for (const f of notes) stack(m, 'sawtooth', f, t, beats * beat + 0.05, node, spread(m));
}

/** An electric piano with a tremolo. */
export function keys(m: Mixer, t: number, notes: number[], dur: number, v: number, d: AudioNode): void {
  const { kit } = m;
  const tremolo = kit.gain(1, kit.filter('lowpass', 2600, 0.7, d));
  kit.osc('sine', 4.5, t, dur + 0.4, kit.gain(0.22, tremolo.gain));
  const node = kit.gain(0, tremolo);
  node.gain.setValueAtTime(SILENCE, t);
  node.gain.linearRampToValueAtTime(0.11 * v, t + 0.012);
  node.gain.exponentialRampToValueAtTime(0.06 * v, t + 0.6);
  node.gain.setValueAtTime(0.06 * v, t + Math.max(0.65, dur - 0.1));
  node.gain.exponentialRampToValueAtTime(SILENCE, t + dur + 0.3);
  for (const f of notes) {
    kit.osc('sine', 2 * f, t, dur + 0.35, node);
    kit.osc('sine', 4 * f, t, dur + 0.35, kit.gain(0.12, node));
    kit.osc('sine', 8 * f, t, 0.4, struck(m.kit, tremolo, t, 0.003, 0.05 * v, 0.35));
  }
}

export function guitar(
  m: Mixer,
  t: number,
  notes: number[],
  dur: number,
  v: number,
  d: AudioNode,
  mute: boolean,
): void {
  const { kit } = m;
  const cabinet = kit.filter('lowpass', mute ? 1200 : 3200, 1, kit.filter('highpass', 110, 0.7, d));
  const open = { attack: 0.006, peak: 0.14, settle: 0.11, early: 0.06, shortest: 0.05, release: 0.2 };
  const stroke = mute ? struck(m.kit, cabinet, t, 0.006, 0.14 * v, dur + 0.044) : held(m, cabinet, t, dur, v, open);
  const amp = kit.gain(2.4, shaper(m.hard, stroke));
  for (const [i, f] of notes.slice(0, mute ? 2 : 3).entries()) {
    stack(m, 'sawtooth', f, t, dur + 0.25, amp, [2 * i - 7, 2 * i + 7]);
  }
}

function marimba(m: Mixer, t: number, f: number, v: number, d: AudioNode, dec = 0.32): void {
  m.kit.osc('sine', f, t, dec + 0.05, struck(m.kit, d, t, 0.002, 0.2 * v, dec));
  m.kit.osc('sine', 4 * f, t, 0.08, struck(m.kit, d, t, 0.001, 0.07 * v, 0.05));
}

export function marimbaChord(m: Mixer, t: number, notes: number[], v: number, d: AudioNode): void {
  for (const f of notes.slice(1)) marimba(m, t, 2 * f, 0.85 * v, d);
}

export function piano(m: Mixer, t: number, notes: number[], v: number, d: AudioNode): void {
  const hammer = struck(m.kit, m.kit.filter('lowpass', 3600, 0.8, d), t, 0.003, 0.14 * v, 0.42);
  const wire = m.kit.gain(0.3, hammer);
  for (const f of notes) {
    m.kit.osc('triangle', 2 * f, t, 0.5, hammer);
    m.kit.osc('sawtooth', 2 * f, t, 0.5, wire);
  }
}

export function stab(m: Mixer, t: number, notes: number[], v: number, d: AudioNode, cut = 2600): void {
  const hit = struck(m.kit, closing(m, d, t, cut + 1200, 900, 0.16, 1), t, 0.002, 0.16 * v, 0.17);
  for (const f of notes) stack(m, 'sawtooth', 2 * f, t, 0.22, hit, spread(m));
}

export function pluck(m: Mixer, t: number, f: number, v: number, d: AudioNode, dec = 0.24): void {
  const string = struck(m.kit, closing(m, d, t, 3600, 420, 0.8 * dec, 2.5), t, 0.002, 0.2 * v, dec);
  m.kit.osc('sawtooth', f, t, dec + 0.05, string);
  stack(m, 'square', f, t, dec + 0.05, m.kit.gain(0.45, string), [7]);
}
