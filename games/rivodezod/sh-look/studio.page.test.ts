import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { OWN_CLOCK, tick } from '../../../tools/clock';
import { testBrowser } from '../../../tools/testing';
import { playFor, touchscreen, until } from '../../core/testing';
import { begin } from './places';
import type { Studio } from './studio';

const browser = testBrowser();
const PATIENCE_MS = 600_000;

const open = async (more = ''): Promise<Page> =>
  (
    await browser.open({
      page: 'games',
      world: 'rivodezod',
      query: `nointro=1&mute=1&seed=5${more}`,
      before: OWN_CLOCK,
    })
  ).page;

it(
  'is dressed by tap and by drag on the glass, and a gold round sends one cover',
  async () => {
    const page = await open();
    await begin(page, ['gold', 'space']);
    const touch = await touchscreen(page);
    const stroke = async (...points: { x: number; y: number }[]) => {
      for (const [i, point] of points.entries()) await touch(i ? 'touchMove' : 'touchStart', point);
      await touch('touchEnd');
      await tick(page, 20);
    };
    const { cells, go } = await page.evaluate(() => {
      const { at, cellSt } = G3.run!.inst.state as Studio;
      const bySlot = at.cells.flatMap(({ x, y }, i) =>
        cellSt[i]!.pop ? [[cellSt[i]!.it!.slot, { x: x + 30, y: y + 30 }] as const] : [],
      );
      return { cells: [...new Map(bySlot).values()], go: at.goB };
    });
    await stroke(cells[0]!);
    await stroke(cells[1]!, { x: 180, y: 400 });
    await stroke(cells[2]!, { x: 100, y: 250 });
    await stroke(go);
    await playFor(page, 30);
    expect(await page.evaluate(() => G3.run!.result!.stats)).toMatchObject({ items: 3, speed: 200, key: 'space' });
    const photos = await page.evaluate(() => G3.bridge.log.filter(({ type }) => type === 'g3:photo'));
    expect(photos).toMatchObject([{ kind: 'cover', w: 144, h: 192, keyName: 'Космос' }]);
    expect(await page.evaluate(() => G3.errors)).toEqual([]);
  },
  PATIENCE_MS,
);

it(
  'is won with nothing but the body and the first sheet of things',
  async () => {
    const page = await open('&bot=1&skill=1&quality=low');
    await page.route(/assets\/rivodezod\/(?!sh-look-(body|items)\.)/, (route) => route.abort());
    await begin(page, ['gold', 'master']);
    await playFor(page, 60);
    const { medal, errors } = await page.evaluate(() => ({ medal: G3.run!.result?.medal, errors: G3.errors }));
    expect(errors).toEqual([]);
    expect(medal).toBeGreaterThan(0);
  },
  PATIENCE_MS,
);

it(
  'dyes a later round as it dyed the first, and nothing once the child has left',
  async () => {
    const page = await open();
    const dyed = () =>
      page.evaluate(() => ({
        copies: Object.entries(G3.gfx.images).flatMap(([key, copy]) =>
          /~.*\|/.test(key) ? [(copy as HTMLCanvasElement).toDataURL()] : [],
        ),
        masks: ['sh-look-items', 'sh-look-items2'].filter((name) => G3.gfx.atlas(name)!.maskImg),
      }));
    await begin(page, ['gold']);
    const first = await dyed();
    expect([first.copies.length >= 12, first.masks]).toEqual([true, []]);
    await begin(page, ['gold']);
    expect(await dyed()).toEqual(first);

    const asked = page.waitForRequest(/-mask/);
    await page.route(/-mask/, async (route) => {
      await page.evaluate(() => G3.shell.home());
      await route.continue();
    });
    await page.evaluate(() => {
      G3.shell.home();
      void G3.shell.launch('sh-look');
    });
    await (await (await asked).response())!.finished();
    // Time for a late mask to do harm.
    await page.waitForTimeout(500);
    await until(page, () => !G3.run);
    expect(await dyed()).toEqual({ copies: [], masks: [] });
  },
  PATIENCE_MS,
);
