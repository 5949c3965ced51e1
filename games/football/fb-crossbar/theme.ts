// The light that the child's last story lays over the scene.

import type { Ctx2D } from '../../kit/contract';
import { newSurface } from '../../kit/surface';
import type { Match } from './match';

type Stops = readonly (readonly [at: number, color: string])[];
type Paint = (g: Ctx2D, W: number, H: number) => void;

function fill(g: Ctx2D, W: number, H: number, light: CanvasGradient, stops: Stops): void {
  for (const [at, color] of stops) light.addColorStop(at, color);
  g.fillStyle = light;
  g.fillRect(0, 0, W, H);
}

const wash =
  (stops: Stops, from = 0, to = 1): Paint =>
  (g, W, H) =>
    fill(g, W, H, g.createLinearGradient(0, from * H, 0, to * H), stops);

const glow =
  (x: number, y: number, r: number, color: string, alpha: number): Paint =>
  (g, W, H) => {
    const light = g.createRadialGradient(x * W, y * H, 0, x * W, y * H, r * H);
    fill(g, W, H, light, [
      [0, `rgba(${color},${alpha})`],
      [1, `rgba(${color},0)`],
    ]);
  };

const dark = wash([
  [0, 'rgba(0,4,16,.5)'],
  [0.5, 'rgba(0,4,16,.12)'],
  [1, 'rgba(0,4,16,.35)'],
]);

/** Two searchlights from the upper corners. */
const beams: Paint = (g, W, H) => {
  for (const side of [1, -1]) {
    g.save();
    g.globalCompositeOperation = 'lighter';
    g.translate(side > 0 ? 0.02 * W : 0.98 * W, 0.06 * H);
    g.rotate(-0.5 * side);
    const light = g.createLinearGradient(0, 0, 0, 0.7 * H);
    light.addColorStop(0, 'rgba(255,246,214,.28)');
    light.addColorStop(1, 'rgba(255,246,214,0)');
    g.fillStyle = light;
    g.beginPath();
    g.moveTo(-10, 0);
    g.lineTo(10, 0);
    g.lineTo(0.45 * W, 0.7 * H);
    g.lineTo(-0.45 * W, 0.7 * H);
    g.fill();
    g.restore();
  }
};

const PENNANTS = ['#e8463a', '#ffd23f', '#2f6fe0', '#3ddc84', '#ff6bd6'];

/** A string of pennants over the stands. */
const garland =
  (at: number, sag: number, first: number): Paint =>
  (g, W, H) => {
    const y0 = at * H;
    g.strokeStyle = 'rgba(255,255,255,.6)';
    g.lineWidth = 1.5;
    g.beginPath();
    g.moveTo(-10, y0);
    g.quadraticCurveTo(W / 2, y0 + 2 * sag, W + 10, y0);
    g.stroke();
    for (let i = 0; i < 14; i++) {
      const u = (i + 0.5) / 14;
      const x = -10 + (W + 20) * u;
      const y = y0 + 4 * sag * u * (1 - u);
      g.fillStyle = PENNANTS[(i + first) % 5]!;
      g.beginPath();
      g.moveTo(x - 8, y);
      g.lineTo(x + 8, y);
      g.lineTo(x, y + 15);
      g.fill();
    }
  };

const LIGHT: Record<string, readonly Paint[]> = {
  night: [dark, beams],
  space: [dark],
  sea: [
    wash([
      [0, 'rgba(60,150,220,.22)'],
      [0.45, 'rgba(160,220,255,.12)'],
      [1, 'rgba(0,60,90,.12)'],
    ]),
  ],
  summer: [glow(0.88, 0.06, 0.55, '255,236,170', 0.42), wash([[0, 'rgba(255,214,120,.07)']])],
  city: [
    wash(
      [
        [0, 'rgba(255,120,60,.32)'],
        [1, 'rgba(255,120,60,0)'],
      ],
      0,
      0.6,
    ),
  ],
  forest: [
    wash(
      [
        [0, 'rgba(120,200,140,0)'],
        [0.5, 'rgba(120,200,140,.14)'],
        [1, 'rgba(30,80,40,.18)'],
      ],
      0.3,
    ),
  ],
  home: [glow(0.5, 0.35, 0.8, '255,190,110', 0.16)],
  circus: [garland(0.14, 16, 0), garland(0.21, 22, 2)],
  winter: [
    wash([
      [0, 'rgba(200,220,255,.18)'],
      [1, 'rgba(230,240,255,.10)'],
    ]),
  ],
};

export function mkTheme({ set, ctx }: Match): HTMLCanvasElement | null {
  const paints = LIGHT[set.THEME ?? ''];
  if (!paints || (set.THEME === 'winter' && set.ARENA === 'a3')) return null;
  const surface = newSurface(Math.max(2, Math.round(ctx.W)), Math.max(2, Math.round(ctx.H)));
  const g = surface.getContext('2d')!;
  for (const paint of paints) paint(g, surface.width, surface.height);
  return surface;
}
