// A game's real definition played without a page, a whole round in a moment: for tests and for balancing.
// The frame loop, the context, touches, the synthetic player, effects, the song clock and the rhythm judge are the
// page's own. Nothing is drawn, heard or loaded: surfaces stay blank and every picture is missing.
//
//   const played = headless(definition, { seed: 3, skill: 0.7, bot: true }).play();   // played.result, played.medal
//
//   const played = headless(definition);                     // the test moves the finger
//   played.finger.down(180, 600);
//   played.until(() => played.state.zone.now).finger.up();
//   played.gesture([[180, 500], [180, 640]], 250);
//
//   headless(definition).play(({ state, bot }) => {          // a simulated child: called before every frame
//     if (!bot.busy() && sees(state)) bot.wait(350).tap(180, 600);
//   });
//
// Import this file, and the game's data scripts if it has any, before the game's `index.ts`. The engine exists once, so
// a new round ends the one before it. From the first round on `performance.now()` is the round's clock: measure with
// `Date.now()`.
import type { Captain } from '../../shared/bridge';
import { frameAt, levelOf, OPEN } from '../../shared/levels';
import { assign } from '../../shared/values';
import { football } from '../world/football';
import { rivodezod } from '../world/rivodezod';
import { audio } from './audio/engine';
import { rhythm } from './audio/rhythm';
import { seq } from './audio/seq';
import { blank, blankPage } from './blank-page';
import { blankGame, blankSettings } from './device';
import { G3, Game } from './g3';
import { gfx } from './gfx/gfx';
import { bot } from './input/bot';
import { input } from './input/input';
import { juice } from './juice';
import { load } from './load';
import { loop, runFrame } from './loop';
import { readParams } from './params';
import { quality } from './quality';
import { makeRound } from './shell/context';
import { beginPlay, endPlay, frame, holdPlay, releasePlay, step } from './shell/drive';
import { judge } from './shell/finish';
import { newRun } from './shell/run';
import type { Hud, Meta, Run, Screens, Shell } from './shell/types';
import type { Bot, Ctx, FinishResult, GameDef, Instance, Round, Settings, Tier } from './types';

export interface Setting extends Partial<Pick<Round, 'seed' | 'mode' | 'gold' | 'arena'>> {
  /** The game's synthetic player plays, with this skill from 0 to 1. */
  bot?: boolean;
  skill?: number;
  /** Comfort speed. */
  speed?: number;
  /** His move comes from the game's definition. */
  captain?: Captain | null;
  look?: Partial<Round['look']>;
  /** Anything else of the round: level, theme, club, first, ghost … */
  round?: Partial<Round>;
  settings?: Partial<Settings>;
  quality?: Tier;
  size?: { w: number; h: number };
  /** The game's own keys in the page's address. */
  params?: Record<string, string>;
}

interface Headless<State = unknown, Snap extends object = object, Ghost extends object = object> {
  /** What the game's instance shows as its `state`. */
  state: State;
  inst: Instance<Snap, State>;
  ctx: Ctx<Snap, Ghost>;
  round: Round;
  /** The shell's record: shown score, help, near misses, the clip, the ghost's recording. */
  run: Run;
  /** What the game passed to `finish`, null until then; and the medal that the shell gives for it. */
  result: FinishResult | null;
  medal: number;
  /** Seconds of play; set it to jump ahead. */
  time: number;
  /** Every big word and narrator's line of the round, and every sound's name, in order. */
  said: string[];
  sounds: string[];
  /** Touches at this very moment; `id` tells fingers apart. */
  finger: {
    down(x: number, y: number, id?: number): void;
    move(x: number, y: number, id?: number): void;
    up(id?: number): void;
    cancel(id?: number): void;
  };
  /** Queued taps, holds, strokes and waits, played as the frames go by. */
  bot: Bot;
  /** So many frames of 1/60 s; a hit-stop or slow motion takes its share of them, as in the page. */
  step(frames?: number): this;
  /** Frames until the test holds; throws when it doesn't within so many seconds. */
  until(holds: () => unknown, sec?: number): this;
  /** Frames until the game has finished; `turn` is called before each. */
  play(turn?: (played: this) => void): this;
  /** One finger along the path, evenly in so many ms, until it is lifted. */
  gesture(path: number[][], ms: number): this;
  /** The pause screen for so many ms. */
  pause(ms?: number): this;
  /** The page stands still for so many ms while the song goes on. */
  stall(ms: number): this;
}

/** A hair more than a step, so that rounding never leaves a frame without one. */
const FRAME_MS = 1000 / 60 + 1e-6;
const LONGEST_SEC = 300;

let now = 0;

// A game registers itself when its file is imported.
Object.assign(globalThis, { Game });

