import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { OWN_CLOCK, tick } from '../../../tools/clock';
import { testBrowser } from '../../../tools/testing';
import { heldMB, playToEnd, playUntil } from '../../core/testing';
import { begin, MOMENTS } from './look';

const browser = testBrowser();

const open = async (query: string): Promise<Page> =>
  (await browser.open({ page: 'games', world: 'rivodezod', query, before: OWN_CLOCK })).page;

it('is played by a finger on the glass: hold, let go, tap, and be caught', async () => {
  const page = await open('nointro=1&mute=1&seed=5');
  await begin(page, []);
  const glass = await page.context().newCDPSession(page);
  const press = () => glass.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: 180, y: 600 }] });
  const lift = () => glass.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });

  await press();
  // Just before the top of the first swing.
  await tick(page, 63);
  await lift();
  await tick(page, 3);
  await press();
  await lift();
  await playUntil(page, MOMENTS.catch!);
  expect(await page.textContent('.banner')).toBe('Сальто!');
  expect(await page.evaluate(() => G3.run!.score)).toBeGreaterThanOrEqual(300);
  expect(await page.evaluate(() => G3.errors)).toEqual([]);
}, 120_000);

it('plays whole rounds in any dress, and keeps nothing of them', async () => {
  const page = await open('bot=1&skill=1&nointro=1&mute=1&seed=5');
  const dressed = ['winter', 'stadium', 'star', 's-cape', 's-mic', 's-kometa-trail', 's-kometa-cel'];
  const memory: number[] = [];
  for (const words of [dressed, ['gold'], dressed]) {
    await begin(page, words);
    await page.waitForFunction((dyed) => !dyed || G3.gfx.images['tint:sh-trapeze-cel-spin'], words === dressed, {
      polling: 50,
    });
    await playToEnd(page);
    memory.push(await heldMB(page));
    const after = await page.evaluate(() => {
      const seen = { score: G3.lastResult!.score, mb: G3.gfx.totalMB() };
      G3.shell.home();
      return { ...seen, dyed: Object.keys(G3.gfx.images).filter((key) => key.startsWith('tint:')) };
    });
    expect(after.score).toBeGreaterThanOrEqual(2800);
    expect(after.mb).toBeLessThan(64);
    expect(after.dyed).toEqual([]);
  }
  expect(memory[2]).toBeLessThan(memory[0]! + 1);
  expect(await page.evaluate(() => G3.errors)).toEqual([]);
}, 240_000);
