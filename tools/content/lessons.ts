// Checks the other texts of the lessons: reading bank, word problems, stories of the cards, the narrator's lines.

import { sentenceCount } from '../../app/content/shelf';
import type { CardStory, Problem, ReadingText } from '../../app/content/types';
import { RW3_ARTISTS, RW3_COLORS, RW3_DECK } from '../../shared/names';
import { hearingFaults } from './hearing';
import { rhymes, slugOf, spellingFaults, wordsOf } from './russian';
import { factFaults, repeated } from './stories';

// ---------------------------------------------------------------- reading

/** The fewest words of each level. */
const READING_LEVELS = [80, 145, 250, 450];

/** Verse has lines of a few words, prose has paragraphs. */
const isVerse = (text: string) => text.length / text.split('\n').length < 60;

export function readingFaults(bank: readonly ReadingText[], titles: readonly string[]): string[] {
  const faults: string[] = [];
  for (const id of repeated(bank.map((text) => text.id))) faults.push(`Two reading texts have the id ${id}.`);
  bank.forEach((item, i) => {
    const { id, title, author, text, words, level } = item;
    const say = (fault: string) => faults.push(`${id}: ${fault}.`);
    const count = text.split(/\s+/).filter((piece) => wordsOf(piece).length).length;
    if (id !== `rd-${slugOf(title)}` || id.length > 31)
      say(`should be called "rd-${slugOf(title)}", at most 31 characters`);
    if (titles.includes(title)) say(`shares its title «${title}» with a story`);
    if (words !== count) say(`says it has ${words} words, but has ${count}`);
    const fits = READING_LEVELS.filter((fewest) => count >= fewest).length;
    if (level !== fits) say(`has ${count} words, which is of level ${fits}, not ${level}`);
    if (words < (bank[i - 1]?.words ?? 0)) say('is shorter than the text before it');
    for (const fault of spellingFaults(`${title}. ${author}. ${text}`)) say(fault);
    if (isVerse(text)) for (const line of unrhymed(text)) say(`no line near «${line}» rhymes with it`);
  });
  return faults;
}

/** Lines that rhyme with none of the four before and after them. */
function unrhymed(text: string): string[] {
  const lines = text.split('\n').filter(Boolean);
  return lines.filter((line, i) => {
    const near = lines.slice(Math.max(0, i - 4), i + 5);
    return !near.some((other) => other !== line && rhymes(line, other));
  });
}

// ---------------------------------------------------------------- word problems

const OPERATIONS: Record<string, (a: number, b: number) => number> = {
  '+': (a, b) => a + b,
  '−': (a, b) => a - b,
  '×': (a, b) => a * b,
  ':': (a, b) => a / b,
};

/** The value of a term like "7 × 3 + 4" or "(16 + 20) : 4". */
export function resultOf(term: string): number {
  const inner = term.match(/\(([^()]+)\)/);
  if (inner) return resultOf(term.replace(inner[0], String(resultOf(inner[1]!))));
  // What is done last splits the term: its last + or −, and where there is none its last × or :.
  const weaker = Math.max(term.lastIndexOf(' + '), term.lastIndexOf(' − '));
  const cut = weaker >= 0 ? weaker : Math.max(term.lastIndexOf(' × '), term.lastIndexOf(' : '));
  if (cut < 0) return Number(term);
  return OPERATIONS[term[cut + 1]!]!(resultOf(term.slice(0, cut)), resultOf(term.slice(cut + 3)));
}

/** The equations of a solution, whose steps may be numbered: «1) 25 − 7 = 18 (п.) — в воскресенье». */
const equationsOf = ({ s }: Problem) => [...s.replace(/^\d\) /gm, '').matchAll(/([\d(][\d ()+−×:]*) = (\d+)/g)];
const sumsOf = (problem: Problem) =>
  equationsOf(problem)
    .map(([whole]) => whole)
    .join();
const numbersOf = (text: string) => (text.match(/\d+/g) ?? []).map(Number);

/** Numbers that problems write as words. */
const NUMBER_WORDS: [RegExp, number][] = [
  [/(^|[^а-яё])(дв(а|е|ух|ум|умя|ое)|оба|обе)(?![а-яё])/i, 2],
  [/(^|[^а-яё])(тр(и|ёх|ём|емя|ое))(?![а-яё])/i, 3],
  [/(^|[^а-яё])(четыр(е|ёх|ём|ьмя))(?![а-яё])/i, 4],
  [/(^|[^а-яё])(пят(ь|и|ью|ерым))(?![а-яё])/i, 5],
  [/(^|[^а-яё])(шест(ь|и|ью|ерым))(?![а-яё])/i, 6],
  [/(^|[^а-яё])(сем(ь|и|ью|ерым))(?![а-яё])/i, 7],
  [/(^|[^а-яё])(вос(емь|ьми|емью|ьмерым))(?![а-яё])/i, 8],
  [/(^|[^а-яё])(девят(ь|и|ью|ерым))(?![а-яё])/i, 9],
  [/(^|[^а-яё])(десят(ь|и|ью|ерым))(?![а-яё])/i, 10],
];
const wordNumbers = (text: string) => NUMBER_WORDS.filter(([word]) => word.test(text)).map(([, n]) => n);

