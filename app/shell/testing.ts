// For pictures and tests of the child's app: what the page shows and what it has stored.

import type { Locator, Page } from 'playwright-core';

/** What a reader sees of markup. */
export const read = (markup: string): string => markup.replace(/<[^>]+>/g, ' ').replace(/\s+/g, ' ');

/** A device whose child and parent have answered the first questions. */
export const GREETED = { zw_welcome: '1', zw_world_seen: '1', zw_consent: '1', zw_consent_logged: '1' };

export const activeScreen = (page: Page) => page.evaluate(() => document.querySelector('.screen.active')?.id);

/** The child's record as it lies on the device. */
export const savedRecord = (page: Page) => page.evaluate(() => JSON.parse(localStorage.getItem('zw_state_v1') || '{}'));

/** What would outlive an app that is killed now: the child's record, or another entry of the small store. */
export const lasting = (page: Page, name = 'record') =>
  page.evaluate(
    (name) =>
      new Promise((done) => {
        const request = indexedDB.open('zw_lasting');
        request.onsuccess = () => {
          const kept = request.result.transaction('last-visit').objectStore('last-visit').get(name);
          kept.onsuccess = () => done(kept.result?.value);
          request.result.close();
        };
      }),
    name,
  );

/** Taps that follow a screen change at once are ignored. Waits on the clock that the guard reads, not on a timer. */
export async function settle(page: Page): Promise<void> {
  const since = await page.evaluate('performance.now()');
  await page.waitForFunction(`performance.now() - ${since} >= 460`, null, { polling: 20 });
}

/** A child's double tap. Its second tap comes when the first has shown what it does, however slow the machine is. */
export async function tapTwice(page: Page, button: Locator, shows: string): Promise<void> {
  const glass = await page.context().newCDPSession(page);
  const { x, y, width, height } = (await button.boundingBox())!;
  const finger = { x: x + width / 2, y: y + height / 2 };
  const began = Date.now() / 1000;
  for (const timestamp of [began, began + 0.2]) {
    await glass.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [finger], timestamp });
    await glass.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp });
    await page.waitForSelector(shows, { state: 'attached' });
  }
  await page.waitForTimeout(300);
}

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
  await page.dblclick('#btn-fam-apply');
  await page.waitForSelector('#btn-fam-apply:enabled, #replace-gate:not([hidden])');
}

/** Deletes the family on the parents' screen, as a parent who has read what will be gone. */
export async function deleteFamily(page: Page): Promise<void> {
  await page.click('#fam-del');
  await page.fill('#fam-del-word', 'удалить');
  await page.click('#fam-del-yes');
}
