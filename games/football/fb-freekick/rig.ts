// The figures that play when a sheet is missing: who they are, in which poses, and how they are put into the scene.

import type { Ctx2D } from '../../kit/contract';
import { drawFrame } from '../../kit/frame';
import { INK } from '../../kit/pen';
import { bake, type FrameOptions, type Sheets } from '../../kit/sheets';
import type { Match } from './match';
import { type Dress, type Posture, rig } from './rig-body';
import type { Settings } from './settings';

const UPRIGHT = { hip: 0.47, head: 1, kl: [1, 1], lean: 0 } as const;
const POSTURES: Record<'wall' | 'ready' | 'dive' | 'stand' | 'stride' | 'kick', Posture> = {
  wall: {
    ...UPRIGHT,
    hip: 0.43,
    head: 1.45,
    kl: [0.9, 0.9],
    legs: [-0.04, -0.02, 0.04, 0.02],
    arms: [0.2, 0.85, -0.2, -0.85],
  },
  ready: {
    ...UPRIGHT,
    hip: 0.41,
    head: 1.5,
    kl: [0.88, 0.88],
    legs: [-0.25, -0.1, 0.25, 0.1],
    arms: [-1, -2.3, 1, 2.3],
  },
  dive: { ...UPRIGHT, head: 1.5, kl: [0.88, 0.88], legs: [-0.05, -0.02, 0.18, 0.3], arms: [-2.85, -2.95, 2.85, 2.95] },
  stand: { ...UPRIGHT, legs: [-0.06, -0.03, 0.07, 0.03], arms: [-0.12, -0.05, 0.12, 0.06] },
  stride: { ...UPRIGHT, kl: [1, 0.78], legs: [-0.02, 0.02, 0.22, 0.25], arms: [-0.35, 0.6, 0.45, -0.5] },
  kick: { ...UPRIGHT, kl: [1, 0.68], lean: -0.08, legs: [-0.08, -0.05, -0.45, -0.6], arms: [-1.35, -1.6, 1.1, 1.4] },
};

type Side = 'wall' | 'keeper' | 'kicker';

/** Whose figure it is, its pose, whether it is seen from behind, and its height in pixels. */
const FIGURES = {
  wallF: ['wall', 'wall', false, 300],
  wallB: ['wall', 'wall', true, 300],
  keepF: ['keeper', 'ready', false, 300],
  keepB: ['keeper', 'ready', true, 300],
  diveF: ['keeper', 'dive', false, 300],
  diveB: ['keeper', 'dive', true, 300],
  k0: ['kicker', 'stand', true, 560],
  k1: ['kicker', 'stride', true, 560],
  k2: ['kicker', 'kick', true, 560],
  kF: ['kicker', 'stand', false, 300],
} as const;

function dressOf({ GOLD, KITC, WALLC, KEEPC }: Settings, side: Side): Dress {
  const plain = { shorts: '#ffffff', boot: INK, trim: '#ffffff', numC: '#ffffff' };
  if (side === 'wall') return { ...plain, kit: WALLC, num: '4' };
  if (side === 'keeper')
    return { kit: KEEPC, shorts: '#1b2333', boot: INK, trim: INK, num: '1', numC: INK, glove: '#c8f04a' };
  const own = GOLD ? { shorts: '#fff4d0', boot: '#ffd23f', numC: '#5a3a00' } : { boot: '#16e0a0' };
  return { ...plain, ...own, kit: KITC, num: '10' };
}

/** In heights of the figure: its surface's height, and where its feet are on it. */
const TALL = 1.42;
const FEET = 1.37;

/** Paints the figures of one side, once. */
export function mkSprites({ set, ctx }: Match, sheets: Sheets, side: Side): void {
  for (const [name, [whose, posture, back, u]] of Object.entries(FIGURES)) {
    if (whose !== side || sheets.kept[name] || sheets.gone) continue;
    bake(sheets, name, u, TALL * u, (g) => {
      g.setTransform(u, 0, 0, u, u / 2, FEET * u);
      rig(g, { ...dressOf(set, side), ...POSTURES[posture], back, font: ctx.world.fontDisplay || 'sans-serif' });
    });
  }
}

/** Stands a figure h pixels tall on a screen point; it is squashed on its feet and turned about its middle. */
export function figAt(
  g: Ctx2D,
  sheets: Sheets,
  name: keyof typeof FIGURES,
  x: number,
  y: number,
  h: number,
  { sx = 1, sy = 1, rot = 0, alpha = 1 }: FrameOptions = {},
): void {
  const figure = sheets.kept[name];
  if (!figure) return;
  const u = figure.width;
  const whole = { x: 0, y: 0, w: u, h: figure.height };
  const before = g.globalAlpha;
  g.globalAlpha *= alpha;
  drawFrame(g, figure, whole, x, y - (h * sy) / 2, u / 2, (FEET - 0.5) * u, (h / u) * sx, (h / u) * sy, rot);
  g.globalAlpha = before;
}
