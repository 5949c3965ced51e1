// The small sums behind the cards. Pure.

import { clamp } from '../shared/values';
import { firstFlag, type Score, type ScoreFlag, type ScoreFlags } from '../shared/wire';

/** The newest entry of a list that has some. */
export const newest = <T>(list: T[]): T => list[list.length - 1]!;

export const signed = (n: number): string => (n < 0 ? String(n) : `+${n}`);

export const mean = (values: number[]): number => Math.round(values.reduce((sum, v) => sum + v, 0) / values.length);

/** What is usual by school grade, in words per minute. On purpose a table of its own: in grade 3 parents see a wider
 *  band than the app's 70 to 80. */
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

/** Whether a retelling has figures that can be used. If the server has only measured its length, it has just stars. */
export const isScored = (record: ScoreFlags & { by_length?: boolean }): boolean =>
  !retellFlag(record) && !record.by_length;

/** «87% · ★★★», or «по длине · ★★★» where nobody has heard which facts were told. */
export function coverageText({ coverage, stars, by_length }: Pick<Score, 'coverage' | 'stars' | 'by_length'>): string {
  const shown = stars === 0 ? '0★' : '★'.repeat(clamp(Number(stars ?? 1), 1, 3));
  return `${by_length ? 'по длине' : `${coverage}%`} · ${shown}`;
}
