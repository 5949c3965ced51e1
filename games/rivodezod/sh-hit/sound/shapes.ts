// What the instruments are put together from. Everywhere: `t` is the start on the audio clock, `f` a frequency in Hz,
// `dur` a length in seconds, `v` a level factor and `d` the node that the sound goes into.
import type { Mixer } from './mixer';

/** An exponential ramp can't reach zero. */
export const SILENCE = 0.0001;

interface NoteShape {
  attack: number;
  peak: number;
  /** The level from which the note is let go, so many seconds before its end, but not before `shortest`. */
  settle: number;
  early: number;
  shortest: number;
  release: number;
}

/** A gain that holds a note for its length. */
export function held({ kit }: Mixer, d: AudioNode, t: number, dur: number, v: number, shape: NoteShape): GainNode {
  const node = kit.gain(0, d);
  const { gain } = node;
  const letGo = t + Math.max(shape.shortest, dur - shape.early);
  gain.setValueAtTime(SILENCE, t);
  gain.linearRampToValueAtTime(shape.peak * v, t + shape.attack);
  // A jump to the lower level would click.
  gain.setValueAtTime(shape.peak * v, letGo - 0.008);
  gain.linearRampToValueAtTime(shape.settle * v, letGo);
  gain.exponentialRampToValueAtTime(SILENCE, t + dur + shape.release);
  return node;
}

export function shaper(curve: Mixer['soft'], d: AudioNode): AudioNode {
  const node = d.context.createWaveShaper();
  node.curve = curve;
  node.connect(d);
  return node;
}

/** A low-pass that closes. */
export function closing(m: Mixer, d: AudioNode, t: number, from: number, to: number, sec: number, q: number) {
  const filter = m.kit.filter('lowpass', from, q, d);
  m.kit.sweep(filter.frequency, t, from, to, sec);
  return filter;
}

/** One oscillator for each detune, in cents. */
export function stack(
  m: Mixer,
  type: OscillatorType,
  f: number,
  t: number,
  dur: number,
  d: AudioNode,
  cents: number[],
) {
  return cents.map((detune) => {
    const osc = m.kit.osc(type, f, t, dur, d);
    osc.detune.value = detune;
    return osc;
  });
}

/** Slides up into the note, as a singer does. */
export function scoop({ detune }: OscillatorNode, t: number, sec: number): void {
  const pitch = detune.value;
  detune.setValueAtTime(pitch - 70, t);
  detune.linearRampToValueAtTime(pitch, t + sec);
}

export function vibrato({ kit }: Mixer, oscs: OscillatorNode[], t: number, dur: number, rate: number, cents: number) {
  const depth = kit.gain(cents);
  kit.osc('sine', rate, t, dur, depth);
  for (const { detune } of oscs) depth.connect(detune);
}
