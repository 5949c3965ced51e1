// The game's rules without a page: whole rounds of the synthetic player in a moment, for tests and for balancing.
import { type Headless, headless, type Setting } from '../../core/testing';
import type { Bot } from '../../core/types';
import { rivodezod } from '../../world/rivodezod';
import { type Act, newAct } from './act';
import { botStep } from './bot';
import { derive } from './constants';
import { resetRound, update } from './round';
import { fingerDown, fingerUp } from './touch';
import { TRIALS } from './trials';

export interface Played extends Headless {
  a: Act;
  bot: Bot & { step(): void };
}

/** Holds and taps one after another, like the page's own, but on the game's clock. */
function newBot(a: Act): Played['bot'] {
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
  const base = headless<Act['ctx']>({ world: rivodezod, trials: TRIALS, bronze: 1500 }, o);
  derive();
  const a = newAct(base.ctx, base.round);
  a.now = () => base.time * 1000 + 1;
  a.live = true;
  resetRound(a);
  return Object.assign(base, { a, bot: newBot(a) });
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
