/*
 * Compares the stage sheets of both heroes, and the things they share, with the facts written for
 * them. Atlas entries are read from games/assets and go with their facts to the checkers, whose
 * empty lists mean agreement. Paths are relative, so the tests must start in the folder that holds
 * games.
 */
import { existsSync } from 'node:fs';
import { expect, it } from 'vitest';
import { differences, hiddenDifferences, wornDifferences } from './check';
import { STAGE, STAGE_SECOND, STAGE_THINGS } from './stage';
import { readAtlas } from './testing';
import type { SheetFacts } from './types';

const read = ({ folder }: SheetFacts, key: string) => readAtlas(folder, key);
const shipped = ({ folder }: SheetFacts, file: string) => existsSync(`games/assets/${folder}/${file}.webp`);

const heroes = Object.entries({ artist: STAGE, second: STAGE_SECOND }).flatMap(([hero, sheets]) =>
  Object.entries(sheets as Record<string, SheetFacts>).map(([key, facts]) => ({ hero, key, facts })),
);
it.each(heroes)('$hero: $key keeps what the games rely on', ({ key, facts }) => {
  const entry = read(facts, key);
  expect(differences(key, facts, entry)).toEqual([]);
  expect(hiddenDifferences(key, facts, entry)).toEqual([]);
  // A mask of 'beside' is truthy too, so its picture must exist although the atlas entry doesn't
  // name it.
  expect(shipped(facts, key) && (!facts.mask || shipped(facts, `${key}-mask`))).toBe(true);
});

it.each(heroes.filter(({ facts }) => facts.layers))('$hero: $key wears its items frame for frame', ({ key, facts }) => {
  const base = read(facts, key);
  for (const layer of Object.keys(facts.layers!)) {
    expect(wornDifferences(key, layer, base, read(facts, `${key}-${layer}`))).toEqual([]);
    expect(shipped(facts, `${key}-${layer}`)).toBe(true);
  }
  // Whatever layers the facts list, a sheet with any needs costume, costume-shine and shoes-mask.
  const places = (layer: string) => read(facts, `${key}-${layer}`).frames;
  expect(places('costume-shine')).toEqual(places('costume'));
  expect(shipped(facts, `${key}-shoes-mask`)).toBe(true);
});

it.each(Object.entries(STAGE_THINGS as Record<string, SheetFacts>))('%s keeps what the games rely on', (key, facts) => {
  expect(differences(key, facts, read(facts, key))).toEqual([]);
});
