// The football world's words, grouped by screen. `WORLDS` addresses them by path: "home.quick.homework".
// A text left empty means that this world shows nothing there.

import type { AlbumTexts } from './stage';

export const FOOTBALL_TEXTS = {
  home: {
    hello: 'Привет, чемпион!',
    vsWord: 'тур',
    focusPrefix: 'Вызов: ',
    quick: { homework: 'Домашка', wallet: 'Кошелёк минут', career: 'Моя команда', album: 'Альбом' },
    pet: { counter: '' },
  },
  /** Day types: А listening, Б reading, В task, Т tournament, О day off. */
  day: {
    pre: 'ЗАНЯТИЕ ',
    sep: ' · ',
    А: { tag: 'СЛУШАНИЕ' },
    Б: { tag: 'ЧТЕНИЕ' },
    В: { tag: 'ЗАДАЧА', sub: 'Читаю условие, пересказываю и решаю' },
    Т: { tag: 'ТУРНИР', x2: '×2 звёзды' },
    О: { tag: 'ВЫХОДНОЙ', noLesson: true },
    final: { tag: 'ПОСЛЕДНИЙ ТУР СЕЗОНА' },
  },
  cta: { А: 'Играть матч', Б: 'Играть матч', В: 'Играть матч', Т: 'Играть матч', О: 'Играть матч' },
  story: {
    topbar: 'Матч дня',
    note: 'Можно слушать сколько хочешь. Потом расскажешь своими словами.',
    cta: 'Готов пересказывать',
    voiceCap: 'Голос чтеца — выберите вместе',
  },
  /** Voice id to the name this world gives it. */
  voice: {} as Record<string, string>,
  retell: {
    topbar: 'Твой пересказ',
    sub: 'Как будто товарищу по команде: он историю не знает, а ты — знаешь',
    stopHint: 'Готово? Жми мяч',
  },
  proc: {
    title: 'Слушаем твой пересказ',
    hint: 'Ищем, какие моменты истории прозвучали — обычно до минуты, не закрывай приложение',
  },
  fb: {
    topbar: 'Разбор момента',
    head3: 'Полный контроль мяча!',
    head2: 'Здорово! Почти вся история — твоя',
    head1: 'Сильный старт! Ещё разок — и вся история твоя',
    head0: 'Гол пока не засчитан',
    head0no: 'Тренер не расслышал пересказ',
    headLen: 'Пересказ засчитан!',
    starsLen: 'На этот раз звёзды — за длину твоего рассказа',
    bestKept: 'Засчитан твой лучший пересказ этой истории',
    taste1: '',
    taste2: '',
    taste3: '',
    caught: 'Рассказано',
    factLine: 'Рассказано {n} из {m} моментов истории',
    factLine0: 'Рассказано {n} из {m} моментов истории — для гола нужно больше',
    miss1: 'Один момент можно добавить',
    missN: 'Можно добавить ещё {n} {w}',
    missLen: 'Можно рассказать подробнее',
    miss0: 'Нужно рассказать больше',
    miss0no: 'Перескажи ещё раз',
    missHint: 'Проверь интернет и запиши пересказ ещё раз — тогда тренер услышит тебя точно',
    missCardA: 'Перескажи ещё раз — и скажи это тоже. Получишь звезду{prize}',
    missCardN: 'Перескажи всю историю ещё раз и добавь {n} {w} — получишь звезду{prize}',
    missCardLen: 'Перескажи подробнее — получишь звезду{prize}',
    missCardA0: 'Перескажи ещё раз — получишь звезду{prize}',
    rewardBtn: 'Забрать награду',
    retryBtn: 'Дополнить пересказ',
  },
  task: {
    topbar: 'Задача дня',
    dayTitle: 'Задача дня',
    lvlTier: 'Уровень {n} · футбольная арифметика',
    step1: 'Шаг 1 · Прочитай условие вслух',
    step2: 'Шаг 2 · Скажи своими словами: что известно и что найти',
    step3: 'Шаг 3 · Составь план: сначала что узнаешь, потом что?',
    step4: 'Шаг 4 · Реши и запиши ответ',
    verdict3: 'Верно! Три звезды!',
    cap3: 'Задача решена — с чтением условия и планом!',
    cap2: 'Все шаги пройдены — звезды твои. Разбор тоже твой:',
  },
  read: { topbar: 'Читаю сам', missionPrefix: 'Читаю вслух: ' },
  wl: { exchange: 'Час футбола в парке = 30 звёзд. Курс меняют родители — это их тренерская власть' },
  world: { switchAria: 'Переключить игру' },
  /** Lines of the minutes feed. */
  ev: {
    story: 'Матч дня',
    story3: 'Матч дня + три звезды',
    tournament: ' · турнир',
    task3: 'Задача дня · решена',
    task: 'Задача дня',
    read: 'Чтение вслух',
    petGrow: '',
    shelfDone: '',
  },
  /** The album is shown on the stage only. */
  al: {} as Partial<AlbumTexts>,
};

export type SkinTexts = typeof FOOTBALL_TEXTS;
