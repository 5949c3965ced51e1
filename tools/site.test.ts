// What is missing fails silently on a child's phone: here it fails aloud.
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join, resolve } from 'node:path';
import { build } from 'esbuild';
import { expect, test, vi } from 'vitest';
import { files } from '../app/files';
import { G3_GOAL_ITEMS } from '../app/rules/rounds/tables';
import { state } from '../app/shell/record/state';
import { W2, w2str } from '../app/shell/skins/skins';
import { COMMON } from '../games/core/common';
import type { GameDef } from '../games/kit/contract';
import { LOOK, layersOf, SMALL } from '../games/kit/look-tables';
import { GAMES } from '../games/manifest';
import { football } from '../games/world/football';
import { rivodezod } from '../games/world/rivodezod';
import { GAME_LINES } from '../shared/lines';
import { CARD_IMG, RW3_ARTIST_IMG } from '../shared/names';
import { LAYERS } from './art/facts/stage';
import { FOOTBALL_ITEMS } from './art/figure/football-items';
import { STAGE_ITEMS } from './art/stage/worn';
import { TV_ITEMS } from './art/tv/camera';
import { common, withIncludes } from './build';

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
  const tiles = GAMES.map(({ id }) => `assets/_placeholder/icon-${id}.svg`);
  const named = paths([definitions, tiles, COMMON, football, rivodezod]);
  expect(named.length).toBeGreaterThan(100);
  expect(lost(named)).toEqual([]);
  const trials = (definitions as GameDef[]).flatMap((game) => game.trials ?? []);
  const others = trials.filter(({ conds }) => conds.length !== 3).map(({ icon }) => icon);
  expect(others, 'trials without exactly three conditions, one for each medal').toEqual([]);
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

/** Where the heroes of a world are drawn, and what the art generator knows of their layers. */
const HEROES = {
  f: {
    folders: ['football'],
    tables: { 'tools/art/figure/football-items.ts': FOOTBALL_ITEMS, 'tools/art/tv/camera.ts': TV_ITEMS },
  },
  s: {
    folders: ['rivodezod', 'rivodezod-hero'],
    tables: { 'tools/art/facts/stage.ts': LAYERS, 'tools/art/stage/worn.ts': STAGE_ITEMS.layers! },
  },
};

test.each(['f', 's'] as const)('every layer that is worn (%s-…) lies over every figure of the hero', (world) => {
  const { folders, tables } = HEROES[world];
  const sheets = folders.flatMap((folder) =>
    readdirSync(`games/assets/${folder}`)
      .map((file) => ({ folder, sheet: file.replace('.atlas.js', '') }))
      .filter(({ sheet }) => layersOf(sheet)),
  );
  expect(sheets.length).toBeGreaterThan(10);
  const worn = Object.entries(LOOK).filter(([id]) => id.startsWith(world));
  const missing = [...new Set(worn.map(([, { layer }]) => layer))].flatMap((layer) => {
    // The camera on the stands sees no laces.
    const isSeen = (where: string) => layer !== 'laces' || !/\btv\b/.test(where);
    const seen = sheets.filter(({ sheet }) => isSeen(sheet));
    const bare = seen.filter(({ sheet }) => !layersOf(sheet).includes(` ${layer} `));
    const pictures = seen.map(({ folder, sheet }) => {
      const half = layersOf(sheet).includes(' half ') ? '-half' : '';
      return `assets/${folder}/${sheet}-${layer}${half}.atlas.js`;
    });
    if (world === 'f') pictures.push(`assets/football/card/hero-card-${layer}.atlas.js`);
    return [
      ...Object.entries(tables).flatMap(([file, table]) =>
        layer in table || !isSeen(file) ? [] : `${file}: no ${layer}`,
      ),
      ...bare.map(({ sheet }) => `games/kit/look-tables.ts: no ${layer} over ${sheet}`),
      ...lost(pictures),
    ];
  });
  expect(missing).toEqual([]);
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

test('every line of the narrator is recorded', () => {
  const recordings = Object.keys(GAME_LINES).map((id) => `audio/tembrik/games/${id}.mp3`);
  expect(recordings.filter((file) => !existsSync(file))).toEqual([]);
});

test('every screen of the app can be opened, its buttons do something, and both worlds have its words', async () => {
  const html = await withIncludes('app/index.html');
  const named = (hook: RegExp) => [...html.matchAll(hook)].map(([, name]) => name!);
  const built = await build({ ...common, entryPoints: ['app/main.ts'], outdir: 'dist', minify: false, write: false });
  const code = built.outputFiles.find(({ path }) => path.endsWith('.js'))!.text;

  const screens = named(/<section class="screen[^>]* id="([^"]+)"/g);
  const opened = [
    ...named(/data-back="([^"]+)"/g),
    ...[...code.matchAll(/\bshow\d*\("([^"]+)"\)/g)].map(([, id]) => id!),
  ];
  const worlds = (['football', 'rivodezod'] as const).flatMap((world) => {
    state.world = world;
    return [
      ...named(/data-w2(?:-html)?="([^"]+)"/g).filter((path) => w2str(path) === undefined),
      ...named(/data-wicon="([^"]+)"/g).filter((name) => !(name in W2().icons)),
    ].map((name) => `app/shell/skins: ${world} has no ${name}`);
  });
  expect([
    ...screens.filter((id) => !opened.includes(id)).map((id) => `nothing that main.ts calls opens ${id}`),
    ...opened.filter((id) => !screens.includes(id)).map((id) => `app/index.html includes no screen ${id}`),
    ...named(/<button[^>]* id="([^"]+)"/g)
      .filter((id) => !code.includes(`"${id}"`))
      .map((id) => `nothing that main.ts calls answers the button ${id}`),
    ...worlds,
  ]).toEqual([]);
});

test('every player and artist with a portrait file has a portrait', () => {
  const portraits = [
    ...Object.values(CARD_IMG).map((file) => `img/cards/${file}`),
    ...Object.values(RW3_ARTIST_IMG).map((file) => `img/scene/${file}`),
  ];
  expect(portraits.filter((path) => !(path in files))).toEqual([]);
});
