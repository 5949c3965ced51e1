import { expect, test, vi } from 'vitest';
import { ensureAudio } from './sound';

test('a tap wakes the small sounds after a phone call', () => {
  const resume = vi.fn(async () => {});
  vi.stubGlobal(
    'AudioContext',
    class {
      state = 'interrupted';
      resume = resume;
    },
  );
  ensureAudio();
  expect(resume).toHaveBeenCalledOnce();
});
