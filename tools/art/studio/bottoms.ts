// Trousers and the space suit. They end above the instep, because every shoe is laid over them.
import type { Paint } from '../engine/clay';
import { arms, legs, type Model, torso, wrapTrunk } from '../figure/figure';
import {
  BOLT,
  bead,
  COLOUR as C,
  chest,
  cord,
  FLAKE,
  fabric,
  hoop,
  metal,
  oval,
  placed,
  RAD,
  type Shape,
  type Sleeve,
  STAR,
  sew,
  sleeve,
  spread,
  type Thing,
  trim,
} from './tailor';

/** How far trousers stand off the hips. */
const G = 0.016;

/**
 * Covers the hips first, then gives each leg one sleeve whose radius shrinks from 1.32 to 1.08
 * times the build's leg as s runs from 0 to 1. The cut comes from room, which adds width at each
 * s. The painted sleeves are returned so that the caller can lay bands and patches on the same
 * surface.
 */
function trousers(m: Model, paint: Paint, room: (s: number) => number): Sleeve[] {
  wrapTrunk(m, -0.33, 0.16, G, paint, { n: 8 });
  return legs(m).map((limb) => {
    const leg = sleeve(m, limb, (s) => m.fig.build.leg * (1.32 - 0.24 * s) + 0.004 + room(s));
    leg.band(0, 0.93, paint);
    return leg;
  });
}
/**
 * The strap runs from 0.06 to 0.19, past the trousers' upper edge at 0.16, and stands 0.006
 * further out, so it hides that edge. The buckle sits at 0.125, the middle of the strap.
 */
function belt(m: Model, strap: Paint, buckle: Shape, paint: Paint): void {
  wrapTrunk(m, 0.06, 0.19, G + 0.006, strap, { n: 3 });
  sew(m, chest(m, 0.125, G + 0.006), buckle, paint, 0.008);
}
/**
 * Extra width that is nothing at the hip, fullest near s = 0.48 and gone again from about 0.95.
 * The square root fills it out early: at s = 0.1 it already gives 57 percent of most. The cap at 1
 * keeps the sine from turning negative, where the root would be NaN.
 */
const baggy = (most: number) => (s: number) => most * Math.sin(Math.min(1, s * 1.05) * Math.PI) ** 0.5;

const spaceSuit: Thing = (m) => {
  const [suit, orange] = [fabric(C.white), trim(C.orange, 3)];
  for (const leg of trousers(m, suit, baggy(0.012))) {
    leg.band(0.24, 0.3, orange, 0.003);
    sew(m, leg.round(0.52), oval(0.042, 0.046, 0.6), trim(0x4a78e8, 3));
    sew(m, leg.round(0.52), placed(STAR, 0.026), trim(C.snow, 3), 0.01);
    // Two rings, 0.74 to 0.80 and 0.81 to 0.87, with a narrow gap between them. The second ends
    // exactly where the orange cuff begins.
    for (const s of [0.74, 0.81]) leg.band(s, s + 0.06, metal(C.silver, s > 0.8 ? 3 : 2), 0.004);
    leg.band(0.87, 0.94, orange, 0.006);
  }
  // The upper half starts at 0.1, below the trousers' top at 0.16, and the belt is laid over this
  // overlap later.
  wrapTrunk(m, 0.1, 1, G, suit);
  for (const limb of arms(m)) {
    const arm = sleeve(m, limb, (s) => m.fig.build.arm * (1.34 - 0.28 * s * s) + 0.006);
    arm.band(0, 0.86, suit);
    arm.band(0.26, 0.36, trim(0x4a78e8, 2), 0.003);
    // Reaches past 0.86, where the sleeve's own paint stops, so the cuff covers the raw end.
    arm.band(0.78, 0.89, orange, 0.004);
  }
  belt(m, metal(C.silver, 2), oval(0.026), trim(C.cyan, 4));
  hoop(m, 0.93, G, 0.014, orange);
  const on = chest(m, 0.5, G);
  sew(m, on, oval(0.072, 0.06, 0.35), trim(C.night, 3), 0.01);
  // Screen and lamps are lifted 0.014 against the panel's 0.01, otherwise they would sink into it.
  sew(m, on, placed(oval(0.052, 0.016, 0.3), 1, 0, 0.024), trim(C.ice, 3), 0.014);
  for (const [i, c] of [C.red, C.lemon, C.lime].entries())
    sew(m, on, placed(oval(0.014), 1, (i - 1) * 0.038, -0.024), trim(c, 3), 0.014);
};

const cargo: Thing = (m) => {
  const steel = metal(0xeef2ff, 6);
  for (const leg of trousers(m, fabric(C.black), baggy(0.022))) {
    sew(m, leg.round(0.46, 42), oval(0.05, 0.058, 0.3), fabric(0x6b6590, 2), 0.014);
    sew(m, leg.round(0.46, 42), placed(oval(0.054, 0.018, 0.3), 1, 0, 0.046), trim(C.red, 3), 0.02);
    sew(m, leg.round(0.46, 36), placed(BOLT, 0.034, 0, -0.016), trim(C.lemon, 2), 0.019);
    leg.band(0.86, 0.94, trim(C.red, 3), 0.004);
  }
  belt(m, trim(C.red, 2), oval(0.03, 0.026, 0.4), steel);
  // Ten links hang between -16 and -78 degrees. The sine lets the chain sag by up to 0.085 halfway
  // and by nothing at its two ends.
  for (const k of spread(0, 1, 10)) {
    const link = torso(m, 0.04, -16 - 62 * k, G + 0.024);
    bead(m, link.setY(link.y - 0.085 * Math.sin(k * Math.PI)), 0.01, steel);
  }
};

