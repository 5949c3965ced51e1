import { mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, describe, expect, inject, test } from 'vitest';
import type { ScoreReply } from '../../shared/wire';
import { launch, openPage, type World } from '../../tools/browser';
import { PROBLEMS } from '../content/problems';
import { DEFAULT_STORIES } from '../content/stories';
import { wordAt, wordsOf } from './narration/words';
import { answerScore, HUMMING, narrate, onWeekday, retold, TRACKS, wavOf } from './testing';

const site = inject('site');
const story = DEFAULT_STORIES[0]!;
const [MONDAY, TUESDAY, WEDNESDAY] = [1, 2, 3].map(onWeekday) as [string, string, string];
let browser: Browser;
beforeAll(async () => {
  browser = await launch([
    '--use-fake-ui-for-media-stream',
    '--use-fake-device-for-media-stream',
    `--use-file-for-fake-audio-capture=${spokenFile()}`,
  ]);
});
// An open page goes on drawing: it would slow down all tests after it.
afterEach(() => Promise.all(browser.contexts().map((context) => context.close())));
afterAll(() => browser.close());

/** Two seconds that swell and fade like syllables, then two of silence. */
function spokenFile(): string {
  const rate = 16_000;
  const file = join(mkdtempSync(join(tmpdir(), 'verbinka-voice-')), 'voice.wav');
  const samples = Int16Array.from({ length: rate * 4 }, (_, i) =>
    i < rate * 2 ? 12_000 * Math.sin((Math.PI * i) / (rate / 4)) ** 2 * Math.sin((2 * Math.PI * 180 * i) / rate) : 0,
  );
  writeFileSync(file, wavOf(samples, rate));
  return file;
}

/** Timers run ten times faster, so that a wait of the app is not a wait of the test. */
const HURRY = '{ const later = window.setTimeout; window.setTimeout = (f, ms, ...a) => later(f, ms / 10, ...a); }';
declare const tracks: MediaStreamTrack[];
declare const voice: HTMLAudioElement;

async function open(before = TUESDAY, world: World = 'football'): Promise<Page> {
  const { page } = await openPage(browser, site, { page: 'app', saved: 'pupil', world, before });
  return page;
}
const text = (page: Page, id: string) => page.locator(`#${id}`).innerText();
const saved = (page: Page) => page.evaluate(() => JSON.parse(localStorage.getItem('zw_state_v1') || '{}'));
const liveTracks = (page: Page) => page.evaluate(() => tracks.filter((track) => track.readyState === 'live').length);

/** From home or from the last feedback to a finished recording. */
async function retell(page: Page, ms = 300): Promise<void> {
  if (await page.locator('#s-home.active').count()) {
    await page.click('#btn-mission');
    await page.click('#btn-toretell');
  } else await page.click('#btn-retry');
  await page.click('#btn-ball');
  await page.waitForTimeout(ms);
  await page.click('#btn-ball');
  await page.waitForSelector('#s-feedback.active');
}

test.each(['football', 'rivodezod'] as const)(
  'a story told to the home server brings its reward: %s',
  async (world) => {
    const guest = await fetch(`${site.url}/guest`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ device: 'test', src: { u: '', m: '', c: '', r: '', p: 'web' } }),
    });
    const { key } = (await guest.json()) as { key: string };
    const page = await open(`${TUESDAY}localStorage.setItem('zw_family_key', '${key}');`, world);
    // This server hears one fact in every 4 seconds.
    await retell(page, 8600);
    expect(await page.locator('#fb-caught li').count()).toBe(2);
    const stars = await page.locator('#stars-row').getAttribute('aria-label');
    await page.click('#btn-reward');
    await page.waitForSelector('#s-match.active');
    const state = await saved(page);
    expect([state.gold, state.stars, state.pos.i, state.rw3.days]).toEqual([2, 3, 1, 1]);
    expect(`${state.album[story.id]} из 3`).toBe(stars);
    expect(state.events.map((event: { v: string }) => event.v)).toContain('+2');
  },
);

