// The child's own gloves, as a keeper sees them: the backs of the hands. Both sheets are one model, painted twice.
import { Box3, Vector3 } from 'three';
import type { Clay } from '../engine/clay';
import { shoot } from '../engine/shoot';
import { FACING } from '../facts/facing';
import { type Glove, type Leather, sculptGlove } from '../figure/glove';
import type { Recipe } from '../press/recipe';

const OPEN = { curl: 0.1, spread: 1, thumb: 0 };
const FIST = { curl: 1, spread: 0, thumb: 1 };
/** Turned palm to palm, fingers arched: the ball, which the game draws first, shows between them. */
const CUPPED: Glove = {
  side: -1,
  at: [-1.5, 0, 0],
  turn: [0, -60, 10],
  curl: 0.44,
  spread: 0.9,
  thumb: 0,
  sleeve: 0.6,
};
const READY: Glove = { side: -1, at: [-2.08, 0, 0], turn: [0, -8, 17], ...OPEN, sleeve: 0.45 };

const pair = (left: Glove): Glove[] => [
  left,
  { ...left, side: 1, at: [-left.at[0], left.at[1], left.at[2]], turn: [left.turn[0], -left.turn[1], -left.turn[2]] },
];

/** Ready, catch, punch, dive; the last two point up and to the left. */
const POSES: Glove[][] = [
  pair(READY),
  pair(CUPPED),
  [
    { side: -1, at: [-1.1, -0.5, 0], turn: [14, -16, 22], ...FIST, sleeve: 2 },
    { side: 1, at: [1.0, 0.85, 0.6], turn: [14, 16, 26], ...FIST, sleeve: 2.5 },
  ],
  [
    { side: -1, at: [-1.05, -0.7, 0], turn: [0, -22, 50], ...OPEN, spread: 0.7, thumb: 0.4, sleeve: 0.45 },
    { side: 1, at: [0.95, 0.7, 0.5], turn: [0, 22, 24], ...OPEN, spread: 0.7, thumb: 0.4, sleeve: 0.45 },
  ],
];

const SCALE = 260;
/** The game shows them at a fifth of their size: the line is heavy to match. */
const LINE = 5.5;

/** Makes what has been modelled as large as its frame allows, and puts it in the middle. */
function fill(clay: Clay, w: number, h: number): void {
  const points = clay.pos.subarray(clay.firstPoint * 3, clay.points * 3);
  const box = new Box3().setFromArray(points);
  const [middle, size] = [box.getCenter(new Vector3()).toArray(), box.getSize(new Vector3())];
  const margin = 3 * LINE;
  const k = Math.min((w - margin) / size.x, (h - margin) / size.y) / SCALE;
  for (let i = 0; i < points.length; i++) points[i] = (points[i] - middle[i % 3]) * k;
}

function gloves(key: 'fb-gloves' | 'fb-gloves-w', leather: Leather): Recipe {
  const facts = FACING[key];
  const frames = facts.fixed as { w: number; h: number; ax: number; ay: number }[];
  const shots = frames.map(({ w, h }, i) => ({
    view: { yaw: 0, pitch: 0, scale: SCALE, w, h, ax: w / 2, ay: h / 2 },
    line: LINE,
    model(clay: Clay) {
      for (const glove of POSES[i]) sculptGlove(clay, glove, leather);
      fill(clay, w, h);
      return {};
    },
  }));
  return {
    key,
    facts,
    draw: (easel) => shoot(easel, shots).map((one, i) => ({ ...one, ax: frames[i].ax, ay: frames[i].ay, whole: true })),
  };
}

export const sheets: Recipe[] = [
  gloves('fb-gloves', { dyed: 'sleeve', pads: 0xff6b4a, strap: 0x27407e, sign: 0xffe14d }),
  gloves('fb-gloves-w', { dyed: 'hand', pads: 0xffd23f, strap: 0x2f3550, sign: 0xffffff }),
];
