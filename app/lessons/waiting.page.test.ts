// A child has told, read or solved something, and then the phone changed hands, died or found no network. What the child
// has in the end, as the family sees it.

import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { expect, test, vi } from 'vitest';
import { guestKey } from '../../tools/browser';
import { settle } from '../../tools/clock';
import { eventually, site, testBrowser } from '../../tools/testing';
import { DEFAULT_STORIES } from '../content/stories';
import {
  activeScreen,
  answer,
  deleteFamily,
  familyOf,
  GREETED,
  journal,
  lastRecord,
  letThrough,
  noRoomFor,
  savedRecord,
  serverAt,
  typeCode,
} from '../shell/testing';
import { goHome, HUMMING, later, onWeekday, solveOpen, speak } from './testing';

vi.setConfig({ testTimeout: 120_000 });

const browser = testBrowser();
const server = serverAt(site.url);
const { phone, child } = familyOf(site, browser);
const [TUESDAY, WEDNESDAY] = [onWeekday(2), onWeekday(3)];

const SONYA = { nickname: 'Соня', stars: 60, savedTs: 5 };
const LEV = { nickname: 'Лев', stars: 30, savedTs: 5 };
const START = { zw_start: '2027-01-01' };

/** Two children of one family, and a phone that is Sonya's: it began as a guest's, and the parent made a child of it. */
async function siblings(day: string) {
  const sonya = await child(SONYA);
  const lev = await child(LEV, sonya.key);
  const keys = { ...START, zw_family_key: sonya.key };
  const page = await phone(SONYA, keys, (page) => page.context().addInitScript(day + HUMMING));
  return { sonya, lev, page };
}

/** The same phone's app once more. */
async function secondTab(page: Page): Promise<Page> {
  const tab = await page.context().newPage();
  await tab.goto(site.url);
  await tab.waitForSelector('#starting', { state: 'detached' });
  return tab;
}

async function hand(page: Page, to: { code(): Promise<string> }, name: string): Promise<void> {
  await goHome(page);
  await typeCode(page, await to.code());
  await answer(page, '#replace-yes');
  await eventually(() => page.textContent('#fam-note')).toContain('Готово!');
  await goHome(page);
  expect(await page.innerText('#home-nickname')).toBe(name);
}

async function tell(page: Page, seconds?: number): Promise<void> {
  await page.click('#btn-mission');
  await page.click('#btn-toretell');
  await speak(page, seconds);
}

/** Tells it while no recording reaches the server, closes the app, and waits in vain when it is open again. */
async function tellInVain(page: Page): Promise<void> {
  await page.context().route('**/upload?**', (route) => route.abort());
  await tell(page);
  await eventually(() => journal(page)).toMatchObject([{ takes: [{ file: '' }] }]);
  await page.reload();
  await page.waitForSelector('#s-processing.active');
  await later(page, 100);
  await unheard(page);
  await goHome(page);
}

const unheard = async (page: Page): Promise<void> => {
  await page.waitForSelector('#s-feedback.active', { timeout: 30_000 });
  expect(await page.innerText('#fb-head')).toBe('Тренер не расслышал пересказ');
};

async function solve(page: Page): Promise<void> {
  await page.click('#btn-mission');
  await solveOpen(page);
  await page.waitForSelector('#btn-task-reward:visible');
}

/** The phone kills the app before the browser has written out what it stored since `written`. */
async function killed(page: Page, written: string): Promise<void> {
  await page.addInitScript(
    `if (!sessionStorage.killed) { sessionStorage.killed = 1; localStorage.clear(); Object.assign(localStorage, ${written}); }`,
  );
  await page.reload();
  await page.waitForSelector('#starting', { state: 'detached' });
}
const written = (page: Page) => page.evaluate(() => JSON.stringify({ ...localStorage }));

