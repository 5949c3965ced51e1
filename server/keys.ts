// The keys that families and parents hold. None is stored: the server's secret vouches for them.
import { createHmac, timingSafeEqual } from 'node:crypto';
import { existsSync } from 'node:fs';
import { join } from 'node:path';
import type { Store } from './store';

/** A code that can't be guessed without the server's secret. */
export const seal = (store: Store, text: string): string =>
  createHmac('sha256', store.secret).update(text).digest('hex').slice(0, 32);

const keyOf = (store: Store, kind: 'fam' | 'par', id: string): string => `${kind}_${id}${seal(store, `${kind} ${id}`)}`;

/** The id inside a key, when the key is genuine. */
export function idOf(store: Store, kind: 'fam' | 'par', key: string): string | null {
  const id = /^[a-z]{3}_([0-9a-f]{16})[0-9a-f]{32}$/.exec(key)?.[1];
  if (!id) return null;
  const real = Buffer.from(keyOf(store, kind, id));
  const given = Buffer.from(key);
  if (real.length !== given.length || !timingSafeEqual(real, given)) return null;
  // On a drive that is away for a moment every family would be a strange one, and its phones would begin anew.
  if (!existsSync(join(store.dir, 'secret'))) {
    throw Object.assign(new Error(`${store.dir} is away`), { code: 'ENOENT' });
  }
  return id;
}

export const familyKey = (store: Store, id: string): string => keyOf(store, 'fam', id);
export const parentToken = (store: Store, id: string): string => keyOf(store, 'par', id);
