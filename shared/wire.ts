// What the pages and the home server say to each other. Types, and the reasons why a retelling has no stars.
//
// The child's app sends the family key in the header X-Key (a beacon: in the query, `key`).
// The parent's page sends it in the query, `key`, and its own token in the header X-Auth.

/** A reply that may be a refusal. `error` is a sentence for the person at the screen; `deleted` says that a parent has
 *  deleted the key's family. */
export type Reply<T = unknown> = ({ ok: true } & T) | { ok: false; error?: string; deleted?: boolean };

// ---- family: keys, children, devices ----

export interface FamilyChild {
  id: string;
  name: string;
  /** School grade as the parent typed it; may be empty. */
  grade: string | number;
}

/** GET /family/info */
export type FamilyInfoReply = Reply<{
  /** Id of the family (not its key); confirms a deletion. */
  family: string;
  /** Number of recordings kept. */
  recordings: number;
  retention_days: number;
  children: FamilyChild[];
}>;

/** POST /family/child */
export interface ChildAddRequest {
  name: string;
  grade: string;
  /** A child that is there already gets the class. One that the server has forgotten is restored under this id. */
  id?: string;
}
export type ChildAddReply = Reply<{ /** Id of the child with this name, new or not. */ child: string }>;

/** POST /family/delete */
export interface FamilyDeleteRequest {
  /** The family's id, from the last family info. */
  confirm: string;
}

/** POST /register */
export interface RegisterRequest {
  /** Invite code, upper case. */
  invite: string;
}
export type KeyReply = Reply<{ key: string }>;

/** POST /link/code: a six-digit code that connects one device to a child. */
export interface LinkCodeRequest {
  child: string;
}
export type LinkCodeReply = Reply<{ code: string }>;

/** POST /link/apply: the child's device hands the code in. */
export interface LinkApplyRequest {
  code: string;
}
export type LinkApplyReply = Reply<{ key: string; child?: { id: string; name: string } }>;

/** Where a family came from; made once per device. */
export interface VisitSource {
  /** utm_source, utm_medium, utm_campaign of the first visit. */
  u: string;
  m: string;
  c: string;
  /** Host of the referring page. */
  r: string;
  p: 'apk' | 'web';
}

/** POST /guest: a family of its own for a device without an invite. Answered with a KeyReply. */
export interface GuestRequest {
  device: string;
  src: VisitSource;
}

/** POST /guest/leave, sent with the guest family's own key when its device has joined another family. The guest's
 *  recordings move to `child` in the family with `key`. If the guest's record was given up, `key` is "" and they are
 *  deleted. */
export interface GuestLeaveRequest {
  key: string;
  child: string;
}

/** POST /consent */
export interface ConsentRequest {
  text_id: string;
  version: string;
  device: string;
}

/** POST /event */
export interface EventRequest {
  name: string;
  child: string;
  data: Record<string, unknown>;
}

// ---- the synchronised child state ----

/** The fields of the saved child state that the server's readers rely on. */
export interface StateCopy {
  /** Time of saving, in milliseconds; the larger one is the newer copy. */
  savedTs?: number;
  /** Set by the server: date and time of the upload, ISO 8601. */
  savedAt?: string;
  base?: number;
  gold?: number;
  /** Local day of `gold`, YYYY-MM-DD, or "". */
  goldDay?: string;
  capDay?: number;
  /** Newest first. `d` is dd.mm; `v` is "+" and minutes for a lesson, else "". */
  events?: { t: string; v: string; d: string }[];
  match?: number;
  stars?: number;
  /** Football cards; those of both worlds stand in `rw3`, by id. */
  owned?: { name: string }[];
  rw3?: { cards?: Record<string, number> } | null;
  world?: string;
  /** Reading speed as the app measured it, oldest first. */
  wcpm?: { d: string; wpm: number }[];
  skill?: number;
  grade?: number;
  empty?: undefined;
}

/** GET /state */
export type StateReply = { empty: true } | StateCopy;

// ---- recordings and their scores ----

export const RECORDING_KINDS = ['retell', 'read', 'task-read', 'task-retell', 'task-plan'] as const;
export type RecordingKind = (typeof RECORDING_KINDS)[number];

/** Query of POST /upload; the body is the audio. All values travel as text. */
export interface UploadQuery {
  /** Whole seconds. */
  dur: number;
  attempts: number;
  kind: RecordingKind;
  wpm: number | '';
  story: string;
  title: string;
  video: '';
  client_version: number;
  child: string;
  /** The app's own name for the recording, 8 hex digits: sent again, it is neither stored nor scored twice. */
  take: string;
  /** When it was recorded, in milliseconds: without a network it is sent days later. */
  told: number;
}
/** `file` is the stored name, the key of the score polls. */
export type UploadReply = Reply<{ file: string }>;

