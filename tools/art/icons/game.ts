// What every game's own family is made of: feats, trials and arenas in the game's folder.
import type { Picture } from '../press/recipe';
import { line, picture, times } from '../scenery/kit';

/** The hub shows an arena through a window 60 points high and 64 to 155 wide, cut from the middle. */
export const [W, H] = [450, 180];

/** `game` is the game's folder under games/assets; `paint` draws over the vectors. */
export const arena = (game: string, id: string, body: string, paint?: Picture['paint']): Picture => ({
  file: `${game}/arena-${id}.webp`,
  w: W,
  h: H,
  svg: picture(W, H, body),
  paint,
  quality: 0.88,
});

/** Stars or snow, evenly strewn. */
export const specks = (count: number, size: number) =>
  times(count, (i) => `<path d="M${(i * 173) % W} ${(i * 67) % H}h.1" ${line('#fff', i % 3 ? size : size * 1.6)}/>`);

export const featPictures = (game: string, feats: Record<string, string>): Picture[] =>
  Object.entries(feats).map(([id, svg]) => ({ file: `${game}/feat-${id}.webp`, w: 128, h: 128, svg }));

/** Signs that stay vectors: trials, their conditions, records. */
export const gameVectors = (game: string, signs: Record<string, string>): Record<string, string> =>
  Object.fromEntries(Object.entries(signs).map(([name, svg]) => [`${game}/${name}.svg`, svg]));