/** Until the app is opened again, the phone is too full to keep a lesson. With `child`, only while the phone is that child's. */
const fillUp = (page: Page, child = '') =>
  page.evaluate((child) => {
    const { put } = IDBObjectStore.prototype;
    IDBObjectStore.prototype.put = function (...entry) {
      if (!child || localStorage.zw_child === child) throw new DOMException('', 'QuotaExceededError');
      return put.apply(this, entry);
    };
  }, child);

/** Local storage has no room for a child's record. */
const NO_ROOM = noRoomFor('zw_state_v1');

/** The server's data become those of a time before this family or child. */
function forget(key: string, id = ''): void {
  const families = join(site.dataDir, 'families');
  const [, family = ''] = /^fam_([^_.-]+)/.exec(key) ?? [];
  const dir = readdirSync(families).find((name) => family.startsWith(name) || name.startsWith(family))!;
  const path = join(families, dir, 'family.json');
  if (!id) {
    rmSync(join(families, dir), { recursive: true });
    return;
  }
  const stored = JSON.parse(readFileSync(path, 'utf8'));
  stored.children = stored.children.filter((one: { id: string }) => one.id !== id);
  writeFileSync(path, JSON.stringify(stored));
}

/** A parent deletes the family on another phone. */
async function deleteElsewhere({ key }: { key: string }): Promise<void> {
  const { family } = await server<{ family: string }>('/family/info', key);
  await server('/family/delete', key, { confirm: family });
}

/** The phone's second store answers a second late. */
const SLOW_STORE = `Object.defineProperty(IDBTransaction.prototype, 'oncomplete', {
  set(done) { this.addEventListener('complete', () => setTimeout(done, 1000)); },
});`;

/** The phone is so slow that another tab sees each key of a family long before the next one. */
const SLOW_KEYS = `{
  const { setItem } = Storage.prototype;
  Storage.prototype.setItem = function (key, text) {
    setItem.call(this, key, text);
    const since = performance.now();
    while (/family_key|child|owned_since|joined/.test(key) && performance.now() - since < 200);
  };
}`;

/** Phones stop a hidden window: it sees all that has happened `meanwhile` at once. */
async function standStill(page: Page, meanwhile: () => Promise<unknown>): Promise<void> {
  let end = () => {};
  const over = new Promise<void>((done) => {
    end = done;
  });
  await page.route('**/over', (route) => over.then(() => route.fulfill()));
  const still = page.evaluate(() => {
    const wait = new XMLHttpRequest();
    wait.open('GET', '/over', false);
    wait.send();
  });
  await meanwhile();
  end();
  await still;
}

const album = async (page: Page) => Object.values((await savedRecord(page)).album);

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
  await page.click('#btn-task-reward');
  await page.waitForSelector('#s-match.active');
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
  await page.click('#btn-task-reward');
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
    if (!key) await letThrough(page, '**/guest');
    await page.reload();
    await page.waitForSelector('#starting', { state: 'detached' });
    if (key) {
      const sonya = await child(undefined, key);
      await hand(page, lev, 'Лев');
      await hand(page, sonya, 'Соня');
    } else await eventually(() => journal(page)).toMatchObject([{ owner: '' }]);
    await page.reload();
    await page.waitForSelector('#starting', { state: 'detached' });
    if ((await activeScreen(page)) === 's-home') await page.click('#btn-mission');
    await page.click('#btn-task-reward');
    expect(await savedRecord(page)).toMatchObject({ nickname: 'Соня', stars: 63 });
  });

