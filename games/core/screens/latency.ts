import { util } from '../util';

/** With fewer touches the result would be chance. */
const ENOUGH = 6;

/** Half of the touches lie this close together in seconds, or nobody has kept the beat. */
const STEADY = 0.18;

/** Latency in whole milliseconds from the touches' offsets in seconds; null while they are too few or keep no beat. */
export function latencyOf(offsets: readonly number[]): number | null {
  if (offsets.length < ENOUGH) return null;
  const sorted = [...offsets].sort((a, b) => a - b);
  const at = (share: number) => sorted[Math.floor(share * sorted.length)]!;
  if (at(0.75) - at(0.25) > STEADY) return null;
  const middle = at(0.5);
  return Math.round(util.clamp(middle * 1000, -150, 300));
}
