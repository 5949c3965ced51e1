// The sheets and surfaces of one round. Each sheet is turned once into a surface of the game's own, already in its
// colours and size, and the loaded pictures are let go, so that nothing is decoded or recoloured while the child plays.
// Everything kept here is counted by the engine and freed by one `release`.

import { sleep } from '../../shared/time';
import type { Ctx, Ctx2D, Drawable, Frame, Pass, Piece, Rect, Sheet } from './contract';
import { bands, copyDyed, type Dyed, masksOf, remasked } from './dye';
import { drawFrame, spot } from './frame';
import { newSurface } from './surface';

/** A sheet as the game draws it. */
interface Strip {
  c: Drawable;
  /** Frame index → its place and anchor in `c`; the frame's other points stay in the sheet's own pixels. */
  map: Record<number, Frame>;
  /** Size of the copy against the sheet. */
  sc: number;
  /** The sheet's own data: animations, rates, number boxes. */
  A: Sheet;
  /** What it was made from: the next round takes it over when it asks for the same. */
  recipe: string;
}

/** The sheets of one round. They arrive one after another while the round already runs. */
export interface Sheets {
  ctx: Ctx;
  /** Id of the game: the surfaces are counted under it. */
  id: string;
  /** Where its sheets lie, unless one says otherwise. */
  dir: string;
  ready: Record<string, Strip>;
  /** What `keep` holds, by name. */
  kept: Record<string, Drawable>;
  /** The last job that was asked for. */
  queue: Promise<unknown>;
  /** Other loading that the round waits for before it begins. */
  expected: Promise<unknown>[];
  /** The last copy that was planned. */
  planned: Promise<unknown>;
  /** The round is over: whatever arrives now is dropped. */
  gone: boolean;
}

export const newSheets = (ctx: Ctx, id: string): Sheets => ({
  ctx,
  id,
  dir: `assets/${id.startsWith('fb-') ? 'football' : 'rivodezod'}/`,
  ready: {},
  kept: {},
  queue: Promise.resolve(),
  expected: [],
  planned: Promise.resolve(),
  gone: false,
});

// ── Keeping and freeing ─────────────────────────────────────────────────────

/** Gives a surface's or a decoded picture's memory back at once. Drawing it afterwards throws. */
export function free(picture: Drawable | null | undefined): void {
  if (!picture) return;
  if ('getContext' in picture) picture.width = 0;
  else if ('close' in picture) picture.close();
}

/** Draws a picture once, tiny, so that it is ready before a frame needs it. */
export function warm(picture: Drawable): void {
  const [scratch, last] = [newSurface(4, 4), newSurface(4, 4)];
  try {
    scratch.getContext('2d')!.drawImage(picture, 0, 0, 4, 4);
    // A browser may put off painting a surface until that surface is drawn itself.
    last.getContext('2d')!.drawImage(scratch, 0, 0);
  } catch {
    // it will be prepared when it is first drawn
  }
  scratch.width = 0;
  last.width = 0;
}

/** The last round's ready sheets, by name. The engine holds them, and frees them when another game begins. */
const left = new Map<string, Strip>();
/** When the decoded graphics exceed this, the last round's sheets that aren't needed at once are freed. */
const ROOMY_MB = 40;

/** Takes a sheet of the last round back from the engine; null when there is none. */
function takeLeft({ ctx, id }: Sheets, name: string): Strip | null {
  const { images } = ctx.gfx;
  const strip = left.get(name);
  left.delete(name);
  if (!strip || images[`${id}:${name}`] !== strip.c) return null;
  delete images[`${id}:${name}`];
  return strip;
}

function freeLeft(sheets: Sheets): void {
  for (const name of [...left.keys()]) free(takeLeft(sheets, name)?.c);
}

/** Keeps a surface under a name and frees the one that was there; what comes after the round's end is freed at once. */
export function keep(sheets: Sheets, name: string, surface: Drawable | null): void {
  const { images } = sheets.ctx.gfx;
  const key = `${sheets.id}:${name}`;
  const old = sheets.kept[name];
  if (surface && !sheets.gone) free(takeLeft(sheets, name)?.c);
  if (old !== surface) free(old);
  // The key may by now belong to the game's next round.
  if (old && images[key] === old) delete images[key];
  delete sheets.kept[name];
  if (sheets.gone) free(surface);
  else if (surface) sheets.kept[name] = images[key] = surface;
}

