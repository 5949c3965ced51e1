// The contract between a game and the page: what a game registers, what it is given and what it gives back.
// Types only. The files beside this one tell what the context carries; the engine implements all of it.

import type { Captain as AppCaptain, ArenaId, Club, HeroId, RoundMode, Venue } from '../../../shared/bridge';
import type { KeyRecord, World } from '../../../shared/child-state';
import type { GameLine } from '../../../shared/lines';
import type { Rng } from '../../../shared/rng';
import type { AlmostOptions, BannerOptions, Display, GhostRecord, Settings, WorldDef } from './display';
import type { Asset, Background, Ctx2D, Gfx, LookLayer, LookSpriteOptions } from './drawing';
import type { Juice, Quality, Tier } from './effects';
import type { AudioEngine, Rhythm, Sequencer } from './sound';
import type { Bot, Input } from './touch';

export type * from './display';
export type * from './drawing';
export type * from './effects';
export type * from './sound';
export type * from './touch';

export interface Thresholds {
  bronze: number;
  silver: number;
  gold: number;
}

export interface Feat {
  id: string;
  name: string;
  icon?: string;
  rare?: boolean;
}

export interface Trial {
  id: string;
  icon: string;
  /** Three: the medal is the number of those met. `test` is the game's own check of its statistics. */
  conds: { icon: string; test(stats: object): boolean; [own: string]: unknown }[];
  [own: string]: unknown;
}

export interface Legend {
  id: string;
  name: string;
  year?: number | string;
  icon?: string;
  /** Level that opens it, 1 when absent. */
  lvl?: number;
  /** Retelling this player's story opens it too. */
  player?: string;
  [own: string]: unknown;
}

/**
 * What a game file hands to `Game.register`. `Snap` is what the game keeps of a moment for replays, `Ghost` what it
 * keeps for the race against the record: small plain records of its own. `State` is its instance's `state`.
 */
export interface GameDef<Snap extends object = object, Ghost extends object = object, State = unknown> {
  /** The same as in the manifest, and the name of the game's folder. */
  id: string;
  /** Builds one round; called again for every round and for a record's replay. */
  create(ctx: Ctx<Snap, Ghost>, round: Round): Instance<Snap, State> | undefined;
  /** Scores of the three medals, and those of the master mode where they differ. */
  thresholds: Thresholds;
  thresholdsMaster?: Thresholds;
  /** For legend rounds in which a percentage decides the medal, not the score. The game tells it with `ctx.merit`. */
  thresholdsLegend?: Thresholds;
  world?: World | 'any';
  title?: string;
  icon?: string;
  /** Nominal length in seconds, 60 when absent. */
  roundSec?: number;
  /** What a round may report in `finish`; each earns experience the first time. */
  feats?: Feat[];
  /** Loaded behind the loader, before `create`. */
  assets?: Asset[];
  /** Pictures for the hub's choice of arena; `dream`: the bought one is played too. */
  arenas?: { club?: string; a2?: string; a3?: string; dream?: boolean };
  trials?: Trial[];
  legends?: Legend[];
  /** Captain's id or "*" → the captain's move in this game. */
  moves?: Record<string, string>;
  /** Records are also kept for each track or theme, named with `ctx.key`. */
  recordKey?: 'track' | 'theme';
  /** The key's word on the poster, in the genitive. */
  recordKeyTitle?: string;
  /** A second record beside the score, reported as `stats.rec2`; `lower` is better for times. */
  rec2?: { icon: string; unit: string; lower?: boolean };
  rhythm?: boolean;
  /** The world's looping background sound stays off. */
  noAmbience?: boolean;
  /** False: the game draws its own ghost. */
  ghostTouches?: boolean;
  /** The game's constants, for a bench that tries other values. */
  tuning?: object;
  /** The narrator's line for the intro, in place of the usual one. */
  voiceIntro?: GameLine;
}

/** The child's captain, with the move and the celebration the captain has in this game. */
export interface Captain extends AppCaptain {
  move: string | null;
}

/** Standing of a career place: tier 1 to 5, and its kind ("yard" … "legend" or "stadium"). */
export interface Standing {
  tier: number;
  kind: string;
}

