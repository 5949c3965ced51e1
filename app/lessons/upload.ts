// Takes each recording to the home server and comes back with its score, whatever the screen shows meanwhile.

import { sleep, timeLimit } from '../../shared/time';
import { clamp, isNumber, isRecord } from '../../shared/values';
import {
  firstFlag,
  knownFailure,
  type RecordingKind,
  type Score,
  type ScoreReply,
  type UploadQuery,
  type UploadReply,
} from '../../shared/wire';
import { counts, type Heard, type Lesson, type NoScore, noteHeard, noteStored, type Take } from '../rules/road';
import { ensureFamily, makeAgain } from '../shell/family/guest';
import { isLeaving } from '../shell/family/leave';
import { isKept, isOwn, keepLesson, lesson } from '../shell/lesson';
import { onTap } from '../shell/page';
import { leftBehind } from '../shell/record/device';
import { takeWaiting } from '../shell/record/pull';
import { isAway, onReached, pullServerState, unknownIn } from '../shell/record/sync';
import { consentSync, famKey, identity, serverBase } from '../shell/server';
import { appVersionCode } from '../shell/update/update';

export interface RecordingMeta {
  kind?: RecordingKind;
  /** Whole seconds. */
  dur: number;
  /** Attempts before this one in the lesson. */
  attempts?: number;
  wpm?: number;
  /** Instead of the active story's. */
  storyId?: string;
  storyTitle?: string;
}

/** Longer than the child waits for a score: a slow recording still reaches the parent. */
const UPLOAD_LIMIT = 300_000;
const POLL_EVERY = 1500;
/** A poll that hangs this long is asked again. */
const POLL_WAIT = 10_000;
/** How long a reading's figures are asked for. */
const FIGURES_WAIT = 300_000;

type Listener = (told: Lesson, heard: Heard) => void;
const listeners: Listener[] = [];

/** `listener` hears what became of every retelling, also when no child waits for it any more. */
export function onHeard(listener: Listener): void {
  listeners.push(listener);
}

/** Adds a recording to the lesson on the screen, stores it, and sends it in the background. */
export function sendRecording(audio: Blob, meta: RecordingMeta): Take {
  const take: Take = { about: aboutOf(meta), audio, file: '' };
  lesson.takes.push(take);
  const kept = keepLesson();
  // Another tab has given the device to another child: once the recording is stored, the page reloads for that child.
  if (leftBehind()) void kept.then(takeWaiting);
  move(lesson, take);
  return take;
}

/** Sends what earlier visits have left, one after the other and the newest first: today's retelling must not wait
 *  behind last week's. */
export async function moveOn(lessons: Lesson[]): Promise<void> {
  const takes = lessons.flatMap((told) => told.takes.map((take) => [told, take] as const)).reverse();
  for (const [told, take] of takes) if (take.file) move(told, take);
  for (const [told, take] of takes) await Promise.race([move(told, take).sent, sleep(UPLOAD_LIMIT)]);
}

interface Way {
  /** Settles once the server has the recording, or never will. */
  sent: Promise<unknown>;
  /** What the server says of it in the end. */
  heard: Promise<Heard>;
}
const ways = new WeakMap<Take, Way>();

/** Sends a recording and asks for its score. Later calls for the same recording join the first one. */
function move(told: Lesson, take: Take): Way {
  const begun = ways.get(take);
  if (begun) return begun;
  const sent = deliver(told, take);
  const way = { sent, heard: sent.then((refused) => arrive(told, take, refused)) };
  ways.set(take, way);
  return way;
}

async function arrive(told: Lesson, take: Take, end: 'stored' | Refused): Promise<Heard> {
  // A retelling ends with its score, any other recording once it is stored. A reading's figures are asked for below.
  const holds = counts(take);
  const heard = end !== 'stored' ? end : holds ? await hear(told, take, () => isKept(told)) : '';
  noteHeard(told, take, heard);
  if (isKept(told)) void keepLesson(told);
  if (holds) for (const listener of listeners) listener(told, heard);
  if (end !== 'stored' || take.about.kind !== 'read') return heard;
  const since = performance.now();
  return hear(told, take, () => performance.now() - since < FIGURES_WAIT);
}

