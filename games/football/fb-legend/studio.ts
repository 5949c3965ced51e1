// What a round is drawn with, beside its state. Everything painted is kept by `sheets`, and freed with it.
import { type Rng, rng } from '../../../shared/rng';
import type { Rect } from '../../kit/contract';
import { newSheets, type Sheets } from '../../kit/sheets';
import type { Filming } from './filming';
import { type Words, writeWords } from './words';

export const ID = 'fb-legend';

/** A drop, flake, star, leaf or speed line: five numbers from 0 to 1, which each kind reads in its own ranges. */
export type Speck = Record<'x' | 'y' | 'speed' | 'size' | 'phase', number>;

export interface Studio {
  f: Filming;
  sheets: Sheets;
  TXT: Words;
  /** The first row of the panorama that its strip holds. */
  tvY0: number;
  /** The part of the shot's background that is kept, in its full-size pixels. */
  fkPart: Rect | null;
  /** Pictures are on their way. */
  loading: boolean;
  specks: Speck[];
  /** The beaten keeper's frame. */
  lying: number;
}

const speck = (r: Rng): Speck => ({ x: r(), y: r(), speed: r(), size: r(), phase: r() });

export function newStudio(f: Filming): Studio {
  const sheets = newSheets(f.ctx, ID);
  const decor = rng(f.round.seed + 1);
  const specks = Array.from({ length: 60 }, () => speck(decor));
  return { f, sheets, TXT: writeWords(f, sheets), tvY0: 0, fkPart: null, loading: false, specks, lying: 0 };
}
