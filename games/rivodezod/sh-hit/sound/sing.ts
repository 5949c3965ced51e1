// The performer sings every note that the child hits.
import type { Grade } from '../../../kit/contract';
import { voicingAt } from '../chart/bars';
import type { Note } from '../chart/build';
import type { Band } from './arrangement';
import { pump } from './chords';
import { snap } from './drums';
import { type Vowel, vox } from './leads';
import { type Mixer, nowOf, vo } from './mixer';

const VWS: Vowel[] = ['a', 'o', 'a', 'e'];
const LEVEL: Record<Grade, number> = { perfect: 1, great: 0.9, good: 0.75 };
/** Sixteenths of a sung tap. */
const SYLLABLE = 1.8;

/**
 * An early hit is sung on its beat, a late one at once. `due` is that beat on the audio clock, `index` the note's place
 * in the chart. Returns the gain that cuts the note short.
 */
export function youNote({ m, track, chart }: Band, note: Note, index: number, grade: Grade, due: number) {
  const t = Math.max(nowOf(m) + 0.004, due);
  const dur = m.STEP * { hold: 4 * note.len, swipe: 4, tap: SYLLABLE }[note.type];
  const d = vo(m, 'you', t, dur + 0.12);
  if (!d) return null;
  snap(m, t, grade === 'perfect' ? 0.9 : 0.5, d);
  if (note.p) return vox(m, t, m.kit.hz(note.p), dur, LEVEL[grade], note.solo ? 'e' : VWS[index % 4]!, d);
  pump(m, t, voicingAt(track, chart, note.bar).map(m.kit.hz), 1, 1.3, d, 4200);
  return null;
}

/** A hold was let go early. */
export function breakOff(voice: GainNode): void {
  voice.gain.setTargetAtTime(0, voice.context.currentTime, 0.03);
}

export function demoNote(m: Mixer, f: number): void {
  const t = nowOf(m) + 0.01;
  const d = vo(m, 'you', t, SYLLABLE * m.STEP + 0.12);
  if (d) vox(m, t, f, SYLLABLE * m.STEP, 0.7, 'a', d);
}
