// Which lesson a calendar day brings.

import { addDays, weekDay } from '../../shared/dates';

/** А listening, Б reading, В task, Т tournament, О day off (Cyrillic letters). */
export type DayType = 'А' | 'Б' | 'В' | 'Т' | 'О';

/** By weekday, Monday first. */
const SCHEDULE: DayType[] = ['Б', 'А', 'В', 'Б', 'Т', 'А', 'О'];
const SUNDAY = 6;
const MAX_LESSON = 50;

/** Number of a day's lesson: the days since the first start, both included, without Sundays. */
export function lessonNumber(start: string, today: string): number {
  if (!/^\d{4}-\d\d-\d\d$/.test(start) || Number.isNaN(Date.parse(start))) return 0;
  let count = 0;
  for (let day = start; day <= today && count < MAX_LESSON; day = addDays(day, 1)) {
    if (weekDay(day) !== SUNDAY) count++;
  }
  return count;
}

/** The first lesson is always a listening one. */
export function dayType(lesson: number, today: string): DayType {
  return lesson <= 1 ? 'А' : SCHEDULE[weekDay(today)]!;
}
