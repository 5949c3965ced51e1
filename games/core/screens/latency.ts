import { util } from '../util';

/** With fewer touches the result would be chance. */
const ENOUGH = 6;

/** Latency in whole milliseconds from the touches' offsets in seconds; null while there are too few. */
export function latencyOf(offsets: readonly number[]): number | null {
  if (offsets.length < ENOUGH) return null;
  const middle = [...offsets].sort((a, b) => a - b)[Math.floor(offsets.length / 2)]!;
  return Math.round(util.clamp(middle * 1000, -150, 300));
}
