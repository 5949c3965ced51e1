// Plain shapes of the film and the lane.
import type { Ctx, Ctx2D } from '../../kit/contract';
import { stroke } from '../../kit/pen';

export const TURN = 2 * Math.PI;

export function fillBox(g: Ctx2D, color: string, x: number, y: number, w: number, h: number): void {
  g.fillStyle = color;
  g.fillRect(x, y, w, h);
}

/** A filled box with round corners; its path stays, for an outline. */
export function plate(g: Ctx2D, ctx: Ctx, color: string, x: number, y: number, w: number, h: number, r: number): void {
  ctx.gfx.rrect(g, x, y, w, h, r);
  g.fillStyle = color;
  g.fill();
}

/** An ellipse: outlined when a width is given, else filled. */
export function oval(g: Ctx2D, color: string, x: number, y: number, rx: number, ry: number, width = 0): void {
  g.beginPath();
  g.ellipse(x, y, rx, ry, 0, 0, TURN);
  if (width) {
    stroke(g, color, width);
    return;
  }
  g.fillStyle = color;
  g.fill();
}

/** The engine's glow, where the phone can afford it. */
export function shine(g: Ctx2D, ctx: Ctx, x: number, y: number, r: number, color: string, strength: number): void {
  if (ctx.quality.p.fx) ctx.gfx.glow(g, x, y, r, color, strength);
}
