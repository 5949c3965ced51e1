// The sprite sheets of a round: each is turned once into a surface of the game's own, already in its colour, and the
// loaded pictures are let go, so that nothing is decoded or recoloured while the child plays.

import { sleep } from '../../../shared/time';
import type { Ctx, Ctx2D, Drawable, Frame, Sheet } from '../../kit/contract';
import { disc } from '../../kit/pen';
import { recolored } from '../../kit/recolor';
import { newSurface } from '../../kit/surface';

export const FOLDER = 'assets/football/';

/** A sheet as the game draws it. */
export interface Strip {
  c: Drawable;
  /** Frame index → its place in `c`, with the anchor. */
  map: Record<number, Frame>;
  /** The sheet's own data: animations, rates, number boxes. */
  A: Sheet;
}

/** The sheets of one round. They arrive one after another while the round already runs. */
export interface Sheets {
  ctx: Ctx;
  /** Id of the game: the surfaces are counted under it. */
  id: string;
  ready: Record<string, Strip>;
  /** Spinning ball: eight cells of 160 × 160 side by side, null until it is there. */
  ball: HTMLCanvasElement | null;
  /** The round is over: whatever arrives now is dropped. */
  gone: boolean;
}

export const newSheets = (ctx: Ctx, id: string): Sheets => ({ ctx, id, ready: {}, ball: null, gone: false });

/** Draws a surface once, tiny, so that it reaches the graphics memory before a frame needs it. */
export function warm(surface: Drawable): void {
  const scratch = newSurface(4, 4);
  try {
    scratch.getContext('2d')!.drawImage(surface, 0, 0, 4, 4);
  } catch {
    // it will be prepared when it is first drawn
  }
  scratch.width = 0;
}

/** Keeps a surface in the engine's table, which counts it; the one that was there is freed. */
export function keep(sheets: Sheets, name: string, surface: HTMLCanvasElement | null): void {
  const { images } = sheets.ctx.gfx;
  const key = `${sheets.id}:${name}`;
  const old = images[key];
  if (old instanceof HTMLCanvasElement && old !== surface) old.width = 0;
  if (surface) images[key] = surface;
  else delete images[key];
}

export function releaseSheets(sheets: Sheets): void {
  sheets.gone = true;
  for (const key of Object.keys(sheets.ctx.gfx.images)) {
    if (key.startsWith(`${sheets.id}:`)) keep(sheets, key.slice(sheets.id.length + 1), null);
  }
  sheets.ready = {};
  sheets.ball = null;
}

/** Lets a loaded picture go: its copy in the game's colour is all that is drawn. */
export function dropImg(ctx: Ctx, path: string): void {
  const picture = ctx.gfx.images[path];
  delete ctx.gfx.images[path];
  ctx.load.forget(path);
  if (picture instanceof HTMLCanvasElement) picture.width = 0;
  else if (picture && 'close' in picture) picture.close();
}

interface Source {
  data: Sheet;
  img: Drawable;
  mask: Drawable | null;
  /** Frees both pictures. */
  drop(): void;
}

/** A sheet's data with its pictures; the mask only when there is a colour to lay through it. */
async function source(sheets: Sheets, name: string, color: string | null, dir: string): Promise<Source | null> {
  const { gfx } = sheets.ctx;
  const data = await gfx.atlasData(`${dir}${name}.atlas.js`);
  if (!data || sheets.gone) return null;
  const paths = [data.image, ...(data.mask && color ? [data.mask] : [])].map((file) => dir + file);
  const drop = () => {
    for (const path of paths) dropImg(sheets.ctx, path);
  };
  try {
    const [img, mask] = await Promise.all(paths.map(gfx.loadImage));
    if (!sheets.gone) return { data, img: img!, mask: mask ?? null, drop };
  } catch {
    // a sheet without its mask would show somebody else's colours
  }
  drop();
  return null;
}

/** Longest piece of work between two breaths of the page, in ms: the intro must not stutter. */
const SLICE = 8;

/** Copies frames to their places on a new surface, each in the colour; null when the round ends meanwhile. */
async function paint(
  sheets: Sheets,
  { data, img, mask }: Source,
  color: string | null,
  map: Strip['map'],
  w: number,
  h: number,
): Promise<HTMLCanvasElement | null> {
  const surface = newSurface(w, h);
  const g = surface.getContext('2d')!;
  let began = performance.now();
  for (const i in map) {
    const from = data.frames[i]!;
    const to = map[i]!;
    // Two frames may share one place.
    g.clearRect(to.x, to.y, to.w, to.h);
    if (mask && color) {
      const dyed = recolored(img, mask, color, from);
      g.drawImage(dyed, to.x, to.y);
      dyed.width = 0;
    } else g.drawImage(img, from.x, from.y, from.w, from.h, to.x, to.y, to.w, to.h);
    if (performance.now() - began < SLICE) continue;
    await sleep();
    began = performance.now();
    if (!sheets.gone) continue;
    surface.width = 0;
    return null;
  }
  return surface;
}

