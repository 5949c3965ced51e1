import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { guestKey } from '../../../tools/browser';
import { OWN_CLOCK, settle, tick } from '../../../tools/clock';
import { eventually, site, testBrowser } from '../../../tools/testing';
import { playFor, touchscreen, until } from '../../core/testing';
import type { Mural } from './mural';

const browser = testBrowser();

/** In the app: the game is open, and last week's card stays shut. In the games' frame: time is in our hand. */
const BEFORE = `if (window === top) {
  const state = JSON.parse(localStorage.getItem('zw_state_v1'));
  state.g3.open.rivodezod = ['sh-graffiti'];
  state.g3.wk.seen = state.g3.wk.prev?.w ?? '';
  localStorage.setItem('zw_state_v1', JSON.stringify(state));
  window.__g3qs = '&nointro=1&mute=1&quality=low&seed=5&s1=gem';
} else ${OWN_CLOCK}`;

async function press(page: Page, button: string): Promise<void> {
  await settle(page);
  await page.locator(`.screen.active ${button}`).first().click();
}

it('is painted by a finger on the glass, and the painting stays in the portfolio', async () => {
  const key = await guestKey(site);
  const { page, errors } = await browser.open({
    page: 'app',
    saved: 'games-day',
    world: 'rivodezod',
    before: BEFORE,
    key,
  });
  await press(page, '[data-g3="open"]');
  const games = (await (await page.waitForSelector('#g3-layer iframe')).contentFrame()) as unknown as Page;
  await games.locator('[data-game="sh-graffiti"] .tile-play').click();
  await until(games, () => G3.run?.phase === 'play' && (window.frozen = true));

  // The way that the intro's hand shows.
  const path = await games.evaluate(() => G3.run!.inst.ghost!()!.path!);
  const touch = await touchscreen(page, games);
  for (const [i, [x = 0, y = 0]] of path.entries()) {
    await touch(i ? 'touchMove' : 'touchStart', { x, y });
    await tick(games, 4);
  }
  await touch('touchEnd');
  await tick(games, 90);
  const { one, q } = await games.evaluate(() => (G3.run!.inst.state as Mural).C[0]);
  expect([one, q > 0.85]).toEqual([true, true]);

  await games.evaluate(() => (G3.params.bot = true));
  await playFor(games, 70);
  await page.waitForFunction(() => localStorage.getItem('zw_g3_photos')?.includes('sh-graffiti'));
  await page.reload();
  await press(page, '[data-rw3="trophies"]');
  await press(page, '[data-g3="pf"][data-pf="paint"]');
  const painting = page.locator('.screen.active img[src^="data:image/webp"]').first();
  await eventually(() => painting.evaluate((img: HTMLImageElement) => img.naturalHeight)).toBe(192);
  expect(errors).toEqual([]);
});
