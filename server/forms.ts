// Which words are forms of one word: «сапог», «сапоги» and «сапожок»; «привязал» and «привяжешь»; «улетел» and «прилетел».
//
// A word is cut down to the part that its forms share. This is a rule for hearing, not a grammar: it errs towards
// hearing too much, as a retelling is heard word by word beside several others. What it can't know are words that
// change their root («идёт» and «шёл», «ребёнок» and «дети», «день» and «дни»): those stand side by side in the lists.

const REFLEXIVE = /(?<=.{3})с[яь]$/;
const ENDINGS = [
  // verbs and participles
  /(?<=.{2})(?:[аеиоуыюя]?(?:вши|вш|ющ|ущ|ящ|ащ|нн|ем|им)(?:ый|ая|ое|ые|ого|ому|ую|ой|ым|ом|ых|ими|ыми|ий|ие|его|ему|ее|яя|их|им)?)$/,
  /(?<=.{2})(?:[аеиоуыя]?(?:л[аио]?|ть|ти|й?те|вши|в)|[аеиюя]?(?:ешь|ишь|ет|ит|ете|ите|ем|им|ют|ут|ят|ат|ю|у|й))$/,
  // nouns and adjectives
  /(?<=.{2})(?:ыми|ими|ами|ями|иями|ого|его|ому|ему|иях|иям|ием|ах|ях|ам|ям|ов|ев|ей|ой|ий|ый|ая|яя|ое|ее|ые|ие|ую|юю|ых|их|ым|им|ом|ем|ия|ии|ию|ью|[аеиоуыьэюяй])$/,
];

/** What all forms of a word have in common. Two words are forms of one word when this is the same. */
export function rootOf(word: string): string {
  let root = word.toLowerCase().replace(/ё/g, 'е').replace(REFLEXIVE, '');
  for (const ending of ENDINGS) {
    const cut = root.replace(ending, '');
    if (cut !== root) {
      root = cut;
      break;
    }
  }
  return root.replace(/ь/g, '');
}

/** The words of a text in lower case, «ё» as «е». */
export const wordsOf = (text: string): string[] =>
  text
    .toLowerCase()
    .replace(/ё/g, 'е')
    .match(/[а-я]+|\d+/g) ?? [];
