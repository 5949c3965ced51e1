// An artist's present pose on a small surface of its own. A browser that is handed more than about 32 MB of pictures
// in one frame stops the script to paint them, and two dance sheets, or one with what is worn, are about that much.
import type { Ctx, Ctx2D, Rect } from '../../kit/contract';
import { drawFrame } from '../../kit/frame';
import type { Sheets } from '../../kit/sheets';
import { stampSoon } from './stamps';

/** A frame of a sheet, and how many times larger than the dance's it is drawn. */
export type Pose = [sheet: string, frame: number, times: number];

export interface Figure {
  c: HTMLCanvasElement;
  /** The pose on it, and the part of the surface that it takes. */
  shows: string;
  part: Rect;
  /** How far it reaches above a standing artist's head, in the dance sheet's pixels. */
  leap: number;
}

/** In the dance sheet's pixels: room for the widest bow and the highest jump, with the feet at (FEET_X, FEET_Y). */
const [WIDTH, HEIGHT, FEET_X, FEET_Y] = [520, 560, 260, 540];
/** How far a cape or a microphone may reach beyond the hero's own frame. */
const WORN_REACH = 80;
const STANDING = 400;

/** Its memory is taken ahead of the first frame. */
export const newFigure = (sheets: Sheets, name: string): Figure => ({
  c: stampSoon(sheets, name, WIDTH, HEIGHT, 1, () => {}).c,
  shows: '',
  part: { x: 0, y: 0, w: WIDTH, h: HEIGHT },
  leap: 0,
});

/** Puts a pose on the figure unless it is there already; the hero's is `dressed` in what the child wears. */
export function strike(
  { gfx, look }: Ctx,
  figure: Figure,
  [sheet, frame, times]: Pose,
  dressed: boolean,
  mic = true,
): void {
  const shows = `${sheet} ${frame}`;
  if (figure.shows === shows) return;
  figure.shows = shows;
  const { w = 0, ax = w / 2, ay = 0 } = gfx.atlas(sheet)?.frames[frame] ?? {};
  const reach = Math.min(FEET_X, Math.ceil(times * Math.max(ax, w - ax)) + (dressed ? WORN_REACH : 1));
  figure.part.x = FEET_X - reach;
  figure.part.w = 2 * reach;
  figure.leap = Math.max(0, times * ay - STANDING);

  // On whole pixels a frame is copied, not resampled.
  const [x, y] = [FEET_X + ax - Math.round(ax), FEET_Y + ay - Math.round(ay)];
  const g = figure.c.getContext('2d')!;
  g.clearRect(figure.part.x, 0, figure.part.w, HEIGHT);
  if (dressed) look.sprite(g, sheet, frame, x, y, { scale: times, mic });
  else gfx.sprite(g, sheet, frame, x, y, { scale: times });
}

/** Draws it with its feet at (x, y). */
export function drawFigure(g: Ctx2D, { c, part }: Figure, x: number, y: number, scale: number, mirror: boolean): void {
  drawFrame(g, c, part, x, y, part.w / 2, FEET_Y, mirror ? -scale : scale, scale, 0);
}
