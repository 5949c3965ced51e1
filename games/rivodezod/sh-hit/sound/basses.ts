// The five basses; a track names its own.

import { struck } from '../../common/sound';
import type { Mixer } from './mixer';
import { closing, held, shaper, stack } from './shapes';

type Bass = (m: Mixer, t: number, f: number, dur: number, d: AudioNode) => void;

const bass: Bass = (m, t, f, dur, d) => {
  const { kit } = m;
  const shape = { attack: 0.006, peak: 0.62, settle: 0.5, early: 0.05, shortest: 0.03, release: 0.05 };
  const note = held(m, d, t, dur, 1, shape);
  kit.sweep(kit.osc('sine', 2 * f, t, dur + 0.1, shaper(m.soft, note)).frequency, t, 2 * f, f, 0.035);
  kit.osc('sawtooth', f, t, dur + 0.1, kit.gain(0.32, closing(m, note, t, 1700, 320, 0.22, 2.5)));
};

const pickBass: Bass = (m, t, f, dur, d) => {
  const note = struck(m.kit, d, t, 0.003, 1.4, Math.max(0.12, dur));
  m.kit.osc('sawtooth', f, t, dur + 0.1, closing(m, note, t, 1300, 450, Math.max(0.1, 0.8 * dur), 1.5));
  m.kit.osc('sine', f, t, dur + 0.1, m.kit.gain(0.5, note));
};

const houseBass: Bass = (m, t, f, dur, d) => {
  const tone = closing(m, struck(m.kit, d, t, 0.003, 1.1, Math.max(0.1, dur)), t, 1500, 500, 0.12, 4);
  m.kit.osc('sawtooth', f, t, dur + 0.1, tone);
  stack(m, 'square', f, t, dur + 0.1, m.kit.gain(0.5, tone), [9]);
  m.kit.osc('sine', f, t, dur + 0.1, m.kit.gain(0.6, tone));
};

const subBass: Bass = (m, t, f, dur, d) => {
  const note = struck(m.kit, d, t, 0.004, 1.2, Math.max(0.15, 0.9 * dur));
  m.kit.osc('sine', 2 * f, t, dur + 0.1, shaper(m.soft, note));
  m.kit.osc('triangle', 2 * f, t, dur + 0.1, m.kit.gain(0.25, note));
};

const funkBass: Bass = (m, t, f, dur, d) => {
  const tone = closing(m, struck(m.kit, d, t, 0.003, 1.05, Math.max(0.1, dur)), t, 2200, 380, 0.14, 6);
  m.kit.osc('sawtooth', f, t, dur + 0.1, tone);
  m.kit.osc('sine', f, t, dur + 0.1, m.kit.gain(0.7, tone));
};

const BASSES: Record<string, Bass> = { pick: pickBass, house: houseBass, sub: subBass, funk: funkBass };

/** These die away at once: lifted by so much, they come in nearly as strong as the held bass. */
const PLUCKED = 1.8;

export function bassIns(m: Mixer, kind: string, t: number, f: number, dur: number, d: AudioNode): void {
  const plucked = BASSES[kind];
  if (plucked) plucked(m, t, f, dur, m.kit.gain(PLUCKED, d));
  else bass(m, t, f, dur, d);
}
