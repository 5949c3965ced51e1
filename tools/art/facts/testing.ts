import { readFileSync } from 'node:fs';
import type { AtlasEntry } from '../press/assemble';

/** Runs an atlas file as the page does, into a table of its own. */
export function readAtlas(folder: string, key: string, file = key): AtlasEntry {
  const window: { ATLAS?: Record<string, AtlasEntry> } = {};
  new Function('window', readFileSync(`games/assets/${folder}/${file}.atlas.js`, 'utf8'))(window);
  return window.ATLAS![key];
}
