// A child who comes back on the same day, after a phone call or a closed app, finds what was not yet paid.

import { localDay } from '../../shared/dates';
import { isRecord, shaped } from '../../shared/values';
import type { CardStory, Story } from '../content/types';
import { keepLasting, readLasting } from '../shell/lasting';
import { endHearing, isUnheard, keepLesson, type Lesson, lesson, unpaid } from '../shell/lesson';
import { activeScreen, onShow } from '../shell/page';
import { rw3EnterCardStory } from './content';
import { showBest } from './feedback/feedback';
import { setActiveStory } from './library';
import { enterReadingDay, showRead } from './reading/reading';
import { hear, LATE } from './retell/retell';
import { enterTask, problemForLesson, showSolved } from './task/task';
import { leftVoices, sendVoice } from './upload';

/** Once, at start, when the record is the newest. */
export async function resumeLesson(): Promise<void> {
  const [kept, voices] = await Promise.all([readLasting('unpaid'), leftVoices()]);
  const voice = (isRecord(kept) && voices.find(({ query }) => query === kept.voice)) || null;
  for (const other of voices) if (other !== voice) void sendVoice(other);
  if (!isRecord(kept) || !isRecord(kept.story)) return;
  if (kept.day !== localDay()) return keepLasting({ unpaid: null });
  if (activeScreen() !== 's-home') return;
  const { since, kind, label, attempts, best, file } = shaped(kept, unpaid());
  // A full phone has not kept the recording: nobody can judge it any more.
  if (kept.voice && !voice && !best.stars) return keepLasting({ unpaid: null });
  // The next start will ask for it.
  if (kind === 'retell' && (voice || file) && !navigator.onLine) return;
  const { story, problem } = kept as unknown as Lesson;
  if (kind === 'read') enterReadingDay();
  else if (kind === 'task') enterTask(problem?.t === problemForLesson().p.t ? undefined : problem!);
  else if (story.card) rw3EnterCardStory(story as CardStory);
  else setActiveStory(story as Story);
  Object.assign(lesson, { since, kind, story, label, attempts, best, problem, voice, file });

  if (kind === 'read') showRead();
  else if (kind === 'task') showSolved();
  else if (voice) void hear(sendVoice(voice), LATE).then(askNoMore);
  else if (file) void hear(Promise.resolve({ file })).then(askNoMore);
  else showBest();
  leadBackOnce();
}

/** A server that still says nothing would hold up every start of this day. Without a network nobody has asked it. */
function askNoMore(): void {
  if (!navigator.onLine) return;
  endHearing();
  keepLesson();
}

/** Whoever then goes home without the reward is not led back again. */
function leadBackOnce(): void {
  let led = true;
  onShow((id) => {
    if (id !== 's-home' || !led) return;
    led = false;
    if (!isUnheard()) keepLasting({ unpaid: null });
  });
}
