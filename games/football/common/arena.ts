// Which arena a round is played in. How an arena looks is up to each game.
import type { Round } from '../../kit/contract';

export type Arena = Round['arena'];

export function arenaOf(round: Round): Arena {
  if (round.gold) return 'gold';
  if (round.arena === 'dream') return round.dream ? 'dream' : 'club';
  return round.arena === 'a2' || round.arena === 'a3' ? round.arena : 'club';
}
