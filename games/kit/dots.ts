// The dots above a round: one for each shot, wave or phase.

/** The states that `hud.dot` gives a dot. Before its first one, a dot waits. */
export const DOT = { good: 1, almost: 2, current: 3 } as const;
