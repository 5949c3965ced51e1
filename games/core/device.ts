// What the games page keeps on the device itself: settings, marks, the standalone progress
// and the record ghosts. Storage that fails is switched off; play goes on from memory.
// Siblings may share the device: marks and ghosts are each child's own, and have the child's id before their names.

import { type HostGame, markOf } from '../../shared/bridge';
import { localDay } from '../../shared/dates';
import { assign, isRecord, parseJson, shaped } from '../../shared/values';
import type { Lesson } from './shell/types';
import type { GhostRecord, InputEntry, Settings } from './types';

/** The phone's storage is shared with the app page, so all ghosts together stay small. */
export const GHOSTS_MAX = 1_500_000;

export interface DayCounts {
  /** YYYY-MM-DD. */
  date: string;
  lessons: number;
  /** Rounds spent, training included. */
  rounds: number;
  points: number;
  coins: number;
  train: number;
}

/** The current lesson of the standalone model. */
export interface DeviceLesson extends Lesson {
  id: number;
  usedGold: boolean;
  played: number;
  points: number;
  coins: number;
  /** A direct launch's lesson: never saved. */
  temp?: boolean;
}

export interface DeviceGame extends Omit<HostGame, 'arena'> {
  /** The game's own statistics of its best normal round. */
  bestStats: Record<string, unknown> | null;
}

export interface DeviceRecord {
  v: 1;
  /** The members up to `totals` belong to the standalone progress. */
  lesson: DeviceLesson | null;
  day: DayCounts;
  games: Record<string, DeviceGame>;
  totals: { points: number; coins: number; rounds: number };
  settings: Settings;
  /** Id of the child whose comfort options are in `settings`; empty for a guest, or when the child isn't known. */
  child: string;
  /** How many intros of each game were shown. */
  intro: Record<string, number>;
  /** Games the hub has announced as new. */
  seen: Record<string, string | number>;
  /** The last captain announced in each world. */
  cap: Record<string, string | number>;
}

/** A game never played. */
export function blankGame(): DeviceGame {
  return {
    xp: 0,
    best: 0,
    bestStats: null,
    plays: 0,
    medals: [0, 0, 0, 0],
    bestMedal: 0,
    feats: {},
    goldRounds: 0,
    goldMedal: 0,
    bestMaster: 0,
    medalsMaster: [0, 0, 0, 0],
    bestMedalMaster: 0,
    trials: {},
    legends: {},
    rec2: null,
    byKey: {},
  };
}

function blankDay(): DayCounts {
  return { date: localDay(), lessons: 0, rounds: 0, points: 0, coins: 0, train: 0 };
}

export const blankSettings = (): Settings => ({
  sound: true,
  shake: true,
  reduced: false,
  vibro: true,
  speed: 1,
  assist: true,
  latencyMs: 0,
  vol: { music: 1, sfx: 1, voice: 1 },
  ghost: {},
});

function blankRecord(): DeviceRecord {
  return {
    v: 1,
    lesson: null,
    day: blankDay(),
    games: {},
    totals: { points: 0, coins: 0, rounds: 0 },
    settings: blankSettings(),
    child: '',
    intro: {},
    seen: {},
    cap: {},
  };
}

/** A ghost as it may lie in storage: the older form is the bare list of touches. */
function readGhost(stored: unknown): GhostRecord | null {
  if (Array.isArray(stored)) return { best: 0, score: [], snaps: [], input: stored as InputEntry[] };
  if (!isRecord(stored)) return null;
  const record = stored as unknown as GhostRecord;
  return {
    ...record,
    best: Number(record.best) || 0,
    score: Array.isArray(record.score) ? record.score : [],
    snaps: Array.isArray(record.snaps) ? record.snaps : [],
    input: Array.isArray(record.input) ? record.input : [],
  };
}

/** Each stored record's JSON text, written once. */
const written = new WeakMap<object, string>();
function textOf(record: object): string {
  let text = written.get(record);
  if (!text) {
    text = JSON.stringify(record);
    written.set(record, text);
  }
  return text;
}

type GhostStore = Record<string, GhostRecord | number[][]>;

