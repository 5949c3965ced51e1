// Wind streaks and what falls or drifts in the air of a story's theme. Decoration only: it never draws from the
// round's generator, or a record's ghost would meet other shots.
import type { Ctx2D } from '../../kit/contract';
import { dot } from '../../kit/pen';
import type { Match } from './match';
import type { Settings } from './settings';

type Kind = 'snow' | 'leaf' | 'spray' | 'confetti' | 'star' | 'mote';

interface Flake {
  x: number;
  y: number;
  r: number;
  /** Speed and phase of its sway. */
  v: number;
  ph: number;
  c: string;
}
interface Streak {
  x: number;
  y: number;
  l: number;
  a: number;
}
export interface Weather {
  streaks: Streak[];
  kind: Kind | null;
  flakes: Flake[];
}

const KIND: Record<string, Kind> = { forest: 'leaf', sea: 'spray', circus: 'confetti', space: 'star', summer: 'mote' };
const COUNT: Record<Kind, number> = { snow: 46, leaf: 14, spray: 26, confetti: 24, star: 42, mote: 14 };
const COLORS: Partial<Record<Kind, readonly string[]>> = {
  leaf: ['#e8a33a', '#c9682a', '#7fb048', '#d9c24a'],
  confetti: ['#e8463a', '#ffd23f', '#3ddc84', '#2f6fe0', '#ff6bd6'],
};

const any = (a: number, b: number): number => a + (b - a) * Math.random();

export function newWeather(set: Settings): Weather {
  const kind = set.SNOWY ? 'snow' : (KIND[set.THEME ?? ''] ?? null);
  const colors = (kind && COLORS[kind]) || ['#fff'];
  return {
    kind,
    streaks: Array.from({ length: 22 }, () => ({ x: any(0, 400), y: any(0, 800), l: any(12, 34), a: any(0.1, 0.3) })),
    flakes: Array.from({ length: kind ? COUNT[kind] : 0 }, (_, i) => ({
      x: any(0, 420),
      y: any(0, kind === 'star' ? 260 : 900),
      r: any(1.4, 3.6),
      v: any(40, 100),
      ph: any(0, 6),
      c: colors[i % colors.length]!,
    })),
  };
}

function drift(m: Match, f: Flake, kind: Kind, dt: number): void {
  const { W, H } = m.ctx;
  const { clock, s } = m;
  if (kind === 'spray') {
    f.x += (160 + 2 * f.v) * dt;
    f.y += 10 * Math.sin(3 * clock + f.ph) * dt;
    if (f.x > W + 30) {
      f.x = -30;
      f.y = any(0.2, 0.8) * H;
    }
  } else if (kind === 'mote') {
    f.y -= 0.25 * f.v * dt;
    f.x += 8 * Math.sin(clock + f.ph) * dt;
    if (f.y < -5) {
      f.y = H + 5;
      f.x = any(0, W);
    }
  } else {
    const snow = kind === 'snow';
    f.y += f.v * (snow ? 1 : 0.55) * dt;
    f.x += (8 * s.wx + (snow ? 12 : 30) * Math.sin(1.5 * clock + f.ph)) * dt;
    if (f.y > H + 5) {
      f.y = -5;
      f.x = any(0, W);
    }
    if (f.x < -5) f.x = W + 5;
    else if (f.x > W + 5) f.x = -5;
  }
}

export function windStep(m: Match, dt: number): void {
  const { streaks, kind, flakes } = m.weather;
  const { W, H } = m.ctx;
  const { w, wx, wz } = m.s;
  if (kind && kind !== 'star') for (const f of flakes) drift(m, f, kind, dt);
  if (!w) return;
  for (const one of streaks) {
    one.x += 34 * wx * (0.7 + 2 * one.a) * dt;
    one.y -= 12 * wz * dt;
    if (one.x > W + 30) one.x = -30;
    else if (one.x < -30) one.x = W + 30;
    if (one.y > 0.7 * H) one.y -= 0.6 * H;
    else if (one.y < 0.1 * H) one.y += 0.6 * H;
  }
}

// ── Drawing ─────────────────────────────────────────────────────────────────

/** Streaks along the wind's direction on the screen: the goal lies up. */
export function drawStreaks(g: Ctx2D, m: Match): void {
  const { wx, wz } = m.s;
  const length = Math.hypot(34 * wx, 12 * wz) || 1;
  const ux = (34 * wx) / length;
  const uy = (-12 * wz) / length;
  g.save();
  g.strokeStyle = '#fff';
  g.lineWidth = 2;
  g.lineCap = 'round';
  for (const { x, y, l, a } of m.weather.streaks) {
    g.globalAlpha = a;
    g.beginPath();
    g.moveTo(x, y);
    g.lineTo(x - ux * l, y - uy * l);
    g.stroke();
  }
  g.restore();
}

export function drawWeather(g: Ctx2D, m: Match): void {
  const { kind, flakes } = m.weather;
  const { clock } = m;
  if (!kind) return;
  g.save();
  if (kind === 'snow' || kind === 'star') {
    g.fillStyle = 'rgba(255,255,255,.82)';
    g.beginPath();
    for (const { x, y, r, ph } of flakes) {
      dot(g, x, y, kind === 'snow' ? r : 0.6 * r * (0.55 + 0.45 * Math.sin(3 * clock + 4 * ph)));
    }
    g.fill();
  } else if (kind === 'spray') {
    g.strokeStyle = 'rgba(220,242,255,.5)';
    g.lineWidth = 2;
    g.lineCap = 'round';
    g.beginPath();
    for (const { x, y, r } of flakes) {
      g.moveTo(x, y);
      g.lineTo(x - 14 - 4 * r, y);
    }
    g.stroke();
  } else if (kind === 'mote') {
    g.fillStyle = '#fff3c4';
    for (const { x, y, r, ph } of flakes) {
      g.globalAlpha = 0.25 + 0.2 * Math.sin(2 * clock + ph);
      g.beginPath();
      dot(g, x, y, 1.6 * r);
      g.fill();
    }
  } else {
    for (const { x, y, ph, c } of flakes) {
      const a = 3 * clock + ph;
      g.save();
      g.translate(x, y);
      g.rotate(a);
      g.scale(Math.cos(1.3 * a), 1);
      g.fillStyle = c;
      g.beginPath();
      if (kind === 'leaf') g.ellipse(0, 0, 5, 3, 0, 0, 2 * Math.PI);
      else g.rect(-2, -3.5, 4, 7);
      g.fill();
      g.restore();
    }
  }
  g.restore();
}
