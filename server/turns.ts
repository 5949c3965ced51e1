// Where one thing is done at a time, everybody comes in turn, however much one of them has brought.

/** So many names are remembered: who was served before them counts as never served. */
const MOST = 1000;

/** The first thing of whoever was never served, or longest ago. `served` holds their names in that order. */
export function inTurn<T>(waiting: T[], nameOf: (one: T) => string, served: string[]): T {
  const turn = (one: T): number => served.indexOf(nameOf(one));
  const next = waiting.reduce((first, one) => (turn(one) < turn(first) ? one : first));
  if (turn(next) >= 0) served.splice(turn(next), 1);
  served.push(nameOf(next));
  if (served.length > MOST) served.shift();
  return next;
}
