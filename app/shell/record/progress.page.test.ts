// The ways in which a family could lose a child's progress: a second phone, a second tab, a bad network.

import type { Page } from 'playwright-core';
import { expect, test, vi } from 'vitest';
import { localDay } from '../../../shared/dates';
import type { Saved } from '../../../shared/progress';
import { guestKey } from '../../../tools/browser';
import { settle } from '../../../tools/clock';
import { eventually, site, testBrowser } from '../../../tools/testing';
import { DEFAULT_STORIES } from '../../content/stories';
import { pressGames } from '../../games/places';
import { playFor } from '../../games/testing';
import { HUMMING, later, onWeekday } from '../../lessons/testing';
import {
  activeScreen,
  answer,
  deleteFamily,
  familyOf,
  letThrough,
  noRoomFor,
  read,
  savedRecord,
  serverAt,
  typeCode,
} from '../testing';

vi.setConfig({ testTimeout: 120_000 });

const browser = testBrowser([], true);
const server = serverAt(site.url);
const { phone, child } = familyOf(site, browser);

const SONYA = { nickname: 'Соня', stars: 60, savedTs: 5 };
const LEV = { nickname: 'Лев', stars: 30, savedTs: 5 };
const progressOf = ({ nickname, stars }: Saved) => ({ nickname, stars });
const played = (x: number) => ({ g3: { v: 1, games: { 'fb-duel': { x } } } });

/** Takes a lesson's reward: three stars more. */
const lesson = (page: Page) =>
  page.evaluate(
    `W2DEBUG.lesson.kind = 'task'; W2DEBUG.lesson.best.stars = 2; document.getElementById('btn-reward').click()`,
  );
const said = (page: Page, text: string) => eventually(() => page.textContent('#fam-note')).toContain(text);
const DONE = 'Готово! Устройство подключено';

async function whole(page: Page, copy: () => Promise<Saved>, progress: Saved): Promise<void> {
  await eventually(() => savedRecord(page)).toMatchObject(progress);
  // A push that would spoil it has time to leave.
  await page.waitForTimeout(600);
  await eventually(copy).toMatchObject(progress);
}

/** Stands in for a home server that stores whatever it is sent. */
function takesAnything(first: Saved) {
  const held = { copy: first, pushed: [] as Saved[] };
  const prepare = (page: Page) =>
    page.context().route('**/state*', (route) => {
      const sent = route.request().postDataJSON();
      if (sent) held.pushed.push((held.copy = sent));
      return route.fulfill({ json: sent ? { ok: true } : held.copy });
    });
  return { held, prepare };
}

test.each<[string, object | string, ((page: Page) => Promise<unknown>)?]>([
  ['an old phone', { nickname: 'Соня', stars: 3, savedTs: 9 }],
  ['a phone with as many stars that was only opened', { ...SONYA, nickname: 'Прежняя', savedTs: 4 }],
  ['a cut record', '{"stars":60,"nick'],
  [
    'a reset',
    SONYA,
    async (page) => {
      await page.goto(`${site.url}/?reset=1`, { waitUntil: 'commit' });
      for (const id of ['#ww-football', '#btn-welcome-play', '#btn-consent']) await page.click(id);
    },
  ],
])('%s gets the server’s copy and never spoils it', async (_, record, then) => {
  const sonya = await child(SONYA);
  const page = await phone(record, sonya.linked);
  await then?.(page);
  await whole(page, sonya.copy, progressOf(SONYA));

  const { held, prepare } = takesAnything(SONYA);
  const other = await phone(record, sonya.linked, prepare);
  await then?.(other);
  await whole(other, async () => held.copy, progressOf(SONYA));
  for (const pushed of held.pushed) expect(pushed).toMatchObject(progressOf(SONYA));
});

test('another phone goes ahead during a lesson: the lesson stays on the screen and counts on top', async () => {
  const { held, prepare } = takesAnything(SONYA);
  const page = await phone(SONYA, (await child()).linked, prepare);
  await eventually(() => held.pushed.length).toBeGreaterThan(0);
  await page.click('#btn-mission');
  const title = await page.innerText('#story-title');
  // Wait until this phone has sent everything: a late push would replace the other phone's record.
  await eventually(async () => (await savedRecord(page)).savedTs === held.copy.savedTs).toBe(true);
  held.copy = { ...SONYA, stars: 300, pos: { i: 5 } };
  await page.evaluate(() => window.dispatchEvent(new Event('online')));
  await page.waitForTimeout(600);
  expect([await page.innerText('#story-title'), (await savedRecord(page)).stars]).toEqual([title, 60]);
  await lesson(page);
  await whole(page, async () => held.copy, { stars: 303 });
});

