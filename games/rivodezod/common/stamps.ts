// Small pictures and texts that are painted once and then only copied.
import { sleep } from '../../../shared/time';
import { clamp } from '../../../shared/values';
import type { Ctx2D } from '../../kit/contract';
import { bake, inTurn, keep, type Sheets, warm } from '../../kit/sheets';

/** A surface with its size in stage pixels. */
export interface Stamp {
  c: HTMLCanvasElement;
  w: number;
  h: number;
}

/** Paints a stamp in stage pixels, with `ratio` real pixels to each; it replaces the round's stamp of that name. */
export function stamp(sheets: Sheets, name: string, w: number, h: number, ratio: number, paint?: (g: Ctx2D) => void) {
  const made: Stamp = { c: bake(sheets, name, w * ratio, h * ratio), w, h };
  if (paint) repaint(made, paint);
  return made;
}

/** After so many ms of painting the page gets a turn to draw. */
const SLICE = 5;
/** When the present stretch of painting began. */
let sliceBegan = Number.NEGATIVE_INFINITY;

/** Runs a piece of painting after those asked for before, a few to a task: all at once they would hold up the intro. */
export function paintSoon(sheets: Sheets, paint: () => void): void {
  void inTurn(sheets, async () => {
    if (performance.now() - sliceBegan > SLICE) {
      await sleep();
      sliceBegan = performance.now();
    }
    if (!sheets.gone) paint();
  });
}

/** A stamp that can be drawn at once, and stays empty until its turn to be painted has come. */
export function stampSoon(
  sheets: Sheets,
  name: string,
  w: number,
  h: number,
  ratio: number,
  paint: (g: Ctx2D) => void,
) {
  const made = stamp(sheets, name, w, h, ratio);
  paintSoon(sheets, () => {
    if (sheets.kept[name] !== made.c) return;
    repaint(made, paint);
    // A browser may put off painting a surface until it is drawn: the first frame would have to do it all.
    warm(made.c);
  });
  return made;
}

export function repaint({ c, w, h }: Stamp, paint: (g: Ctx2D) => void): void {
  const g = c.getContext('2d')!;
  g.save();
  g.clearRect(0, 0, c.width, c.height);
  g.scale(c.width / w, c.height / h);
  paint(g);
  g.restore();
}

/** Copies a stamp with its middle at (x, y). */
export function drawStamp(g: Ctx2D, { c, w, h }: Stamp, x: number, y: number, scale = 1, alpha = 1): void {
  const before = g.globalAlpha;
  g.globalAlpha = before * clamp(alpha, 0, 1);
  g.drawImage(c, x - (w * scale) / 2, y - (h * scale) / 2, w * scale, h * scale);
  g.globalAlpha = before;
}

/** Draws as light that is added to the picture. Puts back only blending and alpha: saving the whole context is slow. */
export function asLight(g: Ctx2D, draw: () => void): void {
  const { globalAlpha, globalCompositeOperation } = g;
  g.globalCompositeOperation = 'lighter';
  draw();
  g.globalCompositeOperation = globalCompositeOperation;
  g.globalAlpha = globalAlpha;
}

/** A colour "#rrggbb" with this alpha. */
export const hexA = (color: string, alpha: number): string =>
  `rgba(${[1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16) || 0)},${alpha})`;

// ── Texts ───────────────────────────────────────────────────────────────────

export interface TextStyle {
  size: number;
  color: string;
  stroke?: string;
}

export interface Texts {
  sheets: Sheets;
  made: Map<string, Stamp>;
}

export const newTexts = (sheets: Sheets): Texts => ({ sheets, made: new Map() });

/** A cache that has grown beyond this begins anew. */
const MOST = 120;
const marginOf = (size: number) => Math.ceil(size * 0.2) + 4;

/** A text as a stamp. Ask beforehand for the texts that play needs, so that no frame has to make one. */
export function txt({ sheets, made }: Texts, text: string, style: TextStyle): Stamp {
  const key = `text ${text} ${style.size} ${style.color} ${style.stroke}`;
  const ready = made.get(key);
  if (ready) return ready;
  if (made.size > MOST) {
    for (const old of made.keys()) keep(sheets, old, null);
    made.clear();
  }
  const { gfx, dpr } = sheets.ctx;
  const margin = marginOf(style.size);
  const w = Math.ceil(gfx.textWidth(text, style.size) + 2 * margin);
  const h = Math.ceil(1.35 * style.size + 2 * margin);
  const one = stamp(sheets, key, w, h, Math.min(2, dpr), (g) => gfx.text(g, text, w / 2, h / 2, style));
  made.set(key, one);
  return one;
}

/** Sets a number from one stamp a character, centred on x: a changing number makes no new surface. */
export function drawNum(
  g: Ctx2D,
  texts: Texts,
  text: string,
  style: TextStyle,
  x: number,
  y: number,
  scale = 1,
  alpha = 1,
) {
  const signs = text.split('').map((sign) => txt(texts, sign, style));
  const margins = 2 * marginOf(style.size);
  const before = g.globalAlpha;
  g.globalAlpha = before * clamp(alpha, 0, 1);
  let left = x - (scale / 2) * signs.reduce((sum, { w }) => sum + w, -signs.length * margins);
  for (const { c, w, h } of signs) {
    g.drawImage(c, left - (margins * scale) / 2, y - (h * scale) / 2, w * scale, h * scale);
    left += (w - margins) * scale;
  }
  g.globalAlpha = before;
}
