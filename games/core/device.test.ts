import { beforeEach, describe, expect, test, vi } from 'vitest';
import { localDay } from '../../shared/dates';
import { GHOSTS_MAX, openDevice } from './device';
import type { GhostRecord } from './types';

const stored = new Map<string, string>();
let full = false;

beforeEach(() => {
  stored.clear();
  full = false;
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => stored.get(key) ?? null,
    removeItem: (key: string) => stored.delete(key),
    setItem(key: string, text: string) {
      if (full) throw new Error('full');
      stored.set(key, text);
    },
  });
});

const open = (child = '') => openDevice('record', 'ghosts', child);

describe('device record', () => {
  test('keeps what is sound and fills in what is missing', () => {
    stored.set('record', JSON.stringify({ v: 1, settings: { speed: 0.85, vol: null }, seen: { a: 2 }, games: [] }));
    const record = open().load();
    expect(record.settings).toMatchObject({ speed: 0.85, assist: true, vol: { music: 1, sfx: 1, voice: 1 } });
    expect(record.seen).toEqual({ a: 2 });
    expect(record.games).toEqual({});
    expect(record.day.date).toBe(localDay());
  });

  test.each(['{"v":2,"seen":{"a":1}}', 'not json', '[]', 'null'])('%s gives a blank record', (text) => {
    stored.set('record', text);
    expect(open().load().seen).toEqual({});
  });

  test('goes on in memory when storage is full, and writes no more', () => {
    const device = open();
    device.load().seen.a = 1;
    full = true;
    device.save();
    full = false;
    device.save();
    expect(device.storage).toBe(false);
    expect(device.record?.seen).toEqual({ a: 1 });
    expect(stored.has('record')).toBe(false);
  });
});

test('each child has marks of its own; one from before the device knew its children counts until then', () => {
  stored.set('record', '{"v":1,"cap":{"football":"kip"}}');
  const captain = (child: string, name?: string) => {
    const device = open(child);
    return device.mark(device.load().cap, 'football', name);
  };
  captain('sonya', 'rada');
  expect([captain('sonya'), captain('lev')]).toEqual(['rada', 'kip']);
});

test('comfort options are no brother’s; what is the phone’s stays', () => {
  const older = '"v":1,"settings":{"speed":0.7,"vol":{"music":0},"latencyMs":40}';
  const settings = (child: string) => {
    const device = open(child);
    const { speed, vol, latencyMs } = device.load().settings;
    device.save();
    return [speed, vol.music, latencyMs];
  };
  stored.set('record', `{"child":"sonya",${older}}`);
  expect(['sonya', 'lev', 'sonya'].map(settings)).toEqual([
    [0.7, 0, 40],
    [1, 1, 40],
    [1, 1, 40],
  ]);
  // An older record doesn't say whose comfort options it holds.
  stored.set('record', `{${older}}`);
  expect(settings('sonya')).toEqual([1, 1, 40]);
});

describe('record ghosts', () => {
  const ghost = (d: number, length = 0): GhostRecord => ({
    best: d,
    d,
    score: [],
    input: [[1, 0, 1, 5, 5]],
    snaps: [[0, { text: 'x'.repeat(length) }]],
    clip: [{ t: 0, s: {} }],
  });

  test('the store stays under its limit, and the newest records stay whole', () => {
    const device = open();
    for (let day = 1; day <= 40; day++) {
      const id = `game-${day % 20}`;
      expect(device.saveGhost(id, day % 2 ? 'base' : 'master', ghost(day, 115_000))).toBe(true);
      expect(stored.get('ghosts')!.length).toBeLessThanOrEqual(GHOSTS_MAX);
    }
    const again = open();
    expect(again.ghost('game-19', 'base', 39)).toEqual(ghost(39, 115_000));
    const oldest = again.ghost('game-2', 'master', 22)!;
    expect(oldest).toMatchObject({ best: 22, snaps: [], input: [[1, 0, 1, 5, 5]] });
    expect(oldest.clip).toBeUndefined();
  });

  test('siblings on one phone keep a ghost each, also when one of them was its guest or has another id by now', () => {
    open().saveGhost('a', 'base', ghost(900));
    open('lev').saveGhost('a', 'base', ghost(300));
    for (const child of ['', 'sonya', 'other']) expect(open(child).ghost('a', 'base', 900)?.best).toBe(900);
    // Lev has scored 900 on another phone: here he still races his own ghost.
    expect(open('lev').ghost('a', 'base', 900)?.best).toBe(300);
    expect([open('sonya').ghost('a', 'base', 0), open('lev').ghost('a', 'master', 300)]).toEqual([null, null]);
  });

  test('an older list of touches reads as a record', () => {
    stored.set('ghosts', JSON.stringify({ a: [[3, 0, 1, 2, 2]] }));
    expect(open().ghost('a', 'base', 0)).toEqual({ best: 0, score: [], snaps: [], input: [[3, 0, 1, 2, 2]] });
  });

  test('what is no ghost in the store stands in no other’s way', () => {
    stored.set('ghosts', '{"a":null,"b":7}');
    const device = open();
    expect([device.saveGhost('c', 'base', ghost(1)), device.ghost('a', 'base', 0)]).toEqual([true, null]);
    expect(Object.keys(JSON.parse(stored.get('ghosts')!))).toEqual(['c']);
  });

  test('a refused write leaves the earlier record', () => {
    const device = open();
    device.saveGhost('a', 'base', ghost(1));
    full = true;
    expect(device.saveGhost('a', 'base', ghost(2))).toBe(false);
    expect(device.ghost('a', 'base', 1)).not.toBeNull();
  });
});
