import { mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page, Route } from 'playwright-core';
import { describe, expect, test } from 'vitest';
import type { ScoreReply } from '../../shared/wire';
import { guestKey, type World } from '../../tools/browser';
import { settle } from '../../tools/clock';
import { eventually, site, testBrowser } from '../../tools/testing';
import { PROBLEMS } from '../content/problems';
import { sentencesOf } from '../content/shelf';
import { DEFAULT_STORIES } from '../content/stories';
import { GREETED, read, savedRecord, serverAt, tapTwice } from '../shell/testing';
import { characterAt, wordAt, wordsOf } from './narration/words';
import {
  answerScore,
  EARS,
  later,
  micsOpen,
  onWeekday,
  record,
  retold,
  speakOn,
  speakSteps,
  TRACKS,
  takeReward,
  untilHeard,
  VOICE,
  wavOf,
} from './testing';

const story = DEFAULT_STORIES[0]!;
const [MONDAY, TUESDAY, WEDNESDAY, FRIDAY] = [onWeekday(1), onWeekday(2), onWeekday(3), onWeekday(5)];
const browser = testBrowser([
  '--use-fake-ui-for-media-stream',
  '--use-fake-device-for-media-stream',
  `--use-file-for-fake-audio-capture=${spokenFile()}`,
]);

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

/** The app's short pauses run ten times faster; its time limits stay, or a busy machine would reach them. */
const HURRY = `{
  const wait = window.setTimeout;
  window.setTimeout = (f, ms, ...a) => wait(f, ms < 2000 ? ms / 10 : ms, ...a);
}`;
/** Hands every audio graph of the page to the test; the last one measures the voice. */
const GRAPHS = `{
  window.graphs = [];
  window.AudioContext = class extends AudioContext { constructor() { super(); graphs.push(this); } };
}`;
declare const tracks: MediaStreamTrack[];
declare const voice: HTMLAudioElement;

async function open(before = TUESDAY, world: World = 'football', key?: string): Promise<Page> {
  const { page } = await browser.open({ page: 'app', saved: 'pupil', world, key, before: before + EARS });
  return page;
}
const text = async (page: Page, id: string) => read(await page.locator(`#${id}`).innerText());

/** Taps a record button and speaks until the recording is no longer an empty one. */
async function speak(page: Page, ball: string): Promise<void> {
  await page.evaluate('window.ears = null');
  await page.click(ball);
  await untilHeard(page);
  await settle(page);
}

/** As when a headset goes off. */
const takeMicrophone = (page: Page) =>
  page.evaluate(() => {
    for (const track of tracks) {
      track.stop();
      track.dispatchEvent(new Event('ended')); // a page that stops a track itself is not told
    }
  });

/** From home, from the last feedback or from the retelling's own screen to the feedback. */
async function retell(page: Page, seconds = 0): Promise<void> {
  if (await page.isVisible('#btn-mission')) await page.click('#btn-mission');
  if (await page.isVisible('#btn-toretell')) await page.click('#btn-toretell');
  if (await page.isVisible('#btn-retry')) await page.click('#btn-retry');
  await speak(page, '#btn-ball');
  await speakOn(page, seconds);
  await page.click('#btn-ball');
  await page.waitForSelector('#s-feedback.active');
}

test.each(['football', 'rivodezod'] as const)(
  'a story told to the home server brings its reward: %s',
  async (world) => {
    const page = await open(TUESDAY, world, await guestKey(site));
    await retell(page, 10); // this server can't hear, and goes by the length
    await retell(page, 60);
    expect(await text(page, 'proc-hint')).not.toContain('момент');
    expect(await page.locator('#fb-caught li').count()).toBe(0);
    expect(await text(page, 'fb-length')).toContain('за длину твоего рассказа');
    await takeReward(page);
    expect(await text(page, 's-match')).not.toMatch(/факт|момент/i);
    const state = await savedRecord(page);
    expect([state.gold, state.stars, state.pos.i, state.rw3.days, state.album]).toEqual([
      3,
      3,
      1,
      1,
      { [story.id]: 3 },
    ]);
    expect(state.events.map((event: { v: string }) => event.v)).toContain('+3');
  },
);

