// What the narrator Тембрик says in the games, by the number of the recording.

export const GAME_LINES: Record<string, string> = {};
