// The six tracks of «Хит». Their order and their number decide which one a seed picks. A seventh may still be added at
// the end: nearly every record on children's phones names its track, and doesn't need the seed for it.
import * as melody from './melodies';
import type { BassNote, Track, Triad } from './track';

/** A key may name several sections: "VP" stands for the verse and the rise. */
const by = <T>(table: Record<string, T>): Record<string, T> =>
  Object.fromEntries(
    Object.entries(table).flatMap(([key, value]) => (key[0] === 'b' ? [key] : [...key]).map((one) => [one, value])),
  );

const chords = (table: Record<string, string>) =>
  Object.fromEntries(Object.entries(table).map(([name, notes]) => [name, notes.split(' ') as Triad<string>]));

const cut = (I: number, V: number, P: number, B: number, D: number, F: number) => ({ I, V, P, B, D, F });

/** A bass line of words "step:length"; a "^" lifts the note an octave. */
const line = (text: string): BassNote[] =>
  text.split(' ').map((word) => {
    const [step, length] = word.replace('^', '').split(':').map(Number) as [number, number];
    return word.endsWith('^') ? [step, length, 1] : [step, length];
  });

const ONE = 'X...............';
const FOUR = 'X...X...X...X...';
const BACKBEAT = '....X.......X...';
const OFFBEAT = '..x...x...x...x.';
const OFFBEAT_LOUD = '..X...X...X...X.';
const EIGHTHS = 'x.x.x.x.x.x.x.x.';
const SIXTEENTHS = 'xxxxxxxxxxxxxxxx';
const ROLL = 'x.x.x.x.xxxx....';
const FILL = '............x.xx';
const HELD = { B: line('0:8'), E: line('0:16') };

