// What notes are worth, how the music's layers are climbed, and the score of a round without a flaw.
import type { Grade } from '../../kit/contract';
import type { Note } from './chart/build';

export const POINTS: Record<Grade, number> = { perfect: 300, great: 200, good: 100 };

/** The highest layer of the music; the hits in a row that open the next one, and on the highest make the hall sing. */
export const TOP = 4;
export const LAYER_RUN = 8;
export const HALL_RUN = 16;
/** Seconds that the hall sings, and seconds on the highest layer that make it a full house. */
export const HALL_S = 8;
export const FULL_S = 20;

export const mult = (layer: number, hall: boolean): number => (layer + 1) * (hall ? 2 : 1);

export const holdPoints = (beats: number): number => Math.round(100 * beats);

/** Every note perfect, every layer and every hall reached at the earliest; the hall sings for `hallBeats`. */
export function maxB(notes: Note[], hallBeats: number): number {
  let sum = 0;
  let layer = 0;
  let hallEnd = -1;
  for (const [i, { b, len }] of notes.entries()) {
    const hits = i + 1;
    const rises = layer < TOP && hits % LAYER_RUN === 0;
    sum += POINTS.perfect * mult(layer, b < hallEnd);
    if (rises) layer++;
    sum += holdPoints(len) * mult(layer, b + len < hallEnd);
    if (layer === TOP && (hits - TOP * LAYER_RUN) % HALL_RUN === 0) hallEnd = b + hallBeats;
  }
  return sum;
}