/** The engine's modules, with a child who has played this game before and owns nothing. */
function setUpEngine(def: GameDef, o: Setting, heard: Pick<Headless, 'said' | 'sounds'>): void {
  const { seed = 1, skill = 0.7, speed = 1, size = { w: 360, h: 780 } } = o;
  const settings: Settings = { ...blankSettings(), sound: false, vibro: false, speed, ...o.settings };
  const world = def.world === 'rivodezod' ? 'rivodezod' : 'football';
  const query = new URLSearchParams({ seed: `${seed}`, skill: `${skill}`, bot: o.bot ? '1' : '0', ...o.params });
  const none = () => null;
  const missing = (path: string) => Promise.reject(new Error(`нет файла ${path}`));
  const say = async (id: string | null) => heard.said.push(String(id)) > 0;

  now = 1000;
  performance.now = () => now;
  assign(load, { script: missing, image: missing, buffer: missing });
  G3.defineWorld(world, world === 'football' ? football : rivodezod);
  assign(G3, { loop, quality, input, bot, juice, gfx, seq, rhythm });
  assign(G3, {
    params: readParams(String(query)),
    world: G3.worlds[world]!,
    fonts: { display: 'sans-serif', body: 'sans-serif' },
    reportError(error) {
      throw error;
    },
    audio: {
      ...audio,
      play(name) {
        if (!audio.has(name)) throw new Error(`there is no sound ${name}`);
        heard.sounds.push(name);
      },
    },
    voice: blank<typeof G3.voice>({ play: say, playForce: say, has: () => true }),
    shell: blank<Shell>({ entry: none }),
    hud: blank<Hud>({
      value: 0,
      score(points) {
        G3.hud.value = Math.max(0, Math.round(points) || 0);
        G3.run?.onScore(G3.hud.value);
      },
    }),
    screens: blank<Screens>({
      banner: (text) => void heard.said.push(text),
      almost: () => G3.run?.noteAlmost(),
      ghostActive: () => false,
    }),
    meta: blank<Meta>({
      OPEN,
      frame: frameAt,
      settings: () => settings,
      game: () => ({ ...blankGame(), plays: 1, level: levelOf(0) }),
      captain: () => o.captain ?? null,
      look: () => ({ items: [], cel: null }),
      unlocks: () => ({ players: [] }),
      hero: () => 'artist',
      theme: none,
      club: none,
      venue: none,
      dream: none,
      lesson: none,
      ghost: none,
    }),
  });
  quality.init(o.quality ?? 'mid');
  assign(juice, { reduced: settings.reduced, vibroOn: false });
  gfx.setup(document.createElement('canvas'), document.createElement('div'));
  gfx.resize(size.w, size.h);
  input.setSize(size.w, size.h);
}

function endLastRound(): void {
  loop.stop();
  G3.run?.inst.destroy?.();
  G3.run = null;
  input.reset();
  bot.clear();
  juice.reset();
  seq.reset();
}

/** Creates and starts a round of the game; play has just begun. */
export function headless<Snap extends object, Ghost extends object, State>(
  definition: GameDef<Snap, Ghost, State>,
  o: Setting = {},
): Headless<State, Snap, Ghost> {
  const heard = { said: [], sounds: [] };
  const game = definition as GameDef;
  blankPage();
  endLastRound();
  setUpEngine(game, o, heard);
  Game.register(game);
  const def = Game.get(game.id)!;
  const round = makeRound(def, { gold: !!o.gold, index: 0, mode: o.mode ?? 'base', arena: o.arena ?? 'club' });
  assign(round, { look: { ...round.look, ...o.look }, ...o.round });
  const run = (G3.run = newRun(def, round, 'intro'));
  const ctx = run.ctx as Ctx<Snap, Ghost>;
  ctx.finish = (result) => {
    if (run.phase !== 'play') return;
    endPlay(run);
    assign(played, { result, medal: judge(run, result).medal });
  };
  const inst = definition.create(ctx, round) ?? {};
  run.inst = inst as Instance;

  const played: Headless<State, Snap, Ghost> = {
    inst,
    ctx,
    round,
    run,
    bot,
    ...heard,
    state: inst.state as State,
    result: null,
    medal: 0,
    get time() {
      return run.playSec;
    },
    set time(sec) {
      run.playSec = sec;
    },
    finger: {
      down: (x, y, id = 1) => input._down(id, x, y, now),
      move: (x, y, id = 1) => input._move(id, x, y, now),
      up: (id = 1) => input._up(id, null, null, now),
      cancel: (id = 1) => input._up(id, null, null, now, true),
    },
    step(frames = 1) {
      if (G3.run !== run) throw new Error('A newer round has ended this one.');
      for (let i = 0; i < frames; i++) {
        now += FRAME_MS;
        runFrame(now);
        if (!o.bot && run.phase === 'play') bot.update();
      }
      return played;
    },
    until(holds, sec = 20) {
      for (let frames = 0; !holds(); frames++) {
        if (frames >= sec * 60) throw new Error(`Not within ${sec} s: ${holds}`);
        played.step();
      }
      return played;
    },
    play: (turn) =>
      played.until(() => {
        if (!played.result) turn?.(played);
        return played.result;
      }, LONGEST_SEC),
    gesture(path, ms) {
      bot.drag(path, ms);
      return played.until(() => !bot.busy());
    },
    pause(ms = 1000) {
      if (run.phase !== 'play') return played;
      holdPlay(run);
      now += ms;
      releasePlay(run);
      runFrame(now);
      return played;
    },
    stall(ms) {
      now += ms;
      return played;
    },
  };

  loop.start(step, () => {}, frame);
  runFrame(now);
  beginPlay(run);
  return played;
}
