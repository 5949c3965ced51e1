// A second small store, for what must outlive an app that is killed in the next seconds: browsers write local storage
// out late, but this one at once. It holds the child's record, whose it is, the games' pictures, the lessons that
// aren't over (a score, a reward or an upload is still to come), and the key of a family that was deleted here.

import { isRecord } from '../../../shared/values';
import { identity, LEFT_KEY } from '../server';
import { overtaken, ownedSince, ownRecord } from './device';
import { readKey } from './storage';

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

/** False when the device is too full for it. */
async function use(mode: IDBTransactionMode, act: (store: IDBObjectStore) => void, again = false): Promise<boolean> {
  base ??= openBase();
  try {
    const change = (await base)?.transaction(STORE, mode);
    if (!change) return true;
    act(change.objectStore(STORE));
    return await new Promise((done) => {
      change.oncomplete = () => done(true);
      change.onabort = () => done(false);
    });
  } catch {
    // Some browsers close the store while the app sleeps: it is opened anew.
    base = null;
    return !again && use(mode, act, true);
  }
}

/** The child's record, whose it is, since when this device is theirs, and what it has left behind as a guest's. */
interface LastRecord {
  value: Record<string, unknown>;
  owner: string;
  since: number;
  left: string;
}

const lastRecord = () => ({ value: ownRecord, owner: identity(), since: ownedSince(), left: readKey(LEFT_KEY) });

/** Stores the child's record and changes the named entries, or all, in one step: everything or nothing. `change` gets
 *  each entry as it is stored now, perhaps by another tab. Null removes the entry. */
export function keepLasting(
  names: string[] | 'all' = [],
  change = (_name: string, stored: unknown): unknown => stored,
): Promise<boolean> {
  return use('readwrite', (store) => {
    // Not when another tab has a better one, or has given the device to another child.
    const keepRecord = (): void => void (overtaken() || store.put(lastRecord(), 'record'));
    const alter = (name: string): void => {
      const found = store.get(name);
      found.onsuccess = () => {
        const entry = change(name, found.result);
        try {
          if (entry === null) store.delete(name);
          else store.put(entry, name);
          keepRecord(); // as it is now, like the entry
        } catch {
          store.transaction.abort(); // some browsers can't store recordings
        }
      };
    };
    if (names === 'all') {
      const stored = store.getAllKeys();
      stored.onsuccess = () => {
        for (const name of stored.result.map(String)) if (name !== 'record') alter(name);
      };
    } else names.forEach(alter);
    keepRecord();
  });
}

export async function readLasting(): Promise<Map<string, unknown>> {
  const kept = new Map<string, unknown>();
  await use('readonly', (store) => {
    const entries = store.openCursor();
    entries.onsuccess = () => {
      if (!entries.result) return;
      kept.set(String(entries.result.key), entries.result.value);
      entries.result.continue();
    };
  });
  return kept;
}

export async function readLastRecord(): Promise<LastRecord | null> {
  const record = (await readLasting()).get('record');
  if (!isRecord(record) || !isRecord(record.value)) return null;
  const { value, owner, since, left } = record;
  return { value, owner: String(owner), since: Number(since) || 0, left: String(left ?? '') };
}

/** Entry: the key of the family whose data were deleted here. */
export const DELETED = 'deleted';

/** Deletes all entries but the `kept` ones, one by one: a full device would refuse to write the kept ones anew. Wait
 *  for it before a reload, or all entries may still be there. `deleted` is noted under `DELETED`. */
export function dropLasting(kept: string[] = [], deleted = ''): Promise<unknown> {
  const dropped = use('readwrite', (store) => {
    const stored = store.getAllKeys();
    stored.onsuccess = () => {
      for (const name of stored.result) if (!kept.includes(String(name))) store.delete(name);
      store.transaction.commit?.(); // at once; web views of 2020 lack `commit`, and write a moment later
    };
  });
  // In a step of its own: a device that is too full for the note must still delete the rest.
  const note = (store: IDBObjectStore): void => {
    try {
      store.put(deleted, DELETED);
    } catch {
      // there is no room
    }
  };
  const noted = deleted && use('readwrite', note);
  // The store stays closed until the page reloads: a late answer about a lesson would write that lesson again.
  base = Promise.resolve(null);
  return Promise.all([dropped, noted]);
}
