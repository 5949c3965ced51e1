// The advertising boards behind the goal: three panels side by side, painted once a round.

import type { Ctx2D, Drawable } from '../../kit/contract';
import { newSurface } from '../../kit/surface';
import type { Camera } from './ground';

/** The strip and one of its panels, in its own pixels; the boards' height in metres. */
const BOARD_W = 1020;
export const BOARD_H = 44;
export const PANEL = 340;
export const BOARD_M = 0.95;

export interface Panel {
  back: string;
  color: string;
  text: string;
  /** The club's emblem stands before the text. */
  logo?: boolean;
}

/** A colour "#rrggbb" lightened (k > 0) or darkened (k < 0) by that share. */
export function shade(hex: string, k: number): string {
  const value = Number.parseInt(hex.slice(1), 16);
  const channels = [16, 8, 0].map((shift) => {
    const c = (value >> shift) & 255;
    return Math.round(k > 0 ? c + (255 - c) * k : c * (1 + k));
  });
  return `rgb(${channels})`;
}

/**
 * The strip of three panels. `write` letters the panel whose left edge is at x: `g` already centres the text and has
 * the panel's colour. Painted boards are flatter than lit ones and have no scan lines.
 */
export function mkBoard(
  panels: readonly Panel[],
  write: (g: Ctx2D, panel: Panel, x: number) => void,
  painted = false,
): HTMLCanvasElement {
  const surface = newSurface(BOARD_W, BOARD_H);
  const g = surface.getContext('2d')!;
  g.textAlign = 'center';
  g.textBaseline = 'middle';
  panels.forEach((panel, i) => {
    const x = PANEL * i;
    const ground = g.createLinearGradient(0, 0, 0, BOARD_H);
    ground.addColorStop(0, shade(panel.back, painted ? 0.05 : 0.18));
    ground.addColorStop(1, shade(panel.back, painted ? -0.1 : -0.25));
    g.fillStyle = ground;
    g.fillRect(x, 0, PANEL, BOARD_H);
    g.fillStyle = 'rgba(0,0,0,.35)';
    g.fillRect(x + PANEL - 2, 0, 2, BOARD_H);
    g.fillStyle = panel.color;
    write(g, panel, x);
  });
  if (painted) return surface;
  g.fillStyle = 'rgba(255,255,255,.07)';
  for (let y = 0; y < BOARD_H; y += 3) g.fillRect(0, y, BOARD_W, 1);
  return surface;
}

/** Screen heights of the top and the foot of boards that stand `bd` metres from the camera. */
export const boardTop = (c: Camera, bd: number): number => c.yH - (c.f * (BOARD_M - c.y)) / bd;
export const boardFoot = (c: Camera, bd: number): number => c.yH + (c.f * c.y) / bd;

/** Repeats the strip over a screen W wide. One copy begins at the screen x `seam`: as it falls, the boards run left. */
export function drawStrip(g: Ctx2D, strip: Drawable, c: Camera, bd: number, W: number, seam: number): void {
  const foot = boardFoot(c, bd);
  if (foot <= 0) return;
  const top = boardTop(c, bd);
  const w = ((foot - top) * BOARD_W) / BOARD_H;
  let x = seam % w;
  if (x > 0) x -= w;
  for (; x < W; x += w) g.drawImage(strip, x, top, w + 1, foot - top);
}
