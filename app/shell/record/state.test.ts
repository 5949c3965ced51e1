import { beforeEach, describe, expect, test, vi } from 'vitest';

/** A device: the modules read its storage, so each test loads them anew. */
async function device(stored: Record<string, string> = {}) {
  vi.resetModules();
  const keys = new Map(Object.entries(stored));
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => keys.get(key) ?? null,
    setItem: (key: string, text: string) => void keys.set(key, text),
    removeItem: (key: string) => void keys.delete(key),
  });
  vi.stubGlobal('location', { search: '', protocol: 'https:' });
  vi.stubGlobal('document', { referrer: '' });
  vi.stubGlobal('window', { setTimeout: () => 0 });
  const module = await import('./state');
  module.loadState();
  return { ...module, saved: () => JSON.parse(keys.get('zw_state_v1')!) };
}
const record = (fields: object) => ({ zw_state_v1: JSON.stringify(fields) });

beforeEach(() => vi.unstubAllGlobals());

describe('the stored record', () => {
  test('a device without one, or with a broken one, keeps the defaults', async () => {
    for (const stored of [{}, { zw_state_v1: '{"base":' }, { zw_state_v1: '7' }]) {
      const { state, freshState } = await device(stored as Record<string, string>);
      expect(state).toEqual(freshState());
      expect(state.cards.pool).toHaveLength(24);
    }
  });

  test('fields of a wrong shape keep their defaults, false, 0 and null are values', async () => {
    const { state } = await device(
      record({
        base: 0,
        sound: false,
        gold: null,
        stars: 'many',
        skill: 0,
        world: 'moon',
        album: [1],
        leagues: [],
        clubHistory: [{ club: 'Звёздочка', d: '01.02' }],
        wcpm: [0, 260, 261].map((wpm) => ({ d: '01.02', wpm })),
        pos: { i: 'x' },
      }),
    );
    expect(state).toMatchObject({ base: 0, sound: false, gold: 0, stars: 0, world: 'football', album: {}, match: 1 });
    expect(state.skill).toBeUndefined();
    expect(state.pos).toBeUndefined();
    expect(state.wcpm.map((m) => m.wpm)).toEqual([260]);
  });

  test('a save of the older game gets the missing cards, a career and games', async () => {
    const { DECK_24 } = await import('../../rules/careers/tables');
    const { state } = await device(record({ transfers: 2, match: 7, stars: 40, pool: DECK_24.slice(0, 8), owned: [] }));
    const names = [...state.cards.owned, ...state.cards.pool].map((card) => card.name);
    expect(new Set(names).size).toBe(names.length);
    expect(DECK_24.every((card) => names.includes(card.name))).toBe(true);
    expect(state.rw3).toMatchObject({ v: 1, sc: 1 });
    expect(state.match).toBe(1);
    expect(state.g3?.open.football).toContain('fb-crossbar');
  });

  test('what is saved comes back; lists are trimmed', async () => {
    const first = await device(record({ world: 'rivodezod', nickname: 'Соня', events: [] }));
    first.state.events = Array.from({ length: 25 }, (_, i) => ({ t: `${i}`, v: '+1', d: '01.02' }));
    first.state.album = { a: 3, b: 1e9 };
    first.saveState();
    const text = JSON.stringify(first.saved());
    const { state } = await device({ zw_state_v1: text });
    expect(state).toMatchObject({ world: 'rivodezod', nickname: 'Соня', album: { a: 3 }, rw3: first.state.rw3 });
    expect(Object.keys(state.album)).toEqual(['a']);
    expect(state.events.map((event) => event.t)).toEqual(Array.from({ length: 20 }, (_, i) => `${i}`));
  });
});

test("a server's copy brings its own career and nickname or none", async () => {
  const { state, loadStateFrom } = await device(record({ nickname: 'Соня', stars: 9 }));
  state.rw3!.pts = 500;
  loadStateFrom({ stars: 12, rw3: { v: 2, pts: 900 } });
  expect(state).toMatchObject({ stars: 12, nickname: '' });
  expect(state.rw3!.v).toBe(1);
  expect(state.rw3!.pts).toBeLessThan(500);
});

test('a sound career and games record comes through the repair unchanged', async () => {
  const { playFor } = await import('../../games/testing');
  const { rw3, g3 } = playFor(40, '2027-01-20');
  delete rw3.cards[Object.keys(rw3.cards)[0]!];
  const { state } = await device(record({ rw3, g3 }));
  expect([state.rw3, state.g3]).toEqual([rw3, g3]);
});

test.each([
  ['', 3],
  ['1', 1],
  ['7', 3],
])('grade %j means %i', async (stored, grade) => {
  expect((await device({ zw_grade: stored })).childGrade()).toBe(grade);
});
