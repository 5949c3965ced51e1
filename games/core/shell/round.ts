// The life of a round: launch, intro, play and pause, and the way back to the hub.

import { sleep } from '../../../shared/time';
import { assign } from '../../../shared/values';
import { MANIFEST } from '../../manifest';
import { G3, Game } from '../g3';
import { reopen } from '../reopen';
import { gameIcon } from '../titles';
import type { RegisteredGame, Round } from '../types';
import { box, pic } from '../ui';
import { loadAssets, painted } from './assets';
import { legends, makeRound, thresholds } from './context';
import { beginPlay, drive, fail, holdPlay, releasePlay } from './drive';
import { playReplay } from './replay';
import { newRun } from './run';
import { attachStage, comfort, nodes, resize, setWorld } from './stage';
import type { LaunchOptions, Phase, Run, Shell } from './types';

/** The launch under way; going home forgets it, and its late answers then change nothing. */
let launching: symbol | null = null;
/** When the loader's icon began to pop up. */
let poppedAt = 0;
/** A round was granted and its play has not begun: whoever leaves now gets it back. */
let isUnbegun = false;
/** The child asked for a way back while the game's files were loading. */
let pauseFirst = false;
/** What was painted beforehand is lost, in every game and in the hub: only a new page paints it all again. */
let isWiped = false;

// ── The game on the stage ───────────────────────────────────────────────────

function toStage(def: RegisteredGame): void {
  setWorld(def.world && G3.worlds[def.world] ? def.world : (G3.hub?.world ?? 'football'));
  nodes.hub.hidden = true;
  nodes.hubOver.textContent = '';
  nodes.stage.hidden = false;
  nodes.loader.textContent = '';
  nodes.loader.append(box('intro-icon is-loading', pic(gameIcon(def.id, def, shell.entry(def.id)))));
  nodes.loader.hidden = false;
  poppedAt = performance.now();
  resize();
}

/** Brings the game's files in and puts its run on the stage; null when the child has gone home meanwhile. */
async function enter(own: symbol, def: RegisteredGame, round: Round, phase: Phase): Promise<Run | null> {
  G3.gfx.enter(def.id, def.assets);
  // The first drawing gives the surface its memory, which takes long: so it is done now, while files load, and in a
  // task of its own.
  await Promise.all([loadAssets(def), sleep().then(() => launching === own && G3.gfx.begin())]);
  await sleep();
  if (launching !== own) return null;
  launching = null;
  G3.run = newRun(def, round, phase);
  return G3.run;
}

/** Builds the game's instance; false when it failed. */
function createInstance(run: Run): boolean {
  try {
    run.inst = run.def.create(run.ctx, run.round) ?? {};
    return true;
  } catch (error) {
    fail(run, error, 'create');
    return false;
  }
}

async function play(run: Run): Promise<void> {
  const { def, round } = run;
  const { input, hud, audio } = G3;
  /** The child is still here, and the round hasn't failed or been given back meanwhile. */
  const goesOn = () => G3.run === run && run.phase === 'intro';
  if (isWiped) {
    postpone(run);
    return;
  }
  if (!createInstance(run)) return;
  if (pauseFirst) pause();
  await sleep();
  if (!goesOn()) return;
  hud.build(def, round);
  hud.hide();
  if (!def.noAmbience && G3.world?.ambience) run.loops.push(audio.loop(G3.world.ambience, 1));
  input.enabled = false;
  drive();
  G3.bridge.post('g3:ready', { game: def.id, world: def.world });
  await sleep();
  if (!goesOn()) return;

  // Not before: a slow phone would show a dark screen between the two icons.
  nodes.loader.hidden = true;
  // The intro's icon goes on where the loader's was: a second pop would look like a new start.
  nodes.over.style.setProperty('--popped', `${Math.round(poppedAt - performance.now())}ms`);
  await G3.screens.intro(run);
  if (!goesOn()) return;
  isUnbegun = false;
  G3.bridge.post('g3:begun');
  beginPlay(run);
}

