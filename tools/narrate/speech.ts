// From a written text to what the voice is told to say: words with their stresses, and pauses of the right kind.

import { INSTEAD, PHRASES, WORDS } from './stresses';

/** Why the voice stops after a phrase: from a comma up to the end of a paragraph. */
export type Pause = 'comma' | 'dash' | 'remark' | 'sentence' | 'paragraph';

interface SpokenWord {
  /** As the voice reads it: "+" stands before the stressed vowel where the voice alone would go wrong. */
  say: string;
  /** First character in the text, in 16-bit units. */
  start: number;
}

/** Words spoken in one breath. */
export interface Phrase {
  words: SpokenWord[];
  pause: Pause;
  /** Somebody in the story says it. */
  quoted: boolean;
}

/** What the voice is given at once, so that its melody comes to an end with it. */
export interface Sentence {
  phrases: Phrase[];
  mark: '.' | '?' | '!';
}

const plain = (stressed: string) => stressed.replace(/\+/g, '');
const stresses = new Map(WORDS.split(/\s+/).map((word) => [plain(word), word]));
const phrases = PHRASES.trim()
  .split('\n')
  .map((line) => line.trim().split(' '))
  .map((words) => ({ words, keys: words.map(plain) }));

const WORD = /[а-яё0-9]+(?:[-\u2011][а-яё]+)*/gi;

/** How each word is said, the neighbours considered: «в лесу», but «к лесу». */
function sayAll(words: string[]): string[] {
  const said = words.map((word) => INSTEAD[word] ?? stresses.get(word) ?? word);
  words.forEach((word, i) => {
    for (const { words: form, keys } of phrases) {
      if (keys[0] !== word || !keys.every((key, k) => words[i + k] === key)) continue;
      form.forEach((stressed, k) => {
        if (stressed.includes('+')) said[i + k] = stressed;
      });
    }
  });
  return said;
}

function pauseOf(gap: string, next: string): Pause | null {
  if (gap.includes('\n') || !next) return 'paragraph';
  if (/[.!?…]/.test(gap)) return /—/.test(gap) && /^[а-яё]/.test(next) ? 'remark' : 'sentence';
  if (/[—:;]/.test(gap)) return 'dash';
  return /[,()]/.test(gap) ? 'comma' : null;
}

/** Follows the quotation marks: «Speech, — the teller's words. — Speech». */
function speaker(): (gap: string) => boolean {
  let open = false;
  let teller = false;
  return (gap) => {
    if (gap.includes('»')) open = false;
    else if (open && /[,.!?…] —/.test(gap)) teller = !teller;
    // A name in quotation marks follows its noun at once; speech begins a sentence or follows a colon or dash.
    if (/(^|[.!?…:—»\n]\s*)«/.test(gap)) {
      open = true;
      teller = false;
    }
    return open && !teller;
  };
}

export function sentencesOf(text: string): Sentence[] {
  const found = [...text.matchAll(WORD)];
  const said = sayAll(found.map(([word]) => word.toLowerCase().replace(/\u2011/g, '-')));
  const sentences: Sentence[] = [];
  const speaks = speaker();
  let sentence: Sentence = { phrases: [], mark: '.' };
  let words: SpokenWord[] = [];
  let speaking = speaks(text.slice(0, found[0]?.index));
  let quoted = speaking;
  found.forEach((match, i) => {
    const next = found[i + 1];
    const gap = text.slice(match.index + match[0].length, next?.index);
    words.push({ say: said[i]!, start: match.index });
    const pause = pauseOf(gap, next?.[0] ?? '');
    speaking = speaks(gap);
    if (!pause) return;
    sentence.phrases.push({ words, pause, quoted });
    words = [];
    quoted = speaking;
    if (pause === 'comma' || pause === 'dash') return;
    sentence.mark = /\?/.test(gap) ? '?' : /!/.test(gap) ? '!' : '.';
    sentences.push(sentence);
    sentence = { phrases: [], mark: '.' };
  });
  return sentences;
}
