// The mission button: the one way from home into today's lesson.

import { localDay, utcDay } from '../../shared/dates';
import { renderCareer } from '../career/panel/panel';
import { upToDate } from '../shell/lesson';
import { activeScreen, onShow, onTap } from '../shell/page';
import { tapSound } from '../shell/sound';
import { activateDue, storyIsForeign } from './library';
import { enterStory } from './narration/narration';
import { enterReadingDay } from './reading/reading';
import { leadToReward } from './resume';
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

export function wireMission(): void {
  onShow(freshenHome);
  document.addEventListener('visibilitychange', freshenHome);
  onTap('btn-mission', () => {
    tapSound();
    upToDate(enterLesson);
  });
}

function enterLesson(): void {
  freshenHome();
  if (leadToReward()) return;
  if (storyIsForeign()) activateDue();
  const due = lessonDue();
  if (due === 'В') enterTask();
  else if (due === 'Б') enterReadingDay();
  else enterStory();
}
