// The view from behind the kicker: how its background lies on the screen, and where the goal's mouth is.
import { clamp } from '../../../shared/values';
import type { Point } from '../../kit/contract';
import { ballScr } from './camera';
import { type Filming, TOP } from './filming';
import type { Goal, KeyPoints } from './goal';
import type { View } from './snapshot';

export const backgroundOf = (goal: Goal): string => (goal.bg === 'angle' ? 'bg-angle' : 'bg-freekick');
export const keyPointsOf = (goal: Goal): KeyPoints | undefined => globalThis.FB_BG?.[backgroundOf(goal)];

export interface Placement {
  /** The background's size and key points. */
  FKP: KeyPoints;
  /** Screen pixels per pixel of the background, and the screen point of its origin. */
  k: number;
  tx: number;
  ty: number;
}

/** The bar comes no higher than this: the top corners must not hide behind the score, nor from afar behind the card. */
const BAR_Y = { angle: TOP + 42, afar: TOP + 66 };

/** Only for a goal whose background has its key points. */
export function fkGeom({ attack: { goal }, L: { W, H, stripTop }, set }: Filming): Placement {
  const FKP = keyPointsOf(goal)!;
  const [left, foot] = FKP.points.goal_bl!;
  const [right] = FKP.points.goal_br!;
  const angle = goal.bg === 'angle';
  const k = angle ? (W / FKP.w) * (set.gold ? 1.1 : 1) : ((set.gold ? 0.82 : 0.74) * W) / (right - left);
  const highest = BAR_Y[angle ? 'angle' : 'afar'] - FKP.points.goal_tl![1] * k;
  const ty = angle
    ? Math.min(0, Math.max(highest, stripTop - 16 - FKP.points.ball![1] * k))
    : clamp(Math.max(highest, Math.min(H / 2, stripTop - 210) - foot * k), H - FKP.h * k, 0);
  return { FKP, k, ty, tx: clamp(W / 2 - ((left + right) / 2) * k, W - FKP.w * k, 0) };
}

/** A key point on the screen. */
export function fkPt({ FKP, k, tx, ty }: Placement, name: string): Point {
  const [x, y] = FKP.points[name]!;
  return { x: tx + x * k, y: ty + y * k };
}

const between = (a: Point, b: Point, t: number): Point => ({ x: a.x + (b.x - a.x) * t, y: a.y + (b.y - a.y) * t });

/** u runs from the left post (−1) to the right, v from the grass (0) to the bar; both stay a little inside. */
export function goalPt(FK: Placement, u: number, v: number): Point {
  const t = 0.5 + 0.44 * u;
  const bottom = between(fkPt(FK, 'goal_bl'), fkPt(FK, 'goal_br'), t);
  const top = between(fkPt(FK, 'goal_tl'), fkPt(FK, 'goal_tr'), t);
  return between(bottom, top, 0.86 * v);
}

/** Where on the screen the shot enters the goal. */
export const shotTarget = (f: Filming, s: View): Point =>
  f.finBack ? goalPt(fkGeom(f), s.tu, s.tv) : ballScr(f, { ...s, shotK: 1, goalT: -1 });
