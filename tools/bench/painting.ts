// What a game's frames cost to paint, against those of «Штрафной» in the same run: a weak graphics chip pays for it.
// Frames of five moments of one round, everything worn, are painted again and again and counted in processor time.
import type { Browser, Page } from 'playwright-core';
import { DRESS, launchRound } from '../../games/core/testing';
import { GAMES } from '../../games/manifest';
import type { Bench, BenchFigure } from '../bench';
import { openPage, type Site } from '../browser';
import { OWN_CLOCK } from '../clock';
import { slow } from './rounds';

const AGAINST = 'fb-freekick';
const MOMENTS = [6, 16, 26, 36, 46];
const FRAMES = 25;
const LIMIT = { most: 2.5 };

/** Plays on to this second. */
const playTo = (page: Page, sec: number) =>
  page.evaluate(async (sec) => {
    const run = G3.run!;
    const { render } = run.inst;
    run.inst.render = undefined;
    while (run.playSec < sec && run.phase === 'play') {
      window.tick();
      await Promise.resolve();
    }
    run.inst.render = render;
  }, sec);

const paint = (page: Page) =>
  page.evaluate((frames) => {
    // A browser may put off painting a surface until one of its pixels is read.
    const surfaces = [...document.querySelectorAll<HTMLCanvasElement>('#g3-shake canvas')].filter((c) => c.width);
    for (let i = 0; i < frames; i++) {
      G3.gfx.begin();
      G3.run!.inst.render!(G3.gfx.g, 0);
      for (const surface of surfaces) surface.getContext('2d')!.getImageData(0, 0, 1, 1);
    }
  }, FRAMES);

async function frameMs(browser: Browser, site: Site, id: string, world: string): Promise<number> {
  const { page } = await openPage(browser, site, {
    page: 'games',
    query: `world=${world}&bot=1&skill=1&nointro=1&mute=1&quality=mid&seed=5&club=1&venue=1`,
    before: `${OWN_CLOCK}; window.frozen = true`,
  });
  await launchRound(page, id, {}, DRESS[world]);
  let sum = 0;
  for (const moment of MOMENTS) {
    await playTo(page, moment);
    const times = [];
    for (let i = 0; i < 4; i++) {
      const busyMs = await slow(page, 1);
      const before = await busyMs();
      await paint(page);
      times.push((await busyMs()) - before);
    }
    sum += Math.min(...times) / FRAMES;
  }
  await page.context().close();
  return sum / MOMENTS.length;
}

export const benches: Bench[] = [
  {
    name: 'painting',
    async run({ browser, site }) {
      const own = await frameMs(browser, site, AGAINST, 'football');
      const figures: BenchFigure[] = [{ name: `${AGAINST}: a frame`, value: own, unit: 'ms' }];
      for (const { id, world } of GAMES) {
        if (id === AGAINST) continue;
        const value = (await frameMs(browser, site, id, world)) / own;
        figures.push({ name: `${id}: against ${AGAINST}`, value, unit: '×', limit: LIMIT });
      }
      return figures;
    },
  },
];
