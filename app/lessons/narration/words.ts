// Which word of a text owns a character: the narration knows characters, the screen shows words.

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
