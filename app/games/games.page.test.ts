import { readFileSync } from 'node:fs';
import type { Frame, Page } from 'playwright-core';
import { beforeEach, describe, expect, test } from 'vitest';
import type { G3State, Rw3 } from '../../shared/child-state';
import { guestKey, type World } from '../../tools/browser';
import { settle } from '../../tools/clock';
import type { SavedName } from '../../tools/saved';
import { eventually, site, testBrowser } from '../../tools/testing';
import { playMatch } from '../career/places';
import { HUMMING, onWeekday } from '../lessons/testing';
import { activeScreen, killed, lastRecord, letThrough, read, savedRecord, tapTwice, written } from '../shell/testing';
import { pressGames, ROUND_MISSING, playRound as reportRound, WEEK_SEEN } from './places';

declare global {
  interface Window {
    G3DEBUG: { said: string[]; errors: string[] };
  }
}

const browser = testBrowser();
let key: string;
// A family for each test, or the app would start with the progress that the test before has left on the server.
beforeEach(async () => {
  key = await guestKey(site);
});

/** The example game in the place of the real ones, played by the page itself. */
async function open(saved: SavedName, world: World = 'football', before = WEEK_SEEN) {
  const { page, errors } = await browser.open({ page: 'app', saved, world, before, key });
  const example = readFileSync(`${site.dir}/app/games/games/test-game.js`, 'utf8');
  await page.route('**/games/games/**.js', (route) => {
    const id = /([\w-]+)\.js/.exec(route.request().url())![1]!;
    return route.fulfill({ contentType: 'text/javascript', body: example.replaceAll('test-game', id) });
  });
  await page.evaluate(() => {
    window.__g3qs = '&bot=1&skill=1&nointro=1&sec=1&quality=low';
  });
  return { page, errors };
}

const stored = (page: Page): Promise<{ g3: G3State; rw3: Rw3; events: { t: string }[] }> => savedRecord(page);
const isOpen = (page: Page) => page.locator('#g3-layer').isVisible();
/** A child who means it: what comes sooner is the second half of a double tap, or of a double step back. */
const unhurried = (page: Page) => page.waitForTimeout(450);

async function openHub(page: Page): Promise<Frame> {
  await pressGames(page, 'open');
  const frame = (await (await page.waitForSelector('#g3-layer iframe')).contentFrame())!;
  await frame.waitForSelector('.tile-play');
  return frame;
}

async function enterGames(page: Page): Promise<Frame> {
  const frame = await openHub(page);
  // While the waiting picture covers the hub, the test's browser would scroll the hub to reach a button.
  await page.waitForSelector('.g3-wait', { state: 'detached' });
  return frame;
}

/** Rounds that begin from now on last so many seconds. */
const roundsOf = (frame: Frame, sec: number) => frame.evaluate((sec) => void (G3.params.raw.sec = `${sec}`), sec);

/** A round takes seconds of real time, and many more on a busy machine. */
const poster = (frame: Frame) =>
  frame.waitForFunction(() => G3.run?.phase === 'poster', undefined, { timeout: 120_000 });

async function playRound(frame: Frame): Promise<void> {
  await frame.locator('.tile-play').first().click();
  await poster(frame);
}

