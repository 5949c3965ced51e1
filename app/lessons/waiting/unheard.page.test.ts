// A child has told a story, and nobody has heard it when the phone changes hands. Whose it is in the end, as the family
// sees it.

import { expect, test, vi } from 'vitest';
import { guestKey } from '../../../tools/browser';
import { eventually, site } from '../../../tools/testing';
import {
  answer,
  deleteFamily,
  GREETED,
  journal,
  killed,
  lastRecord,
  letThrough,
  PLAIN,
  savedRecord,
  typeCode,
  written,
} from '../../shell/testing';
import { goHome, HUMMING, later, tell } from '../testing';
import {
  child,
  deleteElsewhere,
  fillUp,
  hand,
  LEV,
  phone,
  SLOW_KEYS,
  SLOW_STORE,
  SONYA,
  START,
  secondTab,
  siblings,
  standStill,
  TUESDAY,
  tellInVain,
  unheard,
} from './testing';

vi.setConfig({ testTimeout: 120_000 });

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
  await letThrough(page, '**/upload?**');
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
  // The server has no such recording in her family yet. By the time that answer arrives, the recording has moved there.
  let note = () => {};
  const answered = new Promise<void>((done) => {
    note = done;
  });
  const moved = page.waitForResponse('**/guest/leave');
  await page.route('**/score?**', async (route) => {
    const response = await route.fetch();
    note();
    await moved;
    await route.fulfill({ response });
  });
  await page.route('**/guest/leave', (route) => answered.then(() => route.continue()));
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
      // With the app closed: an open one may hear of it at once and start anew, which breaks off the test's reload.
      await page.goto(site.url + PLAIN);
      await deleteElsewhere(lev);
      await page.addInitScript(SLOW_STORE);
      await page.goto(site.url);
      await page.waitForSelector('#consent-gate:not([hidden])');
    }
    await page.goto(site.url + PLAIN);
    const greeted = { ...GREETED, zw_state_v1: JSON.stringify({ nickname: 'Соня' }) };
    await page.evaluate((greeted) => void Object.assign(localStorage, greeted), greeted);
    await page.context().unroute('**/upload?**');
    await page.goto(site.url);
    await typeCode(page, await sonya.code());
    await eventually(sonya.recordings).toHaveLength(1);
  });

for (const who of ['brother', 'cousin'] as const)
  test(`what Sonya tells while the phone becomes her ${who}’s in another window waits for her`, async () => {
    const { sonya, lev: brother, page } = await siblings(TUESDAY);
    const lev = who === 'brother' ? brother : await child(LEV);
    const other = await secondTab(page);
    await tell(page, 60, async () => {
      await other.bringToFront();
      if (who === 'brother') await hand(other, lev, 'Лев');
      else await standStill(page, () => hand(other, lev, 'Лев'));
      await page.bringToFront();
    });
    await eventually(() => page.innerText('#home-nickname')).toBe('Лев');
    // A brother has the same family, so her recording is sent at once. A cousin has another: there it waits for her.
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
  await tell(page, 60, async () => {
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
  await tell(page, 60, async () => {
    isOff = false;
    await other.bringToFront();
    await other.evaluate(() => window.dispatchEvent(new Event('online')));
    await other.waitForFunction(() => localStorage.zw_family_key);
    await other.click('#btn-sound');
    await page.bringToFront();
  });
  await page.click('#btn-reward');
  await eventually(() => savedRecord(page)).toMatchObject({ stars: 63 });
});