const flares: Thing = (m) => {
  // The leg stays narrow down to s = 0.42 and then opens: 0.022 extra at 0.67, the full 0.062 at
  // 0.92. Without the max, a negative base under the power 1.5 would give NaN above the knee.
  for (const leg of trousers(m, fabric(C.orange), (s) => 0.062 * Math.max(0, (s - 0.42) / 0.5) ** 1.5)) {
    for (const [i, c] of [C.lemon, C.fuchsia, C.violet].entries())
      leg.band(0.76 + i * 0.06, 0.82 + i * 0.06, trim(c), 0.003);
    for (const [s, turn, size] of [
      [0.26, 25, 0.8],
      [0.58, 5, 1],
    ]) {
      const on = leg.round(s, turn);
      // Petals stand 60 degrees apart; stopping at 300 avoids a second petal on top of the first.
      // Each is turned by its own angle so that its long side points outwards, and the offsets
      // carry size too, which keeps the small flower in proportion.
      for (const a of spread(0, 300, 6)) {
        sew(
          m,
          on,
          placed(oval(0.018, 0.012), size, 0.025 * size * Math.cos(a * RAD), 0.025 * size * Math.sin(a * RAD), a),
          trim(C.snow),
        );
      }
      sew(m, on, oval(0.013 * size), trim(C.fuchsia), 0.009);
    }
  }
  belt(m, trim(C.cream, 2), oval(0.032), metal(C.gold, 4));
};

const snowPants: Thing = (m) => {
  const fur = trim(C.snow, 5);
  // The quilting: the sine passes zero near s = 0.22, 0.44 and 0.66, which pinches the leg there
  // and puffs it between. The seams below sit at just these places, so 14.3 and their list must
  // change together.
  for (const leg of trousers(m, fabric(C.emerald), (s) => 0.008 + 0.016 * Math.abs(Math.sin(s * 14.3)))) {
    for (const s of [0.22, 0.44, 0.66]) leg.band(s - 0.005, s + 0.005, fabric(0x0c8f78), 0.002);
    // 0.33 and 0.55 are the middles of two puffs, where the cloth stands out furthest.
    for (const s of [0.33, 0.55])
      sew(m, leg.round(s, s > 0.5 ? 0 : 25), placed(FLAKE, s > 0.5 ? 0.05 : 0.036), trim(C.snow), 0.008);
    leg.band(0.73, 0.78, trim(C.fuchsia, 2), 0.003);
    for (const a of spread(0, 320, 9)) bead(m, leg.at(0.89, a, -0.012), 0.029, fur);
  }
  belt(m, trim(C.snow, 2), oval(0.028, 0.022, 0.4), trim(C.fuchsia, 4));
};

const neonPants: Thing = (m) => {
  for (const leg of trousers(m, fabric(C.fuchsia), baggy(0.008))) {
    const zigzag = spread(0.08, 0.8, 7).map((s, i) => leg.at(s, i % 2 ? -14 : 36, 0.003));
    for (const [i, to] of zigzag.slice(1).entries()) {
      // A straight piece with its midpoint added. The clone matters, because lerp changes the
      // vector it is called on and the corner is shared with the neighbouring piece.
      const ends = [zigzag[i], zigzag[i].clone().lerp(to, 0.5), to];
      cord(m, ends, 0.017, trim(C.night));
      // The bright tube is thinner but moved 0.014 forward, so it reaches 0.023 against the dark
      // one's 0.017 and keeps a dark edge on both sides. The points are cloned, or the shared
      // corners would creep forward from piece to piece.
      cord(
        m,
        ends.map((p) => p.clone().setZ(p.z + 0.014)),
        0.009,
        trim(leg.side > 0 ? C.lime : 0x6ff7ff),
      );
    }
    leg.band(0.83, 0.94, trim(C.night, 2), 0.003);
    // The cuff takes the colour of the other leg's zigzag.
    leg.band(0.865, 0.905, trim(leg.side > 0 ? 0x6ff7ff : C.lime, 2), 0.007);
  }
  belt(m, trim(C.night, 2), placed(BOLT, 0.04), trim(C.lime, 4));
};

const starTrousers: Thing = (m) => {
  for (const leg of trousers(m, fabric(C.gold), (s) => 0.004 + 0.018 * s)) {
    for (const [i, s] of spread(0.18, 0.76, 4).entries()) {
      // Large stars swap between 34 and -12 degrees down the leg, and the two legs start on
      // opposite places. The small star then goes about 60 degrees away, to -25 or 48, so the pair
      // does not collide.
      const turn = (i + (leg.side > 0 ? 0 : 1)) % 2 ? 34 : -12;
      sew(m, leg.round(s, turn), placed(STAR, 0.044, 0, 0, i * 20), trim(i % 2 ? 0x5a3ad8 : C.night));
      sew(m, leg.round(s, turn > 0 ? -25 : 48), placed(STAR, 0.02), trim(C.snow));
    }
    leg.band(0.87, 0.94, trim(0x5a3ad8, 2), 0.004);
  }
  belt(m, trim(0x5a3ad8, 2), placed(STAR, 0.046), metal(C.snow, 4));
};

export const BOTTOMS = {
  'space-suit': spaceSuit,
  cargo,
  flares,
  'snow-pants': snowPants,
  'neon-pants': neonPants,
  'star-trousers': starTrousers,
};
