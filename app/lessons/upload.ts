// The road of a recording: to the home server, and back as a score. Nothing here ever fails;
// when no score comes, `__noRec` says why.

import { sleep, timeLimit } from '../../shared/time';
import { clamp, isNumber, isRecord } from '../../shared/values';
import type { RecordingKind, Score, ScoreFlags, ScoreReply, UploadQuery, UploadReply } from '../../shared/wire';
import { ensureFamily } from '../shell/family/family';
import { dataAllowed, famChild, famKey, serverBase } from '../shell/server';
import { appVersionCode } from '../shell/update/update';
import { ACTIVE } from './active';

/** Why a recording brought no stars; each has its own words on the feedback screen. */
export type NoScore =
  | 'mic'
  | 'norec'
  | 'empty'
  | 'consent'
  | 'key'
  | 'no_story'
  | 'video_not_scored'
  | 'processing_interrupted'
  | 'score_failed'
  | keyof ScoreFlags;

/** The reason that stands now, or "". */
export let __noRec: NoScore | '' = '';

/** Tells why no score will come. The first reason stands, unless a later one is certain. */
export type Tell = (reason: NoScore, certain?: boolean) => void;

let attempt = 0;

/** A new attempt starts its reason afresh. Late answers to earlier attempts, and readings and tasks in the background,
 *  must not speak for it: only the returned function can change the reason. */
export function newReason(reason: NoScore | ''): Tell {
  const mine = ++attempt;
  __noRec = reason;
  return (later, certain) => {
    if (mine === attempt && (certain || !__noRec)) __noRec = later;
  };
}

/** The feedback takes the reason once. */
export function takeNoRec(): NoScore | '' {
  const reason = __noRec;
  __noRec = '';
  return reason;
}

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

const silent: Tell = () => {};

/** Sends a recording. Null when it was not stored, or may not leave the device. */
export async function uploadRecording(
  blob: Blob,
  meta: RecordingMeta,
  tell = silent,
): Promise<{ file: string } | null> {
  await ensureFamily();
  if (!dataAllowed()) {
    tell('consent');
    return null;
  }
  try {
    const reply = await fetch(`${serverBase()}/upload?${uploadQuery(meta)}`, {
      method: 'POST',
      headers: { 'Content-Type': blob.type || 'audio/webm', 'X-Key': famKey() },
      body: blob,
      signal: timeLimit(UPLOAD_LIMIT),
    });
    if (reply.status === 401) tell('key');
    const stored = (await reply.json()) as UploadReply | null;
    return stored?.ok === true ? stored : null;
  } catch {
    return null;
  }
}

/** Only readings and retellings are scored, so only they name a story. */
function uploadQuery(meta: RecordingMeta): string {
  const kind = meta.kind || 'retell';
  const scored = kind === 'read' || kind === 'retell';
  const fields: UploadQuery = {
    dur: meta.dur,
    attempts: meta.attempts || 0,
    kind,
    wpm: meta.wpm || '',
    story: scored ? meta.storyId || ACTIVE.id : '',
    title: scored ? meta.storyTitle || ACTIVE.title : '',
    video: '',
    client_version: appVersionCode(),
    child: famChild(),
  };
  return Object.entries(fields)
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&');
}

const UPLOAD_WAIT = 60_000;
const POLL_EVERY = 1500;
/** A poll that hangs this long is asked again, or the processing screen would never end. */
const POLL_WAIT = 10_000;

/** Waits for the upload `upP`, then asks for its score until `maxMs` have passed. */
export async function waitForScore(
  upP: Promise<{ file: string } | null>,
  maxMs: number,
  tell = silent,
): Promise<Score | null> {
  const stored = await Promise.race([upP, sleep(UPLOAD_WAIT).then(() => null)]).catch(() => null);
  if (!stored?.file) return null;
  const until = performance.now() + maxMs;
  while (performance.now() < until) {
    await sleep(POLL_EVERY);
    const reply = await askScore(stored.file, tell);
    if (!reply) return null;
    const { score, score_status: status } = reply;
    if (status === 'error' || status === 'unavailable' || score?.error) {
      tell(failure(reply.score_reason), true);
      return null;
    }
    if (score) return judge(score, tell);
  }
  return null;
}

async function askScore(file: string, tell: Tell): Promise<ScoreReply | null> {
  const signal = timeLimit(POLL_WAIT);
  try {
    const reply = await fetch(`${serverBase()}/score?file=${encodeURIComponent(file)}`, {
      headers: { 'X-Key': famKey() },
      signal,
    });
    if (reply.status === 401) tell('key');
    return reply.ok ? checked(await reply.json()) : null;
  } catch {
    return signal.aborted ? {} : null;
  }
}

/** A broken score must still lead to the feedback: the processing screen has no other way out. */
function checked(reply: unknown): ScoreReply | null {
  if (!isRecord(reply)) return null;
  if (!isRecord(reply.score)) return { ...reply, score: undefined };
  const { stars, facts_detail: facts, hint_pos: hint } = reply.score;
  const score: Score = {
    ...reply.score,
    stars: isNumber(stars) ? clamp(Math.round(stars), 0, 3) : 0,
    facts_detail: Array.isArray(facts)
      ? facts.filter(isRecord).map(({ fact, ok }) => ({ fact: String(fact ?? ''), ok: !!ok }))
      : undefined,
    hint_pos: hint === 'start' || hint === 'middle' || hint === 'end' ? hint : undefined,
  };
  return { ...reply, score };
}

function failure(reason: string | undefined): NoScore {
  if (reason === 'no_story' || reason === 'video_not_scored' || reason === 'processing_interrupted') return reason;
  return 'score_failed';
}

const FLAGS = ['off_story', 'too_short', 'read_aloud', 'other_part'] as const;

/** A flagged retelling earns no stars: the flag says what to do better. */
function judge(score: Score, tell: Tell): Score | null {
  const flag = FLAGS.find((name) => score[name]);
  if (flag) tell(flag);
  return flag || !score.mode ? null : score;
}
