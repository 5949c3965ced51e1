/*
 * Runs every sheet of every family through allDifferences and then looks for the picture files
 * that its facts and layers call for. The families are loaded before the tests are declared, since
 * each sheet becomes a test of its own. A last test compares the sheets of the two stage heroes.
 */
import { existsSync } from 'node:fs';
import { expect, it } from 'vitest';
import { familyNames, loadFamily } from '../families';
import { allDifferences } from './check';
import { readAtlas } from './testing';

const families = await Promise.all(familyNames().map(loadFamily));
const sheets = families
  .flatMap((family) => family.sheets ?? [])
  .map((sheet) => ({ ...sheet, folder: sheet.facts.folder }));

it.each(sheets)('$folder $key keeps what the games rely on', ({ key, folder, facts, layers = {} }) => {
  const { file = key, maskFile = `${file}-mask`, patterns = [], half } = facts;
  const entry = readAtlas(folder, key, file);
  expect(Object.keys(layers)).toEqual(expect.arrayContaining(Object.keys(facts.layers ?? {})));
  // Layers that exist only at half size have no full-size atlas to read, so just their pictures
  // are checked.
  const full = half === 'layers only' ? [] : Object.keys(layers);
  const worn = Object.fromEntries(full.map((name) => [name, readAtlas(folder, `${key}-${name}`)]));
  expect(allDifferences(key, facts, entry, worn)).toEqual([]);
  expect(worn['costume-shine']?.frames).toEqual(worn.costume?.frames);

  // No half gives full size alone, 'layers only' gives '-half' alone, and any other value gives
  // both.
  const sizes = [...(half === 'layers only' ? [] : ['']), ...(half ? ['-half'] : [])];
  const pictures = [
    file,
    ...(facts.mask ? [maskFile] : []),
    ...(half === 'all' ? [`${file}-half`] : []),
    ...patterns.map((pattern) => `${file}-${pattern}`),
    ...Object.entries(layers).flatMap(([name, { mask }]) =>
      sizes.flatMap((size) => [`${key}-${name}${size}`, ...(mask ? [`${key}-${name}${size}-mask`] : [])]),
    ),
  ];
  expect(pictures.filter((name) => !existsSync(`games/assets/${folder}/${name}.webp`))).toEqual([]);
});

it('both stage heroes have the same sheets', () => {
  const second = sheets.filter(({ folder }) => folder === 'rivodezod-hero').map(({ key }) => key);
  const dressed = sheets
    .filter(({ folder, key, facts }) => folder === 'rivodezod' && (facts.layers || /^sh-(look|catcher)/.test(key)))
    .map(({ key }) => key);
  // The second hero may have more sheets than these, but none may be missing.
  expect(second).toEqual(expect.arrayContaining(dressed));
});
