// The ways in which a lesson that was done could end unpaid: a bad network, a phone call, a phone that closes the app.

import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium, type Page, type Route } from 'playwright-core';
import { expect, test, vi } from 'vitest';
import { findShell, guestKey } from '../../tools/browser';
import { settle } from '../../tools/clock';
import { eventually, site, testBrowser } from '../../tools/testing';
import { DEFAULT_STORIES } from '../content/stories';
import { activeScreen, journal, lastRecord, letThrough, savedRecord, serverAt, typeCode } from '../shell/testing';
import { answerScore, goHome, HUMMING, later, onWeekday, retold, solveOpen, speak, startSpeaking } from './testing';

vi.setConfig({ testTimeout: 120_000 });

const browser = testBrowser();
const server = serverAt(site.url);
const [MONDAY, TUESDAY, WEDNESDAY] = [onWeekday(1), onWeekday(2), onWeekday(3)];

/** Fails the first requests to a path in these ways; the real home server answers the others. */
async function failing(page: Page, path: string, ...ways: ((route: Route) => Promise<unknown>)[]): Promise<void> {
  await page.route(`**/${path}?**`, async (route) => {
    const way = ways.shift();
    await (way ? way(route) : route.continue());
  });
}
const dropped = (route: Route) => route.abort('connectionreset');
const gateway = (route: Route) => route.fulfill({ status: 502, body: '<html>' });
/** The server has heard and answered, but the answer never arrives. */
const unanswered = (route: Route) => route.fetch().then(() => route.abort('connectionreset'));
const closed = (page: Page) => page.reload();
/** The phone has stored so many recordings: from now on the app may close. */
const kept = (page: Page, voices: number) =>
  eventually(async () => (await journal(page)).flatMap(({ takes }) => takes).length).toBe(voices);

/** Tells the day's story for a minute: the home server hears all of it. */
async function tell(page: Page): Promise<void> {
  await page.click('#btn-mission');
  await record(page);
}

/** Tells the story that is open. */
async function record(page: Page, meanwhile?: () => unknown): Promise<void> {
  await page.click('#btn-toretell');
  await speak(page, 60, meanwhile);
}

/** Tells the day's story, and waits until the phone knows that the server has it. No score comes. */
async function tellUnscored(page: Page): Promise<void> {
  await failing(page, 'score', ...Array.from({ length: 99 }, () => dropped));
  await tell(page);
  await eventually(() => journal(page)).toMatchObject([{ takes: [{ file: expect.stringMatching(/./) }] }]);
}

/** Tells the day's story, and waits until the phone keeps the recording. None reaches the server. */
async function tellUnsent(page: Page): Promise<void> {
  await page.route('**/upload?**', dropped);
  const tried = page.waitForRequest('**/upload?**');
  await tell(page);
  await tried;
  await kept(page, 1);
}

/** The phone keeps this retelling while the child is at something else. */
const setAside = (page: Page, stars: number) =>
  eventually(() => journal(page)).toMatchObject([{ aside: true, best: { stars } }]);

/** The score comes while the child is at home: it doesn't cut in, and the next tap on the day's lesson leads to it. */
async function heardAtHome(page: Page): Promise<void> {
  await eventually(() => journal(page)).toMatchObject([{ best: { stars: 3 } }]);
  await page.waitForTimeout(500);
  expect(await activeScreen(page)).toBe('s-home');
  await page.click('#btn-mission');
}

async function openHomework(page: Page): Promise<void> {
  await page.click('#btn-homework');
  await page.fill('#hw-text', 'У Пети 2 яблока и 3 груши. Сколько всего?');
  await page.fill('#hw-answer', '5');
  await settle(page);
  await page.click('#btn-hw-start');
  await page.waitForSelector('#s-task.active');
}

