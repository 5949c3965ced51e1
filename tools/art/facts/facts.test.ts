import { existsSync } from 'node:fs';
import { describe, expect, it } from 'vitest';
import { differences, layerDifferences } from './check';
import { FOOTBALL } from './football';
import { readAtlas } from './testing';
import type { SheetFacts } from './types';

describe.each(Object.entries(FOOTBALL as Record<string, SheetFacts>))('%s', (key, facts) => {
  const folder = `games/assets/${facts.folder}`;

  it('keeps what the games rely on', () => {
    const entry = readAtlas(facts.folder, key);
    expect(differences(key, facts, entry)).toEqual([]);
    expect([entry.image, entry.mask ?? entry.image].filter((f) => !existsSync(`${folder}/${f}`))).toEqual([]);
  });

  it.runIf(facts.layers)('has its layers', () => {
    for (const layer of Object.keys(facts.layers!)) {
      const entry = readAtlas(facts.folder, `${key}-${layer}`);
      expect(layerDifferences(key, layer, facts, entry)).toEqual([]);
      expect(existsSync(`${folder}/${entry.image}`)).toBe(true);
    }
  });
});
