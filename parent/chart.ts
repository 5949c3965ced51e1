// The card «Скорость чтения»: is the child reading faster?
import { dayOf } from '../shared/dates';
import { fill } from '../shared/fill';
import { rw3Esc, unbroken } from '../shared/text';
import { clamp } from '../shared/values';
import type { MetricsRow, StateCopy } from '../shared/wire';
import { GRADE_WPM, maSeries, mean, newest, signed } from './figures';
import { $, none, tile } from './page';

interface Measure {
  value: number;
  x: number;
  y: number;
  gold: boolean;
}

/** Least room for a value, and for a dot, in units of the picture. */
const VALUE_ROOM = 26;
const DOT_ROOM = 11;

/** The picture reaches this far into the card's margins, in pixels. */
const BLEED = 28;

/** How much larger the texts are drawn, so that a phone shows them at their size. */
const textScale = (): number => clamp(460 / ($('chart').clientWidth + BLEED), 1, 1.7);

/** Which values are written: all of them while there is room, else the last, the record and the first. */
export function written(values: number[], step: number, room = VALUE_ROOM): Set<number> {
  if (values.length < 2 || step >= room) return new Set(values.keys());
  const chosen: number[] = [];
  for (const i of [values.length - 1, values.lastIndexOf(Math.max(...values)), 0]) {
    if (chosen.every((other) => Math.abs(other - i) * step >= room)) chosen.push(i);
  }
  return new Set(chosen);
}

const path = (points: { x: number; y: number }[]): string =>
  points.map(({ x, y }, i) => `${i ? 'L' : 'M'}${x.toFixed(1)} ${y.toFixed(1)}`).join('');

/** Points of the line. x runs from `inset` to 460 − `inset`; y is `floor` for 0, and `floor - height` for `top`. */
function place(values: number[], inset: number, floor: number, height: number, top: number): Measure[] {
  const step = (460 - 2 * inset) / (values.length - 1);
  return values.map((value, i) => ({
    value,
    x: values.length === 1 ? 230 : inset + step * i,
    y: floor - (height * value) / top,
    gold: false,
  }));
}

function dots(measures: Measure[]): string {
  const step = measures.length > 1 ? measures[1]!.x - measures[0]!.x : 460;
  const labels = written(
    measures.map(({ value }) => value),
    step,
    VALUE_ROOM * textScale(),
  );
  return measures
    .map(({ x, y, value, gold }, i) => {
      const at = `cx="${x.toFixed(1)}" cy="${y.toFixed(1)}"`;
      const dot =
        labels.has(i) || step >= DOT_ROOM
          ? `<circle class="${gold ? 'best' : 'dot'}" ${at} r="${gold ? 6 : 4.5}"/>`
          : '';
      const label = `<text class="value" x="${x.toFixed(1)}" y="${(y - 11).toFixed(1)}">${value}</text>`;
      return dot + (labels.has(i) ? label : '');
    })
    .join('');
}

/** The first day and the last below the ends of the line; a single day stands once, below its middle. */
export const dates = (first: string, last: string, inset: number, y: number): string =>
  first === last
    ? `<text class="date middle" x="230" y="${y}">${rw3Esc(first)}</text>`
    : `<text class="date" x="${inset}" y="${y}">${rw3Esc(first)}</text>` +
      `<text class="date end" x="${460 - inset}" y="${y}">${rw3Esc(last)}</text>`;

const picture = (height: number, content: string): string =>
  `<svg viewBox="0 0 460 ${height}" style="--scale:${textScale().toFixed(2)};--bleed:${BLEED}px" role="img" aria-label="График скорости чтения">${content}</svg>`;

/** The norm's label stands above its band; where the line or its values run there, it is a legend at the foot. */
function guide(text: string, high: number, line: Measure[]): string {
  const [width, height] = [190 * textScale(), 12 * textScale()];
  const beside = line.filter((_, i) => (line[i + 1]?.x ?? 460) > 438 - width).map(({ y }) => y);
  const isFree = Math.min(...beside) - 11 - height > high - 4 || Math.max(...beside) + 6 < high - 4 - height;
  if (isFree) return `<text class="guide end" x="438" y="${(high - 4).toFixed(1)}">${text}</text>`;
  return `<rect class="norm" x="22" y="143" width="26" height="14" rx="4"/><text class="guide" x="54" y="155">${text}</text>`;
}

