import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { OWN_CLOCK, tick } from '../../../tools/clock';
import { testBrowser } from '../../../tools/testing';
import { playUntil, touchscreen } from '../../core/testing';
import { begin, MOMENTS } from './places';

const browser = testBrowser();

const open = async (query: string): Promise<Page> =>
  (await browser.open({ page: 'games', world: 'rivodezod', query, before: OWN_CLOCK })).page;

it('is played by a finger on the glass: hold, let go, tap, and be caught', async () => {
  const page = await open('nointro=1&mute=1&seed=5');
  await begin(page, []);
  const touch = await touchscreen(page);
  const press = () => touch('touchStart', { x: 180, y: 600 });
  const lift = () => touch('touchEnd');

  await press();
  // Just before the top of the first swing.
  await tick(page, 65);
  await lift();
  await tick(page, 3);
  await press();
  await lift();
  await playUntil(page, MOMENTS.catch!);
  expect(await page.textContent('.banner')).toBe('Сальто!');
  expect(await page.evaluate(() => G3.run!.score)).toBeGreaterThanOrEqual(300);
  expect(await page.evaluate(() => G3.errors)).toEqual([]);
});

it('lights the artists softly on a weak phone, where the engine would draw discs with hard edges', async () => {
  const page = await open('nointro=1&mute=1&seed=5&bot=1&skill=1&quality=low');
  await begin(page, []);
  await page.evaluate(() => {
    G3.gfx.glow = () => {
      throw new Error('a disc');
    };
  });
  await playUntil(page, MOMENTS.catch!);
  expect(await page.evaluate(() => G3.errors)).toEqual([]);
});
