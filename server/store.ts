// Everything the home server remembers: plain files in one folder.
//
//   secret                     makes and checks keys; whoever has it can open every family
//   certificate.pem            key and certificate for https at home; a new one is made when it is missing
//   invites.txt                one invite code a line; a used one disappears
//   version.json               optional: the newest app version to offer
//   families/<id>/             family.json, state-<child>.json, events.jsonl (events-<id>.jsonl: of a joined guest),
//                              recordings/ (audio, what was heard, score)
//   parents/<id>.json          who signed in by e-mail, and the children they follow
//   deleted.txt                ids of families that a parent has deleted: their other phones must not begin anew
//   codes/                     a file for each one-time code or link, with what it stands for but not the code itself
//   tries.json                 who gave wrong codes and had mails sent in the last day; a start without it forgives all
//   mails/                     the mails that could not be sent
//   swept                      when old recordings, mails and codes were last removed
//   server                     the server that uses this folder now (claim.ts)
import { randomBytes, randomInt } from 'node:crypto';
import {
  appendFileSync,
  copyFileSync,
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  statfsSync,
  statSync,
} from 'node:fs';
import { join } from 'node:path';
import { MAIL_DAYS, RECORDING_DAYS } from '../shared/consent';
import { outranks } from '../shared/progress';
import { isNumber, isRecord } from '../shared/values';
import type { FamilyChild, RecordingKind, ScoreReply } from '../shared/wire';
import { removeDeadCodes, removeLogins } from './codes';
import { flushFolder, jsonFiles, move, readJson, remove, writeJson, writeOrRemove, writeSafe } from './files';
import { idOf, readSecret, seal, secretPath } from './keys';
import { forgetTries, readTries, type Tries } from './tries';

export interface Store {
  dir: string;
  /** The secret that made the last genuine key. */
  secret?: Buffer;
  /** An upper estimate of the bytes that each guest family holds, by its id. */
  held: Map<string, number>;
  /** Wrong codes and mails of the last day. */
  tries: Tries;
}

export interface Family {
  id: string;
  made: string;
  children: FamilyChild[];
  /** The child that owns the common place: all that devices without a child have sent and still send. */
  heir?: string;
  consents: { text_id: string; version: string; device: string; at: string }[];
  /** How a guest family came here. */
  guest?: { device: string; src: unknown };
}

export interface Parent {
  id: string;
  email: string;
  /** The family made at the first sign-in. */
  family: string;
  /** Children whose app was handed over to this parent. */
  bound: { id: string; name: string; family: string; child: string }[];
}

export interface Recording {
  file: string;
  /** Milliseconds. */
  at: number;
  child: string;
  kind: RecordingKind;
  dur: number;
  story: string;
  title: string;
  /** Media type of the audio. */
  type: string;
  score: ScoreReply;
}

const DAY = 86_400_000;

const isRows = (list: unknown): boolean => Array.isArray(list) && list.every(isRecord);
const readRow = (path: string): Recording | null => readJson(path, ({ at, score }) => isNumber(at) && isRecord(score));
const readParent = (path: string): Parent | null =>
  readJson(path, ({ family, bound }) => typeof family === 'string' && isRows(bound));

const familyDir = (store: Store, id: string): string => join(store.dir, 'families', id);
const familyPath = (store: Store, id: string): string => join(familyDir(store, id), 'family.json');
const recordingsDir = (store: Store, id: string): string => join(familyDir(store, id), 'recordings');

export function openStore(dir: string): Store {
  for (const room of ['families', 'parents', 'codes', 'mails']) {
    mkdirSync(join(dir, room), { recursive: true, mode: 0o700 });
  }
  // Families without a secret are half a copy of a folder. With a new secret their phones would be strangers here.
  const isNew = !readdirSync(join(dir, 'families')).length;
  if (isNew && !existsSync(secretPath(dir))) writeSafe(secretPath(dir), randomBytes(32).toString('hex'));
  readSecret(dir);
  const invites = join(dir, 'invites.txt');
  if (!existsSync(invites)) writeSafe(invites, Array.from({ length: 5 }, () => `${newInvite()}\n`).join(''));
  return { dir, held: new Map(), tries: readTries(dir) };
}

/** When this server began. */
export const sinceOf = ({ dir }: Store): number => statSync(secretPath(dir)).mtimeMs;

// ---- families ----

const newId = (): string => randomBytes(8).toString('hex');

/** A damaged or missing file shuts nobody out: the family goes on without its list of children, and their phones put
 *  them back. */
