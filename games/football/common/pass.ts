// What scenes seen from behind the ball share: zoom, the background of a camera at rest, the order from far to near.

import { sleep } from '../../../shared/time';
import type { Ctx2D } from '../../kit/contract';
import { bake, type Sheets, warm } from '../../kit/sheets';
import type { Framing } from './ground';

/** Enlarges all that follows by `zm` about a screen point; call it between `save` and `restore`. */
export function zoomIn(g: Ctx2D, { zm, zx, zy }: Pick<Framing, 'zm' | 'zx' | 'zy'>): void {
  if (zm <= 1.001) return;
  g.translate(zx, zy);
  g.scale(zm, zm);
  g.translate(-zx, -zy);
}

// ── A camera at rest ────────────────────────────────────────────────────────

export interface Still {
  /** The background as one picture; the round's sheets keep and free it. */
  LAYER: HTMLCanvasElement;
  /** Key of what the picture holds: empty it to have the background painted again. */
  LKEY: string;
  /** How many of its bands are painted. */
  bands: number;
  /** The last frame's key. */
  PKEY: string;
}

export const newStill = (sheets: Sheets): Still => ({
  LAYER: bake(sheets, 'layer', 1, 1),
  LKEY: '',
  bands: 0,
  PKEY: '',
});

interface Screen {
  W: number;
  H: number;
  /** Pixels of the picture to a layout pixel. */
  dpr: number;
}

/** A big picture is painted in so many bands, one at a time: all of it at once would hold a weak phone up. */
export const BANDS = 8;

/** Paints band i of a surface anew; `paint` draws the whole picture. */
export function paintBand(surface: HTMLCanvasElement, i: number, paint: (g: Ctx2D) => void): void {
  const g = surface.getContext('2d')!;
  const height = Math.ceil(surface.height / BANDS);
  g.save();
  g.beginPath();
  g.rect(0, i * height, surface.width, height);
  g.clip();
  g.clearRect(0, i * height, surface.width, height);
  paint(g);
  g.restore();
}

/**
 * Gives the picture the screen's size. Getting the memory for it is slow: a game may do it early, or else the first
 * frame at rest does it.
 */
export function sizeLayer({ LAYER }: Still, { W, H, dpr }: Screen): void {
  const w = Math.round(W * dpr);
  const h = Math.round(H * dpr);
  if (LAYER.width === w && LAYER.height === h) return;
  LAYER.width = w;
  LAYER.height = h;
  LAYER.getContext('2d')!.clearRect(0, 0, w, h);
  warm(LAYER);
}

function paintNextBand(still: Still, screen: Screen, paint: (g: Ctx2D) => void): void {
  sizeLayer(still, screen);
  paintBand(still.LAYER, still.bands++, (g) => {
    g.scale(screen.dpr, screen.dpr);
    paint(g);
  });
  // A browser may put off painting the strokes until the surface is used: `warm` uses it between two frames.
  void sleep().then(() => warm(still.LAYER));
}

/**
 * Draws the background. While `key` changes from frame to frame, `paint` draws it. Once the key stays the same, it soon
 * comes from one ready picture. The key names all that `paint` depends on, the screen's size too.
 */
export function drawStill(g: Ctx2D, still: Still, screen: Screen, key: string, paint: (g: Ctx2D) => void): void {
  const rests = key === still.PKEY;
  still.PKEY = key;
  if (rests && still.LKEY !== key) {
    still.LKEY = key;
    still.bands = 0;
  }
  if (rests && still.bands < BANDS) paintNextBand(still, screen, paint);
  if (rests && still.bands === BANDS) g.drawImage(still.LAYER, 0, 0, screen.W, screen.H);
  else paint(g);
}

// ── From far to near ────────────────────────────────────────────────────────

/** What stands in one frame; the kinds are each game's own. The records are used again: no frame makes new ones. */
interface Items<Kind> {
  /** Depth and kind, the farthest first; only the first `n` count. */
  list: { d: number; k: Kind }[];
  n: number;
}

export const newItems = <Kind>(): Items<Kind> => ({ list: [], n: 0 });

/** Adds a thing d metres from the camera, unless it is too near to be seen; equal depths keep their order. */
export function addItem<Kind>(items: Items<Kind>, d: number, k: Kind): void {
  if (d < 0.3) return;
  const { list } = items;
  const item = list[items.n] ?? { d, k };
  let i = items.n++;
  for (; i > 0 && list[i - 1]!.d < d; i--) list[i] = list[i - 1]!;
  item.d = d;
  item.k = k;
  list[i] = item;
}

/** Draws them, and leaves the list empty for the next frame. */
export function drawItems<Kind>(items: Items<Kind>, draw: (k: Kind) => void): void {
  const { list, n } = items;
  items.n = 0;
  for (let i = 0; i < n; i++) draw(list[i]!.k);
}
