// The six goals as the hub lists them. A goal's number is its place here, counted from 1.
import { DECK_24 } from '../../../shared/names';
import type { Legend } from '../../kit/contract';
import { FOLDER } from '../common/folder';

export const PICTURES = `${FOLDER}fb-legend/`;

/** The goal's id, the scorer's place in the deck, the year. */
const ROWS = [
  ['vihoreva-shatolyun-1987', 3, 1987],
  ['pereletov-solncebor-1999', 9, 1999],
  ['gromushkin-zvonnica-2005', 6, 2005],
  ['pruzhinin-zhuravli-1973', 11, 1973],
  ['udarceva-estrelyada-2013', 22, 2013],
  ['soleyra-shneetal-2021', 1, 2021],
] as const;

export const LEGENDS = ROWS.map(([id, card, year], i) => {
  const player = DECK_24[card]!.name;
  return { id, player, name: player.split(' ').pop()!, year, lvl: i + 1, icon: `${PICTURES}g${i + 1}.webp` };
}) satisfies Legend[];
