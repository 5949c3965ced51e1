import { expect, test } from 'vitest';
import { weekSums } from './week';

const earned = (d: string, v: string) => ({ t: '', v, d });

test('the week holds today and the six days before, by weekday', () => {
  const friday = new Date(2026, 2, 13, 15);
  const feed = [
    earned('13.03', '+2'),
    earned('07.03', '+3'),
    earned('06.03', '+5'),
    earned('12.03', ''),
    earned('', '+9'),
  ];
  expect(weekSums(feed, friday)).toEqual([0, 0, 0, 0, 2, 3, 0]);
});

test("December's minutes don't count in January: the feed carries no year", () => {
  expect(weekSums([earned('31.12', '+4')], new Date(2026, 0, 2, 12))).toEqual([0, 0, 0, 0, 0, 0, 0]);
});
