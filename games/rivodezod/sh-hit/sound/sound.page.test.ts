import { build } from 'esbuild';
import type { Page } from 'playwright-core';
import { beforeAll, expect, it } from 'vitest';
import { testBrowser } from '../../../../tools/testing';
import type { Sound, Take } from './testing';

const browser = testBrowser();
let page: Page;

beforeAll(async () => {
  ({ page } = await browser.open({ page: 'games' }));
  await page.waitForFunction(() => !!window.G3?.audio?.ok);
  const { outputFiles } = await build({
    entryPoints: [`${import.meta.dirname}/testing.ts`],
    bundle: true,
    write: false,
  });
  await page.evaluate(outputFiles[0]!.text);
});

const hear = (track: string, layer: number, o: Partial<Take> = {}) =>
  page.evaluate<Sound>(`hear(${JSON.stringify({ track, layer, band: true, sung: false, ...o })})`);

it('every track grows with each layer, carries its voice on top, and is as loud as the others', async () => {
  const whole: Sound[] = [];
  for (const track of ['neon', 'kvartal', 'drive', 'pulse', 'wave', 'salute']) {
    let band = await hear(track, 0);
    for (const layer of [1, 2, 3, 4]) {
      const fuller = await hear(track, layer);
      const gain = Math.max(fuller.phone - band.phone, fuller.loud - band.loud);
      expect(gain, `dB that layer ${layer} adds to ${track}`).toBeGreaterThan(0.3);
      band = fuller;
    }
    const voice = await hear(track, 0, { band: false, sung: true });
    expect(voice.phone, `the voice of ${track} against the whole band`).toBeGreaterThan(band.phone - 1);
    expect(voice.pitch, `the pitch sung in ${track}`).toBeGreaterThan(voice.beside + 5);
    whole.push(await hear(track, 4, { sung: true, hall: true }));
  }
  const spread = (levels: number[]) => Math.max(...levels) - Math.min(...levels);
  expect(Math.max(...whole.map(({ peak }) => peak))).toBeLessThan(0.9);
  expect(spread(whole.map(({ loud }) => loud))).toBeLessThan(3);
  expect(spread(whole.map(({ phone }) => phone))).toBeLessThan(3);
});

it('a pause ends the long chords', async () => {
  // The chord of the second bar has just begun, and would last to the end.
  const { last } = await hear('neon', 3, { pauseAt: 2.5 });
  expect(last).toBeLessThan(-55);
});
