// What the picture keeps between frames, and the small tools that all its layers draw with.
import type { Ctx2D, Drawable } from '../../../kit/contract';
import { fxOn } from '../../../kit/quality';
import type { Sheets } from '../../../kit/sheets';
import type { Dance } from '../../common/dance';
import { paintSoon, repaint, type Stamp, type Texts } from '../../common/stamps';
import type { Show } from '../show';

/** A stamp that is painted anew when what it shows has changed. */
export interface Sign extends Stamp {
  shows: string;
}

/** Paints a changed sign. The first painting also loads font and pictures, too much for a frame: it waits its turn. */
export function showOn({ sheets }: Scene, sign: Sign, what: string, paint: (g: Ctx2D) => void): void {
  if (sign.shows === what) return;
  if (sign.shows) repaint(sign, paint);
  else paintSoon(sheets, () => sign.shows === what && repaint(sign, paint));
  sign.shows = what;
}

/** Surfaces that depend on the screen's size. */
export interface Caches {
  highway: Stamp;
  /** Each lane's glow with its left edge; none after the last note. */
  lanes: (Stamp & { x0: number })[];
  /** The back row of the hall. */
  rowB: Stamp;
  /** Colour → a column of the stage screen's bars. */
  columns: Record<string, Stamp>;
  caption: Sign;
}

export interface Scene {
  s: Show;
  sheets: Sheets;
  texts: Texts;
  C: Caches;
  /** The light behind the figures. */
  backlight: HTMLCanvasElement;
  /** Colour → a lamp's beam. */
  beams: Record<string, Stamp>;
  /** The performer's moves; null without the sheet. */
  DANCE: Dance | null;
  /** The star friend's poster. */
  poster: Stamp | null;
  /** The hand of the swipe hints, once it has come. */
  hand: Drawable | null;
  /** The last note is sung and the bow has been sent for. */
  closed: boolean;
}

/** A glow that weak phones go without. */
export function glow(g: Ctx2D, s: Show, x: number, y: number, r: number, color: string, alpha: number): void {
  if (fxOn(s)) s.ctx.gfx.glow(g, x, y, r, color, alpha);
}

/** A gradient from one height down to another. */
export function downward(g: Ctx2D, from: number, to: number, ...stops: [at: number, color: string][]): CanvasGradient {
  const gradient = g.createLinearGradient(0, from, 0, to);
  for (const [at, color] of stops) gradient.addColorStop(at, color);
  return gradient;
}
