// The life of a round: launch, intro, play, finish, award, poster, and the way back to the hub.
import './stage.css';
import type { Award } from '../../../shared/bridge';
import { MANIFEST } from '../../manifest';
import { G3, Game } from '../g3';
import { seen } from '../screens/intro';
import type { Ctx2D, FinishResult, Instance, RegisteredGame, Round } from '../types';
import { gameIcon, gameTitle } from '../ui';
import { loadAssets } from './assets';
import { legends, makeCtx, makeRound, medalOf, thresholds } from './context';
import { postPhotos } from './photo';
import {
  closeClip,
  drawGhostTouches,
  drawReplay,
  ghostRecording,
  playReplay,
  raceGhost,
  recordScore,
  saveGhost,
} from './replay';
import type { LaunchOptions, Phase, Result, Run, Shell, StageNodes } from './types';

const nodes = {} as StageNodes;
const size = { w: 0, h: 0 };
/** The launch under way; going home forgets it, and its late answers then change nothing. */
let launching: symbol | null = null;

const POSTER_DELAY = 700;
/** A missed note and the game's own near miss for it count once. */
const ALMOST_MS = 120;

/** Lets the page draw and listen between two pieces of work. */
const breath = () => new Promise((resolve) => setTimeout(resolve));

// ── The game on the stage ───────────────────────────────────────────────────

type Member = 'start' | 'update' | 'bot' | 'idle' | 'render' | 'pause' | 'resume';

/** Calls a member of the game; one that fails ends the round. Runs every frame, so it makes no garbage. */
function call<M extends Member>(run: Run, member: M, ...args: Parameters<NonNullable<Instance[M]>>): void;
function call(run: Run, member: Member, a?: unknown, b?: unknown): void {
  const operation = run.inst[member] as ((a?: unknown, b?: unknown) => void) | undefined;
  if (!operation) return;
  try {
    operation.call(run.inst, a, b);
  } catch (error) {
    fail(run, error, member);
  }
}

function fail(run: Run, error: unknown, member: string): void {
  if (G3.run === run) {
    run.phase = 'error';
    G3.loop.stop();
    G3.input.enabled = false;
    G3.seq.stop(150);
  }
  G3.reportError(error, `${run.def.id}.${member}`);
}

function step(dt: number): void {
  const run = G3.run;
  if (!run) return;
  if (run.phase === 'play' && !run.paused) {
    run.playSec += dt;
    G3.input.update(dt);
    call(run, 'update', dt);
    if (G3.params.bot && G3.run === run && (run.phase as Phase) === 'play') call(run, 'bot', dt, G3.bot);
  } else call(run, run.phase === 'end' ? 'update' : 'idle', dt);
  G3.juice.update(dt);
}

function frame(dt: number): void {
  G3.juice.frame(dt);
  const run = G3.run;
  if (!run) return;
  if (run.phase === 'play') {
    if (G3.params.bot) G3.bot.update();
    G3.quality.watch();
    if (run.round.ghost) raceGhost(run, dt);
  }
  G3.debugFrame?.(dt);
}

function render(k: number): void {
  const run = G3.run;
  if (!run) return;
  const { gfx, juice, screens } = G3;
  const g: Ctx2D = gfx.g;
  gfx.begin();
  if (run.replaying) {
    drawReplay(run, g);
    return;
  }
  call(run, 'render', g, k);
  if (G3.run !== run) return;
  if (run.phase === 'play' && run.ctx.ghost.touches) drawGhostTouches(run, g);
  if (run.phase === 'poster') screens.drawPosterFx();
  else juice.draw(g);
  if (run.phase === 'intro') screens.drawGhost(g);
}

function toStage(def: RegisteredGame): void {
  shell.setWorld(def.world && G3.worlds[def.world] ? def.world : (G3.hub?.world ?? 'football'));
  nodes.hub.hidden = true;
  nodes.hubOver.textContent = '';
  nodes.stage.hidden = false;
  nodes.loader.hidden = false;
  shell.resize();
  // The surface takes its memory now, while files load, and not in the first frame.
  G3.gfx.begin();
}

