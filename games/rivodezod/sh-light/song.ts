// The piece's music for the engine's sequencer, in four layers: every show level brings in another.
import type { Song, SongTrack } from '../../kit/contract';
import { isCut, type Piece } from './piece';

const STEPS = 16;
/** Bars by their number in the chart, also after a cut: the melody's first, the build-up, the fill, the last chord. */
const [HOOK, BUILD, FILL, FINAL] = [6, 19, 26, 27];
const REST = '.'.repeat(STEPS);

const PITCH: Record<string, number> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };
const SHIFT: Record<string, number> = { '#': 1, b: -1 };

/** "F#m", "Bb"; anything unreadable is C major. */
function chord(symbol = ''): { pitch: number; minor: boolean } {
  const [, letter = 'C', sign = '', minor] = /^([A-G])([#b]?)(m?)$/.exec(symbol) ?? [];
  return { pitch: (PITCH[letter]! + (SHIFT[sign] ?? 0) + 12) % 12, minor: !!minor };
}

/** The lowest note that a part's root may be; it lies within the octave from there. */
const LOWEST = { bass: 36, pad: 55, arp: 60, hook: 69 };

/** Root, third, fifth and octave. */
function tones(symbol: string | undefined, lowest: number): number[] {
  const { pitch, minor } = chord(symbol);
  const root = lowest + ((pitch - (lowest % 12) + 12) % 12);
  return [root, root + (minor ? 3 : 4), root + 7, root + 12];
}

type Notes = NonNullable<SongTrack['notes']>;

export function songOf({ chart, style, master, BPM, CUT }: Piece): Song {
  const bars = Array.from({ length: FINAL + 1 }, (_, bar) => bar).filter((bar) => !isCut(CUT, 4 * bar));
  const cycled = <T>(list: T[], k: number) => list[k % list.length]!;
  // The song ends on its first chord.
  const voiced = (bar: number, lowest: number) => tones(cycled(chart.prog, bar === FINAL ? 0 : bar), lowest);
  const triad = (bar: number) => voiced(bar, LOWEST.pad).slice(0, 3);

  /** A drum: its usual bar, and the bars that differ. */
  const drum = (usual = REST, special: (bar: number) => string | undefined = () => undefined) =>
    bars.map((bar) => special(bar) ?? (bar === FINAL ? REST : usual));
  const only = (patterns: Record<number, string>) => (bar: number) => patterns[bar];
  /** A part from its notes in each bar. */
  const part = (notesOf: (bar: number) => Notes): Notes =>
    bars.flatMap((bar, i) => notesOf(bar).map(([step, ...rest]): Notes[number] => [STEPS * i + step, ...rest]));

  const { bass = [], walk, arp = [], arpDeg = [0], hookR } = style;
  const bassOf = (bar: number): Notes => {
    const notes = voiced(bar, LOWEST.bass);
    if (bar === FINAL) return [[0, notes[0]!, STEPS, 1]];
    return bass.map(([step, len, up], k) => [step, notes[walk ? cycled(walk, k) : up ? 3 : 0]!, len, up ? 0.7 : 1]);
  };
  const arpOf = (bar: number): Notes => {
    if (bar === FINAL) return [];
    const notes = voiced(bar, LOWEST.arp);
    return arp.map((step, k) => [step, notes[cycled(arpDeg, k)]!, arp.length > 8 ? 1 : 2, k % 2 ? 0.6 : 0.9]);
  };
  const hookOf = (bar: number): Notes => {
    if (bar < HOOK || bar === FINAL) return [];
    if (chart.hook) return cycled(chart.hook, bar).map((note) => [...note, 1]);
    const notes = voiced(bar, LOWEST.hook);
    return hookR ? cycled(hookR, bar).map(([step, len, degree]) => [step, notes[degree]!, len, 1]) : [];
  };

  const kick = drum(
    style.kick ?? 'X...x...X...x...',
    only({ [BUILD]: 'X...X...X.X.XXXX', [FINAL]: 'X...............' }),
  );
  const hat = drum(style.hat, (bar) => (bar > BUILD && bar < FINAL ? style.hatHot : undefined));
  const snare = drum(REST, only({ [BUILD]: '........x.x.xxxx', [FILL]: '............xxxx' }));
  const clap = drum(style.clap, only({ [BUILD]: '....X...X.X.XXXX' }));
  const pad = bars.map((bar) => (bar === FINAL ? voiced(bar, LOWEST.pad) : triad(bar)));
  const tracks: Song['tracks'] = {
    kick: { inst: 'kick', layer: 0, vol: 1, pat: kick },
    hat: { inst: 'hat', layer: 0, vol: 0.8, pat: hat },
    snare: { inst: 'snare', layer: 0, vol: 0.8, pat: snare },
    bass: { inst: 'bass', layer: 0, vol: 0.75, notes: part(bassOf) },
    clap: { inst: 'clap', layer: 1, vol: 0.9, pat: clap },
    pad: { inst: 'pad', layer: 1, vol: 0.85, chords: pad },
    ohat: { inst: 'ohat', layer: 2, vol: 0.7, pat: drum(style.ohat) },
    pluck: { inst: 'pluck', layer: 2, vol: 0.75, notes: part(arpOf) },
    lead: { inst: 'lead', layer: 3, vol: 0.75, notes: part(hookOf) },
    choir: { inst: 'choir', layer: 3, vol: 0.7, chords: bars.map(triad) },
  };
  if (master) tracks.perc = { inst: 'snare', layer: 0, vol: 0.4, pat: drum(style.perc) };
  return { bpm: BPM, swing: style.swing ?? 0, bars: bars.length, lengthSteps: STEPS * bars.length, tracks };
}
