// The bar map: which bar of the track's form each bar of the song plays. Song bars count from 1.
import type { Section, Track, Triad } from '../track';

export const MASTER_BPM = 140;
/** A master's song lasts at least so many seconds. */
const MASTER_SEC = 50;

export interface Bars {
  MAP: number[];
  /** Number of song bars. */
  NBP: number;
  /** By song bar: its section and its chord. */
  SEC: Section[];
  CHS: string[];
  /** The first drop bar, the first final bar, the last bar of the build-up and the last of the ending. */
  DROPB: number;
  FINB: number;
  BUILDB: number;
  ENDB: number;
  /** The friend's solo: its first bar, and the first bar after it. */
  SB0: number;
  SB1: number;
}

export function barsOf(track: Track, MAP: number[]): Bars {
  const chords = track.chords.split(' ');
  const sections = MAP.map((bar) => track.form[bar - 1] as Section);
  const DROPB = sections.indexOf('D') + 1;
  const SB0 = DROPB + Math.max(1, Math.min(4, sections.filter((section) => section === 'D').length - 2));
  return {
    MAP,
    NBP: MAP.length,
    // There is no bar 0.
    SEC: ['I', ...sections],
    CHS: ['', ...MAP.map((bar) => chords[bar - 1]!)],
    DROPB,
    FINB: sections.indexOf('F') + 1,
    BUILDB: sections.lastIndexOf('B') + 1,
    ENDB: sections.lastIndexOf('E') + 1,
    SB0,
    SB1: SB0 + 2,
  };
}

/** The three notes of a song bar's chord. */
export const voicingAt = ({ voicing }: Track, { CHS }: Bars, bar: number): Triad<string> => voicing[CHS[bar]!]!;

/** Every bar once; a master plays faster, so the drop comes again until the song is long enough. */
export function fullMap({ form }: Track, master: boolean): number[] {
  const map = [...form].map((_, i) => i + 1);
  const drop = map.filter((bar) => form[bar - 1] === 'D');
  if (!master || !drop.length) return map;
  const missing = Math.max(0, Math.ceil((MASTER_SEC * MASTER_BPM) / 240) - map.length);
  map.splice(form.indexOf('F'), 0, ...Array.from({ length: missing }, (_, i) => drop[i % drop.length]!));
  return map;
}

/**
 * A slower song loses whole bars, so that it takes as long as at full speed. Where possible, the bar after a cut has
 * the chord of the first bar that was cut: so the harmony goes on.
 */
export function cutMap(track: Track, full: number[], speed: number): number[] {
  const map = [...full];
  const chords = track.chords.split(' ');
  const chordAt = (i: number) => chords[map[i]! - 1]!;
  const span = (section: Section): [first: number, last: number] => {
    const sections = map.map((bar) => track.form[bar - 1]);
    return [sections.indexOf(section), sections.lastIndexOf(section)];
  };
  const limit = (section: Section, kept: number) => {
    const [first, last] = span(section);
    return first < 0 ? 0 : Math.max(0, last - first + 1 - kept);
  };

  const n = map.length - Math.round(map.length * speed);
  const verse = Math.min(limit('V', 2), n - Math.min(limit('D', 3), Math.ceil(n / 2)));
  const drop = Math.min(limit('D', 3), n - verse);
  const rise = Math.min(limit('P', 1), n - drop - verse);

  const shares: [Section, number][] = [
    ['D', drop],
    ['V', verse],
    ['P', rise],
  ];
  for (const [section, count] of shares) {
    const [first, last] = span(section);
    let seam = { at: -1, cost: Number.POSITIVE_INFINITY };
    for (let at = first + 1; count > 0 && at + count <= last; at++) {
      const cost = (chordAt(at + count) === chordAt(at) ? 0 : 50) + Math.abs(at - (first + last - count) / 2);
      if (cost < seam.cost) seam = { at, cost };
    }
    if (seam.at >= 0) map.splice(seam.at, count);
  }
  return map;
}
