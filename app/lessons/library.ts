// The story library: an ordered list the child walks through, one retold story after another.

import { utcDay } from '../../shared/dates';
import { parseJson } from '../../shared/values';
import { STORIES, sentencesOf, useLibrary } from '../content/shelf';
import type { ActiveStory, Story } from '../content/types';
import { localFetch } from '../shell/files';
import { changeStory, lesson } from '../shell/lesson';
import { activeScreen, setText } from '../shell/page';
import { saveState, state } from '../shell/record/state';
import { W2 } from '../shell/skins/skins';
import { buildStory } from './narration/highlight';
import { refreshTTS } from './narration/narration';
import { currentReadText } from './reading/position';
import { lessonDue, taskDesc } from './schedule';

/** The library file replaces the built-in copy when it holds a list; then the story due becomes active. */
export async function loadStories(): Promise<void> {
  const text = await localFetch(`stories.json?v=${Date.now()}`);
  const list = parseJson(text);
  if (Array.isArray(list) && list.length) useLibrary(list as Story[]);
  resumeUnfinishedStory();
  if (!lessonRuns() && !rewardShows()) activateDue();
}

const LESSON_SCREENS = ['s-story', 's-retell', 's-read', 's-task', 's-homework', 's-processing', 's-feedback'];

/** A slow library answer must not change the story under a child who already listens or retells.
 *  The mission button brings the day's story back afterwards. */
export function lessonRuns(): boolean {
  return LESSON_SCREENS.includes(activeScreen());
}

/** With a paid lesson the child sees the reward screens, from where its second half may begin. If home is open, another
 *  tab was paid: the child is free. */
export const rewardShows = (): boolean => !!lesson.paid && activeScreen() !== 's-home';

/** The story due next. A position saved with a longer library means the last story. */
export function storyDue(): Story {
  return STORIES[Math.min(state.pos?.i || 0, STORIES.length - 1)]!;
}

/** The active story isn't the one due: it is a card's, or another library or record has come since. */
export function storyIsForeign(): boolean {
  return lesson.story !== storyDue();
}

export function activateDue(): void {
  setActiveStory(storyDue());
}

/** Moves the child's position past stories that are already in the album. */
export function resumeUnfinishedStory(): void {
  const from = state.pos?.i || 0;
  let i = from;
  let steps = 0;
  while (steps < STORIES.length && (state.album[STORIES[i]?.id || ''] || 0) >= 1) {
    i = (i + 1) % STORIES.length;
    steps++;
  }
  if (steps === 0 || steps === STORIES.length) return;
  state.pos = { i, date: state.pos?.date || '' };
  saveState();
}

/** After a reward: only the story that was due moves the child on to the next one. */
export function advanceLesson(completedId: string): void {
  const i = state.pos?.i || 0;
  if (!completedId || STORIES[i]?.id !== completedId) return;
  state.pos = { i: (i + 1) % STORIES.length, date: utcDay() };
  saveState();
}

export function setActiveStory(story: Story): void {
  changeStory(story);
  announceStory(story);
  setText('lvl-level', levelLabel(story));
  setText('lvl-sents', sentencesOf(story.text));
  setText('story-title', label(story));
  setText('story-credit', [story.author, creditPart(story)].filter(Boolean).join(' · '));
  buildStory();
  void refreshTTS();
}

/** The mission card: the story's own words, unless today's task or reading text still waits. */
function announceStory(story: Story): void {
  const due = lessonDue();
  if (due === 'В') setText('mission-desc', taskDesc());
  else {
    setText('mission-title', label(story));
    setText('mission-desc', story.desc || '');
    setText('mission-level', due === 'Т' ? W2().s.day.Т.x2 : levelLabel(story));
  }
  const reading = due === 'Б' && currentReadText();
  if (reading) {
    setText('mission-title', W2().s.read.missionPrefix + reading.title);
    setText('mission-level', reading.author);
    setText('mission-desc', 'Текст дня для чтения — не из пересказов');
  }
  setText('mission-sents', sentencesOf((reading || story).text));
}

function label(story: ActiveStory): string {
  if (story.bonus) return `${story.title} — полный пересказ`;
  return story.part ? `${story.title} · часть ${story.part}` : story.title;
}

function creditPart(story: Story): string {
  if (story.bonus) return 'Бонусный пересказ';
  return story.part ? `Часть ${story.part}` : 'Полное произведение';
}

function levelLabel(story: Story): string {
  return story.author || `Уровень ${story.level}`;
}
