// What the tests and pictures of every game need: a round without a page, for its rules and for balancing,
// and a round in a page that was opened with `OWN_CLOCK`.
import type { Page } from 'playwright-core';
import { rng } from '../../shared/rng';
import { freeze, thaw } from '../../tools/clock';
import type { Meta, Spent, WorldDef } from './shell/types';
import type { Ctx, FinishResult, Round, Trial } from './types';
import { util } from './util';

// ── Without a page ──────────────────────────────────────────────────────────

export interface Setting extends Partial<Pick<Round, 'seed' | 'mode' | 'gold' | 'captain'>> {
  /** Of the synthetic player, 0 to 1. */
  skill?: number;
  /** Comfort speed. */
  speed?: number;
  look?: Partial<Round['look']>;
}

export interface Headless<C = Ctx> {
  ctx: C;
  round: Round;
  /** Null until the game has finished. */
  result: FinishResult | null;
  /** Seconds of play: whoever steps the game moves it on. */
  time: number;
  /** Every big word and narrator's line of the round, in order. */
  said: string[];
}

/** Takes every call and does nothing: effects take no time here, neither stillness nor slow motion. */
const silent = (own: Record<string | symbol, unknown> = {}): unknown =>
  new Proxy(own, { get: (_, key) => own[key] ?? (() => {}) });

/** The round and the context to build a game's state from. Help after near misses ends at the score `bronze`. */
export function headless<C = Ctx>(
  game: { world: Omit<WorldDef, 'id'>; trials: Trial[]; bronze: number },
  o: Setting,
): Headless<C> {
  const { seed = 1, skill = 0.7, mode = 'base' } = o;
  let misses = 0;
  let score = 0;
  const round = {
    mode,
    gold: !!o.gold,
    arena: 'club',
    look: { fx2: false, celebrate: false, frame: '', items: [], cel: null, ...o.look },
    captain: o.captain ?? null,
    trial: game.trials.find((_, i) => mode === `trial:${i + 1}`) ?? null,
    comfort: { speed: o.speed ?? 1, assist: true },
    seed,
  } satisfies Partial<Round> as Round;
  const ctx = {
    W: 360,
    H: 780,
    world: game.world,
    rng: rng(seed),
    util,
    skill,
    params: { skill: String(skill) },
    settings: {},
    look: { ball: () => null, cel: () => null },
    gfx: { atlas: () => null, loadAtlas: () => Promise.reject(new Error('no pictures')) },
    juice: silent({ reduced: false }),
    hud: silent({ score: (now: number) => (score = now) }),
    audio: silent(),
    seq: silent(),
    replay: silent(),
    ghost: silent({ on: false }),
    banner: (text: string) => played.said.push(text),
    async voice(id: string) {
      played.said.push(id);
      return false;
    },
    time: () => played.time,
    almost: () => misses++,
    assist: () => (score >= game.bronze ? 0 : Math.min(0.2, 0.1 * misses)),
    finish: (result: FinishResult) => (played.result = result),
  } satisfies Partial<Record<keyof Ctx, unknown>> as unknown as C;
  const played: Headless<C> = { ctx, round, result: null, time: 0, said: [] };
  return played;
}

// ── In the page ─────────────────────────────────────────────────────────────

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
