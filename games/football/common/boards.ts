// The advertising boards behind the goal: three panels side by side, painted once a round.

import type { Drawable } from '../../kit/contract';
import { newSurface } from '../../kit/surface';

export const BOARD_W = 1020;
export const BOARD_H = 44;
const PANEL = 340;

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

export function mkBoard(panels: readonly Panel[], font: string, logo: Drawable | null): HTMLCanvasElement {
  const surface = newSurface(BOARD_W, BOARD_H);
  const g = surface.getContext('2d')!;
  g.font = `25px ${font}`;
  g.textAlign = 'center';
  g.textBaseline = 'middle';
  panels.forEach(({ back, color, text, logo: withLogo }, i) => {
    const x = PANEL * i;
    const ground = g.createLinearGradient(0, 0, 0, BOARD_H);
    ground.addColorStop(0, shade(back, 0.18));
    ground.addColorStop(1, shade(back, -0.25));
    g.fillStyle = ground;
    g.fillRect(x, 0, PANEL, BOARD_H);
    g.fillStyle = 'rgba(0,0,0,.35)';
    g.fillRect(x + PANEL - 2, 0, 2, BOARD_H);
    let shift = 0;
    if (withLogo && logo) {
      const k = 36 / Math.max(logo.width, logo.height);
      g.drawImage(logo, x + 14, BOARD_H / 2 - (logo.height * k) / 2, logo.width * k, logo.height * k);
      shift = 22;
    }
    g.fillStyle = color;
    g.fillText(text, x + PANEL / 2 + shift, 24);
  });
  g.fillStyle = 'rgba(255,255,255,.07)';
  for (let y = 0; y < BOARD_H; y += 3) g.fillRect(0, y, BOARD_W, 1);
  return surface;
}
