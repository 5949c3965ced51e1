import type { Page, Route } from 'playwright-core';
import { expect, onTestFinished, test } from 'vitest';
import { startServer } from '../../server/server';
import type { PageOptions } from '../../tools/browser';
import { settle } from '../../tools/clock';
import { eventually, site, testBrowser } from '../../tools/testing';
import {
  activeScreen,
  deleteFamily,
  familyOf,
  GREETED,
  killed,
  letThrough,
  read,
  savedRecord,
  serverAt,
  typeCode,
  written,
} from './testing';

const browser = testBrowser();
const server = serverAt(site.url);

/** Opens the app on a device that holds these keys. */
async function open(stored: Record<string, string>, options: Partial<PageOptions> = {}, url = site.url) {
  // The window's name outlives a reload and the app's own clearing.
  const before = `if (window.name !== 'prepared') {
    window.name = 'prepared';
    Object.assign(localStorage, ${JSON.stringify(stored)});
  }`;
  const opened = await browser.open({ page: 'app', before, ...options }, url);
  // The browser itself tells of missing files and refused requests; only the page's own errors count.
  const faults = () => opened.errors.filter((error) => !/^(Failed to load|Access to|Refused to execute)/.test(error));
  return { ...opened, faults };
}

const record = (fields: object) => ({ zw_state_v1: JSON.stringify({ nickname: 'Соня', ...fields }) });
const keyOf = (page: Page, key: string) => page.evaluate((name) => localStorage.getItem(name), key);

const REFUSED = `for (const name of ['localStorage', 'sessionStorage'])
  Object.defineProperty(window, name, { get() { throw new Error('refused'); } });`;

test.each<[string, Record<string, string>, Partial<PageOptions>]>([
  [
    'a record of the older game',
    { ...GREETED, ...record({ transfers: 2, match: 7, stars: 40, owned: [], pool: [] }) },
    {},
  ],
  ['a broken record', { ...GREETED, zw_state_v1: '{"base":' }, {}],
  ['careers and games without their fields', { ...GREETED, ...record({ rw3: { v: 1 }, g3: { v: 1 } }) }, {}],
  [
    'a wrong club and a hole in the bank',
    { ...GREETED, ...record({ rw3: { v: 1, pick: { football: 7 } }, g3: { v: 1, bank: [null] } }) },
    {},
  ],
  ['no record', GREETED, {}],
  ['storage refused', {}, { before: REFUSED }],
  [
    'local files and no server',
    { ...GREETED, ...record({}), zw_family_key: 'fam_x', zw_server: 'http://localhost:1' },
    { file: true },
  ],
])('the home screen appears with %s', async (_, device, options) => {
  const { page, faults } = await open(device, options);
  await eventually(() => page.locator('#mission-title').innerText()).not.toBe('');
  expect(
    await page.locator('.screen:not([inert])').evaluateAll((screens) => screens.map((screen) => screen.id)),
  ).toEqual(['s-home']);
  expect(await page.locator('#ww-total').innerText()).toBe('10');
  await page.waitForTimeout(1000);
  expect(faults()).toEqual([]);
});

/** The way of a new child: world, consent, nickname, home. */
async function walkIn(page: Page): Promise<void> {
  await page.click('#btn-welcome-play');
  expect(await page.evaluate('document.activeElement.id')).toBe('ww-football');
  await page.click('#ww-rivodezod');
  await page.click('#btn-welcome-play');
  await page.click('#btn-consent');
  await page.fill('#nickname-input', '  Тихий   Енот ');
  await settle(page);
  await page.click('#nickname-save');
  expect(await page.locator('.hello h1').innerText()).toBe('Привет, звезда!');
  expect(await page.locator('#home-nickname').innerText()).toBe('Тихий Енот');
}

test('a new child chooses a world, the parent agrees, and the server has the record', async () => {
  const { page, errors } = await open({});
  await walkIn(page);
  const key = await keyOf(page, 'zw_family_key');
  await eventually(() => server('/state', key!)).toMatchObject({ nickname: 'Тихий Енот', world: 'rivodezod' });

  const beacon = page.waitForRequest((request) => request.resourceType() === 'ping');
  await page.evaluate(() => {
    document.getElementById('btn-sound')?.click();
    window.dispatchEvent(new Event('pagehide'));
  });
  expect((await beacon).url()).toBe(`${site.url}/state?key=${key}`);
  expect(errors).toEqual([]);
});