interface Trouble {
  head: string;
  line: string;
  reply?: ScoreReply;
  status?: number;
  /** In place of an answer to the score's poll. */
  poll?(route: Route, page: Page): Promise<void>;
  /** A script that breaks the device for good: such a trouble must come last. */
  broken?: string;
}
const NOT_YET = 'Гол пока не засчитан';
const NOT_SCORED = 'Не удалось оценить';
const NOT_RECORDED = 'Запись не велась';
const NOT_HEARD = { head: 'Тренер не расслышал пересказ', line: 'Проверь интернет' };
const failed = (reason: string): ScoreReply => ({ score_status: 'error', score_reason: reason });
const TROUBLES: Trouble[] = [
  // First an attempt without a star: after it each failure must show itself, and not that attempt as the better one.
  { head: NOT_YET, line: 'Рассказано 1 из 6', reply: retold(0, 1) },
  {
    head: NOT_YET,
    line: `расскажи историю «${story.title}»`,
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
  { ...NOT_HEARD, reply: { score: { stars: 3 } } },
  // This retelling gets its score late, while the next one is told. A late score without a star must not be shown.
  { ...NOT_HEARD, poll: (route, page) => later(page, 60).then(() => route.fulfill({ json: {} })) },
  {
    head: NOT_YET,
    line: '0 из 1 моментов',
    poll: (route) => route.fulfill({ json: { score: { mode: 'retell', stars: 'три', facts_detail: [null, {}] } } }),
  },
  { head: 'Запись не сохранилась', line: 'Ключ семьи не принят', status: 401 },
  {
    head: NOT_RECORDED,
    line: 'Запись получилась пустой',
    broken: 'Object.defineProperty(Blob.prototype, "size", { get: () => 1000 })',
  },
];
test('a retelling without a score says why', async () => {
  const page = await open(TUESDAY + HURRY);
  for (const { head, line, reply = {}, status, poll, broken } of TROUBLES) {
    await answerScore(page, reply, status);
    if (poll) await page.route('**/score?**', (route) => poll(route, page));
    if (broken) await page.evaluate(broken);
    await retell(page);
    expect.soft(await text(page, 'fb-head'), line).toBe(head);
    expect.soft(await text(page, 'miss-q')).toContain(line);
    if (head !== NOT_YET) expect.soft(await text(page, 'miss-a')).toContain('ещё раз — получишь звезду');
    expect.soft(await page.locator('#btn-reward').isVisible(), line).toBe(false);
  }
});

test.each([
  ['football', 'Полный контроль мяча!'],
  ['rivodezod', 'Браво! Почти вся история прозвучала'],
] as const)('three stars that forgive a forgotten fact do not call it the whole story: %s', async (world, head) => {
  const page = await open(TUESDAY + HURRY, world);
  await answerScore(page, retold(3, 5));
  await retell(page);
  expect(await text(page, 'fb-head')).toBe(head);
});

test.each([
  ['weaker', retold(1, 2, { hint_pos: 'start' }), 'Один момент можно добавить'],
  ['failed', failed(''), NOT_SCORED],
])('a %s second attempt keeps the better one and its hint', async (_, second, title) => {
  const page = await open(TUESDAY + HURRY);
  await answerScore(page, retold(2, 5));
  await retell(page);
  const hint = 'Рассказано 5 из 6 моментов истории. Вспомни, чем всё закончилось';
  expect(await text(page, 'miss-q')).toBe(hint);
  expect(await text(page, 'miss-a')).toContain('Получишь звезду и +1 минуту');
  await answerScore(page, second);
  await retell(page);
  expect(await text(page, 'fb-head')).toBe('Засчитан твой лучший пересказ этой истории');
  expect(await page.locator('#fb-caught li').count()).toBe(5);
  expect(await text(page, 'miss-t')).toBe(title);
  expect(await text(page, 'miss-q')).toBe(hint);
});

test('the feedback asks for as many moments as the next star takes', async () => {
  const page = await open(TUESDAY + HURRY);
  await answerScore(page, retold(2, 3));
  await retell(page);
  expect(await text(page, 'miss-t')).toBe('Можно добавить ещё 2 момента');
  expect(await text(page, 'miss-a')).toBe(
    'Перескажи всю историю ещё раз и добавь 2 момента — получишь звезду и +1 минуту',
  );
});

test('a problem from the notebook is not credited to a story told before it, nor to the bank', async () => {
  const inBank = { n: 25, first: true };
  const page = await open(TUESDAY + HURRY + record({ taskPos: { ...inBank, date: '' } }));
  await answerScore(page, retold(1, 3));
  await retell(page);
  await page.click('#btn-retry'); // the child leaves without the reward
  await page.click('.screen.active .back');
  await page.click('.screen.active .back');
  await page.click('#btn-homework');
  await page.fill('#hw-text', 'Сколько будет два и три?');
  await page.fill('#hw-answer', '5 ');
  await page.click('#btn-hw-start');
  await speakSteps(page);
  await page.fill('#task-answer', '5 яблок');
  await page.click('#btn-task-check');
  await takeReward(page, '#btn-task-reward');
  const { album, pos, gold, taskPos } = await savedRecord(page);
  expect([album, pos.i, gold]).toEqual([{}, 0, 3]);
  expect(taskPos).toEqual({ ...inBank, date: '2027-01-19' });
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
    await speak(page, `#${ball}`);
    await page.click(`#${ball}`);
  }
  await settle(page);
  await tapTwice(page, page.locator('#btn-task-check'), '#task-verdict:not(:empty)');
  expect(await text(page, 'task-verdict')).toContain('Почти!');
  const shown = await text(page, 'task-text');
  await page.fill('#task-answer', String(PROBLEMS.find((problem) => problem.t === shown)!.a));
  await page.click('#btn-task-check');
  expect(await text(page, 'task-verdict')).toBe('Верно! Три звезды!');
  await eventually(() => sent).toEqual(['task-read:', 'task-retell:', 'task-plan:']);
});

