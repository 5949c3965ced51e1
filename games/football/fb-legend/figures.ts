// Everybody on the pitch at a beat: where he is, which way he faces, and what his body does.
import { clamp } from '../../../shared/values';
import type { Point } from '../../kit/contract';
import { ballAt, newSpot } from './attack';
import type { Filming } from './filming';
import type { Figure } from './goal';
import { TURN } from './shapes';
import type { View } from './snapshot';
import { at, vel } from './track';

/** `x` and `y` are his feet on the screen and `spr` is the scale of his sheet, once a camera has seen him. */
export interface Entity extends Point {
  spr: number;
  id: string;
  F: Figure;
  /** His place in the goal's list: it decides which of two sheets shows a mate or a rival. */
  n: number;
  X: number;
  Y: number;
  /** Metres off the grass. */
  z: number;
  /** The stride: its phase in radians, and its width from 0.1 to 1. */
  ph: number;
  amp: number;
  /** 1 towards the screen's right, −1 towards its left. */
  face: number;
  /** Radians: forwards, and lying (negative). */
  lean: number;
  lie: number;
  /** A keeper: he runs back to his goal; 0 to 1 through his dive. */
  back: boolean;
  dive: number;
  /** The scorer: 0 to 1 through a feint, else −1. */
  feintK: number;
}

/** Metres of one cycle of a run. */
const STRIDE = 2.2;

const stand = { x: 0, y: 0, d: 0 };
const motion = { x: 0, y: 0 };
const ball = newSpot();

const within = (b: number) => (span: readonly [number, number, ...unknown[]]) => span[0] <= b && b < span[1];

function strikePose(e: Entity, b: number): void {
  const pose = e.F.pose?.find(within(b));
  if (!pose) return;
  const [from, to, kind] = pose;
  const p = (b - from) / (to - from);
  const swell = Math.sin(p * Math.PI);
  if (kind === 'stagger') [e.lean, e.amp] = [-0.35 * swell, 0.35];
  else if (kind === 'turn') [e.lean, e.face] = [-0.2 * swell, -e.face];
  else if (kind === 'jump') [e.z, e.amp] = [0.6 * swell, 0.15];
  else if (kind === 'fall') {
    const down = Math.min(1, 3 * p);
    [e.lie, e.amp] = [-1.35 * down, 0.2 * (1 - down)];
  } else {
    e.dive = Math.min(1, 30 * p);
    [e.lie, e.amp] = [-1.45 * e.dive, 0];
  }
}

function actHero({ attack }: Filming, e: Entity, { beat: b, stumble }: View): void {
  for (const feint of attack.FEINT) if (b >= feint - 0.15 && b < feint + 0.55) e.feintK = (b - feint + 0.15) / 0.7;
  if (stumble > 0) [e.lean, e.amp] = [-0.4 * stumble, 0.6 * e.amp];
  if (attack.LEAN.some(({ b0, b1 }) => b0 <= b && b < b1)) e.lean += 0.12;
}

/** From the far touchline to the near one. */
export function entities(f: Filming, s: View): Entity[] {
  const { attack } = f;
  const { bpm, mirror } = f.TK[s.take]!;
  const b = s.beat;
  ballAt(attack, b, ball);
  const all = Object.entries(attack.goal.figs).map(([id, F], n) => {
    const { x: X, y: Y, d } = at(attack.tracks[id]!, b, stand);
    const { x: dx, y: dy } = vel(attack.tracks[id]!, b, motion);
    const towards = F.face?.find(within(b))?.[2] ?? (Math.abs(dx) > 0.25 ? dx : ball.x - X);
    const e: Entity = {
      id,
      F,
      n,
      X,
      Y,
      z: 0,
      x: 0,
      y: 0,
      spr: 1,
      lean: 0,
      lie: 0,
      dive: 0,
      feintK: -1,
      ph: (d / STRIDE) * TURN,
      amp: clamp((Math.hypot(dx, dy) * bpm) / 60 / 6.5, 0.1, 1),
      face: towards >= 0 === mirror ? -1 : 1,
      back: F.k === 'keeper' && dx > 1,
    };
    strikePose(e, b);
    if (F.k === 'hero') actHero(f, e, s);
    return e;
  });
  return all.sort((one, other) => other.Y - one.Y);
}

/** A rival's slide or fall, and how far through it he is. */
export function defPose({ fall, tack }: Figure, b: number): { a: 'tackle' | 'fall'; k: number } | null {
  if (fall && within(b)(fall)) {
    // A rival who is beaten while he slides is on the grass already, and stays there.
    if (tack?.some((t) => Math.abs(t + 0.25 - fall[0]) < 0.01)) return { a: 'tackle', k: 1 };
    return { a: 'fall', k: Math.min(1, (b - fall[0]) / 0.6) };
  }
  const t = tack?.find((t) => t - 0.45 <= b && b < t + 0.25);
  return t === undefined ? null : { a: 'tackle', k: (b - t + 0.45) / 0.7 };
}
