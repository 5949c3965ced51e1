import { expect, test, vi } from 'vitest';
import { ensureAudio, sndStar } from './sound';

test('the small sounds sleep in silence, and wake for a tap and a star, whatever state their graph names', () => {
  vi.useFakeTimers();
  const calls: string[] = [];
  const gain = { setValueAtTime() {}, exponentialRampToValueAtTime() {} };
  const node = () => ({ gain, frequency: {}, connect: node, start() {}, stop() {} });
  vi.stubGlobal(
    'AudioContext',
    class {
      state = 'running'; // as it says while it falls asleep
      createOscillator = node;
      createGain = node;
      resume = async () => calls.push('wake');
      suspend = async () => calls.push('sleep');
    },
  );
  ensureAudio();
  vi.advanceTimersByTime(20_000);
  sndStar(0);
  vi.advanceTimersByTime(20_000);
  expect(calls).toEqual(['wake', 'wake']);
  vi.advanceTimersByTime(10_000);
  sndStar(1);
  expect(calls).toEqual(['wake', 'wake', 'sleep', 'wake']);
  vi.useRealTimers();
});
