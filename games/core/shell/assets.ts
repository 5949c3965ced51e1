// Brings a game's files in before its round, each by its kind. What is missing is drawn by the game itself.
import { sleep } from '../../../shared/time';
import { G3 } from '../g3';
import { isLoading } from '../load';
import type { Asset, Instance, RegisteredGame } from '../types';

const PICTURE = /\.(png|webp|jpe?g|svg)$/i;
const SOUND = /\.(ogg|opus|mp3|m4a|wav)$/i;

function loadAsset(asset: Asset): Promise<unknown> {
  const { gfx, audio, load } = G3;
  const o = typeof asset === 'string' ? { src: asset } : asset;
  const { src } = o;
  if (src.endsWith('.atlas.js')) return o.data ? gfx.atlasData(src) : gfx.loadAtlas(src, o);
  if (PICTURE.test(src)) return gfx.loadImage(src);
  if (SOUND.test(src)) return audio.load(o.name || src.split('/').pop()!.replace(SOUND, ''), src);
  if (src.endsWith('.js')) return load.script(src);
  return Promise.resolve();
}

/** What was asked for, or undefined when it takes longer. */
const inTime = <T>(coming: Promise<T>, sec: number): Promise<T | undefined> =>
  Promise.race([coming, sleep(sec * 1000).then(() => undefined)]);

export async function loadAssets(def: RegisteredGame): Promise<void> {
  const loading = def.assets.map(async (asset) => {
    try {
      await loadAsset(asset);
    } catch (error) {
      const src = typeof asset === 'string' ? asset : asset.src;
      console.warn(`ассет не загрузился: ${src} (${(error as Error)?.message ?? error})`);
    }
  });
  // Some games can't be played without these files, but no child waits for ever in front of a loader.
  await inTime(Promise.all(loading), 30);
}

/** A slow phone begins after so many seconds all the same: what isn't painted yet is drawn by code until it is. */
const PAINTING_S = 10;
/** While files are still loading, the wait may last this long; after it the round can't be played. */
const LOADING_S = 30;

/** Settles when the game has everything for its first moments; false when it can't be played now. */
export async function painted(inst: Instance): Promise<boolean> {
  if (!inst.ready) return true;
  const coming = inst.ready().then(
    (playable) => playable !== false,
    () => true,
  );
  let playable = await inTime(coming, PAINTING_S);
  for (let sec = PAINTING_S; playable === undefined && isLoading(); sec++) {
    if (sec === LOADING_S) return false;
    playable = await inTime(coming, 1);
  }
  return playable ?? true;
}
