// The drum roll before a round's last shot.
import type { Recipe } from '../../kit/contract';

/** Lifts the drum to what a phone's speaker can give, as measured beside the other sounds. */
const LEVEL = 4;

/** So many hits within `roll` seconds, faster and faster, and then a boom. */
export const drumRoll =
  (hits: number, roll: number): Recipe =>
  (K, t, _, out) => {
    const skin = K.gain(LEVEL, out);
    const beat = (at: number, peak: number) => {
      const hit = K.gain(0, skin);
      K.env(hit, at, 0.002, peak, 0.08);
      K.noise(at, 0.1, K.filter('bandpass', 260, 1.2, hit));
    };
    for (let i = 0; i < hits; i++) beat(t + roll * (1 - (1 - i / hits) ** 1.6), 0.18 + (0.25 * i) / hits);
    const last = t + roll + 0.05;
    // Small speakers can't play the boom itself: they play the stick on the skin.
    beat(last, 0.9);
    const boom = K.gain(0, out);
    K.env(boom, last, 0.003, 0.7, 0.4);
    const { frequency } = K.osc('sine', 90, last, 0.5, boom);
    K.sweep(frequency, last, 90, 45, 0.4);
  };
