// The hero's portrait in a master round: a pale sketch on the wall, and the whole face wherever the child has sprayed.
import type { Drawable } from '../../../kit/contract';
import { copyDyed } from '../../../kit/dye';
import { bake } from '../../../kit/sheets';
import { paintSoon, type Stamp, stampSoon } from '../../common/stamps';
import { symbolPlace } from '../layout';
import { RF } from '../settings';
import { PICTURES } from '../trials';
import { blend, shade } from './brush';
import type { Scene } from './scene';
import { paintBetween } from './surface';

export interface Face {
  /** The portrait, and where it takes the colour of a can. */
  picture: Drawable;
  mask: Drawable;
  /** Its left upper corner on the wall, and for each can the portrait in that colour. */
  x: number;
  y: number;
  dyed: Stamp[];
  /** What one dab shows of it. */
  dab: HTMLCanvasElement;
}

/** How far the picture reaches from the stencil's middle, in the stencil's units. */
const HALF = 1.08;

export function makeFace(sc: Scene, picture: Drawable, mask: Drawable): void {
  const { m, sheets, CD, on } = sc;
  const { dx = 0, dy = 0 } = m.choice.PORT!;
  const [midX, midY, scale] = symbolPlace(m.L);
  const side = 2 * HALF * scale;
  const [x, y] = [midX + (dx - HALF) * scale, midY + (dy - HALF) * scale];
  const whole = { x: 0, y: 0, w: picture.width, h: picture.height };
  const dyed = m.choice.CANS.map(({ c }, can) =>
    stampSoon(sheets, `face ${can}`, side, side, CD, (g) => {
      g.fillStyle = blend(g, 0, 0, 0, side, shade(c, 0.45), c, shade(c, -0.35));
      g.fillRect(0, 0, side, side);
      g.scale(side / whole.w, side / whole.h);
      copyDyed(g, { img: picture, passes: [{ color: c, mask }] }, whole, whole);
    }),
  );
  sc.face = { picture, mask, x, y, dyed, dab: bake(sheets, 'face dab', 2 * RF * CD, 2 * RF * CD) };
  paintSoon(sheets, () => {
    if (m.fillShown) return;
    paintBetween(on.fill, y, y + side, (g) => {
      g.save();
      g.clip(on.paths[1]!);
      g.globalAlpha = 0.3;
      g.drawImage(picture, x, y, side, side);
      g.restore();
    });
  });
}

export async function loadFace(sc: Scene): Promise<void> {
  const { load } = sc.m.ctx;
  try {
    await load.script(`${PICTURES}faces.js`);
    const addresses = globalThis.GR_FACES![sc.m.set.HEROK]!;
    const [picture, mask] = await Promise.all(addresses.map(load.image));
    for (const address of addresses) load.forget(address);
    if (!sc.sheets.gone) makeFace(sc, picture!, mask!);
  } catch {
    // the head is filled like any other stencil
  }
}

/** The part of the portrait that a dab at (x, y) uncovers, as soft as the dab itself. */
export function faceUnder(face: Face, cloud: HTMLCanvasElement, x: number, y: number, can: number): HTMLCanvasElement {
  const { c, w } = face.dyed[can]!;
  const g = face.dab.getContext('2d')!;
  const ratio = c.width / w;
  g.globalCompositeOperation = 'copy';
  g.drawImage(cloud, 0, 0, face.dab.width, face.dab.height);
  g.globalCompositeOperation = 'source-in';
  g.drawImage(c, (face.x - x + RF) * ratio, (face.y - y + RF) * ratio);
  return face.dab;
}
