// Rounds of «Образ» without a page: the shipped sheets' data, but none of their pictures.
import { readFileSync } from 'node:fs';
import { atlases } from '../../core/gfx/atlas';
import { headless, type Setting } from '../../core/headless';
import type { Sheet } from '../../kit/contract';
import { definition } from './index';

const SHEETS = ['sh-look-body', 'sh-look-items', 'sh-look-items2', 'sh-jury'];

export function sheet(name: string): Sheet {
  const page = { ATLAS: {} as Record<string, Sheet> };
  new Function('window', readFileSync(`games/assets/rivodezod/${name}.atlas.js`, 'utf8'))(page);
  return { ...page.ATLAS[name]!, name, base: '', img: null, maskImg: null };
}

const shipped = Object.fromEntries(SHEETS.map((name) => [name, sheet(name)]));

export function newRound(o: Setting = {}, without = '') {
  Object.assign(atlases, shipped);
  delete atlases[without];
  return headless(definition, o);
}

export type Played = ReturnType<typeof newRound>;
