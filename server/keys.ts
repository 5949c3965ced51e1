// The keys that families and parents hold. None is stored: the server's secret vouches for them.
import { createHmac, timingSafeEqual } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import { isAbsolute, join } from 'node:path';
import type { Store } from './store';

export const secretPath = (dir: string): string => join(dir, 'secret');

/** The secret is read each time, and a missing one is an error: the drive with the data may be away for a moment, or
 *  come late. If keys were refused then, phones would begin anew, and what their children tell would be lost. */
export function readSecret(dir: string): Buffer {
  const path = secretPath(dir);
  const secret = Buffer.from(existsSync(path) ? readFileSync(path, 'utf8').trim() : '', 'hex');
  if (secret.length >= 16) return secret;
  const text = existsSync(dir)
    ? `${path} is missing, empty or damaged. Restore it, or begin with a new folder: nothing else opens this one.`
    : `${dir} is missing. Is its drive plugged in?`;
  throw Object.assign(new Error(text), { code: 'ENOENT' });
}

const sealWith = (secret: Buffer, text: string): string =>
  createHmac('sha256', secret).update(text).digest('hex').slice(0, 32);

/** A code that can't be guessed without the server's secret. */
export const seal = (store: Store, text: string): string => sealWith(readSecret(store.dir), text);

const keyOf = (secret: Buffer, kind: 'fam' | 'par', id: string): string =>
  `${kind}_${id}${sealWith(secret, `${kind} ${id}`)}`;

/** Whether the drive with the data may still come: the server started less than ten minutes ago, and the folder's path
 *  is absolute. A relative one lies in the project, on the same drive as the server itself. */
const isComing = ({ dir }: Store): boolean => isAbsolute(dir) && process.uptime() < 600;

/** The id inside a key, when the key is genuine. */
export function idOf(store: Store, kind: 'fam' | 'par', key: string): string | null {
  const id = /^[a-z]{3}_([0-9a-f]{16})[0-9a-f]{32}$/.exec(key)?.[1];
  if (!id) return null;
  const isMadeWith = (secret: Buffer): boolean =>
    timingSafeEqual(Buffer.from(keyOf(secret, kind, id)), Buffer.from(key));
  const secret = readSecret(store.dir);
  if (isMadeWith(secret)) {
    store.secret = secret;
    return id;
  }
  // If the server once started without its drive, a folder with another secret lies in the drive's place, and shows
  // whenever the drive is away. So the key may still be genuine: after an error the phone asks again.
  if (isComing(store) || (store.secret && isMadeWith(store.secret))) {
    const text = `a key of another data folder than ${store.dir}. If that is on a drive, the drive is missing.`;
    throw Object.assign(new Error(text), { code: 'ENOENT' });
  }
  return null;
}

export const familyKey = (store: Store, id: string): string => keyOf(readSecret(store.dir), 'fam', id);
export const parentToken = (store: Store, id: string): string => keyOf(readSecret(store.dir), 'par', id);
