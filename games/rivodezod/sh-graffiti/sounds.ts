// The can's own sounds, the camera and the neon tube; and the song.
import { assign } from '../../../shared/values';
import type { Ctx, Kit, Recipe, Song, SongTrack } from '../../kit/contract';
import { struck } from '../common/sound';

/** The running hiss: its recipe writes its nodes here. Empty while there is no sound. */
export type Hiss = { g?: GainNode; bp?: BiquadFilterNode; src?: AudioBufferSourceNode };

const SILENT = 0.0001;

type Band = readonly [type: BiquadFilterType, f: number, q: number];

/** A short burst of filtered noise. */
function puff(K: Kit, t: number, dur: number, band: Band, peak: number, decay: number, out: AudioNode): void {
  K.noise(t, dur, K.filter(...band, struck(K, out, t, 0.001, peak, decay)));
}

const RECIPES: Record<string, Recipe> = {
  'gr-hissloop'(K, t, handle, out) {
    const g = K.gain(SILENT, out);
    const bp = K.filter('bandpass', 5200, 0.9, K.filter('highpass', 1800, 0.7, g));
    assign<Hiss>(handle as Hiss, { g, bp, src: K.noise(t, 1200, bp) });
  },
  'gr-rattle'(K, t, _, out) {
    for (let i = 0; i < 4; i++) {
      const at = t + 0.085 * i;
      puff(K, at, 0.06, ['bandpass', i % 2 ? 3900 : 3000, 6], 0.3, 0.05, out);
      K.osc('sine', i % 2 ? 2800 : 2300, at, 0.05, struck(K, out, at, 0.001, 0.1, 0.04));
    }
  },
  'gr-drip'(K, t, { p = 1 }, out) {
    const { frequency } = K.osc('sine', 1300 * p, t, 0.2, struck(K, out, t, 0.003, 0.22, 0.16));
    K.sweep(frequency, t, 1300 * p, 360 * p, 0.14);
  },
  'gr-shutter'(K, t, _, out) {
    puff(K, t, 0.05, ['highpass', 2500, 0.7], 0.6, 0.04, out);
    puff(K, t + 0.07, 0.08, ['bandpass', 1800, 1.2], 0.45, 0.06, out);
    K.osc('square', 140, t, 0.06, K.filter('lowpass', 900, 1, struck(K, out, t, 0.002, 0.25, 0.05)));
  },
  'gr-neon'(K, t, { p = 1 }, out) {
    const hum = K.filter('lowpass', 1400, 2, struck(K, out, t, 0.01, 0.1, 0.35));
    K.osc('sawtooth', 120 * p, t, 0.4, hum);
    K.osc('square', 240 * p, t, 0.4, K.gain(0.3, hum));
    for (let i = 0; i < 3; i++) puff(K, t + 0.045 * i, 0.03, ['highpass', 4000, 0.7], 0.12, 0.02, out);
    K.bell(K.hz('E6') * p, t + 0.12, 0.12, 0.6, out);
  },
  'gr-sputter'(K, t, _, out) {
    for (let i = 0; i < 5; i++) puff(K, t + 0.055 * i, 0.04, ['bandpass', 2500, 2], 0.25, 0.03, out);
  },
  'gr-cap'(K, t, _, out) {
    const at = t + 0.02;
    puff(K, t, 0.04, ['bandpass', 4200, 3], 0.3, 0.04, out);
    const { frequency } = K.osc('sine', 600, at, 0.1, struck(K, out, at, 0.002, 0.25, 0.08));
    K.sweep(frequency, at, 600, 1100, 0.06);
  },
};

export function defineSounds({ audio }: Ctx): void {
  for (const [name, recipe] of Object.entries(RECIPES)) audio.define(name, recipe);
}

export function hissSet({ audio }: Ctx, { g, bp }: Hiss, level: number, frequency?: number): void {
  g?.gain.setTargetAtTime(Math.max(SILENT, level), audio.now(), 0.035);
  if (frequency) bp?.frequency.setTargetAtTime(frequency, audio.now(), 0.05);
}

export function hissStop(hiss: Hiss): void {
  hiss.g?.disconnect();
  try {
    hiss.src?.stop();
  } catch {
    // it has stopped already
  }
}

// ── The song ────────────────────────────────────────────────────────────────

const ROOTS = ['D2', 'A#1', 'F1', 'C2'];
const CHORDS = ['D3 F3 A3 C4', 'A#2 D3 F3 A3', 'F3 A3 C4 E4', 'C3 E3 G3 A#3'];
const RIFF = ['A4', 'C5', 'D5', 'F5', 'D5', 'C5', 'A4', 'G4'];
type Notes = NonNullable<SongTrack['notes']>;

const bassBar = (root: string, bar: number): Notes => [
  [16 * bar, root, 3, 1],
  [16 * bar + 6, root, 2, 0.7],
  [16 * bar + 10, root, 2, 0.8],
  [16 * bar + 14, root, 1, 0.6],
];
const leadBar = (_: string, bar: number): Notes =>
  [0, 3, 6, 8, 10, 12].map((step, i) => [16 * bar + step, RIFF[(2 * bar + i) % 8]!, 1, i ? 0.6 : 0.9]);

/** A street beat that thickens as the picture grows; the roll goes with the signature. */
export const songOf = (): Song => ({
  bpm: 90,
  swing: 0.12,
  bars: 4,
  tracks: {
    kick: { inst: 'kick', pat: 'X.....x...X..x..', layer: 0, vol: 0.8 },
    snare: { inst: 'snare', pat: '....X.......X...', layer: 0, vol: 0.5 },
    hat: { inst: 'hat', pat: 'x.x.x.xxx.x.x.x.', layer: 1, vol: 0.4 },
    bass: { inst: 'bass', notes: ROOTS.flatMap(bassBar), layer: 1, vol: 0.75 },
    pad: { inst: 'pad', chords: CHORDS.map((chord) => chord.split(' ')), layer: 2, vol: 0.32 },
    lead: { inst: 'pluck', notes: ROOTS.flatMap(leadBar), layer: 3, vol: 0.4 },
    roll: { inst: 'snare', pat: 'xxxxxxxxxxxxxxxx', layer: 9, vol: 0.26 },
  },
});
