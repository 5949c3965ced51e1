// The games' tiles on the screens of trophies and of the team.

import { rw3ShopIcon } from '../../rewards/goods/goods';
import { onStage } from '../../shell/record/state';
import { G3_TILE_IC } from '../icons';
import { G3_TXTC } from '../texts/tables';
import { worldTexts } from '../texts/texts';
import { G3_PF, type ShelfId } from './shelves';
import './vitrina.css';

const tile = (action: string, icon: string, text: string, shelf = ''): string =>
  `<button class="card" data-g3="${action}"${shelf && ` data-pf="${shelf}"`}>${icon}<span>${text}</span></button>`;

const shelf = (id: ShelfId): string => tile('pf', G3_TILE_IC[id], G3_PF[id].title, id);

export function g3VitrinaHTML(): string {
  const { card, wall } = worldTexts();
  const tiles = [
    tile('week', G3_TILE_IC.week, G3_TXTC.wk.title),
    tile('player', rw3ShopIcon(onStage() ? 's-costume' : 'f-kit', 30), card.title),
    tile('wall', G3_TILE_IC.wall, wall),
    ...(onStage() ? [shelf('look'), shelf('paint')] : []),
  ];
  return `<nav class="vitrina" aria-label="Витрина">${tiles.join('')}</nav>`;
}
