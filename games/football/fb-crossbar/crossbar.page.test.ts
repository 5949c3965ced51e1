import { expect, inject, it } from 'vitest';
import { launch, openPage } from '../../../tools/browser';
import { freeze, OWN_CLOCK } from '../../../tools/clock';

it('plays whole rounds in the page on strong and weak phones, again and again', async () => {
  const browser = await launch();
  const { page } = await openPage(browser, inject('site'), {
    page: 'games',
    query: 'bot=1&skill=1&nointro=1&mute=1&seed=5&club=1&cel=f-cel-flag&items=f-boots,f-ball,f-kometa-trail',
    before: OWN_CLOCK,
  });
  await page.waitForFunction(() => G3.meta?.lesson?.(), null, { polling: 50 });
  const golden = { tier: 'high', mode: 'base', arena: 'club', gold: true } as const;
  const rounds = [golden, { tier: 'low', mode: 'master', arena: 'a3', gold: false } as const, golden];
  const memory: number[] = [];
  for (const round of rounds) {
    await page.evaluate((o) => {
      window.frozen = false;
      G3.quality.set(o.tier);
      G3.lastResult = null;
      G3.meta.isOpen = () => true;
      G3.meta.spend = async () => ({ gold: o.gold, index: 0, mode: o.mode, arena: o.arena });
      if (G3.run) G3.shell.home();
      void G3.shell.launch('fb-crossbar');
    }, round);
    await page.waitForFunction(() => G3.run?.phase === 'play', null, { polling: 50 });
    await freeze(page);
    await page.evaluate(() => {
      for (let i = 0; i < 60 * 80 && G3.run?.phase === 'play'; i++) window.tick();
      window.frozen = false;
    });
    await page.waitForFunction(() => G3.lastResult, null, { polling: 50 });
    const { result, mb } = await page.evaluate(() => ({ result: G3.lastResult!, mb: G3.gfx.totalMB() }));
    expect(result).toMatchObject({ medal: 3, mode: round.mode, gold: round.gold });
    expect(mb).toBeLessThan(64);
    memory.push(mb);
  }
  expect(await page.evaluate(() => [G3.errors, G3.gfx.lateTints])).toEqual([[], 0]);
  // The same round needs no more than the first time.
  expect(memory[2]).toBeLessThan(memory[0]! + 1);
  await browser.close();
}, 120_000);
