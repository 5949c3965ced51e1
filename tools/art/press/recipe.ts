// How a sheet is made: its facts, and who draws its frames. A family (a module of ../sheets) lists such recipes.
import type { Easel } from '../engine/easel';
import { type Drawing, shoot } from '../engine/shoot';
import type { SheetFacts } from '../facts/types';
import type { Garment } from '../figure/figure';
import type { Points, Spot } from '../figure/points';
import { type FigureShot, figureShot } from '../figure/shot';
import type { AtlasEntry } from './assemble';

export interface Frame extends Drawing<Partial<Points>> {
  /** The picture is the frame: nothing is trimmed. */
  whole?: boolean;
}
/** What a frame record gets besides its rectangle; `at` turns a spot of the drawing into frame pixels. */
export type FrameFields = (points: Points, at: (s: Spot) => [number, number], frame: number) => Record<string, unknown>;

export interface LayerRecipe {
  draw(easel: Easel): Frame[];
  /** 'lists': for each frame of the figure, the item's pieces are listed (football). 'frames': the layer has a frame
   *  for each of the figure's, and an empty one hides the item (stage). */
  form: 'lists' | 'frames';
  /** The layer can be dyed. */
  mask: boolean;
}

export interface Recipe {
  key: string;
  facts: SheetFacts;
  draw(easel: Easel): Frame[] | Promise<Frame[]>;
  layers?: Record<string, LayerRecipe>;
  /** Another point than the ground as the anchor. */
  anchor?(points: Points, frame: number): Spot;
  fields?: FrameFields;
  /** Fields of the layers' frames: the same points, measured in their own rectangles. */
  layerFields?: FrameFields;
  /** Number boxes, hand points and the like for the whole sheet, in frame order. */
  lists?: Record<string, FrameListItem>;
}
type FrameListItem = (points: Points, at: (s: Spot) => [number, number], frame: number) => unknown;

/** A picture that is no sheet: a background, a medal, an icon. Either painted or drawn as vectors. */
export interface Picture {
  /** Where it goes under games/assets, with its ending (.webp or .png). */
  file: string;
  w: number;
  h: number;
  paint?(g: CanvasRenderingContext2D): void | Promise<void>;
  svg?: string;
  quality?: number;
}

/** A crest's place as the games read it: x, y, tilt in degrees, visibility. */
export const crestOn =
  (place: 'emblem' | 'sleeve'): FrameListItem =>
  (points, at) => {
    const { angle = 0, seen = 0 } = points[place];
    return [...at(points[place]), angle, +seen.toFixed(2)];
  };

/** A data script of the games, measured on finished sheets or by the cameras that drew them. */
export interface Script {
  /** Where it goes under games/assets. */
  file: string;
  /** The sheets to measure; their `lists` are the measurements. */
  sheets?: Recipe[];
  /** Page-wide name to the members that the script adds to it. */
  tables(entries: AtlasEntry[]): Record<string, Record<string, unknown>>;
}

export interface Family {
  sheets?: Recipe[];
  pictures?: Picture[];
  scripts?: Script[];
  /** Vectors that are used as they are: path under games/assets to text. */
  vectors?: Record<string, string>;
}

export interface FigureSheet {
  shots: FigureShot[];
  /** Layer name to the garments it shows. */
  layers?: Record<string, Garment[]>;
  layerForm?: LayerRecipe['form'];
  /** Layers that are shown as painted. */
  undyed?: string[];
}

/** The same shot in two places is one drawing, and one picture on the sheet. */
function once(easel: Easel, shots: FigureShot[], garments?: Garment[]): Frame[] {
  const different = [...new Set(shots)];
  const drawings = shoot(
    easel,
    different.map((s) => figureShot(s, garments)),
  );
  return shots.map((s) => drawings[different.indexOf(s)]);
}

/** A sheet of one figure, with a layer for every item it can wear. */
export function figureSheet<K extends string>(
  table: Record<K, SheetFacts>,
  key: K,
  sheet: FigureSheet,
  more: Partial<Omit<Recipe, 'key' | 'facts' | 'draw' | 'layers'>> = {},
): Recipe {
  const layers = Object.entries(sheet.layers ?? {}).map(([name, garments]): [string, LayerRecipe] => [
    name,
    {
      draw: (easel) => once(easel, sheet.shots, garments),
      form: sheet.layerForm ?? 'lists',
      mask: !sheet.undyed?.includes(name),
    },
  ]);
  return {
    key,
    facts: table[key],
    draw: (easel) => once(easel, sheet.shots),
    layers: Object.fromEntries(layers),
    ...more,
  };
}