export function problemFaults(football: readonly Problem[], stage: readonly Problem[]): string[] {
  const inWorld = (world: string, problems: readonly Problem[]) =>
    problems.flatMap((problem, i) =>
      faultsOf(problem).map((fault) => `Problem ${i + 1} of the ${world} world: ${fault}.`),
    );
  const faults = [...inWorld('football', football), ...inWorld('stage', stage)];
  if (football.length !== stage.length) faults.push('One world has more word problems than the other.');
  football.forEach((problem, i) => {
    const other = stage[i];
    if (other && sumsOf(problem) !== sumsOf(other)) {
      faults.push(`Problem ${i + 1} doesn't have the same numbers in both worlds.`);
    }
  });
  return faults;
}

function faultsOf(problem: Problem): string[] {
  const { t, a, s } = problem;
  const faults: string[] = [];
  const equations = equationsOf(problem);
  if (!equations.length) faults.push('its solution has no equation');
  const known = [...numbersOf(t), ...wordNumbers(t)];
  for (const [whole, term, result] of equations) {
    if (resultOf(term!) !== Number(result)) faults.push(`«${whole}» is wrong`);
    const unknown = numbersOf(term!).filter((n) => !known.includes(n));
    for (const n of unknown) faults.push(`«${whole}» uses ${n}, which nobody has given`);
    known.push(Number(result));
  }
  if (Number(equations.at(-1)?.[2]) !== a) faults.push(`its solution doesn't end with the answer ${a}`);
  if (!t.endsWith('?')) faults.push('does not end with its question');
  if (/(^|[.!?] )\d/.test(t)) faults.push('begins a sentence with a figure');
  return [...faults, ...spellingFaults(`${t} ${s.replace(/ :/g, '')}`)];
}

// ---------------------------------------------------------------- stories of the cards

/** Everybody who has a card, with what the card's story must say of them. */
const PEOPLE: readonly Pick<CardStory, 'card' | 'title' | 'id' | 'author'>[] = [
  ...RW3_DECK.map(({ name }) => ({
    card: name,
    title: name,
    id: `pl-${slugOf(name.split(' ').at(-1)!)}`,
    author: 'История игрока',
  })),
  ...RW3_ARTISTS.map(({ id, n }) => ({
    card: id,
    title: n,
    id: id.replace('st-', 'ar-'),
    author: 'История артиста',
  })),
];

export function cardFaults(stories: readonly CardStory[]): string[] {
  const faults: string[] = [];
  for (const { title, card } of PEOPLE) {
    const found = stories.filter((story) => story.card === card).length;
    if (found !== 1) faults.push(`${title} has ${found} card stories, not one.`);
  }
  for (const story of stories) for (const fault of faultsOfCard(story)) faults.push(`${story.id}: ${fault}.`);
  return [...faults, ...hearingFaults(stories)];
}

function faultsOfCard(story: CardStory): string[] {
  const { card, id, title, author, desc, missQ, level, club, text, facts } = story;
  const person = PEOPLE.find((one) => one.card === card);
  if (!person) return [`nobody has the card «${card}»`];
  const faults: string[] = [];
  if (id !== person.id) faults.push(`should have the id ${person.id}`);
  if (title !== person.title) faults.push(`should be called «${person.title}»`);
  if (author !== person.author) faults.push(`its author should be «${person.author}»`);
  if (desc !== `${person.author} · ~30 с прослушки`) faults.push('its desc is not the usual one');
  if (missQ !== 'Вспомни, чем всё закончилось, — и расскажи') faults.push('its missQ is not the usual one');
  if (level !== 2) faults.push('is not of level 2');
  if (club && !(club in RW3_COLORS)) faults.push(`no club is called «${club}»`);
  const words = wordsOf(text).length;
  const sentences = sentenceCount(text);
  if (words < 45 || words > 68) faults.push(`has ${words} words, not 45 to 68`);
  if (sentences < 5 || sentences > 6) faults.push(`has ${sentences} sentences, not 5 or 6`);
  if (facts.length < 5 || facts.length > 8) faults.push(`has ${facts.length} facts, not 5 to 8`);
  if (facts.some((fact) => !fact.startsWith('Что '))) faults.push('has a fact that does not begin with «Что»');
  return [...faults, ...spellingFaults(text), ...factFaults(facts)];
}

// ---------------------------------------------------------------- narrator

export function lineFaults(lines: Readonly<Record<string, string>>): string[] {
  const faults: string[] = [];
  for (const [id, text] of Object.entries(lines)) {
    if (text.length > 120) faults.push(`Line ${id} is too long to be heard in passing: ${text.length} characters.`);
    for (const fault of spellingFaults(text)) faults.push(`Line ${id} ${fault}.`);
  }
  for (const text of repeated(Object.values(lines))) faults.push(`The narrator says «${text}» in two places.`);
  return faults;
}
