// The highlight of the spoken word runs on every frame of a narration: it must leave the frame to the phone.
import { DEFAULT_STORIES } from '../../app/content/stories';
import { onWeekday, record } from '../../app/lessons/testing';
import type { Bench } from '../bench';
import { openPage } from '../browser';

const LONGEST = DEFAULT_STORIES.reduce((a, b) => (b.text.length > a.text.length ? b : a));

/** Times every frame callback of the page, and notes whether it lit a new word. */
const STOPWATCH = `{
  const frame = requestAnimationFrame, lit = () => document.querySelector('#story-text .now');
  window.steps = [];
  window.requestAnimationFrame = (step) => frame((time) => {
    const before = lit(), began = performance.now();
    step(time);
    steps.push({ ms: performance.now() - began, word: lit() !== before });
  });
}`;

export const benches: Bench[] = [
  {
    name: 'narration: the lit word',
    async run({ browser, site }) {
      const before = onWeekday(2) + record({ pos: { i: LONGEST.order, date: '' } }) + STOPWATCH;
      const { page } = await openPage(browser, site, { page: 'app', saved: 'pupil', before });
      await page.waitForSelector(`#mission-title:has-text("${LONGEST.title}")`);
      await page.click('#btn-mission');
      await page.click('#btn-play');
      await page.waitForTimeout(20_000);
      const steps = await page.evaluate<{ ms: number; word: boolean }[]>('steps');
      await page.context().close();
      const mean = steps.reduce((sum, { ms }) => sum + ms, 0) / steps.length;
      const words = steps.flatMap(({ ms, word }) => (word ? [ms] : [])).sort((a, b) => a - b);
      return [
        { name: 'highlight step, mean of all frames', value: mean, unit: 'ms', limit: { most: 1 } },
        {
          name: 'step that lights a new word, median',
          value: words[words.length >> 1]!,
          unit: 'ms',
          limit: { most: 1 },
        },
        { name: 'words lit', value: words.length, unit: '', limit: { least: 20 } },
      ];
    },
  },
];
