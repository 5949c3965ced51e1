// When each phrase begins. The pauses are chosen within what sounds natural so that a story keeps an even pace,
// character by character: a child reads along, and a player without cues lights the words at that pace.

import type { Pause } from './speech';

export interface Piece {
  /** First character in the text and length, the gap behind it included. */
  start: number;
  length: number;
  /** Seconds of speech. */
  seconds: number;
  /** What follows it. */
  pause: Pause;
}

/** Seconds of silence: the shortest, the usual, the longest. */
const PAUSES: Record<Pause, [least: number, usual: number, most: number]> = {
  comma: [0.07, 0.16, 0.34],
  dash: [0.14, 0.26, 0.45],
  remark: [0.18, 0.3, 0.5],
  sentence: [0.34, 0.5, 0.85],
  paragraph: [0.65, 0.95, 1.5],
};

/** Silence before the first word, and after the last: a line must not keep the next one waiting. */
const BEFORE = 0.05;
const AFTER = { story: 0.3, line: 0.1 };

/** The weight of a pause's usual length. Each phrase after the pause weighs 1, and pulls it towards an even pace. */
const HABIT = 1.5;

/** The moment at which each piece begins, and the whole length. Only the words of a story are lit. */
export function timesOf(pieces: Piece[], lit: boolean): { starts: number[]; seconds: number } {
  const characters = pieces.reduce((sum, piece) => sum + piece.length, 0);
  const pauses = pieces.slice(0, -1).map((piece) => PAUSES[piece.pause][1]);
  const speech = pieces.reduce((sum, piece) => sum + piece.seconds, 0);
  const whole = () => BEFORE + speech + pauses.reduce((sum, pause) => sum + pause, 0) + AFTER[lit ? 'story' : 'line'];
  const startsNow = () => {
    let time = BEFORE;
    return pieces.map((piece, i) => {
      const start = time;
      time += piece.seconds + (pauses[i] ?? 0);
      return start;
    });
  };
  // With the usual pauses, each character takes `pace` seconds. Then one pause after the other gets the length that
  // brings the phrases after it closest to this pace.
  const pace = whole() / characters;
  const ideal = pieces.map((piece) => pace * (piece.start + piece.length / 2) - piece.seconds / 2);
  for (let round = 0; lit && round < 40; round++) {
    pauses.forEach((pause, i) => {
      const starts = startsNow();
      const late = starts.slice(i + 1).reduce((sum, start, k) => sum + start - ideal[i + 1 + k]!, 0);
      const [least, usual, most] = PAUSES[pieces[i]!.pause];
      const best = pause - (late + HABIT * (pause - usual)) / (pieces.length - 1 - i + HABIT);
      pauses[i] = Math.min(most, Math.max(least, best));
    });
  }
  return { starts: startsNow(), seconds: whole() };
}
