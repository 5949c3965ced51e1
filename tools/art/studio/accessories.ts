// What is carried. It is laid over every jacket, so it stands off as far as the thickest of them.
import type { Vector3 } from 'three';
import { ball, type Paint, smooth, tube } from '../engine/clay';
import { local, type Model, slice, torso } from '../figure/figure';
import {
  BOLT,
  bead,
  COLOUR as C,
  cord,
  FLAKE,
  FLAME,
  fabric,
  metal,
  note,
  outline,
  oval,
  placed,
  rounded,
  type Shape,
  SIDES,
  SPARK,
  STAR,
  seam,
  sequins,
  slab,
  spread,
  stack,
  type Thing,
  trim,
  v,
} from './tailor';

/**
 * The base distance from the torso. Straps, scarf and chains take 0.01 to 0.02 off it, while
 * clasp, knot and pendants add that much or a little more: a pendant at 0.07 so lies before its
 * beads at 0.038.
 */
const OVER = 0.05;
/**
 * `add` changes the vector it is called on, so the sum goes into the new offset and `p` keeps its
 * value for the next part.
 */
const ahead = (p: Vector3, z: number) => v(0, 0, z).add(p);

const guitar: Thing = (m) => {
  const at = torso(m, 0.08, -22, OVER).add(v(0, 0, 0.1));
  // The inner call moves a part along the guitar's own axis, the outer one turns it about the
  // common origin. In this order a fret moved to 0.12 stays in line with the neck at either angle.
  const slung = (shape: Shape, x = 0, y = 0) => placed(placed(shape, 1, x, y), 1, 0, 0, m.icon ? 45 : 24);
  if (!m.icon) seam(m, OVER - 0.015, 0.013, trim(C.lemon), 0.1, -30, 0.45, 0, 0.75, 32, 0.95, 70);
  const body = rounded(
    outline(
      -0.16,
      0,
      -0.13,
      0.1,
      -0.05,
      0.12,
      0.02,
      0.08,
      0.09,
      0.105,
      0.16,
      0.085,
      0.105,
      0.03,
      0.1,
      -0.03,
      0.13,
      -0.085,
      0.07,
      -0.1,
      0.02,
      -0.08,
      -0.05,
      -0.12,
      -0.13,
      -0.1,
    ),
  );
  const steel = metal(0xeef2ff, 6);
  // Order matters: the cream body, 1.1 times as large, comes first and remains as a rim round the
  // red one. Of the three crossbars only the one at -0.075 passes the test for steel.
  stack(
    m,
    at,
    [slung(placed(body, 1.1)), trim(C.cream, 1)],
    [slung(body), fabric(C.red, 1)],
    [slung(placed(BOLT, 0.075, 0, 0, -70), -0.06, -0.062), trim(C.lemon, 1)],
    [slung(oval(0.15, 0.023, 0.15), 0.21), trim(0x8a4a32, 4)],
    ...spread(0.12, 0.32, 5).map((x): [Shape, Paint] => [slung(oval(0.004, 0.021, 0.2), x), trim(C.cream, 4)]),
    ...[-0.075, -0.02, 0.03].map((x): [Shape, Paint] => [
      slung(oval(0.012, 0.034, 0.3), x),
      x < -0.05 ? steel : trim(C.night, 4),
    ]),
    ...spread(0.37, 0.43, 3).map((x): [Shape, Paint] => [slung(oval(0.011), x, 0.044), steel]),
    [slung(rounded(outline(0.34, 0.026, 0.45, 0.032, 0.48, -0.03, 0.41, -0.04, 0.34, -0.026))), fabric(C.red, 7)],
    [slung(oval(0.22, 0.003, 0.2), 0.15), trim(C.snow, 4)],
  );
};

