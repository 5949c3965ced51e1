// What the facts of all stage families are written with.
import type { SheetFacts } from './types';

export type Size = [w: number, h: number];
export const FOLDER = 'rivodezod';
/** Items worn over the hero, frame for frame. */
export const LAYERS = { costume: {}, 'costume-shine': {}, cape: {}, shoes: {} };

/** The hero on a floor, anchored under the feet. */
export const floor = (ceiling: Size, more: Partial<SheetFacts> & Pick<SheetFacts, 'anims' | 'fps'>): SheetFacts => ({
  folder: FOLDER,
  ppm: 178,
  layers: LAYERS,
  ceiling,
  ...more,
});

/** Anything else; `place` is the folder of its game, if it has one. */
export const prop = (
  place: string,
  anims: SheetFacts['anims'],
  ceiling?: Size,
  more: Partial<SheetFacts> = {},
): SheetFacts => ({
  folder: place ? `${FOLDER}/${place}` : FOLDER,
  anims,
  fps: {},
  ceiling,
  ...more,
});

/** Pixels per metre of the second hero, by the artist's. */
const SECOND_PPM: Record<number, number> = { 178: 165, 205: 200 };

/** The second hero's facts follow from the artist's; `own` has what differs besides folder and scale. */
export function secondHero<K extends string>(
  artist: Record<K, SheetFacts>,
  own: Partial<Record<NoInfer<K>, Partial<SheetFacts>>> = {},
): Record<K, SheetFacts> {
  const second = {} as Record<K, SheetFacts>;
  for (const key of Object.keys(artist) as K[]) {
    second[key] = { ...artist[key], folder: `${FOLDER}-hero`, ppm: SECOND_PPM[artist[key].ppm ?? 0], ...own[key] };
  }
  return second;
}
