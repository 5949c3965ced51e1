// What the facts of all football families are written with.
import { row, run, type SheetFacts } from './types';

export const FOLDER = 'football';
/** Kit colours that the sheets are made for. */
export const HOME = '#e8463a';
export const AWAY = '#2f6fe0';
export const KEEPER = '#ffcc00';
/** The scale of the hero seen from behind and of his celebrations, in pixels per metre. */
export const BEHIND = 173.19;
/** The TV camera's scale in pixels per metre. */
export const TV = 70.93;
export const TV_REF = { ref: 'fb-player-tv' };

/** Number boxes that follow the back. */
export const drawn = (n: number) => Array.from({ length: n }, () => 'drawn' as const);

export const figure = (
  kit: string,
  lengths: Record<string, number>,
  fps: Record<string, number>,
  more: Partial<SheetFacts> = {},
): SheetFacts => ({ folder: FOLDER, mask: true, kit, anims: row(lengths), fps, ...more });

/** Most frames have one piece of an item; those listed have two, and those under `none` have none. */
export function piecesOf(frames: number, two: number[], none: number[] = []) {
  return { pieces: run(0, frames - 1).map((i) => (none.includes(i) ? 0 : two.includes(i) ? 2 : 1)) };
}
