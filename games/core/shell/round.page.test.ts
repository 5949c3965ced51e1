import type { Frame, Page } from 'playwright-core';
import { beforeAll, describe, expect, test } from 'vitest';
import { eventually, site, testBrowser } from '../../../tools/testing';
import type { FinishResult, G3Root, GameDef, GameRegistry } from '../types';

declare const Game: GameRegistry;
declare global {
  interface Window {
    toy: Toy;
    /** The real intro, which most rounds here go without. */
    intro: G3Root['screens']['intro'];
  }
}

/** A game that draws nothing, and finishes and fails as the test tells it. */
interface Toy {
  fails?: string;
  /** Play seconds until it finishes; it waits for ever without them. */
  sec?: number;
  result?: FinishResult;
  /** Nobody touches the screen; else a finger taps it as play begins. */
  alone?: boolean;
  def?: Partial<GameDef>;
  /** It is ready to be shown only when the test calls `paint`. */
  slow?: boolean;
  paint?: () => void;
  /** The phone takes the graphics memory back while the game is made. */
  wiped?: boolean;
  /** The members the shell has called, in order. */
  calls: string[];
}

const browser = testBrowser();

function prepare(toy: Omit<Toy, 'calls'>): void {
  window.toy = { calls: [], ...toy };
  const call = (member: string) => {
    const { toy } = window;
    if (toy.calls[toy.calls.length - 1] !== member) toy.calls.push(member);
    if (toy.fails === member) throw new Error('broken');
  };
  Game.register({
    id: 'toy',
    world: 'football',
    thresholds: { bronze: 10, silver: 20, gold: 30 },
    thresholdsMaster: { bronze: 100, silver: 200, gold: 300 },
    feats: [{ id: 'ding', name: 'Звон' }],
    trials: [{ id: 'one', icon: '', conds: [1, 2, 3].map(() => ({ icon: '', test: () => true })) }],
    legends: [{ id: 'goal', name: 'Гол' }],
    ...window.toy.def,
    create(ctx) {
      call('create');
      if (window.toy.wiped) document.createElement('canvas').dispatchEvent(new Event('contextlost'));
      const members = ['start', 'idle', 'render', 'pause', 'resume', 'resize', 'dpr', 'destroy', 'bot', 'clipData'];
      return {
        ...Object.fromEntries(members.map((member) => [member, () => call(member)])),
        ready: () => new Promise<void>((go) => (window.toy.slow ? (window.toy.paint = go) : go())),
        ghost: () => (window.toy.slow ? {} : null),
        start() {
          call('start');
          if (!window.toy.alone)
            for (const touch of [ctx.input._down, ctx.input._up]) touch(9, 5, 5, performance.now());
        },
        update() {
          call('update');
          ctx.replay.record({ x: ctx.time() });
          ctx.ghost.record({ x: ctx.time() });
          const { sec, result } = window.toy;
          if (sec && ctx.time() >= sec) ctx.finish({ score: 25, delay: 0, ...result });
        },
        drawReplay: () => call('drawReplay'),
      };
    },
  });
}

/** One page serves all rounds without the app; each begins on a fresh device with a lesson of three stars. */
let page: Page;
beforeAll(async () => {
  ({ page } = await browser.open({ page: 'games', query: 'quality=low&mute=1' }));
  await page.waitForFunction(() => G3.meta.lesson?.());
  await page.evaluate(() => {
    window.intro = G3.screens.intro;
  });
});

async function fresh(toy: Omit<Toy, 'calls'>, params: Partial<G3Root['params']> = {}): Promise<void> {
  await page.evaluate((params) => {
    // A tap far away: this test's first one must not be the second of a double tap.
    G3.shell.nodes().app.dispatchEvent(new MouseEvent('click', { detail: 1, clientX: 900, clientY: 900 }));
    G3.shell.home();
    G3.meta.reset();
    G3.meta.newLesson(3);
    G3.errors.length = 0;
    Object.assign(G3.params, { mode: null, gold: false, ghost: false, bot: false }, params);
    // The hand and the countdown take their time; these rounds go without.
    G3.screens.intro = () => Promise.resolve();
  }, params);
  await page.evaluate(prepare, toy);
}

