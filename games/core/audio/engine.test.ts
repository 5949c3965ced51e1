import { expect, it } from 'vitest';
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
