// One-time codes: for another phone, for a parent's sign-in, for a child's app that is handed over. None is stored:
// a file is named by the seal of its code, or of the e-mail address that signs in with it.
import { randomBytes, randomInt } from 'node:crypto';
import { dirname, join } from 'node:path';
import { isNumber, isRecord } from '../shared/values';
import { flushFolder, jsonFiles, readJson, remove, writeJson } from './files';
import { seal } from './keys';
import type { Store } from './store';

type CodeKind = 'link' | 'email' | 'handoff' | 'login';

interface Code<Data> {
  until: number;
  data: Data;
}

const codePath = (store: Store, kind: CodeKind, name: string): string =>
  join(store.dir, 'codes', `${seal(store, `${kind} ${name}`)}.json`);

const readFile = <Data>(path: string): Code<Data> | null =>
  readJson(path, ({ until, data }) => isNumber(until) && isRecord(data));

export const newToken = (): string => randomBytes(24).toString('base64url');

export function putCode(store: Store, kind: CodeKind, name: string, minutes: number, data: object): void {
  writeJson(codePath(store, kind, name), { until: Date.now() + minutes * 60_000, data });
}

/** What is kept under this name, perhaps no longer valid. */
export const readCode = <Data = Record<string, string>>(store: Store, kind: CodeKind, name: string) =>
  readFile<Data>(codePath(store, kind, name));

/** Six digits that connect a phone to this child. */
export function newLink(store: Store, family: string, child: string): string {
  const code = String(randomInt(1_000_000)).padStart(6, '0');
  const other = readCode(store, 'link', code);
  if (other && other.until > Date.now()) return newLink(store, family, child);
  putCode(store, 'link', code, 15, { family, child });
  return code;
}

/** What the code stands for. It works once. */
export function takeCode(store: Store, kind: CodeKind, name: string): Record<string, string> | null {
  const kept = readCode(store, kind, name);
  if (!kept) return null;
  const path = codePath(store, kind, name);
  remove(path);
  flushFolder(dirname(path));
  return kept.until > Date.now() ? kept.data : null;
}

function removeCodes({ dir }: Store, isGone: (code: Code<Record<string, unknown>>) => boolean): void {
  const codes = join(dir, 'codes');
  for (const name of jsonFiles(codes)) {
    const kept = readFile<Record<string, unknown>>(join(codes, name));
    if (!kept || isGone(kept)) remove(join(codes, name));
  }
}

export const removeDeadCodes = (store: Store, now: number): void => removeCodes(store, ({ until }) => until < now);

/** Removes the sign-in links that were mailed to this address: their files hold it in the clear. */
export const removeLogins = (store: Store, email: string): void =>
  removeCodes(store, ({ data }) => data.email === email);
