import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { HUMMING, onWeekday, tellOpen } from '../app/lessons/testing';
import { eventually, site, testBrowser } from '../tools/testing';

const browser = testBrowser();

type Reply = { status?: number; json?: unknown; body?: Buffer; contentType?: string };

/** Opens the page with a server of our own making: a reply, or what gives one, for each path. */
async function openWith(
  replies: Record<string, (url: URL) => Reply | Promise<Reply>>,
  stored: Record<string, string> = { pk: 'fam_test' },
  hash = '',
): Promise<Page> {
  const page = await browser.blank();
  await page.addInitScript((entries) => {
    for (const [key, value] of Object.entries(entries))
      if (!localStorage.getItem(key)) localStorage.setItem(key, value);
  }, stored);
  await page.route(
    (url) => url.pathname in replies,
    async (route) =>
      route.fulfill(await replies[new URL(route.request().url()).pathname]!(new URL(route.request().url()))),
  );
  await page.goto(`${site.url}/parent/${hash}`);
  return page;
}

const family = {
  json: {
    ok: true,
    children: [
      { id: 'a', name: 'Соня' },
      { id: 'b', name: '<i>Лев</i>' },
    ],
  },
};
const text = (page: Page, id: string): Promise<string> => page.locator(`#${id}`).innerText();

/** A second of silence. */
function silence(): Buffer {
  const wav = Buffer.alloc(44 + 8000, 128);
  wav.write('RIFF', 0);
  wav.writeUInt32LE(8036, 4);
  wav.write('WAVEfmt ', 8);
  wav.set([16, 0, 0, 0, 1, 0, 1, 0], 16);
  wav.writeUInt32LE(8000, 24);
  wav.writeUInt32LE(8000, 28);
  wav.set([1, 0, 8, 0], 32);
  wav.write('data', 36);
  wav.writeUInt32LE(8000, 40);
  return wav;
}

test("one child's figures never stand under another's name", async () => {
  let letGo = (): void => {};
  const held = new Promise<void>((done) => (letGo = done));
  const page = await openWith({
    '/family/info': () => family,
    '/metrics': () => ({ json: [] }),
    '/recordings': () => ({ status: 500, json: [{ kind: 'retell', audio: '/x' }] }),
    '/state': async (url) => {
      const isFirst = url.searchParams.get('child') === 'a';
      if (isFirst) await held;
      const owned = [{ name: '<b>Лев</b>' }];
      const stage = { world: 'rivodezod', rw3: { cards: { 'st-koala': 1 } } };
      return { json: { base: isFirst ? 33 : 7, savedAt: '2026-03-01T10:00:00', owned, ...(isFirst ? stage : {}) } };
    },
  });
  await page.getByRole('button', { name: '<i>Лев</i>' }).click();
  letGo();
  await eventually(() => text(page, 'w-base')).toBe('7');
  expect(await text(page, 'cards')).toBe('<b>Лев</b>');
  expect(await text(page, 'recs')).toBe('пока пусто');
  expect(await page.evaluate(() => localStorage.getItem('zw_pc'))).toBe('b');
  // On the stage a season has artists, whatever footballers the record still holds.
  await page.getByRole('button', { name: 'Соня' }).click();
  await eventually(() => text(page, 'cards')).toBe('Неоновая Коала');
  await eventually(() => text(page, 'retell-cov')).toContain('расскажите «Историю дня»');
});

