// What a figure is, as data, and the model that all its parts are built on.
import { type Quaternion, Vector3 } from 'three';
import { bend, type Clay, KIND, type Kind, loft, type Paint, part, type Ring, smooth } from '../engine/clay';
import type { Bones, Build, Limb, Pose } from '../engine/skeleton';
import type { FaceStyle } from './face';

/** A strand of hair along the head: points as degrees around (0 the face, 180 the back), degrees up, and lift. */
export interface Lock {
  at: [number, number, number][];
  w: number;
  flat?: number;
  /** How much its tip trails behind. */
  loose?: number;
  c?: number;
}

/** Everything a figure can have on. */
export type Garment =
  | 'shirt'
  | 'sleeves'
  | 'shorts'
  | 'socks'
  | 'boots'
  | 'laces'
  | 'gloves'
  | 'band'
  | 'trousers'
  | 'hoodie'
  | 'suit'
  | 'sneakers'
  | 'feet'
  | 'headset'
  | 'headband'
  | 'tails'
  | 'emblem'
  | 'tail'
  | 'wristband'
  | 'belt'
  // What the stage hero can earn.
  | 'costume'
  | 'shine'
  | 'glitter'
  | 'cape'
  | 'bracelet'
  | 'mic'
  // What makes the hero somebody else in a film: skin; hair as short as his own, and what comes on top of it.
  | 'tan'
  | 'wig'
  | 'ponytail'
  // The same one, flown to the side: from the front it would hide behind the head.
  | 'swungtail'
  | 'buns'
  | 'curls'
  // All clothes as they are, as a layer.
  | 'clothes';

export interface Figure {
  build: Build;
  skin: number;
  face: FaceStyle;
  hair: number;
  /** The hairline in degrees up: front, side, back. */
  cap: [number, number, number] | null;
  /** The colour of hair that is cut close under the strands; without it the cap is as thick and light as they are. */
  clipped?: number;
  locks: Lock[];
  wear: Garment[];
  tint: Record<string, number>;
  /** Colours of his own for what is modelled as white cloth: trunk and sleeves, legs. Without them it stays white. */
  dye?: { top: number; legs: number };
  ears?: 'plain' | 'wide' | 'round';
  nose?: number;
  /** A suit with short sleeves. */
  bareArms?: boolean;
  /** High boots with the laces tied in a bow at the ankle, for a view that shows little of the instep. */
  highLaces?: boolean;
  /** A cape's own cut, for a view from the front, where the body hides most of it (see `sculptCape`). */
  cape?: [spread: number, length: number];
  /** The shirt number's middle and half width in degrees round the trunk, for a view that shows little of the back. */
  numberAt?: { middle: number; half: number };
}

/** A figure in a pose while it is being modelled. */
export interface Model {
  clay: Clay;
  fig: Figure;
  bones: Bones;
  pose: Pose;
  /** Garments that are drawn as a layer of their own over the figure. */
  items: Garment[];
}

export const WHITE = 0xffffff;
/** Cuffs, collars, hems: a little darker than cloth, so that they become a deeper tone of the same colour. */
export const TRIM = 0xd9dbe6;

export const has = (m: Model, ...names: Garment[]) => names.some((n) => m.fig.wear.includes(n) || m.items.includes(n));
export const tint = (m: Model, key: string, otherwise = 0x888888) => m.fig.tint[key] ?? otherwise;
const TAN = 0xc98a5b;
export const skin = (m: Model, line: number, kind: Kind = KIND.skin): Paint =>
  m.items.includes('tan') ? { c: TAN, line, kind, item: true } : { c: m.fig.skin, line, kind };
export const cloth = (line: number, c = WHITE): Paint => ({ c, line, kind: KIND.cloth });

/** The paint of a garment: its own, or light and dyeable when it is drawn as a worn item. */
export const garment = (m: Model, name: Garment, own: Paint, worn = WHITE): Paint =>
  m.items.includes(name) ? { c: worn, line: own.line, kind: KIND.cloth, item: true } : own;

export const arms = (m: Model): Limb[] => [m.bones.armL, m.bones.armR];
export const legs = (m: Model): Limb[] => [m.bones.legL, m.bones.legR];
export const limbPath = (l: Limb, soft = 0.34) =>
  l.curve ? part(smooth(l.curve, 24), 0, 1, 16) : bend(l.root, l.mid, l.end, 16, soft);
