// One song per world, to play under the example game and to measure the sequencer with. Layer 0 is the beat; what the
// child earns comes in on top: claps and hats, then the chords, then the tune.
import type { Song, SongTrack } from '../kit/contract';

type Notes = NonNullable<SongTrack['notes']>;

/** One figure played in every bar on that bar's note. */
const eachBar = (roots: string[], figure: [step: number, len: number, vel: number][]): Notes =>
  roots.flatMap((root, bar) => figure.map(([s, len, vel]): Notes[number] => [bar * 16 + s, root, len, vel]));

/** A tune written bar by bar as "note length"; "-" rests. */
function tune(...bars: string[]): Notes {
  return bars.flatMap((bar, i) => {
    let step = i * 16;
    const notes: Notes = [];
    for (const [, note, len] of bar.matchAll(/(\S+) (\d+)/g)) {
      if (note !== '-') notes.push([step, note!, Number(len)]);
      step += Number(len);
    }
    return notes;
  });
}

/** The stand sings, and claps its answer at the end of each line. */
const football: Song = {
  bpm: 116,
  bars: 8,
  tracks: {
    kick: { inst: 'kick', pat: 'X...X...X...X...' },
    bass: {
      inst: 'bass',
      vol: 0.8,
      notes: eachBar(
        ['C2', 'A1', 'F1', 'G1', 'C2', 'F1', 'G1', 'C2'],
        [
          [0, 3, 1],
          [6, 2, 0.8],
          [8, 3, 1],
          [14, 2, 0.8],
        ],
      ),
    },
    hat: { inst: 'hat', pat: '..X...X...X...X.', layer: 1 },
    clap: {
      inst: 'clap',
      pat: ['....X.......X...', '....X.......X...', '....X.......X...', '....X...X.X.XXX.'],
      layer: 1,
      vol: 1.5,
    },
    stand: {
      inst: 'choir',
      layer: 2,
      vol: 0.7,
      chords: [
        ['C4', 'E4', 'G4'],
        ['A3', 'C4', 'E4'],
        ['A3', 'C4', 'F4'],
        ['B3', 'D4', 'G4'],
        ['C4', 'E4', 'G4'],
        ['A3', 'C4', 'F4'],
        ['B3', 'D4', 'G4'],
        ['C4', 'E4', 'G4'],
      ],
    },
    tune: {
      inst: 'lead',
      layer: 3,
      notes: tune(
        'E5 2 E5 2 G5 4 E5 4 C5 4',
        'C5 2 D5 2 E5 4 A4 8',
        'F5 2 F5 2 A5 4 F5 4 C5 4',
        'D5 2 E5 2 D5 4 G5 8',
        'E5 2 E5 2 G5 4 E5 4 C5 4',
        'F5 2 F5 2 A5 4 F5 8',
        'G5 2 F5 2 E5 2 D5 2 B4 4 D5 4',
        'C5 4 E5 4 C5 8',
      ),
    },
    roll: { inst: 'snare', pat: 'xxxxxxxxXXXXXXXX', layer: 9, vol: 0.6 },
  },
};

/** A swinging evening number: the tune leans on the off-beats, plucked strings answer it. */
const rivodezod: Song = {
  bpm: 104,
  swing: 0.1,
  bars: 8,
  tracks: {
    kick: { inst: 'kick', pat: 'X.....X.X.......' },
    snare: { inst: 'snare', pat: '....X.......X..x', vol: 0.7 },
    bass: {
      inst: 'bass',
      vol: 0.8,
      notes: eachBar(
        ['D2', 'Bb1', 'F2', 'C2', 'D2', 'Bb1', 'C2', 'F2'],
        [
          [0, 5, 1],
          [6, 2, 0.8],
          [8, 4, 1],
          [12, 2, 0.7],
        ],
      ),
    },
    hat: { inst: 'hat', pat: 'x.X.x.X.x.X.x.Xx', layer: 1 },
    strings: {
      inst: 'pluck',
      layer: 1,
      vol: 1.6,
      notes: eachBar(
        ['A4', 'F4', 'A4', 'G4', 'A4', 'F4', 'G4', 'A4'],
        [
          [2, 1, 0.7],
          [10, 1, 0.9],
          [13, 1, 0.6],
        ],
      ),
    },
    pad: {
      inst: 'pad',
      layer: 2,
      vol: 0.6,
      chords: [
        ['D4', 'F4', 'A4'],
        ['D4', 'F4', 'Bb4'],
        ['C4', 'F4', 'A4'],
        ['C4', 'E4', 'G4'],
        ['D4', 'F4', 'A4'],
        ['D4', 'F4', 'Bb4'],
        ['C4', 'E4', 'G4'],
        ['C4', 'F4', 'A4'],
      ],
    },
    tune: {
      inst: 'lead',
      layer: 3,
      notes: tune(
        'A4 3 A4 3 C5 2 D5 8',
        'D5 3 C5 3 D5 2 F5 8',
        'F5 3 E5 3 C5 2 A4 8',
        'G4 3 A4 3 C5 2 G4 4 - 4',
        'A4 3 A4 3 C5 2 D5 8',
        'D5 3 C5 3 D5 2 F5 8',
        'G5 3 F5 3 E5 2 C5 4 E5 4',
        'F5 12 - 4',
      ),
    },
    glint: { inst: 'bell', layer: 3, notes: tune('- 16', '- 12 F6 4', '- 16', '- 12 E6 4') },
  },
};

export const SONGS = { football, rivodezod };
