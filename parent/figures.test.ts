import { expect, test } from 'vitest';
import { dayOf } from '../shared/dates';
import type { MetricsRow, StateCopy } from '../shared/wire';
import { dates, written } from './chart';
import { coverageText, maSeries, retellFlag } from './figures';
import { dayText, inWeek, timeText, weekLines } from './week';

const now = new Date(2027, 0, 3, 12);

test('days without a year fall on the latest such day', () => {
  expect(dayOf('03.01', now)).toEqual(new Date(2027, 0, 3));
  expect(dayOf('30.12 18:05', now)).toEqual(new Date(2026, 11, 30));
  expect(dayOf('скоро', now)).toBeNull();
  const days = ['03.01', '28.12', '27.12', '20.11', '04.01', '02.01.2026', '02.01.2027', ''];
  expect(days.filter((day) => inWeek(day, now))).toEqual(['03.01', '28.12', '02.01.2027']);
});

test('days and times have one form; long ago they tell the year', () => {
  expect([dayText('30.12.2026', now), dayText('30.12.2025', now)]).toEqual(['30.12', '30.12.2025']);
  expect([timeText('2026-12-30T18:05:11', now), timeText('', now)]).toEqual(['30.12 18:05', '']);
});

test('the week tells what changed', () => {
  const read = (d: string, wpm_net: number): MetricsRow => ({ kind: 'read', d, story: '', wpm_net });
  const retell = (coverage: number, more = {}): MetricsRow => ({
    kind: 'retell',
    d: '02.01',
    story: '',
    coverage,
    ...more,
  });
  const lines = (state: StateCopy, metrics: MetricsRow[] = []): string[] =>
    weekLines(state, metrics, now).map(({ text, value }) => (value === undefined ? text : `${text}: ${value}`));
  const events = [
    { t: 'a', v: '+5', d: '03.01' },
    { t: 'b', v: '', d: '03.01' },
    { t: 'c', v: '+5', d: '01.09' },
  ];
  const level = 'Уровень чтения в игре: 1 из 3';
  const reads = [read('01.09', 30), read('01.01', 50), read('03.01', 50)];
  expect(lines({ events, savedAt: '2026-12-31T12:00:00' }, reads)).toEqual([
    'Занятий за 7 дней: 1 из 6',
    'Правильных слов/мин за неделю: +0',
    'Растёт — темп хороший. Хвалите за усилие, не за результат',
    level,
  ]);
  expect(lines({}, [...reads, read('03.01', 49)]).slice(1, 3)).toEqual([
    'Правильных слов/мин за неделю: -1',
    'Пока ровно — это норма. Главное — регулярность',
  ]);
  expect(lines({ events: Array(7).fill(events[0]) })[0]).toBe('Занятий за 7 дней: 7');
  expect(
    lines(
      {
        savedAt: '2026-12-31T11:00:00',
        wcpm: [
          { d: '01.09', wpm: 70 },
          { d: '02.01', wpm: 60 },
        ],
        skill: 2,
      },
      [retell(50), retell(75), retell(0, { off_story: true }), retell(0, { by_length: true })],
    ),
  ).toEqual([
    'Занятий за 7 дней: 0 из 6',
    'За 7 дней один замер: 60 слов/мин · лучший за месяц 70',
    'Пересказов с оценкой за неделю: 2 · ср. охват 63%',
    'Ребёнок не заходил больше 3 дней — предложите короткий матч без давления',
    'Уровень чтения в игре: 2 из 3',
  ]);
  expect(lines({ wcpm: [{ d: '02.01', wpm: 60 }] })[1]).toBe('Первый замер сделан — со второго начнётся динамика');
});

test('small sums', () => {
  expect(maSeries([50, 60, 70, 71], 3)).toEqual([50, 55, 60, 67]);
  expect(retellFlag({ other_part: true, too_short: true })).toBe('очень короткий пересказ');
  expect([0, 2, undefined].map((stars) => coverageText({ coverage: 40, stars }))).toEqual([
    '40% · 0★',
    '40% · ★★',
    '40% · ★',
  ]);
  expect(coverageText({ stars: 3, by_length: true })).toBe('по длине · ★★★');
  // all values while there is room; then the last, the record and the first, as far as they don't touch
  expect([...written([1, 2, 3], 100)]).toEqual([0, 1, 2]);
  expect([...written([1, 9, 2, 3, 2, 3, 2, 3, 4], 10)]).toEqual([8, 1]);
  expect(dates('03.01', '03.01', 8, 176).match(/03\.01/g)).toHaveLength(1);
  expect(dates('03.01', '05.01', 8, 176)).toMatch(/03\.01.*05\.01/);
});
