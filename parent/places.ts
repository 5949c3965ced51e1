// Places to look at: the sign-in, a family with nothing yet, and one with two years of daily lessons.
import type { Page } from 'playwright-core';
import { dayMonth, localDay } from '../shared/dates';
import { rng } from '../shared/rng';
import type { MetricsRow, RecordingRow, StateCopy } from '../shared/wire';
import type { Place, Places } from '../tools/look';

const DAY = 86_400_000;
const stories = ['Лисица и колодец', 'Потерянная варежка', 'Как ёж зиму искал', 'Старый маяк'];

function schoolDays(days: number): { state: StateCopy; metrics: MetricsRow[]; recordings: RecordingRow[] } {
  const random = rng(7);
  const metrics: MetricsRow[] = [];
  const recordings: RecordingRow[] = [];
  for (let ago = days; ago >= 0; ago--) {
    const date = new Date(Date.now() - ago * DAY);
    if (date.getDay() === 0) continue;
    const reading = date.getDay() % 3 === 2;
    const d = `${dayMonth(date)}.${date.getFullYear()}`;
    const grown = 1 - ago / days;
    const told = Math.min(8, Math.floor(2 + grown * 4 + random() * 3));
    const wpm = Math.round(38 + 42 * grown + random() * 12);
    const score = reading
      ? { mode: 'read' as const, wpm_net: wpm, acc_pct: 92 + Math.floor(random() * 8), pauses: 3, pause_max: 2.4 }
      : {
          mode: 'retell' as const,
          coverage: Math.round((told / 8) * 100),
          facts_caught: told,
          facts_total: 8,
          stars: told > 6 ? 3 : told > 3 ? 2 : 1,
          ...(ago % 29 === 4 ? { too_short: true } : {}),
          ...(ago % 11 === 2 ? { by_length: true } : {}),
          transcript: 'Лисица пришла к колодцу и увидела в воде луну. '.repeat(14),
        };
    const { mode: kind, ...figures } = score;
    metrics.push({ kind, d, story: `w3-${ago % 4}`, ...figures });
    if (ago < 30) {
      recordings.unshift({
        kind,
        saved: `${localDay(date)}T18:0${ago % 10}:11`,
        audio: `/recording?file=${ago}`,
        score,
      });
    }
  }
  const wcpm = metrics.filter((row) => row.wpm_net).slice(-30);
  const state: StateCopy = {
    savedAt: `${localDay()}T18:05:11`,
    base: 10,
    gold: 3,
    goldDay: localDay(),
    capDay: 35,
    events: Array.from({ length: 20 }, (_, i) => ({
      t: i % 2 ? 'Матч дня + три звезды' : 'Новый клуб: «Северные Львы»',
      v: i % 2 && i !== 7 ? '+3' : '',
      d: dayMonth(new Date(Date.now() - Math.floor(i / 2) * DAY)),
    })),
    match: 7,
    stars: 1284,
    owned: ['Матвей Громов', 'Илья Ветров', 'Тимур Садыков', 'Лев Орешкин'].map((name) => ({ name })),
    wcpm: wcpm.map(({ d, wpm_net }) => ({ d: d.slice(0, 5), wpm: wpm_net! + 6 })),
    skill: 2,
    grade: 3,
  };
  return { state, metrics, recordings };
}

async function answer(page: Page, replies: Record<string, unknown>): Promise<void> {
  await page.route(/\/(state|metrics|recordings|link\/code|family\/info|app\/stories\.json)(\?|$)/, (route) => {
    const json = replies[new URL(route.request().url()).pathname];
    return route.fulfill({ json });
  });
  await page.evaluate(() => localStorage.setItem('pk', 'fam_sample'));
  await page.reload({ waitUntil: 'networkidle' });
}

/** Scrolls to the card that the moment names by its number, or makes the window as long as the page. */
async function frame(page: Page, moment: string): Promise<void> {
  if (moment) await page.locator('.card').nth(Number(moment)).scrollIntoViewIfNeeded();
  else {
    const height = await page.evaluate(() => document.documentElement.scrollHeight);
    await page.setViewportSize({ width: page.viewportSize()!.width, height });
  }
  if (moment === '4') await page.getByRole('button', { name: 'Подключить устройство' }).click();
  await page.waitForTimeout(500);
}

const titles = stories.map((title, i) => ({ id: `w3-${i}`, title }));

const lessonsOf = (about: string, days: number): Place => ({
  about: `${about} (:N scrolls to a card)`,
  page: 'parent',
  async go(page, { moment }) {
    const { state, metrics, recordings } = schoolDays(days);
    await answer(page, {
      '/state': state,
      '/link/code': { ok: true, code: '407135' },
      '/metrics': metrics,
      '/recordings': recordings,
      '/family/info': {
        ok: true,
        children: [
          { id: 'a', name: 'Соня', grade: '3' },
          { id: 'b', name: 'Александр', grade: '' },
        ],
      },
      '/app/stories.json': titles,
    });
    await frame(page, moment);
  },
});

export const places: Places = {
  'parent-sign-in': {
    about: "the parent's page before the sign-in (:code, :handoff)",
    page: 'parent',
    async go(page, { moment }) {
      if (moment === 'handoff') {
        await page.goto(`${page.url()}#connect=sample`);
        await page.reload();
      }
      if (moment === 'code') {
        await page.getByPlaceholder('Электронная почта').fill('mama@example.org');
        await page.getByRole('button', { name: 'Отправить код' }).click();
        await page.getByPlaceholder('Код из письма').fill('123456');
      }
      await page.waitForTimeout(300);
    },
  },
  'parent-politika': {
    about: 'what happens to data (:oferta shows the terms)',
    page: 'parent',
    async go(page, { moment }) {
      await page.goto(new URL(`/${moment || 'politika'}`, page.url()).href);
    },
  },
  'parent-empty': {
    about: 'a family with nothing yet',
    page: 'parent',
    async go(page, { moment }) {
      await answer(page, {
        '/state': { empty: true },
        '/metrics': [],
        '/recordings': [],
        '/family/info': { ok: true, children: [] },
        '/app/stories.json': titles,
      });
      await frame(page, moment);
    },
  },
  'parent-weeks': lessonsOf('a family after three weeks of lessons', 21),
  'parent-years': lessonsOf('a family with two years of daily lessons', 730),
};