/** When the network or the server last came back. */
let back = 0;
const pauses = new Set<() => void>();

/** Waits for 1/`part` of the time since `since`, or since the network or the server came back, and at most for `most`.
 *  So the tries become rare, and spare the battery, while nobody answers. */
function pause(since: number, part: number, most: number): Promise<void> {
  return new Promise((done) => {
    const end = (): void => {
      clearTimeout(timer);
      pauses.delete(end);
      done();
    };
    const timer = setTimeout(end, clamp((performance.now() - Math.max(since, back)) / part, POLL_EVERY, most));
    pauses.add(end);
  });
}

/** The network or the server is back: all pauses end at once, and the next ones are short again. */
function goOn(): void {
  back = performance.now();
  for (const end of pauses) end();
}

export function wireUploads(): void {
  window.addEventListener('online', goOn);
  onReached(goOn);
  // The gate has just noted the parent's refusal: what waits for a consent is given up now, not minutes later.
  onTap('btn-consent-later', goOn);
}

/** Whose recording it is, and whether the device is in that child's family now: only then it is sent. */
function ownerOf({ owner }: Lesson): { child: string; here: boolean } {
  const [key, child = ''] = (owner || identity()).split(' ');
  return { child, here: key === famKey() && !leftBehind() };
}

/** Why the server will never have a recording; "" when there is nothing to say about it. */
type Refused = NoScore | '';

/** Recordings that the server didn't take at the first try: it is switched off, or the phone is in another network. */
const failing = new WeakSet<Take>();

/** Tries until the server has the recording, or never will. */
async function deliver(told: Lesson, take: Take): Promise<'stored' | Refused> {
  const since = performance.now();
  while (take.audio) {
    if (!isKept(told)) return '';
    const end = await send(told, take);
    if (end !== 'failed') return end;
    failing.add(take);
    // Every try sends the whole recording, so the pauses grow long. Without a network a try costs nothing.
    if (take.audio) await pause(since, 4, navigator.onLine ? 600_000 : 15_000);
  }
  return 'stored';
}

/** One try; "failed" is worth another one. */
async function send(told: Lesson, take: Take): Promise<'stored' | 'failed' | Refused> {
  await ensureFamily();
  const { child, here } = ownerOf(told);
  if (!here) return 'failed';
  // Nothing is sent without a consent. Recordings wait for it, because a killed app may have lost it. If the parent
  // refuses, only a brother's or sister's still wait.
  const consent = consentSync();
  if (consent !== '1') return consent && isOwn(told) ? 'consent' : 'failed';
  const key = famKey();
  if (!key) return 'failed'; // the consent was given without a network, and there is still none
  const audio = take.audio!;
  const fields = Object.entries({ ...take.about, child });
  const query = fields.map(([name, value]) => `${name}=${encodeURIComponent(value)}`).join('&');
  try {
    const reply = await fetch(`${serverBase()}/upload?${query}`, {
      method: 'POST',
      headers: { 'Content-Type': audio.type || 'audio/webm', 'X-Key': key },
      body: audio,
      signal: timeLimit(UPLOAD_LIMIT),
    });
    if (reply.status >= 500) return 'failed';
    const stored = (await reply.json()) as UploadReply | null;
    const unknown = unknownIn(reply.status, stored);
    // During this try a guest's phone was connected to a family, and the guest's key has ended: try with the new one.
    if (unknown && key !== famKey()) return 'failed';
    if (unknown) {
      // A child's place on the server is made again only while that child has the device: a sibling must wait.
      if (isOwn(told) && (await makeAgain(unknown))) return send(told, take);
      void pullServerState(); // goes on until the child is free: then the phone leaves a deleted family
      // A guest's family that could not be made again now is made with the next try; a linked child's needs a parent.
      return unknown === 'deleted family' || (unknown === 'unknown family' && child) ? 'key' : 'failed';
    }
    if (stored?.ok !== true) return '';
    noteStored(take, stored.file);
    if (isKept(told)) void keepLesson(told);
    return 'stored';
  } catch {
    return 'failed';
  }
}

