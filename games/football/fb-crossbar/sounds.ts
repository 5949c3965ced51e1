// The game's own sounds: the ring of the bar, a gust of wind, and the drum roll before the challenge.

import type { Ctx, Recipe } from '../../kit/contract';
import { drumRoll } from '../common/drum';

/** A struck bar's overtones: multiple of the base, peak, decay, length. */
const PARTIALS = [
  [1, 0.42, 1.7, 1.8],
  [2.76, 0.26, 1.2, 1.3],
  [5.4, 0.15, 0.75, 0.85],
  [8.93, 0.08, 0.45, 0.55],
] as const;

const cbDing: Recipe = (K, t, o, out) => {
  const f = 620 * (o.p ?? 1);
  for (const [times, peak, decay, length] of PARTIALS) {
    const gain = K.gain(0, out);
    K.env(gain, t, 0.002, peak, decay);
    K.osc('sine', f * times, t, length, gain);
  }
  const strike = K.gain(0, out);
  K.env(strike, t, 0.001, 0.5, 0.03);
  K.noise(t, 0.05, K.filter('highpass', 3200, 0.7, strike));
};

/** Lifts the wind to what a phone's speaker can give, as measured beside the other sounds. */
const GUST_LEVEL = 2.5;

const cbGust: Recipe = (K, t, _, out) => {
  const swell = K.gain(0, K.gain(GUST_LEVEL, out));
  swell.gain.setValueAtTime(0.0001, t);
  swell.gain.exponentialRampToValueAtTime(0.22, t + 0.5);
  swell.gain.exponentialRampToValueAtTime(0.0001, t + 1.4);
  const band = K.filter('bandpass', 350, 1.4, swell);
  band.frequency.setValueAtTime(300, t);
  band.frequency.exponentialRampToValueAtTime(900, t + 0.7);
  band.frequency.exponentialRampToValueAtTime(380, t + 1.4);
  K.noise(t, 1.5, band);
};

export function defineSounds({ audio }: Ctx): void {
  audio.define('cbDing', cbDing);
  audio.define('cbGust', cbGust);
  audio.define('cbDrum', drumRoll(16, 1.05));
}
