// Which word of a text owns a character: the narration knows characters, the screen shows words.

import type { NarrationPiece } from '../../content/types';

export interface WordSpan {
  text: string;
  /** First character in the text, in 16-bit units. */
  start: number;
}

/** Words are what stands between single spaces: line breaks and punctuation belong to the word they touch. */
export function wordsOf(text: string): WordSpan[] {
  let start = 0;
  return text.split(' ').map((word) => {
    const span = { text: word, start };
    start += word.length + 1;
    return span;
  });
}

/** Players measure the same file a little differently; beyond this it is another recording. */
const SAME_LENGTH = 0.5;

/** The character that is spoken at this second of a piece whose file turned out to last `seconds`. */
export function characterAt({ start, len, dur, cues }: NarrationPiece, second: number, seconds = dur): number {
  // A person's reading may have replaced the file: then the manifest's times say nothing about it.
  const replaced = Number.isFinite(seconds) && Math.abs(seconds - dur) > SAME_LENGTH;
  if (replaced || !cues?.length) return start + Math.round(Math.min(1, second / (replaced ? seconds : dur)) * len);
  let i = 0;
  while (i + 1 < cues.length && cues[i + 1]![1] <= second) i++;
  return cues[i]![0];
}

/** Index of the word that owns a character (a word owns the space after it), or -1 beyond the text. */
export function wordAt(words: WordSpan[], ci: number): number {
  let low = 0;
  let high = words.length - 1;
  while (low < high) {
    const middle = (low + high + 1) >> 1;
    if (words[middle]!.start <= ci) low = middle;
    else high = middle - 1;
  }
  const word = words[low];
  return word && ci >= word.start && ci < word.start + word.text.length + 1 ? low : -1;
}