describe.each(['football', 'rivodezod'] as const)('%s', (world) => {
  test('from home to the hub, through a round to its award, and back', async () => {
    const { page, errors } = await open('games-day', world);
    const before = await stored(page);
    const frame = await enterGames(page);
    await playRound(frame);
    const award = await frame.evaluate(() => G3.run!.award!);
    const after = await stored(page);
    expect(after.g3.day.r).toBe(before.g3.day.r + 1);
    expect(after.rw3.coins - before.rw3.coins).toBe(award.coins);
    expect(after.rw3.pts - before.rw3.pts).toBe(award.points);
    expect(award.xpGained).toBeGreaterThan(0);
    await eventually(() => lastRecord(page)).toMatchObject({ rw3: { coins: after.rw3.coins, pts: after.rw3.pts } });
    expect(await frame.evaluate(() => G3.meta.budget().total)).toBe(award.roundsLeft);

    await frame.click('[aria-label="Домой"]');
    await tapTwice(page, frame.locator('[aria-label="Назад"]'), 'body:not(.in-games)');
    expect([await activeScreen(page), await page.evaluate(() => history.state)]).toEqual(['s-home', null]);
    expect(await page.getAttribute('.g3-open', 'aria-label')).toBe(`Игры: раундов ${award.roundsLeft}`);
    expect(errors).toEqual([]);
  });

  test('a new child’s first lesson brings a game that can be played', async () => {
    const before = onWeekday(2) + HUMMING;
    const { page, errors } = await browser.open({ page: 'app', saved: 'pupil', world, before, key });
    await playMatch(page, 2, 5);
    const frame = await enterGames(page);
    await frame.locator('.tile-play').first().click();
    await frame.waitForFunction(() => G3.run?.phase === 'intro');
    expect((await stored(page)).g3.day.r).toBe(1);
    expect(errors).toEqual([]);
  });
});

test('a double tap on the games’ button costs no round', async () => {
  // The app's timers are slow: so the hub is there while a second tap may still come, as on a fast phone.
  const slow = 'if (window === top) { const later = setTimeout; window.setTimeout = (f, ms) => later(f, ms * 100); }';
  const { page } = await open('games-day', 'football', WEEK_SEEN + slow);
  const frame = await openHub(page);
  const { x, y, width, height } = (await frame.locator('.tile-play').first().boundingBox())!;
  await page.touchscreen.tap(x + width / 2, y + height / 2);
  await page.waitForTimeout(500);
  expect((await stored(page)).g3.day.r).toBe(0);
});

test('the example game goes every road, and the bank counts each as it should', async () => {
  const master = `if (window === top) {
    const state = JSON.parse(localStorage.getItem('zw_state_v1'));
    const [lesson] = state.g3.bank.slice(-1);
    state.g3.bank = [{ ...lesson, n: 5, u: 0, g: 1, ug: 0 }];
    Object.assign(state.g3.day, { r: 0, t: 0 });
    state.g3.games['fb-freekick'].x = 5000;
    localStorage.setItem('zw_state_v1', JSON.stringify(state));
  }`;
  const { page, errors } = await open('games-month', 'football', WEEK_SEEN + master);
  const frame = await enterGames(page);
  await frame.waitForSelector('.option');
  await frame.evaluate(() => {
    const conds = [0, 1, 2].map(() => ({ icon: '', test: () => true }));
    const more = { trials: [{ id: 'one', icon: '', conds }], legends: [{ id: 'goal', name: 'Гол' }] };
    Object.assign(window.Game.get('fb-freekick')!, more);
    G3.hub.show();
  });
  const spent = async () => (await stored(page)).g3.day.r;
  const tap = (what: string) => unhurried(page).then(() => frame.locator(what).first().tap());
  const road = async (...taps: string[]) => {
    for (const what of taps) await tap(what);
    await poster(frame);
    const seen = await frame.evaluate(() => [G3.run!.round.mode, G3.run!.round.gold, !!G3.run!.award?.xpGained]);
    await tap('#g3-over .dim-buttons button:last-child');
    return [...seen, await spent()];
  };

  expect(await road('.tile-play')).toEqual(['base', false, true, 1]);
  expect(await road('[aria-label^="Мастер"]')).toEqual(['master', false, true, 2]);
  expect(await road('[aria-label^="Испытания"]', '.sheet-body button')).toEqual(['trial:1', false, true, 3]);
  expect(await road('[aria-label^="Легенды"]', '.sheet-body button')).toEqual(['legend:1', false, true, 4]);
  expect(await road('[aria-label^="Тренировка"]')).toEqual(['train', false, false, 5]);

  const { games } = (await stored(page)).g3;
  await roundsOf(frame, 600);
  for (const what of ['.tile-play', '#g3-hud.is-on button', '.pause-home', '.pause-home']) await tap(what);
  expect([await spent(), (await stored(page)).g3.games]).toEqual([6, games]);

  await roundsOf(frame, 1);
  expect(await road('.tile-play')).toEqual(['base', true, true, 7]);
  await tap('.tile-play');
  await frame.waitForSelector('text=На сегодня всё');
  expect([await spent(), errors]).toEqual([7, []]);
});

