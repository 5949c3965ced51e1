// For pictures and tests: a day of the week, a microphone that hears a voice, a server that gives the wanted score.

import type { Page } from 'playwright-core';
import type { Score, ScoreReply } from '../../shared/wire';
import { settle } from '../../tools/clock';
import { DEFAULT_STORIES } from '../content/stories';
import { activeScreen } from '../shell/testing';

/** Moves the page's calendar to a weekday (0 is Sunday) of January 2027, in the morning or at another time. */
export function onWeekday(weekday: number, hour = 9, minute = 0): string {
  const at = Date.UTC(2027, 0, 17 + weekday, hour, minute);
  return `(() => {
    const Real = Date, shift = ${at} - Real.now();
    window.Date = class extends Real {
      constructor(...a) { a.length ? super(...a) : super(Real.now() + shift); }
      static now() { return Real.now() + shift; }
    };
  })();`;
}

/** The child's record as the page will find it. */
export const record = (fields: object) =>
  `localStorage.setItem('zw_state_v1', '${JSON.stringify({ nickname: 'Соня', savedTs: 1, ...fields })}');`;

/** So many seconds pass on the page's clocks at once. */
export async function later(page: Page, seconds: number): Promise<void> {
  await page.evaluate(`for (const clock of [Date, performance]) {
    const now = clock.now.bind(clock);
    clock.now = () => now() + ${seconds * 1000};
  }`);
}

/** Taps a record button, and waits until another tap is no double tap. */
export async function startSpeaking(page: Page, ball: string): Promise<void> {
  await page.click(ball);
  await page.waitForSelector(`${ball}[aria-pressed="true"]`);
  await settle(page);
}

/** Waits until the recording is no longer an empty one. A busy machine's recorder lags behind by more than a second. */
export const untilHeard = (page: Page) => page.waitForFunction(() => window.ears && window.ears.heard > 1000);

/** Speaks the first steps of the problem that is open. */
export async function speakSteps(page: Page, steps = 3): Promise<void> {
  for (const ball of ['#btn-taskball', '#btn-taskball2', '#btn-taskball3'].slice(0, steps)) {
    await startSpeaking(page, ball);
    await page.click(ball);
  }
}

/** The recording has lasted so many seconds, however slow the machine is: a home server without ears goes by them. */
export async function speakOn(page: Page, seconds: number): Promise<void> {
  const passed = await page.evaluate(() => (performance.now() - window.ears!.since) / 1000);
  await later(page, Math.max(0, seconds - passed));
}

/** Tells the story on the retelling’s screen for so many seconds. The microphone must hum; `meanwhile` happens while the
 *  child speaks. */
export async function speak(page: Page, seconds = 60, meanwhile: () => unknown = () => {}): Promise<void> {
  await startSpeaking(page, '#btn-ball');
  await untilHeard(page);
  await meanwhile();
  await speakOn(page, seconds);
  await page.click('#btn-ball');
}

/** Tells the story that is open, as `speak` does. */
export async function tellOpen(page: Page, seconds?: number, meanwhile?: () => unknown): Promise<void> {
  await page.click('#btn-toretell');
  await speak(page, seconds, meanwhile);
}

/** Tells the day's story. */
export async function tell(page: Page, seconds?: number, meanwhile?: () => unknown): Promise<void> {
  await page.click('#btn-mission');
  await tellOpen(page, seconds, meanwhile);
}

/** Reads the day's text for a minute. */
export async function readAloud(page: Page): Promise<void> {
  await page.click('#btn-mission');
  await startSpeaking(page, '#btn-readball');
  await untilHeard(page);
  await later(page, 60);
  await page.click('#btn-readball');
}

/** Takes the reward. The app may have to read first what another tab has stored. */
export async function takeReward(page: Page, button = '#btn-reward'): Promise<void> {
  await page.click(button);
  await page.waitForSelector('#s-match.active');
}

export async function openHomework(page: Page): Promise<void> {
  await page.click('#btn-homework');
  await page.fill('#hw-text', 'У Пети 2 яблока и 3 груши. Сколько всего?');
  await page.fill('#hw-answer', '5');
  await settle(page);
  await page.click('#btn-hw-start');
  await page.waitForSelector('#s-task.active');
}

