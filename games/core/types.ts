// The engine's namespaces and the page's root. Types only: any room and any tool may import this file.
// What a game sees of the engine is declared in the kit; the shell has a list of its own.
import type { ArenaId, Award, HeroId, Posts, RoundMode } from '../../shared/bridge';
import type { World } from '../../shared/child-state';
import type { GameLine } from '../../shared/lines';
import type {
  Asset,
  AtlasEntry,
  AudioEngine,
  Bot,
  Feat,
  Fonts,
  GameDef,
  Gfx,
  Input,
  Juice,
  Load,
  Quality,
  Rhythm,
  Sequencer,
  Tier,
  Util,
  WorldDef,
} from '../kit/contract';
import type { COMMON } from './common';
import type { Hud, ManifestEntry, Meta, Run, Screens, Shell } from './shell/types';

export type * from '../kit/contract';

// ── Clock and quality ─────────────────────────────────────────────────────────

export interface LoopStats {
  fps: number;
  /** Frame rate that 95 % of the frames reach. */
  p5: number;
  frames: number;
  long: number;
  over33: number;
  maxMs: number;
}

interface FrameWindow {
  fps: number;
  p5: number;
  ms: number;
  over33: number;
  long100: number;
  maxMs: number;
}

export interface Loop {
  STEP: number;
  running: boolean;
  paused: boolean;
  /** Game time in seconds: slowed by slow motion, frozen by hit-stop and pause. */
  time: number;
  /** Sum of the capped frame times, pauses included. */
  realTime: number;
  frame: number;
  scale: number;
  onHide: (() => void) | null;
  onShow: (() => void) | null;
  start(step: (dt: number) => void, render: (k: number) => void, frame?: (dt: number) => void): void;
  stop(): void;
  pause(): void;
  resume(): void;
  hitstop(steps: number): void;
  slowmo(scale: number, ms?: number, returnMs?: number): void;
  resetStats(): void;
  stats(): LoopStats;
  window(ms: number): FrameWindow | null;
}

// ── The narrator ──────────────────────────────────────────────────────────────

/** Plays the recorded lines; every answer tells whether the line began to sound. */
export interface Voice {
  /** Line id → path of its recording. */
  map: Record<string, string>;
  /** One player for all lines: an iPhone allows a player to sound after a touch, and then for good. */
  current: HTMLAudioElement | null;
  /** Until then (ms of the monotonic clock) an ordinary line is refused. */
  busyUntil: number;
  /** The lines that started, in order. */
  log: { id: GameLine; t: number; ms: number }[];
  has(id: GameLine): boolean;
  pick(ids: (GameLine | false | null | undefined)[]): GameLine | null;
  stop(): void;
  play(id: GameLine | null, o?: { force?: boolean; vol?: number }): Promise<boolean>;
  /** Over other lines, but never into the countdown or a medal's line. */
  playForce(id: GameLine | null, alive?: () => boolean): Promise<boolean>;
  intro(run: Run): Promise<boolean>;
  count(): Promise<boolean>;
  noBudget(dayDone?: boolean): Promise<boolean>;
  poster(award: Award, run: Run): Promise<boolean>;
}

// ── Games ─────────────────────────────────────────────────────────────────────

/** A definition in the registry, with its defaults filled in. */
export interface RegisteredGame extends GameDef {
  roundSec: number;
  feats: Feat[];
  assets: Asset[];
}

export interface GameRegistry {
  register(def: GameDef): void;
  get(id: string): RegisteredGame | null;
  all(): Record<string, RegisteredGame>;
}

// ── Page ──────────────────────────────────────────────────────────────────────

export interface Params {
  /** Every parameter as text; games read their own debugging keys here. */
  raw: Record<string, string>;
  host: boolean;
  /** Id of the child whose app it is, or "". */
  child: string;
  world: World | null;
  game: string | null;
  grade: number | null;
  quality: 'auto' | Tier;
  seed: number | null;
  debug: boolean;
  bot: boolean;
  reset: boolean;
  gold: boolean;
  mute: boolean;
  speed: number | null;
  skill: number;
  nointro: boolean;
  mode: RoundMode | null;
  arena: ArenaId | null;
  ghost: boolean;
  club: boolean;
  venue: boolean;
  dream: boolean;
  wall: boolean;
  items: string[] | null;
  cel: string | null;
  players: string[] | null;
  hero: HeroId;
  theme: string | null;
}

export interface Hub {
  /** The world shown. */
  world: World;
  show(world?: string | null): void;
  /** Arena chosen for each game. */
  arenas: Record<string, ArenaId>;
  arenaOf(id: string): ArenaId;
  trials(id: string): void;
  legends(id: string): void;
  wall(): void;
  comfort(): void;
  /** Supplied by the owner's test panel. */
  ownerPanel?: (o: { render: () => void; over: HTMLElement }) => HTMLElement;
}

/** The page's root object. Game scripts never name it: they get what they need as `ctx`. */
export interface G3Root {
  version: string;
  util: Util;
  params: Params;
  /** Every reported error, in order. */
  errors: string[];
  reportError(message: unknown, source?: string): void;
  bridge: {
    /** The last 50 messages posted. */
    log: Record<string, unknown>[];
    post<T extends keyof Posts>(type: T, data?: Posts[T]): void;
  };
  load: Load;
  worlds: Record<string, WorldDef>;
  defineWorld(id: string, def: Omit<WorldDef, 'id'>): void;
  loop: Loop;
  quality: Quality;
  debugFrame?: (dt: number) => void;
  input: Input;
  bot: Bot;
  juice: Juice;
  gfx: Gfx;
  audio: AudioEngine;
  voice: Voice;
  seq: Sequencer;
  rhythm: Rhythm;
  meta: Meta;
  COMMON: typeof COMMON;
  screens: Screens;
  hud: Hud;
  shell: Shell;
  start(): void | Promise<void>;
  run: Run | null;
  /** Summary of the last finished round, kept for inspection. */
  lastResult: Record<string, unknown> | null;
  world: WorldDef | null;
  fonts: Fonts | null;
  hub: Hub;
}

// What stands at page level: games register themselves with `Game`, sheet files write into `ATLAS`.
declare global {
  var G3: G3Root;
  var Game: GameRegistry;
  var MANIFEST: { games: ManifestEntry[] };
  var ATLAS: Record<string, AtlasEntry>;
}