async function giveBack(): Promise<void> {
  isUnbegun = false;
  await G3.meta.giveBack();
  // The hub may be open already, still without this round: draw it anew.
  if (!nodes.hub.hidden) G3.hub?.show();
}

/** The game's pictures don't come, or are lost: the round is given back, and can be played another time. */
async function postpone(run: Run): Promise<void> {
  run.phase = 'error';
  void giveBack();
  G3.screens.clearOverlay();
  nodes.loader.hidden = true;
  await G3.screens.later();
  if (G3.run === run) home();
}

function wiped(): void {
  const { run } = G3;
  if (isWiped) return;
  isWiped = true;
  if (run && isUnderWay(run)) {
    G3.loop.stop();
    G3.input.enabled = false;
    G3.seq.stop(150);
    postpone(run);
  } else if (!run && !launching) reopen();
}

// ── Launch ──────────────────────────────────────────────────────────────────

async function launch(id: string, o: LaunchOptions = {}): Promise<void> {
  if (launching || G3.run) return;
  const own = (launching = Symbol(id));
  const { meta, params, screens } = G3;
  try {
    const def = await shell.ensureGame(id);
    if (launching !== own) return;
    if (!def) {
      G3.reportError(`игра не найдена: ${id}`);
      return;
    }
    const ask = { mode: o.mode ?? params.mode ?? 'base', arena: o.arena ?? params.arena ?? 'club' };
    const spent = meta.isOpen(id) ? await meta.spend(params.gold || !!o.gold, id, ask) : null;
    if (launching !== own) {
      if (spent) void giveBack();
      return;
    }
    if (!spent) {
      launching = null;
      await screens.noBudget(nodes.stage.hidden ? nodes.hubOver : nodes.over);
      home();
      return;
    }
    isUnbegun = true;
    pauseFirst = false;
    G3.bridge.post('g3:deeper');
    toStage(def);
    const run = await enter(own, def, makeRound(def, spent), 'intro');
    if (run) await play(run);
  } catch (error) {
    G3.reportError(error, 'launch');
  } finally {
    if (launching === own) launching = null;
  }
}

/** Shows the stored record's best moment in the real game, without spending a round. */
async function showRecord(id: string): Promise<boolean> {
  const record = G3.meta.ghost(id, 'base');
  if (launching || G3.run || !record?.clip?.length) return false;
  const own = (launching = Symbol(id));
  try {
    const def = await shell.ensureGame(id);
    if (launching !== own || !def) return false;
    toStage(def);
    const round = makeRound(def, {
      gold: !!record.gold,
      arena: record.arena ?? 'club',
      mode: 'base',
      index: 0,
    });
    // Set before `enter` makes the game's context: the game must be built from the record's own seed.
    assign(round, { seed: record.seed ?? round.seed, ghost: null, replay: { data: record.data ?? null } });
    const run = await enter(own, def, round, 'replay');
    if (!run) return false;
    run.clip = record.clip;
    if (!createInstance(run) || !run.inst.drawReplay) {
      home();
      return false;
    }
    const playable = await painted(run.inst);
    if (G3.run !== run) return false;
    if (!playable) {
      home();
      return false;
    }
    nodes.loader.hidden = true;
    G3.hud.build(def, round);
    G3.hud.hide();
    G3.input.enabled = false;
    drive();
    playReplay(home, record.best);
    return true;
  } catch (error) {
    G3.reportError(error, 'showRecord');
    return false;
  } finally {
    if (launching === own) launching = null;
  }
}

// ── Pause and the ways out ──────────────────────────────────────────────────

const isUnderWay = ({ phase }: Run): boolean => phase === 'intro' || phase === 'play';

/** A pause before play stops the intro, whose 3-2-1 then begins anew. */
async function pause(): Promise<void> {
  const run = G3.run;
  if (!run || run.paused || !isUnderWay(run)) return;
  if (run.phase === 'play') holdPlay(run);
  else run.paused = true;
  if (run.phase === 'error') return;
  const choice = await G3.screens.pause({ calibrate: run.def.rhythm, burns: run.phase === 'play' });
  if (G3.run !== run) return;
  if (choice === 'resume') resume();
  else home();
}

