// A child has told, read or solved something, and then the phone died, found no network, or had a second tab. What the
// child has in the end, as the family sees it.

import { expect, test, vi } from 'vitest';
import { guestKey } from '../../../tools/browser';
import { settle } from '../../../tools/clock';
import { eventually, site } from '../../../tools/testing';
import { DEFAULT_STORIES } from '../../content/stories';
import {
  activeScreen,
  journal,
  killed,
  lastRecord,
  letThrough,
  savedRecord,
  typeCode,
  written,
} from '../../shell/testing';
import { goHome, HUMMING, solveOpen, speak, takeReward, tell } from '../testing';
import {
  album,
  child,
  deleteElsewhere,
  fillUp,
  forget,
  phone,
  SONYA,
  START,
  secondTab,
  server,
  siblings,
  solve,
  TUESDAY,
  unheard,
  WEDNESDAY,
} from './testing';

vi.setConfig({ testTimeout: 120_000 });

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
  await takeReward(page);
  const first = (await savedRecord(page)).rw3;
  await settle(page);
  await page.click('#s-match [data-rw3="again"]');
  await settle(page);
  await speak(page);
  await page.waitForSelector('#btn-reward:visible');
  await eventually(() => journal(page)).toMatchObject([{ best: { stars: 3 } }]);
  await page.reload();
  await takeReward(page);
  const { rw3, stars, gold } = await savedRecord(page);
  expect([rw3.days, rw3.dayLessons, rw3.season.tour, stars, gold]).toEqual([1, 1, 1, 3, 2]);
  expect(rw3.pts).toBeGreaterThan(first.pts);
  expect(await album(page)).toEqual([3]);
});

for (const refused of [false, true])
  test(`a killed app has lost the parent’s consent: a first retelling ${refused ? 'ends with a refusal' : 'is heard after the next one'}`, async () => {
    const page = await phone(SONYA, { ...START, zw_consent: '', zw_consent_logged: '' }, (page) =>
      page.context().addInitScript(TUESDAY + HUMMING),
    );
    const before = await written(page);
    await page.click('#btn-consent');
    await page.route('**/upload?**', (route) => route.abort());
    await tell(page);
    await eventually(() => journal(page)).toMatchObject([{ takes: [{ file: '' }] }]);
    await killed(page, before);
    expect(await activeScreen(page)).toBe('s-home');
    await letThrough(page, '**/upload?**');
    if (refused) await page.click('#btn-consent-later');
    await page.dispatchEvent('#btn-consent', 'click'); // a refusal has hidden it, until the child calls the parent again
    await eventually(() => journal(page)).toMatchObject(refused ? [] : [{ best: { stars: 3 } }]);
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
  // Wait until both are heard: the short one may be the first.
  await eventually(() => journal(page)).toMatchObject([{ takes: [] }]);
  await takeReward(page);
  expect(await album(page)).toEqual([3]);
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

/** Sonya has told a story without a network, and then again worse. That telling is paid, the better one still unsent. */
async function paidForTheWorse() {
  const { sonya, page } = await siblings(TUESDAY);
  await page.context().setOffline(true);
  await tell(page);
  await unheard(page);
  await page.route('**/upload?**dur=6*', (route) => route.abort());
  await page.context().setOffline(false);
  await page.click('#btn-retry');
  await speak(page, 12);
  await takeReward(page);
  expect(await album(page)).toEqual([2]);
  const leave = async (): Promise<void> => {
    for (const next of ['#rw3-match-cta', '.screen.active [data-rw3="done"]']) {
      await settle(page);
      await page.click(next);
    }
  };
  return { sonya, page, leave };
}

test('a better retelling that is heard only after the reward betters the album', async () => {
  const { page, leave } = await paidForTheWorse();
  await letThrough(page, '**/upload?**dur=6*');
  await leave();
  await eventually(() => album(page)).toEqual([3]);
  expect(await savedRecord(page)).toMatchObject({ stars: 63, rw3: { dayLessons: 1 } });
});

test('a better retelling that is heard in the next lesson betters the album, also when another phone has gone ahead', async () => {
  const { sonya, page, leave } = await paidForTheWorse();
  await leave();
  await settle(page);
  await page.click('#btn-mission');
  await server('/state', sonya.key, { ...(await savedRecord(page)), stars: 300 });
  const pulled = page.waitForResponse('**/state*');
  await page.evaluate(() => window.dispatchEvent(new Event('online')));
  await pulled;
  await letThrough(page, '**/upload?**dur=6*');
  await page.evaluate(() => window.dispatchEvent(new Event('online')));
  await eventually(async () => (await journal(page)).flatMap(({ takes }) => takes)).toEqual([]);
  await goHome(page);
  await eventually(() => savedRecord(page)).toMatchObject({ stars: 300 });
  await eventually(() => album(page)).toEqual([3]);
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
  await takeReward(page);
  expect(await album(page)).toEqual([3]);
});

test('the next story, told in a second tab that is closed while its score is awaited, is heard and paid in the first', async () => {
  const { sonya, page } = await siblings(TUESDAY);
  const other = await secondTab(page);
  await page.click('#btn-mission');
  await tell(other);
  await takeReward(other);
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
  await takeReward(page);
  expect(await album(page)).toEqual([3, 3]);
  await eventually(sonya.copy).toMatchObject({ stars: 66 });
  expect(await sonya.recordings()).toHaveLength(2);
});

test('a problem solved in a second tab, which is closed before the reward, is paid in the first', async () => {
  const { page } = await siblings(WEDNESDAY);
  const other = await secondTab(page);
  // Recordings can't be sent, so they wait in the journal: there the first tab finds the lesson before it is solved.
  await page.context().route('**/upload?**', (route) => route.abort());
  await solve(other);
  await page.bringToFront();
  await other.close();
  await page.click('#btn-mission');
  await takeReward(page, '#btn-task-reward');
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
      await takeReward(tab, reward);
      // No child is so quick to be in the other tab before this one has stored the reward.
      await eventually(() => lastRecord(page)).toMatchObject({ stars: 63 });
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
    // The network breaks off as the phone asks for a new family.
    await page.route('**/guest', (route) => route.abort(), { times: 1 });
    await page.click('#btn-toretell');
    await speak(page);
    await page.waitForSelector('#s-feedback.active', { timeout: 90_000 });
    expect(await page.innerText('#fb-head')).toBe('Пересказ засчитан!');
    await takeReward(page);
    const key = (await page.evaluate('localStorage.zw_family_key')) as string;
    const query = guest ? '' : `?child=${sonya.linked.zw_child}`;
    await eventually(() => server(`/state${query}`, key)).toMatchObject({ stars: 63 });
  });

test('a reward is paid once also when the full phone can’t note it, and a double tap takes no second half', async () => {
  const { page } = await siblings(WEDNESDAY);
  await solve(page);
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
  await takeReward(page);
});

test('a browser that keeps nothing remembers a retelling as long as the app is open', async () => {
  const none = `Object.defineProperty(window, 'indexedDB', { get() { throw new Error('private'); } });`;
  const { page } = await siblings(TUESDAY + none);
  await page.context().setOffline(true);
  await tell(page);
  await unheard(page);
  await goHome(page);
  await page.context().setOffline(false);
  await eventually(() => page.evaluate('W2DEBUG.lesson.best.stars')).toBe(3);
  await page.click('#btn-mission');
  await takeReward(page);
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
