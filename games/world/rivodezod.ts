import type { WorldDef } from '../kit/contract';

const layers = (gold: string): WorldDef['bg'] => [
  { className: `sh-sky${gold}`, depth: 0 },
  { className: `sh-beams${gold}`, depth: 0.06 },
  { className: `sh-screen${gold}`, depth: 0.2, top: '10%', h: '34%', w: '120%', left: '-10%' },
  { className: `sh-floor${gold}`, depth: 0.45, top: '58%', h: '50%', w: '150%', left: '-25%' },
];

/** The stage. Baloo 2 has no Cyrillic letters: Russian words fall through to Russo One. */
export const rivodezod: Omit<WorldDef, 'id'> = {
  name: 'Сцена',
  hubTitle: 'Сцена',
  icon: 'assets/rivodezod/world-mic.svg',
  fontDisplay: '"Baloo 2","Russo One","Golos Text",sans-serif',
  fontBody: '"Golos Text",sans-serif',
  palette: {
    night: '#12061c',
    deep: '#1f0b2e',
    plum: '#2e1142',
    fuchsia: '#ff2d95',
    gold: '#ffcc4d',
    emerald: '#19c39a',
    violet: '#7b5cff',
    cyan: '#3ee6ff',
    ok: '#3ee6a8',
    warm: '#ffc46b',
    white: '#ffffff',
    ink: '#170821',
  },
  kits: { star: '#ff2d95', friend: '#19c39a', judge: '#7b5cff', gold: '#ffcf3a' },
  ambience: 'hall',
  sfx: { almost: 'almost', cheer: 'applause' },
  words: {
    almost: 'Почти!',
    toBronze: 'До бронзы',
    record: 'Новый рекорд!',
    next: 'Ещё раунд',
    home: 'Домой',
    goldRound: 'Гран-при',
    level: 'Уровень',
    replay: 'Повтор',
    storyFirst: 'Сначала история',
    calibrate: 'Калибровка ритма',
    perfect: 'Идеально',
    great: 'Отлично',
    good: 'Есть',
    bis: 'Бис!',
    train: 'Репетиция',
  },
  bg: layers(''),
  bgGold: layers(' is-gold'),
};
