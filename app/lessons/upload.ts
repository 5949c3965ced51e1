// The road of a recording: to the home server, and back as a score.

import { sleep, timeLimit } from '../../shared/time';
import { clamp, isNumber, isRecord } from '../../shared/values';
import type { RecordingKind, Score, ScoreFlags, ScoreReply, UploadQuery, UploadReply } from '../../shared/wire';
import { ensureFamily } from '../shell/family/guest';
import { changeLasting } from '../shell/lasting';
import { lesson, noteStored, type Voice } from '../shell/lesson';
import { consentSync, famChild, famKey, serverBase } from '../shell/server';
import { appVersionCode } from '../shell/update/update';

/** Why a recording brought no stars; each has its own words on the feedback screen. */
export type NoScore =
  | 'empty'
  | 'consent'
  | 'key'
  | 'no_story'
  | 'video_not_scored'
  | 'processing_interrupted'
  | 'score_failed'
  | keyof ScoreFlags;

/** What came of a recording: a score, or the reason why there is none, "" when nobody knows it. */
export type Heard = Score | NoScore | '';
/** The name under which the server keeps a recording, or why it doesn't. */
export type Sent = { file: string } | NoScore | '';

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
const AGAIN_AFTER = 1500;
/** Each pause is longer than the last, up to this: a network that stays away costs no battery. */
const AGAIN_AT_MOST = 15_000;
/** A server that has failed for so long is asked only so often: every try sends the whole recording. */
const SERVER_FAILS = 600_000;
/** So long the child waits for the upload, and without any network only so long. */
const UPLOAD_WAIT = 60_000;
const OFFLINE_WAIT = 6000;

/** A recording that the server doesn't have yet, and the family it was made for. */
type Unsent = Voice & { key?: string };
/** More than a month of lessons: a phone that never finds its server must not fill up. */
const UNSENT_AT_MOST = 100;

/** A parent may have connected the device to another family since: what was said before is none of theirs. */
const isForeign = (key?: string): boolean => !!key && key !== famKey();

/** The phone may close the app before the server has everything, so it all lies on the device, in one list for all tabs. */
async function changeUnsent(change: (voices: Unsent[]) => Unsent[]): Promise<Unsent[]> {
  const left = await changeLasting('voices', (kept) => {
    const known = isRecord(kept) && Array.isArray(kept.voices) ? (kept.voices as Unsent[]) : [];
    const voices = change(known.filter(({ key }) => !isForeign(key))).slice(-UNSENT_AT_MOST);
    return voices.length ? { voices } : null;
  });
  return left?.voices ?? [];
}

const without =
  ({ query }: Voice) =>
  (voices: Unsent[]) =>
    voices.filter((other) => other.query !== query);

/** What earlier visits have left to be sent. */
export const leftVoices = (): Promise<Unsent[]> => changeUnsent((voices) => voices);

/** Sends what was left, one after the other: today's retelling must not wait behind last week's. */
export async function sendLeft(voices: Unsent[]): Promise<void> {
  for (const voice of voices) await Promise.race([sendVoice(voice), sleep(UPLOAD_LIMIT)]);
}

/** Sends a recording, when it may leave the device, until the server has it. Never fails. */
export async function sendVoice({ audio, query, key = famKey() }: Unsent): Promise<Sent> {
  const voice = { audio, query, key };
  void changeUnsent((voices) => [...without(voice)(voices), voice]);
  const sent = await sendUntilStored(voice);
  noteStored(query, typeof sent === 'string' ? '' : sent.file);
  // Only once the lesson has noted what came of it: who closes the app in between must find one of the two.
  void sleep().then(() => changeUnsent(without(voice)));
  return sent;
}

async function sendUntilStored({ audio, query, key }: Unsent): Promise<Sent> {
  const since = performance.now();
  for (let pause = AGAIN_AFTER; !isForeign(key); pause = Math.min(1.5 * pause, AGAIN_AT_MOST)) {
    const sent = await send(audio, query);
    if (sent !== null) return sent;
    await sleep(navigator.onLine && performance.now() - since > SERVER_FAILS ? SERVER_FAILS : pause);
  }
  return '';
}

