// The last seven days of the minutes feed.

import type { FeedEntry } from '../../../shared/child-state';

export const WEEK = ['Пн', 'Вт', 'Ср', 'Чт', 'Пт', 'Сб', 'Вс'];

/** Minutes earned today and on the six days before, by weekday, Monday first. The feed's dates carry no year:
 *  they are taken in the current one. */
export function weekSums(events: FeedEntry[], now = new Date()): number[] {
  const sums = WEEK.map(() => 0);
  const oldest = new Date(now.getFullYear(), now.getMonth(), now.getDate() - 6);
  for (const { d, v } of events) {
    const [day, month] = String(d || '')
      .split('.')
      .map(Number);
    if (!day || !month) continue;
    const date = new Date(now.getFullYear(), month - 1, day);
    if (date < oldest || date > now) continue;
    sums[(date.getDay() + 6) % 7]! += Number.parseInt(String(v).replace('+', ''), 10) || 0;
  }
  return sums;
}
