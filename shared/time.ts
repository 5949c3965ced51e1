/** Waits so many milliseconds. Without a number it only lets the page draw and take touches before going on. */
export const sleep = (ms = 0): Promise<void> => new Promise((done) => setTimeout(done, ms));

/** For a request: ends it, answer and all, when it has taken this long. */
export function timeLimit(ms = 15_000): AbortSignal {
  const stop = new AbortController();
  setTimeout(() => stop.abort(), ms);
  return stop.signal;
}

/** Milliseconds that a child waits for the score of a recording. The server has as long to hear it. */
export const scoreWait = (kind: string, seconds: number): number => (kind === 'read' ? 20_000 : 15_000) + 700 * seconds;
