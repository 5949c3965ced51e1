// Reading speed: how it is counted, when a measurement counts, and the child's growth as a chart.

import type { ReadingMeasure } from '../../../shared/child-state';
import { rw3Esc } from '../../../shared/text';
import './speed.css';

export function countWords(text: string): number {
  return text.split(/\s+/).filter(Boolean).length;
}

/** Minutes a child of the text's level needs, at least 1. */
export function readingMinutes(words: number, level = 1): number {
  return Math.max(1, Math.ceil(words / (60 + 10 * level)));
}

export function speedOf(words: number, dur: number): number {
  return Math.round(words / (dur / 60));
}

/** Nobody reads aloud faster than this: the text was not read to its end. */
export function validReading(words: number, dur: number): boolean {
  return dur >= Math.max(6, words / 3) && speedOf(words, dur) <= 260;
}

type Tile = [value: string | number, label: string];

/** Best, mean and growth of all measures. */
export function speedTiles(wcpm: readonly ReadingMeasure[]): Tile[] {
  const speeds = wcpm.map((m) => m.wpm);
  if (!speeds.length) return [];
  const tiles: Tile[] = [
    [Math.max(...speeds), 'рекорд'],
    [Math.round(speeds.reduce((sum, v) => sum + v, 0) / speeds.length), 'в среднем'],
  ];
  const growth = speeds[speeds.length - 1]! - speeds[0]!;
  if (speeds.length > 1) tiles.push([growth < 0 ? growth : `+${growth}`, 'с первого замера']);
  return tiles;
}

export function tilesHTML(tiles: Tile[]): string {
  return tiles
    .map(([value, label]) => `<p class="wpm-tile"><b class="num">${rw3Esc(value)}</b><span>${label}</span></p>`)
    .join('');
}

/** The growth line of two or more measures, or the words for fewer. */
export function chartHTML(wcpm: readonly ReadingMeasure[]): string {
  const [first] = wcpm;
  if (!first) return '<p class="empty">Сделай первый замер — текст ждёт в день чтения</p>';
  if (wcpm.length === 1) {
    return `<p class="wpm-speed"><span class="num">${first.wpm}</span> слов/мин</p>
<p class="cap">Стартовая точка (${rw3Esc(first.d)}).<br>Следующий замер — и появится линия роста</p>`;
  }
  const best = Math.max(...wcpm.map((m) => m.wpm));
  const top = Math.max(1.2 * best, 10);
  const round = (n: number) => Math.round(n * 10) / 10;
  const x = (i: number) => round(28 + (264 * i) / (wcpm.length - 1));
  const y = (v: number) => round(118 - (92 * v) / top);
  const guide = Math.round(0.8 * top);
  const last = wcpm.length - 1;
  const peak = wcpm.map((m) => m.wpm).lastIndexOf(best);
  // Among many points only the first, the best and the latest are marked and named: the line tells the rest.
  const named = wcpm.length > 8 ? [0, last, peak] : wcpm.map((_, i) => i);
  const marks = named.map((i) => {
    const at = `cx="${x(i)}" cy="${y(wcpm[i]!.wpm)}"`;
    return wcpm[i]!.wpm === best
      ? `<circle ${at} r="6" fill="var(--gold)" stroke="var(--surface)" stroke-width="2.5"/>`
      : `<circle ${at} r="4.5" fill="var(--surface)" stroke="var(--main)" stroke-width="2.5"/>`;
  });
  const labelOf = (i: number): Label => {
    const value = wcpm[i]!.wpm;
    const besidePeak = i !== peak && Math.abs(x(i) - x(peak)) < LABEL.w;
    return { value, x: x(i), y: round(y(value) + (besidePeak ? 24 : -11)) };
  };
  const scale: Label = { value: guide, x: 8, y: round(y(guide) + 5) };
  const labels = withRoom([...named.map(labelOf), scale]).map(
    (one) =>
      `<text class="${one === scale ? 'axis' : 'value'}" x="${one.x}" y="${one.y}" text-anchor="middle">${one.value}</text>`,
  );
  return `<svg class="wpm-chart" viewBox="0 0 320 140" role="img" aria-label="График скорости чтения">
<path d="M28 ${y(guide)}H292" stroke="var(--line)" stroke-width="1.5" stroke-dasharray="5 5"/>
<polyline points="${wcpm.map((m, i) => `${x(i)},${y(m.wpm)}`).join(' ')}" fill="none" stroke="var(--main)" stroke-width="3" stroke-linecap="round" stroke-linejoin="round"/>
${marks.join('')}${labels.join('')}
${datesOf(first.d, wcpm[last]!.d)}</svg>`;
}

/** The first day and the last; a single day stands once, in the middle. */
const datesOf = (first: string, last: string): string =>
  first === last
    ? `<text class="axis" x="160" y="136" text-anchor="middle">${rw3Esc(first)}</text>`
    : `<text class="axis" x="8" y="136">${rw3Esc(first)}</text>
<text class="axis" x="312" y="136" text-anchor="end">${rw3Esc(last)}</text>`;

interface Label {
  value: number;
  x: number;
  y: number;
}

/** What three digits take in the chart, with some air around them. */
const LABEL = { w: 36, h: 18 };

/** Of labels that would touch, only the earlier one stays. */
function withRoom(labels: Label[]): Label[] {
  const kept: Label[] = [];
  for (const one of labels) {
    if (kept.every(({ x, y }) => Math.abs(x - one.x) >= LABEL.w || Math.abs(y - one.y) >= LABEL.h)) kept.push(one);
  }
  return kept;
}
