// What a round is drawn with, beside its state. Everything painted is kept by `sheets`, and freed with it.
import { type Rng, rng } from '../../../shared/rng';
import type { Rect } from '../../kit/contract';
import { newSheets, type Sheets } from '../../kit/sheets';
import type { Chore } from '../common/stamps';
import type { Filming } from './filming';
import { type Words, wordsOf } from './words';

export const ID = 'fb-legend';

/** A drop, flake, star, leaf or speed line: five numbers from 0 to 1, which each kind reads in its own ranges. */
export type Speck = Record<'x' | 'y' | 'speed' | 'size' | 'phase', number>;

export interface Studio {
  f: Filming;
  sheets: Sheets;
  TXT: Words;
  /** What is still to be painted before the first take. */
  chores: Chore[];
  /** The first row of the panorama that is kept. */
  tvY0: number;
  /** The part of the shot's background that is kept, in its full-size pixels. */
  fkPart: Rect | null;
  /** Pictures are on their way. */
  loading: boolean;
  /** The weather's and the turbo take's. */
  specks: Speck[];
  /** The beaten keeper's frame. */
  lying: number;
}

const speck = (r: Rng): Speck => ({ x: r(), y: r(), speed: r(), size: r(), phase: r() });

export function newStudio(f: Filming): Studio {
  const sheets = newSheets(f.ctx, ID);
  const decor = rng(f.round.seed + 1);
  const specks = Array.from({ length: 60 }, () => speck(decor));
  const chores: Chore[] = [];
  const TXT = wordsOf(f, sheets, chores);
  return { f, sheets, TXT, chores, tvY0: 0, fkPart: null, loading: false, specks, lying: 0 };
}
