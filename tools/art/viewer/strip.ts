// Sheets as the games draw them: loaded, dyed and dressed by the engine of the games page.
import type { G3 as Games } from '../../../games/core/g3';
import type { LookSpriteOptions, Sheet } from '../../../games/core/types';
import { canvas } from '../engine/canvas';

declare const G3: typeof Games;

export interface Outfit {
  colour?: string;
  /** Ids of worn items. */
  items: string[];
}

export const keyOf = (path: string) => path.slice(path.lastIndexOf('/') + 1);
/** What the figures stand before in their games. */
export const groundOf = (path: string) => (path.startsWith('football/') ? '#2f8f4c' : '#1a3684');

/** `path`: under assets, without the ending. Masks are asked for only where there is one. */
export async function dress(path: string, { colour, items }: Outfit, masked: string[]): Promise<Sheet> {
  await G3.gfx.loadAtlas(`assets/${path}.atlas.js`, { mask: Boolean(colour) && masked.includes(path) });
  await G3.gfx.loadLook(keyOf(path), items);
  return G3.gfx.atlas(keyOf(path))!;
}

/** A frame with everything worn on it and its shirt number, the anchor at the origin. */
export function drawFigure(g: CanvasRenderingContext2D, path: string, i: number, o: LookSpriteOptions): void {
  const sheet = G3.gfx.atlas(keyOf(path))!;
  G3.gfx.spriteLook(g, keyOf(path), i, 0, 0, { ...o, color: sheet.maskImg ? o.color : undefined });
  const box = (sheet.num as (number[] | 0)[] | undefined)?.[i];
  if (!box || (box[4] ?? 1) < 0.3) return;
  const [x, y, w, h] = box;
  const { ax = 0, ay = 0 } = sheet.frames[i];
  g.save();
  g.rotate(o.rot ?? 0);
  g.font = `${h * 0.95}px 'Russo One', sans-serif`;
  g.textAlign = 'center';
  g.textBaseline = 'middle';
  g.fillStyle = '#141a2a';
  g.fillText('7', (x + w / 2 - ax) * (o.mirror ? -1 : 1), y + h / 2 - ay);
  g.restore();
}

/** A frame and that of the cape over it, which reaches beyond the body. */
export function withCape({ frames, _look }: Sheet, i: number): Sheet['frames'] {
  const cape = _look?.find(({ layer }) => layer === 'cape');
  return [frames[i], ...(cape ? [G3.gfx.atlas(cape.name)!.frames[i]] : [])];
}

/** How far the given frames reach from their anchor when they are drawn like this. */
export function reach(frames: Sheet['frames'], { mirror, rot = 0 }: LookSpriteOptions) {
  const corners = frames.flatMap(({ w, h, ax = 0, ay = 0 }) =>
    [-ax, w - ax].flatMap((x) => [-ay, h - ay].map((y) => [mirror ? -x : x, y])),
  );
  const xs = corners.map(([x, y]) => x * Math.cos(rot) - y * Math.sin(rot));
  const ys = corners.map(([x, y]) => x * Math.sin(rot) + y * Math.cos(rot));
  const [left, top] = [20 - Math.min(...xs), 20 - Math.min(...ys)];
  return { left, top, w: left + Math.max(...xs) + 20, h: top + Math.max(...ys) + 20 };
}

/** Every frame in a picture of its own, `scale` points for one pixel of the sheet. */
export function strip(path: string, scale: number, o: LookSpriteOptions): HTMLElement {
  const row = document.createElement('div');
  const sheet = G3.gfx.atlas(keyOf(path))!;
  for (const i of sheet.frames.keys()) {
    const { left, top, w, h } = reach(withCape(sheet, i), o);
    const [cell, g] = canvas(w, h);
    g.font = '22px sans-serif';
    g.fillStyle = '#fff';
    g.fillText(String(i), 2, 20);
    g.translate(left, top);
    drawFigure(g, path, i, o);
    cell.style.width = `${w * scale}px`;
    row.append(cell);
  }
  return row;
}
