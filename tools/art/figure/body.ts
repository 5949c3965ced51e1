// Skin and bones: arms with hands, legs with feet and shoes.
import type { Vector3 } from 'three';
import { ball, KIND, loft, type Paint, part, patch, type Ring, tube } from '../engine/clay';
import type { Grip, Limb } from '../engine/skeleton';
import {
  arms,
  cloth,
  garment,
  has,
  legs,
  limbPath,
  local,
  type Model,
  skin,
  TRIM,
  tint,
  WHITE,
  widths,
} from './figure';

/** Part numbers, from which the ink knows one part from the other. */
const ARM = [22, 28];
/**
 * These are first numbers: a leg uses up to nine more for sock, foot, sole, studs and laces, so 40
 * to 49 and 52 to 61 stay apart. Arms use up to three more. A new part has to fit into the gap.
 */
const LEG = [40, 52];

/** Where the studs sit: along the sole (heel -1, toe 1) and across it. */
const STUDS = [-0.7, 0.1, 0.62].flatMap((along) => [-1, 1].map((side) => [along, side]));

/**
 * Under long sleeves only the last 0.3 of the arm is modelled, since the cloth hides the rest. The
 * bareArms flag overrules the garments, and sculptSuit shortens its sleeves by the same flag; the
 * two must agree or a gap shows.
 */
export function sculptArms(m: Model): void {
  const long = has(m, 'hoodie', 'sleeves', 'suit') && !m.fig.bareArms;
  const width = m.fig.build.arm;
  arms(m).forEach((limb, i) => {
    const path = limbPath(limb);
    if (long) tube(m.clay, part(path, 0.7, 1, 4), widths(m, width, [0.9, 0.84]), skin(m, ARM[i]));
    else {
      // The darker tone lies under and just below a short sleeve: 0.34 of a tube from 0.2 to 1
      // ends at about 0.47 of the arm, and the shirt's short sleeve ends at 0.44.
      tube(m.clay, part(path, 0.2, 1), widths(m, width, [1.12, 1, 1.04, 0.84]), skin(m, ARM[i]), {
        dark: (s) => (s < 0.34 ? 0.25 : 0),
      });
    }
    // The index doubles as the side: 0 takes the left grip and the first ARM number, 1 the right
    // ones, so arms has to return left before right.
    sculptHand(m, limb, i ? m.pose.armR.grip : m.pose.armL.grip, ARM[i]);
  });
}

/** A palm, three plump fingers and a thumb. */
function sculptHand(m: Model, l: Limb, grip: Grip, line: number): void {
  const glove = has(m, 'gloves');
  // All offsets and radii below are multiples of this size, so a glove enlarges palm, fingers and
  // thumb together.
  const size = m.fig.build.hand * (glove ? 1.32 : 1);
  const paint = glove ? garment(m, 'gloves', { c: tint(m, 'gloves'), line }) : skin(m, line);
  // Hand space: y runs from the wrist to the fingertips, x towards the thumb. z changes sign with
  // the limb's side, which makes both hands curl towards their own palm.
  const at = (x: number, y: number, z: number) => l.end.clone().add(local(l.q, x * size, y * size, z * size * -l.side));
  ball(m.clay, at(0, 0.62, 0), [size * 0.78, size * 0.82, size * 0.5], l.q, paint);

  // This steers the thumb alone. The 'thumb' grip closes the fingers as well, but needs the thumb
  // stretched out, so it is left out here.
  const curled = grip === 'fist' || grip === 'point';
  for (let f = -1; f <= 1; f++) {
    // Pointing closes f = -1 and f = 0; f = 1, next to the thumb, stays straight.
    const closed = grip === 'fist' || grip === 'thumb' || (grip === 'point' && f < 1);
    const finger = closed
      ? [at(f * 0.5, 0.8, -0.1), at(f * 0.5, 1.14, 0.3), at(f * 0.5, 0.86, 0.66), at(f * 0.48, 0.42, 0.5)]
      : straightFinger(l, at(f * 0.5, 1.0, 0), size, f, grip);
    tube(m.clay, finger, [size * 0.3, size * 0.31, size * 0.25], paint, { segments: 8 });
  }
  const thumb = curled
    ? [at(0.55, 0.35, 0.15), at(0.8, 0.8, 0.5), at(0.35, 1.1, 0.78)]
    : grip === 'thumb'
      ? [at(0.5, 0.5, 0.1), at(1.1, 0.62, 0.16), at(1.66, 0.5, 0.16)]
      : [at(0.5, 0.3, 0.05), at(0.98, 0.7, 0.22), at(1.18, 1.2, 0.3)];
  // A number of its own lets the ink draw the thumb against the palm and the closed fingers.
  tube(m.clay, thumb, [size * 0.3, size * 0.32, size * 0.25], { ...paint, line: line + 1 }, { segments: 8 });
  if (glove) {
    const cuff = { ...paint, c: WHITE, line: line + 2 };
    tube(m.clay, [at(0, -0.5, 0), at(0, 0.15, 0)], [size * 0.78, size * 0.7], cuff, { ends: ['hem', 'none'] });
  }
}

