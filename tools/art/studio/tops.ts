// Jackets. All are wider and longer in the sleeve than the space suit, which may lie under them.
import type { Paint } from '../engine/clay';
import { arms, type Model, torso, wrapTrunk } from '../figure/figure';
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
  outline,
  oval,
  placed,
  SIDES,
  type Sleeve,
  SPARK,
  STAR,
  seam,
  sequins,
  sew,
  sleeve,
  spread,
  stack,
  type Thing,
  trim,
  v,
} from './tailor';

/** How far a jacket stands off the trunk. */
const G = 0.03;

function jacket(m: Model, body: Paint, sleeves: Paint, cuff: Paint, puff = (_s: number) => 0): Sleeve[] {
  wrapTrunk(m, 0, 1, G, body, { n: 14 });
  return arms(m).map((limb) => {
    const arm = sleeve(m, limb, (s) => m.fig.build.arm * (1.34 - 0.3 * s * s) + 0.014 + puff(s));
    arm.band(0, 0.88, sleeves);
    arm.band(0.82, 0.94, cuff, 0.005);
    return arm;
  });
}
const waistband = (m: Model, paint: Paint) => wrapTrunk(m, -0.04, 0.1, G + 0.006, paint, { n: 3 });
const zip = (m: Model, paint: Paint, grow = G) =>
  seam(m, grow + 0.004, 0.006, paint, 0, 0, 0.3, 0, 0.6, 0, 0.78, 0, 0.92, 0);
/** A collar that dips in front, so that it shows under a big chin. */
const collar = (m: Model, r: number, paint: Paint) =>
  seam(m, G + 0.006, r, paint, 0.97, -180, 0.97, -110, 0.93, -55, 0.83, 0, 0.93, 55, 0.97, 110, 0.97, 180);
/** The shirt in an open jacket, and the lapels beside it. */
function lapels(m: Model, shirt: Paint, lapel: Paint): void {
  sew(m, chest(m, 0, G), outline(-0.03, 0, 0.03, 0, 0.055, 0.2, 0.07, 0.335, -0.07, 0.335, -0.055, 0.2), shirt);
  for (const side of SIDES) {
    const shape = outline(0.03, 0.1, 0.12, 0.22, 0.1, 0.25, 0.135, 0.29, 0.075, 0.335, 0.052, 0.22);
    sew(
      m,
      chest(m, 0, G),
      shape.map(([x, y]) => [x * side, y]),
      lapel,
      0.013,
    );
  }
}

const bomber: Thing = (m) => {
  const rib = trim(C.gold, 3);
  for (const arm of jacket(m, fabric(C.emerald), trim(C.cream, 1), rib, (s) => 0.008 * Math.sin(s * 3.4))) {
    for (const s of [0.26, 0.36]) arm.band(s, s + 0.05, fabric(C.emerald, 1), 0.003);
  }
  waistband(m, rib);
  hoop(m, 0.03, G + 0.005, 0.006, trim(C.red, 3));
  collar(m, 0.017, rib);
  for (const t of spread(0.2, 0.68, 4)) bead(m, torso(m, t, 0, G), 0.011, metal(C.snow, 4));
  sew(m, chest(m, 0.56, G), placed(STAR, 0.05, 0.07), trim(C.gold, 4));
  for (const side of SIDES) seam(m, G, 0.007, trim(C.cream, 4), 0.34, side * 28, 0.18, side * 42);
};

const sequinJacket: Thing = (m) => {
  const cloth = sequins(C.fuchsia);
  for (const arm of jacket(m, cloth, cloth, trim(C.gold, 3))) {
    bead(m, arm.at(0.04, 80, -0.02), 0.036, metal(C.gold, 5));
    sew(m, arm.round(0.5), placed(SPARK, 0.036), trim(C.snow));
  }
  wrapTrunk(m, -0.14, 0.1, G + 0.002, cloth, { n: 4, hem: 0.03 });
  lapels(m, trim(C.snow, 2), trim(C.night, 3));
  sew(
    m,
    chest(m, 0.7, G),
    outline(0, 0.008, 0.05, 0.028, 0.05, -0.028, 0, -0.008, -0.05, -0.028, -0.05, 0.028),
    trim(C.cyan, 5),
    0.02,
  );
  for (const t of [0.16, 0.34]) bead(m, torso(m, t, 0, G + 0.006), 0.012, metal(C.gold, 5));
};

const puffer: Thing = (m) => {
  const fur = trim(C.snow, 12);
  for (const arm of jacket(
    m,
    fabric(C.cyan),
    fabric(C.cyan),
    fur,
    (s) => 0.004 + 0.014 * Math.abs(Math.sin(s * 14.3)),
  )) {
    for (const s of [0.22, 0.44, 0.66]) arm.band(s - 0.008, s + 0.008, fabric(0x1d8fd0), 0.002);
  }
  for (const [i, t] of spread(0.06, 0.66, 4).entries())
    hoop(m, t, G - 0.014, 0.042, i === 2 ? trim(C.snow, 3) : fabric(C.cyan, i + 1));
  seam(m, G + 0.03, 0.007, trim(C.fuchsia, 8), 0, 0, 0.25, 0, 0.5, 0, 0.72, 0);
  for (const side of SIDES) sew(m, chest(m, 0.46, G + 0.026), placed(FLAKE, 0.03, side * 0.06), trim(0x2a8fe0, 3));
  for (const a of spread(-150, 150, 11)) bead(m, torso(m, 0.92 - 0.1 * Math.cos(a / 70), a, G + 0.014), 0.036, fur);
};

