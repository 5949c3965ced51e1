import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Rw3 } from '../../shared/child-state';
import { rw3Colors } from '../../shared/clubs';
import type { World } from '../../tools/browser';
import { settle } from '../../tools/clock';
import type { SavedName } from '../../tools/saved';
import { testBrowser } from '../../tools/testing';
import { answerScore, HUMMING, micsOpen, onWeekday, retold, TRACKS } from '../lessons/testing';
import { activeScreen, read, savedRecord } from '../shell/testing';
import { playMatch, press, sign, tell, toContract } from './places';

const browser = testBrowser();

/** The app's short waits last a tenth, so that they are no waits of the test. The 10 s and more that it gives a server or a
 *  child who speaks stay: a busy machine needs them. */
const HURRY = `{
  const later = window.setTimeout;
  window.setTimeout = (f, ms, ...a) => later(f, ms < 10_000 ? ms / 10 : ms, ...a);
}`;

async function open(saved: SavedName, world: World = 'football', more = ''): Promise<{ page: Page; errors: string[] }> {
  return browser.open({ page: 'app', saved, world, before: onWeekday(2) + HUMMING + TRACKS + more });
}

const shown = (page: Page, id: string) => page.waitForSelector(`#${id}.active`);
const career = async (page: Page): Promise<Rw3> => (await savedRecord(page)).rw3;

/** The page's calendar moves on by a week, to the next listening day. */
const nextWeek = (page: Page) =>
  page.evaluate(() => {
    const Was = Date;
    const now = () => Was.now() + 7 * 864e5;
    window.Date = class extends Was {
      constructor(...at: [number]) {
        super(...((at.length ? at : [now()]) as [number]));
      }
      static override now = now;
    } as DateConstructor;
  });

test.each(['football', 'rivodezod'] as const)(
  'a season through the pages, to its final and the next contract: %s',
  async (world) => {
    const { page, errors } = await open('pupil', world, HURRY);
    for (let tour = 1; tour <= 10; tour++) {
      await playMatch(page, 3, 6);
      await press(page, 'table');
      await shown(page, 's-table');
      const rw = await career(page);
      expect(rw.season.tour).toBe(tour);
      if (tour === 9) expect(rw.trophies.map(({ k }) => k)).toEqual(['cup']);
      if (tour === 10) break;
      await nextWeek(page);
      await press(page, 'done');
      // Last week's card greets the child.
      await shown(page, 's-week');
      await settle(page);
      await page.click('#s-week .go');
      await shown(page, 's-home');
    }
    await press(page, 'final');
    await shown(page, 's-final');
    await press(page, 'window');
    await toContract(page);
    await sign(page);
    const before = await career(page);
    const { step, season } = before;
    await press(page, 'signed');
    await shown(page, 's-present');
    const after = await career(page);
    expect([after.step, after.season.n, after.season.tour, after.coins]).toEqual([
      step + 1,
      season.n + 1,
      0,
      before.coins + 20,
    ]);
    expect([after.window, after.ritual]).toEqual([null, null]);
    expect(Object.keys(after.cards).length).toBeGreaterThan(Object.keys(before.cards).length);
    await press(page, 'done');
    await shown(page, 's-home');
    // The hero on the mission card wears it.
    const worn = world === 'football' ? `--kit:${rw3Colors(after.pick.football)[1]}` : `--dress:${after.look}`;
    expect(await page.getAttribute('#btn-mission', 'style')).toContain(worn);

    await press(page, 'shop');
    await press(page, 'pick');
    await page.click('[data-rw3="buy-ok"]');
    expect((await career(page)).coins).toBe(after.coins - 20);
    expect(await page.innerText('#rw3-toast')).toMatch(/^Покупка удалась: /);
    // The toast covers the shop's prices, so it must go before the child wants to buy more.
    await page.waitForSelector('#rw3-toast', { state: 'hidden' });
    for (const screen of ['trophies', 'squad'] as const) {
      await press(page, 'home');
      await press(page, screen);
      await shown(page, `s-${screen}`);
    }
    expect(await micsOpen(page)).toBe(0);
    expect(errors.filter((error) => !/mascot|Failed to load/.test(error))).toEqual([]);
  },
);

