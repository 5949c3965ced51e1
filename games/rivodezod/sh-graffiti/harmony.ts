// How well the colours of a painting go together.
import type { Can } from './choice';
import type { Mural } from './mural';
import { ZONES } from './zones';

/** Neighbours and opposites on the colour wheel are best. */
export function pairH(a: Can, b: Can): number {
  const d = 180 - Math.abs(180 - Math.abs(a.h - b.h));
  return d < 15 ? 0.55 : d <= 62 ? 1 : d < 100 ? 0.4 : d < 140 ? 0.75 : 1;
}

/** From 0 to 1: one colour is dull, all four are a muddle. */
export function harmonyOf(cans: readonly Can[]): number {
  if (cans.length < 2) return 0.35 * cans.length;
  const pairs = cans.flatMap((a, i) => cans.slice(i + 1).map((b) => pairH(a, b)));
  const mean = pairs.reduce((sum, pair) => sum + pair) / pairs.length;
  return cans.length > 3 ? 0.3 * mean : mean;
}

/** The cans that count: a fifth of the paint, at least, of a zone that is not nearly bare. */
export function usedColors({ grid, covs, choice }: Mural): Can[] {
  const used = ZONES.filter((zone) => covs[zone]! >= 0.3).flatMap((zone) => {
    const paint = grid.hist[zone]!;
    const all = paint.reduce((sum, one) => sum + one);
    return choice.CANS.filter((_, can) => all > 0 && paint[can]! >= 0.2 * all);
  });
  return [...new Set(used)];
}
