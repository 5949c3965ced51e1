// What the shops sell. Prices are coins; every item but the card of one's choice is bought once.

import type { PerWorld } from '../../../shared/child-state';

export type ShopKind = 'pick' | 'cel' | 'gear' | 'room' | 'small' | 'dream';

export interface ShopItem {
  id: string;
  cat: ShopKind;
  n: string;
  price: number;
}

const item = (id: string, cat: ShopKind, n: string, price: number): ShopItem => ({ id, cat, n, price });

/** Each world has exactly one "pick" and one "dream". */
export const RW3_SHOP: PerWorld<readonly ShopItem[]> = {
  football: [
    item('f-pick', 'pick', 'Карточка на выбор', 20),
    item('f-cel-plane', 'cel', '«Самолёт»', 15),
    item('f-cel-knees', 'cel', '«Колени по газону»', 20),
    item('f-cel-heart', 'cel', '«Сердце трибунам»', 20),
    item('f-cel-flag', 'cel', '«Танец у флажка»', 25),
    item('f-cel-salute', 'cel', '«Салют команде»', 25),
    item('f-cel-own', 'cel', '«Своё празднование»', 30),
    item('f-ball', 'gear', 'Мяч', 15),
    item('f-gloves', 'gear', 'Вратарские перчатки', 20),
    item('f-boots', 'gear', 'Бутсы', 25),
    item('f-kit', 'gear', 'Форма с твоим номером', 45),
    item('f-locker', 'room', 'Шкафчик в раздевалке', 35),
    item('f-case', 'room', 'Витрина для кубков', 50),
    item('f-laces', 'small', 'Яркие шнурки', 5),
    item('f-band', 'small', 'Напульсник', 5),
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
    item('s-cape', 'gear', 'Плащ артиста', 15),
    item('s-shoes', 'gear', 'Блестящие кеды', 20),
    item('s-mic', 'gear', 'Микрофон со стразами', 25),
    item('s-costume', 'gear', 'Сценический костюм', 45),
    item('s-mirror', 'room', 'Зеркало в гримёрке', 35),
    item('s-posters', 'room', 'Стена афиш', 40),
    item('s-shelf', 'room', 'Полка премий', 50),
    item('s-pend-star', 'small', 'Подвеска-звёздочка', 5),
    item('s-pend-note', 'small', 'Подвеска-нотка', 5),
    item('s-dream', 'dream', 'Своя концертная площадка', 300),
  ],
};