/** Only these frames, side by side. */
function packed({ frames }: Sheet, pick: readonly number[]): { map: Strip['map']; w: number; h: number } {
  const map: Strip['map'] = {};
  let w = 1;
  let h = 0;
  for (const i of pick) {
    const f = frames[i];
    if (!f || map[i]) continue;
    map[i] = { ...f, x: w, y: 1 };
    w += f.w + 2;
    h = Math.max(h, f.h);
  }
  return { map, w, h: h + 2 };
}

export interface CompactOptions {
  /** Goes where the sheet's mask is white. */
  color?: string | null;
  /** Only these frames, packed; the whole sheet as it is when absent. */
  pick?: readonly number[];
  dir?: string;
}

/** Prepares a sheet; null when it can't be had, and the game draws its own figure instead. */
export async function compact(sheets: Sheets, name: string, o: CompactOptions = {}): Promise<Strip | null> {
  const color = o.color ?? null;
  const from = await source(sheets, name, color, o.dir ?? FOLDER);
  if (!from) return null;
  const { data, img } = from;
  if (!o.pick && !from.mask) {
    // Nothing to change: the decoded picture itself is drawn, and the engine frees it.
    return (sheets.ready[name] = { c: img, map: { ...data.frames }, A: data });
  }
  const { map, w, h } = o.pick ? packed(data, o.pick) : { map: { ...data.frames }, w: img.width, h: img.height };
  const c = await paint(sheets, from, color, map, w, h).catch(() => null);
  from.drop();
  if (!c) return null;
  keep(sheets, name, c);
  warm(c);
  return (sheets.ready[name] = { c, map, A: data });
}

const CELL = 160;
/** The ball's frames are drawn for a cell of 248 pixels. */
const BALL_SCALE = CELL / 248;

/** Prepares the spinning ball from a sheet; the earlier ball stays when this one can't be had. */
export async function ballStrip(
  sheets: Sheets,
  name: string,
  anim: 'spin' | 'gold',
  color: string | null,
): Promise<void> {
  const from = await source(sheets, name, color, FOLDER);
  if (!from) return;
  const { frames, anims } = from.data;
  const list = (anims?.[anim] ?? anims?.spin ?? []) as number[];
  const surface = newSurface(CELL * 8, CELL);
  const g = surface.getContext('2d')!;
  list.slice(0, 8).forEach((index, i) => {
    const f = frames[index];
    if (!f) return;
    const x = CELL * i + CELL / 2 - (f.ax ?? f.w / 2) * BALL_SCALE;
    const y = CELL / 2 - (f.ay ?? f.h / 2) * BALL_SCALE;
    const dyed = from.mask && color ? recolored(from.img, from.mask, color, f) : null;
    const [picture, sx, sy] = dyed ? [dyed, 0, 0] : [from.img, f.x, f.y];
    g.drawImage(picture, sx, sy, f.w, f.h, x, y, f.w * BALL_SCALE, f.h * BALL_SCALE);
    if (dyed) dyed.width = 0;
  });
  from.drop();
  warm(surface);
  keep(sheets, 'ball', surface);
  sheets.ball = surface;
}

/** The ball's pattern repeats after a fifth of a turn. */
const FIFTH = (2 * Math.PI) / 5;

/** Draws the ball of radius r turned by `turn` radians; a plain disc of the colour while it has no picture. */
export function drawBallAt(
  g: Ctx2D,
  sheets: Sheets,
  X: number,
  Y: number,
  r: number,
  turn: number,
  color: string,
): void {
  if (!sheets.ball) {
    disc(g, X, Y, r, color);
    return;
  }
  const part = turn / FIFTH - Math.floor(turn / FIFTH);
  const side = 2.167 * r;
  const cell = Math.min(7, Math.floor(part * 8));
  g.drawImage(sheets.ball, cell * CELL, 0, CELL, CELL, X - side / 2, Y - side / 2, side, side);
}

export interface FrameOptions {
  mirror?: boolean;
  alpha?: number;
  /** Extra vertical scale about the anchor. */
  sy?: number;
}
const NONE: FrameOptions = {};

/** Draws a frame with its anchor at (x, y); false when the sheet or the frame isn't there. */
export function drawCS(
  g: Ctx2D,
  sheets: Sheets,
  name: string,
  i: number,
  x: number,
  y: number,
  sc: number,
  o: FrameOptions = NONE,
): boolean {
  const sheet = sheets.ready[name];
  const f = sheet?.map[i];
  if (!f) return false;
  const before = g.globalAlpha;
  const ky = sc * (o.sy ?? 1);
  const ax = (f.ax ?? f.w / 2) * sc;
  const top = y - (f.ay ?? f.h / 2) * ky;
  if (o.alpha !== undefined) g.globalAlpha = before * o.alpha;
  if (o.mirror) {
    g.save();
    g.translate(x, 0);
    g.scale(-1, 1);
    g.drawImage(sheet!.c, f.x, f.y, f.w, f.h, -ax, top, f.w * sc, f.h * ky);
    g.restore();
  } else g.drawImage(sheet!.c, f.x, f.y, f.w, f.h, x - ax, top, f.w * sc, f.h * ky);
  g.globalAlpha = before;
  return true;
}

/** Frames of an animation, an empty list when the sheet isn't there. */
export const framesOf = (sheets: Sheets, name: string, anim: string): readonly number[] =>
  (sheets.ready[name]?.A.anims?.[anim] as number[] | undefined) ?? [];
