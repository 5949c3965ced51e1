import { expect, it } from 'vitest';
import { OWN_CLOCK } from '../../../tools/clock';
import { testBrowser } from '../../../tools/testing';
import { heldMB, launchRound, playToEnd, playUntil, until } from '../../core/testing';

const browser = testBrowser();

it('plays whole rounds in the page on strong and weak phones, again and again', async () => {
  const { page } = await browser.open({
    page: 'games',
    query: 'bot=1&skill=1&nointro=1&mute=1&seed=5&club=1&cel=f-cel-flag&items=f-boots,f-ball,f-kometa-trail',
    before: OWN_CLOCK,
  });
  const golden = { tier: 'high', mode: 'base', arena: 'club', gold: true } as const;
  const rounds = [golden, { tier: 'low', mode: 'master', arena: 'a3', gold: false } as const, golden];
  const memory: number[] = [];
  for (const { tier, ...round } of rounds) {
    await until(page, () => G3.meta?.lesson?.());
    await page.evaluate((tier) => G3.quality.set(tier), tier);
    await launchRound(page, 'fb-crossbar', round);
    // The sheet that is prepared last: a round played faster than real time would outrun it.
    await until(page, () => G3.gfx.images['fb-crossbar:fb-cel-flag-face-prop']);
    await playToEnd(page);
    const { result, mb } = await page.evaluate(() => ({ result: G3.lastResult!, mb: G3.gfx.totalMB() }));
    expect(result).toMatchObject({ medal: 3, mode: round.mode, gold: round.gold });
    expect(mb).toBeLessThan(64);
    memory.push(await heldMB(page));
  }
  expect(await page.evaluate(() => [G3.errors, G3.gfx.lateTints])).toEqual([[], 0]);
  // The same round needs no more than the first time.
  expect(memory[2]).toBeLessThan(memory[0]! + 1);

  // What the round has made goes with it.
  await page.evaluate(() => G3.shell.home());
  expect(await page.evaluate(() => Object.keys(G3.gfx.images).filter((key) => key.startsWith('fb-crossbar:')))).toEqual(
    [],
  );
}, 240_000);

it('is played by a finger, also when none of its pictures can be had', async () => {
  const { page } = await browser.open({
    page: 'games',
    query: 'nointro=1&mute=1&seed=1',
    before: OWN_CLOCK,
  });
  await page.route('**/assets/football/**', (route) => route.abort());
  await launchRound(page, 'fb-crossbar', { arena: 'a2' });

  const device = await page.context().newCDPSession(page);
  let timestamp = Date.now() / 1000;
  /** A finger through these heights on the screen, each reached after so many ms. */
  async function pull(from: number, ...moves: [y: number, ms: number][]): Promise<number> {
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y: number, ms: number) => {
      timestamp += ms / 1000;
      const touchPoints = type === 'touchEnd' ? [] : [{ x: 180, y }];
      return device.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp });
    };
    await touch('touchStart', from, 0);
    for (const [y, ms] of moves) await touch('touchMove', y, ms);
    await touch('touchEnd', 0, 5);
    await playUntil(page, () => false, 140);
    return page.evaluate(() => G3.run!.score);
  }

  // The upper part of the screen is no slingshot; then into the window, a rest, and a flick for backspin.
  expect(await pull(200, [340, 400], [341, 300])).toBe(0);
  expect(await pull(500, [640, 400], [641, 200], [640, 200], [710, 120])).toBe(300);
  expect(await page.evaluate(() => G3.errors)).toEqual([]);
}, 60_000);
