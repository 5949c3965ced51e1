// The moves of a footballer on TV, in the order of their frames. Hero and rival have the same ones.
import { bicycle, cannon, fall, header, jump, scissors, volley } from '../poses/duel';
import { cheer, dribble, feint, kick, run } from '../poses/player';
import { type Move, RUNNING } from './camera';

export const PLAYER_MOVES: Move[] = [
  { keys: run, ...RUNNING },
  { keys: dribble, loop: true },
  { keys: kick },
  { keys: feint, spin: [0, 34, 76, 170, 262, 345] },
  { keys: cheer, loop: true, toCamera: true },
];
export const DUEL_MOVES: Move[] = [jump, header, bicycle, volley, cannon, fall].map((keys) => ({ keys }));
export const SCISSORS_MOVES: Move[] = [{ keys: scissors }];
