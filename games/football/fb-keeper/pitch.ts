// The pitch and the goal drawn by code: on screens that their pictures don't suit, and until those have come.

import type { Ctx2D } from '../../kit/contract';
import { scatter } from '../../kit/num';
import { INK, line, oval, type Point, polygon, stroke } from '../../kit/pen';
import { GH, GW } from '../common/ground';
import { mix } from './ball';
import { type Layout, M, proj } from './layout';
import type { Match } from './match';
import { cosmetic, paint } from './shapes';

const GRASS = {
  gold: ['#2a4a1a', '#2f6a2a', '#3a8a3a', '#255a24'],
  rain: ['#0b2c1d', '#0f4a2b', '#16663a', '#0d4427'],
  snow: ['#3c5a4c', '#527a62', '#709a80', '#4b6e5a'],
  club: ['#123f2a', '#17643a', '#1f8a4c', '#145f36'],
};
/** This green continues the sunny lawn in which the stadium's picture ends: without it a dark edge would show. */
const DAYLIGHT = ['rgba(58,164,96,.85)', 'rgba(70,184,92,.6)', 'rgba(70,184,92,.2)'];
const CHALK = 'rgba(240,250,244,.82)';
/** Straight markings from x, z to x, z: the goal line, the goal area, the penalty area. */
const MARKINGS = [
  [-40, 0, 40, 0],
  [-9.16, 0, -9.16, 5.5],
  [9.16, 0, 9.16, 5.5],
  [-9.16, 5.5, 9.16, 5.5],
  [-20.16, 0, -20.16, 16.5],
  [20.16, 0, 20.16, 16.5],
  [-20.16, 16.5, 20.16, 16.5],
] as const;

function at(L: Layout, x: number, y: number, z: number): Point {
  const p = proj(L, x, y, z);
  return [p.x, p.y];
}

function shaded(gradient: CanvasGradient, stops: readonly number[], colors: readonly string[]): CanvasGradient {
  for (const [i, stop] of stops.entries()) gradient.addColorStop(stop, colors[i]!);
  return gradient;
}

function plot(
  g: Ctx2D,
  L: Layout,
  color: string | CanvasGradient,
  x0: number,
  z0: number,
  x1: number,
  z1: number,
): void {
  polygon(g, color, at(L, x0, 0, z0), at(L, x1, 0, z0), at(L, x1, 0, z1), at(L, x0, 0, z1));
}

const chalkWidth = (L: Layout, z: number, wm: number): number => Math.max(0.8, wm * L.ppy * proj(L, 0, 0, z).s);

/** A marking `wm` metres wide, thinner with distance. */
function groundLine(g: Ctx2D, L: Layout, x0: number, z0: number, x1: number, z1: number, wm: number): void {
  // A line across the pitch has one width, so it is one piece: several see-through pieces would overlap, and each
  // overlap would show as a dot.
  const pieces = z0 === z1 ? 1 : 10;
  const point = (i: number) => at(L, mix(x0, x1, i / pieces), 0, mix(z0, z1, i / pieces));
  for (let i = 0; i < pieces; i++) line(g, CHALK, chalkWidth(L, mix(z0, z1, i / pieces), wm), point(i), point(i + 1));
}

function drawMarkings(g: Ctx2D, L: Layout): void {
  g.lineCap = 'round';
  for (const [x0, z0, x1, z1] of MARKINGS) groundLine(g, L, x0, z0, x1, z1, 0.12);
  const { x, y, s } = proj(L, 0, 0, 11);
  oval(g, x, y, 5.12 * s, 2.24 * s, 'rgba(240,250,244,.85)');
  const arc = Array.from({ length: 25 }, (_, i) => {
    const a = -0.93 + (1.86 * i) / 24;
    return at(L, 9.15 * Math.sin(a), 0, 11 + 9.15 * Math.cos(a));
  });
  line(g, CHALK, chalkWidth(L, 18, 0.12), ...arc);
}

/** Without them the near half of the screen is one flat green. */
function drawBlades(g: Ctx2D, L: Layout): void {
  for (let i = 0; i < 150; i++) {
    const z = -3.2 + 9 * scatter(i, 1) ** 2;
    const { y, s } = proj(L, 0, 0, z);
    const x = scatter(i, 2) * (L.W + 2 * M) - M;
    const color = i % 2 ? 'rgba(0,40,30,.2)' : 'rgba(200,255,170,.16)';
    for (const lean of [-1, 0, 1]) {
      const foot = x + 1.6 * lean * s;
      polygon(g, color, [foot - 0.9 * s, y], [foot + 2 * lean * s, y - (lean ? 3.6 : 5.2) * s], [foot + 0.9 * s, y]);
    }
  }
}

function drawGlare(g: Ctx2D, L: Layout): void {
  const r = cosmetic(11);
  for (let i = 0; i < 9; i++) {
    const { x, y, s } = proj(L, (r() - 0.5) * 30, 0, 2 + r() * 30);
    oval(g, x, y, 60 * s + 10, 5 * s + 1.5, 'rgba(210,230,255,.1)');
  }
}

