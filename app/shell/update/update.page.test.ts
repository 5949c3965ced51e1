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
  await eventually(() => page.innerText('#fam-status-txt')).toContain('Семья подключена');
  expect(await page.evaluate('told')).toBe(site.url);
  const policy = page.waitForEvent('popup');
  await page.click('#s-parent [data-site]');
  await (await policy).waitForURL(`${site.url}/politika`);
});
