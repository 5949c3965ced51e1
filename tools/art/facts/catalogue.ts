// The things of the look studio. Their order is final: a stored record keeps only a seed, from which its rail is drawn
// again.

const SLOTS = { head: 'Голова', top: 'Верх', bottom: 'Низ', shoes: 'Обувь', acc: 'Аксессуар', fx: 'Эффект' };
const THEMES = { space: 'Космос', neon: 'Неон-ночь', rock: 'Рок', retro70: 'Ретро-70', sport: 'Спорт', winter: 'Зима' };
const LINES = { orbit: 'Орбита', street: 'Улица', dj: 'Диджей', snow: 'Снег', glam: 'Блеск' };

export type Slot = keyof typeof SLOTS;
/** The order in which the game lays things over each other; the body lies at 1.5. */
const DEPTH: Record<Slot, number> = { fx: 1, bottom: 2, shoes: 3, top: 4, head: 5, acc: 6 };

type Row = readonly [
  id: string,
  name: string,
  slot: Slot,
  themes: readonly (keyof typeof THEMES)[],
  color: string,
  line: keyof typeof LINES,
];

export const CATALOGUES = {
  'sh-look-items': [
    ['helmet-space', 'Шлем скафандра', 'head', ['space'], 'white', 'orbit'],
    ['cap', 'Кепка', 'head', ['sport', 'neon'], 'violet', 'street'],
    ['headphones', 'Наушники', 'head', ['neon', 'rock'], 'black', 'dj'],
    ['beanie', 'Шапка с помпоном', 'head', ['winter', 'sport'], 'cyan', 'snow'],
    ['bomber', 'Бомбер', 'top', ['sport', 'retro70'], 'emerald', 'street'],
    ['sequin-jacket', 'Пиджак в пайетках', 'top', ['neon', 'rock'], 'fuchsia', 'glam'],
    ['puffer', 'Пуховик', 'top', ['winter', 'sport'], 'cyan', 'snow'],
    ['space-suit', 'Скафандр', 'bottom', ['space'], 'white', 'orbit'],
    ['cargo', 'Брюки с карманами', 'bottom', ['rock', 'sport'], 'black', 'street'],
    ['flares', 'Брюки клёш', 'bottom', ['retro70'], 'orange', 'glam'],
    ['sneakers', 'Кроссовки', 'shoes', ['sport', 'neon'], 'white', 'street'],
    ['boots', 'Ботинки', 'shoes', ['rock', 'winter'], 'black', 'glam'],
    ['visor', 'Очки-визор', 'acc', ['space', 'neon'], 'cyan', 'orbit'],
    ['guitar', 'Гитара', 'acc', ['rock', 'retro70'], 'red', 'glam'],
    ['cape', 'Плащ', 'fx', ['rock', 'retro70'], 'violet', 'glam'],
    ['wings-neon', 'Неоновые крылья', 'fx', ['neon', 'space'], 'cyan', 'dj'],
  ],
  'sh-look-items2': [
    ['tophat-sequin', 'Цилиндр в пайетках', 'head', ['retro70', 'neon'], 'gold', 'glam'],
    ['headband', 'Повязка', 'head', ['sport', 'retro70'], 'fuchsia', 'street'],
    ['space-jacket', 'Куртка с нашивками', 'top', ['space'], 'silver', 'orbit'],
    ['leather-jacket', 'Косуха с заклёпками', 'top', ['rock'], 'black', 'glam'],
    ['tracksuit-top', 'Олимпийка', 'top', ['sport', 'retro70'], 'violet', 'street'],
    ['hoodie-led', 'Худи с огоньками', 'top', ['neon'], 'cyan', 'dj'],
    ['snow-pants', 'Лыжные штаны', 'bottom', ['winter', 'sport'], 'emerald', 'snow'],
    ['neon-pants', 'Светящиеся брюки', 'bottom', ['neon'], 'fuchsia', 'dj'],
    ['star-trousers', 'Брюки со звёздами', 'bottom', ['space', 'retro70'], 'gold', 'glam'],
    ['moon-boots', 'Луноходы', 'shoes', ['space', 'winter'], 'white', 'orbit'],
    ['platforms', 'Туфли на платформе', 'shoes', ['retro70'], 'fuchsia', 'glam'],
    ['skates', 'Ролики', 'shoes', ['neon', 'retro70'], 'emerald', 'street'],
    ['high-tops', 'Высокие кеды', 'shoes', ['rock', 'sport'], 'red', 'street'],
    ['jetpack', 'Реактивный ранец', 'acc', ['space'], 'silver', 'orbit'],
    ['scarf', 'Длинный шарф', 'acc', ['winter', 'retro70'], 'red', 'snow'],
    ['mic', 'Микрофон', 'acc', ['rock', 'neon'], 'silver', 'glam'],
    ['boombox', 'Магнитофон', 'acc', ['sport', 'retro70'], 'orange', 'dj'],
    ['snowfall', 'Снежный вихрь', 'fx', ['winter'], 'white', 'snow'],
    ['planet-rings', 'Кольца планет', 'fx', ['space', 'retro70'], 'violet', 'orbit'],
    ['pyro', 'Фонтаны искр', 'fx', ['rock', 'sport'], 'orange', 'street'],
    ['pendant-star', 'Кулон-звезда', 'acc', ['neon', 'retro70'], 'gold', 'glam'],
    ['pendant-note', 'Кулон-нота', 'acc', ['rock', 'neon'], 'cyan', 'glam'],
  ],
} as const satisfies Record<string, readonly Row[]>;

export type CatalogueKey = keyof typeof CATALOGUES;
export type ThingId = (typeof CATALOGUES)[CatalogueKey][number][0];

/** What a catalogue's atlas entry tells the game: every thing owns four frames, three over the poses and its icon. */
export const catalogueFields = (key: CatalogueKey) => ({
  items: CATALOGUES[key].map(([id, name, slot, themes, color, line]: Row, i) => ({
    id,
    name,
    slot,
    z: DEPTH[slot],
    tags: { themes, color, line },
    poses: [4 * i, 4 * i + 1, 4 * i + 2],
    icon: 4 * i + 3,
  })),
  slots: SLOTS,
  themes: THEMES,
  lines: LINES,
});
