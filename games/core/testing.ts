// What the tests and pictures of every game need of a round in a page that was opened with `OWN_CLOCK`.
// A round without a page, for the rules and for balancing, is in ./headless.
import type { Frame, Page } from 'playwright-core';
import { freeze } from '../../tools/clock';
import type { Meta, Spent } from './shell/types';

/** What the app would tell about the child. */
export type Dress = { [K in 'club' | 'venue' | 'dream' | 'theme' | 'captain' | 'look']?: ReturnType<Meta[K]> };

export const STORY_THEMES = ['winter', 'sea', 'night', 'space', 'city', 'forest', 'summer', 'home', 'circus'];

const captain = { id: 'kip', name: 'Кип Ловкий', short: 'Кип', num: 7, role: '', photo: null };
/** A child who wears much, in a story's weather: the round at its heaviest. */
export const DRESS: Record<string, Dress> = {
  football: {
    theme: 'winter',
    captain: { ...captain, cel: 'f-cel-own' },
    look: { items: ['f-boots', 'f-laces', 'f-band', 'f-neon-socks', 'f-ball', 'f-kometa-trail'], cel: 'f-cel-flag' },
  },
  rivodezod: {
    theme: 'winter',
    captain: { ...captain, cel: null },
    look: { items: ['s-costume', 's-shoes', 's-cape', 's-mic', 's-pend-star', 's-kometa-trail'], cel: 's-cel-spin' },
  },
};

/** Waits for something in a page whose frames may stand still. */
export const until = (page: Page, holds: () => unknown) =>
  page.waitForFunction(holds, null, { polling: 50, timeout: 120_000 });

/**
 * Runs in the page, once: every intro shows the same frames and lasts until the game has nothing more on its way,
 * no file, no decoding and no next slice of work. So a round begins alike on a fast machine and on a busy one.
 */
function patientIntros(): void {
  if ('patient' in G3.screens.intro) return;
  const { setTimeout: later, clearTimeout: cancel, createImageBitmap: decode } = window;
  const { script, image, buffer } = G3.load;
  const { intro } = G3.screens;
  const { paintApart } = G3.gfx;
  const pending = new Set<unknown>();
  let isShown = false;
  const watched =
    <A extends unknown[], T>(work: (...args: A) => Promise<T>) =>
    (...args: A) => {
      const result = work(...args);
      pending.add(result);
      const done = () => pending.delete(result);
      result.then(done, done);
      return result;
    };
  Object.assign(G3.load, { script: watched(script), image: watched(image), buffer: watched(buffer) });
  G3.gfx.paintApart = watched(paintApart);
  Object.assign(window, {
    createImageBitmap: watched(decode),
    setTimeout(act: () => void, ms = 0) {
      const id = later(
        () => {
          pending.delete(id);
          act();
        },
        // While the intro is shown, waits are cut to 0.1 s. Those of a second or more limit how long pictures may take.
        isShown && ms < 1000 ? Math.min(ms, 100) : ms,
      );
      // A longer timer is a wait of the game, not work that it has put off for a moment.
      if (ms <= 100) pending.add(id);
      return id;
    },
    clearTimeout(id: number) {
      pending.delete(id);
      cancel(id);
    },
  });
  const settled = async () => {
    do await new Promise((go) => later(go, 20));
    while (pending.size);
  };
  const patient: typeof intro = async (run) => {
    isShown = true;
    const shown = intro(run);
    window.tick(2);
    await settled();
    window.tick(8, 50);
    await Promise.all([shown, settled()]);
    isShown = false;
  };
  G3.screens.intro = Object.assign(patient, { patient: true });
}

/**
 * Starts any round of a game, even one that isn't open, or when no rounds are left. Then the intro is over, the sheets
 * are ready, and the page's time stands still. `meanwhile` happens while the intro is shown: 3-2-1 waits for it.
 */
