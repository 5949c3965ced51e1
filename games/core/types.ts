// The engine's namespaces and the page's root. Types only: any room and any tool may import this file.
// Drawing, touches, sound and the shell have their own lists beside their code; a game's contract is in the kit.
import type { ArenaId, HeroId, Posts, RoundMode } from '../../shared/bridge';
import type { World } from '../../shared/child-state';
import type { Rng } from '../../shared/rng';
import type { Asset, AtlasEntry, Bot, Ctx2D, Feat, GameDef, Gfx, Input } from '../kit/contract';
import type { AudioEngine, Rhythm, Sequencer, Voice } from './audio/types';
import type { COMMON } from './common';
import type { Hud, ManifestEntry, Meta, Run, Screens, Shell, WorldDef } from './shell/types';

export type * from '../kit/contract';

// ── Clock and quality ─────────────────────────────────────────────────────────

export type Tier = 'high' | 'mid' | 'low';

export interface LoopStats {
  fps: number;
  /** Frame rate that 95 % of the frames reach. */
  p5: number;
  frames: number;
  long: number;
  over33: number;
  maxMs: number;
}

export interface FrameWindow {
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

export interface QualityProfile {
  name: Tier;
  /** Highest pixel ratio of the drawing surface. */
  dpr: number;
  /** Cap of live particles. */
  particles: number;
  /** Costly effects are allowed. */
  fx: boolean;
}

export interface Quality {
  profiles: Record<Tier, QualityProfile>;
  auto: boolean;
  level: Tier;
  p: QualityProfile;
  /** Steps down in the current round. */
  drops: number;
  onChange: ((p: QualityProfile) => void) | null;
  init(param?: string | null): void;
  set(level: string, silent?: boolean): void;
  dpr(): number;
  watch(): void;
  resetWatch(): void;
}

// ── Effects ───────────────────────────────────────────────────────────────────

export type Ease = (t: number) => number;

export interface TweenOptions<T> {
  ease?: string | Ease;
  delay?: number;
  /** Runs on the real clock, also while the game is paused. */
  real?: boolean;
  onUpdate?: (obj: T, p: number) => void;
  onDone?: (obj: T) => void;
}

export interface Tween {
  dead: boolean;
  kill(): void;
}

export type ParticleShape = 'dot' | 'spark' | 'confetti' | 'star' | 'ring' | 'heart';
export type Range = number | [number, number];

export interface BurstOptions {
  n?: number;
  color?: string;
  colors?: string[];
  speed?: Range;
  angle?: number;
  spread?: number;
  life?: Range;
  size?: Range;
  gravity?: number;
  drag?: number;
  shape?: ParticleShape | string;
  add?: boolean;
  grow?: number;
}

export interface PopupOptions {
  color?: string;
  size?: number;
  life?: number;
  rise?: number;
  font?: 'display' | 'body';
  /** Outline colour; false or null draws none. */
  stroke?: string | false | null;
}

export interface Juice {
  shakeOn: boolean;
  reduced: boolean;
  vibroOn: boolean;
  maxShake: number;
  ease: Record<string, Ease>;
  tween<T extends object>(obj: T, to: Partial<Record<keyof T, number>>, ms?: number, o?: TweenOptions<T>): Tween;
  killTweens(obj?: object | null): void;
  squash(obj: { sx?: number; sy?: number }, amount?: number, ms?: number): Tween;
  hitstop(steps: number): void;
  slowmo(scale: number, ms?: number, returnMs?: number): void;
  attachShake(el: HTMLElement): void;
  attachFlash(el: HTMLElement): void;
  shake(amount?: number): void;
  flash(color?: string, ms?: number, strength?: number): void;
  buzz(ms?: number): void;
  burst(x: number, y: number, o?: BurstOptions): void;
  particleCount(): number;
  clearParticles(): void;
  popup(x: number, y: number, text: string | number, o?: PopupOptions): void;
  update(dt: number): void;
  frame(dt: number): void;
  draw(g: Ctx2D): void;
  reset(): void;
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

/** A game's snapshot as the engine keeps it: it knows nothing of the fields. */
export type Snapshot = object;

// ── Page ──────────────────────────────────────────────────────────────────────

/** The current world's fonts, as font lists. */
export interface Fonts {
  display: string;
  body: string;
}

export interface Params {
  /** Every parameter as text; games read their own debugging keys here. */
  raw: Record<string, string>;
  host: boolean;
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

export interface Util {
  el(tag: string, className?: string | null, text?: string | number | null): HTMLElement;
  clamp(v: number, a: number, b: number): number;
  dist(x1: number, y1: number, x2: number, y2: number): number;
  fmt(n: number): string;
  rng(seed: number): Rng;
}

/** Brings files without a network request, so the page runs from local files. */
export interface Load {
  script(path: string): Promise<string>;
  image(path: string): Promise<HTMLImageElement>;
  forget(path: string): void;
  buffer(path: string): Promise<ArrayBuffer>;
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
