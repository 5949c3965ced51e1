// The purchase rule: coins only, every item once, the balance never below 0.

import type { Rw3, World } from '../../../shared/child-state';
import { RW3_SHOP, type ShopItem } from './catalogue';
import { rw3SyncLineup } from './record';
import { rw3PickOffers } from './transfer';

type Purchase =
  | { ok: true; it: ShopItem; card: string | null }
  | { ok: false; why: 'none' | 'owned' | 'pick' }
  | { ok: false; why: 'coins'; need: number };

/** Applies a purchase to the record; a refusal changes nothing. */
export function rw3Buy(rw: Rw3, world: World, id: string, card: string | null = null): Purchase {
  const it = RW3_SHOP[world].find((item) => item.id === id);
  if (!it) return { ok: false, why: 'none' };
  const picks = it.cat === 'pick';
  if (!picks && rw.shop?.[id]) return { ok: false, why: 'owned' };
  if (rw.coins < it.price) return { ok: false, why: 'coins', need: it.price - rw.coins };
  if (picks) {
    if (!card || !rw3PickOffers(rw, world).includes(card)) return { ok: false, why: 'pick' };
    rw.cards[card] = 1;
    rw3SyncLineup(rw);
  } else rw.shop = { ...rw.shop, [id]: 1 };
  rw.coins -= it.price;
  if (it.cat === 'cel') rw.cel = { ...rw.cel, [world]: id };
  return { ok: true, it, card: picks ? card : null };
}