test('the second half replaces the first one', async () => {
  const { page } = await open('pupil', 'football', HURRY);
  await playMatch(page, 1, 3);
  const first = await career(page);
  await press(page, 'again');
  await answerScore(page, retold(3, 6));
  await tell(page);
  const second = await career(page);
  expect([second.days, second.season.tour, second.dayLessons]).toEqual([1, 1, 1]);
  expect(second.pts).toBeGreaterThan(first.pts);
  expect(read(await page.locator('#s-match .banner').first().innerText())).toBe(
    `Второй тайм: +${second.pts - first.pts} к очкам!`,
  );
  expect(await page.locator('#s-match [data-rw3="again"]').count()).toBe(0);
});

test('a ceremony broken off by a reload or the back gesture loses and repeats nothing', async () => {
  const { page } = await open('career-offers');
  const before = await career(page);
  const windowAgain = async () => {
    await shown(page, 's-window');
    const { coins, step, season, trophies } = await career(page);
    expect([coins, step, season.n, trophies.length]).toEqual([
      before.coins,
      before.step,
      before.season.n,
      before.trophies.length,
    ]);
  };
  await windowAgain();
  await press(page, 'offer');
  await press(page, 'mic');
  await page.reload();
  await windowAgain();
  await toContract(page);
  await page.goto('about:blank');
  await page.goBack();
  if ((await activeScreen(page)) !== 's-contract') await windowAgain();
  await page.reload();
  await windowAgain();

  await toContract(page);
  await sign(page);
  await settle(page);
  await page.dblclick('#rw3-signed');
  await shown(page, 's-present');
  const after = await career(page);
  expect([after.coins, after.step, after.season.n]).toEqual([before.coins + 20, before.step + 1, before.season.n + 1]);
  await page.reload();
  await page.waitForTimeout(1200);
  expect(await activeScreen(page)).toBe('s-home');
  expect(await career(page)).toEqual(after);
});

test('the season’s ceremony comes before the transfer window, however often the app was closed', async () => {
  const { page } = await open('career-champion');
  await shown(page, 's-final');
  await page.reload();
  await shown(page, 's-final');
  await press(page, 'window');
  await shown(page, 's-window');
  await page.reload();
  await shown(page, 's-window');
});

test('a call keeps the club: a new season begins, and nobody is greeted as new', async () => {
  const { page } = await open('career-call');
  await shown(page, 's-window');
  await press(page, 'offer');
  await shown(page, 's-present');
  expect(await page.getAttribute('#s-present [data-line]', 'data-line')).toBe('F-21');
});

test('a double tap answers no question and buys nothing', async () => {
  const { page } = await open('career-offers');
  await shown(page, 's-window');
  await settle(page);
  await page.locator('[data-rw3="offer"]').first().dblclick();
  await settle(page);
  await page.dblclick('#rw3-mic');
  expect((await career(page)).ritual?.q).toBe(0);
  expect(await micsOpen(page)).toBe(1);
  await settle(page);
  await page.click('#rw3-mic');
  await page.waitForFunction(() => JSON.parse(localStorage.getItem('zw_state_v1')!).rw3.ritual.q === 1);
  expect(await micsOpen(page)).toBe(0);

  const other = await open('career-middle');
  await press(other.page, 'shop');
  const { coins } = await career(other.page).then((rw) => rw ?? { coins: 0 });
  await settle(other.page);
  await other.page.locator('#s-shop [data-rw3="buy"]').first().dblclick();
  await other.page.waitForSelector('#rw3-sheet:not([hidden])');
  expect((await career(other.page))?.coins ?? 0).toBe(coins);
  // A quick second tap counts where it can do no harm: here it folds the table again.
  await other.page.click('#rw3-sheet [data-rw3="sheet-close"]');
  await press(other.page, 'home');
  await press(other.page, 'table');
  await settle(other.page);
  for (const detail of [1, 2]) await other.page.dispatchEvent('[data-rw3="full"]', 'click', { detail });
  expect(await other.page.getAttribute('[data-rw3="full"]', 'aria-expanded')).toBe('false');
});

test('the signature survives a change of the number, and adds up over strokes', async () => {
  const { page } = await open('career-renewal');
  await shown(page, 's-window');
  await press(page, 'stay');
  await settle(page);
  const pad = (await page.locator('#rw3-sig').boundingBox())!;
  const stroke = async (length: number) => {
    await page.mouse.move(pad.x + 30, pad.y + 40);
    await page.mouse.down();
    await page.mouse.move(pad.x + 30 + length, pad.y + 40);
    await page.mouse.up();
  };
  // The end of a stroke is a click too. After this tap, that click must not count as the second press, which signs.
  await page.click('#rw3-sig');
  await stroke(40);
  expect(await page.isDisabled('#rw3-signed')).toBe(true);
  await page.click('#s-contract [data-v="7"]');
  await stroke(40);
  expect(await page.isDisabled('#rw3-signed')).toBe(false);
  expect(await page.innerText('#rw3-sign')).toBe('Подписано!');
  await press(page, 'signed');
  await shown(page, 's-present');
  const rw = await career(page);
  expect([rw.num, rw.season.n, rw.step]).toEqual([7, 3, 1]);
});

