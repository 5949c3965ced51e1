// The story library in use, and how long its texts are.

import { rw3Pl } from '../../shared/text';
import { DEFAULT_STORIES } from './stories';
import type { Story } from './types';

export let STORIES: Story[] = DEFAULT_STORIES;

export function useLibrary(stories: Story[]): void {
  STORIES = stories;
}

/** A sentence ends with a mark followed by white space or the end; every text has at least one. */
export function sentenceCount(text: string): number {
  return Math.max(1, (text.match(/[.!?](?=\s|$)/g) || []).length);
}

/** How long a text is, as its chips say it: «31 предложение». */
export function sentencesOf(text: string): string {
  const n = sentenceCount(text);
  return `${n} ${rw3Pl(n, ['предложение', 'предложения', 'предложений'])}`;
}
