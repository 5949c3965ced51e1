// @ts-check
// A program of its own: prints what is said in a recording, and after an @ the second of each letter. Its arguments are
// the model and the recording (WAV, 16 kHz).
// Plain JavaScript, since a child waits for it: the tools' compiler would take longer than a short retelling.
import { availableParallelism } from 'node:os';
import { fileURLToPath } from 'node:url';
import sherpa from 'sherpa-onnx-node';

/** The model learned on up to 25 seconds of sound. Longer sound is cut at its quietest moment within `CUT`. */
const WHOLE = 25;
const CUT = { from: 10, to: 20 };
/** Seconds of quiet that part two words, and of sound that can hold a word. */
const PAUSE = 0.1;

process.on('uncaughtException', ({ message }) => {
  console.error(message); // the server tells it on, and has no room for a stack
  process.exit(1);
});

const server = process.ppid;
const [model, recording] = process.argv.slice(2);
// Without a recording it only shows that it runs on this machine.
if (model && recording) {
  const { samples, sampleRate } = sherpa.readWave(recording, false);
  const recogniser = new sherpa.OfflineRecognizer({
    featConfig: { sampleRate, featureDim: 64 },
    modelConfig: {
      nemoCtc: { model },
      tokens: fileURLToPath(new URL('letters.txt', import.meta.url)),
      numThreads: Math.min(4, availableParallelism()),
    },
  });
  for (let rest = samples; rest.length > PAUSE * sampleRate; ) {
    if (process.ppid !== server) break; // it was killed, and nobody reads this any more
    const end = rest.length > WHOLE * sampleRate ? quietest(rest, sampleRate) : rest.length;
    const stream = recogniser.createStream();
    stream.acceptWaveform({ samples: rest.subarray(0, end), sampleRate });
    recogniser.decode(stream);
    const { text, timestamps } = recogniser.getResult(stream);
    const before = (samples.length - rest.length) / sampleRate;
    console.log(`${text}\n@ ${timestamps.map((at) => (before + at).toFixed(1)).join(' ')}`);
    rest = rest.subarray(end);
  }
}

/**
 * The middle of the quietest pause.
 * @param {Float32Array} samples
 * @param {number} rate
 */
function quietest(samples, rate) {
  const step = (PAUSE * rate) / 10;
  let best = { at: 0, loudness: Infinity };
  for (let at = CUT.from * rate; at < CUT.to * rate; at += step) {
    const loudness = samples.subarray(at - 5 * step, at + 5 * step).reduce((sum, level) => sum + level * level, 0);
    if (loudness < best.loudness) best = { at, loudness };
  }
  return best.at;
}
