// A child has earned a reward or painted a picture, and then the phone changed hands. What each child has in the end,
// as the family sees it.

import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { expect, test, vi } from 'vitest';
import { guestKey } from '../../../tools/browser';
import { settle } from '../../../tools/clock';
import { eventually, site } from '../../../tools/testing';
import {
  activeScreen,
  answer,
  killed,
  lastRecord,
  letThrough,
  noRoomFor,
  savedRecord,
  typeCode,
  written,
} from '../../shell/testing';
import { goHome, HUMMING, takeReward, tell } from '../testing';
import {
  child,
  fillUp,
  hand,
  LEV,
  NO_ROOM,
  phone,
  SLOW_STORE,
  SONYA,
  START,
  secondTab,
  siblings,
  solve,
  TUESDAY,
  WEDNESDAY,
} from './testing';

vi.setConfig({ testTimeout: 120_000 });

for (const full of ['', ' and too full from then on'] as const)
  test(`a reward that Sonya has not taken waits until the phone, which is Lev’s${full}, is hers again`, async () => {
    const { sonya, lev, page } = await siblings(WEDNESDAY);
    await solve(page);
    if (full) await fillUp(page, lev.linked.zw_child);
    await hand(page, lev, 'Лев');
    await page.reload();
    await page.waitForSelector('#starting', { state: 'detached' });
    await page.click('#btn-mission');
    expect(await page.isVisible('#btn-task-reward')).toBe(false);
    await hand(page, sonya, 'Соня');
    await page.click('#btn-mission');
    await page.click('#btn-task-reward');
    await eventually(sonya.copy).toMatchObject({ stars: 63 });
    expect(await lev.copy()).toMatchObject({ stars: 30 });
  });

test('what Lev earns on a phone without room for his record is still there when the app is opened again', async () => {
  const { lev, page } = await siblings(WEDNESDAY);
  await page.addInitScript(NO_ROOM);
  await page.evaluate(NO_ROOM);
  await hand(page, lev, 'Лев');
  await page.route('**/state*', (route) => route.abort());
  await solve(page);
  await takeReward(page, '#btn-task-reward');
  await eventually(() => lastRecord(page)).toMatchObject({ nickname: 'Лев', stars: 33 });
  await page.reload();
  await eventually(() => page.innerText('#home-nickname')).toBe('Лев');
  await letThrough(page, '**/state*');
  await eventually(lev.copy).toMatchObject({ nickname: 'Лев', stars: 33 });
});

test('a phone too full to note whose a reward is stays Sonya’s, and so does the reward', async () => {
  const { lev, page } = await siblings(WEDNESDAY);
  await solve(page);
  await goHome(page);
  await fillUp(page);
  await typeCode(page, await lev.code());
  await answer(page, '#replace-yes');
  await eventually(() => page.textContent('#fam-note')).toContain('нет места');
  await page.reload();
  await takeReward(page, '#btn-task-reward');
  expect(await savedRecord(page)).toMatchObject({ nickname: 'Соня', stars: 63 });
});

for (const since of ['a profile in the cabinet', 'its first family'] as const)
  test(`a reward stays Sonya’s although the phone had no room to become Lev’s, and has got ${since} since`, async () => {
    const key = since === 'its first family' ? '' : await guestKey(site);
    const lev = await child(LEV);
    const page = await phone(SONYA, { ...START, zw_family_key: key }, async (page) => {
      await page.context().addInitScript(WEDNESDAY + HUMMING);
      if (!key) await page.context().route('**/guest', (route) => route.abort());
    });
    await solve(page);
    await goHome(page);
    await page.evaluate(noRoomFor('zw_child'));
    await typeCode(page, await lev.code());
    await answer(page, '#replace-yes');
    await eventually(() => page.textContent('#fam-note')).toContain('нет места');
    if (!key) {
      // The app is closed before it can note that the lesson goes along.
      await fillUp(page);
      await letThrough(page, '**/guest');
      await page.evaluate(() => window.dispatchEvent(new Event('online')));
      await page.waitForFunction(() => localStorage.zw_family_key);
    }
    await page.reload();
    await page.waitForSelector('#starting', { state: 'detached' });
    if (key) {
      const sonya = await child(undefined, key);
      await hand(page, lev, 'Лев');
      await hand(page, sonya, 'Соня');
    }
    await page.reload();
    await page.waitForSelector('#starting', { state: 'detached' });
    if ((await activeScreen(page)) === 's-home') await page.click('#btn-mission');
    await takeReward(page, '#btn-task-reward');
    expect(await savedRecord(page)).toMatchObject({ nickname: 'Соня', stars: 63 });
  });

