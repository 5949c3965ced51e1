// Fingers on the stage: every touch becomes one pointer, and each pointer belongs to at most one recogniser.
// Positions are layout pixels of the stage, times milliseconds of the page's monotonic clock.
import { assign } from '../../../shared/values';
import { reportThrown } from '../g3';
import { makeRecognizer, type OwnRecognizer } from './recognizers';
import { analyzeSwipe } from './swipe';
import type { Input, InputEntry, Pointer, Zone } from './types';

const MAX_PATH = 400;
const MAX_LOG = 6000;
const LOG_EVERY = 33;
const SPEED_OVER = 80;

type Listeners = { down: ((p: Pointer) => void)[]; move: ((p: Pointer) => void)[] } & {
  up: ((p: Pointer, cancelled: boolean) => void)[];
};

let recognizers: OwnRecognizer[] = [];
let listeners: Listeners = { down: [], move: [], up: [] };
const pointers = new Map<number, Pointer>();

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

// ── The road of every touch ─────────────────────────────────────────────────

function holds(zone: Zone, x: number, y: number): boolean {
  if (!zone) return true;
  if (typeof zone === 'function') return !!zone(x, y);
  return x >= zone.x && x <= zone.x + zone.w && y >= zone.y && y <= zone.y + zone.h;
}

function down(id: number, x: number, y: number, t: number): void {
  if (!input.enabled) return;
  // A finger whose end was lost (a dialog took it) must not leave its owner busy for ever.
  if (pointers.has(id)) up(id, null, null, t, true);
  const p: Pointer = { id, x, y, x0: x, y0: y, t, t0: t, path: [{ x, y, t }], vx: 0, vy: 0, owner: null, data: {} };
  pointers.set(id, p);
  log(0, p);
  for (const fn of [...listeners.down]) fn(p);
  const owner = recognizers.find((r) => r.on && (r.multi || !r.busy) && holds(r.zone, x, y));
  if (!owner || !pointers.has(id)) return;
  p.owner = owner;
  owner.busy++;
  owner.down(p);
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
  const p = pointers.get(id);
  if (!p) return;
  p.x = x;
  p.y = y;
  p.t = t;
  keepPoint(p);
  findSpeed(p);
  log(1, p);
  for (const fn of [...listeners.move]) fn(p);
  (p.owner as OwnRecognizer | null)?.move(p);
}

function up(id: number, x: number | null, y: number | null, t: number, cancelled = false): void {
  const p = pointers.get(id);
  if (!p) return;
  // Where a cancelled touch is said to end means nothing: as a move it could pass for a swipe.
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

let stage: HTMLElement | null = null;
let stageRect: DOMRect | null = null;

const timeOf = (event: Event) => event.timeStamp || performance.now();

function send(to: typeof move, event: PointerEvent): void {
  stageRect ??= stage!.getBoundingClientRect();
  to(event.pointerId, event.clientX - stageRect.left, event.clientY - stageRect.top, timeOf(event));
}

function attach(el: HTMLElement): void {
  stage = el;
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
  listen('pointerdown', (event) => {
    // Buttons and overlays on the stage handle their own taps.
    if (!input.enabled || (event.target as Element).closest('[data-ui]')) return;
    event.preventDefault();
    try {
      el.setPointerCapture(event.pointerId);
    } catch {
      // the finger is followed as long as it stays on the stage
    }
    stageRect = null;
    send(down, event);
  });
  listen('pointermove', (event) => {
    if (!pointers.has(event.pointerId)) return;
    const parts = event.getCoalescedEvents?.() ?? [];
    if (parts.length > 1) for (const part of parts) send(move, part);
    else send(move, event);
  });
  const end = (cancelled: boolean) => (event: PointerEvent) => send((id, x, y, t) => up(id, x, y, t, cancelled), event);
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
  refresh() {
    stageRect = null;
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
    // A finger that moved or lifted during the pause did so, for the round, at its beginning.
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
    for (const id of [...pointers.keys()]) up(id, null, null, performance.now(), true);
  },
  reset() {
    recognizers = [];
    listeners = { down: [], move: [], up: [] };
    pointers.clear();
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

  _down: down,
  _move: move,
  _up: up,
};