/** Goes home from wherever a lesson has ended. The feedback's only way home leads over a new try. */
export async function goHome(page: Page): Promise<void> {
  if ((await activeScreen(page)) === 's-feedback') await page.click('#btn-retry');
  while ((await activeScreen(page)) !== 's-home') {
    await settle(page);
    await page.click('.screen.active .back');
  }
  await settle(page);
}

/** Solves the problem that is open. The microphone must hum. */
export async function solveOpen(page: Page): Promise<void> {
  await speakSteps(page);
  await page.click('#btn-task-check');
  await settle(page);
  await page.click('#btn-task-check');
}

declare global {
  interface Window {
    ears?: { heard: number; since: number } | null;
  }
}

/** Tells the test how many bytes the latest recorder has heard, and since when. */
export const EARS = `{
  const { start } = MediaRecorder.prototype;
  MediaRecorder.prototype.start = function () {
    const mine = (window.ears = { heard: 0, since: performance.now() });
    this.addEventListener('dataavailable', (event) => (mine.heard += event.data.size));
    start.call(this, 100);
  };
}`;

/** A microphone that hums, for browsers started without a recorded voice. WebKit forgets what is set on
 *  `navigator.mediaDevices` itself. */
export const HUMMING = `${EARS};(() => {
  MediaDevices.prototype.getUserMedia = async () => {
    const audio = new AudioContext(), hum = audio.createOscillator(), gain = audio.createGain(), out = audio.createMediaStreamDestination();
    gain.gain.value = 0.16;
    hum.connect(gain).connect(out);
    hum.start();
    return out.stream;
  };
})();`;

/** Hands the tracks of every opened microphone to the test. */
export const TRACKS = `{
  window.tracks = [];
  const open = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices);
  navigator.mediaDevices.getUserMedia = async (wish) => {
    const stream = await open(wish);
    window.tracks.push(...stream.getTracks());
    return stream;
  };
}`;

declare const tracks: MediaStreamTrack[];
/** How many microphones are open, in a page opened with `TRACKS`. */
export const micsOpen = (page: Page) =>
  page.evaluate(() => tracks.filter((track) => track.readyState === 'live').length);

/** Hands the latest recording that the page plays to the test. */
export const VOICE =
  '{ const Real = Audio; window.Audio = function (src) { return (window.voice = new Real(src)); }; }';

const FACTS = DEFAULT_STORIES[0]!.facts.slice(0, 6);

/** A retelling of which `told` facts were heard. */
export function retold(stars: number, told: number, more: Partial<Score> = {}): ScoreReply {
  return {
    score_status: 'done',
    score: {
      mode: 'retell',
      stars,
      facts_detail: FACTS.map((fact, i) => ({ fact, ok: i < told })),
      hint_pos: 'end',
      ...more,
    },
  };
}

/** Answers uploads and score polls in place of the home server. */
export async function answerScore(page: Page, reply: ScoreReply, status = 200): Promise<void> {
  await page.route('**/upload?**', (route) => route.fulfill({ json: { ok: true, file: 'x.webm' } }));
  await page.route('**/score?**', (route) => route.fulfill({ status, json: reply }));
}

/** A recording of one channel. */
export function wavOf(samples: Int16Array, rate: number): Buffer {
  const head = Buffer.alloc(44);
  head.write('RIFF', 0);
  head.writeUInt32LE(36 + samples.byteLength, 4);
  head.write('WAVEfmt ', 8);
  head.writeUInt32LE(16, 16);
  head.writeUInt16LE(1, 20);
  head.writeUInt16LE(1, 22);
  head.writeUInt32LE(rate, 24);
  head.writeUInt32LE(rate * 2, 28);
  head.writeUInt16LE(2, 32);
  head.writeUInt16LE(16, 34);
  head.write('data', 36);
  head.writeUInt32LE(samples.byteLength, 40);
  return Buffer.concat([head, Buffer.from(samples.buffer)]);
}