test('a reward waits for Sonya’s record, which found no room on the phone, until the server has brought it', async () => {
  const { sonya, lev, page } = await siblings(TUESDAY);
  await tell(page);
  await takeReward(page);
  await page.reload();
  await tell(page, 12);
  await page.waitForSelector('#btn-reward:visible');
  await hand(page, lev, 'Лев');
  await fillUp(page);
  await page.evaluate(NO_ROOM);
  await hand(page, sonya, 'Соня');
  await page.route('**/state*', async (route) => {
    await page.waitForSelector('#starting', { state: 'detached' });
    await route.continue();
  });
  await page.reload();
  await eventually(() => page.innerText('#home-nickname')).toBe('Соня');
  await page.click('#btn-mission');
  await page.click('#btn-reward');
  await eventually(sonya.copy).toMatchObject({ stars: 66 });
});

test('a phone killed soon after it became Lev’s wakes up as his, with his lesson', async () => {
  const { sonya, lev, page } = await siblings(WEDNESDAY);
  const before = await written(page);
  await hand(page, lev, 'Лев');
  await page.context().setOffline(true);
  await solve(page);
  await takeReward(page, '#btn-task-reward');
  await eventually(() => lastRecord(page)).toMatchObject({ nickname: 'Лев', stars: 33 });
  await page.context().setOffline(false);
  await killed(page, before);
  await eventually(() => page.innerText('#home-nickname')).toBe('Лев');
  await eventually(lev.copy).toMatchObject({ nickname: 'Лев', stars: 33 });
  expect(await sonya.copy()).toMatchObject({ nickname: 'Соня', stars: 60 });
});

test('a phone killed right after a code has connected it is still Sonya’s, who has chosen a name on another one', async () => {
  const sonya = await child({ nickname: 'Соня', savedTs: 5 });
  const page = await phone({ nickname: 'Гость', savedTs: 6 }, { zw_family_key: await guestKey(site) });
  const before = await written(page);
  await typeCode(page, await sonya.code());
  await eventually(() => page.textContent('#fam-note')).toContain('Готово!');
  await page.addInitScript(SLOW_STORE);
  await killed(page, before);
  await eventually(() => page.innerText('#home-nickname')).toBe('Соня');
  expect(await sonya.copy()).toMatchObject({ nickname: 'Соня' });
});

test('the parent hands the phone to Lev in two windows at once: the reward that Sonya has not taken stays hers', async () => {
  const { sonya, lev, page } = await siblings(WEDNESDAY);
  await solve(page);
  await goHome(page);
  // The other window is slow: its store answers when this one is done, and it hears late what others have stored.
  const tab = await page.context().newPage();
  await tab.addInitScript(`{
    addEventListener('storage', (event) => event.stopImmediatePropagation());
    const wait = setTimeout;
    window.setTimeout = (act, ms) => wait(act, window.isSlow ? 60_000 : ms);
    Object.defineProperty(IDBTransaction.prototype, 'oncomplete', {
      set(done) { this.addEventListener('complete', () => (window.isSlow ? fetch('/over').then(done) : done())); },
    });
  }`);
  let end = () => {};
  const over = new Promise<void>((done) => {
    end = done;
  });
  await tab.route('**/over', (route) => over.then(() => route.fulfill()));
  await tab.goto(site.url);
  await tab.waitForSelector('#btn-task-reward:visible');
  await goHome(tab);
  await typeCode(page, await lev.code());
  await tab.click('#btn-parent');
  for (const one of [page, tab]) await one.waitForSelector('#replace-gate:not([hidden])');
  await settle(tab);
  await tab.evaluate('window.isSlow = true');
  const asked = tab.waitForRequest('**/over');
  await tab.click('#replace-yes');
  await asked;
  await page.click('#replace-yes');
  await eventually(() => page.textContent('#fam-note')).toContain('Готово!');
  end();
  await eventually(() => tab.textContent('#fam-note')).toMatch(/Готово|повторим/);
  const next = await secondTab(page);
  for (const one of [tab, page]) await one.close();
  await hand(next, sonya, 'Соня');
  await next.click('#btn-mission');
  await next.click('#btn-task-reward');
  await eventually(sonya.copy).toMatchObject({ stars: 63 });
  expect(await lev.copy()).toMatchObject({ stars: 30 });
});

