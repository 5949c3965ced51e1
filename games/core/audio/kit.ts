import type { Kit, Note } from '../types';

const SEMITONE: Record<string, number> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };
/** Where envelopes begin and end: an exponential ramp can't reach zero. */
export const SILENCE = 0.0001;
/** Sources run on for so long past their sound, so that no envelope is cut off. */
const TAIL = 0.05;

/** Frequency of a note name or a MIDI number; 440 Hz for anything else. */
export function hz(note: Note): number {
  let midi = note;
  if (typeof midi === 'string') {
    const parts = /^([A-G])([#b]?)(-?\d)$/.exec(midi);
    if (!parts) return 440;
    const shift = parts[2] === '#' ? 1 : parts[2] === 'b' ? -1 : 0;
    midi = SEMITONE[parts[1]!]! + shift + (Number(parts[3]) + 1) * 12;
  }
  return 440 * 2 ** ((midi - 69) / 12);
}

/** The tools that sounds and instruments are built with, for the graph and the noise that `graph` gives. */
export function createKit(graph: () => { ctx: BaseAudioContext; noise: AudioBuffer }): Kit {
  const join = <T extends AudioNode>(node: T, out?: AudioNode | AudioParam): T => {
    if (out) node.connect(out as AudioNode);
    return node;
  };

  const kit: Kit = {
    hz,

    osc(type, f, t, dur, out) {
      const node = graph().ctx.createOscillator();
      node.type = type;
      node.frequency.value = f;
      node.start(t);
      node.stop(t + dur + TAIL);
      return join(node, out);
    },

    noise(t, dur, out) {
      const { ctx, noise } = graph();
      const node = ctx.createBufferSource();
      node.buffer = noise;
      node.loop = true;
      // Noises that start together must not be the same noise.
      node.start(t, Math.random() * 1.5);
      node.stop(t + dur + TAIL);
      return join(node, out);
    },

    gain(v = 1, out) {
      const node = graph().ctx.createGain();
      node.gain.value = v;
      return join(node, out);
    },

    filter(type, f, q, out) {
      const node = graph().ctx.createBiquadFilter();
      node.type = type;
      node.frequency.value = f;
      if (q !== undefined) node.Q.value = q;
      return join(node, out);
    },

    env(g, t, attack, peak, decay) {
      const param = 'gain' in g ? g.gain : g;
      param.cancelScheduledValues(t);
      param.setValueAtTime(SILENCE, t);
      param.linearRampToValueAtTime(peak, t + attack);
      param.exponentialRampToValueAtTime(SILENCE, t + attack + decay);
    },

    sweep(param, t, from, to, dur) {
      param.setValueAtTime(from, t);
      param.exponentialRampToValueAtTime(Math.max(1, to), t + dur);
    },

    bell(f, t, peak, dur, out, ratio = 3.5) {
      const body = kit.gain(1, out);
      kit.env(body, t, 0.003, peak, dur);
      const carrier = kit.osc('sine', f, t, dur, body);
      // The second operator makes the strike bright and lets it darken as it rings.
      const depth = kit.gain(0, carrier.frequency);
      kit.sweep(depth.gain, t, f * 2.2, 1, dur * 0.7);
      kit.osc('sine', f * ratio, t, dur, depth);
      const overtone = kit.gain(1, out);
      kit.env(overtone, t, 0.002, peak * 0.35, dur * 0.6);
      kit.osc('triangle', f * 2, t, dur, overtone);
    },

    brass(f, t, dur, peak, out) {
      const lips = kit.filter('lowpass', 500, 2, out);
      lips.frequency.setValueAtTime(500, t);
      lips.frequency.linearRampToValueAtTime(2800, t + 0.05);
      lips.frequency.exponentialRampToValueAtTime(1300, t + dur);
      const breath = kit.gain(1, lips);
      breath.gain.setValueAtTime(SILENCE, t);
      breath.gain.linearRampToValueAtTime(peak, t + 0.03);
      breath.gain.setValueAtTime(peak, t + Math.max(0.04, dur - 0.08));
      breath.gain.exponentialRampToValueAtTime(SILENCE, t + dur + 0.12);
      for (const cents of [-7, 7]) kit.osc('sawtooth', f, t, dur + 0.15, breath).detune.value = cents;
    },
  };
  return kit;
}
