// A child who comes back, after a phone call, a closed app or another lesson, finds what was not yet paid.

import { sleep } from '../../shared/time';
import { isRecord, shaped } from '../../shared/values';
import type { CardStory, Story } from '../content/types';
import { noteAttempt } from '../rules/careers/claim';
import { readLasting } from '../shell/lasting';
import {
  aside,
  closeLesson,
  endHearing,
  isOwed,
  isUnheard,
  keepAside,
  keepLesson,
  lesson,
  lessonDay,
  setAside,
  type Unpaid,
  unpaid,
  type Voice,
} from '../shell/lesson';
import { activeScreen, onShow } from '../shell/page';
import { rw3EnterCardStory } from './content';
import { attemptOf, showBest } from './feedback/feedback';
import { setActiveStory, storyDue } from './library';
import { enterReadingDay, showRead } from './reading/reading';
import { hear, LATE } from './retell/retell';
import { isPaid } from './reward';
import { enterTask, problemForLesson, showSolved } from './task/task';
import { askScore, leftVoices, sendLeft, sendVoice } from './upload';

/** Stored lessons, as far as they are any. */
function checked(stored: unknown[]): Unpaid[] {
  return stored
    .filter((kept): kept is Unpaid => isRecord(kept) && isRecord(kept.story))
    .map((kept) => ({ ...shaped(kept, unpaid()), story: kept.story, problem: kept.problem }));
}

/** Once, at start, when the record is the newest. */
export async function resumeLesson(): Promise<void> {
  const [last, others, voices] = await Promise.all([readLasting('unpaid'), readLasting('aside'), leftVoices()]);
  const voiceOf = (kept?: Unpaid) => voices.find(({ query }) => query === kept?.voice) ?? null;
  // A full phone has not kept every recording: nobody can judge those any more.
  const waits = (kept: Unpaid) => stillCounts(kept) && !!(kept.best.stars || kept.file || voiceOf(kept));
  const [kept] = checked([last]).filter(waits);
  const voice = voiceOf(kept);
  // A slow phone may have let the child begin another lesson.
  const free = activeScreen() === 's-home' && !isOwed() && !isUnheard();
  if (kept && free) takeUp(kept, voice);
  keepAside(checked([...(Array.isArray(others) ? others : []), free ? null : kept]).filter(waits));
  void sendLeft(voices.filter((other) => !free || other !== voice));
  void hearAside();
  if (!kept || !free) return;
  if (navigator.onLine || !isUnheard()) leadBack(kept, voice);
  else window.addEventListener('online', () => leadBack(kept, voice), { once: true });
}

/** A reading or a problem is paid on its own day, a retelling as long as its story is the one due. A card's story always is. */
function stillCounts(kept: Unpaid): boolean {
  const { kind, story, day } = kept;
  if (isPaid(kept)) return false;
  return kind === 'retell' ? !!story.card || story.id === storyDue().id : day === lessonDay();
}

/** Makes a lesson the one under way again. */
function takeUp({ day: _, ...kept }: Unpaid, voice: Voice | null = null): void {
  Object.assign(lesson, kept, { voice });
}

function leadBack(kept: Unpaid, voice: Voice | null): void {
  const underWay = lesson.since === kept.since;
  if (!underWay || activeScreen() !== 's-home') {
    // The child is at something else by now: it is heard without a word, and the day's lesson leads to its reward.
    if (underWay) setAside();
    if (voice) void sendVoice(voice);
    return;
  }
  reopen(kept, voice);
  if (voice) void hear(sendVoice(voice), LATE).then(askNoMore);
  else if (kept.file) void hear(Promise.resolve({ file: kept.file })).then(askNoMore);
  leadBackOnce();
}

/** Opens a lesson's screen again, with its result when there is one. */
function reopen(kept: Unpaid, voice: Voice | null = null): void {
  const { kind, story, problem } = kept;
  closeLesson();
  if (kind === 'read') enterReadingDay();
  else if (kind === 'task') enterTask(problem?.t === problemForLesson().p.t ? undefined : problem!);
  else if (story.card) rw3EnterCardStory(story as CardStory);
  else setActiveStory(story as Story);
  takeUp(kept, voice);
  keepAside(aside.filter((other) => other !== kept));

  if (kind === 'read') showRead();
  else if (kind === 'task') showSolved();
  else if (!isUnheard()) showBest();
}

/** Whoever has gone home, or to another lesson, without the reward finds it at the next tap on the day's lesson. */
export function leadToReward(): boolean {
  if (lesson.kind === 'retell' && isOwed()) {
    showBest();
    return true;
  }
  setAside();
  // The best first: a story told twice is paid once.
  const [owed] = aside
    .filter((kept) => kept.best.stars && stillCounts(kept))
    .sort((a, b) => b.best.stars - a.best.stars);
  if (!owed) return false;
  owed.file = '';
  reopen(owed);
  return true;
}

const ASK_FIRST = 5000;
const ASK_AT_MOST = 60_000;

/** Retellings set aside are heard while the child is at something else. A silent server is asked ever less often. */
async function hearAside(): Promise<never> {
  for (let pause = ASK_FIRST; ; ) {
    await sleep(pause);
    const unheard = navigator.onLine ? aside.filter(({ file }) => file) : [];
    pause = unheard.length ? Math.min(1.5 * pause, ASK_AT_MOST) : ASK_FIRST;
    for (const told of unheard) {
      const heard = await askScore(told.file);
      if (heard === null) continue;
      told.file = '';
      if (typeof heard !== 'string') noteAttempt(told.best, attemptOf(heard, told.story));
      keepLesson();
    }
  }
}

/** A server that still says nothing would hold up every start: from now on it is asked without a word. Without a
 *  network nobody has asked it. */
function askNoMore(): void {
  if (!navigator.onLine) return;
  if (!isOwed()) setAside();
  endHearing();
  keepLesson();
}

/** Whoever then goes home without the reward is not led back again, but finds it at the next tap on the day's lesson. */
function leadBackOnce(): void {
  let led = true;
  onShow((id) => {
    if (id !== 's-home' || !led) return;
    led = false;
    if (!isUnheard()) setAside();
  });
}