test('a refresh leaves the recording that plays alone, and an error wipes nothing', async () => {
  const rows = [{ kind: 'retell', saved: '2026-03-01T10:05:00', audio: '/sound?file=1' }] as object[];
  let broken = false;
  const keys: (string | null)[] = [];
  const page = await openWith({
    '/family/info': () => (broken ? { status: 500, json: { ok: false, children: [] } } : family),
    '/state': () => (broken ? { status: 500, json: { base: 99 } } : { json: { base: 10 } }),
    '/metrics': () => (broken ? { json: { error: 'нет' } } : { json: [{ kind: 'read', wpm_net: 71 }] }),
    '/recordings': () => ({ json: rows }),
    '/sound': (url) => {
      keys.push(url.searchParams.get('key'));
      return { body: silence(), contentType: 'audio/wav' };
    },
  });
  const audio = page.locator('audio').last();
  await audio.waitFor();
  expect(keys).toEqual([]); // nothing is fetched before it is played
  const player = await audio.elementHandle();
  await player!.evaluate((one) => {
    (one as HTMLAudioElement).loop = true;
    return (one as HTMLAudioElement).play();
  });
  rows[0] = { ...rows[0], score: { mode: 'retell', coverage: 60, stars: 2 } };
  for (let i = 2; i < 9; i++) rows.unshift({ kind: 'read', saved: '2026-03-02T10:05:00', audio: `/sound?file=${i}` });
  broken = true;
  await page.getByRole('button', { name: 'Обновить' }).click();
  await eventually(() => page.locator('audio').count()).toBe(8);
  expect(await page.locator('audio:visible').count()).toBe(8);
  expect(await page.locator('audio').last().getAttribute('aria-label')).toContain('пересказ, 01.03');
  expect(await page.locator('#recs').textContent()).toContain('охват 60%\u00a0· ★★');
  expect(await player!.evaluate((one) => one.isConnected && !(one as HTMLAudioElement).paused)).toBe(true);
  expect(keys[0]).toBe('fam_test');
  expect([await text(page, 'w-base'), await text(page, 'wcpm-stats')]).toEqual(['10', expect.stringContaining('71')]);
  expect(await text(page, 'updated')).toBe('сервер недоступен — попробуйте позже');
  expect(await page.evaluate(() => localStorage.getItem('zw_pc'))).toBe('a');
});

test('measurements that did not come are not taken for none', async () => {
  let metrics: Reply = { status: 502 };
  const page = await openWith({
    '/family/info': () => family,
    '/state': () => ({ json: { savedAt: '2026-03-01T10:00:00' } }),
    '/metrics': () => metrics,
    '/recordings': () => ({ json: [] }),
  });
  await page.waitForLoadState('networkidle'); // a refresh asked for during another one would be dropped
  const told = { kind: 'retell', d: '01.03.2026', story: '', coverage: 60, stars: 2 };
  for (const [reply, shown] of [
    [{ status: 502 }, 'сервер не ответил'],
    [{ json: [told] }, '60%'],
    [{ status: 502 }, '60%'],
    [{ json: [] }, 'оценённых пересказов пока нет'],
  ] as const) {
    metrics = reply as Reply;
    await page.click('#btn-refresh');
    await page.getByRole('button', { name: 'Обновить' }).waitFor();
    expect([await text(page, 'updated'), await text(page, 'retell-cov')]).toEqual([
      expect.stringContaining('обновлено'),
      expect.stringContaining(shown),
    ]);
  }
});

test('a recording that found no network plays at the next try', async () => {
  let offline = true;
  let asked = 0;
  const page = await openWith({
    '/family/info': () => family,
    '/state': () => ({ json: { base: 10 } }),
    '/metrics': () => ({ json: [] }),
    '/recordings': () => ({ json: [{ kind: 'retell', audio: '/sound?file=1' }] }),
    '/sound': () => {
      asked++;
      return offline ? { status: 502 } : { body: silence(), contentType: 'audio/wav' };
    },
  });
  const play = () =>
    page.locator('audio').evaluate((one) =>
      (one as HTMLAudioElement).play().then(
        () => 'plays',
        () => 'fails',
      ),
    );
  expect(await play()).toBe('fails');
  await eventually(() => text(page, 'recs')).toContain('Запись не загрузилась');
  expect(asked).toBe(2); // by the player and by the page, and not again and again
  offline = false;
  expect(await play()).toBe('plays');
  await eventually(() => text(page, 'recs')).not.toContain('Запись не загрузилась');
});

