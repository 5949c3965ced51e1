import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, inject, test } from 'vitest';
import { launch, openPage, type PageOptions } from '../../tools/browser';

const site = inject('site');
let browser: Browser;
beforeAll(async () => {
  browser = await launch();
});
afterAll(() => browser.close());

/** Opens the app on a device that holds these keys. */
async function open(stored: Record<string, string>, options: Partial<PageOptions> = {}) {
  // The window's name outlives a reload and the app's own clearing.
  const before = `if (window.name !== 'prepared') {
    window.name = 'prepared';
    Object.assign(localStorage, ${JSON.stringify(stored)});
  }`;
  const opened = await openPage(browser, site, { page: 'app', before, ...options });
  // The browser itself tells of missing files and refused requests; only the page's own errors count.
  const faults = () => opened.errors.filter((error) => !/^(Failed to load|Access to|Refused to execute)/.test(error));
  return { ...opened, faults };
}

const GREETED = { zw_welcome: '1', zw_world_seen: '1', zw_consent: '1', zw_consent_logged: '1' };
const record = (fields: object) => ({ zw_state_v1: JSON.stringify({ nickname: 'Соня', ...fields }) });
const stored = (page: Page) => page.evaluate(() => JSON.parse(localStorage.getItem('zw_state_v1') || '{}'));

/** One request to the home server, as a parent's page would send it. */
async function server<T>(path: string, key = '', send?: unknown): Promise<T> {
  const reply = await fetch(site.url + path, {
    method: send === undefined ? 'GET' : 'POST',
    headers: { 'Content-Type': 'application/json', ...(key && { 'X-Key': key }) },
    body: send === undefined ? undefined : JSON.stringify(send),
  });
  return (await reply.json()) as T;
}

const REFUSED = `for (const name of ['localStorage', 'sessionStorage'])
  Object.defineProperty(window, name, { get() { throw new Error('refused'); } });`;

test.each<[string, Record<string, string>, Partial<PageOptions>]>([
  [
    'a record of the older game',
    { ...GREETED, ...record({ transfers: 2, match: 7, stars: 40, owned: [], pool: [] }) },
    {},
  ],
  ['a broken record', { ...GREETED, zw_state_v1: '{"base":' }, {}],
  ['no record', GREETED, {}],
  ['storage refused', {}, { before: REFUSED }],
  [
    'local files and no server',
    { ...GREETED, ...record({}), zw_family_key: 'fam_x', zw_server: 'http://localhost:1' },
    { file: true },
  ],
])('the home screen appears with %s', async (_, device, options) => {
  const { page, faults } = await open(device, options);
  await expect.poll(() => page.locator('#mission-title').innerText()).not.toBe('');
  expect(
    await page.locator('.screen:not([inert])').evaluateAll((screens) => screens.map((screen) => screen.id)),
  ).toEqual(['s-home']);
  expect(await page.locator('#ww-total').innerText()).toBe('10');
  await page.waitForTimeout(1000);
  expect(faults()).toEqual([]);
});

test('a new child chooses a world, the parent agrees, and every burst of changes is sent once', async () => {
  const { page, faults } = await open({});
  const pushes: { url: string; body: string; type: string }[] = [];
  page.on('request', (request) => {
    if (request.method() !== 'POST' || !request.url().includes('/state')) return;
    pushes.push({ url: request.url(), body: request.postData() || '', type: request.resourceType() });
  });
  await page.click('#btn-welcome-play');
  expect(await page.locator('#welcome-gate').isVisible()).toBe(true);
  await page.click('#ww-rivodezod');
  await page.click('#btn-welcome-play');
  await page.click('#btn-consent');
  await page.fill('#nickname-input', '  Тихий   Енот ');
  await page.click('#nickname-save');
  expect(await page.locator('.hello h1').innerText()).toBe('Привет, звезда!');
  expect(await page.locator('#home-nickname').innerText()).toBe('Тихий Енот');
  await expect.poll(() => pushes.length).toBeGreaterThan(0);
  await page.waitForTimeout(600);

  pushes.length = 0;
  await page.evaluate(() => {
    for (let i = 0; i < 3; i++) document.getElementById('btn-sound')?.click();
  });
  await page.waitForTimeout(900);
  expect(pushes.map(({ body }) => JSON.parse(body).sound)).toEqual([false]);

  pushes.length = 0;
  await page.evaluate(() => window.dispatchEvent(new Event('pagehide')));
  await expect.poll(() => pushes.map(({ type }) => type)).toEqual(['ping']);
  expect(pushes[0]!.url).toMatch(/\/state\?key=/);
  expect(faults()).toEqual([]);
});

