// The balls: a white one and a golden one, and the looks a child can win.

import { canvas } from '../engine/canvas';
import { mix, type Rgb, rgb, SHADE, SHADE_WHITE, times } from '../engine/ink';
import { BALLS } from '../facts/ball';
import type { Frame, Recipe } from '../press/recipe';

type Vec = [number, number, number];
const dot = (a: Vec, b: Vec) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2];
const unit = (v: Vec): Vec => {
  const l = Math.hypot(...v);
  return [v[0] / l, v[1] / l, v[2] / l];
};

/** Pentagons sit on the corners of an icosahedron, hexagons on its faces. One corner is the axis of the spin. */
const PENTAGONS: Vec[] = [
  [0, 1, 0],
  [0, -1, 0],
];
for (let i = 0; i < 5; i++) {
  const a = (i * 2 * Math.PI) / 5;
  const [flat, up] = [2 / Math.sqrt(5), 1 / Math.sqrt(5)];
  PENTAGONS.push([flat * Math.cos(a), up, flat * Math.sin(a)]);
  PENTAGONS.push([flat * Math.cos(a + Math.PI / 5), -up, flat * Math.sin(a + Math.PI / 5)]);
}
const HEXAGONS: Vec[] = [];
for (const [i, a] of PENTAGONS.entries()) {
  for (const [j, b] of PENTAGONS.entries()) {
    for (const [k, c] of PENTAGONS.entries()) {
      if (i < j && j < k && dot(a, b) > 0.4 && dot(b, c) > 0.4 && dot(a, c) > 0.4) {
        HEXAGONS.push(unit([a[0] + b[0] + c[0], a[1] + b[1] + c[1], a[2] + b[2] + c[2]]));
      }
    }
  }
}
/** How far the faces of a football lie from its centre. */
const [FAR, NEAR] = [2.3274, 2.2673];

/** What lies at a point of the ball: pentagon or not, distance to the next seam and to the pentagon's centre. */
function panel(p: Vec): { pentagon: boolean; seam: number; off: number; centre: Vec } {
  let best = -1;
  let second = -1;
  let pentagon = false;
  let centre = PENTAGONS[0];
  const look = (list: Vec[], distance: number, five: boolean) => {
    for (const c of list) {
      const v = dot(p, c) / distance;
      if (v > best) [best, second, pentagon, centre] = [v, best, five, c];
      else if (v > second) second = v;
    }
  };
  look(PENTAGONS, FAR, true);
  look(HEXAGONS, NEAR, false);
  return { pentagon, seam: (best - second) * NEAR, off: Math.acos(Math.min(1, dot(p, centre))), centre };
}

interface Look {
  panel: Rgb;
  pentagon: Rgb;
  seam: Rgb;
  /** Width of the seams. */
  wide?: number;
  shade?: Rgb;
  /** Pentagons and seams shine by themselves and light up what is round them. */
  glow?: boolean;
  /** A ring of a second tone on the panels, as on a pearl. */
  pearl?: Rgb;
  stars?: boolean;
  /** Pentagons take the club's colour. */
  dyed?: boolean;
}

const PLAIN: Look = { panel: rgb(0xffffff), pentagon: rgb(0x35304d), seam: rgb(0xa9adc4), shade: SHADE_WHITE };
const GOLD: Look = { panel: rgb(0xffd54a), pentagon: rgb(0xc66a12), seam: rgb(0xe79a1c), shade: [0.9, 0.7, 0.5] };
const CLUB: Look = {
  panel: rgb(0xffffff),
  pentagon: rgb(0xffffff),
  seam: rgb(0xf0b429),
  wide: 0.03,
  shade: SHADE_WHITE,
  dyed: true,
};
const NEON: Look = { panel: rgb(0x272b4a), pentagon: rgb(0x19e3b1), seam: rgb(0x19e3b1), glow: true, shade: SHADE };
const SIYANIE: Look = {
  panel: rgb(0xfff4fb),
  pearl: rgb(0xe3dcff),
  pentagon: rgb(0xff8ad8),
  seam: rgb(0xe9a9e0),
  stars: true,
  shade: [0.86, 0.8, 0.94],
};

const RADIUS = 105;
const LINE = 5;
const LIGHT = unit([-0.42, 0.62, 0.66]);
const INK: Rgb = rgb(0x291c33);

/** A five-pointed star round the middle of a pentagon. */
function inStar(p: Vec, centre: Vec, off: number): boolean {
  const side = unit(Math.abs(centre[1]) > 0.9 ? [1, 0, 0] : [0, 1, 0]);
  const u = unit([
    side[1] * centre[2] - side[2] * centre[1],
    side[2] * centre[0] - side[0] * centre[2],
    side[0] * centre[1] - side[1] * centre[0],
  ]);
  const v: Vec = [
    centre[1] * u[2] - centre[2] * u[1],
    centre[2] * u[0] - centre[0] * u[2],
    centre[0] * u[1] - centre[1] * u[0],
  ];
  const fifth = (2 * Math.PI) / 5;
  const turned = Math.atan2(dot(p, v), dot(p, u)) + Math.PI * 4;
  const a = Math.abs((turned % fifth) - fifth / 2) / (fifth / 2); // 1 at a tip, 0 between two
  return off < 0.085 + 0.115 * a ** 1.6;
}