function resume(): void {
  const run = G3.run;
  if (!run?.paused) return;
  if (run.phase === 'play') releasePlay(run);
  else run.paused = false;
  G3.bridge.post('g3:deeper');
}

/** Two steps back within this time count as one: a child in a hurry presses twice. */
const TWICE_MS = 400;
let lastBack = Number.NEGATIVE_INFINITY;

/** The phone's own way back leaves one screen at a time, and costs no round without the pause screen's warning. */
function back(): void {
  const { run } = G3;
  const twice = performance.now() - lastBack < TWICE_MS;
  lastBack = performance.now();
  // A round that has just ended shows its award first.
  if (twice || run?.phase === 'end') return;
  if (run && isUnderWay(run) && !run.paused) pause();
  else if (launching) pauseFirst = true;
  else {
    const ways = [...nodes.app.querySelectorAll<HTMLElement>('[data-back]')].filter((way) => way.offsetWidth);
    if (ways.length) ways[ways.length - 1]!.click();
    else home();
  }
}

function teardown(): void {
  const { run, input, juice, gfx } = G3;
  launching = null;
  if (isUnbegun) void giveBack();
  G3.loop.stop();
  if (run) {
    run.replaying = null;
    // Left in the middle, a round needs no more words. Those of its poster may go on.
    if (isUnderWay(run)) G3.voice.stop();
    try {
      run.inst.destroy?.();
    } catch (error) {
      G3.reportError(error, 'destroy');
    }
    for (const loop of run.loops) {
      try {
        loop.stop(300);
      } catch {
        // a loop that has ended by itself
      }
    }
  }
  G3.bot.clear();
  input.reset();
  input.enabled = true;
  juice.reset();
  G3.seq.reset();
  G3.audio.release();
  gfx.bg.clear();
  G3.screens.clearOverlay();
  nodes.fx.textContent = '';
  G3.hud.hide();
  gfx.begin();
  G3.run = null;
}

function next(): void {
  const run = G3.run;
  if (!run) return;
  const { def, round } = run;
  const arena = round.arena === 'gold' ? (G3.hub?.arenaOf(def.id) ?? 'club') : round.arena;
  if (isWiped) {
    home();
    return;
  }
  teardown();
  launch(def.id, { mode: round.mode, arena });
}

function home(): void {
  const world = G3.run?.def.world;
  teardown();
  if (G3.params.game) G3.bridge.post('g3:exit');
  if (isWiped) {
    reopen();
    return;
  }
  nodes.stage.hidden = true;
  nodes.loader.hidden = true;
  nodes.hub.hidden = false;
  G3.gfx.rest();
  G3.hub?.show(world && world !== 'any' ? world : undefined);
}

// ── What others may ask of it ───────────────────────────────────────────────

export const shell: Shell = {
  init() {
    attachStage();
    G3.loop.onHide = () => {
      // An intro waits by itself until it is seen again.
      if (!G3.params.bot && G3.run?.phase === 'play') pause();
    };
    G3.meta.onBack = back;
    if (G3.params.debug) G3.load.script('core/proto/debug.js').catch(() => {});
  },

  inGame: () => G3.run !== null,
  nodes: () => nodes,
  thresholds,
  legends,
  keyRec(run) {
    const { round, key } = run ?? {};
    return (round?.mode === 'base' && key && round.recByKey?.[key]) || null;
  },

  setWorld,
  resize,

  entry: (id) => MANIFEST.games.find((game) => game.id === id) ?? null,

  async ensureGame(id) {
    const entry = shell.entry(id);
    if (!Game.get(id) && entry) {
      try {
        await G3.load.script(`${entry.file}.js`);
      } catch {
        return null;
      }
    }
    return Game.get(id);
  },

  launch,
  showRecord,
  playReplay,
  postpone,
  wiped,
  pause,
  resume,
  next,
  home,
  comfort,
};
