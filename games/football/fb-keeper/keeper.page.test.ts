import { expect, it } from 'vitest';
import { OWN_CLOCK } from '../../../tools/clock';
import { testBrowser } from '../../../tools/testing';
import { launchRound, playUntil, touchscreen } from '../../core/testing';
import type { Match } from './match';
import type { Snap } from './snapshot';

const browser = testBrowser();

it('keeps its painted view through two quick resizes, and a real finger catches the first ball', async () => {
  const { page } = await browser.open({ page: 'games', query: 'nointro=1&mute=1&seed=1', before: OWN_CLOCK });
  await launchRound(page, 'fb-keeper', {});
  const pictures = await page.evaluateHandle(() => {
    const decoded: ImageBitmap[] = [];
    const decode = window.createImageBitmap.bind(window);
    const noted = async (source: ImageBitmapSource) => {
      const made = await decode(source);
      decoded.push(made);
      return made;
    };
    Object.assign(window, { createImageBitmap: noted });
    G3.run!.inst.resize!(400, 900);
    G3.run!.inst.resize!(360, 780);
    return decoded;
  });
  // Each resize decodes two pictures, and closes them when its layers are built or a newer resize has come.
  const closed = (all: ImageBitmap[]) => all.length === 4 && all.every(({ width }) => !width);
  await page.waitForFunction(closed, pictures, { polling: 50, timeout: 100_000 });
  // The goal drawn by code makes a far taller layer than its picture.
  expect(await page.evaluate(() => G3.gfx.images['fb-keeper:frame']!.height / G3.gfx.dpr)).toBeCloseTo(325, -1);

  const [dx, dy] = await page.evaluate(() => {
    const { queue, L } = G3.run!.inst.state as Match;
    return [(queue[0]!.tx * L.ppx) / 1.5, (L.gy1 - queue[0]!.ty * L.ppy - L.readyY) / 1.5] as const;
  });
  const touch = await touchscreen(page);
  for (let i = 0; i <= 20; i++) {
    await touch(i ? 'touchMove' : 'touchStart', { x: 180 + (dx * i) / 20, y: 650 + (dy * i) / 20 });
    await playUntil(page, () => false, 1);
  }
  await playUntil<Snap>(page, (s) => s.bm === 'held' || s.bm === 'net');
  expect(await page.evaluate(() => [G3.hud.value, G3.errors])).toEqual([150, []]);
});
