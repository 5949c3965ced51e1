// The narrator's recorded lines of the games: id → recording, relative to the games folder.
import { GAME_LINES } from '../shared/lines';

export const VOICE_GAMES: { lines: Record<string, string> } = {
  lines: Object.fromEntries(Object.keys(GAME_LINES).map((id) => [id, `../audio/tembrik/games/${id}.mp3`])),
};
