/**
 * The bank of names: every club, league, player and performer a child can meet.
 * All of them are invented. Order carries meaning: the career ladder, partner cards and opponents find clubs and
 * people by their place in a list. Stored careers hold the names themselves, so a renamed club needs an alias.
 */

import type { FootballCard } from './child-state';

/** Short name for a crest, colour of its upper band, colour of the rest, 1 when the short name is dark on light. */
export type ClubColors = readonly [short: string, color1: string, color2: string, dark?: 1];
type Clubs = Readonly<Record<string, ClubColors>>;

// ---------------------------------------------------------------- clubs

export const YARD_TEAM = 'Дворовая команда';
/** Youth academies of the first and the fourth national club. */
export const ACADEMY_1 = 'Академия «Ветроград»';
export const ACADEMY_4 = 'Академия «Синегорье»';
export const AMATEUR_CLUB = 'ФК «Одуванчик»';
export const NATIONAL_TEAM = 'Сборная страны';
export const TOP_AWARD = 'Золотой мяч планеты';

const SPECIAL: Clubs = {
  [YARD_TEAM]: ['ДВР', '#1f4d33', '#8fce91'],
  [ACADEMY_1]: ['АВГ', '#0f7c7a', '#d9661a'],
  [AMATEUR_CLUB]: ['ОДУ', '#f8cf3f', '#a9e8cf', 1],
  [ACADEMY_4]: ['АСГ', '#5b2a86', '#2f7fd0'],
  [NATIONAL_TEAM]: ['СБР', '#a8203f', '#d9661a'],
  [TOP_AWARD]: ['ЗМП', '#f8cf3f', '#ffb347', 1],
};

/** The national league, by the previous season's places. */
const NATIONAL: Clubs = {
  Ветроград: ['ВТГ', '#0f7c7a', '#d9661a'],
  Журавли: ['ЖУР', '#ffc2d6', '#c9d3dc', 1],
  Ледокол: ['ЛЕД', '#1b2f5e', '#e0524a'],
  Синегорье: ['СИН', '#5b2a86', '#2f7fd0'],
  Росомахи: ['РСМ', '#6b4226', '#d9661a'],
  Солнцебор: ['СЛБ', '#f8cf3f', '#cfe86a', 1],
  Лисогорск: ['ЛИС', '#b1502b', '#14532f'],
  Звонница: ['ЗВН', '#d9c7f5', '#f8cf3f', 1],
  Светлоречье: ['СВР', '#1479a8', '#2f8f4a'],
  Яблоград: ['ЯБЛ', '#1d7f46', '#e0524a'],
  Барсуки: ['БРС', '#33383f', '#d6478f'],
  Тихояр: ['ТИХ', '#66701d', '#0f7c7a'],
  Кедроборск: ['КЕД', '#14532f', '#7b4bc4'],
  Метелица: ['МЕТ', '#a8d8f5', '#d9c7f5', 1],
  Бобры: ['БОБ', '#b1502b', '#1b2f5e'],
  Белопарус: ['БЕЛ', '#f6e7c8', '#a9e8cf', 1],
};

// Foreign leagues, by the previous season's places, newly promoted clubs last.

const ENGLAND: Clubs = {
  Фоксбридж: ['ФОК', '#d9661a', '#1b2f5e'],
  Робинфилд: ['РОБ', '#7a2f5f', '#2f8f4a'],
  Оулбери: ['ОУЛ', '#6b4226', '#7b4bc4'],
  Рейндроп: ['РЕЙ', '#4c6075', '#d6478f'],
  Клоктаун: ['КЛО', '#ffb347', '#a8d8f5', 1],
  Мистхилл: ['МИС', '#c9d3dc', '#a9e8cf', 1],
  Кингсфорж: ['КИН', '#33383f', '#d9661a'],
  Баттерби: ['БАТ', '#f8cf3f', '#ffc9a3', 1],
  Грейхарбор: ['ГРХ', '#4c6075', '#0f7c7a'],
  Пиклтон: ['ПИК', '#cfe86a', '#a9e8cf', 1],
  'Типот Сити': ['ТИП', '#ffc2d6', '#f6e7c8', 1],
  Виндмур: ['ВИН', '#1479a8', '#7a2f5f'],
  Саммерхолт: ['САМ', '#1d7f46', '#b82d7b'],
  Бэджервуд: ['БЭД', '#14532f', '#b1502b'],
  Стормвик: ['СТМ', '#7b4bc4', '#1b2f5e'],
  Айвикорт: ['АЙВ', '#2f8f4a', '#6b4226'],
  Олдмидоу: ['ОЛД', '#e6cf9f', '#cfe86a', 1],
  Маффинхэм: ['МФН', '#ffc9a3', '#d9c7f5', 1],
  Дакпонд: ['ДАК', '#0f7c7a', '#e0524a'],
  Хеджмур: ['ХДМ', '#66701d', '#5b2a86'],
};

