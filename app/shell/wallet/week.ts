// The last seven days of the minutes feed.

import type { FeedEntry } from '../../../shared/child-state';
import { dayMonth, dayOf } from '../../../shared/dates';

export const WEEK = ['Пн', 'Вт', 'Ср', 'Чт', 'Пт', 'Сб', 'Вс'];

/** Minutes earned today and on the six days before, by weekday, Monday first. */
export function weekSums(events: FeedEntry[], now = new Date()): number[] {
  const sums = WEEK.map(() => 0);
  for (const event of events) {
    const date = dayOf(String(event.d || ''), now);
    if (date && isThisWeek(date, now)) sums[(date.getDay() + 6) % 7]! += minutes(event);
  }
  return sums;
}

/** Minutes that the feed holds for a day. */
export function minutesOn(events: FeedEntry[], day = dayMonth()): number {
  return events.reduce((sum, event) => sum + (event.d === day ? minutes(event) : 0), 0);
}

/** The stored feed: the newest 20 lines, and the older ones that the week's minutes and lessons are counted from. */
export function keptEvents(events: FeedEntry[], now = new Date()): FeedEntry[] {
  return events.slice(0, 100).filter((event, i) => {
    const date = i < 20 || !minutes(event) ? null : dayOf(String(event.d || ''), now);
    return i < 20 || (date && isThisWeek(date, now));
  });
}

const minutes = ({ v }: FeedEntry): number => Number.parseInt(String(v).replace('+', ''), 10) || 0;

const isThisWeek = (date: Date, now: Date): boolean =>
  date >= new Date(now.getFullYear(), now.getMonth(), now.getDate() - 6);
