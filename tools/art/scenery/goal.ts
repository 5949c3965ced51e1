// A goal, painted through any camera.
import { css, INK, mix, rgb } from '../engine/ink';

/** Half width, height, depth on the ground and under the roof, in metres. */
export const GOAL = { half: 3.66, high: 2.44, deep: 1.8, roof: 0.9 };
export const POST = 0.075;

/** A place in the picture, and the pixels per metre there. */
export type Spot = { x: number; y: number; s: number };
/** Metres to pixels: x along the goal line, y up, z from the line into the goal. */
export type GoalCamera = (x: number, y: number, z?: number) => Spot;

const LIGHT = rgb(0xffffff);
const SIDE = rgb(0xc3c9dc);
const BAND = css(mix(rgb(0xf0493e), LIGHT, 0.05));

/** A round bar between two points: ink, a shaded side, a light one. */
export function bar(
  g: CanvasRenderingContext2D,
  a: Spot,
  b: Spot,
  thick: number,
  shade: { x: number; y: number },
): void {
  const w = thick * (a.s + b.s);
  const stroke = (colour: string, width: number, k = 0) => {
    g.strokeStyle = colour;
    g.lineWidth = width;
    g.beginPath();
    g.moveTo(a.x + shade.x * w * k, a.y + shade.y * w * k);
    g.lineTo(b.x + shade.x * w * k, b.y + shade.y * w * k);
    g.stroke();
  };
  stroke(css(SIDE), w);
  stroke(css(LIGHT), w * 0.6, -0.17);
}

export function drawFrame(g: CanvasRenderingContext2D, at: GoalCamera): void {
  const { half, high } = GOAL;
  const [lf, lt, rt, rf] = [at(-half, 0), at(-half, high), at(half, high), at(half, 0)];
  const w = POST * 2 * lt.s;
  g.lineJoin = 'round';
  g.strokeStyle = INK;
  g.lineWidth = w + Math.max(2.4, lt.s * 0.042);
  g.beginPath();
  for (const p of [lf, lt, rt, rf]) g.lineTo(p.x, p.y);
  g.stroke();
  bar(g, lf, lt, POST, { x: 1, y: 0 });
  bar(g, rf, rt, POST, { x: 1, y: 0 });
  bar(g, lt, rt, POST, { x: 0, y: 1 });
  // Red bands, as on a training ground: they make the corners easy to aim at.
  for (const side of [-1, 1]) {
    const band = (from: [number, number], to: [number, number]) => {
      const [a, b] = [at(...from), at(...to)];
      g.lineCap = 'butt';
      g.strokeStyle = BAND;
      g.lineWidth = w;
      g.beginPath();
      g.moveTo(a.x, a.y);
      g.lineTo(b.x, b.y);
      g.stroke();
      g.lineCap = 'round';
    };
    band([side * half, high - 0.42], [side * half, high - 0.62]);
    band([side * (half - 0.42), high], [side * (half - 0.62), high]);
  }
}

/** The frame seen at a slant: its bars grow thinner with the distance, so they are painted in short pieces. */
export function drawSlantedFrame(g: CanvasRenderingContext2D, at: GoalCamera): void {
  const { half, high } = GOAL;
  const PIECES = 36;
  const paint = (colour: string, thick: number, shift: number, from: [number, number], to: [number, number]) => {
    const along = (i: number) =>
      at(from[0] + ((to[0] - from[0]) * i) / PIECES, from[1] + ((to[1] - from[1]) * i) / PIECES);
    g.strokeStyle = colour;
    for (let i = 0; i < PIECES; i++) {
      g.lineWidth = thick * along(i).s;
      g.beginPath();
      for (const { x, y, s } of [along(i), along(i + 1.2)]) g.lineTo(x - shift * s, y - shift * s);
      g.stroke();
    }
  };
  const coats = [
    [INK, 2 * POST + 0.034, 0],
    [css(SIDE), 2 * POST, 0],
    [css(LIGHT), 1.2 * POST, 0.3 * POST],
  ] as const;
  for (const [colour, thick, shift] of coats) {
    for (const x of [-half, half]) paint(colour, thick, shift, [x, high], [x, 0.04]);
    paint(colour, thick, shift, [-half, high], [half - 0.04, high]);
  }
  g.lineCap = 'butt';
  for (const side of [-1, 1]) {
    paint(BAND, 2 * POST, 0, [side * half, high - 0.42], [side * half, high - 0.62]);
    paint(BAND, 2 * POST, 0, [side * (half - 0.42), high], [side * (half - 0.68), high]);
  }
}

