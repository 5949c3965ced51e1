import { describe, expect, test } from 'vitest';
import { ballColor, celName, place } from '../../kit/place';
import { latencyOf } from '../screens/latency';
import type { GhostRecord } from '../types';
import { fitGhost, qz } from './ghost';
import { markMoment, recordScene } from './replay';
import { stripOf } from './strip';
import type { Run } from './types';

describe('best moment', () => {
  /** Plays `sec` seconds in steps of 1/60 and marks moments of the given weight at the given seconds. */
  function playRound(sec: number, marks: Record<number, number>): Run {
    const run = {
      phase: 'play',
      playSec: 0,
      rec: [],
      recLast: -1,
      mark: null,
      clip: null,
      clipW: -1,
    } as unknown as Run;
    for (let step = 0; step < sec * 60; step++) {
      const weight = marks[step / 60];
      if (weight) markMoment(run, weight);
      run.playSec += 1 / 60;
      recordScene(run, {});
    }
    return run;
  }
  const span = (run: Run) => [run.clip?.[0]?.t, run.clip?.[run.clip.length - 1]?.t].map((t) => Math.round(t ?? -1));

  test.each([
    ['the heaviest wins', { 10: 1, 20: 3, 30: 2 }, [16, 22]],
    ['a later one of the same weight replaces it', { 20: 3, 40: 3 }, [36, 42]],
  ])('%s', (_, marks, expected) => {
    expect(span(playRound(45, marks))).toEqual(expected);
  });

  test('thirty scenes a second are kept, for ten seconds', () => {
    const run = playRound(15, { 10: 1 });
    expect(run.rec.length).toBeGreaterThanOrEqual(300);
    expect(run.rec.length).toBeLessThanOrEqual(302);
    expect(run.clip!.length).toBeGreaterThanOrEqual(180);
  });
});

describe('record ghost', () => {
  const ghost = (size: number): GhostRecord => ({
    best: 1,
    score: [],
    snaps: Array.from({ length: 900 }, (_, i) => [i, { a: 'x'.repeat(size) }]),
    input: Array.from({ length: 1500 }, (_, i) => [i, 1, 1, 100, 100]),
    clip: Array.from({ length: 180 }, (_, i) => ({ t: i, s: { a: 'x'.repeat(size) } })),
    data: {},
  });
  const shape = (g: GhostRecord) => [g.snaps.length, g.clip?.length, g.input.length];

  test.each([
    [20, [900, 180, 1500]],
    [120, [450, 180, 1500]],
    [170, [450, 90, 500]],
    [900, [450, undefined, 500]],
  ])('scenes of %i characters are cut to fit', (size, expected) => {
    expect(shape(fitGhost(ghost(size)))).toEqual(expected);
  });

  test('numbers are stored as short as their size allows', () => {
    expect(qz({ a: [123.456, -5.6789, 0.12345], b: 'text', c: { d: null } })).toEqual({
      a: [123, -5.68, 0.123],
      b: 'text',
      c: { d: null },
    });
  });
});

test('a career step gives the place its tier and kind', () => {
  const at = (step: unknown, world: 'football' | 'rivodezod') => {
    const { tier, kind } = place({ step }, world)!;
    return `${tier} ${kind}`;
  };
  expect([at(7, 'football'), at(2, 'rivodezod'), at('?', 'football'), at(99, 'rivodezod')]).toEqual([
    '4 europe',
    '2 club',
    '1 yard',
    '5 stadium',
  ]);
  expect(place(null, 'football')).toBeNull();
});

test.each([
  ['f-cel-plane', 'plane'],
  ['s-molniya-cel', 'molniya'],
  ['plane', null],
  [null, null],
])('the celebration inside %s is %s', (id, name) => {
  expect(celName(id)).toBe(name);
});

test.each([
  [['#ffffff', '#e8463a'], '#e8463a'],
  [['#ffffff'], '#1b2a4a'],
  [['e8463a'], 'e8463a'],
  [null, '#1b2a4a'],
])('panels of a ball for %j are %s', (colors, expected) => {
  expect(ballColor(colors)).toBe(expected);
});

test.each([
  [[40, 60, 50, 45, 55], null],
  [[40, 60, 50, 45, 55, 70], 55],
  [Array(6).fill(-200), -150],
  [Array(6).fill(450), 300],
])('touches late by %j ms calibrate to %s', (offsets, expected) => {
  expect(latencyOf(offsets.map((ms) => ms / 1000))).toBe(expected);
});

test.each([
  ['a phone', 360, 780, { w: 360, h: 780, scale: 1, left: 0 }],
  ['a turned phone', 780, 360, { w: 360, h: 640, scale: 0.5625, left: 289 }],
  ['a wide window', 1280, 800, { w: 450, h: 800, scale: 1, left: 415 }],
])('a game on %s keeps an upright strip', (_name, width, height, strip) => {
  expect(stripOf(width, height)).toEqual(strip);
});