const play = (page: Page | Frame, o = {}) =>
  page.evaluate((o) => {
    void G3.shell.launch('toy', o);
  }, o);
const phase = (page: Page | Frame, wanted: string | undefined) =>
  page.waitForFunction((wanted) => G3.run?.phase === wanted, wanted);
/** The round's best moment is now, and the round ends a second later. */
const markAndEnd = () =>
  page.evaluate(() => {
    const { ctx } = G3.run!;
    ctx.replay.mark();
    window.toy.sec = ctx.time() + 1;
  });

describe('a round alone', () => {
  test.each([
    ['base', {}, { medal: 2, record: { now: 25 }, roundsLeft: 3 }],
    ['master', { score: 150 }, { medal: 1, record: { now: 150, first: true } }],
    ['trial:1', { medal: 3, conds: [true, false, true] }, { medal: 2, trialBest: 2, record: { now: 0 } }],
    ['trial:9', {}, { medal: 2, mode: 'base' }],
    ['legend:1', { match: 87.4 }, { legend: { n: 1, now: 87 }, record: { now: 0 } }],
    ['gold', { medal: 5, feats: ['ding', 'ding3'] }, { medal: 3, gold: true, newFeats: ['ding'], xpGained: 50 }],
  ])('%s: from launch to award and home', async (mode, result, award) => {
    const gold = mode === 'gold';
    await fresh({ sec: 0.2, result }, { gold, mode: (gold ? 'base' : mode) as 'base' });
    await play(page);
    await phase(page, 'poster');
    expect(await page.evaluate(() => G3.lastResult)).toMatchObject({ award });
    const calls = await page.evaluate(() => window.toy.calls.filter((call) => call !== 'idle' && call !== 'render'));
    expect(calls.slice(0, 3)).toEqual(['create', 'start', 'update']);
    await page.click('[aria-label="Домой"]');
    await phase(page, undefined);
    expect(await page.evaluate(() => G3.errors)).toEqual([]);
  });

  test('a round that nobody touched earns nothing', async () => {
    await fresh({ alone: true });
    await play(page);
    await phase(page, 'play');
    await page.evaluate(() => {
      const { ctx } = G3.run!;
      const photo = document.createElement('canvas');
      void ctx.photo(photo, { kind: 'cover' });
      ctx.finish({ score: 25, medal: 3, feats: ['ding'], delay: 0 });
    });
    await phase(page, 'poster');
    const { award, game, left, photos } = await page.evaluate(() => ({
      award: G3.run!.award,
      game: G3.meta.game('toy'),
      left: G3.meta.budget().total,
      photos: G3.bridge.log.filter(({ type }) => type === 'g3:photo'),
    }));
    expect(award).toMatchObject({
      medal: 0,
      score: 0,
      xpGained: 0,
      coins: 0,
      points: 0,
      newFeats: [],
      roundsLeft: left,
    });
    expect([game.xp, game.plays, game.feats, photos]).toEqual([0, 0, {}, []]);
  });

  test('a legend’s match decides the ring, the poster and the card alike; a trial shows its conditions', async () => {
    const thresholdsLegend = { bronze: 60, silver: 70, gold: 80 };
    await fresh({ sec: 600, result: { score: 500 }, def: { thresholdsLegend } }, { mode: 'legend:1' });
    await play(page);
    await phase(page, 'play');
    const seen = await page.evaluate(() => {
      const { ctx } = G3.run!;
      ctx.hud.score(500);
      ctx.merit(45.5);
      const ring = document.querySelector<HTMLElement>('.hud-goal')!.style.getPropertyValue('--full');
      ctx.finish({ score: 500, delay: 0 });
      return ring;
    });
    expect(seen).toBe('75.8%');
    await phase(page, 'poster');
    await page.click('.poster-room');
    expect(await page.innerText('.poster-distance')).toContain('15 %');
    await eventually(() => page.innerText('.poster-score')).toBe('45 %');
    expect(await page.evaluate(() => G3.run!.award!.medal)).toBe(0);
    await page.click('text=Показать');
    expect(await page.innerText('.show-score')).toBe('45 %');
  });

  test('a trial’s conditions leave the progress bar above the scene, where it always is', async () => {
    const tops: number[] = [];
    for (const mode of ['base', 'trial:1'] as const) {
      await fresh({}, { mode });
      await play(page);
      await phase(page, 'play');
      await page.evaluate(() => G3.run!.ctx.hud.progress(0.5));
      tops.push(await page.evaluate(() => document.querySelector<HTMLElement>('.hud-track')!.offsetTop));
    }
    expect(tops[0]).toBeGreaterThan(0);
    expect(tops[1]).toBe(tops[0]);
  });

  test('a training round costs nothing and earns nothing', async () => {
    await fresh({ sec: 0.2 });
    await play(page, { mode: 'train' });
    await phase(page, 'poster');
    expect(await page.evaluate(() => [G3.run!.award, G3.meta.budget().normal, G3.meta.trainLeft()])).toEqual([
      null,
      3,
      1,
    ]);
    await page.click('text=Ещё раунд');
    await page.waitForFunction(() => G3.run?.phase === 'poster' && !G3.meta.trainLeft());
    expect(await page.locator('text=Ещё раунд').count()).toBe(0);
  });

  test('two taps spend one round; without rounds the child is sent to a story', async () => {
    await fresh({});
    await play(page);
    await play(page);
    await phase(page, 'play');
    expect(await page.evaluate(() => G3.meta.budget().normal)).toBe(2);
    await page.evaluate(() => {
      G3.shell.home();
      G3.meta._p.c = null;
    });
    await play(page);
    await page.click('text=Сначала история');
    await page.click('.dim .go');
    expect(await page.evaluate(() => G3.run)).toBeNull();
  });

  test('going home while files load cancels the launch', async () => {
    await fresh({ def: { assets: ['assets/common/slow.webp'] } });
    let release = () => {};
    const held = new Promise<void>((resolve) => {
      release = resolve;
    });
    await page.route('**/slow.webp', async (route) => {
      await held;
      await route.abort();
    });
    const launched = page.evaluate(() => G3.shell.launch('toy'));
    await page.waitForFunction(() => !G3.shell.nodes().loader.hidden);
    await page.evaluate(() => G3.shell.home());
    release();
    await launched;
    expect(await page.evaluate(() => [G3.run, window.toy.calls, G3.meta.budget().total])).toEqual([null, [], 4]);
  });

  test('a round left before its play costs nothing, so nobody is warned, and the narrator stops', async () => {
    await fresh({});
    await page.evaluate(() => {
      G3.screens.intro = () => new Promise(() => {});
    });
    await play(page);
    await phase(page, 'intro');
    const speaks = await page.evaluate(async () => {
      G3.audio.mute(false);
      const speaks = await G3.voice.play('017');
      G3.audio.mute(true);
      void G3.shell.pause();
      return speaks;
    });
    await page.click('.pause-home');
    const left = await page.evaluate(() => [G3.run, G3.meta.budget().total, G3.voice.current!.paused]);
    expect([speaks, ...left]).toEqual([true, null, 4, true]);
  });

  test('a step back while files load pauses over the loader, which stays until the intro', async () => {
    await fresh({ def: { assets: ['assets/common/held.webp'] } });
    let release = () => {};
    const held = new Promise<void>((resolve) => {
      release = resolve;
    });
    await page.route('**/held.webp', async (route) => {
      await held;
      await route.abort();
    });
    await play(page);
    await page.waitForFunction(() => !G3.shell.nodes().loader.hidden);
    const loaderStays = page.evaluate(async () => {
      const { over, loader } = G3.shell.nodes();
      G3.meta.onBack!();
      await new Promise((shown) => new MutationObserver(shown).observe(over, { childList: true }));
      return !loader.hidden;
    });
    await page.evaluate(() => 'the observer is there');
    release();
    expect(await loaderStays).toBe(true);
    await page.click('[aria-label="Продолжить"]');
    await phase(page, 'play');
  });

  test('a picture that never comes keeps no round from beginning', async () => {
    await fresh({ def: { assets: ['assets/common/never.webp'] } });
    await page.route('**/never.webp', () => {});
    await page.evaluate(() => {
      const later = setTimeout;
      window.setTimeout = ((act: () => void, ms = 0) => later(act, ms / 50)) as typeof setTimeout;
      void G3.shell.launch('toy').then(() => (window.setTimeout = later));
    });
    await phase(page, 'play');
  });

  test('a round whose pictures don’t come is given back', async () => {
    await fresh({ slow: true });
    await page.route('**/never.webp', () => {});
    await page.evaluate(() => {
      const later = setTimeout;
      window.setTimeout = ((act: () => void, ms = 0) => later(act, ms / 50)) as typeof setTimeout;
      G3.screens.intro = window.intro;
      void G3.load.buffer('assets/common/never.webp');
      void G3.shell.launch('toy');
    });
    await page.waitForSelector('text=Раунд не потрачен');
    await page.reload();
    await page.waitForFunction(() => G3.meta.lesson?.());
    expect(await page.evaluate(() => [G3.meta.budget().total, G3.meta.today().rounds])).toEqual([4, 0]);
    await page.evaluate(() => {
      window.intro = G3.screens.intro;
    });
  });

  test('a phone that takes the graphics memory back costs no round, and all is painted anew', async () => {
    await fresh({});
    await play(page);
    await phase(page, 'play');
    await page.evaluate(() => {
      document.createElement('canvas').dispatchEvent(new Event('contextlost'));
    });
    await page.waitForSelector('text=Раунд не потрачен');
    await Promise.all([page.waitForEvent('load'), page.click('.dim .go')]);
    await page.waitForFunction(() => G3.meta.lesson?.());
    expect(await page.evaluate(() => [G3.run, G3.meta.budget().total, G3.meta.today().rounds])).toEqual([null, 4, 0]);
    await page.evaluate(() => {
      window.intro = G3.screens.intro;
    });
  });

  test('a round given back while its game is made shows no intro', async () => {
    await fresh({ wiped: true });
    const shown = await page.evaluate(async () => {
      let intros = 0;
      G3.screens.intro = async () => void intros++;
      await G3.shell.launch('toy');
      return [intros, document.querySelectorAll('.dim .go').length];
    });
    expect(shown).toEqual([0, 1]);
    await Promise.all([page.waitForEvent('load'), page.click('.dim .go')]);
    await page.waitForFunction(() => G3.meta.lesson?.());
    await page.evaluate(() => {
      window.intro = G3.screens.intro;
    });
  });

  test('a step back between the last whistle and the poster hides no award', async () => {
    await fresh({});
    await play(page);
    await phase(page, 'play');
    const seen = await page.evaluate(() => {
      G3.run!.ctx.finish({ score: 25, delay: 0 });
      G3.bridge.log.length = 0;
      const { phase } = G3.run!;
      G3.meta.onBack!();
      return [phase, G3.bridge.log.some(({ type }) => type === 'g3:exit')];
    });
    expect(seen).toEqual(['end', false]);
    await phase(page, 'poster');
  });

  test('a hidden page pauses play and its clock; leaving takes two taps', async () => {
    await fresh({});
    await play(page);
    await phase(page, 'play');
    await page.evaluate(() => G3.loop.onHide!());
    const before = await page.evaluate(() => G3.run!.playSec);
    await page.waitForTimeout(300);
    expect(await page.evaluate(() => [G3.run!.playSec, G3.run!.paused])).toEqual([before, true]);
    await page.click('[aria-label="Продолжить"]');
    await page.waitForFunction((before) => G3.run!.playSec > before, before);
    const touch = await page.evaluate(() => {
      const run = G3.run!;
      const now = performance.now();
      G3.input._down(1, 5, 5, now);
      const [logged] = G3.input.stopLog().pop()!;
      return { logged, played: now - run.t0 - run.pausedMs, pausedMs: run.pausedMs };
    });
    expect(touch.pausedMs).toBeGreaterThan(250);
    expect(Math.abs(touch.logged - touch.played)).toBeLessThan(touch.pausedMs / 2);

    await page.click('[aria-label="Пауза"]');
    // Both taps at once: the warning goes after four seconds, and a busy machine may need longer.
    const warning = await page.evaluate(() => {
      const home = document.querySelector<HTMLElement>('.pause-home')!;
      home.click();
      const warning = document.querySelector('.pause-warning')!;
      const isSeen = warning.checkVisibility({ visibilityProperty: true });
      home.click();
      return isSeen && warning.textContent;
    });
    expect(warning).toBe('Раунд сгорит');
    await phase(page, undefined);
  });

  test('a page hidden during the countdown counts the child in anew when it is seen', async () => {
    await fresh({});
    // The page itself sees when the countdown runs: the test could be too late.
    const look = (hidden: boolean) =>
      page.waitForFunction((hidden) => {
        if (!document.querySelector('.intro-count')) return false;
        Object.defineProperty(document, 'hidden', { configurable: true, value: hidden });
        return document.dispatchEvent(new Event('visibilitychange'));
      }, hidden);
    await page.evaluate(() => {
      G3.screens.intro = window.intro;
    });
    await play(page);
    await look(true);
    await page.waitForTimeout(2000);
    expect(await page.evaluate(() => G3.run!.phase)).toBe('intro');
    const back = Date.now();
    await look(false);
    await phase(page, 'play');
    expect(Date.now() - back).toBeGreaterThan(1600);
  });

  test('the hand and 3-2-1 wait for the game’s picture, and so does a record', async () => {
    await fresh({ slow: true }, { ghost: true });
    await page.evaluate(() => {
      G3.screens.intro = window.intro;
      void G3.shell.launch('toy');
    });
    await page.waitForSelector('.intro .is-loading');
    await page.waitForTimeout(700);
    expect(await page.locator('.intro-count').count()).toBe(0);
    expect(await page.evaluate(() => G3.screens.ghostActive())).toBe(false);
    const shown = page.waitForFunction(() => G3.screens.ghostActive());
    await page.evaluate(() => window.toy.paint!());
    await shown;
    await phase(page, 'play');
    await page.evaluate(() => {
      G3.shell.home();
      const { ghost } = G3.meta;
      G3.meta.ghost = () => ({ best: 25, clip: [{}, {}] }) as never;
      void G3.shell.showRecord('toy');
      G3.meta.ghost = ghost;
    });
    await page.waitForSelector('#g3-loader .is-loading');
    await page.waitForTimeout(300);
    expect(await page.evaluate(() => !!G3.run!.replaying)).toBe(false);
    await page.evaluate(() => window.toy.paint!());
    await page.waitForFunction(() => G3.run!.replaying);
  });

  test('the icon of a gold round leaves its sign in sight', async () => {
    await fresh({}, { gold: true });
    const [sign, icon] = await page.evaluate(async () => {
      G3.screens.intro = window.intro;
      void G3.shell.launch('toy');
      const { fx } = G3.shell.nodes();
      await new Promise((shown) => new MutationObserver(shown).observe(fx, { childList: true }));
      const [sign, icon] = ['.gold-sign', '.intro .intro-icon'].map(
        (name) => document.querySelector<HTMLElement>(name)!,
      );
      return [sign!.offsetTop + sign!.offsetWidth, icon!.offsetTop];
    });
    expect(icon).toBeGreaterThanOrEqual(sign!);
  });

  test('a second finger presses the pause button, and the first one is ended', async () => {
    await fresh({});
    await play(page);
    await phase(page, 'play');
    const { x, y } = (await page.locator('#g3-hud button').boundingBox())!;
    const first = { id: 1, x: 180, y: 600 };
    const second = { id: 2, x: x + 20, y: y + 20 };
    const glass = await page.context().newCDPSession(page);
    const began = Date.now() / 1000;
    // With times of its own: on a busy machine a tap would last as long as a thumb rests.
    const touch = (sec: number, type: 'touchStart' | 'touchEnd', ...touchPoints: (typeof first)[]) =>
      glass.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp: began + sec });
    await touch(0, 'touchStart', first);
    await touch(0.1, 'touchStart', first, second);
    await page.waitForFunction(() => G3.input.pointers().size === 1);
    await touch(0.2, 'touchEnd', second);
    await page.waitForSelector('.pause');
    expect(await page.evaluate(() => G3.input.pointers().size)).toBe(0);
    await touch(0.3, 'touchEnd');
  });

  test('a word over the scene takes the place of one on the same spot only, fits the stage and goes in time', async () => {
    await fresh({});
    await play(page);
    await phase(page, 'play');
    const words = await page.evaluate(() => {
      const { banner, W } = G3.run!.ctx;
      banner('Финал', { y: 0.6 });
      banner('18 м', { y: 0.3 });
      banner('Фирменный приём!', { y: 0.6 });
      return [...document.querySelectorAll<HTMLElement>('.banner span')].map((w) => [w.textContent, w.offsetWidth < W]);
    });
    expect(words).toEqual([
      ['18 м', true],
      ['Фирменный приём!', true],
    ]);
    await page.waitForSelector('.banner', { state: 'detached' });
  });

  test('a tap completes the poster; the tap that ends its replay presses none of its buttons', async () => {
    await fresh({ sec: 0.2, result: { feats: ['ding'] } });
    await play(page);
    await phase(page, 'poster');
    const shown = await page.evaluate(() => {
      document.querySelector('.poster-room')!.dispatchEvent(new Event('pointerdown'));
      G3.run!.clip = [0, 600].map((t) => ({ t, s: {} }));
      return document.querySelectorAll('.award-poster .waits').length;
    });
    expect(shown).toBe(0);
    await page.waitForFunction(() => document.querySelector('.poster-score')!.textContent === '25');

    const { x, y } = (await page.locator('.award-poster .go').boundingBox())!;
    await page.evaluate(() => {
      const poster = document.querySelector<HTMLElement>('.award-poster')!;
      poster.style.pointerEvents = 'none';
      G3.shell.playReplay(() => poster.style.removeProperty('pointer-events'));
      return new Promise((resolve) => setTimeout(resolve, 250));
    });
    await page.touchscreen.tap(x + 30, y + 30);
    await page.waitForFunction(() => !G3.run?.replaying);
    expect(await page.evaluate(() => [G3.run?.phase, G3.meta.today().rounds])).toEqual(['poster', 1]);
  });

  test('the ghost’s fingers wait through a pause', async () => {
    await fresh({});
    await play(page);
    await phase(page, 'play');
    const passed = await page.evaluate(async () => {
      const run = G3.run!;
      void G3.shell.pause();
      const now = run.pauseAt - run.t0;
      run.round.ghost = { best: 1, score: [], snaps: [], input: [[now + 10, 0, 1, 5, 5]] };
      run.ctx.ghost.touches = true;
      await new Promise((resolve) => setTimeout(resolve, 600));
      await new Promise(requestAnimationFrame);
      return run.gTouch;
    });
    expect(passed).toBe(0);
  });

  test('six taps along with the clicks set this phone’s latency', async () => {
    await fresh({});
    const latency = await page.evaluate(async () => {
      const { audio } = G3;
      const own = { now: audio.now, perfToHeard: audio.perfToHeard };
      audio.now = () => 10;
      const chosen = G3.screens.calibrate(G3.shell.nodes().hubOver);
      // The first click sounds at 10.6; taps on the first two don't count.
      for (const [click, late] of [200, 200, 40, 60, 50, 45, 55, 70].entries()) {
        audio.perfToHeard = () => 10.6 + click * 0.6 + late / 1000;
        document.querySelector('.calibrate')!.dispatchEvent(new Event('pointerdown'));
      }
      Object.assign(audio, own);
      const said = document.querySelector('.beat-result')!.textContent;
      document.querySelector<HTMLElement>('.calibrate .go')!.click();
      return [said, await chosen];
    });
    expect(latency).toEqual(['+55 мс', 55]);
  });

  test('a record is kept before the poster comes, raced by its seed, and shown again without a round', async () => {
    await fresh({ result: { delay: 60_000 } }, { ghost: true });
    await play(page);
    await phase(page, 'play');
    await markAndEnd();
    await phase(page, 'end');
    const seed = await page.evaluate(() => {
      const { seed } = G3.run!.round;
      window.toy.sec = undefined;
      G3.shell.next();
      return seed;
    });
    await phase(page, 'play');
    expect(await page.evaluate(() => [G3.run!.round.seed, G3.run!.round.ghost?.best])).toEqual([seed, 25]);
    const rounds = await page.evaluate(() => {
      G3.shell.home();
      return G3.meta.today().rounds;
    });
    const shown = await page.evaluate(async () => {
      const isShown = await G3.shell.showRecord('toy');
      return [isShown, G3.run!.round.seed, G3.run!.round.ghost];
    });
    expect(shown).toEqual([true, seed, null]);
    await phase(page, undefined);
    expect(await page.evaluate(() => G3.meta.today().rounds)).toBe(rounds);
  });
});

