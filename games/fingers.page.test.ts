// A small hand holds the phone: in every game a thumb lies on the glass while the other hand plays. One game alone:
//   npx vitest run --project page games/fingers -t fb-crossbar
import type { Page } from 'playwright-core';
import { describe, expect, it } from 'vitest';
import { OWN_CLOCK } from '../tools/clock';
import { testBrowser } from '../tools/testing';
import { DRESS, launchRound, playFor, touchscreen, until } from './core/testing';
import { GAMES } from './manifest';

const browser = testBrowser();

const EDGE = 352;

/** The game follows a finger at the right edge. */
const heard = (page: Page) =>
  page.evaluate((edge) => [...G3.input.pointers().values()].some(({ x }) => x === edge), EDGE);

describe.each(GAMES.map(({ id, world }) => [id, world]))('a game', { timeout: 600_000 }, (id, world) => {
  it(`${id} hears a finger from 3-2-1 and from a pause once it moves, and is won beside a thumb that rests`, async () => {
    const query = `world=${world}&bot=1&skill=1&nointro=1&mute=1&seed=5&club=1&venue=1&quality=low`;
    const { page, errors } = await browser.open({ page: 'games', query, before: OWN_CLOCK });
    const touch = await touchscreen(page);
    const slide = async (from: number) => {
      for (let y = from; y <= from + 100; y += 10) await touch('touchMove', { x: EDGE, y });
    };

    await launchRound(page, id, {}, DRESS[world], () => touch('touchStart', { x: EDGE, y: 500 }));
    expect(await heard(page), 'a finger that lies there since 3-2-1').toBe(false);
    // The synthetic player has begun meanwhile.
    await page.evaluate(() => G3.bot.clear());
    await slide(500);
    expect(await heard(page), 'the same finger when it moves').toBe(true);
    await playFor(page, 5);

    // The page holds on to a finger that comes down during play, unlike one from 3-2-1.
    await touch('touchEnd');
    await touch('touchStart', { x: EDGE, y: 550 });
    await page.evaluate(() => void G3.shell.pause());
    await until(page, () => document.querySelector('.pause-play'));
    await page.evaluate(() => document.querySelector<HTMLElement>('.pause-play')!.click());
    await until(page, () => !G3.run!.paused);
    expect(await heard(page), 'a finger held through a pause').toBe(false);
    await slide(550);
    expect(await heard(page), 'the same finger when it moves').toBe(true);

    await playFor(page, 180);
    await until(page, () => G3.run!.result);
    expect(await page.evaluate(() => G3.run!.result!.medal), 'the medal of a master').toBeGreaterThan(0);
    expect(errors).toEqual([]);
  });
});
