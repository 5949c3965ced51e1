import { expect, it } from 'vitest';
import { OWN_CLOCK, tick } from '../../../tools/clock';
import { testBrowser } from '../../../tools/testing';
import { playUntil, touchscreen } from '../../core/testing';
import { launchOnStage } from '../common/testing';
import type { Show } from './show';
import type { Snap } from './snapshot';

const browser = testBrowser();

it('two real fingers carry their beams through a crossing', async () => {
  const query = 'nointro=1&mute=1&seed=0&quality=low';
  const { page } = await browser.open({ page: 'games', world: 'rivodezod', query, before: OWN_CLOCK });
  await launchOnStage(page, 'sh-light', []);
  const touch = await touchscreen(page);
  const touchArtists = async (type: 'touchStart' | 'touchMove') => {
    const artists = await page.evaluate(() => {
      const { at, GM } = G3.run!.inst.state as Show;
      return at.map(({ x, y }, id) => ({ x, y: y + GM.off, id }));
    });
    await touch(type, ...artists);
  };

  await playUntil<Snap>(page, ({ b }) => b > 30);
  await touchArtists('touchStart');
  for (let i = 0; i < 40; i++) {
    await tick(page, 3);
    await touchArtists('touchMove');
  }
  const seen = await page.evaluate(() => {
    const { crossPerfect, spots } = G3.run!.inst.state as Show;
    return { crossPerfect, swapped: spots[0].x > spots[1].x, errors: G3.errors };
  });
  expect(seen).toEqual({ crossPerfect: 1, swapped: true, errors: [] });
});

it('hands the browser less than 32 MB of pictures in a frame, with everything worn', async () => {
  const query = 'nointro=1&mute=1&seed=0&quality=mid&bot=1&skill=1';
  const { page } = await browser.open({ page: 'games', world: 'rivodezod', query, before: OWN_CLOCK });
  await launchOnStage(page, 'sh-light', ['s-costume', 's-cape', 's-shoes', 's-mic', 'winter']);
  // Both artists stand, and the fountains play.
  await playUntil<Snap>(page, ({ b }) => b > 17.2);
  const mb = await page.evaluate(() => {
    const { g } = G3.gfx;
    const drawn = new Set<ImageBitmap>();
    g.drawImage = (picture: CanvasImageSource) => void drawn.add(picture as ImageBitmap);
    window.tick();
    return [...drawn].reduce((sum, { width, height }) => sum + (4 * width * height) / 2 ** 20, 0);
  });
  expect(mb).toBeGreaterThan(2);
  expect(mb).toBeLessThan(32);
});
