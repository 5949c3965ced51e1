// Fingers on the highway. Every touch is judged at its own time, so a slow frame never makes the child late.
import { clamp } from '../../../shared/values';
import type { Judge, Pointer } from '../../kit/contract';
import { DRUMMING, MOST_EMPTY, onLane, type Show, songTime } from './show';

/** The top share of the screen belongs to the score and the pause button. */
const HEAD = 0.18;
/**
 * Pixels sideways that make a swipe. It is judged at the time at which the finger came down, or, if that was more than
 * `RESTED` ms ago, at the time of the movement.
 */
const SWIPE = 26;
const RESTED = 220;
/** Seconds after a hit in which another touch of its lane is an eager child's second tap. */
const ECHO = 0.25;

/** During the warm-up the screen has two halves, afterwards three thirds. */
function laneOf(s: Show, x: number): number {
  const { set, GM } = s;
  const warmingUp = () => songTime(s) < set.SWITCH_T || s.notes.some((n) => n.data.wave === 0 && n.state === 0);
  if (set.TIER1 && warmingUp()) return x < GM.cx ? 0 : 2;
  return clamp(Math.floor((3 * x) / GM.W), 0, 2);
}

function isEcho(s: Show, lane: number): boolean {
  const now = songTime(s);
  return s.notes.some((n) => n.lane === lane && n.hitAt !== undefined && n.hitAt > now - ECHO);
}

function down(s: Show, R: Judge, p: Pointer): void {
  if (s.ended || p.y < HEAD * s.GM.H) return;
  const lane = laneOf(s, p.x);
  s.fx.press[lane] = 1;
  const used = !!R.press(lane, p.t);
  s.fingers.set(p.id, { lane, used, echo: !used && isEcho(s, lane) });
}

/** A touch that met no note costs nothing, but several of them end the run of hits: drumming must not build one. */
function inVain(s: Show, R: Judge): void {
  s.empty = Math.min(MOST_EMPTY, s.empty + 1);
  if (s.empty < DRUMMING) return;
  R.stats.combo = 0;
  s.topSince = 0;
}

function move(s: Show, R: Judge, p: Pointer): void {
  const finger = s.fingers.get(p.id);
  const dx = p.x - p.x0;
  if (s.ended || !finger || finger.used || Math.abs(dx) < SWIPE || Math.abs(dx) <= 0.8 * Math.abs(p.y - p.y0)) return;
  finger.used = true;
  if (!R.swipe(null, dx > 0 ? 'right' : 'left', p.t - p.t0 > RESTED ? p.t : p.t0)) inVain(s, R);
}

/** Also for a cancelled touch: its finger is gone. The judge forgives a hold that a pause has cut. */
function up(s: Show, R: Judge, p: Pointer): void {
  const finger = s.fingers.get(p.id);
  s.fingers.delete(p.id);
  if (!finger || s.ended) return;
  if (!finger.used && !finger.echo) inVain(s, R);
  // A second finger that leaves the lane must not end what the first still holds.
  if (!onLane(s, finger.lane)) R.release(finger.lane, p.t);
}

export function bindInput(s: Show, R: Judge): void {
  const { input } = s.ctx;
  s.offs.push(
    input.on('down', (p) => down(s, R, p)),
    input.on('move', (p) => move(s, R, p)),
    input.on('up', (p) => up(s, R, p)),
  );
}
