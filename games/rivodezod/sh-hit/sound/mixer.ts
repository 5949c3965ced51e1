// The game's own mixing desk on the music bus: a gain for every part of the band, a room, an echo, and a cap on voices.
import type { Kit } from '../../../kit/contract';

/** What decides which parts are heard. */
interface Heard {
  layer: number;
  hallOn: boolean;
  bisOpen: boolean;
}

/** Lowest layer, volume, sends to reverb and echo, and who keeps a voice when there are too many. */
type Row = readonly [layer: number, vol: number, reverb: number, delay: number, priority: number];

const TR = {
  kick: [0, 0.85, 0, 0, 9],
  clap: [0, 1.2, 0.45, 0, 7],
  hat: [0, 2.2, 0, 0, 3],
  snare: [0, 1, 0.35, 0, 7],
  /** Risers, crashes and booms. */
  fx: [0, 0.7, 0.3, 0, 8],
  bass: [1, 0.32, 0, 0, 8],
  ohat: [1, 1.6, 0.1, 0, 3],
  /** The plucks of a gold round. */
  laser: [1, 0.35, 0.1, 0.45, 1],
  chords: [2, 0.6, 0.2, 0, 6],
  pluck: [2, 0.9, 0.2, 0.35, 3],
  choir: [3, 0.9, 0.4, 0, 5],
  chop: [3, 0.6, 0.35, 0.25, 5],
  lead: [4, 0.85, 0.3, 0.3, 7],
  bell: [4, 0.8, 0.4, 0.3, 2],
  /** The bells of the encore. */
  bis: [4, 0.6, 0.4, 0.3, 2],
  hall: [0, 0.38, 0.5, 0, 4],
  /** What the child's hits sing. */
  you: [0, 0.75, 0.28, 0.18, 10],
} satisfies Record<string, Row>;

export type Channel = keyof typeof TR;
const CHANNELS = Object.keys(TR) as Channel[];

/** Delay in seconds and pan of the reverb's combs. */
const COMBS = [
  [0.0297, -0.6],
  [0.0371, 0.6],
  [0.0411, -0.3],
  [0.0437, 0.3],
] as const;
const MASTER = 0.6;

interface Voice {
  node: GainNode;
  start: number;
  end: number;
  priority: number;
}

export interface Mixer {
  kit: Kit;
  /** The master gain. */
  mix: GainNode;
  T: Record<Channel, { gain: GainNode; on: boolean }>;
  /** Sounding or scheduled, in the order they were asked for. */
  voices: Voice[];
  /** Curves of the soft clip and of the guitars' distortion. */
  soft: Float32Array<ArrayBuffer>;
  hard: Float32Array<ArrayBuffer>;
  gold: boolean;
  /** Seconds a sixteenth. */
  STEP: number;
  /** The phone can afford thick stacks of oscillators; it may change during a round. */
  rich(): boolean;
}

const curve = (drive: number) =>
  Float32Array.from({ length: 512 }, (_, i) => Math.tanh(drive * (i / 255.5 - 1)) / Math.tanh(drive));

/** A delay line that feeds itself through a low-pass; returns that filter. */
function loop(kit: Kit, input: AudioNode, sec: number, cut: number, q: number, feedback: number): AudioNode {
  const delay = input.context.createDelay(1);
  delay.delayTime.value = sec;
  const tone = kit.filter('lowpass', cut, q, kit.gain(feedback, delay));
  input.connect(delay).connect(tone);
  return tone;
}

function buildReverb(kit: Kit, out: AudioNode): AudioNode {
  const input = kit.filter('highpass', 300, 0.7);
  const wet = kit.gain(0.14, out);
  for (const [k, [sec, pan]] of COMBS.entries()) {
    const comb = loop(kit, input, sec, 2600 - 300 * k, 0.4, 0.76);
    const panner = out.context.createStereoPanner?.();
    if (panner) panner.pan.value = pan;
    (panner ? comb.connect(panner) : comb).connect(wet);
  }
  return input;
}

export function buildMix(kit: Kit, mix: GainNode, o: Pick<Mixer, 'gold' | 'STEP' | 'rich'>, heard: Heard): Mixer {
  const reverb = buildReverb(kit, mix);
  const echo = kit.gain(1);
  loop(kit, echo, 3 * o.STEP, 2800, 0.7, 0.3).connect(kit.gain(0.28, mix));
  const T = {} as Mixer['T'];
  for (const name of CHANNELS) {
    const [, , toReverb, toEcho] = TR[name];
    const gain = kit.gain(0, mix);
    if (toReverb) gain.connect(kit.gain(toReverb, reverb));
    if (toEcho) gain.connect(kit.gain(toEcho, echo));
    T[name] = { gain, on: false };
  }
  mix.gain.value = MASTER;
  const m: Mixer = { ...o, kit, mix, T, voices: [], soft: curve(2.4), hard: curve(7) };
  gates(m, heard, true);
  return m;
}

export const nowOf = (m: Mixer): number => m.mix.context.currentTime;

/** Opens the parts that are earned and closes the others. */
export function gates(m: Mixer | null, { layer, hallOn, bisOpen }: Heard, forced = false): void {
  if (!m) return;
  const allowed: Partial<Record<Channel, boolean>> = { laser: m.gold, bis: bisOpen, hall: hallOn };
  for (const name of CHANNELS) {
    const [from, vol] = TR[name];
    const channel = m.T[name];
    const on = layer >= from && (allowed[name] ?? true);
    if (on === channel.on && !forced) continue;
    channel.on = on;
    channel.gain.gain.setTargetAtTime(on ? vol : 0, nowOf(m), forced ? 0.002 : 0.035);
  }
}

/** A voice for a sound on this channel. With too many alive the least important one is stolen, or this one refused. */
export function vo(m: Mixer, name: Channel, t: number, dur: number): GainNode | null {
  const now = nowOf(m);
  const priority = TR[name][4];
  m.voices = m.voices.filter(({ end }) => end >= now);
  if (m.voices.length >= (m.rich() ? 24 : 12)) {
    const victim = m.voices.reduce((a, b) => ((b.priority - a.priority || b.start - a.start) < 0 ? b : a));
    if (victim.priority >= priority) return null;
    victim.node.gain.setTargetAtTime(0, Math.max(now, victim.start), 0.015);
    m.voices.splice(m.voices.indexOf(victim), 1);
  }
  const node = m.kit.gain(1, m.T[name].gain);
  m.voices.push({ node, start: t, end: t + dur, priority });
  return node;
}

/** Ends every voice: after a pause a long chord would ring out of time, and scheduled steps come again. */
export function hush(m: Mixer | null): void {
  if (!m) return;
  for (const { node } of m.voices) node.gain.setTargetAtTime(0, nowOf(m), 0.015);
  m.voices = [];
}

export function closeMix(m: Mixer | null): void {
  if (!m) return;
  m.mix.gain.setTargetAtTime(0.0001, nowOf(m), 0.08);
  setTimeout(() => m.mix.disconnect(), 700);
}
