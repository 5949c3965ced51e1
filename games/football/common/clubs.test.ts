import { expect, it } from 'vitest';
import { abroad, rw3Colors } from '../../../shared/clubs';
import { RW3_ACAD, RW3_LEAGUES, RW3_RPL, RW3_YARD } from '../../../shared/names';
import '../clubs.script';
import type { Round } from '../../kit/contract';
import { clubCol, rivalPool } from './clubs';

it.each([
  ['yard', 'Дворовая команда', 15, RW3_YARD],
  ['league', RW3_RPL[3]!, 15, RW3_RPL],
  ['europe', abroad('ger', 1), 17, RW3_LEAGUES.ger.clubs],
  ['europe', 'Неведомый клуб', 20, RW3_LEAGUES.eng.clubs],
  ['legend', abroad('esp', 1), 13, Object.values(RW3_LEAGUES).flatMap(({ clubs }) => clubs)],
])('a child of the kind %s at %s meets the others of that league', (kind, name, count, league) => {
  const pool = rivalPool({ kind, name } as Round['club']);
  expect(new Set(pool).size).toBe(count);
  expect(pool).not.toContain(name);
  expect(league).toEqual(expect.arrayContaining([...pool]));
});

it('gives every club the colours it has in the career', () => {
  for (const name of [...RW3_YARD, ...RW3_ACAD, ...RW3_RPL]) {
    expect(clubCol(name).slice(0, 3)).toEqual(rw3Colors(name).slice(0, 3));
  }
});
