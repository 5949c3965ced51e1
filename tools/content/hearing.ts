// Checks that the home server would hear each fact in its own story's text, and in few others.

import { sameWord, wordsOf } from '../../server/forms';
import { factsTold, type Told, wordsToHear } from '../../server/scoring';

/** A fact whose words stand in more than this share of the other texts would be heard in any retelling. */
const EVERYWHERE = 1 / 3;

export function hearingFaults(stories: readonly Told[]): string[] {
  const texts = stories.filter(({ bonus }) => !bonus);
  const textsWith = finder(texts.map(({ text }) => text));
  return stories.flatMap((story) => {
    const own = story.bonus ? texts.filter(({ title }) => title === story.title) : [story];
    const others = texts.flatMap(({ title }, i) => (title === story.title ? [] : [i]));
    const inText = factsTold(own.map(({ text }) => text).join(' '), story, stories);
    return wordsToHear(story, stories).flatMap((groups, i) => {
      const met = others.filter((text) => groups.every((group) => group.some((word) => textsWith(word).has(text))));
      const fault = !inText[i]
        ? 'is not heard in its own text'
        : !factsTold(story.facts[i]!, story, stories)[i]
          ? 'is not heard in its own words'
          : met.length > others.length * EVERYWHERE
            ? `is heard in ${met.length} of ${others.length} other texts`
            : '';
      const words = groups.map((group) => group.join(' ')).join(' | ');
      return fault ? [`${story.id}: fact ${i + 1} «${story.facts[i]}» ${fault}, by «${words}».`] : [];
    });
  });
}

/** Finds the texts that have a word in any form. Each word is looked for once. */
function finder(texts: readonly string[]): (word: string) => ReadonlySet<number> {
  const places = new Map<string, number[]>();
  texts.forEach((text, i) => {
    for (const word of new Set(wordsOf(text))) places.set(word, [...(places.get(word) ?? []), i]);
  });
  const found = new Map<string, ReadonlySet<number>>();
  return (wanted) => {
    const known = found.get(wanted);
    if (known) return known;
    const texts = new Set([...places].flatMap(([word, where]) => (sameWord(word, wanted) ? where : [])));
    found.set(wanted, texts);
    return texts;
  };
}