test.each<[string, (page: Page) => Promise<unknown>]>([
  [
    'questions for the score fail',
    async (page) => {
      await failing(page, 'score', dropped, gateway, dropped);
      await tell(page);
    },
  ],
  [
    'the upload breaks off',
    async (page) => {
      await failing(page, 'upload', dropped, gateway);
      await tell(page);
    },
  ],
  [
    'the answer to the upload is lost',
    async (page) => {
      await failing(page, 'upload', unanswered, unanswered);
      await tell(page);
    },
  ],
  [
    'the network comes back long after the child was told that nobody has heard',
    async (page) => {
      await page.context().setOffline(true);
      await tell(page);
      await page.waitForSelector('#s-feedback.active', { timeout: 20_000 });
      await later(page, 1000);
      for (const _ of [1, 2]) await page.waitForEvent('requestfailed', (request) => request.url().includes('/upload'));
      await page.context().setOffline(false);
    },
  ],
  [
    'the network comes back after the child has gone home without a score',
    async (page) => {
      await page.context().setOffline(true);
      await tell(page);
      await page.click('#btn-retry', { timeout: 20_000 });
      for (const _ of [1, 2]) await page.click('.screen.active .back');
      await page.context().setOffline(false);
      await heardAtHome(page);
    },
  ],
  [
    'the app closes before the server has the recording',
    async (page) => {
      const stored = new Promise<void>((done) => {
        // The server stores the recording, but the app is closed before its answer arrives.
        void failing(page, 'upload', (route) => route.fetch().then(() => done()));
      });
      await tell(page);
      await stored;
      await closed(page);
    },
  ],
  [
    'the app closes before the server has the recording, and opens the next day',
    async (page) => {
      await tellUnsent(page);
      await page.addInitScript(onWeekday(3));
      await closed(page);
      await letThrough(page, '**/upload?**');
    },
  ],
  [
    'the app closes before the server has the recording, and opens before the network is back',
    async (page) => {
      await tellUnsent(page);
      await page.addInitScript(`Object.defineProperty(navigator, 'onLine', { get: () => !!sessionStorage.online })`);
      await closed(page);
      await page.waitForSelector('#starting', { state: 'detached' });
      expect(await activeScreen(page)).toBe('s-home');
      await letThrough(page, '**/upload?**');
      await page.evaluate(`sessionStorage.online = '1'; dispatchEvent(new Event('online'))`);
      await heardAtHome(page);
    },
  ],
  [
    'the app closes while the score is awaited',
    async (page) => {
      await tellUnscored(page);
      await letThrough(page, '**/score?**');
      await closed(page);
    },
  ],
  [
    'the app closes while the score is awaited, and loses the network after its start',
    async (page) => {
      await tellUnscored(page);
      await closed(page);
      // The network goes only now: an app that starts without one doesn't lead back to the lesson.
      await page.waitForSelector('#s-processing.active');
      await page.context().setOffline(true);
      await page.waitForSelector('#s-feedback.active');
      await letThrough(page, '**/score?**');
      await page.context().setOffline(false);
    },
  ],
  [
    'another lesson begins before the network is back',
    async (page) => {
      await page.context().setOffline(true);
      await tell(page);
      await page.waitForSelector('#s-feedback.active', { timeout: 20_000 });
      await goHome(page);
      await openHomework(page);
      await page.context().setOffline(false);
      await setAside(page, 3);
      await goHome(page);
      await page.click('#btn-mission');
    },
  ],
  [
    'the server is still silent at the next start',
    async (page) => {
      await tellUnscored(page);
      await closed(page);
      await page.waitForSelector('#s-processing.active');
      await later(page, 60);
      await page.waitForSelector('#s-feedback.active', { timeout: 20_000 });
      await setAside(page, 0);
      await closed(page);
      await letThrough(page, '**/score?**');
      await setAside(page, 3);
      await page.click('#btn-mission');
    },
  ],
  [
    'the app closes before the reward, twice',
    async (page) => {
      await tell(page);
      for (const _ of [1, 2]) {
        await page.waitForSelector('#s-feedback.active');
        await closed(page);
      }
    },
  ],
])('a story told is paid once when %s', async (_, live) => {
  const key = await guestKey(site);
  const { page } = await browser.open({ page: 'app', saved: 'pupil', key, before: TUESDAY + HUMMING });
  await live(page);
  await page.waitForSelector('#s-feedback.active');
  await page.click('#btn-reward');
  expect(await activeScreen(page)).toBe('s-match');
  const paid = { gold: 3, stars: 3, pos: { i: 1 }, rw3: { days: 1, dayLessons: 1 } };
  expect(await savedRecord(page)).toMatchObject(paid);
  expect(await server('/recordings', key)).toHaveLength(1);
  await closed(page);
  await page.waitForTimeout(500);
  expect(await activeScreen(page)).toBe('s-home');
  expect(await savedRecord(page)).toMatchObject(paid);
});

