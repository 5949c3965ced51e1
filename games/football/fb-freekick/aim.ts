// What a stroke of the finger means: where the ball goes, how fast, and how it bends.

import { clamp } from '../../../shared/values';
import type { SwipeResult } from '../../kit/contract';
import { BR, type Camera, GH, pj } from '../common/ground';
import { ballScreen, restCam, wayOf, type XY } from './camera';
import type { Move } from './content';
import type { Match } from './match';
import { hgt, mkW, type Plan } from './plan';

/** A stroke sideways or down kicks nothing. */
export const pointsUp = (res: SwipeResult): boolean => res.dir.y <= -0.22;

/** The ball's speed in m/s for a stroke's in px/s, and back. */
const ballSpeed = (stroke: number): number => 18 + 10 * clamp((stroke - 700) / 2300, 0, 1);
export const strokeSpeed = (V: number): number => 700 + ((V - 18) / 10) * 2300;

/** Whether the stroke asks for a dry leaf: it bends most at its very end, a mere curve in its middle. */
export function dryLeaf({ cut, path, dir, x0, y0 }: SwipeResult): boolean {
  if (!cut || path.length < 4) return false;
  let length = 0;
  let most = 0;
  let mostAt = 0;
  for (let i = 1; i < path.length; i++) {
    const { x, y } = path[i]!;
    length += Math.hypot(x - path[i - 1]!.x, y - path[i - 1]!.y);
    const off = Math.abs(dir.x * (y - y0) - dir.y * (x - x0));
    if (off > most) [most, mostAt] = [off, length];
  }
  return mostAt > 0.68 * length;
}

/** Points at equal distances along a line, its ends included. */
export function evenly(line: readonly XY[], n: number): XY[] {
  const steps = line.slice(1).map(([x, y], i) => Math.hypot(x - line[i]![0], y - line[i]![1]));
  const length = steps.reduce((sum, step) => sum + step, 0);
  let i = 0;
  let before = 0;
  return Array.from({ length: n }, (_, k) => {
    const way = (length * k) / (n - 1);
    while (i < steps.length - 1 && before + steps[i]! < way) before += steps[i++]!;
    const [[ax, ay], [bx, by]] = [line[i]!, line[i + 1]!];
    const share = Math.min(1, (way - before) / (steps[i] || 1));
    return [ax + (bx - ax) * share, ay + (by - ay) * share];
  });
}

/** A stroke that is this near to the legend's dots, on average and in lengths of the stroke, follows them. */
const NEAR = 0.08;

/** The legend's kick when the finger has followed its dots, else null. */
function traced(m: Match, { path, len }: SwipeResult): Plan | null {
  const { lp } = m.s;
  if (!lp || path.length < 2) return null;
  const dots = evenly(wayOf(restCam(m), lp), 12);
  const drawn = evenly(
    path.map(({ x, y }): XY => [x, y]),
    12,
  );
  const off = drawn.reduce((sum, [x, y], i) => sum + Math.hypot(x - dots[i]![0], y - dots[i]![1]), 0) / 12;
  return off < NEAR * len ? lp : null;
}

export function moveOf(m: Match, res: SwipeResult): Move | null {
  const { MOVE } = m.set;
  if (!MOVE || dryLeaf(res) || traced(m, res)) return null;
  const bow = Math.abs(res.curveN);
  const meant = MOVE === 'outside' ? bow >= 0.6 : res.speed >= 2500 && bow < 0.15 && hgt(res.power) > 0.6;
  return meant ? MOVE : null;
}

/** The x on the goal line, at the height ay, that lies on the ray from the screen point (bx, by) along (ux, uy). */
function aimX(c: Camera, bx: number, by: number, ux: number, uy: number, ay: number): number {
  const off = (x: number) => {
    const p = pj(c, x, ay, 0);
    return (p.x - bx) * uy - (p.y - by) * ux;
  };
  let [a, b] = [-24, 24];
  const [offA, offB] = [off(a), off(b)];
  if (offA * offB > 0) return Math.abs(offA) < Math.abs(offB) ? a : b;
  for (let i = 0; i < 34; i++) {
    const x = (a + b) / 2;
    if (off(x) * offA > 0) a = x;
    else b = x;
  }
  return (a + b) / 2;
}

/**
 * A short flick aims by its direction and length, a stroke that reaches the goal by the point where it ends. A stroke
 * that ends less than a goal's height below the goal mixes both.
 */
function aimOf(m: Match, res: SwipeResult): [x: number, y: number] {
  const [bx, by] = ballScreen(m);
  const c = restCam(m);
  const ay = hgt(res.power);
  const ax = aimX(c, bx, by, res.dir.x, res.dir.y, ay);
  // The ray through the finger meets the goal's plane at the depth d.
  const slant = (res.x1 - c.cx) / c.f;
  const towards = c.fz + slant * c.rz;
  if (towards <= 0) return [ax, ay];
  const d = -c.z / towards;
  const height = c.y - ((res.y1 - c.yH) * d) / c.f;
  const w = clamp(1 + height / GH, 0, 1);
  const x = c.x + d * (c.fx + slant * c.rx);
  return [ax + (x - ax) * w, ay + (clamp(height, BR, 4.4) - ay) * w];
}

export const MOVE_CURL: Record<Move, number> = { knuckle: 0, outside: 1.5 };
export const WOBBLE = 0.2;

/** How the ball is struck: the curl, speed and dry leaf that the stroke asks for. */
function styleOf(res: SwipeResult): Pick<Plan, 'cn' | 'V' | 'cut'> {
  const cut = dryLeaf(res);
  return { cn: res.curveN * (cut ? 0.35 : 1), V: ballSpeed(res.speed), cut };
}

export function planFrom(m: Match, res: SwipeResult, mv: Move | null = null): Plan {
  const [ax, ay] = aimOf(m, res);
  const { cn, V, cut } = traced(m, res) ?? styleOf(res);
  const pl = mkW(m.s, clamp(ax, -14, 14), ay, V, cn * (mv ? MOVE_CURL[mv] : 1), cut);
  pl.mv = mv;
  if (mv === 'knuckle') {
    pl.kn = m.ctx.rng.chance(0.5) ? WOBBLE : -WOBBLE;
    pl.knE = pl.ax >= 0 ? -0.75 : 0.75;
  }
  return pl;
}
