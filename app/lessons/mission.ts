// The mission button: the one way from home into today's lesson.

import { localDay, utcDay } from '../../shared/dates';
import { renderCareer } from '../career/panel/panel';
import { isOwed, lesson, startLesson } from '../shell/lesson';
import { $, activeScreen, onShow, onTap, show } from '../shell/page';
import { tapSound } from '../shell/sound';
import { showBest } from './feedback/feedback';
import { activateDue, storyIsForeign } from './library';
import { enterStory } from './narration/narration';
import { enterReadingDay } from './reading/reading';
import { initSchedule, lessonDue } from './schedule';
import { enterTask } from './task/task';

/** Minutes and the schedule turn with the local day, the task and the reading text with the UTC day. */
const today = (): string => `${localDay()} ${utcDay()}`;
let drawnOn = today();

/** A page left open overnight takes up the new day. */
function freshenHome(): void {
  if (drawnOn === today() || activeScreen() !== 's-home') return;
  drawnOn = today();
  initSchedule();
  renderCareer();
  activateDue();
}

/** Whoever has gone home without the reward finds it where it was left. */
function leadToReward(): boolean {
  if (!isOwed()) return false;
  if (lesson.kind === 'retell') showBest();
  else if (!$(lesson.kind === 'read' ? 'btn-read-reward' : 'task-result')?.hidden) show(`s-${lesson.kind}`);
  else return false;
  return true;
}

export function wireMission(): void {
  onShow(freshenHome);
  document.addEventListener('visibilitychange', freshenHome);
  onTap('btn-mission', () => {
    tapSound();
    freshenHome();
    if (leadToReward()) return;
    if (storyIsForeign()) {
      activateDue();
      // A card's story was opened since: the day's own may still have its reward.
      startLesson('retell');
      if (leadToReward()) return;
    }
    const due = lessonDue();
    if (due === 'В') enterTask();
    else if (due === 'Б') enterReadingDay();
    else enterStory();
  });
}
