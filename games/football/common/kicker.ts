// The kicker of the games that see him from behind: his sheets and size, what he wears, his number and his celebration.
// A figure is drawn in this order: the flag's prop, his frame (`drawCS`), `drawGear`, the number in `numberBox`.

import { clamp } from '../../../shared/values';
import type { Layer } from '../../../shared/wardrobe';
import type { Ctx2D, Rect } from '../../kit/contract';
import { LOOK, LOOK_ORDER, layersOf } from '../../kit/look-tables';
import { compact, drawCS, type FrameOptions, framesOf, type Sheets } from '../../kit/sheets';

/** The kicker from behind, without a number; the same celebrating towards the camera; the corner flag he dances at. */
export const BACK = 'fb-kicker-back-nonum';
export const faceOf = (id: string): string => `fb-cel-${id}-face`;
export const PROP = `${faceOf('flag')}-prop`;
/** Celebrations that have a sheet. */
export const CELS = ['plane', 'knees', 'heart', 'flag', 'salute', 'own', 'molniya', 'kometa', 'siyanie'];

// ── Size and poses ──────────────────────────────────────────────────────────

/** His height in metres, and in pixels of the full-size sheet. */
export const TALL = 1.78;
const SHEET_TALL = 330;
/** Size of `BACK` against the full sheet, unless its data say otherwise. */
const SIZE = 0.9057;

/** The scale for `drawCS` where a metre is s screen pixels: for all his sheets from behind and his celebrations. */
export function kickerScale(sheets: Sheets, s: number): number {
  const sheet = sheets.ready[BACK];
  // A sheet may draw him taller than `SHEET_TALL`. At the usual scale his head would then cover the goal.
  const standing = sheet ? (sheet.A.frames[framesOf(sheets, BACK, 'idle')[0] ?? 0]?.ay ?? 0) : 0;
  return (TALL * s) / Math.max(SHEET_TALL * (sheet?.A.k ?? SIZE), standing);
}

/** Frame number floor(i) of an animation that plays once: it holds its first and its last frame. */
export const frameAt = (frames: readonly number[], i: number): number =>
  frames[clamp(Math.floor(i), 0, frames.length - 1)] ?? 0;

/** Seconds in which he turns round to the camera before a celebration. */
export const TURN_SEC = 5 / 12;

/** A celebration sheet's frame after t ≥ 0 seconds: `cel` once, then its loop. −1 while the sheet isn't there. */
export function celFrame(sheets: Sheets, key: string, t: number, fps?: number): number {
  const A = sheets.ready[key]?.A;
  const cel = framesOf(sheets, key, 'cel');
  const loop = A?.loop?.length ? A.loop : cel;
  const k = Math.floor(t * (fps ?? A?.fps?.cel ?? 10));
  return (k < cel.length ? cel[k] : loop[(k - cel.length) % loop.length]) ?? -1;
}

/** How far right of its anchor a frame's middle is, in the sheet's own pixels: a diver's shadow goes with him. */
export function driftOf(sheets: Sheets, key: string, i: number): number {
  const f = sheets.ready[key]?.A.frames[i];
  return f ? f.w / 2 - (f.ax ?? 0) : 0;
}

/** How far a sheet's frames reach from their anchor, in its own pixels; 0 while the sheet isn't there. */
export function reachOf(sheets: Sheets, key: string): { left: number; right: number; below: number } {
  const reach = { left: 0, right: 0, below: 0 };
  for (const { w, h, ax = 0, ay = 0 } of sheets.ready[key]?.A.frames ?? []) {
    reach.left = Math.max(reach.left, ax);
    reach.right = Math.max(reach.right, w - ax);
    reach.below = Math.max(reach.below, h - ay);
  }
  return reach;
}

/**
 * Where a frame shows the shirt number: the box's centre from the anchor, and its size, all in the sheet's own pixels.
 * Null where the back is turned away. The smallest readable size, the type and its colours are each game's own.
 */
export function numberBox(sheets: Sheets, key: string, i: number): Rect | null {
  const A = sheets.ready[key]?.A;
  const box = A?.num?.[i];
  const f = A?.frames[i];
  if (!box || !f) return null;
  const [x = 0, y = 0, w = 0, h = 0, seen = 1] = box;
  return seen < 0.3 ? null : { x: x + w / 2 - (f.ax ?? 0), y: y + h / 2 - (f.ay ?? 0), w, h };
}

// ── What he wears ───────────────────────────────────────────────────────────

/** What is drawn over the kicker: worn gear, and in `fb-legend` the scorer's skin and hair. */
export interface GearLayer {
  layer: Layer | 'tan' | 'short' | 'ponytail' | 'buns' | 'curls';
  /** Null: the sheet's own colours. */
  color: string | null;
}

/** The layers of the look's items, in drawing order. Of two items on one layer it takes the first in `LOOK`. */
export function gearOf(items: readonly string[]): GearLayer[] {
  const worn = Object.keys(LOOK).flatMap((id) => (items.includes(id) ? LOOK[id]! : []));
  return LOOK_ORDER.flatMap((place) => worn.find(({ layer }) => layer === place) ?? []);
}

/** The worn layers that the sheet `base` has, with the names of their sheets: the TV sheets have no laces. */
export const gearSheets = (gear: readonly GearLayer[], base: string): (GearLayer & { name: string })[] =>
  gear
    .filter(({ layer }) => layersOf(base).includes(` ${layer} `))
    .map((worn) => ({ ...worn, name: `${base}-${worn.layer}` }));

/** Prepares those layers, at the scale of the sheet's own copy. */
export async function loadGear(sheets: Sheets, gear: readonly GearLayer[], base: string, scale = 1): Promise<void> {
  await Promise.all(gearSheets(gear, base).map(({ name, color }) => compact(sheets, name, { color, scale })));
}

/** Draws the loaded layers on top of frame i of the sheet `base`; place, scale and options are the frame's own. */
export function drawGear(
  g: Ctx2D,
  sheets: Sheets,
  gear: readonly GearLayer[],
  base: string,
  i: number,
  x: number,
  y: number,
  scale: number,
  o?: FrameOptions,
): void {
  for (const { layer } of gear) {
    const name = `${base}-${layer}`;
    const lists = sheets.ready[name]?.A.anims?.[layer] as number[][] | undefined;
    for (const frame of lists?.[i] ?? []) drawCS(g, sheets, name, frame, x, y, scale, o);
  }
}
