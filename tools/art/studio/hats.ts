// What is worn on the head, measured in the head's own half sizes. Crowns are high enough to hide fringe and crest.
import type { Vector3 } from 'three';
import { ball, grid, loft, type Paint } from '../engine/clay';
import { turn } from '../engine/skeleton';
import { type Model, onHead } from '../figure/figure';
import {
  BOLT,
  bead,
  COLOUR as C,
  cord,
  FLAKE,
  fabric,
  metal,
  outline,
  oval,
  placed,
  RAD,
  SIDES,
  SPARK,
  STAR,
  sequins,
  slab,
  spread,
  stack,
  type Thing,
  trim,
  v,
} from './tailor';

type Space = (x: number, y: number, z?: number) => Vector3;

/** Places round the head for a hat that is pushed back and aside by so many degrees. */
const worn =
  (m: Model, back = 0, aside = 0): Space =>
  (x, y, z = 0) =>
    v(x, y, z)
      .applyQuaternion(turn([-back, 0, aside]))
      .multiply(v(...m.fig.build.head))
      .applyQuaternion(m.bones.headQ)
      .add(m.bones.head);

/** A round shape from pairs of radius and height. */
function crown(m: Model, at: Space, paint: Paint, ...profile: number[]): void {
  // Each ring is a centre with two half axes. They are found by placing points on the rim and
  // taking the centre away, so the head's size, its turn and the hat's tilt are all contained in
  // them, and an uneven head gives an oval hat.
  const rings = outline(...profile).map(([r, y]) => ({
    p: at(0, y),
    x: at(r, y).sub(at(0, y)),
    z: at(0, y, r).sub(at(0, y)),
  }));
  loft(m.clay, rings, paint, 36);
}
/**
 * Counts degrees from the front: 0 is straight ahead, 90 is towards positive x.
 */
const round = (at: Space, r: number, y: number, degrees: number) =>
  at(r * Math.sin(degrees * RAD), y, r * Math.cos(degrees * RAD));
/**
 * Pairs of radius and height, for crown. Widest at 1.19, it closes at 1.53 with a radius of 0.01
 * instead of 0, which leaves the last ring axes of some length.
 */
const DOME = [1.17, 0.36, 1.19, 0.6, 1.13, 0.85, 1, 1.1, 0.8, 1.31, 0.5, 1.46, 0.2, 1.52, 0.01, 1.53];
/** Signs grow with the head. */
const unit = (m: Model) => m.fig.build.head[1];

const helmet: Thing = (m) => {
  const at = worn(m);
  // Only the front half: face and hair of the body look through its window.
  const ring = (k: number) =>
    spread(0, 351, 40).map((a) => {
      // From the window's rim at k = 0 to the outer edge near k = 1. The half width grows from
      // 1.02 to 1.40 and the half height from 0.86 to 1.36, while the depth falls from 1.10 to
      // 0.25, which makes the shell bulge.
      const out = Math.sin(k * 90 * RAD);
      const [rx, ry] = [1.02 + 0.38 * out, 0.86 + 0.5 * out];
      return at(
        rx * Math.cos(a * RAD),
        -0.1 + 0.27 * out + ry * Math.sin(a * RAD),
        0.25 + 0.85 * Math.cos(k * 90 * RAD) ** 1.5,
      );
    });
  const rows = spread(0, 0.999, 9).map(ring);
  grid(m.clay, rows, fabric(C.white), { core: rows.map(() => m.bones.head) });
  // The first point is repeated at the end, or the rim would stay open by one step.
  cord(m, [...rows[0], rows[0][0]], unit(m) * 0.085, trim(C.orange, 3));
  // A dark pane for the icon. It has the height and the middle of the window's rim and is a touch
  // narrower, so the rim frames it.
  if (m.icon) slab(m, at(0, -0.1, 1), oval(m.fig.build.head[0], unit(m) * 0.86), trim(0x3a4ac0));
  cord(m, [at(-0.8, 0.12, 1.2), at(-0.68, 0.38, 1.2), at(-0.42, 0.55, 1.2)], [0.004, 0.011, 0.004], trim(C.ice));
  slab(m, at(0, 1.16, 1.15), placed(STAR, unit(m) * 0.25), trim(C.gold, 4));
  for (const side of SIDES) {
    ball(m.clay, at(side * 1.38, -0.05, 0.45), [0.04, 0.07, 0.07], m.bones.headQ, metal(0x4a78e8, 4));
    if (m.fig.ears === 'round') bead(m, at(side * 0.95, 0.95, 0.4), 0.098, fabric(C.white, 2));
  }
  cord(m, [at(1.44, 0.1, 0.5), at(1.56, 1.1, 0.5)], 0.007, metal(C.silver, 3));
  bead(m, at(1.57, 1.18, 0.5), 0.026, metal(C.red, 5));
};