function newRun(def: RegisteredGame, round: Round, phase: Phase): Run {
  const entry = shell.entry(def.id);
  const run: Run = {
    def,
    round,
    ctx: makeCtx(def, round, finish),
    inst: {},
    phase,
    icon: gameIcon(def.id, def, entry),
    title: gameTitle(def.id, def, entry),
    score: 0,
    assist: 0,
    assistOff: false,
    almosts: 0,
    lastAlmost: Number.NEGATIVE_INFINITY,
    playSec: 0,
    t0: 0,
    pausedMs: 0,
    paused: false,
    pauseAt: 0,
    loops: [],
    rec: [],
    recLast: -1,
    mark: null,
    clip: null,
    clipW: -1,
    replaying: null,
    grec: ghostRecording(round.mode),
    gT: 0,
    gAhead: false,
    gPassed: false,
    gTouch: 0,
    photos: [],
    input: [],
    result: null,
    award: null,
    playMs: 0,
    coinsCapped: false,

    onScore(score) {
      recordScore(run, score);
      run.score = score;
      if (run.assistOff || score < run.ctx.thresholds.bronze) return;
      run.assistOff = true;
      run.assist = 0;
    },
    noteAlmost() {
      const now = performance.now();
      if (now - run.lastAlmost < ALMOST_MS) return;
      run.lastAlmost = now;
      run.almosts++;
      if (round.comfort.assist && !run.assistOff) run.assist = Math.min(0.2, run.assist + 0.1);
    },
  };
  G3.run = run;
  nodes.loader.hidden = true;
  return run;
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
  const { input, loop, hud, audio } = G3;
  if (!createInstance(run)) return;
  await breath();
  if (G3.run !== run) return;
  hud.build(def, round);
  hud.hide();
  if (!def.noAmbience && G3.world?.ambience) run.loops.push(audio.loop(G3.world.ambience, 1));
  input.enabled = false;
  loop.start(step, render, frame);
  G3.bridge.post('g3:ready', { game: def.id, world: def.world });
  await breath();
  if (G3.run !== run) return;

  await G3.screens.intro(run);
  // Nobody plays a page that isn't seen, and its song would start without sound.
  await seen();
  if (G3.run !== run || run.phase !== 'intro') return;
  run.phase = 'play';
  run.t0 = performance.now();
  loop.resetStats();
  G3.quality.resetWatch();
  input.startLog();
  input.enabled = true;
  hud.show();
  call(run, 'start');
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
    if (launching !== own) return;
    if (!spent) {
      await screens.noBudget(nodes.stage.hidden ? nodes.hubOver : nodes.over);
      if (launching === own) home();
      return;
    }
    toStage(def);
    const round = makeRound(def, spent);
    G3.gfx.enter(id, def.assets);
    await loadAssets(def);
    await breath();
    if (launching !== own) return;
    launching = null;
    await play(newRun(def, round, 'intro'));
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
    // The game is built from the record's own seed, so these stand before its context is made.
    Object.assign(round, { seed: record.seed ?? round.seed, ghost: null, replay: { data: record.data ?? null } });
    G3.gfx.enter(id, def.assets);
    await loadAssets(def);
    if (launching !== own) return false;
    launching = null;

    const run = newRun(def, round, 'replay');
    run.clip = record.clip;
    if (!createInstance(run)) {
      home();
      return false;
    }
    G3.hud.build(def, round);
    G3.hud.hide();
    G3.input.enabled = false;
    if (!run.inst.drawReplay) {
      home();
      return false;
    }
    G3.loop.start(step, render, frame);
    playReplay(home, record.best);
    return true;
  } catch (error) {
    G3.reportError(error, 'showRecord');
    return false;
  } finally {
    if (launching === own) launching = null;
  }
}

// ── Finish ──────────────────────────────────────────────────────────────────