/** A new kept surface, painted once; it replaces the one of that name, as after a resize. */
export function bake(
  sheets: Sheets,
  name: string,
  w: number,
  h: number,
  paint?: (g: Ctx2D) => void,
): HTMLCanvasElement {
  const surface = newSurface(Math.max(1, Math.ceil(w)), Math.max(1, Math.ceil(h)));
  paint?.(surface.getContext('2d')!);
  keep(sheets, name, surface);
  return surface;
}

/** For the instance's `destroy`. The sheets stay for the game's next round, all else is freed. */
export function release(sheets: Sheets): void {
  sheets.gone = true;
  freeLeft(sheets);
  for (const [name, strip] of Object.entries(sheets.ready)) {
    if (sheets.kept[name] !== strip.c) continue;
    delete sheets.kept[name];
    left.set(name, strip);
  }
  for (const name of Object.keys(sheets.kept)) keep(sheets, name, null);
  sheets.ready = {};
}

// ── Loading ─────────────────────────────────────────────────────────────────

/**
 * Runs a job when those before it have ended, so that only one sheet's sources are in memory at a time. Null when it
 * fails or the round is over. A job must not wait for another job or for `compact`: they could wait for each other.
 */
export function inTurn<T>(sheets: Sheets, job: () => Promise<T | null> | T): Promise<T | null> {
  const done = sheets.queue.then(() => (sheets.gone ? null : job())).catch(() => null);
  sheets.queue = done;
  return done;
}

/** Paints in its turn and in a task of its own, so that many paintings don't hold the page up together. */
export const paintInTurn = (sheets: Sheets, paint: () => void): Promise<unknown> =>
  inTurn(sheets, async () => {
    await sleep();
    if (!sheets.gone) paint();
    await sleep();
  });

/** Settles when no job is left and all that was expected has come, also what a finished job has asked for. */
export async function allReady(sheets: Sheets): Promise<void> {
  const { expected } = sheets;
  for (let last: unknown, n = 0; last !== sheets.queue || n !== expected.length; await sleep()) {
    n = expected.length;
    await Promise.all([(last = sheets.queue), ...expected]);
  }
}

/** A decoded picture that only the caller holds, and keeps or frees. Null when it is missing or comes too late. */
export async function takePicture(sheets: Pick<Sheets, 'ctx' | 'gone'>, path: string): Promise<Drawable | null> {
  const { gfx, load } = sheets.ctx;
  const picture = await gfx.loadImage(path).catch(() => null);
  // Somebody who asked at the same time has taken this one: another is loaded.
  if (picture && gfx.images[path] !== picture) return sheets.gone ? null : takePicture(sheets, path);
  delete gfx.images[path];
  load.forget(path);
  if (!sheets.gone) return picture;
  free(picture);
  return null;
}

export interface CompactOptions {
  /** Goes where the sheet's mask is white. */
  color?: string | null;
  /** Several colours, one after another, in place of `color`; without a mask they go where the sheet's own is white. */
  passes?: readonly (Omit<Pass, 'mask'> & { mask?: string })[];
  /** Only these frames, or the frames of these animations; the whole sheet when both are absent. */
  pick?: readonly number[];
  anims?: readonly string[];
  /** Size of the copy against the sheet, 1 when absent. */
  scale?: number;
  /** Puts the frames into a row of squares with this side, each frame's anchor in the middle of its square. */
  cell?: number;
  /** Its name among the ready sheets, where one sheet is needed in two colours. */
  key?: string;
  dir?: string;
}

/** Decoded pictures to paint with. */
interface Source extends Dyed {
  drop(): void;
}

/** A picture of more pixels takes a whole task to get its memory, or to be sent to the graphics chip. */
const LARGE = 400_000;

/**
 * A part of a large source as a source of its own, with the part's place on it. Drawing from the sheet itself would
 * first send all of it and its masks to the graphics memory, in one long task.
 */
export async function excerpt(whole: Dyed, part: Rect): Promise<[Source, Rect]> {
  const { img, passes } = whole;
  const made: Drawable[] = [];
  const drop = () => made.forEach(free);
  const cut = async (picture: Drawable) => {
    const piece = await createImageBitmap(picture, part.x, part.y, part.w, part.h);
    made.push(piece);
    return piece;
  };
  if (img.width * img.height > LARGE) {
    try {
      const own: Source = { img: await cut(img), passes: [], drop };
      for (const { color, way, mask, except } of passes)
        own.passes.push({ color, way, mask: await cut(mask), except: except && (await cut(except)) });
      return [own, { x: 0, y: 0, w: part.w, h: part.h }];
    } catch {
      // older web views don't cut every kind of picture
    }
  }
  return [{ ...whole, drop }, part];
}

// ── What a copy shows, and where ────────────────────────────────────────────

