// The six shots of every kind of round, drawn from the round's seed: record ghosts and replays meet the same ones.
import type { Rng } from '../../../shared/rng';
import { clamp } from '../../../shared/values';
import { GH, GW } from '../common/ground';
import { landAt, mkPlan, pFor } from './flight';
import type { Challenge, Settings } from './settings';
import { WALLD, WALLO } from './sizes';

interface Ring {
  x: number;
  y: number;
}

export interface Shot {
  i: number;
  /** Distance to the goal's centre, and the ball's spot. */
  D: number;
  x0: number;
  z0: number;
  /** Wind strength and its direction over the ground. */
  w: number;
  wx: number;
  wz: number;
  /** Unit vectors from the spot to the goal's centre, and to the kicker's right. */
  fx: number;
  fz: number;
  rx: number;
  rz: number;
  /** The last shot: what it asks for doubles the points. */
  boss: boolean;
  ch: Challenge | '';
  /** What the shot asks for, as the last one's challenge or for the trial: hand, hint and gauge show the way to it. */
  asks: Challenge | '';
  /** Plate and rings move. */
  mov: boolean;
  /** Points grow with the distance. */
  mult: number;
  /** Height gained at the goal line per unit of pull. */
  K: number;
  /** Share of the flight that the aiming dots show. */
  frac: number;
  /** Widens the bar for the shots near the goal. */
  ease: number;
  rings: readonly Ring[] | null;
  /** The plate's x on the bar. */
  plate: number | null;
  basket: { x: number; z: number } | null;
  wall: boolean;
  /** The pull that is asked for, how far off it may be, and the x to aim at; set when the shot is first set up. */
  pStar: number;
  pWin: number;
  xStar: number;
}

/** A number, or a range to draw from. */
type Draw = number | readonly [number, number];
interface Line {
  D: Draw;
  x0: Draw;
  w: Draw;
  rings?: boolean;
  plate?: boolean;
  /** "boss": only when the challenge is the basket. */
  basket?: boolean | 'boss';
}

const wide = (a: number): Draw => [-a, a];

const BASE: readonly Line[] = [
  { D: 16, x0: 0, w: 0 },
  { D: 19, x0: wide(2.5), w: 0, rings: true },
  { D: 22, x0: wide(3), w: [1.6, 2.4], plate: true },
  { D: 26, x0: wide(3), w: [2.2, 3], rings: true, basket: true },
  { D: 30, x0: wide(2), w: [2.6, 3.4], plate: true, basket: true },
  { D: [23, 26], x0: wide(2.5), w: [2, 2.8], basket: 'boss' },
];

const MASTER: readonly Line[] = [
  { D: 24, x0: wide(2.5), w: [3, 4], rings: true },
  { D: 28, x0: wide(3), w: [3.4, 4.4], plate: true },
  { D: 32, x0: wide(3), w: [3.8, 4.8], rings: true, basket: true },
  { D: 36, x0: wide(2), w: [4, 5], plate: true, basket: true },
  { D: 40, x0: wide(2), w: [4.2, 5.2], rings: true, plate: true },
  { D: [34, 38], x0: wide(2.5), w: [3.5, 4.5], basket: 'boss' },
];

const trial = (distances: number[], winds: Draw[], basket = false): readonly Line[] =>
  distances.map((D, i) => ({ D, x0: i ? wide(2) : 0, w: winds[i >> 1]!, basket }));

const TRIALS: Record<string, readonly Line[]> = {
  't-spin': trial([16, 18, 20, 22, 24, 26], [0, 0, 0]),
  't-joint': trial([17, 19, 21, 23, 25, 27], [0, [0.8, 1.5], [1, 1.8]]),
  't-wind': trial(
    [18, 20, 22, 24, 26, 28],
    [
      [3.5, 4.2],
      [3.8, 4.5],
      [4, 4.8],
    ],
  ),
  't-basket': trial([16, 19, 22, 25, 28, 31], [0, [1.5, 2.5], [2, 3]], true),
  't-far': trial(
    [26, 28, 30, 32, 34, 36],
    [
      [2, 3],
      [2, 3],
      [2, 3],
    ],
  ),
};

/** What a trial's conditions ask for beyond hitting the bar. */
const ASKED: Record<string, Challenge> = { 't-spin': 'spin', 't-joint': 'joint', 't-basket': 'basket' };

