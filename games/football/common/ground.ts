// The pitch in metres, seen by a pinhole camera that never pitches or rolls: looking up or down only moves the
// horizon. The goal line is z = 0, the pitch lies at z < 0, x points to the kicker's right, y up.
import type { Ctx2D } from '../../kit/contract';

/** Radius of the ball. */
export const BR = 0.11;
/** Half the goal's width: the posts stand at x = ±GW. */
export const GW = 3.66;
/** Height of the crossbar's axis. */
export const GH = 2.44;
/** Depth of the net behind the line. */
export const ND = 1.8;

/** Where the camera stands, its forward and right directions on the ground, and how it maps onto the screen. */
export interface Camera {
  x: number;
  y: number;
  z: number;
  fx: number;
  fz: number;
  rx: number;
  rz: number;
  /** Focal length in pixels. */
  f: number;
  /** Screen x of the optical axis. */
  cx: number;
  /** Screen y of the horizon. */
  yH: number;
}

/** How a kick is framed at one moment. Replays keep it under these short names. */
export interface Framing {
  /** Camera: forward, sideways and up from its place behind the ball, in metres. */
  cd: number;
  cl: number;
  ch: number;
  /** Zoom and its centre on the screen. */
  zm: number;
  zx: number;
  zy: number;
}

export const newCamera = (): Camera => ({ x: 0, y: 0, z: 0, fx: 0, fz: 1, rx: 1, rz: 0, f: 1, cx: 0, yH: 0 });

/** The one projection result: every call of `pj` overwrites it, so copy what you still need. */
const Q = { x: 0, y: 0, s: 0, z: 0, ok: false };

/** Projects a point; `s` is pixels per metre there, `ok` false when it lies behind or too close to the camera. */
export function pj(c: Camera, X: number, Y: number, Z: number): Readonly<typeof Q> {
  const dx = X - c.x;
  const dz = Z - c.z;
  const z = dx * c.fx + dz * c.fz;
  Q.ok = z > 0.3;
  if (!Q.ok) return Q;
  Q.s = c.f / z;
  Q.x = c.cx + (dx * c.rx + dz * c.rz) * Q.s;
  Q.y = c.yH - (Y - c.y) * Q.s;
  Q.z = z;
  return Q;
}

/** Metres along the camera's view to a point of the ground. */
export const depth = (c: Camera, X: number, Z: number): number => (X - c.x) * c.fx + (Z - c.z) * c.fz;

// ── Polygons on the ground: flat lists of x, z pairs ────────────────────────

/**
 * A strip of width w along the segment. The corners of all strips go round in the same direction: where two strips of
 * one path overlap, both stay filled.
 */
export function qline(x0: number, z0: number, x1: number, z1: number, w: number): number[] {
  const dx = x1 - x0;
  const dz = z1 - z0;
  const k = w / 2 / (Math.hypot(dx, dz) || 1);
  const nx = -dz * k;
  const nz = dx * k;
  return [x0 + nx, z0 + nz, x1 + nx, z1 + nz, x1 - nx, z1 - nz, x0 - nx, z0 - nz];
}

/** A round patch of radius r. */
export const patch = (x: number, z: number, r: number): number[] =>
  Array.from({ length: 48 }, (_, i) => {
    const a = (Math.PI * (i >> 1)) / 12;
    return i % 2 ? z + r * Math.sin(a) : x + r * Math.cos(a);
  });

/** Cuts a polygon of n points at the plane z = zl, keeping the far side (sg 1) or the near one (−1). */
export function clipZ(src: ArrayLike<number>, n: number, dst: Float64Array, zl: number, sg: number): number {
  let count = 0;
  for (let i = 0; i < n && count < 36; i++) {
    const j = (i + 1) % n;
    const u0 = src[2 * i]!;
    const w0 = src[2 * i + 1]!;
    const u1 = src[2 * j]!;
    const w1 = src[2 * j + 1]!;
    const inside = sg * (w0 - zl) >= 0;
    if (inside) {
      dst[2 * count] = u0;
      dst[2 * count++ + 1] = w0;
    }
    if (inside !== sg * (w1 - zl) >= 0) {
      dst[2 * count] = u0 + ((u1 - u0) * (zl - w0)) / (w1 - w0);
      dst[2 * count++ + 1] = zl;
    }
  }
  return count;
}