describe('the microphone', () => {
  test.each([
    ['retelling', TUESDAY, '#btn-ball'],
    ['reading', MONDAY, '#btn-readball'],
    ['task', WEDNESDAY, '#btn-taskball'],
  ])('is opened by the first of two quick taps, and closes when the child leaves the %s', async (name, day, ball) => {
    const page = await open(day + TRACKS);
    let uploads = 0;
    await page.route('**/upload?**', (route) => {
      uploads++;
      return route.abort();
    });
    await tapTwice(page, page.locator('#mission-cta-txt'), '#s-home:not(.active)');
    expect(await page.evaluate(() => tracks.length)).toBe(0);
    if (name === 'retelling') await page.click('#btn-toretell');
    await tapTwice(page, page.locator(ball), '.screen.active.on');
    expect([await micsOpen(page), await page.locator('.screen.active.on').count()]).toEqual([1, 1]);
    await page.click('.screen.active .back');
    expect(await micsOpen(page)).toBe(0);
    await page.waitForTimeout(300);
    expect(uploads).toBe(0);
  });

  test.each([
    ['retelling', TUESDAY, '#btn-ball'],
    ['reading', MONDAY, '#btn-readball'],
    ['task', WEDNESDAY, '#btn-taskball'],
  ])('granted after the child has left the %s records nothing', async (name, day, ball) => {
    const late = `{
      const open = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices);
      navigator.mediaDevices.getUserMedia = async (wish) => {
        await new Promise((go) => { window.grant = go; });
        return open(wish);
      };
    }`;
    const page = await open(day + late + TRACKS);
    await page.click('#btn-mission');
    if (name === 'retelling') await page.click('#btn-toretell');
    await page.dblclick(ball); // an impatient child
    await eventually(() => page.evaluate('!!window.grant')).toBe(true);
    expect(await page.locator('.screen.active .timer').innerText()).toBe('');
    await page.click('.screen.active .back');
    await page.evaluate('grant()');
    await eventually(() => page.evaluate(() => tracks.length)).toBe(1);
    expect(await micsOpen(page)).toBe(0);
    expect(await page.locator('.screen.on').count()).toBe(0);
  });

  test('that a parent has not allowed yet leaves no sign of a recording, and can be allowed on the spot', async () => {
    const page = await open(`${TUESDAY}localStorage.zw_consent = 'skip';`);
    for (const button of ['#btn-consent-later', '#btn-mission', '#btn-toretell']) await page.click(button);
    await eventually(() => text(page, 'mic-note-title')).toBe('Пока без записи');
    await page.click('#mic-note-actions .soft');
    await page.click('#btn-ball');
    await page.waitForTimeout(500);
    expect(await page.locator('#s-retell.on, #rec-timer:visible').count()).toBe(0);
    await page.click('#btn-ball');
    expect(await text(page, 'miss-q')).toContain('Попроси родителя дать согласие');
    await page.click('#btn-call-parent');
    await page.click('#btn-consent');
    await speak(page, '#btn-ball');
  });

  test('that the browser refuses is spoken of before the child begins', async () => {
    const page = await open();
    await page.context().grantPermissions([]);
    for (const button of ['#btn-mission', '#btn-toretell']) await page.click(button);
    await eventually(() => text(page, 'mic-note-title')).toBe('Микрофон запрещён');
  });

  test.each([
    ['no browser gives to an http address', `window, 'isSecureContext', { value: false }`, 'начинается с https://'],
    ['an iPhone refuses', `navigator, 'vendor', { value: 'Apple Computer, Inc.' }`, 'в настройках устройства'],
    [
      'a computer does not have',
      `navigator.mediaDevices, 'getUserMedia', { value: () => Promise.reject(new DOMException('', 'NotFoundError')) }`,
      'подключи его',
    ],
  ])('that %s is spoken of truly', async (_, device, help) => {
    const page = await open(`${TUESDAY}Object.defineProperty(${device});`);
    await page.context().grantPermissions([]);
    for (const button of ['#btn-mission', '#btn-toretell', '#btn-ball']) await page.click(button);
    await eventually(() => text(page, 'mic-note-text')).toContain(help);
  });

  test('that was denied records once it is allowed', async () => {
    const page = await open(`${TUESDAY + HURRY}navigator.mediaDevices.getUserMedia = () => Promise.reject();`);
    await answerScore(page, retold(3, 6));
    for (const button of ['#btn-mission', '#btn-toretell', '#btn-ball']) await page.click(button);
    await eventually(() => text(page, 'mic-note-title')).toBe('Микрофон запрещён');
    await page.evaluate('delete navigator.mediaDevices.getUserMedia');
    await speak(page, '#mic-note-actions .go');
    expect(await page.isVisible('#demo-note')).toBe(false);
    await page.click('#btn-ball');
    await page.waitForSelector('#btn-reward');
  });

  test('taken away in the middle ends the telling, and what was said until then counts', async () => {
    const page = await open(TUESDAY + HURRY + TRACKS);
    await answerScore(page, retold(3, 6));
    await page.click('#btn-mission');
    await page.click('#btn-toretell');
    await speak(page, '#btn-ball');
    await takeMicrophone(page);
    await page.waitForSelector('#s-feedback.active');
    expect(await text(page, 'fb-head')).toBe('Полный контроль мяча!');
  });

  test('closes by itself when the telling was forgotten, and the story counts', async () => {
    const page = await open(TUESDAY + HURRY + TRACKS + GRAPHS);
    await answerScore(page, retold(3, 6));
    await page.click('#btn-mission');
    await page.click('#btn-toretell');
    await speak(page, '#btn-ball');
    await later(page, 19 * 60); // as long as a slow reader speaks
    await page.waitForFunction(() => document.getElementById('rec-timer')!.textContent > '19');
    expect(await micsOpen(page)).toBe(1);
    await page.evaluate('window.requestAnimationFrame = () => 0'); // the phone lies there with a dark screen
    await later(page, 3600);
    await page.waitForSelector('#s-feedback.active');
    expect(await text(page, 'fb-head')).toBe('Полный контроль мяча!');
    expect(await micsOpen(page)).toBe(0);
    await eventually(() => page.evaluate('graphs.at(-1).state')).toBe('closed');
  });

  test.each([
    ['reading', MONDAY, '#btn-readball', '#wpm-val', []],
    ['task', WEDNESDAY, '#btn-taskball', '#task-step2', ['task-read']],
  ])(
    'taken away in the middle leaves the %s to the child alone, and no red light',
    async (_, day, ball, next, sent) => {
      const page = await open(day + TRACKS);
      const kinds: (string | null)[] = [];
      await page.route('**/upload?**', (route) => {
        kinds.push(new URL(route.request().url()).searchParams.get('kind'));
        return route.fulfill({ json: { ok: true, file: 'x' } });
      });
      const light = page.locator('.screen.active.heard .timer i');
      await page.click('#btn-mission');
      await speak(page, ball);
      expect(await light.isVisible()).toBe(true);
      await takeMicrophone(page);
      expect(await light.isVisible()).toBe(false);
      await later(page, 60);
      await page.click(ball);
      await page.waitForSelector(next);
      await eventually(() => kinds).toEqual(sent);
      await page.waitForTimeout(300);
      // Half a text would be judged as a text half read.
      expect(kinds).toEqual(sent);
    },
  );
});