interface Layout {
  map: Strip['map'];
  w: number;
  h: number;
}

/** Every phone's graphics chip takes a picture of this width. */
const ROW = 2048;

/** These frames in rows, the tallest first. */
function packed({ frames }: Sheet, pick: readonly number[], sc: number): Layout {
  const layout: Layout = { map: {}, w: 1, h: 1 };
  const placed = new Map<string, Rect>();
  let x = 1;
  let y = 1;
  for (const i of pick.filter((i) => frames[i]).sort((a, b) => frames[b]!.h - frames[a]!.h)) {
    const f = frames[i]!;
    let to = placed.get(spot(f));
    if (!to) {
      const w = Math.ceil(f.w * sc);
      const h = Math.ceil(f.h * sc);
      if (x > 1 && x + w > ROW) [x, y] = [1, layout.h + 1];
      placed.set(spot(f), (to = { x, y, w, h }));
      x += w + 2;
      layout.w = Math.max(layout.w, x);
      layout.h = Math.max(layout.h, y + h + 1);
    }
    layout.map[i] = { ...f, ...to, ax: (f.ax ?? f.w / 2) * sc, ay: (f.ay ?? f.h / 2) * sc };
  }
  return layout;
}

/** These frames in a row of squares. */
function inCells({ frames }: Sheet, pick: readonly number[], sc: number, side: number): Layout {
  const layout: Layout = { map: {}, w: side * pick.length, h: side };
  for (const [n, i] of pick.entries()) {
    const f = frames[i]!;
    const ax = (f.ax ?? f.w / 2) * sc;
    const ay = (f.ay ?? f.h / 2) * sc;
    layout.map[i] = { ...f, x: (n + 0.5) * side - ax, y: side / 2 - ay, w: f.w * sc, h: f.h * sc, ax, ay };
  }
  return layout;
}

function pieces({ frames }: Sheet, { map }: Layout): Piece[] {
  const bySpot = new Map<string, Piece>();
  for (const i in map) bySpot.set(spot(map[i]!), [frames[i]!, map[i]!]);
  return [...bySpot.values()];
}

/** What a copy is made of. */
interface Plan {
  data: Sheet;
  /** Path of the sheet's picture. */
  image: string;
  passes: Pass[];
  /** The sheet's own when absent. */
  layout?: Layout;
}

const dirOf = (sheets: Sheets, o: CompactOptions): string => o.dir ?? sheets.dir;

async function planOf(sheets: Sheets, coming: Promise<Sheet | null>, o: CompactOptions): Promise<Plan | null> {
  const data = await coming;
  if (!data || sheets.gone) return null;
  // A hero's sheets lie in that hero's folder.
  const base = data.base || dirOf(sheets, o);
  const passes = (o.passes ?? (o.color ? [{ color: o.color }] : [])).flatMap((pass) => {
    const mask = pass.mask ?? (data.mask && base + data.mask);
    return mask ? [{ ...pass, mask }] : [];
  });
  const plan: Plan = { data, image: base + data.image, passes };
  // A layer's animation is a list of lists.
  const pick = o.pick ?? o.anims?.flatMap((anim) => (data.anims?.[anim] ?? []).flat());
  const { scale = 1, cell } = o;
  const frames = pick ?? data.frames.map((_, i) => i);
  if (cell) plan.layout = inCells(data, frames, scale, cell);
  else if (pick || scale !== 1) plan.layout = packed(data, frames, scale);
  return plan;
}

// ── Painting in the page, where no worker does it ───────────────────────────

/** Null when anything is missing: a sheet without its mask would show somebody else's colours. */
async function source(sheets: Sheets, { image, passes }: Plan): Promise<Source | null> {
  const paths = [...new Set([image, ...masksOf(passes)])];
  const pictures = await Promise.all(paths.map((path) => takePicture(sheets, path)));
  const drop = () => pictures.forEach(free);
  if (pictures.includes(null)) {
    drop();
    return null;
  }
  return { img: pictures[0]!, passes: remasked(passes, (path) => pictures[paths.indexOf(path)]!), drop };
}

/** After so many ms of work the page gets a turn to draw: the intro must not stutter. */
const SLICE = 8;

