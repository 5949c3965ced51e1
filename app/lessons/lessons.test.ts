/*
 * Checks the rules behind the lessons: counting lesson days, splitting text and matching it to the
 * sound, choosing and checking problems, and judging and charting reading speed. Most tests feed
 * plain values to one or two imported functions and compare the results, sharing no state. The
 * problem tests also read the real PROBLEMS and PROBLEMS_SCENE lists, so editing or reordering
 * that content can make them fail.
 */
import { describe, expect, test } from 'vitest';
import { PROBLEMS, PROBLEMS_SCENE } from '../content/problems';
import { sentencesOf } from '../content/shelf';
import type { Cue } from '../content/types';
import { chartHTML, readingMinutes, speedTiles, validReading } from '../shell/speed/speed';
import { dayType, lessonNumber } from './calendar';
import { characterAt, wordAt, wordsOf } from './narration/words';
import { RING, voiceStrength } from './retell/voice';
import { nextProblem, operationsOf, solvedFor, typedNumber } from './task/problem';

// Both days count, Sundays don't: from Monday the 7th to Monday the 14th is six days plus one,
// lesson 7. The count stops at 50, and a start in the future or an unreadable one gives 0.
test.each([
  ['2026-09-06', '2026-09-06', 0, 'А'], // a Sunday doesn't count
  ['2026-09-06', '2026-09-07', 1, 'А'],
  ['2026-09-06', '2026-09-09', 3, 'В'],
  ['2026-09-07', '2026-09-14', 7, 'Б'],
  ['2026-09-07', '2026-09-21', 13, 'Б'],
  ['2026-09-07', '2026-09-18', 11, 'Т'],
  ['2026-09-07', '2026-09-20', 12, 'О'],
  ['2020-01-01', '2026-09-19', 50, 'А'],
  ['2027-01-01', '2026-09-19', 0, 'А'],
  ['soon', '2026-09-19', 0, 'А'],
])('first start %s: on %s lesson %i of type %s', (start, today, lesson, type) => {
  expect(lessonNumber(start, today)).toBe(lesson);
  expect(dayType(lesson, today)).toBe(type);
});

// The mark inside «Стой!» ends no sentence because the phrase runs on. Eleven takes the plural
// ending although it ends in 1.
test.each([
  ['Без точки', '1 предложение'],
  ['«Стой!» — сказал он. Кто там?\nТишина!', '3 предложения'],
  ['Да. '.repeat(11), '11 предложений'],
])('«%s» has %s', (text, chip) => {
  expect(sentencesOf(text)).toBe(chip);
});

test('the light follows the cues of a recording, and runs evenly without them', () => {
  const piece = { file: '', text: '', start: 10, len: 100, dur: 8 };
  // Without cues, second 4 of 8 is halfway, so 10 + 50 = 60; second 9 is past the end and stays at
  // 110.
  expect([0, 4, 9].map((second) => characterAt(piece, second))).toEqual([10, 60, 110]);
  const cues: Cue[] = [
    [10, 0.1],
    [17, 4],
  ];
  // A real length of 8.05 against the noted 8 is close enough to keep the cues. At 16 they are
  // dropped for an even pace: 10 + 100 × 4 / 16 = 35.
  expect([0, 3.9, 4, 9].map((second) => characterAt({ ...piece, cues }, second, 8.05))).toEqual([10, 10, 17, 17]);
  // Somebody has put a slower reading in its place.
  expect(characterAt({ ...piece, cues }, 4, 16)).toBe(35);
});

// Positions are UTF-16 units, so the hedgehog takes 15 and 16. The second of two spaces becomes an
// empty word of its own.
test('a word owns its punctuation, its line breaks and the space after it', () => {
  const words = wordsOf('Ёж  спит.\nТихо 🦔 всем');
  expect(words.map((word) => word.text)).toEqual(['Ёж', '', 'спит.\nТихо', '🦔', 'всем']);
  const owner = (ci: number) => words[wordAt(words, ci)]?.text;
  expect([0, 2, 3, 4, 13, 14, 15, 16, 17, 21, 22].map(owner)).toEqual([
    'Ёж',
    'Ёж',
    '',
    'спит.\nТихо',
    'спит.\nТихо',
    'спит.\nТихо',
    '🦔',
    '🦔',
    '🦔',
    'всем',
    'всем',
  ]);
  // Position 22, the text's length, still belongs to the last word; only beyond it comes -1.
  expect([-1, 23, 99].map((ci) => wordAt(words, ci))).toEqual([-1, -1, -1]);
});

test.each([
  [1, 1],
  [2, 1],
  [3, 2],
  [4, 3],
])('in grade %i the problems begin with level %i, and none comes again before all others', (grade, first) => {
  const weeks = Array.from({ length: 60 }, (_, solved) => nextProblem(solved, grade, 'football'));
  const left = PROBLEMS.indexOf(weeks[0]!.p);
  // Grade 1 cycles through 20 problems; other grades run from their first problem to the end of
  // the list.
  const all = grade === 1 ? 20 : PROBLEMS.length - left;
  expect(new Set(weeks.slice(0, all).map(({ p }) => p)).size).toBe(all);
  for (let i = 0; i < 48; i++) expect(new Set(weeks.slice(i, i + 12).map(({ p }) => p)).size).toBe(12);
  const tiers = weeks.map(({ tier }) => tier);
  expect([tiers[0], tiers.slice(30).every((tier) => (grade === 1 ? tier === 1 : tier >= 3))]).toEqual([first, true]);
  // The other theme takes its problem from the parallel list at the same index.
  expect(nextProblem(5, grade, 'rivodezod').p).toBe(PROBLEMS_SCENE[left + 5]);
});