const spaceJacket: Thing = (m) => {
  const orange = trim(C.orange, 3);
  for (const arm of jacket(m, fabric(C.silver), fabric(C.silver), orange)) {
    for (const s of [0.02, 0.13]) arm.band(s, s + 0.09, metal(C.snow, s > 0.1 ? 4 : 5), 0.018 - s * 0.06);
    arm.band(0.56, 0.63, trim(C.cyan, 2), 0.003);
  }
  waistband(m, orange);
  collar(m, 0.02, orange);
  zip(m, trim(C.night, 2));
  const on = chest(m, 0.52, G);
  sew(m, on, placed(oval(0.048), 1, 0.066), trim(C.night, 3));
  sew(m, on, placed(oval(0.022), 1, 0.066), trim(C.gold, 3), 0.009);
  sew(m, on, placed(oval(0.042, 0.006), 1, 0.066, 0, 25), trim(C.ice, 3), 0.012);
  sew(
    m,
    on,
    placed(outline(0, 1, 0.42, 0.3, 0.4, -0.3, 0.75, -0.9, -0.75, -0.9, -0.4, -0.3, -0.42, 0.3), 0.055, -0.066),
    trim(C.red, 3),
  );
  sew(m, on, placed(oval(0.012), 1, -0.066, 0.006), trim(C.snow, 3), 0.01);
  for (const side of SIDES) sew(m, on, placed(oval(0.03, 0.009, 0.4), 1, side * 0.066, -0.1), trim(C.cyan, 3));
};

const leatherJacket: Thing = (m) => {
  const stud = metal(0xeef2ff, 7);
  for (const arm of jacket(m, fabric(C.black), fabric(C.black), trim(C.red, 3))) {
    for (const s of [0, 0.13, 0.26])
      cord(m, [arm.at(s, 75, -0.005), arm.at(s - 0.03, 80, 0.042)], [0.016, 0.003], stud);
    arm.stripe(-10, 0.36, 0.74, 0.005, trim(0x9d98c0));
  }
  lapels(m, trim(C.red, 2), fabric(0x6b6590, 3));
  sew(m, chest(m, 0.5, G), placed(BOLT, 0.062), trim(C.lemon, 4), 0.012);
  for (const side of SIDES) {
    for (const [t, a] of outline(0.5, 27, 0.64, 38, 0.8, 42)) bead(m, torso(m, t, side * a, G + 0.014), 0.008, stud);
    seam(m, G, 0.005, stud, 0.34, side * 34, 0.22, side * 52);
  }
  waistband(m, trim(C.night, 5));
  for (const a of spread(-75, 75, 7)) bead(m, torso(m, 0.03, a, G + 0.006), a ? 0.009 : 0.019, stud);
};

const tracksuitTop: Thing = (m) => {
  const white = trim(C.snow, 3);
  for (const arm of jacket(m, fabric(C.violet), fabric(C.violet), white)) {
    arm.stripe(18, 0.04, 0.82, 0.008, trim(C.snow));
    arm.stripe(42, 0.02, 0.82, 0.008, trim(C.lemon));
  }
  for (const [i, c] of [C.lemon, C.orange, C.fuchsia].entries()) {
    for (const side of SIDES) {
      const chevron = outline(0, 0, side * 0.17, 0.07, side * 0.17, 0.04, 0, -0.03);
      sew(m, chest(m, 0.52 - i * 0.085, G), chevron, trim(c), 0.004);
    }
  }
  waistband(m, white);
  collar(m, 0.02, white);
  zip(m, white);
  bead(m, torso(m, 0.68, 0, G + 0.012), 0.014, metal(C.gold, 5));
};

const hoodieLed: Thing = (m) => {
  const lights = [C.fuchsia, C.lemon, C.lime, C.snow];
  for (const arm of jacket(m, fabric(C.cyan), fabric(C.cyan), trim(C.lime, 3), () => 0.005)) {
    arm.stripe(15, 0.08, 0.78, 0.015, trim(C.night));
    for (const [i, s] of spread(0.1, 0.74, 6).entries()) bead(m, arm.at(s, 15, 0.01), 0.012, trim(lights[i % 4]));
  }
  waistband(m, trim(C.lime, 3));
  seam(m, G + 0.012, 0.034, fabric(0x25a5e8, 6), 1.05, -170, 1, -100, 0.93, -50, 0.84, 0, 0.93, 50, 1, 100, 1.05, 170);
  if (m.icon) {
    const hood = v(0, 0.035, -0.02).add(m.bones.neck);
    stack(m, hood, [oval(0.12, 0.105), fabric(0x25a5e8, 5)], [oval(0.08, 0.07), trim(C.night, 5)]);
  }
  const on = chest(m, 0.42, G);
  sew(m, on, oval(0.1, 0.082, 0.35), trim(C.night, 2));
  for (const [i, high] of [2, 4, 3, 5, 2].entries()) {
    for (let k = 0; k < high; k++) {
      const lamp = placed(oval(0.014, 0.011, 0.3), 1, (i - 2) * 0.035, k * 0.027 - 0.054);
      sew(m, on, lamp, trim([C.lime, C.lime, C.lemon, C.fuchsia, C.fuchsia][k], 2), 0.011);
    }
  }
};

export const TOPS = {
  bomber,
  'sequin-jacket': sequinJacket,
  puffer,
  'space-jacket': spaceJacket,
  'leather-jacket': leatherJacket,
  'tracksuit-top': tracksuitTop,
  'hoodie-led': hoodieLed,
};
