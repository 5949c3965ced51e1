// Small arithmetic that all football games need.
import { util } from '../../core/util';

export const { clamp } = util;

/** Smoothstep of k, held between 0 and 1. */
export function sm(k: number): number {
  const t = clamp(k, 0, 1);
  return t * t * (3 - 2 * t);
}
