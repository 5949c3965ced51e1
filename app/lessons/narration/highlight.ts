// The story's words on the screen: the one being spoken is lit, those before it are marked as said.

import { lesson } from '../../shell/lesson';
import { $, setNodes } from '../../shell/page';
import { type WordSpan, wordAt, wordsOf } from './words';

let wordSpans: (WordSpan & { element: HTMLElement })[] = [];
/** The word spoken now, its letters that are lit, and how many words before it are marked as said. */
let now = -1;
let lit: Element | null = null;
let said = 0;
/** Marks the lit word from above. */
const hopper = document.createElement('i');
hopper.className = 'hopper';

export function buildStory(): void {
  wordSpans = wordsOf(lesson.story.text).map((word) => ({ ...word, element: wordElement(word.text) }));
  // As in a book, no line begins with a dash or ends with a one-letter preposition or conjunction.
  const holds = (i: number) => wordSpans[i + 1]?.text.startsWith('—') || /^[«(]?[авикосу]$/i.test(wordSpans[i]!.text);
  const spaceAfter = (i: number) => (holds(i) ? '\u00a0' : ' ');
  setNodes('story-text', [hopper, ...wordSpans.flatMap((word, i) => [word.element, spaceAfter(i)])]);
  clearHighlight();
}

/** Text is split at spaces alone, so the last word of a paragraph and the first of the next come as one double word.
 *  Each of the two is a `b` in it, and the line feeds between them are an `i`. */
function wordElement(text: string): HTMLElement {
  const word = document.createElement('span');
  for (const [i, piece] of text.split(/(\n+)/).entries()) {
    word.appendChild(document.createElement(i % 2 ? 'i' : 'b')).textContent = piece;
  }
  return word;
}

/** Marks the word that owns this character of the text. Runs on every frame, so it touches only what changes. */
export function highlightAt(ci: number): void {
  const i = wordAt(wordSpans, ci);
  if (i < 0) return;
  const { text, start, element } = wordSpans[i]!;
  // Of a double word, only the half that is being spoken is lit.
  const letters = element.children[2 * (text.slice(0, ci - start).split(/\n+/).length - 1)]!;
  if (letters === lit) return;
  // Measured before anything is marked: afterwards the browser would have to lay the page out first, at every word.
  follow(i, letters);
  for (; said < i; said++) wordSpans[said]!.element.classList.add('said');
  wordSpans[now]?.element.classList.remove('now');
  element.classList.add('now');
  lit?.classList.remove('lit');
  letters.classList.add('lit');
  now = i;
  lit = letters;
}

/** When the child last touched or scrolled the story. From then on the page doesn't follow the voice, until `follow`
 *  takes that up again. */
let touchedAt = Number.NEGATIVE_INFINITY;
let following = true;
const HANDS_OFF = 5000;

export function wireTouch(): void {
  for (const kind of ['touchstart', 'touchmove', 'wheel']) {
    $('s-story')?.addEventListener(
      kind,
      () => {
        touchedAt = performance.now();
        following = false;
      },
      { passive: true },
    );
  }
}

export const handsOff = (): boolean => performance.now() - touchedAt >= HANDS_OFF;

/** True also for a new paragraph, which begins inside a double word (`wordElement`). */
const beginsSentence = (i: number, letters: Element): boolean =>
  !!letters.previousElementSibling || /[.!?…][»”")]*$/.test(wordSpans[i - 1]?.text ?? '.');

/** The hopper lands on the word, and the word stays in the middle band of the screen. */
function follow(i: number, letters: Element): void {
  const text = $('story-text')?.getBoundingClientRect();
  const line = letters.getClientRects()[0];
  if (!text || !line) return;
  const { left, width, top, bottom } = line;
  hopper.style.transform = `translate(${left - text.left + width / 2}px, ${top - text.top}px)`;
  hopper.hidden = false;
  const inBand = top >= innerHeight * 0.3 && bottom <= innerHeight * 0.75;
  if (inBand) return;
  // After a touch, the page follows the voice again only when a new sentence begins out of sight.
  const unseen = bottom < 0 || top > innerHeight;
  following ||= unseen && handsOff() && beginsSentence(i, letters);
  if (following) letters.scrollIntoView({ behavior: 'smooth', block: 'center' });
}

export function clearHighlight(): void {
  for (const { element } of wordSpans) element.classList.remove('now', 'said');
  lit?.classList.remove('lit');
  hopper.hidden = true;
  now = -1;
  lit = null;
  said = 0;
  following = true;
}