test.each([
  ['reading', MONDAY, { readPos: { i: 3, date: '2027-01-18' } }],
  ['problem', WEDNESDAY, { taskPos: { n: 3, date: '2027-01-20' } }],
])('after the day’s %s the card promises the story that it opens', async (_, day, done) => {
  const page = await open(day + record({ world: 'rivodezod', ...done }), 'rivodezod');
  expect(await text(page, 'mission-cta-txt')).toBe('Слушать историю');
  await page.click('#btn-mission');
  await page.waitForSelector('#s-story.active');
});

test('a reading is timed, sent under its doubled name and joined by its own figures only', async () => {
  const page = await open(MONDAY + HURRY);
  const sent: string[] = [];
  /** The server's figures of each take, once it has heard it. */
  const figures: Record<string, object> = {};
  const told: string[] = [];
  await page.route('**/upload?**', (route) => {
    sent.push(new URL(route.request().url()).searchParams.get('story') || '');
    return route.fulfill({ json: { ok: true, file: `take${sent.length}` } });
  });
  await page.route('**/score?**', async (route) => {
    const take = new URL(route.request().url()).searchParams.get('file')!;
    const heard = figures[take];
    await route.fulfill({ json: heard ? { score: { mode: 'read', ...heard } } : {} });
    if (heard) told.push(take);
  });
  // The home screen's card counts the sentences of the reading text, not those of the story due.
  const promised = await text(page, 'mission-sents');
  await page.click('#btn-mission');
  expect(promised).toBe(sentencesOf(await text(page, 'read-text')));
  for (const take of [1, 2]) {
    if (take === 2) await page.click('#btn-read-again');
    await speak(page, '#btn-readball');
    await later(page, 45);
    await page.click('#btn-readball');
    await eventually(() => sent.length).toBe(take);
  }
  figures.take1 = { wpm_net: 40, acc_pct: 55 };
  await eventually(() => told).toContain('take1');
  figures.take2 = { wpm_net: 61, acc_pct: 97 };
  await eventually(() => text(page, 'wpm-stats')).toContain('97%');
  expect(await text(page, 'wpm-stats')).not.toContain('55%');
  expect(sent[0]).toMatch(/^rd-rd-/);
  await takeReward(page, '#btn-read-reward');
  const state = await savedRecord(page);
  expect([state.readPos.i, state.wcpm.length, state.stars, state.album]).toEqual([1, 2, 3, {}]);
});

