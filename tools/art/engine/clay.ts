// Clay: every part of a figure is a small grid of points, and all parts of up to 16 figures end up in ONE mesh.
import {
  BufferAttribute,
  BufferGeometry,
  CatmullRomCurve3,
  Color,
  DynamicDrawUsage,
  type Quaternion,
  Vector3,
} from 'three';
import type { Pattern } from '../facts/types';

/** How a surface takes light. Cloth is modelled white: it goes into the mask and is dyed in the game. Linen takes light
 *  like cloth, but keeps the colour that it was given. */
export const KIND = { plain: 0, skin: 1, cloth: 2, hair: 3, face: 4, shine: 5, sequin: 6, linen: 7 } as const;
export type Kind = (typeof KIND)[keyof typeof KIND];

export interface Paint {
  c: number;
  /** Parts with different numbers get an ink line between them. */
  line: number;
  kind?: Kind;
  /** Belongs to the worn item that the current drawing cuts out as a layer. */
  item?: boolean;
  /** Pushes the surface towards the shade, 0 to 1. */
  dark?: number;
  /** Draws the sequins this many times smaller, as stones. */
  fine?: number;
  /** Where the cloth takes the second colour of each pattern; u runs round it, v along it, both from 0 to 1. */
  patterns?: Record<Pattern, (u: number, v: number) => boolean>;
}

/** One slice of a loft: a centre and two half axes. `low` flattens the lower half (soles). */
export interface Ring {
  p: Vector3;
  x: Vector3;
  z: Vector3;
  low?: number;
  dark?: number;
  gloss?: number;
}

const MOST_POINTS = 300_000;

export interface Clay {
  pos: Float32Array;
  normal: Float32Array;
  colour: Uint8Array;
  info: Uint8Array;
  uv: Float32Array;
  index: Uint32Array;
  /** Points and corners used so far, and where the current figure began. */
  points: number;
  corners: number;
  firstPoint: number;
  firstCorner: number;
  /** The cell of the picture that the current figure is drawn into. */
  cell: number;
  /** Below 1: fewer triangles, for small frames. */
  detail: number;
  mesh: BufferGeometry;
}

export function createClay(): Clay {
  const clay: Clay = {
    pos: new Float32Array(MOST_POINTS * 3),
    normal: new Float32Array(MOST_POINTS * 3),
    colour: new Uint8Array(MOST_POINTS * 4),
    info: new Uint8Array(MOST_POINTS * 4),
    uv: new Float32Array(MOST_POINTS * 2),
    index: new Uint32Array(MOST_POINTS * 6),
    points: 0,
    corners: 0,
    firstPoint: 0,
    firstCorner: 0,
    cell: 0,
    detail: 1,
    mesh: new BufferGeometry(),
  };
  const add = (name: string, values: Float32Array | Uint8Array, size: number, norm = false) =>
    clay.mesh.setAttribute(name, new BufferAttribute(values, size, norm).setUsage(DynamicDrawUsage));
  add('position', clay.pos, 3);
  add('normal', clay.normal, 3);
  add('col', clay.colour, 4, true);
  add('inf', clay.info, 4);
  add('uv', clay.uv, 2);
  clay.mesh.setIndex(new BufferAttribute(clay.index, 1).setUsage(DynamicDrawUsage));
  return clay;
}

export function clearClay(clay: Clay): void {
  clay.points = clay.corners = 0;
}

/** What is modelled from now on belongs to this cell. */
export function startFigure(clay: Clay, cell: number): void {
  clay.cell = cell;
  clay.firstPoint = clay.points;
  clay.firstCorner = clay.corners;
}

/** Sends the finished mesh to the graphics side, and of its memory only the part in use. */
export function finishedMesh(clay: Clay): BufferGeometry {
  for (const a of Object.values(clay.mesh.attributes) as BufferAttribute[]) {
    a.clearUpdateRanges();
    a.addUpdateRange(0, clay.points * a.itemSize);
    a.needsUpdate = true;
  }
  const index = clay.mesh.index!;
  index.clearUpdateRanges();
  index.addUpdateRange(0, clay.corners);
  index.needsUpdate = true;
  clay.mesh.setDrawRange(0, clay.corners);
  return clay.mesh;
}

