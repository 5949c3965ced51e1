import type { Page } from 'playwright-core';
import type { ScoreReply } from '../../shared/wire';
import type { Places } from '../../tools/look';
import { answerScore, HUMMING, narrate, onWeekday, retold } from './testing';

const pupil = { page: 'app', saved: 'pupil' } as const;
const TUESDAY = onWeekday(2);
const MONDAY = onWeekday(1);
const WEDNESDAY = onWeekday(3);

async function toRetell(page: Page): Promise<void> {
  await page.click('#btn-mission');
  await page.click('#btn-toretell');
}

async function tell(page: Page, reply: ScoreReply): Promise<void> {
  await answerScore(page, reply);
  await toRetell(page);
  await page.click('#btn-ball');
  await page.waitForTimeout(1500);
  await page.click('#btn-ball');
  await page.waitForSelector('#s-feedback.active');
  await page.waitForTimeout(1800);
}

const SCORES: Record<string, ScoreReply> = {
  3: retold(3, 6),
  2: retold(2, 5),
  1: retold(1, 3),
  0: retold(0, 1),
  other: retold(0, 0, { off_story: true }),
  failed: { score_status: 'error' },
};

export const places: Places = {
  story: {
    ...pupil,
    before: TUESDAY,
    about: 'the story of the day (:playing, :end)',
    async go(page, { moment }) {
      if (moment === 'playing') {
        await narrate(page, 30);
        await page.reload();
      }
      await page.click('#btn-mission');
      if (moment === 'playing') {
        await page.click('#btn-play');
        await page.waitForTimeout(4000);
      }
      if (moment === 'end') await page.evaluate(() => document.getElementById('story-foot')?.scrollIntoView(false));
      await page.waitForTimeout(500);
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
    about: 'the reading day (:on, :speed, :short)',
    async go(page, { moment }) {
      await page.click('#btn-mission');
      if (moment) await page.click('#btn-readball');
      if (moment === 'speed')
        await page.evaluate(() => {
          const now = Date.now;
          Date.now = () => now() + 45_000;
        });
      await page.waitForTimeout(1200);
      if (moment === 'speed' || moment === 'short') await page.click('#btn-readball');
      await page.waitForTimeout(700);
    },
  },
  task: {
    ...pupil,
    before: WEDNESDAY + HUMMING,
    about: 'the task of the day (:2, :3, :answer, :solved)',
    async go(page, { moment }) {
      await page.click('#btn-mission');
      const steps = { 2: 1, 3: 2, answer: 3, solved: 3 }[moment] || 0;
      for (const ball of ['#btn-taskball', '#btn-taskball2', '#btn-taskball3'].slice(0, steps)) {
        await page.click(ball);
        await page.waitForTimeout(200);
        await page.click(ball);
      }
      if (moment === 'solved') {
        for (let i = 0; i < 2; i++) await page.click('#btn-task-check');
      }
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
