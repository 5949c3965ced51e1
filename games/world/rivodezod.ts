import type { WorldDef } from '../kit/contract';
import { COLORS, FONT_BODY, GOLD_KIT, WORDS } from './both';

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
  fontBody: FONT_BODY,
  palette: {
    ...COLORS,
    night: '#12061c',
    deep: '#1f0b2e',
    plum: '#2e1142',
    fuchsia: '#ff2d95',
    gold: '#ffcc4d',
    emerald: '#19c39a',
    violet: '#7b5cff',
    cyan: '#3ee6ff',
    ok: '#3ee6a8',
    ink: '#170821',
  },
  kits: { star: '#ff2d95', friend: '#19c39a', judge: '#7b5cff', gold: GOLD_KIT },
  ambience: 'hall',
  sfx: { almost: 'almost', cheer: 'applause' },
  words: {
    ...WORDS,
    goldRound: 'Гран-при',
    bis: 'Бис!',
    train: 'Репетиция',
  },
  bg: layers(''),
  bgGold: layers(' is-gold'),
};
