// Whether two words are forms of one word, as a listener hears it: «сапог» and «сапожок», «привязал» and «привяжешь».
//
// A rule, not a dictionary: both words begin alike, and what is left of each is an ending that Russian words have.
// It can't know words that change their beginning («шёл» and «идёт», «ребёнок» and «дети», «день» and «дня»): they must
// stand side by side in a list. And it hears too much where short words meet («пол» and «поле»).

const NUMBERS = `ноль один два три четыре пять шесть семь восемь девять десять одиннадцать двенадцать тринадцать
  четырнадцать пятнадцать шестнадцать семнадцать восемнадцать девятнадцать`.split(/\s+/);
const TENS = 'двадцать тридцать сорок пятьдесят шестьдесят семьдесят восемьдесят девяносто сто'.split(' ');

/** Some recognisers write «40 шагов». Larger numbers stay figures. */
function spelt(figures: string): string {
  const n = Number(figures);
  const tens = TENS[Math.floor(n / 10) - 2];
  return NUMBERS[n] ?? (tens ? `${tens} ${n % 10 ? NUMBERS[n % 10] : ''}` : figures);
}

/** The words of a text in lower case, «ё» as «е»: recognisers and keyboards don't agree on it. */
export const wordsOf = (text: string): string[] =>
  text
    .toLowerCase()
    .replace(/ё/g, 'е')
    .replace(/\d+/g, (figures) => ` ${spelt(figures)} `)
    .match(/[а-я]+|\d+/g) ?? [];

/** Endings of nouns and adjectives, and what is left of them when two endings begin alike: «стола» and «столам». */
const NOUN = /^(?:[аеиоуыюяьймхв]|[аеиоуыюя][мхйвеяю]|[аяы]?ми|ими|[ое]?го|[ое]?му|ь[яею]|ьям?и?|ьях|ьев|ьем)?$/;
/** «домик», «сумочка», «сапожок». */
const SMALL = /^(?:[иоеч]|[иаоеуюя][чш]|[ое]н)?ь?к(?:[аеиоу]|[аио]м|ах|ами|ой|ов)?$/;
const VERB = new RegExp(
  `^(?:${[
    '(?:[аеиоуыя]?ва|[аеиоуыя])?(?:л[аио]?|ть|т?и|нн?[аоы]?|т[аоы]|нн[а-я]{2,3})', // said, to say, is said
    '(?:н|им)?(?:[аеиоуыюя]{0,2}(?:т|шь|м|й|й?те)|[уюиь])?', // says, say
    '[иы]?ва(?:ю|й|ют|е(?:т|шь|м))', // keeps saying
  ].join('|')})$`,
);

/** Consonants that take each other's place: «друг» and «друзья», «привязал» and «привяжешь», «прятал» and «прячет». */
const CHANGES = new Set('гж гз зж кч цч тч'.split(' ').flatMap(([a, b]) => [`${a}${b}`, `${b}${a}`]));
const WITH_FLEETING = /^[ое]([бвгклнрц])/;
const WITHOUT_FLEETING = /^ь?([бвгклнрц])/;

/** What follows in «кусок» and «куска», «палец» and «пальца»: a vowel that comes and goes before the same consonant. */
function pastFleeting(a: string, b: string): [string, string] | null {
  const [full, short] = [WITH_FLEETING.exec(a), WITHOUT_FLEETING.exec(b)];
  return full && short && full[1] === short[1] ? [a.slice(full[0].length), b.slice(short[0].length)] : null;
}

/** Vowels that recognisers and children mix up: «апильсин». */
const ALIKE = new Set(['ао', 'оа', 'еи', 'ие', 'ея', 'яе', 'ия', 'яи']);

/** How many letters two words begin with in common. */
function commonStart(one: string, other: string, misheard = false): number {
  let same = 0;
  while (
    same < one.length &&
    (one[same] === other[same] || (misheard && same > 0 && ALIKE.has(`${one[same]}${other[same]}`)))
  ) {
    same++;
  }
  return same;
}

function bendsLike(one: string, other: string): boolean {
  if (one[0] !== other[0]) return false;
  const misheard = commonStart(one, other, true);
  const same = misheard > 5 ? misheard : commonStart(one, other);
  if (same < 2) return false;
  let [a, b] = [one.slice(same), other.slice(same)];
  // «шла» and «шли», «пела» and «петь», but not «нос» and «ночь».
  if (same === 2 && [/^[аеиоуыюя]$/, /^(?:л[аио]?|ть)$/].some((tail) => tail.test(a) && tail.test(b))) return true;
  const past = pastFleeting(a, b) ?? pastFleeting(b, a);
  if (past) [a, b] = past;
  else if (same === 2) return false;
  else if (CHANGES.has(`${a[0]}${b[0]}`)) [a, b] = [a.slice(1), b.slice(1)];
  // «люблю» and «любил».
  else if (/[бпвмф]/.test(one[same - 1]!)) [a, b] = [a.replace(/^л(?=[юе])/, ''), b.replace(/^л(?=[юе])/, '')];

  if (NOUN.test(a) && (NOUN.test(b) || SMALL.test(b))) return true;
  if (NOUN.test(b) && SMALL.test(a)) return true;
  // «стол» is no form of «стоит», nor «лет» of «летел».
  if (one[same - 1] === 'о' && (a[0] === 'л' || b[0] === 'л')) return false;
  return (same > 3 || (!!a && !!b)) && VERB.test(a) && VERB.test(b);
}

const PREFIXES = 'вы во вз вс в до за из ис на об ото от о пере подо под по при про раз рас со с у'.split(' ');
const DONE = /(?:л[аио]?|ть|[аеиюя]т|[еи]шь|йте)$/;

/**
 * Whether `long` is `short` with a prefix: «летел» and «прилетел». But «стал» and «достал», «было» and «забыло» share
 * nothing.
 */
const isPrefixed = (long: string, short: string): boolean =>
  short.length > 3 &&
  long.length >= short.length &&
  long.includes(short.slice(0, 3), 1) &&
  !/^(?:ста|был)/.test(short) &&
  DONE.test(short) &&
  DONE.test(long) &&
  PREFIXES.some(
    (prefix) =>
      long.length - prefix.length > 3 && long.startsWith(prefix) && bendsLike(long.slice(prefix.length), short),
  );

/** «остановился» is heard as «остановил». */
const withoutSelf = (word: string): string =>
  word.length > 4 && (word.endsWith('ся') || word.endsWith('сь')) ? word.slice(0, -2) : word;

/**
 * Both in lower case, without «ё». A verb without a prefix is heard in all that have one: «летел» in «улетел» and in
 * «прилетел». These two are not the same, no more than «открыл» and «закрыл».
 */
export function sameWord(one: string, other: string): boolean {
  if (one === other) return true;
  const [a, b] = [withoutSelf(one), withoutSelf(other)];
  return bendsLike(a, b) || isPrefixed(a, b) || isPrefixed(b, a);
}
