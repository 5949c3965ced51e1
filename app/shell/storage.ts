// Local storage that never throws: private mode, a full disk and blocked cookies all read as "nothing there".

import { isRecord, parseJson } from '../../shared/values';

export function readKey(key: string): string {
  try {
    return localStorage.getItem(key) || '';
  } catch {
    return '';
  }
}

/** False when the device refused to keep the text. */
export function writeKey(key: string, text: string): boolean {
  try {
    localStorage.setItem(key, text);
    return true;
  } catch {
    return false;
  }
}

export function dropKey(key: string): void {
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
  try {
    for (const key of Object.keys(localStorage)) if (key.startsWith(OWN)) localStorage.removeItem(key);
  } catch {
    // as above
  }
}

export function readRecord(key: string): Record<string, unknown> | null {
  const value = parseJson(readKey(key));
  return isRecord(value) ? value : null;
}
