import type { Frame, Page } from 'playwright-core';
import { describe, expect, test } from 'vitest';
import type { HostView } from '../../../shared/bridge';
import type { World } from '../../../tools/browser';
import { eventually, testBrowser } from '../../../tools/testing';
import { type Child, insideApp } from './testing';

const browser = testBrowser();

const FREEKICK = 'fb-freekick';

interface App {
  page: Page;
  games: Frame;
  /** The app's snapshot changes, and the child comes back to the hub. */
  tell(change: Partial<HostView>): Promise<void>;
  /** Messages of one type that reached the app. */
  got(type: string): Promise<Record<string, unknown>[]>;
}

async function open(child: Child, world: World = 'football', o?: Parameters<typeof insideApp>[3]): Promise<App> {
  const { page } = await browser.open({ page: 'games', world, reduced: true });
  const games = await insideApp(page, world, child, o);
  return {
    page,
    games,
    async tell(change) {
      await page.evaluate(
        (change) =>
          new Promise((heard) => {
            const { view } = window as unknown as { view: HostView };
            window.frames[0]!.addEventListener('message', () => heard(true), { once: true });
            window.frames[0]!.postMessage({ type: 'g3:state', view: Object.assign(view, change) }, '*');
          }),
        change,
      );
      await games.evaluate(() => G3.hub.show());
      await games.waitForSelector('.tile-of-game:not(.is-loading)');
    },
    got: (type) =>
      page.evaluate((type) => {
        const { got } = window as unknown as { got: { type: string }[] };
        return got.filter((message) => message.type === type);
      }, type),
  };
}

const day = { points: 0, pointsCap: 10, coins: 0, coinsCap: 20, roundsCap: 8 };
const texts = (games: Frame, selector: string) => games.locator(selector).allInnerTexts();
const tile = (id: string) => `[data-game="${id}"]`;

/** "oo*GG": dim, bright and gold tokens. A row without a round left ends with "S", the story, or with "T", the trophy,
 *  when the day's rounds are done. */
const tokens = (games: Frame | Page) =>
  games.evaluate(() =>
    Array.from(document.querySelectorAll<HTMLImageElement>('.token'), (token) => {
      const has = (name: string) => token.classList.contains(name);
      if (has('is-end')) return token.src.includes('trophy') ? 'T' : 'S';
      return has('is-gold') ? (has('is-dim') ? 'g' : 'G') : has('is-dim') ? 'o' : '*';
    }).join(''),
  );

