// The ten real games together, from local files as on a phone.
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { heldMB, launchRound, playFor, until } from '../../games/core/testing';
import { GAMES } from '../../games/manifest';
import type { G3State } from '../../shared/child-state';
import { OWN_CLOCK, settle } from '../../tools/clock';
import { eventually, testBrowser } from '../../tools/testing';
import { savedRecord } from '../shell/testing';
import { pressGames, WEEK_SEEN } from './places';

// A phone's web view is set to let the app's files read each other.
const browser = testBrowser(['--allow-file-access-from-files']);
const PATIENCE_MS = 900_000;

const stored = (page: Page): Promise<{ g3: G3State }> => savedRecord(page);
const FULL_BANK = `if (window === top && !sessionStorage.getItem('filled')) {
  sessionStorage.setItem('filled', '1');
  const state = JSON.parse(localStorage.getItem('zw_state_v1'));
  state.g3.bank = [{ ...state.g3.bank.pop(), n: 5, u: 0, g: 1, ug: 0 }];
  state.g3.day.r = 0;
  state.g3.games = {};
  localStorage.setItem('zw_state_v1', JSON.stringify(state));
} else if (window !== top) {
  ${OWN_CLOCK};
  window.frozen = true;
}`;

it.each([
  ['football', []],
  ['rivodezod', ['cover', 'painting']],
] as const)(
  'the five games of %s are played from the app, which keeps their results and pictures',
  async (world, pictures) => {
    const before = `${WEEK_SEEN};${FULL_BANK}`;
    const { page } = await browser.open({ page: 'app', saved: 'games-month', world, file: true, before });
    await page.evaluate(() => {
      window.__g3qs = '&bot=1&skill=1&nointro=1&mute=1&seed=5&quality=low';
    });
    await pressGames(page, 'open');
    const frame = (await (await page.waitForSelector('#g3-layer iframe')).contentFrame())!;
    const phase = (name: string) =>
      frame.waitForFunction((name) => G3.run?.phase === name, name, { polling: 100, timeout: 120_000 });
    const ids = GAMES.filter((game) => game.world === world).map(({ id }) => id);
    // The lesson's gold round comes last, and only that one makes a cover.
    for (const id of [...ids, world === 'football' ? 'fb-freekick' : 'sh-look']) {
      await frame.locator(`[data-game="${id}"] .tile-play`).tap();
      await phase('play');
      await playFor(frame, 180);
      await phase('poster');
      const score = await frame.evaluate(() => G3.run!.result!.score);
      expect(score, id).toBeGreaterThan(0);
      expect((await stored(page)).g3.games[id]?.b, id).toBeGreaterThanOrEqual(score);
      await frame.evaluate(() => G3.shell.home());
      // A quicker tap at the same spot would be the second half of a double one.
      await settle(page);
    }
    expect(await frame.evaluate(() => G3.errors)).toEqual([]);
    const kinds = async () => [...new Set((await stored(page)).g3.portfolio.map(({ kind }) => kind))].sort();
    await eventually(kinds).toEqual(pictures);
    await page.reload();
    expect(await kinds()).toEqual(pictures);
  },
  PATIENCE_MS,
);

/** Counts the page's sound sources that have begun and not ended. */
const EARS = `{
  window.sounding = new Set();
  for (const { prototype } of [AudioScheduledSourceNode, AudioBufferSourceNode]) {
    const { start } = prototype;
    prototype.start = function (...when) {
      window.sounding.add(this);
      this.addEventListener('ended', () => window.sounding.delete(this));
      return start.apply(this, when);
    };
  }
}`;

it(
  'ten games in a row, each left in the middle: no sound goes on, and memory is where it began',
  async () => {
    const query = 'bot=1&skill=1&nointro=1&seed=5&quality=mid&club=1&venue=1';
    const { page } = await browser.open({ page: 'games', file: true, query, before: `${OWN_CLOCK};${EARS}` });
    await until(page, () => G3.meta?.lesson?.());
    await page.evaluate(() => G3.audio.resume());
    const sounding = () => page.evaluate<number>('window.sounding.size');
    const held: number[] = [];
    for (const { id } of [...GAMES, GAMES[0]!]) {
      await launchRound(page, id, {});
      await playFor(page, 9);
      expect(await sounding(), `${id} is heard`).toBeGreaterThan(0);
      await page.evaluate(() => G3.shell.home());
      await expect.poll(sounding, { timeout: 30_000, message: `still heard after ${id}` }).toBe(0);
      held.push(await heldMB(page));
    }
    expect(await page.evaluate(() => G3.errors)).toEqual([]);
    expect(held.at(-1), `MB after each game: ${held.map(Math.round)}`).toBeLessThan(held[0]! + 2);
  },
  PATIENCE_MS,
);
