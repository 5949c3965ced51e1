import { beforeEach, describe, expect, it, vi } from 'vitest';
import { G3 } from '../g3';
import type { Meta, Run } from '../shell/types';
import type { ChartNote, JudgeOptions } from '../types';
import { rhythm } from './rhythm';

/** Song time in seconds; touches are stamped with the same clock in ms. */
let now = 0;
let latencyMs = 0;
beforeEach(() => {
  now = 0;
  latencyMs = 0;
  G3.run = null;
  G3.meta = { settings: () => ({ latencyMs }) } as unknown as Meta;
  vi.spyOn(performance, 'now').mockImplementation(() => now * 1000);
});

/** 60 beats a minute: a note at beat b is due at b seconds. */
const judge = (notes: ChartNote[], o: Partial<JudgeOptions> = {}) =>
  rhythm.create({ chart: { bpm: 60, notes }, clock: () => now, timeAt: (ms) => ms / 1000, ...o });

const play = (j: ReturnType<typeof judge>, until: number, step = 1 / 60) => {
  for (; now < until; now += step) j.update();
};

describe('grades', () => {
  it.each([
    [0, 0, 0.05, 'perfect'],
    [0, 0, -0.051, 'great'],
    [0, 0, 0.1, 'great'],
    [0, 0, 0.16, 'good'],
    [0, 0, 0.161, undefined],
    [0, 0.2, 0.06, 'perfect'],
    [0, 0.2, 0.192, 'good'],
    [100, 0, 0.1, 'perfect'],
  ])('latency %i ms, help %f: %f s off is %s', (latency, assist, off, grade) => {
    latencyMs = latency;
    G3.run = { assist, noteAlmost() {} } as unknown as Run;
    expect(judge([{ b: 2 }]).press(0, (2 + off) * 1000)?.grade).toBe(grade);
  });

  it('takes the nearest note that fits the lane, the kind and the direction', () => {
    const j = judge([
      { b: 1, type: 'swipe', dir: 'right' },
      { b: 1.1 },
      { b: 1.2 },
      { b: 1.2, lane: 1 },
      { b: 1.3, type: 'swipe' },
    ]);
    expect(j.press(0, 1190)?.i).toBe(2);
    expect(j.press(null, 1190)?.i).toBe(3);
    expect(j.swipe(0, 'left', 1160)?.i).toBe(4);
    expect(j.swipe(0, 'left', 1000)).toBeNull();
  });
});

it('a note that passes untouched is an almost and ends the combo', () => {
  const noteAlmost = vi.fn();
  G3.run = { assist: 0, noteAlmost } as unknown as Run;
  const j = judge([{ b: 1 }, { b: 2 }]);
  j.press(0, 1000);
  play(j, 2.15);
  expect(j.stats).toMatchObject({ hits: 1, miss: 0, combo: 1 });
  play(j, 2.2);
  expect(j.stats).toMatchObject({ miss: 1, combo: 0, maxCombo: 1, judged: 2 });
  expect(noteAlmost).toHaveBeenCalledOnce();
  expect(j.done()).toBe(true);
});

it('forgives what a stall swallowed, and only that', () => {
  const j = judge([{ b: 1 }, { b: 2 }, { b: 2.1 }, { b: 3 }]);
  j.press(0, 1000);
  play(j, 2);
  now = 2.4;
  j.update();
  expect(j.stats).toMatchObject({ forgiven: 2, miss: 0, combo: 1 });
  play(j, 3.3);
  expect(j.stats).toMatchObject({ forgiven: 2, miss: 1 });
});

it.each([
  ['let go in time', 2.9, true],
  ['let go too early', 2.8, false],
  ['never let go', null, true],
])('a hold %s', (_, letGo, ok) => {
  const j = judge([{ b: 1, type: 'hold', len: 2 }]);
  j.press(0, 1000);
  play(j, letGo ?? 3.1);
  expect(j.done()).toBe(letGo === null);
  if (letGo) {
    j.release(1, letGo * 1000);
    expect(j.notes[0]!.holding).toBe(true);
    j.release(0, letGo * 1000);
  }
  expect(j.notes[0]!.holdOk).toBe(ok);
});

it('the bot with full skill hits every note', () => {
  const j = judge(Array.from({ length: 20 }, (_, i) => ({ b: 1 + i / 2, lane: i % 3, type: i % 4 ? 'tap' : 'swipe' })));
  j.autoplay({ skill: 1 });
  play(j, 12);
  expect(j.stats).toMatchObject({ perfect: 20, miss: 0 });
});
