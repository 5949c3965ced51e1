// Plain shapes of the film and the lane.
import type { Ctx, Ctx2D } from '../../kit/contract';

export const TURN = 2 * Math.PI;

/** A filled box with round corners; its path stays, for an outline. */
export function plate(g: Ctx2D, ctx: Ctx, color: string, x: number, y: number, w: number, h: number, r: number): void {
  ctx.gfx.rrect(g, x, y, w, h, r);
  g.fillStyle = color;
  g.fill();
}

/** The engine's glow, where the phone can afford it. */
export function shine(g: Ctx2D, ctx: Ctx, x: number, y: number, r: number, color: string, strength: number): void {
  if (ctx.quality.p.fx) ctx.gfx.glow(g, x, y, r, color, strength);
}
