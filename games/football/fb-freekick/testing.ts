// What the tests and the pictures of the game share.
import { CARD_IMG } from '../../../shared/names';
import { MOVES, type Move } from './content';

/** A captain from the deck who brings this move. */
export function captainWith(move: Move) {
  const name = Object.keys(MOVES).find((id) => MOVES[id] === move)!;
  const photo = `../img/cards/${CARD_IMG[name]}`;
  return { id: name, name, short: name.split(' ')[1]!, num: 9, role: '', photo, cel: null };
}
