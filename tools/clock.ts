// A page whose clock we move by hand: pictures of any single frame, and whole rounds played faster than real time.
import type { Page } from 'playwright-core';

declare global {
  interface Window {
    /** Moves the page on by so many frames, each 1/60 s or so many ms long. */
    tick(frames?: number, ms?: number): void;
    /** True: only `tick` moves it. */
    frozen: boolean;
    /** Settles with the browser's next frame, whatever the page's time does. */
    drawn(): Promise<unknown>;
  }
}

/** Pass it as `before` when the page is opened. Time runs by itself until `freeze`. */
export const OWN_CLOCK = `(() => {
  let now = 1000, last = 0;
  let queue = [];
  const draw = window.requestAnimationFrame;
  window.drawn = () => new Promise((go) => draw(go));
  performance.now = () => now;
  Object.defineProperty(Event.prototype, 'timeStamp', { get: () => now });
  window.requestAnimationFrame = (step) => queue.push([++last, step]) && last;
  window.cancelAnimationFrame = (id) => { queue = queue.filter(([one]) => one !== id); };
  // A little more than the games' own step, so that rounding never makes a frame without a step.
  window.tick = (frames = 1, ms = 1000 / 60 + 1e-6) => {
    for (; frames > 0; frames--) {
      now += ms;
      const due = queue;
      queue = [];
      for (const [, step] of due) step(now);
    }
  };
  window.frozen = false;
  setInterval(() => window.frozen || window.tick(), 1000 / 60);
})()`;

export const freeze = (page: Page): Promise<void> =>
  page.evaluate(() => {
    window.frozen = true;
  });

export const thaw = (page: Page): Promise<void> =>
  page.evaluate(() => {
    window.frozen = false;
  });

export const tick = (page: Page, frames: number): Promise<void> => page.evaluate((n) => window.tick(n), frames);

/** Half a second passes on the page's clocks at once: the next tap is neither the second one of a double tap, nor too
 *  early for the screen that has just opened. */
export function settle(page: Page): Promise<void> {
  return page.evaluate(() => {
    const clock = performance as Performance & { ahead?: number };
    if (clock.ahead === undefined) {
      const now = performance.now.bind(performance);
      const { get } = Object.getOwnPropertyDescriptor(Event.prototype, 'timeStamp')!;
      performance.now = () => now() + clock.ahead!;
      Object.defineProperty(Event.prototype, 'timeStamp', {
        get() {
          return get!.call(this) + clock.ahead!;
        },
      });
      clock.ahead = 0;
    }
    clock.ahead += 500;
  });
}
