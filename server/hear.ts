// Hears recordings: a recogniser prints what was said, and the scorer judges it.
// One recording at a time, so that each is heard as quickly as this machine can.
// If the recogniser fails or is missing, the child gets the stars for the length, and the recording is heard as soon as
// the server can.
import { statSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { scoreWait, sleep } from '../shared/time';
import type { Score, ScoreReply } from '../shared/wire';
import { scoreByLength } from './by-length';
import { remove } from './files';
import { converter, run } from './run';
import { scoreReading, scoreRetelling, speechOf } from './scoring';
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
  /** Network addresses and families that were heard, the last one at the end. */
  served: string[];
  busy: boolean;
  /** Ends the recogniser together with the server. */
  closing: AbortController;
  /** Why the recogniser failed last time; "" when it has heard. */
  deaf: string;
  /** Called when the recogniser has failed. `again`: it had failed the last time, too. */
  onDeaf(reason: string, again: boolean): void;
}

interface Unheard {
  /** Only ids are queued, not whole records: a stranger could make records large, and queue thousands of them. */
  family: Pick<Family, 'id'>;
  file: string;
  /** The network address that it came from; the family's id where there is none. */
  from: string;
  /** When the child gives up waiting for the score, in milliseconds. */
  until: number;
}

/** Milliseconds that the child waits. Hearing one may not take longer: others wait behind it. */
const patience = ({ kind, dur }: Recording): number => scoreWait(kind, Math.min(dur, 600));

/** All that browsers record can be heard, but for the AAC of older iPhones: only `ffmpeg` opens it. */
export const canHear = (type: string): boolean => !/^audio\/mp4(?!.*opus)/i.test(type) || !!converter();

export const DEAF = 'The server can’t hear, and scores retellings by their length.';

/** An argument of `hear` that holds spaces stands in quotes. */
export function openEars(
  kept: Store,
  site: string,
  hear: string,
  onDeaf: Ears['onDeaf'] = (reason, again) => again || console.error(`${DEAF} Its recogniser ${reason}`),
): Ears {
  const command = [...hear.matchAll(/"([^"]*)"|'([^']*)'|\S+/g)].map(([word, a, b]) => a ?? b ?? word);
  const closing = new AbortController();
  const ears: Ears = { kept, site, command, queue: [], served: [], busy: false, closing, deaf: '', onDeaf };
  catchUp(ears);
  return ears;
}

/** Ends the recogniser, and waits until it has ended. */
export async function closeEars(ears: Ears): Promise<void> {
  ears.closing.abort();
  while (ears.busy) await sleep(20);
}

/** Takes up what nobody has heard yet: what an earlier run of the server left, and what was scored by its length. */
export function catchUp(ears: Ears): void {
  for (const { family, recording } of store.allRecordings(ears.kept, store.keptSince())) {
    if (isUnheard(recording)) enqueue(ears, family, recording, recording.at);
  }
}

/** Whether a recording still has to be heard. If its score names a reason, it was tried in vain. */
function isUnheard({ kind, type, score: { score_status: status, score_reason: reason, score } }: Recording): boolean {
  // A reading without `by_length` was never heard, or was heard by an older server. Those measured the speed
  // differently: beside newer readings, the old speeds would show a change that never happened.
  const isOpen = kind === 'read' ? score?.by_length === undefined : score?.by_length;
  return status === 'pending' || (!!isOpen && !reason && canHear(type));
}

/** Queues a recording whose score is pending. One that is sent again keeps its place, and its child waits anew. */
export function listen(ears: Ears, family: Family, recording: Recording, from: string): void {
  if (recording.score.score_status === 'pending') enqueue(ears, family, recording, Date.now(), from);
}

function enqueue(ears: Ears, { id }: Family, recording: Recording, since: number, from = ''): void {
  const until = since + patience(recording);
  const { file } = recording;
  const queued = ears.queue.find((one) => one.file === file);
  if (queued) queued.until = until;
  else ears.queue.push({ family: { id }, file, until, from: from || id });
  if (!ears.busy) void work(ears);
}

/** What the child's app is told now. A late score is still pending: the app asks again, and pays the child. */
export function scoreNow(ears: Ears, family: Family, recording: Recording, from: string): ScoreReply {
  // The recording may not be queued: the drive was away when the queue was made, or when the recording's turn came.
  if (!ears.queue.some(({ file }) => file === recording.file)) listen(ears, family, recording, from);
  return recording.score;
}

async function work(ears: Ears): Promise<void> {
  ears.busy = true;
  while (ears.queue.length && !ears.closing.signal.aborted) {
    // First those whose child still waits; the others are for the parent's page.
    const awaited = ears.queue.filter(({ until }) => until > Date.now());
    const waiting = awaited.length ? awaited : ears.queue;
    // Network addresses take turns, and so do the families behind each: it may be a school, or a stranger with many.
    const { from } = inTurn(waiting, (one) => one.from, ears.served);
    const neighbours = waiting.filter((one) => one.from === from);
    const next = inTurn(neighbours, ({ family }) => family.id, ears.served);
    try {
      await hear(ears, next);
    } catch (error) {
      console.error(`The score of a recording could not be kept: ${(error as Error).message}`);
    }
    ears.queue.splice(ears.queue.indexOf(next), 1);
  }
  ears.busy = false;
}

