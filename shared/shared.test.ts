import { createHash } from 'node:crypto';
import { expect, test } from 'vitest';
import { CONSENT_TEXT, CONSENT_VERSION } from './consent';
import { addDays, localDay, weekDay } from './dates';
import { rng } from './rng';
import { rw3Esc, rw3Fill, rw3Fmt, rw3Pl, unbroken } from './text';

test('the plural follows the last two digits', () => {
  const forms = ['факт', 'факта', 'фактов'] as const;
  const numbersWith = (form: string) =>
    [0, 1, 2, 4, 5, 11, 14, 19, 20, 21, 22, 101, 111, -3].filter((n) => rw3Pl(n, forms) === form);
  expect(forms.map(numbersWith)).toEqual([
    [1, 21, 101],
    [2, 4, 22, -3],
    [0, 5, 11, 14, 19, 20, 111],
  ]);
});

test('texts are filled, escaped and grouped', () => {
  expect(rw3Fill('{who} и {nobody}: {n}', { who: 'Соня', n: 0 })).toBe('Соня и {nobody}: 0');
  expect(rw3Esc('<b title="я & ты">')).toBe('&lt;b title=&quot;я &amp; ты&quot;&gt;');
  expect([rw3Esc(null), rw3Esc(0)]).toEqual(['', '0']);
  expect([7000, 1234567.5, 999, 0, null].map(rw3Fmt)).toEqual(['7\u00a0000', '1\u00a0234\u00a0567,5', '999', '0', '0']);
});

test('a short word or a number stays with the next one, and no line begins with a dash or a dot', () => {
  expect(unbroken('Сыграй в «Хит» — или в ещё 2 игры · и спой – тут').replace(/\u00a0/g, '_')).toBe(
    'Сыграй в_«Хит»_— или в_ещё 2_игры_· и_спой_– тут',
  );
  expect(unbroken('1-й класс: 2–3 слова')).toBe('1-\u2060й класс: 2–\u20603\u00a0слова');
});

test('days step over months, years and clock changes', () => {
  expect([addDays('2026-12-31', 1), addDays('2028-03-01', -1), addDays('2026-03-28', 2)]).toEqual([
    '2027-01-01',
    '2028-02-29',
    '2026-03-30',
  ]);
  expect([weekDay('2026-12-21'), weekDay('2026-12-27')]).toEqual([0, 6]);
  expect(localDay(new Date(2026, 0, 5, 23, 59))).toBe('2026-01-05');
});

test('a seed always gives its own sequence', () => {
  // Frozen: ghosts on children's phones are rebuilt from their seeds.
  const first = [0, 1, 42, 0xffffffff].map((seed) => Math.floor(rng(seed)() * 2 ** 32));
  expect(first).toMatchInlineSnapshot(`
    [
      2899526011,
      2420951833,
      1959603763,
      2300869303,
    ]
  `);
  const numbers = rng(0);
  const mean = Array.from({ length: 20_000 }, () => numbers()).reduce((a, b) => a + b) / 20_000;
  expect(Math.abs(mean - 0.5)).toBeLessThan(0.01);
  const faces = new Set(Array.from({ length: 300 }, () => numbers.int(1, 6)));
  expect([...faces].sort()).toEqual([1, 2, 3, 4, 5, 6]);
});

test('a consent of other words has another version', () => {
  const text = createHash('sha256').update(CONSENT_TEXT).digest('hex').slice(0, 8);
  expect(`${CONSENT_VERSION} ${text}`, 'raise CONSENT_VERSION, and write both here').toBe('1 dc2c43d1');
});