test.each<[string, (page: Page) => Promise<void>, (page: Page) => Promise<void>]>([
  ['a key', (page) => page.press('#rw3-sig', 'Enter'), (page) => page.press('#rw3-sig', 'Space')],
  ['a finger that only taps', (page) => page.dblclick('#rw3-sig'), (page) => page.click('#rw3-sig')],
])('who can’t draw signs with the second press of %s; a double tap is one', async (_, first, second) => {
  const { page } = await open('career-renewal');
  await shown(page, 's-window');
  await press(page, 'stay');
  await settle(page);
  await first(page);
  expect([await page.isDisabled('#rw3-signed'), await page.innerText('#rw3-sign')]).toEqual([
    true,
    'Проведи пальцем или нажми ещё раз',
  ]);
  await settle(page);
  await second(page);
  await press(page, 'signed');
  await shown(page, 's-present');
});

/** Notes every recording that begins to sound, ends or is silenced. */
const EAR = `{
  window.heard = [];
  const Real = Audio;
  window.Audio = function () {
    const line = new Real();
    line.defaultPlaybackRate = 8;
    for (const [event, more] of [['playing', ''], ['ended', ' ended']]) {
      line.addEventListener(event, () => {
        const [, name] = /(?:rewards|games).*\\/(.+)\\.mp3/.exec(line.src) || [];
        if (!name) return;
        window.lastLine = line;
        if (!heard.includes(name + more)) heard.push(name + more);
      });
    }
    return line;
  };
}`;
declare const heard: string[];
declare const lastLine: HTMLAudioElement;
const ENDLESS = EAR.replace('defaultPlaybackRate = 8', 'loop = true');

/** The app with an ear in it. The list of recorded lines comes late on a busy machine. */
async function listenTo(saved: SavedName, world: World, ear: string): Promise<Page> {
  const { page } = await open(saved, world, ear);
  await page.waitForFunction(() => performance.getEntriesByType('resource').some((e) => /voice-rewards/.test(e.name)));
  return page;
}

test.each([
  ['after the match’s line', false, ['F-08', 'F-08 ended', '010']],
  ['at once when that recording is missing', true, ['010']],
])('the games’ narrator speaks %s', async (_, missing, expected) => {
  const page = await listenTo('pupil', 'football', HURRY + EAR);
  if (missing) await page.route('**/rewards/*', (route) => route.fulfill({ status: 404 }));
  await playMatch(page, 3, 6);
  await page.waitForFunction(() => heard.includes('010'));
  expect((await page.evaluate(() => heard)).slice(0, expected.length)).toEqual(expected);
});

test('the narrator speaks on while a child goes home from a reward, until a story opens', async () => {
  const page = await listenTo('pupil', 'football', ENDLESS);
  await playMatch(page, 3, 6);
  await press(page, 'table');
  await page.waitForFunction(() => heard.includes('F-35'));
  await press(page, 'done');
  await shown(page, 's-home');
  expect(await page.evaluate(() => lastLine.paused)).toBe(false);
  await page.click('#btn-mission');
  await shown(page, 's-story');
  expect(await page.evaluate(() => lastLine.paused)).toBe(true);
});

test('the narrator asks the question and falls silent for the answer', async () => {
  const page = await listenTo('career-offers', 'rivodezod', ENDLESS);
  await shown(page, 's-window');
  await press(page, 'offer');
  await page.waitForFunction(() => heard.includes('S-24'));
  await press(page, 'mic');
  expect(await page.evaluate(() => lastLine.paused)).toBe(true);
  await press(page, 'mic');
  await page.waitForFunction(() => heard.includes('S-25'));
});

test('calm devices show the table at rest and no confetti', async () => {
  const { page } = await browser.open({
    page: 'app',
    saved: 'career-middle',
    before: onWeekday(2) + HUMMING,
    reduced: true,
  });
  await playMatch(page, 3, 6);
  await page.waitForTimeout(900);
  expect(await page.locator('#confetti i').count()).toBe(0);
  await press(page, 'table');
  const moved = await page
    .locator('#s-table [data-row]')
    .evaluateAll((rows) => rows.filter((row) => (row as HTMLElement).style.transform));
  expect(moved).toEqual([]);
});
