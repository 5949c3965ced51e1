import { describe, expect, it } from 'vitest';
import { headless, type Setting } from '../../../core/headless';
import '../data.script';
import { definition } from '../index';
import type { Note } from './build';

const { tracks } = G3_GAME_DATA!['sh-hit']!;
const setOf = (track: string, o: Setting = {}) => headless(definition, { ...o, params: { track } }).state.set;
const count = (notes: Note[], type: Note['type']) => notes.filter((note) => note.type === type).length;
const captain = { id: 'mira', name: 'Мира', short: 'Мира', num: 7, role: '', photo: null, cel: null };
const MODES = ['base', 'trial:1', 'trial:4', 'trial:5', 'master'] as const;

/** Taps, holds and swipes as written, and the notes of an ordinary round. */
const COUNTS: Record<string, number[]> = {
  neon: [97, 9, 6, 114],
  kvartal: [95, 7, 6, 109],
  drive: [100, 7, 6, 113],
  pulse: [102, 7, 6, 114],
  wave: [97, 7, 6, 110],
  salute: [105, 7, 6, 111],
};

describe.each(tracks)('$name', (track) => {
  const [taps, holds, swipes, ordinary] = COUNTS[track.id];

  it('is written within the form that the game relies on', () => {
    const { form, chart, chords, voicing, root } = track;
    const bar = (n: number) => chart.filter(([at]) => at === n).map(([, step, lane, , hold = 0]) => [step, lane, hold]);
    const turns = chart.filter(([, , , note]) => '<>'.includes(note));
    const held = chart.filter((entry) => entry[4]);
    expect([chart.length - held.length - turns.length, held.length, turns.length]).toEqual([taps, holds, swipes]);
    expect(chords.split(' ').filter((name) => voicing[name]?.length === 3 && root[name])).toHaveLength(form.length);
    expect(turns).toContainEqual([form.indexOf('D') + 1, 0, 1, '>']);
    expect(chart[chart.length - 1]).toEqual([form.length, 0, 1, '>']);
    expect(bar(form.indexOf('F') + 2).join(' ')).toBe('0,1,10 4,0,0 8,2,0 12,0,0 14,2,0');
  });

  it('is evened out to the counts of each tier', () => {
    const got = MODES.map((mode) => {
      const { notes } = setOf(track.id, { mode }).chart;
      const doubles = notes.length - new Set(notes.map(({ b }) => b)).size;
      return [notes.length, doubles, count(notes, 'hold'), count(notes, 'swipe')];
    });
    const trial = ordinary + 8;
    expect(got).toEqual([
      [ordinary, 0, 7, 6],
      [trial, 8, 7, 6],
      [trial, 8, 7, 11],
      [trial, 8, 14, 6],
      [205, 26, 9, 12],
    ]);
  });

  it('can be played by two small thumbs in every tier and at every speed', () => {
    for (const mode of MODES) {
      for (const speed of [1, 0.85, 0.7]) {
        const { chart, BEAT, TIER1, SOLO } = setOf(track.id, { mode, speed, captain });
        const faults = chart.notes.flatMap((note) => {
          const others = chart.notes.filter((other) => other !== note);
          const down = others.filter(({ b, len }) => b <= note.b && note.b <= b + len);
          const tight = others.some(({ b }) => b > note.b && (b - note.b) * BEAT < 0.2);
          const crowded = down.length > (note.type === 'swipe' ? 0 : 1) || down.some(({ lane }) => lane === note.lane);
          const closed = TIER1 && note.wave === 0 && note.lane === 1;
          return tight || crowded || closed ? [`${mode} ${speed}: beat ${note.b}`] : [];
        });
        expect(faults).toEqual([]);
        const stars = chart.notes.filter(({ star }) => star).map(({ lane, dir, solo }) => [lane, dir, solo]);
        expect(stars).toEqual(SOLO ? [[1, 'right', true]] : []);
      }
    }
  });
});

it('repeats the drop for a master, and cuts whole bars for comfort', () => {
  const drop = [11, 12, 13, 14, 15, 16];
  expect(setOf('kvartal', { mode: 'master' }).chart.MAP.slice(10)).toEqual([
    ...drop,
    ...drop,
    11,
    12,
    13,
    14,
    17,
    18,
    19,
    20,
  ]);
  const form = (speed: number) => setOf('neon', { speed }).chart.SEC.slice(1).join('');
  expect([form(0.85), form(0.7)]).toEqual(['IIVVVVPPPBDDDDDDFFFE', 'IIVVVPPPBDDDDFFFE']);
});

it('gives the band the hook: the drop opens on the top of its chord, the song ends on its root', () => {
  const { MEL } = setOf('neon').chart;
  expect(MEL.get(12 * 16)).toEqual([expect.closeTo(659.26, 1), 3]);
  expect(MEL.get(23 * 16)).toEqual([440, 14]);
  expect(Math.min(...MEL.keys())).toBe(12 * 16);
});
