import { expect, it } from 'vitest';
import { freeze, OWN_CLOCK, thaw } from '../../../tools/clock';
import { testBrowser } from '../../../tools/testing';
import { playFor, until } from '../../core/testing';
import { LEG } from './content';

const browser = testBrowser();

it("a retold player's legend is open early, is copied by a finger, and keeps its best match", async () => {
  const query = `nointro=1&mute=1&seed=1&players=${encodeURIComponent(LEG[2]!.player!)}`;
  const { page, errors } = await browser.open({ page: 'games', query, before: OWN_CLOCK });
  const lines = page.locator('.sheet-line');
  const openList = () => page.locator('[data-game="fb-freekick"] .option[aria-label^="Легенды"]').click();
  await openList();
  expect(await lines.evaluateAll((all) => all.map((line) => line.matches('.is-dim')))).toEqual([
    true,
    true,
    false,
    true,
    true,
  ]);
  await lines.nth(2).click();
  await until(page, () => G3.run?.phase === 'play');

  // From the ball to the gold ring in the left top corner, bowed a little to the right.
  const device = await page.context().newCDPSession(page);
  const start = Date.now() / 1000;
  for (let i = 0; i <= 11; i++) {
    const u = Math.min(1, i / 10);
    const type = i === 0 ? 'touchStart' : i === 11 ? 'touchEnd' : 'touchMove';
    const touchPoints = i === 11 ? [] : [{ x: 180 - 118 * u + 120 * u * (1 - u), y: 616 - 438 * u }];
    await device.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp: start + 0.25 * u });
  }
  await freeze(page);
  await playFor(page, 61);
  await thaw(page);
  await until(page, () => G3.run?.phase === 'poster');
  const { match, feats } = await page.evaluate(() => G3.run!.result!);
  expect(feats).toEqual(expect.arrayContaining(['top-corner', 'original']));

  await page.evaluate(() => G3.shell.home());
  await openList();
  expect(await lines.nth(2).textContent()).toContain(`${match} %`);
  expect(errors).toEqual([]);
}, 180_000);
