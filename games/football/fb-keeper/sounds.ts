// The game's own sounds: a ball that stays in the gloves, and the keeper's heart before the boss shoots.

import type { Ctx, Recipe } from '../../kit/contract';

const fbkThump: Recipe = (K, t, _, out) => {
  const body = K.gain(0, out);
  K.env(body, t, 0.002, 0.9, 0.2);
  K.sweep(K.osc('sine', 150, t, 0.25, body).frequency, t, 150, 48, 0.16);
  const leather = K.gain(0, out);
  K.env(leather, t, 0.001, 0.5, 0.05);
  K.noise(t, 0.07, K.filter('bandpass', 1300, 1.2, leather));
};

const fbkBeat: Recipe = (K, t, _, out) => {
  [0.7, 0.45].forEach((peak, i) => {
    const at = t + 0.17 * i;
    const beat = K.gain(0, out);
    K.env(beat, at, 0.004, peak, 0.16);
    K.sweep(K.osc('sine', 70, at, 0.2, beat).frequency, at, 70, 42, 0.14);
  });
};

export function defineSounds({ audio }: Ctx): void {
  audio.define('fbkThump', fbkThump);
  audio.define('fbkBeat', fbkBeat);
}
