// A kick's flight in closed form, to a chosen point of the goal line: curl, dip and wind are one constant acceleration.

import { clamp } from '../../../shared/values';
import { BR } from '../common/ground';
import type { Move } from './content';
import type { Shot } from './shots';

/** Height of a man of the wall. */
export const PH = 1.84;
/** In m/s²: sideways for a curl of 1, downwards for a lofted kick and for a dry leaf. */
const CURL = 12;
const G_TOP = 13.5;
const G_DRY = 24;

export interface Plan {
  s: Shot;
  /** Where the ball crosses the goal line. */
  ax: number;
  ay: number;
  /** Speed, and curl: a positive one bows to the right and bends back to the left. */
  V: number;
  cn: number;
  /** A dry leaf, which drops steeply behind the wall; a shot along the ground. */
  cut: boolean;
  low: boolean;
  /** Seconds to the goal line, and to the wall. */
  T: number;
  tw: number;
  /** Acceleration and first velocity. */
  Ax: number;
  Ay: number;
  Az: number;
  vx: number;
  vy: number;
  vz: number;
  /** The captain's move; a knuckle ball's wobble, and by how much the goalkeeper misjudges it, in metres. */
  mv: Move | null;
  kn: number;
  knE: number;
}

export interface Vec {
  x: number;
  y: number;
  z: number;
}

/** The height at the line that a stroke's power gives, and back. */
export const hgt = (p: number): number => clamp(-0.3 + 3.55 * p, BR, 4.4);
export const powFor = (h: number): number => (h + 0.3) / 3.55;

export function mk(s: Shot, ax: number, height: number, V: number, cn: number, cut: boolean): Plan {
  const low = height < 0.36;
  const ay = low ? BR : height;
  const T = Math.hypot(ax - s.x0, s.dz) / V;
  const Ax = -s.rx * cn * CURL;
  const Az = -s.rz * cn * CURL;
  const Ay = low ? 0 : -(cut ? G_DRY : G_TOP);
  const start = (way: number, A: number) => (way - 0.5 * A * T * T) / T;
  const vx = start(ax - s.x0, Ax);
  const vy = start(ay - BR, Ay);
  const vz = start(s.dz, Az);
  const tw = s.wd / (vx * s.fx + vz * s.fz);
  return { s, ax, ay, V, cn, cut, low, T, tw, Ax, Ay, Az, vx, vy, vz, mv: null, kn: 0, knE: 0 };
}

/**
 * The same kick in the wind. The aim doesn't allow for the wind, which carries the ball off: `ax` is where it really
 * crosses the goal line.
 */
export function mkW(...kick: Parameters<typeof mk>): Plan {
  const p = mk(...kick);
  p.Ax += p.s.wind;
  p.ax += 0.5 * p.s.wind * p.T ** 2;
  return p;
}

/** The position after t seconds, written into `o`. */
export function at<T extends Vec>(p: Plan, t: number, o: T): T {
  const u = t / p.T;
  const wobble = p.kn * Math.min(1, 3 * u);
  o.x = p.s.x0 + p.vx * t + 0.5 * p.Ax * t * t + wobble * Math.sin(3 * Math.PI * u);
  o.y = BR + p.vy * t + 0.5 * p.Ay * t * t + 0.4 * wobble * Math.sin(5 * Math.PI * u);
  o.z = p.s.z0 + p.vz * t + 0.5 * p.Az * t * t;
  return o;
}

export const newVec = (): Vec => ({ x: 0, y: 0, z: 0 });

export const velocityAt = (p: Plan, t: number) => ({ vx: p.vx + p.Ax * t, vy: p.vy + p.Ay * t, vz: p.vz + p.Az * t });

/** How far a point lies to the right of the line from the ball's spot to the goal's centre. */
export const aside = (s: Shot, { x, z }: Vec): number => (x - s.x0) * s.rx + (z - s.z0) * s.rz;

// ── The wall ────────────────────────────────────────────────────────────────

/** The share of its jump that the wall has behind it at the flight time t; −1 while it stands. */
export function jumpShare(s: Shot, t: number): number {
  const k = (t - 0.06) / 0.6;
  return s.jump && k >= 0 && k < 1 ? k : -1;
}

export const wallJump = (s: Shot, t: number): number => 0.55 * Math.sin(Math.PI * Math.max(0, jumpShare(s, t)));

export interface WallTest {
  /** The man hit, or −1. */
  hit: number;
  /** The ball at the wall: its sideways offset, its height, and whether it goes round the outer edge. */
  lat: number;
  y: number;
  outer: boolean;
}

export function wallTest(p: Plan): WallTest {
  const { s } = p;
  const ball = at(p, p.tw, newVec());
  const lat = aside(s, ball);
  const jh = wallJump(s, p.tw);
  const clear = (p.low && jh > 2 * BR + 0.05) || ball.y - BR >= PH + jh;
  const hit = clear ? -1 : s.wl.findIndex((man) => Math.abs(lat - man) < 0.3 + BR);
  return { hit, lat, y: ball.y, outer: (lat - s.edge) * s.sg > 0.05 };
}