interface GridOptions {
  /** The inside of each row: normals point away from it. */
  core?: Vector3[];
  dark?: number[];
  gloss?: number[];
  uv?: (row: number, column: number) => [number, number];
  normal?: (row: number, column: number) => Vector3;
  /** Not closed around its rows. */
  open?: boolean;
}

const srgb = new Color();

/** The base of everything: a grid of points, closed around its rows unless `open`. */
export function grid(clay: Clay, rows: Vector3[][], paint: Paint, o: GridOptions = {}): void {
  const R = rows.length;
  const C = rows[0].length;
  if (clay.points + R * C > MOST_POINTS) throw new Error('too much clay for one drawing');
  const base = clay.points;
  const { normals, sign } = gridNormals(rows, o);
  srgb.set(paint.c).convertLinearToSRGB(); // three reads hex as sRGB; we paint in plain sRGB values
  const kind = (paint.kind ?? KIND.plain) + (paint.item ? 16 : 0);

  for (let i = 0; i < R; i++) {
    for (let j = 0; j < C; j++) {
      const k = clay.points++;
      const p = rows[i][j];
      const n = normals[i * C + j];
      const uv = o.uv?.(i, j);
      clay.pos.set([p.x, p.y, p.z], k * 3);
      clay.normal.set([n.x * sign, n.y * sign, n.z * sign], k * 3);
      clay.colour.set([srgb.r * 255, srgb.g * 255, srgb.b * 255, paint.line], k * 4);
      const dark = Math.min(1, (paint.dark ?? 0) + (o.dark?.[i] ?? 0));
      clay.info.set([kind, clay.cell, 255 * dark, 255 * (o.gloss?.[i] ?? 0)], k * 4);
      if (uv) clay.uv.set(uv, k * 2);
    }
  }
  for (let i = 0; i < R - 1; i++) {
    for (let j = 0; j < (o.open ? C - 1 : C); j++) {
      const a = base + i * C + j;
      const b = base + i * C + ((j + 1) % C);
      clay.index.set([a, b, a + C, b, b + C, a + C], clay.corners);
      clay.corners += 6;
    }
  }
  if (paint.patterns) markPatterns(clay, base, R, C, paint.patterns);
}

function gridNormals(rows: Vector3[][], o: GridOptions): { normals: Vector3[]; sign: number } {
  const R = rows.length;
  const C = rows[0].length;
  const across = new Vector3();
  const along = new Vector3();
  const normals: Vector3[] = [];
  let outward = 0;
  for (let i = 0; i < R; i++) {
    for (let j = 0; j < C; j++) {
      if (o.normal) {
        normals.push(o.normal(i, j));
        continue;
      }
      const left = o.open ? Math.max(0, j - 1) : (j + C - 1) % C;
      const right = o.open ? Math.min(C - 1, j + 1) : (j + 1) % C;
      across.copy(rows[i][right]).sub(rows[i][left]);
      if (across.lengthSq() < 1e-12) {
        // The tip of a shape: all points of the row fall together, so ask the next row.
        const k = i === 0 ? 1 : i - 1;
        across.copy(rows[k][right]).sub(rows[k][left]);
      }
      along.copy(rows[Math.min(R - 1, i + 1)][j]).sub(rows[Math.max(0, i - 1)][j]);
      const n = along.clone().cross(across).normalize();
      normals.push(n);
      if (o.core) outward += n.dot(across.copy(rows[i][j]).sub(o.core[i]));
    }
  }
  return { normals, sign: outward < 0 ? -1 : 1 };
}

/** Marks the points whose cloth takes the second kit colour. */
function markPatterns(
  clay: Clay,
  base: number,
  R: number,
  C: number,
  { stripes, checks }: Required<Paint>['patterns'],
): void {
  for (let i = 0; i < R; i++) {
    for (let j = 0; j < C; j++) {
      const [u, v] = [j / C, i / (R - 1)];
      clay.info[(base + i * C + j) * 4] |= (stripes(u, v) ? 32 : 0) | (checks(u, v) ? 64 : 0);
    }
  }
}

