// The dots above a round: one for each shot, wave or phase.

/** What a dot shows for `hud.dot`; until then it waits. */
export const DOT = { good: 1, almost: 2, current: 3 } as const;