/** What the round is. The game, the screens and the voice lines read it. */
export interface Round {
  /** The game's id. */
  game: string;
  mode: RoundMode;
  /** The gold round of a lesson with three stars. */
  gold: boolean;
  arena: ArenaId | 'gold';
  look: {
    /** The game's second effect is open. */
    fx2: boolean;
    celebrate: boolean;
    frame: '' | 'bronze' | 'silver' | 'gold';
    /** Ids of the worn items. */
    items: string[];
    /** Id of the bought celebration. */
    cel: string | null;
  };
  captain: Captain | null;
  /** winter, sea, night, space, city, forest, summer, home or circus. */
  theme: string | null;
  /** Where the child's career stands: a club in football, a venue on the stage. */
  club: (Club & Standing) | null;
  venue: (Venue & Standing) | null;
  /** The arena bought in the shop. */
  dream: { name: string; color: string } | null;
  /** Players whose stories were retold: they open legends. */
  unlocks: { players: string[] };
  /** The trial played, in a trial round. */
  trial: Trial | null;
  /** No round is left after this one; in training, no other training round. */
  last: boolean;
  /** The legend played, counted from 1, with its best match in percent; and all that are open. */
  legend: (Legend & { n: number; best: number }) | null;
  legends: { open: number[]; best: Record<string, number> } | null;
  /** The best score so far in this mode. */
  record: number;
  /** The record round to race against. */
  ghost: GhostRecord | null;
  /** Speed of the moving world (never of the clock), and whether near misses bring help. */
  comfort: { speed: number; assist: boolean };
  /** All chance that decides the play comes from it: a ghost meets the same round again. */
  seed: number;
  /** Stars of the lesson that gave the round. */
  grade: number;
  /** Mastery of this game, 1 to 10. */
  level: number;
  /** The round's number within its lesson. */
  index: number;
  /** The child has never played this game. */
  first: boolean;
  /** Who stands on the stage; null in football. */
  hero: HeroId | null;
  /** The second record so far, and the records by key. */
  rec2: number | null;
  recByKey: Record<string, KeyRecord> | null;
  quality: Tier;
  /** Asked for in the page's address: lines for the developer; the synthetic player. */
  debug: boolean;
  bot: boolean;
  /** Only in a record replay. */
  replay?: { data: unknown };
}

/** The gesture the ghost hand shows in the intro; points in stage pixels. */
export interface Demo {
  kind?: 'swipe' | 'drag' | 'tap' | 'hold';
  path?: number[][];
  ms?: number;
}

/** One round of a game. Every member is optional; the shell calls what is there. */
export interface Instance<Snap extends object = object, State = unknown> {
  /** The round's state record, for the game's tests; the shell never reads it. */
  state?: State;
  /**
   * Settles when everything that the first moments show is painted: the count waits for it, and a record's replay.
   * `false` says that the round can't be played without what is missing: it is given back.
   */
  ready?(): Promise<unknown>;
  /** Play begins, after the intro. */
  start?(): void;
  /** One fixed step of play. It is also called after `finish`, until the poster comes. */
  update?(dt: number): void;
  /** Fixed steps of the intro, the poster and a record replay. */
  idle?(dt: number): void;
  /** Draws the scene; `k` is how far the frame lies between two steps. */
  render?(g: Ctx2D, k: number): void;
  /** The synthetic player's turn. */
  bot?(dt: number, bot: Bot): void;
  pause?(): void;
  resume?(): void;
  resize?(w: number, h: number): void;
  dpr?(dpr: number): void;
  /** The gesture for the intro's hand. */
  ghost?(): Demo | null | undefined;
  /** Draws one of the snapshots given to `ctx.replay.record`. */
  drawReplay?(g: Ctx2D, snap: Snap, progress: number): void;
  /** Kept with a record's clip, and handed back as `round.replay.data`. */
  clipData?(): unknown;
  /** Drops timers, listeners and surfaces. */
  destroy?(): void;
}

/** What a game passes to `finish`. */
export interface FinishResult {
  score?: number;
  /** Overrides the medal of the thresholds. */
  medal?: number;
  /** Trial rounds: which of the three conditions were met. */
  conds?: boolean[];
  feats?: string[];
  stats?: Record<string, unknown> & { key?: string; keyName?: string; rec2?: number | null };
  /** Legend rounds: match in percent. */
  match?: number;
  legend?: number;
  /** ms before the poster, 700 when absent. */
  delay?: number;
}