/** The store's JSON text. Where it is too long, the oldest ghosts lose their scenes, but never the one named here. */
function fitted(store: GhostStore, kept: string): string {
  const saved = (name: string) => (store[name] as GhostRecord).d ?? 0;
  const names = Object.keys(store);
  // Records are written one by one and joined, so that only what changes is written anew.
  const entry = (name: string) => `${JSON.stringify(name)}:${textOf(store[name]!)}`;
  const texts = new Map(names.map((name) => [name, entry(name)]));
  let length = names.length + 1;
  for (const text of texts.values()) length += text.length;
  for (const name of [...names].sort((a, b) => saved(a) - saved(b))) {
    if (length <= GHOSTS_MAX) break;
    const old = store[name]!;
    if (name === kept || Array.isArray(old) || !old.snaps) continue;
    const { clip: _clip, data: _data, ...light } = old;
    store[name] = { ...light, snaps: [] };
    length -= texts.get(name)!.length;
    texts.set(name, entry(name));
    length += texts.get(name)!.length;
  }
  return `{${[...texts.values()].join(',')}}`;
}

interface Device {
  /** False once storage has failed. */
  storage: boolean;
  record: DeviceRecord | null;
  load(): DeviceRecord;
  save(): void;
  /** Wipes the record and the ghosts. */
  wipe(): DeviceRecord;
  /** Starts new counters when the calendar day has changed. */
  rollDay(): DayCounts;
  /** Reads one of the child's marks, or sets it. */
  mark<T>(marks: Record<string, T>, name: string, value?: T): T | undefined;
  /** The child's ghost. `best` is the score of its record. */
  ghost(id: string, mode: string, best: number): GhostRecord | null;
  saveGhost(id: string, mode: string, ghost: GhostRecord): boolean;
}

export function openDevice(key: string, ghostKey: string, child = ''): Device {
  const own = (name: string) => markOf(child, name);
  let ghosts: GhostStore | null = null;

  const ghostStore = () => {
    if (ghosts) return ghosts;
    let stored: unknown = null;
    try {
      stored = parseJson(localStorage.getItem(ghostKey));
    } catch {
      // an unreadable store is an empty one
    }
    const whole = Object.entries(isRecord(stored) ? stored : {}).filter(([, ghost]) => ghost instanceof Object);
    ghosts = Object.fromEntries(whole) as GhostStore;
    return ghosts;
  };
  const ghostName = (id: string, mode: string) => (mode === 'master' ? `${id}:master` : id);

  const device: Device = {
    storage: true,
    record: null,

    load() {
      let text: string | null = null;
      try {
        text = localStorage.getItem(key);
      } catch {
        device.storage = false;
      }
      const stored = parseJson(text);
      const record = shaped(isRecord(stored) && stored.v === 1 ? stored : null, blankRecord());
      // For another child the comfort options begin anew.
      const { sound, latencyMs, ghost } = record.settings;
      if (record.child !== child) assign(record, { child, settings: { ...blankSettings(), sound, latencyMs, ghost } });
      device.record = record;
      device.rollDay();
      return record;
    },

    save() {
      if (!device.storage || !device.record) return;
      try {
        localStorage.setItem(key, JSON.stringify(device.record));
      } catch {
        device.storage = false;
      }
    },

    wipe() {
      ghosts = null;
      try {
        localStorage.removeItem(key);
        localStorage.removeItem(ghostKey);
      } catch {
        device.storage = false;
      }
      device.record = blankRecord();
      device.save();
      return device.record;
    },

    rollDay() {
      const record = device.record ?? device.load();
      if (record.day.date !== localDay()) record.day = blankDay();
      return record.day;
    },

    mark(marks, name, value) {
      if (value !== undefined) {
        marks[own(name)] = value;
        device.save();
      }
      // Marks from before the child's id was known have plain names: they count until the child has a mark of its own.
      return marks[own(name)] ?? marks[name];
    },

    ghost(id, mode, best) {
      const store = ghostStore();
      const name = ghostName(id, mode);
      // The ghost may be stored under the child's former id, or under none: then the record's score tells which it is.
      const others = Object.keys(store).filter((other) => other.split(' ').pop() === name);
      const former = others.map((other) => readGhost(store[other])).find((ghost) => ghost?.best === best);
      return readGhost(store[own(name)]) ?? former ?? null;
    },

    saveGhost(id, mode, ghost) {
      const store = ghostStore();
      const name = own(ghostName(id, mode));
      const before = store[name];
      store[name] = ghost;
      const text = fitted(store, name);
      try {
        localStorage.setItem(ghostKey, text);
        return true;
      } catch {
        if (before === undefined) delete store[name];
        else store[name] = before;
        return false;
      }
    },
  };
  return device;
}
