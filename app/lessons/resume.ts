// A child who comes back, after a phone call or a closed app, finds what was not yet paid.

import { isRecord, shaped } from '../../shared/values';
import type { CardStory, Story } from '../content/types';
import { keepLasting, readLasting } from '../shell/lasting';
import { endHearing, isUnheard, keepLesson, lesson, lessonDay, unpaid, type Voice } from '../shell/lesson';
import { activeScreen, onShow } from '../shell/page';
import { rw3EnterCardStory } from './content';
import { showBest } from './feedback/feedback';
import { setActiveStory, storyDue } from './library';
import { enterReadingDay, showRead } from './reading/reading';
import { hear, LATE } from './retell/retell';
import { enterTask, problemForLesson, showSolved } from './task/task';
import { leftVoices, sendLeft, sendVoice } from './upload';

type Kept = ReturnType<typeof unpaid> & { day: string };

async function readUnpaid(): Promise<Kept | null> {
  const kept = await readLasting('unpaid');
  if (!isRecord(kept) || !isRecord(kept.story)) return null;
  const { story, problem } = kept as Kept;
  return { ...shaped(kept, { ...unpaid(), day: '' }), story, problem };
}

/** Once, at start, when the record is the newest. */
export async function resumeLesson(): Promise<void> {
  const [kept, voices] = await Promise.all([readUnpaid(), leftVoices()]);
  const voice = voices.find(({ query }) => query === kept?.voice) ?? null;
  const counts = !!kept && stillCounts(kept, voice);
  void sendLeft(voices.filter((other) => !counts || other !== voice));
  if (!kept) return;
  if (!counts) return keepLasting({ unpaid: null });
  if (navigator.onLine || !(voice || kept.file)) leadBack(kept, voice);
  else window.addEventListener('online', () => leadBack(kept, voice), { once: true });
}

/** A result waits for its reward on its own day. A retelling that nobody has heard yet counts on any other, too, as long
 *  as its story is the one due. */
function stillCounts({ day, story, best, voice: query, file }: Kept, voice: Voice | null): boolean {
  if (day !== lessonDay()) return !!(voice || file) && story.id === storyDue().id;
  // A full phone has not kept the recording: nobody can judge it any more.
  return !query || !!voice || best.stars > 0;
}

function leadBack({ day: _, ...kept }: Kept, voice: Voice | null): void {
  // Told again while there was no network: the new one counts, and the parent hears both.
  if (voice && isUnheard()) return void sendVoice(voice);
  // The next start will ask for it.
  if (activeScreen() !== 's-home') return;
  const { kind, story, problem, file } = kept;
  if (kind === 'read') enterReadingDay();
  else if (kind === 'task') enterTask(problem?.t === problemForLesson().p.t ? undefined : problem!);
  else if (story.card) rw3EnterCardStory(story as CardStory);
  else setActiveStory(story as Story);
  Object.assign(lesson, kept, { voice });

  if (kind === 'read') showRead();
  else if (kind === 'task') showSolved();
  else if (voice) void hear(sendVoice(voice), LATE).then(askNoMore);
  else if (file) void hear(Promise.resolve({ file })).then(askNoMore);
  else showBest();
  leadBackOnce();
}

/** A server that still says nothing would hold up every start. Without a network nobody has asked it. */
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