test('a reward is taken in another tab, on the stage, while a round of football is on: both count, and the games go on', async () => {
  const sonya = await child();
  const page = await phone({ ...SONYA, ...playFor(1, localDay(), 4) }, sonya.linked);
  await pressGames(page, 'open');
  const games = (await (await page.waitForSelector('#g3-layer iframe')).contentFrame())!;
  await games.waitForSelector('.tile-play');
  const spend = () => games.evaluate(async () => !!(await G3.meta.spend(false, 'fb-freekick', {})));
  expect(await spend()).toBe(true);
  const tab = await page.context().newPage();
  await tab.goto(site.url);
  await tab.click('#btn-world');
  await lesson(tab);
  await eventually(async () => (await savedRecord(tab)).stars).toBe(63);
  await games.evaluate(() => {
    const data = document.createElement('canvas').toDataURL('image/webp');
    const photo = { game: 'fb-freekick', kind: 'cover', medal: 3, bytes: 900, t: Date.now(), data };
    G3.bridge.post('g3:photo', photo as never);
  });
  const result = { score: 12_500, medal: 3 } as never;
  await games.evaluate((result) => G3.meta.apply('fb-freekick', result, {}), result);
  expect(await savedRecord(page)).toMatchObject({
    stars: 63,
    g3: { games: { 'fb-freekick': { b: 12_500 } }, portfolio: [{ kind: 'cover' }] },
  });
  expect(await spend()).toBe(true);
});

test('a fresh tablet is linked before the phone', async () => {
  const sonya = await child();
  await typeCode(await phone({ nickname: 'Планшет' }), await sonya.code());
  const page = await phone(SONYA);
  await typeCode(page, await sonya.code());
  await answer(page, '#replace-join');
  await said(page, DONE);
  await whole(page, sonya.copy, progressOf(SONYA));
});

test('a second tab is closed after a lesson, and a third lives through the deletion', async () => {
  const sonya = await child(SONYA);
  const page = await phone(SONYA, sonya.linked);
  // Both stand in a lesson, where they take no other record.
  const tabs = [await page.context().newPage(), await page.context().newPage()];
  for (const tab of tabs) {
    await tab.goto(site.url);
    await tab.click('#btn-mission');
  }
  await lesson(page);
  await tabs[0]!.goto('about:blank');
  await whole(page, sonya.copy, { stars: 63 });

  await page.reload();
  await page.click('#btn-parent');
  await deleteFamily(page);
  await page.waitForSelector('#welcome-worlds');
  await tabs[1]!.goto('about:blank');
  expect((await savedRecord(page)).stars).toBe(0);
});

for (const copy of [LEV, undefined])
  test(`the code of a brother ${copy ? 'with' : 'without'} progress on a guest’s phone that the parent has made a child of`, async () => {
    const key = await guestKey(site);
    const marks = (own = '') => ({
      intro: { [`${own}fb-duel`]: 2 },
      seen: { [`${own}fb-duel`]: 1 },
      settings: { ghost: { [`${own}fb-duel`]: true } },
    });
    const g3_host_v1 = JSON.stringify(marks());
    const page = await phone(SONYA, { zw_family_key: key, g3_host_v1 });
    const [sonya, lev] = [await child(undefined, key), await child(copy, key)];
    await typeCode(page, await lev.code());
    expect(read(await page.innerText('#replace-text'))).toContain('Прежний прогресс сохранён');
    await answer(page, '#replace-no');
    await said(page, 'отменено');
    await whole(page, sonya.copy, progressOf(SONYA));
    await typeCode(page, await lev.code());
    await answer(page, '#replace-yes');
    await said(page, DONE);
    const own = marks(`${sonya.linked.zw_child} `);
    expect(JSON.parse(await page.evaluate('localStorage.g3_host_v1'))).toEqual(own);
    await page.reload();
    await page.waitForSelector('#starting', { state: 'detached' });
    await whole(page, lev.copy, copy ? progressOf(copy) : { nickname: '', stars: 0 });
    expect(await sonya.copy()).toMatchObject(progressOf(SONYA));
  });

