// The front row of the hall from behind: hands, phones and glow sticks against the light of the stage.

import { canvas } from '../engine/canvas';
import type { View } from '../engine/easel';
import { INK, painted } from '../engine/ink';
import { type Drawing, shoot } from '../engine/shoot';
import { CROWD } from '../facts/crowd';
import type { Figure, Lock } from '../figure/figure';
import { boy, dancer, rival, star } from '../figure/people';
import type { Points, Spot } from '../figure/points';
import { figureShot } from '../figure/shot';
import { arm, pose, UP } from '../poses/words';
import type { Frame, Recipe } from '../press/recipe';

const [W, H, GROUND] = [1114, 177, 202.8];
const view: View = { yaw: 180, pitch: 0, scale: 214, w: 300, h: 330, ax: 150, ay: 330 + 0.76 * 214 };

type Light = { kind: 'phone' | 'stick'; colour: string } | undefined;
interface Fan {
  fig: Figure;
  /** Middle of the person, and how much lower than the others. */
  x: number;
  low: number;
  left?: Light;
  right?: Light;
  /** Arms that are raised. */
  arms: 'both' | 'left' | 'right';
}
const hair = (fig: Figure, colour: number, top: number): Figure => ({
  ...fig,
  hair: colour,
  clipped: fig.clipped && colour,
  locks: fig.locks.map((l) => ({ ...l, c: colour })),
  dye: { top, legs: top },
});
const stick = (colour: string): Light => ({ kind: 'stick', colour });
const phone: Light = { kind: 'phone', colour: '#bfe9ff' };

/** From behind a girl is her hair: parted in the middle and combed up into two bunches. */
const girl: Figure = {
  ...star,
  build: { ...boy.build, head: [0.19, 0.19, 0.185] },
  cap: [44, 0, -50],
  locks: [-1, 1].flatMap((side) =>
    [-46, -20, 8, 36, 64].map(
      (up): Lock => ({
        at: [
          [side * 176, up, 0.05],
          [side * 150, up * 0.7 + 8, 0.13],
          [side * 124, up * 0.2 + 36, 0.1],
        ],
        w: 0.058,
        loose: 0,
      }),
    ),
  ),
  wear: ['shirt', 'tails'],
};
/** Long loose hair under a band. */
const longHaired: Figure = {
  ...girl,
  locks: [90, 270, 116, 244, 142, 218, 167, 193].map(
    (around): Lock => ({
      at: [
        [around, 80, 0.04],
        [around, 36, 0.13],
        [around, -8, 0.16],
        [around + (around < 180 ? -10 : 10), -42, 0.62],
      ],
      w: 0.066,
    }),
  ),
  wear: ['shirt', 'headband'],
  tint: { band: 0xff5c9a },
};

const FANS: Fan[] = [
  { fig: hair(boy, 0xd9772e, 0xe86a8c), x: 66, low: 12, arms: 'right', right: stick('#ff6fd0') },
  { fig: hair(longHaired, 0xffd45e, 0x7fb4ff), x: 232, low: 6, arms: 'both' },
  {
    fig: hair({ ...dancer, cap: [46, 10, -50], wear: ['shirt'] }, 0x5a3448, 0x5fd6a8),
    x: 394,
    low: 4,
    arms: 'left',
    left: phone,
  },
  { fig: hair(boy, 0xf0b63c, 0xb48cff), x: 556, low: 26, arms: 'both', right: stick('#ffe14d') },
  { fig: hair(rival, 0x2a1b22, 0xffa85c), x: 718, low: 8, arms: 'right', right: stick('#5ff0ff') },
  {
    fig: hair(girl, 0xe8642e, 0xff8cc0),
    x: 882,
    low: 12,
    arms: 'both',
  },
  { fig: hair(boy, 0x5a3a66, 0x8ce0d0), x: 1046, low: 10, arms: 'left', left: phone },
];