/** Slices joined into a skin; `box` below 1 makes them squarer. */
export function loft(clay: Clay, rings: Ring[], paint: Paint, segments = 16, box = 1): void {
  // A pattern follows the grid: with fewer columns its stripes would be uneven.
  const n = paint.patterns ? segments : Math.max(6, Math.round(segments * clay.detail));
  const power = (v: number) => Math.sign(v) * Math.abs(v) ** box;
  const rows = rings.map((ring) =>
    Array.from({ length: n }, (_, j) => {
      const angle = (j / n) * Math.PI * 2;
      const c = power(Math.cos(angle));
      const s = power(Math.sin(angle));
      const point = ring.p.clone().addScaledVector(ring.x, c);
      return point.addScaledVector(ring.z, s < 0 ? s * (ring.low ?? 1) : s);
    }),
  );
  grid(clay, rows, paint, {
    core: rings.map((r) => r.p),
    dark: rings.map((r) => r.dark ?? 0),
    gloss: rings.map((r) => r.gloss ?? 0),
    uv: paint.kind === KIND.sequin || paint.kind === KIND.cloth ? measure(rings, n, paint.fine) : undefined,
  });
}

/** Places on a skin in units, round it and along it, so that sequins have one size everywhere. */
function measure(rings: Ring[], columns: number, fine = 1): (row: number, column: number) => [number, number] {
  const around = rings.reduce((sum, r) => sum + r.x.length(), 0) / rings.length;
  let length = 0;
  const along = rings.map((r, i) => {
    if (i) length += r.p.distanceTo(rings[i - 1].p);
    return length;
  });
  return (i, j) => [Math.abs((j / columns) * 2 - 1) * Math.PI * around * fine, along[i] * fine];
}

/** `hem` is an open edge with thickness and a dark inside. */
type TubeEnd = 'round' | 'hem' | 'none';
interface TubeOptions {
  hint?: Vector3;
  flat?: number;
  ends?: [TubeEnd, TubeEnd];
  segments?: number;
  dark?: (s: number) => number;
  gloss?: (s: number) => number;
}

const RAD = Math.PI / 180;

/** A value of a list read at 0 to 1, eased between its entries. */
function eased(list: number[], s: number): number {
  if (list.length === 1) return list[0];
  const f = s * (list.length - 1);
  const i = Math.min(list.length - 2, Math.floor(f));
  const k = f - i;
  const e = k * k * (3 - 2 * k);
  return list[i] * (1 - e) + list[i + 1] * e;
}

/** A tube along a path. */
export function tube(
  clay: Clay,
  route: Vector3[],
  radius: number[] | ((s: number) => number),
  paint: Paint,
  o: TubeOptions = {},
): void {
  const coarse = clay.detail < 1;
  const path =
    coarse && route.length > 5 ? part(route, 0, 1, Math.max(4, Math.round((route.length - 1) * clay.detail))) : route;
  const n = path.length - 1;
  const flat = o.flat ?? 1;
  const ends = o.ends ?? ['round', 'round'];
  const width = typeof radius === 'function' ? radius : (s: number) => eased(radius, s);
  const rings: Ring[] = [];
  const side = (o.hint ?? new Vector3(0.3, 0.2, 1)).clone();

  const ring = (p: Vector3, direction: Vector3, w: number, dark = 0): Ring => {
    const z = side.clone().cross(direction);
    return { p, x: side.clone().multiplyScalar(w), z: z.multiplyScalar(w * flat), dark };
  };
  const cap = (end: TubeEnd, sign: 1 | -1, direction: Vector3, w: number, dark: number) => {
    const p = sign < 0 ? path[0] : path[n];
    const out: Ring[] = [];
    if (end === 'round') {
      for (const a of w < 0.04 && coarse ? [45, 89] : [30, 60, 89]) {
        const centre = p.clone().addScaledVector(direction, sign * w * Math.min(1, flat) * Math.sin(a * RAD));
        out.push(ring(centre, direction, w * Math.cos(a * RAD), dark));
      }
    }
    if (end === 'hem') {
      out.push(
        ring(p.clone().addScaledVector(direction, sign * 0.004), direction, w * 0.95),
        ring(p.clone().addScaledVector(direction, -sign * 0.02), direction, w * 0.82, 1),
        ring(p.clone().addScaledVector(direction, -sign * 0.03), direction, w * 0.1, 1),
      );
    }
    rings.push(...(sign < 0 ? out.reverse() : out));
  };

  for (let i = 0; i <= n; i++) {
    const d = path[Math.min(n, i + 1)]
      .clone()
      .sub(path[Math.max(0, i - 1)])
      .normalize();
    // The side axis is carried along the path, so that the tube never twists.
    side.addScaledVector(d, -side.dot(d));
    if (side.lengthSq() < 1e-4) side.set(d.y, d.z, d.x).addScaledVector(d, -(d.x * d.y + d.y * d.z + d.z * d.x));
    side.normalize();
    const w = width(i / n);
    const dark = o.dark?.(i / n) ?? 0;
    if (i === 0) cap(ends[0], -1, d, w, dark);
    rings.push({ ...ring(path[i].clone(), d, w, dark), gloss: o.gloss?.(i / n) });
    if (i === n) cap(ends[1], 1, d, w, dark);
  }
  loft(clay, rings, paint, o.segments ?? 14);
}

