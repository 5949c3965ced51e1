// The light behind all figures. Soft light needs no detail, so it is painted on a small surface of its own, which the
// page stretches: no frame has to blend it at the stage's full size.
import type { Ctx2D } from '../../kit/contract';
import { bake, type Sheets } from '../../kit/sheets';

/**
 * Puts the surface into the uppermost background layer, which the game leaves empty for it. A point of the stage is
 * `ratio` pixels of the surface wide.
 */
export function hangBacklight(sheets: Sheets, height: number, ratio: number): HTMLCanvasElement {
  const { W, H, bg } = sheets.ctx;
  const surface = bake(sheets, 'backlight', W * ratio, height * ratio);
  // Measured from the middle, because the layer reaches beyond the stage on all sides.
  surface.style.cssText = `position:absolute;left:calc(50% - ${W / 2}px);top:calc(50% - ${H / 2}px);width:${surface.width / ratio}px`;
  bg.layer(bg.layers.length - 1)?.append(surface);
  return surface;
}

/** Wipes the surface for a new frame. What is drawn on it then is measured in the stage's points. */
export function wiped(surface: HTMLCanvasElement, ratio: number): Ctx2D {
  const g = surface.getContext('2d')!;
  g.setTransform(ratio, 0, 0, ratio, 0, 0);
  g.clearRect(0, 0, surface.width / ratio, surface.height / ratio);
  return g;
}
