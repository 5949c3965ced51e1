// What the stage hero can earn and put on: a sequin costume, glittering shoes, a cape.
import { Vector3 } from 'three';
import { grid, KIND, loft, type Paint, part, patch, tube } from '../engine/clay';
import type { Build, Limb } from '../engine/skeleton';
import { foot, footSlices, sculptSole } from './body';
import { sculptCollar, starShape } from './clothes';
import { legs, limbPath, local, type Model, torso, widths } from './figure';

const GOLD = 0xffc93d;
/** Deeper than the star on the chest. */
const AMBER = 0xffbe2e;
const PINK = 0xff5fae;
const PLUM = 0xa8379c;

/** Turns all cloth that the figure wears into sequins; hands, shoes and emblem stay as they are. */
export function sewSequins({ clay, items }: Model): void {
  const colour = items.includes('shine') ? PINK : AMBER;
  for (let i = clay.firstPoint; i < clay.points; i++) {
    if ((clay.info[i * 4] & 15) !== KIND.cloth) continue;
    clay.info[i * 4] = KIND.sequin + 16;
    for (let k = 0; k < 3; k++) clay.colour[i * 4 + k] *= ((colour >> (16 - 8 * k)) & 255) / 255;
  }
}

/** Sneakers of silver sequins; sequins and soles can be dyed, laces and star stay golden. */
export function sculptGlitter(m: Model): void {
  for (const [i, l] of legs(m).entries()) glitterShoe(m, l, 40 + i * 12);
}

function glitterShoe(m: Model, l: Limb, line: number): void {
  const upper: Paint = { c: 0xeef0ff, line: line + 5, kind: KIND.sequin, fine: 1.5, item: true };
  const sole: Paint = { c: 0xffffff, line: line + 6, kind: KIND.cloth, item: true };
  const gold: Paint = { c: GOLD, line: line + 7, item: true };
  const [grow, toe] = [0.26, 1.2];
  const { foot: size, leg } = m.fig.build;
  sculptSole(m, l, foot(m, l, grow, toe, upper), sole);
  // A rubber cap over the toes.
  const at = footSlices(m, l, grow + 0.05, toe);
  loft(m.clay, [0.8, 0.86, 0.92, 0.97, 1].map(at), sole, 18);

  // Over bare ankles the shoe ends in a cuff of its own, under trousers it disappears.
  const wide = m.fig.wear.includes('feet') ? leg * 1.34 : size[0] * 1.1;
  const opening = l.end.clone().add(local(l.q, 0, -0.02, 0.004));
  const shaft = l.end.clone().add(l.mid.clone().sub(l.end).setLength(0.056));
  tube(m.clay, [opening, shaft], [wide, wide], upper, { ends: ['none', 'hem'] });
  const rim = shaft.clone().lerp(opening, 0.22);
  tube(m.clay, [rim, shaft], [wide * 1.05, wide * 1.05], gold, { ends: ['hem', 'hem'] });

  const top = (u: number, v: number) => {
    const c = footSlices(m, l, grow, toe)(v);
    return c.p.addScaledVector(c.x, Math.sin(u)).addScaledVector(c.z, Math.cos(u));
  };
  for (const v of [0.06, 0.25]) {
    const strip: [number, number][] = [
      [-0.7, v + 0.04],
      [0, v],
      [0.7, v + 0.04],
      [0.7, v + 0.14],
      [0, v + 0.1],
      [-0.7, v + 0.14],
    ];
    patch(m.clay, top, strip, gold, 0.006);
  }
}

/** A neon band round the left wrist, over the sleeve. */
export function sculptBracelet(m: Model): void {
  const path = limbPath(m.bones.armL);
  const band = (from: number, to: number, thick: number, c: number, line: number) =>
    tube(
      m.clay,
      part(path, from, to, 3),
      widths(m, m.fig.build.arm, [thick, thick]),
      { c, line, item: true },
      {
        ends: ['hem', 'hem'],
        segments: 18,
      },
    );
  band(0.88, 1, 1.34, 0x19e3b1, 116);
  band(0.92, 0.96, 1.44, 0xd2fff3, 117);
}

/** To the calves at most: on short legs it would sweep the floor. */
const capeLength = ({ torso, thigh, shin }: Build) => Math.min(1.9, 1 + (0.72 * (thigh + shin)) / torso);

/**
 * Falls from the shoulders, spreads, swings behind the body and never cuts through it.
 * `spread`: how far its hem stands out; `length` in trunks.
 */
