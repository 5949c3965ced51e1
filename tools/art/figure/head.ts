// The head: a soft egg with cheeks, ears, nose and hair whose tips trail behind.
import { Vector3 } from 'three';
import { ball, grid, KIND, type Paint, smooth, tube } from '../engine/clay';
import { garment, has, type Lock, local, type Model, onHead, skin, tint, WHITE } from './figure';

const RAD = Math.PI / 180;

/**
 * Everything but the neck is placed in degrees through `onHead`, so ears, hair and headgear keep
 * to the build's head shape and turn with it. The extras are asked for with `has`, which accepts
 * them as wear or as a separate layer.
 */
export function sculptHead(m: Model): void {
  const { clay, fig, bones: b } = m;
  // Coarse clay gets 30 columns and 18 rows, fine clay 40 and 24. The rows stop half a degree
  // short of both poles.
  const columns = clay.detail < 1 ? 30 : 40;
  const rows = Math.floor(columns * 0.6);
  const heights = Array.from({ length: rows }, (_, i) => -89.5 + (i * 179) / (rows - 1));
  // The seam behind is closed with a doubled column, or a sliver of face would appear there.
  const skull = heights.map((up) =>
    Array.from({ length: columns + 1 }, (_, j) => onHead(m, (j / columns) * 360 - 180, up)),
  );
  grid(clay, skull, skin(m, 10, KIND.face), {
    core: heights.map(() => b.head),
    // Degrees around and degrees down from the middle of the face: with 40 columns, column 20
    // gives 0, and a row 30 degrees up gives -30.
    uv: (i, j) => [(j / columns) * 360 - 180, -heights[i]],
    open: true,
  });
  const neck = [b.neck.clone().add(local(b.chestQ, 0, -0.04, 0)), b.neck.clone().lerp(b.head, 0.45)];
  tube(clay, neck, [0.052, 0.062], skin(m, 11), { dark: () => 0.9 });
  if (fig.nose) {
    // One factor scales all three sizes, and 0 leaves the nose out. The negative lift sinks its
    // centre 3% below the surface.
    const size: [number, number, number] = [0.023 * fig.nose, 0.018 * fig.nose, 0.03 * fig.nose];
    ball(clay, onHead(m, 0, -9, -0.03), size, b.headQ, skin(m, 10));
  }
  for (const side of [-1, 1]) sculptEar(m, side);
  sculptHair(m);
  if (has(m, 'tails')) for (const side of [-1, 1]) sculptBunch(m, side * 128, [side * 0.16, 0.05, -0.1], 1.3);
  if (has(m, 'ponytail')) sculptBunch(m, 180, [0, 0.05, -0.15], 0.5);
  if (has(m, 'swungtail')) sculptBunch(m, 122, [0.16, 0.05, -0.08], 1.3);
  if (has(m, 'buns')) {
    for (const side of [-1, 1])
      ball(clay, onHead(m, side * 100, 52, 0.42), [0.085, 0.085, 0.085], b.headQ, hair(m, 19));
  }
  if (has(m, 'curls')) for (const curl of CURLS) sculptLock(m, curl, hair(m, 14));
  if (has(m, 'headset')) sculptHeadset(m);
  if (has(m, 'headband')) {
    // The first and last of the 31 points coincide, so the loop needs no end caps. It slopes from
    // 36 degrees up at the forehead through 29 at the sides to 22 behind.
    const ring = Array.from({ length: 31 }, (_, i) =>
      onHead(m, i * 12, 36 - (14 * (1 - Math.cos(i * 12 * RAD))) / 2, 0.1),
    );
    tube(
      clay,
      ring,
      () => 0.022,
      { c: tint(m, 'band'), line: 18 },
      {
        ends: ['none', 'none'],
        segments: 8,
        hint: local(b.headQ, 0, 1, 0),
        flat: 0.5,
      },
    );
  }
}

/**
 * A figure without `ears` gets none. In each style a second, smaller ball with more lift marks the
 * inside: darkened skin for the first two, a tint of its own for the round ones that sit high on
 * the head.
 */
