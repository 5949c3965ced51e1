// Shoes. The body cannot rise, so thick soles and wheels reach a little below the floor.
import type { Vector3 } from 'three';
import { ball, loft, type Paint } from '../engine/clay';
import type { Limb } from '../engine/skeleton';
import { foot, footSlices } from '../figure/body';
import { legs, local } from '../figure/figure';
import {
  BOLT,
  bead,
  COLOUR as C,
  cord,
  type Fitting,
  fabric,
  metal,
  oval,
  placed,
  type Shape,
  SIDES,
  type Sleeve,
  STAR,
  sequins,
  sew,
  sleeve,
  spread,
  type Thing,
  trim,
} from './tailor';

/** What a shoe is built on. */
interface Last {
  /**
   * Gives the foot's turn (`q`), its ankle (`end`) and the side of the body.
   */
  limb: Limb;
  /** The leg above it. */
  shaft: Sleeve;
  /** The place on the leg so many units above the ankle. */
  above(height: number): number;
  /** On the foot: radians round it from the instep; from heel (-1) to toe (1). */
  at(round: number, along: number): Vector3;
  /** Soles from the top down, each so thick. */
  soles(...layers: [number, Paint][]): void;
  toeCap(paint: Paint): void;
  /**
   * `height` is how far above the ankle the laces climb; without it they stay on the foot.
   */
  laces(paint: Paint, height?: number): void;
  /** A sign on both sides of the foot. */
  sign(shape: Shape, paint: Paint): void;
}

/**
 * Given to `foot` and to every `footSlices` call alike, so that caps, laces and signs are measured
 * on the same form as the shoe.
 */
const TOE = 1.25;

/** Both shoes; the icon shows one, as large as it can. */
function pair(m: Fitting, upper: Paint, grow: number, build: (last: Last) => void): void {
  // `above` divides by the mean of 0.54 and this leg's length. At a length of 0.54 a height of
  // 0.17 is kept; at 0.34 the share is 0.17 / 0.44, which is only about 0.13 units of leg.
  const { leg, thigh, shin } = m.fig.build;
  for (const limb of legs(m).slice(m.icon ? 1 : 0)) {
    // Models the foot in the upper's paint and returns its cross-sections, which the soles reuse.
    // The `slices` below are taken slightly larger, so that trimmings lie on the surface and not
    // in it.
    const cuts = foot(m, limb, grow, TOE, upper);
    const slices = footSlices(m, limb, grow + 0.02, TOE);
    const shaft = sleeve(m, limb, () => leg * 1.1 + 0.008);
    // Short legs get shorter boots.
    const above = (height: number) => 1 - height / (0.27 + (thigh + shin) / 2);
    // 0 points along the slice's z, a quarter turn along its x. The slice's `p` is moved in place,
    // so take a new slice for each point.
    const at: Last['at'] = (round, along) => {
      const { p, x, z } = slices(along);
      return p.addScaledVector(x, Math.sin(round)).addScaledVector(z, Math.cos(round));
    };
    build({
      limb,
      shaft,
      above,
      at,
      // `top` sinks by each thickness. For the sneakers it goes from 0.016 to -0.006 and then to
      // -0.026. A slab's half height is 0.56 of its thickness, a little over half, so neighbours
      // overlap and leave no gap. The cuts are cloned because every layer starts from them.
      soles(...layers) {
        let top = 0.016;
        for (const [thick, paint] of layers) {
          const slabs = cuts.map(({ p, x }) => ({
            p: p.clone().add(local(limb.q, 0, top - thick / 2, 0)),
            x: x.clone().multiplyScalar(1.1),
            z: local(limb.q, 0, thick * 0.56, 0),
          }));
          loft(m.clay, slabs, paint, 20, 0.35);
          top -= thick;
        }
      },
      toeCap: (paint) =>
        loft(m.clay, [0.66, 0.76, 0.86, 0.93, 0.98, 1].map(footSlices(m, limb, grow + 0.07, TOE)), paint, 18),
      // Three laces cross the foot, then more go up the shaft every 0.03 from 0.065 while below
      // `height`: 0.15 adds three, 0.11 adds two.
      laces(paint, height = 0) {
        for (const along of [0.14, 0.32, 0.5])
          cord(
            m,
            [-0.5, 0, 0.5].map((a) => at(a, along)),
            0.007,
            paint,
          );
        // The direction of the toes in the shaft's own degrees, where 90 is away from the body,
        // hence the factor `side`. It keeps the shaft's laces above the instep when the foot is
        // turned.
        const front = Math.atan2(local(limb.q, 0, 0, 1).x * limb.side, local(limb.q, 0, 0, 1).z) * (180 / Math.PI);
        for (let y = 0.065; y < height; y += 0.03)
          cord(
            m,
            [-26, 0, 26].map((a) => shaft.at(above(y), front + a)),
            0.007,
            paint,
          );
      },
      // Turns units into radians and shares of the foot, with the shape's top towards the instep.
      // Swapping x by side keeps the sign from being mirrored on one of them.
      sign(shape, paint) {
        for (const side of SIDES)
          sew(m, (x, y) => at(side * (1.08 - y / 0.085), -0.05 - (side * x) / 0.13), shape, paint);
      },
    });
  }
}

const sneakers: Thing = (m) =>
  pair(m, fabric(C.white), 0.34, (s) => {
    s.soles([0.022, trim(C.lime, 3)], [0.02, trim(C.fuchsia, 4)]);
    // Drawn in by 0.004, so that the cyan cuff stands out from it. Bands run from the higher place
    // to the lower, as 1 is the ankle.
    s.shaft.band(s.above(0.058), 1, fabric(C.white), -0.004);
    s.shaft.band(s.above(0.07), s.above(0.05), trim(C.cyan, 2));
    s.toeCap(trim(C.cyan, 2));
    s.laces(trim(C.fuchsia, 5));
    s.sign(placed(BOLT, 0.058, 0, 0, -65), trim(C.violet, 2));
  });

