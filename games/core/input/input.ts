// Fingers on the stage: every touch becomes one pointer, and each pointer belongs to at most one recogniser.
// Positions are layout pixels of the stage, times milliseconds of the page's monotonic clock.
import { assign } from '../../../shared/values';
import { reportThrown } from '../g3';
import type { Input, InputEntry, Point, Pointer, Zone } from '../types';
import { makeRecognizer, type OwnRecognizer } from './recognizers';
import { analyzeSwipe } from './swipe';

const MAX_PATH = 400;
const MAX_LOG = 6000;
const LOG_EVERY = 33;
const SPEED_OVER = 80;
/** Pixels within which a finger lies still. */
const STILL = 12;
/** Pixels that make a stroke. A thumb that holds the phone rolls to and fro by less. */
const STROKE = 45;
/** A movement has begun so many ms before its first event arrives. */
const EVENT_MS = 16;
/** Touches that come so close together are one: a palm. No finger taps twice so quickly. */
const TOGETHER_MS = 80;
/** A resting finger that moves for longer than this makes no stroke: it has only shifted. */
const SHIFT_MS = 2000;

/** Where a finger rests, when it began to leave that place, and whether it has given way to another one. */
type Rest = Point & { left?: number; yielded?: boolean };

type Listeners = { down: ((p: Pointer) => void)[]; move: ((p: Pointer) => void)[] } & {
  up: ((p: Pointer, cancelled: boolean) => void)[];
};

let recognizers: OwnRecognizer[] = [];
let listeners: Listeners = { down: [], move: [], up: [] };
const pointers = new Map<number, Pointer>();
/**
 * Where fingers lie that are on the glass and play nothing: put down before play, held through a pause, resting while
 * another plays, or put down when every recogniser had its fingers. When such a finger moves, `stir` decides whether
 * that is a new touch.
 */
const idle = new Map<number, Rest>();

// ── Log of the round ────────────────────────────────────────────────────────

const logging = { on: false, zero: 0, entries: [] as InputEntry[], lastMove: new Map<number, number>() };

function log(kind: 0 | 1 | 2, p: Pointer): void {
  const { entries, lastMove } = logging;
  if (!logging.on || entries.length >= MAX_LOG) return;
  if (kind === 1) {
    if (p.t - (lastMove.get(p.id) ?? Number.NEGATIVE_INFINITY) < LOG_EVERY) return;
    lastMove.set(p.id, p.t);
  }
  entries.push([Math.round(p.t - logging.zero), kind, p.id, Math.round(p.x), Math.round(p.y)]);
}

// ── From a finger to its recogniser ─────────────────────────────────────────

function holds(zone: Zone, x: number, y: number): boolean {
  if (!zone) return true;
  if (typeof zone === 'function') return !!zone(x, y);
  return x >= zone.x && x <= zone.x + zone.w && y >= zone.y && y <= zone.y + zone.h;
}

const isAway = (a: Point, b: Point, px = STILL) => Math.hypot(a.x - b.x, a.y - b.y) >= px;

/** When the finger came to its place, give or take so many pixels. */
const settled = (p: Pointer, px: number): number =>
  p.path[p.path.map((point) => isAway(point, p, px)).lastIndexOf(true) + 1]?.t ?? p.t;

/**
 * The finger that must give up its place to another one, if there is any. A finger that has come down or clearly moved
 * since a place was last asked for is playing, and stays. One that has only lain there gives way: a resting thumb loses
 * its place to the second touch, or to the first stroke. Of several, the one that has lain longest gives way.
 */
function yielding(r: OwnRecognizer, stroke: boolean): Pointer | undefined {
  const since = (p: Pointer) => settled(p, stroke ? STILL : STROKE);
  const plays = r.plays ?? ((p) => since(p) > r.asked);
  const rests = (p: Pointer) => p.owner === r && !plays(p);
  return [...pointers.values()].filter(rests).sort((a, b) => since(a) - since(b))[0];
}

const heldBy = (x: number, y: number) => recognizers.filter((r) => r.on && holds(r.zone, x, y));

/** The recogniser for a finger that comes down or makes a stroke here: the first with a free place, else the first in
 *  which a resting finger gives way. */
function takerAt(x: number, y: number, t: number, stroke: boolean): OwnRecognizer | undefined {
  const here = heldBy(x, y);
  const free = here.find((r) => r.multi || r.busy < r.hands);
  if (free) return free;
  for (const r of here) {
    const again = stroke || t - r.asked > TOGETHER_MS;
    const resting = again && yielding(r, stroke);
    if (resting) {
      layAside(resting, t, true);
      return r;
    }
    r.asked = t;
  }
  return undefined;
}