function drawSnow(g: Ctx2D, L: Layout): void {
  const r = cosmetic(11);
  for (let i = 0; i < 70; i++) {
    const z = r() * 40 - 3.5;
    const across = (r() < 0.5 ? -1 : 1) * (4 + r() * 26) * (r() < 0.3 ? 0.25 : 1);
    const color = `rgba(245,250,255,${(0.35 + r() * 0.4).toFixed(2)})`;
    const { x, y, s } = proj(L, across, 0, z);
    oval(g, x, y, (26 + r() * 60) * s, (5 + r() * 9) * s, color);
  }
}

export function drawPitch(g: Ctx2D, { L, look: { GOLD, WX } }: Match): void {
  const top = L.yH - 1;
  const bottom = L.H + M;
  const band = (style: string | CanvasGradient, y0: number, y1: number) => {
    g.fillStyle = style;
    g.fillRect(-M, y0, L.W + 2 * M, y1 - y0);
  };
  const groundY = (z: number) => proj(L, 0, 0, z).y;

  const grass = GRASS[GOLD ? 'gold' : WX === 'rain' || WX === 'snow' ? WX : 'club'];
  band(shaded(g.createLinearGradient(0, top, 0, bottom), [0, 0.18, 0.55, 1], grass), top, bottom);
  if (grass === GRASS.club || grass === GRASS.snow)
    band(shaded(g.createLinearGradient(0, top, 0, bottom), [0, 0.18, 1], DAYLIGHT), top, bottom);
  for (let z = -3; z < 70; z += 8) band('rgba(255,255,255,.045)', groundY(z + 4), groundY(z));
  for (let x = -40; x < 40; x += 6) plot(g, L, 'rgba(0,0,0,.05)', x, -3.4, x + 3, 80);
  const pool = g.createRadialGradient(L.cx, groundY(10), 10, L.cx, groundY(10), 0.9 * L.W);
  band(shaded(pool, [0, 1], GOLD ? ['#ffdc8c29', '#ffdc8c00'] : ['#c8f0ff1f', '#c8f0ff00']), top, bottom);
  drawBlades(g, L);
  drawMarkings(g, L);

  // The net's shade is wider than the screen where it ends: it fades, or its edge would be a seam in the grass.
  const fading = (color: string) =>
    shaded(g.createLinearGradient(0, groundY(0), 0, groundY(-2.2)), [0, 0.3, 1], [color, color, '#00000000']);
  plot(g, L, fading('rgba(0,10,20,.22)'), -GW, 0, GW, -2.2);
  const cord = fading('rgba(0,0,0,.12)');
  for (let x = -3.6; x < 3.5; x += 0.45) plot(g, L, cord, x, 0, x + 0.02, -2.2);
  if (WX === 'rain') drawGlare(g, L);
  if (WX === 'snow') drawSnow(g, L);
  const dusk = g.createLinearGradient(0, L.gy1 + 40, 0, bottom);
  band(shaded(dusk, [0, 1], ['rgba(4,10,20,0)', 'rgba(4,10,20,.55)']), L.gy1 + 40, bottom);
}

function drawNets(g: Ctx2D, L: Layout): void {
  const cord = (from: Point, to: Point) => line(g, 'rgba(235,245,255,.2)', 1, from, to);
  for (const px of [L.gx0, L.gx1]) {
    for (let i = 0; i <= 14; i++) {
      const y = L.gy0 + (i * L.gh) / 14;
      cord([px, y], [px + 4 * (px - L.cx), y + 4 * (y - L.yH)]);
    }
  }
  for (let z = -0.18; z > -2.4; z -= 0.18) {
    for (const x of [-GW, GW]) cord(at(L, x, GH, z), at(L, x, 0, z));
    cord(at(L, -GW, GH, z), at(L, GW, GH, z));
  }
  for (let x = -GW; x <= 3.67; x += 0.305) cord(at(L, x, GH, 0), at(L, x, GH, -2.4));
}

export function drawFrame(g: Ctx2D, { L, look, ctx: { gfx } }: Match): void {
  const { gx0, gx1, gy0, gy1, gw, gh, post } = L;
  const colors = look.GOLD ? ['#fff2c0', '#ffd97a', '#c8962e'] : ['#ffffff', '#e9eef7', '#a9b6c9'];
  const top = gy0 - post;
  const bar = (x: number, w: number, h: number) => {
    gfx.rrect(g, x - 2.5, top - 2.5, w + 5, h + 5, 0.6 * post);
    paint(g, INK);
    gfx.rrect(g, x, top, w, h, 0.45 * post);
    const across = w < h ? g.createLinearGradient(x, 0, x + w, 0) : g.createLinearGradient(0, top, 0, top + h);
    paint(g, shaded(across, [0, 0.55, 1], colors));
  };
  drawNets(g, L);
  for (const x of [gx0, gx1]) oval(g, x, gy1 + 2, 1.4 * post, 0.45 * post, 'rgba(0,0,0,.25)');
  for (const x of [gx0 - post, gx1]) bar(x, post, gh + post + 2);
  bar(gx0 - post, gw + 2 * post, post);
  if (look.WX !== 'snow') return;
  gfx.rrect(g, gx0 - post - 1, top - 4, gw + 2 * post + 2, 6, 3);
  paint(g, '#f4f8ff');
  stroke(g, INK, 1.5);
}
