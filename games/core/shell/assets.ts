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

export async function loadAssets(def: RegisteredGame): Promise<void> {
  const loading = def.assets.map(async (asset) => {
    try {
      await loadAsset(asset);
    } catch (error) {
      const src = typeof asset === 'string' ? asset : asset.src;
      console.warn(`ассет не загрузился: ${src} (${(error as Error)?.message ?? error})`);
    }
  });
  await Promise.all(loading);
}

/** A phone that needs longer begins all the same: what is missing is drawn by code until it comes. */
const PATIENCE_MS = 10_000;

/** Settles when the game has everything for its first moments. */
export const painted = (inst: Instance): Promise<unknown> =>
  Promise.race([inst.ready?.().catch(() => {}), sleep(PATIENCE_MS)]);
