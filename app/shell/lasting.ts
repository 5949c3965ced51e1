// A second small store, for what must outlive an app that is killed in the next seconds: browsers write local storage
// out late, but this one at once. It is read only at start, and keeps no more than the last visit's end.

import { isRecord } from '../../shared/values';
import { movedAway } from './device';
import { identity } from './server';

const STORE = 'last-visit';

function openBase(): Promise<IDBDatabase | null> {
  return new Promise((done) => {
    try {
      const request = indexedDB.open('zw_lasting', 1);
      request.onupgradeneeded = () => request.result.createObjectStore(STORE);
      request.onsuccess = () => done(request.result);
      request.onerror = () => done(null);
    } catch {
      done(null); // the device has no such store: then only a killed app loses its last seconds
    }
  });
}

let base: Promise<IDBDatabase | null> | null = null;

async function use(mode: IDBTransactionMode, act: (store: IDBObjectStore) => void): Promise<void> {
  base ??= openBase();
  try {
    const change = (await base)?.transaction(STORE, mode);
    if (!change) return;
    act(change.objectStore(STORE));
    await new Promise((done) => {
      change.oncomplete = change.onabort = done;
    });
  } catch {
    // as above
  }
}

/** Where this child's device has come from, and where to. The new keys are written out late: a phone killed soon after
 *  wakes up without them, and must still find what is kept here. */
let came = { from: '', to: '' };

const owners = () => {
  const owner = identity();
  return { owner, former: came.to === owner ? came.from : owner };
};
const isOf = (entry: Record<string, unknown>, who: string): boolean => entry.owner === who || entry.former === who;

/** Keeps all these entries or none; null removes one. They belong to the child whose device this is now. */
export function keepLasting(entries: Record<string, unknown>): void {
  if (movedAway()) return;
  const whose = owners();
  void use('readwrite', (store) => {
    for (const [name, value] of Object.entries(entries)) {
      if (value === null) store.delete(name);
      else store.put({ ...whose, value }, name);
    }
  });
}

/** This child's device has come to a family, or to another one: what is kept here goes along. */
export function takeLastingAlong(former: string): void {
  if (former === identity()) return;
  came = { from: former, to: identity() };
  const whose = owners();
  void use('readwrite', (store) => {
    const entries = store.openCursor();
    entries.onsuccess = () => {
      const entry = entries.result;
      if (!entry) return;
      if (isOf(entry.value, former)) entry.update({ ...entry.value, ...whose });
      entry.continue();
    };
  });
}

/** Changes an entry as it lies there now, whoever has written it: another tab may have done so since. Gives what lies there
 *  then, or null. */
export async function changeLasting<T>(name: string, change: (value: unknown) => T | null): Promise<T | null> {
  let kept: T | null = null;
  await use('readwrite', (store) => {
    const request = store.get(name);
    request.onsuccess = () => {
      kept = change(request.result?.value);
      if (kept === null) store.delete(name);
      else store.put({ owner: identity(), value: kept }, name);
    };
  });
  return kept;
}

export async function readLasting(name: string): Promise<unknown> {
  const owner = identity();
  let kept: unknown = null;
  await use('readonly', (store) => {
    const request = store.get(name);
    request.onsuccess = () => {
      kept = request.result;
    };
  });
  return isRecord(kept) && isOf(kept, owner) ? kept.value : null;
}

export function dropLasting(): void {
  void use('readwrite', (store) => store.clear());
  // The page reloads soon: a late answer about a lesson must bring nothing back until then.
  base = Promise.resolve(null);
}
