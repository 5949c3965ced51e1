// The gestures: each recogniser owns the pointers that begin in its zone and tells its caller what they mean.
// A numeric option of 0 means its default.

import { clamp } from '../../../shared/values';
import type {
  Dir,
  DirSwipeOptions,
  DragOptions,
  DragRecognizer,
  HoldOptions,
  HoldRecognizer,
  Point,
  Pointer,
  Recognizer,
  SwipeOptions,
  TapOptions,
  ZoneOptions,
} from '../types';
import { analyzeSwipe } from './swipe';

/** A recogniser as the input sees it: with the handlers of its pointers. */
export interface OwnRecognizer extends Recognizer {
  plays?: ZoneOptions['plays'];
  /** When a finger was last refused a place, or took one by a stroke. */
  asked: number;
  down(p: Pointer): void;
  move(p: Pointer): void;
  up(p: Pointer, cancelled: boolean): void;
  /** Work of every fixed step of play. */
  update?(dt: number): void;
}

type Size = { w: number; h: number };

type Common = Recognizer & Pick<OwnRecognizer, 'plays' | 'asked'>;

function common(kind: Recognizer['kind'], o: ZoneOptions, many: boolean): Common {
  const multi = o.multi ?? many;
  const made: Common = {
    kind,
    on: true,
    busy: 0,
    multi,
    hands: o.hands || (multi ? Number.POSITIVE_INFINITY : 1),
    plays: o.plays,
    asked: Number.NEGATIVE_INFINITY,
    zone: o.zone ?? null,
    off() {},
    enable(b) {
      made.on = b;
    },
  };
  return made;
}

function swipe(o: SwipeOptions, size: Size): OwnRecognizer {
  const analyze = (p: Pointer) => analyzeSwipe(p.path, o.maxLen || size.h * 0.55);
  return Object.assign(common('swipe', o, false), {
    down: (p: Pointer) => o.onStart?.(p),
    move: (p: Pointer) => o.onMove?.(p, analyze(p)),
    up(p: Pointer, cancelled: boolean) {
      const res = analyze(p);
      if (cancelled) o.onCancel?.(p);
      else if (res.len >= (o.minLen || 36)) o.onEnd?.(res, p);
      else ((!p.slid && o.onTap) || o.onCancel)?.(p);
    },
  });
}

function hold(o: HoldOptions): OwnRecognizer & HoldRecognizer {
  let held: Pointer | null = null;
  const chargeOf = (ms: number) => {
    const share = ms / (o.maxMs || 1000);
    if (!o.pingpong) return clamp(share, 0, 1);
    const phase = share % 2;
    return phase <= 1 ? phase : 2 - phase;
  };
  return Object.assign(common('hold', o, false), {
    holding: () => !!held,
    down(p: Pointer) {
      held = p;
      o.onStart?.(p);
    },
    move() {},
    up(p: Pointer, cancel: boolean) {
      held = null;
      const ms = p.t - p.t0;
      o.onRelease?.({ charge: chargeOf(ms), ms, x: p.x, y: p.y, cancel }, p);
    },
    // The finger presses in real time: slow motion doesn't slow the charge.
    update() {
      if (!held) return;
      const ms = performance.now() - held.t0;
      o.onCharge?.(chargeOf(ms), ms, held);
    },
  });
}

function drag(o: DragOptions, size: Size): OwnRecognizer & DragRecognizer {
  const target: Point = o.target ?? { x: size.w / 2, y: size.h / 2 };
  const gain = o.gain || 1;
  const relative = o.mode === 'relative';
  const jerk = o.jerk || 1500;
  const last: Point = { x: 0, y: 0 };
  const coast: Point = { x: 0, y: 0 };
  let finger: Pointer | null = null;
  /** A jerk is told once: the next one counts when the finger has slowed down in between. */
  let open = true;

  const follow = (p: Pointer) => {
    target.x = relative ? target.x + (p.x - last.x) * gain : p.x + (o.offsetX ?? 0);
    target.y = relative ? target.y + (p.y - last.y) * gain : p.y + (o.offsetY ?? 0);
    last.x = p.x;
    last.y = p.y;
    clampTarget();
  };
  const clampTarget = () => {
    const b = o.bounds;
    if (!b) return;
    target.x = clamp(target.x, b.x, b.x + b.w);
    target.y = clamp(target.y, b.y, b.y + b.h);
  };
  const tellJerk = (p: Pointer) => {
    const { vx, vy } = p;
    const speed = Math.hypot(vx, vy);
    if (open && speed > jerk) {
      open = false;
      o.onJerk?.({ vx, vy, speed, dir: { x: vx / speed, y: vy / speed } }, target, p);
    } else if (speed < jerk * 0.4) open = true;
  };

  return Object.assign(common('drag', o, false), {
    target,
    active: () => !!finger,
    down(p: Pointer) {
      finger = p;
      open = true;
      coast.x = 0;
      coast.y = 0;
      last.x = p.x;
      last.y = p.y;
      follow(p);
      o.onDown?.(target, p);
    },
    move(p: Pointer) {
      if (p !== finger) return;
      follow(p);
      o.onMove?.(target, p);
      if (o.onJerk) tellJerk(p);
    },
    up(p: Pointer, cancelled: boolean) {
      if (p === finger) {
        const k = o.inertia ? (relative ? gain : 1) : 0;
        finger = null;
        coast.x = p.vx * k;
        coast.y = p.vy * k;
      }
      o.onUp?.(target, p, cancelled);
    },
    update(dt: number) {
      if (finger || !o.inertia || (Math.abs(coast.x) < 2 && Math.abs(coast.y) < 2)) return;
      target.x += coast.x * dt;
      target.y += coast.y * dt;
      const left = o.inertia ** dt;
      coast.x *= left;
      coast.y *= left;
      clampTarget();
      o.onMove?.(target, null);
    },
  });
}

function tap(o: TapOptions): OwnRecognizer {
  return Object.assign(common('tap', o, true), {
    down: (p: Pointer) => o.onPress?.(p),
    move() {},
    up(p: Pointer, cancelled: boolean) {
      const near = Math.hypot(p.x - p.x0, p.y - p.y0) <= (o.maxMove || 24);
      if (!cancelled && !p.slid && near && p.t - p.t0 <= (o.maxMs || 450)) o.onTap?.(p);
      o.onRelease?.(p, cancelled);
    },
  });
}

function dirSwipe(o: DirSwipeOptions): OwnRecognizer {
  return Object.assign(common('dirSwipe', o, true), {
    down: (p: Pointer) => o.onStart?.(p),
    move(p: Pointer) {
      const dx = p.x - p.x0;
      const dy = p.y - p.y0;
      if (p.data.fired || Math.hypot(dx, dy) < (o.minLen || 28)) return;
      const across: Dir = dx > 0 ? 'right' : 'left';
      const along: Dir = dy > 0 ? 'down' : 'up';
      p.data.fired = true;
      o.onDir?.(Math.abs(dx) > Math.abs(dy) ? across : along, p);
    },
    up(p: Pointer, cancelled: boolean) {
      if (!cancelled && !p.slid && !p.data.fired && p.t - p.t0 < 450) o.onTap?.(p);
      o.onRelease?.(p, cancelled);
    },
  });
}

export const makeRecognizer = { swipe, hold, drag, tap, dirSwipe };