test('a double tap on the way home does not start the game that lies under it', async () => {
  const { page } = await open('games-day');
  await page.setViewportSize({ width: 320, height: 568 });
  const frame = await enterGames(page);
  await playRound(frame);
  await unhurried(page);
  const { x, y } = (await frame.locator('[aria-label="Домой"]').boundingBox())!;
  const glass = await page.context().newCDPSession(page);
  const now = Date.now() / 1000;
  for (const [i, type] of (['mousePressed', 'mouseReleased', 'mousePressed', 'mouseReleased'] as const).entries()) {
    const at = { x: x + 20, y: y + 20, timestamp: now + 0.05 * i };
    await glass.send('Input.dispatchMouseEvent', { type, button: 'left', clickCount: 1, ...at });
  }
  await frame.waitForSelector('.tile-play');
  await page.waitForTimeout(500);
  expect([await frame.isVisible('.tile-play'), (await stored(page)).g3.day.r]).toEqual([true, 1]);
});

test('two fingers do not zoom the hub: in a round nobody could zoom it back', async () => {
  const { page } = await open('games-day');
  await enterGames(page);
  const glass = await page.context().newCDPSession(page);
  for (let i = 0; i < 9; i++) {
    const touchPoints = [-1, 1].map((side, id) => ({ id, x: 180, y: 250 + side * (20 + 12 * i) }));
    await glass.send('Input.dispatchTouchEvent', { type: i ? 'touchMove' : 'touchStart', touchPoints });
  }
  await glass.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await page.waitForTimeout(300);
  expect(await page.evaluate(() => visualViewport!.scale)).toBe(1);
});

test('a finger that lies on the glass since 3-2-1, or through a pause, plays when it moves', async () => {
  const { page } = await open('games-day');
  const frame = await enterGames(page);
  await roundsOf(frame, 600);
  await frame.evaluate(() => (G3.params.bot = false));
  const glass = await page.context().newCDPSession(page);
  let y = 300;
  const touch = (type: 'touchStart' | 'touchMove') =>
    glass.send('Input.dispatchTouchEvent', { type, touchPoints: [{ id: 1, x: 100, y }] });
  const isHeard = () => frame.evaluate(() => G3.input.pointers().size > 0);
  const slide = async () => {
    for (let i = 0; i < 8; i++) {
      y += 10;
      await touch('touchMove');
    }
  };
  await frame.locator('.tile-play').first().click();
  await frame.waitForSelector('.intro');
  await touch('touchStart');
  await frame.waitForFunction(() => G3.run?.phase === 'play');
  await slide();
  await eventually(isHeard).toBe(true);

  await frame.evaluate(() => void G3.shell.pause());
  await frame.waitForSelector('.pause-play');
  expect(await isHeard()).toBe(false);
  await frame.evaluate(() => document.querySelector<HTMLElement>('.pause-play')!.click());
  await frame.waitForFunction(() => !G3.run!.paused);
  await slide();
  await eventually(isHeard).toBe(true);
});

test('where the history takes no entry, closing the games takes no step back', async () => {
  const { page } = await open('games-day');
  await page.evaluate(() => {
    history.pushState('earlier', '');
    history.pushState = () => {
      throw new Error('not allowed');
    };
  });
  await (await enterGames(page)).click('[aria-label="Назад"]');
  await eventually(() => isOpen(page)).toBe(false);
  await enterGames(page);
  expect(await page.evaluate(() => history.state)).toBe('earlier');
  // Without entries the app expects no event of its own step back: the next one is the child's, and counts.
  await page.goBack();
  await eventually(() => isOpen(page)).toBe(false);
});

