// A frame drawn as vectors, for flat things.
import type { Frame } from '../press/recipe';
import { painted } from './ink';

export type Box = [w: number, h: number, ax: number, ay: number];

async function image([w, h, ax, ay]: Box, body: string): Promise<HTMLImageElement> {
  const drawing = new Image();
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="${-ax} ${-ay} ${w} ${h}">${body}</svg>`;
  drawing.src = `data:image/svg+xml,${encodeURIComponent(svg)}`;
  await drawing.decode();
  return drawing;
}

/** The origin of `body` is the anchor; `dyed` is white where the picture takes a colour, else black or empty. */
export async function vectorFrame(box: Box, body: string, dyed = ''): Promise<Frame> {
  const [colour, mask] = await Promise.all([image(box, body), image(box, dyed)]);
  return painted(
    ...box,
    (g) => g.drawImage(colour, 0, 0),
    (g) => g.drawImage(mask, 0, 0),
  );
}

/** The same, for a frame that is then cut to what it shows. */
export const trimmedFrame = async (...drawing: Parameters<typeof vectorFrame>): Promise<Frame> => ({
  ...(await vectorFrame(...drawing)),
  whole: false,
});
