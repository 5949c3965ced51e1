import { expect, test } from 'vitest';
import { keptEvents, minutesOn, weekSums } from './week';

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

test('a day that comes back after a journey still has its minutes', () => {
  const feed = [earned('28.12', '+2'), earned('27.12', '+3'), earned('27.12', ''), earned('27.12', '+2')];
  expect(['27.12', '28.12', '29.12'].map((day) => minutesOn(feed, day))).toEqual([5, 2, 0]);
});

test("December's minutes still count in the first days of January", () => {
  expect(weekSums([earned('31.12', '+4')], new Date(2027, 0, 2, 12))).toEqual([0, 0, 0, 4, 0, 0, 0]);
});

test('an eager week is stored whole, an old line only among the newest 20', () => {
  const friday = new Date(2026, 2, 13, 15);
  const week = ['13', '12', '11', '10', '09', '08', '07', '06'].flatMap((day) =>
    Array.from({ length: 4 }, (_, i) => earned(`${day}.03`, i ? '+2' : '')),
  );
  const kept = keptEvents(week, friday);
  expect(weekSums(kept, friday)).toEqual([6, 6, 6, 6, 6, 6, 6]);
  expect(kept).toHaveLength(20 + 6);
  expect(keptEvents(Array(25).fill(earned('01.02', '+1')), friday)).toHaveLength(20);
});