/**
 * Walks three steps from the knuckle, each bent further than the last. A resting middle finger has
 * a curl of 0.75, so its steps bend by 0.19, 0.56 and 0.94 radians; f = 1 curls less and f = -1
 * more, which fans the hand out.
 */
function straightFinger(l: Limb, from: Vector3, size: number, f: number, grip: Grip): Vector3[] {
  const spread = (grip === 'open' ? 0.34 : 0.05) * f;
  const curl = grip === 'rest' ? 0.75 - f * 0.18 : 0.06;
  const finger = [from];
  for (let k = 0, bent = curl * 0.25; k < 3; k++, bent += curl * 0.5) {
    const step = local(l.q, Math.sin(spread), Math.cos(bent), Math.sin(bent) * -l.side);
    // The clone matters: add changes its vector in place and would drag the previous joint along.
    // The middle finger takes slightly longer steps.
    finger.push(finger[k].clone().add(step.multiplyScalar(size * (f === 0 ? 0.56 : 0.5))));
  }
  return finger;
}

export function sculptLegs(m: Model): void {
  const width = m.fig.build.leg;
  legs(m).forEach((limb, i) => {
    const path = limbPath(limb, 0.28);
    const line = LEG[i];
    // Trousers and suit bring legs of their own in clothes.ts, so bare skin is left out under
    // them.
    if (!has(m, 'trousers', 'suit')) {
      const calf = widths(m, width, [1.25, 1.12, 0.98, 0.96, 0.86, 0.66]);
      tube(m.clay, part(path, 0.1, 0.96, 14), calf, skin(m, line), { dark: (s) => (s < 0.47 ? 0.28 : 0) });
    }
    if (has(m, 'socks')) sculptSock(m, path, line);
    // Leaves this leg's callback only: the sock stays, shoe and foot are skipped, and the other
    // leg still gets its turn.
    if (has(m, 'glitter')) return;
    if (has(m, 'boots', 'sneakers')) sculptShoe(m, limb, line);
    else if (has(m, 'feet')) foot(m, limb, 0.1, 1.25, skin(m, line + 5));
  });
}

/** White socks with a turned-down top in the kit's colour. */
function sculptSock(m: Model, path: Vector3[], line: number): void {
  const width = m.fig.build.leg;
  const sock = garment(m, 'socks', { c: WHITE, line: line + 2, kind: KIND.linen });
  const top = garment(m, 'socks', cloth(line + 3), TRIM);
  // The sock begins at 0.62, inside the wider turned-down top that covers 0.6 to 0.7, so its upper
  // hem is hidden.
  tube(m.clay, part(path, 0.62, 0.98, 12), widths(m, width, [1.08, 1.2, 1.08, 0.86]), sock, {
    ends: ['hem', 'none'],
    segments: 16,
  });
  tube(m.clay, part(path, 0.6, 0.7, 4), widths(m, width, [1.19, 1.28, 1.24]), top, {
    ends: ['hem', 'hem'],
    segments: 16,
  });
}

/** Slices of a foot from heel (-1) to toe (1); `grow` makes room for a shoe, `toe` rounds its tip. */
export function footSlices(m: Model, l: Limb, grow: number, toe: number): (s: number) => Ring {
  const [w, h, length] = m.fig.build.foot;
  const big = 1 + grow;
  return (s) => {
    // Closes the outline: 1 in the middle, still 0.95 at s = 0.5, and 0 at heel and toe. The max
    // keeps a value of s just beyond 1 from giving the root of a negative number.
    const a = Math.sqrt(Math.max(0, 1 - Math.abs(s) ** 3.4));
    const along = s * 0.5 + 0.5;
    const width = w * big * a * (0.9 + 0.22 * toe * Math.sin((s * 0.5 + 0.62) * Math.PI * 0.8));
    const high = h * big * a * (1.04 - 0.5 * along ** 1.5 + 0.14 * (toe - 1) * Math.max(0, s));
    // The ankle stands over s = -0.42. With no grow the heel lies 0.58 lengths behind it and the
    // toe 1.42 ahead, so build.foot's length is half the foot.
    const p = local(l.q, 0, 0.02 - m.fig.build.ankle, (s + 0.42) * length * (1 + grow * 0.4));
    return { p: p.add(l.end), x: local(l.q, width, 0, 0), z: local(l.q, 0, high, 0), low: 0.12 };
  };
}

export function foot(m: Model, l: Limb, grow: number, toe: number, paint: Paint): Ring[] {
  const at = footSlices(m, l, grow, toe);
  // The sine crowds the slices at both ends, where the outline closes fastest: the first two lie
  // at -1 and -0.975, while those in the middle are 0.22 apart.
  const cuts = Array.from({ length: 15 }, (_, i) => at(Math.sin((i / 14 - 0.5) * Math.PI)));
  loft(m.clay, cuts, paint, 18);
  return cuts;
}

