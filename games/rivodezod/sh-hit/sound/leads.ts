// What carries the tune: the five lead instruments, the performer's voice and the hall's.

import { struck } from '../../common/sound';
import type { Mixer } from './mixer';
import { held, scoop, shaper, stack, vibrato } from './shapes';

type Lead = (m: Mixer, t: number, f: number, dur: number, d: AudioNode) => void;

/** Longer notes get a vibrato. */
const LONG = 0.3;

const lead: Lead = (m, t, f, dur, d) => {
  const tone = m.kit.filter('lowpass', 1400, 1.4, d);
  tone.frequency.setValueAtTime(1400, t);
  tone.frequency.linearRampToValueAtTime(4500, t + 0.03);
  tone.frequency.exponentialRampToValueAtTime(2300, t + dur + 0.05);
  const shape = { attack: 0.012, peak: 0.11, settle: 0.09, early: 0.03, shortest: 0.03, release: 0.14 };
  const note = held(m, tone, t, dur, 1, shape);
  stack(m, 'sawtooth', f, t, dur + 0.16, note, m.rich() ? [-24, -10, 0, 10, 24] : [-16, 16]);
  m.kit.osc('square', f / 2, t, dur + 0.16, m.kit.gain(0.35, note));
};

const squareLead: Lead = (m, t, f, dur, d) => {
  const shape = { attack: 0.008, peak: 0.075, settle: 0.06, early: 0.03, shortest: 0.03, release: 0.12 };
  const note = held(m, m.kit.filter('lowpass', 2600, 1, d), t, dur, 1, shape);
  const oscs = stack(m, 'square', f, t, dur + 0.15, note, [-8, 8]);
  if (dur > LONG) vibrato(m, oscs, t + 0.12, dur, 5.8, 14);
};

const guitarLead: Lead = (m, t, f, dur, d) => {
  const { kit } = m;
  const cabinet = kit.filter('lowpass', 3000, 1.2, kit.filter('highpass', 220, 0.7, d));
  const shape = { attack: 0.01, peak: 0.1, settle: 0.085, early: 0.04, shortest: 0.03, release: 0.18 };
  const amp = kit.gain(2.6, shaper(m.hard, held(m, cabinet, t, dur, 1, shape)));
  const string = kit.osc('sawtooth', f, t, dur + 0.22, amp);
  scoop(string, t, 0.05);
  const oscs = [string, ...stack(m, 'square', f, t, dur + 0.22, kit.gain(0.4, amp), [9])];
  if (dur > LONG) vibrato(m, oscs, t + 0.15, dur, 5.5, 18);
};

const flute: Lead = (m, t, f, dur, d) => {
  const { kit } = m;
  const shape = { attack: 0.04, peak: 0.12, settle: 0.1, early: 0.04, shortest: 0.05, release: 0.12 };
  const note = held(m, d, t, dur, 1, shape);
  const oscs = [kit.osc('sine', f, t, dur + 0.15, note), kit.osc('triangle', f, t, dur + 0.15, kit.gain(0.3, note))];
  kit.noise(t, 0.16, kit.filter('bandpass', 2 * f, 2, struck(m.kit, d, t, 0.02, 0.05, 0.12)));
  if (dur > LONG) vibrato(m, oscs, t + 0.15, dur, 5, 12);
};

const brassLead: Lead = ({ kit }, t, f, dur, d) => {
  kit.brass(f, t, dur, 0.11, d);
  kit.brass(2 * f, t, dur, 0.032, d);
};

const LEADS: Record<string, Lead> = { square: squareLead, guitar: guitarLead, flute, brass: brassLead };

export const leadIns = (kind: string): Lead => LEADS[kind] ?? lead;

// ── Voices ──────────────────────────────────────────────────────────────────

/** The three formants of each vowel, in Hz. */
const VOW = { a: [800, 1250, 2800], o: [480, 880, 2600], e: [560, 1850, 2650] } as const;
export type Vowel = keyof typeof VOW;

/** One sung syllable. Returns a gain through which it can be cut short. */
export function vox(m: Mixer, t: number, f: number, dur: number, v: number, vowel: Vowel, d: AudioNode): GainNode {
  const { kit } = m;
  const mouth = kit.gain(1, d);
  const shape = { attack: 0.014, peak: 0.42, settle: 0.34, early: 0.04, shortest: 0.04, release: 0.12 };
  const note = held(m, mouth, t, dur, v, shape);
  const [first, second, third] = VOW[vowel];
  const throat = kit.gain(1, kit.filter('lowpass', 1500, 0.7, kit.gain(0.3, note)));
  throat.connect(kit.filter('bandpass', first, 1.8, note));
  throat.connect(kit.filter('bandpass', second, 2.6, kit.gain(0.6, note)));
  throat.connect(kit.filter('bandpass', third, 3.5, kit.gain(0.3, note)));
  const cords = stack(m, 'sawtooth', f, t, dur + 0.16, throat, m.rich() ? [-9, 9] : [0]);
  for (const cord of cords) scoop(cord, t, 0.045);
  if (dur > 0.35) vibrato(m, cords, t + 0.12, dur, 5.6, 14);
  kit.noise(t, 0.07, kit.filter('highpass', 4500, 0.7, struck(m.kit, note, t, 0.003, 0.25, 0.05)));
  return mouth;
}

/** Many people on one note: a little apart in pitch and time, the grown-ups an octave lower. */
export function crowd(m: Mixer, t: number, f: number, dur: number, v: number, d: AudioNode): void {
  const { kit } = m;
  const note = held(m, d, t, dur, v, {
    attack: 0.07,
    peak: 0.9,
    settle: 0.8,
    early: 0.04,
    shortest: 0.08,
    release: 0.3,
  });
  const throats = kit.gain(1, kit.filter('bandpass', 520, 3, note));
  throats.connect(kit.filter('bandpass', 950, 4, kit.gain(0.6, note)));
  for (const [i, cents] of (m.rich() ? [-28, -12, 0, 13, 29] : [-20, 0, 20]).entries()) {
    stack(m, 'sawtooth', cents ? f : f / 2, t + 0.007 * i, dur + 0.35, throats, [cents]);
  }
}
