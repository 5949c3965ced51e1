// The app's own icon: the smiling star on the grass of the greeting.
import { FOOTBALL_ICONS } from '../../../app/shell/skins/emblems';
import type { Picture } from '../press/recipe';

const icon = (corner: number): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="100" height="100" viewBox="0 0 100 100"><rect width="100" height="100" rx="${corner}" fill="#2e9f5b"/>
  <g transform="translate(7 7) scale(.86)">${FOOTBALL_ICONS.starSlot}</g></svg>`;

/** For the browser's tab and the parent's page. */
export const vectors = { 'common/app-icon.svg': icon(22) };

/** For a phone's home screen, which rounds the corners itself. */
export const pictures: Picture[] = [{ file: 'common/app-icon.png', w: 180, h: 180, svg: icon(0) }];
