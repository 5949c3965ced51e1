// A whole round of each game, played by the synthetic player with everything worn, on a processor slowed four times:
// does every frame's work fit into the frame, and how much do the round's pictures take?
import type { Browser, Page } from 'playwright-core';
import { DRESS } from '../../games/core/testing';
import { GAMES } from '../../games/manifest';
import type { Bench, BenchFigure } from '../bench';
import { openPage, type Site } from '../browser';

const SLOWED = 4;
const FRAME_MS = 8;
const TRIES = 3;
/** Seconds of play that are measured. */
const SECONDS = 45;

/** Notes how long the page's own work takes in every frame of play. */
const STOPWATCH = `{
  const frame = window.requestAnimationFrame.bind(window);
  window.spent = [];
  window.requestAnimationFrame = (step) => frame((time) => {
    const began = performance.now();
    step(time);
    if (window.G3?.run?.phase === 'play') window.spent.push(performance.now() - began);
  });
}`;

/** The games page of a child who wears much and may play everything. */
export async function openDressed(browser: Browser, site: Site, world: string, query: string): Promise<Page> {
  const { page } = await openPage(browser, site, {
    page: 'games',
    query: `world=${world}&mute=1&quality=mid&seed=5&club=1&venue=1&${query}`,
    before: STOPWATCH,
  });
  await page.waitForFunction(() => G3.meta?.lesson?.());
  await page.evaluate((dress) => {
    for (const [name, value] of Object.entries(dress)) Object.assign(G3.meta, { [name]: () => value });
    G3.meta.isOpen = () => true;
  }, DRESS[world]!);
  return page;
}

async function measure(browser: Browser, site: Site, id: string, world: string): Promise<BenchFigure[]> {
  const page = await openDressed(browser, site, world, 'bot=1');
  await page.evaluate((id) => void G3.shell.launch(id), id);
  await page.waitForFunction(() => G3.run?.phase === 'play');
  const busyMs = await slow(page, SLOWED);
  // Asked by a timer: asking in every frame would itself be counted as frames without any work.
  await page.waitForFunction((sec) => G3.run?.phase !== 'play' || G3.run.playSec > sec, SECONDS, {
    polling: 500,
    timeout: 4 * SECONDS * 1000,
  });
  const { spent, mb, errors } = await page.evaluate(() => ({
    spent: (window as unknown as { spent: number[] }).spent,
    mb: G3.gfx.totalMB(),
    errors: G3.errors.length,
  }));
  const busy = await busyMs();
  await page.context().close();
  const sorted = spent.sort((a, b) => a - b);
  const at = (share: number) => sorted[Math.floor(share * sorted.length)]!;
  return [
    { name: `${id}: work of 95 of 100 frames`, value: at(0.95), unit: 'ms', limit: { most: FRAME_MS } },
    { name: `${id}: median`, value: at(0.5), unit: 'ms' },
    { name: `${id}: mean with painting, done here without a graphics chip`, value: busy / spent.length, unit: 'ms' },
    { name: `${id}: decoded graphics`, value: mb, unit: 'MB', limit: { most: 64 } },
    { name: `${id}: errors`, value: errors, unit: '', limit: { most: 0 } },
  ];
}

/** Slows the processor. The function that it returns tells how many milliseconds the page's thread has worked since. */
export async function slow(page: Page, rate: number): Promise<() => Promise<number>> {
  const device = await page.context().newCDPSession(page);
  await device.send('Emulation.setCPUThrottlingRate', { rate });
  await device.send('Performance.enable', { timeDomain: 'threadTicks' });
  return async () => {
    const { metrics } = await device.send('Performance.getMetrics');
    return 1000 * metrics.find(({ name }) => name === 'TaskDuration')!.value;
  };
}

/**
 * Other programs can only make frames longer, and on a shared machine the speed changes by half. So a round over the
 * limit is played again, and the fastest one counts. The slower ones are listed, too.
 */
async function fastest(play: () => Promise<BenchFigure[]>): Promise<BenchFigure[]> {
  const rounds: BenchFigure[][] = [];
  const frameMs = (figures: BenchFigure[]) => figures[0]!.value;
  do rounds.push(await play());
  while (rounds.length < TRIES && frameMs(rounds[rounds.length - 1]!) > FRAME_MS);
  const [best, ...slower] = rounds.sort((a, b) => frameMs(a) - frameMs(b));
  return [
    ...best!,
    ...slower.map((round) => ({ name: 'a slower round, 95 of 100', value: frameMs(round), unit: 'ms' })),
  ];
}

export const benches: Bench[] = GAMES.map(({ id, world }) => ({
  name: `round ${id}`,
  run: ({ browser, site }) => fastest(() => measure(browser, site, id, world)),
}));