async function hear(ears: Ears, { family, file }: Unheard): Promise<void> {
  const recording = store.readRecording(ears.kept, family, file);
  if (!recording) return; // deleted meanwhile
  const audio = store.audioPath(ears.kept, family, recording);
  const wav = `${audio}.wav`;
  const { signal } = ears.closing;
  let said: string | null = '';
  let score: ScoreReply = { score_status: 'error', score_reason: 'silence' };
  try {
    const voice = await run(process.execPath, [TO_SOUND, audio, wav], { limit: CONVERSION, signal });
    const printed = await recognise(ears, wav, recording);
    said = printed && printed.replace(LETTERS, ' ').replace(/\s+/g, ' ').trim().slice(0, 20_000);
    const letters = [...(printed ?? '').matchAll(LETTERS)].map(([, times]) => times).join(' ');
    if (said) score = judge(ears.site, recording, said, secondsIn(letters || String(voice)));
  } catch (error) {
    if (signal.aborted) return; // the next start takes it up
    const reason = (error as Error).message;
    console.error(`A recording was not heard: ${reason}`);
    if (isFull(reason)) return; // tried again later: the disk may have room by then
    score = { score_status: 'error', score_reason: 'failed' };
  } finally {
    remove(wav);
  }
  const kept = store.readRecording(ears.kept, family, recording.file)?.score;
  if (said === null) {
    if (kept?.score && !isHopeless(ears.deaf)) return;
    score = { ...(isHopeless(ears.deaf) && { score_reason: 'slow' }), ...scoreByLength(ears.site, recording) };
  }
  store.writeScore(ears.kept, family, recording, kept?.score ? beside(kept, score) : score, said ?? '');
}

/** What a child has earned stays, whatever is heard later. */
function beside(kept: ScoreReply, { score, score_reason }: ScoreReply): ScoreReply {
  if (!score || score_reason) return { ...kept, score_reason };
  const stars = kept.score?.stars ?? 0;
  return { score_status: 'done', score: stars > (score.stars ?? 0) ? { ...score, stars } : score };
}

const TO_SOUND = fileURLToPath(new URL('sound.mjs', import.meta.url));

/** Seconds that the longest recording takes on a slow machine to become plain sound, which recognisers want. */
const CONVERSION = 60;
/** Bytes in a second of it. */
const SECOND = 32_000;

/** The server's own recogniser prints when it heard each letter. For others, the loudness must do. */
const LETTERS = /^@([\d. ]*)$/gm;
const secondsIn = (text: string): number[] => text.split(/\s+/).filter(Boolean).map(Number);

/** Whether another try is no use. A recording that takes too long would hold up the others at every start. One that
 *  needs too much memory may make the system end the server too, at every start again. */
const isHopeless = (reason: string): boolean => /^took longer|too little memory/.test(reason);

const isFull = (reason: string): boolean => /No space left|ENOSPC/.test(reason);

/** What the recogniser prints for a plain sound of one channel, or null when it has failed. */
async function recognise(ears: Ears, wav: string, recording: Recording): Promise<string | null> {
  const [recogniser, ...args] = ears.command as [string, ...string[]];
  const { signal } = ears.closing;
  // The time limit grows with the length. An app may claim any length, but no more than the sound's own counts.
  const dur = Math.min(recording.dur, statSync(wav).size / SECOND);
  const limit = patience({ ...recording, dur }) / 1000;
  try {
    const said = (await run(recogniser, [...args, wav], { limit, signal })).toString('utf8');
    // Output that isn't text, or has another encoding, would be scored as another story. A cut letter here and there
    // does no harm.
    const unreadable = said.split('\uFFFD').length - 1;
    if (unreadable > said.length / 10) throw new Error('printed something else than UTF-8 text');
    ears.deaf = '';
    return said;
  } catch (error) {
    const reason = (error as Error).message;
    if ((signal.aborted && !isHopeless(reason)) || isFull(reason)) throw error;
    ears.onDeaf(reason, !!ears.deaf);
    ears.deaf = reason;
    return null;
  }
}

/** `heard` are the seconds at which somebody spoke. */
function judge(site: string, { kind, story, dur }: Recording, said: string, heard: number[]): ScoreReply {
  if (kind === 'read') {
    const text = findReading(site, story);
    if (!text) return { score_status: 'unavailable', score_reason: 'no_story' };
    const { seconds, ...pauses } = speechOf(heard);
    return replyWith({ ...scoreReading(said, text, heard.length ? seconds : dur), ...pauses, by_length: false });
  }
  const library = readStories(site);
  const told = library.find(({ id }) => id === story);
  return told
    ? replyWith({ ...scoreRetelling(said, told, library, dur), by_length: false })
    : { score_status: 'unavailable', score_reason: 'no_story' };
}

/** A score that failed is none: the parent's figures must not count it. */
const replyWith = (score: Score): ScoreReply =>
  score.error ? { score_status: 'error', score_reason: String(score.error) } : { score_status: 'done', score };
