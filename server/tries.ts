// Counts what strangers may do only so many times in a quarter of an hour.

const WINDOW = 15 * 60_000;
/** So many tries of one name are remembered: no limit is higher. */
const MOST = 100;
/** So many names are remembered: whoever makes up ever new ones must not fill the memory with them. */
const NAMES = 20_000;
/** The name that was noted last stands at the end. */
const noted = new Map<string, number[]>();

/** How often this was noted in the last 15 minutes, or since a later moment. */
export const triesOf = (what: string, since = 0): number =>
  (noted.get(what) ?? []).filter((at) => at >= Math.max(since, Date.now() - WINDOW)).length;

export function noteTry(what: string): void {
  const tries = [...(noted.get(what) ?? []), Date.now()].slice(-MOST);
  noted.delete(what);
  noted.set(what, tries);
  if (noted.size > NAMES) noted.delete(noted.keys().next().value!);
}

/** Notes one more for this asker, unless there were too many. Whoever asks from this machine itself is not limited. */
export function mayTry(what: string, from: string, most: number): boolean {
  const who = `${what} ${from}`;
  if (from && triesOf(who) >= most) return false;
  if (from) noteTry(who);
  return true;
}
