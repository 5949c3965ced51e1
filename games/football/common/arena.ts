// Which arena a round is played in. What its id looks like is each game's own.
import type { Round } from '../../kit/contract';

export type Arena = Round['arena'];

export function arenaOf(round: Round): Arena {
  if (round.gold) return 'gold';
  if (round.arena === 'dream') return round.dream ? 'dream' : 'club';
  return round.arena === 'a2' || round.arena === 'a3' ? round.arena : 'club';
}
