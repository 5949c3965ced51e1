// Places of the games inside the app for `npm run look`. `--saved games-day`, `-month`, `-done`, `-year` show others.
import type { Page } from 'playwright-core';
import { settle } from '../../tools/clock';
import type { Places } from '../../tools/look';
import { playMatch } from '../career/places';
import { HUMMING, onWeekday } from '../lessons/testing';
import { scrollScreen } from '../shell/testing';

const month = { page: 'app', saved: 'games-month' } as const;

/** Presses a button of the games on the active screen. */
export async function pressGames(page: Page, action: string, more = ''): Promise<void> {
  await settle(page);
  await page.locator(`.screen.active [data-g3="${action}"]${more}`).first().click();
}

/** Keeps last week's card from opening by itself. */
export const WEEK_SEEN = `{
  const state = JSON.parse(localStorage.getItem('zw_state_v1') || '{}');
  if (state.g3?.wk.prev) {
    state.g3.wk.seen = state.g3.wk.prev.w;
    localStorage.setItem('zw_state_v1', JSON.stringify(state));
  }
}`;

async function fromTrophies(page: Page, action: string, more = ''): Promise<void> {
  await settle(page);
  await page.locator('#s-home [data-rw3="trophies"]').first().click();
  await pressGames(page, action, more);
}

/** Twelve pictures of each shelf, painted on the spot. */
const PHOTOS = `{
  const state = JSON.parse(localStorage.getItem('zw_state_v1') || '{}');
  const pictures = {};
  if (state.g3) state.g3.portfolio = ['sh-look', 'sh-graffiti'].flatMap((game, g) => [0, 1, 2, 3, 4, 5, 6].map((i) => {
    const c = document.createElement('canvas');
    c.width = 108; c.height = 192;
    const p = c.getContext('2d');
    p.fillStyle = 'hsl(' + (i * 47 + g * 90) + ',70%,45%)'; p.fillRect(0, 0, 108, 192);
    p.fillStyle = 'hsl(' + (i * 47 + 160) + ',80%,70%)'; p.beginPath(); p.arc(54, 70, 30, 0, 7); p.fill(); p.fillRect(30, 96, 48, 80);
    const t = 1781000000000 + i * 864e5, id = game + ':' + t;
    pictures[id] = c.toDataURL('image/jpeg', 0.7);
    return { id, game, kind: g ? 'painting' : 'cover', m: i % 4, s: 900, gold: false, mode: 'base', key: 'k', kn: i % 2 ? 'Огни города' : '', d: '2026-06-1' + i, t, w: 108, h: 192, b: 9000 };
  }));
  localStorage.setItem('zw_state_v1', JSON.stringify(state));
  localStorage.setItem('zw_g3_photos', JSON.stringify(pictures));
}`;

/** No week before this one. */
const NO_WEEKS = `{
  const state = JSON.parse(localStorage.getItem('zw_state_v1') || '{}');
  if (state.g3) state.g3.wk = { cur: null, prev: null, seen: '' };
  localStorage.setItem('zw_state_v1', JSON.stringify(state));
}`;

/** One lesson, or one round, is missing to a finished set. */
const nearly = (set: number, p: number[], d: number[]): string => `{
  const state = JSON.parse(localStorage.getItem('zw_state_v1') || '{}');
  if (state.g3 && !state.g3.nearly) {
    state.g3.goals = { ...state.g3.goals, n: ${set}, p: ${JSON.stringify(p)}, d: ${JSON.stringify(d)} };
    state.g3.nearly = 1;
    localStorage.setItem('zw_state_v1', JSON.stringify(state));
  }
}`;
const LESSON_MISSING = nearly(0, [4, 2, 10], [0, 1, 1]);
export const ROUND_MISSING = nearly(0, [5, 2, 9], [1, 1, 0]);

/** Opens the games, plays one round as the games page would report it, and comes back. */
export async function playRound(page: Page): Promise<void> {
  await pressGames(page, 'open');
  await page.waitForSelector('.g3-wait', { state: 'detached' });
  const inside = page.frames().find((frame) => frame.url().includes('games/index.html'))!;
  await inside.evaluate(() => {
    const game = new URLSearchParams(location.search).get('world') === 'rivodezod' ? 'sh-hit' : 'fb-freekick';
    for (const type of ['spend', 'apply', 'exit']) {
      parent.postMessage({ type: `g3:${type}`, game, score: 500, medal: 3 }, '*');
    }
  });
  await page.waitForSelector('#g3-layer', { state: 'detached' });
}

export const places: Places = {
  set: {
    ...month,
    before: WEEK_SEEN + ROUND_MISSING,
    about: 'a set of goals finished by a round of games',
    async go(page) {
      await playRound(page);
      await page.waitForTimeout(1200);
    },
  },
  'set-lesson': {
    ...month,
    before: onWeekday(2) + HUMMING + NO_WEEKS + LESSON_MISSING,
    about: 'the same by a lesson (:PIXELS scrolls)',
    async go(page, { moment }) {
      await playMatch(page, 3, 6);
      await scrollScreen(page, moment, 2400);
    },
  },
  'games-match': {
    ...month,
    before: onWeekday(2) + HUMMING + NO_WEEKS,
    about: 'the goals on a match result (:PIXELS scrolls)',
    async go(page, { moment }) {
      await playMatch(page, 3, 6);
      await scrollScreen(page, moment || '2000');
    },
  },
  'games-button': {
    ...month,
    before: WEEK_SEEN,
    about: 'the way into the games on home',
    async go(page) {
      await page.waitForTimeout(500);
      await page.locator('#s-home .g3-open').scrollIntoViewIfNeeded();
    },
  },
  games: {
    ...month,
    before: WEEK_SEEN,
    about: 'the games inside the app (:wait shows a games page that does not answer)',
    async go(page, { moment }) {
      if (moment === 'wait') await page.route('**/games/index.html*', () => {});
      await pressGames(page, 'open');
      await page.waitForTimeout(moment === 'wait' ? 700 : 3000);
    },
  },
  week: {
    ...month,
    before: WEEK_SEEN,
    about: 'the week card (:prev, :big)',
    async go(page, { moment }) {
      await fromTrophies(page, 'week');
      if (moment === 'prev') await pressGames(page, 'week-prev');
      if (moment === 'big') await pressGames(page, 'show');
      await scrollScreen(page, moment);
    },
  },
  player: {
    ...month,
    before: WEEK_SEEN,
    about: 'the player or star card (:big, :PIXELS scrolls)',
    async go(page, { moment }) {
      await fromTrophies(page, 'player');
      if (moment === 'big') await pressGames(page, 'pshow');
      await scrollScreen(page, moment);
    },
  },
  portfolio: {
    ...month,
    world: 'rivodezod',
    before: WEEK_SEEN + PHOTOS,
    about: 'the stage portfolio (:paint, :big, :PIXELS scrolls)',
    async go(page, { moment }) {
      await fromTrophies(page, 'pf', `[data-pf="${moment === 'paint' ? 'paint' : 'look'}"]`);
      if (moment === 'big') await pressGames(page, 'pf-show');
      await scrollScreen(page, moment);
    },
  },
};
