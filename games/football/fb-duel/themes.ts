// The story that the child retold last, painted over the stands; and the weather that it brings.
import { type Rng, rng } from '../../../shared/rng';
import type { Ctx2D } from '../../kit/contract';
import { box, disc, polygon, stroke } from '../../kit/pen';
import type { Layout } from './layout';
import type { Match } from './match';
import { downwards, shine } from './paint';
import type { Theme } from './settings';
import { underPlate } from './signs';

/** A small wave from (x, y). */
function crest(g: Ctx2D, x: number, y: number, w: number, h: number, color: string, width: number): void {
  g.beginPath();
  g.moveTo(x, y);
  g.quadraticCurveTo(x + w / 2, y - h, x + w, y);
  stroke(g, color, width);
}

const BULBS = ['#ffd23f', '#ff6b4a', '#9ad7ff', '#9cf0a8'];
const PENNANTS = ['#ffd23f', '#e8463a', '#2f6fe0', '#3ddc84'];

const PAINTERS: Record<Theme, (g: Ctx2D, lay: Layout, q: Rng) => void> = {
  night(g, { W, U, FAR, NEAR }) {
    box(g, 'rgba(2,4,18,.45)', 0, 0, W, FAR);
    const beam = downwards(g, 0, NEAR, 'rgba(255,255,255,.22)', 'rgba(255,255,255,0)');
    for (const inward of [1, -1]) {
      const x = W * (0.5 - 0.32 * inward);
      polygon(
        g,
        beam,
        [x - 6 * inward, 0],
        [x + 6 * inward, 0],
        [x + 150 * U * inward, NEAR],
        [x + 90 * U * inward, NEAR],
      );
    }
  },
  space(g, { W, U, FAR, ATOP }, q) {
    box(g, 'rgba(48,14,110,.35)', 0, 0, W, FAR);
    box(g, downwards(g, 0, ATOP + 80, 'rgba(16,4,48,.8)', 'rgba(16,4,48,0)'), 0, 0, W, ATOP + 80);
    for (let i = 0; i < 60; i++) {
      g.globalAlpha = 0.4 + 0.6 * q();
      const color = q() < 0.2 ? '#fff1a8' : '#fff';
      const side = (0.6 + 1.6 * q()) * U;
      box(g, color, q() * W, q() * (ATOP + 40), side, side);
    }
    g.globalAlpha = 1;
  },
  sea(g, { W, U, FAR, ATOP }, q) {
    const shore = ATOP + 50 * U;
    box(g, 'rgba(32,200,200,.2)', 0, 0, W, FAR);
    box(g, downwards(g, 0, shore, '#7fd4ff', [0.55, '#1f8fd0'], 'rgba(31,143,208,0)'), 0, 0, W, shore);
    for (let i = 0; i < 18; i++)
      crest(g, q() * W, ATOP * (0.3 + 0.8 * q()), 12 * U, 4 * U, 'rgba(255,255,255,.75)', 2 * U);
    for (let i = 0; i < 8; i++)
      crest(g, ((i + 0.25) * W) / 8, FAR - 18 * U, W / 16, 6 * U, 'rgba(255,255,255,.7)', 2 * U);
  },
  // The houses stand behind the stands' roof, against a sunset.
  city(g, lay, q) {
    const { W, U, FAR } = lay;
    const foot = roofOf(lay);
    box(g, downwards(g, 0, FAR, 'rgba(255,130,60,.5)', 'rgba(255,190,120,.08)'), 0, 0, W, FAR);
    for (let x = 0; x < W; ) {
      const w = (14 + 26 * q()) * U;
      const top = foot - (30 + 60 * q()) * U;
      box(g, 'rgba(30,24,66,.85)', x, top, w - 2, foot - top);
      for (let y = top + 6 * U; y < foot - 4 * U; y += 8 * U) {
        for (let at = x + 3 * U; at < x + w - 6 * U; at += 7 * U) {
          if (q() < 0.4) box(g, 'rgba(255,214,120,.8)', at, y, 3 * U, 3 * U);
        }
      }
      x += w;
    }
  },
  forest(g, lay, q) {
    const { W, U, FAR } = lay;
    const foot = roofOf(lay);
    box(g, 'rgba(30,130,60,.24)', 0, 0, W, FAR);
    const trees = Array.from({ length: 22 }, (_, i) => ({ x: ((i + q()) * W) / 22, tall: (38 + 50 * q()) * U }));
    trees.sort((a, b) => b.tall - a.tall);
    trees.forEach(({ x, tall }, i) => {
      const r = (16 + 14 * q()) * U;
      box(g, '#4a2e1a', x - 3 * U, foot - tall, 6 * U, tall);
      disc(g, x, foot - tall, r, i % 2 ? '#1f7a44' : '#35a05a');
      disc(g, x - 0.3 * r, foot - tall - 0.3 * r, 0.5 * r, 'rgba(220,255,170,.16)');
    });
  },
  summer(g, { W, H, U, ATOP }) {
    box(g, 'rgba(255,220,90,.16)', 0, 0, W, H);
    const rays = [
      [0.08, 'rgba(255,240,150,.8)'],
      [0.3, 'rgba(255,190,90,.3)'],
    ] as const;
    shine(g, 0.86 * W, ATOP + 30 * U, 0.95 * W, 0, H, 'rgba(255,252,220,.95)', ...rays, 'rgba(255,190,90,0)');
  },
  home(g, { W, U, FAR, ATOP }) {
    box(g, 'rgba(255,160,70,.14)', 0, 0, W, FAR);
    for (const y0 of [ATOP + 30, ATOP + 90]) {
      crest(g, 0, y0, W, -60 * U, 'rgba(50,30,16,.7)', 1.5);
      for (let i = 1; i < 12; i++) {
        const t = i / 12;
        const y = y0 + 120 * U * t * (1 - t) + 3 * U;
        disc(g, W * t, y, 7 * U, `${BULBS[i % 4]}44`);
        disc(g, W * t, y, 3 * U, BULBS[i % 4]!);
      }
    }
  },
  circus(g, { W, U, ATOP }) {
    for (let i = 0; i < 10; i++) {
      const cloth = i % 2 ? 'rgba(232,70,58,.55)' : 'rgba(255,244,220,.45)';
      polygon(g, cloth, [W / 2, -40 * U], [(i * W) / 10, ATOP + 20], [((i + 1) * W) / 10, ATOP + 20]);
    }
    const [y, w] = [ATOP + 20, W / 14];
    for (let i = 0; i < 14; i++)
      polygon(g, PENNANTS[i % 4]!, [i * w, y], [(i + 1) * w, y], [(i + 0.5) * w, y + 14 * U]);
  },
  winter(g, { W, FAR }) {
    box(g, 'rgba(200,225,255,.12)', 0, 0, W, FAR);
  },
};