test('with the server stopped a new child gets in as well, and the next start makes up for family and consent', async () => {
  const options = { dataDir: `${site.dataDir}-stopped`, site: site.dir, quiet: true };
  const first = await startServer({ ...options, port: 0 });
  const url = `http://localhost:${first.port}`;
  const { page, faults } = await open({}, {}, url);
  await first.close();
  await walkIn(page);
  await page.click('#btn-mission');
  expect(await page.locator('.screen.active').getAttribute('id')).not.toBe('s-home');
  expect(await keyOf(page, 'zw_family_key')).toBe(null);

  const second = await startServer({ ...options, port: first.port });
  onTestFinished(second.close);
  // A QR code that has run out is no family.
  await page.goto(`${url}/?link=123456`);
  await eventually(() => keyOf(page, 'zw_consent_logged')).toBe('1');
  const key = await keyOf(page, 'zw_family_key');
  await eventually(async () => (await fetch(`${url}/state?key=${key}`)).json()).toMatchObject({
    nickname: 'Тихий Енот',
  });
  expect(faults()).toEqual([]);
});

test('the keyboard stays in the topmost gate', async () => {
  // The code opens the consent as well, under the greeting.
  const { page } = await open({}, { query: 'link=123456' });
  const stops: string[] = [];
  for (const key of ['Shift+Tab', 'Tab', 'Tab', 'Tab', 'Tab']) {
    await page.keyboard.press(key);
    stops.push(await page.evaluate(() => document.activeElement!.id));
  }
  expect(stops).toEqual(['btn-welcome-play', 'ww-football', 'ww-rivodezod', 'btn-welcome-play', 'ww-football']);
});

test('the phone app offers a newer version, and «Позже» holds until the app itself asks', async () => {
  const { page } = await open({ ...GREETED, ...record({}) });
  let asked = 0;
  await page.route('**/app/version', (route) => {
    asked++;
    return route.fulfill({ json: { versionCode: 42, apk: '/new.apk' } });
  });
  await page.addInitScript('window.AndroidBridge = { appVersionCode: () => 41 }');
  await page.reload();
  await page.click('#upd-later');
  await page.evaluate('checkAppUpdate()');
  expect([asked, await page.isVisible('#upd-gate')]).toEqual([1, false]);
  await page.evaluate('checkAppUpdate(true)');
  expect(await page.locator('#upd-ver').innerText()).toBe('версия 42');
  expect(await page.getAttribute('#upd-get', 'href')).toMatch(/\/new\.apk$/);
});

test('the address chooses a world, fills an album and begins anew', async () => {
  const { page, faults } = await open({ ...GREETED, ...record({}) }, { query: 'world=rivodezod&demoAlbum=4' });
  expect(await page.getAttribute('body', 'data-world')).toBe('rivodezod');
  expect(await page.locator('#pet-counter').innerText()).toBe('Рассказано 4\u00a0из\u00a090\u00a0историй');
  expect(Object.values((await savedRecord(page)).album)).toEqual([1, 2, 3, 1]);

  await page.goto(`${site.url}/?reset=1`);
  await page.locator('#welcome-worlds').waitFor();
  expect(page.url()).not.toContain('reset');
  expect(await page.evaluate(() => localStorage.getItem('zw_welcome'))).toBe(null);
  await page.waitForTimeout(500); // what outlives a killed app would come back by now
  expect((await savedRecord(page)).album).toEqual({});
  expect(faults()).toEqual([]);
});

/** A family on the server with two children who have played already. */
async function twoChildren() {
  const { key } = await server<{ key: string }>('/guest', '', { device: 'test', src: {} });
  const add = async (name: string, copy: object) => {
    const { child } = await server<{ child: string }>('/family/child', key, { name, grade: '2' });
    await server(`/state?child=${child}`, key, { savedTs: 1, nickname: name, ...copy });
    return {
      child,
      code: async () => (await server<{ code: string }>('/link/code', key, { child })).code,
      copy: () => server<{ savedTs: number }>(`/state?child=${child}`, key),
    };
  };
  return {
    key,
    sonya: await add('Соня', { stars: 30, world: 'rivodezod' }),
    lev: await add('Лев', { stars: 3, world: 'football' }),
  };
}

