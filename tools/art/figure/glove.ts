// A keeper's glove from close by. Lengths in half widths of the hand; the fingers point up, the back faces the camera.
import { Vector3 } from 'three';
import { ball, type Clay, KIND, loft, type Paint, part, patch, type Ring, smooth, tube } from '../engine/clay';
import { type Tri, turn, vec } from '../engine/skeleton';
import { starShape } from './clothes';
import { TRIM, WHITE } from './figure';

export interface Glove {
  /** -1 the left hand, whose thumb points to the right. */
  side: 1 | -1;
  at: Tri;
  turn: Tri;
  /** Each from 0 to 1: fingers closed to a fist, fingers fanned out, thumb laid over the palm. */
  curl: number;
  spread: number;
  thumb: number;
  /** How much of the sleeve is seen. */
  sleeve: number;
}

export interface Leather {
  /** Which white part goes into the mask. */
  dyed: 'hand' | 'sleeve';
  pads: number;
  strap: number;
  sign: number;
}

/** From the little finger to the forefinger: where it starts across and up the hand, and its length. */
const FINGERS = [
  [-0.74, 0.52, 1.0],
  [-0.26, 0.7, 1.26],
  [0.24, 0.74, 1.38],
  [0.72, 0.64, 1.24],
];
/** Slices from the wrist to the knuckles: height, half width, half depth. */
const HAND = [
  [-1.1, 0.6, 0.4],
  [-0.8, 0.72, 0.44],
  [-0.4, 0.94, 0.48],
  [0.1, 1.03, 0.48],
  [0.5, 1.03, 0.43],
  [0.78, 0.9, 0.32],
  [0.9, 0.5, 0.1],
];

export function sculptGlove(clay: Clay, glove: Glove, leather: Leather): void {
  const q = turn(glove.turn);
  const along = (x: number, y: number, z: number) => new Vector3(-glove.side * x, y, z).applyQuaternion(q);
  const at = (x: number, y: number, z: number) => along(x, y, z).add(vec(glove.at));
  const first = glove.side < 0 ? 20 : 50;
  const white = (piece: Leather['dyed'], line: number, c = WHITE): Paint => ({
    c,
    line: first + line,
    kind: leather.dyed === piece ? KIND.cloth : KIND.linen,
  });
  const trimming = (c: number, line: number): Paint => ({ c, line: first + line });
  const slices = (rows: number[][]): Ring[] =>
    rows.map(([y, wide, deep]) => ({ p: at(0, y, 0), x: along(wide, 0, 0), z: along(0, 0, deep) }));

  /** A padded finger, with a ridge for punching on its back. */
  const finger = (path: Vector3[], backs: Vector3[], thick: number, line: number) => {
    tube(clay, smooth(path, 14), [thick, thick * 1.06, thick * 1.08], white('hand', line), { segments: 18 });
    const ridge = smooth(path.map((p, i) => p.clone().addScaledVector(backs[i], thick * 0.62)));
    tube(clay, part(ridge, 0.42, 0.94), [thick * 0.6, thick * 0.66], trimming(leather.pads, line + 10));
  };

  loft(clay, slices(HAND), white('hand', 0), 32, 0.8);
  FINGERS.forEach(([x, y, length], i) => {
    const fan = x * (0.04 + 0.4 * glove.spread);
    const path = [at(x * 0.94, y - 0.2, 0.04)];
    const backs = [along(0, 0, 1)];
    for (let joint = 0; joint < 4; joint++) {
      const bent = glove.curl * joint * 0.95;
      const step = along(Math.sin(fan), Math.cos(bent), -Math.sin(bent));
      path.push(path[joint].clone().addScaledVector(step, (length + 0.2) / 4 + (joint ? 0 : 0.2 * glove.curl)));
      backs.push(along(0, Math.sin(bent), Math.cos(bent)));
    }
    finger(path, backs, 0.275, 1 + i);
  });
  const thumb = [
    at(0.5, -0.55, -0.05),
    at(1.06, -0.3, -0.12),
    at(1.42, 0.06, -0.16).lerp(at(1.22, 0.14, -0.3), glove.thumb),
    at(1.66, 0.42, -0.14).lerp(at(1.02, 0.56, -0.62), glove.thumb),
  ];
  finger(thumb, Array(4).fill(along(0.2, 0, 1)), 0.3, 5);

  // A shield with a star on the back of the hand.
  const back = (u: number, v: number) => at(-glove.side * u, v - 0.04, 0.5 - 0.16 * u * u - 0.06 * v * v);
  const shield = Array.from({ length: 28 }, (_, i): [number, number] => {
    const a = (i * Math.PI) / 14;
    return [Math.sin(a) * (0.64 + 0.1 * Math.cos(a)), Math.cos(a) * 0.58];
  });
  patch(clay, back, shield, trimming(leather.pads, 20), 0.04);
  patch(clay, back, starShape(0.42, 0.42), { ...trimming(leather.sign, 21), kind: KIND.linen }, 0.08);

  const band = (from: number, to: number, wide: number, paint: Paint) => {
    const rows = [
      [from, 0.01, 0.01],
      [from, wide * 0.86, wide * 0.6],
      [from + 0.09, wide, wide * 0.72],
      [to - 0.09, wide, wide * 0.72],
      [to, wide * 0.86, wide * 0.6],
    ];
    loft(clay, slices(rows), paint, 32, 0.9);
  };
  band(-1.2, -0.76, 0.82, trimming(leather.strap, 22));
  ball(clay, at(-0.1, -0.98, 0.58), [0.36, 0.11, 0.07], q, trimming(leather.pads, 23));
  band(-1.5, -1.16, 0.76, white('sleeve', 24, TRIM));
  const end = -1.4 - glove.sleeve;
  const sleeve = [
    [end - 0.06, 0.01, 0.01],
    [end - 0.02, 0.6, 0.44],
    [end + 0.12, 0.82 + 0.06 * glove.sleeve, 0.62],
    [-1.56, 0.8, 0.58],
    [-1.42, 0.66, 0.46],
  ];
  loft(clay, slices(sleeve), white('sleeve', 25), 32, 0.9);
}