test('the back gesture closes the games, a reload in the middle of a round loses only the round', async () => {
  const { page, errors } = await open('games-day');
  await enterGames(page);
  await page.goBack();
  await eventually(() => isOpen(page)).toBe(false);

  const frame = await enterGames(page);
  await roundsOf(frame, 600);
  await frame.locator('.tile-play').first().click();
  await frame.waitForFunction(() => G3.run?.phase === 'play');
  // Until the app knows that the round has begun, a reload gives it back.
  await eventually(async () => (await stored(page)).g3.coming).toBeUndefined();
  const before = await stored(page);
  await page.reload();
  await page.waitForSelector('.g3-open');
  await eventually(() => page.evaluate(() => history.state)).toBe(null);
  const after = await stored(page);
  expect([after.g3.day.r, after.rw3.coins]).toEqual([before.g3.day.r, before.rw3.coins]);
  expect(errors).toEqual([]);
  // The next step back leaves the app: nothing of the games lies in between.
  const app = page.url();
  await page.goBack();
  expect(page.url()).not.toBe(app);
});

test('the back gesture pauses a round first, also one that has not begun', async () => {
  const { page, errors } = await open('games-day');
  const frame = await enterGames(page);
  await roundsOf(frame, 600);
  await frame.locator('.tile-play').first().click();
  for (const phase of ['intro', 'play']) {
    // The page itself steps back: a step from the test could come after the intro.
    await frame.waitForFunction((phase) => {
      if (G3.run?.phase !== phase) return false;
      history.back();
      return true;
    }, phase);
    await frame.waitForFunction(() => G3.run?.paused);
    expect(await frame.evaluate(() => G3.run!.phase)).toBe(phase);
    await frame.click('.pause-play');
    await frame.waitForFunction(() => !G3.run?.paused);
    await unhurried(page);
  }
  // A child in a hurry presses twice. However slow the machine is, no time passes in between.
  await frame.evaluate(() => {
    const now = performance.now();
    performance.now = () => now;
  });
  await page.goBack();
  await page.goBack();
  await frame.evaluate(() => Reflect.deleteProperty(performance, 'now'));
  await frame.waitForSelector('.pause:not(.is-warned)');
  // A double tap doesn't burn the round: nobody has read the warning so quickly.
  await tapTwice(page, frame.locator('.pause-home'), 'body.in-games');
  await frame.waitForSelector('.pause.is-warned');
  await frame.waitForSelector('.pause:not(.is-warned)');
  // Out of the round only after its warning, out of the hub's sheet, and out of the hub: nothing stays in the history.
  const backTo = async (what: string) => {
    await unhurried(page);
    await page.goBack();
    await frame.waitForSelector(what, { state: 'attached' });
  };
  await backTo('.pause.is-warned');
  await backTo('.tile-play');
  await frame.click('.hub-foot button:last-child');
  await frame.waitForSelector('.sheet');
  await backTo('#g3-hub-over:empty');
  await unhurried(page);
  await page.goBack();
  await eventually(() => isOpen(page)).toBe(false);
  expect([await page.evaluate(() => history.state), (await stored(page)).g3.day.r, errors]).toEqual([null, 1, []]);
});

/** The first message of a type is heard five seconds late, and those after it keep their order. */
const late = (type: string) => `{
  const listen = addEventListener;
  let held = null;
  window.addEventListener = (kind, hear, ...more) => listen(kind, kind !== 'message' ? hear : (event) => {
    if (held) held.push(event);
    else if (event.data.type !== '${type}' || window.wasLate) hear(event);
    else {
      held = [event];
      window.wasLate = true;
      setTimeout(() => {
        for (const event of held) hear(event);
        held = null;
        window.top.wasHeard = true;
      }, 5000);
    }
  }, ...more);
}`;

test.each(['g3:spend', 'g3:spent'])('a round is neither lost nor played twice when %s comes too late', async (type) => {
  const { page } = await open('games-day', 'football', WEEK_SEEN + late(type));
  const frame = await enterGames(page);
  const left = () => frame.evaluate(() => G3.meta.budget().total);
  const before = await left();
  await frame.locator('.tile-play').first().click();
  await frame.waitForSelector('text=Приложение не ответило');
  await frame.click('.dim .go');
  await eventually(() => page.evaluate('window.wasHeard')).toBe(true);
  await eventually(async () => [await left(), (await stored(page)).g3.day.r]).toEqual([before, 0]);
  await playRound(frame);
  expect([await left(), (await stored(page)).g3.day.r]).toEqual([before - 1, 1]);
});

