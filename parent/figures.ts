// The small sums behind the cards. Pure.

import { clamp } from '../shared/values';
import { firstFlag, type ScoreFlag, type ScoreFlags } from '../shared/wire';

/** The newest entry of a list that has some. */
export const newest = <T>(list: T[]): T => list[list.length - 1]!;

export const signed = (n: number): string => (n < 0 ? String(n) : `+${n}`);

export const mean = (values: number[]): number => Math.round(values.reduce((sum, v) => sum + v, 0) / values.length);

/** What is usual by school grade, in words per minute. */
export const GRADE_WPM: Record<number, readonly [low: number, high: number]> = {
  1: [30, 40],
  2: [50, 60],
  3: [60, 80],
  4: [90, 100],
};

/** The mean of the last `width` values at every place, to one decimal. */
export function maSeries(values: number[], width: number): number[] {
  return values.map((_, i) => {
    const part = values.slice(Math.max(0, i + 1 - width), i + 1);
    return Math.round((part.reduce((sum, v) => sum + v, 0) / part.length) * 10) / 10;
  });
}

const FLAG_TEXTS: Record<ScoreFlag, string> = {
  off_story: 'другая история',
  too_short: 'очень короткий пересказ',
  read_aloud: 'текст прочитан вслух — не пересказ',
  other_part: 'другая часть истории',
};

/** Why a retelling is unscored; empty when it is scored. */
export function retellFlag(record: ScoreFlags): string {
  const flag = firstFlag(record);
  return flag ? FLAG_TEXTS[flag] : '';
}

/** «87% · ★★★» */
export const coverageText = (row: { coverage?: number; stars?: number }): string =>
  `${row.coverage}% · ${row.stars === 0 ? '0★' : '★'.repeat(clamp(Number(row.stars ?? 1), 1, 3))}`;
