// Brings a game's files in before its round, each by its kind. What is missing is drawn by the game itself.
import { sleep } from '../../../shared/time';
import { G3 } from '../g3';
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

/** A phone that needs longer begins all the same: what is missing is drawn by code until it comes. */
const inTime = (coming: Promise<unknown> | undefined, sec: number) => Promise.race([coming, sleep(sec * 1000)]);

export async function loadAssets(def: RegisteredGame): Promise<void> {
  const loading = def.assets.map(async (asset) => {
    try {
      await loadAsset(asset);
    } catch (error) {
      const src = typeof asset === 'string' ? asset : asset.src;
      console.warn(`ассет не загрузился: ${src} (${(error as Error)?.message ?? error})`);
    }
  });
  // Some games can't do without them; but nobody waits for ever before a loader.
  await inTime(Promise.all(loading), 30);
}

/** Settles when the game has everything for its first moments. */
export const painted = (inst: Instance): Promise<unknown> =>
  inTime(
    inst.ready?.().catch(() => {}),
    10,
  );