test('a brother’s code on a guest’s phone that no parent can reach: the parent decides', async () => {
  const lev = await child(LEV);
  const page = await phone(SONYA, { g3_host_v1: '{"intro":{"fb-duel":2}}' });
  await typeCode(page, await lev.code());
  expect(await page.innerText('#replace-gate dl')).toMatch(/Соня\s+60\sзвёзд.*Лев\s+30\sзвёзд/s);
  await answer(page, '#replace-no');
  await said(page, 'отменено');
  expect(await savedRecord(page)).toMatchObject(progressOf(SONYA));
  await typeCode(page, await lev.code());
  await answer(page, '#replace-yes');
  await said(page, DONE);
  await whole(page, lev.copy, progressOf(LEV));
  expect(await page.evaluate('localStorage.g3_host_v1')).toBe('{"intro":{}}');
});

test('the old key is refused, and a newly made child is linked', async () => {
  const anew = await child();
  const page = await phone(SONYA, { zw_family_key: 'fam_old', zw_child: 'old', 'zw_g3_photos:old': '{"p":1}' });
  await typeCode(page, await anew.code());
  await answer(page, '#replace-join');
  await said(page, DONE);
  await whole(page, anew.copy, progressOf(SONYA));
  expect(await page.evaluate(`localStorage['zw_g3_photos:${anew.linked.zw_child}']`)).toBe('{"p":1}');
});

test('the key of another family, whose first child has not played yet', async () => {
  const [sonya, lev] = [await child(SONYA), await child()];
  const page = await phone(SONYA, sonya.linked);
  await typeCode(page, lev.key);
  await answer(page, '#replace-yes');
  await said(page, 'Подключено!');
  await whole(page, lev.copy, { nickname: '', stars: 0 });
  expect(await sonya.copy()).toMatchObject(progressOf(SONYA));
});

test('the storage has no room for the key', async () => {
  const [sonya, guest] = [await child(), await guestKey(site)];
  const page = await phone(SONYA, { zw_family_key: guest });
  await page.evaluate(noRoomFor('zw_child'));
  await typeCode(page, await sonya.code());
  await answer(page, '#replace-join');
  await said(page, 'нет места');
  expect(await page.evaluate('localStorage.zw_family_key')).toBe(guest);
  await whole(page, () => server('/state', guest), progressOf(SONYA));
});

test('the storage has no room for a record or a code: a brother is linked late, beside a second tab', async () => {
  const sonya = await child(SONYA);
  const lev = await child(LEV, sonya.key);
  const page = await phone('', sonya.linked, (page) =>
    page.context().addInitScript(noRoomFor('zw_state_v1', 'zw_move')),
  );
  const tab = await page.context().newPage();
  await tab.goto(site.url);
  for (const one of [page, tab]) {
    await eventually(() => one.innerText('#home-nickname')).toBe('Соня');
    await one.evaluate(`document.getElementById('nickname-later').click()`);
  }
  await tab.click('#btn-mission');
  await page.route('**/state*', (route) => route.abort());
  await typeCode(page, await lev.code());
  await said(page, 'повторим');
  await letThrough(page, '**/state*');
  await page.evaluate(() => window.dispatchEvent(new Event('online')));
  await answer(page, '#replace-yes');
  await said(page, DONE);
  await lesson(page);
  await eventually(lev.copy).toMatchObject({ nickname: 'Лев', stars: 33 });
  await lesson(tab);
  await eventually(() => tab.innerText('#home-nickname')).toBe('Лев');
  expect([await lev.copy(), await sonya.copy()]).toMatchObject([{ nickname: 'Лев', stars: 33 }, progressOf(SONYA)]);
});

for (const moment of ['is asked', 'waits to be asked'] as const)
  test(`a second window is opened while the parent ${moment} whose phone it is: the answer stays the parent’s`, async () => {
    const sonya = await child(SONYA);
    const lev = await child(LEV, sonya.key);
    const page = await phone(SONYA, sonya.linked);
    let open = () => {};
    const opened = new Promise<void>((done) => {
      open = done;
    });
    if (moment !== 'is asked') await page.route('**/state*', (route) => opened.then(() => route.continue()));
    const typed = typeCode(page, await lev.code());
    await (moment === 'is asked' ? typed : page.waitForFunction(() => localStorage.zw_move));
    const tab = await page.context().newPage();
    await tab.goto(site.url);
    await eventually(() => tab.textContent('#fam-note')).toContain('остался один вопрос');
    open();
    await page.bringToFront();
    await typed;
    await answer(page, '#replace-no');
    await said(page, 'отменено');
    await whole(page, sonya.copy, progressOf(SONYA));
    await tab.bringToFront();
    await tab.click('#btn-parent');
    await eventually(() => tab.textContent('#fam-note')).toContain('Поле выше');
  });

