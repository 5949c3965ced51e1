// @ts-check
// A program of its own: turns a recording into the plain sound that recognisers want (WAV, 16 kHz, one channel), and
// prints the seconds at which a voice is heard in it.
// Plain JavaScript, since a child waits for it: the tools' compiler would take longer than the work itself. And a
// damaged recording ends this program, not the server.
import { spawnSync } from 'node:child_process';
import { readFileSync, writeFileSync } from 'node:fs';
import { EncodedPacketSink, FilePathSource, Input, MATROSKA, MP4, OGG, WEBM } from 'mediabunny';
import { OpusDecoder } from 'opus-decoder';

const RATE = 16_000;
/** Seconds of a recording that are heard at most. */
const LONGEST = 600;
/** What else phones record. Other formats could make the converter open further files and addresses. */
const FORMATS = 'matroska,ogg,mov,mp3,aac,amr,wav,flac';

const [recording = '', wav = ''] = process.argv.slice(2);

process.on('uncaughtException', ({ message }) => {
  console.error(message); // the server tells it on, and has no room for a stack
  process.exit(1);
});

const input = new Input({ formats: [WEBM, MATROSKA, OGG, MP4], source: new FilePathSource(recording) });
const track = await input.getPrimaryAudioTrack().catch(() => null);
if (track?.codec === 'opus') writeWav(await decode(track));
else convert();
console.log(voiceIn(wav).join(' '));

/** @param {import('mediabunny').InputAudioTrack} track */
async function decode(track) {
  // Two channels become one, and any rate becomes this one.
  const decoder = new OpusDecoder({ sampleRate: RATE, channels: 1, coupledStreamCount: 0, channelMappingTable: [0] });
  await decoder.ready;
  const sound = new Int16Array(LONGEST * RATE);
  let size = 0;
  for await (const { data } of new EncodedPacketSink(track).packets()) {
    for (const level of decoder.decodeFrame(data).channelData[0] ?? []) {
      sound[size++] = Math.max(-1, Math.min(1, level)) * 32_767;
    }
    if (size >= sound.length) break;
  }
  return sound.subarray(0, size);
}

/** @param {Int16Array} sound */
function writeWav(sound) {
  const head = Buffer.alloc(44);
  head.write('RIFF');
  head.writeUInt32LE(36 + sound.byteLength, 4);
  head.write('WAVEfmt ', 8);
  for (const [i, value] of [16, 0x10001, RATE, 2 * RATE, 0x100002].entries()) head.writeUInt32LE(value, 16 + 4 * i);
  head.write('data', 36);
  head.writeUInt32LE(sound.byteLength, 40);
  writeFileSync(wav, Buffer.concat([head, new Uint8Array(sound.buffer, 0, sound.byteLength)]));
}

/** The tenths of a second that are clearly louder than the quiet ones: however loud the room is, a voice stands out.
 *  @param {string} wav */
function voiceIn(wav) {
  const bytes = readFileSync(wav);
  const sound = new Int16Array(new Uint8Array(bytes.subarray(bytes.indexOf('data') + 8)).buffer);
  const step = RATE / 10;
  const loudness = Array.from({ length: Math.floor(sound.length / step) }, (_, i) =>
    Math.sqrt(sound.subarray(i * step, (i + 1) * step).reduce((sum, level) => sum + level ** 2, 0) / step),
  );
  const sorted = [...loudness].sort((a, b) => a - b);
  const at = (/** @type {number} */ share) => sorted[Math.floor(share * (sorted.length - 1))] ?? 0;
  const voice = at(0.95);
  const line = Math.sqrt(voice * Math.max(at(0.1), voice / 100));
  return loudness.flatMap((level, i) => (level > line ? (i / 10).toFixed(1) : []));
}

/** AAC, which older iPhones record, has no decoder whose licence would let everybody pass it on. */
function convert() {
  const sound = ['-vn', '-ac', '1', '-ar', `${RATE}`, '-t', `${LONGEST}`, '-f', 'wav', wav];
  const args = ['-v', 'error', '-y', '-format_whitelist', FORMATS, '-i', recording, ...sound];
  const { error, status } = spawnSync('ffmpeg', args, { stdio: 'inherit' });
  if (error) throw new Error(`only ffmpeg could open it: ${error.message}`);
  if (status) process.exit(status);
}
