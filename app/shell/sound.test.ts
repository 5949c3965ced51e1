import { expect, test, vi } from 'vitest';
import { ensureAudio, sndStar } from './sound';

test('the small sounds wake with a tap after a phone call, sleep in silence, and wake for a star', () => {
  vi.useFakeTimers();
  const states: string[] = [];
  const gain = { setValueAtTime() {}, exponentialRampToValueAtTime() {} };
  const node = () => ({ gain, frequency: {}, connect: node, start() {}, stop() {} });
  vi.stubGlobal(
    'AudioContext',
    class {
      state = 'interrupted';
      createOscillator = node;
      createGain = node;
      resume = async () => states.push((this.state = 'running'));
      suspend = async () => states.push((this.state = 'suspended'));
    },
  );
  ensureAudio();
  vi.advanceTimersByTime(20_000);
  sndStar(0);
  vi.advanceTimersByTime(20_000);
  expect(states).toEqual(['running']);
  vi.advanceTimersByTime(20_000);
  sndStar(1);
  expect(states).toEqual(['running', 'suspended', 'running']);
  vi.useRealTimers();
});
