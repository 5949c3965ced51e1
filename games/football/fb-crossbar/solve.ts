// Which pull leads where: asked by the gauge, by the hand and the hint that show it, and by the synthetic player.

import { BR, GH, GW, ND } from '../common/ground';
import { crossOf, landAt, mkPlan, pFor, posAt, type Spin } from './flight';
import { aside, type Shot } from './shots';
import { WALLD, WALLW } from './sizes';

type Aim = readonly [power: number, x: number];

/** The shot with only a share of its wind: a player may allow for less than all of it. */
const withWind = (s: Shot, share: number): Shot => ({ ...s, wx: s.wx * share, wz: s.wz * share });

/** Halves the range of powers until the shot is neither short nor far. */
function bisect(lo: number, hi: number, steps: number, isShort: (p: number) => boolean): number {
  let [a, b] = [lo, hi];
  for (let i = 0; i < steps; i++) {
    const p = (a + b) / 2;
    if (isShort(p)) a = p;
    else b = p;
  }
  return (a + b) / 2;
}

export function solveBar(shot: Shot, tx: number, ty: number, spin: Spin, share: number): Aim {
  const s = withWind(shot, share);
  let aim = tx;
  let p = 0;
  for (let pass = 0; pass < 4; pass++) {
    p = bisect(-0.2, 1.3, 22, (power) => crossOf(mkPlan(s, power, aim, spin)).y < ty);
    aim += tx - crossOf(mkPlan(s, p, aim, spin)).x;
  }
  return [p, aim];
}

/** The pull into the basket. The ball crosses the line at least `above` metres over the bar. */
export function solveBasket(shot: Shot, share: number, above = 0.35): Aim {
  const s = withWind(shot, share);
  const { x, z } = shot.basket!;
  let aim = x;
  let p = 0;
  for (let pass = 0; pass < 4; pass++) {
    p = bisect(pFor(s, GH + above), pFor(s, GH + 3), 20, (power) => landAt(mkPlan(s, power, aim, 0)).z < z);
    aim += x - landAt(mkPlan(s, p, aim, 0)).x;
  }
  return [p, aim];
}

/** The least power that carries the ball past the net's roof, where a shorter one stays lying. */
export const overNet = (s: Shot, aim: number): number =>
  bisect(pFor(s, GH + BR), pFor(s, GH + 3), 20, (power) => landAt(mkPlan(s, power, aim, 0), GH + BR).z < ND);

/** The joint that is asked for: a trial wants both in turn. */
export const jointX = (s: Shot): number => ((s.ch ? s.x0 < 0 : s.i % 2 === 0) ? -1 : 1) * (GW - 0.12);
/** Aimed so far aside, the ball passes the wall, unless the way is long or the wind is strong. */
export const WALL_X = GW - 0.55;
const WIDER = [WALL_X, GW - 0.3, GW - 0.06];

/** How far from the wall's middle a ball passes that meets the bar at x. */
function passing(s: Shot, x: number): number {
  const [p, aim] = solveBar(s, x, GH, 0, 1);
  const plan = mkPlan(s, p, aim, 0);
  const v = plan.vx * s.fx + plan.vz * s.fz;
  const a = plan.ax * s.fx + plan.az * s.fz;
  const at = posAt(plan, (2 * WALLD) / (v + Math.sqrt(v * v + 2 * a * WALLD)), { x: 0, y: 0, z: 0 });
  return Math.abs(aside(s, at.x, at.z));
}

/** Where on the bar to aim so that the ball passes beside the wall: no farther out than it must. */
export function besideWall(s: Shot): number {
  // First the side from which the wind blows: aimed against the wind, the ball flies a wider bow round the wall.
  const side = s.wx * s.rx + s.wz * s.rz > 0 ? -1 : 1;
  const tries = WIDER.flatMap((x) => [side * x, -side * x]);
  return tries.find((x) => passing(s, x) > WALLW + BR + 0.03) ?? side * (GW - 0.12);
}
