// What the tests and pictures of every game need of a round in a page that was opened with `OWN_CLOCK`.
// A round without a page, for the rules and for balancing, is in ./headless.
import type { Page } from 'playwright-core';
import { freeze, thaw } from '../../tools/clock';
import type { Meta, Spent } from './shell/types';

/** What the app would tell about the child. */
export type Dress = { [K in 'club' | 'venue' | 'dream' | 'theme' | 'captain' | 'look']?: ReturnType<Meta[K]> };

/** Waits for something in a page whose frames may stand still. */
export const until = (page: Page, holds: () => unknown) => page.waitForFunction(holds, null, { polling: 50 });

/** Starts any round of a game, whatever is open and left, and stops the page's time when play begins. */
export async function launchRound(page: Page, id: string, round: Partial<Spent>, dress: Dress = {}): Promise<void> {
  const spent: Spent = { gold: false, index: 0, mode: 'base', arena: 'club', ...round };
  await until(page, () => G3.meta?.lesson?.());
  await thaw(page);
  await page.evaluate(
    ({ id, spent, dress }) => {
      for (const [name, value] of Object.entries(dress)) Object.assign(G3.meta, { [name]: () => value });
      const entry = G3.shell.entry(id);
      if (entry) entry.soon = false;
      G3.meta.isOpen = () => true;
      G3.meta.spend = async () => spent;
      G3.lastResult = null;
      if (G3.run) G3.shell.home();
      void G3.shell.launch(id);
    },
    { id, spent, dress },
  );
  await until(page, () => G3.run?.phase === 'play');
  await freeze(page);
}

/** Tells a moment by the game's last replay snapshot and the play second. It runs in the page: it sees nothing else. */
export type Moment<Snap> = (snap: Snap, sec: number, phase: string) => boolean;

/** Plays on until the moment is there, for so many frames at most, and stops the page with its big word at full size. */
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

/** Plays the round to its end and waits for its result. */
export async function playToEnd(page: Page): Promise<void> {
  await playUntil(page, (_snap, _sec, phase) => phase !== 'play');
  await until(page, () => G3.lastResult);
}

/** Megabytes of graphics that the page holds now. A round's peak also depends on what was loading at which moment. */
export async function heldMB(page: Page): Promise<number> {
  await page.requestGC();
  return page.evaluate(() => G3.gfx.memoryMB() + G3.gfx.canvasMB());
}
