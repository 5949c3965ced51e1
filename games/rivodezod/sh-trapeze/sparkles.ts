// Sparkles of the worn sets: behind a flight, and around a bow.
import type { Ctx2D } from '../../kit/contract';
import type { Act } from './act';

const MOST = 40;
const LIFE = 0.7;

export function addTP(a: Act, k: string, x: number, y: number, n: number, speed: number): void {
  const { TP, fxr } = a;
  for (let i = 0; i < n && TP.length < MOST; i++) {
    const way = 2 * Math.PI * fxr();
    const v = speed * (0.4 + fxr());
    TP.push({
      k,
      x: x + fxr.range(-5, 5),
      y: y + fxr.range(-5, 5),
      vx: v * Math.cos(way),
      vy: v * Math.sin(way) - 8,
      r: 2 * Math.PI * fxr(),
      life: LIFE,
      max: LIFE,
    });
  }
}

export function stepTP(a: Act, dt: number): void {
  for (let i = a.TP.length - 1; i >= 0; i--) {
    const p = a.TP[i]!;
    p.life -= dt;
    if (p.life <= 0) {
      a.TP.splice(i, 1);
      continue;
    }
    p.x += p.vx * dt;
    p.y += p.vy * dt;
    p.r += 3 * dt;
  }
}

export function drawTP(g: Ctx2D, a: Act): void {
  const { gfx } = a.ctx;
  const sheet = a.TP.length ? gfx.atlas('sh-items') : null;
  if (!sheet) return;
  const before = g.globalCompositeOperation;
  g.globalCompositeOperation = 'lighter';
  for (const p of a.TP) {
    const frame = sheet.anims?.[p.k]?.[0] as number | undefined;
    if (frame === undefined) continue;
    const left = p.life / p.max;
    const comet = p.k === 'comet';
    gfx.sprite(g, 'sh-items', frame, p.x, p.y, {
      scale: (comet ? 0.42 : 0.5) * (0.6 + 0.4 * left),
      rot: comet ? Math.atan2(p.vy, p.vx) : p.r,
      alpha: Math.min(1, 1.4 * left),
    });
  }
  g.globalCompositeOperation = before;
}
