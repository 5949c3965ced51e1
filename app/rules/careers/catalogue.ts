// What the shops sell. Prices are coins; every item but the card of one's choice is bought once.

import type { PerWorld, World } from '../../../shared/child-state';
import { BOUGHT, type Bought } from '../../../shared/wardrobe';

export type ShopKind = 'pick' | 'cel' | 'gear' | 'room' | 'small' | 'dream';

export interface ShopItem<Id = string> {
  id: Id;
  cat: ShopKind;
  n: string;
  price: number;
}

const item = <Id extends string>(id: Id, cat: ShopKind, n: string, price: number): ShopItem<Id> => ({
  id,
  cat,
  n,
  price,
});

/** The things to wear of a world and kind. */
const wear = <W extends 'f' | 's'>(world: W, kind: 'gear' | 'small'): ShopItem<Bought<W>>[] =>
  (Object.keys(BOUGHT) as Bought<W>[])
    .filter((id) => id.startsWith(world) && BOUGHT[id].cat === kind)
    .map((id) => item(id, kind, BOUGHT[id].n, BOUGHT[id].price));

const SHOP = {
  football: [
    item('f-pick', 'pick', 'Карточка на выбор', 20),
    item('f-cel-plane', 'cel', '«Самолёт»', 15),
    item('f-cel-knees', 'cel', '«Колени по газону»', 20),
    item('f-cel-heart', 'cel', '«Сердце трибунам»', 20),
    item('f-cel-flag', 'cel', '«Танец у флажка»', 25),
    item('f-cel-salute', 'cel', '«Салют команде»', 25),
    item('f-cel-own', 'cel', '«Своё празднование»', 30),
    ...wear('f', 'gear'),
    item('f-locker', 'room', 'Шкафчик в раздевалке', 35),
    item('f-case', 'room', 'Витрина для кубков', 50),
    ...wear('f', 'small'),
    item('f-dream', 'dream', 'Свой стадион', 300),
  ],
  rivodezod: [
    item('s-pick', 'pick', 'Артист на выбор', 20),
    item('s-cel-bow', 'cel', '«Глубокий поклон»', 15),
    item('s-cel-spin', 'cel', '«Кружение»', 20),
    item('s-cel-heart', 'cel', '«Сердце залу»', 20),
    item('s-cel-wave', 'cel', '«Волна руками»', 25),
    item('s-cel-jump', 'cel', '«Прыжок-звезда»', 25),
    item('s-cel-own', 'cel', '«Свой танец»', 30),
    ...wear('s', 'gear'),
    item('s-mirror', 'room', 'Зеркало в гримёрке', 35),
    item('s-posters', 'room', 'Стена афиш', 40),
    item('s-shelf', 'room', 'Полка премий', 50),
    ...wear('s', 'small'),
    item('s-dream', 'dream', 'Своя концертная площадка', 300),
  ],
};

/** Each world has exactly one "pick" and one "dream". */
export const RW3_SHOP: PerWorld<readonly ShopItem[]> = SHOP;
export type Good<W extends World> = (typeof SHOP)[W][number]['id'];