function judge(run: Run, res: FinishResult): Result {
  const { def, round } = run;
  const score = Math.max(0, Math.round(Number(res.score)) || 0);
  const conds = round.trial ? [0, 1, 2].map((i) => !!res.conds?.[i]) : null;
  const given = res.medal == null ? null : Math.min(3, Math.max(0, Math.trunc(res.medal) || 0));
  const feats = (res.feats ?? []).filter((id) => {
    const known = def.feats.some((feat) => feat.id === id);
    if (!known && G3.params.debug) console.warn(`значок не из каталога игры: ${id}`);
    return known;
  });
  const stats: Result['stats'] = res.stats ?? {};
  if (def.recordKey && !stats.key && run.key) {
    stats.key = run.key;
    stats.keyName ||= run.keyName;
  }
  return {
    score,
    medal: conds ? conds.filter(Boolean).length : (given ?? medalOf(score, run.ctx.thresholds)),
    feats,
    stats,
    highlight: run.clip ? true : null,
    conds,
    match: typeof res.match === 'number' ? Math.round(res.match) : null,
  };
}

function askAward(run: Run, res: FinishResult): Promise<Award> {
  const { def, round, result } = run;
  const { stats } = result!;
  const keyed = def.recordKey && stats.key;
  return G3.meta.apply(def.id, result!, {
    gold: round.gold,
    mode: round.mode,
    legend: Math.trunc(res.legend ?? 0) || null,
    match: result!.match,
    rec2: typeof stats.rec2 === 'number' ? stats.rec2 : null,
    rec2Low: !!def.rec2?.lower,
    key: keyed ? String(stats.key) : null,
    keyName: keyed && stats.keyName ? String(stats.keyName) : null,
  });
}

async function finish(run: Run, res: FinishResult): Promise<void> {
  if (run.phase !== 'play') return;
  const { input, bridge, meta, quality } = G3;
  const { def, round } = run;
  run.phase = 'end';
  input.enabled = false;
  G3.bot.clear();
  run.input = input.stopLog();
  run.playMs = Math.round(performance.now() - run.t0 - run.pausedMs);
  closeClip(run);
  const result = (run.result = judge(run, res));
  postPhotos(run);

  const fps = G3.loop.stats();
  const before = { ...meta.today() };
  const training = round.mode === 'train';
  const asked = training ? null : askAward(run, res);
  const { score, medal, feats } = result;
  const { mode, gold } = round;
  bridge.post('g3:result', { game: def.id, world: def.world, score, medal, feats, gold, ms: run.playMs, mode });
  bridge.post('g3:fps', { game: def.id, fps: fps.fps, p5: fps.p5 });

  const delay = new Promise((resolve) => setTimeout(resolve, res.delay ?? POSTER_DELAY));
  const award = await asked;
  if (award) {
    run.award = award;
    const today = meta.today();
    run.coinsCapped = before.coins < before.coinsCap && today.coins >= today.coinsCap;
    saveGhost(run);
  }
  G3.lastResult = {
    game: def.id,
    world: def.world,
    score,
    medal,
    feats,
    stats: result.stats,
    gold,
    mode,
    playMs: run.playMs,
    gameSec: Math.round(run.playSec * 10) / 10,
    roundSec: def.roundSec,
    award,
    fps,
    quality: quality.p.name,
    qualityDrops: quality.drops,
    inputEvents: run.input.length,
    clip: run.clip?.length ?? 0,
  };
  await delay;
  if (G3.run !== run || (run.phase as Phase) !== 'end') return;
  run.phase = 'poster';
  G3.hud.hide();
  const choice = await (award ? G3.screens.poster(run, award) : G3.screens.trainEnd(run));
  if (G3.run !== run) return;
  if (choice === 'next') next();
  else home();
}

// ── Pause and the ways out ──────────────────────────────────────────────────

async function pause(): Promise<void> {
  const run = G3.run;
  if (run?.phase !== 'play' || run.paused) return;
  run.paused = true;
  run.pauseAt = performance.now();
  G3.loop.pause();
  G3.seq.hold();
  G3.audio.hold();
  call(run, 'pause');
  if ((run.phase as Phase) === 'error') return;
  const choice = await G3.screens.pause({ calibrate: run.def.rhythm });
  if (G3.run !== run) return;
  if (choice === 'resume') resume();
  else home();
}

