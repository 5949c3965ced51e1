// Everything that the hero can put on. The shop, the goals, the cards and the games read it here; the way from a row to
// a thing that a child can wear is in app/rewards/goods/README.md.

/** The colours of the goals' four sets. */
export const MOLNIYA = '#ffc21a';
export const NEON = '#19e3b1';
export const KOMETA = '#4c8dff';
export const SIYANIE = '#ff8ad8';

/** The layers that are drawn over the hero's sheets, from the skin outwards. */
export const LOOK_ORDER = ['costume', 'costume-shine', 'shoes', 'cape', 'boots', 'socks', 'laces', 'band'] as const;
export type Layer = (typeof LOOK_ORDER)[number];

/** What is put on takes the place of whatever was worn in the same slot. */
type Worn =
  /** A layer over the hero, dyed in a colour or, with null, as it was painted. */
  | { slot: Layer | 'wrist'; layer: Layer; color: string | null }
  /** Small things of the stage: an animation of the sheet `sh-items`. */
  | { slot: 'mic' | 'bracelet' | 'pendant' | 'pendant2'; anim: string }
  /** Not on the hero's figure: each game shows them in its own way. */
  | { slot: 'ball' | 'gloves' | 'kit' | 'trail' | 'light' | 'cel' };

type Id = `${'f' | 's'}-${string}`;

/** The shops sell these, in this order. */
export const BOUGHT = {
  'f-ball': { n: 'Мяч', cat: 'gear', price: 15, slot: 'ball' },
  'f-gloves': { n: 'Вратарские перчатки', cat: 'gear', price: 20, slot: 'gloves' },
  'f-boots': { n: 'Бутсы', cat: 'gear', price: 25, slot: 'boots', layer: 'boots', color: '#ff6a1a' },
  'f-kit': { n: 'Форма с твоим номером', cat: 'gear', price: 45, slot: 'kit' },
  'f-laces': { n: 'Яркие шнурки', cat: 'small', price: 5, slot: 'laces', layer: 'laces', color: '#ffe14d' },
  'f-band': { n: 'Напульсник', cat: 'small', price: 5, slot: 'wrist', layer: 'band', color: null },

  's-cape': { n: 'Плащ артиста', cat: 'gear', price: 15, slot: 'cape', layer: 'cape', color: null },
  's-shoes': { n: 'Блестящие кеды', cat: 'gear', price: 20, slot: 'shoes', layer: 'shoes', color: null },
  's-mic': { n: 'Микрофон со стразами', cat: 'gear', price: 25, slot: 'mic', anim: 'mic' },
  's-costume': { n: 'Сценический костюм', cat: 'gear', price: 45, slot: 'costume', layer: 'costume', color: null },
  's-pend-star': { n: 'Подвеска-звёздочка', cat: 'small', price: 5, slot: 'pendant', anim: 'pend_star' },
  's-pend-note': { n: 'Подвеска-нотка', cat: 'small', price: 5, slot: 'pendant2', anim: 'pend_note' },
} as const satisfies Record<Id, Worn & { n: string; cat: 'gear' | 'small'; price: number }>;

/** Goals give these: in each world three for every set. */
export const EARNED = {
  'f-molniya-laces': { n: 'Шнурки «Молния»', slot: 'laces', layer: 'laces', color: MOLNIYA },
  'f-molniya-trail': { n: 'След мяча «Молния»', slot: 'trail' },
  'f-molniya-cel': { n: 'Празднование «Молния»', slot: 'cel' },
  'f-neon-socks': { n: 'Гетры «Неон»', slot: 'socks', layer: 'socks', color: NEON },
  'f-neon-ball': { n: 'Мяч «Неон»', slot: 'ball' },
  'f-neon-band': { n: 'Повязка «Неон»', slot: 'band', layer: 'band', color: NEON },
  'f-kometa-boots': { n: 'Бутсы «Комета»', slot: 'boots', layer: 'boots', color: KOMETA },
  'f-kometa-trail': { n: 'След мяча «Комета»', slot: 'trail' },
  'f-kometa-cel': { n: 'Празднование «Комета»', slot: 'cel' },
  'f-siyanie-kit': { n: 'Форма «Сияние»', slot: 'kit' },
  'f-siyanie-ball': { n: 'Мяч «Сияние»', slot: 'ball' },
  'f-siyanie-cel': { n: 'Празднование «Сияние»', slot: 'cel' },

  's-molniya-pendant': { n: 'Подвеска «Молния»', slot: 'pendant', anim: 'pend_bolt' },
  's-molniya-trail': { n: 'След блёсток «Молния»', slot: 'trail' },
  's-molniya-cel': { n: 'Поклон «Молния»', slot: 'cel' },
  's-neon-bracelet': { n: 'Браслет «Неон»', slot: 'bracelet', anim: 'bracelet' },
  's-neon-mic': { n: 'Микрофон «Неон»', slot: 'mic', anim: 'mic_neon' },
  's-neon-light': { n: 'Свет «Неон»', slot: 'light' },
  's-kometa-shoes': { n: 'Кеды «Комета»', slot: 'shoes', layer: 'shoes', color: KOMETA },
  's-kometa-trail': { n: 'След блёсток «Комета»', slot: 'trail' },
  's-kometa-cel': { n: 'Танец «Комета»', slot: 'cel' },
  's-siyanie-costume': { n: 'Костюм «Сияние»', slot: 'costume', layer: 'costume-shine', color: null },
  's-siyanie-mic': { n: 'Микрофон «Сияние»', slot: 'mic', anim: 'mic_shine' },
  's-siyanie-cel': { n: 'Поклон «Сияние»', slot: 'cel' },
} as const satisfies Record<Id, Worn & { n: string }>;

type All = typeof BOUGHT & typeof EARNED;
/** The things of a world ("f" or "s") that are worn in one of the slots: a table over these can't miss any. */
export type Thing<World extends 'f' | 's', Slot = string> = {
  [Id in keyof All]: All[Id]['slot'] extends Slot ? Id : never;
}[keyof All & `${World}-${string}`];
export type Bought<World extends 'f' | 's'> = keyof typeof BOUGHT & `${World}-${string}`;
