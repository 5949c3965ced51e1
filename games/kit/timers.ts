// Delayed actions on game time: a pause, hit-stop and slow motion delay them with the game.

export interface Timer {
  /** Seconds left. */
  t: number;
  fn: () => void;
}

/** A game's state record with its waiting actions. Emptying the list cancels them, also in the middle of a step. */
export interface Timed {
  timers: Timer[];
}

export const later = (state: Timed, sec: number, fn: () => void): void => void state.timers.push({ t: sec, fn });

/** One step. Actions that are due together run in the given order; what they add waits for the next step. */
export function runTimers(state: Timed, dt: number, order: 'oldest first' | 'newest first' = 'oldest first'): void {
  if (!state.timers.length) return;
  const due = state.timers.filter((timer) => (timer.t -= dt) <= 0);
  if (order === 'newest first') due.reverse();
  for (const timer of due) {
    const at = state.timers.indexOf(timer);
    if (at < 0) continue;
    state.timers.splice(at, 1);
    timer.fn();
  }
}
