// What the checks of the content know about Russian: words, Latin spelling, the letter «ё», signs, rhymes.

import { Eyo, safeDictionary } from 'eyo-kernel';

export const wordsOf = (text: string): string[] => text.toLowerCase().match(/[а-яё]+(-[а-яё]+)*/g) ?? [];

/** The part of a word that stays when it bends. */
const stem = (word: string) => word.replace(/ё/g, 'е').slice(0, Math.min(5, Math.max(3, word.length - 2)));

/** Whether a text has this word in any of its forms. */
export function hasWord(text: string, word: string): boolean {
  const wanted = stem(word);
  return wordsOf(text).some((other) => other.replace(/ё/g, 'е').startsWith(wanted));
}

const LATIN: Record<string, string> = Object.fromEntries(
  'а a б b в v г g д d е e ё e ж zh з z и i й y к k л l м m н n о o п p р r с s т t у u ф f х h ц ts ч ch ш sh щ sch ы y э e ю yu я ya'
    .split(' ')
    .flatMap((letter, i, all) => (i % 2 ? [] : [[letter, all[i + 1]!]])),
);

/** «Осёл Профессор» → "osel-professor". */
export function slugOf(title: string): string {
  const words = title.toLowerCase().match(/[а-яё0-9]+/g) ?? [];
  return words
    .map((word) => [...word].map((letter) => LATIN[letter] ?? (/\d/.test(letter) ? letter : '')).join(''))
    .join('-');
}

const eyo = new Eyo();
eyo.dictionary.set(safeDictionary);

const SIGNS: [RegExp, string][] = [
  [/["“”„]/, 'has a straight or foreign quotation mark'],
  [/\.\.\./, 'has three dots in place of «…»'],
  [/ [-–] /, 'has a short dash in place of «—»'],
  [/ {2}/, 'has two spaces in a row'],
  [/ [,.!?;:»]|« /, 'has a space on the wrong side of a sign'],
  [/[a-z]/i, 'has Latin letters'],
  [/^\s|\s$/, 'begins or ends with white space'],
  [/ \n|\n /, 'has a space at the end or beginning of a line'],
];

/** What is wrong with the spelling and the signs of a text. */
export function spellingFaults(text: string): string[] {
  const faults = SIGNS.filter(([sign]) => sign.test(text)).map(([, fault]) => fault);
  for (const { before, after } of eyo.lint(text)) faults.push(`writes «${before}» in place of «${after}»`);
  const open = text.split('«').length;
  if (open !== text.split('»').length) faults.push('opens and closes quotation marks unequally often');
  return faults;
}

const VOWELS = 'аеёиоуыэюя';
const DEAF: Record<string, string> = { б: 'п', в: 'ф', г: 'к', д: 'т', ж: 'ш', з: 'с' };

/** A line's last word about as it sounds: vowels by their sound, consonants deaf at the end. */
function soundOf(line: string): string {
  const word = wordsOf(line).join('').slice(-14);
  return word
    .replace(/([ое])го$/, '$1во')
    .replace(/ться$|тся$/, 'ца')
    .replace(/[ьъ]/g, '')
    .replace(/[бвгджз]+$/, (end) => [...end].map((letter) => DEAF[letter]).join(''))
    .replace(/(.)\1/g, '$1')
    .replace(/ё/g, 'о')
    .replace(/ю/g, 'у')
    .replace(/я/g, 'а')
    .replace(/ы/g, 'и')
    .replace(/э/g, 'е');
}

/** Vowels that sound alike after the stress. */
const weak = (sounds: string) => sounds.replace(/[еаи]/g, 'и').replace(/о/g, 'и').replace(/й/g, '');

/** Whether two lines rhyme, wherever the stress may lie: one of the last three vowels is the same and so is the rest. */
export function rhymes(one: string, other: string): boolean {
  const [a, b] = [soundOf(one), soundOf(other)];
  return [1, 2, 3].some((fromEnd) => {
    const [i, j] = [vowelAt(a, fromEnd), vowelAt(b, fromEnd)];
    if (i < 0 || j < 0 || a[i] !== b[j]) return false;
    const [restA, restB] = [a.slice(i + 1), b.slice(j + 1)];
    // An open last vowel alone is too little: «окно» and «перо» need the consonant before it as well.
    if (!restA && !restB) return i > 0 && a[i - 1] === b[j - 1];
    return fromEnd === 1 ? restA === restB : weak(restA) === weak(restB);
  });
}

function vowelAt(word: string, fromEnd: number): number {
  for (let i = word.length - 1, left = fromEnd; i >= 0; i--) if (VOWELS.includes(word[i]!) && !--left) return i;
  return -1;
}
