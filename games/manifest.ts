// Where the page finds the games' scripts.
import { G3_CATALOG } from '../shared/games';
import type { ManifestEntry } from './core/shell/types';

export const GAMES = (['football', 'rivodezod'] as const).flatMap((world) =>
  G3_CATALOG[world].map(({ id, t: name }) => ({ id, world, file: `games/${world}/${id}`, name })),
);

export const MANIFEST: { games: ManifestEntry[] } = {
  games: [...GAMES, { id: '_demo', world: 'any', file: 'games/_demo', name: 'Демо ядра', debug: true }],
};
