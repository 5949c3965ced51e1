// The careers' celebrations on a processor slowed four times: frames that the browser could not show in time.
import type { Browser, Page } from 'playwright-core';
import { act, playMatch } from '../../app/career/places';
import { HUMMING, onWeekday } from '../../app/lessons/testing';
import type { Bench } from '../bench';
import { openPage } from '../browser';

interface TraceEvent {
  name: string;
  ph: string;
  args?: { frame_reporter?: { state?: string } };
}

/** Shown and dropped frames while a celebration runs, as the browser's compositor reports them. */
async function watch(browser: Browser, page: Page): Promise<{ shown: number; dropped: number }> {
  await browser.startTracing(page, { categories: ['cc', 'benchmark'] });
  await page.waitForTimeout(1300);
  const trace = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: TraceEvent[] };
  const states = trace.traceEvents
    .filter(({ name, ph }) => name === 'PipelineReporter' && ph === 'b')
    .map(({ args }) => args?.frame_reporter?.state ?? '');
  const count = (state: string): number => states.filter((one) => one.startsWith(state)).length;
  return { shown: count('STATE_PRESENTED'), dropped: count('STATE_DROPPED') };
}

/** Percent of dropped frames. Other programs on the machine cost frames too: the best of several turns tells what the
 *  page itself needs. */
async function dropped(browser: Browser, page: Page, celebrate: () => Promise<unknown>): Promise<number> {
  const device = await page.context().newCDPSession(page);
  await device.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  let best = 100;
  for (let turn = 0; turn < 3; turn++) {
    // Until the last confetti has fallen.
    await page.waitForTimeout(4000);
    await celebrate();
    const frames = await watch(browser, page);
    if (frames.shown) best = Math.min(best, (100 * frames.dropped) / (frames.shown + frames.dropped));
  }
  return best;
}

export const benches: Bench[] = [
  {
    name: 'careers',
    async run({ browser, site }) {
      const before = onWeekday(2) + HUMMING;
      const climbing = await openPage(browser, site, { page: 'app', saved: 'career-climbing', before });
      await playMatch(climbing.page, 3, 6);
      const slide = await dropped(browser, climbing.page, async () => {
        await act(climbing.page, 'table', 'rw3-match-cta');
        await climbing.page.waitForSelector('#s-table .sliding');
      });
      await climbing.page.close();

      const champion = await openPage(browser, site, { page: 'app', saved: 'career-offers' });
      const party = await dropped(browser, champion.page, async () => {
        await act(champion.page, 'final');
        await champion.page.waitForSelector('#confetti i', { state: 'attached' });
      });
      const limit = { most: 2 };
      return [
        { name: 'frames dropped while the table’s rows slide', value: slide, unit: '%', limit },
        { name: 'frames dropped while the confetti falls', value: party, unit: '%', limit },
      ];
    },
  },
];
