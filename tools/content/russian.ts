// What the checks of the content know about Russian: words, Latin spelling, the letter «ё», signs, rhymes.

import { safeDictionary } from 'eyo-kernel';

export const wordsOf = (text: string): string[] => text.toLowerCase().match(/[а-яё]+(-[а-яё]+)*/g) ?? [];

const withoutYo = (text: string) => text.replace(/ё/g, 'е').replace(/Ё/g, 'Е');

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

/** Words that are always written with «ё»: a line of the dictionary reads «котён(ка|ку|ок)». By stem without «ё». */
const YO = new Map<string, string[][]>();
for (const line of safeDictionary.split('\n')) {
  const [stem = '', endings = ''] = line.trim().split(/[()]/);
  const forms = endings.split('|').map((ending) => stem + ending);
  YO.set(withoutYo(stem), [...(YO.get(withoutYo(stem)) ?? []), forms]);
}

/** The right spelling of a word that lacks its «ё»; nothing when all is well. */
function yoOf(word: string): string | undefined {
  const plain = withoutYo(word);
  for (let cut = plain.length; cut > 0; cut--) {
    const right = YO.get(plain.slice(0, cut))
      ?.flat()
      .find((form) => withoutYo(form) === plain);
    if (right) return right === word ? undefined : right;
  }
  return undefined;
}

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
  for (const word of new Set(text.match(/[а-яё]*[её][а-яё]*/gi))) {
    const right = yoOf(word) ?? yoOf(word.toLowerCase());
    if (right) faults.push(`writes «${word}» in place of «${right}»`);
  }
  const open = text.split('«').length;
  if (open !== text.split('»').length) faults.push('opens and closes quotation marks unequally often');
  return faults;
}

const VOWELS = 'аеёиоуыэюя';
const DEAF: Record<string, string> = { б: 'п', в: 'ф', г: 'к', д: 'т', ж: 'ш', з: 'с' };
const HARD: Record<string, string> = { ё: 'о', ю: 'у', я: 'а' };

/** A line's last word about as it sounds: «бельё» белйо, «снег» снек. */
function soundOf(line: string): string {
  const word = wordsOf(line).join('').slice(-14);
  return word
    .replace(/([ое])го$/, '$1во')
    .replace(/ться$|тся$/, 'ца')
    .replace(/([аеёиоуыэюяьъ])(?=[ёюяе])/g, '$1й')
    .replace(/[ьъ]/g, '')
    .replace(/[бвгджз]+(?=$|[кпстфхцчшщ])/g, (voiced) => [...voiced].map((letter) => DEAF[letter]).join(''))
    .replace(/([^аеёиоуыэюя])\1/g, '$1')
    .replace(/[ёюя]/g, (letter) => HARD[letter]!)
    .replace(/ы/g, 'и')
    .replace(/э/g, 'е');
}

/** Consonants that are near enough before an open last vowel: «плечо» and «ещё». */
const near = (letter: string | undefined) =>
  letter ? (DEAF[letter] ?? letter).replace(/[чщ]/, 'ш').replace('х', 'к') : '';

/** The consonant before a vowel without the «й» between them: «друзья» and «нельзя». */
const hard = (word: string, vowel: number) => near(word.slice(0, vowel).replace(/й$/, '').at(-1));

/** Vowels that sound alike after the stress. */
const weak = (sounds: string) => sounds.replace(/[еаи]/g, 'и').replace(/о/g, 'и').replace(/й/g, '');

/** Whether two lines rhyme, wherever the stress may lie: one of the last three vowels is the same, and all after it. */
export function rhymes(one: string, other: string): boolean {
  const [a, b] = [soundOf(one), soundOf(other)];
  return [1, 2, 3].some((fromEnd) => {
    const [i, j] = [vowelAt(a, fromEnd), vowelAt(b, fromEnd)];
    if (i < 0 || j < 0 || a[i] !== b[j]) return false;
    const [restA, restB] = [a.slice(i + 1), b.slice(j + 1)];
    // An open last vowel alone is too little: «окно» and «перо» need the consonant before it as well.
    if (!restA && !restB) return i > 0 && (near(a[i - 1]) === near(b[j - 1]) || hard(a, i) === hard(b, j));
    return fromEnd === 1 ? restA === restB : weak(restA) === weak(restB);
  });
}

function vowelAt(word: string, fromEnd: number): number {
  for (let i = word.length - 1, left = fromEnd; i >= 0; i--) if (VOWELS.includes(word[i]!) && !--left) return i;
  return -1;
}
