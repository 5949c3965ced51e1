// A lesson has earned its reward, but the child hasn't taken it yet. It waits: when the app closes, when something else
// comes first, and in a second tab.

import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium, type Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { findShell, guestKey } from '../../tools/browser';
import { settle } from '../../tools/clock';
import { eventually, site, testBrowser } from '../../tools/testing';
import { activeScreen, journal, lastRecord, savedRecord, serverAt, typeCode } from '../shell/testing';
import {
  answerScore,
  goHome,
  HUMMING,
  onWeekday,
  openHomework,
  readAloud,
  retold,
  solveOpen,
  takeReward,
  tell,
  tellOpen,
} from './testing';

const browser = testBrowser([], true);
const server = serverAt(site.url);
const [MONDAY, TUESDAY, WEDNESDAY] = [onWeekday(1), onWeekday(2), onWeekday(3)];

/** The phone has stored what was earned: from now on the app may close, and other tabs know of it. */
const kept = (page: Page, stars: number) => eventually(() => journal(page)).toMatchObject([{ best: { stars } }]);

async function solve(page: Page): Promise<void> {
  await page.click('#btn-mission');
  await solveOpen(page);
}

test('a solved problem that waits for its reward in two tabs is counted once', async () => {
  const { page } = await browser.open({ page: 'app', saved: 'pupil', before: WEDNESDAY + HUMMING });
  await solve(page);
  await kept(page, 2);
  const other = await page.context().newPage();
  await other.addInitScript(WEDNESDAY + HUMMING);
  await other.goto(site.url);
  for (const tab of [other, page]) {
    await tab.bringToFront();
    await takeReward(tab, '#btn-task-reward');
    await eventually(() => lastRecord(page)).toMatchObject({ stars: 3 });
  }
  await page.reload();
  expect(await savedRecord(page)).toMatchObject({ stars: 3, taskPos: { n: 1 } });
});

test('a lesson that waits for its reward in two tabs is paid in one, whatever was paid since', async () => {
  const { page } = await browser.open({ page: 'app', saved: 'pupil', before: TUESDAY + HUMMING });
  await tell(page);
  await page.waitForSelector('#btn-reward:visible');
  const other = await page.context().newPage();
  await other.addInitScript(TUESDAY + HUMMING);
  await other.goto(site.url);
  await takeReward(other);
  for (const next of ['#rw3-match-cta', '.screen.active [data-rw3="done"]']) {
    await settle(other);
    await other.click(next);
  }
  await settle(other);
  await tell(other);
  await takeReward(other);
  await page.bringToFront();
  await takeReward(page);
  expect(await savedRecord(page)).toMatchObject({ gold: 6, stars: 6, pos: { i: 2 } });
  expect(await page.textContent('#ww-total')).toBe('16');
});

test.each([
  ['reading', MONDAY, readAloud, '#btn-read-reward'],
  ['solved problem', WEDNESDAY, solve, '#btn-task-reward'],
  ['problem solved just before midnight', onWeekday(3, 23, 57), solve, '#btn-task-reward', onWeekday(4, 0, 5)],
] as const)('a %s waits for its reward when the app closes', async (_, day, live, reward, then = day) => {
  const { page } = await browser.open({ page: 'app', saved: 'pupil', before: day + HUMMING });
  await live(page);
  await kept(page, 2);
  const shown = await page.locator('.screen.active').innerText();
  await page.addInitScript(then);
  await page.reload();
  await page.waitForSelector(reward);
  expect(await page.locator('.screen.active').innerText()).toBe(shown);
  await takeReward(page, reward);
  expect(await savedRecord(page)).toMatchObject({ gold: 2, stars: 3, challenge: null });
});

test('a reward waits on a guest’s phone also when a parent has connected it and the app closes', async () => {
  const [guest, key] = [await guestKey(site), await guestKey(site)];
  const { page } = await browser.open({ page: 'app', saved: 'pupil', key: guest, before: WEDNESDAY + HUMMING });
  await solve(page);
  await goHome(page);
  const { child } = await server<{ child: string }>('/family/child', key, { name: 'Соня' });
  await typeCode(page, (await server<{ code: string }>('/link/code', key, { child })).code);
  await eventually(() => page.textContent('#fam-note')).toContain('Готово!');
  await page.reload();
  await page.waitForSelector('#btn-task-reward:visible');
});

test('a reward taken without a network outlives a phone that is killed before it has written out its new family', async () => {
  const { page } = await browser.open({ page: 'app', before: TUESDAY + HUMMING });
  await page.click('#ww-football');
  await page.click('#btn-welcome-play');
  await settle(page);
  await page.context().setOffline(true);
  await page.click('#btn-consent');
  await page.fill('#nickname-input', 'Соня');
  await settle(page);
  await page.click('#nickname-save');
  const written = await page.evaluate(() => JSON.stringify({ ...localStorage }));
  await openHomework(page);
  await solveOpen(page);
  await page.click('#btn-task-reward');
  await eventually(() => lastRecord(page)).toMatchObject({ stars: 3 });
  await page.context().setOffline(false);
  await page.waitForFunction(() => localStorage.zw_family_key);
  await page.addInitScript(`${onWeekday(2, 10)} localStorage.clear(); Object.assign(localStorage, ${written});`);
  await page.reload();
  await eventually(() => savedRecord(page)).toMatchObject({ gold: 2, stars: 3 });
});

