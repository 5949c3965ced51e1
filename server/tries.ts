// Counting what strangers may do only so often.

const WINDOW = 15 * 60_000;
/** No limit is higher. */
const MOST = 100;
const noted = new Map<string, number[]>();

/** How often this was noted in the last 15 minutes, or since a later moment. */
export const triesOf = (what: string, since = 0): number =>
  (noted.get(what) ?? []).filter((at) => at >= Math.max(since, Date.now() - WINDOW)).length;

export function noteTry(what: string): void {
  noted.set(what, [...(noted.get(what) ?? []), Date.now()].slice(-MOST));
}

/** Notes one more for this asker, unless there were too many. Whoever asks from this machine itself is not limited. */
export function mayTry(what: string, from: string, most: number): boolean {
  const who = `${what} ${from}`;
  if (from && triesOf(who) >= most) return false;
  if (from) noteTry(who);
  return true;
}

export function forgetOldTries(): void {
  for (const what of noted.keys()) if (!triesOf(what)) noted.delete(what);
}
