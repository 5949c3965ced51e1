// The reward of every finished lesson, whatever its kind. The order of the steps is fixed: later ones read what
// earlier ones wrote, and the careers take their undo snapshot in the middle.

import { rw3, rw3SyncOwned } from '../career/accessor';
import { RW3S, rw3Claim, rw3DropUndo } from '../career/lesson';
import { rw3ShowMatch } from '../career/match/match';
import { renderCareer } from '../career/panel/panel';
import { rw3CardUp } from '../career/rules/lesson';
import { g3, g3GoalsAfter, g3OnLesson } from '../games/accessor';
import { g3LessonCredit } from '../games/rules/budget';
import { albumCount, PET_STAGES, petStage } from '../shell/album/album';
import { reportLesson } from '../shell/events';
import { onTap } from '../shell/page';
import { petGrew } from '../shell/pet/pet';
import { takeWaiting } from '../shell/pull';
import { W2 } from '../shell/skins/skins';
import { ensureAudio } from '../shell/sound';
import { noteEvent, saveState, state } from '../shell/state';
import { renderChallenge, renderWallet } from '../shell/wallet/wallet';
import { ACTIVE, STORIES } from './active';
import { takeAlbumSid } from './lesson';
import { advanceLesson } from './library';
import { advanceRead } from './reading/position';
import { tournament, turnDay } from './schedule';

function reward(): void {
  ensureAudio();
  if (!state.rewarded) takeWaiting();
  const again = state.rewarded && !!RW3S.second;
  if (state.rewarded && !again) {
    state.rewarded = false;
    rw3DropUndo();
  }
  const bonus = !state.readDayMode && !!ACTIVE.bonus;
  const sid = takeAlbumSid();
  const cardName = (sid && ACTIVE.card) || '';

  if (!again) earnMinutes(bonus);
  if (sid && !cardName && state.sessionStars >= 1) keepInAlbum(sid);
  if (!again) closeLesson(bonus);
  setChallenge();

  const out = rw3Claim(again, state.readDayMode ? 'read' : sid ? 'retell' : 'task');
  g3OnLesson(out, again, sid);
  if (out && cardName) {
    out.cardUp = rw3CardUp(rw3(), cardName, state.sessionStars);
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
    if (state.readDayMode) advanceRead();
    else if (!cardName) advanceLesson(sid);
  }
  rw3ShowMatch(out);
}

function earnMinutes(bonus: boolean): void {
  turnDay(); // a page left open overnight must not add today's minutes to yesterday's
  const earned = 2 + Number(state.sessionStars === 3) + Number(tournament) + Number(bonus);
  const before = state.gold;
  state.gold = Math.max(before, Math.min(before + earned, state.capDay - state.base));
  RW3S.min = state.gold - before;
}

/** The album keeps a story's best stars; a grown stage and a full shelf are told on the stage. */
function keepInAlbum(sid: string): void {
  const { ev } = W2().s;
  const stage = petStage(albumCount());
  const author = STORIES.find((story) => story.id === sid)?.author;
  const shelfFull = () => STORIES.every((story) => story.author !== author || state.album[story.id]);
  const wasFull = shelfFull();
  const before = state.album[sid] || 0;
  RW3S.album = { sid, res: !before ? 'new' : state.sessionStars > before ? 'up' : 'repeat' };
  state.album[sid] = Math.max(before, state.sessionStars);

  const grown = petStage(albumCount());
  if (grown > stage) {
    const name = PET_STAGES[grown]!.n;
    petGrew(name);
    noteEvent(ev.petGrow.replace('{стадия}', name));
  }
  if (author && !wasFull && shelfFull()) noteEvent(ev.shelfDone.replace('{Автор}', () => author));
}

function closeLesson(bonus: boolean): void {
  reportLesson();
  state.stars += (tournament ? 6 : 3) + (bonus ? 3 : 0);
  state.rewarded = true;
  noteEvent(state.sessionLabel || lessonText(bonus), `+${RW3S.min}`);
  state.sessionLabel = undefined;
  adaptSkill();
}

function lessonText(bonus: boolean): string {
  const { ev } = W2().s;
  if (bonus) return `Полный пересказ · ${ACTIVE.title}`;
  return (state.sessionStars === 3 ? ev.story3 : ev.story) + (tournament ? ev.tournament : '');
}

/** Three strong lessons raise the reading level, two weak ones in a row lower it. */
function adaptSkill(): void {
  const stars = state.sessionStars;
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

/** Tomorrow's challenge asks for what the story still lacks. */
function setChallenge(): void {
  if (state.sessionStars === 3) state.challenge = null;
  else if (!state.readDayMode) {
    state.challenge = (ACTIVE.missQ || '').replace('А ', '').replace(' куда ', 'куда ').slice(0, 60);
  }
}

export function wireReward(): void {
  onTap('btn-reward', reward);
}
