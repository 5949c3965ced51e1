// The melody of a sentence. The voice is put together from pieces of other sentences, each with a pitch of its own;
// this lays the speaker's own habits over them, measured in his recordings: he begins high, sinks from stress to
// stress, ends low, and stays up where the sentence goes on.

import type { Sound, Spoken } from './festival';
import type { Phrase, Sentence } from './speech';

/** The pitch at a moment, in beats of the vocal cords a second. */
type Point = [time: number, pitch: number];

const STRESSED = /^(aa|oo|uu|ee|ii|yy)$/;
/** «Who …?» falls from the asking word; a question without one rises. */
const ASKING =
  /^(кто|что|чего|чему|чем|где|куда|откуда|когда|почему|зачем|как|как(ой|ая|ое|ие|ого|ую)|сколько|чей|кого|кому)$/;

/** How much of the pieces' own pitch stays: without any the voice sounds like a machine. */
const OWN = 0.2;

type Tune = 'falls' | 'goes on' | 'asks' | 'asks who' | 'calls' | 'aside';

function tuneOf(sentence: Sentence, k: number, aside: boolean): Tune {
  const { phrases, mark } = sentence;
  const phrase = phrases[k]!;
  const next = phrases[k + 1];
  if (aside) return 'aside';
  const ends = !next || (phrase.quoted && !next.quoted);
  if (!ends) return 'goes on';
  if (mark === '?' && !next) {
    const asks = phrases.some(({ words }) => words.some(({ say }) => ASKING.test(say)));
    return asks && phrase.words.length > 1 ? 'asks who' : 'asks';
  }
  return mark === '!' && !next ? 'calls' : 'falls';
}

/** Pitch at the first stress, at the last but one, through the last, and at the end of the phrase. */
const TUNES: Record<Tune, { first: number; late: number; last: [number, number]; end: number }> = {
  falls: { first: 164, late: 131, last: [110, 100], end: 86 },
  'goes on': { first: 174, late: 150, last: [132, 160], end: 155 },
  asks: { first: 155, late: 145, last: [150, 228], end: 120 },
  'asks who': { first: 205, late: 140, last: [120, 106], end: 94 },
  calls: { first: 186, late: 155, last: [152, 112], end: 94 },
  aside: { first: 128, late: 112, last: [102, 94], end: 84 },
};

function pointsOf(sounds: Sound[], tune: Tune, key: number): Point[] {
  const { first, late, last, end } = TUNES[tune];
  const stresses = sounds.filter(({ name }) => STRESSED.test(name));
  const from = sounds[0]!.start;
  const to = sounds.at(-1)!.end;
  const main = stresses.pop();
  const points: Point[] = [[from, first * 0.94]];
  stresses.forEach((sound, i) => {
    const way = stresses.length > 1 ? i / (stresses.length - 1) : 0;
    points.push([(sound.start + sound.end) / 2, first + (late - first) * way]);
  });
  if (main) points.push([main.start, last[0]], [main.end, last[1]]);
  // After the last stress there may be no sound left to sink on.
  if (!main || to - main.end > 0.06) points.push([to, end]);
  return points.map(([time, pitch]) => [time, pitch * key]);
}

/** The pitch for every moment of a sentence. `lift` raises all of it: a new paragraph begins fresh. */
export function melodyOf(sentence: Sentence, spoken: Spoken, after: Phrase | undefined, lift: number) {
  const points: Point[] = [];
  let word = 0;
  let before = after;
  sentence.phrases.forEach((phrase, k) => {
    const sounds = spoken.words.slice(word, word + phrase.words.length).flat();
    word += phrase.words.length;
    if (!sounds.length) return;
    // «…», — said he: the teller's words after somebody's speech are spoken low.
    const aside = !phrase.quoted && !!before?.quoted && (k > 0 || before.pause === 'remark');
    const key = lift * (phrase.quoted ? 1.06 : 1) * Math.max(0.9, 1 - 0.03 * k);
    points.push(...pointsOf(sounds, tuneOf(sentence, k, aside), key));
    before = phrase;
  });
  let i = 0;
  return (time: number, old: number): number => {
    while (i + 2 < points.length && time >= points[i + 1]![0]) i++;
    const [[from, low], [to, high]] = [points[i] ?? [0, old], points[i + 1] ?? points[i] ?? [1, old]];
    const way = to > from ? Math.min(1, Math.max(0, (time - from) / (to - from))) : 0;
    const wanted = low * (high / low) ** way;
    return old * Math.min(1.6, Math.max(0.65, (wanted / old) ** (1 - OWN)));
  };
}