const SPAIN: Clubs = {
  Торрефуэго: ['ТОР', '#d9661a', '#5b2a86'],
  Сольдорадо: ['СОЛ', '#0f7c7a', '#a8203f'],
  Луналегре: ['ЛУН', '#d9c7f5', '#c9d3dc', 1],
  Лимонес: ['ЛИМ', '#cfe86a', '#f8cf3f', 1],
  Монтебрава: ['МОН', '#14532f', '#e0524a'],
  Риоклаво: ['РИО', '#2f7fd0', '#b1502b'],
  Кастаньета: ['КАС', '#6b4226', '#b82d7b'],
  Пуэртолус: ['ПУЭ', '#1b2f5e', '#0f7c7a'],
  Фуэнтесоль: ['ФУЭ', '#ffb347', '#a9e8cf', 1],
  Оливеро: ['ОЛВ', '#66701d', '#b1502b'],
  Молиноверде: ['МОЛ', '#2f8f4a', '#4c6075'],
  'Сан-Гитарро': ['ГИТ', '#b1502b', '#7a2f5f'],
  Вальефлор: ['ВАЛ', '#ffc2d6', '#cfe86a', 1],
  Маравилья: ['МАР', '#7b4bc4', '#0f7c7a'],
  Эстрельяда: ['ЭСТ', '#a8d8f5', '#f8cf3f', 1],
  Рокамаре: ['РОК', '#1479a8', '#33383f'],
  Пескадора: ['ПСК', '#e0524a', '#4c6075'],
  Бризадор: ['БРЗ', '#a9e8cf', '#f4f4f0', 1],
  Кампанильо: ['КАМ', '#e6cf9f', '#ffb347', 1],
  Караколь: ['КАР', '#b82d7b', '#1d7f46'],
};

const ITALY: Clubs = {
  Монтестелло: ['МСТ', '#2f8f4a', '#5b2a86'],
  Веларосса: ['ВЕЛ', '#d6478f', '#0f7c7a'],
  Понтелуна: ['ПНТ', '#d9c7f5', '#f6e7c8', 1],
  Кастельбриза: ['КСБ', '#1479a8', '#b1502b'],
  Верделаго: ['ВЕР', '#14532f', '#2f7fd0'],
  Аквадоро: ['АКВ', '#0f7c7a', '#b82d7b'],
  Лимончетта: ['ЛМЧ', '#f8cf3f', '#a9e8cf', 1],
  Торречьело: ['ТРЧ', '#7a2f5f', '#d9661a'],
  Пьетрамаре: ['ПЬЕ', '#4c6075', '#e0524a'],
  Вольпеллино: ['ВОЛ', '#b1502b', '#1d7f46'],
  Стеллафьоре: ['СТЕ', '#ffc2d6', '#a8d8f5', 1],
  Гондольеро: ['ГНД', '#6e1f36', '#1479a8'],
  Мандолина: ['МДЛ', '#ffb347', '#f6e7c8', 1],
  Рокканера: ['РКК', '#33383f', '#7b4bc4'],
  Камеолло: ['КМЛ', '#ffc9a3', '#f4f4f0', 1],
  Фонтевива: ['ФОН', '#2f7fd0', '#2f8f4a'],
  Ветрино: ['ВЕТ', '#a8d8f5', '#c9d3dc', 1],
  'Сан-Томато': ['ТОМ', '#e0524a', '#14532f'],
  Капростелла: ['КАП', '#6b4226', '#0f7c7a'],
  Бризолина: ['БЗЛ', '#a9e8cf', '#d9c7f5', 1],
};

