// What surrounds the hero. The game lays all of it behind the body, so nothing here passes in front.
import type { Vector3 } from 'three';
import { grid, type Paint } from '../engine/clay';
import { type Model, slice } from '../figure/figure';
import {
  bead,
  COLOUR as C,
  cord,
  FLAME,
  fabric,
  metal,
  outline,
  oval,
  placed,
  RAD,
  rounded,
  SIDES,
  SPARK,
  STAR,
  slab,
  spread,
  stack,
  type Thing,
  trim,
  v,
} from './tailor';

const cape: Thing = (m) => {
  const top = slice(m, 0.92).p;
  // The length is measured from the shoulders down to 0.14 above the ground line, so the hem keeps
  // its height on a hero of another size.
  const [narrow, long] = [m.fig.build.shoulder + 0.03, top.y - 0.14];
  // The cloth as a surface: s runs from shoulder to hem, u from edge to edge. It widens by 0.3 on
  // each side, drifts a little sideways, and its corners hang 16 percent shorter than the middle.
  // The cosine makes about four folds; they are multiplied by s, so the cloth lies flat at the
  // shoulders and ripples most at the hem.
  const at = (s: number, u: number) =>
    v(
      u * (narrow + 0.3 * s ** 0.8) + 0.04 * s * s,
      -s * long * (1 - 0.16 * u * u) + 0.022 * s * Math.cos(u * 12.5),
      0.045 * s * Math.cos(u * 12.5),
    ).add(top);
  const across = spread(-1, 1, 41);
  const rows = spread(0, 1, 12).map((s) => across.map((u) => at(s, u)));
  grid(m.clay, rows, fabric(C.violet), { open: true });
  // Row 11 is the last of the twelve, the hem; the index must follow the number of rows.
  cord(m, rows[11], 0.015, metal(C.gold, 2));
  for (const side of SIDES) {
    cord(
      m,
      spread(0, 1, 8).map((s) => at(s, side)),
      0.013,
      metal(C.gold, 2),
    );
    // The numbers are pairs of s and u, read through outline. Multiplying u by side mirrors the
    // stars, and setZ puts them all at one depth instead of letting them ride in the folds.
    for (const [s, u] of outline(0.5, 0.76, 0.68, 0.5, 0.86, 0.78, 0.88, 0.25, 0.36, 0.3)) {
      slab(m, at(s, u * side).setZ(0.07), placed(STAR, 0.02 + 0.026 * s, 0, 0, u * 90), trim(C.lemon));
    }
    const collar = outline(0, -0.03, side * narrow, -0.02, side * (narrow + 0.15), 0.15, side * 0.1, 0.11, 0, 0.09);
    stack(m, v(0, 0, 0.03).add(top), [placed(collar, 1.12), metal(C.gold, 3)], [collar, trim(C.fuchsia, 3)]);
  }
  if (m.icon) slab(m, v(0, -0.02, 0.08).add(top), placed(STAR, 0.08), metal(C.gold, 5));
};

const wings: Thing = (m) => {
  const root = slice(m, 0.5).p;
  const feather = rounded(outline(0, 0, 0.35, 0.1, 0.75, 0.15, 1, 0.08, 0.8, -0.1, 0.4, -0.09));
  for (const side of SIDES) {
    for (const [i, [degrees, length]] of outline(-48, 0.36, -24, 0.44, 0, 0.5, 22, 0.57, 43, 0.64).entries()) {
      // The feather is made for length 1 and points along x. It is first shrunk and pushed
      // outwards, then stretched to its length and turned, and only at the end mirrored, so that
      // the angle is mirrored as well and both wings rise alike.
      const blade = (size: number, from: number) =>
        placed(placed(feather, size, from), length, 0, 0, degrees).map(([x, y]): [number, number] => [x * side, y]);
      // Each feather lies 0.008 in front of the one below it. For the icon the wings start almost
      // at the middle.
      const at = v(side * (m.icon ? 0.01 : m.fig.build.shoulder - 0.04), 0, i * 0.008).add(root);
      stack(
        m,
        at,
        [blade(1, 0), fabric(C.cyan, i)],
        [blade(0.66, 0.25), trim(0x3a2a9a, i)],
        [blade(0.36, 0.5), trim(i % 2 ? C.ice : 0xff7ad0, i)],
      );
    }
  }
};

function snowflake(m: Model, at: Vector3, r: number, paint: Paint): void {
  for (const a of spread(30, 330, 6)) {
    // A point at the share k of the radius, turned off the arm's direction if wanted. The twigs
    // leave the arm halfway and end at 0.8, 19 degrees aside: the arm at 90 degrees has its tips
    // at 71 and 109. Every call makes a new vector, so the centre stays unmoved.
    const way = (k: number, turn = 0) =>
      v(Math.cos((a + turn) * RAD), Math.sin((a + turn) * RAD))
        .multiplyScalar(r * k)
        .add(at);
    cord(m, [at, way(1)], r * 0.1, paint);
    for (const side of SIDES) cord(m, [way(0.5), way(0.8, side * 19)], r * 0.08, paint);
  }
}

