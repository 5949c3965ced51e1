// The five kicks of a round: where the ball lies, how the wall stands and who keeps goal. All of it from the seed.

import type { Rng } from '../../../shared/rng';
import { shuffle } from '../../kit/num';
import { GH, GW } from '../common/ground';
import { CHARACTERS, type Character, type CharacterId } from './content';
import { mk, type Plan } from './plan';
import type { Settings } from './settings';

/** The wall's distance from the ball. */
const WD = 9.15;

export interface Shot {
  i: number;
  /** The ball's spot, its depth before the goal line and its distance from the goal's centre. */
  x0: number;
  z0: number;
  dz: number;
  D: number;
  /** The kick's own axes on the ground: forward to the goal's centre, and to the right. */
  fx: number;
  fz: number;
  rx: number;
  rz: number;
  /** The final. */
  boss: boolean;
  /** The post that the wall covers (+1 right), and its side in the kick's own axes. */
  near: number;
  sg: number;
  /** The wall: its distance, whether it jumps, the sideways offset of its outer edge and of each man. */
  wd: number;
  jump: boolean;
  edge: number;
  wl: number[];
  /** The goalkeeper: where he starts, his reaction time, speed and factor of reach. */
  kx0: number;
  kr: number;
  kv: number;
  kreach: number;
  /** His weak side (0: none), his habit of stepping early, and how far he follows the kicker's aim. */
  weak: number;
  early: boolean;
  read: number;
  /** His character in a master round, his kit and the size he is drawn at. */
  ch: CharacterId | null;
  kcol: string;
  ksz: number;
  /** The target: kind 1 adds points, kind 2 doubles them. */
  ring: { x: number; y: number; k: number } | null;
  /** Acceleration along the goal line, m/s². */
  wind: number;
  /** The legend's own flight. */
  lp: Plan | null;
  /** Framing: metres behind the ball, focal length, horizon, and how far left of the ball the kicker still fits in. */
  cam: { cz: number; f: number; yH: number; room: number };
}

interface Row {
  dz: number;
  x0: number;
  men: number;
  jump: boolean;
  kr: number;
  kv: number;
  ring: number;
}

/** Depth and x as ranges. The final's depth follows from its distance. */
const KICKS = [
  { dz: [19.5, 21], x0: [-1.5, 1.5], men: 2, jump: false, kr: 0.36, kv: 1.35, ring: 0 },
  { dz: [20, 22], x0: [-3, 3], men: 3, jump: true, kr: 0.33, kv: 1.5, ring: 1 },
  { dz: [16, 18], x0: [-9, -7], men: 3, jump: true, kr: 0.31, kv: 1.6, ring: 0 },
  { dz: [18, 20], x0: [7, 9], men: 4, jump: true, kr: 0.29, kv: 1.7, ring: 1 },
  { dz: null, x0: [-2.5, 2.5], men: 5, jump: true, kr: 0.25, kv: 1.9, ring: 2 },
] as const;

function rowsOf({ MASTER, LG, GOLD }: Settings, rng: Rng): Row[] {
  return KICKS.map((kick, i) => {
    if (LG)
      return { dz: Math.sqrt(LG.d ** 2 - LG.x ** 2), x0: LG.x, men: LG.n, jump: false, kr: 0.36, kv: 1.35, ring: 0 };
    const depth = kick.dz && rng.range(kick.dz[0], kick.dz[1]) + (MASTER ? 4 + 0.6 * i : 0);
    const x0 = rng.range(kick.x0[0], kick.x0[1]);
    const dz = depth ?? Math.sqrt((MASTER ? 32 : 30) ** 2 - x0 ** 2);
    const row = { ...kick, dz, x0, ring: GOLD ? 2 : kick.ring };
    return MASTER ? { ...row, men: 5, jump: true, kr: row.kr - 0.05, kv: row.kv * 1.3 } : row;
  });
}

const anySide = (rng: Rng): number => (rng.chance(0.5) ? 1 : -1);