test.each([
  ['football', 'football'],
  ['rivodezod', 'scene'],
] as const)('the narrator reads the story to its end and then invites to retell: %s', async (world, invitation) => {
  const page = await open(TUESDAY + VOICE, world);
  const sounds = (file: string) =>
    page.waitForFunction((name) => voice.src.includes(name) && voice.currentTime > 0, file);
  await page.click('#btn-mission');
  await page.click('#btn-play');
  await sounds(`${story.id}/full.mp3`);
  await page.waitForSelector('#story-text .now');
  await page.evaluate('voice.currentTime = voice.duration - 0.5');
  await eventually(() => text(page, 'play-label')).toBe('Послушать историю');
  await page.waitForFunction(
    () => document.getElementById('btn-toretell')!.getBoundingClientRect().bottom < innerHeight,
  );
  await page.click('#btn-toretell');
  await sounds(`ui/retell-${invitation}.mp3`);
  // What is wider than the screen lets it slide away under the child's finger.
  expect(await page.evaluate(`document.getElementById('s-retell').scrollWidth`)).toBe(360);
  await page.click('#btn-ball');
  expect(await page.evaluate(() => voice.paused)).toBe(true);
});

test('the next photo of homework leaves nothing of the last problem in the form', async () => {
  const page = await open();
  const form = () => Promise.all(['hw-text', 'hw-answer', 'hw-solution'].map((id) => page.inputValue(`#${id}`)));
  const photograph = async (reply: object) => {
    await page.route('**/ocr', (route) => route.fulfill({ json: reply }), { times: 1 });
    await page.setInputFiles('#hw-photo', { name: 'a.jpg', mimeType: 'image/jpeg', buffer: Buffer.from('photo') });
    await eventually(() => text(page, 'hw-ocr-note')).toMatch(/распознан|впишите/);
  };
  await page.click('#btn-homework');
  await page.fill('#hw-answer', '5');
  await photograph({ ok: true, text: 'Сколько будет два и три?' });
  expect(await form()).toEqual(['Сколько будет два и три?', '5', '']);
  await photograph({ ok: false });
  expect(await form()).toEqual(['', '', '']);
});