interface Trouble {
  head: string;
  line: string;
  reply?: ScoreReply;
  status?: number;
  /** Breaks the device. It stays broken, and each next trouble hides the ones before. */
  broken?: string;
}
const NOT_YET = 'Гол пока не засчитан';
const NOT_SCORED = 'Не удалось оценить';
const NOT_RECORDED = 'Запись не велась';
const failed = (reason: string): ScoreReply => ({ score_status: 'error', score_reason: reason });
const TROUBLES: Trouble[] = [
  {
    head: NOT_YET,
    line: `другая история — расскажи «${story.title}»`,
    reply: retold(0, 0, { off_story: true, too_short: true }),
  },
  { head: NOT_YET, line: 'Расскажи подробнее', reply: retold(0, 0, { too_short: true }) },
  { head: NOT_YET, line: 'слово в слово', reply: retold(3, 6, { read_aloud: true }) },
  { head: NOT_YET, line: 'другая часть истории', reply: retold(0, 0, { other_part: true }) },
  {
    head: NOT_SCORED,
    line: 'рассказ не определился',
    reply: { score_status: 'unavailable', score_reason: 'no_story' },
  },
  { head: NOT_SCORED, line: 'старый видеорежим', reply: failed('video_not_scored') },
  { head: 'Обработка прервалась', line: 'обработка прервалась', reply: failed('processing_interrupted') },
  { head: NOT_SCORED, line: 'оценить её не удалось', reply: failed('anything else') },
  { head: 'Тренер не расслышал пересказ', line: 'Проверь интернет', reply: { score: { stars: 3 } } },
  { head: 'Запись не сохранилась', line: 'Ключ семьи не принят', status: 401 },
  { head: NOT_RECORDED, line: 'Без согласия родителя', broken: 'localStorage.setItem("zw_consent", "skip")' },
  {
    head: NOT_RECORDED,
    line: 'Запись получилась пустой',
    broken: 'Object.defineProperty(Blob.prototype, "size", { get: () => 1000 })',
  },
  { head: NOT_RECORDED, line: 'Этот браузер не умеет записывать голос', broken: 'delete window.MediaRecorder' },
  {
    head: NOT_RECORDED,
    line: 'Микрофон не был доступен',
    broken: 'navigator.mediaDevices.getUserMedia = () => Promise.reject()',
  },
];
test('a retelling without a score says why', async () => {
  const page = await open(TUESDAY + HURRY);
  for (const { head, line, reply = {}, status, broken } of TROUBLES) {
    await answerScore(page, reply, status);
    if (broken) await page.evaluate(broken);
    await retell(page);
    expect.soft(await text(page, 'fb-head'), line).toBe(head);
    expect.soft(await text(page, 'miss-q')).toContain(line);
    expect.soft(await page.locator('#btn-reward').isVisible(), line).toBe(false);
  }
});

test('a later attempt without a score keeps the better one', async () => {
  const page = await open(TUESDAY + HURRY);
  await answerScore(page, retold(2, 5));
  await retell(page);
  expect(await text(page, 'miss-q')).toBe('Рассказано 5 из 6 моментов истории. Вспомни, чем всё закончилось');
  await page.unroute('**/score?**');
  await page.route('**/score?**', (route) => route.abort());
  await retell(page);
  expect(await text(page, 'fb-head')).toBe('Засчитан твой лучший пересказ этой истории');
  expect(await page.locator('#fb-caught li').count()).toBe(5);
  expect(await text(page, 'miss-q')).toBe(story.missQ);
});

test('a solved problem is not credited to a story told before it', async () => {
  const page = await open(TUESDAY + HURRY);
  await answerScore(page, retold(1, 3));
  await retell(page);
  await page.click('#btn-retry'); // the child leaves without the reward
  await page.click('.screen.active .back');
  await page.click('.screen.active .back');
  await page.click('#btn-homework');
  await page.fill('#hw-text', 'Сколько будет два и три?');
  await page.fill('#hw-answer', '5');
  await page.click('#btn-hw-start');
  for (const ball of ['btn-taskball', 'btn-taskball2', 'btn-taskball3']) {
    await page.click(`#${ball}`);
    await page.click(`#${ball}`);
  }
  await page.fill('#task-answer', '5');
  await page.click('#btn-task-check');
  await page.click('#btn-task-reward');
  const state = await saved(page);
  expect([state.album, state.pos.i, state.taskPos.n, state.gold]).toEqual([{}, 0, 1, 3]);
});