const cap: Thing = (m) => {
  const at = worn(m, 16, -5);
  crown(m, at, fabric(C.violet), ...DOME);
  const peak = spread(0, 1, 5).map((k) =>
    spread(-1, 1, 17).map((u) => {
      // How far the peak stands out: nothing at the dome, most in the middle of the front edge.
      // Using 88 degrees keeps the cosine above zero at the corners, as the power needs.
      const reach = k * Math.cos(u * 88 * RAD) ** 0.6;
      // The first row starts at radius 1.16, just within the dome's 1.17, so no gap shows. In the
      // middle the edge reaches 1.96 and drops by 0.08; the term with u squared bends the sides
      // down more strongly. Centred on 32 degrees, the peak points aside.
      return round(at, 1.16 + 0.8 * reach, 0.38 - 0.16 * reach * (0.5 + 2 * u * u), 32 + u * 66);
    }),
  );
  grid(m.clay, peak, trim(C.lime, 2), { open: true, normal: () => v(0, 0.7, 0.7) });
  // Follows the last of the five rows, the front edge.
  cord(m, peak[4], 0.012, trim(0x6fd42a, 3));
  bead(m, at(0, 1.53, 0.2), 0.024, trim(C.lime, 3));
  stack(
    m,
    round(at, 1.3, 0.86, 14),
    [oval(unit(m) * 0.33), trim(C.night, 3)],
    [placed(BOLT, unit(m) * 0.28), trim(C.lemon, 3)],
  );
};

const headphones: Thing = (m) => {
  const at = worn(m);
  // An arch from ear to ear; from cuts the same angle off both ends. The light strip starts 22
  // degrees up and lies further forward, so it runs on the front of the black bow and stops short
  // of the cups.
  const bow = (r: number, z: number, from = 0) =>
    spread(from, 180 - from, 11).map((a) => at(1.2 * r * Math.cos(a * RAD), 1.24 * r * Math.sin(a * RAD), z));
  cord(m, bow(1, 0.4), 0.028, fabric(C.black));
  cord(m, bow(1, 0.52, 22), 0.009, trim(0x6ff7ff));
  for (const side of SIDES) {
    const size = unit(m);
    ball(m.clay, at(side * 1.05, -0.08, 0.42), [0.04, size * 0.46, 0.07], m.bones.headQ, trim(C.fuchsia, 2));
    // Smaller than the cushion, 0.40 against 0.46, and further out, so a ring of fuchsia shows
    // round the black cup.
    ball(m.clay, at(side * 1.25, -0.08, 0.45), [0.056, size * 0.4, 0.07], m.bones.headQ, fabric(C.black, 3));
    slab(m, at(side * 1.28, -0.08, 0.85), placed(BOLT, size * 0.24), trim(C.lime, 3));
    // Cat's ears of light, for a hero who has no ears up there.
    if (m.fig.ears === 'round') continue;
    // Heroes with round ears have already left the loop here; whatever both kinds should get
    // belongs above that test.
    const ear = outline(-0.9, -0.5, 0, 1.1, 0.9, -0.5);
    stack(
      m,
      at(side * 0.8, 1.22, 0.3),
      [placed(ear, 0.085, 0, 0, -side * 30), fabric(C.black)],
      [placed(ear, 0.05, 0, 0, -side * 30), trim(C.fuchsia)],
    );
  }
};

const beanie: Thing = (m) => {
  const at = worn(m, 18, 5);
  crown(m, at, fabric(C.cyan), ...DOME);
  // Thirty ribs at 12 degrees make the cuff. The remainder by 24 colours every other one, which
  // works only as long as the angles stay multiples of 12.
  for (const a of spread(0, 348, 30))
    cord(m, [round(at, 1.15, 0.3, a), round(at, 1.17, 0.52, a)], unit(m) * 0.125, trim(a % 24 ? C.snow : 0xdff2ff, 2));
  for (const a of [-42, 0, 42])
    slab(m, round(at, 1.1, 0.96, a).add(v(0, 0, 0.04)), placed(FLAKE, unit(m) * (a ? 0.17 : 0.24)), trim(C.snow));
  const bobble = at(0, 1.66, 0.3);
  bead(m, bobble, 0.058, trim(C.fuchsia, 4));
  // Nine small balls round the large one make its outline woolly. They lie in the plane facing the
  // viewer.
  for (const a of spread(0, 320, 9))
    bead(
      m,
      v(Math.cos(a * RAD), Math.sin(a * RAD))
        .multiplyScalar(0.05)
        .add(bobble),
      0.025,
      trim(C.fuchsia, 4),
    );
};