export function ball(
  clay: Clay,
  p: Vector3,
  r: [number, number, number],
  turn: Quaternion,
  paint: Paint,
  segments = 14,
): void {
  const axis = (x: number, y: number, z: number) => new Vector3(x, y, z).applyQuaternion(turn);
  const n = clay.detail < 1 ? 6 : 10;
  const rings = Array.from({ length: n + 1 }, (_, i): Ring => {
    const a = (i / n - 0.5) * Math.PI * 0.998;
    return {
      p: p.clone().add(axis(0, r[1] * Math.sin(a), 0)),
      x: axis(r[0] * Math.cos(a), 0, 0),
      z: axis(0, 0, r[2] * Math.cos(a)),
    };
  });
  loft(clay, rings, paint, segments);
}

/** A flat shape (star, pocket, stripe) laid on a curved surface. */
export function patch(
  clay: Clay,
  surface: (u: number, v: number) => Vector3,
  shape: [number, number][],
  paint: Paint,
  lift = 0.006,
): void {
  const e = 0.01;
  const cu = shape.reduce((a, s) => a + s[0], 0) / shape.length;
  const cv = shape.reduce((a, s) => a + s[1], 0) / shape.length;
  const up = (u: number, v: number) =>
    surface(u + e, v)
      .sub(surface(u - e, v))
      .cross(surface(u, v + e).sub(surface(u, v - e)))
      .normalize();
  // From the middle outwards; the last row folds the rim down onto the surface.
  const steps = [0, 0.25, 0.5, 0.75, 1, 1];
  const at = (i: number, j: number): [number, number] => [
    cu + (shape[j][0] - cu) * steps[i],
    cv + (shape[j][1] - cv) * steps[i],
  ];
  const rows = steps.map((_, i) =>
    shape.map((_, j) => surface(...at(i, j)).addScaledVector(up(...at(i, j)), i === 5 ? -0.01 : lift)),
  );
  grid(clay, rows, paint, {
    normal: (i, j) => up(...at(i, j)),
    uv: (i, j) => at(i, j).map((v) => v * 0.4) as [number, number],
  });
}

/** Shoulder, elbow, wrist (or hip, knee, ankle) as one soft bend instead of a broken stick. */
export function bend(a: Vector3, b: Vector3, c: Vector3, n = 12, soft = 0.34): Vector3[] {
  const before = a.clone().lerp(b, 1 - soft);
  const after = b.clone().lerp(c, soft);
  return Array.from({ length: n + 1 }, (_, i) => {
    const s = (i / n) * 2;
    const from = 1 - soft;
    const to = 1 + soft;
    if (s <= from) return a.clone().lerp(before, s / from);
    if (s >= to) return after.clone().lerp(c, (s - to) / (2 - to));
    const t = (s - from) / (to - from);
    return before.clone().lerp(b, t).lerp(b.clone().lerp(after, t), t);
  });
}

export const smooth = (p: Vector3[], n = 12) => new CatmullRomCurve3(p, false, 'centripetal').getPoints(n);

/** A stretch of a path, from and to given as shares of its length. */
export function part(path: Vector3[], from: number, to: number, n = 8): Vector3[] {
  return Array.from({ length: n + 1 }, (_, i) => {
    const f = (from + ((to - from) * i) / n) * (path.length - 1);
    const k = Math.min(path.length - 2, Math.max(0, Math.floor(f)));
    return path[k].clone().lerp(path[k + 1], f - k);
  });
}
