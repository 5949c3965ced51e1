import { expect, it } from 'vitest';
import { OWN_CLOCK } from '../../../tools/clock';
import { testBrowser } from '../../../tools/testing';
import { launchRound, playUntil, touchscreen } from '../../core/testing';

const browser = testBrowser();

it('is played by a finger, also when none of its pictures can be had', async () => {
  const { page } = await browser.open({
    page: 'games',
    query: 'nointro=1&mute=1&seed=1',
    before: OWN_CLOCK,
  });
  await page.route('**/assets/football/**', (route) => route.abort());
  await launchRound(page, 'fb-crossbar', { arena: 'a2' });

  const touch = await touchscreen(page);
  const wait = (ms: number) => page.evaluate((ms) => window.tick(1, ms), ms);
  /** A finger through these heights on the screen, each reached after so many ms. */
  async function pull(from: number, ...moves: [y: number, ms: number][]): Promise<number> {
    await touch('touchStart', { x: 180, y: from });
    for (const [y, ms] of moves) {
      await wait(ms);
      await touch('touchMove', { x: 180, y });
    }
    await wait(5);
    await touch('touchEnd');
    await playUntil(page, () => false, 140);
    return page.evaluate(() => G3.run!.score);
  }

  // A pull from the upper part of the screen is none. The next one rests in the golden window; a flick adds backspin.
  expect(await pull(200, [340, 400], [341, 300])).toBe(0);
  expect(await pull(500, [640, 400], [641, 200], [640, 200], [710, 120])).toBe(300);
  expect(await page.evaluate(() => G3.errors)).toEqual([]);
});