const NEAR = 0.5;
// Written and read within one call.
const PA = new Float64Array(80);
const PB = new Float64Array(80);

/** Adds the visible part of a ground polygon to the current path; false when nothing of it is seen. */
export function gpoly(g: Ctx2D, c: Camera, pts: readonly number[], farZ: number): boolean {
  const n = pts.length / 2;
  for (let i = 0; i < n; i++) {
    const dx = pts[2 * i]! - c.x;
    const dz = pts[2 * i + 1]! - c.z;
    PA[2 * i] = dx * c.rx + dz * c.rz;
    PA[2 * i + 1] = dx * c.fx + dz * c.fz;
  }
  const count = clipZ(PB, clipZ(PA, n, PB, NEAR, 1), PA, farZ, -1);
  if (count < 3) return false;
  for (let i = 0; i < count; i++) {
    const k = c.f / PA[2 * i + 1]!;
    const x = c.cx + PA[2 * i]! * k;
    const y = c.yH + c.y * k;
    if (i) g.lineTo(x, y);
    else g.moveTo(x, y);
  }
  g.closePath();
  return true;
}

/** Fills ground polygons as one path, up to `farZ` metres from the camera. */
export function fillGround(
  g: Ctx2D,
  c: Camera,
  polygons: readonly (readonly number[])[],
  farZ: number,
  color: string,
): void {
  g.beginPath();
  for (const polygon of polygons) gpoly(g, c, polygon, farZ);
  g.fillStyle = color;
  g.fill();
}

/** A round shadow on the ground, flattened as the ground is seen. */
export function blob(g: Ctx2D, c: Camera, X: number, Z: number, r: number, flat = 0.28): void {
  const p = pj(c, X, 0, Z);
  if (!p.ok) return;
  g.beginPath();
  g.ellipse(p.x, p.y, r * p.s, r * p.s * flat, 0, 0, 2 * Math.PI);
  g.fill();
}

/** The ball's shadow, paler the higher it flies. */
export function ballShadow(g: Ctx2D, c: Camera, X: number, Y: number, Z: number): void {
  if (Y >= 6) return;
  g.fillStyle = `rgba(0,0,0,${0.38 * Math.max(0, 1 - Y / 5)})`;
  blob(g, c, X, Z, 1.3 * BR, 0.42 / 1.3);
}

// ── What is painted on the grass ────────────────────────────────────────────

const quad = (x0: number, z0: number, x1: number, z1: number) => [x0, z0, x1, z0, x1, z1, x0, z1];

/** Every second band of 4.4 m is mown the other way. */
export const STRIPES: readonly number[][] = Array.from({ length: 9 }, (_, i) => {
  const z = -61.6 + 8.8 * i;
  return quad(-48, z, 48, z + 4.4);
});

const arcPoint = (i: number): [number, number] => {
  const a = -0.925 + (1.85 * i) / 10;
  return [9.15 * Math.sin(a), -11 - 9.15 * Math.cos(a)];
};

/** Markings: goal line, goal area, penalty area, spot and arc. */
export const LINES: readonly number[][] = [
  ...[
    [-34, 0, 34, 0],
    [-9.16, -5.5, 9.16, -5.5],
    [-9.16, 0, -9.16, -5.5],
    [9.16, 0, 9.16, -5.5],
    [-20.16, -16.5, 20.16, -16.5],
    [-20.16, 0, -20.16, -16.5],
    [20.16, 0, 20.16, -16.5],
    ...Array.from({ length: 10 }, (_, i) => [...arcPoint(i), ...arcPoint(i + 1)]),
  ].map(([x0, z0, x1, z1]) => qline(x0!, z0!, x1!, z1!, 0.12)),
  patch(0, -11, 0.14),
];

/** The ground inside the goal. */
export const GOALSH: readonly number[] = quad(-GW, 0, GW, ND);