test('an award that comes too late is on no poster, but counts once in the app and shows in the hub', async () => {
  const { page } = await open('games-day', 'football', WEEK_SEEN + late('g3:award'));
  const before = await stored(page);
  const frame = await enterGames(page);
  await playRound(frame);
  expect(await frame.evaluate(() => G3.run!.award!)).toMatchObject({ coins: 0, xpGained: 0, roundsLeft: 0 });
  const { rw3, g3 } = await stored(page);
  expect(rw3.coins - before.rw3.coins).toBe(g3.bank.reduce((sum, { c }) => sum + c, 0));
  await frame.waitForFunction(() => G3.meta.game('fb-freekick').xp > 0);
});

test('goals reached in the games stand on the match result', async () => {
  const almost = `{
    const state = JSON.parse(localStorage.getItem('zw_state_v1'));
    Object.assign(state.g3, { goals: { n: 0, p: [4, 1, 9], d: [0, 0, 0], got: [] }, wk: { cur: null, prev: null, seen: '' } });
    localStorage.setItem('zw_state_v1', JSON.stringify(state));
  }`;
  const { page } = await open('games-day', 'football', onWeekday(2) + HUMMING + almost);
  await playMatch(page, 3, 6);
  expect(await page.locator('#s-match .banner', { hasText: 'Шнурки «Молния»' }).count()).toBe(1);
  const frame = await enterGames(page);
  await playRound(frame);
  await page.goBack();
  await frame.waitForSelector('.tile-play');
  await unhurried(page);
  await page.goBack();
  await eventually(() => page.locator('.g3-goals .g3-ev').first().innerText()).toContain('Празднование «Молния»');
  expect(await page.locator('.g3-goals li.done').count()).toBeGreaterThan(1);
  expect(await page.evaluate(() => window.G3DEBUG.said)).toEqual(['010', '136', '136']);
});

test('the star card wears what was earned over what was bought; without pictures the drawing shows', async () => {
  const wardrobe = `{
    const state = JSON.parse(localStorage.getItem('zw_state_v1'));
    state.rw3.shop = { 's-cape': 1, 's-costume': 1, 's-pend-star': 1, 's-pend-note': 1, 's-shoes': 1 };
    state.g3.goals.got = ['s-siyanie-costume'];
    state.g3.eq.rivodezod = { costume: 's-siyanie-costume' };
    localStorage.setItem('zw_state_v1', JSON.stringify(state));
  }`;
  const { page } = await open('games-day', 'rivodezod', WEEK_SEEN + wardrobe);
  const star = () => page.locator('#s-player .g3-hero');

  const card = async () => {
    await page.reload();
    await settle(page);
    await page.locator('#s-home [data-rw3="trophies"]').first().click();
    await pressGames(page, 'player');
    await page.waitForFunction(() => !document.querySelector('#s-player .is-waiting'));
  };
  await page.route('**/hero-card/**', (route) => route.abort());
  await card();
  await star().locator('svg').first().waitFor();

  await letThrough(page, '**/hero-card/**');
  await page.route('**/hero-card/artist-shoes.webp', (route) => route.abort());
  await card();
  expect(await star().getAttribute('data-drawn')).toMatch(/^venue:\w+ cape base costume-shine pendant-note$/);
});

test('a painting is still on its shelf when the phone kills the app soon after the round', async () => {
  const { page } = await open('games-day', 'rivodezod');
  const before = await written(page);
  const frame = await enterGames(page);
  await frame.evaluate(() => {
    const data = document.createElement('canvas').toDataURL('image/webp');
    const photo = { game: 'sh-graffiti', kind: 'painting', medal: 3, bytes: 900, t: Date.now(), data };
    parent.postMessage({ type: 'g3:photo', ...photo }, '*');
  });
  await eventually(() => lastRecord(page)).toMatchObject({ g3: { portfolio: [{ kind: 'painting' }] } });
  await killed(page, before);
  await settle(page);
  await page.locator('#s-home [data-rw3="trophies"]').first().click();
  await pressGames(page, 'pf', '[data-pf="paint"]');
  expect(await page.locator('#s-portfolio .pf-img').count()).toBe(1);
});