test('the address chooses a world, fills an album and begins anew', async () => {
  const { page, faults } = await open({ ...GREETED, ...record({}) }, { query: 'world=rivodezod&demoAlbum=4' });
  expect(await page.getAttribute('body', 'data-world')).toBe('rivodezod');
  expect(await page.locator('#pet-counter').innerText()).toBe('Рассказано 4 из 90 историй');
  expect(Object.values((await stored(page)).album)).toEqual([1, 2, 3, 1]);

  await page.goto(`${site.url}/?reset=1`);
  await page.locator('#welcome-worlds').waitFor();
  expect(page.url()).not.toContain('reset');
  expect(await page.evaluate(() => localStorage.getItem('zw_welcome'))).toBe(null);
  expect(faults()).toEqual([]);
});

test('linking brings the child’s progress to a new phone, another child’s to the next, and deletion leaves nothing', async () => {
  const { key } = await server<{ key: string }>('/guest', '', { device: 'test', src: {} });
  const link = async (name: string, copy: object) => {
    const { child } = await server<{ child: string }>('/family/child', key, { name, grade: '2' });
    await server(`/state?child=${child}`, key, { savedTs: 1, nickname: name, ...copy });
    const { code } = await server<{ code: string }>('/link/code', key, { child });
    return { child, code, copy: () => server<{ nickname: string; stars: number }>(`/state?child=${child}`, key) };
  };
  const sonya = await link('Соня', { stars: 30, world: 'rivodezod' });
  const lev = await link('Лев', { stars: 3, world: 'football' });

  // The new phone's own empty record is newer than the server's copy, and must not win.
  const { page, faults } = await open(
    { ...GREETED, ...record({ savedTs: Date.now() + 1e9, stars: 0 }), zw_g3_photos: '{"p":1}' },
    { query: `link=${sonya.code}` },
  );
  await expect.poll(() => page.locator('#home-nickname').innerText()).toBe('Соня');
  expect(await page.getAttribute('body', 'data-world')).toBe('rivodezod');
  expect(page.url()).not.toContain('link');
  expect(await stored(page)).toMatchObject({ stars: 30, world: 'rivodezod' });
  expect(await page.evaluate((id) => localStorage.getItem(`zw_g3_photos:${id}`), sonya.child)).toBe('{"p":1}');

  await page.click('#btn-parent');
  await page.fill('#fam-code', lev.code);
  await page.click('#btn-fam-apply');
  await expect.poll(() => page.locator('#fam-note').innerText()).toContain('подключено к Лев');
  await page.waitForTimeout(700);
  expect(await stored(page)).toMatchObject({ nickname: 'Лев', stars: 3 });
  expect(await sonya.copy()).toMatchObject({ nickname: 'Соня', stars: 30 });
  expect(await lev.copy()).toMatchObject({ nickname: 'Лев', stars: 3 });

  const sent: string[] = [];
  await page.click('#fam-del');
  await page.click('#fam-del');
  await expect.poll(() => page.locator('#fam-note').innerText()).toContain('Данные семьи удалены');
  page.on('request', (request) => request.method() === 'POST' && sent.push(request.url()));
  await page.evaluate(() => document.getElementById('btn-sound')?.click());
  expect(await page.evaluate(() => Object.keys(localStorage).filter((name) => name.startsWith('zw_')))).toEqual([]);
  await page.locator('#welcome-worlds').waitFor();
  expect(sent).toEqual([]);
  expect(faults()).toEqual([]);
});