test('the task of the day is solved in three spoken steps', async () => {
  const page = await open(WEDNESDAY);
  const sent: string[] = [];
  await page.route('**/upload?**', (route) => {
    const query = new URL(route.request().url()).searchParams;
    sent.push(`${query.get('kind')}:${query.get('story')}`);
    return route.fulfill({ json: { ok: true, file: 'x' } });
  });
  await page.click('#btn-mission');
  for (const ball of ['btn-taskball', 'btn-taskball2', 'btn-taskball3']) {
    await page.click(`#${ball}`);
    await page.waitForTimeout(600);
    await page.click(`#${ball}`);
  }
  await page.click('#btn-task-check');
  expect(await text(page, 'task-verdict')).toContain('Почти!');
  const shown = await text(page, 'task-text');
  await page.fill('#task-answer', String(PROBLEMS.find((problem) => problem.t === shown)!.a));
  await page.click('#btn-task-check');
  expect(await text(page, 'task-verdict')).toBe('Верно! Три звезды!');
  await expect.poll(() => sent).toEqual(['task-read:', 'task-retell:', 'task-plan:']);
});

describe('the microphone', () => {
  test.each([
    ['retelling', TUESDAY, '#btn-ball'],
    ['reading', MONDAY, '#btn-readball'],
    ['task', WEDNESDAY, '#btn-taskball'],
  ])('closes when the child leaves the %s', async (name, day, ball) => {
    const page = await open(day + TRACKS);
    let uploads = 0;
    await page.route('**/upload?**', (route) => {
      uploads++;
      return route.abort();
    });
    await page.click('#btn-mission');
    if (name === 'retelling') await page.click('#btn-toretell');
    await page.click(ball);
    await expect.poll(() => liveTracks(page)).toBe(1);
    await page.click('.screen.active .back');
    expect(await liveTracks(page)).toBe(0);
    await page.waitForTimeout(300);
    expect(uploads).toBe(0);
  });

  test('closes when it is granted after the child has stopped', async () => {
    const late = `{
      const open = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices);
      navigator.mediaDevices.getUserMedia = async (wish) => {
        await new Promise((go) => { window.grant = go; });
        return open(wish);
      };
    }`;
    const page = await open(TUESDAY + late + TRACKS);
    await retell(page);
    expect(await text(page, 'miss-q')).toContain('Микрофон не был доступен');
    await page.evaluate('grant()');
    await expect.poll(() => page.evaluate(() => tracks.length)).toBe(1);
    expect(await liveTracks(page)).toBe(0);
  });

  test('taken away in the middle leaves what was said until then', async () => {
    const page = await open(TUESDAY + HURRY + TRACKS);
    await answerScore(page, retold(3, 6));
    await page.click('#btn-mission');
    await page.click('#btn-toretell');
    await page.click('#btn-ball');
    await page.waitForTimeout(700);
    await page.evaluate(() => {
      for (const track of tracks) track.stop();
    });
    await page.waitForTimeout(200);
    await page.click('#btn-ball');
    await page.waitForSelector('#s-feedback.active');
    expect(await text(page, 'fb-head')).toBe('Полный контроль мяча!');
  });
});

test('a reading is timed, sent under its doubled name and enriched once', async () => {
  const page = await open(MONDAY + HUMMING + HURRY);
  let story = '';
  await page.route('**/upload?**', (route) => {
    story = new URL(route.request().url()).searchParams.get('story') || '';
    return route.fulfill({ json: { ok: true, file: 'x' } });
  });
  await page.route('**/score?**', (route) =>
    route.fulfill({ json: { score: { mode: 'read', wpm_net: 61, acc_pct: 97 } } }),
  );
  await page.click('#btn-mission');
  await page.click('#btn-readball');
  await page.waitForTimeout(500);
  await page.evaluate(() => {
    const now = Date.now;
    Date.now = () => now() + 45_000;
  });
  await page.click('#btn-readball');
  await expect.poll(() => text(page, 'wpm-stats')).toContain('97%');
  expect(story).toMatch(/^rd-rd-/);
  await page.click('#btn-read-reward');
  const state = await saved(page);
  expect([state.readPos.i, state.wcpm.length, state.stars, state.album]).toEqual([1, 1, 3, {}]);
});