/** Where the stands' roof meets the sky in their picture. */
export const roofOf = ({ FAR, U }: Layout): number => 0.545 * (FAR - 14 * U);

export function drawTheme(g: Ctx2D, { set: { THEME, GOLD, ARENA }, lay }: Match): void {
  if (THEME && !GOLD && !(THEME === 'winter' && ARENA === 'a2')) PAINTERS[THEME](g, lay, rng(21));
}

// ── Weather ─────────────────────────────────────────────────────────────────

export interface Weather {
  kind: 'snow' | 'spray' | 'leaves';
  /** Place as shares of the arena, size, speed and phase. */
  flakes: { x: number; y: number; s: number; v: number; w: number }[];
}

const BRINGS: Partial<Record<Theme, Weather['kind']>> = { winter: 'snow', sea: 'spray', forest: 'leaves' };

export function newWeather({ set, ctx }: Match): Weather | null {
  const kind = set.ARENA === 'a2' ? 'snow' : set.THEME && BRINGS[set.THEME];
  if (!kind || ctx.settings.reduced) return null;
  const r = ctx.rng;
  const flake = () => ({ x: r(), y: r(), s: r.range(0.6, 2), v: r.range(0.04, 0.1), w: r.range(0, 6) });
  return { kind, flakes: Array.from({ length: 46 }, flake) };
}

/** t is the wall clock in seconds. */
export function drawSnow(g: Ctx2D, lay: Layout, { kind, flakes }: Weather, t: number): void {
  const { W, U, ATOP, NEAR } = lay;
  // A streak of spray beside the score would be read as a minus.
  const top = kind === 'spray' ? underPlate(lay) : ATOP;
  const tall = NEAR - top;
  flakes.forEach(({ x, y, s, v, w }, i) => {
    const fallen = top + ((y + v * t) % 1) * tall;
    if (kind === 'snow')
      disc(g, ((x + 0.02 * Math.sin(0.8 * t + w)) % 1) * W, fallen, 1.2 * s, 'rgba(255,255,255,.85)');
    else if (kind === 'spray')
      box(g, 'rgba(200,245,255,.7)', ((x + 3 * v * t) % 1) * W, top + y * tall, 7 * s * U, 1.4 * U);
    else {
      g.fillStyle = i % 3 ? '#f0982e' : '#6cc04a';
      g.beginPath();
      g.ellipse(((x + 0.6 * v * t) % 1) * W, fallen, 3.4 * U, 1.7 * U, 2 * t + w, 0, 2 * Math.PI);
      g.fill();
    }
  });
}