test('a link whose first pull is lost pushes nothing, however often it is made, and the next start pulls', async () => {
  const { key, sonya, lev } = await twoChildren();
  const device = { ...GREETED, ...record({ stars: 30, savedTs: 2 }), zw_family_key: key, zw_child: sonya.child };
  const { page } = await open(device);
  await page.route('**/state?*', (route) => (route.request().method() === 'GET' ? route.abort() : route.continue()));
  await page.click('#btn-parent');
  await typeCode(page, await lev.code());
  await typeCode(page, await lev.code());
  await page.evaluate(() => window.dispatchEvent(new Event('pagehide')));
  await letThrough(page, '**/state?*');
  await page.reload();
  await eventually(() => page.locator('#home-nickname').innerText()).toBe('Лев');
  await eventually(async () => (await lev.copy()).savedTs).toBeGreaterThan(1);
  expect(await lev.copy()).toMatchObject({ nickname: 'Лев', stars: 3 });
});

test('linking brings the child’s progress to a new phone, another child’s to the next, and deletion leaves nothing', async () => {
  const { sonya, lev } = await twoChildren();

  // The new phone's own empty record is newer than the server's copy, and must not win.
  const { page, faults } = await open(
    { ...GREETED, ...record({ savedTs: Date.now() + 1e9, stars: 0, nickname: '' }), zw_g3_photos: '{"p":1}' },
    { query: `link=${await sonya.code()}` },
  );
  await eventually(() => page.locator('#home-nickname').innerText()).toBe('Соня');
  expect(await page.getAttribute('body', 'data-world')).toBe('rivodezod');
  expect(page.url()).not.toContain('link');
  expect(await savedRecord(page)).toMatchObject({ stars: 30, world: 'rivodezod' });
  expect(await page.evaluate((id) => localStorage.getItem(`zw_g3_photos:${id}`), sonya.child)).toBe('{"p":1}');

  await page.click('.active .back');
  await page.click('#btn-homework');
  for (const field of ['#hw-text', '#hw-answer']) await page.fill(field, '12');
  await page.click('.active .back');
  await page.click('#btn-parent');
  await page.click('#fam-panel-btn');
  await page.waitForSelector('#fam-panel-note a');
  await typeCode(page, await lev.code());
  await settle(page);
  await page.click('#replace-yes');
  await eventually(() => page.innerText('#fam-note')).toContain('Ребёнок: Лев');
  expect(await page.locator('#fam-panel-note a').count()).toBe(0); // it led to Sonya’s cabinet
  expect([await page.inputValue('#hw-text'), await page.inputValue('#hw-answer')]).toEqual(['', '']);
  // His class comes from the cabinet, and is the last that is sent.
  await eventually(lev.copy).toMatchObject({ nickname: 'Лев', stars: 3, grade: 2 });
  expect(await savedRecord(page)).toMatchObject({ nickname: 'Лев', stars: 3 });
  expect(await sonya.copy()).toMatchObject({ nickname: 'Соня', stars: 30 });

  // A child's taps only bring the question.
  await page.dblclick('#fam-del');
  await eventually(() => page.locator('#fam-del-what li').allInnerTexts()).toEqual([
    'Соня: звёзды, награды и занятия',
    'Лев: звёзды, награды и занятия',
  ]);
  expect(await page.isDisabled('#fam-del-yes')).toBe(true);
  await page.fill('#fam-del-word', 'Удалить ');

  const sent: string[] = [];
  page.on('request', (request) => request.method() === 'POST' && sent.push(new URL(request.url()).pathname));
  // All in the page, which reloads soon after: a change after the deletion must leave no trace.
  const left = await page.evaluate(async () => {
    const tap = (id: string) => document.getElementById(id)?.click();
    tap('fam-del-yes');
    while (!document.getElementById('fam-del-note')?.textContent?.includes('удалены'))
      await new Promise(requestAnimationFrame);
    tap('btn-sound');
    return Object.keys(localStorage).filter((name) => name.startsWith('zw_'));
  });
  expect(left).toEqual([]);
  await page.locator('#welcome-worlds').waitFor();
  expect(sent).toEqual(['/family/delete']);
  expect(faults()).toEqual([]);
});

test.each(['at once', 'after a restart'])('a deletion whose answer is lost is finished %s', async (when) => {
  const { key, sonya } = await twoChildren();
  const { page } = await open({ ...GREETED, ...record({ stars: 30 }), zw_family_key: key, zw_child: sonya.child });
  await page.route('**/family/delete', async (route) => {
    if (when !== 'at once') await page.route('**/family/info', (info) => info.abort());
    await route.fetch();
    await route.abort();
  });
  await page.click('#btn-parent');
  await deleteFamily(page);
  if (when !== 'at once') {
    await eventually(async () => read(await page.innerText('#fam-del-note'))).toBe(
      'Сервер не ответил — попробуйте позже',
    );
    await letThrough(page, '**/family/info');
    await page.reload();
  }
  await page.locator('#welcome-worlds').waitFor();
  expect((await savedRecord(page)).stars).toBe(0);
});

