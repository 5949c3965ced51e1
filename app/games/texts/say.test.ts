import { expect, test, vi } from 'vitest';
import { instructionAudio, playLine } from '../../shell/narrator';
import { g3Say } from './say';

test('the wait behind the screen’s reward line doesn’t make a line stale', () => {
  vi.useFakeTimers();
  vi.stubGlobal('location', { protocol: 'https:' });
  const spoken: string[] = [];
  function Recording(src: string) {
    const line = Object.assign(new EventTarget(), { play: async () => spoken.push(src.slice(-7, -4)), onended() {} });
    line.addEventListener('ended', () => line.onended());
    return line;
  }
  vi.stubGlobal('Audio', Recording);
  playLine('F-005.mp3', { rw3: true });
  for (const id of ['010', '137', '139']) g3Say(id);
  for (const seconds of [7, 2, 2]) {
    vi.advanceTimersByTime(seconds * 1000);
    instructionAudio?.dispatchEvent(new Event('ended'));
    vi.advanceTimersByTime(250);
  }
  expect(spoken).toEqual(['005', '010', '137', '139']);
});