/** A rim under a shoe whose slices are given. */
export function sculptSole(m: Model, l: Limb, cuts: Ring[], paint: Paint): void {
  const w = m.fig.build.foot[0];
  const rim = cuts.map((c): Ring => {
    // The rim thins out once a slice is narrower than half the foot's nominal width, and reaches
    // nothing at the closed ends.
    const thick = 0.021 * Math.min(1, c.x.length() / (w * 0.5));
    return {
      p: c.p.clone().add(local(l.q, 0, -0.004, 0)),
      x: c.x.clone().multiplyScalar(1.09),
      z: local(l.q, 0, thick, 0),
      low: 0.7,
    };
  });
  loft(m.clay, rim, paint, 16, 0.75);
}

function sculptShoe(m: Model, l: Limb, line: number): void {
  const soft = has(m, 'sneakers');
  const [grow, toe] = soft ? [0.2, 1.2] : [0.06, 1];
  const upper = garment(m, 'boots', { c: tint(m, 'boots'), line: line + 5 });
  const sole = garment(m, 'boots', { c: tint(m, 'sole'), line: line + 6 }, 0xc3c6d6);
  const w = m.fig.build.foot[0];
  // The slices go on to the sole, while studs and laces ask footSlices again with the same grow
  // and toe. Different values there would lift them off the leather or sink them into it.
  const cuts = foot(m, l, grow, toe, upper);

  sculptSole(m, l, cuts, sole);

  if (!soft) {
    const stud = garment(m, 'boots', { c: tint(m, 'stud', 0xfff1d6), line: line + 7 }, 0x9498ac);
    for (const [along, side] of STUDS) {
      const at = footSlices(m, l, grow, toe)(along);
      const p = at.p.addScaledVector(at.x, side * 0.62).add(local(l.q, 0, -0.018, 0));
      ball(m.clay, p, [0.012, 0.012, 0.012], l.q, stud, 8);
    }
  }

  const opening = l.end.clone().add(local(l.q, 0, -0.02, 0.004));
  const shaft = l.end.clone().add(
    l.mid
      .clone()
      .sub(l.end)
      .setLength(m.fig.highLaces ? 0.056 : soft ? 0.05 : 0.044),
  );
  tube(m.clay, [opening, shaft], [w * 1.02, w * (m.fig.highLaces ? 1.06 : 0.98)], upper, { ends: ['none', 'hem'] });

  const at = footSlices(m, l, grow, toe);
  // A point on the upper: u is the angle from the top of a slice, v the place from heel to toe. It
  // adds to c.p in place, which works because at builds a new ring for each call.
  const top = (u: number, v: number) => {
    const c = at(v);
    return c.p.addScaledVector(c.x, Math.sin(u)).addScaledVector(c.z, Math.cos(u));
  };
  const lace = garment(m, 'laces', { c: tint(m, 'laces', tint(m, 'sole')), line: line + 5 });
  if (!m.fig.highLaces) {
    for (const v of [0.1, 0.26]) {
      const strip: [number, number][] = [
        [-0.55, v + 0.04],
        [0, v],
        [0.55, v + 0.04],
        [0.55, v + 0.12],
        [0, v + 0.08],
        [-0.55, v + 0.12],
      ];
      patch(m.clay, top, strip, lace, 0.004);
    }
  }
  // The last turn goes round the front of the ankle.
  const up = shaft.clone().sub(opening);
  // A point round the ankle at 0.8 of the shaft's height; a = 0 is the front, and out widens the
  // circle.
  const round = (a: number, out: number) =>
    local(l.q, Math.sin(a) * w * out, 0, Math.cos(a) * w * out).add(opening.clone().addScaledVector(up, 0.8));
  if (m.fig.highLaces) {
    for (const a of [-0.36, 0.36]) ball(m.clay, round(a, 1.2), [0.023, 0.016, 0.01], l.q, { ...lace, line: line + 8 });
    ball(m.clay, round(0, 1.4), [0.011, 0.012, 0.012], l.q, { ...lace, line: line + 9 });
  } else {
    // Runs from -0.75 to 0.75 radians, about 43 degrees to either side of the front.
    const turn = Array.from({ length: 9 }, (_, i) => round((i / 8 - 0.5) * 1.5, 1.04));
    tube(m.clay, turn, [0.005, 0.007, 0.005], lace, { segments: 6 });
  }
}

/** Terry wristbands on both wrists: dyeable, with a stripe that keeps its own colour. */
export function sculptBands(m: Model): void {
  const width = m.fig.build.arm;
  arms(m).forEach((limb, i) => {
    const path = limbPath(limb);
    const band: Paint = { ...cloth(ARM[i] + 3), item: true };
    const stripe: Paint = { c: 0xffb52e, line: ARM[i] + 3, item: true };
    tube(m.clay, part(path, 0.8, 0.97, 4), widths(m, width, [1.3, 1.36, 1.3]), band, { ends: ['hem', 'hem'] });
    // Wider than the band (1.42 against at most 1.36) and inside its length, so the stripe lies on
    // top of it.
    tube(m.clay, part(path, 0.86, 0.91, 2), widths(m, width, [1.42, 1.42]), stripe, { ends: ['hem', 'hem'] });
  });
}