test('a story that a phone call interrupted goes on where it stopped', async () => {
  const page = await open(TUESDAY + VOICE);
  await page.click('#btn-mission');
  await settle(page);
  await tapTwice(page, page.locator('#btn-play'), '#btn-play.on');
  await page.waitForFunction(() => voice.currentTime > 1);
  await page.evaluate(() => voice.pause());
  await eventually(() => text(page, 'play-label')).toBe('Послушать историю');
  await page.click('#btn-play');
  await eventually(() => text(page, 'play-label')).toBe('Остановить');
  expect(await page.evaluate(() => voice.currentTime)).toBeGreaterThan(1);
  await page.click('#btn-play');
  expect(await page.evaluate(() => voice.paused)).toBe(true);
});

test('a story that the web view keeps silent at first starts with the next tap', async () => {
  const page = await open(`${TUESDAY}{
    const { play } = HTMLMediaElement.prototype;
    HTMLMediaElement.prototype.play = function () {
      if (window.refused) return play.call(this);
      window.refused = true;
      return Promise.reject(new DOMException('', 'NotAllowedError'));
    };
  }`);
  await page.click('#btn-mission');
  await settle(page);
  await page.click('#btn-play');
  await eventually(() => page.evaluate('window.refused')).toBe(true);
  await eventually(() => text(page, 'play-label')).toBe('Послушать историю');
  await page.click('#btn-play');
  await eventually(() => text(page, 'play-label')).toBe('Остановить');
});

test('a player that takes nothing from this server reads the story from memory', async () => {
  const page = await open();
  await page.route('**/*.mp3*', (route) =>
    route.request().resourceType() === 'media' ? route.abort() : route.continue(),
  );
  await page.click('#btn-mission');
  await page.click('#btn-play');
  await page.waitForSelector('#story-text .now');
});

test('the lit word keeps up with the longest recording', async () => {
  const long = DEFAULT_STORIES.reduce((a, b) => (b.text.length > a.text.length ? b : a));
  const page = await open(TUESDAY + VOICE + record({ pos: { i: long.order, date: '' } }));
  await eventually(() => text(page, 'mission-title')).toContain(long.title);
  await page.click('#btn-mission');
  await page.click('#btn-play');
  await page.waitForSelector('#story-text .now');
  const words = wordsOf(long.text);
  const [piece] = JSON.parse(readFileSync(`audio/tembrik/${long.id}/story.json`, 'utf8')).sentences;
  const spoken = (at: number) => wordAt(words, characterAt(piece, at));
  /** What is lit at this time of the recording. The voice speaks slowly there, or a late frame would light a later word. */
  const litAt = (at: number) =>
    page.evaluate(async (at) => {
      voice.playbackRate = 0.1;
      voice.currentTime = at;
      for (const _ of [1, 2]) await new Promise(requestAnimationFrame);
      const spans = Array.from(document.querySelectorAll('#story-text > span'));
      return {
        word: spans.findIndex((span) => span.classList.contains('now')),
        letters: document.querySelector('#story-text .lit')!.textContent,
      };
    }, at);
  for (const share of [0.1, 0.5, 0.9]) {
    const at = share * piece.dur;
    const { word } = await litAt(at);
    expect(word).toBeGreaterThanOrEqual(spoken(at - 0.1));
    expect(word).toBeLessThanOrEqual(spoken(at + 0.1));
  }
  // The last word of a paragraph and the first of the next are lit one after the other.
  const first = piece.cues.findIndex(([from]: [number, number]) => long.text[from - 1] === '\n');
  for (const [from, at] of [piece.cues[first - 1], piece.cues[first]]) {
    expect((await litAt(at + 0.05)).letters).toBe(/\S+/.exec(long.text.slice(from))![0]);
  }
  await page.click('#btn-play');
  expect(await page.locator('#story-text .now, #story-text .said').count()).toBe(0);
  expect(await text(page, 'play-label')).toBe('Послушать историю');
});

