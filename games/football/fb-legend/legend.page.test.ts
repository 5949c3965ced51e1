import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { OWN_CLOCK } from '../../../tools/clock';
import { testBrowser } from '../../../tools/testing';
import { launchRound, playUntil, until } from '../../core/testing';
import type { Filming } from './filming';
import type { Snap } from './snapshot';

const browser = testBrowser();

/** A round that waits for the keeper's sheet, late in its loading, until the returned function is called. */
async function loading(): Promise<[Page, () => void]> {
  const { page } = await browser.open({ page: 'games', query: 'nointro=1&mute=1&goal=1' });
  let arrive = () => {};
  const gate = new Promise<void>((go) => (arrive = go));
  await page.route('**/fb-keeper-tv.webp', (route) => gate.then(() => route.continue()));
  await until(page, () => G3.meta?.lesson?.());
  const asked = page.waitForRequest('**/fb-keeper-tv.webp', { timeout: 120_000 });
  await page.evaluate(() => {
    G3.meta.isOpen = () => true;
    void G3.shell.launch('fb-legend');
  });
  await asked;
  return [page, arrive];
}

it('cuts its backgrounds for a screen that changed while it was loading', async () => {
  const [page, arrive] = await loading();
  await until(page, () => G3.gfx.images['fb-legend:tv']);
  const stripHeight = () => page.evaluate(() => G3.gfx.images['fb-legend:tv']!.height);
  expect(await stripHeight()).toBe(863);
  await page.setViewportSize({ width: 360, height: 640 });
  await until(page, () => G3.run!.ctx.H === 640);
  arrive();
  await until(page, () => (G3.run!.inst.state as Filming).artReady);
  expect(await stripHeight()).toBe(720);
});

it('keeps nothing that arrives after the child has gone home', async () => {
  const [page, arrive] = await loading();
  const f = await page.evaluateHandle(() => G3.run!.inst.state as Filming);
  await page.evaluate(() => G3.shell.home());
  const held = () => page.evaluate(() => Object.keys(G3.gfx.images));
  const before = await held();
  arrive();
  await page.waitForFunction((f) => f.artReady, f, { polling: 50 });
  expect(await held()).toEqual(before);
  expect(await page.evaluate(() => G3.errors)).toEqual([]);
});

it('lets the scorer’s figure stand in for a player whose sheet is missing', async () => {
  const { page } = await browser.open({ page: 'games', query: 'nointro=1&mute=1&bot=1&goal=6', before: OWN_CLOCK });
  await page.route('**/fb-defender-tv-2.webp', (route) => route.fulfill({ body: 'broken' }));
  await launchRound(page, 'fb-legend', {});
  // Past his tackle, for which the stand-in has no frames.
  await playUntil<Snap>(page, (s) => s.b > 13);
  expect(await page.evaluate(() => Object.keys(G3.gfx.images))).toContain('fb-legend:fb-defender-tv-2');
});

it('is played by a finger: a tap, and a flick into the top corner', async () => {
  const { page } = await browser.open({ page: 'games', query: 'nointro=1&mute=1&goal=3', before: OWN_CLOCK });
  await launchRound(page, 'fb-legend', {});
  /** Down at the first point, through the others, and up, all at the page's present time. */
  const touch = (...path: number[][]) =>
    page.evaluate((path) => {
      const send = (type: string, [clientX, clientY]: number[]) => {
        const event = new PointerEvent(type, { clientX, clientY, pointerId: 1, pointerType: 'touch', bubbles: true });
        G3.gfx.canvas.dispatchEvent(Object.defineProperty(event, 'timeStamp', { value: performance.now() }));
      };
      for (const [i, point] of path.entries()) send(i ? 'pointermove' : 'pointerdown', point);
      send('pointerup', path[path.length - 1]!);
    }, path);
  await playUntil<Snap>(page, (s) => s.b > 3.96);
  await touch([300, 300]);
  await playUntil<Snap>(page, (s) => s.b > 13.96);
  await touch([150, 700], [170, 660], [260, 510]);
  await playUntil<Snap>(page, (s) => s.g > 0);
  expect(await page.evaluate(() => (G3.run!.inst.state as Filming).ts)).toMatchObject({ perfect: 2, top: true });
});
