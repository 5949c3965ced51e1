import { afterEach, expect, test, vi } from 'vitest';

/** A connected device on a clock of ours; `sent` lists how each record left it. */
async function device(consent = '1') {
  vi.resetModules();
  vi.useFakeTimers();
  const keys = new Map(Object.entries({ zw_consent: consent, zw_family_key: 'fam_x', zw_child: 'c', zw_src: '{}' }));
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => keys.get(key) ?? null,
    setItem: (key: string, text: string) => keys.set(key, text),
    removeItem: (key: string) => keys.delete(key),
  });
  const sent: string[] = [];
  vi.stubGlobal('window', globalThis);
  vi.stubGlobal('location', { protocol: 'https:' });
  vi.stubGlobal('fetch', async (url: string) => sent.push(`post ${url}`));
  vi.stubGlobal('navigator', { sendBeacon: (url: string) => void sent.push(`beacon ${url}`) });
  return { ...(await import('./sync')), sent };
}

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('a burst of saves is one push, 400 ms after the last; from a hidden page on they are beacons', async () => {
  const { pushState, startUnloading, sent } = await device();
  for (const pause of [100, 100, 399]) {
    pushState();
    vi.advanceTimersByTime(pause);
  }
  expect(sent).toEqual([]);
  vi.advanceTimersByTime(1);
  startUnloading();
  pushState(true);
  vi.runAllTimers();
  expect(sent).toEqual(['post /event', 'post /state?child=c', 'beacon /state?child=c&key=fam_x']);
});

test('a push waits for the first pull and leaves after it', async () => {
  const { pushState, owePull, settlePull, sent } = await device();
  owePull('ask');
  pushState(true);
  expect(sent).toEqual([]);
  settlePull();
  vi.runAllTimers();
  expect(sent).toContain('post /state?child=c');
});

test('without consent nothing leaves', async () => {
  const { pushState, flushState, sent } = await device('skip');
  pushState(true);
  await expect(flushState()).rejects.toThrow('нужно согласие');
  expect(sent).toEqual([]);
});
