import { expect, it, vi } from 'vitest';
import { blank } from '../blank-page';
import type { PlayOptions } from '../types';
import { audio } from './engine';

it("a recipe gets the caller's own options, and can leave its handle in them", () => {
  audio.ctx = blank<AudioContext>({ currentTime: 0 });
  audio.define('hiss', (_kit, _t, o) => {
    o.handle = `pitch ×${o.p}`;
  });
  const options: PlayOptions = { pitch: 12 };
  audio.play('hiss', options);
  expect(options.handle).toBe('pitch ×2');
});

it('hears by the stamp of what leaves the speaker, but not by one from the future', () => {
  vi.spyOn(performance, 'now').mockReturnValue(9000);
  const heardAt = (performanceTime: number) => {
    const getOutputTimestamp = () => ({ contextTime: 4.9, performanceTime });
    audio.ctx = blank<AudioContext>({ currentTime: 5, outputLatency: 0, state: 'running', getOutputTimestamp });
    return audio.perfToHeard(9000);
  };
  expect(heardAt(9000)).toBeCloseTo(4.9, 2);
  expect(heardAt(14_000)).toBeCloseTo(5, 2);
});
