/*
 * Dresses the figure by adding cloth to the model's clay. sculptClothes tests each garment on its
 * own, so they combine freely, and later ones fit over earlier ones by being a little larger.
 * Trunks are wrapped shells, limbs are tubes along the bone paths, and flat pieces such as pocket
 * and star are patches laid on the torso. Sizes are mostly factors of the figure's build, so
 * clothes follow a thinner or thicker body. The number given to each paint sets its part apart
 * from its neighbours, and loose ends swing with the bones' drag.
 */
import { KIND, type Paint, part, patch, tube } from '../engine/clay';
import {
  arms,
  cloth,
  has,
  legs,
  limbPath,
  local,
  type Model,
  TRIM,
  tint,
  torso,
  WHITE,
  widths,
  wrapTrunk,
} from './figure';

const RAD = Math.PI / 180;
const forward = (m: Model) => local(m.bones.chestQ, 0, 0, 1);

/** The edges of a football kit stay white in every club's colour. */
const piping = (line: number): Paint => ({ c: WHITE, line, kind: KIND.linen });
/**
 * The shorts are what mark a football kit here: with them collar and cuffs turn white, without
 * them they take the trim tone of the cloth.
 */
const edging = (m: Model, line: number) => (has(m, 'shorts') ? piping(line) : cloth(line, TRIM));

export function sculptClothes(m: Model): void {
  if (has(m, 'shorts')) sculptShorts(m);
  if (has(m, 'trousers')) sculptTrousers(m);
  if (has(m, 'shirt')) sculptShirt(m);
  if (has(m, 'hoodie')) sculptHoodie(m);
  if (has(m, 'suit')) sculptSuit(m);
  if (has(m, 'emblem')) sculptEmblem(m);
  if (has(m, 'belt')) sculptBelt(m);
  // A tail lies under the cape.
  if (has(m, 'tail') && !has(m, 'cape')) sculptTail(m);
  if (has(m, 'wristband')) {
    // Sits on the right arm only.
    const path = part(limbPath(m.bones.armR), 0.8, 0.93, 3);
    const band = { c: tint(m, 'band'), line: 97 };
    tube(m.clay, path, widths(m, m.fig.build.arm, [1.14, 1.14]), band, { ends: ['hem', 'hem'] });
  }
}

/** Shorts are a deeper tone of the kit than the shirt, with a white hem. */
function sculptShorts(m: Model): void {
  const paint = cloth(70, 0xcfbcc8);
  wrapTrunk(m, -0.3, 0.03, 0.004, paint, { n: 6 });
  legs(m).forEach((l) => {
    const path = part(limbPath(l, 0.28), 0.0, 0.36, 8);
    const trail = m.bones.drag.clone().multiplyScalar(0.18);
    // The swing grows with the square of the distance: nothing at the hip, a quarter halfway down,
    // all of it at the hem. The divisor 8 matches the steps asked of part; change them together.
    for (const [k, v] of path.entries()) v.addScaledVector(trail, (k / 8) ** 2);
    tube(m.clay, path, widths(m, m.fig.build.leg, [1.24, 1.58, 1.66, 1.78]), paint, {
      ends: ['round', 'hem'],
      hint: forward(m),
      segments: 20,
    });
    const hem = widths(m, m.fig.build.leg, [1.84, 1.88]);
    // Cut from the path that has already swung, so the hem moves with the cloth. It is also wider
    // than the leg's end, 1.84 against 1.78.
    tube(m.clay, part(path, 0.86, 1.0, 2), hem, piping(71), { ends: ['hem', 'hem'], hint: forward(m), segments: 20 });
  });
}

function sculptTrousers(m: Model): void {
  wrapTrunk(m, -0.3, 0.16, 0.008, cloth(70), { n: 6 });
  legs(m).forEach((l, i) => {
    const path = limbPath(l, 0.3);
    const leg = widths(m, m.fig.build.leg, [1.24, 1.5, 1.36, 1.38, 1.36, 1.02]);
    // The leg ends open at 0.93, inside the cuff that reaches from 0.85 to 0.94 and hides the
    // edge.
    tube(m.clay, part(path, 0, 0.93, 16), leg, cloth(70), { ends: ['round', 'none'], segments: 18 });
    const cuff = widths(m, m.fig.build.leg, [1.46, 1.5, 1.5]);
    tube(m.clay, part(path, 0.85, 0.94, 4), cuff, cloth(71 + i, TRIM), { ends: ['hem', 'hem'], segments: 18 });
  });
}

