// Picture and data files of the games for the app's own drawings. They come the way the page's own files do, so that
// the cards also work from the phone's disk; each is asked for once.

import type { AtlasEntry } from '../../../games/kit/contract';

const G3_HC_FILE = new Map<string, Promise<HTMLElement>>();

/** A picture, or a data file that the page runs. */
export function g3HcFile(path: string): Promise<HTMLElement> {
  let file = G3_HC_FILE.get(path);
  if (!file) {
    const isScript = path.endsWith('.js');
    const element = isScript ? document.createElement('script') : new Image();
    file = new Promise((resolve, reject) => {
      element.onload = () => resolve(element);
      element.onerror = () => reject(new Error(path));
    });
    G3_HC_FILE.set(path, file);
    element.src = path;
    if (isScript) document.head.append(element);
  }
  return file;
}

export const g3HcPicture = (path: string): Promise<HTMLImageElement> => g3HcFile(path) as Promise<HTMLImageElement>;

/** A loaded sheet of the football world. */
export interface CardSheet {
  entry: AtlasEntry;
  picture: HTMLImageElement;
  mask: HTMLImageElement | null;
}

const FOOTBALL = 'games/assets/football/';

export async function g3HcAtlas(name: string): Promise<CardSheet> {
  const folder = name.startsWith('hero-card') ? `${FOOTBALL}card/` : FOOTBALL;
  await g3HcFile(`${folder}${name}.atlas.js`);
  const entry = globalThis.ATLAS?.[name];
  if (!entry?.frames[0]) throw new Error(name);
  const [picture, mask] = await Promise.all([
    g3HcPicture(folder + entry.image),
    entry.mask ? g3HcPicture(folder + entry.mask).catch(() => null) : null,
  ]);
  return { entry, picture, mask };
}
