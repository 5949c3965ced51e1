// The reward of every finished lesson, whatever its kind. The order of the steps is fixed: later ones read what
// earlier ones wrote, and the careers take their undo snapshot in the middle.

import { clamp } from '../../shared/values';
import { rw3Claim } from '../career/claim';
import { rw3ShowMatch } from '../career/match/match';
import { renderCareer } from '../career/panel/panel';
import { STORIES } from '../content/shelf';
import { g3, g3OnLesson } from '../games/bound';
import { changeForGood, rw3, rw3SyncOwned } from '../rewards/bound';
import { type AlbumNote, rw3CardUp } from '../rules/careers/lesson';
import { isDue, isPaidAs, type Lesson, notePaid, notePaidThere, phaseOf } from '../rules/road';
import { g3LessonCredit } from '../rules/rounds/budget';
import { albumCount, PET_STAGES, petStage } from '../shell/album/album';
import { keepLesson, leaveLesson, lesson, lessonDay, ownLessons, upToDate } from '../shell/lesson';
import { show } from '../shell/page';
import { petGrew } from '../shell/pet/pet';
import { isOutdated, takeWaiting } from '../shell/record/pull';
import { noteEvent, saveState, state } from '../shell/record/state';
import { readKey, writeKey } from '../shell/record/storage';
import { __wiped } from '../shell/record/sync';
import { W2 } from '../shell/skins/skins';
import { ensureAudio } from '../shell/sound';
import { reportLesson } from '../shell/usage';
import { challengeOf, renderChallenge, renderWallet } from '../shell/wallet/wallet';
import { advanceLesson, storyDue } from './library';
import { advanceRead } from './reading/position';
import { advanceTask, tournament, turnDay } from './schedule';

/** Device storage: the latest lessons whose reward was taken, so that none is paid twice. It is written with the
 *  child's record. The journal follows a moment later, or never on a full phone, and the app may be closed before. */
const PAID_KEY = 'zw_paid';
const PAID_AT_MOST = 20;
const paidLessons = (): string[] => readKey(PAID_KEY).split(' ');
const isPaid = ({ since }: Lesson): boolean => paidLessons().includes(String(since));

/** The lesson of another tab that was already paid for the same story, text or problem. */
const paidAs = (told: Lesson): Lesson | undefined => ownLessons().find((other) => isPaidAs(told, other));

/** A reward can still be taken for this lesson. */
export const isPayable = (told: Lesson): boolean =>
  isDue(told, storyDue().id, lessonDay()) && (!!told.paid || !(isPaid(told) || paidAs(told)));

export function takeReward(): void {
  ensureAudio();
  upToDate(() => {
    takeWaiting();
    // `__wiped`: the device is another child's by now, and the page is about to reload.
    if (!__wiped && !wasPaidThere()) payLesson();
  });
}

/** Whether another tab has taken the reward. The child then sees what it has brought. */
function wasPaidThere(): boolean {
  const there = !lesson.paid && paidAs(lesson);
  if (there) notePaidThere(lesson, there);
  if (lesson.paid) {
    if (lesson.undo) return false; // paid here: this is its second half
    creditLate(lesson);
    rw3ShowMatch(lesson.out);
    return true;
  }
  if (!isPaid(lesson)) return false;
  // The reward was taken, but a full phone couldn't store the result: there is nothing to show.
  leaveLesson();
  show('s-home');
  return true;
}

function payLesson(): void {
  const again = !!lesson.paid;
  const { kind, story, best } = lesson;
  const sid = kind === 'retell' ? story.id : '';
  const card = (sid && story.card) || '';

  if (!again) earnMinutes();
  if (sid && !card) lesson.album = keepInAlbum(lesson);
  if (!again) closeFirstHalf();
  notePaid(lesson, Date.now());
  setChallenge();

  const out = rw3Claim(again);
  g3OnLesson(out, again, sid);
  if (out && card) {
    out.cardUp = rw3CardUp(rw3(), card, best.stars);
    rw3SyncOwned();
  }
  if (out) {
    out.goalsDone = changeForGood(() => g3LessonCredit(g3(), rw3(), out, again, out.cardUp || null, sid));
  }

  renderChallenge();
  renderWallet();
  renderCareer();
  saveState();
  if (!again) {
    writeKey(PAID_KEY, [lesson.since, ...paidLessons()].slice(0, PAID_AT_MOST).join(' '));
    if (kind === 'read') advanceRead();
    else if (kind === 'task') advanceTask(lesson.problem);
    else if (!card) advanceLesson(sid);
  }
  void keepLesson();
  rw3ShowMatch(out);
}