/** What was wrong with a retelling that was heard: of several flags the first one here is told. The app and the
 *  parent's page have words for each. */
export const SCORE_FLAGS = ['off_story', 'too_short', 'read_aloud', 'other_part'] as const;
export type ScoreFlag = (typeof SCORE_FLAGS)[number];
export type ScoreFlags = { [flag in ScoreFlag]?: boolean };
export const firstFlag = (score: ScoreFlags): ScoreFlag | undefined => SCORE_FLAGS.find((flag) => score[flag]);

/** Why a recording could not be scored, as far as the app has words of its own for it. The parent's page has none. */
const SCORE_FAILURES = ['no_story', 'video_not_scored', 'processing_interrupted'] as const;
export type ScoreFailure = (typeof SCORE_FAILURES)[number];
export const knownFailure = (reason?: string): ScoreFailure | undefined =>
  SCORE_FAILURES.find((known) => known === reason);

export interface Score extends ScoreFlags {
  mode?: 'retell' | 'read';
  /** Scoring failed. */
  error?: boolean | string;
  transcript?: string;

  // a retelling
  /** 0 to 3. */
  stars?: number;
  facts_detail?: { fact: string; ok: boolean }[];
  facts_caught?: number;
  facts_total?: number;
  /** Per cent of the story's facts. */
  coverage?: number;
  /** Where the first missed fact lies. */
  hint_pos?: 'start' | 'middle' | 'end';
  /** Nobody has heard what was told: the server can't hear, and the stars are for the length of the recording. There
   *  are no facts then, and no coverage. */
  by_length?: boolean;

  // a reading
  /** Correct words per minute. */
  wpm_net?: number;
  acc_pct?: number;
  pauses?: number;
  /** Seconds. */
  pause_max?: number;
}

/** GET /score */
export interface ScoreReply {
  /** "error" and "unavailable": no score will come. */
  score_status?: 'pending' | 'done' | 'error' | 'unavailable';
  /** Any but a `ScoreFailure` is told to the child as `score_failed`. */
  score_reason?: string;
  /** Absent while the server is still working. */
  score?: Score;
}

/** One row of GET /metrics, oldest first. Recordings without a score have none. */
export interface MetricsRow extends ScoreFlags {
  kind: 'read' | 'retell';
  /** Begins with dd.mm. */
  d: string;
  story: string;
  wpm_net?: number;
  acc_pct?: number;
  coverage?: number;
  facts_caught?: number;
  facts_total?: number;
  stars?: number;
  by_length?: boolean;
}

/** One row of GET /recordings, newest first. */
export interface RecordingRow {
  kind: RecordingKind;
  /** ISO 8601. */
  saved?: string;
  /** Address of the audio, without the key. */
  audio: string;
  score?: Score;
}

/** POST /ocr; the body is the photo. */
export type OcrReply = Reply<{ text: string }>;

/** GET /app/version */
export interface AppVersionReply {
  versionCode: number;
  versionName?: string;
  /** Path of the download. */
  apk?: string;
}

// ---- the parent's cabinet ----

/** POST /parent/handoff, from the child's app. `url` opens the parent's page. */
export interface HandoffRequest {
  child: string;
}
export type HandoffReply = Reply<{ url: string }>;

/** POST /auth/email/request */
export interface EmailCodeRequest {
  email: string;
}
/** Also the reply of /parent/mail. `lies` says where the parent finds what could not be mailed; "" when it was sent. */
export type MailReply = Reply<{ lies?: string }>;
/** POST /auth/email/verify */
export interface EmailVerifyRequest {
  email: string;
  code: string;
}
/** Also the reply of /parent/redeem: the family key and the parent's own token. */
export type SignInReply = Reply<{ key: string; token?: string }>;

/** POST /parent/redeem: a mailed login link. */
export interface RedeemRequest {
  token: string;
}
/** POST /parent/bind: ties the handed-off child to the signed-in parent. */
export interface BindRequest {
  handoff: string;
  name: string;
}

export interface ParentProfile {
  id: string;
  name: string;
  /** Family key of the profile. */
  key: string;
  /** May be empty. */
  child: string;
}
/** POST /parent/profiles */
export type ProfilesReply = Reply<{ profiles: ParentProfile[] }>;
