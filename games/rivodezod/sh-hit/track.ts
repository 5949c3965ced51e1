// What a track is: pure data from which a round's chart and its whole arrangement are derived.

/** Intro, verse, rise, build-up, drop, final, ending. */
export type Section = 'I' | 'V' | 'P' | 'B' | 'D' | 'F' | 'E';
export type Drum = 'kick' | 'clap' | 'hat' | 'ohat' | 'snare';
type BySection<T> = Partial<Record<Section, T>>;

/** Bar of the form from 1, sixteenth of the bar, lane, a pitch name or a swipe (">" or "<"), sixteenths held. */
export type ChartEntry = [bar: number, step: number, lane: number, note: string, hold?: number];
/** Sixteenth of the bar, length in sixteenths, and 1 for the root an octave higher. */
export type BassNote = [step: number, length: number, octave?: number];

export type Triad<T> = [low: T, middle: T, high: T];

export interface Track {
  /** Key of the track's record. */
  id: string;
  name: string;
  genre: string;
  bpm: number;
  /** One section letter a bar. */
  form: string;
  /** One chord name a bar, with blanks between them. */
  chords: string;
  /** Chord → its three notes from low to high, and its bass note. */
  voicing: Record<string, Triad<string>>;
  root: Record<string, string>;
  /** Drum → section, or "b" and a bar of the form → 16 steps: X accented, x plain, r a roll. */
  pat: Partial<Record<Drum, Record<string, string>>>;
  bass: BySection<BassNote[]>;
  /** Hz at which the pad and the stabs are filtered. */
  cut: BySection<number>;
  /** Steps on which short chords strike. */
  stab?: BySection<number[]>;
  ins: {
    chords: string;
    arp: string | null;
    choir: string | null;
    /** Short sung syllables in the drop and the final. */
    chop: boolean;
    lead: string;
    bass: string;
    hats: string;
  };
  /** The melody, which is also what the child plays. */
  chart: ChartEntry[];
}

declare global {
  var G3_GAME_DATA: { 'sh-hit'?: { v: number; tracks: Track[] } } | undefined;
}

/** Sixteenths a bar. */
export const STEPS = 16;

export const WAVE_OF: Record<Section, number> = { I: 0, V: 0, P: 1, B: 1, D: 2, F: 3, E: 3 };

/** The pitch name so many octaves higher. */
export const up = (pitch: string, octaves: number): string =>
  pitch.replace(/-?\d+$/, (octave) => String(Number(octave) + octaves));