function sculptEar(m: Model, side: number): void {
  const q = m.bones.headQ;
  if (m.fig.ears === 'plain') {
    ball(m.clay, onHead(m, side * 93, -6, 0.03), [0.02, 0.043, 0.034], q, skin(m, 12));
    ball(m.clay, onHead(m, side * 90, -6, 0.1), [0.01, 0.024, 0.017], q, { ...skin(m, 12), dark: 1 }, 8);
  } else if (m.fig.ears === 'wide') {
    ball(m.clay, onHead(m, side * 95, -4, 0.09), [0.036, 0.047, 0.026], q, skin(m, 12));
    ball(m.clay, onHead(m, side * 92, -4, 0.15), [0.024, 0.029, 0.017], q, { ...skin(m, 12), dark: 1 }, 8);
  } else if (m.fig.ears === 'round') {
    ball(m.clay, onHead(m, side * 74, 42, 0.14), [0.075, 0.08, 0.036], q, skin(m, 12));
    const inner = onHead(m, side * 70, 42, 0.16).add(local(q, 0, 0, 0.024));
    ball(m.clay, inner, [0.045, 0.05, 0.018], q, { c: tint(m, 'inner'), line: 12 });
  }
}

/** Hair in his own colour; as a layer it is light, so that the game can dye it. */
const hair = (m: Model, line: number, c = m.fig.hair): Paint =>
  garment(m, 'wig', { c, line, kind: KIND.hair }, c === m.fig.hair ? 0xe0e1ea : c === m.fig.clipped ? 0xb4b6c4 : WHITE);

/** Round curls in a spiral from the crown. */
const CURLS = Array.from({ length: 60 }, (_, i) => [((i * 137.5 + 180) % 360) - 180, 90 - 15 * Math.sqrt(i)])
  .filter(([around, up]) => up > 50 - Math.abs(around) * 0.4)
  .map(
    ([around, up]): Lock => ({
      at: [
        [around, up, 0.1],
        [around + 8, up - 2, 0.24],
      ],
      w: 0.054,
      flat: 1,
    }),
  );

/** A cap with a soft hairline under the strands. */
function sculptHair(m: Model): void {
  const { clay, fig, bones: b } = m;
  if (fig.cap) {
    const [front, side, back] = fig.cap;
    // Eases the hairline from front to side and from side to back; both halves give `side` at 90
    // degrees, so they meet without a step. With a clipped cap of 44, 14, -46, 45 degrees around
    // gives 29. Only unclipped hair gets the slight wave.
    const edge = (around: number) => {
      const a = Math.abs(around);
      const t = a < 90 ? a / 90 : (a - 90) / 90;
      const e = t * t * (3 - 2 * t);
      return (
        (a < 90 ? front + (side - front) * e : side + (back - side) * e) +
        (fig.clipped ? 0 : 2.5) * Math.sin(around * 0.35)
      );
    };
    const around = Array.from({ length: 36 }, (_, j) => j * 10 - 180);
    // The first row lies just under the skin, so no gap shows below the hair's edge. Clipped hair
    // keeps 55% of each lift, about 0.041 instead of 0.075.
    const lifts = [-0.01, 0.05, 0.07, ...Array(6).fill(0.075)].map((lift) => lift * (fig.clipped ? 0.55 : 1));
    const rows = lifts.map((lift, i) =>
      around.map((a) => {
        // Rows 0 and 1 share the hairline's angle and differ only in lift, which makes the edge
        // steep; the other rows climb to 89.5 at the crown.
        const up = edge(a) + (89.5 - edge(a)) * (Math.max(0, i - 1) / 7) ** 1.1;
        return onHead(m, a, Math.min(89.5, up), lift);
      }),
    );
    const gloss = lifts.map((_, i) => (i === 4 && !fig.clipped ? 1 : 0));
    // Without `clipped` the undefined colour falls back to the figure's own hair colour.
    grid(clay, rows, hair(m, 13, fig.clipped), { core: lifts.map(() => b.head), gloss });
  }
  // Over a cap the strands share its line number 13; without one they alternate between 14 and 15,
  // so that neighbours in the list differ.
  for (const [i, lock] of fig.locks.entries()) sculptLock(m, lock, hair(m, fig.cap ? 13 : 14 + (i % 2), lock.c));
}

/**
 * Needs at least two points in `lock.at`. Samples are taken at each point and halfway between, in
 * degrees rather than in space, so the strand follows the curve of the head.
 */
