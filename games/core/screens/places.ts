// Where to look at a round: npm run look -- round:pause --world rivodezod
import type { Page } from 'playwright-core';
import type { Award } from '../../../shared/bridge';
import { copyOf } from '../../../shared/values';
import type { World } from '../../../tools/browser';
import type { Places } from '../../../tools/look';
import type { Result } from '../shell/types';
import type { Round } from '../types';

const QUERY = 'club=1&venue=1&quality=high&mute=1';

/** Starts the example game in this world: it can be played in both. */
async function begin(page: Page, world: World): Promise<void> {
  await page.waitForFunction(() => G3.meta.lesson?.());
  await page.evaluate(async (world) => {
    await G3.load.script('games/test-game.js');
    G3.hub.world = world;
    void G3.shell.launch('test-game');
  }, world);
  await page.waitForFunction(() => G3.run?.phase === 'intro');
}

async function play(page: Page, world: World): Promise<void> {
  await begin(page, world);
  await page.click('.intro');
  await page.waitForFunction(() => G3.run?.phase === 'play');
}

const MOMENTS: Record<string, (page: Page, world: World) => Promise<void>> = {
  async icon(page, world) {
    await begin(page, world);
    await page.waitForTimeout(700);
  },
  async hand(page, world) {
    await begin(page, world);
    await page.waitForTimeout(1900);
  },
  async count(page, world) {
    await begin(page, world);
    await page.click('.intro');
    await page.waitForTimeout(250);
  },
  async play(page, world) {
    await play(page, world);
    await page.evaluate(() => {
      G3.hud.dots(12, [1, 1, 2, 3]);
      G3.hud.score(620);
      G3.screens.banner(G3.world?.words.goal ?? 'Бис!', { tone: 'gold' });
    });
    await page.waitForTimeout(350);
  },
  async pause(page, world) {
    await play(page, world);
    await page.evaluate(() => {
      G3.run!.def.rhythm = true;
    });
    await page.click('[aria-label="Пауза"]');
    await page.waitForSelector('.pause-calibrate');
    await page.click('.pause-home');
    await page.waitForTimeout(400);
  },
  async calibrate(page, world) {
    await play(page, world);
    await page.evaluate(() => void G3.screens.calibrate());
    await page.waitForTimeout(700);
  },
  async train(page, world) {
    await play(page, world);
    await page.evaluate(() => {
      const run = G3.run!;
      run.clip = Array.from({ length: 20 }, (_, t) => ({ t, s: {} }));
      void G3.screens.trainEnd(run);
    });
    await page.waitForTimeout(700);
  },
  async rounds(page, world) {
    await begin(page, world);
    await page.evaluate(() => {
      G3.shell.home();
      void G3.screens.noBudget(G3.shell.nodes().hubOver);
    });
    await page.waitForTimeout(700);
  },
  async later(page, world) {
    await play(page, world);
    await page.evaluate(() => void G3.screens.later());
    await page.waitForTimeout(700);
  },
  async error(page, world) {
    await play(page, world);
    await page.evaluate(() => G3.screens.error('что-то'));
    await page.waitForTimeout(300);
  },
};

const at = (level: number, frac: number) => ({ level, frac, stars: 0, from: 0, to: 100 });
const AWARD: Award = {
  medal: 3,
  score: 2480,
  xpGained: 30,
  xpBase: 30,
  gold: false,
  xp: 400,
  level: at(5, 0.2),
  levelBefore: at(4, 0.6),
  prevLevel: 4,
  levelUp: true,
  unlocked: [{ level: 5, text: 'Празднование и бронзовая рамка', icon: 'frame' }],
  points: 2,
  coins: 1,
  record: { prev: 2000, now: 2480, isNew: true, beaten: true, first: false },
  newFeats: ['ten'],
  roundsLeft: 2,
  rec2: null,
  legend: null,
  byKey: null,
};
const KEY = { key: 'k', name: 'Ночной город', prev: 1, best: 2480, first: false, rec2: null, rec2New: false, medal: 3 };

interface Poster {
  award?: Partial<Award>;
  result?: Partial<Result>;
  round?: Partial<Round>;
}
const POSTERS: Record<string, Poster> = {
  '': {},
  full: {
    result: { feats: ['ten', 'ten', 'ten'] },
    round: { mode: 'master' },
    award: {
      rec2: { prev: 10, now: 12.5, isNew: true },
      byKey: { ...KEY, isNew: true },
      goalsDone: [
        { t: 'goal', set: 0, title: '', i: 0, kind: 'gold', target: 1, items: {}, text: 'Цель: золотая медаль' },
        { t: 'set', set: 0, title: '', cards: {}, text: 'Набор «Молния» собран!' },
      ],
    },
  },
  almost: {
    award: {
      medal: 0,
      score: 240,
      xpGained: 8,
      level: at(4, 0.8),
      levelUp: false,
      unlocked: [],
      points: 0,
      coins: 0,
      record: { prev: 2000, now: 2000, isNew: false, beaten: false, first: false },
      newFeats: [],
      roundsLeft: 0,
    },
    result: { feats: [] },
  },
  legend: {
    award: { medal: 1, levelUp: false, unlocked: [], legend: { n: 1, prev: 60, now: 87, isNew: true } },
    result: { match: 87, feats: [] },
    round: { legend: { id: 'goal', name: 'Гол', n: 1, best: 60 } },
  },
  gold: { award: { gold: true, xpGained: 60, medal: 2 }, round: { gold: true } },
  trial: {
    award: { medal: 2, levelUp: false, level: at(4, 0.9), unlocked: [] },
    result: { conds: [true, false, true], feats: [] },
    round: {
      trial: {
        id: 'one',
        icon: '',
        conds: ['crown', 'coin', 'spark'].map((name) => ({ icon: `assets/common/${name}.webp`, test: () => true })),
      },
    },
  },
};

export const places: Places = {
  round: {
    about: `a round of the example game: ${Object.keys(MOMENTS).join(', ')}`,
    page: 'games',
    query: QUERY,
    go: (page, { world, moment }) => (MOMENTS[moment] ?? MOMENTS.play!)(page, world),
  },
  poster: {
    about: `the award poster: ${Object.keys(POSTERS).filter(Boolean).join(', ')}`,
    page: 'games',
    query: QUERY,
    async go(page, { world, moment }) {
      await play(page, world);
      // Only plain data travels to the page: the trial's tests stay behind.
      const poster = copyOf<Poster>(POSTERS[moment] ?? {});
      await page.evaluate(
        ([award, { result, round }]) => {
          const run = G3.run!;
          run.phase = 'poster';
          Object.assign(run.round, round);
          Object.assign(run.def, { recordKey: award.byKey ? 'track' : undefined, rec2: { icon: '', unit: 'м' } });
          run.clip = Array.from({ length: 20 }, (_, t) => ({ t, s: {} }));
          const { score, medal } = award;
          run.result = {
            score,
            medal,
            feats: ['ten'],
            stats: {},
            highlight: true,
            conds: null,
            match: null,
            ...result,
          };
          G3.hud.hide();
          void G3.screens.poster(run, award);
        },
        [{ ...AWARD, ...poster.award }, poster] as const,
      );
      await page.waitForTimeout(5000);
    },
  },
  show: {
    about: 'the result card shown to somebody nearby',
    page: 'games',
    query: QUERY,
    async go(page, { world }) {
      await play(page, world);
      await page.evaluate((award) => G3.screens.show(G3.run!, award), AWARD);
      await page.waitForTimeout(1000);
    },
  },
};
