// Small arithmetic that many games need.
import type { Rng } from '../../shared/rng';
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

/** A value that runs down to 0. */
export const down = (v: number, by: number): number => Math.max(0, v - by);

/** The synthetic players' noise: normal, with mean 0 and deviation 1. It takes two draws. */
export const normal = (rng: Rng): number => Math.sqrt(-2 * Math.log(1 - rng())) * Math.cos(2 * Math.PI * rng());

/** Shuffles in place, from the end. Stored rounds rely on the order of its draws. */
export function shuffle<T>(list: T[], rng: Rng): T[] {
  for (let i = list.length - 1; i > 0; i--) {
    const j = Math.floor(rng() * (i + 1));
    [list[i], list[j]] = [list[j]!, list[i]!];
  }
  return list;
}
