// The stadium's anthem, four bars in C minor that open layer by layer, and the two sounds of the clapperboard.
import type { Ctx, Recipe, Song, SongTrack } from '../../kit/contract';

type Melody = NonNullable<SongTrack['notes']>;

const ROOTS = ['C2', 'G#1', 'D#2', 'A#1'];
const BASS: Melody = ROOTS.flatMap((root, bar) =>
  [0, 3, 6, 8, 11, 14].map((step): Melody[number] => [16 * bar + step, root, 2, step ? 0.8 : 1]),
);
const CHORDS = ['C4 D#4 G4', 'G#3 C4 D#4', 'D#4 G4 A#4', 'A#3 D4 F4'].map((chord) => chord.split(' '));

// biome-ignore format: a bar a line
const CHANT: Melody = [
  [0, 'G4', 4], [4, 'G4', 2], [6, 'G4', 2], [8, 'C5', 6], [14, 'A#4', 2],
  [16, 'G#4', 8], [24, 'G4', 8],
  [32, 'G4', 4], [36, 'G4', 2], [38, 'A#4', 2], [40, 'C5', 6], [46, 'D5', 2],
  [48, 'D#5', 8], [56, 'D5', 8],
];
// biome-ignore format: a bar a line
const HOOK: Melody = [
  [0, 'C5', 2], [2, 'D#5', 2], [4, 'G5', 3], [8, 'F5', 2], [10, 'D#5', 2], [12, 'D5', 3],
  [16, 'C5', 2], [18, 'D#5', 2], [20, 'G#5', 4], [24, 'G5', 6],
  [32, 'A#5', 2], [34, 'G5', 2], [36, 'D#5', 3], [40, 'F5', 2], [42, 'G5', 2], [44, 'A#5', 3],
  [48, 'C6', 4], [52, 'A#5', 2], [54, 'G5', 2], [56, 'G5', 6],
];

/** The bells that a growing combo climbs. */
export const SCALE = ['C5', 'D#5', 'F5', 'G5', 'A#5', 'C6', 'D#6', 'F6', 'G6'];

/** At full strength the anthem, even lowered for the narrator, would be as loud as he is. */
const LOUD = 0.4;

const REST = '.'.repeat(16);

export function makeSong(bpm: number, turbo: boolean): Song {
  const tracks: Song['tracks'] = {
    kick: { inst: 'kick', pat: turbo ? 'X...x...X...x.x.' : 'X...x...X...x...', layer: 0 },
    bass: { inst: 'bass', notes: BASS, layer: 0, vol: 0.9 },
    clap: { inst: 'clap', pat: '....X.......X...', layer: 1 },
    hat: { inst: 'hat', pat: turbo ? 'x.xxx.xxx.xxx.xx' : 'x.x.x.x.x.x.x.x.', layer: 1, vol: 0.7 },
    pad: { inst: 'pad', chords: CHORDS, layer: 2 },
    choir: { inst: 'choir', notes: CHANT, layer: 2, vol: 0.7 },
    lead: { inst: 'lead', notes: HOOK, layer: 3, vol: 0.75 },
  };
  if (turbo) {
    tracks.snare = { inst: 'snare', pat: [REST, REST, REST, '........X.X.XXXX'], layer: 2, vol: 0.8 };
    tracks.ohat = { inst: 'ohat', pat: '..x...x...x...x.', layer: 1, vol: 0.6 };
  }
  for (const track of Object.values(tracks)) track.vol = LOUD * (track.vol ?? 1);
  return { bpm, bars: 4, tracks };
}

const lgClack: Recipe = (kit, t, _, out) => {
  const slap = kit.gain(0, out);
  kit.env(slap, t, 0.001, 0.7, 0.05);
  kit.noise(t, 0.06, kit.filter('highpass', 2500, 0.8, slap));
  const wood = kit.gain(0, out);
  kit.env(wood, t, 0.001, 0.5, 0.06);
  kit.sweep(kit.osc('triangle', 1700, t, 0.08, wood).frequency, t, 1700, 500, 0.05);
};

const lgRiser: Recipe = (kit, t, _, out) => {
  const swell = kit.gain(0, out);
  kit.env(swell, t, 0.7, 0.3, 0.2);
  const band = kit.filter('bandpass', 400, 2, swell);
  kit.sweep(band.frequency, t, 400, 6000, 0.8);
  kit.noise(t, 0.9, band);
  kit.sweep(kit.osc('sawtooth', 110, t, 0.85, kit.gain(0.08, swell)).frequency, t, 110, 880, 0.8);
};

export function defineSounds({ audio }: Ctx): void {
  audio.define('lgClack', lgClack);
  audio.define('lgRiser', lgRiser);
}