function makeShot(set: Settings, rng: Rng, { dz, x0, men, jump, kr, kv, ring }: Row, i: number): Shot {
  const { LG, MASTER, TR } = set;
  const D = Math.hypot(x0, dz);
  const fx = -x0 / D;
  const fz = dz / D;
  const boss = i === 4 && !LG;
  const wd = LG?.wd ?? WD;
  const near = LG?.near ?? (Math.abs(x0) > 4 ? Math.sign(x0) : anySide(rng));
  // The near post as the kicker sees it: so far to the right, and so far ahead.
  const lat = (near * GW - x0) * fz - dz * fx;
  const fw = (near * GW - x0) * fx + dz * fz;
  const sg = lat > 0 ? 1 : -1;
  const edge = (lat * wd) / fw + 0.32 * sg;
  const weak = LG ? 0 : anySide(rng);
  const early = !LG && rng.chance(0.3);
  // Drawn without a ring too, so that a gold round has the same kicks as a plain one of its seed.
  const ringSide = rng.chance(0.75) ? near : -near;
  const wind = MASTER || TR ? (MASTER ? rng.range(1.2, 3.2) : rng.range(0.8, 2)) * anySide(rng) : 0;

  const s: Shot = {
    i,
    x0,
    z0: -dz,
    dz,
    D,
    fx,
    fz,
    rx: fz,
    rz: -fx,
    boss,
    near,
    sg,
    wd,
    jump,
    edge,
    kr,
    kv,
    weak,
    early,
    wind,
    wl: Array.from({ length: men }, (_, k) => edge - sg * (0.3 + 0.6 * k)),
    kx0: -near * (boss ? 0.45 : 0.6),
    kreach: 1,
    read: TR ? 0.25 : 0,
    ch: null,
    kcol: set.KEEPC,
    ksz: 1,
    ring: ring ? { x: ringSide * (GW - 0.62), y: GH - 0.55, k: ring } : null,
    lp: null,
    cam: { cz: 1, f: 1, yH: 0, room: 1 },
  };
  if (LG) s.lp = mk(s, LG.ax, LG.ay, LG.V, LG.cn, !!LG.cut);
  return s;
}

function cast(s: Shot, id: CharacterId, character: Character): void {
  s.ch = id;
  s.kv *= character.kv;
  s.kr += character.kdr;
  s.kreach = character.reach;
  s.read = character.read;
  s.kcol = character.col;
  s.ksz = character.size ?? 1;
  s.early ||= !!character.early;
}

export function makeShots(set: Settings, rng: Rng): Shot[] {
  const keepers = set.MASTER && globalThis.FK_DATA?.keepers;
  const order = keepers ? shuffle([...CHARACTERS], rng) : [];
  return rowsOf(set, rng).map((row, i) => {
    const s = makeShot(set, rng, row, i);
    if (!keepers) return s;
    const id = order[i] ?? rng.pick(order);
    cast(s, id, keepers[id]);
    return s;
  });
}

// ── Who stands where ────────────────────────────────────────────────────────

/** The ground point so many metres ahead of the ball and to its right. */
export const spotXZ = (s: Shot, ahead: number, right: number): [x: number, z: number] => [
  s.x0 + s.fx * ahead + s.rx * right,
  s.z0 + s.fz * ahead + s.rz * right,
];

/** Where man `k` of the wall stands. `ws` is the share of the wall's slide into place that is still to come. */
export const manXZ = (s: Shot, k: number, ws = 0) => spotXZ(s, s.wd, s.wl[k]! + 3.2 * ws * s.sg);

/** The kicker by his pose: he steps up while the finger aims, strikes at 1, and runs on. */
export function kickerXZ(s: Shot, kp: number): [x: number, z: number] {
  if (kp >= 1) return spotXZ(s, 0.25 * (kp - 1) - 0.45, -0.38);
  const step = Math.min(kp, 0.6);
  return spotXZ(s, 0.5 * step - 1.05, 0.15 * step - Math.min(0.8, s.cam.room));
}
