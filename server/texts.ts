// The texts that children retell and read aloud, as the app on this site was built with them.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { ReadingText } from '../app/content/types';
import { parseJson } from '../shared/values';
import type { Told } from './scoring';

/** An empty list when the site has no such file. */
function readList<T>(site: string, name: string): T[] {
  try {
    const list = parseJson(readFileSync(join(site, 'app', name), 'utf8'));
    return Array.isArray(list) ? list : [];
  } catch {
    return [];
  }
}

/** The library, then the stories of the cards. */
export const readStories = (site: string): Told[] =>
  ['stories.json', 'card-stories.json'].flatMap((name) => readList<Told>(site, name));

/** The text of a reading; the app puts "rd-" before the ids of its bank, which begin so themselves. */
export const findReading = (site: string, id: string): string | undefined =>
  readList<ReadingText>(site, 'reading.json').find((text) => `rd-${text.id}` === id)?.text;
