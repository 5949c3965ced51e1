// The highlight of the spoken word runs on every frame of a narration: it must leave the frame to the phone.
import { onWeekday, wavOf } from '../../app/lessons/testing';
import type { Bench } from '../bench';
import { openPage } from '../browser';

/** As long as the longest recorded story. */
const TEXT = 'Слово за словом, и вот уже вечер. '.repeat(144);
const SECONDS = 60;

export const benches: Bench[] = [
  {
    name: 'narration: the lit word',
    async run({ browser, site }) {
      const { page } = await openPage(browser, site, { page: 'app', saved: 'pupil', before: onWeekday(2) });
      const piece = { file: 'full.wav', text: '', start: 0, len: TEXT.length, dur: SECONDS };
      const story = {
        id: 'w3-long',
        title: 'Длинная',
        author: '',
        desc: '',
        text: TEXT,
        facts: [],
        missQ: '',
        level: 4,
      };
      await page.route('**/stories.json?**', (route) => route.fulfill({ json: [story] }));
      await page.route('**/story.json?**', (route) => route.fulfill({ json: { sentences: [piece] } }));
      await page.route('**/full.wav?**', (route) =>
        route.fulfill({ contentType: 'audio/wav', body: wavOf(new Int16Array(8000 * SECONDS), 8000) }),
      );
      // Measures every frame callback of the page while the voice reads.
      await page.addInitScript(() => {
        const frame = window.requestAnimationFrame.bind(window);
        const spent: number[] = [];
        Object.assign(window, { spent });
        window.requestAnimationFrame = (step) =>
          frame((time) => {
            const began = performance.now();
            step(time);
            spent.push(performance.now() - began);
          });
      });
      await page.reload();
      await page.click('#btn-mission');
      await page.click('#btn-play');
      await page.waitForTimeout(15_000);
      const spent = await page.evaluate(() => (window as unknown as { spent: number[] }).spent);
      await page.context().close();
      // Every fourth frame lights a new word. A tenth of the frames is left to the machine's other work.
      const sorted = spent.sort((a, b) => a - b);
      const under = sorted[Math.floor(spent.length * 0.9)]!;
      return [
        { name: 'highlight step, 9 of 10 frames under', value: under, unit: 'ms', limit: { most: 1 } },
        { name: 'frames seen', value: spent.length, unit: '', limit: { least: 100 } },
      ];
    },
  },
];