test('last week’s card greets a child who stays at home, once', async () => {
  const { page } = await open('games-month', 'football', '');
  await page.waitForSelector('#s-week.active');
  expect(await page.locator('#s-week .go').innerText()).toBe('На главную');
  expect(await page.locator('#s-week .lit').count()).toBe(7);
  await page.reload();
  await page.waitForTimeout(1500);
  expect(await activeScreen(page)).toBe('s-home');
});

describe('a frame that is not the games page', () => {
  /** Opens the layer with this page in the place of the games. */
  async function openWith(body: string | null) {
    const { page, errors } = await open('games-day');
    await page.route('**/games/index.html*', (route) =>
      body === null ? undefined : route.fulfill({ contentType: 'text/html', body: `<script>${body}</script>` }),
    );
    const before = await stored(page);
    await pressGames(page, 'open');
    return { page, errors, before };
  }

  test('that never answers can be left', async () => {
    const { page, errors } = await openWith(null);
    await page.click('.g3-wait .back');
    await eventually(() => isOpen(page)).toBe(false);
    expect(await page.evaluate(() => history.state)).toBe(null);
    expect(errors).toEqual([]);
  });

  test('that sends nonsense gets neither a coin nor a broken screen', async () => {
    const { page, errors, before } = await openWith(`
      const long = 'ж'.repeat(1e5), odd = { toString: 1 };
      const types = ['hello', 'spend', 'apply', 'comfort', 'hero', 'photo', 'ready', 'error', 'moon'];
      for (const x of [null, 7, long, [], odd, { type: odd }, { type: long }]) parent.postMessage(x, '*');
      for (const value of [long, odd, null, [long], -5, NaN]) for (const type of types)
        parent.postMessage({ type: 'g3:' + type, req: value, game: value, mode: value, score: value, medal: value, feats: [value],
          comfort: value, hero: value, data: value, message: value, key: value }, '*');
      parent.postMessage({ type: 'g3:apply', req: 1, game: 'fb-freekick', score: 9e9, medal: 3 }, '*');
      parent.postMessage({ type: 'g3:apply', req: 2, game: 'fb-freekick', score: 9e9, medal: 3 }, '*');
      parent.postMessage({ type: 'g3:error', message: 'the end' }, '*');
    `);
    await page.waitForFunction(() => window.G3DEBUG.errors.includes('the end'));
    const after = await stored(page);
    expect([after.rw3, after.g3.bank, after.g3.games]).toEqual([before.rw3, before.g3.bank, before.g3.games]);
    await page.goBack();
    await eventually(() => isOpen(page)).toBe(false);
    expect(await page.locator('.g3-open').isVisible()).toBe(true);
    expect(errors).toEqual([]);
  });
});

test('goals and the set that a round has finished are told on home for as long as a child reads', async () => {
  const { page, errors } = await open('games-month', 'football', WEEK_SEEN + ROUND_MISSING);
  const cards = Object.keys((await stored(page)).rw3.cards);
  await reportRound(page);
  const given = Object.keys((await stored(page)).rw3.cards).filter((id) => !cards.includes(id));
  // The page itself looks after 8 s: on a busy machine the test could look when the toast has gone.
  const toast = await page.evaluate(async () => {
    await new Promise((go) => setTimeout(go, 8000));
    return document.querySelector('#rw3-toast:not([hidden])')?.textContent ?? '';
  });
  const told = read(toast);
  expect(told).toMatch(/^Цель выполнена: .* — уже в игре! Набор «Молния» собран! Пак — в подарок: «(.*)»\.$/);
  expect(given).toContain(told.split('«').pop()!.slice(0, -2));
  await page.click('#s-home [data-rw3="trophies"]');
  expect(await page.isVisible('#rw3-toast')).toBe(false);
  expect(errors.filter((error) => !/Failed to load/.test(error))).toEqual([]);
});
