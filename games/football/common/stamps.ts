// Lettering is slow on a phone's canvas, so words and small pictures are painted once and then copied.
import { assign } from '../../../shared/values';
import type { Ctx, Ctx2D, Rect } from '../../kit/contract';
import { bake, type Sheets } from '../../kit/sheets';

/** A painting to be done before play. Each is small, so that the page can draw between them. */
export type Chore = () => void;

/** One surface that is filled with texts, row by row. */
interface Stamps {
  ctx: Ctx;
  surface: HTMLCanvasElement;
  /** Where the next one goes, and the foot of the lowest. */
  x: number;
  y: number;
  bottom: number;
}

export interface Lettering {
  size: number;
  color: string;
  stroke?: string;
}

/** A text's place on its surface, its size, and the width of its letters on the screen; empty until it is written. */
export interface Stamp extends Rect {
  surface: HTMLCanvasElement;
  text: string;
  size: number;
  width: number;
}

/** Small pictures are painted at this multiple of their size on the screen. */
const SHARP = 2;

export const newStamps = (sheets: Sheets): Stamps => ({
  ctx: sheets.ctx,
  surface: bake(sheets, 'words', 1024, 384),
  x: 0,
  y: 0,
  bottom: 0,
});

function write(stamps: Stamps, blank: Stamp, o: Lettering): void {
  const { ctx, surface } = stamps;
  const { text, size } = blank;
  const g = surface.getContext('2d')!;
  g.font = `${size}px ${ctx.fonts.display}`;
  const { width } = g.measureText(text);
  const w = SHARP * Math.ceil(width + 0.4 * size + 4);
  const h = SHARP * Math.ceil(1.5 * size);
  if (stamps.x + w > surface.width) [stamps.x, stamps.y] = [0, stamps.bottom];
  const { x, y } = stamps;
  g.setTransform(SHARP, 0, 0, SHARP, x + w / 2, y + h / 2);
  ctx.gfx.text(g, text, 0, 0, o);
  stamps.x += w;
  stamps.bottom = Math.max(stamps.bottom, y + h);
  assign(blank, { x, y, w, h, width });
}

/** A text that one of the chores will write. */
export function stamp(stamps: Stamps, chores: Chore[], text: string, o: Lettering): Stamp {
  const blank: Stamp = { surface: stamps.surface, text, size: o.size, x: 0, y: 0, w: 0, h: 0, width: 0 };
  chores.push(() => write(stamps, blank, o));
  return blank;
}

/** Draws a text centred at (x, y), in its own size or another, and narrower where its letters have less room. */
export function textC(g: Ctx2D, from: Stamp, x: number, y: number, size = from.size, room = Infinity): void {
  if (!from.w) return;
  const k = size / from.size / SHARP;
  const [w, h] = [from.w * k * Math.min(1, room / (from.width * k * SHARP)), from.h * k];
  g.drawImage(from.surface, from.x, from.y, from.w, from.h, x - w / 2, y - h / 2, w, h);
}

/** Draws pieces of a set side by side, ending at x. */
export function spell(g: Ctx2D, set: Record<string, Stamp>, pieces: readonly string[], x: number, y: number): void {
  for (let i = pieces.length - 1, right = x; i >= 0; i--) {
    const piece = set[pieces[i]!];
    if (!piece) continue;
    textC(g, piece, right - piece.width / 2, y);
    right -= piece.width;
  }
}

/** Paints a small picture and keeps it as `name`. `paint` draws in pixels of the screen, w × h of them. */
export function bakeSharp(sheets: Sheets, name: string, w: number, h: number, paint: (g: Ctx2D) => void): void {
  bake(sheets, name, SHARP * w, SHARP * h, (g) => {
    g.scale(SHARP, SHARP);
    paint(g);
  });
}

/** Draws such a picture, if it is there, with its top left corner at (x, y) and k times its size. */
export function drawSharp(g: Ctx2D, sheets: Sheets, name: string, x: number, y: number, k = 1): void {
  const picture = sheets.kept[name];
  if (picture) g.drawImage(picture, x, y, (k * picture.width) / SHARP, (k * picture.height) / SHARP);
}
