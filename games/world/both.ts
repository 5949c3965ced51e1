// What the two worlds have alike.

export const FONT_BODY = '"Golos Text",sans-serif';

export const COLORS = { warm: '#ffc46b', white: '#ffffff' };

/** Both worlds are golden in a gold round. */
export const GOLD_KIT = '#ffcf3a';

export const WORDS = {
  almost: 'Почти!',
  toBronze: 'До бронзы',
  record: 'Новый рекорд!',
  next: 'Ещё раунд',
  home: 'Домой',
  level: 'Уровень',
  replay: 'Повтор',
  storyFirst: 'Сначала история',
  calibrate: 'Калибровка ритма',
  perfect: 'Идеально',
  great: 'Отлично',
  good: 'Есть',
};
