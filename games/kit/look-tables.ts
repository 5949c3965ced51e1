// Which worn item is drawn how, and over which hero's sheet.
import type { SmallItem } from './contract';

/** Large items: a colour layer over the hero, recoloured by its mask unless it is painted. */
export const LOOK: Record<string, { layer: string; color: string | null }> = {
  'f-boots': { layer: 'boots', color: '#ff6a1a' },
  'f-kometa-boots': { layer: 'boots', color: '#4c8dff' },
  'f-laces': { layer: 'laces', color: '#ffe14d' },
  'f-molniya-laces': { layer: 'laces', color: '#ffc21a' },
  'f-band': { layer: 'band', color: null },
  'f-neon-band': { layer: 'band', color: '#19e3b1' },
  'f-neon-socks': { layer: 'socks', color: '#19e3b1' },
  's-costume': { layer: 'costume', color: null },
  's-siyanie-costume': { layer: 'costume-shine', color: null },
  's-shoes': { layer: 'shoes', color: null },
  's-kometa-shoes': { layer: 'shoes', color: '#4c8dff' },
  's-cape': { layer: 'cape', color: null },
};

/** From the hero's skin outwards. */
export const LOOK_ORDER = ['costume', 'costume-shine', 'shoes', 'cape', 'boots', 'socks', 'laces', 'band'];

/** The colour layers that were drawn for each hero sheet; "half": also at half resolution. */
const LAYERS: [RegExp, string][] = [
  // Also skin and hair of those whose goals are filmed.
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

/** Small stage items: single frames of the shared sheet `sh-items`, pinned to a point of the hero's frame. */
export const SMALL: SmallItem[] = [
  { item: 's-pend-star', anim: 'pend_star', point: 'chest', mic: false },
  { item: 's-pend-note', anim: 'pend_note', point: 'chest', mic: false },
  { item: 's-molniya-pendant', anim: 'pend_bolt', point: 'chest', mic: false },
  { item: 's-neon-bracelet', anim: 'bracelet', point: 'handL', mic: false },
  { item: 's-mic', anim: 'mic', point: 'handR', mic: true },
  { item: 's-neon-mic', anim: 'mic_neon', point: 'handR', mic: true },
  { item: 's-siyanie-mic', anim: 'mic_shine', point: 'handR', mic: true },
];