export function readFamily(store: Store, id: string): Family | null {
  const path = familyPath(store, id);
  const family = readJson<Family>(path, ({ children, consents }) => isRows(children) && isRows(consents));
  if (family || !existsSync(familyDir(store, id))) return family;
  if (existsSync(path)) copyFileSync(path, `${path}.damaged`);
  const bare: Family = { id, made: stamp(), children: [], consents: [] };
  writeFamily(store, bare);
  return bare;
}

export function familyByKey(store: Store, key: string): Family | null {
  const id = idOf(store, 'fam', key);
  return id ? readFamily(store, id) : null;
}

/** Every request reads this record, and whoever has a key may add to it. */
const RECORD_MOST = 100_000;

export function writeFamily(store: Store, family: Family): void {
  const text = JSON.stringify(family);
  if (text.length > RECORD_MOST) throw overFull(`the record of family ${family.id} is full`);
  writeSafe(familyPath(store, family.id), text);
}

export function newFamily(store: Store, guest?: Family['guest']): Family {
  const family: Family = { id: newId(), made: stamp(), children: [], consents: [], ...(guest ? { guest } : {}) };
  if (guest) leaveReserve(store, family);
  for (const dir of [familyDir, recordingsDir]) mkdirSync(dir(store, family.id), { mode: 0o700 });
  flushFolder(join(store.dir, 'families'));
  writeOrRemove(familyDir(store, family.id), familyPath(store, family.id), family);
  return family;
}

function setClass(store: Store, family: Family, known: FamilyChild, grade: string): void {
  const children = family.children.map((child) => (child === known ? { ...child, grade } : child));
  if (grade && grade !== known.grade) writeFamily(store, { ...family, children });
}

/** The first child inherits what the family has so far: its common state and recordings. */
export function addChild(store: Store, family: Family, name: string, grade: string): string {
  // The answer was lost, and the parent has tapped again; or the child has moved up a class.
  const known = family.children.find((child) => child.name === name);
  if (known) {
    setClass(store, family, known, grade);
    return known.id;
  }
  const id = newId();
  const heir = family.children.length ? family.heir : id;
  writeFamily(store, { ...family, heir, children: [...family.children, { id, name, grade }] });
  return id;
}

const CHILD_ID = /^[0-9a-f]{16}$/;

/** Brings back a child that a phone knows and this server has lost, because its data are an older copy. The id stays
 *  the same, so that all the child's phones find it. The common place may be another child's, and isn't given to it. */
export function restoreChild(store: Store, family: Family, id: string, name: string, grade: string): boolean {
  const known = family.children.find((child) => child.id === id);
  if (known) {
    setClass(store, family, known, grade);
    return true;
  }
  if (!CHILD_ID.test(id)) return false;
  writeFamily(store, { ...family, children: [...family.children, { id, name, grade }] });
  return true;
}

/** Adds a child that owns the common place, for a device that had none: a code for another phone needs a child. */
export function addHeir(store: Store, family: Family, name: string): string {
  const heir = newId();
  writeFamily(store, { ...family, heir, children: [...family.children, { id: heir, name, grade: '' }] });
  return heir;
}

/** Deletes a family as its parent wishes. Its id is noted: phones that still have the key must not begin anew. */
export function deleteForGood(store: Store, id: string): void {
  const note = (): void => appendFileSync(join(store.dir, 'deleted.txt'), `${id}\n`);
  try {
    note();
  } catch {
    // On a full disk the deletion itself makes room for the note.
    deleteFamily(store, id);
    note();
    return;
  }
  deleteFamily(store, id);
}

export function wasDeleted(store: Store, key: string): boolean {
  const id = idOf(store, 'fam', key);
  const path = join(store.dir, 'deleted.txt');
  return !!id && existsSync(path) && readFileSync(path, 'utf8').includes(id);
}

/** Removes a family with all it holds, and every parent's way to it. */
function deleteFamily(store: Store, id: string): void {
  // Moved away first: from here on the key is refused, and a crash leaves only rubbish for the next sweep.
  const gone = `${familyDir(store, id)}.gone`;
  move(familyDir(store, id), gone);
  flushFolder(join(store.dir, 'families'));
  remove(gone);
  for (const name of jsonFiles(join(store.dir, 'parents'))) {
    const parent = readParent(join(store.dir, 'parents', name));
    const bound = parent?.bound.filter((profile) => profile.family !== id) ?? [];
    if (!parent || (parent.family !== id && bound.length === parent.bound.length)) continue;
    const own = readFamily(store, parent.family);
    const follows = bound.length || own?.children.length || (own && readState(store, own, ''));
    if (follows) writeParent(store, { ...parent, bound });
    else {
      removeMails(store, parent.email);
      removeLogins(store, parent.email);
      remove(join(store.dir, 'parents', name));
    }
  }
}

