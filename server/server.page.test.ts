// The built app in front of a home server that hears and reads.
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { PROBLEMS } from '../app/content/problems';
import { READING_BANK } from '../app/content/reading';
import { DEFAULT_STORIES } from '../app/content/stories';
import { HUMMING, later, onWeekday } from '../app/lessons/testing';
import { read } from '../app/shell/testing';
import { unbroken } from '../shared/text';
import { guestKey } from '../tools/browser';
import { eventually, site, testBrowser } from '../tools/testing';
import { wordsOf } from './forms';
import { canRead } from './photo';
import { WHISTLES, whistles, whistling } from './recogniser/testing';
import { startServer } from './server';

/** What the child tells of the first story of the library: all but the spring at its end. */
const SAID = `ежиха фима искала дом на зиму увидела красный сапог натаскала листьев и заснула \
пришла лесничиха подняла сапог а он храпит сняла второй и рядом поставила`;

const home = mkdtempSync(join(tmpdir(), 'verbinka-ears-'));
const browser = testBrowser();
let server: Awaited<ReturnType<typeof startServer>>;
let url = '';

beforeAll(async () => {
  const model = whistles(home);
  writeFileSync(model.file, WHISTLES);
  server = await startServer({ port: 0, dataDir: join(home, 'data'), site: site.dir, model, quiet: true });
  url = `http://localhost:${server.port}`;
});
afterAll(async () => {
  await server?.close();
  rmSync(home, { recursive: true });
});

test('a retelling without the story’s end is asked for the end, and the parent reads what was heard', async () => {
  const key = await guestKey({ url });
  const { page } = await browser.open(
    { page: 'app', saved: 'pupil', key, before: onWeekday(2) + whistling(SAID) },
    url,
  );
  await page.click('#btn-mission');
  await page.click('#btn-toretell');
  await page.click('#btn-ball');
  await page.waitForSelector('text=Слушаю тебя');
  await eventually(() => page.evaluate('window.whistled')).toBe(true);
  await later(page, 40);
  await page.click('#btn-ball');
  await page.waitForSelector('#s-feedback.active');
  const caught = await page.locator('#fb-caught li').allTextContents();
  expect(caught.map(read)).toEqual(DEFAULT_STORIES[0]!.facts.slice(0, -2));
  expect(await page.isVisible('text=Вспомни, чем всё закончилось')).toBe(true);

  const parent = await browser.open({ page: 'parent', before: `localStorage.pk = '${key}'` }, url);
  await parent.page.click('text=расшифровка записи');
  expect(await parent.page.locator('#recs details p').innerText()).toBe(unbroken(SAID));
});

test('a reading counts the time of the speech and a breath for each stop, of which the parent reads', async () => {
  const key = await guestKey({ url });
  const words = wordsOf(READING_BANK[0]!.text).slice(0, 24);
  const aloud = `${words.slice(0, 12).join(' ')}${'.'.repeat(50)}${words.slice(12).join(' ')}`; // with 3 s of silence
  const { page } = await browser.open(
    { page: 'app', saved: 'pupil', key, before: onWeekday(1) + whistling(aloud) },
    url,
  );
  await page.click('#btn-mission');
  await page.click('#btn-readball');
  await eventually(() => page.evaluate('window.whistled')).toBe(true);
  await later(page, 100);
  await page.click('#btn-readball');
  await page.locator('#wpm-stats', { hasText: 'точность' }).waitFor();

  const parent = await browser.open({ page: 'parent', before: `localStorage.pk = '${key}'` }, url);
  const [, speed, stops, longest] = /(\d+) прав.*остановок (\d+) \(макс ([\d,]+) с\)/.exec(
    read(await parent.page.locator('#recs', { hasText: 'остановок' }).innerText()),
  )!;
  const whistled = words.join(' ').length * 0.06 + 1.5; // the stop counts as a breath
  expect(Math.abs(Number(speed) / ((60 * words.length) / whistled) - 1)).toBeLessThan(0.1);
  expect([stops, Math.round(Number(longest?.replace(',', '.')))]).toEqual(['1', 3]);
});

test('a photo of a printed problem becomes a problem that is solved', async ({ skip }) => {
  skip(!(await canRead()), 'Reading photos was not tested: install tesseract with its Russian data.');

  const problem = PROBLEMS[20]!;
  // As a phone sees it: the page a little turned, half of it in the shade, the table around it.
  const paper = await browser.blank({ viewport: { width: 900, height: 500 }, deviceScaleFactor: 2 });
  await paper.setContent(`<body style="margin: 0; background: #6b5a48">
    <p style="margin: 50px 40px; padding: 60px; background: #f3efe6; font: 30px/1.5 serif; rotate: 3deg">${problem.t}</p>
    <div style="position: fixed; inset: 0; background: linear-gradient(110deg, #0000 30%, #1008)"></div>`);
  const photo = await paper.screenshot({ type: 'jpeg', quality: 60 });

  // The parent takes it, on a device without a family.
  const before = `localStorage.removeItem('zw_family_key'); ${HUMMING}`;
  const { page } = await browser.open({ page: 'app', saved: 'pupil', before }, url);
  await page.click('#btn-homework');
  await page.setInputFiles('#hw-photo', { name: 'photo.jpg', mimeType: 'image/jpeg', buffer: photo });
  await page.waitForSelector('text=Текст распознан', { timeout: 90_000 }); // the app waits as long
  const numbers = (text: string) => text.match(/\d+/g);
  expect(numbers(await page.inputValue('#hw-text'))).toEqual(numbers(problem.t));
  await page.fill('#hw-answer', `${problem.a}`);
  await page.click('#btn-hw-start');
  for (const ball of ['#btn-taskball', '#btn-taskball2', '#btn-taskball3']) {
    await page.click(ball);
    await page.click(ball);
  }
  await page.fill('#task-answer', `${problem.a}`);
  await page.click('#btn-task-check');
  expect(await page.locator('#task-verdict').innerText()).toContain('Верно');
});
