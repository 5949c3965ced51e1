// What makes the pitch look like grass: the floodlight on it, the mower's lanes, and tufts that pass under the camera.

import { clamp } from '../../../shared/values';
import type { Ctx2D } from '../../kit/contract';
import { scatter } from '../../kit/num';
import { polygon } from '../../kit/pen';
import { newSurface } from '../../kit/surface';
import { type Camera, GW, pj, qline } from './ground';

const LANE = (2 * GW) / 5;

/** Every second lane towards the goal: they lead the eye to it. */
export const LANES: readonly number[][] = Array.from({ length: 15 }, (_, i) => {
  const x = 2 * LANE * (i - 7);
  return qline(x, -66, x, 13, LANE);
});

/** The turf's three colours under a pool of light ("#rrggbb"), to be stretched from the boards to the screen's foot. */
export function mkTurf([far, middle, near]: readonly [string, string, string], lit: string): HTMLCanvasElement {
  const surface = newSurface(96, 128);
  const g = surface.getContext('2d', { alpha: false })!;
  const turf = g.createLinearGradient(0, 0, 0, 128);
  turf.addColorStop(0, far);
  turf.addColorStop(0.35, middle);
  turf.addColorStop(1, near);
  g.fillStyle = turf;
  g.fillRect(0, 0, 96, 128);
  const light = g.createRadialGradient(48, 22, 0, 48, 44, 88);
  light.addColorStop(0, `${lit}a6`);
  light.addColorStop(0.5, `${lit}6b`);
  light.addColorStop(1, `${lit}00`);
  g.fillStyle = light;
  g.fillRect(0, 0, 96, 128);
  return surface;
}

const TUFT = { w: 48, h: 32, metres: 0.17 };
/** Foot, tip and height of each blade. */
const BLADES = [
  [15, 3, 20],
  [23, 20, 31],
  [31, 44, 24],
] as const;

/** A dark and a light tuft side by side; see-through, so that they suit grass of any colour. */
export function mkTufts(): HTMLCanvasElement {
  const { w, h } = TUFT;
  const surface = newSurface(2 * w, h);
  const g = surface.getContext('2d')!;
  ['rgba(0,40,36,.24)', 'rgba(226,255,190,.26)'].forEach((color, i) => {
    for (const [foot, tip, tall] of BLADES) {
      polygon(g, color, [w * i + foot - 4, h], [w * i + tip, h - tall], [w * i + foot + 4, h]);
    }
  });
  return surface;
}

/** One tuft grows in every square of this size. */
const CELL = 0.75;

/** Draws the tufts up to `seen` metres from the camera. */
export function drawTufts(g: Ctx2D, c: Camera, tufts: HTMLCanvasElement, W: number, H: number, seen = 15): void {
  const { w, h, metres } = TUFT;
  const column = Math.round((c.x + (c.fx * seen) / 2) / CELL);
  const row = Math.round(c.z / CELL);
  const aside = Math.ceil((seen * (c.cx / c.f + Math.abs(c.fx) / 2)) / CELL);
  for (let ahead = 2; ahead <= seen / CELL; ahead++) {
    const j = row + ahead * Math.sign(c.fz);
    for (let i = column - aside; i <= column + aside; i++) {
      const p = pj(c, (i + scatter(i, j)) * CELL, 0, (j + scatter(j + 57, i)) * CELL);
      // They grow out of the grass as the camera comes near, instead of popping up.
      const k = ((metres * p.s) / w) * clamp((seen - p.z) / 4, 0, 1);
      if (!p.ok || k < 0.06 || p.x < -w || p.x > W + w || p.y > H + h) continue;
      g.drawImage(tufts, (i + j) & 1 ? w : 0, 0, w, h, p.x - (w * k) / 2, p.y - h * k, w * k, h * k);
    }
  }
}