/** A family that a device without a parent began, and that only this device can open. */
const isLonely = (store: Store, { id, guest, children }: Family): boolean =>
  !!guest &&
  !children.length &&
  !jsonFiles(join(store.dir, 'parents')).some((name) => {
    const parent = readParent(join(store.dir, 'parents', name));
    return parent?.family === id || parent?.bound.some(({ family }) => family === id);
  });

/** So many recordings move at once: everybody else waits meanwhile. */
const AT_ONCE = 20;

/** Ends a guest family whose phone has joined another family: nobody could open or delete its data any more. They move
 *  to the child in `heir`, or are deleted if the parent gave them up. False when there is more to move. */
export function closeGuest(store: Store, guest: Family, heir: { family: Family; child: string } | null): boolean {
  if (guest.id === heir?.family.id || !isLonely(store, guest)) return true;
  if (heir) {
    const { family, child } = heir;
    const [from, to] = [recordingsDir(store, guest.id), recordingsDir(store, family.id)];
    const rows = jsonFiles(from);
    for (const name of rows.slice(0, AT_ONCE)) {
      const row = readRow(join(from, name));
      for (const kind of row ? ['.audio', '.txt'] : []) {
        const beside = name.replace('.json', kind);
        if (existsSync(join(from, beside))) move(join(from, beside), join(to, beside));
      }
      if (row) writeJson(join(to, name), { ...row, child });
      remove(join(from, name));
    }
    store.held.delete(family.id); // to be counted anew
    if (rows.length > AT_ONCE) return false;
    // Moved, not read: they may be large.
    for (const name of readdirSync(familyDir(store, guest.id)).filter((one) => one.startsWith('events'))) {
      const kept = name.replace('events.', `events-${guest.id}.`);
      move(join(familyDir(store, guest.id), name), join(familyDir(store, family.id), kept));
    }
    writeFamily(store, { ...family, consents: [...guest.consents, ...family.consents] });
  }
  deleteFamily(store, guest.id);
  return true;
}

/** Takes an invite off the list and opens a family for it. */
export function useInvite(store: Store, invite: string): Family | null {
  const path = join(store.dir, 'invites.txt');
  const lines = readFileSync(path, 'utf8').split(/\s+/).filter(Boolean);
  if (!lines.includes(invite)) return null;
  writeSafe(
    path,
    lines
      .filter((line) => line !== invite)
      .map((line) => `${line}\n`)
      .join(''),
  );
  return newFamily(store);
}

const newInvite = (): string => Array.from({ length: 10 }, () => 'ABCDEFGHJKLMNPQRSTUVWXYZ'[randomInt(24)]).join('');

// ---- room for guests ----

/** Anybody can begin a guest family, and must not fill the disk. Even an eager child needs a tenth in a month. */
const GUEST_MOST = 2 * 1024 ** 3;
/** The last bytes of the disk, kept for families from the server's first week. Strangers who come later can't take this
 *  room from them. */
const RESERVED = 500 * 1024 ** 2;
const WEEK = 7 * DAY;
/** The code of the error for a family that has no more room: the system's own for a full quota. */
export const OVER = 'EDQUOT';
const overFull = (text: string): Error => Object.assign(new Error(text), { code: OVER });

/** A recording's sound counts as half a minute at least: a thousand tiny ones keep the server as busy as long ones.
 *  Other files count as they are, so that a family still has room after years. */
const weigh = (bytes: number): number => Math.max(bytes, 400_000);
const weightOf = (dir: string): number =>
  (readdirSync(dir, { recursive: true }) as string[]).reduce((sum, name) => {
    const { size } = statSync(join(dir, name));
    return sum + (name.endsWith('.audio') ? weigh(size) : size);
  }, 0);

function leaveReserve(store: Store, { id, made }: Family): void {
  if (Date.parse(made) - sinceOf(store) <= WEEK) return;
  const { blocks, bavail, bsize } = statfsSync(store.dir);
  // Some network drives don't know their size.
  if (blocks && bavail * bsize < RESERVED)
    throw overFull(`the last 500 MB of the disk are not for later families (${id})`);
}

/** Fails when a family has no room for so many bytes more. */
function takeRoom(store: Store, family: Family, bytes: number): void {
  leaveReserve(store, family);
  const { id, guest } = family;
  if (!guest) return;
  let sum = (store.held.get(id) ?? GUEST_MOST) + bytes;
  // The sum never shrinks, though files are replaced and removed. So at the limit the files themselves are counted.
  if (sum > GUEST_MOST) sum = weightOf(familyDir(store, id)) + bytes;
  if (sum > GUEST_MOST) throw overFull(`the guest family ${id} is full`);
  store.held.set(id, sum);
}

