// Fingers anywhere on the screen become taps, holds, swipes and the flick. Each counts at its own time stamp.
import type { Judge, Pointer, SwipeDir } from '../../kit/contract';
import { WHITE } from './colors';
import type { Filming } from './filming';
import { aimFrom } from './shot';

/** Pixels within which a finger rests, and from which it has swiped. */
const RESTING = 10;
const SWIPED = 30;
/** A first swipe this soon after the press counts from the press: both are one movement. */
const QUICK_MS = 230;

const judgeOf = (f: Filming): Judge | null => (f.phase === 'take' ? f.R : null);

function onDown(f: Filming, p: Pointer): void {
  const { juice, audio } = f.ctx;
  const R = judgeOf(f);
  f.lastPtr = p.id;
  f.ptr.set(p.id, { ax: p.x, ay: p.y, at: p.t0, used: false });
  f.padPulse = 1;
  juice.burst(p.x, p.y, { shape: 'ring', n: 1, color: WHITE, speed: 0, gravity: 0, size: 14, life: 0.22 });
  if (R && !R.press(0, p.t0)) audio.play('tap', { vol: 0.16 });
}

/** The arrows that a movement may mean: a diagonal has two, the main one first. */
function arrowsOf(dx: number, dy: number): SwipeDir[] {
  const [x, y] = [Math.abs(dx), Math.abs(dy)];
  const both: SwipeDir[] = [dx > 0 ? 'right' : 'left', dy > 0 ? 'down' : 'up'];
  if (x <= y) both.reverse();
  return both.slice(0, Math.min(x, y) >= Math.max(x, y) / 2 ? 2 : 1);
}

function onMove(f: Filming, p: Pointer): void {
  const R = judgeOf(f);
  const anchor = f.ptr.get(p.id);
  if (!R || !anchor) return;
  const dx = p.x - anchor.ax;
  const dy = p.y - anchor.ay;
  const far = Math.hypot(dx, dy);
  if (far < RESTING) anchor.at = p.t;
  if (far < SWIPED) return;
  const time = !anchor.used && p.t - p.t0 < QUICK_MS ? p.t0 : anchor.at;
  f.lastPtr = p.id;
  const met = arrowsOf(dx, dy).some((arrow) => R.swipe(0, arrow, time));
  f.ptr.set(p.id, { ax: p.x, ay: p.y, at: p.t, used: true });
  if (!met) f.ctx.audio.play('swish', { vol: 0.18 });
}

function onUp(f: Filming, p: Pointer, cancelled: boolean): void {
  judgeOf(f)?.release(0, p.t);
  // A finger that was taken away aims nothing: its shot goes to the middle when the wait is over.
  if (f.flick?.id === p.id && !cancelled) aimFrom(f, p);
  f.ptr.delete(p.id);
}

/** Gives back what stops the listening. */
export function listen(f: Filming): (() => void)[] {
  const { input } = f.ctx;
  return [
    input.on('down', (p) => onDown(f, p)),
    input.on('move', (p) => onMove(f, p)),
    input.on('up', (p, cancelled) => onUp(f, p, cancelled)),
  ];
}