const snowfall: Thing = (m) => {
  // On a hero the oval spans 0.08 to 1.36 of the neck's height; the icon has a plain circle round
  // the origin.
  const [middle, wide, high] = m.icon
    ? [v(0, 0), 0.3, 0.3]
    : [v(0, m.bones.neck.y * 0.72), m.fig.build.shoulder + 0.38, m.bones.neck.y * 0.64];
  const at = (degrees: number, k = 1) =>
    v(wide * k * Math.cos(degrees * RAD), high * k * Math.sin(degrees * RAD)).add(middle);
  for (const from of [-70, 110]) {
    for (const [i, k] of [1, 0.86].entries()) {
      // Each gust sweeps 130 degrees while its distance grows from 0.85 to 1.05, so it spirals
      // outwards. The second starts 25 degrees later and lies further in, at 0.86 of that.
      const gust = spread(0, 1, 12).map((s) => at(from + i * 25 + s * 130, k * (0.85 + 0.2 * s)));
      cord(m, gust, [0.003, 0.022 - i * 0.008, 0.003], i ? trim(C.cyan) : fabric(0xc9e8ff));
    }
  }
  const flakes = m.icon ? [] : outline(-42, 0.085, 2, 0.11, 44, 0.075, 140, 0.105, 184, 0.075, 222, 0.1);
  for (const [a, r] of flakes) snowflake(m, at(a).setZ(0.04), r, fabric(C.white, 2));
  if (m.icon) snowflake(m, v(0, 0, 0.04), 0.21, fabric(C.white, 2));
  for (const [i, a] of spread(-20, 295, 8).entries()) bead(m, at(a, 1.13), 0.014 + (i % 3) * 0.005, trim(C.snow, 2));
};

const planetRings: Thing = (m) => {
  const middle = slice(m, 0.4).p;
  // A point on a tilted ellipse, at the share k of its size. In the icon the lower half comes
  // forward by up to 0.4 and the upper half goes back, so the ring passes in front of the ball of
  // radius 0.25 and behind it. On a hero it stays flat.
  const at = (degrees: number, k = 1) => {
    const [[x, y]] = placed([[0.55 * Math.cos(degrees * RAD), 0.27 * Math.sin(degrees * RAD)]], k, 0, 0, 26);
    return v(x, y, m.icon ? -0.4 * Math.sin(degrees * RAD) : 0).add(middle);
  };
  // Neighbouring bands share their edge, 0.78 and 0.94, so no gap opens between the colours.
  const bands: [number, number, Paint][] = [
    [0.72, 0.78, trim(0xff9be0)],
    [0.78, 0.94, fabric(C.violet)],
    [0.94, 1, trim(C.ice)],
  ];
  for (const [from, to, paint] of bands) {
    grid(
      m.clay,
      [from, to].map((k) => spread(0, 354, 60).map((a) => at(a, k))),
      paint,
      { normal: () => v(0, 0, 1) },
    );
  }
  if (m.icon) bead(m, middle, 0.25, fabric(0xb48cff, 1));
  for (const [a, r, c] of [
    [4, 0.085, C.orange],
    [172, 0.07, C.cyan],
    [-52, 0.045, C.lime],
    [128, 0.045, C.fuchsia],
  ]) {
    // The factor 0.9 sets the planet on the wide violet band, and the fixed depth brings it in
    // front of the rings.
    const planet = at(a, 0.9).setZ(0.45).add(v(0, 0.05));
    bead(m, planet, r, metal(c, 3));
    if (r > 0.08) slab(m, v(0, 0.01, r).add(planet), placed(oval(r * 1.5, r * 0.16), 1, 0, 0, -20), trim(C.lemon, 4));
  }
  for (const a of [32, -26, 150, 208]) slab(m, at(a, 1.22), placed(SPARK, 0.05), trim(C.lemon, 3));
};

const pyro: Thing = (m) => {
  // The icon gets one fountain with side 0, which cancels both the step to the side and the lean.
  for (const side of m.icon ? [0] : SIDES) {
    const foot = v(side * (m.fig.build.hip + 0.33), 0.05);
    const high = m.icon ? 0.42 : m.bones.neck.y * 0.95;
    for (const [i, u] of spread(-1, 1, 5).entries()) {
      // The middle jet reaches full height, the outermost two only 64 percent.
      const reach = high * (1 - 0.36 * Math.abs(u) ** 1.3);
      // Height grows with s but the sideways way with its square, so a jet leaves the ground
      // upright and bends outwards.
      const at = (s: number) => v((u * (m.icon ? 0.26 : 0.15) + side * 0.04) * s * s, reach * s, -0.05).add(foot);
      // The trail stops at 0.9, short of the star that sits at 1.
      cord(m, spread(0.1, 0.9, 6).map(at), [0.004, 0.008, 0.014], i % 2 ? trim(C.lemon) : fabric(C.orange));
      slab(m, at(1), placed(i % 2 ? SPARK : STAR, 0.056, 0, 0, u * 20), i % 2 ? trim(C.snow, 1) : fabric(C.gold, 1));
    }
    stack(
      m,
      foot,
      [placed(FLAME, 0.2, 0, 0.1), fabric(0xff5a24, 2)],
      [placed(FLAME, 0.14, 0, 0.08), fabric(C.gold, 2)],
      [placed(FLAME, 0.08, 0, 0.06), trim(C.cream, 2)],
      [oval(0.075, 0.042, 0.3), metal(C.black, 3)],
      [placed(STAR, 0.03), trim(C.lemon, 3)],
    );
  }
};

export const EFFECTS = { cape, 'wings-neon': wings, snowfall, 'planet-rings': planetRings, pyro };
