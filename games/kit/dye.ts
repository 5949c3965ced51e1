// Painting parts of a sheet in its colours. It runs in the page and in the worker, which knows no page.
import type { Ctx2D, Drawable, Pass, Piece, Rect } from './contract';
import { recolored, rehued } from './recolor';
import { newSurface } from './surface';

/** A sheet's picture, and the colours that are laid on it one after another. */
export interface Dyed {
  img: Drawable;
  passes: Pass<Drawable>[];
}

/** Every mask that these colours need. */
export const masksOf = <Mask>(passes: readonly Pass<Mask>[]): Mask[] =>
  passes.flatMap(({ mask, except }) => (except === undefined ? [mask] : [mask, except]));

/** The same colours, with each mask replaced by what `other` gives for it: for instance a path by its picture. */
export const remasked = <From, To>(passes: readonly Pass<From>[], other: (mask: From) => To): Pass<To>[] =>
  passes.map(({ mask, except, ...pass }) => ({
    ...pass,
    mask: other(mask),
    except: except === undefined ? undefined : other(except),
  }));

/** Draws a part of the sheet into a rectangle, in its colours. */
export function copyDyed(g: Ctx2D, { img, passes }: Dyed, from: Rect, to: Rect): void {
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
  const dye = (picture: Drawable, mask: Drawable, { color, way }: Pass<Drawable>, part?: Rect) =>
    way ? rehued(picture, mask, color, way, part) : recolored(picture, mask, color, part);
  // At its own size a part is dyed straight from the sheet: making surfaces costs as much as painting them.
  const first = passes[0]!;
  const straight = from.w === w && from.h === h && !first.except;
  let dyed = straight ? dye(img, first.mask, first, from) : cut(img);
  for (const pass of passes.slice(straight ? 1 : 0)) {
    const before = [dyed, cut(pass.mask, pass.except)] as const;
    dyed = dye(...before, pass);
    for (const surface of before) surface.width = 0;
  }
  g.drawImage(dyed, to.x, to.y, to.w, to.h);
  dyed.width = 0;
}

/** Pixels that are dyed at once where a sheet keeps its layout: every piece costs two surfaces, however small it is. */
const BAND = 50_000;

/** A whole picture of this size in strips from top to bottom. */
export function bands(w: number, h: number): Piece[] {
  const tall = Math.ceil(BAND / w);
  return Array.from({ length: Math.ceil(h / tall) }, (_, i) => {
    const band = { x: 0, y: i * tall, w, h: Math.min(tall, h - i * tall) };
    return [band, band];
  });
}