test('a request that hangs is given up, and its notice goes with the next good refresh', async () => {
  let hangs = true;
  let record: object | null = null;
  let measures = false;
  const answer = (json: unknown): Reply => (record ? { json } : { status: 502 });
  const page = await openWith(
    {
      '/parent/profiles': () => (hangs ? new Promise(() => {}) : { json: { ok: true, profiles: [] } }),
      '/family/info': () => family,
      '/state': () => answer(record),
      '/metrics': () => (measures ? { json: [] } : answer([])),
      '/recordings': () => answer([]),
    },
    { pk: 'fam_a', zw_parent_token: 'par_a' },
  );
  await eventually(() => text(page, 'updated')).toBe('сервер недоступен — попробуйте позже');
  expect(await text(page, 'parent-notice')).toBe('Не удалось загрузить кабинет');
  expect([await text(page, 'weekly'), await text(page, 'recs')]).toEqual(['сервер не ответил', 'сервер не ответил']);
  hangs = false;
  // A tap during the half-minute's own refresh would be dropped.
  const refreshed = (id: string) =>
    eventually(async () => {
      await page.getByRole('button', { name: 'Обновить' }).click();
      return text(page, id);
    });
  record = { empty: true };
  await refreshed('recs').toBe('пока пусто');
  record = null;
  await refreshed('recs').toBe('сервер не ответил');
  measures = true;
  await refreshed('weekly').toBe('данных пока нет');
  record = { empty: true };
  await refreshed('recs').toBe('пока пусто');
  record = { base: 7 };
  await refreshed('w-base').toBe('7');
  expect(await page.locator('#parent-notice').count()).toBe(0);
});

test('among profiles a code is made for the child who was just tapped or added', async () => {
  const profiles = ['a', 'b'].map((id) => ({ id, name: `Ребёнок ${id}`, key: `fam_${id}`, child: id }));
  let letGo = (): void => {};
  let held = new Promise<void>((done) => (letGo = done));
  let taps = 0;
  let asked = '';
  const page = await openWith(
    {
      '/parent/profiles': () => held.then(() => ({ json: { ok: true, profiles } })),
      '/state': () => ({ json: { empty: true } }),
      '/metrics': () => ({ json: [] }),
      '/recordings': () => ({ json: [] }),
      '/link/code': (url) =>
        taps++ === 1 ? new Promise(() => {}) : { json: { ok: true, code: url.searchParams.get('key') } },
      '/family/child': ({ search }) => {
        asked = search;
        profiles.push({ id: 'c', name: 'Новый', key: 'fam_b', child: 'c' });
        return { json: { ok: true, child: 'c' } };
      },
    },
    { pk: 'fam_a', zw_parent_token: 'par_a', zw_pc: 'added last' },
  );
  await page.click('#btn-link');
  await page.locator('#link-qr svg').waitFor();
  letGo();
  await eventually(() => text(page, 'whose')).toBe('Ребёнок a');
  expect(await page.locator('#link-out').isVisible()).toBe(false);
  held = new Promise((done) => (letGo = done));
  await page.getByRole('button', { name: 'Ребёнок b' }).click();
  await page.clock.install();
  for (let i = 0; i < 2; i++) await page.click('#btn-link');
  await eventually(() => text(page, 'link-code')).toBe('fam_b');
  await page.clock.fastForward('00:20'); // the first tap's request hangs, and is given up
  expect(await text(page, 'link-code')).toBe('fam_b');
  await page.clock.fastForward('15:00');
  expect(await text(page, 'link-code')).toContain('устарел');
  expect(await page.locator('#link-qr svg').count()).toBe(0);
  letGo();
  await page.fill('#kid-name', 'Новый');
  await page.click('#kid-add');
  await eventually(() => text(page, 'whose')).toBe('Новый');

  // The home server knows no second child of the same name and class.
  await page.fill('#kid-name', 'Новый');
  await page.click('#kid-add');
  await eventually(() => text(page, 'kid-note')).toContain('Новый уже есть');
  await page.fill('#kid-grade', '2');
  await page.click('#kid-add');
  await eventually(() => text(page, 'kid-note')).toContain('класс изменён');
  // The other child has a family of its own: in this one a second child of that name would begin.
  await page.fill('#kid-name', 'Ребёнок a');
  await page.click('#kid-add');
  await eventually(() => asked).toBe('?key=fam_a');
  // This clock would go on in the device's next test.
  await page.context().close();
});

