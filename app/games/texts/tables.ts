// What the games' screens and goals say outside the games page.

import type { PerWorld } from '../../../shared/child-state';
import type { PluralForms } from '../../../shared/text';
import type { GoalKind } from '../../rules/rounds/tables';

/** A goal in words: `one` for a target of one, else `t` with the plural form `w`. */
export interface Wording {
  t: string;
  w?: PluralForms;
  one?: string;
}

type LessonGoal = 'lessons' | 'wins' | 'facts' | 'comeback' | 'card';
type GameGoal = Exclude<GoalKind, LessonGoal>;

interface WorldTexts {
  goalsT: string;
  setT: string;
  setFor: string;
  goalDone: string;
  goalDoneNo: string;
  setDone: string;
  setDoneNo: string;
  newSet: string;
  newGame: string;
  /** What the week card's numbers are called: lessons, wins and goals. */
  wk: { m: string; v: string; f: string };
  card: { title: string; sub: string; fav: string; tro: string; noTro: string };
  wall: string;
  g: Record<LessonGoal, Wording>;
}

const SHARED = {
  goalsT: 'Цели по три',
  setT: 'набор «{t}»',
  goalDoneNo: 'Цель выполнена!',
  setDoneNo: 'Набор «{t}» собран!',
  newSet: 'Новые цели — набор «{t}». Смотри, что за них дают.',
  newGame: 'Новая игра: «{g}»! Уже ждёт в «Играх».',
};

const STORIES = ['история', 'истории', 'историй'] as const;

export const G3_TXT: PerWorld<WorldTexts> = {
  football: {
    ...SHARED,
    setFor: 'За набор — пак: карточка «{c}»',
    goalDone: 'Цель выполнена: {i} — уже в игре!',
    setDone: 'Набор «{t}» собран! Пак — в подарок: «{c}».',
    wk: { m: 'Матчей', v: 'Побед', f: 'Голов' },
    card: {
      title: 'Карточка игрока',
      sub: 'Номер {n} · {club}',
      fav: 'Капитан',
      tro: 'Главные трофеи',
      noTro: 'Первые трофеи — в финале сезона.',
    },
    wall: 'Стена рекордов',
    g: {
      lessons: { t: '{n} {w} дня', w: ['матч', 'матча', 'матчей'] },
      wins: { t: '{n} {w} в матче дня', w: ['победа', 'победы', 'побед'] },
      facts: { t: '{n} {w} в матчах дня', w: ['гол', 'гола', 'голов'] },
      comeback: { t: 'Второй тайм лучше первого — или ★★★ сразу' },
      card: {
        one: 'История игрока: карточка станет серебряной',
        t: '{n} {w} игроков: карточки станут серебряными',
        w: STORIES,
      },
    },
  },
  rivodezod: {
    ...SHARED,
    setFor: 'За набор — капсула: артист «{c}»',
    goalDone: 'Цель выполнена: {i} — уже в номере!',
    setDone: 'Набор «{t}» собран! Капсула — в подарок: «{c}».',
    wk: { m: 'Выступлений', v: 'Побед эфира', f: 'Аплодисментов' },
    card: {
      title: 'Карточка звезды',
      sub: '{stage} · {club}',
      fav: 'Звезда-друг',
      tro: 'Главные награды',
      noTro: 'Первые награды — на гала-финале сезона.',
    },
    wall: 'Стена номеров',
    g: {
      lessons: { t: '{n} {w}', w: ['выступление', 'выступления', 'выступлений'] },
      wins: { t: '{n} {w} эфира', w: ['победа', 'победы', 'побед'] },
      facts: { t: '{n} {w}', w: ['аплодисмент', 'аплодисмента', 'аплодисментов'] },
      comeback: { t: 'Бис лучше первого — или ★★★ сразу' },
      card: {
        one: 'История артиста: карточка станет серебряной',
        t: '{n} {w} артистов: карточки станут серебряными',
        w: STORIES,
      },
    },
  },
};

const TIMES = ['раз', 'раза', 'раз'] as const;
const ROUNDS = ['раунд', 'раунда', 'раундов'] as const;

/** The texts that both worlds share. */
export const G3_TXTC = {
  g: {
    silver: { t: '{n} {w} серебро или золото', w: TIMES },
    rounds: { t: '{n} {w} в играх', w: ROUNDS },
    record: { one: 'Побить свой рекорд', t: 'Побить свой рекорд: {n} {w}', w: TIMES },
    gold: { one: 'Золото в любой игре', t: '{n} {w} золото в играх', w: TIMES },
    newgame: { t: '{n} {w} в игре «{g}»', w: ROUNDS },
    levelup: { t: '{n} {w} мастерства', w: ['новый уровень', 'новых уровня', 'новых уровней'] },
  } as Record<GameGoal, Wording>,
  days: ['Пн', 'Вт', 'Ср', 'Чт', 'Пт', 'Сб', 'Вс'],
  months: [
    'января',
    'февраля',
    'марта',
    'апреля',
    'мая',
    'июня',
    'июля',
    'августа',
    'сентября',
    'октября',
    'ноября',
    'декабря',
  ],
  wk: {
    title: 'Карточка недели',
    counted: 'Неделя засчитана',
    days: 'Дней с пересказом за неделю: {n}',
    total: 'Всего дней с пересказом: {n}',
    best: 'Лучший пересказ',
    rec: 'Рекорды и золото в играх',
    recV: 'рекордов {r} · золото {a}',
    lv: 'Новые уровни мастерства',
    lvV: '{g} — {l}',
    tro: 'Трофей недели',
    empty: 'Неделя только начинается: первый пересказ отметит день.',
    emptyLate: 'На этой неделе ещё не было пересказов: первый отметит день.',
    prev: 'Прошлая неделя',
    cur: 'Эта неделя',
  },
  card: {
    days: 'Дней с пересказом: {n}',
    best: 'Лучшая игра',
    bestV: 'уровень {l} · рекорд {r}',
    noGame: 'Первая игра — после пересказа.',
    worn: 'Надето',
    wornNone: 'Вещи — за цели по три и в магазине.',
  },
  show: 'Показать',
  home: 'На главную',
  close: 'Нажми, чтобы закрыть',
} as const;
