// Gives marks for what was said: which facts of a story a retelling tells, and how much of a text was read right.
// Pure: the transcript comes from whatever recogniser the server runs.
import type { Story } from '../app/content/types';
import type { Score } from '../shared/wire';
import { sameWord, wordsOf } from './forms';

/** What the scorer reads of a story. A record of the library fits, and so does a card's story. */
export type Told = Pick<Story, 'id' | 'title' | 'text' | 'facts'> & Partial<Story>;

const SMALL = new Set(wordsOf('что как где она они его них была было были потом теперь этот'));

/** The words of which one each must be heard, for every fact. */
export function groupsOf(story: Told, library: readonly Told[]): string[][][] {
  // The retelling of a whole work is heard with the words of all its parts.
  const parts = story.bonus ? library.filter(({ title }) => title === story.title) : [story];
  const aliases = parts.flatMap((part) => Object.entries(part.aliases ?? {}));
  const heardFor = (word: string) => [
    word,
    ...aliases.flatMap(([named, others]) => (sameWord(plain(named), word) ? others.map(plain) : [])),
  ];
  return story.facts.map((fact, i) => {
    const groups =
      story.keywords?.[i] ??
      wordsOf(fact)
        .filter((word) => word.length > 3 && !SMALL.has(word))
        .map((word) => [word]);
    return groups.map((group) => [...new Set(group.map(plain).flatMap(heardFor))]);
  });
}
const plain = (word: string) => word.toLowerCase().replace(/ё/g, 'е');

/** Whether each fact of the story is told. */
export function factsHeard(said: string, story: Told, library: readonly Told[]): boolean[] {
  const words = [...new Set(wordsOf(said))];
  const heard = (wanted: string) => words.some((word) => sameWord(word, wanted));
  return groupsOf(story, library).map((groups) => groups.every((group) => group.some(heard)));
}

/** `library` holds the other stories a child may have told in place of this one. */
export function scoreRetelling(said: string, story: Told, library: readonly Told[], seconds: number): Score {
  const words = wordsOf(said);
  const told = factsHeard(said, story, library);
  const caught = told.filter(Boolean).length;
  const share = caught / told.length;
  if (!caught && (words.length < 10 || seconds < 4)) return { mode: 'retell', stars: 0, coverage: 0, too_short: true };
  const missed = told.indexOf(false) / told.length;
  return {
    mode: 'retell',
    stars: share >= 0.8 ? 3 : share >= 0.5 ? 2 : share >= 0.25 ? 1 : 0,
    facts_detail: story.facts.map((fact, i) => ({ fact, ok: told[i]! })),
    facts_caught: caught,
    facts_total: told.length,
    coverage: Math.round(share * 100),
    ...(missed >= 0 && { hint_pos: missed < 1 / 3 ? 'start' : missed < 2 / 3 ? 'middle' : 'end' }),
  };
}

/** How many words are the same in both, in order. */
function wordsInOrder(said: readonly string[], text: readonly string[]): number {
  let row = new Uint16Array(text.length + 1);
  for (const word of said) {
    const next = new Uint16Array(text.length + 1);
    for (let i = 1; i <= text.length; i++) {
      next[i] = word === text[i - 1] ? row[i - 1]! + 1 : Math.max(row[i]!, next[i - 1]!);
    }
    row = next;
  }
  return row[text.length]!;
}

export function scoreReading(said: string, text: string, seconds: number): Score {
  const written = wordsOf(text);
  const right = wordsInOrder(wordsOf(said), written);
  return {
    mode: 'read',
    wpm_net: Math.round((right * 60) / Math.max(1, seconds)),
    acc_pct: Math.round((right * 100) / Math.max(1, written.length)),
  };
}
