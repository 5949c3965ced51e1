// Which games there are. The app's own catalogue names the same ten in the same order.
import type { World } from '../shared/child-state';
import type { ManifestEntry } from './core/shell/types';

const game = (id: string, name: string): ManifestEntry & { world: World } => {
  const world = id.startsWith('sh-') ? 'rivodezod' : 'football';
  return { id, world, file: `games/${world}/${id}`, name };
};

export const GAMES = [
  game('fb-freekick', 'Штрафной'),
  game('fb-keeper', 'Вратарь'),
  game('fb-legend', 'Гол-легенда'),
  game('fb-crossbar', 'Перекладина'),
  game('fb-duel', 'Дуэль 1×1'),
  game('sh-hit', 'Хит'),
  game('sh-trapeze', 'Трапеция'),
  game('sh-look', 'Образ'),
  game('sh-graffiti', 'Граффити'),
  game('sh-light', 'Свет'),
];

export const MANIFEST: { games: ManifestEntry[] } = {
  games: [...GAMES, { id: '_demo', world: 'any', file: 'games/_demo', name: 'Демо ядра', debug: true }],
};
