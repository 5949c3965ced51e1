// A picture that is missing fails silently on a child's phone: here it fails aloud.
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join, resolve } from 'node:path';
import { expect, test, vi } from 'vitest';
import { files } from '../app/files';
import { G3_GOAL_ITEMS } from '../app/rules/rounds/tables';
import { COMMON } from '../games/core/common';
import { SMALL } from '../games/kit/look-tables';
import { GAMES } from '../games/manifest';
import { football } from '../games/world/football';
import { rivodezod } from '../games/world/rivodezod';
import { CARD_IMG, RW3_ARTIST_IMG } from '../shared/names';

/** The paths of files that a piece of data names, at any depth. */
function paths(data: unknown): string[] {
  if (typeof data === 'string') return data.startsWith('assets/') ? [data] : [];
  return data && typeof data === 'object' ? Object.values(data).flatMap(paths) : [];
}
/** A data script is built from its source. */
const isThere = (path: string) =>
  [path, path.replace(/^assets\/(.*)\.js$/, '$1.script.ts')].some((file) => existsSync(join('games', file)));
const lost = (named: string[]) => [...new Set(named)].filter((path) => !isThere(path));

test('every picture and sheet that a game, a world or the shell names is there', async () => {
  const definitions: unknown[] = [];
  vi.stubGlobal('Game', { register: (definition: unknown) => definitions.push(definition) });
  for (const { world, id } of GAMES) await import(/* @vite-ignore */ resolve('games', world, id, 'index.ts'));
  const named = paths([definitions, COMMON, football, rivodezod]);
  expect(named.length).toBeGreaterThan(100);
  expect(lost(named)).toEqual([]);
});

test('every place has its picture, and so has every thing that goals give', () => {
  const tiles = [
    'stands-tile',
    'stands-tile-gold',
    'stands-tile-snow',
    'venue-academy',
    'venue-cage',
    'venue-bigstadium',
  ];
  const halls = ['yard', 'club', 'fest', 'tv', 'stadium'];
  const named = [
    ...tiles.map((name) => `football/fb-${name}`),
    'football/fb-crossbar/cb-yard',
    ...halls.flatMap((kind) => [`rivodezod/bg-venue-${kind}`, `rivodezod/bg-dome-pan-${kind}`]),
    'rivodezod/bg-dome-pan-gold',
    ...Object.entries(G3_GOAL_ITEMS).flatMap(([world, sets]) => sets.flat().map(({ id }) => `${world}/items/${id}`)),
  ];
  expect(lost(named.map((name) => `assets/${name}.webp`))).toEqual([]);
});

test('everything that is worn on the stage is drawn on the card and in the games', async () => {
  vi.stubGlobal('window', globalThis);
  await import('../games/rivodezod/hero-card/hero-card.script');
  const card = Object.values(globalThis.window.G3_HERO_CARD!.heroes).flatMap((layers) => Object.values(layers));
  expect(lost(card.map((file) => `assets/rivodezod/hero-card/${file}`))).toEqual([]);
  const items = readFileSync('games/assets/rivodezod/sh-items.atlas.js', 'utf8');
  expect(SMALL.filter(({ anim }) => !items.includes(`"${anim}":`))).toEqual([]);
});

test('every sheet lies beside the pictures it names', () => {
  const sheets = readdirSync('games/assets', { recursive: true }).map(String);
  const missing = sheets
    .filter((file) => file.endsWith('.atlas.js'))
    .flatMap((file) => {
      const text = readFileSync(join('games/assets', file), 'utf8');
      return [...text.matchAll(/"(?:image|mask)": "([^"]+)"/g)].map(([, name]) => join('assets', dirname(file), name!));
    });
  expect(lost(missing)).toEqual([]);
});

test('every player and artist with a portrait file has a portrait', () => {
  const portraits = [
    ...Object.values(CARD_IMG).map((file) => `img/cards/${file}`),
    ...Object.values(RW3_ARTIST_IMG).map((file) => `img/scene/${file}`),
  ];
  expect(portraits.filter((path) => !(path in files))).toEqual([]);
});
