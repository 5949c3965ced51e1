// Pictures decoded once, when they load. Drawing picture elements directly would let the web view drop
// their pixels and decode them again in the middle of a frame.

import { sleep } from '../../../shared/time';
import { spot } from '../../kit/frame';
import { newSurface } from '../../kit/surface';
import { load } from '../load';
import type { Drawable, Frame } from '../types';
import { paintApart } from './apart';

/** The picture cache: loaded pictures by path, and surfaces that games keep under keys of their own. */
export const images: Record<string, Drawable> = Object.create(null);

// ── Which game uses what ────────────────────────────────────────────────────

/** The game that pictures and surfaces belong to now; null in the hub. */
let owner: string | null = null;
/** Sheet path or picture key → the games that used it; the empty id stands for use outside any game. */
const users = new Map<string, Set<string>>();

export const currentOwner = () => owner;
export function setOwner(id: string | null): void {
  owner = id;
}

export function markUse(key: string): void {
  const ids = users.get(key);
  if (ids) ids.add(owner ?? '');
  else users.set(key, new Set([owner ?? '']));
}

export const isMarked = (key: string) => users.has(key);

/** Whether a sheet or picture stays when this game begins: the game or the hub has used it, or nobody has marked it. */
export function survives(key: string, game: string): boolean {
  const ids = users.get(key);
  return !ids || ids.has('') || ids.has(game);
}

// ── Decoding ────────────────────────────────────────────────────────────────

/** Lets code that was written for picture elements work on decoded ones. */
function likePicture<T extends Drawable>(drawable: T, w: number, h: number, src: string): T {
  try {
    Object.assign(drawable, {
      naturalWidth: w,
      naturalHeight: h,
      complete: true,
      src,
      decode: () => Promise.resolve(),
    });
  } catch {
    // it draws just as well without them
  }
  return drawable;
}

export async function decode(picture: HTMLImageElement | HTMLCanvasElement): Promise<Drawable> {
  const { naturalWidth, naturalHeight, src = '' } = picture as HTMLImageElement;
  const w = naturalWidth || picture.width;
  const h = naturalHeight || picture.height;
  // A vector picture without a size of its own is drawn as it is.
  if (!w || !h) return picture;
  try {
    return likePicture(await createImageBitmap(picture), w, h, src);
  } catch {
    // older web views don't take every kind of picture
  }
  try {
    const copy = newSurface(w, h);
    copy.getContext('2d')!.drawImage(picture, 0, 0, w, h);
    return likePicture(copy, w, h, src);
  } catch {
    return picture;
  }
}

/** False once a page opened from the disk was not allowed to read a file: it then tries no other. */
let readable = true;

/** Decodes a file apart from the page's thread; null where that can't be done. */
async function decodeFile(path: string): Promise<Drawable | null> {
  if (!readable || !/\.(webp|png|jpe?g)$/i.test(path)) return null;
  let file: ArrayBuffer;
  try {
    file = await load.buffer(path);
  } catch {
    readable = location.protocol !== 'file:';
    return null;
  }
  try {
    const picture = await createImageBitmap(new Blob([file]));
    return likePicture(picture, picture.width, picture.height, path);
  } catch {
    // a broken file, or a Safari before 15, which has no such function at all
    return null;
  }
}

/** Loads and decodes; the loader's own copy is dropped so that the picture isn't held twice. */
export async function loadDecoded(path: string): Promise<Drawable> {
  const decoded = await decodeFile(path);
  if (decoded) return decoded;
  const picture = await load.image(path);
  const drawable = await decode(picture);
  if (drawable !== picture) load.forget(path);
  return drawable;
}

/** Frames cut in one task. */
const CUT_AT_ONCE = 12;

/** A picture for each frame, without the whole one; null where no worker does it. */
export async function loadApart(path: string, frames: Frame[]): Promise<Map<Frame, Drawable> | null> {
  const cuts = new Map(frames.map((f) => [spot(f), f]));
  const pieces = await paintApart({ image: path, frames, cuts: [...cuts.values()], wanted: () => true });
  const spots = [...cuts.keys()];
  return pieces && new Map(frames.map((f) => [f, pieces[spots.indexOf(spot(f))]!]));
}

/** A picture for each frame, and the whole one closed; null where the web view can't cut, and the whole one stays. */
export async function cutApart(whole: Drawable, frames: Frame[]): Promise<Map<Frame, Drawable> | null> {
  if (!('close' in whole)) return null;
  const pieces = new Map<string, ImageBitmap>();
  try {
    for (const f of frames) {
      if (pieces.has(spot(f))) continue;
      if (pieces.size % CUT_AT_ONCE === 0) await sleep();
      pieces.set(spot(f), await createImageBitmap(whole, f.x, f.y, f.w, f.h));
    }
  } catch {
    for (const piece of pieces.values()) piece.close();
    return null;
  }
  whole.close();
  return new Map(frames.map((f) => [f, pieces.get(spot(f))!]));
}

/** Pictures that are being loaded. A second request gets the same copy: of two copies, one would never be closed. */
const coming = new Map<string, Promise<Drawable>>();

export async function loadImage(path: string): Promise<Drawable> {
  markUse(path);
  if (images[path]) return images[path];
  if (!coming.has(path)) {
    const stored = loadDecoded(path).then((picture) => (images[path] = picture));
    coming.set(
      path,
      stored.finally(() => coming.delete(path)),
    );
  }
  return coming.get(path)!;
}
