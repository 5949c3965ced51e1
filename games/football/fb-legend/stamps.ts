// Lettering is slow on a phone's canvas, so words that stand in every frame are written once and then copied.
// They share one surface, made before play, and are all wiped when it is full.
import type { Ctx, Ctx2D, Rect } from '../../kit/contract';
import { bake, type Sheets } from '../../kit/sheets';

export interface Stamps {
  ctx: Ctx;
  surface: HTMLCanvasElement;
  /** Text and style → its place on the surface. */
  known: Map<string, Rect>;
  /** Where the next one goes, and the foot of the lowest. */
  x: number;
  y: number;
  bottom: number;
}

export interface Lettering {
  size: number;
  color: string;
  stroke?: string;
  align?: 'right';
}

/** Small pictures are painted at this multiple of their size on the screen. */
export const SHARP = 2;
const MOST = 49;

export function newStamps(sheets: Sheets): Stamps {
  return { ctx: sheets.ctx, surface: bake(sheets, 'words', 768, 384), known: new Map(), x: 0, y: 0, bottom: 0 };
}

const margin = (size: number): number => 0.2 * size + 2;

function write(stamps: Stamps, key: string, text: string, { size, color, stroke }: Lettering): Rect {
  const { ctx, surface, known } = stamps;
  const g = surface.getContext('2d')!;
  g.font = `${size}px ${ctx.fonts.display}`;
  const w = Math.min(surface.width, SHARP * Math.ceil(g.measureText(text).width + 2 * margin(size)));
  const h = SHARP * Math.ceil(1.5 * size);
  if (stamps.x + w > surface.width) [stamps.x, stamps.y] = [0, stamps.bottom];
  if (known.size >= MOST || stamps.y + h > surface.height) {
    g.clearRect(0, 0, surface.width, surface.height);
    known.clear();
    stamps.x = stamps.y = stamps.bottom = 0;
  }
  const place = { x: stamps.x, y: stamps.y, w, h };
  g.setTransform(SHARP, 0, 0, SHARP, place.x + w / 2, place.y + h / 2);
  ctx.gfx.text(g, text, 0, 0, { size, color, stroke });
  g.resetTransform();
  stamps.x += w;
  stamps.bottom = Math.max(stamps.bottom, place.y + h);
  known.set(key, place);
  return place;
}

/** Draws the text centred at (x, y), or ending there. */
export function textC(g: Ctx2D, stamps: Stamps, text: string, x: number, y: number, o: Lettering): void {
  const key = `${text}|${o.size}|${o.color}|${o.stroke}`;
  const from = stamps.known.get(key) ?? write(stamps, key, text, o);
  const w = from.w / SHARP;
  const h = from.h / SHARP;
  const left = o.align ? x - w + margin(o.size) : x - w / 2;
  g.drawImage(stamps.surface, from.x, from.y, from.w, from.h, left, y - h / 2, w, h);
}

/** Keeps a small picture of w × h screen pixels, painted in those. */
export function bakeSharp(sheets: Sheets, name: string, w: number, h: number, paint: (g: Ctx2D) => void): void {
  bake(sheets, name, SHARP * w, SHARP * h, (g) => {
    g.scale(SHARP, SHARP);
    paint(g);
  });
}

/** Draws such a picture with its top left corner at (x, y); false when it isn't there. */
export function drawSharp(g: Ctx2D, sheets: Sheets, name: string, x: number, y: number): boolean {
  const picture = sheets.kept[name];
  if (picture) g.drawImage(picture, x, y, picture.width / SHARP, picture.height / SHARP);
  return !!picture;
}
