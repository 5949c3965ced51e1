import { expect, test } from 'vitest';
import { eventually, site, testBrowser } from '../../../tools/testing';
import { GREETED } from '../testing';

const browser = testBrowser();

test('a corrected server address counts at once, also without http://, and the phone app hears of it', async () => {
  const device = { ...GREETED, zw_server: 'http://localhost:1', zw_state_v1: '{"nickname":"Соня"}' };
  const before = `Object.assign(localStorage, ${JSON.stringify(device)});
    window.AndroidBridge = { setSyncServer: (address) => { window.told = address; } };`;
  const { page } = await browser.open({ page: 'app', file: true, before });
  await page.click('#btn-parent');
  await eventually(() => page.innerText('#fam-status-txt')).toContain('Сервер ещё не ответил');
  await page.click('details:has(#server-url) summary');
  await page.fill('#server-url', site.url.replace('http://', ''));
  await page.click('#btn-save-server');
  await eventually(() => page.innerText('#fam-status-txt')).toContain('Кабинет родителя ещё не подключён');
  expect(await page.evaluate('told')).toBe(site.url);
  // As a parent copies it from a browser, and sends it off with the keyboard's own key.
  await page.fill('#server-url', `${site.url}/parent/?from=mail#login`);
  await page.evaluate('told = ""');
  await page.press('#server-url', 'Enter');
  expect(await page.evaluate('told')).toBe(site.url);
  await page.fill('#server-url', 'https://192.0.2.1:8080/');
  await page.press('#server-url', 'Enter');
  expect(await page.innerText('#server-note')).toMatch(/домашний сервер/);
  // Emptied, the field stands for the build's own address.
  await page.fill('#server-url', '');
  await page.click('#btn-save-server');
  expect(await page.evaluate('told')).toMatch(/^http/);
});
