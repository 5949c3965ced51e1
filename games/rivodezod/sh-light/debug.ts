// With `debug` in the page's address: where the frame's time goes, in ms, for the console.

export interface Perf {
  updates: number;
  updateMs: number;
  renders: number;
  renderMs: number;
  slowest: number;
  sections: Record<string, number>;
  /** When the section began that is being measured. */
  since: number;
}

declare global {
  var __shlPerf: Perf | undefined;
}

export const offerPerf = (): Perf =>
  (globalThis.__shlPerf = { updates: 0, updateMs: 0, renders: 0, renderMs: 0, slowest: 0, sections: {}, since: 0 });

/** Counts the time since the last mark to this section. */
export function mark(perf: Perf | null, section: string): void {
  if (!perf) return;
  const now = performance.now();
  perf.sections[section] = (perf.sections[section] ?? 0) + now - perf.since;
  perf.since = now;
}

/** The same work, measured when there is a record for it. */
export function timed<T>(perf: Perf | null, kind: 'update' | 'render', work: (arg: T) => void): (arg: T) => void {
  if (!perf) return work;
  return (arg) => {
    const began = (perf.since = performance.now());
    work(arg);
    const ms = performance.now() - began;
    perf[`${kind}s`]++;
    perf[`${kind}Ms`] += ms;
    if (kind === 'render') perf.slowest = Math.max(perf.slowest, ms);
  };
}
