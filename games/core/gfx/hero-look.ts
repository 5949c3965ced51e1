// The hero with everything the child has put on.

import type { Layer } from '../../../shared/wardrobe';
import { anchorOf } from '../../kit/anchor';
import { drawFrame } from '../../kit/frame';
import { LOOK, LOOK_ORDER, layersOf, SMALL } from '../../kit/look-tables';
import type { Ctx2D, Frame, LookLayer, LookSpriteOptions, Point, Sheet } from '../types';
import { addMask, atlases, loadAtlas, pictureOf, placeOf } from './atlas';

const ITEMS_PPM = 560;
const HERO_PPM = 178;
/** A point that is less visible than this shows no item. */
const LEAST_VISIBLE = 0.25;

async function loadLayer(sheet: string, layer: Layer, color: string | null, path: string, half: boolean, k: number) {
  try {
    // The layer may be there without its mask, from a round in which a plain item was worn in its place.
    if (color && atlases[sheet] && !atlases[sheet].maskImg) await addMask(atlases[sheet]);
    await loadAtlas(path, color ? { mask: true, tints: [color] } : {});
  } catch {
    return null;
  }
  const loaded = atlases[sheet];
  if (!loaded) return null;
  return { name: sheet, layer, color: loaded.maskImg ? color : null, half, k } satisfies LookLayer;
}

/** Loads the layers of the worn items for a hero sheet that is there already. */
export async function loadLook(name: string, items: string[], o: { half?: boolean } = {}): Promise<LookLayer[]> {
  const isHalf = name.endsWith('-half');
  // A broadcast figure without a shirt number wears the layers of its numbered twin.
  const stem = name.replace(/-half$/, '').replace(/(-tv(-2)?)-nonum$/, '$1');
  const layers = layersOf(stem);
  const hasHalf = layers.includes(' half ');
  const half = (isHalf || !!o.half) && hasHalf;
  const sheet = atlases[name];
  if (!sheet) return [];

  sheet._small = items.flatMap((id) => SMALL.filter((small) => small.item === id));
  const small =
    sheet._small.length && sheet.frames.some((frame) => frame.pts)
      ? loadAtlas('assets/rivodezod/sh-items.atlas.js').catch(() => null)
      : null;

  const folder = sheet.base.replace('assets/rivodezod-hero/', 'assets/rivodezod/');
  const worn = isHalf && !hasHalf ? [] : items.flatMap((id) => LOOK[id] ?? []);
  const loading = worn
    .filter(({ layer }) => layers.includes(` ${layer} `))
    .map(({ layer, color }) => {
      const twin = `${stem}-${layer}${half ? '-half' : ''}`;
      return loadLayer(twin, layer, color, `${folder}${twin}.atlas.js`, half, half && !isHalf ? 2 : 1);
    });
  const loaded = (await Promise.all(loading)).filter((layer) => layer !== null);
  await small;
  sheet._look = loaded.sort((a, b) => LOOK_ORDER.indexOf(a.layer) - LOOK_ORDER.indexOf(b.layer));
  return sheet._look;
}

// Written and read within one call: drawing makes no garbage.
const own: Point = { x: 0, y: 0 };
const base: Point = { x: 0, y: 0 };
const at: Point = { x: 0, y: 0 };
const NONE: LookSpriteOptions = {};

/** The anchor of a frame, or its pin point where the pose hangs by it. */
function pinOf(f: Frame, pin: 'h' | 'c' | undefined, out: Point): Point {
  if (pin === 'h') return anchorOf(f, f.hx ?? f.ax, f.hy ?? f.ay, out);
  if (pin === 'c') return anchorOf(f, f.cx ?? f.ax, f.cy ?? f.ay, out);
  return anchorOf(f, f.ax, f.ay, out);
}

/** The caller's transform of the hero, shared by everything drawn over it. */
const pose = { x: 0, y: 0, kx: 1, ky: 1, rot: 0 };

function drawLayerFrame(g: Ctx2D, entry: LookLayer, sheet: Sheet, index: number, pin: 'h' | 'c' | undefined): void {
  const f = sheet.frames[index];
  // A frame this small says that the item can't be seen here.
  if (!f || (f.w <= 2 && f.h <= 2)) return;
  const picture = pictureOf(sheet, f, entry.color);
  if (!picture) return;
  const { k } = entry;
  pinOf(f, pin, at);
  // If the caller has given the hero another anchor, the layer's anchor moves by as much.
  const ax = at.x + (base.x - own.x) / k;
  const ay = at.y + (base.y - own.y) / k;
  drawFrame(g, picture, f, pose.x, pose.y, ax, ay, pose.kx * k, pose.ky * k, pose.rot);
}

function drawSmallItems(g: Ctx2D, hero: Sheet, f: Frame, o: LookSpriteOptions): void {
  const items = atlases['sh-items'];
  if (!items?.img || !f.pts || !hero._small) return;
  const cos = Math.cos(pose.rot);
  const sin = Math.sin(pose.rot);
  const side = o.mirror ? -1 : 1;
  for (const { anim, point, mic } of hero._small) {
    const p = f.pts[point];
    const index = items.anims?.[anim]?.[0] as number | undefined;
    const item = index === undefined ? undefined : items.frames[index];
    if (!p || !item || (mic && !o.mic) || (p[3] ?? 1) < LEAST_VISIBLE) continue;
    const lx = (p[0]! - base.x) * pose.kx;
    const ly = (p[1]! - base.y) * pose.ky;
    const k = ((hero.ppm ?? HERO_PPM) * (o.scale ?? 1)) / (item.ppm ?? ITEMS_PPM);
    const rot = pose.rot + (side * (p[2] ?? 0) * Math.PI) / 180;
    anchorOf(item, item.ax, item.ay, at);
    const x = pose.x + lx * cos - ly * sin;
    const y = pose.y + lx * sin + ly * cos;
    drawFrame(g, items.img, item, x, y, at.x, at.y, k * side, k, rot);
  }
}

export function spriteLook(
  g: Ctx2D,
  name: string,
  frame: number,
  x: number,
  y: number,
  o: LookSpriteOptions = NONE,
): void {
  const sheet = atlases[name];
  const index = Math.trunc(frame);
  const f = sheet?.frames[index];
  const picture = f && pictureOf(sheet!, f, o.color);
  if (!sheet || !picture) return;
  const { pin, alpha, scale = 1 } = o;
  if (alpha !== undefined && !(alpha > 0)) return;

  pinOf(f, pin, own);
  if (pin) Object.assign(base, own);
  else anchorOf(f, o.ax ?? f.ax, o.ay ?? f.ay, base);
  pose.x = x;
  pose.y = y;
  pose.kx = scale * (o.sx ?? 1) * (o.mirror ? -1 : 1);
  pose.ky = scale * (o.sy ?? 1);
  pose.rot = o.rot ?? 0;
  const before = g.globalAlpha;
  if (alpha !== undefined) g.globalAlpha = Math.min(1, before * alpha);

  drawFrame(g, picture, placeOf(sheet, f), x, y, base.x, base.y, pose.kx, pose.ky, pose.rot);
  for (const entry of sheet._look ?? []) {
    const layer = atlases[entry.name];
    if (!layer?.img) continue;
    if (!layer.of) drawLayerFrame(g, entry, layer, index, pin);
    else {
      const over = layer.anims?.[entry.layer]?.[index] as number[] | undefined;
      if (over) for (const i of over) drawLayerFrame(g, entry, layer, i, pin);
    }
  }
  drawSmallItems(g, sheet, f, o);
  if (alpha !== undefined) g.globalAlpha = before;
}
