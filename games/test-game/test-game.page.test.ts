import { expect, it } from 'vitest';
import { testBrowser } from '../../tools/testing';
import { heldMB } from '../core/testing';

const browser = testBrowser();

it('plays round after round on every quality tier, whatever happens to the page', async () => {
  const { page } = await browser.open({
    page: 'games',
    query: 'bot=1&nointro=1&sec=3&quality=high&grade=3',
  });
  await page.waitForFunction(() => !!window.G3?.gfx?.canvas && !!G3.meta.lesson?.());
  const memory: number[] = [];
  for (const tier of ['high', 'mid', 'low']) {
    await page.evaluate(async () => {
      await G3.load.script('games/test-game.js');
      G3.lastResult = null;
      G3.meta.isOpen = () => true;
      if (G3.run) G3.shell.next();
      else await G3.shell.launch('test-game');
    });
    // The page pauses itself: the test could be too late for a round of three seconds.
    const paused = await page.waitForFunction((level) => {
      if (G3.run?.phase !== 'play' || G3.run.playSec <= 0.5) return null;
      G3.quality.set(level);
      G3.shell.pause();
      return G3.run;
    }, tier);
    const stood = await paused.evaluate(async (run) => {
      const { playSec } = run!;
      await new Promise((resolve) => setTimeout(resolve, 300));
      return run!.phase === 'play' && run!.playSec === playSec;
    });
    expect(stood).toBe(true);
    await page.setViewportSize({ width: 740, height: 360 });
    await page.evaluate(() => {
      G3.shell.resume();
      window.dispatchEvent(new Event('blur'));
    });
    for (const hidden of [true, false]) {
      await page.evaluate((value) => {
        Object.defineProperty(document, 'hidden', { configurable: true, value });
        document.dispatchEvent(new Event('visibilitychange'));
      }, hidden);
      await page.waitForTimeout(100);
    }
    await page.setViewportSize({ width: 360, height: 780 });

    await page.waitForFunction(() => !!G3.lastResult);
    expect(await page.evaluate(() => G3.lastResult!.inputEvents)).toBeGreaterThan(0);
    memory.push(await heldMB(page));
  }
  expect(await page.evaluate(() => [G3.errors, G3.gfx.lateTints, G3.quality.level])).toEqual([[], 0, 'low']);
  expect(memory[2]).toBeLessThanOrEqual(memory[0]! + 0.2);
});
