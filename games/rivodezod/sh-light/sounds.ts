// The game's own two sounds: a fountain going off, and a lamp that is taken in hand.
import type { Recipe } from '../../kit/contract';
import { struck } from '../common/sound';

const CRACKLES = [0.12, 0.19, 0.27, 0.33, 0.41, 0.5];

export const SOUNDS: Record<string, Recipe> = {
  'shl-pyro'(kit, t, _o, out) {
    const burst = kit.filter('bandpass', 3200, 0.8, struck(kit, out, t, 0.004, 0.55, 0.5));
    kit.sweep(burst.frequency, t, 3200, 700, 0.5);
    kit.noise(t, 0.6, burst);
    const thump = kit.osc('sine', 110, t, 0.3, struck(kit, out, t, 0.002, 0.6, 0.25));
    kit.sweep(thump.frequency, t, 110, 40, 0.22);
    for (const [i, delay] of CRACKLES.entries()) {
      const crackle = struck(kit, out, t + delay, 0.001, 0.18 - 0.02 * i, 0.025);
      kit.noise(t + delay, 0.04, kit.filter('highpass', 5000 + 400 * i, 0.7, crackle));
    }
  },
  'shl-lamp'(kit, t, _o, out) {
    kit.osc('square', 95, t, 0.07, kit.filter('lowpass', 900, 1, struck(kit, out, t, 0.001, 0.22, 0.06)));
    kit.noise(t, 0.03, kit.filter('highpass', 4000, 0.7, struck(kit, out, t, 0.001, 0.12, 0.03)));
    const motor = struck(kit, out, t + 0.02, 0.05, 0.05, 0.25);
    kit.osc('sawtooth', 220, t + 0.02, 0.32, kit.filter('lowpass', 1200, 1, motor));
  },
};
