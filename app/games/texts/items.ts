// Icons of the things that goals give.

import type { World } from '../../../shared/child-state';
import { rw3Esc } from '../../../shared/text';
import { rw3ShopIcon } from '../../rewards/goods/goods';
import { safeColor } from '../../rewards/words';
import { g3GoalItem } from '../../rules/rounds/goals';
import './texts.css';

interface ItemLook {
  id?: string;
  slot: string;
  color?: string;
}

/** The drawing of the shop that stands for an item of each slot. */
const G3_SLOT_IC: Readonly<Record<string, string>> = {
  laces: 'f-laces',
  ball: 'f-ball',
  band: 'f-band',
  boots: 'f-boots',
  kit: 'f-kit',
  pendant: 's-pend-star',
  bracelet: 'f-band',
  mic: 's-mic',
  shoes: 's-shoes',
  costume: 's-costume',
};

const INK = 'stroke="currentColor" stroke-width="3" stroke-linecap="round" stroke-linejoin="round"';

/** Things the shop doesn't sell. */
const OWN: Readonly<Record<string, string>> = {
  trail: `<path d="M4 20H26M9 32H24M4 44H26" fill="none" stroke="currentColor" stroke-width="5" stroke-linecap="round"/><circle cx="44" cy="32" r="15" fill="var(--gold)" ${INK}/><path d="M36 27q3 -6 9 -6" fill="none" stroke="#fff" stroke-width="3.4" stroke-linecap="round"/>`,
  socks: `<path d="M23 6H45V36Q45 42 39 46L25 56Q15 61 10 53Q7 46 15 40L23 34Z" fill="var(--gold)" ${INK}/><path d="M23 15H45M13 44L22 55" fill="none" ${INK}/>`,
  light: `<path d="M23 25L5 60H59L41 25Z" fill="var(--gold)" opacity=".7"/><path d="M21 6H43L47 26H17Z" fill="var(--gold)" ${INK}/><path d="M32 6V2M25 12V19" fill="none" ${INK}/>`,
};

/** The drawn icon of a slot, filled with the item's colour. */
export function g3ItemSvg({ slot, color }: ItemLook, world: World, size = 26): string {
  const shop = slot === 'cel' ? (world === 'rivodezod' ? 's-cel-own' : 'f-cel-own') : (G3_SLOT_IC[slot] ?? 'f-band');
  const drawing = OWN[slot]
    ? `<svg viewBox="0 0 64 64" width="${size}" height="${size}" aria-hidden="true">${OWN[slot]}</svg>`
    : rw3ShopIcon(shop, size);
  // The shop's drawings are filled with these colour variables of the page; a ball's leather with `surface`.
  const paint = color ? safeColor(color, '') : '';
  const fills = slot === 'ball' ? ['surface'] : ['gold', 'accent', 'silver'];
  return paint
    ? drawing.replace('<svg', `<svg style="${fills.map((fill) => `--${fill}:${paint}`).join(';')}"`)
    : drawing;
}

/** An item's picture; where there is none, its slot's drawing takes over. */
export function g3ItemIcon(item: ItemLook | null | undefined, world: World, size = 26): string {
  if (!item) return '';
  const drawing = g3ItemSvg(item, world, size);
  const { id } = item;
  if (!id || !g3GoalItem(id)) return drawing;
  const folder = id.startsWith('s') ? 'rivodezod' : 'football';
  return `<span class="g3-item" style="width:${size}px;height:${size}px"><img src="games/assets/${folder}/items/${rw3Esc(id)}.webp" alt="">${drawing}</span>`;
}
