// Rain, snow, and what a story's theme blows over the pitch.

import type { Ctx2D } from '../../kit/contract';
import { oval, stroke } from '../../kit/pen';
import type { Match } from './match';
import { paint } from './shapes';
import type { Weather } from './themes';

/** Place, speed, size, phase and colour. */
interface Speck {
  x: number;
  y: number;
  v: number;
  r: number;
  ph: number;
  c: string;
}

/** How thick it is against rain, its least speed, and how much faster it can be. */
const KINDS: Record<Weather, [share: number, speed: number, more: number]> = {
  rain: [1, 900, 400],
  snow: [1, 40, 50],
  spray: [1, 260, 260],
  stars: [0.9, 40, 50],
  leaves: [0.4, 50, 40],
  confetti: [0.5, 40, 50],
};
const LEAVES = ['#8bc34a', '#e8963a'];
const PAPER = ['#ff6b4a', '#ffd23f', '#5cf2ff', '#3ddc84', '#ff5fd2', '#ffffff'];

/** `u` is the generator for decoration. */
export function newWeather({ ctx, L, look: { WX } }: Match, u: () => number): Speck[] {
  if (!WX) return [];
  const [share, speed, more] = KINDS[WX];
  const colors = WX === 'leaves' ? LEAVES : PAPER;
  const length = Math.round((ctx.quality.p.fx ? 70 : 35) * share * (ctx.settings.reduced ? 0.4 : 1));
  return Array.from({ length }, () => ({
    x: u() * L.W,
    y: u() * (WX === 'stars' ? Math.max(40, L.yH - 0.16 * L.H) : L.H),
    v: speed + more * u(),
    r: 1 + 1.8 * u(),
    ph: 6 * u(),
    c: colors[Math.floor(colors.length * u())]!,
  }));
}

export function weather({ L: { W, H }, look: { WX } }: Match, specks: Speck[], u: () => number, dt: number): void {
  for (const p of specks) {
    if (WX === 'stars') p.ph += dt * (1 + p.r);
    else if (WX === 'rain') {
      p.y += p.v * dt;
      p.x -= 0.12 * p.v * dt;
    } else if (WX === 'spray') {
      p.x -= p.v * dt;
      p.ph += 3 * dt;
      p.y += (12 * Math.sin(p.ph) + 14) * dt;
      if (p.x < -30) [p.x, p.y] = [W + 20, u() * H];
    } else {
      p.ph += (WX === 'leaves' ? 2.4 : 1.6) * dt;
      p.y += p.v * dt;
      p.x += Math.sin(p.ph) * (WX === 'leaves' ? 40 : 18) * dt;
    }
    if (p.y > H + 20) [p.x, p.y] = [u() * (W + 60), -20];
    if (p.x < -30) p.x += W + 60;
  }
}

function drawTumbling(g: Ctx2D, { x, y, ph, c }: Speck, leaf: boolean): void {
  g.save();
  g.translate(x, y);
  g.rotate(ph);
  g.scale(1, Math.abs(Math.cos(1.3 * ph)) * 0.8 + 0.2);
  g.fillStyle = c;
  if (leaf) oval(g, 0, 0, 5, 2.6, c);
  else g.fillRect(-3, -2, 6, 4);
  g.restore();
}

export function drawWeather(g: Ctx2D, { cam, look: { WX } }: Match, specks: readonly Speck[]): void {
  if (WX === 'rain') {
    g.beginPath();
    for (const { x, y } of specks) {
      g.moveTo(x, y);
      g.lineTo(x - 2.6, y + 16);
    }
    stroke(g, 'rgba(205,225,255,.38)', 1.2);
    return;
  }
  if (WX === 'snow') {
    g.beginPath();
    for (const { x, y, r } of specks) {
      g.moveTo(x + r, y);
      g.arc(x, y, r, 0, 2 * Math.PI);
    }
    paint(g, 'rgba(255,255,255,.85)');
    return;
  }
  g.fillStyle = WX === 'spray' ? 'rgba(220,240,255,.55)' : '#ffffff';
  for (const p of specks) {
    if (WX === 'spray') g.fillRect(p.x, p.y, 3 + 2 * p.r, 1.2);
    else if (WX === 'stars') {
      g.globalAlpha = 0.45 + 0.45 * Math.sin(p.ph);
      g.fillRect(p.x - 0.05 * cam.x, p.y, p.r, p.r);
    } else drawTumbling(g, p, WX === 'leaves');
  }
  g.globalAlpha = 1;
}
