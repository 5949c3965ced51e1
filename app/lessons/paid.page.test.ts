// A story that was told could end unpaid and unheard: by a bad network, or by a phone that closes the app.

import type { Page, Route } from 'playwright-core';
import { expect, test } from 'vitest';
import { guestKey } from '../../tools/browser';
import { settle } from '../../tools/clock';
import { eventually, site, testBrowser } from '../../tools/testing';
import { DEFAULT_STORIES } from '../content/stories';
import { activeScreen, journal, letThrough, savedRecord, serverAt } from '../shell/testing';
import {
  answerScore,
  goHome,
  HUMMING,
  later,
  onWeekday,
  openHomework,
  readAloud,
  retold,
  takeReward,
  tell,
  tellOpen,
} from './testing';

const browser = testBrowser([], true);
const server = serverAt(site.url);
const [MONDAY, TUESDAY] = [onWeekday(1), onWeekday(2)];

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
/** The app opens again, and leads the child to no lesson. */
async function staysHome(page: Page): Promise<void> {
  await closed(page);
  await page.waitForSelector('#starting', { state: 'detached' });
  expect(await activeScreen(page)).toBe('s-home');
}
/** The phone has stored so many recordings: from now on the app may close. */
const kept = (page: Page, voices: number) =>
  eventually(async () => (await journal(page)).flatMap(({ takes }) => takes).length).toBe(voices);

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
      await page.waitForSelector('#s-feedback.active');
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
      await page.click('#btn-retry');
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
      await kept(page, 1);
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
      await staysHome(page);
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
      await later(page, 60);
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
      await page.waitForSelector('#s-feedback.active');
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
      await page.waitForSelector('#s-feedback.active');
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
  await takeReward(page);
  const paid = { gold: 3, stars: 3, pos: { i: 1 }, rw3: { days: 1, dayLessons: 1 } };
  expect(await savedRecord(page)).toMatchObject(paid);
  expect(await server('/recordings', key)).toHaveLength(1);
  await staysHome(page);
  expect(await savedRecord(page)).toMatchObject(paid);
});

test('a story told without a network, and then again worse, is paid by the better telling', async () => {
  const key = await guestKey(site);
  const { page } = await browser.open({ page: 'app', saved: 'pupil', key, before: TUESDAY + HUMMING });
  await page.context().setOffline(true);
  await tell(page);
  await page.waitForSelector('#s-feedback.active');
  await goHome(page);
  await page.click('#btn-mission');
  await tellOpen(page, 60, async () => {
    await page.context().setOffline(false);
    await eventually(() => journal(page)).toMatchObject([{ best: { stars: 3 } }]);
    await answerScore(page, retold(1, 2));
  });
  await takeReward(page);
  expect(await savedRecord(page)).toMatchObject({ gold: 3, stars: 3, album: { [DEFAULT_STORIES[0]!.id]: 3 } });
  await eventually(() => journal(page)).toEqual([]);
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
  await page.route('**/upload?**', dropped);
  await tell(page);
  await kept(page, 1);
  await staysHome(page);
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

test.each<[string, (page: Page) => Promise<unknown>, string, string[]]>([
  ['before its reward', async () => {}, 's-read', ['read']],
  ['after its reward', (page) => takeReward(page, '#btn-read-reward'), 's-home', ['read']],
  [
    'in the next lesson',
    async (page) => {
      await takeReward(page, '#btn-read-reward');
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
  await readAloud(page);
  await tried;
  await then(page);
  await kept(page, kinds.length);
  await closed(page);
  await letThrough(page, '**/upload?**');
  const stored = async () => ((await server('/recordings', key)) as { kind: string }[]).map(({ kind }) => kind).sort();
  await page.waitForSelector(`#${screen}.active`);
  await eventually(stored).toEqual(kinds);
});
