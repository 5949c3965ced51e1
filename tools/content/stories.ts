// Checks the library of texts to retell.

import type { Story, Work } from '../../app/content/types';
import { G3_THEMES } from '../../app/rules/rounds/tables';
import { hearingFaults } from './hearing';
import { slugOf, spellingFaults, wordsOf } from './russian';

const between = (n: number, [min, max]: readonly [number, number]) => n >= min && n <= max;

/** Characters of a whole story and of a part; facts of each. */
const WHOLE = [700, 1800] as const;
const PART = [1200, 3000] as const;
const FACTS = [4, 10] as const;

/** Works that got a new title after children had met them: their stars hang on the slug, so it stays. */
const RENAMED = new Set(['voyna-za-polholma']);

export function storyFaults(works: readonly Work[], records: readonly Story[]): string[] {
  const faults: string[] = [];
  works.forEach((work, i) => {
    const say = (fault: string) => faults.push(`${work.slug}: ${fault}.`);
    const before = works[i - 1];
    if (before?.whole && !work.whole) say('is a whole story that stands behind works in parts');
    if (before && !before.whole === !work.whole && before.level > work.level) say('is easier than the work before it');
    if (slugOf(work.title) !== work.slug && !RENAMED.has(work.slug))
      say(`its title makes the slug "${slugOf(work.title)}"`);
    if (work.slug.length > 36) say('its slug is longer than 36 characters');
    if (!!work.whole !== work.parts.length > 1) say('needs either one telling, or parts and a request to tell it all');
    if (!between(work.level, work.whole ? [3, 4] : [1, 3])) say(`can't be of level ${work.level}`);
    if (work.parts.length > 9) say('has more than nine parts');
    if (!G3_THEMES.has(`w3-${work.slug}`))
      say('has no theme for the games (THEME_STORIES in app/rules/rounds/tables.ts)');
    for (const fault of spellingFaults(`${work.title} ${work.series}`)) say(`its title or series ${fault}`);
  });
  for (const id of G3_THEMES.keys()) {
    if (!works.some((work) => `w3-${work.slug}` === id)) faults.push(`${id} has a theme, but no story.`);
  }
  for (const title of repeated(works.map((work) => work.title))) faults.push(`Two works are called «${title}».`);
  for (const id of repeated(records.map((record) => record.id))) faults.push(`Two records have the id ${id}.`);
  return [...faults, ...records.flatMap(recordFaults), ...hearingFaults(records)];
}

export const repeated = (names: readonly string[]): string[] => names.filter((name, i) => names.indexOf(name) < i);

function recordFaults(story: Story): string[] {
  const { text, facts, missQ, bonus, part } = story;
  const faults = spellingFaults(text).map((fault) => `its text ${fault}`);
  const size = part ? PART : WHOLE;
  if (!bonus && !between(text.length, size)) faults.push(`has ${text.length} characters, not ${size.join(' to ')}`);
  if (!/[.!?]»?$/.test(text)) faults.push('does not end with a sentence');
  if (/\n\n\n/.test(text)) faults.push('has more than one empty line between paragraphs');
  if (!bonus && !between(facts.length, FACTS)) faults.push(`has ${facts.length} facts, not ${FACTS.join(' to ')}`);
  if (!between(missQ.length, [42, 60])) faults.push(`its missQ has ${missQ.length} characters, not 42 to 60`);
  for (const fault of spellingFaults(missQ)) faults.push(`its missQ ${fault}`);

  faults.push(...factFaults(facts));
  faults.push(...(bonus ? [] : aliasFaults(story)));
  return faults.map((fault) => `${story.id}: ${fault}.`);
}

/** Checks the form of the facts. Whether the text tells them is checked in hearing.ts. */
export function factFaults(facts: readonly string[]): string[] {
  const faults: string[] = [];
  facts.forEach((fact, i) => {
    const say = (fault: string) => faults.push(`fact ${i + 1} «${fact}» ${fault}`);
    if (!between(fact.length, [13, 96])) say(`has ${fact.length} characters, not 13 to 96`);
    for (const fault of spellingFaults(fact)) say(fault);
  });
  for (const fact of repeated(facts)) faults.push(`has the fact «${fact}» twice`);
  return faults;
}

function aliasFaults({ aliases = {}, text, facts }: Story): string[] {
  const faults: string[] = [];
  const entries = Object.entries(aliases);
  if (!between(entries.length, [6, 18])) faults.push(`has ${entries.length} aliases, not 6 to 18`);
  for (const [word, others] of entries) {
    if (!wordsOf(`${text} ${facts.join(' ')}`).includes(word))
      faults.push(`its alias «${word}» is no word of the text`);
    if (!between(others.length, [1, 8]))
      faults.push(`its alias «${word}» has ${others.length} other words, not 1 to 8`);
    if (others.includes(word) || repeated(others).length) faults.push(`its alias «${word}» repeats a word`);
    if (others.some((other) => wordsOf(other)[0] !== other)) faults.push(`its alias «${word}» holds more than words`);
    for (const fault of spellingFaults(`${word} ${others.join(' ')}`)) faults.push(`its alias «${word}» ${fault}`);
  }
  return faults;
}