test('a tab left in Sonya’s lesson pays nothing to Lev, whose phone it is by then', async () => {
  const { sonya, lev, page } = await siblings(WEDNESDAY);
  const tab = await page.context().newPage();
  await tab.goto(site.url);
  await solve(tab);
  await page.bringToFront();
  await hand(page, lev, 'Лев');
  await tab.bringToFront();
  await tab.click('#btn-task-reward');
  await eventually(() => tab.innerText('#home-nickname')).toBe('Лев');
  await tab.waitForTimeout(600);
  expect([await lev.copy(), await sonya.copy()]).toMatchObject([{ stars: 30 }, { stars: 60 }]);
  await tab.close();
  await page.reload();
  await hand(page, sonya, 'Соня');
  await page.click('#btn-mission');
  await page.click('#btn-task-reward');
  await eventually(sonya.copy).toMatchObject({ stars: 63 });
});

/** Enters the games, and returns a function that finishes a painting there. */
async function enterGraffiti(page: Page): Promise<() => Promise<void>> {
  await page.click('#s-home .g3-open');
  const games = (await (await page.waitForSelector('#g3-layer iframe')).contentFrame())!;
  await page.waitForSelector('.g3-wait', { state: 'detached' });
  return () =>
    games.evaluate(() => {
      const data = document.createElement('canvas').toDataURL('image/webp');
      const photo = { game: 'sh-graffiti', kind: 'painting', medal: 3, bytes: 900, t: Date.now(), data };
      parent.postMessage({ type: 'g3:photo', ...photo }, '*');
    });
}

test('a painting that Sonya ends when the phone is Lev’s by then, in another window, leaves his gallery whole', async () => {
  const { lev, page } = await siblings(WEDNESDAY);
  const other = await secondTab(page);
  await page.bringToFront();
  const paint = await enterGraffiti(page);
  await other.bringToFront();
  await hand(other, lev, 'Лев');
  const pictures = '{"painting":"data:image/webp;base64,"}';
  await other.evaluate((pictures) => {
    localStorage[`zw_g3_photos:${localStorage.zw_child}`] = pictures;
  }, pictures);
  await paint();
  await other.waitForTimeout(500);
  expect(await other.evaluate(() => localStorage[`zw_g3_photos:${localStorage.zw_child}`])).toBe(pictures);
  expect((await savedRecord(other)).g3.portfolio).toEqual([]);
});

test('Lev’s and Sonya’s paintings are theirs again after the phone has killed the app, right after his move', async () => {
  const { sonya, lev, page } = await siblings(WEDNESDAY);
  const before = await written(page);
  const paint = async (nickname: string): Promise<void> => {
    await (await enterGraffiti(page))();
    await eventually(() => lastRecord(page)).toMatchObject({ nickname, g3: { portfolio: [{ kind: 'painting' }] } });
    await page.goBack();
  };
  await paint('Соня');
  await hand(page, lev, 'Лев');
  await paint('Лев');
  // An invite opens a family of his own, to which he comes with his record.
  await typeCode(page, readFileSync(join(site.dataDir, 'invites.txt'), 'utf8').split('\n', 1)[0]!);
  await eventually(() => page.textContent('#fam-note')).toContain('Подключено');
  await killed(page, before);
  expect(await page.innerText('#home-nickname')).toBe('Лев');
  await eventually(() => page.evaluate('localStorage.zw_g3_photos')).toContain('sh-graffiti');
  await hand(page, sonya, 'Соня');
  const paintings = () => page.evaluate(() => localStorage[`zw_g3_photos:${localStorage.zw_child}`]);
  await eventually(paintings).toContain('sh-graffiti');
});
