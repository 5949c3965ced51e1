// Calendar days as texts. «Local» days turn at the child's midnight, UTC days at midnight UTC;
// days are stepped as calendar days, since a day with a clock change has no 24 hours.

const two = (n: number): string => String(n).padStart(2, '0');

/** YYYY-MM-DD where the child lives. */
export function localDay(date = new Date()): string {
  return `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;
}

/** YYYY-MM-DD of the UTC calendar. */
export function utcDay(date = new Date()): string {
  return date.toISOString().slice(0, 10);
}

/** DD.MM of the feed and of reading measures, where the child lives. */
export function dayMonth(date = new Date()): string {
  return `${two(date.getDate())}.${two(date.getMonth() + 1)}`;
}

/** The day `n` days after a YYYY-MM-DD text. */
export function addDays(day: string, n: number): string {
  const date = new Date(`${day}T00:00:00Z`);
  date.setUTCDate(date.getUTCDate() + n);
  return utcDay(date);
}

/** 0 for Monday to 6 for Sunday of a YYYY-MM-DD text. */
export function weekDay(day: string): number {
  return (new Date(`${day}T00:00:00Z`).getUTCDay() + 6) % 7;
}

/** Local midnight of a day written as dd.mm or dd.mm.yyyy. Without a year it is the latest such day up to today. */
export function dayOf(text: string, now: Date): Date | null {
  const [, day, month, year] = /^(\d\d?)\.(\d\d?)(?:\.(\d{4}))?/.exec(text) ?? [];
  if (!day || !month) return null;
  const date = new Date(Number(year ?? now.getFullYear()), Number(month) - 1, Number(day));
  if (!year && date > now) date.setFullYear(date.getFullYear() - 1);
  return date;
}