// ---- the children's states and events ----

/** The id of the child that a request names. Without a name it is the child that owns the common place, or "" as long
 *  as none does. Null means that the family doesn't have this child: it must not get another one's data. */
export function ownChild(family: Family, child: string): string | null {
  if (!child) return family.heir ?? '';
  return family.children.some(({ id }) => id === child) ? child : null;
}

const statePath = (store: Store, family: Family, child: string): string =>
  join(familyDir(store, family.id), `state-${!child || child === family.heir ? 'common' : child}.json`);

export const readState = (store: Store, family: Family, child: string): Record<string, unknown> | null =>
  readJson(statePath(store, family, child));

/** Keeps a state; one that is behind the kept one is dropped. */
export function writeState(store: Store, family: Family, child: string, state: Record<string, unknown>): void {
  if (!Object.keys(state).length) return; // the app had nothing to send yet
  const kept = readState(store, family, child);
  if (kept && outranks(kept, state)) return;
  const text = JSON.stringify({ ...state, savedAt: stamp() });
  takeRoom(store, family, text.length);
  writeSafe(statePath(store, family, child), text);
}

export function addEvent(store: Store, family: Family, event: Record<string, unknown>): void {
  const line = `${JSON.stringify({ at: stamp(), ...event })}\n`;
  takeRoom(store, family, line.length);
  appendFileSync(join(familyDir(store, family.id), 'events.jsonl'), line);
}

// ---- recordings ----

const RECORDING_FILE = /^\d{13}-[0-9a-f]{8}$/;
/** Thirteen digits also where the clock has gone back to its first year. */
const digitsOf = (time: number): string => String(time).padStart(13, '0');

/** The recording that an app has sent under this name before: the answer was lost, and it sends it again. */
export function findTake(store: Store, family: Family, take: string): Recording | null {
  const dir = recordingsDir(store, family.id);
  const name = take && jsonFiles(dir).find((one) => one.endsWith(`-${take}.json`));
  return name ? readRow(join(dir, name)) : null;
}

/** Keeps the audio first, then the row that names it. `take` is the app's own name for the recording. */
export function addRecording(
  store: Store,
  family: Family,
  audio: Uint8Array,
  about: Omit<Recording, 'file'>,
  take = '',
): Recording {
  takeRoom(store, family, weigh(audio.length));
  const came = Math.max(Date.now(), about.at);
  const recording = { file: `${digitsOf(came)}-${take || randomBytes(4).toString('hex')}`, ...about };
  const path = join(recordingsDir(store, family.id), recording.file);
  writeSafe(`${path}.audio`, audio);
  writeOrRemove(`${path}.audio`, `${path}.json`, recording);
  return recording;
}

export const readRecording = (store: Store, family: Pick<Family, 'id'>, file: string): Recording | null =>
  RECORDING_FILE.test(file) ? readRow(join(recordingsDir(store, family.id), `${file}.json`)) : null;

/** The recordings of all families, oldest first. */
export function allRecordings(store: Store, since = 0): { family: Family; recording: Recording }[] {
  const found = readdirSync(join(store.dir, 'families')).flatMap((id) => {
    const family = existsSync(recordingsDir(store, id)) && !id.endsWith('.gone') ? readFamily(store, id) : null;
    if (!family) return [];
    return jsonFiles(recordingsDir(store, id))
      .filter((name) => Number.parseInt(name, 10) > since)
      .flatMap((name) => readRow(join(recordingsDir(store, id), name)) ?? [])
      .map((recording) => ({ family, recording }));
  });
  return found.sort((a, b) => a.recording.at - b.recording.at);
}

const transcriptPath = (store: Store, family: Pick<Family, 'id'>, { file }: Recording): string =>
  join(recordingsDir(store, family.id), `${file}.txt`);

/** Keeps a score that came later, and what was heard. The family may have deleted the recording meanwhile. */
export function writeScore(
  store: Store,
  family: Pick<Family, 'id'>,
  { file }: Recording,
  score: ScoreReply,
  said: string,
): void {
  const recording = readRecording(store, family, file);
  if (!recording) return;
  if (said) writeSafe(transcriptPath(store, family, recording), said);
  writeJson(join(recordingsDir(store, family.id), `${file}.json`), { ...recording, score });
}

