import type { Rng } from '../../../shared/rng';

/** The synthetic players' cheap normal noise: mean 0, deviation about 1. */
export const gauss = (rng: Rng): number => (rng() + rng() + rng() + rng() - 2) * 1.732;