const tellHalf = async (page: Page): Promise<void> => {
  await answerScore(page, retold(2, 5));
  await tell(page);
  await page.waitForSelector('#btn-reward:visible');
};
/** From home to the story of a card. */
async function openCard(page: Page): Promise<void> {
  await goHome(page);
  for (const next of ['[data-rw3="squad"]', '[data-rw3-card]', '[data-rw3="card-retell"]']) {
    await page.locator(`${next}:visible`).first().click();
    await settle(page);
  }
}
async function tellCard(page: Page): Promise<void> {
  await answerScore(page, retold(2, 5));
  await openCard(page);
  await tellOpen(page);
  await page.waitForSelector('#btn-reward:visible');
}
async function readAgain(page: Page): Promise<void> {
  await readAloud(page);
  await page.click('#btn-read-again');
}
test.each([
  ['reading', MONDAY, readAloud, openCard, '#btn-read-reward', 'Чтение вслух · '],
  ['reading begun again', MONDAY, readAgain, openCard, '#btn-read-reward', 'Чтение вслух · '],
  ['solved problem', WEDNESDAY, solve, openHomework, '#btn-task-reward', 'Задача дня'],
  ['retelling', TUESDAY, tellHalf, openCard, '#btn-reward', 'Матч дня'],
  ["card's story", TUESDAY, tellCard, (page: Page) => page.click('#btn-world'), '#btn-reward', 'История игрока · '],
] as const)(
  'a %s that was left for home still has its reward, also after something else',
  async (_, day, live, then, reward, feed) => {
    const { page } = await browser.open({ page: 'app', saved: 'pupil', before: day + HUMMING });
    await live(page);
    for (const between of [async () => {}, then]) {
      await goHome(page);
      await between(page);
      await goHome(page);
      await page.click('#btn-mission');
      await page.waitForSelector(`${reward}:visible`);
    }
    await settle(page);
    await takeReward(page, reward);
    const { gold, stars, events } = await savedRecord(page);
    expect([gold, stars, events[0].t]).toEqual([2, 3, expect.stringContaining(feed)]);
  },
);

test.each<[string, (page: Page) => Promise<unknown>, boolean]>([
  ['the next day', (page) => page.addInitScript(onWeekday(4)), false],
  [
    'after the child has gone home without it, but the next tap on the lesson finds it',
    async (page) => {
      await goHome(page);
      await eventually(() => journal(page)).toMatchObject([{ aside: true, best: { stars: 2 } }]);
    },
    true,
  ],
])('nobody is led back to a reward %s', async (_, then, isThere) => {
  const { page } = await browser.open({ page: 'app', saved: 'pupil', before: WEDNESDAY + HUMMING });
  await solve(page);
  await kept(page, 2);
  await page.reload();
  await page.waitForSelector('#btn-task-reward');
  await then(page);
  await page.reload();
  await page.waitForSelector('#starting', { state: 'detached' });
  expect(await activeScreen(page)).toBe('s-home');
  await page.click('#btn-mission');
  await page.waitForSelector('#s-home:not(.active)', { state: 'attached' });
  expect(await page.isVisible('#btn-task-reward')).toBe(isThere);
});

test('a reward taken a moment before the phone kills the app is still there', async () => {
  const device = mkdtempSync(join(tmpdir(), 'verbinka-phone-'));
  const start = async (): Promise<Page> => {
    const phone = await chromium.launchPersistentContext(device, { executablePath: findShell() });
    const [page] = phone.pages();
    await page!.goto(site.url);
    return page!;
  };
  try {
    const first = await start();
    await first.click('#ww-football');
    await first.click('#btn-welcome-play');
    await settle(first);
    await first.click('#btn-consent-later');
    await first.context().close();

    const page = await start();
    await page.evaluate(`Object.assign(W2DEBUG.lesson, { kind: 'task' }).best.stars = 2`);
    await page.evaluate(`document.getElementById('btn-reward').click()`);
    // The app is killed as soon as the lasting store has the reward, which takes a moment on a busy machine.
    await eventually(() => lastRecord(page)).toMatchObject({ stars: 3 });
    const session = await page.context().newCDPSession(page);
    const gone = page.waitForEvent('close');
    session.send('Browser.crash').catch(() => {});
    await gone;

    const again = await start();
    await eventually(() => savedRecord(again)).toMatchObject({ gold: 2, stars: 3 });
    await again.context().close();
  } finally {
    rmSync(device, { recursive: true, force: true });
  }
});
