// The stories of the reward cards.

import { isRecord, parseJson } from '../../shared/values';
import type { CardStory } from '../content/types';
import { localFetch } from '../shell/files';

/** Empty until the file has been read; cards then offer no story. */
export let RW3_CARD_STORIES: CardStory[] = [];

export async function loadCardStories(): Promise<void> {
  const list = parseJson(await localFetch(`card-stories.json?v=${Date.now()}`));
  if (Array.isArray(list)) RW3_CARD_STORIES = list.filter(isCardStory);
}

function isCardStory(x: unknown): x is CardStory {
  return isRecord(x) && !!x.card && !!x.id && Array.isArray(x.facts);
}

/** The story of a card, by the card's id. */
export function rw3CardStory(name: string): CardStory | null {
  return RW3_CARD_STORIES.find((story) => story.card === name) || null;
}
