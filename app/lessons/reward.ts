// The reward of every finished lesson, whatever its kind. The order of the steps is fixed: later ones read what
// earlier ones wrote, and the careers take their undo snapshot in the middle.

import { clamp } from '../../shared/values';
import { rw3Claim } from '../career/lesson';
import { rw3ShowMatch } from '../career/match/match';
import { renderCareer } from '../career/panel/panel';
import { STORIES } from '../content/shelf';
import { g3, g3GoalsAfter, g3OnLesson } from '../games/bound';
import { rw3, rw3SyncOwned } from '../rewards/bound';
import { noteAttempt } from '../rules/careers/claim';
import { rw3CardUp } from '../rules/careers/lesson';
import { g3LessonCredit } from '../rules/rounds/budget';
import { albumCount, PET_STAGES, petStage } from '../shell/album/album';
import { aside, closeLesson, keepAside, lesson, type Unpaid } from '../shell/lesson';
import { show } from '../shell/page';
import { petGrew } from '../shell/pet/pet';
import { takeWaiting } from '../shell/pull';
import { W2 } from '../shell/skins/skins';
import { ensureAudio } from '../shell/sound';
import { noteEvent, saveState, state } from '../shell/state';
import { readKey, writeKey } from '../shell/storage';
import { reportLesson } from '../shell/usage';
import { challengeOf, renderChallenge, renderWallet } from '../shell/wallet/wallet';
import { advanceLesson } from './library';
import { advanceRead } from './reading/position';
import { tournament, turnDay } from './schedule';

/** Device storage: the latest lessons whose reward was taken, in whichever tab. */
const PAID_KEY = 'zw_paid';
const PAID_AT_MOST = 20;
const paidLessons = (): string[] => readKey(PAID_KEY).split(' ');
export const isPaid = ({ since }: { since: number }): boolean => paidLessons().includes(String(since));

export function takeReward(): void {
  ensureAudio();
  if (!lesson.rewarded && isPaid(lesson)) {
    closeLesson();
    show('s-home');
    return;
  }
  if (!lesson.rewarded) takeWaiting();
  const again = lesson.rewarded && lesson.second;
  const { kind, story, best } = lesson;
  const sid = kind === 'retell' ? story.id : '';
  const card = (sid && story.card) || '';
  // A story told twice, for want of a network, is paid once, by the better telling.
  const isTwin = (other: Unpaid) => other.kind === 'retell' && other.story.id === sid;
  for (const other of aside.filter(isTwin)) if (other.best.key === best.key) noteAttempt(best, other.best);

  if (!again) earnMinutes();
  if (sid && !card) keepInAlbum(sid);
  if (!again) closeFirstHalf();
  setChallenge();

  const out = rw3Claim(again);
  g3OnLesson(out, again, sid);
  if (out && card) {
    out.cardUp = rw3CardUp(rw3(), card, best.stars);
    rw3SyncOwned();
  }
  if (out) {
    out.goalsDone = g3LessonCredit(g3(), rw3(), out, again, out.cardUp || null, sid);
    g3GoalsAfter(out.goalsDone);
  }

  renderChallenge();
  renderWallet();
  renderCareer();
  saveState();
  if (!again) {
    if (kind === 'read') advanceRead();
    else if (!card) advanceLesson(sid);
  }
  keepAside(aside.filter((other) => !isTwin(other)));
  rw3ShowMatch(out);
}

/** The retelling of a whole work brings more, and so does a problem solved while one waits. */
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

/** The album keeps a story's best stars; a grown stage and a full shelf are told on the stage. */
function keepInAlbum(sid: string): void {
  const { ev } = W2().s;
  const { stars } = lesson.best;
  const stage = petStage(albumCount());
  const author = STORIES.find((story) => story.id === sid)?.author;
  const shelfFull = () => STORIES.every((story) => story.author !== author || state.album[story.id]);
  const wasFull = shelfFull();
  const before = state.album[sid] || 0;
  lesson.album = { sid, res: !before ? 'new' : stars > before ? 'up' : 'repeat' };
  state.album[sid] = Math.max(before, stars);

  const grown = petStage(albumCount());
  if (grown > stage) {
    const name = PET_STAGES[grown]!.n;
    petGrew(name);
    noteEvent(ev.petGrow.replace('{стадия}', name));
  }
  if (author && !wasFull && shelfFull()) noteEvent(ev.shelfDone.replace('{Автор}', () => author));
}

function closeFirstHalf(): void {
  reportLesson();
  state.stars += (tournament ? 6 : 3) + (bonus() ? 3 : 0);
  lesson.rewarded = true;
  writeKey(PAID_KEY, [lesson.since, ...paidLessons()].slice(0, PAID_AT_MOST).join(' '));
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