describe('a failing game', () => {
  const failing = (member: string) =>
    fresh({ fails: member, sec: member === 'idle' ? 0.1 : undefined }, { bot: member === 'bot' });

  test.each(['create', 'start', 'update', 'idle', 'render', 'bot', 'pause', 'resume'])(
    'in %s shows the error screen, and its button leads home',
    async (member) => {
      await failing(member);
      await play(page);
      if (member === 'pause' || member === 'resume') {
        await phase(page, 'play');
        await page.evaluate(() => void G3.shell.pause());
        if (member === 'resume') await page.click('[aria-label="Продолжить"]');
      }
      await phase(page, 'error');
      expect(await page.evaluate(() => G3.errors)).toEqual([`broken @ toy.${member}`]);
      await page.click('.error .go');
      expect(await page.evaluate(() => [G3.run, G3.loop.running])).toEqual([null, false]);
    },
  );

  test('while its files load does not leave the child before the loader', async () => {
    await fresh({});
    await page.evaluate(() => {
      const { enter } = G3.gfx;
      G3.gfx.enter = () => {
        G3.gfx.enter = enter;
        throw new Error('broken');
      };
    });
    await play(page);
    await page.click('.error .go');
    expect(await page.locator('#g3-hub').isVisible()).toBe(true);
  });

  test('in clipData or drawReplay is reported, and the poster stays', async () => {
    await fresh({ fails: 'clipData' });
    await play(page);
    await phase(page, 'play');
    await markAndEnd();
    await phase(page, 'poster');
    expect(await page.evaluate(() => G3.meta.ghost('toy', 'base'))).toMatchObject({ best: 25 });
    await page.evaluate(() => {
      document.querySelector('.error')!.remove();
      window.toy.fails = 'drawReplay';
    });
    await page.click('text=Повтор');
    await page.waitForFunction(() => G3.errors.length === 2);
    expect(await page.evaluate(() => [G3.run!.phase, G3.run!.replaying, G3.errors])).toEqual([
      'poster',
      null,
      ['broken @ toy.clipData', 'broken @ toy.drawReplay'],
    ]);
  });

  test('in resize, dpr or destroy is reported, and the round goes on', async () => {
    await failing('resize');
    await play(page);
    await phase(page, 'play');
    await page.setViewportSize({ width: 400, height: 700 });
    await page.waitForFunction(() => G3.errors.length === 1);
    await page.evaluate(() => {
      window.toy.fails = 'dpr';
      G3.quality.set('high');
      window.toy.fails = 'destroy';
    });
    expect(await page.evaluate(() => [G3.run!.phase, G3.run!.ctx.W, G3.errors])).toEqual([
      'play',
      400,
      ['broken @ resize', 'broken @ dpr'],
    ]);
    await page.evaluate(() => G3.shell.home());
    expect(await page.evaluate(() => [G3.run, G3.errors.length])).toEqual([null, 3]);
    // As it was: a second run of this test would find the page resized already.
    await page.setViewportSize({ width: 360, height: 780 });
  });
});

