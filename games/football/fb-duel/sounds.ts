// The game's own sounds: a cannon being charged, and the ball's dull thud.

import type { Ctx, Recipe } from '../../kit/contract';

const duCharge: Recipe = (K, t, _, out) => {
  const swell = K.gain(0, out);
  K.env(swell, t, 0.8, 0.22, 0.15);
  const band = K.filter('bandpass', 300, 3, swell);
  K.sweep(band.frequency, t, 300, 3200, 0.85);
  K.noise(t, 0.95, band);
  const { frequency } = K.osc('sawtooth', 90, t, 0.9, K.gain(0.06, swell));
  K.sweep(frequency, t, 90, 520, 0.85);
};

const duThud: Recipe = (K, t, _, out) => {
  const blow = K.gain(0, out);
  K.env(blow, t, 0.002, 0.5, 0.12);
  const { frequency } = K.osc('sine', 150, t, 0.14, blow);
  K.sweep(frequency, t, 150, 60, 0.12);
};

export function defineSounds({ audio }: Ctx): void {
  audio.define('duCharge', duCharge);
  audio.define('duThud', duThud);
}