test('the lit word keeps up with a long recording', async () => {
  const page = await open(
    `${TUESDAY}{ const Real = Audio; window.Audio = function (src) { return (window.voice = new Real(src)); }; }`,
  );
  const dur = 240;
  await narrate(page, dur);
  await page.reload();
  await page.click('#btn-mission');
  await page.click('#btn-play');
  await page.waitForSelector('#story-text .now');
  const words = wordsOf(story.text);
  for (const seconds of [30, 120, 235]) {
    const [time, lit] = await page.evaluate(async (at) => {
      voice.currentTime = at;
      await new Promise((go) => setTimeout(go, 400));
      await new Promise(requestAnimationFrame);
      const spans = Array.from(document.querySelectorAll('#story-text > span'));
      return [voice.currentTime, spans.findIndex((span) => span.classList.contains('now'))] as const;
    }, seconds);
    const spoken = (at: number) => wordAt(words, Math.round((at / dur) * story.text.length));
    expect([spoken(time - 0.1), spoken(time)]).toContain(lit);
  }
  await page.click('#btn-play');
  expect(await page.locator('#story-text .now, #story-text .said').count()).toBe(0);
  expect(await text(page, 'play-label')).toBe('Послушать историю');
});

test('a narration asked for starts once, and not after the child has left', async () => {
  const page = await open(
    `${TUESDAY}window.voices = 0; HTMLMediaElement.prototype.play = async function () { if (/full/.test(this.src)) window.voices++; };`,
  );
  await narrate(page, 10);
  let give = () => {};
  const hold = () => {
    const held = new Promise<void>((go) => {
      give = go;
    });
    return page.route('**/story.json?**', (route) => held.then(() => route.fallback()));
  };
  const voices = async () => {
    give();
    await page.waitForTimeout(500);
    return page.evaluate('voices');
  };
  await hold();
  await page.reload();
  await page.click('#btn-mission');
  await page.click('#btn-play');
  await page.click('#btn-toretell');
  expect(await voices()).toBe(0);
  await hold();
  await page.reload();
  await page.click('#btn-mission');
  await page.dblclick('#btn-play');
  expect(await voices()).toBe(1);
});

test('a second half counts the better telling once', async () => {
  const page = await open(TUESDAY + HURRY);
  await answerScore(page, retold(1, 3));
  await retell(page);
  await page.click('#btn-reward');
  const first = await saved(page);
  await answerScore(page, retold(3, 6));
  await page.waitForTimeout(500); // taps on a screen that has just opened don't count
  await page.click('[data-rw3="again"]');
  await page.click('#btn-ball');
  await page.waitForTimeout(300);
  await page.click('#btn-ball');
  await page.click('#btn-reward');
  const second = await saved(page);
  expect([first.album[story.id], second.album[story.id]]).toEqual([1, 3]);
  for (const key of ['gold', 'stars', 'pos']) expect(second[key]).toEqual(first[key]);
  expect(second.events).toEqual(first.events);
  expect([second.rw3.days, second.rw3.coins - first.rw3.coins]).toEqual([1, 2]);
});

test("a card's story raises the card and leaves the day's story alone", async () => {
  const page = await open(TUESDAY + HURRY);
  await answerScore(page, retold(3, 6));
  const [card] = Object.keys((await saved(page)).rw3.cards) as [string];
  const about = {
    id: 'pl-x',
    card,
    title: card,
    author: 'История игрока',
    text: 'Жил да был.',
    facts: ['Что жил'],
    missQ: '',
  };
  await page.route('**/card-stories.json?**', (route) => route.fulfill({ json: [about, { card }] }));
  await page.reload();
  await page.click('[data-rw3="squad"]');
  await page.click(`[data-rw3-card="${card}"]`);
  await page.click('[data-rw3="card-retell"]');
  expect(await text(page, 'story-title')).toBe(card);
  expect(await page.locator('#btn-play').isVisible()).toBe(false);
  await page.click('#btn-toretell');
  await page.click('#btn-ball');
  await page.waitForTimeout(300);
  await page.click('#btn-ball');
  await page.click('#btn-reward');
  const state = await saved(page);
  expect([state.rw3.cards[card], state.album, state.pos.i]).toEqual([3, {}, 0]);
  expect(state.events[0].t).toBe(`История игрока · ${card}`);
});

test('minutes earned after midnight belong to the new day', async () => {
  const yesterday = JSON.stringify({ gold: 20, goldDay: '2027-01-19', nickname: 'Соня', savedTs: 1 });
  const page = await open(`${TUESDAY}${HURRY}localStorage.setItem('zw_state_v1', '${yesterday}');`);
  await answerScore(page, retold(2, 5));
  await page.evaluate(WEDNESDAY); // the page stays open overnight
  await retell(page);
  await page.click('#btn-reward');
  const state = await saved(page);
  expect([state.gold, state.goldDay, state.events[0].v]).toEqual([2, '2027-01-20', '+2']);
});
