import { afterEach, expect, test, vi } from 'vitest';

/** A connected device on a clock of ours, and a server that stores whatever it is sent. */
async function device(consent = '1') {
  vi.resetModules();
  vi.useFakeTimers();
  const keys = new Map(Object.entries({ zw_consent: consent, zw_family_key: 'fam_x', zw_child: 'c', zw_src: '{}' }));
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => keys.get(key) ?? null,
    setItem: (key: string, text: string) => keys.set(key, text),
  });
  const server = { copy: { empty: true } as object, hangs: false, refuses: false, asked: [] as string[], events: 0 };
  vi.stubGlobal('window', globalThis);
  vi.stubGlobal('location', { protocol: 'https:' });
  vi.stubGlobal('fetch', async (url: string, { method = 'GET', body, signal }: RequestInit) => {
    if (url === '/event') throw new Error(`answer ${++server.events} is lost`);
    if (server.hangs) await new Promise((_, fail) => signal?.addEventListener('abort', fail));
    server.asked.push(`${method} ${url}`);
    if (body && server.refuses) return { ok: true, json: async () => ({ ok: false }) };
    if (body) server.copy = JSON.parse(String(body));
    return { ok: true, json: async () => server.copy };
  });
  vi.stubGlobal('navigator', { sendBeacon: (url: string) => server.asked.push(`beacon ${url}`) });
  const sync = await import('./sync');
  const { keepRecord } = await import('./device');
  sync.setWeighCopy(sync.isBetter);
  const save = (record: Record<string, unknown>): void => {
    keepRecord(record);
    sync.pushState();
  };
  return { ...sync, save, server };
}

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('a burst of saves is one push, 400 ms after the last; a leaving page sends a beacon when it has news', async () => {
  const { save, pushLast, server } = await device();
  for (const [stars, pause] of [100, 100, 399].entries()) {
    save({ stars });
    await vi.advanceTimersByTimeAsync(pause);
  }
  expect(server.asked).toEqual([]);
  await vi.advanceTimersByTimeAsync(1);
  pushLast();
  expect(server.asked.splice(0)).toEqual(['GET /state?child=c', 'POST /state?child=c']);
  save({ stars: 3 });
  pushLast();
  await vi.runAllTimersAsync();
  expect(server.asked).toEqual(['beacon /state?child=c&key=fam_x']);
});

test('a web view that refuses a beacon of JSON sends the record as text', async () => {
  const { save, pushLast } = await device();
  const sent: unknown[] = [];
  vi.stubGlobal('navigator', {
    sendBeacon(_: string, body: unknown) {
      if (body instanceof Blob) throw new Error('disabled temporarily');
      sent.push(JSON.parse(String(body)));
    },
  });
  save({ stars: 1 });
  await vi.advanceTimersByTimeAsync(400);
  save({ stars: 3 });
  pushLast();
  expect(sent).toMatchObject([{ stars: 3 }]);
});

test('nothing leaves before a pull has answered; a request that hangs is given up and made again', async () => {
  const { save, pushLast, server } = await device();
  server.hangs = true;
  save({ stars: 3 });
  await vi.advanceTimersByTimeAsync(1000);
  pushLast();
  expect(server.asked).toEqual([]);
  server.hangs = false;
  await vi.advanceTimersByTimeAsync(20_000);
  expect(server.copy).toMatchObject({ stars: 3 });
});

test('a record that has come further is sent as the newer one: older servers and apps look at the time', async () => {
  const { save, pullServerState, server } = await device();
  const played = (x: number) => ({ stars: 3, g3: { v: 1, games: { 'fb-duel': { x } } } });
  server.copy = { ...played(0), savedTs: 9e15 };
  save(played(100));
  expect(await pullServerState()).toBe('safe');
  expect(server.copy).toMatchObject({ ...played(100), savedTs: 9e15 + 1 });
});

test('a copy that differs by the first day alone, which apps once sent, is not taken for a better one', async () => {
  const { save, isBetter } = await device();
  save({ stars: 3 });
  expect(isBetter({ stars: 3, start: '2026-09-01', savedTs: Date.now() })).toBe(false);
  expect(isBetter({ stars: 3, world: 'rivodezod', savedTs: Date.now() })).toBe(true);
});

test('a push that the server refuses in its answer does not count as safe', async () => {
  const { save, pullServerState, server } = await device();
  server.refuses = true;
  save({ stars: 3 });
  expect(await pullServerState()).toBe('pending');
});

test('a usage event whose answer is lost is not counted twice', async () => {
  const { save, server } = await device();
  save({ stars: 3 });
  await vi.advanceTimersByTimeAsync(1000);
  expect(server.events).toBe(1);
});

test('without consent nothing leaves', async () => {
  const { save, pushLast, flushState, server } = await device('skip');
  save({ stars: 3 });
  await vi.runAllTimersAsync();
  pushLast();
  await expect(flushState()).rejects.toThrow('нужно согласие');
  expect(server.asked).toEqual([]);
});