describe('a round inside the app', () => {
  /** A page in the app's place: it notes every message and answers as `answers` says. */
  async function openHost(grants: boolean, answersApply = true): Promise<{ page: Page; games: Frame }> {
    const page = await browser.blank({ viewport: { width: 360, height: 780 } });
    await page.route('**/host.html', (route) =>
      route.fulfill({
        contentType: 'text/html',
        body: `<iframe src="/games/index.html?host=1&mute=1&world=football" style="width:360px;height:700px"></iframe><script>
          const view = { budget: { normal: 1, gold: 0, total: 1, dayLeft: 8 }, games: {}, open: ['toy'], catalog: [],
            today: { points: 0, pointsCap: 10, coins: 19, coinsCap: 20, rounds: 0, roundsCap: 8 }, comfort: { speed: 0.85 } };
          window.got = [];
          addEventListener('message', ({ data, source }) => {
            got.push(data);
            const reply = (fields) => source.postMessage({ req: data.req, view, ...fields }, '*');
            if (data.type === 'g3:hello') reply({ type: 'g3:state' });
            if (data.type === 'g3:spend') reply({ type: 'g3:spent', ok: ${grants}, gold: false, index: 1, mode: data.mode, arena: data.arena });
            if (data.type === 'g3:apply' && ${answersApply}) reply({ type: 'g3:award', award: null });
          });
        </script>`,
      }),
    );
    await page.goto(`${site.url}/host.html`);
    const games = page.frames()[1]!;
    await games.waitForFunction(() => G3.meta?.isOpen('toy'));
    await games.evaluate(() => {
      G3.screens.intro = () => Promise.resolve();
    });
    return { page, games };
  }
  const types = (page: Page) =>
    page.evaluate(() => (window as unknown as { got: { type: string }[] }).got.map(({ type }) => type));

  test('speaks to the app in order, and shows a poster even without an award', async () => {
    const { page, games } = await openHost(true);
    await games.evaluate(prepare, {});
    await play(games);
    await phase(games, 'play');
    await games.evaluate(async () => {
      const photo = document.createElement('canvas');
      photo.width = 1080;
      photo.height = 1920;
      await G3.run!.ctx.photo(photo, { kind: 'cover' });
      window.toy.sec = 0.2;
    });
    await phase(games, 'poster');
    expect(await types(page)).toEqual([
      'g3:hello',
      'g3:spend',
      'g3:deeper',
      'g3:ready',
      'g3:begun',
      'g3:photo',
      'g3:apply',
      'g3:result',
      'g3:fps',
    ]);
    expect(await games.evaluate(() => [G3.run!.round.comfort.speed, G3.run!.award!.xpGained])).toEqual([0.85, 0]);
    expect(await page.evaluate(() => (window as unknown as { got: object[] }).got[5])).toMatchObject({
      kind: 'cover',
      w: 108,
      h: 192,
      score: 25,
    });
    await page.context().close();
  });

  test('a refused round sends the child home; a silent app is waited for four seconds', async () => {
    const refused = await openHost(false);
    await refused.games.evaluate(prepare, {});
    await play(refused.games);
    await refused.games.click('.dim .go');
    expect(await refused.games.evaluate(() => [G3.run, window.toy.calls])).toEqual([null, []]);
    await refused.page.context().close();

    const silent = await openHost(true, false);
    await silent.games.evaluate(prepare, { sec: 0.2 });
    await play(silent.games);
    await phase(silent.games, 'poster');
    const waited = await silent.games.evaluate(() => performance.now() - G3.run!.t0 - G3.run!.playMs);
    expect(waited).toBeGreaterThan(3900);
    await silent.page.context().close();
  });
});