export const uploadRecording = (audio: Blob, meta: RecordingMeta): Promise<Sent> =>
  sendVoice({ audio, query: uploadQuery(meta) });

/** Null when the network or the server has failed, and it is worth another try. */
async function send(blob: Blob, query: string): Promise<Sent | null> {
  await ensureFamily();
  if (consentSync() !== '1') return 'consent';
  // The consent was given without a network, and there is still none.
  if (!famKey()) return null;
  try {
    const reply = await fetch(`${serverBase()}/upload?${query}`, {
      method: 'POST',
      headers: { 'Content-Type': blob.type || 'audio/webm', 'X-Key': famKey() },
      body: blob,
      signal: timeLimit(UPLOAD_LIMIT),
    });
    if (reply.status === 401) return 'key';
    if (reply.status >= 500) return null;
    const stored = (await reply.json()) as UploadReply | null;
    return stored?.ok === true ? stored : '';
  } catch {
    return null;
  }
}

/** Only readings and retellings are scored, so only they name a story. */
export function uploadQuery(meta: RecordingMeta): string {
  // An answer may be lost: by this name the server knows a recording that it already has.
  const take = Math.floor(Math.random() * 2 ** 32)
    .toString(16)
    .padStart(8, '0');
  const kind = meta.kind || 'retell';
  const scored = kind === 'read' || kind === 'retell';
  const fields: UploadQuery = {
    dur: meta.dur,
    attempts: meta.attempts || 0,
    kind,
    wpm: meta.wpm || '',
    story: scored ? meta.storyId || lesson.story.id : '',
    title: scored ? meta.storyTitle || lesson.story.title : '',
    video: '',
    client_version: appVersionCode(),
    child: famChild(),
    take,
    told: Date.now(),
  };
  return Object.entries(fields)
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&');
}

const POLL_EVERY = 1500;
/** A poll that hangs this long is asked again, or the processing screen would never end. */
const POLL_WAIT = 10_000;

/** Waits for the upload, then asks for its score until `maxMs` have passed. Never fails. */
export async function waitForScore(upload: Promise<Sent>, maxMs: number): Promise<Heard> {
  const sent = await Promise.race([upload, endOfPatience()]);
  if (typeof sent === 'string') return sent;
  const until = performance.now() + maxMs;
  let heard: Heard | null = null;
  // Whoever comes back late, from a phone call, still asks once.
  for (let late = false; heard === null && !late; ) {
    await sleep(POLL_EVERY);
    late = performance.now() >= until;
    heard = await askScore(sent.file);
  }
  return heard ?? '';
}

async function endOfPatience(): Promise<''> {
  const until = performance.now() + UPLOAD_WAIT;
  let online = performance.now();
  while (performance.now() < Math.min(until, online + OFFLINE_WAIT)) {
    await sleep(500);
    if (navigator.onLine) online = performance.now();
  }
  return '';
}

/** Null while the server hasn't said its word: it still works, or the network has failed. */
export async function askScore(file: string): Promise<Heard | null> {
  try {
    const reply = await fetch(`${serverBase()}/score?file=${encodeURIComponent(file)}`, {
      headers: { 'X-Key': famKey() },
      signal: timeLimit(POLL_WAIT),
    });
    if (reply.status === 401) return 'key';
    return reply.ok ? judge(await reply.json()) : null;
  } catch {
    return null;
  }
}

const FLAGS = ['off_story', 'too_short', 'read_aloud', 'other_part'] as const;

/** A flagged retelling earns no stars: the flag says what to do better. */
function judge(reply: unknown): Heard | null {
  if (!isRecord(reply)) return null;
  const { score, score_status: status, score_reason: reason } = reply as ScoreReply;
  if (status === 'error' || status === 'unavailable' || score?.error) return failure(reason);
  if (!isRecord(score)) return null;
  return FLAGS.find((name) => score[name]) ?? (score.mode ? checked(score) : '');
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

function failure(reason: string | undefined): NoScore {
  if (reason === 'no_story' || reason === 'video_not_scored' || reason === 'processing_interrupted') return reason;
  return 'score_failed';
}
