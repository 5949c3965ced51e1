import { expect, it } from 'vitest';
import { OWN_CLOCK } from '../../../tools/clock';
import { testBrowser } from '../../../tools/testing';
import { launchRound, playUntil, until } from '../../core/testing';
import type { Match } from './match';
import type { Snap } from './snapshot';

const browser = testBrowser();

it('keeps its painted view through two quick resizes, and a real finger catches the first ball', async () => {
  const { page } = await browser.open({ page: 'games', query: 'nointro=1&mute=1&seed=1', before: OWN_CLOCK });
  await launchRound(page, 'fb-keeper', {});
  const painted = await page.evaluate(() => {
    const { height } = G3.gfx.images['fb-keeper:frame']!;
    G3.run!.inst.resize!(400, 900);
    G3.run!.inst.resize!(360, 780);
    return height;
  });
  // The goal drawn by code makes a taller layer than its picture.
  await page.waitForFunction((h) => G3.gfx.images['fb-keeper:frame']!.height === h, painted, { polling: 50 });
  await until(page, () => !Object.keys(G3.gfx.images).some((key) => key.includes('/kv-')));
  await page.waitForTimeout(500);
  expect(await page.evaluate(() => G3.gfx.images['fb-keeper:frame']!.height / G3.gfx.dpr)).toBeCloseTo(325, -1);

  const [dx, dy] = await page.evaluate(() => {
    const { queue, L } = G3.run!.inst.state as Match;
    return [(queue[0]!.tx * L.ppx) / 1.5, (L.gy1 - queue[0]!.ty * L.ppy - L.readyY) / 1.5] as const;
  });
  const device = await page.context().newCDPSession(page);
  for (let i = 0; i <= 20; i++) {
    const touchPoints = [{ x: 180 + (dx * i) / 20, y: 650 + (dy * i) / 20 }];
    await device.send('Input.dispatchTouchEvent', { type: i ? 'touchMove' : 'touchStart', touchPoints });
    await playUntil(page, () => false, 1);
  }
  await playUntil<Snap>(page, (s) => s.bm === 'held' || s.bm === 'net');
  expect(await page.evaluate(() => [G3.hud.value, G3.errors])).toEqual([150, []]);
}, 120_000);
