import { existsSync, readFileSync } from 'node:fs';
import { describe, expect, it } from 'vitest';
import type { AtlasEntry } from '../press/assemble';
import { differences, layerDifferences } from './check';
import { FOOTBALL } from './football';
import type { SheetFacts } from './types';

/** Runs an atlas file as the page does, into a table of its own. */
function read(path: string): Record<string, AtlasEntry> {
  const window: { ATLAS?: Record<string, AtlasEntry> } = {};
  new Function('window', readFileSync(path, 'utf8'))(window);
  return window.ATLAS ?? {};
}

describe.each(Object.entries(FOOTBALL as Record<string, SheetFacts>))('%s', (key, facts) => {
  const folder = `games/assets/${facts.folder}`;

  it('keeps what the games rely on', () => {
    const entry = read(`${folder}/${key}.atlas.js`)[key];
    expect(differences(key, facts, entry)).toEqual([]);
    expect([entry.image, entry.mask ?? entry.image].filter((f) => !existsSync(`${folder}/${f}`))).toEqual([]);
  });

  it.runIf(facts.layers)('has its layers', () => {
    for (const layer of Object.keys(facts.layers!)) {
      const entry = read(`${folder}/${key}-${layer}.atlas.js`)[`${key}-${layer}`];
      expect(layerDifferences(key, layer, facts, entry)).toEqual([]);
      expect(existsSync(`${folder}/${entry.image}`)).toBe(true);
    }
  });
});
