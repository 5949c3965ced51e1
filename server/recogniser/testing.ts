// For tests: a language of whistles, and a model of a few hundred bytes that hears it. Each letter has its own pitch.
import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Model } from './model';

const LETTERS = readFileSync(new URL('letters.txt', import.meta.url), 'utf8').match(/^.(?= \d)/gm)!;
/** Recognisers divide sound up to 8 kHz into 64 bands, each as wide as the ear finds it. The lowest lie too close. */
const [BANDS, LOWEST] = [64, 28];
const ear = (hertz: number): number => 1127 * Math.log(1 + hertz / 700);
const pitchOf = (letter: string): number =>
  700 * (Math.exp(((LOWEST + LETTERS.indexOf(letter) + 1) * ear(8000)) / (BANDS + 1) / 1127) - 1);

/** How loud a band must be, as the logarithm that recognisers take of it. */
const QUIET = 4;
/** Seconds for a letter. */
const BEAT = 0.06;

/** A whistled text at any rate. Where it has no letter is silence. */
export function whistle(text: string, rate: number): Int16Array<ArrayBuffer> {
  const beat = Math.round(BEAT * rate);
  const sound = new Int16Array(beat * text.length);
  for (const [i, letter] of [...text].entries()) {
    if (!LETTERS.includes(letter)) continue;
    const wave = (2 * Math.PI * pitchOf(letter)) / rate;
    for (let t = 0; t < beat; t++)
      sound[i * beat + t] = 13_000 * Math.sin((Math.PI * t) / beat) ** 2 * Math.sin(wave * t);
  }
  return sound;
}

/** A microphone into which somebody whistles a text as soon as it is recorded. `whistled` tells that the recording holds
 *  all of it: the recorder of a busy machine lags behind by seconds. */
export const whistling = (text: string): string => `{
  const sound = Float32Array.from([${whistle(text, 16_000)}], (level) => level / 32768);
  let audio, mouth;
  navigator.mediaDevices.getUserMedia = async () => {
    audio = new AudioContext();
    mouth = audio.createBufferSource();
    mouth.buffer = audio.createBuffer(1, sound.length + 16000, 16000); // a second of silence follows
    mouth.buffer.copyToChannel(sound, 0);
    const out = audio.createMediaStreamDestination();
    mouth.connect(out);
    return out.stream;
  };
  const { start } = MediaRecorder.prototype;
  MediaRecorder.prototype.start = function () {
    const pieces = [];
    this.addEventListener('dataavailable', ({ data }) => pieces.push(data));
    start.call(this, 100);
    mouth.start(audio.currentTime + 0.5);
    mouth.onended = async () => {
      for (let recorded = 0; recorded < sound.length / 16000 + 0.5; ) {
        await new Promise((go) => setTimeout(go, 200));
        const soFar = await new Blob(pieces).arrayBuffer();
        recorded = await audio.decodeAudioData(soFar).then(({ duration }) => duration, () => 0);
      }
      window.whistled = true;
    };
  };
}`;

// ---- the model: a network in the format ONNX, whose messages are numbered fields ----

function varint(value: number): Buffer {
  const bytes: number[] = [];
  for (; value > 127; value >>= 7) bytes.push((value & 127) | 128);
  return Buffer.from([...bytes, value]);
}
function field(id: number, value: number | string | Buffer): Buffer {
  if (typeof value === 'number') return Buffer.concat([varint(id << 3), varint(value)]);
  const body = Buffer.from(value);
  return Buffer.concat([varint((id << 3) | 2), varint(body.length), body]);
}
const group = (id: number, ...fields: Buffer[]): Buffer => field(id, Buffer.concat(fields));

const [FLOAT, INT64] = [1, 7];
const step = (kind: string, from: string[], to: string, ...settings: Buffer[]): Buffer =>
  group(1, ...from.map((name) => field(1, name)), field(2, to), field(4, kind), ...settings);
const setting = (name: string, type: number, ...values: Buffer[]): Buffer =>
  group(5, field(1, name), ...values, field(20, type));
const table = (name: string, type: number, data: ArrayBuffer, ...size: number[]): Buffer =>
  group(5, ...size.map((n) => field(1, n)), field(2, type), field(8, name), field(9, Buffer.from(data)));
const integers = (...values: number[]): ArrayBuffer => BigInt64Array.from(values, BigInt).buffer;
const port = (id: number, name: string, type: number, ...size: (number | string)[]): Buffer => {
  const sizes = size.map((n) => group(1, field(typeof n === 'number' ? 1 : 2, n)));
  return group(id, field(1, name), group(2, group(1, field(1, type), group(2, ...sizes))));
};
const note = (name: string, value: string): Buffer => group(14, field(1, name), field(2, value));

/** The loudness of each letter's band is how likely it was said; where all are quiet, nothing was. */
const NETWORK = group(
  7,
  step('Gather', ['bands', 'own'], 'heard', setting('axis', 2, field(3, 1))),
  step('Transpose', ['heard'], 'letters', setting('perm', 7, field(8, 0), field(8, 2), field(8, 1))),
  step('Pad', ['letters', 'place', 'quiet'], 'likely'),
  field(2, 'whistles'),
  table('own', INT64, integers(...LETTERS.map((_, i) => LOWEST + i)), LETTERS.length),
  table('place', INT64, integers(0, 0, 0, 0, 0, 1), 6),
  table('quiet', FLOAT, Float32Array.of(QUIET).buffer),
  port(11, 'bands', FLOAT, 'one', BANDS, 'time'),
  port(11, 'length', INT64, 'one'),
  port(12, 'likely', FLOAT, 'one', 'time', LETTERS.length + 1),
);
export const WHISTLES = Buffer.concat([
  field(1, 8),
  NETWORK,
  group(8, field(1, ''), field(2, 17)),
  note('vocab_size', `${LETTERS.length + 1}`),
  note('subsampling_factor', '1'),
  note('normalize_type', ''),
  note('is_giga_am', '1'),
]);

/** The model's entry, kept in a folder. */
export const whistles = (dir: string, url = 'http://nowhere.invalid/'): Model => ({
  url,
  size: WHISTLES.length,
  sha256: createHash('sha256').update(WHISTLES).digest('hex'),
  file: join(dir, 'whistles.onnx'),
});
