import { expect, it } from 'vitest';
import { OWN_CLOCK } from '../../../tools/clock';
import { testBrowser } from '../../../tools/testing';
import { launchRound, playUntil, touchscreen } from '../../core/testing';
import type { Match } from './match';
import type { Snap } from './snapshot';

const browser = testBrowser();

it('is played by two fingers at once, in the plain shirt when half of the numbered one is missing', async () => {
  const { page } = await browser.open({ page: 'games', query: 'nointro=1&mute=1&seed=1', before: OWN_CLOCK });
  await page.route('**/fb-duel-tv-nonum.*', (route) => route.abort());
  await launchRound(page, 'fb-duel', {}, { look: { items: ['f-kit'], cel: null } });
  expect(await page.evaluate(() => Object.keys(G3.gfx.images))).toEqual(
    expect.arrayContaining(['fb-duel:fb-player-tv', 'fb-duel:fb-duel-tv']),
  );

  const touch = await touchscreen(page);
  const left = { id: 1, x: 125, y: 630 };
  const right = { id: 2, x: 270, y: 630 };

  await playUntil<Snap>(page, (s) => s.by < 30);
  await touch('touchStart', left);
  await touch('touchStart', left, right);
  await playUntil(page, () => false, 3);
  await touch('touchEnd', right);
  await playUntil(page, () => false, 20);
  const seen = await page.evaluate(() => {
    const { hero, stats } = G3.run!.inst.state as Match;
    return { running: hero.vx > 50, kicks: stats.kicks, errors: G3.errors };
  });
  expect(seen).toEqual({ running: true, kicks: 1, errors: [] });
});