export async function launchRound(
  page: Page,
  id: string,
  round: Partial<Spent>,
  dress: Dress = {},
  meanwhile?: () => Promise<unknown>,
): Promise<void> {
  const spent: Spent = { gold: false, index: 0, mode: 'base', arena: 'club', ...round };
  await until(page, () => G3.meta?.lesson?.());
  await freeze(page);
  await page.evaluate(patientIntros);
  await page.evaluate(
    ({ id, spent, dress, waits }) => {
      for (const [name, value] of Object.entries(dress)) Object.assign(G3.meta, { [name]: () => value });
      G3.meta.isOpen = () => true;
      G3.meta.spend = async () => spent;
      G3.lastResult = null;
      if (G3.run) G3.shell.home();
      const { intro } = G3.screens;
      if (waits) {
        G3.screens.intro = (run) => {
          G3.screens.intro = intro;
          run.paused = true;
          return intro(run);
        };
      }
      void G3.shell.launch(id);
    },
    { id, spent, dress, waits: !!meanwhile },
  );
  if (meanwhile) {
    await until(page, () => document.querySelector('.intro') || G3.errors.length);
    await meanwhile();
    await page.evaluate(() => {
      if (G3.run) G3.run.paused = false;
    });
  }
  await until(page, () => (G3.run ? G3.run.phase !== 'intro' : G3.errors.length));
  const failed = await page.evaluate(() => (!G3.run || G3.run.phase === 'error') && G3.errors.join('; '));
  if (failed) throw new Error(failed);
}

/**
 * Real fingers on the glass. When the promise settles, the touch has reached `games`: the games' page, or their frame
 * in the app. The browser hands moves over only with its next frame, which comes late on a busy machine.
 */
export async function touchscreen(page: Page, games: Page | Frame = page) {
  const glass = await page.context().newCDPSession(page);
  return async (
    type: 'touchStart' | 'touchMove' | 'touchEnd',
    ...touchPoints: { x: number; y: number; id?: number }[]
  ): Promise<void> => {
    await glass.send('Input.dispatchTouchEvent', { type, touchPoints });
    if (type === 'touchMove') await games.evaluate(() => window.drawn());
  };
}

/**
 * Tells a moment by the game's last replay snapshot, the play second and the phase. Only its text gets to the page: it
 * can't use anything else of the file it stands in.
 */
export type Moment<Snap> = (snap: Snap, sec: number, phase: string) => boolean;

/** Plays on until the moment is there, for `frames` frames at most. A banner then stands still at full size. */
export async function playUntil<Snap>(page: Page, moment: Moment<Snap>, frames = 60 * 90): Promise<void> {
  await page.evaluate(
    ({ source, frames }) => {
      const isThere = new Function(`return ${source}`)() as Moment<unknown>;
      const run = G3.run!;
      const { inst, ctx } = run;
      const { render } = inst;
      const { record } = ctx.replay;
      let last: unknown;
      ctx.replay.record = (snap) => {
        record(snap);
        last = snap;
      };
      for (let i = 0; i < frames; i++) {
        // Nobody looks on the way: a few frames a second show that all of it can be drawn.
        inst.render = i % 10 ? () => {} : render;
        window.tick();
        if (last && isThere(last, run.playSec, run.phase)) break;
      }
      ctx.replay.record = record;
      inst.render = render;
      window.tick();
      // Words move by the machine's time, not the page's.
      for (const word of document.querySelectorAll('.banner')) {
        for (const motion of word.getAnimations()) {
          motion.pause();
          motion.currentTime = 450;
        }
      }
    },
    { source: String(moment), frames },
  );
}

/** Plays on for so many seconds, or to the round's end, and draws two frames of each second. */
export async function playFor(page: Page | Frame, sec: number): Promise<void> {
  await page.evaluate(async (sec) => {
    const run = G3.run!;
    const { inst } = run;
    const { render } = inst;
    for (let i = 0; i < sec * 60 && run.phase === 'play'; i++) {
      inst.render = i % 30 ? undefined : render;
      window.tick();
      // Lets the game's promises settle between two frames, as in real time.
      await Promise.resolve();
      if (i % 30 === 0) await new Promise((go) => setTimeout(go));
    }
    inst.render = render;
    window.tick();
  }, sec);
}

/** Megabytes of graphics that the page holds now. A round's peak also depends on what was loading at which moment. */
export async function heldMB(page: Page): Promise<number> {
  await page.requestGC();
  return page.evaluate(() => G3.gfx.memoryMB() + G3.gfx.canvasMB());
}
