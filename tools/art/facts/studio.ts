// The look studio: bodies, the catalogue of garments and the jury. Ceilings are the artist's.
import type { Size } from './stage';
import { prop, secondHero } from './stage';
import { each, row, type SheetFacts } from './types';

const JURY = row({
  ...Object.fromEntries(
    ['theme', 'detail', 'stage'].flatMap((judge) => [
      [`${judge}_idle`, 1],
      [`${judge}_sign`, 2],
      [`${judge}_cheer`, 2],
    ]),
  ),
  desk: 1,
});
/** A catalogue has no animations: every thing owns four frames, three over the poses and its icon. */
const catalogue = (things: number, ceiling: Size) =>
  prop('', {}, ceiling, { ppm: 205, mask: true, frames: things * 4 });

export const STUDIO = {
  'sh-look-body': prop('', row({ pose1: 1, pose2: 1, pose3: 1 }), [483, 906], { ppm: 205 }),
  'sh-look-items': catalogue(16, [1622, 1729]),
  'sh-look-items2': catalogue(22, [1669, 1889]),
} satisfies Record<string, SheetFacts>;

export const STUDIO_SECOND = secondHero(STUDIO);

/** What both heroes share. */
export const STUDIO_THINGS = {
  'sh-jury': prop('', JURY, [846, 867], { fps: each(Object.keys(JURY), 8), ppm: 140 }),
} satisfies Record<string, SheetFacts>;