const tracks: Track[] = [
  {
    id: 'neon',
    name: 'Неон',
    genre: 'synthpop',
    bpm: 104,
    form: 'IIVVVVVVPPPBDDDDDDDDFFFE',
    chords: 'Am F C G Am F C G Am F C G Am F C G Am F C G Am F G Am',
    voicing: chords({ Am: 'A3 C4 E4', F: 'F3 A3 C4', C: 'G3 C4 E4', G: 'G3 B3 D4' }),
    root: { Am: 'A2', F: 'F2', C: 'C3', G: 'G2' },
    pat: {
      kick: by({ IPDF: FOUR, V: 'X.....x...X.....', b8: 'X.....x...X...x.', BE: ONE }),
      clap: by({ VPD: BACKBEAT, F: '....X.......X..x' }),
      hat: { I: OFFBEAT, V: EIGHTHS, P: 'x.xxx.x.x.xxx.x.', D: 'x.xxX.xxx.xxX.xx', F: 'xxxXxxxXxxxXxxxX' },
      ohat: by({ VP: OFFBEAT, DF: OFFBEAT_LOUD }),
      snare: { b11: FILL, B: ROLL },
    },
    bass: by({ VP: line('0:6 6:4 10:6'), DF: line('0:3 3:3 6:4 10:2^ 12:4'), ...HELD }),
    cut: cut(900, 1700, 2300, 2600, 3300, 3800),
    ins: { chords: 'pump', arp: 'pluck', choir: 'choir', chop: true, lead: 'saw', bass: '808', hats: 'core' },
    chart: melody.neon,
  },
  {
    id: 'kvartal',
    name: 'Квартал',
    genre: 'hiphop',
    bpm: 90,
    form: 'IIVVVVVPPBDDDDDDFFFE',
    chords: 'Dm Bb Gm A Dm Bb Gm A Dm A Dm Bb Gm A Dm Bb Dm Bb A Dm',
    voicing: chords({ Dm: 'D3 F3 A3', Bb: 'D3 F3 Bb3', Gm: 'D3 G3 Bb3', A: 'C#3 E3 A3' }),
    root: { Dm: 'D2', Bb: 'Bb1', Gm: 'G1', A: 'A1' },
    pat: {
      kick: by({
        I: 'X.......X.......',
        V: 'X......x..X.....',
        P: 'X......x..X..x..',
        D: 'X..x...x..X..x..',
        F: 'X..x...x..X..x.x',
        BE: ONE,
      }),
      clap: by({ VPDF: BACKBEAT }),
      hat: { I: EIGHTHS, V: 'x.x.x.x.x.x.xrx.', P: 'x.xrx.x.x.xrx.xr', D: 'xxxrxxxrxxxrxrrr', F: 'xrxrxrxrxrxrxrxr' },
      ohat: by({ VP: '......x.......x.', DF: '......X.......X.' }),
      snare: { B: ROLL },
    },
    bass: by({ V: line('0:10 10:6'), P: line('0:6 6:4 10:6'), DF: line('0:7 7:3 10:6'), ...HELD }),
    cut: cut(1200, 1800, 2200, 2400, 2800, 3200),
    ins: { chords: 'keys', arp: 'bell', choir: null, chop: true, lead: 'square', bass: '808', hats: 'trap' },
    chart: melody.kvartal,
  },
  {
    id: 'drive',
    name: 'Драйв',
    genre: 'rock',
    bpm: 100,
    form: 'IIVVVVVVPPPBDDDDDDDFFFE',
    chords: 'Em C Em C G D Em C Am C D D Em C G D Em C D Em C D Em',
    voicing: chords({ Em: 'E3 B3 E4', C: 'C3 G3 C4', G: 'G2 D3 G3', D: 'D3 A3 D4', Am: 'A2 E3 A3' }),
    root: { Em: 'E2', C: 'C2', G: 'G1', D: 'D2', Am: 'A1' },
    pat: {
      kick: {
        I: 'X.......X.......',
        V: 'X.....x.X.......',
        P: 'X.....x.X.x.....',
        B: 'X.x.X.x.X.x.....',
        D: 'X.x...x.X.x...x.',
        F: 'X.x.X.x.X.x.X.x.',
        E: ONE,
      },
      snare: by({ VPD: BACKBEAT, B: ROLL, F: '....X.......X.xx' }),
      hat: by({ IVP: EIGHTHS, DF: 'X.x.X.x.X.x.X.x.' }),
      ohat: by({ DF: EIGHTHS }),
    },
    bass: by({
      VP: line('0:2 2:2 4:2 6:2 8:2 10:2 12:2 14:2'),
      B: line('0:2 2:2 4:2 6:2 8:2 10:2'),
      DF: line('0:2 2:2 4:2 6:2^ 8:2 10:2 12:2 14:2^'),
      E: HELD.E,
    }),
    cut: cut(1400, 1400, 2600, 2800, 3200, 3400),
    ins: { chords: 'guitar', arp: null, choir: 'choir', chop: false, lead: 'guitar', bass: 'pick', hats: 'core' },
    chart: melody.drive,
  },
  {
    id: 'pulse',
    name: 'Пульс',
    genre: 'electro',
    bpm: 112,
    form: 'IIVVVVVVVPPPPBDDDDDDDDFFFE',
    chords: 'Fm Db Ab Eb Fm Db Ab Eb Fm Db Eb Fm Db Eb Fm Db Ab Eb Fm Db Ab Eb Fm Db Eb Fm',
    voicing: chords({ Fm: 'F3 Ab3 C4', Db: 'F3 Ab3 Db4', Ab: 'Eb3 Ab3 C4', Eb: 'Eb3 G3 Bb3' }),
    root: { Fm: 'F2', Db: 'Db2', Ab: 'Ab1', Eb: 'Eb2' },
    pat: {
      kick: by({ IVPDF: FOUR, B: 'X...X...X.......', E: ONE }),
      clap: by({ VPD: BACKBEAT, F: '....X.......X..x' }),
      hat: by({ I: OFFBEAT, V: EIGHTHS, PF: SIXTEENTHS, D: 'x.xxx.xxx.xxx.xx' }),
      ohat: by({ VPDF: OFFBEAT_LOUD }),
      snare: { b13: FILL, B: ROLL },
    },
    bass: by({ VP: line('2:2 6:2 10:2 14:2'), DF: line('0:1 2:2 6:2 8:1 10:2 14:2'), ...HELD }),
    cut: cut(1000, 1800, 2600, 3000, 3600, 4000),
    stab: by({ V: [3, 6, 10, 14], PD: [2, 6, 10, 14], F: [0, 3, 6, 10, 14] }),
    ins: { chords: 'stab', arp: 'pluck', choir: null, chop: true, lead: 'square', bass: 'house', hats: 'core' },
    chart: melody.pulse,
  },
  {
    id: 'wave',
    name: 'Волна',
    genre: 'tropical',
    bpm: 98,
    form: 'IIVVVVVPPPBDDDDDDDFFFE',
    chords: 'C G Am F C G Am F G Am G C G Am F C G F C F G C',
    voicing: chords({ C: 'C4 E4 G4', G: 'B3 D4 G4', Am: 'A3 C4 E4', F: 'A3 C4 F4' }),
    root: { C: 'C2', G: 'G1', Am: 'A1', F: 'F1' },
    pat: {
      kick: by({ IVPDF: 'X...x...x...x...', B: 'X...x...x.......', E: ONE }),
      clap: by({ VP: '....x.......x...', D: BACKBEAT, F: '....X.......X..x' }),
      hat: by({ I: OFFBEAT, VPD: 'x.xXx.xXx.xXx.xX', F: 'xxxXxxxXxxxXxxxX' }),
      ohat: by({ DF: OFFBEAT }),
      snare: { B: ROLL },
    },
    bass: by({ VPDF: line('0:3 3:3 6:2 8:3 11:3 14:2'), ...HELD }),
    cut: cut(1600, 2200, 2600, 2800, 3200, 3400),
    stab: by({ VP: [2, 6, 10, 14], DF: [0, 2, 6, 10, 14] }),
    ins: { chords: 'marimba', arp: null, choir: null, chop: true, lead: 'flute', bass: 'sub', hats: 'shaker' },
    chart: melody.wave,
  },
  {
    id: 'salute',
    name: 'Салют',
    genre: 'dancepop',
    bpm: 106,
    form: 'IIVVVVVVPPPBDDDDDDDDFFFE',
    chords: 'G D Em C G D Em C Am C D D G D Em C G D Em C G C D G',
    voicing: chords({ G: 'B3 D4 G4', D: 'A3 D4 F#4', Em: 'B3 E4 G4', C: 'C4 E4 G4', Am: 'A3 C4 E4' }),
    root: { G: 'G1', D: 'D2', Em: 'E2', C: 'C2', Am: 'A1' },
    pat: {
      kick: by({ IVPDF: FOUR, BE: ONE }),
      clap: by({ VPD: BACKBEAT, F: '....X.......X.xx' }),
      hat: by({ IV: EIGHTHS, P: 'x.xxx.xxx.xxx.xx', DF: SIXTEENTHS }),
      ohat: by({ VPDF: OFFBEAT_LOUD }),
      snare: { b11: FILL, B: ROLL },
    },
    bass: by({ VPDF: line('0:2 2:2^ 4:2 6:2^ 8:2 10:2^ 12:2 14:2^'), ...HELD }),
    cut: cut(1600, 2400, 2800, 3000, 3600, 3800),
    stab: by({ V: [0, 3, 6, 10, 12], PDF: [0, 3, 6, 8, 11, 14] }),
    ins: { chords: 'piano', arp: 'pluck', choir: 'choir', chop: false, lead: 'brass', bass: 'funk', hats: 'core' },
    chart: melody.salute,
  },
];

globalThis.G3_GAME_DATA = { ...globalThis.G3_GAME_DATA, 'sh-hit': { v: 1, tracks } };