function sculptLock(m: Model, lock: Lock, paint: Paint): void {
  const { clay, bones: b } = m;
  const last = lock.at.length - 1;
  const points: Vector3[] = [];
  for (let k = 0; k <= last * 2; k++) {
    // Stays just short of the last point so that `j + 1` exists: three points give 0, 0.5, 1, 1.5
    // and almost 2.
    const f = Math.min(last - 1e-6, k / 2);
    const j = Math.floor(f);
    const [from, to] = [lock.at[j], lock.at[j + 1]];
    const at = (i: number) => from[i] + (to[i] - from[i]) * (f - j);
    // Squared, so the root stays put and the tip trails most: by default 0.0625 of the drag
    // halfway and 0.25 at the end.
    const trail = (lock.loose ?? 0.25) * (k / (last * 2)) ** 2;
    points.push(onHead(m, at(0), at(1), at(2)).addScaledVector(b.drag, trail));
  }
  const middle = points[Math.floor(points.length / 2)].clone().sub(b.head).normalize();
  const direction = points[points.length - 1].clone().sub(points[0]).normalize();
  /** Full in the middle, pointed at the end; a flat lock keeps its width. */
  const width = (s: number) =>
    lock.flat
      ? lock.w * (0.85 + 0.15 * Math.sin(s * Math.PI))
      : lock.w * (0.62 + 0.5 * Math.sin(Math.min(1, s * 1.25) * Math.PI * 0.62)) * Math.max(0.06, 1 - s ** 2.6) ** 0.7;
  // Four points already give seven samples and are used as they are; three give only five and are
  // smoothed. The hint runs sideways across the strand, at right angles to its course and to the
  // way out from the head.
  tube(clay, points.length > 6 ? points : smooth(points, 8), width, paint, {
    hint: middle.cross(direction),
    flat: lock.flat ?? 0.62,
    segments: 10,
    gloss: (s) => (s > 0.24 && s < 0.46 ? 1 : 0),
  });
}

/** A high, heavy bunch of hair: `around` in degrees, `off` is the way it stands off, `swing` how far it trails. */
function sculptBunch(m: Model, around: number, off: [number, number, number], swing: number): void {
  const { clay, bones: b } = m;
  const root = onHead(m, around, 48, 0.1);
  const out = local(b.headQ, ...off);
  // The way out turns with the head, but the fall is not turned: a bunch hangs straight down
  // however the head is tilted, apart from the drag.
  const fall = new Vector3(0, -0.2, 0).addScaledVector(b.drag, swing);
  const at = (outwards: number, down: number) =>
    root.clone().addScaledVector(out, outwards).addScaledVector(fall, down);
  // Leaves the head before it drops, then curls slightly back in; without drag the tip hangs 0.3
  // below the root's level, besides what `off` adds.
  const path = smooth([at(0, 0), at(0.55, 0), at(1, 0.35), at(1.12, 0.95), at(0.96, 1.5)], 16);
  tube(clay, path, [0.03, 0.066, 0.088, 0.082, 0.055, 0.006], hair(m, 16), {
    segments: 16,
    gloss: (s) => (s > 0.3 && s < 0.46 ? 1 : 0),
  });
  // The tie joins the worn layer together with the hair, which `hair` also decides by the wig.
  const tie = { c: tint(m, 'band', WHITE), line: 17, item: m.items.includes('wig') };
  ball(clay, at(0.1, 0), [0.04, 0.04, 0.04], b.headQ, tie);
}

function sculptHeadset(m: Model): void {
  const dark = { c: 0x2b2440, line: 18 };
  // Runs from the ear down along the cheek and stops just short of the capsule in front of the
  // mouth, on one side only.
  const arm = [onHead(m, 88, -4, 0.12), onHead(m, 70, -30, 0.08), onHead(m, 44, -40, 0.07), onHead(m, 26, -40, 0.09)];
  tube(m.clay, arm, [0.009, 0.008, 0.008], dark, { segments: 6 });
  ball(
    m.clay,
    onHead(m, 22, -40, 0.1),
    [0.016, 0.016, 0.016],
    m.bones.headQ,
    { c: tint(m, 'trim'), line: 19, kind: KIND.shine },
    8,
  );
  ball(m.clay, onHead(m, 92, -4, 0.12), [0.022, 0.045, 0.045], m.bones.headQ, { c: tint(m, 'trim'), line: 19 });
}
