// The game's rules without a page: whole rounds of the synthetic player in a moment, for tests and for balancing.
import { rng } from '../../../shared/rng';
import type { Bot, Ctx, FinishResult, Round } from '../../core/types';
import { util } from '../../core/util';
import { type Act, newAct } from './act';
import { botStep } from './bot';
import { derive } from './constants';
import { resetRound, update } from './round';
import { fingerDown, fingerUp } from './touch';
import { TRIALS } from './trials';

/** Answers every call and every question with nothing. */
const silent: unknown = new Proxy(() => silent, { get: (_, key) => (key === Symbol.toPrimitive ? () => 0 : silent) });

export interface Setting {
  seed?: number;
  skill?: number;
  mode?: Round['mode'];
  speed?: number;
  look?: Partial<Round['look']>;
}

export interface Played {
  a: Act;
  result: FinishResult | null;
  /** Seconds of play. */
  time: number;
  /** Every word and line of the round, in order. */
  said: string[];
  bot: Bot & { step(): void };
}

/** Holds and taps one after another, like the page's own, but on the game's clock. */
function newBot(played: () => Played): Played['bot'] {
  const queue: { ms: number; press: boolean; down?: boolean }[] = [];
  const add = (ms: number, press: boolean) => {
    queue.push({ ms, press });
    return bot;
  };
  const bot = {
    hold: (_x: number, _y: number, ms = 800) => add(ms, true),
    tap: (_x: number, _y: number, ms = 60) => add(ms, true),
    wait: (ms = 100) => add(ms, false),
    busy: () => queue.length > 0,
    step() {
      const now = queue[0];
      if (!now) return;
      const { a } = played();
      if (now.press && !now.down) {
        now.down = true;
        fingerDown(a, 100);
      }
      now.ms -= 1000 / 60;
      if (now.ms > 0) return;
      queue.shift();
      if (now.press) fingerUp(a, 100, false);
    },
  } as unknown as Played['bot'];
  return bot;
}

export function newRound(o: Setting = {}): Played {
  const { seed = 1, mode = 'base' } = o;
  const trial = /^trial:(\d)$/.exec(mode);
  const played = { result: null, time: 0, said: [] } as unknown as Played;
  let misses = 0;
  const round = {
    mode,
    gold: false,
    arena: 'club',
    look: { fx2: false, celebrate: false, frame: '', items: [], cel: null, ...o.look },
    captain: null,
    trial: trial ? TRIALS[Number(trial[1]) - 1] : null,
    comfort: { speed: o.speed ?? 1, assist: true },
    seed,
  } as unknown as Round;
  const ctx = {
    W: 360,
    H: 780,
    util: { ...util, rng },
    params: { skill: String(o.skill ?? 0.7) },
    settings: {},
    // Effects take no time here: neither stillness nor slow motion.
    juice: new Proxy({}, { get: (_, key) => (key === 'reduced' ? false : () => {}) }),
    audio: silent,
    hud: silent,
    seq: silent,
    gfx: { atlas: () => null, loadAtlas: () => Promise.reject(new Error('no pictures')) },
    banner: (text: string) => played.said.push(text),
    voice: (id: string) => {
      played.said.push(id);
      return Promise.resolve(false);
    },
    replay: silent,
    ghost: silent,
    time: () => played.time,
    almost: () => misses++,
    assist: () => (played.a.score >= 1500 ? 0 : Math.min(0.2, 0.1 * misses)),
    finish: (result: FinishResult) => {
      played.result = result;
    },
  } as unknown as Ctx;
  derive();
  const a = newAct(ctx, round);
  a.now = () => played.time * 1000 + 1;
  a.live = true;
  played.a = a;
  resetRound(a);
  played.bot = newBot(() => played);
  return played;
}

export function step(played: Played, steps = 1): void {
  for (let i = 0; i < steps; i++) {
    played.time += 1 / 60;
    update(played.a, 1 / 60);
  }
}

/** The synthetic player's whole round. */
export function playRound(o: Setting = {}): Played {
  const played = newRound(o);
  while (!played.result) {
    played.bot.step();
    step(played);
    botStep(played.a, played.bot);
  }
  return played;
}