const boots: Thing = (m) =>
  pair(m, fabric(C.black), 0.34, (s) => {
    const steel = metal(0xeef2ff, 6);
    s.soles([0.012, trim(C.gold, 3)], [0.036, trim(C.night, 4)]);
    s.shaft.band(s.above(0.17), 1, fabric(C.black));
    s.toeCap(metal(C.silver, 2));
    s.laces(trim(C.red, 5), 0.15);
    // Ends at 324 because 360 would put a second bead on the first. The ring sits at the shaft's
    // upper hem and hides it.
    for (const a of spread(0, 324, 10)) bead(m, s.shaft.at(s.above(0.175), a, -0.004), 0.024, trim(C.snow, 7));
    // The angles leave the front free for the laces.
    for (const a of [-100, -65, -30, 75, 110])
      for (const y of [0.07, 0.115]) bead(m, s.shaft.at(s.above(y), a), 0.009, steel);
  });

const moonBoots: Thing = (m) =>
  pair(m, fabric(C.white), 0.5, (s) => {
    s.soles([0.018, trim(C.cyan, 3)], [0.03, trim(0x4a78e8, 4)]);
    s.shaft.band(s.above(0.17), 1, fabric(C.white), 0.014);
    // Offsets build up in layers: shaft 0.014, this band 0.019, stars 0.024. Stars are measured
    // from the bare sleeve, so their lift must exceed the band's offset.
    s.shaft.band(s.above(0.145), s.above(0.075), trim(0x4a78e8, 2), 0.019);
    for (const a of spread(-120, 120, 5))
      sew(m, s.shaft.round(s.above(0.11), a), placed(STAR, 0.024), trim(C.lemon, 2), 0.024);
    // The first and last of the 13 points coincide, which closes the ring.
    cord(
      m,
      spread(0, 360, 13).map((a) => s.shaft.at(s.above(0.172), a, 0.01)),
      0.019,
      trim(C.orange, 5),
    );
    cord(
      m,
      spread(-1.4, 1.4, 7).map((a) => s.at(a, 0.45)),
      0.012,
      trim(C.orange, 5),
    );
  });

const platforms: Thing = (m) =>
  pair(m, sequins(C.fuchsia), 0.3, (s) => {
    s.soles(
      [0.022, trim(C.lemon, 3)],
      [0.022, trim(C.orange, 3)],
      [0.022, trim(C.cyan, 3)],
      [0.022, trim(C.violet, 3)],
    );
    s.shaft.band(s.above(0.11), 1, sequins(C.fuchsia));
    s.shaft.band(s.above(0.125), s.above(0.1), metal(C.gold, 3), 0.005);
    // The star lies on top of the foot with its upper tip towards the ankle: at y = 0.052 the
    // place along the foot is 0.5 - 0.4 = 0.1.
    sew(m, (x, y) => s.at(x / 0.075, 0.5 - y / 0.13), placed(STAR, 0.052), metal(C.gold, 5), 0.012);
  });

const skates: Thing = (m) =>
  pair(m, fabric(C.emerald), 0.3, (s) => {
    s.soles([0.024, trim(C.snow, 3)]);
    s.shaft.band(s.above(0.12), 1, fabric(C.emerald));
    s.shaft.band(s.above(0.135), s.above(0.11), trim(C.lemon, 3), 0.005);
    s.laces(trim(C.snow, 5), 0.11);
    s.sign(placed(STAR, 0.032), trim(C.lemon, 2));
    const { foot: size, ankle } = m.fig.build;
    // Sideways and lengthwise in shares of the foot's size, measured from the ankle and turned
    // with the foot, so the wheels fit every build and pose.
    const under = (x: number, z: number) => local(s.limb.q, x * size[0], -ankle - 0.022, z * size[2]).add(s.limb.end);
    for (const along of [-0.15, 1.05]) {
      for (const side of SIDES) {
        ball(m.clay, under(side, along), [0.026, 0.039, 0.039], s.limb.q, trim(C.fuchsia, 6));
        bead(m, under(side * 1.35, along), 0.015, trim(C.lemon, 7));
      }
    }
    bead(m, under(0, 1.5), 0.022, trim(C.lemon, 6));
  });

const highTops: Thing = (m) =>
  pair(m, fabric(C.red), 0.3, (s) => {
    const white = trim(C.snow, 3);
    s.soles([0.016, white], [0.007, trim(C.night, 3)], [0.014, white]);
    s.shaft.band(s.above(0.125), 1, fabric(C.red));
    // Overlaps the top of the red shaft at 0.125 and stands 0.004 further out, so it covers the
    // hem.
    s.shaft.band(s.above(0.135), s.above(0.12), white, 0.004);
    s.toeCap(trim(C.snow, 2));
    s.laces(trim(C.snow, 5), 0.12);
    s.sign(placed(BOLT, 0.05, 0, 0, -50), trim(C.lemon, 2));
    // Negative degrees lie towards the other leg, so the round patch is on the inner ankle.
    sew(m, s.shaft.round(s.above(0.075), -60), oval(0.016), white);
  });

/**
 * The keys are the ids under which the sheets look up a thing, so they must match the catalogue's.
 */
export const SHOES = { sneakers, boots, 'moon-boots': moonBoots, platforms, skates, 'high-tops': highTops };
