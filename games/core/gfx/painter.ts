// The worker beside the page: it decodes a sheet, dyes it and cuts it, so that none of that holds the page up.
// A script of its own, without anything of the page.
import { sleep } from '../../../shared/time';
import { bands, copyDyed, remasked } from '../../kit/dye';
import { newSurface } from '../../kit/surface';
import type { Pass, Piece, Rect } from '../types';

/** One picture that is asked for. */
interface Painting {
  id: number;
  /** Colours, with the places of their masks among the files. */
  passes: Pass<number>[];
  /** The picture to paint; the sheet as it lies when absent. */
  layout?: { w: number; h: number; parts: Piece[] };
  /** Parts to hand over as pictures of their own, in place of one. */
  cuts?: Rect[];
}

/** Everything that is to be made of the same files: they are decoded once. */
export interface Order {
  /** The files of the sheet's picture and of its masks. */
  files: ArrayBuffer[];
  paintings: Painting[];
}

export interface Delivery {
  id: number;
  /** Null when a picture couldn't be decoded or painted. */
  pictures: ImageBitmap[] | null;
}

async function paint(decoded: ImageBitmap[], { passes, layout, cuts }: Painting): Promise<ImageBitmap[]> {
  const img = decoded[0]!;
  if (cuts) return Promise.all(cuts.map(({ x, y, w, h }) => createImageBitmap(img, x, y, w, h)));
  const { w, h, parts } = layout ?? { w: img.width, h: img.height, parts: bands(img.width, img.height) };
  const dyed = { img, passes: remasked(passes, (place) => decoded[place]!) };
  const surface = newSurface(w, h);
  const g = surface.getContext('2d')!;
  for (const [from, to] of parts) copyDyed(g, dyed, from, to);
  return [(surface as unknown as OffscreenCanvas).transferToImageBitmap()];
}

const answer = (delivery: Delivery) => postMessage(delivery, { transfer: delivery.pictures ?? [] });

self.onmessage = async ({ data: { files, paintings } }: MessageEvent<Order>) => {
  const decoded = await Promise.all(files.map((file) => createImageBitmap(new Blob([file])))).catch(() => []);
  for (const painting of paintings) {
    // Between two paintings, other orders get their turn.
    await sleep();
    answer({ id: painting.id, pictures: await paint(decoded, painting).catch(() => null) });
  }
  for (const picture of decoded) picture.close();
};

// The greeting tells the page that this browser's workers can paint: without a context this line fails.
new OffscreenCanvas(1, 1).getContext('2d')!.fillRect(0, 0, 1, 1);
answer({ id: 0, pictures: null });
