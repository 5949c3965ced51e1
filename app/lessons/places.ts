import type { Page } from 'playwright-core';
import { SCORE_FLAGS, type ScoreReply } from '../../shared/wire';
import { settle } from '../../tools/clock';
import type { Places } from '../../tools/look';
import { PROBLEMS } from '../content/problems';
import { answerScore, HUMMING, later, onWeekday, retold, speakSteps, startSpeaking, VOICE } from './testing';

const pupil = { page: 'app', saved: 'pupil' } as const;
const TUESDAY = onWeekday(2);
const MONDAY = onWeekday(1);
const WEDNESDAY = onWeekday(3);

/** A finger, which unlike `page.click` never scrolls to reach a button. */
async function tap(page: Page, button: string): Promise<void> {
  const { x, y, width, height } = (await page.locator(button).boundingBox())!;
  await page.touchscreen.tap(x + width / 2, y + height / 2);
}

async function toRetell(page: Page): Promise<void> {
  await page.click('#btn-mission');
  await page.click('#btn-toretell');
}

async function tell(page: Page, reply: ScoreReply): Promise<void> {
  await answerScore(page, reply);
  await toRetell(page);
  await startSpeaking(page, '#btn-ball');
  await page.waitForTimeout(1000);
  await page.click('#btn-ball');
  await page.waitForSelector('#s-feedback.active');
  await page.waitForTimeout(1800);
}

const SCORES: Record<string, ScoreReply> = {
  3: retold(3, 6),
  2: retold(2, 4),
  more: retold(2, 3),
  1: retold(1, 2),
  0: retold(0, 1),
  length: retold(2, 0, { by_length: true }),
  longest: retold(3, 0, { by_length: true }),
  failed: { score_status: 'error' },
  ...Object.fromEntries(SCORE_FLAGS.map((flag) => [flag, retold(0, 0, { [flag]: true })])),
};

export const places: Places = {
  story: {
    ...pupil,
    before: TUESDAY,
    about: 'the story of the day (:playing, :end)',
    async go(page, { moment }) {
      await page.click('#btn-mission');
      if (moment) {
        await page.evaluate(VOICE);
        await page.click('#btn-play');
        await page.waitForSelector('#story-text .now');
        await page.evaluate(`voice.currentTime = voice.duration * ${moment === 'end' ? 1 : 0.4}`);
      }
      await page.waitForTimeout(moment ? 2500 : 500);
    },
  },
  retell: {
    ...pupil,
    before: TUESDAY + HUMMING,
    about: 'the retelling (:recording, :help, :waiting)',
    async go(page, { moment }) {
      if (moment === 'help') await page.evaluate(() => (navigator.mediaDevices.getUserMedia = () => Promise.reject()));
      await page.route('**/upload?**', () => {});
      await toRetell(page);
      if (moment) await page.click('#btn-ball');
      await page.waitForTimeout(moment ? 2300 : 500);
      if (moment === 'waiting') {
        await page.click('#btn-ball');
        await page.waitForTimeout(1500);
      }
    },
  },
  feedback: {
    ...pupil,
    before: TUESDAY + HUMMING,
    about: `what was heard (:${Object.keys(SCORES).join(', :')})`,
    go: (page, { moment }) => tell(page, SCORES[moment || 3]!),
  },
  reading: {
    ...pupil,
    before: MONDAY + HUMMING,
    about: 'the reading day (:on, :speed, :record, :short)',
    async go(page, { moment }) {
      await page.click('#btn-mission');
      const takes = { on: [20], short: [2], speed: [70], record: [70, 55] }[moment] || [];
      for (const [i, seconds] of takes.entries()) {
        if (i) await page.click('#btn-read-again');
        await tap(page, '#btn-readball');
        await page.waitForSelector('#s-read.on');
        await settle(page);
        await later(page, seconds);
        if (moment !== 'on') await tap(page, '#btn-readball');
      }
      await page.waitForTimeout(700);
    },
  },
  task: {
    ...pupil,
    before: WEDNESDAY + HUMMING,
    about: 'the task of the day (:2, :on, :3, :answer, :miss, :shown, :solved)',
    async go(page, { moment }) {
      await page.click('#btn-mission');
      await speakSteps(page, moment ? ({ 2: 1, on: 1, 3: 2 }[moment] ?? 3) : 0);
      if (moment === 'on') await page.click('#btn-taskball2');
      // A pupil of grade 3 begins with the second level.
      if (moment === 'solved') await page.fill('#task-answer', String(PROBLEMS[20]!.a));
      const checks = { miss: 1, shown: 2, solved: 1 }[moment] || 0;
      for (let i = 0; i < checks; i++) await page.click('#btn-task-check');
      await page.waitForTimeout(700);
    },
  },
  homework: {
    ...pupil,
    about: 'a problem from the school notebook',
    async go(page) {
      await page.click('#btn-homework');
      await page.click('#btn-hw-start');
      await page.waitForTimeout(400);
    },
  },
};
