// Gives marks for what was said: which facts of a story a retelling tells, and how much of a text was read right.
// Pure: the transcript comes from whatever recogniser the server runs, in its spelling and without signs.
import type { Story } from '../app/content/types';
import { starsOf } from '../shared/stars';
import type { Score, ScoreFlags } from '../shared/wire';
import { sameWord, wordsOf } from './forms';

/** What is read of a story. A record of the library fits, and so does a card's story. */
export type Told = Pick<Story, 'id' | 'title' | 'text' | 'facts'> &
  Partial<Pick<Story, 'bonus' | 'aliases' | 'keywords'>>;

/** Fewer words than this are no retelling, unless they tell enough for a star. */
const SHORT = 15;

/** A retelling without a star is off the story if the text has less than this share of its words. The right text has 55
 *  to 75 %, another one 10 to 45 %. The limit is low: no child may be told wrongly that it spoke of something else. */
const OF_THIS_STORY = 0.3;

/**
 * A child reads aloud if it says more than `words` words, and `perChange` more for each change from the text. If six
 * sentences are told nearly by heart, one word in six is changed, and the stars stay. In a reading few are misheard.
 */
const READ_ALOUD = { words: 30, perChange: 4 };

// ---------------------------------------------------------------- facts

const SMALL = new Set(
  wordsOf('что как где когда чтобы потому она они его них ему была было были потом теперь этот даже только'),
);

/** The parts that a retelling may tell of: those of the whole work, or the story alone. */
const textsOf = (story: Told, library: readonly Told[]): readonly Told[] =>
  story.bonus ? library.filter(({ title, bonus }) => title === story.title && !bonus) : [story];

/** For each fact, groups of words. Of every group one word must be heard. */
export function wordsToHear(story: Told, library: readonly Told[]): string[][][] {
  const aliases = textsOf(story, library)
    .flatMap(({ aliases = {} }) => Object.entries(aliases))
    .map(([word, others]) => [wordsOf(word)[0]!, wordsOf(others.join(' '))] as const);
  return story.facts.map((fact, i) =>
    (story.keywords?.[i] ?? ownGroups(fact, story)).map((group) => {
      const words = wordsOf(group.join(' '));
      const more = aliases.filter(([named]) => words.some((word) => sameWord(word, named)));
      return [...new Set([...words, ...more.flatMap(([, others]) => others)])];
    }),
  );
}

/** A fact without keywords needs a heard word from each half. The title's words don't count: they name the hero. */
function ownGroups(fact: string, { title }: Told): string[][] {
  const name = wordsOf(title);
  const words = wordsOf(fact).filter(
    (word) => word.length > 2 && !SMALL.has(word) && !name.some((part) => sameWord(part, word)),
  );
  const half = Math.ceil(words.length / 2);
  return words.length > 2 ? [words.slice(0, half), words.slice(half)] : [words];
}

/** Whether each fact of the story is told. */
export function factsTold(said: string, story: Told, library: readonly Told[]): boolean[] {
  const words = [...new Set(wordsOf(said))];
  return wordsToHear(story, library).map((groups) =>
    groups.every((group) => group.some((wanted) => words.some((word) => sameWord(word, wanted)))),
  );
}

// ---------------------------------------------------------------- whose story it is

/** The share of the longer words said that a text has in any form. */
function sharedWords(said: readonly string[], text: string): number {
  const long = [...new Set(said)].filter((word) => word.length > 3);
  const written = [...new Set(wordsOf(text))];
  return long.filter((word) => written.some((other) => sameWord(other, word))).length / Math.max(1, long.length);
}

/** The fewest words to change, leave out or put in that make what was said out of some stretch of a text. */
function changesFrom(text: readonly string[], said: readonly string[]): number {
  // row[i]: the fewest changes between what was said so far and a stretch that ends with the text's word i.
  let row = new Uint16Array(text.length + 1);
  for (const word of said) {
    const next = new Uint16Array(text.length + 1).fill(row[0]! + 1, 0, 1);
    for (let i = 1; i <= text.length; i++) {
      next[i] = Math.min(row[i - 1]! + (word === text[i - 1] ? 0 : 1), row[i]! + 1, next[i - 1]! + 1);
    }
    row = next;
  }
  return Math.min(...row);
}

const isReading = (said: readonly string[], text: string): boolean =>
  said.length > READ_ALOUD.words + READ_ALOUD.perChange * changesFrom(wordsOf(text), said);

const shareOf = (told: readonly boolean[]): number => told.filter(Boolean).length / Math.max(1, told.length);

