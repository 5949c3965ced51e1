// Puts spoken phrases on a line of time, and makes a recording of it that is clear on a phone's small speaker.

import { spawn } from 'node:child_process';
import { RATE } from './festival';

export interface Clip {
  samples: Float32Array;
  /** The stretch of the samples that is spoken, in seconds. */
  from: number;
  to: number;
  /** Seconds of silence that surely surround it there. */
  before: number;
  behind: number;
  /** When it begins in the recording. */
  at: number;
}

/** A word's first breath and last echo come along, faded so that nothing clicks. */
const BREATH = 0.03;
const ECHO = 0.09;

export function arrange(clips: Clip[], seconds: number): Float32Array {
  const out = new Float32Array(Math.round(seconds * RATE));
  for (const { samples, from, to, before, behind, at } of clips) {
    const fadeIn = Math.round(Math.min(BREATH, before) * RATE);
    const fadeOut = Math.round(Math.min(ECHO, behind) * RATE);
    const first = Math.round(from * RATE) - fadeIn;
    const last = Math.round(to * RATE) + fadeOut;
    const shift = Math.round(at * RATE) - Math.round(from * RATE);
    for (let i = Math.max(0, first); i < Math.min(last, samples.length); i++) {
      const share = Math.min(1, (i - first + 1) / (fadeIn + 1), (last - i) / (fadeOut + 1));
      if (out[i + shift] !== undefined) out[i + shift]! += samples[i]! * Math.sin((share * Math.PI) / 2) ** 2;
    }
  }
  return out;
}

/** The voice lacks what a phone's small speaker needs: the middle tones, which tell words apart, and some treble. */
const TONE = [
  'highpass=f=80',
  'equalizer=f=300:t=o:w=1.5:g=-1',
  'equalizer=f=1000:t=o:w=1.5:g=4',
  'equalizer=f=2600:t=o:w=1:g=1',
  'treble=f=7000:g=6',
  'acompressor=threshold=-26dB:ratio=1.8:attack=12:release=160:knee=6',
].join(',');

/** Every recording is this loud, and its peaks stay below -1.5 dB. */
const LOUDNESS = -17;
const PEAK = 'alimiter=limit=0.84:attack=4:release=60:level=false';

/** Some 32 kbit/s, more where a sound needs them: a fixed rate is five decibels noisier. */
const FORMAT = ['-ar', '24000', '-c:a', 'libmp3lame', '-q:a', '7', '-compression_level', '0'];

function ffmpeg(filters: string, output: string[], input: Buffer): Promise<{ output: Buffer; report: string }> {
  return new Promise((resolve, reject) => {
    const raw = ['-f', 'f32le', '-ar', String(RATE), '-ac', '1', '-i', 'pipe:0'];
    const child = spawn('ffmpeg', ['-hide_banner', '-y', ...raw, '-af', filters, '-ac', '1', ...output]);
    const parts: Buffer[] = [];
    let report = '';
    child.stdout.on('data', (data: Buffer) => parts.push(data));
    child.stderr.on('data', (data: Buffer) => {
      report += data;
    });
    child.on('error', reject);
    child.on('close', (code) =>
      code ? reject(new Error(report.slice(-500))) : resolve({ output: Buffer.concat(parts), report }),
    );
    child.stdin.on('error', () => {});
    child.stdin.end(input);
  });
}

/** Measures first, then sets the loudness once for all of it: nothing swells or sinks on the way. */
export async function writeRecording(samples: Float32Array, file: string): Promise<void> {
  const input = Buffer.from(samples.buffer, samples.byteOffset, samples.byteLength);
  const tuned = await ffmpeg(`${TONE},ebur128`, ['-f', 'f32le', '-ar', String(RATE), 'pipe:1'], input);
  const loudness = Number(/.*I:\s+(-?[\d.]+) LUFS/s.exec(tuned.report)?.[1]);
  if (!Number.isFinite(loudness)) throw new Error(`The loudness of ${file} can’t be measured.`);
  await ffmpeg(
    `volume=${(LOUDNESS - loudness).toFixed(2)}dB,${PEAK}`,
    ['-map_metadata', '-1', ...FORMAT, file],
    tuned.output,
  );
}