const GERMANY: Clubs = {
  Штернхафен: ['ШТР', '#7b4bc4', '#d9661a'],
  Дахсенталь: ['ДАХ', '#33383f', '#2f8f4a'],
  Гольдбрюк: ['ГОЛ', '#ffb347', '#e6cf9f', 1],
  Блицдорф: ['БЛЦ', '#5b2a86', '#e0524a'],
  Айхенштайн: ['АЙХ', '#14532f', '#6b4226'],
  Роттурм: ['РОТ', '#b1502b', '#4c6075'],
  Фуксенау: ['ФКН', '#d9661a', '#0f7c7a'],
  Мондлихт: ['МЛХ', '#d9c7f5', '#a8d8f5', 1],
  Зильбертор: ['ЗЛБ', '#c9d3dc', '#ffc9a3', 1],
  Брезельбург: ['БРЛ', '#6b4226', '#2f7fd0'],
  Нордлихт: ['НОР', '#0f7c7a', '#7b4bc4'],
  Винтервальд: ['ВНТ', '#1b2f5e', '#2f8f4a'],
  Кукуксталь: ['КУК', '#66701d', '#b82d7b'],
  Апфельгарт: ['АПФ', '#cfe86a', '#ffc2d6', 1],
  Игельбах: ['ИГБ', '#b82d7b', '#4c6075'],
  Шнееталь: ['ШНЕ', '#f4f4f0', '#d9c7f5', 1],
  Зонненбрюн: ['ЗНБ', '#f8cf3f', '#a8d8f5', 1],
  Майбрук: ['МАЙ', '#1d7f46', '#d9661a'],
};

const FRANCE: Clubs = {
  'Монт-Этуаль': ['МЭТ', '#1d7f46', '#7b4bc4'],
  Фонтклер: ['ФКЛ', '#a8d8f5', '#a9e8cf', 1],
  Рошблё: ['РОШ', '#2f7fd0', '#7a2f5f'],
  Бельривьер: ['БРВ', '#0f7c7a', '#b1502b'],
  Вальмюге: ['ВМГ', '#ffc2d6', '#d9c7f5', 1],
  Круассанвиль: ['КРУ', '#ffb347', '#f6e7c8', 1],
  Шатолюн: ['ШАТ', '#1b2f5e', '#b82d7b'],
  'Порт-Азюрин': ['АЗЮ', '#1479a8', '#d9661a'],
  'Ле-Муэтт': ['МУЭ', '#c9d3dc', '#f8cf3f', 1],
  Лавандель: ['ЛАВ', '#7b4bc4', '#66701d'],
  'Сен-Фромаж': ['ФРО', '#f8cf3f', '#f6e7c8', 1],
  Турвантель: ['ТУР', '#4c6075', '#2f8f4a'],
  Буажоли: ['БУА', '#14532f', '#d9661a'],
  Менуэтта: ['МНТ', '#b82d7b', '#0f7c7a'],
  Аржанрив: ['АРЖ', '#c9d3dc', '#ffc2d6', 1],
  Коклико: ['КЛК', '#e0524a', '#6b4226'],
  Гренуйер: ['ГРН', '#2f8f4a', '#1b2f5e'],
  'Пти-Солей': ['ПТИ', '#ffc9a3', '#f8cf3f', 1],
};

/** Crest colours of every club by name. */
export const RW3_COLORS: Clubs = { ...SPECIAL, ...NATIONAL, ...ENGLAND, ...SPAIN, ...ITALY, ...GERMANY, ...FRANCE };

/** The national league's short name: an abbreviation, so it fits after any word («Серебро ЗФЛ»). */
export const NATIONAL_LEAGUE = 'ЗФЛ';

/** Clubs of the national league. */
export const RW3_RPL: readonly string[] = Object.keys(NATIONAL);

export type Country = 'eng' | 'esp' | 'ita' | 'ger' | 'fra';

interface League {
  lg: string;
  /** The name after a word such as «Серебро». */
  short: string;
  champ: string;
  cup: string;
  clubs: readonly string[];
}

export const RW3_LEAGUES: Readonly<Record<Country, League>> = {
  eng: {
    lg: 'Лига Туманов',
    short: 'Лиги Туманов',
    champ: 'Чемпион Англии',
    cup: 'Кубок Англии',
    clubs: Object.keys(ENGLAND),
  },
  esp: {
    lg: 'Лига Солнца',
    short: 'Лиги Солнца',
    champ: 'Чемпион Испании',
    cup: 'Кубок Испании',
    clubs: Object.keys(SPAIN),
  },
  ita: {
    lg: 'Лига Вулканов',
    short: 'Лиги Вулканов',
    champ: 'Чемпион Италии',
    cup: 'Кубок Италии',
    clubs: Object.keys(ITALY),
  },
  ger: {
    lg: 'Лига Замков',
    short: 'Лиги Замков',
    champ: 'Чемпион Германии',
    cup: 'Кубок Германии',
    clubs: Object.keys(GERMANY),
  },
  fra: {
    lg: 'Лига Фонтанов',
    short: 'Лиги Фонтанов',
    champ: 'Чемпион Франции',
    cup: 'Кубок Франции',
    clubs: Object.keys(FRANCE),
  },
};