test('a reward waits for Sonya’s record, which found no room on the phone, until the server has brought it', async () => {
  const { sonya, lev, page } = await siblings(TUESDAY);
  await tell(page);
  await page.click('#btn-reward');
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
  await page.click('#btn-task-reward');
  await page.waitForSelector('#s-match.active');
  await page.waitForTimeout(500);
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

test('an unsent retelling of Sonya’s arrives although the phone changed hands beside a second tab', async () => {
  const { sonya, lev, page } = await siblings(TUESDAY);
  const tab = await page.context().newPage();
  await tab.goto(site.url);
  await page.bringToFront();
  await page.addInitScript(SLOW_KEYS);
  await tellInVain(page);
  await hand(page, lev, 'Лев');
  await page.waitForTimeout(1000);
  await page.context().unroute('**/upload?**');
  await page.reload();
  await eventually(sonya.recordings).toHaveLength(1);
  expect(await lev.recordings()).toHaveLength(0);
});

test('an unsent retelling arrives although a code has connected the guest’s phone since', async () => {
  const [guest, sonya] = [await guestKey(site), await child()];
  const page = await phone(SONYA, { ...START, zw_family_key: guest }, (page) =>
    page.context().addInitScript(TUESDAY + HUMMING),
  );
  await tellInVain(page);
  await typeCode(page, await sonya.code());
  await answer(page, '#replace-join');
  await eventually(() => page.textContent('#fam-note')).toContain('Готово!');
  await page.context().unroute('**/upload?**');
  await eventually(sonya.recordings).toHaveLength(1);
});

for (const request of ['upload', 'score'] as const)
  test(`a retelling is heard although a code connects the guest’s phone while its ${request} is under way`, async () => {
    const [guest, sonya] = [await guestKey(site), await child()];
    const page = await phone(SONYA, { ...START, zw_family_key: guest }, (page) =>
      page.context().addInitScript(TUESDAY + HUMMING),
    );
    let arrive = () => {};
    const connected = new Promise<void>((done) => {
      arrive = done;
    });
    await page.route(`**/${request}?**`, (route) => connected.then(() => route.continue()));
    const begun = page.waitForRequest(`**/${request}?**`);
    await tell(page);
    await begun;
    await later(page, 100);
    await unheard(page);
    await goHome(page);
    if (request === 'score') await page.waitForRequest('**/score?**');
    await typeCode(page, await sonya.code());
    await answer(page, '#replace-join');
    await eventually(() => page.textContent('#fam-note')).toContain('Готово!');
    arrive();
    await eventually(sonya.recordings).toHaveLength(1);
    await eventually(() => journal(page)).toMatchObject([{ best: { stars: 3 } }]);
  });

test('a guest’s retelling that the server still hears follows to the child, although the phone was killed right after a code', async () => {
  const [guest, sonya] = [await guestKey(site), await child()];
  const page = await phone(SONYA, { ...START, zw_family_key: guest }, (page) =>
    page.context().addInitScript(TUESDAY + HUMMING),
  );
  await page.route('**/score?**', (route) => route.fulfill({ json: { score_status: 'pending' } }));
  await page.route('**/guest/leave', (route) => route.fulfill({ json: { ok: false } }));
  const asked = page.waitForRequest('**/score?**');
  await tell(page);
  await asked;
  await later(page, 100);
  await unheard(page);
  await goHome(page);
  const before = await written(page);
  await typeCode(page, await sonya.code());
  await answer(page, '#replace-join');
  await eventually(() => page.textContent('#fam-note')).toContain('Готово!');
  for (const path of ['**/score?**', '**/guest/leave']) await letThrough(page, path);
  await killed(page, before);
  await eventually(sonya.recordings).toHaveLength(1);
  await eventually(() => journal(page)).toMatchObject([{ best: { stars: 3 } }]);
});

test('Sonya’s retelling waits for the next consent when Lev’s phone begins anew', async () => {
  const { sonya, lev, page } = await siblings(TUESDAY);
  await tellInVain(page);
  await hand(page, lev, 'Лев');
  await page.goto(`${site.url}/?reset=1`);
  await page.waitForSelector('#welcome-gate:not([hidden])');
  await page.context().unroute('**/upload?**');
  await page.waitForTimeout(1000);
  for (const next of ['#ww-football', '#btn-welcome-play', '#btn-consent']) await page.click(next);
  await eventually(sonya.recordings).toHaveLength(1);
});

test('a story that a guest has told is paid in the child’s own profile, which is far beyond it', async () => {
  const [guest, sonya] = [await guestKey(site), await child({ ...SONYA, pos: { i: 12, date: '' } })];
  const page = await phone({ nickname: 'Соня' }, { ...START, zw_family_key: guest }, (page) =>
    page.context().addInitScript(TUESDAY + HUMMING),
  );
  await tell(page, 12);
  await page.waitForSelector('#btn-reward:visible');
  await goHome(page);
  await typeCode(page, await sonya.code());
  await eventually(() => page.textContent('#fam-note')).toContain('Готово!');
  await goHome(page);
  await page.click('#btn-mission');
  await page.click('#btn-reward');
  await eventually(sonya.copy).toMatchObject({ stars: 63, pos: { i: 12 } });
});

test('a second half told better still has its reward after the phone has died, also on the first evening', async () => {
  const zw_family_key = await guestKey(site);
  const page = await phone('', { zw_family_key }, (page) => page.context().addInitScript(TUESDAY + HUMMING));
  for (const button of ['#nickname-suggest', '#nickname-save']) await page.click(button);
  await tell(page, 8);
  await page.click('#btn-reward');
  const first = (await savedRecord(page)).rw3;
  await settle(page);
  await page.click('#s-match [data-rw3="again"]');
  await settle(page);
  await speak(page);
  await page.waitForSelector('#btn-reward:visible');
  await page.reload();
  await page.click('#btn-reward');
  expect(await activeScreen(page)).toBe('s-match');
  const { rw3, stars, gold } = await savedRecord(page);
  expect([rw3.days, rw3.dayLessons, rw3.season.tour, stars, gold]).toEqual([1, 1, 1, 3, 2]);
  expect(rw3.pts).toBeGreaterThan(first.pts);
  expect(await album(page)).toEqual([3]);
});

test('of two retellings without a network the better one counts, also when it was the first', async () => {
  const { page } = await siblings(TUESDAY);
  await page.context().setOffline(true);
  await tell(page);
  await unheard(page);
  await page.click('#btn-retry');
  await speak(page, 8);
  await unheard(page);
  await page.context().setOffline(false);
  // The short one may be heard first.
  await eventually(() => journal(page)).toMatchObject([{ takes: [] }]);
  await page.click('#btn-reward');
  expect(await album(page)).toEqual([3]);
});

for (const place of ['there', 'elsewhere'] as const)
  test(`Sonya’s retelling waits for her although another family, which had the phone meanwhile, is deleted ${place}`, async () => {
    const { sonya, page } = await siblings(TUESDAY);
    await tellInVain(page);
    const lev = await child(LEV);
    await hand(page, lev, 'Лев');
    if (place === 'there') {
      await fillUp(page);
      await page.click('#btn-parent');
      await deleteFamily(page);
      await page.waitForSelector('#welcome-gate:not([hidden])');
      expect(await lastRecord(page)).toBeUndefined();
    } else {
      await deleteElsewhere(lev);
      await page.addInitScript(SLOW_STORE);
      await page.reload();
      await page.waitForSelector('#consent-gate:not([hidden])');
    }
    await page.goto(`${site.url}/politika`);
    const greeted = { ...GREETED, zw_state_v1: JSON.stringify({ nickname: 'Соня' }) };
    await page.evaluate((greeted) => void Object.assign(localStorage, greeted), greeted);
    await page.context().unroute('**/upload?**');
    await page.goto(site.url);
    await typeCode(page, await sonya.code());
    await eventually(sonya.recordings).toHaveLength(1);
  });

test('the family is deleted while a story is told: once the child is home, a parent is asked anew', async () => {
  const { sonya, page } = await siblings(TUESDAY);
  await page.click('#btn-mission');
  await page.click('#btn-toretell');
  await speak(page, 12, () => deleteElsewhere(sonya));
  await page.waitForSelector('#s-feedback.active');
  expect(await page.innerText('#miss-q')).toContain('Ключ семьи не принят');
  await goHome(page).catch(() => {}); // there the page begins anew at once, maybe in the middle of a look at it
  await page.waitForSelector('#consent-gate:not([hidden])');
  expect(await savedRecord(page)).toMatchObject({ nickname: 'Соня', stars: 60 });
});

test('a score that comes while the story is told again is shown with the next one, and not once more at home', async () => {
  const { page } = await siblings(TUESDAY);
  await page.context().setOffline(true);
  await tell(page, 12);
  await unheard(page);
  await page.click('#btn-retry');
  await speak(page, 8, async () => {
    await page.context().setOffline(false);
    await eventually(() => journal(page)).toMatchObject([{ best: { stars: 2 } }]);
    expect(await activeScreen(page)).toBe('s-retell');
  });
  await page.waitForSelector('#btn-reward:visible');
  await goHome(page);
  await page.waitForTimeout(500);
  expect(await activeScreen(page)).toBe('s-home');
});

test('with the home server off the child waits no longer than without a network', async () => {
  const { page } = await siblings(TUESDAY);
  await page.route('**/upload?**', (route) => route.abort());
  await tell(page);
  await unheard(page);
});

test('a better retelling that is heard only after the reward betters the album', async () => {
  const { page } = await siblings(TUESDAY);
  await page.context().setOffline(true);
  await tell(page);
  await unheard(page);
  await page.route('**/upload?**dur=6*', (route) => route.abort());
  await page.context().setOffline(false);
  await page.click('#btn-retry');
  await speak(page, 12);
  await page.click('#btn-reward');
  expect(await album(page)).toEqual([2]);
  await letThrough(page, '**/upload?**dur=6*');
  for (const next of ['#rw3-match-cta', '.screen.active [data-rw3="done"]']) {
    await settle(page);
    await page.click(next);
  }
  await eventually(() => album(page)).toEqual([3]);
  expect(await savedRecord(page)).toMatchObject({ stars: 63, rw3: { dayLessons: 1 } });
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

test('a painting that Sonya ends when the phone is Lev’s by then, in another window, leaves his gallery whole', async () => {
  const { lev, page } = await siblings(WEDNESDAY);
  const other = await secondTab(page);
  await page.bringToFront();
  await page.click('#s-home .g3-open');
  const games = (await (await page.waitForSelector('#g3-layer iframe')).contentFrame())!;
  await page.waitForSelector('.g3-wait', { state: 'detached' });
  await other.bringToFront();
  await hand(other, lev, 'Лев');
  const gallery = await other.evaluate(() => {
    localStorage[`zw_g3_photos:${localStorage.zw_child}`] = '{"painting":"data:image/webp;base64,"}';
    return JSON.stringify({ ...localStorage });
  });
  await games.evaluate(() => {
    const data = document.createElement('canvas').toDataURL('image/webp');
    const photo = { game: 'sh-graffiti', kind: 'painting', medal: 3, bytes: 900, t: Date.now(), data };
    parent.postMessage({ type: 'g3:photo', ...photo }, '*');
  });
  await other.waitForTimeout(500);
  expect(await other.evaluate(() => JSON.stringify({ ...localStorage }))).toBe(gallery);
});

for (const who of ['brother', 'cousin'] as const)
  test(`what Sonya tells while the phone becomes her ${who}’s in another window waits for her`, async () => {
    const { sonya, lev: brother, page } = await siblings(TUESDAY);
    const lev = who === 'brother' ? brother : await child(LEV);
    const other = await secondTab(page);
    await page.click('#btn-mission');
    await page.click('#btn-toretell');
    await speak(page, 60, async () => {
      await other.bringToFront();
      if (who === 'brother') await hand(other, lev, 'Лев');
      else await standStill(page, () => hand(other, lev, 'Лев'));
      await page.bringToFront();
    });
    await eventually(() => page.innerText('#home-nickname')).toBe('Лев');
    // A cousin’s phone sends nothing to her family.
    if (who === 'brother') await eventually(sonya.recordings).toHaveLength(1);
    await hand(page, sonya, 'Соня');
    await eventually(() => journal(page)).toMatchObject([{ best: { stars: 3 } }]);
    expect([await sonya.recordings(), await lev.recordings()]).toMatchObject([[{}], []]);
    await page.click('#btn-mission');
    await page.click('#btn-reward');
    await eventually(sonya.copy).toMatchObject({ stars: 63 });
  });

test('what a guest tells while a code connects the phone in another window goes along', async () => {
  const [guest, sonya] = [await guestKey(site), await child()];
  const page = await phone(SONYA, { ...START, zw_family_key: guest }, (page) =>
    page.context().addInitScript(TUESDAY + HUMMING),
  );
  const other = await secondTab(page);
  await page.click('#btn-mission');
  await page.click('#btn-toretell');
  await speak(page, 60, async () => {
    await other.bringToFront();
    await typeCode(other, await sonya.code());
    await answer(other, '#replace-join');
    await eventually(() => other.textContent('#fam-note')).toContain('Готово!');
    await goHome(other);
    await other.click('#btn-sound');
    await page.bringToFront();
  });
  await page.click('#btn-reward');
  await eventually(sonya.copy).toMatchObject({ stars: 63 });
  expect(await sonya.recordings()).toHaveLength(1);
});

test('what a child tells while the phone gets its first family in another window is kept', async () => {
  let isOff = true;
  const page = await phone(SONYA, START, async (page) => {
    await page.context().addInitScript(TUESDAY + HUMMING);
    await page.context().route('**/guest', (route) => (isOff ? route.abort() : route.continue()));
  });
  const other = await secondTab(page);
  await page.click('#btn-mission');
  await page.click('#btn-toretell');
  await speak(page, 60, async () => {
    isOff = false;
    await other.bringToFront();
    await other.evaluate(() => window.dispatchEvent(new Event('online')));
    await other.waitForFunction('localStorage.zw_family_key');
    await other.click('#btn-sound');
    await page.bringToFront();
  });
  await page.click('#btn-reward');
  await eventually(() => savedRecord(page)).toMatchObject({ stars: 63 });
});

test('the better telling stays when another tab still holds the first one and the phone kills the app', async () => {
  const { page } = await siblings(TUESDAY);
  await tell(page, 8);
  await page.waitForSelector('#btn-reward:visible');
  const other = await secondTab(page);
  await other.click('#btn-retry');
  await page.bringToFront();
  await page.click('#btn-retry');
  await speak(page);
  await eventually(() => journal(page)).toMatchObject([{ best: { stars: 3 } }]);
  await other.bringToFront();
  await goHome(other);
  await other.waitForTimeout(300);
  await other.close();
  await killed(page, await written(page));
  await page.click('#btn-mission');
  await page.click('#btn-reward');
  expect(await album(page)).toEqual([3]);
});

test('the next story, told in a second tab that is closed while its score is awaited, is heard and paid in the first', async () => {
  const { sonya, page } = await siblings(TUESDAY);
  const other = await secondTab(page);
  await page.click('#btn-mission');
  await tell(other);
  await other.click('#btn-reward');
  await other.reload();
  await other.route('**/upload?**', (route) => route.abort());
  await page.route('**/upload?**', (route) => route.abort());
  await tell(other);
  await eventually(() => journal(page)).toMatchObject([{ takes: [{ file: '' }] }]);
  await other.close();
  await letThrough(page, '**/upload?**');
  await eventually(() => journal(page)).toMatchObject([{ best: { stars: 3 } }]);
  await goHome(page);
  await page.click('#btn-mission');
  await page.click('#btn-reward');
  expect(await album(page)).toEqual([3, 3]);
  await eventually(sonya.copy).toMatchObject({ stars: 66 });
  expect(await sonya.recordings()).toHaveLength(2);
});

test('a problem solved in a second tab, which is closed before the reward, is paid in the first', async () => {
  const { page } = await siblings(WEDNESDAY);
  const other = await secondTab(page);
  // Its recordings can't be sent, so they wait in the journal: there the first tab finds the lesson before it is solved.
  await page.context().route('**/upload?**', (route) => route.abort());
  await solve(other);
  await eventually(() => journal(page)).toMatchObject([{ best: { stars: 2 } }]);
  await page.bringToFront();
  await other.close();
  await page.click('#btn-mission');
  await page.click('#btn-task-reward');
  await page.waitForSelector('#s-match.active');
  expect(await savedRecord(page)).toMatchObject({ stars: 63 });
});

for (const [work, day, way, live, reward] of [
  ['story', TUESDAY, ['#btn-mission', '#btn-toretell'], speak, '#btn-reward'],
  ['problem', WEDNESDAY, ['#btn-mission'], solveOpen, '#btn-task-reward'],
] as const)
  test(`the same ${work} in two tabs is paid once, and both show what it has brought`, async () => {
    const { page } = await siblings(day);
    const other = await secondTab(page);
    for (const tab of [page, other]) for (const button of way) await tab.click(button);
    for (const tab of [page, other]) {
      await tab.bringToFront();
      await live(tab);
      await tab.waitForSelector(`${reward}:visible`);
    }
    for (const tab of [other, page]) {
      await tab.bringToFront();
      await tab.click(reward);
      await tab.waitForSelector('#s-match.active');
    }
    expect(await savedRecord(page)).toMatchObject({ stars: 63, rw3: { dayLessons: 1 } });
  });

for (const lost of ['child', 'guest’s family'] as const)
  test(`a retelling is heard although the server has lost the ${lost} while the story was open`, async () => {
    const sonya = await child(SONYA);
    const guest = lost !== 'child' && (await guestKey(site));
    const keys = guest ? { zw_family_key: guest } : sonya.linked;
    const page = await phone(SONYA, { ...START, ...keys }, (page) => page.addInitScript(TUESDAY + HUMMING));
    const looked = page.waitForResponse('**/state*');
    await page.click('#btn-mission');
    await looked;
    await page.waitForTimeout(1000);
    forget(keys.zw_family_key, guest ? '' : sonya.linked.zw_child);
    await page.click('#btn-toretell');
    await speak(page);
    await page.waitForSelector('#s-feedback.active', { timeout: 90_000 });
    expect(await page.innerText('#fb-head')).toBe('Пересказ засчитан!');
    await page.click('#btn-reward');
    const key = (await page.evaluate('localStorage.zw_family_key')) as string;
    const query = guest ? '' : `?child=${sonya.linked.zw_child}`;
    await eventually(() => server(`/state${query}`, key)).toMatchObject({ stars: 63 });
  });

test('a reward is paid once also when the full phone can’t note it, and a double tap takes no second half', async () => {
  const { page } = await siblings(WEDNESDAY);
  await solve(page);
  await eventually(() => journal(page)).toMatchObject([{ best: { stars: 2 } }]);
  await fillUp(page);
  await page.evaluate('localStorage.zw_journal = "another tab’s"');
  await settle(page);
  await page.dblclick('#btn-task-reward');
  await page.waitForSelector('#s-match.active');
  expect(await page.innerText('#s-match')).not.toContain('Второй тайм сыгран');
  await page.reload();
  await page.waitForSelector('#starting', { state: 'detached' });
  await page.click('#btn-mission');
  await page.waitForSelector('#s-story.active');
  expect(await savedRecord(page)).toMatchObject({ stars: 63 });
});

test('a store that never answers holds no lesson up', async () => {
  const { page } = await siblings(TUESDAY + 'IDBFactory.prototype.open = () => ({});');
  await page.evaluate('localStorage.zw_journal = "an earlier visit’s"');
  await page.waitForSelector('#starting', { state: 'detached' });
  await tell(page);
  await page.click('#btn-reward');
  await page.waitForSelector('#s-match.active');
});

test('a browser that keeps nothing remembers a retelling as long as the app is open', async () => {
  const none = `Object.defineProperty(window, 'indexedDB', { get() { throw new Error('private'); } });`;
  const { page } = await siblings(TUESDAY + none);
  await page.context().setOffline(true);
  await tell(page);
  await unheard(page);
  await goHome(page);
  const heard = page.waitForResponse(async (reply) => /score\?/.test(reply.url()) && !!(await reply.json()).score);
  await page.context().setOffline(false);
  await heard;
  await page.click('#btn-mission');
  await page.click('#btn-reward');
  expect(await album(page)).toEqual([3]);
});

test('a score that comes while the child listens once more doesn’t cut in: the next tap on the record button leads to it', async () => {
  const { page } = await siblings(TUESDAY);
  await page.context().setOffline(true);
  await tell(page);
  await unheard(page);
  await page.click('#btn-retry');
  await settle(page);
  await page.click('.screen.active .back');
  await page.context().setOffline(false);
  await eventually(() => journal(page)).toMatchObject([{ best: { stars: 3 } }]);
  await page.waitForTimeout(500);
  expect(await activeScreen(page)).toBe('s-story');
  await page.click('#btn-toretell');
  await settle(page);
  await page.click('#btn-ball');
  await eventually(() => page.locator('#s-feedback.active #stars-row .lit').count()).toBe(3);
});

test('what an older app has kept on the phone is taken over: a reward, and a retelling that was never sent', async () => {
  const { sonya, page } = await siblings(WEDNESDAY);
  await page.evaluate(
    async ({ owner, story, told }) => {
      const best = { key: '', stars: 0, told: 0, total: 0, caught: [], missed: [] };
      const lesson = { label: '', attempts: 0, best, problem: null, voice: '', file: '', story };
      const query = `dur=60&attempts=0&kind=retell&wpm=&story=${story.id}&title=%D0%AF&video=&child=x&take=00c0ffee&told=${told}`;
      const problem = { t: 'Сколько?', a: 5, s: '2 + 3 = 5' };
      const entries = {
        unpaid: { ...lesson, since: told + 1, kind: 'task', problem, best: { ...best, stars: 3 } },
        aside: [{ ...lesson, since: told, kind: 'retell', voice: query }],
        voices: { voices: [{ audio: new Blob(['x'.repeat(2000)], { type: 'audio/webm' }), query, key: 'k' }] },
      };
      const base = await new Promise<IDBDatabase>((done) => {
        const request = indexedDB.open('zw_lasting');
        request.onsuccess = () => done(request.result);
      });
      const change = base.transaction('last-visit', 'readwrite');
      const store = change.objectStore('last-visit');
      for (const [name, value] of Object.entries(entries)) store.put({ owner, value }, name);
      await new Promise((done) => (change.oncomplete = done));
    },
    { owner: `${sonya.key} `, story: DEFAULT_STORIES[0]!, told: Date.UTC(2027, 0, 20, 8) },
  );
  await page.reload();
  await page.click('#btn-task-reward');
  await eventually(sonya.copy).toMatchObject({ stars: 63 });
  await eventually(sonya.recordings).toHaveLength(1);
  await eventually(() => journal(page)).toMatchObject([{ kind: 'retell', best: { stars: 3 } }]);
  await page.reload();
  await page.waitForSelector('#starting', { state: 'detached' });
  expect(await activeScreen(page)).toBe('s-home');
  await page.click('#btn-mission');
  await page.waitForSelector('#btn-reward:visible');
});
