import { expect, it } from 'vitest';
import { OWN_CLOCK, tick } from '../../../tools/clock';
import { testBrowser } from '../../../tools/testing';
import { playUntil, touchscreen } from '../../core/testing';
import { launchOnStage } from '../common/testing';
import type { Show } from './show';
import type { Snap } from './snapshot';

const browser = testBrowser();

it('takes a swipe and a double from real fingers on the glass', async () => {
  const query = 'nointro=1&mute=1&track=neon';
  const { page } = await browser.open({ page: 'games', world: 'rivodezod', query, before: OWN_CLOCK });
  await launchOnStage(page, 'sh-hit', ['trial:1']);
  const touch = await touchscreen(page);
  const stats = () => page.evaluate(() => (G3.run!.inst.state as Show).R!.stats);

  // The turn that opens the drop, and the double that opens its second bar.
  await playUntil<Snap>(page, ({ st }) => st > (12 * 240) / 104 - 0.03);
  await touch('touchStart', { x: 170, y: 630 });
  await tick(page, 3);
  await touch('touchMove', { x: 230, y: 630 });
  await touch('touchEnd');
  expect(await stats()).toMatchObject({ perfect: 1 });
  await playUntil<Snap>(page, ({ st }) => st > (13 * 240) / 104 - 0.03);
  await touch('touchStart', { x: 180, y: 630, id: 0 }, { x: 295, y: 630, id: 1 });
  await touch('touchEnd');
  expect(await stats()).toMatchObject({ perfect: 3, combo: 2 });
  expect(await page.evaluate(() => G3.errors)).toEqual([]);
});

it('keeps the progress bar off a performer who jumps', async () => {
  const { page } = await browser.open({
    page: 'games',
    world: 'rivodezod',
    query: 'nointro=1&mute=1&bot=1',
    before: OWN_CLOCK,
  });
  await launchOnStage(page, 'sh-hit', []);
  await playUntil<Snap>(page, ({ jp }) => jp > 0);
  const { bar, hair } = await page.evaluate(() => {
    const { GM } = G3.run!.inst.state as Show;
    const { frames, anims = {} } = G3.gfx.atlas('sh-dance')!;
    const [standing, ...jumping] = [anims.idle![0]!, ...anims.jump!].map((i) => frames[i as number]!);
    const highest = Math.max(...jumping.map(({ ay = 0 }) => ay)) / standing!.h;
    return {
      bar: document.querySelector('.hud-track')!.getBoundingClientRect().bottom,
      hair: GM.perfY - 0.2 * GM.H * highest,
    };
  });
  expect(bar).toBeLessThan(hair);
});