test('the network comes back in two windows, last in the one where the parent waits: that one asks', async () => {
  const sonya = await child(SONYA);
  const lev = await child(LEV, sonya.key);
  const page = await phone(SONYA, sonya.linked);
  const tab = await page.context().newPage();
  await tab.goto(site.url);
  await page.bringToFront();
  await page.route('**/state*', (route) => route.abort());
  await typeCode(page, await lev.code());
  await said(page, 'повторим');
  let open = () => {};
  const opened = new Promise<void>((done) => {
    open = done;
  });
  await page.route('**/state*', (route) => opened.then(() => route.continue()));
  for (const window of [page, tab]) await window.evaluate(() => void dispatchEvent(new Event('online')));
  await eventually(() => tab.textContent('#fam-note')).toContain('остался один вопрос');
  open();
  await answer(page, '#replace-no');
  await said(page, 'отменено');
  await whole(page, sonya.copy, progressOf(SONYA));
});

test('the parent has left before a slow server lets the phone ask whose it is: no child is asked', async () => {
  const sonya = await child(SONYA);
  const page = await phone(LEV);
  await page.waitForFunction(() => localStorage.zw_family_key);
  let open = () => {};
  const opened = new Promise<void>((done) => {
    open = done;
  });
  await page.route('**/state*', (route) => opened.then(() => route.continue()));
  const typed = typeCode(page, await sonya.code());
  await page.waitForFunction(() => localStorage.zw_move);
  await page.click('.active .back');
  open();
  await said(page, 'остался один вопрос');
  expect(await page.isVisible('#replace-gate')).toBe(false);
  await page.click('#btn-parent');
  await typed;
  await answer(page, '#replace-no');
  await said(page, 'отменено');
});

test('a brother is linked beside a second tab, where a problem is open: at its first step that tab is his too', async () => {
  const sonya = await child(SONYA);
  const lev = await child(LEV, sonya.key);
  const page = await phone(SONYA, { ...sonya.linked, zw_start: '2027-01-01' }, (page) =>
    page.context().addInitScript(onWeekday(3) + HUMMING),
  );
  const tab = await page.context().newPage();
  await tab.goto(site.url);
  await tab.click('#btn-mission');
  await page.bringToFront();
  await typeCode(page, await lev.code());
  await answer(page, '#replace-yes');
  await said(page, DONE);
  await tab.bringToFront();
  await tab.click('#btn-taskball');
  await eventually(() => tab.innerText('#home-nickname')).toBe('Лев');
  await whole(page, lev.copy, progressOf(LEV));
  expect(await sonya.copy()).toMatchObject(progressOf(SONYA));
});

test('the first pull fails, and a lesson is done before the network is back', async () => {
  const sonya = await child(SONYA);
  const lev = await child(LEV, sonya.key);
  const page = await phone(SONYA, sonya.linked);
  await page.route('**/state*', (route) => route.abort());
  await typeCode(page, await lev.code());
  await said(page, 'не удалось');
  await lesson(page);
  await page.reload();
  await letThrough(page, '**/state*');
  await page.evaluate(() => window.dispatchEvent(new Event('online')));
  await said(page, DONE);
  await whole(page, lev.copy, progressOf(LEV));
  expect(await sonya.copy()).toMatchObject({ nickname: 'Соня', stars: 63 });
});

test('the storage is full', async () => {
  const sonya = await child(SONYA);
  const page = await phone(SONYA, sonya.linked);
  await page.evaluate('Storage.prototype.setItem = () => { throw new Error("full"); }; 0');
  await lesson(page);
  await eventually(sonya.copy).toMatchObject({ stars: 63 });
  await page.reload();
  await whole(page, sonya.copy, { stars: 63 });
});

