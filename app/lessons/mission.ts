// The mission button: the one way from home into today's lesson.

import { onTap } from '../shell/page';
import { tapSound } from '../shell/sound';
import { READING_BANK } from './content';
import { activateDue, storyIsForeign } from './library';
import { enterStory } from './narration/narration';
import { readDoneToday } from './reading/position';
import { enterReadingDay } from './reading/reading';
import { taskDoneToday, todayType } from './schedule';
import { enterTask } from './task/task';

export function wireMission(): void {
  onTap('btn-mission', () => {
    tapSound();
    if (storyIsForeign()) activateDue();
    if (todayType === 'В' && !taskDoneToday()) enterTask();
    else if (todayType === 'Б' && !readDoneToday() && READING_BANK.length) enterReadingDay();
    else enterStory();
  });
}