function resume(): void {
  const run = G3.run;
  if (!run?.paused) return;
  const ms = performance.now() - run.pauseAt;
  run.paused = false;
  run.pausedMs += ms;
  G3.input.skipLog(ms);
  G3.audio.release();
  G3.seq.release();
  G3.loop.resume();
  call(run, 'resume');
}

function teardown(): void {
  const { run, input, juice, gfx } = G3;
  launching = null;
  G3.loop.stop();
  if (run) {
    run.replaying = null;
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
  G3.screens.replayLabel(false);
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
  teardown();
  launch(def.id, { mode: round.mode, arena });
}

function home(): void {
  const world = G3.run?.def.world;
  teardown();
  if (G3.params.game) G3.bridge.post('g3:exit');
  nodes.stage.hidden = true;
  nodes.loader.hidden = true;
  nodes.hub.hidden = false;
  G3.gfx.rest();
  G3.hub?.show(world && world !== 'any' ? world : undefined);
}

// ── The page ────────────────────────────────────────────────────────────────

export const shell: Shell = {
  init() {
    const names: Record<keyof StageNodes, string> = {
      app: 'app',
      hub: 'hub',
      hubOver: 'hub-over',
      stage: 'stage',
      shake: 'shake',
      bg: 'bg',
      canvas: 'canvas',
      flash: 'flash',
      hud: 'hud',
      fx: 'fx',
      over: 'over',
      loader: 'loader',
    };
    for (const [key, id] of Object.entries(names)) Object.assign(nodes, { [key]: document.getElementById(`g3-${id}`) });
    G3.gfx.setup(nodes.canvas, nodes.bg);
    G3.juice.attachShake(nodes.shake);
    G3.juice.attachFlash(nodes.flash);
    G3.input.attach(nodes.stage);
    G3.screens.init(nodes);
    G3.quality.onChange = () => shell.resize(true);
    window.addEventListener('resize', () => shell.resize());
    G3.loop.onHide = () => {
      if (!G3.params.bot) pause();
    };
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

  setWorld(id) {
    const world = G3.worlds[id] ?? G3.worlds.football!;
    G3.world = world;
    G3.fonts = { display: world.fontDisplay, body: world.fontBody };
    document.body.dataset.world = world.id;
    document.body.className = `${world.id === 'rivodezod' ? 'stage' : 'football'} night`;
  },

  resize(qualityChange) {
    if (nodes.stage.hidden) return;
    const w = nodes.stage.clientWidth || window.innerWidth;
    const h = nodes.stage.clientHeight || window.innerHeight;
    const changed = Math.abs(w - size.w) > 1 || Math.abs(h - size.h) > 1;
    Object.assign(size, { w, h });
    G3.gfx.resize(w, h);
    G3.input.setSize(w, h);
    G3.input.refresh();
    const run = G3.run;
    if (!run) return;
    Object.assign(run.ctx, { W: w, H: h, dpr: G3.gfx.dpr });
    const member = changed ? 'resize' : qualityChange ? 'dpr' : null;
    if (!member) return;
    try {
      if (member === 'resize') run.inst.resize?.(w, h);
      else run.inst.dpr?.(G3.gfx.dpr);
    } catch (error) {
      G3.reportError(error, member);
    }
  },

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
  pause,
  resume,
  next,
  home,

  comfort() {
    const { juice, audio, meta } = G3;
    const { shake, vibro, reduced, vol } = meta.settings()!;
    juice.shakeOn = shake !== false;
    juice.vibroOn = vibro !== false;
    juice.reduced = reduced === true || matchMedia('(prefers-reduced-motion: reduce)').matches;
    document.documentElement.classList.toggle('is-calm', juice.reduced);
    audio.setVolume('music', 0.7 * (vol?.music ?? 1));
    audio.setVolume('sfx', 0.9 * (vol?.sfx ?? 1));
  },
};
