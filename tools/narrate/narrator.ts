// Reads texts aloud: from their characters to finished recordings.

import type { Cue } from '../../app/content/types';
import { RATE, type Spoken, speak } from './festival';
import { melodyOf } from './melody';
import { sing } from './pitch';
import { arrange, type Clip } from './sound';
import { type Phrase, type Sentence, sentencesOf } from './speech';
import { type Piece, timesOf } from './timing';

/** A new paragraph begins a little higher than the last one ended. */
const FRESH = 1.05;
const TIRED = 0.97;

/** The cues of a part count from its own beginning. */
type Part = { piece: Piece; clip: Clip; cues: Cue[] };
type Reading = { samples: Float32Array; cues: Cue[] };

function partsOf({ phrases }: Sentence, { words, samples }: Spoken, sung: Float32Array): Part[] {
  let word = 0;
  const spans = phrases.map((phrase) => {
    const sounds = words.slice(word, word + phrase.words.length).flat();
    const from = sounds[0]!.start;
    const cues = phrase.words.map(({ start }): Cue => [start, words[word++]![0]!.start - from]);
    return { phrase, from, to: sounds.at(-1)!.end, cues };
  });
  return spans.map(({ phrase, from, to, cues }, i) => ({
    cues,
    piece: { start: phrase.words[0]!.start, length: 0, seconds: to - from, pause: phrase.pause },
    clip: {
      samples: sung,
      from,
      to,
      before: (from - (spans[i - 1]?.to ?? 0)) / 2,
      behind: ((spans[i + 1]?.from ?? samples.length / RATE) - to) / 2,
      at: 0,
    },
  }));
}

function perform(text: string, sentences: Sentence[], spoken: Spoken[], lit: boolean): Reading {
  let before: Phrase | undefined;
  let lift = FRESH;
  const parts = sentences.flatMap((sentence, i) => {
    const sung = sing(spoken[i]!.samples, melodyOf(sentence, spoken[i]!, before, lift));
    before = sentence.phrases.at(-1);
    lift = before?.pause === 'paragraph' ? FRESH : Math.max(TIRED, lift - 0.02);
    return partsOf(sentence, spoken[i]!, sung);
  });
  parts.forEach(({ piece }, i) => {
    piece.length = (parts[i + 1]?.piece.start ?? text.length) - piece.start;
  });
  const { starts, seconds } = timesOf(
    parts.map(({ piece }) => piece),
    lit,
  );
  const samples = arrange(
    parts.map(({ clip }, i) => ({ ...clip, at: starts[i]! })),
    seconds,
  );
  const cues = parts.flatMap((part, i) =>
    part.cues.map(([ci, at]): Cue => [ci, Math.round((starts[i]! + at) * 100) / 100]),
  );
  return { samples, cues };
}

/** The voice is loaded once for all texts of a call. `lit`: the app lights their words while they are heard. */
export async function read(texts: string[], lit: boolean): Promise<Reading[]> {
  const sentences = texts.map(sentencesOf);
  const spoken = await speak(sentences.flat());
  return texts.map((text, i) => perform(text, sentences[i]!, spoken.splice(0, sentences[i]!.length), lit));
}
