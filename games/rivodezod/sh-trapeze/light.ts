// The soft lights of the show.

import type { Ctx2D } from '../../kit/contract';
import { newSurface } from '../../kit/surface';
import type { Act } from './act';

function soft(color: string): HTMLCanvasElement {
  const made = newSurface(64, 64);
  const g = made.getContext('2d')!;
  const light = g.createRadialGradient(32, 32, 0, 32, 32, 32);
  light.addColorStop(0, color);
  light.addColorStop(0.4, `${color}73`);
  light.addColorStop(1, `${color}00`);
  g.fillStyle = light;
  g.fillRect(0, 0, 64, 64);
  return made;
}

/**
 * The colour is "#rrggbb". On a weak phone the engine's lights are discs with hard edges, which would be seen around
 * the flying artists. There this game uses small soft pictures of its own, and dims them.
 */
export function glow(g: Ctx2D, a: Act, x: number, y: number, r: number, color: string, alpha: number): void {
  const { ctx, fig } = a;
  if (ctx.quality.p.fx) {
    ctx.gfx.glow(g, x, y, r, color, alpha);
    return;
  }
  if (alpha <= 0.01) return;
  const { globalAlpha, globalCompositeOperation } = g;
  g.globalAlpha = globalAlpha * 0.6 * alpha;
  g.globalCompositeOperation = 'lighter';
  fig.glows[color] ??= soft(color);
  g.drawImage(fig.glows[color], x - r, y - r, 2 * r, 2 * r);
  g.globalAlpha = globalAlpha;
  g.globalCompositeOperation = globalCompositeOperation;
}
