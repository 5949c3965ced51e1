// The sheets and surfaces of one round. Each sheet is turned once into a surface of the game's own, already in its
// colours and size, and the loaded pictures are let go, so that nothing is decoded or recoloured while the child plays.
// Everything kept here is counted by the engine and freed by one `release`.

import { sleep } from '../../shared/time';
import type { Ctx, Ctx2D, Drawable, Frame, Rect, Sheet } from './contract';
import { drawFrame, spot } from './frame';
import { recolored } from './recolor';
import { newSurface } from './surface';

/** A sheet as the game draws it. */
export interface Strip {
  c: Drawable;
  /** Frame index → its place and anchor in `c`; the frame's other points stay in the sheet's own pixels. */
  map: Record<number, Frame>;
  /** Size of the copy against the sheet. */
  sc: number;
  /** The sheet's own data: animations, rates, number boxes. */
  A: Sheet;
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
  gone: false,
});

// ── Keeping and freeing ─────────────────────────────────────────────────────

/** Gives a surface's or a decoded picture's memory back at once. Drawing it afterwards throws. */
export function free(picture: Drawable | null | undefined): void {
  if (!picture) return;
  if ('getContext' in picture) picture.width = 0;
  else if ('close' in picture) picture.close();
}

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

/** Keeps a surface under a name and frees the one that was there; what comes after the round's end is freed at once. */
export function keep(sheets: Sheets, name: string, surface: Drawable | null): void {
  const { images } = sheets.ctx.gfx;
  const key = `${sheets.id}:${name}`;
  const old = sheets.kept[name];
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

/** For the instance's `destroy`. */
export function release(sheets: Sheets): void {
  sheets.gone = true;
  for (const name of Object.keys(sheets.kept)) keep(sheets, name, null);
  sheets.ready = {};
}

// ── Loading ─────────────────────────────────────────────────────────────────

/**
 * Runs a job when those before it have ended, so that only one sheet's sources are in memory at a time. Null when it
 * fails or the round is over. A job must not wait for another job, `compact` included: that one's turn would never come.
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

/** Settles when no job is left, also none that a finished job has asked for. */
export async function allReady(sheets: Sheets): Promise<void> {
  for (let last: unknown; last !== sheets.queue; await sleep()) await (last = sheets.queue);
}

/** A decoded picture that nobody else holds: the caller keeps or frees it. Null when it is missing or comes too late. */
export async function takePicture(sheets: Pick<Sheets, 'ctx' | 'gone'>, path: string): Promise<Drawable | null> {
  const { gfx, load } = sheets.ctx;
  const picture = await gfx.loadImage(path).catch(() => null);
  // Whoever asked at the same time and came first owns it.
  if (picture && gfx.images[path] !== picture) return sheets.gone ? null : takePicture(sheets, path);
  delete gfx.images[path];
  load.forget(path);
  if (!sheets.gone) return picture;
  free(picture);
  return null;
}

/** One colour laid on a sheet. */
export interface Pass {
  color: string;
  /** Path of the picture that is white where the colour goes; the sheet's own mask when absent. */
  mask?: string;
  /** Path of a picture whose white is taken out of the mask: the stripes of a kit. */
  except?: string;
}

export interface CompactOptions {
  /** Goes where the sheet's mask is white. */
  color?: string | null;
  /** Several colours, one after another, in place of `color`. */
  passes?: readonly Pass[];
  /** Only these frames, or the frames of these animations; the whole sheet when both are absent. */
  pick?: readonly number[];
  anims?: readonly string[];
  /** Size of the copy against the sheet, 1 when absent. */
  scale?: number;
  /** Its name among the ready sheets, where one sheet is needed in two colours. */
  key?: string;
  dir?: string;
}

/** A sheet's data with its picture and masks. */
export interface Source {
  data: Sheet;
  img: Drawable;
  passes: { color: string; mask: Drawable; except?: Drawable }[];
  /** Frees all its pictures. */
  drop(): void;
}

/** Null when anything is missing: a sheet without its mask would show somebody else's colours. */
export async function source(sheets: Sheets, name: string, o: CompactOptions = {}): Promise<Source | null> {
  const dir = o.dir ?? sheets.dir;
  const data = await sheets.ctx.gfx.atlasData(`${dir}${name}.atlas.js`);
  if (!data || sheets.gone) return null;
  // A hero's sheets lie in that hero's folder.
  const base = data.base || dir;
  const passes = (o.passes ?? (o.color ? [{ color: o.color }] : [])).flatMap((pass: Pass) => {
    const mask = pass.mask ?? (data.mask && base + data.mask);
    return mask ? [{ ...pass, mask }] : [];
  });
  const masks = passes.flatMap(({ mask, except }) => (except ? [mask, except] : [mask]));
  const paths = [...new Set([base + data.image, ...masks])];
  const pictures = await Promise.all(paths.map((path) => takePicture(sheets, path)));
  const drop = () => pictures.forEach(free);
  if (pictures.includes(null)) {
    drop();
    return null;
  }
  const at = (path: string) => pictures[paths.indexOf(path)]!;
  return {
    data,
    img: pictures[0]!,
    passes: passes.map(({ color, mask, except }) => ({
      color,
      mask: at(mask),
      except: except ? at(except) : undefined,
    })),
    drop,
  };
}

/** Draws a part of the source into a rectangle, in its colours. */
export function copyDyed(g: Ctx2D, { img, passes }: Source, from: Rect, to: Rect): void {
  const w = Math.ceil(to.w);
  const h = Math.ceil(to.h);
  const cut = (picture: Drawable, minus?: Drawable): HTMLCanvasElement => {
    const part = newSurface(w, h);
    const p = part.getContext('2d')!;
    p.drawImage(picture, from.x, from.y, from.w, from.h, 0, 0, w, h);
    p.globalCompositeOperation = 'difference';
    if (minus) p.drawImage(minus, from.x, from.y, from.w, from.h, 0, 0, w, h);
    return part;
  };
  if (!passes.length) {
    g.drawImage(img, from.x, from.y, from.w, from.h, to.x, to.y, to.w, to.h);
    return;
  }
  // At its own size a part is dyed straight from the sheet: making surfaces costs as much as painting them.
  const first = passes[0]!;
  const straight = from.w === w && from.h === h && !first.except;
  let dyed = straight ? recolored(img, first.mask, first.color, from) : cut(img);
  for (const { color, mask, except } of passes.slice(straight ? 1 : 0)) {
    const before = [dyed, cut(mask, except)] as const;
    dyed = recolored(...before, color);
    before.forEach(free);
  }
  g.drawImage(dyed, to.x, to.y, to.w, to.h);
  free(dyed);
}

/** A picture of more pixels takes a whole task to get its memory, or to be sent to the graphics chip. */
const LARGE = 400_000;

/**
 * A part of a large source as a source of its own, with the part's place on it. Drawing from the sheet itself would
 * first send all of it and its masks to the graphics memory, in one long task.
 */
export async function excerpt(whole: Source, part: Rect): Promise<[Source, Rect]> {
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
      const own: Source = { ...whole, img: await cut(img), passes: [], drop };
      for (const { color, mask, except } of passes)
        own.passes.push({ color, mask: await cut(mask), except: except && (await cut(except)) });
      return [own, { x: 0, y: 0, w: part.w, h: part.h }];
    } catch {
      // older web views don't cut every kind of picture
    }
  }
  return [{ ...whole, drop }, part];
}

