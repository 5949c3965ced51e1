// The contracts of touches and gestures.
import type { Point, Rect } from './drawing';

/** One finger that is down; positions in layout pixels of the stage, times in ms of the monotonic clock. */
export interface Pointer extends Point {
  id: number;
  x0: number;
  y0: number;
  t: number;
  t0: number;
  /** It lay on the glass, playing nothing, and moved: it may steer, stroke or hold, but it is no tap. */
  slid: boolean;
  path: { x: number; y: number; t: number }[];
  /** Where it lies, give or take a tremble, and since when. */
  still: { x: number; y: number; t: number };
  /** Speed in px/s. */
  vx: number;
  vy: number;
  owner: Recognizer | null;
  /** Scratch space of the owner and of games. */
  data: Record<string, unknown>;
}

export type Zone = Rect | ((x: number, y: number) => unknown) | null;

export interface Recognizer {
  kind: 'swipe' | 'hold' | 'drag' | 'tap' | 'dirSwipe';
  on: boolean;
  busy: number;
  multi: boolean;
  /** So many fingers play at once; when one more comes, a finger that only lies there gives way. */
  hands: number;
  /** May be replaced at any time; every touch reads it anew. */
  zone: Zone;
  off(): void;
  enable(b: boolean): void;
}
export interface HoldRecognizer extends Recognizer {
  holding(): boolean;
}
export interface DragRecognizer extends Recognizer {
  target: Point;
  active(): boolean;
}

export interface SwipeResult {
  x0: number;
  y0: number;
  x1: number;
  y1: number;
  dx: number;
  dy: number;
  len: number;
  angle: number;
  dir: Point;
  /** Length against `maxLen`, 0 to 1. */
  power: number;
  speed: number;
  dur: number;
  /** Bulge against the length; positive to the right of the stroke. */
  curve: number;
  /** Bulge from −1 to 1 with a dead zone. */
  curveN: number;
  /** Turn of the stroke's end in radians, positive clockwise. */
  hook: number;
  /** The end turned sharply. */
  cut: boolean;
  path: { x: number; y: number; t: number }[];
}

export interface ZoneOptions {
  zone?: Zone;
  multi?: boolean;
  /** So many fingers play at once, 1 when absent. With `multi`, on by default for taps and `dirSwipe`, any number. */
  hands?: number;
  /** For a game in which a finger may rightly lie still: whether this one plays, and so keeps its place. */
  plays?: (p: Pointer) => unknown;
}
export interface SwipeOptions extends ZoneOptions {
  minLen?: number;
  maxLen?: number;
  onStart?: (p: Pointer) => void;
  onMove?: (p: Pointer, live: SwipeResult) => void;
  onEnd?: (res: SwipeResult, p: Pointer) => void;
  onTap?: (p: Pointer) => void;
  onCancel?: (p: Pointer) => void;
}
export interface HoldOptions extends ZoneOptions {
  maxMs?: number;
  pingpong?: boolean;
  onStart?: (p: Pointer) => void;
  onCharge?: (charge: number, ms: number, p: Pointer) => void;
  onRelease?: (info: { charge: number; ms: number; x: number; y: number; cancel: boolean }, p: Pointer) => void;
}
export interface DragOptions extends ZoneOptions {
  mode?: 'absolute' | 'relative';
  gain?: number;
  target?: Point;
  offsetX?: number;
  offsetY?: number;
  bounds?: Rect;
  /** Share of the speed left after one second of coasting. */
  inertia?: number;
  jerk?: number;
  onDown?: (target: Point, p: Pointer) => void;
  /** The pointer is null while the target coasts. */
  onMove?: (target: Point, p: Pointer | null) => void;
  /** A cancelled pointer must play no move. */
  onUp?: (target: Point, p: Pointer, cancel: boolean) => void;
  onJerk?: (j: { vx: number; vy: number; speed: number; dir: Point }, target: Point, p: Pointer) => void;
}
export interface TapOptions extends ZoneOptions {
  maxMove?: number;
  maxMs?: number;
  onPress?: (p: Pointer) => void;
  onTap?: (p: Pointer) => void;
  onRelease?: (p: Pointer, cancel: boolean) => void;
}
export type Dir = 'left' | 'right' | 'up' | 'down';
export interface DirSwipeOptions extends ZoneOptions {
  minLen?: number;
  onStart?: (p: Pointer) => void;
  onDir?: (dir: Dir, p: Pointer) => void;
  onTap?: (p: Pointer) => void;
  onRelease?: (p: Pointer, cancel: boolean) => void;
}

/** ms since play began, kind (0 down, 1 move, 2 up), pointer id, x, y. */
export type InputEntry = [number, number, number, number, number];

export interface Input {
  enabled: boolean;
  size: { w: number; h: number };
  /** Hears fingers on the element; positions are pixels of `part`, which may be shown smaller than it is. */
  attach(el: HTMLElement, part?: HTMLElement): void;
  /** Call it when play begins or goes on. A finger may have come down on a screen that has closed since: in the app's
   *  frame the browser would no longer report it. */
  followAll(): void;
  refresh(): void;
  setSize(w: number, h: number): void;
  startLog(): void;
  /** Takes a pause out of the log: touches are told in time of play. */
  skipLog(ms: number): void;
  stopLog(): InputEntry[];
  on(type: 'down' | 'move', fn: (p: Pointer) => void): () => void;
  on(type: 'up', fn: (p: Pointer, cancelled: boolean) => void): () => void;
  pointers(): Map<number, Pointer>;
  /** Ends every live pointer as cancelled. A finger that stays on the glass counts as a new one when it moves. */
  cancel(): void;
  reset(): void;
  update(dt: number): void;
  swipe(o: SwipeOptions): Recognizer;
  hold(o: HoldOptions): HoldRecognizer;
  drag(o: DragOptions): DragRecognizer;
  tap(o: TapOptions): Recognizer;
  dirSwipe(o: DirSwipeOptions): Recognizer;
  analyzeSwipe(p: Pointer, o?: { maxLen?: number }): SwipeResult;
  _down(id: number, x: number, y: number, t: number): void;
  _move(id: number, x: number, y: number, t: number): void;
  /** With x null the pointer ends without a final move. */
  _up(id: number, x: number | null, y: number | null, t: number, cancel?: boolean): void;
}

export interface BotActionOptions {
  /** Runs beside the queue instead of in it. */
  parallel?: boolean;
}

/** The synthetic player: injects touches through the same pipeline as fingers. */
export interface Bot {
  tap(x: number, y: number, holdMs?: number, opts?: BotActionOptions): Bot;
  hold(x: number, y: number, ms?: number, opts?: BotActionOptions): Bot;
  swipe(points: number[][], ms?: number, opts?: BotActionOptions): Bot;
  drag(points: number[][], ms?: number, opts?: BotActionOptions): Bot;
  wait(ms?: number): Bot;
  busy(): boolean;
  clear(): void;
  update(): void;
}
