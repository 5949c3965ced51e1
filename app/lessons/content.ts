// The other texts of the lessons: the bank of the reading day and the stories of the reward cards.

import { isRecord, parseJson } from '../../shared/values';
import { sentencesOf } from '../content/shelf';
import type { CardStory } from '../content/types';
import { localFetch } from '../shell/files';
import { RW3_VOICE } from '../shell/narrator';
import { setText } from '../shell/page';
import { w2str } from '../shell/skins/skins';
import { lesson, startLesson } from './lesson';
import { buildStory } from './narration/highlight';
import { narrateNothing, openStory, refreshTTS, showPlayer, stopSpeech } from './narration/narration';

export { READING_BANK } from '../content/reading';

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

/** A lesson on a card's story: the day's own lesson stays as it was and waits on the mission card. */
export function rw3EnterCardStory(story: CardStory): void {
  stopSpeech();
  startLesson('retell', `${story.author} · ${story.title}`);
  lesson.story = story;
  setText('story-title', story.title);
  setText('story-credit', story.author);
  setText('lvl-level', story.author);
  setText('lvl-sents', sentencesOf(story.text));
  setText('story-topbar', w2str('rw3.squad.storyP') || w2str('rw3.squad.storyA') || story.author);
  buildStory();
  const recorded = RW3_VOICE.has(story.id);
  if (recorded) void refreshTTS();
  else narrateNothing();
  showPlayer(recorded);
  setText('story-note', w2str(recorded ? 'story.note' : 'rw3.squad.readSelf'));
  openStory();
}