/** One person swaying to a side (-1 or 1); raised hands go with the music. */
function sway(fan: Fan, side: number) {
  const up = (raised: boolean, own: 1 | -1) =>
    raised
      ? arm([0.56 + 0.12 * side * own, 1.0 + 0.14 * side * own, 0.05], UP, fan.left || fan.right ? 'fist' : 'open')
      : arm([0.3, -0.84, 0.2]);
  return pose({
    hips: [0.02 * side, 0.015 * side, 0],
    spine: [0, 0, -2 * side],
    head: [-4, 0, -6 * side],
    armL: up(fan.arms === 'both' || fan.arms === 'left', 1),
    armR: up(fan.arms === 'both' || fan.arms === 'right', -1),
  });
}

/** What shines in a hand; it stands behind the fingers. */
function shine(g: CanvasRenderingContext2D, light: Light, at: Spot): void {
  if (!light) return;
  const { kind, colour } = light;
  g.save();
  g.translate(at.x, at.y);
  g.rotate((((at.angle ?? -90) + 90) * Math.PI) / 360);
  g.shadowColor = colour;
  g.shadowBlur = 14;
  g.beginPath();
  if (kind === 'stick') g.roundRect(-5, -56, 10, 66, 5);
  else g.roundRect(-17, -42, 34, 54, 6);
  g.fillStyle = kind === 'stick' ? colour : INK;
  g.fill();
  g.shadowBlur = 0;
  g.strokeStyle = INK;
  g.lineWidth = 2.4;
  g.stroke();
  g.fillStyle = kind === 'stick' ? 'rgba(255,255,255,.8)' : colour;
  g.beginPath();
  if (kind === 'stick') g.roundRect(-2, -51, 4, 54, 2);
  else g.roundRect(-13.5, -38, 27, 46, 3);
  g.fill();
  g.restore();
}

/** A person against the light: dark, with a bright rim above. */
function against(colour: HTMLCanvasElement, dark: string, rim: string): HTMLCanvasElement {
  const { width: w, height: h } = colour;
  const [body, g] = canvas(w, h);
  g.drawImage(colour, 0, 0);
  g.globalCompositeOperation = 'multiply';
  g.fillStyle = dark;
  g.fillRect(0, 0, w, h);
  g.globalCompositeOperation = 'destination-in';
  g.drawImage(colour, 0, 0);
  const [edge, e] = canvas(w, h);
  e.drawImage(colour, 0, 3);
  e.globalCompositeOperation = 'source-in';
  e.fillStyle = rim;
  e.fillRect(0, 0, w, h);
  e.globalCompositeOperation = 'destination-out';
  e.drawImage(colour, 0, 8);
  g.globalCompositeOperation = 'source-atop';
  g.drawImage(edge, 0, 0);
  return body;
}

const LIGHTS: Record<'violet' | 'gold', [dark: string, rim: string]> = {
  violet: ['#a690dc', '#dcb0ff'],
  gold: ['#b88552', '#ffe08a'],
};

function row(people: Drawing<Points>[], light: 'violet' | 'gold'): Frame {
  return painted(W, H, W / 2, GROUND, (g) => {
    // Those who stand lower are nearer.
    const order = FANS.map((_, i) => i).sort((a, b) => FANS[a].low - FANS[b].low);
    for (const i of order) {
      const { colour, points } = people[i];
      g.save();
      g.translate(FANS[i].x - view.ax, GROUND + 2.2 - view.h + FANS[i].low);
      shine(g, FANS[i].left, points.handL);
      shine(g, FANS[i].right, points.handR);
      g.drawImage(against(colour, ...LIGHTS[light]), 0, 0);
      g.restore();
    }
  });
}

export const sheets: Recipe[] = [
  {
    key: 'sh-crowd',
    facts: CROWD['sh-crowd'],
    draw(easel) {
      const shots = ([-1, 1] as const).flatMap((side) =>
        FANS.map((fan) => figureShot({ fig: fan.fig, pose: sway(fan, side), view })),
      );
      const drawn = shoot(easel, shots);
      const [left, right] = [drawn.slice(0, FANS.length), drawn.slice(FANS.length)];
      return [row(left, 'violet'), row(right, 'violet'), row(left, 'gold'), row(right, 'gold')];
    },
  },
];