export interface PhotoInfo {
  w: number;
  h: number;
  mime: string;
  bytes: number;
}

/** Everything a game reaches: the engine's namespaces and the services of its round. */
export interface Ctx<Snap extends object = object, Ghost extends object = object> {
  /** The stage in layout pixels; all drawing and all touches use them. */
  W: number;
  H: number;
  dpr: number;
  g: Ctx2D;
  canvas: HTMLCanvasElement;
  stage: HTMLElement;
  bg: Background;
  gfx: Gfx;
  input: Input;
  juice: Juice;
  seq: Sequencer;
  rhythm: Rhythm;
  hud: Display;
  world: WorldDef;
  quality: Quality;
  round: Round;
  thresholds: Thresholds;
  seed: number;
  /** Seeded with the round's seed. */
  rng: Rng;
  settings: Settings;
  debug: boolean;
  /** The synthetic player plays, with this skill from 0 to 1 and these fingers. */
  botMode: boolean;
  skill: number;
  bot: Bot;
  load: Load;
  fonts: Fonts;
  util: Util;
  /** Pictures that all games share. */
  common: { hand: string };
  /** The page's address, for a game's own debugging keys. */
  params: Record<string, string>;
  /** A big word over the scene. */
  banner(text: string, o?: BannerOptions): void;
  /** A near miss: its word, its sound, and more help. */
  almost(o?: AlmostOptions): void;
  /** Current help, 0 to 0.2: tolerances grow by the factor 1 + assist. */
  assist(): number;
  /** Play seconds: stands still in a pause, the intro and the poster. */
  time(): number;
  medalFor(score: number): number;
  /** Tells the percentage that decides the medal in place of the score; the ring shows it. */
  merit(percent: number): void;
  replay: {
    /** A new small snapshot on every update; it must not be changed afterwards. */
    record(snap: Snap): void;
    mark(weight?: number): void;
  };
  /** Ends the round; the poster follows. */
  finish(res: FinishResult): void;
  /** A line of the narrator; with `force` it is said over other lines. */
  voice: ((id: GameLine, o?: { force?: boolean }) => Promise<boolean>) & { has(id: GameLine): boolean };
  /** The intro's ghost hand is showing. */
  handActive(): boolean;
  /** What the child wears, drawn over the game's figures. */
  look: {
    load(sheet: string, o?: { half?: boolean }): Promise<LookLayer[]>;
    sprite(g: Ctx2D, sheet: string, frame: number, x: number, y: number, o?: LookSpriteOptions): void;
    layers(sheet: string): LookLayer[];
    ball(): { name: string; src: string; color: string | null } | null;
    /** Name of the celebration: the captain's for "captain", else the child's own. */
    cel(who?: string): string | null;
  };
  /** Sets the round key for records by key; returns the current one. */
  key(key?: string, name?: string): string | undefined;
  /** Keeps a small copy of the surface for the child's portfolio. */
  photo(surface: HTMLCanvasElement, o?: { kind?: string }): Promise<PhotoInfo | null>;
  audio: Pick<AudioEngine, 'play' | 'define' | 'load' | 'loadB64' | 'kit' | 'now' | 'duck' | 'has' | 'loop'>;
  /** The race against the record: this round's snapshots go in, the record's come out. */
  ghost: {
    on: boolean;
    color: string;
    touches: boolean;
    record(snap: Ghost): void;
    at(sec?: number): Ghost | null;
    lerp(sec?: number): Ghost | null;
    score(sec?: number): number;
    key(key: string): boolean;
    draw(g: Ctx2D, fn: (g: Ctx2D, color: string) => void): void;
    mark(g: Ctx2D, x: number, y: number, r: number): void;
  };
}

/** The current world's fonts, as font lists. */
export interface Fonts {
  display: string;
  body: string;
}

export interface Util {
  el(tag: string, className?: string | null, text?: string | number | null): HTMLElement;
  clamp(v: number, a: number, b: number): number;
  dist(x1: number, y1: number, x2: number, y2: number): number;
  fmt(n: number): string;
  rng(seed: number): Rng;
}

/** Brings files. Scripts and pictures also load in a page opened from the disk; there, `buffer` may be refused. */
export interface Load {
  script(path: string): Promise<string>;
  image(path: string): Promise<HTMLImageElement>;
  forget(path: string): void;
  buffer(path: string): Promise<ArrayBuffer>;
}