const topHat: Thing = (m) => {
  const at = worn(m, 12, -9);
  // The brim: the profile runs outwards below, turns at radius 1.5 and comes back on top, so it
  // has thickness and a raised edge.
  crown(m, at, sequins(C.gold, 2), 0.85, 0.6, 1.42, 0.58, 1.5, 0.68, 1.42, 0.72, 0.85, 0.7);
  crown(m, at, sequins(C.gold), 0.88, 0.68, 0.86, 1.1, 0.9, 1.5, 1, 1.95, 0.96, 2, 0.01, 2.02);
  // The ribbon stands just outside the crown. Its last pair turns in to 0.8, behind the crown's
  // wall, which closes the upper edge.
  crown(m, at, trim(C.fuchsia, 1), 0.92, 0.7, 0.91, 1.08, 0.8, 1.09);
  const pin = round(at, 1.05, 0.94, 30);
  for (const [i, c] of [C.cyan, C.violet].entries()) {
    // The new vector takes the sum, so pin itself stays where it is for the star. The small steps
    // in depth keep the feathers from lying in one plane.
    slab(
      m,
      v(0, 0, i * 0.002).add(pin),
      placed(oval(0.028, 0.1), 1, 0.03 + i * 0.035, 0.1 - i * 0.03, -16 - i * 26),
      trim(c, 3 + i),
    );
  }
  slab(m, v(0, 0, 0.02).add(pin), placed(STAR, 0.056), metal(C.snow, 6));
  slab(m, round(at, 1.1, 1.6, -32), placed(SPARK, 0.055), trim(C.snow));
};

const headband: Thing = (m) => {
  const at = worn(m, 16, 4);
  // It ends at the temples: behind them the body's hair lies over it.
  const strip = (y: number, r: number, thick: number, paint: Paint) =>
    cord(
      m,
      spread(-1, 1, 15).map((u) => round(at, r, y, u * (m.icon ? 180 : 96))),
      unit(m) * thick,
      paint,
    );
  // Two thick rolls with a valley between them; the white strip at 0.37 lies in it and stands
  // further out, at 1.08.
  for (const y of [0.26, 0.48]) strip(y, 1.04 - y * 0.1, 0.115, fabric(C.fuchsia));
  strip(0.37, 1.08, 0.06, trim(C.snow));
  stack(m, round(at, 1.24, 0.36, 0), [placed(STAR, unit(m) * 0.32), trim(C.lemon, 4)]);
  const knot = round(at, 1.1, 0.4, 72);
  for (const [i, a] of [35, -25].entries()) {
    slab(
      m,
      v(0, 0, 0.02 + i * 0.002).add(knot),
      placed(oval(0.07, 0.028), 1, 0.06 * Math.cos(a * RAD), 0.06 * Math.sin(a * RAD), a),
      fabric(C.fuchsia, 2 + i),
    );
  }
  bead(m, v(0, 0, 0.02).add(knot), 0.026, trim(C.snow, 5));
};

const visor: Thing = (m) => {
  const edge = (k: number, u: number, lift = 0.17) => {
    // Upper and lower edge in degrees for a place u across the face. The narrow exponential lifts
    // the lower edge over the nose: it is at -13 in the middle but about -24 at u = 0.5. The
    // fourth power raises it again to -11 at the temples.
    const [top, low] = [15 - 3 * u * u, -25 + 14 * u ** 4 + 12 * Math.exp(-((u * 7) ** 2))];
    return onHead(m, u * 68, top + (low - top) * k, lift);
  };
  const across = spread(-1, 1, 33);
  const rows = spread(0, 1, 6).map((k) => across.map((u) => edge(k, u)));
  grid(m.clay, rows, fabric(C.cyan), { open: true, core: rows.map(() => m.bones.head) });
  cord(m, rows[0], 0.013, metal(C.snow, 3));
  cord(m, rows[5], 0.006, trim(C.fuchsia, 3));
  // Lifted 0.19 against the glass's 0.17, so the glints lie on top of it.
  for (const u of [-0.66, 0.2]) cord(m, [edge(0.2, u + 0.1, 0.19), edge(0.5, u, 0.19)], 0.005, trim(C.snow));
  for (const side of SIDES) {
    // u = 1 and -1 are the ends of the glass, 68 degrees to either side, so the hinge covers its
    // corner.
    const hinge = edge(0.45, side);
    slab(
      m,
      v(0, 0, 0.02).add(hinge),
      placed(oval(0.018, 0.062), 1, side * 0.03, 0.045, -side * 28),
      trim(C.fuchsia, 4),
    );
    bead(m, v(0, 0, 0.02).add(hinge), 0.03, metal(C.snow, 5));
  }
};

export const HATS = { 'helmet-space': helmet, cap, headphones, beanie, 'tophat-sequin': topHat, headband, visor };