export function sculptCape(m: Model, spread = 0.1, length = capeLength(m.fig.build)): void {
  const { bones: b, fig } = m;
  const item = m.items.includes('cape');
  // Upright it hangs; the more the body turns over, the more it streams along the body.
  const up = local(b.chestQ, 0, 1, 0);
  const down = new Vector3(0, -Math.max(0, up.y), 0)
    .addScaledVector(up, -0.35 - 0.65 * Math.max(0, 1 - up.y))
    .normalize();
  const back = local(b.pelvisQ, 0, 0, -1).add(local(b.chestQ, 0, 0, -1));
  back.addScaledVector(down, -back.dot(down)).normalize();
  const solid: [Vector3, Vector3, number][] = [
    [b.pelvis.clone().add(local(b.pelvisQ, 0, -0.08, 0)), b.neck, fig.build.trunk[3][2] + 0.055],
    ...legs(m).map((l): [Vector3, Vector3, number] => [l.root, l.mid, fig.build.leg * 2.1]),
    ...legs(m).map((l): [Vector3, Vector3, number] => [l.mid, l.end, fig.build.leg * 1.8]),
  ];
  const pushOut = (p: Vector3) => {
    for (const [from, to, radius] of solid) {
      const axis = to.clone().sub(from);
      const along = Math.max(0, Math.min(1, p.clone().sub(from).dot(axis) / axis.lengthSq()));
      const off = p.clone().sub(from.clone().addScaledVector(axis, along));
      const deep = off.dot(back);
      const side = off.addScaledVector(back, -deep).length() / (radius * 1.7);
      if (side < 1) p.addScaledVector(back, Math.max(0, radius * Math.sqrt(1 - side * side) - deep));
    }
    return p;
  };
  const long = fig.build.torso * length;
  /** `lift` is how far a point lies over the cloth, away from the body. */
  const point = (s: number, u: number, lift: number) => {
    const fold = Math.cos(u * 9.5) * 0.022 * s;
    const p = torso(m, 0.93 - 0.06 * u ** 2, 180 - u * 98, 0.03);
    p.addScaledVector(down, s * long * (1 - 0.1 * s));
    p.add(local(b.chestQ, u * spread * Math.sin(s * 1.7), 0, -0.1 * Math.sin(s * 2.2) - fold));
    // The middle fills with air and the hem ripples: from the side it is a sail, not a plank.
    p.addScaledVector(back, 0.26 * s ** 1.7 * (1 - u * u) + 0.03 * s * Math.sin(s * 8 + u * 3));
    p.addScaledVector(down, s ** 3 * (0.025 * Math.cos(u * 9.5) - 0.1 * (1 - u * u)));
    return pushOut(p.addScaledVector(b.drag, 2.4 * s ** 1.6)).addScaledVector(back, lift);
  };
  const cloth = (lift: number, paint: Paint, wide = 1) => {
    const rows = Array.from({ length: 15 }, (_, i) =>
      Array.from({ length: 19 }, (_, j) => point(i / 14, (j / 18 - 0.5) * 2 * wide, lift)),
    );
    grid(m.clay, rows, { ...paint, item }, { open: true, core: rows.map(() => b.chest) });
  };
  // The lining ends before the edges, which fold back and show the plum from the front as well.
  cloth(0, { c: 0xffd96b, line: 110, kind: KIND.linen }, 0.52);
  cloth(0.01, { c: PLUM, line: 112, kind: KIND.linen });
  const edge = [
    ...Array.from({ length: 9 }, (_, i) => point(i / 8, -1, 0.008)),
    ...Array.from({ length: 17 }, (_, j) => point(1, ((j + 1) / 18 - 0.5) * 2, 0.008)),
    ...Array.from({ length: 9 }, (_, i) => point(1 - i / 8, 1, 0.008)),
  ];
  tube(m.clay, edge, [0.011, 0.011], { c: GOLD, line: 113, item }, { segments: 6 });
  sculptCollar(m, 0.95, 0.03, 0.016, { c: GOLD, line: 111, item }, 0.02);
  for (const side of [-1, 1]) {
    const chest = (u: number, v: number) => torso(m, 0.88 + v, side * 34 + u * 100, 0.05);
    patch(m.clay, chest, starShape(0.14, 0.13), { c: GOLD, line: 114, kind: KIND.shine, item }, 0.012);
  }
}
