// The look studio: bodies, the catalogue of garments and the jury. Ceilings are the artist's.
import { CATALOGUES, type CatalogueKey, catalogueFields } from './catalogue';
import { prop, type Size, secondHero } from './stage';
import { each, row, type SheetFacts } from './types';

/** In the order in which they sit; `fur` is the colour of the light behind each. */
export const JUDGES = {
  theme: { fur: '#FFC24D', detail: 'hat', label: 'Тема' },
  detail: { fur: '#3EE6FF', detail: 'glasses', label: 'Детали' },
  stage: { fur: '#FF4FB0', detail: 'headphones', label: 'Подача' },
} as const;

const JURY = row({
  ...Object.fromEntries(
    Object.keys(JUDGES).flatMap((judge) => [
      [`${judge}_idle`, 1],
      [`${judge}_sign`, 2],
      [`${judge}_cheer`, 2],
    ]),
  ),
  desk: 1,
});

/** The side of a thing's icon. */
export const ICON = 160;

const catalogue = (key: CatalogueKey, ceiling: Size) =>
  prop('', {}, ceiling, {
    ppm: 205,
    mask: true,
    frames: CATALOGUES[key].length * 4,
    fields: { ...catalogueFields(key), note: 'Four frames a thing: over each pose at the floor point, then its icon.' },
    fixed: CATALOGUES[key].map((_, i) => ({ frame: 4 * i + 3, w: ICON, h: ICON, ax: ICON / 2, ay: ICON / 2 })),
  });

export const STUDIO = {
  'sh-look-body': prop('', row({ pose1: 1, pose2: 1, pose3: 1 }), [483, 906], {
    ppm: 205,
    fields: { note: 'Three still poses, anchored on the floor under the feet.' },
  }),
  'sh-look-items': catalogue('sh-look-items', [1622, 1729]),
  'sh-look-items2': catalogue('sh-look-items2', [1669, 1889]),
} satisfies Record<string, SheetFacts>;

export const STUDIO_SECOND = secondHero(STUDIO);

/** What both heroes share. */
export const STUDIO_THINGS = {
  'sh-jury': prop('', JURY, [846, 867], {
    fps: each(Object.keys(JURY), 8),
    ppm: 140,
    fields: { judges: JUDGES, note: 'Anchored on the edge of the desk; `card` is the face of the plate.' },
  }),
} satisfies Record<string, SheetFacts>;
