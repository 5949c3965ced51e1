import { describe, expect, test } from 'vitest';
import { DEFAULT_STORIES, WORKS } from '../../app/content/stories';
import type { Story } from '../../app/content/types';
import { hearingFaults } from './hearing';
import { problemFaults, resultOf } from './lessons';
import { rhymes, slugOf, spellingFaults } from './russian';
import { storyFaults } from './stories';

describe('what the checks know about Russian', () => {
  test.each([
    ['Сидит ворона', 'На макушке клёна', true],
    ['Сорока села на порог', 'И съела утренний пирог', true],
    ['Он спал до самого обеда', 'И не заметил он соседа', true],
    ['В саду цветёт морозный луг', 'Ко мне идёт мой старый друг', true],
    ['Плывёт по речке лодка', 'Её мне видно чётко', true],
    ['Обеда нет, друзья', 'Пока ещё нельзя', true],
    ['Упало в реку весло', 'Стояло в поле окно', false],
    ['На крыше кошка танцевала', 'А мышка песню напевала', true],
    ['Корова съела всю крапиву', 'И вот звенит её звонок', false],
  ])('«%s» and «%s» rhyme: %s', (one, other, expected) => {
    expect(rhymes(one, other)).toBe(expected);
  });

  test('titles become slugs', () => {
    expect(slugOf('Щука, цапля и объявление № 5')).toBe('schuka-tsaplya-i-obyavlenie-5');
  });

  test('a lost «ё» and foreign signs are named', () => {
    expect(spellingFaults('Ёжик шёл домой. «Всё!» — сказал он.')).toEqual([]);
    expect(spellingFaults('Ежик "шёл" - домой').join()).toMatch(/quotation mark.*dash.*«Ежик» in place of «ёжик»/);
  });

  test('worked solutions are counted, not believed', () => {
    expect(['7 × 3 + 4', '(16 + 20) : 4', '50 − 5 × 6', '12 + 8 − 5', '10 − 2 − 3'].map(resultOf)).toEqual([
      25, 9, 20, 15, 5,
    ]);
    const faults = (t: string, a: number, s: string) => problemFaults([{ t, a, s }], []).join('\n');
    expect(faults('Было 3 мяча и ещё два. Сколько всего?', 5, '3 + 2 = 5 мячей')).not.toContain('Problem 1');
    expect(faults('Было 3 мяча и ещё 4. Сколько всего?', 8, '3 + 4 = 8 мячей')).toContain('«3 + 4 = 8» is wrong');
    expect(faults('Было 3 мяча. Сколько всего?', 7, '3 + 4 = 7 мячей')).toContain('uses 4, which nobody has given');
  });
});

test.each<[string, Partial<Story>]>([
  [
    'fact 1 «Что слон купил самолёт» is not heard in its own words',
    { facts: ['Что слон купил самолёт', 'a', 'b', 'c', 'd'] },
  ],
  ['has 10 characters, not 700 to 1800', { text: 'Ёжик спит.' }],
  ['its missQ has 11 characters', { missQ: 'А что потом' }],
  ['is not heard in its own text, by «слон жираф»', { keywords: [[['слон', 'жираф']]] }],
  ['its alias «слон» is no word of the text', { aliases: { слон: ['слоник'] } }],
])('a faulty story is found: %s', (fault, broken) => {
  expect(storyFaults(WORKS, [{ ...DEFAULT_STORIES[0]!, ...broken }]).join('\n')).toContain(fault);
});

test('a list that hears every text is found', () => {
  const [first, ...others] = DEFAULT_STORIES.slice(0, 6) as [Story, ...Story[]];
  const keywords = [[['ёжиха', 'она', 'он']], ...first.keywords!.slice(1)];
  expect(hearingFaults([{ ...first, keywords }, ...others]).join('\n')).toMatch(
    /fact 1 .* is heard in 5 of 5 other texts/,
  );
});