test('a refused hand-off is told and forgotten; a family key alone does not end a waiting one', async () => {
  let codes = 0;
  const page = await openWith(
    {
      '/state': () => ({ json: { empty: true } }),
      '/auth/email/request': () => ({ json: { ok: true } }),
      '/auth/email/verify': () =>
        codes++ ? { json: { ok: true, key: 'fam_own', token: 'par_own' } } : new Promise(() => {}),
      '/parent/bind': () => ({ json: { ok: false, error: 'Ссылка уже использована' } }),
      '/parent/profiles': () => ({ json: { ok: true, profiles: [] } }),
      '/family/info': () => family,
    },
    {},
    '#connect=used&login=other',
  );
  expect(page.url()).toBe(`${site.url}/parent/`);
  await page.reload();
  await page.getByRole('button', { name: 'У меня есть ключ семьи' }).click();
  await page.getByPlaceholder('Ключ').fill(' fam_typed ');
  await page.getByRole('button', { name: 'Войти по ключу' }).click();
  await eventually(() => text(page, 'gate-err')).toContain('Ключ принят');
  expect(await page.evaluate(() => localStorage.getItem('pk'))).toBe('fam_typed');

  await page.getByRole('button', { name: 'У меня есть ключ семьи' }).click();
  await page.getByPlaceholder('Электронная почта').fill('mama@example.org');
  await page.getByRole('button', { name: 'Отправить код' }).click();
  await page.getByPlaceholder('Код из письма').fill('123456');
  await page.getByPlaceholder('Электронная почта').fill('mama@example.or');
  await page.getByRole('button', { name: 'Войти', exact: true }).click(); // and gets no answer
  await page.getByPlaceholder('Электронная почта').fill('mama@example.org');
  await page.getByRole('button', { name: 'Войти', exact: true }).dblclick();
  await page.locator('#gate').waitFor({ state: 'hidden' });
  expect(await text(page, 'parent-notice')).toBe('Ссылка уже использована');
  await eventually(() => text(page, 'kids-chips')).toContain('Соня');
  expect(await page.evaluate(() => sessionStorage.getItem('zw_connect'))).toBeNull();
  expect(codes).toBe(2); // of three taps: the last two said the same
});

test('a parent who signs in beside a refresh that began without a key stays signed in', async () => {
  let refuse = () => {};
  const refused = new Promise<void>((done) => (refuse = done));
  const page = await openWith(
    {
      '/state': async (url) => {
        if (url.searchParams.get('key')) return { json: { base: 7 } };
        await refused;
        return { status: 401, json: {} };
      },
      '/family/info': () => family,
      '/metrics': () => ({ json: [] }),
      '/recordings': () => ({ json: [] }),
    },
    {},
  );
  const begins = page.waitForRequest(/\/state/);
  await page.locator('#btn-refresh').dispatchEvent('click'); // as it does by itself every half minute
  await begins;
  await page.getByRole('button', { name: 'У меня есть ключ семьи' }).click();
  await page.getByPlaceholder('Ключ').fill('fam_typed');
  await page.getByRole('button', { name: 'Войти по ключу' }).click();
  await page.locator('#gate').waitFor({ state: 'hidden' });
  refuse();
  await eventually(() => text(page, 'w-base')).toBe('7');
  expect(await page.locator('#gate').isVisible()).toBe(false);
});

test('a mailed link also signs in where the page stands open already', async () => {
  const page = await openWith(
    {
      '/parent/redeem': () => ({ json: { ok: true, key: 'fam_b', token: 'par_b' } }),
      '/parent/profiles': () => ({ json: { ok: true, profiles: [] } }),
      '/family/info': () => family,
      '/state': (url) => ({ json: { base: url.searchParams.get('key') === 'fam_b' ? 7 : 5 } }),
      '/metrics': () => ({ json: [] }),
      '/recordings': () => ({ json: [] }),
    },
    { pk: 'fam_a' },
  );
  await eventually(() => text(page, 'w-base')).toBe('5');
  await page.goto(`${page.url()}#login=mailed`);
  await eventually(() => text(page, 'w-base')).toBe('7');
  expect(page.url()).toBe(`${site.url}/parent/`);
});

test('a new sign-in stands when the refusal of the former one comes late', async () => {
  let [isFormer, redeemed] = [true, false];
  const page = await openWith(
    {
      '/parent/redeem': () => {
        redeemed = true;
        return { json: { ok: true, key: 'fam_b', token: 'par_b' } };
      },
      '/parent/profiles': async () => {
        if (!isFormer) return { json: { ok: true, profiles: [] } };
        isFormer = false;
        await eventually(async () => redeemed && (await token())).toBe('par_b');
        return { status: 401, json: { ok: false } };
      },
      '/family/info': () => family,
      '/state': () => ({ json: { base: 7 } }),
      '/metrics': () => ({ json: [] }),
      '/recordings': () => ({ json: [] }),
    },
    { pk: 'fam_a', zw_parent_token: 'par_a' },
  );
  const token = () => page.evaluate(() => localStorage.getItem('zw_parent_token'));
  await eventually(() => isFormer).toBe(false);
  await page.goto(`${page.url()}#login=mailed`);
  await eventually(() => text(page, 'w-base')).toBe('7');
  expect([await page.locator('#gate').isVisible(), await token()]).toEqual([false, 'par_b']);
});