/** Two rockets on a harness, held out beyond the widest sleeves. */
const jetpack: Thing = (m) => {
  const middle = slice(m, 0.42).p;
  // On a figure the rockets move out with the shoulders; the icon keeps them close together at a
  // fixed distance.
  const out = m.icon ? 0.125 : m.fig.build.shoulder + 0.3;
  for (const side of SIDES) {
    const foot = v(side * out, -0.08, -0.12).add(middle);
    // Worn rockets lean inwards as they rise: at 0.27 the tip is 0.032 nearer to the middle, and
    // the flame at -0.13 is 0.016 further out. Every part takes its place from here, so the whole
    // rocket leans as one.
    const up = (y: number) => v(m.icon ? 0 : -side * y * 0.12, y).add(foot);
    const piece = (from: number, to: number, radii: number[], paint: Paint) =>
      tube(m.clay, spread(from, to, 7).map(up), radii, paint, { ends: ['hem', 'hem'], segments: 18 });
    cord(m, [v(0, -0.1, -0.14).add(middle), ahead(up(0.02), -0.03)], 0.016, metal(C.black));
    slab(
      m,
      ahead(up(-0.04), -0.02),
      outline(0, 0.12, 0.105, -0.01, 0.105, -0.07, 0, -0.01, -0.105, -0.07, -0.105, -0.01),
      trim(C.red, 1),
    );
    // Neighbouring pieces share their end heights, -0.06 and 0.16. Change one end alone and a gap
    // opens.
    piece(-0.06, 0.16, [0.052, 0.066, 0.062], fabric(C.silver, 2));
    piece(0.16, 0.27, [0.064, 0.046, 0.004], metal(C.red, 3));
    piece(-0.1, -0.06, [0.052, 0.036], metal(C.black, 3));
    stack(m, ahead(up(0.075), 0.07), [oval(0.034), metal(C.gold, 4)], [oval(0.022), trim(C.cyan, 5)]);
    stack(
      m,
      up(-0.13),
      [placed(FLAME, 0.1, 0, 0, 180), trim(C.orange, 1)],
      [placed(FLAME, 0.06, 0, 0, 180), trim(C.lemon, 1)],
    );
    // Heights and degrees alternate. The straps of both sides meet at height 0.5 in the middle of
    // the chest, where the clasp covers the crossing; move them together.
    if (!m.icon)
      seam(
        m,
        OVER - 0.02,
        0.014,
        trim(C.orange, 2),
        0.95,
        side * 70,
        0.78,
        side * 36,
        0.5,
        0,
        0.26,
        side * 40,
        0.2,
        side * 80,
      );
  }
  const clasp = m.icon ? middle : torso(m, 0.5, 0, OVER + 0.01);
  if (m.icon) slab(m, ahead(middle, -0.13), oval(0.1, 0.11, 0.4), trim(C.black));
  stack(m, clasp, [oval(0.04), fabric(C.silver, 4)], [placed(BOLT, 0.03), trim(C.red, 4)]);
};

const scarf: Thing = (m) => {
  const wool = fabric(C.red, 4);
  // Both ends lie at 0.98 and 180 degrees, which closes the ring at the back; in front it dips to
  // 0.82.
  seam(m, OVER - 0.01, 0.04, wool, 0.98, -180, 0.97, -110, 0.92, -55, 0.82, 0, 0.92, 55, 0.97, 110, 0.98, 180);
  const knot = torso(m, 0.8, 24, OVER + 0.025);
  const ends = [
    [v(0, 0), v(0.01, -0.14, 0.03), v(-0.02, -0.27, 0.03), v(0, -0.38, 0.03)],
    [v(0, 0), v(0.08, -0.09, 0.02), v(0.17, -0.14, 0.02), v(0.25, -0.24, 0.02)],
  ];
  for (const [k, end] of ends.entries()) {
    // `p.add` moves the points themselves. That works because `ends` is built anew on each call;
    // as a shared constant it would drift with every figure.
    const path = smooth(
      end.map((p) => p.add(knot)),
      18,
    );
    // Each piece takes three points and shares its last with the next: the first has 0 to 2, the
    // ninth 16 to 18. Pieces 1, 4 and 7 are the white stripes. The 18 above, the nine pieces and
    // `path[18]` below belong together.
    for (let i = 0; i < 9; i++) {
      const paint = i % 3 === 1 ? trim(C.snow, 2 - k) : fabric(C.red, 2 - k);
      tube(m.clay, path.slice(2 * i, 2 * i + 3), [0.016], paint, {
        hint: v(0, 0, 1),
        flat: 2.7,
        ends: ['none', 'none'],
      });
    }
    const along = path[18].clone().sub(path[17]).normalize();
    for (const x of spread(-0.032, 0.032, 4)) {
      // Swapping x and y and negating one gives the direction across the scarf. For an end that
      // hangs straight down, 0.032 becomes a step of -0.032 sideways, and the fringe spreads over
      // the width.
      const from = v(along.y * x, -along.x * x).add(path[18]);
      cord(m, [from, from.clone().addScaledVector(along, 0.04)], 0.009, trim(C.snow, 3));
    }
  }
  bead(m, knot, 0.042, fabric(C.red, 5));
  slab(m, ahead(knot, 0.046), placed(FLAKE, 0.034), trim(C.snow, 5));
};

