// A lesson on the story of a reward card.

import { sentencesOf } from '../content/shelf';
import type { CardStory } from '../content/types';
import { changeStory, startLesson } from '../shell/lesson';
import { RW3_VOICE } from '../shell/narrator';
import { setText } from '../shell/page';
import { w2str } from '../shell/skins/skins';
import { buildStory } from './narration/highlight';
import { narrateNothing, openStory, refreshTTS, showPlayer, stopSpeech } from './narration/narration';

/** A lesson on a card's story: the day's own lesson stays as it was and waits on the mission card. */
export function rw3EnterCardStory(story: CardStory): void {
  stopSpeech();
  changeStory(story);
  startLesson('retell', `${story.author} · ${story.title}`);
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
