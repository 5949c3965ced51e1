// From a tap on a tile to the first frame of the intro: the main thread must never be held up.
import type { G3Root } from '../../games/core/types';
import type { Bench } from '../bench';
import { openPage } from '../browser';

declare const G3: G3Root;

const TRIES = 5;
const IDS = ['test-game'];

export const benches: Bench[] = [
  {
    name: 'launch of a round',
    async run({ browser, site }) {
      const { page } = await openPage(browser, site, { page: 'games', query: 'mute=1&reset=1' });
      await page.waitForFunction(() => G3.meta.lesson?.());
      await page.evaluate(() => G3.load.script('games/test-game.js'));
      const figures = await page.evaluate(
        async ([ids, tries]) => {
          const figures = [];
          for (const id of ids) {
            const waits: number[] = [];
            const tasks: number[] = [];
            for (let i = 0; i < tries; i++) {
              G3.meta.newLesson(3);
              G3.meta._p.rollDay().rounds = 0;
              await new Promise((resolve) => setTimeout(resolve, 300));
              const watch = new PerformanceObserver((list) => {
                for (const { duration } of list.getEntries()) tasks.push(duration);
              });
              watch.observe({ type: 'longtask' });
              const began = performance.now();
              const frames = G3.loop.frame;
              void G3.shell.launch(id);
              while (G3.loop.frame < frames + 2) await new Promise(requestAnimationFrame);
              waits.push(performance.now() - began);
              await new Promise((resolve) => setTimeout(resolve, 100));
              watch.disconnect();
              G3.shell.home();
            }
            waits.sort((a, b) => a - b);
            figures.push({ id, wait: waits[tries >> 1]!, longest: Math.max(0, ...tasks) });
          }
          return figures;
        },
        [IDS, TRIES] as const,
      );
      await page.context().close();
      return figures.flatMap(({ id, wait, longest }) => [
        { name: `${id}: first frame of the intro`, value: wait, unit: 'ms' },
        { name: `${id}: longest task on the way`, value: longest, unit: 'ms', limit: { most: 50 } },
      ]);
    },
  },
];