describe('the hub inside the app', () => {
  test('shows the rounds of the day as tokens', async () => {
    const { games, tell } = await open('first');
    const cases: [rounds: number, budget: Partial<HostView['budget']>, row: string][] = [
      [0, { normal: 3 }, '***'],
      [5, {}, 'oooooS'],
      [8, { dayDone: true }, 'ooooooooT'],
      [2, { normal: 1, gold: 2 }, 'oo*GG'],
      [0, {}, 'S'],
    ];
    for (const [rounds, { normal = 0, gold = 0, dayDone }, row] of cases) {
      const total = normal + gold;
      await tell({
        today: { ...day, rounds },
        budget: { normal, gold, total, dayLeft: 8 - rounds, dayDone },
      });
      expect(await tokens(games), `${rounds} played`).toBe(row);
    }
  });

  test('promises a card for the set only while there is one to win', async () => {
    const { games, tell } = await open('first');
    const list = [{ kind: '', target: 1, p: 0, done: false, text: '', item: null }];
    const goals: HostView['goals'] = { n: 4, title: '', card: 'next', newgame: null, list, setText: '' };
    await tell({ goals });
    expect(await texts(games, '.hub-goals')).toEqual([expect.stringContaining('За набор — пак')]);
    await tell({ goals: { ...goals, card: null } });
    expect(await texts(games, '.hub-goals')).toEqual([expect.not.stringContaining('За набор')]);
  });

  test('offers what the level, the records and the stories have opened', async () => {
    const { games, tell } = await open('first');
    const strip = () =>
      games
        .locator(`${tile(FREEKICK)} :is(.arena, .option)`)
        .evaluateAll((buttons) => buttons.map((b) => b.getAttribute('aria-label')));
    const ghost = (best: number, clip: number) =>
      games.evaluate(
        ([best, clip]) => {
          const frames = Array.from({ length: clip! }, (_, t) => ({ t, s: {} }));
          G3.meta.saveGhost('fb-freekick', 'base', { best: best!, score: [], snaps: [], input: [], clip: frames });
        },
        [best, clip],
      );
    const at = (xp: number, more: Partial<HostView> = {}) =>
      tell({
        games: { [FREEKICK]: { xp, best: 1200, trials: { 1: 3, 2: 2, 3: 3 } } as unknown as HostView['games'][string] },
        train: { left: 0, cap: 2 },
        dream: null,
        unlocks: { players: [] },
        ...more,
      });

    await at(99);
    expect(await strip()).toEqual([]);
    expect(await games.locator(`${tile(FREEKICK)} .tile-options`).isVisible()).toBe(false);
    await at(99, { dream: { name: '', color: '#e8463a' } });
    expect(await strip()).toEqual(['Арена 1', 'Арена 2']);
    await ghost(0, 10);
    await at(200, { train: { left: 2, cap: 2 } });
    expect(await strip()).toEqual(['Арена 1', 'Арена 2', 'Испытания: 2/5', 'Тренировка: 2']);
    await ghost(1200, 11);
    await at(1000);
    expect((await strip()).slice(3)).toEqual([
      'Испытания: 2/5',
      'Мастер: —',
      'Легенды: 1/3',
      'Тень: 1 200'.replace(' 200', `${String.fromCharCode(160)}200`),
      'Показать рекорд',
    ]);
  });

  test('remembers an arena for the page, and lets go of one that is lost', async () => {
    const { games, tell } = await open('fullest');
    const arena = () => games.evaluate(() => G3.hub.arenaOf('fb-freekick'));
    expect(await arena()).toBe('a3');
    await games.click(`${tile(FREEKICK)} [aria-label="Арена 4"]`);
    expect(await arena()).toBe('dream');
    await tell({ dream: null });
    expect(await arena()).toBe('club');
  });

  test('starts one round however often a tile is tapped; a closed game only answers', async () => {
    const { games, got } = await open('middle');
    await games.click(`${tile('fb-duel')} button`);
    expect(await got('g3:spend')).toEqual([]);
    await games.click(`${tile(FREEKICK)} [aria-label="Арена 2"]`);
    await games.locator(`${tile(FREEKICK)} .tile-play`).dblclick();
    await games.waitForFunction(() => G3.run);
    expect(await got('g3:spend')).toMatchObject([{ game: FREEKICK, mode: 'base', arena: 'a2' }]);
    await games.evaluate(() => G3.shell.home());
    await games.click(`${tile(FREEKICK)} [aria-label^="Испытания"]`);
    await games.click('.sheet-line:nth-of-type(2)');
    await games.waitForFunction(() => G3.run);
    expect((await got('g3:spend'))[1]).toMatchObject({ mode: 'trial:2' });
  });

  test('a game that loads late fills the newest drawing only, and is announced once', async () => {
    const { page } = await browser.open({ page: 'games', world: 'football', reduced: true });
    let release = () => {};
    const held = new Promise<void>((resolve) => {
      release = resolve;
    });
    await page.route('**/fb-crossbar.js', async (route) => {
      await held;
      const body = `Game.register({ id: 'fb-crossbar', title: 'Поздняя', thresholds: { bronze: 1, silver: 2, gold: 3 }, create: () => ({}) })`;
      await route.fulfill({ contentType: 'text/javascript', body });
    });
    const games = await insideApp(page, 'football', 'middle', { missing: ['fb-crossbar'] });
    await games.evaluate(() => {
      const spoken: unknown[] = [];
      G3.voice.play = async (id) => !!spoken.push(id);
      Object.assign(window, { spoken, old: document.querySelector('[data-game="fb-crossbar"]') });
      G3.hub.show();
    });
    release();
    await games.waitForSelector('text=Поздняя');
    await games.evaluate(() => G3.hub.show());
    await games.waitForSelector('text=Поздняя');
    const seen = await games.evaluate(() => {
      const { old, spoken } = window as unknown as { old: HTMLElement; spoken: string[] };
      return { old: old.className, spoken, badges: document.querySelectorAll('.tile-new').length };
    });
    expect(seen).toEqual({ old: expect.stringContaining('is-loading'), spoken: ['126'], badges: 1 });
  });

  test('is first seen with its tiles full: one that grew later would push others from under a finger', async () => {
    const before = `{
      const wait = setTimeout;
      window.setTimeout = (done, ms) => wait(done, ms === 700 ? 60_000 : ms); // a busy machine may need longer
      new MutationObserver((_, drawn) => {
        if (!document.querySelector('.hub-page')) return;
        drawn.disconnect();
        requestAnimationFrame(() => (window.unfilled = document.querySelectorAll('.is-loading').length));
      }).observe(document, { childList: true, subtree: true });
    }`;
    const { page } = await browser.open({ page: 'games', world: 'football', reduced: true, before });
    const games = await insideApp(page, 'football', 'fullest');
    await eventually(() => games.evaluate('window.unfilled')).toBe(0);
  });

  test('a game that comes later still moves nothing that is seen', async () => {
    const { page } = await browser.open({ page: 'games', world: 'football', reduced: true });
    let release = () => {};
    const held = new Promise<void>((resolve) => {
      release = resolve;
    });
    await page.route(`**/${FREEKICK}.js`, (route) => held.then(() => route.continue()));
    const games = await insideApp(page, 'football', 'fullest', { missing: [FREEKICK] });
    const places = () =>
      games.evaluate(() => {
        const parts = Array.from(document.querySelectorAll<HTMLElement>('.tile-of-game, .hub-foot'));
        return parts.map((part) => {
          const isSeen = getComputedStyle(part).visibility === 'visible';
          return isSeen ? part.offsetTop - part.parentElement!.offsetTop : 'hidden';
        });
      });
    const before = await places();
    release();
    await games.waitForFunction(() => !document.querySelector('.is-loading'));
    const after = await places();
    expect(after).not.toContain('hidden');
    expect(before.map((place, i) => (place === 'hidden' ? place : after[i]))).toEqual(before);
  });

  test.each(['football', 'rivodezod'] as const)('%s: every button is large enough for a thumb', async (world) => {
    const { games } = await open('fullest', world);
    const small = () =>
      games.evaluate(() =>
        Array.from(document.querySelectorAll('#g3-app :is(button, input, a)'))
          .map((node) => ({ node, box: node.getBoundingClientRect() }))
          .filter(({ box }) => box.width > 0 && (box.width < 63.9 || box.height < 63.9))
          .map(({ node, box }) => `${node.className} ${box.width} × ${box.height}`),
      );
    expect(await small()).toEqual([]);
    for (const name of ['wall', 'comfort'] as const) {
      await games.evaluate((name) => G3.hub[name](), name);
      expect(await small()).toEqual([]);
      // By key: two quick taps at this spot would be one double tap.
      await games.press('[aria-label="Закрыть"]', 'Enter');
    }
    expect(await games.locator('.sheet').count()).toBe(0);
  });

  test('opens the showcase when the app asks, and not again after a new hero was chosen', async () => {
    const { page, games } = await open('fullest', 'rivodezod', { query: '&wall=1' });
    await games.waitForSelector('.sheet');
    const chips = (await texts(games, '.wall-game:has([src*="sh-look"]) .wall-chip')).map((text) =>
      text.replace(/\s/g, ' '),
    );
    expect(chips.slice(0, 7)).toEqual(['2/4', '9 870', '×2', '×4', '×5', 'С золотом: 3', 'Небо 3 100 · 90 %']);
    expect(chips.slice(12)).toEqual(['2/5', '×14', '2/3', '12,5 %']);
    await games.click('[aria-label="Закрыть"]');
    const reloaded = page.waitForEvent('framenavigated');
    await games.click('[aria-label="Vivezi"]');
    await reloaded;
    await games.waitForSelector('.hub-page');
    // The showcase would open as soon as all games are there.
    await games.waitForFunction(() => !document.querySelector('.is-loading'));
    expect(await games.locator('.sheet').count()).toBe(0);
  });

  test('comfort options count at once and go to the app whole, whose copy wins', async () => {
    const { games, got, tell } = await open('first');
    await games.evaluate(() => {
      const buzzed: unknown[] = [];
      G3.juice.buzz = (ms) => void buzzed.push(ms);
      Object.assign(window, { buzzed });
      G3.hub.comfort();
    });
    await games.click('text=85 %');
    await games.click('text=Вибро');
    await games.dblclick('text=Тряска'); // an eager child's two taps are one
    await games.click('text=Вибро');
    await games.locator('input').first().fill('0.4');
    const last = async () => (await got('g3:comfort')).pop()!.comfort;
    await eventually(last).toEqual({
      speed: 0.85,
      assist: true,
      shake: false,
      vibro: true,
      reduced: false,
      vol: { music: 0.4, sfx: 1, voice: 1 },
    });
    expect(await games.evaluate(() => [(window as unknown as { buzzed: number[] }).buzzed, G3.juice.shakeOn])).toEqual([
      [30],
      false,
    ]);
    await games.evaluate(() => {
      G3.meta.setSetting('latencyMs', -40);
      G3.shell.nodes().hubOver.textContent = '';
      G3.hub.comfort();
    });
    expect(await texts(games, '[aria-pressed="true"].speed')).toEqual(['85 %']);
    expect(await games.locator('.comfort-rhythm').innerText()).toBe('Калибровка ритма (-40 мс)');
    await tell({ comfort: { speed: 0.7 } });
    expect(await games.evaluate(() => G3.meta.settings())).toMatchObject({ speed: 0.7, vol: { music: 0.4 } });
    const afterFirstAnswer = await games.evaluate(async () => {
      const first = G3.meta.setComfort({ assist: false });
      void G3.meta.setComfort({ vibro: false });
      await first;
      return G3.meta.settings()!.vibro;
    });
    expect(afterFirstAnswer).toBe(false);
  });
});

