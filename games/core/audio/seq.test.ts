import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { Song, SongTrack } from '../types';
import { seq } from './seq';

const graph = vi.hoisted(() => ({ from: 0, muted: false }));
const now = () => (Date.now() - graph.from) / 1000;

vi.mock('./engine', () => {
  const param = () => ({ cancelScheduledValues() {}, setValueAtTime() {}, setTargetAtTime() {} });
  return {
    audio: {
      ok: true,
      get muted() {
        return graph.muted;
      },
      running: () => true,
      now: () => now(),
      perfToHeard: () => now(),
      kit: { gain: () => ({ gain: param(), disconnect() {} }) },
    },
  };
});

/** What was scheduled: time, note, length, loudness. */
let heard: unknown[][];
const ms = (seconds: number) => Math.round(seconds * 1000);
/** At 120 beats a minute a step lasts 125 ms. */
const song = (track: Omit<SongTrack, 'inst'>, more: Partial<Song> = {}): Song => ({
  bpm: 120,
  tracks: { one: { inst: 'ear', ...track }, lost: { inst: 'none', pat: 'X' } },
  ...more,
});

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('window', globalThis);
  Object.assign(graph, { from: Date.now(), muted: false });
  heard = [];
  seq.inst.ear = (_kit, t, note, dur, vel) => void heard.push([ms(t - 0.1), note, ms(dur), vel]);
});
afterEach(() => {
  seq.reset();
  vi.useRealTimers();
});

it.each<[string, Song, unknown[][]]>([
  [
    'patterns take turns by bar, within the loop',
    song({ pat: ['X...x', '.X', 'XXXX'] }, { bars: 2, lengthSteps: 33 }),
    [
      [0, 'C3', 125, 1],
      [500, 'C3', 125, 0.75],
      [2125, 'C3', 125, 1],
      [4000, 'C3', 125, 1],
    ],
  ],
  [
    'swing moves the odd steps and no length',
    song({ pat: 'XXX', note: 'E4' }, { swing: 0.12, lengthSteps: 16 }),
    [
      [0, 'E4', 125, 1],
      [140, 'E4', 125, 1],
      [250, 'E4', 125, 1],
    ],
  ],
  [
    'a note beyond the loop wraps',
    song({ notes: [[70, 'A4', 2, 0.5]] }, { bars: 4, lengthSteps: 64 }),
    [[750, 'A4', 250, 0.5]],
  ],
  [
    'a chord begins with every bar, however long it is',
    song({ chords: [['C4', 'E4'], 'F4'], len: 2 }, { bars: 2, lengthSteps: 32 }),
    [
      [0, ['C4', 'E4'], 3950, 1],
      [2000, 'F4', 3950, 1],
    ],
  ],
])('%s', (_, played, expected) => {
  const playing: boolean[] = [];
  seq.onStep(() => playing.push(seq.playing));
  seq.play(played);
  vi.advanceTimersByTime(10_000);
  expect(heard).toEqual(expected);
  expect(playing).toEqual(new Array(played.lengthSteps).fill(true));
  expect(seq.playing).toBe(false);
});

it.each([
  ['sounding', false],
  ['silent', true],
])('a %s song stands still in a pause and goes on from there, on its beat', (_, muted) => {
  graph.muted = muted;
  seq.play(song({ pat: 'X...X...X...X...' }));
  vi.advanceTimersByTime(850);
  seq.hold();
  heard = [];
  vi.advanceTimersByTime(3000);
  expect([ms(seq.time()), heard]).toEqual([750, []]);
  seq.release();
  vi.advanceTimersByTime(750);
  expect(ms(seq.time())).toBe(1500);
  expect(heard.map(([t]) => t)).toEqual(muted ? [] : [4000, 4500]);
  seq.stop();
  vi.advanceTimersByTime(100);
  expect(ms(seq.time())).toBe(1600);
});
