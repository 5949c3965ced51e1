import { afterEach, expect, it, vi } from 'vitest';
import { anchorOf } from '../../kit/anchor';
import { blankPage } from '../blank-page';
import { G3 } from '../g3';
import { load } from '../load';
import type { Sheet } from '../types';
import { atlases, heroPath } from './atlas';
import { loadLook } from './hero-look';

afterEach(() => vi.restoreAllMocks());

it.each([
  [{ w: 128, h: 128, ax: 64, ay: 122 }, [64, 122]],
  [{ w: 128, h: 100, ax: 0.5, ay: 1 }, [64, 100]],
  [{ w: 128, h: 128, ax: -15.8, ay: 1 }, [-15.8, 1]],
  [{ w: 128, h: 128, ax: 0, ay: 0 }, [0, 0]],
  [{ w: 1, h: 1, ax: 0.5, ay: 1 }, [0.5, 1]],
  [{ w: 30, h: 20 }, [15, 10]],
])('the anchor of %j is %j', (frame, [x, y]) => {
  expect(anchorOf({ x: 0, y: 0, ...frame })).toEqual({ x, y });
});

it('the second hero has own sheets for the hero only', () => {
  const own = (name: string) => heroPath(`assets/rivodezod/${name}.atlas.js`).includes('rivodezod-hero');
  const names = ['sh-dance', 'sh-spray-cel-bow-cape-half', 'sh-items', 'sh-light/sh-dance', 'sh-crowd'];
  expect(names.map(own)).toEqual([false, false, false, false, false]);
  G3.meta = { hero: () => 'rivodezod' } as typeof G3.meta;
  expect(names.map(own)).toEqual([true, true, false, false, false]);
  G3.meta = undefined as never;
});

it.each([
  ['fb-duel-tv-nonum', ['f-boots', 'f-laces', 's-cape'], false, ['fb-duel-tv-boots']],
  ['fb-kicker-front', ['f-kometa-boots', 'f-laces'], false, ['fb-kicker-front-boots', 'fb-kicker-front-laces']],
  ['sh-dance', ['s-cape'], true, ['sh-dance-cape-half']],
  ['sh-cel-heart-half', ['s-cape'], false, ['sh-cel-heart-cape-half']],
  ['sh-sing', ['s-cape'], true, ['sh-sing-cape']],
  ['sh-sing-half', ['s-cape'], false, []],
  ['sh-crowd', ['s-cape'], false, []],
])('%s wearing %j asks for the layers drawn for it', async (name, items, half, layers) => {
  blankPage();
  const asked = vi.spyOn(load, 'script').mockImplementation((path) => Promise.reject(new Error(path)));
  const folder = `assets/${name}/`;
  atlases[name] = { name, base: folder, frames: [] as Sheet['frames'] } as Sheet;
  expect(await loadLook(name, items, { half })).toEqual([]);
  expect(asked.mock.calls.flat()).toEqual(layers.map((layer) => `${folder}${layer}.atlas.js`));
});