test('a new phone takes a first-grader’s copy', async () => {
  const sonya = await child({ ...SONYA, grade: 1, sound: false });
  const page = await phone({ nickname: 'Новый' });
  await typeCode(page, await sonya.code());
  await whole(page, sonya.copy, { stars: 60, grade: 1 });
  expect(await page.inputValue('#grade-sel')).toBe('1');
  expect(await page.getAttribute('#btn-sound', 'aria-pressed')).toBe('false');
});

test.each([
  ['a new phone', 0],
  ['a phone that another one has overtaken', 57],
])('%s hears of the child’s new class before last year’s record is there', async (_, stars) => {
  const sonya = await child({ ...SONYA, grade: 1 }, undefined, 'Соня');
  await server('/family/child', sonya.key, { name: 'Соня', grade: '2' });
  const page = await phone({ ...SONYA, stars }, { ...sonya.linked, ...(stars && { zw_grade: '1' }) }, async (page) => {
    const named = page.waitForResponse('**/family/info');
    await page.route('**/state*', async (route) => {
      await named;
      await route.continue();
    });
  });
  await whole(page, sonya.copy, { stars: 60, grade: 2 });
});

test('the first child is added to a family with a history', async () => {
  const key = await guestKey(site);
  const page = await phone(SONYA, { zw_family_key: key });
  await eventually(() => server('/state', key)).toMatchObject({ stars: 60 });
  const sonya = await child(undefined, key, 'Соня');
  await lesson(page);
  await whole(page, sonya.copy, { stars: 63 });
  await page.evaluate(`document.getElementById('btn-parent').click()`);
  await eventually(() => page.innerText('#fam-status-txt')).toContain('ребёнок: Соня');
});

test('the network goes when a guest’s phone has used up its code: home calls the parent to the question that is left', async () => {
  const sonya = await child(SONYA);
  const page = await phone(LEV);
  await page.waitForFunction(() => localStorage.zw_family_key);
  await page.route('**/state*', (route) => route.abort());
  await typeCode(page, await sonya.code());
  await said(page, 'повторим');
  await page.click('.active .back');
  await letThrough(page, '**/state*');
  await page.evaluate(() => window.dispatchEvent(new Event('online')));
  await eventually(() => page.innerText('#rw3-toast')).toContain('остался один вопрос');
  await page.click('#btn-parent');
  await answer(page, '#replace-no');
  await said(page, 'отменено');
});

test('an evening of games on the tablet, and then a tap on the sound button of an old phone', async () => {
  const sonya = await child({ ...SONYA, ...played(100) });
  const page = await phone({ ...SONYA, ...played(0) }, sonya.linked, (page) =>
    page.route('**/state*', (route) => route.abort()),
  );
  await page.click('#btn-sound');
  await letThrough(page, '**/state*');
  await page.evaluate(() => window.dispatchEvent(new Event('online')));
  await whole(page, sonya.copy, { stars: 60, ...played(100) });
});

test('the server’s data are an older copy, which lacks the younger brother', async () => {
  const sonya = await child(SONYA);
  const id = 'b'.repeat(16);
  const page = await phone(LEV, { zw_family_key: sonya.key, zw_child: id });
  await whole(page, () => server(`/state?child=${id}`, sonya.key), progressOf(LEV));
  expect(await sonya.copy()).toMatchObject(progressOf(SONYA));
});

test('a lesson on each of two phones, and neither page ever leaves sight', async () => {
  const sonya = await child(SONYA);
  const [page, other] = [await phone(SONYA, sonya.linked), await phone(SONYA, sonya.linked)];
  await lesson(other);
  await eventually(sonya.copy).toMatchObject({ stars: 63 });
  const looked = page.waitForResponse('**/state*');
  await page.click('#btn-mission');
  await (await looked).finished();
  await lesson(page);
  await whole(page, sonya.copy, { stars: 66 });
});

for (const nickname of ['', 'Весёлый Кот'])
  test(`a brother’s code on a guest’s phone, and ${nickname ? 'both took the same' : 'neither has a'} nickname`, async () => {
    const lev = await child({ nickname, stars: 30 });
    const page = await phone({ nickname, stars: 60 });
    if (!nickname) await page.click('#nickname-later');
    await typeCode(page, await lev.code());
    await answer(page, '#replace-no');
    await said(page, 'отменено');
    expect([await savedRecord(page), await lev.copy()]).toMatchObject([{ stars: 60 }, { stars: 30 }]);
    // A child with two phones is one child all the same.
    await typeCode(page, await lev.code());
    await answer(page, '#replace-join');
    await said(page, DONE);
    await whole(page, lev.copy, { stars: 60 });
  });

