// Every word and figure that stands in the film or on the lane, written before play: writing one costs a whole frame.
import { INK } from '../../kit/pen';
import type { Sheets } from '../../kit/sheets';
import { type Chore, type Lettering, newStamps, type Stamp, stamp } from '../common/stamps';
import { GOLD, ROSE, WHITE } from './colors';
import type { Filming } from './filming';

const DIGITS = [...'0123456789'];

export type Words = ReturnType<typeof wordsOf>;

export function wordsOf({ ctx, set, attack }: Filming, sheets: Sheets, chores: Chore[]) {
  const stamps = newStamps(sheets);
  const word = (text: string, o: Lettering) => stamp(stamps, chores, text, o);
  const outlined = (size: number, color: string): Lettering => ({ size, color, stroke: INK });
  /** What a changing number is put together from. */
  const figures = (o: Lettering, ...more: string[]): Record<string, Stamp> =>
    Object.fromEntries([...DIGITS, ...more].map((text) => [text, word(text, o)]));
  const { BOARD, CAPB, cap, club } = set;
  const { num } = attack.goal;
  const onBoard = { size: 20, color: BOARD?.dark ? INK : WHITE };
  return {
    match: figures(outlined(24, WHITE), '%'),
    combo: figures(outlined(22, GOLD), '×'),
    ghost: figures(outlined(14, ctx.ghost.color), '%', 'тень '),
    turbo: word('ТУРБО', { size: 13, color: ROSE }),
    /** The numbers over the scorer and over the captain. */
    scorer: word(num, outlined(15, WHITE)),
    captain: cap?.num ? word(String(cap.num), outlined(14, WHITE)) : null,
    plate: cap && word(cap.num ? `${cap.num} · ${CAPB}` : CAPB, { size: 11, color: WHITE }),
    chip: club && word(club.short, { size: 9, color: club.dark ? INK : WHITE }),
    board: BOARD && word(BOARD.text, onBoard),
    captainsBoard: CAPB ? word(CAPB, onBoard) : null,
    shirt: word(num, { size: 36, color: '#141a2a', stroke: WHITE }),
  };
}