/** Asks for the score until the server has given it, or nobody wants to know it any more. */
async function hear(told: Lesson, { file }: Take, isWanted: () => boolean): Promise<Heard> {
  const since = performance.now();
  while (isWanted()) {
    await pause(since, 60, 60_000);
    const heard = ownerOf(told).here ? await askScore(file) : null;
    if (heard !== null) return heard;
  }
  return '';
}

/** The longest that the child waits for the upload, with a server and without one. */
const UPLOAD_WAIT = 60_000;
const OFFLINE_WAIT = 6000;

/** What the server says of a recording of the lesson on the screen, or "" when the child has waited long enough:
 *  `maxMs` for the score alone. */
export const waitForScore = (take: Take, maxMs: number): Promise<Heard> =>
  Promise.race([move(lesson, take).heard, endOfPatience(take, maxMs)]);

async function endOfPatience(take: Take, maxMs: number): Promise<''> {
  let until = performance.now() + UPLOAD_WAIT;
  for (let online = performance.now(); take.audio && performance.now() < Math.min(until, online + OFFLINE_WAIT); ) {
    await sleep(500);
    if (navigator.onLine && !failing.has(take) && !isAway()) online = performance.now();
  }
  if (take.audio) return '';
  until = performance.now() + maxMs;
  while (performance.now() < until) await sleep(500);
  // After a phone call the time may be over at once. This leaves enough for one more question to the server.
  await sleep(2 * POLL_EVERY);
  return '';
}

/** Null while there is no answer: the server still works on it, or the network has failed. */
async function askScore(file: string): Promise<Heard | null> {
  const [key, leaving] = [famKey(), isLeaving()];
  try {
    const reply = await fetch(`${serverBase()}/score?file=${encodeURIComponent(file)}`, {
      headers: { 'X-Key': key },
      signal: timeLimit(POLL_WAIT),
    });
    // Meanwhile a guest's phone has been connected to a family, and its recordings move there: ask with the new key.
    if (key !== famKey()) return null;
    if (reply.status === 401) return 'key';
    return reply.ok ? judge(await reply.json(), leaving) : null;
  } catch {
    return null;
  }
}

/** Only readings and retellings are scored, so only they name a story. */
function aboutOf(meta: RecordingMeta): UploadQuery {
  // By this name the server knows a recording that is sent again because the answer to the first try was lost.
  const take = Math.floor(Math.random() * 2 ** 32)
    .toString(16)
    .padStart(8, '0');
  const kind = meta.kind || 'retell';
  const scored = kind === 'read' || kind === 'retell';
  return {
    dur: meta.dur,
    attempts: meta.attempts || 0,
    kind,
    wpm: meta.wpm || '',
    story: scored ? meta.storyId || lesson.story.id : '',
    title: scored ? meta.storyTitle || lesson.story.title : '',
    video: '',
    client_version: appVersionCode(),
    child: '',
    take,
    told: Date.now(),
  };
}

/** A flagged retelling earns no stars: the flag says what to do better. */
function judge(reply: unknown, leaving: boolean): Heard | null {
  if (!isRecord(reply)) return null;
  const { score, score_status: status, score_reason: reason } = reply as ScoreReply;
  // Not a failure: when asked, the server had yet to move the recordings of a guest's phone to its new family.
  if (status === 'unavailable' && !reason && leaving) return null;
  if (status === 'error' || status === 'unavailable' || score?.error) return knownFailure(reason) ?? 'score_failed';
  if (!isRecord(score)) return null;
  return firstFlag(score) ?? (score.mode ? checked(score) : '');
}

/** A broken score must still lead to the feedback: the processing screen has no other way out. */
function checked(score: Score): Score {
  const { stars, facts_detail: facts, hint_pos: hint } = score;
  return {
    ...score,
    stars: isNumber(stars) ? clamp(Math.round(stars), 0, 3) : 0,
    facts_detail: Array.isArray(facts)
      ? facts.filter(isRecord).map(({ fact, ok }) => ({ fact: String(fact ?? ''), ok: !!ok }))
      : undefined,
    hint_pos: hint === 'start' || hint === 'middle' || hint === 'end' ? hint : undefined,
  };
}