test('the wrong child’s code, and then her own', async () => {
  const sonya = await child();
  const lev = await child(undefined, sonya.key, 'Лев');
  const page = await phone(SONYA);
  await typeCode(page, await lev.code());
  expect(read(await page.innerText('#replace-text'))).toContain(
    '60 звёзд и записи с этого устройства перейдут в профиль «Лев»',
  );
  await answer(page, '#replace-no');
  await typeCode(page, await sonya.code());
  await answer(page, '#replace-join');
  await said(page, DONE);
  await whole(page, sonya.copy, progressOf(SONYA));
  expect(await lev.copy()).toEqual({ empty: true });
});

test('a guest whose family the server has forgotten begins a new one', async () => {
  const page = await phone(SONYA, { zw_family_key: 'fam_forgotten' });
  const key = () => page.evaluate('localStorage.zw_family_key') as Promise<string>;
  await eventually(key).not.toBe('fam_forgotten');
  await whole(page, async () => server('/state', await key()), progressOf(SONYA));
  await eventually(() => page.textContent('#fam-status-txt')).toContain('записей на сервере: 0');
});

test('a parent deletes the family on the tablet: the phone sends nothing until a parent agrees anew', async () => {
  const key = await guestKey(site);
  const page = await phone(SONYA, { zw_family_key: key });
  await eventually(() => server('/state', key)).toMatchObject({ stars: 60 });
  const { family } = await server<{ family: string }>('/family/info', key);
  await server('/family/delete', key, { confirm: family });
  // The app starts anew when it hears of the deletion. That may be before this event, which then fails.
  await page.evaluate(() => window.dispatchEvent(new Event('online'))).catch(() => {});
  await page.waitForSelector('#consent-gate:not([hidden])');
  expect(await page.evaluate('localStorage.zw_family_key')).toBeUndefined();
  await page.click('#btn-consent');
  const anew = () => page.evaluate(`localStorage.zw_family_key || ''`) as Promise<string>;
  await eventually(anew).not.toBe('');
  await whole(page, async () => server('/state', await anew()), progressOf(SONYA));
});

test('a guest’s days and recordings go along with a code', async () => {
  const [sonya, guest] = [await child(), await guestKey(site)];
  await server(`/upload?kind=retell&dur=12&story=${DEFAULT_STORIES[0]!.id}`, guest, 'sound');
  const page = await phone(SONYA, { zw_family_key: guest });
  await typeCode(page, await sonya.code());
  await answer(page, '#replace-join');
  await said(page, DONE);
  await whole(page, sonya.copy, progressOf(SONYA));
  const kept = (path: string) => () => server<object[]>(`${path}?child=${sonya.linked.zw_child}`, sonya.key);
  for (const path of ['/recordings', '/metrics']) await eventually(kept(path)).toHaveLength(1);
  expect(await server('/state', guest)).toMatchObject({ ok: false });
});

test('the sign-in page of a public network answers in place of the server', async () => {
  const sonya = await child(SONYA);
  const page = await phone(SONYA, sonya.linked);
  await page.click('#btn-parent');
  await page.waitForSelector('#fam-panel-btn:not([hidden])');
  await page.route('**/state*', (route) =>
    route.request().method() === 'POST' ? route.fulfill({ body: '<h1>Wi-Fi</h1>' }) : route.continue(),
  );
  await lesson(page);
  await page.evaluate(`document.getElementById('fam-panel-btn').click()`);
  await said(page, 'Не удалось передать занятия');
  await letThrough(page, '**/state*');
  await whole(page, sonya.copy, { stars: 63 });
});

test('home shows the story due without the library file, and the new day after a night', async () => {
  const record = { ...SONYA, pos: { i: 3 }, gold: 5, goldDay: '2027-01-19' };
  const page = await phone(record, { zw_start: '2027-01-01' }, async (page) => {
    await page.addInitScript(onWeekday(2));
    await page.route('**/stories.json*', () => {});
  });
  const title = read(await page.innerText('#mission-title'));
  expect(title).toBe(DEFAULT_STORIES[3]!.title);
  expect(await page.innerText('#ww-total')).toBe('15');
  await page.evaluate(onWeekday(3));
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  expect([await page.innerText('#mission-title'), await page.innerText('#ww-total')]).toEqual(['Задача дня', '10']);
});