/** A score may come too late for a reward, when the child has gone on. It still counts for the album or the card. */
export function takeLate(): void {
  // Another tab or phone has a newer record, perhaps with another story due. It is taken over at home, and this retried.
  if (isOutdated()) return;
  for (const told of ownLessons()) if (told !== lesson && !isPayable(told)) creditLate(told);
}

function creditLate(told: Lesson): void {
  if (phaseOf(told) !== 'heard') return;
  const { kind, story, best } = told;
  const { card, id } = story;
  // The album has every story that the child is past. If this one is missing, the record is old or empty: try later.
  if (kind === 'retell' && !card && !state.album[id]) return;
  if (kind === 'retell' && card) changeForGood(() => rw3CardUp(rw3(), card, best.stars));
  else if (kind === 'retell') keepInAlbum(told);
  notePaid(told);
  saveState();
  void keepLesson(told);
}

/** The retelling of a whole work brings more, and so does a problem solved while such a story is the one due. */
const bonus = (): boolean => lesson.kind !== 'read' && !!lesson.story.bonus;

/** The minutes that a lesson with so many stars would bring now. */
export function minutesFor(stars: number): number {
  const earned = 2 + Number(stars === 3) + Number(tournament) + Number(bonus());
  return clamp(state.capDay - state.base - state.gold, 0, earned);
}

function earnMinutes(): void {
  turnDay(); // a page left open overnight must not add today's minutes to yesterday's
  lesson.min = minutesFor(lesson.best.stars);
  state.gold += lesson.min;
}

/** The album keeps a story's best stars. In the stage world, the feed tells when the stage grows or a shelf is full. */
function keepInAlbum({ story: { id: sid }, best: { stars } }: Lesson): AlbumNote {
  const { ev } = W2().s;
  const stage = petStage(albumCount());
  const author = STORIES.find((story) => story.id === sid)?.author;
  const shelfFull = () => STORIES.every((story) => story.author !== author || state.album[story.id]);
  const wasFull = shelfFull();
  const before = state.album[sid] || 0;
  state.album[sid] = Math.max(before, stars);

  const grown = petStage(albumCount());
  if (grown > stage) {
    const name = PET_STAGES[grown]!.n;
    petGrew(name);
    noteEvent(ev.petGrow.replace('{стадия}', name));
  }
  if (author && !wasFull && shelfFull()) noteEvent(ev.shelfDone.replace('{Автор}', () => author));
  return { sid, res: !before ? 'new' : stars > before ? 'up' : 'repeat' };
}

function closeFirstHalf(): void {
  reportLesson();
  state.stars += (tournament ? 6 : 3) + (bonus() ? 3 : 0);
  noteEvent(lesson.label || dayLabel(), `+${lesson.min}`);
  adaptSkill();
}

function dayLabel(): string {
  const { ev } = W2().s;
  if (bonus()) return `Полный пересказ · ${lesson.story.title}`;
  return (lesson.best.stars === 3 ? ev.story3 : ev.story) + (tournament ? ev.tournament : '');
}

/** Three strong lessons raise the reading level, two weak ones in a row lower it. */
function adaptSkill(): void {
  const { stars } = lesson.best;
  if (stars === 3) state.streak3 = (state.streak3 || 0) + 1;
  if (stars <= 1) state.streak3 = 0;
  state.streakLow = stars <= 1 ? (state.streakLow || 0) + 1 : 0;
  const skill = state.skill || 1;
  if ((state.streak3 || 0) >= 3 && skill < 3) {
    state.skill = skill + 1;
    state.streak3 = 0;
    noteEvent(`Уровень чтения вырос до ${state.skill}!`);
  }
  if (state.streakLow >= 2 && (state.skill || 1) > 1) {
    state.skill = (state.skill || 1) - 1;
    state.streakLow = 0;
  }
}

/** Tomorrow's challenge asks for what the story still lacks; only a story that was told can lack anything. */
function setChallenge(): void {
  const { kind, best, story } = lesson;
  if (best.stars === 3) state.challenge = null;
  else if (kind === 'retell') state.challenge = challengeOf(story);
}