/** Both sleeves, down to a share of the arm, with cuffs. */
function sculptSleeves(
  m: Model,
  to: number,
  sizes: number[],
  line: number,
  cuff = sizes[sizes.length - 1] * 1.06,
): void {
  arms(m).forEach((l, i) => {
    const arm = limbPath(l);
    const path = part(arm, 0.0, to, 12);
    const trail = m.bones.drag.clone().multiplyScalar(0.12);
    // Only short sleeves swing. A long one would be pulled off the arm it has to enclose.
    if (to < 0.6) for (const [k, v] of path.entries()) v.addScaledVector(trail, (k / 12) ** 2);
    // An extra point inside the shoulder closes the seam with the trunk. It is added after the
    // swing, since it would otherwise shift every index k by one.
    path.unshift(l.root.clone().add(local(m.bones.chestQ, -l.side * 0.035, 0, 0)));
    tube(m.clay, path, widths(m, m.fig.build.arm, sizes), cloth(line), {
      ends: ['round', 'hem'],
      hint: forward(m),
      segments: 16,
    });
    // Without a cuff size from the caller it is 6% wider than the sleeve's end: 1.72 gives 1.82 on
    // a short shirt sleeve.
    const edge = widths(m, m.fig.build.arm, [cuff, cuff]);
    tube(m.clay, part(arm, to - 0.035, to + 0.025, 3), edge, edging(m, line + 1 + i), {
      ends: ['hem', 'hem'],
      segments: 16,
    });
  });
}

export function sculptCollar(m: Model, t: number, grow: number, thick: number, paint: Paint, dip = 0.03): void {
  // 25 points 15 degrees apart: the last, at 360, meets the first, which closes the ring without
  // end caps.
  const ring = Array.from({ length: 25 }, (_, i) => {
    const a = i * 15 * RAD;
    const front = Math.max(0, Math.cos(a));
    // Only the front half dips: at 0 degrees a dip of 0.03 lowers the collar by 0.03 and pushes it
    // 0.018 forward. The sides rise by 0.018, the back stays level.
    const shape = local(m.bones.chestQ, 0, 0.018 * Math.sin(a) ** 2 - dip * front, dip * 0.6 * front);
    return torso(m, t, i * 15, grow).add(shape);
  });
  tube(m.clay, ring, () => thick, paint, { ends: ['none', 'none'], segments: 8 });
}

/** For clubs with a second shirt colour. A shirt's grid has 28 columns and 14 rows: a chequer is three rows high. */
const SHIRT_PATTERNS: Paint['patterns'] = {
  // Fourteen stripes over 28 columns make two columns each, so colours change on a grid line.
  stripes: (u) => Math.floor(u * 14) % 2 === 0,
  // Rounding v to its row first keeps a tiny error in v * 14 from tipping a row into the wrong
  // square: rows 0 to 2 form one, 3 to 5 the next.
  checks: (u, v) => (Math.floor(u * 8) + Math.floor(Math.round(v * 14) / 3)) % 2 === 0,
};

function sculptShirt(m: Model): void {
  const long = has(m, 'sleeves');
  const shirt: Paint = { ...cloth(80), patterns: SHIRT_PATTERNS };
  wrapTrunk(m, 0.0, 1, 0.012, shirt, { hem: 0.026, sway: 0.2 });
  // Both forms end before the hand; sculptArms draws skin from 0.7 under the long one and from 0.2
  // under the short one, so each overlaps its sleeve.
  sculptSleeves(m, long ? 0.93 : 0.44, long ? [1.35, 1.5, 1.3, 1.25, 1.1] : [1.35, 1.6, 1.62, 1.72], 80);
  sculptCollar(m, 0.955, 0.012, 0.013, edging(m, 84));
}

function sculptHoodie(m: Model): void {
  const { chestQ, drag } = m.bones;
  wrapTrunk(m, 0.02, 1, 0.026, cloth(80), { n: 14 });
  wrapTrunk(m, -0.05, 0.06, 0.02, cloth(84, TRIM), { n: 3, hem: 0 });
  sculptSleeves(m, 0.88, [1.4, 1.75, 1.6, 1.66, 1.6, 1.1], 80, 1.26);
  const hood = Array.from({ length: 17 }, (_, i) => {
    // Runs from 6 to 354 degrees and so leaves a gap of 12 at the throat.
    const angle = 6 + i * (348 / 16);
    const c = Math.cos(angle * RAD);
    const [front, back] = [Math.max(0, c), Math.max(0, -c)];
    const y = 0.014 * (1 - c * c) - 0.012 + 0.006 * back - 0.045 * front ** 2;
    return torso(m, 0.965, angle, 0.034).add(local(chestQ, 0, y, 0.03 * front - 0.03 * back));
  });
  // The roll is 0.015 thick at its two front ends and 0.049 at the back, where the hood hangs.
  tube(m.clay, hood, (s) => 0.015 + 0.034 * Math.sin(s * Math.PI) ** 1.5, cloth(85), { segments: 12 });
  if (has(m, 'emblem')) return; // The star takes the place of pocket and strings.
  const pocket: [number, number][] = [
    [-0.42, 0.1],
    [0.42, 0.1],
    [0.42, 0.2],
    [0.28, 0.4],
    [-0.28, 0.4],
    [-0.42, 0.2],
  ];
  // On the torso u counts in hundreds of degrees and v is the height: the pocket spans 42 degrees
  // to each side, from 0.1 to 0.4.
  patch(m.clay, (u, v) => torso(m, v, u * 100, 0.03), pocket, cloth(86, 0xf1f2f8), 0.004);
  for (const side of [-1, 1]) {
    const string = [
      torso(m, 0.83, side * 21, 0.046),
      torso(m, 0.75, side * 21, 0.036),
      torso(m, 0.64, side * 21, 0.036),
    ];
    // Only the loose end swings; the two upper points stay on the chest.
    string[2].addScaledVector(drag, 0.4);
    tube(m.clay, string, [0.007, 0.006, 0.009], { c: tint(m, 'trim'), line: 87 }, { segments: 6 });
  }
}