test('a phone killed right after its family was deleted begins anew all the same', async () => {
  const { key, sonya } = await twoChildren();
  const { page } = await open({ ...GREETED, ...record({ stars: 30 }), zw_family_key: key, zw_child: sonya.child });
  const before = await written(page);
  await page.click('#btn-parent');
  await deleteFamily(page);
  await page.locator('#welcome-worlds').waitFor();
  await killed(page, before);
  await page.locator('#welcome-worlds').waitFor();
  expect(await savedRecord(page)).toMatchObject({ stars: 0, nickname: '' });

  // The phone comes to another family, and is killed again before the browser has written out the deletion.
  await walkIn(page);
  await typeCode(page, await (await twoChildren()).lev.code());
  await killed(page, before);
  await eventually(() => page.locator('#home-nickname').innerText()).toBe('Лев');
});

test('a link on a phone in use asks first; its child brings the class that the parent typed', async () => {
  const { key } = await server<{ key: string }>('/guest', '', {});
  const { lev } = await twoChildren();
  const phone = { ...GREETED, ...record({ nickname: '' }), zw_family_key: key };
  const { page } = await open(phone, { query: `link=${await lev.code()}` });
  expect([await activeScreen(page), await keyOf(page, 'zw_child')]).toEqual(['s-parent', null]);
  await page.waitForTimeout(600); // the question for a nickname would have come by now
  expect(await page.isVisible('#nickname-gate')).toBe(false);
  await page.click('#btn-fam-apply');
  await eventually(() => page.inputValue('#grade-sel')).toBe('2');
  await eventually(lev.copy).toMatchObject({ nickname: 'Лев', grade: 2 });
});

test('a child who moves up a class in the cabinet moves up on its phone', async () => {
  const { key } = await server<{ key: string }>('/guest', '', {});
  const sonyaIn = (grade: string) => server<{ child: string }>('/family/child', key, { name: 'Соня', grade });
  const { child } = await sonyaIn('1');
  const solved = { stars: 90, taskPos: { n: 36, date: '' } };
  const phone = { ...GREETED, ...record(solved), zw_family_key: key, zw_child: child, zw_grade: '1' };
  const { page } = await open(phone);
  const shown = () => page.inputValue('#grade-sel');
  await eventually(async () => (await savedRecord(page)).cabinetGrade).toBe(1);
  await sonyaIn('3');
  await page.reload();
  await eventually(shown).toBe('3');
  const { taskPos } = await savedRecord(page);
  expect(taskPos).toMatchObject({ n: 36, first: true }); // or the hardest problems would follow
  // What is chosen on the phone itself stays, also on the next one, until the cabinet says something new.
  await page.click('#btn-parent');
  for (const grade of ['1', '2']) await page.selectOption('#grade-sel', grade);
  expect((await savedRecord(page)).taskPos).toEqual(taskPos);
  await eventually(() => server(`/state?child=${child}`, key)).toMatchObject({ grade: 2 });
  const next = await open({ ...GREETED, zw_family_key: key, zw_child: child });
  for (const one of [page, next.page]) {
    await one.reload();
    await one.click('#btn-parent');
    await one.getByText('ребёнок: Соня').waitFor();
    await eventually(() => one.inputValue('#grade-sel')).toBe('2');
    await one.waitForTimeout(500); // the cabinet's class would have come by now
    expect(await one.inputValue('#grade-sel')).toBe('2');
  }
});

test('the second tap of a double tap answers nothing that the first one has opened', async () => {
  // On a tablet the parent's consent stands where the child has just tapped.
  const { page } = await open({}, { size: { width: 768, height: 1024 } });
  await page.click('#ww-football');
  await page.dblclick('#btn-welcome-play');
  await page.waitForSelector('#consent-gate:not([hidden])');
  expect(await keyOf(page, 'zw_consent')).toBe(null);
  await settle(page);
  await page.click('#btn-consent');
  expect(await keyOf(page, 'zw_consent')).toBe('1');
});