describe('the hub alone', () => {
  test('lets go of its old drawing, dancing mascot and all', async () => {
    const { page } = await browser.open({ page: 'games', query: 'mute=1&world=rivodezod' });
    await page.waitForFunction(() => !!document.querySelector('.mascot.is-ready'));
    await page.evaluate(() => {
      Object.assign(window, { old: new WeakRef(document.querySelector('.hub-page')!) });
      G3.hub.show();
    });
    const isKept = () => page.requestGC().then(() => page.evaluate('!!old.deref()'));
    await eventually(isKept).toBe(false);
  });

  test('changes worlds, and its test panel gives lessons and resets only at a second tap', async () => {
    const { page } = await browser.open({ page: 'games', query: 'mute=1&grade=3', reduced: true });
    await page.click('.owner-toggle');
    expect(await tokens(page)).toBe('***G');
    await page.evaluate(() => G3.meta.spend(true, '', {}));
    await page.click('[aria-label="Сцена"]');
    expect(await tokens(page)).toBe('***g');
    expect(await page.evaluate(() => [G3.hub.world, document.body.dataset.world])).toEqual(['rivodezod', 'rivodezod']);

    const lessons = () => page.evaluate(() => G3.meta.today().lessons);
    await page.click('text=Сброс');
    await page.click('text="★★"');
    await page.click('text="★★"');
    expect([await lessons(), await tokens(page)]).toEqual([3, 'S']);
    await page.click('text=Сброс');
    expect(await lessons()).toBe(3);
    await page.click('text=Точно сбросить?');
    expect([await lessons(), await tokens(page)]).toEqual([1, '***']);
  });
});