// ── Compact copies ──────────────────────────────────────────────────────────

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

/** Longest piece of work between two breaths of the page, in ms: the intro must not stutter. */
const SLICE = 8;

/** A part of the source, and its place in the copy. */
type Piece = [from: Rect, to: Rect];

/** Pixels that are dyed at once where a sheet keeps its layout: every piece costs two surfaces, however small it is. */
const BAND = 50_000;

function bands({ w, h }: Layout): Piece[] {
  const tall = Math.ceil(BAND / w);
  return Array.from({ length: Math.ceil(h / tall) }, (_, i) => {
    const band = { x: 0, y: i * tall, w, h: Math.min(tall, h - i * tall) };
    return [band, band];
  });
}

function pieces({ frames }: Sheet, { map }: Layout): Piece[] {
  const bySpot = new Map<string, Piece>();
  for (const i in map) bySpot.set(spot(map[i]!), [frames[i]!, map[i]!]);
  return [...bySpot.values()];
}

/** Copies the pieces to their places on a new surface; null when the round ends meanwhile. */
async function paint(
  sheets: Sheets,
  from: Source,
  { w, h }: Layout,
  parts: Piece[],
): Promise<HTMLCanvasElement | null> {
  const surface = newSurface(w, h);
  const g = surface.getContext('2d')!;
  if (w * h > LARGE) {
    await sleep();
    g.clearRect(0, 0, w, h);
    await sleep();
  }
  let began = performance.now();
  for (const [part, to] of parts) {
    const [piece, place] = await excerpt(from, part);
    copyDyed(g, piece, place, to);
    piece.drop();
    if (performance.now() - began < SLICE) continue;
    await sleep();
    began = performance.now();
    if (!sheets.gone) continue;
    free(surface);
    return null;
  }
  return surface;
}

async function compactNow(sheets: Sheets, name: string, o: CompactOptions): Promise<Strip | null> {
  const from = await source(sheets, name, o);
  if (!from) return null;
  const { data, img } = from;
  const { scale: sc = 1, key = name } = o;
  // A layer's animation is a list of lists.
  const pick = o.pick ?? o.anims?.flatMap((anim) => (data.anims?.[anim] ?? []).flat());
  const asItIs = !pick && sc === 1;
  const layout = asItIs
    ? { map: { ...data.frames }, w: img.width, h: img.height }
    : packed(data, pick ?? data.frames.map((_, i) => i), sc);
  const parts = asItIs ? bands(layout) : pieces(data, layout);
  // Where nothing changes, the decoded picture itself is drawn.
  const c = asItIs && !from.passes.length ? img : await paint(sheets, from, layout, parts).finally(from.drop);
  keep(sheets, key, c);
  if (!c || sheets.gone) return null;
  warm(c);
  return (sheets.ready[key] = { c, map: layout.map, sc, A: data });
}

/** Prepares a sheet in its turn; null when it can't be had, and the game draws its own figure instead. */
export const compact = (sheets: Sheets, name: string, o: CompactOptions = {}): Promise<Strip | null> =>
  inTurn(sheets, () => compactNow(sheets, name, o));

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

/** Frames of an animation, an empty list when the sheet isn't there. */
export const framesOf = (sheets: Sheets, key: string, anim: string): readonly number[] =>
  (sheets.ready[key]?.A.anims?.[anim] as number[] | undefined) ?? [];
