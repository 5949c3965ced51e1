// The goods of both shops as pictures.

import { rw3Esc } from '../../../shared/text';
import { rw3 } from '../bound';
import { kit } from '../crest';
import { FOOTBALL_GOODS } from './football';
import { STAGE_GOODS } from './stage';

/** Item id to its drawing, stroke by stroke from the back to the front. */
const RW3_SHOP_IC: Readonly<Record<string, readonly string[]>> = { ...FOOTBALL_GOODS, ...STAGE_GOODS };

/** An item without a drawing of its own shows the wristband; a shirt has the child's number and the club's colours. */
export function rw3ShopIcon(id: string, size = 44): string {
  const strokes = RW3_SHOP_IC[id] ?? RW3_SHOP_IC['f-band']!;
  const { num, pick } = rw3();
  const drawing = strokes
    .join('')
    .replace('{num}', rw3Esc(num || 10))
    .replace('{kit}', kit(pick.football));
  return `<svg class="goods" viewBox="0 0 64 64" width="${size}" height="${size}" stroke-linecap="round" stroke-linejoin="round" aria-hidden="true">${drawing}</svg>`;
}
