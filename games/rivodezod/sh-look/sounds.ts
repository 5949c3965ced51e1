// The runway's house loop, and the studio's own sounds: cloth, a camera and a judge's plate.
import type { Ctx, Note, Recipe, Song } from '../../kit/contract';

const fabric: Recipe = (K, t, _, out) => {
  const rustle = K.gain(0, out);
  K.env(rustle, t, 0.012, 0.25, 0.13);
  const band = K.filter('bandpass', 3400, 0.8, rustle);
  K.sweep(band.frequency, t, 4400, 1700, 0.14);
  K.noise(t, 0.18, band);
};

const shutter: Recipe = (K, t, _, out) => {
  for (const at of [t, t + 0.05]) {
    const click = K.gain(0, out);
    K.env(click, at, 0.001, 0.45, 0.03);
    K.noise(at, 0.04, K.filter('highpass', 3200, 0.7, click));
  }
  const whine = K.gain(0, out);
  K.env(whine, t + 0.02, 0.01, 0.06, 0.3);
  K.sweep(K.osc('sine', 1800, t, 0.35, whine).frequency, t, 1800, 5600, 0.3);
};

const plate: Recipe = (K, t, o, out) => {
  const knock = K.gain(0, out);
  K.env(knock, t, 0.002, 0.55, 0.08);
  K.noise(t, 0.08, K.filter('bandpass', 1300, 2, knock));
  K.bell(K.hz((o.note as Note | undefined) ?? 'C5'), t + 0.01, 0.22, 0.7, out);
};

export function defineSounds({ audio }: Ctx): void {
  audio.define('fabric', fabric);
  audio.define('shutter', shutter);
  audio.define('plate', plate);
}

/** Drums while the first things hang, bass and pad from the delivery on, the tune on the podium. */
export const song: Song = {
  bpm: 116,
  bars: 2,
  tracks: {
    kick: { inst: 'kick', pat: 'X...x...X...x...', layer: 0, vol: 0.8 },
    hat: { inst: 'hat', pat: '..x...x...x...x.', layer: 1, vol: 0.7 },
    clap: { inst: 'clap', pat: '....x.......x...', layer: 1, vol: 0.6 },
    bass: {
      inst: 'bass',
      layer: 2,
      vol: 0.8,
      notes: [
        [0, 'A1', 2],
        [3, 'A2', 1],
        [6, 'A1', 2],
        [10, 'A2', 1],
        [16, 'F1', 2],
        [19, 'F2', 1],
        [22, 'F1', 2],
        [26, 'G1', 2],
        [30, 'G2', 1],
      ],
    },
    pad: {
      inst: 'pad',
      layer: 2,
      vol: 0.45,
      chords: [
        ['A3', 'C4', 'E4', 'G4'],
        ['F3', 'A3', 'C4', 'E4'],
      ],
    },
    lead: {
      inst: 'pluck',
      layer: 3,
      vol: 0.5,
      notes: [
        [0, 'E5', 1],
        [2, 'G5', 1],
        [4, 'A5', 2],
        [8, 'G5', 1],
        [10, 'E5', 2],
        [16, 'C5', 1],
        [18, 'E5', 1],
        [20, 'F5', 2],
        [24, 'E5', 1],
        [26, 'C5', 2],
      ],
    },
  },
};