test('the page leaves the text to a finger, and fetches it back for a new sentence out of sight', async () => {
  const page = await open(TUESDAY + VOICE);
  await page.click('#btn-mission');
  await page.click('#btn-play');
  await page.waitForSelector('#story-text .now');
  const scrolled = () => page.evaluate(() => document.getElementById('s-story')!.scrollTop);
  const low = await page.evaluate(() => {
    const screen = document.getElementById('s-story')!;
    screen.dispatchEvent(new Event('touchstart'));
    // The clock stops here: on a busy machine the finger's time would be over too soon.
    const now = performance.now() + 2500;
    performance.now = () => now;
    screen.scrollTop = 1e5;
    return screen.scrollTop;
  });
  await page.evaluate('voice.currentTime = voice.duration * 0.2');
  await page.waitForFunction(() => voice.currentTime > voice.duration * 0.2 + 2.5);
  expect(await scrolled()).toBe(low);
  await later(page, 5);
  await eventually(scrolled).toBeLessThan(low - 300);
});

test('a whole work without a recording or a Russian voice: the child is told to read, and no voice is offered', async () => {
  const { order } = DEFAULT_STORIES.find((one) => one.bonus)!;
  const mute = `speechSynthesis.speak = (speech) => setTimeout(() => speech.onerror({ error: 'language-unavailable' }));
    const real = window.fetch;
    window.fetch = (url, init) => (/-bonus\\/story/.test(url) ? Promise.resolve(Response.error()) : real(url, init));`;
  const page = await open(TUESDAY + mute + record({ pos: { i: order, date: '' } }));
  await page.click('#btn-mission');
  await page.click('#btn-play');
  await page.getByText('Голос недоступен — читай сам').waitFor();
  expect(await page.isVisible('#voice-block')).toBe(false);
});

test('a phone call in the middle of a reading takes no time from it', async () => {
  const page = await open(MONDAY);
  const sight = (hidden: boolean) =>
    page.evaluate((hidden) => {
      Object.defineProperty(document, 'hidden', { configurable: true, value: hidden });
      document.dispatchEvent(new Event('visibilitychange'));
    }, hidden);
  await page.click('#btn-mission');
  await speak(page, '#btn-readball');
  await later(page, 60);
  await sight(true);
  await later(page, 3600);
  // A phone that sleeps stops the page's clock, but not the calendar.
  await page.evaluate('{ const now = Date.now.bind(Date); Date.now = () => now() + 3_600_000; }');
  await sight(false);
  await page.click('#btn-readball');
  expect(Number(await text(page, 'wpm-val'))).toBeGreaterThan(30);
});

test('a narration asked for starts once, and not after the child has left', async () => {
  const page = await open(
    `${TUESDAY}window.voices = 0; HTMLMediaElement.prototype.play = async function () { if (/full/.test(this.src)) window.voices++; };`,
  );
  let give = () => {};
  const hold = () => {
    const held = new Promise<void>((go) => {
      give = go;
    });
    return page.route('**/story.json?**', (route) => held.then(() => route.fallback()));
  };
  const voices = async (least: number) => {
    give();
    await page.waitForSelector('#voice-chips .chip', { state: 'attached' }); // the manifest has come
    await eventually(() => page.evaluate('voices')).toBeGreaterThanOrEqual(least);
    await page.waitForTimeout(500);
    return page.evaluate('voices');
  };
  await hold();
  await page.reload();
  await page.click('#btn-mission');
  await page.click('#btn-play');
  await page.click('#btn-toretell');
  expect(await voices(0)).toBe(0);
  await hold();
  await page.reload();
  await page.click('#btn-mission');
  await page.dblclick('#btn-play');
  expect(await voices(1)).toBe(1);
});

test('a second half counts the better telling once, although the library file comes between the halves', async () => {
  const page = await open(TUESDAY + HURRY);
  let come = () => {};
  const late = new Promise<void>((done) => {
    come = done;
  });
  await page.route('**/stories.json?**', (route) => late.then(() => route.continue()));
  await page.reload();
  await answerScore(page, retold(1, 3));
  await retell(page);
  await takeReward(page);
  const first = await savedRecord(page);
  come();
  await page.waitForSelector('#voice-chips .chip', { state: 'attached' }); // voices are looked for after the library
  await answerScore(page, retold(2, 5));
  await settle(page);
  await page.click('[data-rw3="again"]');
  await retell(page);
  expect(await text(page, 'miss-a')).toMatch(/Получишь звезду$/); // the minutes are paid already
  await answerScore(page, retold(3, 6));
  await retell(page);
  await takeReward(page);
  const second = await savedRecord(page);
  expect([first.album[story.id], second.album[story.id]]).toEqual([1, 3]);
  for (const key of ['gold', 'stars', 'pos']) expect(second[key]).toEqual(first[key]);
  expect(second.events).toEqual(first.events);
  expect([second.rw3.days, second.rw3.coins - first.rw3.coins]).toEqual([1, 2]);
});

