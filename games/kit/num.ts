// Small arithmetic that many games need.
import { clamp } from '../../shared/values';

/** Smoothstep of k, held between 0 and 1. */
export function sm(k: number): number {
  const t = clamp(k, 0, 1);
  return t * t * (3 - 2 * t);
}

/** A number from 0 to 1 that looks random and is always the same for the same two: places for decoration. */
export function scatter(a: number, b: number): number {
  const wild = Math.sin(127.1 * a + 311.7 * b) * 43758.5453;
  return wild - Math.floor(wild);
}
