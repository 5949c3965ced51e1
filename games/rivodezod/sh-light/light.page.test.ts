import { expect, it } from 'vitest';
import { OWN_CLOCK, tick } from '../../../tools/clock';
import { testBrowser } from '../../../tools/testing';
import { playUntil } from '../../core/testing';
import { launchOnStage } from '../common/testing';
import type { Show } from './show';
import type { Snap } from './snapshot';

const browser = testBrowser();

it('two real fingers carry their beams through a crossing', async () => {
  const query = 'nointro=1&mute=1&seed=0&quality=low';
  const { page } = await browser.open({ page: 'games', world: 'rivodezod', query, before: OWN_CLOCK });
  await launchOnStage(page, 'sh-light', []);
  const glass = await page.context().newCDPSession(page);
  const touchArtists = async (type: 'touchStart' | 'touchMove') => {
    const touchPoints = await page.evaluate(() => {
      const { at, GM } = G3.run!.inst.state as Show;
      return at.map(({ x, y }, id) => ({ x, y: y + GM.off, id }));
    });
    await glass.send('Input.dispatchTouchEvent', { type, touchPoints });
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
}, 120_000);