/** Copies the pieces to their places on a new surface. Null when a picture is missing or the round has ended. */
async function paintHere(sheets: Sheets, plan: Plan): Promise<Drawable | null> {
  const from = await source(sheets, plan);
  if (!from) return null;
  const w = plan.layout?.w ?? from.img.width;
  const h = plan.layout?.h ?? from.img.height;
  const surface = newSurface(w, h);
  const g = surface.getContext('2d')!;
  if (w * h > LARGE) {
    await sleep();
    g.clearRect(0, 0, w, h);
    await sleep();
  }
  let began = performance.now();
  for (const [part, to] of plan.layout ? pieces(plan.data, plan.layout) : bands(w, h)) {
    const [piece, place] = await excerpt(from, part);
    copyDyed(g, piece, place, to);
    piece.drop();
    if (performance.now() - began < SLICE) continue;
    await sleep();
    began = performance.now();
    if (sheets.gone) break;
  }
  from.drop();
  return surface;
}

// ── Compact copies ──────────────────────────────────────────────────────────

async function picture(sheets: Sheets, plan: Plan): Promise<Drawable | null> {
  const { data, image, passes, layout } = plan;
  // Where nothing changes, the decoded picture itself is drawn.
  if (!layout && !passes.length) return takePicture(sheets, image);
  const made = await sheets.ctx.gfx.paintApart({
    image,
    frames: data.frames,
    passes,
    layout: layout && { w: layout.w, h: layout.h, parts: pieces(data, layout) },
    wanted: () => !sheets.gone,
  });
  return made?.[0] ?? inTurn(sheets, () => paintHere(sheets, plan));
}

/**
 * Prepares a sheet; null when it can't be had, and the game draws its own figure instead. Ask for all that is needed at
 * once, in the order in which the child sees it: several are painted at a time.
 */
export async function compact(sheets: Sheets, name: string, o: CompactOptions = {}): Promise<Strip | null> {
  const { scale: sc = 1, key = name } = o;
  const recipe = JSON.stringify([name, o]);
  const old = takeLeft(sheets, key);
  if (old?.recipe === recipe) {
    keep(sheets, key, old.c);
    return (sheets.ready[key] = old);
  }
  free(old?.c);
  // One after another, or a sheet whose data is there already would overtake those that are needed first.
  const coming = sheets.ctx.gfx.atlasData(`${dirOf(sheets, o)}${name}.atlas.js`);
  const planning = sheets.planned.then(() => planOf(sheets, coming, o));
  sheets.planned = planning;
  const plan = await planning;
  if (!plan) return null;
  if (left.size && sheets.ctx.gfx.memoryMB() > ROOMY_MB) freeLeft(sheets);
  const c = await picture(sheets, plan);
  if (!c) return null;
  keep(sheets, key, c);
  if (sheets.gone) return null;
  warm(c);
  const { data, layout } = plan;
  return (sheets.ready[key] = { c, map: layout?.map ?? { ...data.frames }, sc, A: data, recipe });
}

// ── Drawing ─────────────────────────────────────────────────────────────────

export interface FrameOptions {
  mirror?: boolean;
  /** Multiplies the surface's own. */
  alpha?: number;
  /** Extra scales about the anchor, and a turn in radians. */
  sx?: number;
  sy?: number;
  rot?: number;
  /** Another anchor, in the sheet's own pixels. */
  ax?: number;
  ay?: number;
}
const NONE: FrameOptions = {};

/**
 * Draws a frame with its anchor at (x, y); `scale` is screen pixels per pixel of the sheet, whatever the copy's size.
 * False when the sheet or the frame isn't there.
 */
export function drawCS(
  g: Ctx2D,
  sheets: Sheets,
  key: string,
  i: number,
  x: number,
  y: number,
  scale: number,
  o: FrameOptions = NONE,
): boolean {
  const sheet = sheets.ready[key];
  const f = sheet?.map[i];
  if (!sheet || !f) return false;
  const before = g.globalAlpha;
  const k = scale / sheet.sc;
  const ax = o.ax === undefined ? (f.ax ?? f.w / 2) : o.ax * sheet.sc;
  const ay = o.ay === undefined ? (f.ay ?? f.h / 2) : o.ay * sheet.sc;
  if (o.alpha !== undefined) g.globalAlpha = before * o.alpha;
  drawFrame(g, sheet.c, f, x, y, ax, ay, (o.mirror ? -k : k) * (o.sx ?? 1), k * (o.sy ?? 1), o.rot ?? 0);
  g.globalAlpha = before;
  return true;
}

const NO_FRAMES: readonly number[] = [];

/** Frames of an animation, an empty list when the sheet isn't there. */
export function framesOf({ ready }: Sheets, key: string, anim: string): readonly number[] {
  const sheet = ready[key]?.A;
  const frames = sheet?.anims?.[anim] as number[] | undefined;
  if (sheet && !frames) console.error(`${key} has no animation ${anim}`);
  return frames ?? NO_FRAMES;
}
