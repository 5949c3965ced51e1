// Places of the careers for `npm run look`. `--saved career-…` shows any of them at another moment of a career.
import type { Page } from 'playwright-core';
import { settle } from '../../tools/clock';
import type { Places } from '../../tools/look';
import { answerScore, HUMMING, onWeekday, retold, startSpeaking, takeReward, untilHeard } from '../lessons/testing';
import { scrollScreen } from '../shell/testing';

const TUESDAY = onWeekday(2);
const middle = { page: 'app', saved: 'career-middle' } as const;
const lesson = { ...middle, before: TUESDAY + HUMMING } as const;

/** Coins for whatever the shop sells. */
const RICH = `{
  const state = JSON.parse(localStorage.getItem('zw_state_v1') || '{}');
  if (state.rw3) state.rw3.coins = 1000;
  localStorage.setItem('zw_state_v1', JSON.stringify(state));
}`;

/** Presses a button of the careers, from home or from the screen that is open. */
export async function press(page: Page, action: string, more = ''): Promise<void> {
  await settle(page);
  await page.locator(`.screen.active [data-rw3="${action}"]${more}`).first().click();
}

/** Does what a button of the careers would do, wherever the page is. */
export async function act(page: Page, action: string, id = ''): Promise<void> {
  await settle(page);
  await page.evaluate(
    ([action, id]) => {
      const button = document.createElement('button');
      Object.assign(button.dataset, { rw3: action });
      button.id = id!;
      document.body.append(button);
      button.click();
      button.remove();
    },
    [action, id],
  );
}

/** One lesson from the mission button to the match result. */
export async function playMatch(page: Page, stars: number, told: number): Promise<void> {
  await answerScore(page, retold(stars, told));
  await settle(page);
  await page.click('#btn-mission');
  await settle(page);
  await page.click('#btn-toretell');
  await tell(page);
}

/** From the open retelling to the match result. */
export async function tell(page: Page): Promise<void> {
  await settle(page);
  await startSpeaking(page, '#btn-ball');
  await untilHeard(page);
  await page.click('#btn-ball');
  await page.waitForSelector('#s-feedback.active');
  await settle(page);
  await takeReward(page);
}

const RESULTS: Record<string, [stars: number, told: number]> = { 3: [3, 6], 2: [2, 5], 1: [1, 3] };

/** Screens behind a button of home. */
const behind = (action: string, about: string): Places[string] => ({
  ...middle,
  about: `${about} (:low or :PIXELS scrolls)`,
  async go(page, { moment }) {
    await press(page, action);
    await scrollScreen(page, moment);
  },
});

export const places: Places = {
  career: {
    ...middle,
    about: 'the careers on home',
    async go(page) {
      await page.waitForTimeout(700);
      await page.evaluate(() => document.getElementById('rw3-home')?.scrollIntoView());
      await page.waitForTimeout(200);
    },
  },
  match: {
    ...lesson,
    about: 'the match result by stars (:1, :2, :3; :3-PIXELS scrolls, :3-low)',
    async go(page, { moment }) {
      const [stars = '3', scroll = ''] = moment.split('-');
      await playMatch(page, ...(RESULTS[stars] ?? RESULTS[3]!));
      await scrollScreen(page, scroll, 2400);
    },
  },
  table: behind('table', 'the league table'),
  'table-after': {
    ...lesson,
    about: 'the table after a match (:NUMBER of milliseconds)',
    async go(page, { moment }) {
      await playMatch(page, 3, 6);
      await press(page, 'table');
      await page.waitForTimeout(Number(moment) || 1800);
    },
  },
  final: {
    page: 'app',
    saved: 'career-offers',
    about: 'the season final (:low)',
    async go(page, { moment }) {
      await page.waitForTimeout(1000);
      await act(page, 'final');
      await scrollScreen(page, moment, 1600);
    },
  },
  window: {
    page: 'app',
    saved: 'career-offers',
    about: 'the transfer window; --saved career-call, -award, -renewal, -legend (:low)',
    go: (page, { moment }) => scrollScreen(page, moment, 1500),
  },
  press: {
    page: 'app',
    saved: 'career-offers',
    about: 'the press conference (:on, :2, :3)',
    before: HUMMING,
    async go(page, { moment }) {
      await page.waitForTimeout(1000);
      await press(page, 'offer');
      for (let q = 1; q < Number(moment); q++) {
        await press(page, 'mic');
        await press(page, 'mic');
      }
      if (moment === 'on') await press(page, 'mic');
      await page.waitForTimeout(600);
    },
  },
  contract: {
    page: 'app',
    saved: 'career-offers',
    about: 'the contract, signed (:stay, :low)',
    async go(page, { moment }) {
      await page.waitForTimeout(1000);
      await press(page, 'stay');
      await sign(page);
      await scrollScreen(page, moment, 300);
    },
  },
  present: {
    page: 'app',
    saved: 'career-offers',
    before: HUMMING,
    about: 'the presentation (:stay, :low)',
    async go(page, { moment }) {
      await page.waitForTimeout(1000);
      if (moment === 'stay') await press(page, 'stay');
      else await toContract(page);
      await sign(page);
      await press(page, 'signed');
      await scrollScreen(page, moment, 1500);
    },
  },
  trophies: behind('trophies', 'road and trophies'),
  squad: behind('squad', 'the team'),
  card: {
    ...middle,
    about: 'the sheet of a card',
    async go(page) {
      await press(page, 'squad');
      await page.locator('.screen.active [data-rw3-card]').last().click();
      await page.waitForTimeout(500);
    },
  },
  shop: behind('shop', 'the shop'),
  buying: {
    ...middle,
    before: RICH,
    about: 'asking before a purchase (:done when it is bought; :dream, :named)',
    async go(page, { moment }) {
      await press(page, 'shop');
      await (/dream|named/.test(moment) ? press(page, 'buy', '[data-id$="-dream"]') : press(page, 'pick'));
      if (/done|named/.test(moment)) await page.click('#rw3-sheet [data-rw3="buy-ok"]');
      await page.waitForTimeout(800);
    },
  },
};

/** From the window to the contract: the first offer, two answers. */
export async function toContract(page: Page): Promise<void> {
  await press(page, 'offer');
  for (const _ of [1, 2]) {
    await press(page, 'mic');
    await press(page, 'mic');
  }
  await press(page, 'contract');
}

export async function sign(page: Page): Promise<void> {
  const box = (await page.locator('#rw3-sig').boundingBox()) ?? { x: 0, y: 0 };
  await page.locator('#rw3-sig').scrollIntoViewIfNeeded();
  const { x, y } = (await page.locator('#rw3-sig').boundingBox()) ?? box;
  await page.mouse.move(x + 40, y + 70);
  await page.mouse.down();
  for (let i = 0; i <= 30; i++) {
    await page.mouse.move(x + 40 + i * 6, y + 64 + Math.sin(i * 0.9) * (26 - i * 0.6));
  }
  await page.mouse.up();
}
