// A part of the screen that keeps what is painted on it. It is cut into strips, because the browser copies a whole
// canvas after every change. Clearing the memory of one canvas as large as the wall would also hold up the intro.
import type { Ctx2D } from '../../../kit/contract';
import { keep, type Sheets } from '../../../kit/sheets';
import { paintSoon, type Stamp, stamp } from '../../common/stamps';

interface Strip extends Stamp {
  /** Its name among the round's surfaces, and its top edge on the screen. */
  name: string;
  y0: number;
  /** Null until it is first needed. */
  g: Ctx2D | null;
  /** A bare strip is not drawn. */
  used: boolean;
}
export type Surface = Strip[];

interface Band {
  /** Width of the screen; top edge and height on it; height of a strip. */
  w: number;
  y0: number;
  h: number;
  cut: number;
}

/** Draws on the strip in the screen's own coordinates. */
function penOf(strip: Strip): Ctx2D {
  if (strip.g) return strip.g;
  const g = strip.c.getContext('2d')!;
  g.scale(strip.c.width / strip.w, strip.c.height / strip.h);
  g.translate(0, -strip.y0);
  g.lineCap = 'round';
  return (strip.g = g);
}

/** Works on one strip after another between frames, unless new strips have replaced them, as after a resize. */
function eachSoon(sheets: Sheets, surface: Surface, work: (strip: Strip) => void): void {
  for (const strip of surface) paintSoon(sheets, () => sheets.kept[strip.name] === strip.c && work(strip));
}

export function makeSurface(sheets: Sheets, id: string, { w, y0, h, cut }: Band, ratio: number): Surface {
  return Array.from({ length: Math.ceil(h / cut) }, (_, i) => {
    const name = `${id} ${i}`;
    const made = stamp(sheets, name, w, Math.min(cut, h - i * cut), ratio);
    return { ...made, name, y0: y0 + i * cut, g: null, used: false };
  });
}

/** Gets the strips' memory before the first stroke. */
export const prepare = (sheets: Sheets, surface: Surface): void => eachSoon(sheets, surface, penOf);

export function dropSurface(sheets: Sheets, surface: Surface): void {
  for (const { name } of surface) keep(sheets, name, null);
}

/** `paint` is called for every strip between these two heights, and must paint the same each time. */
export function paintBetween(surface: Surface, top: number, bottom: number, paint: (g: Ctx2D) => void): void {
  for (const strip of surface) {
    if (strip.y0 >= bottom || strip.y0 + strip.h <= top) continue;
    strip.used = true;
    paint(penOf(strip));
  }
}

export function paintAllSoon(sheets: Sheets, surface: Surface, paint: (g: Ctx2D) => void): void {
  eachSoon(sheets, surface, (strip) => paintBetween([strip], strip.y0, strip.y0 + strip.h, paint));
}

export function drawSurface(g: Ctx2D, surface: Surface): void {
  for (const { c, y0, w, h, used } of surface) if (used) g.drawImage(c, 0, y0, w, h);
}