test("a card's story raises the card and leaves the day's story alone", async () => {
  const page = await open(TUESDAY + HURRY);
  await answerScore(page, retold(3, 6));
  const [card] = Object.keys((await savedRecord(page)).rw3.cards) as [string];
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
  await Promise.all([page.waitForResponse('**/card-stories.json?**'), page.reload()]);
  await settle(page);
  await page.click('[data-rw3="squad"]');
  await page.click(`[data-rw3-card="${card}"]`);
  await page.click('[data-rw3="card-retell"]');
  expect(await text(page, 'story-title')).toBe(card);
  expect(await page.locator('#btn-play').isVisible()).toBe(false);
  await retell(page);
  expect(await text(page, 'retell-goal')).toBe('Цель на сегодня: пересказать своими словами');
  await takeReward(page);
  const state = await savedRecord(page);
  expect([state.rw3.cards[card], state.album, state.pos.i]).toEqual([3, {}, 0]);
  expect(state.events[0].t).toBe(`История игрока · ${card}`);
});

const whole = DEFAULT_STORIES.find((one) => one.bonus)!;
test.each([
  {
    name: 'a whole work on a tournament day',
    before: FRIDAY + record({ pos: { i: whole.order, date: '' } }),
    stars: 3,
    after: { gold: 5, stars: 9, challenge: null },
    feed: [`Полный пересказ · ${whole.title} +5`],
  },
  {
    name: "the third strong lesson, at the day's ceiling",
    before: TUESDAY + record({ gold: 23, goldDay: '2027-01-19', streak3: 2 }),
    stars: 3,
    after: { gold: 25, stars: 3, skill: 2, streak3: 0 },
    feed: ['Уровень чтения вырос до 2! ', 'Матч дня + три звезды +2'],
  },
  {
    name: 'the second weak lesson',
    before: TUESDAY + record({ skill: 2, streakLow: 1 }),
    stars: 1,
    after: { gold: 2, skill: 1, streakLow: 0, challenge: story.missQ },
    feed: ['Матч дня +2'],
  },
])('the reward of $name', async ({ before, stars, after, feed }) => {
  const page = await open(before + HURRY);
  await answerScore(page, retold(stars, 2 * stars));
  await retell(page);
  await takeReward(page);
  const state = await savedRecord(page);
  expect(state).toMatchObject(after);
  expect(state.events.map(({ t, v }: { t: string; v: string }) => `${t} ${v}`)).toEqual(feed);
});

test('a consent given without a network gets its family with the first recording', async () => {
  const offline = `{
    localStorage.removeItem('zw_family_key');
    const real = window.fetch;
    window.fetch = (url, init) => (url === '/guest' && !window.connected ? Promise.reject() : real(url, init));
  }`;
  const page = await open(TUESDAY + offline);
  await page.click('#btn-mission');
  expect(await page.evaluate('window.connected = true; localStorage.getItem("zw_family_key")')).toBe(null);
  await retell(page, 60);
  const key = await page.evaluate<string>('localStorage.zw_family_key');
  expect(await serverAt(site.url)('/recordings', key)).toHaveLength(1);
});

test('minutes earned after midnight belong to the new day', async () => {
  const page = await open(TUESDAY + HURRY + record({ gold: 20, goldDay: '2027-01-19' }));
  await answerScore(page, retold(2, 5));
  await page.click('#btn-mission');
  await page.evaluate(WEDNESDAY); // the lesson stays open overnight
  await retell(page);
  await takeReward(page);
  const state = await savedRecord(page);
  expect([state.gold, state.goldDay, state.events[0].v]).toEqual([2, '2027-01-20', '+2']);
});

test('the first lesson is a story, also in the east, where UTC is still at yesterday', async () => {
  const page = await browser.blank({ timezoneId: 'Asia/Vladivostok' });
  await page.addInitScript(`${onWeekday(2, 23)} Object.assign(localStorage, ${JSON.stringify(GREETED)});`);
  await page.goto(site.url);
  await eventually(() => page.textContent('#mission-tag')).toContain('СЛУШАНИЕ');
});
