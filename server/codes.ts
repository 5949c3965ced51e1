// One-time codes: for another phone, for a parent's sign-in, for a child's app that is handed over. Only their seal is
// stored.
import { randomBytes, randomInt } from 'node:crypto';
import { existsSync, rmSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { isNumber, isRecord } from '../shared/values';
import { flushFolder, jsonFiles, readJson, writeJson } from './files';
import { seal } from './keys';
import type { Store } from './store';

type CodeKind = 'link' | 'email' | 'handoff' | 'login';

const codePath = (store: Store, kind: CodeKind, code: string): string =>
  join(store.dir, 'codes', `${seal(store, `${kind} ${code}`)}.json`);

const readCode = (path: string): { made?: number; until: number; data: Record<string, string> } | null =>
  readJson(path, ({ until, data }) => isNumber(until) && isRecord(data));

export const newToken = (): string => randomBytes(24).toString('base64url');

export function putCode(
  store: Store,
  kind: CodeKind,
  code: string,
  minutes: number,
  data: Record<string, string>,
): void {
  const made = Date.now();
  writeJson(codePath(store, kind, code), { made, until: made + minutes * 60_000, data });
}

/** Six digits that open nothing else at the moment. */
export function newDigits(store: Store, kind: CodeKind, owner = ''): string {
  for (;;) {
    const digits = String(randomInt(1_000_000)).padStart(6, '0');
    if (!existsSync(codePath(store, kind, owner + digits))) return digits;
  }
}

/** What the code stands for. It works once, and not at all when too much was guessed `since` it was made. */
export function takeCode(
  store: Store,
  kind: CodeKind,
  code: string,
  guessed: (since: number) => boolean = () => false,
): Record<string, string> | null {
  const path = codePath(store, kind, code);
  const kept = readCode(path);
  if (!kept) return null;
  rmSync(path);
  flushFolder(dirname(path));
  return kept.until > Date.now() && !guessed(kept.made ?? 0) ? kept.data : null;
}

export function removeDeadCodes({ dir }: Store, now: number): void {
  const codes = join(dir, 'codes');
  for (const name of jsonFiles(codes)) {
    const kept = readCode(join(codes, name));
    if (!kept || kept.until < now) rmSync(join(codes, name), { force: true });
  }
}