/** Ends the pointer's gesture as cancelled, while its finger stays on the glass. */
function layAside({ id, x, y }: Pointer, t: number, yielded = false): void {
  up(id, null, null, t, true);
  idle.set(id, { x, y, yielded });
}

function down(id: number, x: number, y: number, t: number, slid = false): void {
  if (!input.enabled) {
    idle.set(id, { x, y });
    return;
  }
  // A finger whose end was lost (a dialog took it) must not leave its owner busy for ever.
  if (pointers.has(id)) up(id, null, null, t, true);
  idle.delete(id);
  const start = { id, x, y, x0: x, y0: y, t, t0: t, slid };
  const p: Pointer = { ...start, path: [{ x, y, t }], still: { x, y, t }, vx: 0, vy: 0, owner: null, data: {} };
  pointers.set(id, p);
  log(0, p);
  for (const fn of [...listeners.down]) fn(p);
  const owner = takerAt(x, y, t, slid);
  if (!pointers.has(id)) return;
  if (!owner) {
    if (heldBy(x, y).length) idle.set(id, { x, y });
    return;
  }
  p.owner = owner;
  owner.busy++;
  owner.down(p);
}

/**
 * An idle finger moves. With a stroke it asks for a place, as a new touch that begins where and when the finger left
 * its rest. If a place is free and the finger has never given way, a small movement is enough: a child may steer by
 * very little.
 */
function stir(id: number, lay: Rest, to: Point, t: number): void {
  if (input.enabled && !isAway(lay, to)) {
    lay.left = undefined;
    return;
  }
  lay.left ??= t - EVENT_MS;
  const shifted = !input.enabled || t - lay.left > SHIFT_MS;
  const waited = !lay.yielded && heldBy(lay.x, lay.y).some((r) => !r.multi && r.busy < r.hands);
  if (!shifted && !waited && !isAway(lay, to, STROKE)) return;
  const taker = shifted ? undefined : takerAt(lay.x, lay.y, t, true);
  if (taker) taker.asked = t;
  // The finger got no place, or has only shifted: from now on it rests here.
  if (shifted || (recognizers.length && !taker)) idle.set(id, { ...to, yielded: lay.yielded });
  else down(id, lay.x, lay.y, lay.left, true);
}

function keepPoint(p: Pointer): void {
  const { path, x, y, t } = p;
  const last = path[path.length - 1]!;
  if (Math.abs(x - last.x) + Math.abs(y - last.y) < 2 && t - last.t <= 32) return;
  path.push({ x, y, t });
  // The first point is where the finger came down: it stays.
  if (path.length > MAX_PATH) path.splice(1, 1);
}

/** Speed over the last 80 ms; a finger that rested longer has none. */
function findSpeed(p: Pointer): void {
  const { path } = p;
  const newest = path.length - 1;
  let i = newest;
  while (i > 0 && p.t - path[i - 1]!.t <= SPEED_OVER) i--;
  const from = path[i]!;
  const ms = p.t - from.t;
  if (ms > 4 && ms <= SPEED_OVER) {
    p.vx = ((p.x - from.x) / ms) * 1000;
    p.vy = ((p.y - from.y) / ms) * 1000;
  } else if (i === newest) {
    p.vx = 0;
    p.vy = 0;
  }
}

function move(id: number, x: number, y: number, t: number): void {
  const lay = idle.get(id);
  if (lay) stir(id, lay, { x, y }, t);
  const p = pointers.get(id);
  if (!p) return;
  p.x = x;
  p.y = y;
  p.t = t;
  const owner = p.owner as OwnRecognizer | null;
  if (isAway(p.still, p)) p.still = { x, y, t };
  keepPoint(p);
  findSpeed(p);
  log(1, p);
  for (const fn of [...listeners.move]) fn(p);
  owner?.move(p);
}

function up(id: number, x: number | null, y: number | null, t: number, cancelled = false): void {
  idle.delete(id);
  const p = pointers.get(id);
  if (!p) return;
  // The end point of a cancelled touch is meaningless: counted as a move, it could look like a swipe.
  if (!cancelled && x !== null && y !== null) move(id, x, y, t);
  p.t = t;
  pointers.delete(id);
  log(2, p);
  for (const fn of [...listeners.up]) fn(p, cancelled);
  const owner = p.owner as OwnRecognizer | null;
  if (!owner) return;
  owner.busy = Math.max(0, owner.busy - 1);
  owner.up(p, cancelled);
}

// ── The platform's events ───────────────────────────────────────────────────

let surface: HTMLElement | null = null;
let surfaceRect: DOMRect | null = null;
/** Every finger on the stage, also those that lie on its screens. */
const onGlass = new Set<number>();

/** Makes the browser send all events of this finger to the stage until it is lifted, also after a pause or a rest. */
function follow(id: number): void {
  try {
    surface!.setPointerCapture(id);
  } catch {
    // lifted meanwhile
    onGlass.delete(id);
  }
}