test('the week bars follow a reward and a taken copy', async () => {
  const sonya = await child(SONYA);
  const page = await phone(SONYA, sonya.linked, (page) => page.addInitScript(onWeekday(2)));
  const bars = () => page.locator('#wl-week b').allTextContents();
  await server(`/state?child=${sonya.linked.zw_child}`, sonya.key, {
    ...SONYA,
    stars: 90,
    events: [{ t: 'Урок', v: '+7', d: '18.01' }],
  });
  await page.evaluate(() => window.dispatchEvent(new Event('online')));
  await eventually(bars).toEqual(['7']);
  await lesson(page);
  expect(await bars()).toEqual(['7', '2']);
});

test('an eager second tap on a games button counts, unless it would undo the first', async () => {
  const page = await phone(SONYA);
  await page.click('#btn-career');
  await settle(page);
  await page.dispatchEvent('#s-squad [data-g3="week"]', 'click', { detail: 3 });
  await settle(page);
  await page.dblclick('#s-week [data-g3="show"]');
  expect(await page.locator('.g3-big').count()).toBe(1);
});

const SCRIPT = '"\'><img class=planted src=x>';

/** The data with markup in its numbers, or after its texts; what decides whether a part is read at all stays. */
function poisoned(data: unknown, kind: string, path = ''): unknown {
  if (/^\.(rw3|g3)\.(v|sc)$|\.table\.\d+\.id$|\.wk\.\w+\.w$|\.portfolio\.\d+\.(game|kind|id|t|b)$|^\.world$/.test(path))
    return data;
  if (/\.trophies\.\d*[02468]\.(k|step)$/.test(path)) return data;
  if (typeof data === kind) return kind === 'string' ? data + SCRIPT : SCRIPT;
  if (!data || typeof data !== 'object') return data;
  const entries = Object.entries(data).map(([key, value]) => [key, poisoned(value, kind, `${path}.${key}`)]);
  return Array.isArray(data) ? entries.map(([, value]) => value) : Object.fromEntries(entries);
}

test.each([
  ['football', 'number'],
  ['football', 'string'],
  ['rivodezod', 'number'],
  ['rivodezod', 'string'],
])('in the world %s no %s of a record becomes markup', async (world, kind) => {
  const { rw3, g3 } = playFor(30, localDay());
  const dream = { name: 'Арена', color: '#112233', chant: 'Вперёд' };
  Object.assign(rw3, { num: 7, look: '#FF5CA9', dream: { [world]: dream }, cel: { [world]: 'x' } });
  Object.assign(rw3, {
    window: { next: 3, offers: [0, 1], form: 2 },
    ritual: { idx: 0, q: 1, number: 7, look: '#FF5CA9' },
  });
  rw3.cards[SCRIPT] = rw3.cards[`st-${SCRIPT}`] = 2;
  const photo = { id: 'p', game: 'sh-look', kind: 'cover', m: 3, kn: 'Бал', d: '2027-01-01', t: 1, w: 9, h: 9, b: 1 };
  const record = {
    ...SONYA,
    world,
    rw3,
    g3: { ...g3, portfolio: [photo] },
    events: [{ t: 'Урок', v: '+2', d: '01.01' }],
  };
  const errors: string[] = [];
  const page = await phone(poisoned(record, kind) as object, { zw_g3_photos: '{"p":"data:,"}' }, (page) =>
    page.on('pageerror', (error) => errors.push(error.stack ?? '')),
  );
  const actions = [
    ...['table', 'full', 'final', 'window', 'contract', 'trophies', 'squad', 'shop', 'dream', 'album', 'offer'].map(
      (name) => `data-rw3="${name}" data-i="0"`,
    ),
    ...['week', 'show', 'week-prev', 'show', 'player', 'pshow', 'pf', 'pf-show'].map(
      (name) => `data-g3="${name}" data-id="p"`,
    ),
    'data-rw3="signed"',
    '',
  ];
  for (const action of actions) {
    await later(page, 1);
    if (!action) await lesson(page);
    await page.evaluate((attributes) => {
      document.body.insertAdjacentHTML('beforeend', `<button ${attributes}></button>`);
      (document.body.lastElementChild as HTMLElement).click();
    }, action);
    expect(await page.locator('.planted').count(), action).toBe(0);
  }
  expect([await activeScreen(page), errors]).toEqual(['s-match', []]);
});
