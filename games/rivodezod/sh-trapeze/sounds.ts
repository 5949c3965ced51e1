// The game's own sounds: rope, net, the hall's held breath and fireworks; and its song.
import type { Chord, Ctx, Recipe, Song, SongTrack } from '../../kit/contract';

const creak: Recipe = (K, t, o, out) => {
  const p = o.p ?? 1;
  const rope = K.gain(0, out);
  K.env(rope, t, 0.012, 0.16, 0.16);
  const band = K.filter('bandpass', 700 * p, 9, rope);
  K.sweep(band.frequency, t, 1150 * p, 520 * p, 0.17);
  K.noise(t, 0.2, band);
  const wood = K.gain(0, out);
  K.env(wood, t, 0.004, 0.05, 0.1);
  K.osc('sawtooth', 95 * p, t, 0.12, K.filter('lowpass', 900, 1, wood));
};

const boing: Recipe = (K, t, _, out) => {
  const spring = K.gain(0, out);
  K.env(spring, t, 0.005, 0.3, 0.45);
  const { frequency } = K.osc('sine', 220, t, 0.5, spring);
  K.sweep(frequency, t, 220, 90, 0.12);
  frequency.exponentialRampToValueAtTime(330, t + 0.42);
  const thud = K.gain(0, out);
  K.env(thud, t, 0.002, 0.16, 0.12);
  K.noise(t, 0.14, K.filter('lowpass', 500, 1, thud));
};

const gasp: Recipe = (K, t, _, out) => {
  const breath = K.gain(0, out);
  breath.gain.setValueAtTime(0.0001, t);
  breath.gain.linearRampToValueAtTime(0.16, t + 0.12);
  breath.gain.exponentialRampToValueAtTime(0.0001, t + 0.75);
  const low = K.filter('bandpass', 700, 4, breath);
  K.sweep(low.frequency, t, 560, 900, 0.5);
  K.noise(t, 0.8, low);
  K.noise(t, 0.8, K.filter('bandpass', 1250, 5, breath));
};

const firework: Recipe = (K, t, _, out) => {
  const boom = K.gain(0, out);
  K.env(boom, t, 0.002, 0.35, 0.5);
  K.noise(t, 0.55, K.filter('lowpass', 2400, 0.7, boom));
  for (let i = 0; i < 6; i++) {
    const at = t + 0.12 + 0.05 * i;
    const crackle = K.gain(0, out);
    K.env(crackle, at, 0.001, 0.1, 0.04);
    K.noise(at, 0.05, K.filter('highpass', 3000, 0.7, crackle));
  }
};

export function defineSounds({ audio }: Ctx): void {
  audio.define('trp-creak', creak);
  audio.define('trp-boing', boing);
  audio.define('trp-gasp', gasp);
  audio.define('trp-firework', firework);
}

// ── The song ────────────────────────────────────────────────────────────────

/** A minor, F, C, G: pad, arpeggio and bass of each bar. */
const BARS: readonly { pad: Chord; lead: readonly string[]; bass: string }[] = [
  { pad: ['A3', 'C4', 'E4'], lead: ['A4', 'C5', 'E5'], bass: 'A1' },
  { pad: ['F3', 'A3', 'C4'], lead: ['F4', 'A4', 'C5'], bass: 'F1' },
  { pad: ['C4', 'E4', 'G4'], lead: ['C5', 'E5', 'G5'], bass: 'C2' },
  { pad: ['G3', 'B3', 'D4'], lead: ['G4', 'B4', 'D5'], bass: 'G1' },
];
type Notes = NonNullable<SongTrack['notes']>;
const inBars = (notes: (bar: (typeof BARS)[number], start: number) => Notes): Notes =>
  BARS.flatMap((bar, i) => notes(bar, 16 * i));

/** Kick and clap alone at first: every layer is earned by the chain, the roll waits with the last catcher. */
export const songOf = (): Song => ({
  bpm: 104,
  bars: 4,
  tracks: {
    kick: { inst: 'kick', pat: 'X...x...X...x...', layer: 0, vol: 0.75 },
    clap: { inst: 'clap', pat: '....x.......x...', layer: 0, vol: 0.5 },
    hat: { inst: 'hat', pat: '..x...x...x...xx', layer: 1, vol: 0.45 },
    bass: {
      inst: 'bass',
      layer: 1,
      vol: 0.75,
      notes: inBars(({ bass }, at) => [
        [at, bass, 3, 1],
        [at + 6, bass, 2, 0.7],
        [at + 10, bass, 2, 0.8],
      ]),
    },
    pad: { inst: 'pad', layer: 2, vol: 0.4, chords: BARS.map(({ pad }) => pad) },
    lead: {
      inst: 'pluck',
      layer: 3,
      vol: 0.45,
      notes: inBars(({ lead }, at) =>
        [0, 1, 2, 1, 0, 2, 1, 2].map((i, k) => [at + 2 * k, lead[i]!, 1, k % 4 ? 0.7 : 1]),
      ),
    },
    roll: { inst: 'snare', pat: 'xxxxxxxxxxxxxxxx', layer: 9, vol: 0.3 },
  },
});
