// Copies the round's things out of their big sheets, each in its colour, and gives the masks back.
import type { Ctx2D, Drawable, Frame, Sheet } from '../../../kit/contract';
import { bake, free, inTurn, takePicture } from '../../../kit/sheets';
import { newSurface } from '../../../kit/surface';
import { paintSoon } from '../../common/stamps';
import type { Item } from '../catalogue';
import { FAM, FHUE } from '../tables';
import type { Scene } from './scene';

function turnsHues(): boolean {
  const probe = newSurface(2, 2);
  try {
    const g = probe.getContext('2d')!;
    g.filter = 'hue-rotate(180deg)';
    g.fillStyle = '#ff0000';
    g.fillRect(0, 0, 2, 2);
    const [red = 255, green = 0, blue = 0] = g.getImageData(0, 0, 1, 1).data;
    return red < 128 && (green > 90 || blue > 90);
  } catch {
    return false;
  } finally {
    free(probe);
  }
}

export const canTint = (racks: readonly Sheet[]): boolean => racks.some(({ mask }) => mask) || turnsHues();

export const frameKey = (it: Item, frame: number): string => `${it.id}|${frame}`;

const cut = (g: Ctx2D, picture: Drawable, { x, y, w, h }: Frame) => g.drawImage(picture, x, y, w, h, 0, 0, w, h);

/** The filter that recolours all of a thing when there is no mask to tell its cloth from its trim. */
function filterOf({ fam, hue, goldV }: Item, base: Item): string {
  if (goldV && base.fam === 'mono') return 'sepia(1) saturate(2.6) brightness(1.04)';
  const turn = `hue-rotate(${Math.round((FHUE[fam] ?? 0) - (hue ?? 0))}deg)`;
  return goldV ? `${turn} saturate(1.35) brightness(1.08)` : turn;
}

/** The cloth takes the family's colour and keeps its own light and shade. */
function dyeCloth(g: Ctx2D, it: Item, frame: Frame, mask: Drawable): void {
  const cloth = newSurface(frame.w, frame.h);
  const c = cloth.getContext('2d')!;
  c.fillStyle = FAM[it.fam][0];
  c.fillRect(0, 0, frame.w, frame.h);
  c.globalCompositeOperation = 'luminosity';
  // With all its own brightness black cloth would stay black, white stay white, and gold turn mustard.
  c.globalAlpha = it.base?.fam === 'mono' || it.fam === 'gold' ? 0.35 : 1;
  cut(c, it.A.img!, frame);
  c.globalAlpha = 1;
  c.globalCompositeOperation = 'destination-in';
  cut(c, mask, frame);
  // Tinted glass stays as clear as it was.
  g.globalCompositeOperation = 'source-atop';
  g.drawImage(cloth, 0, 0);
  free(cloth);
}

function tintFrame({ sheets, frames }: Scene, it: Item, index: number): void {
  const { img, maskImg } = it.A;
  const frame = it.A.frames[index]!;
  const key = frameKey(it, index);
  const copy = bake(sheets, key, frame.w, frame.h, (g) => {
    if (it.base && !maskImg) g.filter = filterOf(it, it.base);
    cut(g, img!, frame);
    if (it.base && maskImg) dyeCloth(g, it, frame, maskImg);
  });
  frames.set(key, copy);
}

/** Frame by frame while the intro runs. The sheet's mask is given back before the next sheet's turn. */
export function pretint(sc: Scene, rack: Sheet): void {
  const { sheets } = sc;
  const things = sc.things.filter(({ A }) => A === rack);
  void inTurn(sheets, async () => {
    if (!rack.mask || rack.maskImg || !things.some(({ base }) => base)) return;
    // An earlier round has freed the mask: it is loaded again.
    const mask = await takePicture(sheets, rack.base + rack.mask);
    if (!sheets.gone) rack.maskImg = mask;
  });
  for (const it of things) {
    for (const index of [it.k.icon, ...it.k.poses]) paintSoon(sheets, () => tintFrame(sc, it, index));
  }
  void inTurn(sheets, () => {
    free(rack.maskImg);
    rack.maskImg = null;
  });
}
