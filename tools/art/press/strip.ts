// Shows a finished sheet as the games draw it: frame after frame on grass, dyed, with number and worn items.
import { recolored } from '../../../games/core/gfx/recolor';
import { canvas } from '../engine/shoot';
import type { AtlasEntry, FrameRecord } from './assemble';

export interface Loaded {
  entry: AtlasEntry;
  image: HTMLImageElement;
  mask?: HTMLImageElement;
}

/** A sheet as the tool reads it from disk: pictures as data addresses. */
export interface Source {
  entry: AtlasEntry;
  image: string;
  mask?: string;
}

async function load(source: Source): Promise<Loaded> {
  const picture = async (src: string) => {
    const img = new Image();
    img.src = src;
    await img.decode();
    return img;
  };
  return {
    entry: source.entry,
    image: await picture(source.image),
    ...(source.mask ? { mask: await picture(source.mask) } : {}),
  };
}

/** The whole way from files to the finished strip, as a picture address. */
export async function showStrip(
  sheet: Source,
  worn: { layer: Source; colour?: string }[],
  prop: Source | undefined,
  options: Omit<StripOptions, 'layers' | 'prop'>,
): Promise<string> {
  const layers = await Promise.all(worn.map(async (w) => ({ sheet: await load(w.layer), colour: w.colour })));
  const more = prop ? { prop: await load(prop) } : {};
  return strip(await load(sheet), { ...options, layers, ...more }).toDataURL('image/png');
}

/** What a child can wear, in drawing order, with the colour it takes. */
export const ITEMS: [string, string | undefined][] = [
  ['costume', undefined],
  ['shoes', '#4c8dff'],
  ['cape', undefined],
  ['boots', '#ff6a1a'],
  ['socks', '#19e3b1'],
  ['laces', '#ffe14d'],
  ['band', undefined],
];

export const dye = ({ image, mask }: Loaded, colour?: string) =>
  mask && colour ? recolored(image, mask, colour) : image;

export interface StripOptions {
  colour?: string;
  layers?: { sheet: Loaded; colour?: string }[];
  prop?: Loaded;
  number?: string;
  scale?: number;
  columns?: number;
  ground?: string;
}

function drawNumber(g: CanvasRenderingContext2D, frame: FrameRecord, box: unknown, text: string): void {
  if (!Array.isArray(box) || (box[4] ?? 1) < 0.3) return;
  const [x, y, w, h] = box as number[];
  g.font = `800 ${h * 0.95}px 'Russo One', sans-serif`;
  g.textAlign = 'center';
  g.textBaseline = 'middle';
  g.lineJoin = 'round';
  g.strokeStyle = '#ffffff';
  g.lineWidth = h * 0.14;
  g.fillStyle = '#141a2a';
  const at = [x + w / 2 - frame.ax, y + h / 2 - frame.ay + h * 0.04] as const;
  g.strokeText(text, ...at);
  g.fillText(text, ...at);
}

const put = (g: CanvasRenderingContext2D, picture: CanvasImageSource, f: FrameRecord) =>
  g.drawImage(picture, f.x, f.y, f.w, f.h, -f.ax, -f.ay, f.w, f.h);

/** One frame with its layers, at the origin. */
export function drawSheetFrame(
  g: CanvasRenderingContext2D,
  sheet: Loaded,
  pictures: { base: CanvasImageSource; layers: CanvasImageSource[] },
  layers: { sheet: Loaded }[],
  i: number,
): void {
  put(g, pictures.base, sheet.entry.frames[i]);
  for (const [k, { sheet: layer }] of layers.entries()) {
    const name = layer.entry.layer as string | undefined;
    const list = name ? (layer.entry.anims[name][i] as number[]) : [i];
    for (const n of list) put(g, pictures.layers[k], layer.entry.frames[n]);
  }
}

export function strip(sheet: Loaded, o: StripOptions = {}): HTMLCanvasElement {
  const { frames } = sheet.entry;
  const scale = o.scale ?? 1;
  const left = Math.max(...frames.map((f) => f.ax));
  const right = Math.max(...frames.map((f) => f.w - f.ax));
  const top = Math.max(...frames.map((f) => f.ay));
  const bottom = Math.max(...frames.map((f) => f.h - f.ay), 0);
  const cell = { w: Math.ceil((left + right) * scale) + 6, h: Math.ceil((top + bottom) * scale) + 20 };
  const columns = Math.min(frames.length, o.columns ?? Math.max(1, Math.floor(1800 / cell.w)));
  const [c, g] = canvas(columns * cell.w, Math.ceil(frames.length / columns) * cell.h);
  g.fillStyle = o.ground ?? '#5fae54';
  g.fillRect(0, 0, c.width, c.height);
  const layers = o.layers ?? [];
  const pictures = { base: dye(sheet, o.colour), layers: layers.map((l) => dye(l.sheet, l.colour)) };
  const prop = o.prop && { ...o.prop, picture: dye(o.prop, o.colour) };

  for (const [i, frame] of frames.entries()) {
    const x = (i % columns) * cell.w;
    const y = Math.floor(i / columns) * cell.h;
    g.save();
    g.translate(x + 3 + left * scale, y + 17 + top * scale);
    g.scale(scale, scale);
    g.fillStyle = 'rgba(0,0,0,.16)';
    g.beginPath();
    g.ellipse(0, 0, 40, 9, 0, 0, 7);
    g.fill();
    if (prop) put(g, prop.picture, prop.entry.frames[i]);
    drawSheetFrame(g, sheet, pictures, layers, i);
    const numbers = sheet.entry.num as unknown[] | undefined;
    if (o.number && numbers) drawNumber(g, frame, numbers[i], o.number);
    g.restore();
    g.fillStyle = '#10301a';
    g.font = '12px sans-serif';
    g.fillText(String(i), x + 4, y + 13);
  }
  return c;
}
