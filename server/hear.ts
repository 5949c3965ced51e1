// Hears recordings: a recogniser prints what was said, and the scorer judges it.
// One recording at a time, so that each is heard as quickly as this machine can.
import { rmSync, statSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { scoreWait } from '../shared/time';
import type { Score, ScoreReply } from '../shared/wire';
import { converter, run } from './run';
import { scoreReading, scoreRetelling } from './scoring';
import type { Family, Recording, Store } from './store';
import * as store from './store';
import { findReading, readStories } from './texts';
import { inTurn } from './turns';

export interface Ears {
  kept: Store;
  site: string;
  /** The recogniser and its arguments; the path of a recording follows them. */
  command: string[];
  /** In the order of arrival. A recording stays here until its score is written. */
  queue: Unheard[];
  /** Ids of the families that were heard, the last one at the end. */
  served: string[];
  busy: boolean;
  /** Ends the recogniser together with the server. */
  closing: AbortController;
}

interface Unheard {
  family: Family;
  recording: Recording;
  /** When the child gives up waiting for the score, in milliseconds. */
  until: number;
}

/** Milliseconds that the child waits. Hearing one may not take longer: others wait behind it. */
const patience = ({ kind, dur }: Recording): number => scoreWait(kind, Math.min(dur, 600));

/** All that browsers record can be heard, but for the AAC of older iPhones: only `ffmpeg` opens it. */
export const canHear = (type: string): boolean => !/^audio\/mp4(?!.*opus)/i.test(type) || !!converter();

/** Takes up at once what an earlier run of the server left. An argument of `hear` that holds spaces stands in quotes. */
export function openEars(kept: Store, site: string, hear: string): Ears {
  const command = [...hear.matchAll(/"([^"]*)"|'([^']*)'|\S+/g)].map(([word, a, b]) => a ?? b ?? word);
  const ears: Ears = { kept, site, command, queue: [], served: [], busy: false, closing: new AbortController() };
  for (const { family, recording } of store.unscored(kept)) listen(ears, family, recording, recording.at);
  return ears;
}

export const closeEars = (ears: Ears): void => ears.closing.abort();

/** Queues a recording whose score is pending. One that is sent again keeps its place, and its child waits anew. */
export function listen(ears: Ears, family: Family, recording: Recording, from = Date.now()): void {
  if (recording.score.score_status !== 'pending') return;
  const until = from + patience(recording);
  const queued = ears.queue.find((one) => one.recording.file === recording.file);
  if (queued) queued.until = until;
  else ears.queue.push({ family, recording, until });
  if (!ears.busy) void work(ears);
}

/** What the child's app is told now. A score that comes late is still pending: the app asks again, and pays the child. */
export function scoreNow(ears: Ears | null, recording: Recording): ScoreReply {
  const isComing = ears?.queue.some((one) => one.recording.file === recording.file);
  return recording.score.score_status !== 'pending' || isComing
    ? recording.score
    : { score_status: 'error', score_reason: 'processing_interrupted' };
}

async function work(ears: Ears): Promise<void> {
  ears.busy = true;
  while (ears.queue.length && !ears.closing.signal.aborted) {
    // First those whose child still waits; the others are for the parent's page.
    const awaited = ears.queue.filter(({ until }) => until > Date.now());
    const next = inTurn(awaited.length ? awaited : ears.queue, ({ family }) => family.id, ears.served);
    try {
      await hear(ears, next);
    } catch (error) {
      console.error(`The score of a recording could not be kept: ${(error as Error).message}`);
    }
    ears.queue.splice(ears.queue.indexOf(next), 1);
  }
  ears.busy = false;
}

async function hear(ears: Ears, { family, recording }: Unheard): Promise<void> {
  let said = '';
  let score: ScoreReply = { score_status: 'error', score_reason: 'silence' };
  try {
    said = await transcribe(ears, store.audioPath(ears.kept, family, recording), recording);
    if (said) score = judge(ears.site, recording, said);
  } catch (error) {
    if (ears.closing.signal.aborted) return; // the next start takes it up
    const reason = (error as Error).message;
    console.error(`A recording was not heard: ${reason}`);
    if (/No space left|ENOSPC/.test(reason)) return; // so does the first start with room on the disk
    score = { score_status: 'error', score_reason: 'failed' };
  }
  store.writeScore(ears.kept, family, recording, score, said);
}

const TO_SOUND = fileURLToPath(new URL('sound.mjs', import.meta.url));

/** Seconds that the longest recording takes on a slow machine to become plain sound. */
const CONVERSION = 60;
/** Bytes in a second of it. */
const SECOND = 32_000;

/** Recognisers want plain sound of one channel. */
async function transcribe({ command, closing }: Ears, audio: string, recording: Recording): Promise<string> {
  const [recogniser, ...args] = command as [string, ...string[]];
  const { signal } = closing;
  const wav = `${audio}.wav`;
  try {
    await run(process.execPath, [TO_SOUND, audio, wav], { limit: CONVERSION, signal });
    // An app may claim any length, and with it any time.
    const dur = Math.min(recording.dur, statSync(wav).size / SECOND);
    const limit = patience({ ...recording, dur }) / 1000;
    const said = (await run(recogniser, [...args, wav], { limit, signal })).toString('utf8');
    // No text, or one of another encoding, would be scored as another story. A cut letter here and there does no harm.
    const unreadable = said.split('\uFFFD').length - 1;
    if (unreadable > said.length / 10) throw new Error('printed something else than UTF-8 text');
    return said.replace(/\s+/g, ' ').trim().slice(0, 20_000);
  } finally {
    rmSync(wav, { force: true });
  }
}

function judge(site: string, { kind, story, dur }: Recording, said: string): ScoreReply {
  if (kind === 'read') {
    const text = findReading(site, story);
    return text ? replyWith(scoreReading(said, text, dur)) : { score_status: 'unavailable' };
  }
  const library = readStories(site);
  const told = library.find(({ id }) => id === story);
  return told
    ? replyWith(scoreRetelling(said, told, library, dur))
    : { score_status: 'unavailable', score_reason: 'no_story' };
}

/** A score that failed is none: the parent's figures must not count it. */
const replyWith = (score: Score): ScoreReply =>
  score.error ? { score_status: 'error', score_reason: String(score.error) } : { score_status: 'done', score };
