// Lets Debian's festival speak sentences with its Russian voice, and tells when each sound is heard.

import { execFile } from 'node:child_process';
import { mkdtemp, readFile, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';
import type { Sentence } from './speech';

/** The voice's own recordings have this many samples a second. */
export const RATE = 16_000;

const DICTIONARY = '/usr/share/festival/voices/russian/msu_ru_nsh_clunits/dict/msu_ru_nsh_dict.scm';

export interface Sound {
  name: string;
  /** Seconds from the beginning of the sentence. */
  start: number;
  end: number;
}

export interface Spoken {
  samples: Float32Array;
  /** The sounds of each word. */
  words: Sound[][];
}

/** How festival speaks: `speak` writes a text into a sound file, and prints when each sound of each word is heard.
 *  `pronounce` mends the ending «-ться»: the voice would spell it out, but everybody says «-ца». */
const REPORT = `
(voice_msu_ru_nsh_clunits)
(define (pronounce entry)
  (let ((known (msu_ru_post_hook_function entry)))
    (list (car known) (cadr known)
      (mapcar
        (lambda (syllable) (if (equal? (car syllable) '(tt ss a)) (list '(c a) (cadr syllable)) syllable))
        (caddr known)))))
(lex.set.post_hooks 'pronounce)
(define (speak text file)
  (let ((utt (utt.synth (eval (list 'Utterance 'Text text)))))
    (format t "sentence\\n")
    (mapcar
      (lambda (word)
        (format t "word")
        (mapcar
          (lambda (syllable)
            (mapcar
              (lambda (sound)
                (format t " %s %1.4f %1.4f" (item.name sound) (item.feat sound 'segment_start) (item.feat sound 'end)))
              (item.daughters syllable)))
          (item.relation.daughters word 'SylStructure))
        (format t "\\n"))
      (utt.relation.items utt 'Word))
    (utt.save.wave utt file 'riff)))
`;

function textOf({ phrases, mark }: Sentence): string {
  return phrases.map(({ words }) => words.map((word) => word.say).join(' ')).join(', ') + mark;
}

/** The words whose stress neither the dictionary nor the text gives: the voice would guess it. */
export async function guesses(sentences: Sentence[]): Promise<string[]> {
  const known = new Set((await readFile(DICTIONARY, 'utf8')).match(/(?<=^\(")[^"]+/gm));
  const words = sentences.flatMap(({ phrases }) => phrases.flatMap((phrase) => phrase.words.map(({ say }) => say)));
  const vowels = (word: string) => word.match(/[аеиоуыэюя]/g)?.length ?? 0;
  return [...new Set(words)].filter((word) => !/[+ё]/.test(word) && vowels(word) > 1 && !known.has(word));
}

function samplesOf(wav: Buffer): Float32Array {
  const at = wav.indexOf('data') + 8;
  const samples = new Float32Array((wav.length - at) >> 1);
  for (let i = 0; i < samples.length; i++) samples[i] = wav.readInt16LE(at + 2 * i) / 32_768;
  return samples;
}

function soundsOf(line: string): Sound[] {
  const fields = line.split(' ').slice(1);
  const sounds: Sound[] = [];
  for (let i = 0; i < fields.length; i += 3) {
    sounds.push({ name: fields[i]!, start: Number(fields[i + 1]), end: Number(fields[i + 2]) });
  }
  return sounds;
}

/** Speaks some sentences in one go: loading the voice takes longer than a paragraph. */
export async function speak(sentences: Sentence[]): Promise<Spoken[]> {
  const folder = await mkdtemp(join(tmpdir(), 'narrate-'));
  try {
    const script = join(folder, 'speak.scm');
    const calls = sentences.map((sentence, i) => `(speak "${textOf(sentence)}" "${join(folder, `${i}.wav`)}")`);
    await writeFile(script, REPORT + calls.join('\n'));
    const { stdout } = await promisify(execFile)('festival', ['-b', script], { maxBuffer: 1 << 28 });
    const reports = stdout.split('sentence\n').slice(1);
    return await Promise.all(
      sentences.map(async (sentence, i) => {
        const words = (reports[i] ?? '').split('\n').filter(Boolean).map(soundsOf);
        const expected = sentence.phrases.flatMap((phrase) => phrase.words).length;
        if (words.length !== expected) throw new Error(`The voice can't read «${textOf(sentence)}».`);
        return { samples: samplesOf(await readFile(join(folder, `${i}.wav`))), words };
      }),
    );
  } finally {
    await rm(folder, { recursive: true });
  }
}
