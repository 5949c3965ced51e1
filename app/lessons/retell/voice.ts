// How loud a voice is, and how the record button shows it.

/** How strongly ring and button answer a voice of strength `k`, 0 to 1. */
export const RING = {
  alpha: (k: number) => 0.25 + 0.75 * k,
  scale: (k: number) => 0.7 + 0.55 * k,
  button: (k: number) => 1 + 0.07 * k,
};

/** Strength of a voice from one frame of samples (128 is silence). */
export function voiceStrength(samples: Uint8Array): number {
  let sum = 0;
  for (const b of samples) sum += ((b - 128) / 128) ** 2;
  return Math.min(1, 4.5 * Math.sqrt(sum / samples.length));
}
