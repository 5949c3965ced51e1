// Local storage that never throws: a full disk, a broken text or a missing key all read as "nothing there".

import { isRecord, parseJson } from '../../../shared/values';

/** Private windows and blocked cookies keep nothing at all: there the keys live as long as the page. */
const unkept = new Map<string, string>();

/** Everything is gone when this page closes. */
export const keepsNothing = (): boolean => unkept.size > 0;

export function readKey(key: string): string {
  const inMemory = unkept.get(key) || '';
  try {
    return localStorage.getItem(key) || inMemory;
  } catch {
    return inMemory;
  }
}

/** False when the device is too full to keep the text. */
export function writeKey(key: string, text: string): boolean {
  try {
    localStorage.setItem(key, text);
    return true;
  } catch {
    if (holdsAny()) return false;
    unkept.set(key, text);
    return true;
  }
}

/** Tells why a text was refused: a storage that holds something is full, and an empty one never keeps anything. */
function holdsAny(): boolean {
  try {
    return localStorage.length > 0;
  } catch {
    return false;
  }
}

export function dropKey(key: string): void {
  unkept.delete(key);
  try {
    localStorage.removeItem(key);
  } catch {
    // nothing was kept, so there is nothing to remove
  }
}

/** Every key of the app page begins with this. */
const OWN = 'zw_';

/** Removes all the app's own keys; keys of the games page without the prefix stay. */
export function dropAllKeys(): void {
  unkept.clear();
  try {
    for (const key of Object.keys(localStorage)) if (key.startsWith(OWN)) localStorage.removeItem(key);
  } catch {
    // nothing was kept, so there is nothing to remove
  }
}

export function readRecord(key: string): Record<string, unknown> | null {
  const value = parseJson(readKey(key));
  return isRecord(value) ? value : null;
}
