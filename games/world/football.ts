import type { WorldDef } from '../kit/contract';
import { COLORS, FONT_BODY, GOLD_KIT, WORDS } from './both';

const layers = (gold: string): WorldDef['bg'] => [
  { className: `fb-sky${gold}`, depth: 0 },
  { className: `fb-lights${gold}`, depth: 0.08 },
  { className: `fb-stands${gold}`, depth: 0.25, top: '18%', h: '30%', w: '140%', left: '-20%' },
  // Grass stays green even in a gold round.
  { className: 'fb-pitch', depth: 0.5, top: '46%', h: '60%', w: '160%', left: '-30%' },
];

export const football: Omit<WorldDef, 'id'> = {
  name: 'Футбол',
  hubTitle: 'Футбол',
  icon: 'assets/_placeholder/world-football.svg',
  fontDisplay: '"Russo One","Golos Text",sans-serif',
  fontBody: FONT_BODY,
  palette: {
    ...COLORS,
    night: '#07101f',
    deep: '#0d1b33',
    navy: '#13284a',
    pitch: '#1f8a4c',
    pitchDark: '#14633a',
    line: '#e8f5ec',
    gold: '#ffd23f',
    energy: '#ff6b4a',
    ok: '#3ddc84',
    ice: '#9ad7ff',
    ink: '#0b1426',
  },
  kits: { home: '#e8463a', away: '#2f6fe0', keeper: '#ffcc00', rival: '#f4f4f4', gold: GOLD_KIT },
  ambience: 'crowd',
  sfx: { almost: 'oh', cheer: 'roar' },
  words: {
    ...WORDS,
    goldRound: 'Золотой раунд',
    goal: 'Гол!',
    save: 'Сейв!',
    topCorner: 'Девятка!',
  },
  bg: layers(''),
  bgGold: layers(' is-gold'),
};
