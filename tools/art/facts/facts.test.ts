import { existsSync } from 'node:fs';
import { expect, it } from 'vitest';
import { differences, layerDifferences } from './check';
import { FOOTBALL } from './football';
import { readAtlas } from './testing';
import type { SheetFacts } from './types';

const sheets = Object.entries(FOOTBALL as Record<string, SheetFacts>);
const shipped = ({ folder }: SheetFacts, file: string) => existsSync(`games/assets/${folder}/${file}`);

it.each(sheets)('%s keeps what the games rely on', (key, facts) => {
  const entry = readAtlas(facts.folder, key);
  expect(differences(key, facts, entry)).toEqual([]);
  expect([entry.image, entry.mask ?? entry.image].filter((file) => !shipped(facts, file))).toEqual([]);
});

it.each(sheets.filter(([, facts]) => facts.layers))('%s has its layers', (key, facts) => {
  for (const layer of Object.keys(facts.layers!)) {
    const entry = readAtlas(facts.folder, `${key}-${layer}`);
    expect(layerDifferences(key, layer, facts, entry)).toEqual([]);
    expect(shipped(facts, entry.image)).toBe(true);
  }
});
