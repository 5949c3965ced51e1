// From each game's launch to its intro: the main thread must not be held up. Read from the browser's trace in
// processor time, so that a busy machine changes nothing; decoding and this machine's drawing without a
// graphics card are taken out.
import type { Browser, Page } from 'playwright-core';
import { GAMES } from '../../games/manifest';
import type { Bench } from '../bench';
import { openPage } from '../browser';

interface TraceEvent {
  name: string;
  ph: string;
  pid: number;
  tid: number;
  ts: number;
  /** Processor time of the thread in microseconds. */
  tdur?: number;
  dur?: number;
}

const NOT_OURS = /^(Decode|ImageDecode|Canvas2DResourceProvider)/;

/** Longest task after the mark "launch", in ms. */
function longestTask(trace: Buffer): number {
  const { traceEvents } = JSON.parse(trace.toString()) as { traceEvents: TraceEvent[] };
  const mark = traceEvents.find(({ name }) => name === 'launch')!;
  const main = traceEvents.filter((e) => e.ph === 'X' && e.pid === mark.pid && e.tid === mark.tid && e.ts >= mark.ts);
  const notOurs = main.filter(({ name }) => NOT_OURS.test(name));
  const tasks = main
    .filter(({ name }) => name === 'RunTask')
    .map((task) => {
      const inside = notOurs.filter((e) => e.ts >= task.ts && e.ts < task.ts + (task.dur ?? 0));
      return (task.tdur ?? 0) - inside.reduce((sum, e) => sum + (e.tdur ?? 0), 0);
    });
  return Math.max(...tasks) / 1000;
}

async function launchTraced(browser: Browser, page: Page, id: string): Promise<number> {
  await page.evaluate(() => {
    G3.meta.tempLesson(3);
    G3.meta._p.rollDay().rounds = 0;
  });
  await browser.startTracing(page, {
    categories: [
      'blink.user_timing',
      'devtools.timeline',
      'disabled-by-default-devtools.timeline',
      'toplevel',
      'blink',
      'cc',
    ],
  });
  await page.evaluate(async (id) => {
    performance.mark('launch');
    void G3.shell.launch(id);
    while (G3.run?.phase !== 'intro') await new Promise(requestAnimationFrame);
    await new Promise((resolve) => setTimeout(resolve, 300));
  }, id);
  const longest = longestTask(await browser.stopTracing());
  await page.evaluate(() => G3.shell.home());
  return longest;
}

export const benches: Bench[] = GAMES.map(({ id }) => ({
  name: `launch ${id}`,
  async run({ browser, site }) {
    const { page } = await openPage(browser, site, { page: 'games', query: 'mute=1&club=1&venue=1' });
    await page.waitForFunction(() => G3.meta.lesson?.());
    await page.evaluate(() => {
      G3.meta.isOpen = () => true;
    });
    const first = await launchTraced(browser, page, id);
    const again = await launchTraced(browser, page, id);
    await page.context().close();
    const limit = { most: 50 };
    return [
      { name: 'longest task, first round', value: first, unit: 'ms', limit },
      { name: 'longest task, next round', value: again, unit: 'ms', limit },
    ];
  },
}));