test('a story told without a network, and then again worse, is paid by the better telling', async () => {
  const key = await guestKey(site);
  const { page } = await browser.open({ page: 'app', saved: 'pupil', key, before: TUESDAY + HUMMING });
  await page.context().setOffline(true);
  await tell(page);
  await page.waitForSelector('#s-feedback.active', { timeout: 20_000 });
  await goHome(page);
  await page.click('#btn-mission');
  await record(page, async () => {
    await page.context().setOffline(false);
    await eventually(() => journal(page)).toMatchObject([{ best: { stars: 3 } }]);
    await answerScore(page, retold(1, 2));
  });
  await page.click('#btn-reward');
  expect(await savedRecord(page)).toMatchObject({ gold: 3, stars: 3, album: { [DEFAULT_STORIES[0]!.id]: 3 } });
  expect(await journal(page)).toEqual([]);
});

test('a retelling that the full phone has not kept is not judged after a new start', async () => {
  // The browser refuses whatever holds a recording.
  const full = `{
    const put = IDBObjectStore.prototype.put;
    IDBObjectStore.prototype.put = function (value, name) {
      if (value.takes?.some(({ audio }) => audio)) return this.transaction.abort();
      return put.call(this, value, name);
    };
  }`;
  const { page } = await browser.open({ page: 'app', saved: 'pupil', before: TUESDAY + HUMMING + full });
  const tried = page.waitForRequest('**/upload?**');
  await failing(page, 'upload', ...Array.from({ length: 99 }, () => dropped));
  await tell(page);
  await tried;
  await closed(page);
  await page.waitForTimeout(500);
  expect(await activeScreen(page)).toBe('s-home');
});

test('a solved problem that waits for its reward in two tabs is counted once', async () => {
  const { page } = await browser.open({ page: 'app', saved: 'pupil', before: WEDNESDAY + HUMMING });
  await solve(page);
  const other = await page.context().newPage();
  await other.addInitScript(WEDNESDAY + HUMMING);
  await other.goto(site.url);
  for (const tab of [other, page]) {
    await tab.bringToFront();
    await tab.click('#btn-task-reward');
  }
  expect(await activeScreen(page)).toBe('s-match');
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
  await other.click('#btn-reward');
  for (const next of ['#rw3-match-cta', '.screen.active [data-rw3="done"]']) {
    await settle(other);
    await other.click(next);
  }
  await settle(other);
  await tell(other);
  await other.click('#btn-reward');
  await other.waitForSelector('#s-match.active');
  await page.bringToFront();
  await page.click('#btn-reward');
  expect(await activeScreen(page)).toBe('s-match');
  expect(await savedRecord(page)).toMatchObject({ gold: 6, stars: 6, pos: { i: 2 } });
  expect(await page.textContent('#ww-total')).toBe('16');
});

test('recordings of two tabs reach the parent though both close on a bad network', async () => {
  const key = await guestKey(site);
  const { page } = await browser.open({ page: 'app', saved: 'pupil', key, before: TUESDAY + HUMMING });
  const other = await page.context().newPage();
  await other.addInitScript(TUESDAY + HUMMING);
  await other.goto(site.url);
  await page.context().route('**/upload?**', dropped);
  for (const tab of [page, other]) {
    await tab.bringToFront();
    const tried = tab.waitForRequest('**/upload?**');
    await tell(tab);
    await tried;
  }
  await kept(page, 2);
  await other.close();
  await letThrough(page, '**/upload?**');
  await closed(page);
  await eventually(() => server('/recordings', key)).toHaveLength(2);
});