/** Older forms of club names in stored careers. */
export const RW3_ALIAS: Readonly<Record<string, string>> = { Монтэтуаль: 'Монт-Этуаль' };

/** Teams of the first yard league. */
export const RW3_YARD: readonly string[] = [
  'Ракета',
  'Молния',
  'Комета',
  'Вихрь',
  'Тополь',
  'Ласточка',
  'Метеор',
  'Пламя',
  'Сокол',
  'Бриз',
  'Ураган',
  'Искра',
  'Звёздочка',
  'Торнадо',
  'Каштан',
];

/** Sports schools of the academies' league. */
export const RW3_ACAD: readonly string[] = [
  'СШ «Олимп»',
  'СШ «Смена»',
  'СШ «Север»',
  'СШ «Восход»',
  'СШ «Орлёнок»',
  'СШ «Спутник»',
  'СШ «Заря»',
  'СШ «Радуга»',
  'СШ «Вымпел»',
  'СШ «Чайка»',
  'СШ «Гранит»',
  'СШ «Кристалл»',
  'СШ «Юность»',
  'СШ «Мечта»',
  'СШ «Старт»',
];

/** Rivals on the stage: name and home town. */
export const RW3_SH_BOTS: readonly (readonly [name: string, town: string])[] = [
  ['Лира', 'Казань'],
  ['Нова', 'Сочи'],
  ['Вега', 'Самара'],
  ['Ария', 'Пермь'],
  ['Сола', 'Мурманск'],
  ['Луна', 'Калининград'],
  ['Джей', 'Тверь'],
  ['Мия', 'Омск'],
  ['Кира', 'Ростов'],
  ['Рэй', 'Томск'],
  ['Ника', 'Оренбург'],
  ['Тим', 'Тула'],
  ['Эмма', 'Махачкала'],
  ['Марк', 'Москва'],
  ['Алекс', 'Воронеж'],
];

// ---------------------------------------------------------------- football cards

const card = (name: string, role: string, num: number | '', rar: string): FootballCard => ({ name, role, num, rar });
const GK = 'Вратарь';
const DF = 'Защитник';
const MF = 'Полузащитник';
const FW = 'Нападающий';
const LEGEND = 'Легенда';
const RARE = 'Редкая';
const COMMON = 'Обычная';

/** The first deck; the last word of a name is the surname, and no surname repeats. */
export const DECK_24: readonly FootballCard[] = [
  card('Тихон Заставин', GK, 1, LEGEND),
  card('Бруно Солейра', FW, 10, LEGEND),
  card('Матео Ринкальдо', MF, 10, LEGEND),
  card('Василиса Вихорева', FW, 11, LEGEND),
  card('Савва Крепышев', GK, 1, LEGEND),
  card('Дарина Ладушкина', MF, 6, LEGEND),
  card('Остап Громушкин', FW, 9, LEGEND),
  card('Эмилия Вантолетти', MF, 5, RARE),
  card('Нильс Фьордхейм', MF, 7, RARE),
  card('Лука Перелётов', MF, 10, RARE),
  card('Фаина Ветеркова', MF, 10, RARE),
  card('Захар Пружинин', MF, 8, RARE),
  card('Есения Быстрякова', MF, 11, RARE),
  card('Мирон Искоркин', FW, 10, RARE),
  card('Агата Петелькина', MF, 10, RARE),
  card('Тиаго Бризейра', FW, 10, COMMON),
  card('Клеманс Дюбризон', FW, 9, COMMON),
  card('Дуарте Каравелло', FW, 7, COMMON),
  card('Гордей Ловчиков', GK, 1, COMMON),
  card('Степан Передачин', MF, 6, COMMON),
  card('Регина Хитроумова', MF, 10, COMMON),
  card('Ингрид Линдквелл', MF, 6, COMMON),
  card('Ульяна Ударцева', FW, 9, COMMON),
  card('Ярослав Крылаткин', FW, 11, COMMON),
];