export function readTranscript(store: Store, family: Family, recording: Recording): string | undefined {
  const path = transcriptPath(store, family, recording);
  return existsSync(path) ? readFileSync(path, 'utf8') : undefined;
}

/** The rows of one child, oldest first; they stay when the audio's days are over. */
export function listRecordings(store: Store, family: Family, child: string, since = 0): Recording[] {
  const dir = recordingsDir(store, family.id);
  return jsonFiles(dir)
    .filter((name) => Number.parseInt(name, 10) > since)
    .sort()
    .flatMap((name) => readRow(join(dir, name)) ?? [])
    .filter((row) => ownChild(family, row.child) === child)
    .sort((a, b) => a.at - b.at);
}

/** Audio from before this moment is gone. */
export const keptSince = (): number => Date.now() - RECORDING_DAYS * DAY;

export const audioPath = (store: Store, family: Pick<Family, 'id'>, recording: Recording): string =>
  join(recordingsDir(store, family.id), `${recording.file}.audio`);

export const countRecordings = (store: Store, family: Family): number =>
  readdirSync(recordingsDir(store, family.id)).filter((name) => name.endsWith('.audio')).length;

// ---- parents ----

const parentPath = (store: Store, id: string): string => join(store.dir, 'parents', `${id}.json`);
export const writeParent = (store: Store, parent: Parent): void => writeJson(parentPath(store, parent.id), parent);

export function parentByToken(store: Store, token: string): Parent | null {
  const id = idOf(store, 'par', token);
  return id ? readParent(parentPath(store, id)) : null;
}

const parentId = (store: Store, email: string): string => seal(store, `email ${email}`).slice(0, 16);
/** Whether somebody has signed in with this address before. */
export const isParent = (store: Store, email: string): boolean => existsSync(parentPath(store, parentId(store, email)));

/** The parent with this address, with a family of their own. */
export function parentByEmail(store: Store, email: string): Parent {
  const id = parentId(store, email);
  const known = readParent(parentPath(store, id));
  if (known && readFamily(store, known.family)) return known;
  const parent = { id, email, family: newFamily(store).id, bound: known?.bound ?? [] };
  writeParent(store, parent);
  return parent;
}

/** Puts a mail that can't leave this machine where whoever runs the server can read it. */
export function leaveMail(store: Store, to: string, text: string): void {
  writeSafe(join(store.dir, 'mails', `${Date.now()}-${randomBytes(2).toString('hex')}.txt`), `${to}\n\n${text}\n`);
}

function removeMails({ dir }: Store, to: string): void {
  for (const name of readdirSync(join(dir, 'mails'))) {
    const path = join(dir, 'mails', name);
    if (readFileSync(path, 'utf8').startsWith(`${to}\n`)) remove(path);
  }
}

// ---- time ----

/** Local date and time as the parent's page shows them: 2025-03-01T18:05:11. */
export function stamp(at = Date.now()): string {
  const date = new Date(at);
  return new Date(at - date.getTimezoneOffset() * 60_000).toISOString().slice(0, 19);
}

/** The time from which ages are counted, or null when it isn't time to remove anything. It is not the present but the
 *  time noted at least a day ago: a clock that has just jumped ahead would empty the folder. */
function sureTime(store: Store): number | null {
  const path = join(store.dir, 'swept');
  const last = existsSync(path) ? Number(readFileSync(path, 'utf8')) : Number.NaN;
  const now = Date.now();
  if (now >= last && now < last + DAY) return null;
  writeSafe(path, `${now}`);
  return now > last ? last : null;
}

/** Removes what a deletion or a crash left lying, and once a day audio and mails past their days, and dead codes. */
export function sweep(store: Store): void {
  const families = readdirSync(join(store.dir, 'families'), { withFileTypes: true }).filter((one) => one.isDirectory());
  for (const { name: id } of families) {
    if (id.endsWith('.gone')) remove(familyDir(store, id));
    // Copies of a data folder often lack the empty folders.
    else mkdirSync(recordingsDir(store, id), { recursive: true, mode: 0o700 });
  }

  const now = sureTime(store);
  if (now === null) return;
  removeDeadCodes(store, now);
  removeOld(join(store.dir, 'mails'), now - MAIL_DAYS * DAY);
  for (const { name: id } of families) {
    if (!id.endsWith('.gone')) removeOld(recordingsDir(store, id), now - RECORDING_DAYS * DAY);
  }
  forgetTries(store);
}

/** The rows of recordings stay. */
function removeOld(dir: string, before: number): void {
  for (const name of readdirSync(dir)) {
    if (Number.parseInt(name, 10) <= before && !name.endsWith('.json')) remove(join(dir, name));
  }
}
