// The worker beside the page: it decodes a sheet, dyes it and cuts it, so that none of that holds the page up.
// A script of its own, without anything of the page.
import { bands, copyDyed, remasked } from '../../kit/dye';
import { newSurface } from '../../kit/surface';
import type { Pass, Piece, Rect } from '../types';

export interface Order {
  id: number;
  /** The files of the sheet's picture and of its masks. */
  files: ArrayBuffer[];
  /** Colours, with the places of their masks among the files. */
  passes: Pass<number>[];
  /** The picture to paint; the sheet as it lies when absent. */
  layout?: { w: number; h: number; parts: Piece[] };
  /** Parts to hand over as pictures of their own, in place of one. */
  cuts?: Rect[];
}

export interface Delivery {
  id: number;
  /** Null when a picture couldn't be decoded or painted. */
  pictures: ImageBitmap[] | null;
}

async function paint({ files, passes, layout, cuts }: Order): Promise<ImageBitmap[]> {
  const pictures = await Promise.all(files.map((file) => createImageBitmap(new Blob([file]))));
  const img = pictures[0]!;
  try {
    if (cuts) return await Promise.all(cuts.map(({ x, y, w, h }) => createImageBitmap(img, x, y, w, h)));
    const { w, h, parts } = layout ?? { w: img.width, h: img.height, parts: bands(img.width, img.height) };
    const dyed = { img, passes: remasked(passes, (place) => pictures[place]!) };
    const surface = newSurface(w, h);
    const g = surface.getContext('2d')!;
    for (const [from, to] of parts) copyDyed(g, dyed, from, to);
    return [(surface as unknown as OffscreenCanvas).transferToImageBitmap()];
  } finally {
    for (const picture of pictures) picture.close();
  }
}

const answer = (delivery: Delivery) => postMessage(delivery, { transfer: delivery.pictures ?? [] });

self.onmessage = async ({ data }: MessageEvent<Order>) => {
  const pictures = await paint(data).catch(() => null);
  answer({ id: data.id, pictures });
};

// The greeting tells the page that this browser's workers can paint: without a context this line fails.
new OffscreenCanvas(1, 1).getContext('2d')!.fillRect(0, 0, 1, 1);
answer({ id: 0, pictures: null });
