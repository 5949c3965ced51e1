// For pictures and tests of the child's app: what the page shows and what it has stored.

import type { Locator, Page } from 'playwright-core';
import type { Saved } from '../../shared/progress';
import { guestKey, type Site } from '../../tools/browser';
import { settle } from '../../tools/clock';
import { isOver, type Lesson } from '../rules/road';

/** What a reader sees of markup. */
export const read = (markup: string): string => markup.replace(/<[^>]+>/g, ' ').replace(/\s+/g, ' ');

/** A device whose child and parent have answered the first questions. */
export const GREETED = { zw_welcome: '1', zw_world_seen: '1', zw_consent: '1', zw_consent_logged: '1' };

export const activeScreen = (page: Page) => page.evaluate(() => document.querySelector('.screen.active')?.id);

/** The child's record as it lies on the device. */
export const savedRecord = (page: Page) => page.evaluate(() => JSON.parse(localStorage.getItem('zw_state_v1') || '{}'));

/** All that would outlive an app that is killed now, by name. */
const lasting = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<Record<string, unknown>>((done) => {
        const request = indexedDB.open('zw_lasting');
        request.onsuccess = () => {
          const store = request.result.transaction('last-visit').objectStore('last-visit');
          const [names, values] = [store.getAllKeys(), store.getAll()];
          values.onsuccess = () => done(Object.fromEntries(names.result.map((name, i) => [name, values.result[i]])));
          request.result.close();
        };
      }),
  );

/** The child's record as it would outlive an app that is killed now. */
export const lastRecord = async (page: Page) => ((await lasting(page)).record as { value: Saved } | undefined)?.value;

/** The stored lessons that aren't over. */
export const journal = async (page: Page): Promise<Lesson[]> =>
  Object.entries(await lasting(page))
    .flatMap(([name, entry]) => (name.startsWith('lesson ') ? [entry as Lesson] : []))
    .filter((told) => !isOver(told));

/** Of the app's origin, but nothing runs there: for a look into its storage, or a change of it. */
export const PLAIN = '/app/version';

/** The phone kills the app before the browser has written out what it stored since `written`. */
export async function killed(page: Page, written: string): Promise<void> {
  const app = page.url();
  await page.goto(new URL(PLAIN, app).href);
  await page.evaluate((stored) => {
    localStorage.clear();
    Object.assign(localStorage, JSON.parse(stored));
  }, written);
  await page.goto(app);
  await page.waitForSelector('#starting', { state: 'detached' });
}
export const written = (page: Page) => page.evaluate(() => JSON.stringify({ ...localStorage }));

/** A child's double tap. Its second tap comes when the first has shown what it does, however slow the machine is. */
export async function tapTwice(page: Page, button: Locator, shows: string): Promise<void> {
  await page.waitForSelector('#starting', { state: 'detached' });
  const glass = await page.context().newCDPSession(page);
  const { x, y, width, height } = (await button.boundingBox())!;
  const finger = { x: x + width / 2, y: y + height / 2 };
  const began = Date.now() / 1000;
  for (const timestamp of [began, began + 0.2]) {
    await glass.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [finger], timestamp });
    await glass.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp });
    await page.waitForSelector(shows, { state: 'attached' });
  }
  // The second tap's time may still lie ahead. Wait, or the test's next tap would count as a third one.
  await page.waitForTimeout(700);
}

/** From now on the page's local storage has no room for these keys. */
export const noRoomFor = (...keys: string[]) => `{
  const { setItem } = Storage.prototype;
  Storage.prototype.setItem = function (key, text) {
    if (${JSON.stringify(keys)}.includes(key)) throw new Error('full');
    setItem.call(this, key, text);
  };
  0;
}`;

/** Requests to a path reach the server again. After `unroute` one that is just under way may never be answered. */
export const letThrough = (page: Page, path: string) => page.route(path, (route) => route.continue());

/** Scrolls the open screen by a place's moment: "low", or pixels. */
export async function scrollScreen(page: Page, moment: string, after = 900): Promise<void> {
  await page.waitForTimeout(after);
  const y = moment === 'low' ? 1e5 : Number(moment);
  if (y) await page.evaluate((y) => document.querySelector('.screen.active')?.scrollTo(0, y), y);
  await page.waitForTimeout(200);
}

/** Requests to a home server, as a parent's page would send them. */
export const serverAt =
  (url: string) =>
  async <T>(path: string, key = '', send?: unknown): Promise<T> => {
    const reply = await fetch(url + path, {
      method: send === undefined ? 'GET' : 'POST',
      headers: { 'Content-Type': 'application/json', ...(key && { 'X-Key': key }) },
      body: send === undefined ? undefined : JSON.stringify(send),
    });
    return (await reply.json()) as T;
  };

/** Connects on the parents' screen with an impatient double tap, and waits for the outcome or for a question. */
export async function typeCode(page: Page, code: string): Promise<void> {
  if ((await activeScreen(page)) !== 's-parent') await page.click('#btn-parent');
  await page.fill('#fam-code', code);
  await settle(page);
  await page.dblclick('#btn-fam-apply');
  await page.waitForSelector('#btn-fam-apply:enabled, #replace-gate:not([hidden])');
}

/** Deletes the family on the parents' screen, as a parent who has read what will be gone. */
export async function deleteFamily(page: Page): Promise<void> {
  await settle(page);
  await page.click('#fam-del');
  await page.fill('#fam-del-word', 'удалить');
  await page.click('#fam-del-yes');
}

/** Answers the question whether this device changes hands. */
export async function answer(page: Page, button: string): Promise<void> {
  await page.waitForSelector('#replace-gate');
  await settle(page);
  await page.click(button);
}

/** Phones and children of families on the site's home server. */
export function familyOf(site: Pick<Site, 'url'>, browser: { blank(options: object): Promise<Page> }) {
  const server = serverAt(site.url);
  let children = 0;
  return {
    /** A phone with this record and these keys; `prepare` runs before the app's first start. */
    async phone(record: object | string, keys: object = {}, prepare?: (page: Page) => unknown): Promise<Page> {
      const page = await browser.blank({ viewport: { width: 360, height: 780 } });
      const zw_state_v1 = typeof record === 'string' ? record : JSON.stringify(record);
      await page.goto(site.url + PLAIN);
      await page.evaluate((stored) => void Object.assign(localStorage, stored), { ...GREETED, zw_state_v1, ...keys });
      await prepare?.(page);
      await page.goto(site.url);
      return page;
    },
    /** A child in the parent's cabinet, with this copy on the server. */
    async child(copy?: object, family?: string, name = `Дитя ${++children}`) {
      const key = family ?? (await guestKey(site));
      const { child: id } = await server<{ child: string }>('/family/child', key, { name });
      if (copy) await server(`/state?child=${id}`, key, copy);
      return {
        key,
        linked: { zw_family_key: key, zw_child: id },
        code: async () => (await server<{ code: string }>('/link/code', key, { child: id })).code,
        copy: () => server<Saved>(`/state?child=${id}`, key),
        recordings: () => server<object[]>(`/recordings?child=${id}`, key),
      };
    },
  };
}
