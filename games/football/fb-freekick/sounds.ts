// The game's own sounds: the crowd drawing breath as the ball flies, and the drum roll before the final.

import type { Ctx, Recipe } from '../../kit/contract';
import { drumRoll } from '../common/drum';

/** Lifts the narrow bands of noise to the level of the engine's sounds. */
const SWELL_LEVEL = 2.5;
/** Each band: the frequencies it rises between, its narrowness and its share. */
const BANDS = [
  [420, 880, 2.2, 1],
  [600, 1100, 5, 0.5],
] as const;

const fkSwell: Recipe = (K, t, _, out) => {
  const stage = K.gain(0, K.gain(SWELL_LEVEL, out));
  stage.gain.setValueAtTime(0.0001, t);
  stage.gain.exponentialRampToValueAtTime(0.32, t + 0.9);
  stage.gain.exponentialRampToValueAtTime(0.0001, t + 1.5);
  for (const [from, to, q, share] of BANDS) {
    const band = K.filter('bandpass', from, q, K.gain(share, stage));
    K.sweep(band.frequency, t, from, to, 1.1);
    K.noise(t, 1.6, band);
  }
};

const fkDrum: Recipe = (K, t, o, out) => {
  drumRoll(18, 1.15)(K, t, o, out);
  const cymbal = K.gain(0, out);
  K.env(cymbal, t + 1.2, 0.005, 0.3, 0.9);
  K.noise(t + 1.2, 1, K.filter('highpass', 5000, 0.7, cymbal));
};

export function defineSounds({ audio }: Pick<Ctx, 'audio'>): void {
  audio.define('fkSwell', fkSwell);
  audio.define('fkDrum', fkDrum);
}
