// A child who comes back, after a phone call, a closed app or another lesson, finds the lesson whose score or reward is
// still to come.

import type { CardStory, Story } from '../content/types';
import { attemptOf, counts, isBetter, isWaiting, type Lesson, phaseOf } from '../rules/road';
import {
  keepLesson,
  leaveLesson,
  lesson,
  onFound,
  openJournal,
  ownLessons,
  takeUp,
  watchJournal,
} from '../shell/lesson';
import { activeScreen, onShow } from '../shell/page';
import { consentSync } from '../shell/server';
import { rw3EnterCardStory } from './card-story';
import { showBest } from './feedback/feedback';
import { setActiveStory } from './library';
import { enterReadingDay, showRead } from './reading/reading';
import { tellNews, waitForWord } from './retell/retell';
import { isPayable, takeLate } from './reward';
import { enterTask, problemForLesson, showSolved } from './task/task';
import { moveOn, onHeard, wireUploads } from './upload';

/** A retelling from an earlier visit is sent only now: the child waits for its score as if it had lasted so many
 *  seconds, which is enough for most. */
const LENGTH = 90;

/** The lesson that this start has led back to, until the child is at home again. */
let resumed: Lesson | null = null;

/** Once, at start, after the newest record of the child has been taken. */
export async function resumeLesson(): Promise<void> {
  await openJournal();
  const last = ownLessons()
    .filter((told) => !told.aside && isWaiting(told) && isPayable(told))
    .pop();
  // A slow phone may have let the child begin another lesson.
  if (last && activeScreen() === 's-home' && phaseOf(lesson) === 'open') leadBack(last);
  for (const told of ownLessons()) if (told !== lesson) told.undo = null;
  takeLate();
}

function leadBack(told: Lesson): void {
  const unheard = phaseOf(told) !== 'heard';
  // Without a network or the parent's consent no score comes, so the child stays at home. A later tap on the day's
  // lesson leads to the result.
  if (unheard && !(navigator.onLine && consentSync() === '1')) return;
  reopen(told);
  resumed = told;
  const take = told.takes.filter(counts).pop();
  if (!unheard || !take) return;
  void waitForWord(Promise.resolve(take), take.file ? 0 : LENGTH).then(() => {
    // There is still no score: later starts don't make the child wait for it again. But if the network was missing, the
    // server wasn't even asked, so the next start may wait once more.
    if (navigator.onLine && told.takes.some(counts)) setAside(told);
  });
}

/** The next start doesn't lead back to this lesson. Once it has a reward, a tap on the day's lesson does. */
function setAside(told: Lesson): void {
  told.aside = true;
  void keepLesson(told);
}

/** Opens a lesson's screen again, with its result when there is one. */
function reopen(told: Lesson): void {
  const { kind, story, problem } = told;
  if (told !== lesson) leaveLesson();
  if (kind === 'read') enterReadingDay();
  else if (kind === 'task') enterTask(problem?.t === problemForLesson().p.t ? undefined : problem!);
  else if (story.card) rw3EnterCardStory(story as CardStory);
  else setActiveStory(story as Story);
  takeUp(told);

  if (kind === 'read') showRead();
  else if (kind === 'task') showSolved();
  else if (phaseOf(told) === 'heard') showBest();
}

/** A child who has gone home, or to another lesson, without the reward finds it at the next tap on the day's lesson. */
export function leadToReward(): boolean {
  const [owed] = ownLessons()
    .filter((told) => !told.paid && phaseOf(told) === 'heard' && isPayable(told))
    .sort((a, b) => b.best.stars - a.best.stars);
  if (owed) reopen(owed);
  return !!owed;
}

export function wireResume(): void {
  wireUploads();
  onFound(moveOn);
  watchJournal();
  onHeard((told, heard) => {
    const awaited = activeScreen() === 's-processing';
    const attempt = attemptOf(heard, told.story);
    // A result without stars is no news: it says "tell the story again", and the child is about to do that anyway.
    const isNews = told === lesson && !awaited && attempt.stars > 0 && !isBetter(told.best, attempt);
    if (isNews) tellNews(heard);
    takeLate();
  });
  onShow((id) => {
    if (id !== 's-home') return;
    // The child has gone home without the reward.
    if (resumed && ownLessons().includes(resumed)) setAside(resumed);
    resumed = null;
    takeLate();
  });
}