/** Net cords hang between their ends. */
function cord(
  g: CanvasRenderingContext2D,
  at: GoalCamera,
  point: (t: number) => [number, number, number],
  n = 14,
): void {
  for (let i = 0; i <= n; i++) {
    const p = at(...point(i / n));
    if (i) g.lineTo(p.x, p.y);
    else g.moveTo(p.x, p.y);
  }
}

export function drawNet(g: CanvasRenderingContext2D, at: GoalCamera, ppm: number): void {
  const { half, high, deep, roof } = GOAL;
  /** The back of the net: u across, v from the ground (0) to the roof's edge (1); it bellies out. */
  const back = (u: number, v: number): [number, number, number] => {
    const belly = Math.sin(Math.PI * v) * 0.16 * (1 - u * u);
    const sag = 0.1 * v * (1 - u * u);
    return [u * half, v * (high - 0.06) - sag, deep + (roof - deep) * v ** 1.6 + belly];
  };
  const top = (u: number, w: number): [number, number, number] => {
    const end = back(u, 1);
    return [u * half, high + (end[1] - high) * w - 0.05 * Math.sin(Math.PI * w), end[2] * w];
  };
  const side = (s: number, w: number, v: number): [number, number, number] => {
    const end = back(s, v);
    return [s * half - s * 0.05 * Math.sin(Math.PI * w), v * high + (end[1] - v * high) * w, end[2] * w];
  };
  // The net darkens what lies behind it a little, so that the white cords show on any stand.
  g.fillStyle = css(rgb(0x1c2340), 0.2);
  g.beginPath();
  cord(g, at, (t) => back(-1 + 2 * t, 1));
  for (const p of [back(1, 0), back(-1, 0)]) {
    const q = at(...p);
    g.lineTo(q.x, q.y);
  }
  g.fill();

  const mesh = 0.2;
  const columns = Math.round((half * 2) / mesh);
  const rows = Math.round(high / mesh);
  const lines = () => {
    g.beginPath();
    for (let i = 0; i <= columns; i++) {
      const u = -1 + (2 * i) / columns;
      cord(g, at, (t) => back(u, t));
      cord(g, at, (t) => top(u, t), 4);
    }
    for (let j = 0; j <= rows; j++) {
      const v = j / rows;
      cord(g, at, (t) => back(-1 + 2 * t, v), 24);
      for (const s of [-1, 1]) cord(g, at, (t) => side(s, t, v), 4);
    }
    for (const w of [0.33, 0.67]) {
      cord(g, at, (t) => top(-1 + 2 * t, w), 24);
      for (const s of [-1, 1]) cord(g, at, (t) => side(s, w, t), 6);
    }
    g.stroke();
  };
  const thin = Math.max(0.8, ppm * 0.0135);
  g.strokeStyle = css(rgb(0x2a3050), 0.28);
  g.lineWidth = thin * 2.1;
  lines();
  g.strokeStyle = css(LIGHT, 0.82);
  g.lineWidth = thin;
  lines();
  // The bar that holds the net on the ground, and the stays.
  const [l, r] = [at(...back(-1, 0)), at(...back(1, 0))];
  g.strokeStyle = INK;
  g.lineWidth = ppm * 0.075;
  g.beginPath();
  for (const p of [at(-half, 0), l, r, at(half, 0)]) g.lineTo(p.x, p.y);
  g.stroke();
  g.strokeStyle = css(SIDE);
  g.lineWidth = ppm * 0.045;
  g.stroke();
}
