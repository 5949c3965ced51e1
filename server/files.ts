// Files that a crash leaves whole: each is written beside its place, flushed and moved there.
import { randomBytes } from 'node:crypto';
import {
  closeSync,
  fsyncSync,
  lstatSync,
  openSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmdirSync,
  statSync,
  unlinkSync,
  writeFileSync,
} from 'node:fs';
import { dirname, join } from 'node:path';
import { isRecord, parseJson } from '../shared/values';

export function flushFolder(path: string): void {
  if (process.platform === 'win32') return; // it can't flush a folder
  const folder = openSync(path, 'r');
  try {
    fsyncSync(folder);
  } finally {
    closeSync(folder);
  }
}

/** Windows neither moves nor removes what a virus scanner or a backup is looking at, nor the folder around it: it is
 *  tried again for a second. */
function insist(act: () => void): void {
  for (let tries = 50; ; tries--) {
    try {
      act();
      return;
    } catch (error) {
      const isHeld = process.platform === 'win32' && /^(EPERM|EACCES|EBUSY|ENOTEMPTY)/.test((error as Error).message);
      if (!isHeld || !tries) throw error;
      Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, 20);
    }
  }
}

export const move = (from: string, to: string): void => insist(() => renameSync(from, to));

/** Removes a file, or a folder with all it holds, if it is there. Not by `rmSync`: where a path has Russian letters,
 *  many a Node 24 for Windows leaves everything in its place, and says nothing. */
export function remove(path: string): void {
  const found = lstatSync(path, { throwIfNoEntry: false });
  if (found?.isDirectory()) {
    for (const name of readdirSync(path)) remove(join(path, name));
    insist(() => rmdirSync(path));
  } else if (found) insist(() => unlinkSync(path));
}

/** Writes a file whole or not at all; when it returns, the file survives a power cut. */
export function writeSafe(path: string, data: string | Uint8Array): void {
  const draft = `${path}.${randomBytes(4).toString('hex')}.draft`;
  try {
    const file = openSync(draft, 'wx', 0o600);
    try {
      writeFileSync(file, data);
      fsyncSync(file);
    } finally {
      closeSync(file);
    }
    move(draft, path);
  } catch (error) {
    remove(draft);
    throw error;
  }
  flushFolder(dirname(path));
}

/** Writes a record. If that fails, removes `made`, which was made for it a moment ago: on a full disk such remains
 *  would add up. */
export function writeOrRemove(made: string, path: string, data: unknown): void {
  try {
    writeJson(path, data);
  } catch (error) {
    remove(made);
    throw error;
  }
}

/** A file's record. A damaged file costs only itself: it is logged and reads as missing. */
export function readJson<T>(path: string, isWhole: (data: Record<string, unknown>) => boolean = () => true): T | null {
  if (!statSync(path, { throwIfNoEntry: false })) return null; // one that only root may open isn't missing: it fails
  const data = parseJson(readFileSync(path, 'utf8'));
  if (isRecord(data) && isWhole(data)) return data as T;
  console.error(`A damaged file was passed over: ${path}`);
  return null;
}

export const writeJson = (path: string, data: unknown): void => writeSafe(path, JSON.stringify(data));

export const jsonFiles = (dir: string): string[] => readdirSync(dir).filter((name) => name.endsWith('.json'));