const timeOf = (event: Event) => event.timeStamp || performance.now();

function send(to: typeof move, event: PointerEvent): void {
  surfaceRect ??= surface!.getBoundingClientRect();
  const { left, top, width } = surfaceRect;
  const scale = width / surface!.offsetWidth || 1;
  to(event.pointerId, (event.clientX - left) / scale, (event.clientY - top) / scale, timeOf(event));
}

function attach(el: HTMLElement, part = el): void {
  surface = part;
  el.style.touchAction = 'none';
  el.addEventListener('contextmenu', (event) => event.preventDefault());

  const listen = (type: string, fn: (event: PointerEvent) => void) =>
    el.addEventListener(type, (event) => {
      try {
        fn(event as PointerEvent);
      } catch (error) {
        reportThrown(error);
      }
    });
  // Buttons and overlays on the stage handle their own taps.
  const elsewhere = ({ target }: Event) => !part.contains(target as Node) || !!(target as Element).closest('[data-ui]');
  listen('pointerdown', (event) => {
    onGlass.add(event.pointerId);
    if (!input.enabled || elsewhere(event)) return;
    event.preventDefault();
    follow(event.pointerId);
    surfaceRect = null;
    send(down, event);
  });
  listen('pointermove', (event) => {
    const { pointerId, buttons } = event;
    if (!pointers.has(pointerId)) {
      // The finger may have come down on a screen that has closed since: then this is its first event here.
      if (!buttons || elsewhere(event)) idle.delete(pointerId);
      else send(idle.has(pointerId) ? move : (id, x, y) => idle.set(id, { x, y }), event);
      return;
    }
    const parts = event.getCoalescedEvents?.() ?? [];
    if (parts.length > 1) for (const part of parts) send(move, part);
    else send(move, event);
  });
  const end = (cancelled: boolean) => (event: PointerEvent) => send((id, x, y, t) => up(id, x, y, t, cancelled), event);
  for (const type of ['pointerup', 'pointercancel']) listen(type, ({ pointerId }) => onGlass.delete(pointerId));
  listen('pointerup', end(false));
  listen('pointercancel', end(true));
  listen('lostpointercapture', end(true));
  window.addEventListener('resize', input.refresh);
}

// ── The namespace ───────────────────────────────────────────────────────────

function register<R extends OwnRecognizer>(made: R): R {
  // Never changed in place: a callback may add or remove one while the list is walked.
  recognizers = [...recognizers, made];
  made.off = () => {
    recognizers = recognizers.filter((r) => r !== made);
  };
  return made;
}

export const input: Input = {
  enabled: true,
  size: { w: 360, h: 640 },
  attach,
  followAll() {
    for (const id of onGlass) follow(id);
  },
  refresh() {
    surfaceRect = null;
  },
  setSize(w, h) {
    // In place: the recognisers hold this record.
    assign(input.size, { w, h });
  },

  startLog() {
    logging.on = true;
    logging.zero = performance.now();
    logging.entries = [];
    logging.lastMove.clear();
  },
  skipLog(ms) {
    logging.zero += ms;
    // The log's times leave out pauses: what a finger did during this one gets the time at which the pause began.
    const now = Math.round(performance.now() - logging.zero);
    for (const entry of logging.entries) entry[0] = Math.min(entry[0], now);
  },

  stopLog() {
    logging.on = false;
    return logging.entries;
  },

  on(type: keyof Listeners, fn: (p: Pointer, cancelled: boolean) => void) {
    const list: (typeof fn)[] | undefined = listeners[type];
    list?.push(fn);
    return () => {
      const i = list?.indexOf(fn) ?? -1;
      if (i >= 0) list!.splice(i, 1);
    };
  },
  pointers: () => pointers,
  cancel() {
    for (const p of [...pointers.values()]) layAside(p, performance.now());
  },
  reset() {
    recognizers = [];
    listeners = { down: [], move: [], up: [] };
    pointers.clear();
    idle.clear();
  },
  update(dt) {
    for (const r of recognizers) r.update?.(dt);
  },

  swipe: (o) => register(makeRecognizer.swipe(o, input.size)),
  hold: (o) => register(makeRecognizer.hold(o)),
  drag: (o) => register(makeRecognizer.drag(o, input.size)),
  tap: (o) => register(makeRecognizer.tap(o)),
  dirSwipe: (o) => register(makeRecognizer.dirSwipe(o)),
  analyzeSwipe: (p, o) => analyzeSwipe(p.path, o?.maxLen || input.size.h * 0.55),

  _down: (id, x, y, t) => down(id, x, y, t),
  _move: move,
  _up: up,
};