test.each([
  ['a QR code connects a new phone', false, false, 'Ребёнок: Соня', 'ребёнок: Соня'],
  ['a used QR code connects no new phone', false, true, 'Код не подошёл', 'кабинет родителя — ещё нет'],
  ['a code typed before the consent connects after it', true, false, 'Ребёнок: Соня', 'ребёнок: Соня'],
])('%s, and the parent reads it', async (_, isTyped, isUsed, outcome, status) => {
  const { sonya } = await twoChildren();
  const code = await sonya.code();
  if (isUsed) await server('/link/apply', '', { code });
  const { page } = await open({}, { query: isTyped ? '' : `link=${code}` });
  let families = 0;
  page.on('request', (request) => request.url().endsWith('/guest') && families++);
  await page.click('#ww-football');
  await page.click('#btn-welcome-play');
  if (isTyped) {
    await page.click('#btn-consent-later');
    await page.click('#nickname-later');
    await typeCode(page, code);
  }
  await page.click('#btn-consent');
  await eventually(() => page.innerText('#fam-note')).toContain(outcome);
  await eventually(async () => read(await page.innerText('#fam-status-txt'))).toContain(status);
  expect(families).toBe(1); // another one would stay on the server for ever
  await page.click('#btn-fam-apply');
  expect(await page.innerText('#fam-note')).toContain(outcome);
  await eventually(() =>
    page.evaluate(() => {
      const { left, top, width, height } = document.getElementById('fam-note')!.getBoundingClientRect();
      return document.elementFromPoint(left + width / 2, top + height / 2)?.id;
    }),
  ).toBe('fam-note');
});

test('a QR code whose network was gone connects the phone later, and home tells whose it is', async () => {
  const misha = await familyOf(site, browser).child(undefined, undefined, 'Миша');
  const { page } = await open({}, { query: `link=${await misha.code()}` });
  await page.click('#ww-football');
  await page.click('#btn-welcome-play');
  await page.context().setOffline(true);
  await page.click('#btn-consent');
  await eventually(() => page.innerText('#fam-note')).toContain('Сервер не ответил');
  await page.click('.active .back');
  await page.context().setOffline(false);
  await eventually(() => page.textContent('#fam-note')).toContain('Готово');
  // The question for a nickname lies over home: nobody would see the message under it.
  expect(await page.isVisible('#rw3-toast')).toBe(false);
  await page.click('#nickname-later');
  expect(await page.innerText('#rw3-toast')).toContain('Ребёнок: Миша');
  expect(await keyOf(page, 'zw_child')).toBe(misha.linked.zw_child);
  // The next start must not ask about a used code.
  expect(page.url()).not.toContain('link');
});

test('where nothing is stored a consent holds for the visit, and the parent is told', async () => {
  const { page, faults } = await open({}, { before: REFUSED });
  await walkIn(page);
  await page.click('#btn-parent');
  await eventually(() => page.innerText('#fam-status-txt')).toContain('Семья подключена');
  expect(await page.innerText('#fam-note')).toContain('не хранит данные');
  expect(faults()).toEqual([]);
});

test('on a slow network nothing can be pressed before it works, and a star tells that the app is coming', async () => {
  const page = await browser.blank({ viewport: { width: 360, height: 780 } });
  let hold = (_: Route): void => {};
  const held = new Promise<Route>((done) => (hold = done));
  await page.route('**/app.js', hold);
  await page.goto(site.url, { waitUntil: 'commit' });
  const onTop = () => page.evaluate(() => document.elementFromPoint(180, 600)?.closest('div, button')?.id);
  await eventually(onTop).toBe('starting');
  await page.waitForSelector('#btn-mission', { state: 'attached' });
  expect(await onTop()).toBe('starting');
  await (await held).continue();
  await page.waitForSelector('#starting', { state: 'detached' });
});

test('a button answers one finger while a thumb rests on another', async () => {
  const { page } = await open({ ...GREETED, ...record({}) });
  await page.waitForSelector('#starting', { state: 'detached' });
  const glass = await page.context().newCDPSession(page);
  const began = Date.now() / 1000;
  // The touches carry their own times: on a busy machine a tap could last so long that it counts as a resting thumb.
  const touch = (
    sec: number,
    type: 'touchStart' | 'touchEnd',
    ...touchPoints: { id: number; x: number; y: number }[]
  ) => glass.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp: began + sec });
  const at = async (id: number, button: string) => {
    const { x, y } = (await page.locator(button).boundingBox())!;
    return { id, x: x + 20, y: y + 20 };
  };
  const thumb = await at(1, '#btn-wallet-home');
  await touch(0, 'touchStart', thumb);
  const finger = await at(2, '#btn-mission');
  await touch(2, 'touchStart', thumb, finger);
  await touch(2.1, 'touchEnd', finger);
  await eventually(() => activeScreen(page)).toBe('s-story');
  await touch(3, 'touchEnd');
  await page.waitForTimeout(100);
  expect(await activeScreen(page)).toBe('s-story');
});