function sculptSuit(m: Model): void {
  wrapTrunk(m, -0.34, 1, 0.006, cloth(80), { n: 14 });
  // The short form overlaps the bare arm, which sculptArms starts at 0.2.
  if (m.fig.bareArms) sculptSleeves(m, 0.28, [1.3, 1.36], 80);
  else sculptSleeves(m, 0.84, [1.3, 1.2, 1.1, 1.08], 80);
  sculptCollar(m, 0.9, 0.012, 0.014, cloth(84, TRIM), 0.01);
  legs(m).forEach((l, i) => {
    const path = limbPath(l);
    const leg = widths(m, m.fig.build.leg, [1.35, 1.25, 1.12, 1.08]);
    tube(m.clay, part(path, 0, 0.94, 12), leg, cloth(80), { ends: ['round', 'none'], segments: 18 });
    const cuff = widths(m, m.fig.build.leg, [1.16, 1.16]);
    tube(m.clay, part(path, 0.82, 0.98, 3), cuff, cloth(88 + i, TRIM), { ends: ['hem', 'hem'], segments: 16 });
  });
}

/** A plump star, half its width and half its height; every edge in two steps, so that it follows a curve. */
export function starShape(w: number, h: number): [number, number][] {
  const tip = (i: number): [number, number] => {
    const k = i % 2 ? 0.58 : 1;
    const a = (i * Math.PI) / 5;
    return [Math.sin(a) * k * w, Math.cos(a) * k * h];
  };
  // Even places are the star's corners, odd ones the middle of the edge to the next corner. Place
  // 1 lies between the top (0, h) and the first notch (0.34w, 0.47h), at (0.17w, 0.73h). Place 19
  // asks for corner 10, which is the top again.
  return Array.from({ length: 20 }, (_, i) => {
    const [p, q] = [tip(i >> 1), tip((i >> 1) + 1)];
    return i % 2 ? [(p[0] + q[0]) / 2, (p[1] + q[1]) / 2] : p;
  });
}

/** The star on the belly leaves room for a pendant over it. */
function sculptEmblem(m: Model): void {
  const gold: Paint = { c: tint(m, 'emblem'), line: 95, kind: KIND.linen };
  // Over a hoodie the star stands further out, to clear the thicker cloth, and is wider and lower.
  const [height, grow, wide, high] = has(m, 'hoodie') ? [0.33, 0.03, 0.34, 0.24] : [0.33, 0.01, 0.21, 0.29];
  const belly = (u: number, v: number) => torso(m, height + v, u * 100, grow);
  patch(m.clay, belly, starShape(wide, high), gold, 0.008);
}

/** What makes a circus costume of any clothes: a glittering belt, and cuffs to match. */
function sculptBelt(m: Model): void {
  const gold: Paint = { c: tint(m, 'band'), line: 98, kind: KIND.linen };
  // The belt needs less room over the tight suit than over other clothes; the leg cuffs below
  // choose their width the same way.
  wrapTrunk(m, -0.04, 0.15, has(m, 'suit') ? 0.018 : 0.044, gold, { n: 3, hem: 0 });
  for (const l of arms(m)) {
    const cuff = widths(m, m.fig.build.arm, [1.4, 1.4]);
    tube(m.clay, part(limbPath(l), 0.8, 0.96, 3), cuff, gold, { ends: ['hem', 'hem'] });
  }
  for (const l of legs(m)) {
    const cuff = widths(m, m.fig.build.leg, has(m, 'suit') ? [1.28, 1.28] : [1.62, 1.62]);
    tube(m.clay, part(limbPath(l), 0.83, 0.97, 3), cuff, gold, { ends: ['hem', 'hem'] });
  }
}

function sculptTail(m: Model): void {
  // Each point is height, angle and distance from the skin. 180 degrees is the back, and the first
  // point lies 0.03 inside the body so that no gap shows at the root.
  const at: [number, number, number][] = [
    [0.02, 180, -0.03],
    [0.0, 180, 0.07],
    [0.1, 172, 0.15],
    [0.32, 166, 0.17],
  ];
  const path = at.map(([t, angle, grow]) => torso(m, t, angle, grow));
  // Only the tip takes the drag; the curve through the points spreads the bend along the tail.
  path[3].addScaledVector(m.bones.drag, 0.6);
  tube(m.clay, part(path, 0, 1, 12), [0.075, 0.065, 0.042, 0.026], { c: m.fig.skin, line: 15, kind: KIND.skin });
}
