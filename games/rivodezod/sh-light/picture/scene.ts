// What the picture keeps between frames, and the small tools that all its layers draw with.
import type { Ctx2D, Drawable, SpriteOptions } from '../../../kit/contract';
import { polygon, star } from '../../../kit/pen';
import type { Sheets } from '../../../kit/sheets';
import { animOf, type Dance } from '../../common/dance';
import type { Stamp, Texts } from '../../common/stamps';
import type { Perf } from '../debug';
import type { Show } from '../show';
import type { Textures } from './textures';

export interface Scene {
  s: Show;
  sheets: Sheets;
  texts: Texts;
  T: Textures;
  /** The light behind the artists, and the darkness that lies over it. */
  backlight: HTMLCanvasElement;
  /** The darkness of this frame, at a quarter of the screen's size. */
  LM: HTMLCanvasElement;
  /** The artists' moves; null until their sheet has come. */
  DANCE: Dance | null;
  /** How far the hero's and the partner's present poses reach above a standing head, in the dance sheet's pixels. */
  leaps: [number, number];
  /** The run of the master's backup dancer, each picture centred over her feet and ending at them. */
  backup: Stamp[];
  /** The hall between the stage and the front row. */
  rows: Stamp;
  /** What the story's theme hangs on the stage, once its sheet has come. */
  decor: Stamp | null;
  /** The meter's panel at each show level. */
  panels: Stamp[];
  /** The poster on the stage's screen. */
  poster: Stamp;
  /** The friend's photo and the hints' hand, once they have come. */
  photo: Drawable | null;
  HAND: Drawable | null;
  /** The textures and stamps have had their turns to be painted. */
  painted: boolean;
  /** Layers that the page's address has switched off. */
  DBG_OFF: string[];
  perf: Perf | null;
}

/** The hero's mark is a star, the partner's a diamond. */
export function glyph(g: Ctx2D, j: number, x: number, y: number, r: number, color: string): void {
  if (j === 0) star(g, x, y, r, 5, 0.45, color);
  else polygon(g, color, [x, y - r], [x + 0.75 * r, y], [x, y + r], [x - 0.75 * r, y]);
}

/** Stretches a texture over an ellipse's box. */
export function blot(g: Ctx2D, texture: Drawable, x: number, y: number, rx: number, ry = rx, alpha = 1): void {
  const before = alpha === 1 ? 1 : g.globalAlpha;
  if (alpha !== 1) g.globalAlpha = before * alpha;
  g.drawImage(texture, x - rx, y - ry, 2 * rx, 2 * ry);
  if (alpha !== 1) g.globalAlpha = before;
}

/** Draws the first frame of an animation; false when there is none. */
export function still(g: Ctx2D, { ctx }: Show, sheet: string, anim: string, x: number, y: number, o: SpriteOptions) {
  const frames = animOf(ctx.gfx, sheet, anim);
  return !!frames && ctx.gfx.sprite(g, sheet, frames[0]!, x, y, o);
}
