// The keys that families and parents hold. None is stored: the server's secret vouches for them.
import { createHmac, timingSafeEqual } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Store } from './store';

export const secretPath = (dir: string): string => join(dir, 'secret');

/** Read whenever it is needed. On a drive that is away for a moment, or that comes only after the server's start, every family
 *  would be a strange one: its phones would begin anew, and what their children tell would be lost. */
export function readSecret(dir: string): Buffer {
  const path = secretPath(dir);
  const secret = Buffer.from(existsSync(path) ? readFileSync(path, 'utf8').trim() : '', 'hex');
  if (secret.length >= 16) return secret;
  const text = `${path} is missing, empty or damaged. Restore it, or begin with a new folder: nothing else opens this one.`;
  throw Object.assign(new Error(text), { code: 'ENOENT' });
}

/** A code that can't be guessed without the server's secret. */
export const seal = (store: Store, text: string): string =>
  createHmac('sha256', readSecret(store.dir)).update(text).digest('hex').slice(0, 32);

const keyOf = (store: Store, kind: 'fam' | 'par', id: string): string => `${kind}_${id}${seal(store, `${kind} ${id}`)}`;

/** The id inside a key, when the key is genuine. */
export function idOf(store: Store, kind: 'fam' | 'par', key: string): string | null {
  const id = /^[a-z]{3}_([0-9a-f]{16})[0-9a-f]{32}$/.exec(key)?.[1];
  if (!id) return null;
  const real = Buffer.from(keyOf(store, kind, id));
  const given = Buffer.from(key);
  return real.length === given.length && timingSafeEqual(real, given) ? id : null;
}

export const familyKey = (store: Store, id: string): string => keyOf(store, 'fam', id);
export const parentToken = (store: Store, id: string): string => keyOf(store, 'par', id);
