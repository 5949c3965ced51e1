// Which worn item is drawn how, and over which hero's sheet.
import { BOUGHT, EARNED, type Layer, type Thing } from '../../shared/wardrobe';
import type { SmallItem } from './contract';

export { LOOK_ORDER } from '../../shared/wardrobe';

// Items won with goals come first: of two worn items on one layer, football draws the first.
const worn = Object.entries({ ...EARNED, ...BOUGHT });

/** Large items: a colour layer over the hero, recoloured by its mask unless it is painted. */
export const LOOK: Record<string, { layer: Layer; color: string | null }> = Object.fromEntries(
  worn.flatMap(([id, thing]) => ('layer' in thing ? [[id, { layer: thing.layer, color: thing.color }]] : [])),
);

/** The colour layers that were drawn for each hero sheet; "half": also at half resolution. */
const LAYERS: [RegExp, string][] = [
  // `tan`, `short`, `ponytail`, `buns` and `curls` are no items, but skin and hair of the scorers in `fb-legend`.
  [/^fb-kicker-back-nonum$/, ' boots socks laces band tan short ponytail buns curls '],
  [/^fb-kicker-back-nonum-2$/, ' boots socks laces band buns curls '],
  [/^fb-player-tv$/, ' boots socks band tan short ponytail buns curls '],
  [/^fb-cel-[a-z]+-face$/, ' boots socks laces band tan short ponytail buns curls '],
  [/^fb-kicker-(back-(2-nonum|knuckle|outside)|front)$/, ' boots socks laces band '],
  // Laces can't be seen on the small figures.
  [/^fb-cel-[a-z]+-tv$/, ' boots socks band short '],
  [/^fb-duel-tv(-2)?$/, ' boots socks band '],
  [/^(sh-cel-(heart|own|wave)|sh-dance|sh-run)$/, ' costume costume-shine cape shoes half '],
  [/^(sh-sing|sh-spray(-cel-[a-z]+)?|sh-trapeze2?|sh-trapeze-cel-[a-z]+)$/, ' costume costume-shine cape shoes '],
];

/** The layers of a hero's sheet, each word between blanks; empty for any other sheet. */
export function layersOf(sheet: string): string {
  return LAYERS.find(([names]) => names.test(sheet))?.[1] ?? '';
}

const POINT = { mic: 'handR', bracelet: 'handL', pendant: 'chest', pendant2: 'chest' };

/** Small stage items: single frames of the shared sheet `sh-items`, pinned to a point of the hero's frame. */
export const SMALL: SmallItem[] = worn.flatMap(([item, thing]) =>
  'anim' in thing ? { item, anim: thing.anim, point: POINT[thing.slot], mic: thing.slot === 'mic' } : [],
);

/** The sheets of the balls that a child can own; of several the first is played with. */
const BALLS = {
  'f-neon-ball': 'fb-ball-neon',
  'f-siyanie-ball': 'fb-ball-siyanie',
  'f-ball': 'fb-ball-club',
} satisfies Record<Thing<'f', 'ball'>, string>;

/** The sheet of the worn ball. */
export const ballOf = (items: readonly string[]): string | null =>
  Object.entries(BALLS).find(([item]) => items.includes(item))?.[1] ?? null;