/** The newest mail of the home server that holds such a text. */
function mailed(pattern: RegExp): string {
  const dir = join(site.dataDir, 'mails');
  const mails = readdirSync(dir).sort().reverse();
  for (const name of mails) {
    const found = pattern.exec(readFileSync(join(dir, name), 'utf8'))?.[1];
    if (found) return found;
  }
  throw new Error(`no mail says ${pattern}`);
}

test("the whole road: a parent's code, a lesson on the child's phone, its recording, and the way back from the app", async () => {
  const { page: parent, errors } = await browser.open({ page: 'parent' });
  const signIn = async (page: Page): Promise<void> => {
    await page.getByPlaceholder('Электронная почта').fill('road@example.org');
    await page.getByRole('button', { name: 'Отправить код' }).click();
    await page.getByPlaceholder('Код из письма').waitFor();
    await page.getByPlaceholder('Код из письма').fill(mailed(/road@example.org\s+Код для входа: (\d{6})/));
    await page.getByRole('button', { name: 'Войти', exact: true }).click();
    await page.locator('#gate').waitFor({ state: 'hidden' });
  };
  await signIn(parent);
  for (const name of ['Маша', 'Петя']) {
    await parent.getByPlaceholder('Имя ребёнка').fill(name);
    await parent.evaluate(() => {
      document.getElementById('kid-add')!.click();
      document.getElementById('kid-add')!.click();
    });
    await parent.locator('.kid', { hasText: name }).waitFor();
  }
  expect(await parent.locator('.kid').allInnerTexts()).toEqual(['Маша', 'Петя']);
  // The same name with a class is no second child; it is the chosen one from here on.
  await parent.getByPlaceholder('Имя ребёнка').fill('Маша');
  await parent.getByPlaceholder('класс').fill('2');
  await parent.click('#kid-add');
  await eventually(() => parent.locator('.kid').allInnerTexts()).toEqual(['Маша\nкласс 2', 'Петя']);
  await eventually(() => text(parent, 'whose')).toBe('Маша');
  await parent.getByRole('button', { name: 'Подключить устройство' }).click();
  await parent.locator('#link-qr svg').waitFor();

  const { page: child } = await browser.open({
    page: 'app',
    query: `link=${await text(parent, 'link-code')}`,
    before: onWeekday(2) + HUMMING,
  });
  await child.click('#ww-football');
  await child.click('#btn-welcome-play');
  await child.click('#btn-consent');
  await eventually(() => child.innerText('#fam-note')).toContain('Ребёнок: Маша');
  await child.click('.active .back');
  await child.click('#nickname-later');
  await child.click('#btn-mission');
  await tellOpen(child, 8); // long enough for a star
  await child.click('#btn-reward');

  await parent.getByRole('button', { name: 'Обновить' }).click();
  await parent.locator('audio').waitFor();
  expect(await text(parent, 'retell-cov')).toContain('по длине');
  await parent.locator('audio').evaluate((one) => (one as HTMLAudioElement).play());

  await child.evaluate(() => document.getElementById('btn-parent')!.click());
  await eventually(() => text(child, 'fam-status-txt')).toContain('записей на сервере: 1');

  const popup = child.context().waitForEvent('page');
  await child.evaluate(() => document.getElementById('fam-panel-btn')!.click());
  const cabinet = await popup;
  await cabinet.locator('#parent-child-name').fill('Мария');
  await signIn(cabinet);
  await eventually(() => text(cabinet, 'parent-notice')).toContain('Ссылка на кабинет — на компьютере с сервером');
  await eventually(() => cabinet.locator('.kid').allInnerTexts()).toEqual(['Мария', 'Петя']);
  await cabinet.locator('audio').waitFor();
  expect(errors).toEqual([]);
});
