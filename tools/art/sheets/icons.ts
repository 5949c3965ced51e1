// The interface pictures of the games: vectors as they are, the others as WebP.
import { GAME_ICONS, HUB_SCENES, SMALL } from '../icons/games';
import { PICTURES, VECTORS } from '../icons/icons';
import { ITEMS } from '../icons/items';
import type { Picture } from '../press/recipe';

const picture = (file: string, svg: string, size = 320): Picture => ({ file, w: size, h: size, svg });
const named = (table: Record<string, string>, path: (name: string) => string) =>
  Object.fromEntries(Object.entries(table).map(([name, svg]) => [`${path(name)}.svg`, svg]));

export const pictures: Picture[] = [
  ...Object.entries(PICTURES).map(([name, svg]) => picture(`${name}.webp`, svg)),
  ...Object.entries(GAME_ICONS).map(([path, svg]) => picture(`${path}/icon.webp`, svg)),
  ...Object.entries(ITEMS).map(([path, svg]) => picture(`${path}.webp`, svg, 168)),
];

export const vectors: Record<string, string> = {
  ...named(VECTORS, (name) => name),
  ...named(SMALL, (name) => `_placeholder/${name}`),
  ...named(HUB_SCENES, (name) => `_placeholder/hub-${name}`),
  // A game names its own picture; until its script is there, the hub finds the same one by the game's id.
  ...named(GAME_ICONS, (path) => `_placeholder/icon-${path.split('/')[1]}`),
};
