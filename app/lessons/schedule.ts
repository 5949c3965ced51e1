// The weekly schedule: what kind of lesson today is, and what the mission card says about it.

import { localDay, utcDay } from '../../shared/dates';
import type { Problem } from '../content/types';
import { RW3 } from '../rules/careers/tables';
import { $, setText } from '../shell/page';
import { childGrade, saveState, state } from '../shell/record/state';
import { readKey, writeKey } from '../shell/record/storage';
import { W2 } from '../shell/skins/skins';
import { renderWallet } from '../shell/wallet/wallet';
import { minutesOn } from '../shell/wallet/week';
import { type DayType, dayType, lessonNumber } from './calendar';
import { readDoneToday } from './reading/position';
import { isFromBank, solvedFor } from './task/problem';

/** Tag and subtitle of a day where the active world has no words of its own. */
const TYPE_INFO: Record<DayType, { n: string; d: string }> = {
  Б: { n: 'ЧТЕНИЕ', d: 'Читаю вслух сам — текст дня и скорость' },
  А: { n: 'СЛУШАНИЕ', d: 'Слушаю историю — и пересказываю' },
  В: { n: 'ЗАДАЧА', d: 'Читаю условие, пересказываю и решаю' },
  Т: { n: 'ТУРНИР', d: 'Двойные звёзды за матч дня!' },
  О: { n: 'ВЫХОДНОЙ', d: 'Отдых! Матч — просто для удовольствия' },
};

/** Number of today's lesson, 0 to 50: the days since the first start without Sundays. */
export let lessonN = 0;
export let todayType: DayType = 'А';
/** A tournament day brings one more minute and double piggy-bank stars. */
export let tournament = false;

export function taskDoneToday(): boolean {
  return state.taskPos.date === utcDay();
}

export function advanceTask(solved: Problem | null): void {
  const date = utcDay();
  state.taskPos = isFromBank(solved)
    ? { n: solvedFor(state.taskPos, childGrade()) + 1, date, first: childGrade() === 1 }
    : { ...state.taskPos, date };
  saveState();
}

/** What the mission leads to now: once the day's reading or problem is done, a story follows. */
export function lessonDue(): DayType {
  const done = (todayType === 'В' && taskDoneToday()) || (todayType === 'Б' && readDoneToday());
  return done ? 'А' : todayType;
}

/** The season's next tour is its last one. */
export function seasonFinal(): boolean {
  return !!state.rw3 && !state.rw3.window && state.rw3.season.tour === RW3.TOURS - 1;
}

/** Subtitle of the task day's card. */
export function taskDesc(): string {
  return W2().s.day.В.sub || TYPE_INFO.В.d;
}

/** Earned minutes belong to one local day. After a journey or a wrong clock the same day may come twice: its minutes
 *  are then taken from the feed. An older record has no `goldDay`, and keeps its minutes for today. */
export function turnDay(): void {
  const today = localDay();
  if (state.goldDay === today) return;
  if (state.goldDay) state.gold = minutesOn(state.events);
  state.goldDay = today;
  saveState();
  renderWallet();
}

export function initSchedule(): void {
  if (!readKey('zw_start')) writeKey('zw_start', localDay());
  turnDay();
  lessonN = lessonNumber(readKey('zw_start'), localDay());
  todayType = dayType(lessonN, localDay());
  tournament = todayType === 'Т';
  announceDay();
}

/** The card's tag, call to action and chips; the story's own words follow with `setActiveStory`. */
function announceDay(): void {
  const { day, cta, task } = W2().s;
  const card = lessonDue();
  const number = day.pre && !('noLesson' in day[card]) ? `${day.pre}${lessonN}${day.sep}` : '';
  setText('mission-tag', seasonFinal() ? day.final.tag : number + (day[card].tag || TYPE_INFO[card].n));
  setText('mission-cta-txt', cta[card] || cta.А);
  $('mission-sents')?.toggleAttribute('hidden', card === 'В');
  if (card === 'В') {
    setText('mission-title', task.dayTitle);
    setText('mission-level', 'Арифметика');
    setText('mission-desc', taskDesc());
  }
  if (tournament) setText('mission-level', day.Т.x2);
}
