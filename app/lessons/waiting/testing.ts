// For the tests of this folder: a family with two children, and the troubles that a phone meets.

import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { eventually, site, testBrowser } from '../../../tools/testing';
import { answer, familyOf, journal, noRoomFor, savedRecord, serverAt, typeCode } from '../../shell/testing';
import { goHome, HUMMING, later, onWeekday, solveOpen, tell } from '../testing';

const browser = testBrowser([], true);
export const server = serverAt(site.url);
export const { phone, child } = familyOf(site, browser);
export const [TUESDAY, WEDNESDAY] = [onWeekday(2), onWeekday(3)];

export const SONYA = { nickname: 'Соня', stars: 60, savedTs: 5 };
export const LEV = { nickname: 'Лев', stars: 30, savedTs: 5 };
export const START = { zw_start: '2027-01-01' };

/** Two children of one family, and Sonya's phone. It began as a guest's: it has the family's key, but not her id. */
export async function siblings(day: string) {
  const sonya = await child(SONYA);
  const lev = await child(LEV, sonya.key);
  const keys = { ...START, zw_family_key: sonya.key };
  const page = await phone(SONYA, keys, (page) => page.context().addInitScript(day + HUMMING));
  return { sonya, lev, page };
}

/** The same phone's app once more. */
export async function secondTab(page: Page): Promise<Page> {
  const tab = await page.context().newPage();
  await tab.goto(site.url);
  await tab.waitForSelector('#starting', { state: 'detached' });
  return tab;
}

export async function hand(page: Page, to: { code(): Promise<string> }, name: string): Promise<void> {
  await goHome(page);
  await typeCode(page, await to.code());
  await answer(page, '#replace-yes');
  await eventually(() => page.textContent('#fam-note')).toContain('Готово!');
  await goHome(page);
  expect(await page.innerText('#home-nickname')).toBe(name);
}

/** Tells the day's story while no recording reaches the server, opens the app anew, and waits for the score in vain. */
export async function tellInVain(page: Page): Promise<void> {
  await page.context().route('**/upload?**', (route) => route.abort());
  await tell(page);
  await eventually(() => journal(page)).toMatchObject([{ takes: [{ file: '' }] }]);
  await page.reload();
  // A slow machine may see only the end of the waiting.
  await page.waitForSelector('#s-processing.active, #s-feedback.active');
  await later(page, 100);
  await unheard(page);
  await goHome(page);
}

export const unheard = async (page: Page): Promise<void> => {
  await page.waitForSelector('#s-feedback.active', { timeout: 30_000 });
  expect(await page.innerText('#fb-head')).toBe('Тренер не расслышал пересказ');
};

/** Solves the day's problem. The phone has stored that when it ends: a test may fill the phone up next. */
export async function solve(page: Page): Promise<void> {
  await page.click('#btn-mission');
  await solveOpen(page);
  await page.waitForSelector('#btn-task-reward:visible');
  await eventually(() => journal(page)).toMatchObject([{ best: { stars: 2 } }]);
}

/** Until the app is opened again, the phone is too full to keep a lesson: for any child, or only for `child`. */
export const fillUp = (page: Page, child = '') =>
  page.evaluate((child) => {
    const { put } = IDBObjectStore.prototype;
    IDBObjectStore.prototype.put = function (...entry) {
      if (!child || localStorage.zw_child === child) throw new DOMException('', 'QuotaExceededError');
      return put.apply(this, entry);
    };
  }, child);

/** Local storage has no room for a child's record. */
export const NO_ROOM = noRoomFor('zw_state_v1');

/** The server no longer knows this family, or this child of it, as after a return to an older copy of its data. */
export function forget(key: string, id = ''): void {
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
export async function deleteElsewhere({ key }: { key: string }): Promise<void> {
  const { family } = await server<{ family: string }>('/family/info', key);
  await server('/family/delete', key, { confirm: family });
}

/** The phone's second store answers a second late. */
export const SLOW_STORE = `Object.defineProperty(IDBTransaction.prototype, 'oncomplete', {
  set(done) { this.addEventListener('complete', () => setTimeout(done, 1000)); },
});`;

/** The phone is so slow that another tab sees each key of a family long before the next one. */
export const SLOW_KEYS = `{
  const { setItem } = Storage.prototype;
  Storage.prototype.setItem = function (key, text) {
    setItem.call(this, key, text);
    const since = performance.now();
    while (/family_key|child|owned_since|joined/.test(key) && performance.now() - since < 200);
  };
}`;

/** Phones stop a hidden window: it sees all that has happened `meanwhile` at once. */
export async function standStill(page: Page, meanwhile: () => Promise<unknown>): Promise<void> {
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

export const album = async (page: Page) => Object.values((await savedRecord(page)).album);
