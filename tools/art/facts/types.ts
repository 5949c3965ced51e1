// What the games rely on in a sheet, whatever its pictures look like.
// Frame numbers are stored on children's phones (records, ghosts): their order and meaning never change.

export type Range = [number, number];
/** x, y, width, height and, when only a part shows, how much of it is seen. */
export type Box = [number, number, number, number] | [number, number, number, number, number];

export type NumberFact = Box | 0 | 'drawn' | 'if seen';

export type Pattern = 'stripes' | 'checks';

interface LayerFacts {
  /** How many layer frames lie over each frame of the figure; without it as many as the picture needs. */
  pieces?: number[];
  /** Given layer frames over the only frame of a figure: width, height, anchor. */
  frames?: [number, number, number, number][];
}

export interface SheetFacts {
  /** Folder under games/assets. */
  folder: string;
  /** The name of the atlas file and the picture, where it is not the key. */
  file?: string;
  /** Animations as frame numbers, and their frames per second. */
  anims: Record<string, number[]>;
  fps: Record<string, number>;
  /** How many frames there are, where the animations don't name the last one. */
  frames?: number;
  /** Which of figure and layers also ship at half their size; 'layers only': the layers at no other. */
  half?: 'all' | 'layers' | 'layers only';
  /** 'beside': the mask lies beside the picture, but the entry doesn't name it. */
  mask?: boolean | 'beside';
  /** The mask's name, where it is not `KEY-mask`. */
  maskFile?: string;
  /** More masks beside the first, `KEY-stripes.webp` …: where a patterned shirt takes its second colour. */
  patterns?: Pattern[];
  /** Sheet pixels per metre. */
  ppm?: number;
  /** The colour the sheet is made for; the games pass their own. */
  kit?: string;
  /** Fields that are written into the atlas entry as they are. */
  fields?: Record<string, unknown>;
  /** Worn items that lie over the figure as sheets of their own. */
  layers?: Record<string, LayerFacts>;
  /** Shirt numbers: a fixed box, 0 where none shows, 'drawn' where the box follows the back, 'if seen' where the back
   *  may also be turned away. */
  num?: NumberFact[];
  /** Frames whose size or anchor is given; a range holds for every frame of the sheet. */
  fixed?: { frame: number; w?: number; h?: number; ax?: number; ay?: number }[];
  ranges?: { w?: Range; h?: Range; ax?: Range; ay?: Range };
  /** The games scale the figure by this height of a frame. It is never padded to it: the drawing itself must agree. */
  stands?: { frame: number; h: number };
  /** Frames in which a point of the body is turned away, so that nothing is worn there. */
  hidden?: Partial<Record<'chest' | 'mouth' | 'handL' | 'handR', number[]>>;
  /** The picture may have another shape, but no more pixels than this: the games' memory is counted on it. */
  ceiling?: [w: number, h: number];
}

/** A run of frame numbers, both ends included. */
export const run = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i);

/** Animations told by their lengths, one after another. */
export function row(lengths: Record<string, number>): Record<string, number[]> {
  let next = 0;
  return Object.fromEntries(
    Object.entries(lengths).map(([name, n]) => {
      next += n;
      return [name, run(next - n, next - 1)];
    }),
  );
}

/** A sheet of one animation. */
export const once = (name: string, frames: number, rate: number) => ({
  anims: row({ [name]: frames }),
  fps: { [name]: rate },
});

/** The same length or rate for all these animations. */
export const each = (names: string[], value: number) => Object.fromEntries(names.map((name) => [name, value]));
/** Rates for animations that stand still. */
export const stills = (anims: Record<string, number[]>) => each(Object.keys(anims), 1);
