// The narrator's lines during play, kept apart so that he doesn't chatter.
import type { GameLine } from '../../shared/lines';
import type { Ctx } from './contract';

/** A game's state record with the moment of its last line. */
export interface Speaking {
  ctx: Pick<Ctx, 'voice'>;
  /** On the clock that the game passes as `now`; far below 0 at first. */
  sayT: number;
}

/** Says a line, unless one began less than `gap` seconds ago: then it returns false. */
export function saySpaced(state: Speaking, id: GameLine, now: number, gap: number): boolean {
  if (now - state.sayT < gap) return false;
  state.sayT = now;
  state.ctx.voice(id).catch(() => {});
  return true;
}
