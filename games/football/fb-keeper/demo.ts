// The intro: the gloves follow the teaching hand slowly to the left, and dive when it jerks to the right.

import { clamp } from '../../../shared/values';
import type { Demo } from '../../kit/contract';
import { GAIN } from './controls';
import { aimAt, dive, toReadyPoint, updateGloves } from './gloves';
import type { Layout } from './layout';
import type { Match } from './match';

/** The hand's timing in ms: before it comes, one pass, the pause after it, and all of its show. */
const [WAIT, PASS, PAUSE, SHOW] = [900, 1400, 450, 3000];
/** Pieces of the slow part, and its length as a share of the screen's width. */
const SLOW = 8;
const REACH = 0.17;

export function ghostPath({ W, H }: Layout): Demo {
  const slow = Array.from({ length: SLOW + 1 }, (_, i) => [
    (0.5 - (REACH * i) / SLOW) * W,
    (0.84 - 0.02 * Math.sin((Math.PI * i) / SLOW)) * H,
  ]);
  return { kind: 'drag', path: [...slow, [0.76 * W, 0.79 * H]], ms: PASS };
}

/** `ms` is the real time since the intro began. */
export function ghostDrive(m: Match, ms: number, dt: number): void {
  const { gl, L } = m;
  const clock = ms - WAIT;
  if (clock < 0 || clock > SHOW) {
    if (gl.st === 'ready') aimAt(m, L.cx, L.readyY);
  } else {
    const lt = clock % (PASS + PAUSE);
    const piece = ((1 - Math.cos(Math.PI * clamp(lt / PASS, 0, 1))) / 2) * (SLOW + 1);
    if (lt < 30 && gl.st !== 'ready') toReadyPoint(m);
    if (piece < SLOW) aimAt(m, L.cx - (REACH * L.W * GAIN * piece) / SLOW, L.readyY);
    else if (lt < PASS) dive(m, 1, -0.35, true);
  }
  updateGloves(m, dt);
}