/** Why a retelling counts for nothing, if it does. */
function flagOf(said: string, told: readonly boolean[], story: Told, library: readonly Told[]): ScoreFlags | null {
  const words = wordsOf(said);
  const share = shareOf(told);
  if (words.length < SHORT) return starsOf(share) ? null : { too_short: true };
  const text = textsOf(story, library)
    .map((part) => part.text)
    .join(' ');
  if (isReading(words, text)) return { read_aloud: true };
  // The parts of a work share their heroes, so a retelling of another part may tell a fact or two of this one. But a
  // fact that isn't in the other part's text proves that this one was told: the child only began with what was before.
  const isTold = (part: Told) => {
    const alsoThere = factsTold(part.text, story, library);
    return (
      told.every((ok, i) => !ok || alsoThere[i]) &&
      shareOf(factsTold(said, part, library)) > Math.max(0.4, share * 2) &&
      !endsHere(part)
    );
  };
  // The retelling's end proves the same if it alone earns a star here, and tells more of this part than of the other.
  const endsHere = (part: Told) =>
    [1 / 2, 2 / 3, 3 / 4, 7 / 8].some((begun) => {
      const end = words.slice(begun * words.length).join(' ');
      const here = shareOf(factsTold(end, story, library));
      return starsOf(here) > 0 && here > shareOf(factsTold(end, part, library));
    });
  const others = library.filter(({ id, title, bonus }) => title === story.title && id !== story.id && !bonus);
  if (!story.bonus && others.some((part) => isReading(words, part.text) || isTold(part))) return { other_part: true };
  // A star that was earned stays: better one too many than a child told that it spoke of something else.
  return !starsOf(share) && sharedWords(words, text) < OF_THIS_STORY ? { off_story: true } : null;
}

// ---------------------------------------------------------------- scores

/** Where the first missed fact lies. Only the very first fact is the start: a child who told it knows the beginning. */
const hintPos = (missed: number, total: number): Score['hint_pos'] =>
  missed === 0 ? 'start' : missed / total < 2 / 3 ? 'middle' : 'end';

/** `library` holds the other parts of the work, and may hold everything else. */
export function scoreRetelling(said: string, story: Told, library: readonly Told[], seconds: number): Score {
  const told = factsTold(said, story, library);
  const share = shareOf(told);
  const flag = flagOf(said, told, story, library);
  // Half a minute in which next to nothing was understood says more about the microphone than about the child.
  if (flag?.too_short && seconds >= 30) return { mode: 'retell', error: 'hardly a word was heard' };
  if (flag) return { mode: 'retell', stars: 0, coverage: 0, ...flag };
  const missed = told.indexOf(false);
  return {
    mode: 'retell',
    stars: starsOf(share),
    facts_detail: story.facts.map((fact, i) => ({ fact, ok: told[i]! })),
    facts_caught: told.filter(Boolean).length,
    facts_total: told.length,
    coverage: Math.round(share * 100),
    ...(missed >= 0 && { hint_pos: hintPos(missed, told.length) }),
  };
}

/** So many seconds without a sound are a stop. Between two sentences children breathe for up to a second. */
const STOP = 1.5;

/** How long somebody spoke, from the first sound to the last. `heard` are the seconds at which there was one. A stop
 *  counts as a breath: if it counted nothing, a child who stops more often would read faster. */
export function speechOf(heard: readonly number[]): { seconds: number; pauses: number; pause_max: number } {
  const gaps = heard.slice(1).map((at, i) => at - heard[i]!);
  const stops = gaps.filter((gap) => gap >= STOP);
  return {
    seconds: gaps.reduce((sum, gap) => sum + Math.min(gap, STOP), 0),
    pauses: stops.length,
    pause_max: Math.round(10 * Math.max(0, ...gaps)) / 10,
  };
}

/** The words of a text that were said in its order, in whatever form, and how far into the text they reach. */
function followText(said: readonly string[], text: readonly string[]): { right: number; reached: number } {
  // row[i]: the most words in order that the text's first i words share with what was said so far.
  let row = new Uint16Array(text.length + 1);
  for (const word of said) {
    const next = new Uint16Array(text.length + 1);
    for (let i = 1; i <= text.length; i++) {
      next[i] = sameWord(word, text[i - 1]!) ? row[i - 1]! + 1 : Math.max(row[i]!, next[i - 1]!);
    }
    row = next;
  }
  const right = row[text.length]!;
  return { right, reached: row.indexOf(right) };
}

/** A word said twice or put right costs nothing; neither does the end that a child didn't get to. */
export function scoreReading(said: string, text: string, seconds: number): Score {
  const { right, reached } = followText(wordsOf(said), wordsOf(text));
  // «Где-то» is heard as two words. For the app, which shows its own figure beside this one, it is one.
  const words = text.trim().split(/\s+/).length;
  // Any two texts share so few words: the microphone has failed, and the child must not read «0 right words».
  if (right < words / 10) return { mode: 'read', error: 'hardly a word was heard' };
  return {
    mode: 'read',
    wpm_net: Math.round((Math.min(right, words) * 60) / Math.max(1, seconds)),
    acc_pct: Math.round((right * 100) / Math.max(1, reached)),
  };
}
