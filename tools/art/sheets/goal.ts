// The goal from behind the kicker, in true perspective: the camera is 2.6 m high and looks straight ahead.
import { css, INK, mix, painted, rgb } from '../engine/ink';
import { GOALS } from '../facts/goal';
import type { Frame, Recipe } from '../press/recipe';

const CAMERA = 2.6;
/** Half width, height, depth on the ground and under the roof, in metres. */
const GOAL = { half: 3.66, high: 2.44, deep: 1.8, roof: 0.9 };
const POST = 0.075;

interface GoalView {
  dist_m: number;
  cam_dx_m?: number;
  ppm: number;
}
type Spot = { x: number; y: number; s: number };

/** Metres to frame pixels; z counts from the goal line away from the camera. */
const camera =
  ({ dist_m, cam_dx_m: dx = 0, ppm }: GoalView, ax: number, ay: number) =>
  (x: number, y: number, z = 0): Spot => {
    const s = (ppm * dist_m) / (dist_m + z);
    return { x: ax + (x - dx) * s + dx * ppm, y: ay + (CAMERA - y) * s - CAMERA * ppm, s };
  };
type Camera = ReturnType<typeof camera>;

const LIGHT = rgb(0xffffff);
const SIDE = rgb(0xc3c9dc);

/** A round bar between two points: ink, a shaded side, a light one. */
function bar(g: CanvasRenderingContext2D, a: Spot, b: Spot, thick: number, shade: { x: number; y: number }): void {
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

function drawFrame(g: CanvasRenderingContext2D, at: Camera): void {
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
      g.strokeStyle = css(mix(rgb(0xf0493e), LIGHT, 0.05));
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

/** Net cords hang between their ends. */
function cord(g: CanvasRenderingContext2D, at: Camera, point: (t: number) => [number, number, number], n = 14): void {
  for (let i = 0; i <= n; i++) {
    const p = at(...point(i / n));
    if (i) g.lineTo(p.x, p.y);
    else g.moveTo(p.x, p.y);
  }
}

function drawNet(g: CanvasRenderingContext2D, at: Camera, ppm: number): void {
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

/** Frames of one size: the anchor given by the facts, else the middle of the goal line near the lower edge. */
function goal(key: 'fb-goal-back' | 'fb-goal-back-2'): Recipe {
  const facts = GOALS[key];
  const views = facts.fields.views as Record<string, GoalView>;
  return {
    key,
    facts,
    draw: () =>
      facts.fixed.map((size, i): Frame => {
        const name = Object.entries(facts.anims).find(([, frames]) => frames[0] === i)![0];
        const view = views[name.replace(/-(frame|net)$/, '')];
        const { w, h } = size;
        const net = name.endsWith('net');
        const { ax, ay } = 'ax' in size ? size : { ax: w / 2, ay: h - view.ppm * (net ? 0.012 : 0.062) };
        const at = camera(view, ax, ay);
        return painted(w, h, ax, ay, (g) => (net ? drawNet(g, at, view.ppm) : drawFrame(g, at)));
      }),
  };
}

export const sheets: Recipe[] = [goal('fb-goal-back'), goal('fb-goal-back-2')];
