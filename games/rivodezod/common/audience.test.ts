import { expect, it } from 'vitest';
import { RW3_ARTISTS } from '../../../shared/names';
import { friendName, nameLines } from './audience';

it('cuts no performer’s name, and sets each in lines that a narrow plate holds', () => {
  for (const { n } of RW3_ARTISTS) {
    const lines = nameLines(friendName({ short: n }));
    expect(lines.join(' ')).toBe(n);
    for (const line of lines) expect(line.length, n).toBeLessThanOrEqual(12);
  }
});