/** Players who came later; they have no number. */
export const RW3_PLAYERS: readonly FootballCard[] = [
  card('Родион Щитков', GK, '', COMMON),
  card('Арина Пасечкина', MF, '', COMMON),
  card('Зоя Стенкина', GK, '', RARE),
  card('Тарас Запрудин', DF, '', RARE),
  card('Богдана Скалыгина', DF, '', RARE),
  card('Назар Орешников', MF, '', RARE),
  card('Марта Зарницына', FW, '', LEGEND),
  card('Клим Тропинкин', MF, '', RARE),
  card('Стефания Стрижова', FW, '', RARE),
  card('Герман Ястребцов', FW, '', RARE),
  card('Дана Кружалова', MF, '', COMMON),
  card('Нина Скокарева', FW, '', COMMON),
  card('Семён Компасов', MF, '', RARE),
  card('Полина Сверчкова', MF, '', RARE),
  card('Макар Звонцов', FW, '', COMMON),
];

export const RW3_DECK: readonly FootballCard[] = [...DECK_24, ...RW3_PLAYERS];

// ---------------------------------------------------------------- artist cards

interface Artist {
  id: string;
  /** Display name. */
  n: string;
  role: string;
  part: 'ru' | 'kpop' | 'west';
}

const artist = (id: string, part: Artist['part'], n: string, role: string): Artist => ({ id, n, role, part });

/** The stage's catalogue; new artist cards come in this order. */
export const RW3_ARTISTS: readonly Artist[] = [
  artist('st-radugin', 'ru', 'Гоша Радугин', 'Певец'),
  artist('st-persik', 'kpop', 'Лунный Персик', 'Группа'),
  artist('st-toster', 'west', 'Диджей Тостер', 'Диджей, продюсер'),
  artist('st-chaynik', 'ru', 'Чайник со свистком', 'Группа'),
  artist('st-koala', 'kpop', 'Неоновая Коала', 'Группа'),
  artist('st-abby', 'west', 'Эбби Санлейк', 'Певица'),
  artist('st-varya', 'ru', 'Варя Колокольчик', 'Певица'),
  artist('st-panda', 'kpop', 'Бип-Панда', 'Группа'),
  artist('st-juni', 'west', 'Джуни Меллоу', 'Певица'),
  artist('st-tasya', 'ru', 'Тася Одуванова', 'Певица'),
  artist('st-grom', 'kpop', 'Сахарный Гром', 'Группа'),
  artist('st-toby', 'west', 'Тоби Рейнфилд', 'Певец'),
  artist('st-sonya', 'ru', 'Соня Мурлыкина', 'Певица'),
  artist('st-koty', 'kpop', 'Кототроника', 'Группа'),
  artist('st-tramvay', 'west', 'Полночный Трамвай', 'Музыкант Хьюго Пимблтон'),
  artist('st-dzhem', 'ru', 'Глаша Джем', 'Певица'),
  artist('st-ramen', 'kpop', 'Звёздный Рамён', 'Группа'),
  artist('st-freya', 'west', 'Фрея Виолстрём', 'Скрипачка'),
  artist('st-ulya', 'ru', 'Уля Ягодкина', 'Певица'),
  artist('st-myata', 'kpop', 'Мятный Метеор', 'Группа'),
  artist('st-dunya', 'ru', 'Дуня Капелькина', 'Певица'),
  artist('st-lisy', 'kpop', 'Пиксельные Лисы', 'Группа'),
  artist('st-anya', 'ru', 'Аня Зимородок', 'Певица'),
  artist('st-puding', 'kpop', 'Планета Пудинг', 'Группа'),
  artist('st-rita', 'ru', 'Рита Карусель', 'Певица'),
  artist('st-rex', 'kpop', 'Бабл-Ти-Рекс', 'Группа'),
  artist('st-kroliki', 'kpop', 'Радиокролики', 'Группа'),
  artist('st-hurma', 'kpop', 'Супер-Хурма', 'Группа'),
  artist('st-fonariki', 'kpop', 'Шесть Фонариков', 'Группа'),
  artist('st-tigr', 'kpop', 'Тигриная Нота', 'Группа'),
  artist('st-nari', 'kpop', 'Нари Облачко', 'Певица'),
  artist('st-bulochki', 'kpop', 'Космические Булочки', 'Группа'),
];

/** Portrait files: of players under img/cards by card name, of artists under img/scene by id. Without a row a card
 *  shows a shirt or an initial. */
export const CARD_IMG: Readonly<Record<string, string>> = Object.fromEntries(
  RW3_DECK.map(({ name }, i) => [name, `player-${i + 1}.svg`]),
);
export const RW3_ARTIST_IMG: Readonly<Record<string, string>> = Object.fromEntries(
  RW3_ARTISTS.map(({ id }) => [id, `${id}.svg`]),
);
/** Author, licence and source of a photo, joined by " · "; drawn portraits need none. */
export const RW3_ARTIST_CREDIT: Readonly<Record<string, string>> = {};