/** The colour of one point of the ball, and how much of it takes the club's colour. */
function paintPoint(look: Look, n: Vec, p: Vec): { c: Rgb; dye: number } {
  const { pentagon, seam, off, centre } = panel(p);
  const wide = look.wide ?? 0.022;
  const light = dot(n, LIGHT);
  const lit = light > 0.08;
  const onSeam = seam < wide;
  let c = pentagon ? look.pentagon : look.panel;
  if (!pentagon && look.pearl && off > 0.13 && off < 0.24) c = look.pearl;
  if (pentagon && look.stars && inStar(p, centre, off)) c = rgb(0xffffff);
  if (onSeam) c = look.seam;
  const shining = look.glow && (pentagon || onSeam);
  if (look.glow && !shining) c = mix(c, look.seam, 0.55 * Math.max(0, 1 - seam / 0.16) ** 2);
  if (shining && !onSeam) c = mix(c, [255, 255, 255], 0.5 * Math.max(0, 1 - off / 0.3));
  if (!lit && !shining) c = times(c, look.shade ?? SHADE);
  if (lit && light > 0.955) c = mix(c, [255, 255, 255], look.glow ? 0.5 : 0.85);
  return { c, dye: look.dyed && pentagon && !onSeam ? 1 : 0 };
}

/** One drawing of a ball; `step` of 40 a full turn. The axis leans towards the viewer, so the turn is well seen. */
function drawBall(look: Look, step: number, w: number): Frame {
  const h = 216;
  const SMOOTH = 4;
  const [colour, g] = canvas(w, h);
  const [mask, m] = canvas(w, h);
  const picture = g.createImageData(w, h);
  const dyes = m.createImageData(w, h);
  const axis = unit([0.86, 0.3, 0.42]);
  const u = unit([-axis[1], axis[0], 0]);
  const v: Vec = [axis[1] * u[2] - axis[2] * u[1], axis[2] * u[0] - axis[0] * u[2], axis[0] * u[1] - axis[1] * u[0]];
  const turn = (step * 9 * Math.PI) / 180; // the side that we see moves up: the ball rolls away
  const [cos, sin] = [Math.cos(turn), Math.sin(turn)];

  for (let y = 0; y < h; y++) {
    for (let x = 0; x < w; x++) {
      const sum: Rgb = [0, 0, 0];
      let [seen, dyed] = [0, 0];
      for (let k = 0; k < SMOOTH * SMOOTH; k++) {
        const px = x + ((k % SMOOTH) + 0.5) / SMOOTH - w / 2;
        const py = y + (Math.floor(k / SMOOTH) + 0.5) / SMOOTH - h / 2;
        const r = Math.hypot(px, py);
        if (r > RADIUS) continue;
        seen++;
        // The line is heavier below right, away from the light.
        const line = LINE * (1 + (0.3 * (px + py)) / (r + 1) / 1.4);
        if (r > RADIUS - line) {
          for (const i of [0, 1, 2]) sum[i] += INK[i];
          continue;
        }
        const inner = RADIUS - line * 0.5;
        const n: Vec = [px / inner, -py / inner, Math.sqrt(Math.max(0, 1 - (r / inner) ** 2))];
        const [a, b] = [dot(n, u), dot(n, v)];
        const { c, dye } = paintPoint(look, n, [a * cos - b * sin, dot(n, axis), a * sin + b * cos]);
        for (const i of [0, 1, 2]) sum[i] += c[i];
        dyed += dye * (c[0] + c[1] + c[2]);
      }
      if (!seen) continue;
      const at = (y * w + x) * 4;
      const total = sum[0] + sum[1] + sum[2];
      picture.data.set([sum[0] / seen, sum[1] / seen, sum[2] / seen, (255 * seen) / SMOOTH ** 2], at);
      dyes.data.set([255, 255, 255, (255 * dyed) / Math.max(1, total)], at);
    }
  }
  g.putImageData(picture, 0, 0);
  m.putImageData(dyes, 0, 0);
  return { colour, mask, ax: w / 2, ay: h / 2, points: {}, whole: true };
}

const spin = (look: Look, w = 218) => Array.from({ length: 8 }, (_, i) => drawBall(look, i, w));
const ball = (key: keyof typeof BALLS, draw: () => Frame[]): Recipe => ({ key, facts: BALLS[key], draw });

export const sheets: Recipe[] = [
  ball('fb-ball', () => [...spin(PLAIN), ...spin(GOLD)]),
  ball('fb-ball-club', () => spin(CLUB)),
  ball('fb-ball-neon', () => spin(NEON)),
  ball('fb-ball-siyanie', () => spin(SIYANIE, 220)),
];
