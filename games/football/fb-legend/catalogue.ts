// The six goals as the hub lists them. A goal's number is its place here, counted from 1.
import { DECK_24 } from '../../../shared/names';
import type { Legend } from '../../kit/contract';
import { FOLDER } from '../common/folder';
import type { GearLayer } from '../common/kicker';

export const PICTURES = `${FOLDER}fb-legend/`;

/** The goal's id, the scorer's place in the deck, the year; hair and skin as the portrait shows them. */
const ROWS = [
  ['vihoreva-shatolyun-1987', 3, 1987, 'ponytail', '#c8502b', null],
  ['pereletov-solncebor-1999', 9, 1999, 'short', '#5a3420', null],
  ['gromushkin-zvonnica-2005', 6, 2005, 'short', '#f0c24b', null],
  ['pruzhinin-zhuravli-1973', 11, 1973, 'curls', '#5a3420', null],
  ['udarceva-estrelyada-2013', 22, 2013, 'buns', '#2b1a14', null],
  ['soleyra-shneetal-2021', 1, 2021, 'curls', '#2b1a14', 'tan'],
] as const;

export const LEGENDS = ROWS.map(([id, card, year], i) => {
  const player = DECK_24[card]!.name;
  return { id, player, name: player.split(' ').pop()!, year, lvl: i + 1, icon: `${PICTURES}g${i + 1}.webp` };
}) satisfies Legend[];

/** Laid over the hero, who plays them all: card and film must show one person. */
export const SCORERS = ROWS.map(([, , , hair, color, skin]): GearLayer[] => [
  ...(skin ? [{ layer: skin, color: null }] : []),
  { layer: hair, color },
]);