/** Days a year or more apart are told by their years too. */
function dayTexts(rows: MetricsRow[]): [first: string, last: string] {
  const [first, last] = [String(rows[0]!.d ?? ''), String(newest(rows).d ?? '')];
  const now = new Date();
  const isLong = Number(dayOf(last, now)) - Number(dayOf(first, now)) > 364 * 86_400_000;
  return [first.slice(0, isLong ? 10 : 5), last.slice(0, isLong ? 10 : 5)];
}

function drawNet(rows: MetricsRow[], grade: number): string {
  const values = rows.map(({ wpm_net }) => Number(wpm_net));
  const [low, high] = GRADE_WPM[grade]!;
  const top = Math.max(...values, high) * 1.15;
  const measures = place(values, 34, 154, 122, top);
  const y = (value: number): number => 154 - (122 * value) / top;
  const average = maSeries(values, 3).map((value, i) => ({ x: measures[i]!.x, y: y(value) }));
  return picture(
    180,
    `<rect class="norm" x="22" y="${y(high).toFixed(1)}" width="416" height="${(y(low) - y(high)).toFixed(1)}" rx="5"/>` +
      `<path class="raw" d="${path(measures)}"/><path class="average" d="${path(average)}"/>` +
      dots(measures) +
      guide(`ориентир ${grade} класса ≈ ${low}–${high} сл/мин`, y(high), measures) +
      dates(...dayTexts(rows), 8, 176),
  );
}

function drawGross(rows: { d: string; wpm: number }[]): string {
  const values = rows.map(({ wpm }) => Number(wpm));
  const best = Math.max(...values);
  const measures = place(values, 30, 126, 98, Math.max(best * 1.2, 10));
  if (measures.length > 1) for (const one of measures) one.gold = one.value === best;
  return picture(
    150,
    `<path class="gross" d="${path(measures)}"/>${dots(measures)}${dates(rows[0]!.d, newest(rows).d, 6, 146)}`,
  );
}

const tiles = (values: number[]): HTMLElement[] => [
  tile(Math.max(...values), 'рекорд'),
  tile(mean(values), 'в среднем'),
  ...(values.length > 1 ? [tile(signed(newest(values) - values[0]!), 'с первого замера')] : []),
];

/** Draws the correct words per minute; while there are none, the speed that the child's app measured itself. */
export function drawChart(
  net: MetricsRow[],
  gross: NonNullable<StateCopy['wcpm']>,
  grade: unknown,
  world?: StateCopy['world'],
): void {
  const [chart, stats, note] = [$('chart'), $('wcpm-stats'), $('chart-note')];
  if (net.length) {
    chart.innerHTML = drawNet(net, Number(grade) in GRADE_WPM ? Number(grade) : 3);
    const accuracy = newest(net).acc_pct;
    fill(
      stats,
      ...tiles(net.map(({ wpm_net }) => Number(wpm_net))),
      ...(accuracy === undefined || accuracy === null ? [] : [tile(`${accuracy}%`, 'точность (посл.)')]),
    );
    note.textContent = unbroken(
      'Толстая линия — среднее по трём замерам. Слова считаются правильными при совпадении с текстом по корню; скорость — по чистому времени речи.',
    );
  } else if (gross.length) {
    chart.innerHTML = drawGross(gross);
    fill(stats, ...tiles(gross.map(({ wpm }) => Number(wpm))));
    note.textContent = unbroken(
      'Пока показываем брутто (все слова текста ÷ время). После первых записей с распознаванием появятся правильные слова и точность.',
    );
  } else {
    fill(chart, none(`замеров пока нет — «Читаю ${world === 'rivodezod' ? 'со сцены' : 'сам'}» в приложении`));
    fill(stats);
    note.textContent = '';
  }
}
