import { expect, it } from 'vitest';
import { OWN_CLOCK } from '../../../tools/clock';
import { testBrowser } from '../../../tools/testing';
import { launchRound, playUntil } from '../../core/testing';

const browser = testBrowser();

it('is played by a finger, also when none of its pictures can be had', async () => {
  const { page } = await browser.open({
    page: 'games',
    query: 'nointro=1&mute=1&seed=1',
    before: OWN_CLOCK,
  });
  await page.route('**/assets/football/**', (route) => route.abort());
  await launchRound(page, 'fb-crossbar', { arena: 'a2' });

  const device = await page.context().newCDPSession(page);
  /** A finger through these heights on the screen, each reached after so many ms. */
  async function pull(from: number, ...moves: [y: number, ms: number][]): Promise<number> {
    const touch = async (type: 'touchStart' | 'touchMove' | 'touchEnd', y: number, ms: number) => {
      await page.evaluate((wait) => window.tick(1, wait), ms);
      await device.send('Input.dispatchTouchEvent', { type, touchPoints: type === 'touchEnd' ? [] : [{ x: 180, y }] });
    };
    await touch('touchStart', from, 0);
    for (const [y, ms] of moves) await touch('touchMove', y, ms);
    await touch('touchEnd', 0, 5);
    await playUntil(page, () => false, 140);
    return page.evaluate(() => G3.run!.score);
  }

  // The upper part of the screen is no slingshot; then into the window, a rest, and a flick for backspin.
  expect(await pull(200, [340, 400], [341, 300])).toBe(0);
  expect(await pull(500, [640, 400], [641, 200], [640, 200], [710, 120])).toBe(300);
  expect(await page.evaluate(() => G3.errors)).toEqual([]);
});
