// What the app's start calls of the lessons.

import './lessons.css';

import { wireGrade } from '../shell/grade';
import { wireFeedback } from './feedback/feedback';
import { lessonRuns, loadStories } from './library';
import { wireMission } from './mission';
import { probeExtras, selectVoice, wireStory } from './narration/narration';
import { wireReading } from './reading/reading';
import { wireRecording } from './recording';
import { wireResume } from './resume';
import { enterRetell, wireRetell } from './retell/retell';
import { wireHomework } from './task/homework';
import { wireTask } from './task/task';

/** The library first, then the voices that can read the story now due. */
export async function loadNarration(): Promise<void> {
  await loadStories();
  await probeExtras();
  // Selecting a voice would stop a story that is being read. In a lesson the play button selects it instead.
  if (!lessonRuns()) await selectVoice('tembrik');
}

export function wireLessons(): void {
  wireMission();
  wireStory();
  wireRecording();
  wireRetell();
  wireGrade();
  wireReading();
  wireTask();
  wireHomework();
  wireFeedback(enterRetell);
  wireResume();
}
