// How long the page stands still between a tap on a game's tile and the first picture of the intro.
import { readFileSync } from 'node:fs';
import type { Browser } from 'playwright-core';
import { insideApp } from '../../games/core/hub/testing';
import { GAMES } from '../../games/manifest';
import type { Bench } from '../bench';
import { CHIP, launch, openPage, type Site, type World } from '../browser';

interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  ts: number;
  dur?: number;
  /** Time the thread itself worked, in µs: other programs on this machine don't count. */
  tdur?: number;
  args: { name?: string; data?: { type?: string } };
}

const DECODING = ['ImageDecodeTask', 'Decode Image', 'Decode LazyPixelRef'];

/** The longest task of the page's main thread since the tap, in ms, without the decoding of pictures. */
function longestTask(events: TraceEvent[]): number {
  const main = events.filter((e) => e.name === 'thread_name' && e.args.name === 'CrRendererMain');
  const own = events.filter((e) => e.dur && main.some((m) => m.pid === e.pid && m.tid === e.tid));
  const decoding = own.filter((e) => DECODING.includes(e.name));
  const tap = own.find((e) => e.name === 'EventDispatch' && e.args.data?.type === 'click');
  if (!tap) throw new Error('the trace has no tap');
  const times = own
    .filter((e) => e.name.endsWith('RunTask') && e.tdur && e.ts + e.dur! > tap.ts)
    .map((task) => {
      const inside = decoding.filter((e) => e.ts >= task.ts && e.ts < task.ts + task.dur!);
      return task.tdur! - inside.reduce((sum, e) => sum + (e.tdur ?? 0), 0);
    });
  return Math.max(...times) / 1000;
}

async function tapTile(browser: Browser, site: Site, id: string, world: World): Promise<number> {
  const { page } = await openPage(browser, site, { page: 'games' });
  // `insideApp` gives the hub empty stand-ins for all games but the `missing` ones: this game is really loaded.
  const games = await insideApp(page, world, 'fullest', { missing: [id] });
  await games.waitForSelector(`[data-game="${id}"] .tile-go`);
  await games.waitForTimeout(1000);
  const path = `${site.dir}/hub-trace.json`;
  await browser.startTracing(page, { path, categories: ['toplevel', 'devtools.timeline', '__metadata'] });
  await games.click(`[data-game="${id}"] .tile-play`);
  await games.waitForSelector('.intro');
  await games.evaluate(() => new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done))));
  await browser.stopTracing();
  await page.context().close();
  return longestTask((JSON.parse(readFileSync(path, 'utf8')) as { traceEvents: TraceEvent[] }).traceEvents);
}

export const benches: Bench[] = [
  {
    name: 'hub',
    async run({ site }) {
      // A process of its own paints: the page's thread has only the page's own work.
      const browser = await launch(CHIP);
      const figures = [];
      for (const { id, name, world } of GAMES) {
        // Each in a page of its own; whatever else this machine does can only make a task longer.
        const times = [];
        for (let i = 0; i < 3; i++) times.push(await tapTile(browser, site, id, world));
        const value = Math.min(...times);
        figures.push({ name: `«${name}»: longest task from tile to intro`, value, unit: 'ms', limit: { most: 50 } });
      }
      await browser.close();
      return figures;
    },
  },
];
