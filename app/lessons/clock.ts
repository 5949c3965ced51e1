// The clock of the recorded exercises: the page's own, since a phone that finds its network may set the other right.

/** Whole seconds of a stretch of time as "00:24". */
export function clock(ms: number): string {
  const whole = Math.floor(ms / 1000);
  return [Math.floor(whole / 60), whole % 60].map((n) => String(n).padStart(2, '0')).join(':');
}

/** Recorded length since `start`, rounded. */
export function seconds(start: number): number {
  return Math.round((performance.now() - start) / 1000);
}