export const local = (q: Quaternion, x: number, y: number, z: number) => new Vector3(x, y, z).applyQuaternion(q);
/** Widths as multiples of a limb's thickness. */
export const widths = (m: Model, base: number, list: number[]) => list.map((k) => k * base * m.bones.girth);

/** Reads a column of a table at height t, eased between its rows. */
function column(table: number[][], t: number, k: number): number {
  let i = 0;
  while (i < table.length - 2 && t > table[i + 1][0]) i++;
  const [a, b] = [table[i], table[i + 1]];
  const f = Math.min(1.2, Math.max(0, (t - a[0]) / (b[0] - a[0])));
  const e = f < 1 ? f * f * (3 - 2 * f) : f;
  return a[k] + (b[k] - a[k]) * (f + e) * 0.5;
}

/** One oval slice across the trunk; t runs from the hips (0) to the neck (1). */
export function slice(m: Model, t: number, grow = 0, sway?: Vector3, dark = 0): Ring {
  const { bones: b, fig } = m;
  const e = Math.max(0, Math.min(1, t));
  const q = b.pelvisQ.clone().slerp(b.chestQ, e * e * (3 - 2 * e));
  const centre = b.pelvis.clone().lerp(b.chest, e).lerp(b.chest.clone().lerp(b.neck, e), e);
  if (t !== e) centre.add(local(q, 0, (t - e) * fig.build.torso, 0));
  centre.add(local(q, 0, 0, column(fig.build.trunk, t, 3)));
  if (sway) centre.add(sway);
  const w = (column(fig.build.trunk, t, 1) + grow) * b.girth;
  const d = (column(fig.build.trunk, t, 2) + grow) * b.girth;
  return { p: centre, x: local(q, w, 0, 0), z: local(q, 0, 0, d), dark };
}

/** A point on the trunk; angle 0 is the belly, 180 the back. */
export function torso(m: Model, t: number, angle: number, grow = 0): Vector3 {
  const r = slice(m, t, grow);
  const a = (angle * Math.PI) / 180;
  const squarer = (v: number) => Math.sign(v) * Math.abs(v) ** 0.9;
  return r.p.addScaledVector(r.x, squarer(Math.sin(a))).addScaledVector(r.z, squarer(Math.cos(a)));
}

interface TrunkOptions {
  /** An open lower edge that stands off this far. */
  hem?: number;
  n?: number;
  /** How much the lower edge swings. */
  sway?: number;
}

/** A piece of clothing round the trunk, from one height to another. */
export function wrapTrunk(m: Model, from: number, to: number, grow: number, paint: Paint, o: TrunkOptions = {}): void {
  const n = o.n ?? 12;
  const rings: Ring[] = [];
  if (o.hem !== undefined) {
    rings.push(slice(m, from + 0.1, grow * 0.2 - 0.02, undefined, 1));
    rings.push(slice(m, from + 0.02, grow + o.hem - 0.014, undefined, 1));
  }
  for (let i = 0; i <= n; i++) {
    const s = i / n;
    const low = (1 - s) ** 3;
    const sway = m.bones.drag.clone().multiplyScalar((o.sway ?? 0) * low);
    rings.push(slice(m, from + (to - from) * s, grow + (o.hem ?? 0) * low, sway));
  }
  loft(m.clay, rings, paint, 28, 0.9);
}

/** A point on the head: degrees around (0 the face), degrees up, and a lift as a share of the head's size. */
export function onHead(m: Model, around: number, up: number, lift = 0): Vector3 {
  const { head, jaw, cheek } = m.fig.build;
  const e = (up * Math.PI) / 180;
  const a = (around * Math.PI) / 180;
  const low = Math.max(0, -Math.sin(e));
  const front = Math.max(0, Math.cos(a));
  const width = Math.cos(e) ** (0.9 - 0.16 * low) * (1 + cheek * Math.exp(-(((up + 22) / 26) ** 2)) - jaw * low ** 2);
  const k = 1 + lift;
  const y = Math.sin(e) + (1 - front) * low * 0.12;
  const z = Math.cos(a) * width * (1 - 0.05 * front * (1 - low));
  const p = local(m.bones.headQ, Math.sin(a) * width * head[0] * k, y * head[1] * k, z * head[2] * k);
  return p.add(m.bones.head);
}
