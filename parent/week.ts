// What one week says about a child: days, counts and advice. Pure.
import { dayOf } from '../shared/dates';
import type { MetricsRow, StateCopy } from '../shared/wire';
import { isScored, mean, newest, signed } from './figures';

const DAY = 86_400_000;

/** A day longer ago than this is written with its year. */
const LONG_AGO = 300 * DAY;

/** «04.02» for a day written as dd.mm.yyyy. */
export function dayText(text: string, now: Date): string {
  const date = dayOf(text, now);
  return text.slice(0, date && now.getTime() - date.getTime() < LONG_AGO ? 5 : 10);
}

/** «04.02 18:05» for 2027-02-04T18:05:11. */
export function timeText(stamp: string, now: Date): string {
  const [, year, month, day, time] = /^(\d{4})-(\d\d)-(\d\d)T(\d\d:\d\d)/.exec(stamp) ?? [];
  return time ? `${dayText(`${day}.${month}.${year}`, now)} ${time}` : stamp;
}

export function inWeek(text: string, now: Date): boolean {
  const date = dayOf(String(text ?? '').slice(0, 10), now);
  const age = date ? now.getTime() - date.getTime() : -1;
  return age >= 0 && age <= 7 * DAY;
}

/** A line of the card: its text, its value, and whether it is advice or a warning. */
interface WeekLine {
  text: string;
  value?: string | number;
  kind?: 'soft' | 'warn';
}

const GROWS = 'Растёт — темп хороший. Хвалите за усилие, не за результат';
const RESTS = 'Пока ровно — это норма. Главное — регулярность';

export function weekLines(state: StateCopy, metrics: MetricsRow[], now: Date): WeekLine[] {
  const lines: WeekLine[] = [];
  const lessons = (state.events ?? []).filter(({ v, d }) => String(v ?? '').startsWith('+') && inWeek(d, now));
  // Six are the week's plan; an eager child does more.
  lines.push({ text: 'Занятий за 7 дней', value: lessons.length > 6 ? lessons.length : `${lessons.length} из 6` });

  const net = metrics.filter(({ kind, wpm_net, d }) => kind === 'read' && wpm_net && inWeek(d, now));
  const measures = state.wcpm ?? [];
  const gross = measures.filter(({ d }) => inWeek(d, now));
  if (net.length > 1) {
    const change = newest(net).wpm_net! - net[0]!.wpm_net!;
    lines.push({ text: 'Правильных слов/мин за неделю', value: signed(change) });
    lines.push({ text: change < 0 ? RESTS : GROWS, kind: 'soft' });
  } else if (gross.length > 1) {
    const change = newest(gross).wpm - gross[0]!.wpm;
    lines.push({ text: 'Скорость чтения за неделю (брутто)', value: `${signed(change)} слов/мин` });
  } else if (gross.length && measures.length > 1) {
    const best = Math.max(...measures.map(({ wpm }) => wpm));
    lines.push({
      text: 'За 7 дней один замер',
      value: `${gross[0]!.wpm} слов/мин · лучший за месяц ${best}`,
    });
  } else if (gross.length) {
    lines.push({ text: 'Первый замер сделан — со второго начнётся динамика', kind: 'soft' });
  }

  const retold = metrics.filter((row) => row.kind === 'retell' && isScored(row) && inWeek(row.d, now));
  if (retold.length) {
    const coverage = mean(retold.map((row) => row.coverage ?? 0));
    lines.push({ text: 'Пересказов с оценкой за неделю', value: `${retold.length} · ср. охват ${coverage}%` });
  }
  if (state.savedAt && now.getTime() - Date.parse(state.savedAt) > 3 * DAY) {
    lines.push({ text: 'Ребёнок не заходил больше 3 дней — предложите короткий матч без давления', kind: 'warn' });
  }
  lines.push({ text: 'Уровень чтения в игре', value: `${state.skill || 1} из 3` });
  return lines;
}