async function read(page: Page): Promise<void> {
  await page.click('#btn-mission');
  await startSpeaking(page, '#btn-readball');
  await later(page, 60);
  await page.click('#btn-readball');
}

async function solve(page: Page): Promise<void> {
  await page.click('#btn-mission');
  await solveOpen(page);
}

test.each([
  ['reading', MONDAY, read, '#btn-read-reward'],
  ['solved problem', WEDNESDAY, solve, '#btn-task-reward'],
  ['problem solved just before midnight', onWeekday(3, 23, 57), solve, '#btn-task-reward', onWeekday(4, 0, 5)],
] as const)('a %s waits for its reward when the app closes', async (_, day, live, reward, then = day) => {
  const { page } = await browser.open({ page: 'app', saved: 'pupil', before: day + HUMMING });
  await live(page);
  await page.waitForSelector(reward);
  const shown = await page.locator('.screen.active').innerText();
  await page.addInitScript(then);
  await closed(page);
  await page.waitForSelector(reward);
  expect(await page.locator('.screen.active').innerText()).toBe(shown);
  await page.click(reward);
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
  await closed(page);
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
  await page.waitForFunction(`localStorage.zw_family_key`);
  await page.addInitScript(`${onWeekday(2, 10)} localStorage.clear(); Object.assign(localStorage, ${written});`);
  await closed(page);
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
  await record(page);
  await page.waitForSelector('#btn-reward:visible');
}
async function readAgain(page: Page): Promise<void> {
  await read(page);
  await page.click('#btn-read-again');
}
test.each([
  ['reading', MONDAY, read, openCard, '#btn-read-reward', 'Чтение вслух · '],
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
    await page.click(reward);
    const { gold, stars, events } = await savedRecord(page);
    expect([gold, stars, events[0].t]).toEqual([2, 3, expect.stringContaining(feed)]);
  },
);

test.each<[string, (page: Page) => Promise<unknown>, string, string[]]>([
  ['before its reward', async () => {}, 's-read', ['read']],
  ['after its reward', (page) => page.click('#btn-read-reward'), 's-home', ['read']],
  [
    'in the next lesson',
    async (page) => {
      await page.click('#btn-read-reward');
      await settle(page);
      await page.click('#rw3-match-cta');
      await settle(page);
      await page.click('.screen.active [data-rw3="done"]');
      await tell(page);
      await page.waitForRequest(/upload.*kind=retell/);
    },
    's-feedback',
    ['read', 'retell'],
  ],
])('a reading reaches the parent though the app closes on a bad network, %s', async (_, then, screen, kinds) => {
  const key = await guestKey(site);
  const { page } = await browser.open({ page: 'app', saved: 'pupil', key, before: MONDAY + HUMMING });
  await page.route('**/upload?**', dropped);
  const tried = page.waitForRequest('**/upload?**');
  await read(page);
  await tried;
  await then(page);
  await kept(page, kinds.length);
  await closed(page);
  await letThrough(page, '**/upload?**');
  const stored = async () => ((await server('/recordings', key)) as { kind: string }[]).map(({ kind }) => kind).sort();
  await page.waitForSelector(`#${screen}.active`);
  await eventually(stored).toEqual(kinds);
});

test.each<[string, (page: Page) => Promise<unknown>, boolean]>([
  ['the next day', (page) => page.addInitScript(onWeekday(4)), false],
  [
    'after the child has gone home without it, but the next tap on the lesson finds it',
    async (page) => {
      await goHome(page);
      await setAside(page, 2);
    },
    true,
  ],
])('nobody is led back to a reward %s', async (_, then, isThere) => {
  const { page } = await browser.open({ page: 'app', saved: 'pupil', before: WEDNESDAY + HUMMING });
  await solve(page);
  await eventually(() => journal(page)).toMatchObject([{ best: { stars: 2 } }]);
  await closed(page);
  await page.waitForSelector('#btn-task-reward');
  await then(page);
  await closed(page);
  await page.waitForTimeout(500);
  expect(await activeScreen(page)).toBe('s-home');
  await page.click('#btn-mission');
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
