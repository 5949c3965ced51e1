// The goal strictly from the side: posts and crossbar fall on one upright line, the net lies to the right of it.
import { css, INK, rgb } from '../engine/ink';
import { bar, GOAL, type GoalCamera, POST } from './goal';

type Place = [x: number, y: number, z: number];
/** A piece of net: a place in metres for two shares. */
type Panel = (u: number, v: number) => Place;

const { half, high, deep, roof } = GOAL;
/** The net's back falls from the roof's edge (1) to the ground (0) in a soft curve. */
const depthAt = (v: number) => deep + (roof - deep) * v ** 1.6;
const sideNet =
  (side: number): Panel =>
  (u, v) => [side * half, v * (high - 0.06 * u), u * depthAt(v)];
const roofNet: Panel = (u, v) => [(2 * v - 1) * half, high - 0.06 * u, u * roof];
const floor: Panel = (u, v) => [(2 * v - 1) * half, 0, u * deep];

function trace(g: CanvasRenderingContext2D, at: GoalCamera, place: (t: number) => Place): void {
  for (let i = 0; i <= 12; i++) {
    const { x, y } = at(...place(i / 12));
    g.lineTo(x, y);
  }
}

function outline(g: CanvasRenderingContext2D, at: GoalCamera, panel: Panel): void {
  g.beginPath();
  trace(g, at, (t) => panel(t, 0));
  trace(g, at, (t) => panel(1, t));
  trace(g, at, (t) => panel(1 - t, 1));
}

/** `shade` darkens what lies behind, so that the cords show on any stand; `light` is how bright they are. */
function net(g: CanvasRenderingContext2D, at: GoalCamera, panel: Panel, shade: number, light: number): void {
  const { s } = at(0, 0);
  outline(g, at, panel);
  g.fillStyle = css(rgb(0x1c2340), shade);
  g.fill();
  g.strokeStyle = css(rgb(0xffffff), light);
  g.lineWidth = Math.max(1.2, s * 0.018);
  for (let i = 1; i < 12 && light; i++) {
    g.beginPath();
    trace(g, at, (t) => panel(t, i / 12));
    g.stroke();
    if (i % 2) continue;
    g.beginPath();
    trace(g, at, (t) => panel(i / 12, t));
    g.stroke();
  }
  // The stays that the net hangs on.
  outline(g, at, panel);
  for (const [colour, width] of [
    [INK, 0.07],
    ['#dfe4f2', 0.04],
  ] as const) {
    g.strokeStyle = colour;
    g.lineWidth = s * width;
    g.stroke();
  }
}

function post(g: CanvasRenderingContext2D, at: GoalCamera, from: Place, to: Place): void {
  const [a, b] = [at(...from), at(...to)];
  g.strokeStyle = INK;
  g.lineWidth = a.s * (2 * POST + 0.045);
  g.beginPath();
  g.moveTo(a.x, a.y);
  g.lineTo(b.x, b.y);
  g.stroke();
  bar(g, a, b, POST, { x: 1, y: 0 });
}

/** Behind players and ball: the floor, the far side and the far post. */
export function drawGoalBack(g: CanvasRenderingContext2D, at: GoalCamera): void {
  net(g, at, floor, 0.2, 0);
  net(g, at, sideNet(-1), 0.26, 0.55);
  post(g, at, [-half, 0, 0], [-half, high, 0]);
}

/**
 * In front of players and ball: the roof, the near side, the crossbar and the near post. Red bands show where the bar
 * begins and ends.
 */
export function drawGoalFront(g: CanvasRenderingContext2D, at: GoalCamera): void {
  net(g, at, roofNet, 0.14, 0.8);
  net(g, at, sideNet(1), 0.06, 0.8);
  post(g, at, [-half, high, 0], [half, high, 0]);
  g.fillStyle = '#f0493e';
  for (const x of [-0.86, -0.3, 0.26]) {
    const [a, b] = [at(x * half, high), at((x + 0.28) * half, high)];
    g.fillRect(a.x - POST * a.s, a.y, 2 * POST * a.s, b.y - a.y);
  }
  post(g, at, [half, high, 0], [half, 0, 0]);
}