// A large count earned in grade 1 is dropped on moving up, while a small one is kept.
test.each([
  [36, true, 2, 0], // or the hardest problems would follow
  [36, true, 1, 36],
  [7, true, 2, 7], // or last week's would come again
  [36, false, 3, 36],
])('of %i problems, solved in grade 1: %s, grade %i counts %i', (n, first, grade, counted) => {
  expect(solvedFor({ n, date: '', first }, grade)).toBe(counted);
});

test('a first-grader only adds and takes away, all year long', () => {
  for (let solved = 0; solved < 40; solved++) {
    expect(nextProblem(solved, 1, 'football').p.s).toMatch(/^\d+ [+−] \d+ = \d+ /);
  }
});

describe('the problems', () => {
  const numbers = (text: string) => text.match(/\d+/g)?.map(Number);
  test.each(PROBLEMS.map((problem, i) => [i, problem, PROBLEMS_SCENE[i]!] as const))('%i', (_, pitch, stage) => {
    // Step numbers such as "1) " are stripped first, as their bracket would otherwise be caught in
    // the sum and break its syntax.
    for (const { t, a, s } of [pitch, stage]) {
      // Every step of the solution is true, and the last one gives the answer.
      const steps = [...s.replace(/^\d\) /gm, '').matchAll(/([\d+−×:() ]+) = (\d+)/g)];
      for (const [, sum, result] of steps) {
        // Schoolbook signs become JavaScript operators, so the sum is really calculated.
        const value = Function(`return ${sum!.replace(/−/g, '-').replace(/×/g, '*').replace(/:/g, '/')}`)();
        expect(value).toBe(Number(result));
      }
      expect(Number(steps.at(-1)![2])).toBe(a);
      expect(t.endsWith('?')).toBe(true);
    }
    // Both versions must share numbers, since one index serves either list.
    expect(stage.a).toBe(pitch.a);
    expect(numbers(stage.s)).toEqual(numbers(pitch.s));
  });
});

// Spaces, non-breaking ones too, join groups of digits, but a word ends the number.
test('a typed answer is read as schoolbooks print numbers', () => {
  const typed = ['12 500', '1\u00a0000\u00a0000', '5 яблок', '2 и 300'];
  expect(typed.map(typedNumber)).toEqual([12_500, 1_000_000, 5, 2]);
});

test('a problem tells how many operations it takes', () => {
  const homework = { t: 'Сколько?', a: 3, s: 'Спроси у мамы или папы, как решали в школе' };
  expect([PROBLEMS[0]!, PROBLEMS[27]!, PROBLEMS[40]!, homework].map(operationsOf)).toEqual([1, 2, 3, 0]);
});

test('a reading counts when nobody could have read faster', () => {
  // The limit isn't one fixed rate: 12 in 5 is refused though it is slower than 88 in 30.
  expect([29, 30].map((dur) => validReading(88, dur))).toEqual([false, true]);
  expect([5, 6].map((dur) => validReading(12, dur))).toEqual([false, true]);
  expect([readingMinutes(30, 1), readingMinutes(400, 2)]).toEqual([1, 5]);
  const measures = (...speeds: number[]) => speeds.map((wpm) => ({ d: '01.09', wpm }));
  // The tiles are the best, the rounded mean (47.5 gives 48) and the latest minus the first; only
  // a gain becomes a string with a plus.
  expect(speedTiles(measures(40, 55)).map(([value]) => value)).toEqual([55, 48, '+15']);
  expect(speedTiles(measures(55, 40)).map(([value]) => value)).toEqual([55, 48, -15]);
});

test('ring and button swell with the voice', () => {
  // Samples at 128 are the resting level, and 0 is the farthest swing from it.
  const swell = (byte: number) => {
    const k = voiceStrength(new Uint8Array(256).fill(byte));
    return [RING.alpha(k), RING.scale(k), RING.button(k)];
  };
  expect(swell(128)).toEqual([0.25, 0.7, 1]);
  expect(swell(0)).toEqual([1, 1.25, 1.07]);
});

test('a crowded chart names the first, the latest and the best speed', () => {
  const wcpm = [60, ...Array.from({ length: 27 }, () => 80), 120, 110].map((wpm) => ({ d: '01.02', wpm }));
  // The best comes last in the markup, although it was measured before the latest.
  const named = [...chartHTML(wcpm).matchAll(/class="value"[^>]*>(\d+)/g)].map(([, value]) => value);
  expect(named).toEqual(['60', '110', '120']);
  expect(chartHTML(wcpm).match(/01\.02/g)).toHaveLength(1); // all on one day
});