const mic: Thing = (m) => {
  const { end, q } = m.bones.armR;
  const fist = local(q, 0, m.fig.build.hand * 0.75, 0).add(end);
  // Both directions have length 1, so the distances given to `up` are true lengths; keep that when
  // changing the lean.
  const way = m.icon ? v(0.6, 0.8) : v(-0.36, 0.8, 0.48);
  const up = (k: number) => fist.clone().addScaledVector(way, k);
  tube(m.clay, [up(-0.085), up(0), up(0.12)], [0.017, 0.021, 0.03], fabric(C.silver));
  cord(m, [up(-0.09), up(-0.08)], 0.02, metal(C.fuchsia, 2));
  tube(m.clay, [up(0.1), up(0.13)], [0.038, 0.046], metal(C.fuchsia, 3), { ends: ['hem', 'hem'] });
  // The ball reaches down to 0.114 and the collar up to 0.13, so they overlap and no gap shows.
  ball(m.clay, up(0.172), [0.058, 0.058, 0.058], q, { ...sequins(0xd5dcf0, 2), fine: 1.8 }, 20);
  slab(m, v(-0.055, 0.045, 0.07).add(up(0.172)), placed(SPARK, 0.04), trim(C.lemon, 5));
};

const boombox: Thing = (m) => {
  // The box stands beside the figure, further out for wider hips. Its height is fixed: with 0.112
  // from centre to edge, it ends 0.013 above zero.
  const at = v(m.fig.build.hip + 0.41, 0.125, 0.1);
  const piece = (shape: Shape, x: number, y: number, paint: Paint): [Shape, Paint] => [placed(shape, 1, x, y), paint];
  cord(
    m,
    outline(-0.11, 0.08, -0.1, 0.155, 0, 0.165, 0.1, 0.155, 0.11, 0.08).map(([x, y]) => v(x, y, -0.02).add(at)),
    0.011,
    metal(C.silver),
  );
  // The keys come first, so the box hides their lower part: they reach from 0.099 to 0.131, its
  // top edge lies at 0.112.
  stack(
    m,
    at,
    ...[C.lime, C.cyan, C.fuchsia].map((c, i) => piece(oval(0.017, 0.016, 0.4), (i - 1) * 0.045, 0.115, trim(c, 1))),
    piece(oval(0.175, 0.112, 0.25), 0, 0, fabric(C.orange, 2)),
    piece(oval(0.14, 0.016, 0.25), 0, 0.072, trim(C.cream, 3)),
    piece(oval(0.005, 0.015, 0.25), 0.04, 0.072, trim(C.red, 3)),
    piece(oval(0.03, 0.04, 0.3), 0, -0.025, trim(C.ice, 3)),
    ...SIDES.flatMap((side) => [
      piece(oval(0.062), side * 0.102, -0.025, metal(C.snow, 3)),
      piece(oval(0.05), side * 0.102, -0.025, trim(C.night, 3)),
      piece(oval(0.022), side * 0.102, -0.025, metal(C.fuchsia, 3)),
      piece(oval(0.008), side * 0.013, -0.02, trim(C.night, 3)),
    ]),
  );
  note(m, v(0.13, 0.235).add(at), 0.1, trim(C.cyan, 4));
  if (!m.icon) note(m, v(0.02, 0.33).add(at), 0.12, trim(C.lemon, 4));
};

/** A chain of beads; returns where its pendant hangs. */
function chain(m: Model, paint: Paint): Vector3 {
  // The power makes the chain sag in a soft curve: height 0.66 in the middle, about 0.76 at 26
  // degrees and 0.94 at 52.
  for (const u of spread(-1, 1, 15))
    bead(m, torso(m, 0.66 + 0.28 * Math.abs(u) ** 1.5, u * 52, OVER - 0.012), 0.01, paint);
  return torso(m, 0.47, 0, OVER + 0.02);
}

const pendantStar: Thing = (m) => {
  const at = chain(m, metal(C.cream));
  stack(
    m,
    at,
    [placed(STAR, 0.108), trim(C.night, 2)],
    [placed(STAR, 0.088), fabric(C.gold, 2)],
    [placed(STAR, 0.042), metal(C.fuchsia, 3)],
    [placed(SPARK, 0.03, -0.045, 0.04), trim(C.snow, 3)],
  );
};

const pendantNote: Thing = (m) => {
  const at = chain(m, metal(0xeef2ff));
  stack(m, at, [oval(0.078), fabric(C.cyan, 2)], [oval(0.064), trim(C.night, 2)]);
  note(m, ahead(at, 0.006), 0.1, fabric(0x6fe4ff, 2));
  slab(m, v(0.058, 0.05, 0.01).add(at), placed(SPARK, 0.03), trim(C.snow, 3));
};

export const ACCESSORIES = {
  guitar,
  jetpack,
  scarf,
  mic,
  boombox,
  'pendant-star': pendantStar,
  'pendant-note': pendantNote,
};
