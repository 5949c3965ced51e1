// The one story the story screen, the narration, the retelling and the reward work with.

import { rw3Pl } from '../../shared/text';
import { DEFAULT_STORIES } from '../content/stories';
import type { ActiveStory, Story } from '../content/types';

/** The library in use. */
export let STORIES: Story[] = DEFAULT_STORIES;
/** A library story, or during a card's lesson the card's story. */
export let ACTIVE: ActiveStory = DEFAULT_STORIES[0]!;
/** Its text, which the story screen splits into words. */
export let STORY = ACTIVE.text;

export function activate(story: ActiveStory): void {
  ACTIVE = story;
  STORY = story.text;
}

export function useLibrary(stories: Story[]): void {
  STORIES = stories;
}

/** A sentence ends with a mark followed by white space or the end; every text has at least one. */
function sentenceCount(text: string): number {
  return Math.max(1, (text.match(/[.!?](?=\s|$)/g) || []).length);
}

/** How long a text is, as its chips say it: «31 предложение». */
export function sentencesOf(text: string): string {
  const n = sentenceCount(text);
  return `${n} ${rw3Pl(n, ['предложение', 'предложения', 'предложений'])}`;
}