const CHALLENGES: readonly Challenge[] = ['spin', 'joint', 'wall', 'basket'];
const RING = 0.55;

/** Where the ball that clears the bar comes down: the basket stands there. */
function basketFor(s: Shot, tx: number): { x: number; z: number } {
  const calm = { ...s, wx: 0, wz: 0 };
  const { x, z } = landAt(mkPlan(calm, pFor(calm, GH + 1.05), tx, 0));
  return { x: clamp(x, -3, 3), z: clamp(z, 2.4, 7.5) };
}

/** Builds the round's shots. The order of the draws is part of every stored record: never change it. */
export function makeShots(set: Settings, rng: Rng): Shot[] {
  const CHAL = rng.pick(CHALLENGES);
  const table = TRIALS[set.TRID] ?? (set.MASTER ? MASTER : BASE);
  const drawn = table.map((line) => {
    const draw = (d: Draw) => (typeof d === 'number' ? d : rng.range(d[0], d[1]));
    return { line, D: draw(line.D), x0: draw(line.x0), w: draw(line.w) };
  });

  return drawn.map(({ line, D, x0, w }, i) => {
    const boss = i === 5 && !set.TR;
    const ch = boss ? CHAL : '';
    const z0 = -Math.sqrt(D * D - x0 * x0);
    const fx = -x0 / D;
    const fz = -z0 / D;
    // Windless shots draw a direction too.
    const a = rng.range(0, 2 * Math.PI);
    const s: Shot = {
      i,
      D,
      x0,
      z0,
      w,
      wx: w * Math.cos(a),
      wz: w * Math.sin(a),
      fx,
      fz,
      rx: fz,
      rz: -fx,
      boss,
      ch,
      asks: ch || (ASKED[set.TRID] ?? ''),
      mov: set.MASTER,
      mult: 1 + (D - 16) / 24,
      K: 4 * (1 + (D - 16) / 36),
      frac: set.TR ? 0.1 : set.MASTER ? (i < 3 ? 0.1 : 0) : i < 3 ? 0.25 : 0.17,
      ease: set.MASTER || set.TR ? 1 : D < 20 ? 1.5 : D < 27 ? 1.25 : 1,
      rings: line.rings || set.GOLD ? [-1, 1].map((side) => ({ x: side * (GW - RING), y: GH - RING })) : null,
      plate: null,
      basket: null,
      wall: ch === 'wall',
      pStar: -1,
      pWin: 0,
      xStar: 0,
    };
    if (line.plate) s.plate = (rng.chance(0.5) ? 1 : -1) * rng.range(1, 2.6);
    if (line.basket === true || (line.basket && ch === 'basket')) s.basket = basketFor(s, rng.range(-1.6, 1.6));
    return s;
  });
}

// ── Moving targets ──────────────────────────────────────────────────────────

/** The plate's x at a moment of the game's clock. */
export function plateX(s: Shot, clock: number): number {
  if (s.plate === null) return 0;
  if (!s.mov) return s.plate;
  return clamp(s.plate + 1.3 * Math.sin(0.9 * clock + s.i), -GW + 0.5, GW - 0.5);
}

export function ringX(s: Shot, ring: Ring, clock: number): number {
  if (!s.mov) return ring.x;
  return ring.x - Math.sign(ring.x) * (0.45 + 0.45 * Math.sin(1.1 * clock + s.i));
}

// ── Where things stand on the ground ────────────────────────────────────────

type Place = readonly [x: number, z: number];
/** Metres ahead of the ball's spot along the shot line, and to the right of it. */
const from = (s: Shot, ahead: number, right: number): Place => [
  s.x0 + s.fx * ahead + s.rx * right,
  s.z0 + s.fz * ahead + s.rz * right,
];

export const kickerXZ = (s: Shot): Place => from(s, -0.35, -0.55);
/** Where a returning ball is stopped. */
export const trapXZ = (s: Shot): Place => from(s, -0.05, -0.25);
export const flagXZ = (s: Shot): Place => from(s, 1, 1.25);
/** One of the three wall mannequins. */
export const manXZ = (s: Shot, k: number): Place => from(s, WALLD, WALLO[k]!);

/** Distance along the shot line from the spot, and to the right of it. */
export const along = (s: Shot, x: number, z: number): number => (x - s.x0) * s.fx + (z - s.z0) * s.fz;
export const aside = (s: Shot, x: number, z: number): number => (x - s.x0) * s.rx + (z - s.z0) * s.rz;
