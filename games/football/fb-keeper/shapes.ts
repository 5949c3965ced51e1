// Small things that several parts of the picture use.

import type { Ctx2D } from '../../kit/contract';

export function paint(g: Ctx2D, color: string | CanvasGradient): void {
  g.fillStyle = color;
  g.fill();
}

/** Chance for decoration: the same numbers for the same seed, and never the round's own. */
export function cosmetic(seed: number): () => number {
  let q = seed;
  return () => (q = (q * 16807) % 2147483647) / 2147483647;
}
